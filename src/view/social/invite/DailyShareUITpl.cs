using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The reward for the day's first share, and the time until the next.</summary>
[UIAlias]
public sealed class DailyShareUITpl : Entity
{
    [Ref("Button_read_all"), Click] public Button button_read_all;
    [Ref("Reward_Panel")] public Node reward_panel;
    [Ref] public Text refresh_time;

    public UIThingTpl[] uithings = [];
}

public static class DailyShareUITplSystem
{
    private const int ResetHour = 5, SecondsToShare = 2;

    private static bool IsDue => ShareInviteComponent.Instance.CanRewardDay();

    /// <summary>
    /// The platform never says whether a card was sent, so the day's reward follows after a moment, whatever is open by then.
    /// </summary>
    public static async Task Share()
    {
        if (!Define.IsWebGL && !IsDue)
        {
            UIUtils.AutoAlert("只有小游戏版可以分享给朋友".Text());
            return;
        }
        var settings = PartnerConfig.instance.mini_game;
        if (!await U8SDKManager.ShareOpen(SignedIn.user.uid, "0", "一起来玩!".Text(), settings.share_image_url, settings.share_image_id))
            return;
        await Wait.Seconds(SecondsToShare);
        if (IsDue) await ShareInviteCommand.GetShareinviteDayReward();
    }

    public static void RefreshUI(this DailyShareUITpl self)
    {
        foreach (var cell in self.uithings) cell.SetImageMask(!IsDue);
    }

    public static void StartTimer(this DailyShareUITpl self) =>
        self.ui.CountDown(self.refresh_time, static () => TimeUtil.GetTimeOfUserTommorrow(ResetHour));

    public static Task OnClickButton_read_all(this DailyShareUITpl self) => Share();
}

public sealed partial class DailyShareUITplLifeCycle : ATutorialLifeCycle<DailyShareUITpl>
{
    public override async Task AwakeAfterBinding(DailyShareUITpl self) => self.uithings =
        await self.ui.CreateTpls<UIThingTpl>(self.reward_panel, ShareInviteCommonConfigCategory.Single.day_reward, "day_share_thing");

    public override Task BeforeShow(DailyShareUITpl self, IUIParam? param)
    {
        self.StartTimer();
        return Task.CompletedTask;
    }

    public override Task AfterShow(DailyShareUITpl self, IUIParam? param)
    {
        // The cells fill themselves before they show again, and that clears their ticks.
        self.RefreshUI();
        return Task.CompletedTask;
    }
}

public sealed class DailyShareUITpl_ShowChange : AUIEvent<DailyShareUITpl, ShareInviteEvent>
{
    protected override Task Run(DailyShareUITpl ui, ShareInviteEvent args)
    {
        ui.RefreshUI();
        return Task.CompletedTask;
    }
}
