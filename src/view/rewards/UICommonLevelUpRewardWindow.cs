/*
 * Plays an account level-up as a timed sequence: old level, new level, then the reward cells. The
 * UserLevelUpgrade handler waits for the home page and opens the window with the event's message,
 * and BeforeShow starts Show without waiting for its end. Show fills rewards_list before its first
 * pause, and AfterHide passes that list to the effect that flies currencies to their counters. So
 * a player who closes the window before the cells appear still gets the effect.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The account's new level, with the rewards of the level that it has left.</summary>
[UIAlias]
public sealed class UICommonLevelUpRewardWindow : Entity
{
    [Ref("Bg_Btn"), Click] public Empty4Raycast bg_btn;
    [Ref("Group_Item")] public Grid group_item;
    [Ref("Any_Area")] public Node any_area;
    [Ref("Success_Effect")] public Node success_effect;
    [Ref("Title_Text")] public Text title_text;
    [Ref] public Text txt_level;

    public List<ThingParam> rewards_list = [];

    public sealed record OpenParam(MsgUserLevelUpgrade msg) : IUIParam;
}

public static class UICommonLevelUpRewardWindowSystem
{
    public static Task OnClickBg_Btn(this UICommonLevelUpRewardWindow self) => self.CloseWithClick();

    /// <summary>The old level, then the new one, then the rewards. It stops when the window closes.</summary>
    public static Task Show(this UICommonLevelUpRewardWindow self, UICommonLevelUpRewardWindow.OpenParam param) =>
        self.ui.Latest(nameof(Show), async token =>
        {
            // The rewards hang on the level that was left: going from 1 to 2 reads the row of
            // level 1. A missing row, or one without rewards, gives an empty list. The spread
            // copies the entries, so the window never holds the config's own collection.
            self.rewards_list = [.. LevelConfigCategory.Instance.Get(param.msg.level_from)?.level_up_reward ?? []];
            self.success_effect.Active = self.any_area.Active = false;
            self.txt_level.Value = $"{param.msg.level_from}";
            await Wait.Milliseconds(350, token);

            self.txt_level.Value = $"{param.msg.level_to}";
            // The node of the level text must carry an Animator, as a missing one throws here and
            // ends the sequence before the rewards.
            self.txt_level.Node.Get<Animator>()!.Play("Up");
            self.success_effect.Active = true;
            await Wait.Milliseconds(800, token);

            await self.ui.ReplaceTpls<UIThingTpl>(self.group_item.Node, self.rewards_list);
            // ReplaceTpls doesn't get the token, so a cancellation during it is noticed only here,
            // before an outdated run shows the area and animates its cells.
            token.ThrowIfCancellationRequested();
            // Without rewards the area stays hidden, and the window shows only the level change.
            self.any_area.Active = self.rewards_list.Count > 0;
            self.group_item.Node.PopChildren();
        });
}

public sealed partial class UICommonLevelUpRewardWindowLifeCycle
    : ATutorialLifeCycle<UICommonLevelUpRewardWindow, UICommonLevelUpRewardWindow.OpenParam>
{
    public override Task BeforeShow(UICommonLevelUpRewardWindow self, UICommonLevelUpRewardWindow.OpenParam param)
    {
        AudioComponent.Play(SoundType.common_ui_levup);
        // Not awaited: the window only appears after this step, and the player should see the level change.
        self.Show(param).ForgetLog("[UI]");
        return Task.CompletedTask;
    }

    public override Task AfterHide(UICommonLevelUpRewardWindow self) =>
        UICommonThingGetEffectWidget.CheckShowThingGetEffect(self.rewards_list);
}

/// <summary>A level-up interrupts nothing: its window waits for the home page.</summary>
public sealed class UICommonLevelUpRewardWindow_LevelUpgrade : AEvent<UserLevelUpgrade>
{
    protected override async Task Run(UserLevelUpgrade args)
    {
        await Wait.Until(static () => UIComponent.Instance.IsOpening<UIHomePage>());
        await UIComponent.Instance.Open<UICommonLevelUpRewardWindow>(new UICommonLevelUpRewardWindow.OpenParam(args.msg));
    }
}

public sealed class UICommonLevelUpRewardWindowSample : AOpenSample<UICommonLevelUpRewardWindow>
{
    public override Task<IUIParam?> Prepare() => Task.FromResult<IUIParam?>(
        new UICommonLevelUpRewardWindow.OpenParam(new MsgUserLevelUpgrade { level_from = 1, level_to = 2 }));
}
