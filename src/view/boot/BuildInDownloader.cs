using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The first thing that is seen: starts the game step by step and shows how far it is.</summary>
public sealed class BuildInDownloader : Component
{
    private readonly List<AInitTask> _init_tasks = [];

    public Image progress;
    public Text status;
    public Button retry;
    public Text retry_label;

    /// <summary>Until the login page is there, or until the player is asked what to do.</summary>
    public bool is_busy { get; private set; } = true;

    /// <summary>Notes in the trace how long the start has taken so far.</summary>
    public static void Trace(string step) =>
        DulmoSDKManager.AppendLogList($"{step} = {Time.Real - DulmoSDKManager.App_Start_Time}, now = {TimeUtil.Now()}");

    public void ShowDownload(float share, long size)
    {
        progress.FillAmount = share;
        status.Value = new LocalizeKey("正在更新 {0}/{1}").Format(SizeHelper.GetSize((long)(size * (double)share)), SizeHelper.GetSize(size));
    }

    protected override void OnCreate()
    {
        _init_tasks.AddRange([new AssemblyInitTask(), new BeforeHotfixInitTask(), new UpdateResInitTask()]);
        Init().ForgetLog("Init");
    }

    private async Task Init()
    {
        // The player sees the title before any work begins.
        await Wait.NextFrame();
        while (!await TryInit())
        {
            status.Value = "游戏没能启动，请检查网络后重试".Text();
            retry_label.Value = "重试".Text();
            retry.Node.Active = true;
            if (await retry.onClick.Next().OrCancelled()) return;
            retry.Node.Active = false;
            // What was there already would be in the way.
            Game.Close();
        }
    }

    private async Task<bool> TryInit()
    {
        is_busy = true;
        progress.FillAmount = 0;
        // The player's language isn't known yet.
        status.Value = "";
        try
        {
            Trace("[BuildInDownloader] time1");
            foreach (var task in _init_tasks)
            {
                if (!await task.Run(this))
                    throw new InvalidOperationException($"running {task.GetType().Name} has error!");
                Trace("[BuildInDownloader] time2");
            }
            return true;
        }
        catch (Exception e)
        {
            Log.Error("[Init] {0}", e);
            return false;
        }
        finally
        {
            is_busy = false;
        }
    }
}
