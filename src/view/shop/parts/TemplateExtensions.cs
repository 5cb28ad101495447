using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

public static class TemplateExtensions
{
    /// <summary>
    /// Shows or hides a template that goes on hearing events while it is hidden. One that was hidden when its page came back has
    /// stayed asleep, and is woken.
    /// </summary>
    public static Task SetShown(this Entity tpl, bool shown)
    {
        if (shown && !tpl.ui.gameobject.Active) return UIComponent.Instance.Active(tpl.ui);
        tpl.ui.gameobject.Active = shown;
        return Task.CompletedTask;
    }

    /// <summary>
    /// Shows an advertisement, unless the video card spares it. True if the reward is earned and the screen that asked for it is still
    /// there; the screen then reports the reward.
    /// </summary>
    public static async Task<bool> EarnByAd(this Entity screen, int placement)
    {
        if (RewardAds.HasCard || await U8SDKManager.WatchAD()) return !screen.IsDisposed;
        RewardAds.Report(placement, RewardAds.Failed);
        return false;
    }
}
