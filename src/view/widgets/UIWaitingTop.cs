using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>
/// Shows that something is under way and keeps taps from everything below. <see cref="NetworkHelper"/> opens and closes it.
/// </summary>
[UIAlias]
public sealed class UIWaitingTop : Entity
{
    [Ref("Empty_Btn"), Click] public Empty4Raycast empty_btn;

    public int click_count;
}

public static class UIWaitingTopSystem
{
    /// <summary>An impatient player learns what is being waited for.</summary>
    private const int TapsPerAnswer = 10;

    public static void OnClickEmpty_Btn(this UIWaitingTop self)
    {
        AudioComponent.Play(SoundType.click_btn);
        if (++self.click_count % TapsPerAnswer == 0) UIUtils.AutoAlert(NetworkHelper.PackWaitingReason());
    }
}

public sealed partial class UIWaitingTopLifeCycle : ATutorialLifeCycle<UIWaitingTop>
{
    public override Task BeforeShow(UIWaitingTop self, IUIParam? param)
    {
        self.click_count = 0;
        return Task.CompletedTask;
    }
}
