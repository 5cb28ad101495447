/*
 * Runs the SDK initializers, creates the GameRunner that drives the frames, and puts the start
 * view with its BuildInDownloader on a canvas.
 */
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>Where the game begins.</summary>
public static class FirstScene
{
    /// <summary>Below every layer of windows.</summary>
    private const int Depth = 0;

    public static BuildInDownloader Open()
    {
        DulmoSDKInitialize.Initializes();
        PALVEXInitialize.Initializes();
        // Comes before the downloader, whose Trace subtracts the App_Start_Time that GameRunner
        // notes in OnCreate.
        new Node(nameof(GameRunner)).Add<GameRunner>();

        var view = UIFiles.Get(nameof(BuildInDownloader)).Copy(Canvas.Create(nameof(FirstScene), Depth).Node);
        var parts = view.Get<ReferenceBinder>()!;
        // The parts are bound while the component is added, as its start sequence writes to them
        // from the next frame on.
        return view.Add<BuildInDownloader>(downloader =>
        {
            downloader.progress = parts.GetRefComponent<Image>("progress")!;
            downloader.status = parts.GetRefComponent<Text>("status")!;
            downloader.retry = parts.GetRefComponent<Button>("retry")!;
            downloader.retry_label = parts.GetRefComponent<Text>("retry_label")!;
        });
    }
}
