using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>Sets up the log and the frame rate, and registers the game's modules.</summary>
public sealed class AssemblyInitTask : AInitTask
{
    public override Task<bool> Run(BuildInDownloader downloader)
    {
        // A test brings a log of its own.
        if (Log.ILog == null)
        {
            Log.log_level = Define.IsEditorMode ? LogLevel.Debug : LogLevel.Error;
            // The lowest level but that of traces: whoever starts the debug build wants to read everything.
            if (Define.IsDevelopmentBuild) Log.log_level = LogLevel.Info;
            Log.SetLog(new ConsoleLogger());
        }
        Loop.Failed = Log.Error;
        Loop.FrameRate = 60;

        Game.EventSystem.EnsureCapacity(2000);
        Game.EventSystem.Add(typeof(Model.AssemblyMarker).Assembly);
        Game.EventSystem.Add(typeof(AssemblyMarker).Assembly);
        return Task.FromResult(true);
    }
}
