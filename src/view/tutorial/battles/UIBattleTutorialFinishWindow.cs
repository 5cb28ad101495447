/*
 * Shows the outcome of a tutorial battle from the two numbers in its parameter. BeforeShow picks
 * the wave whose rewards count and stores it in config, which AfterShow then reads to fill the
 * reward list and choose the animation. Submit closes the window and returns to the home page.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A result that settles nothing: the wave reached, its rewards, and the way home.</summary>
[UIAlias]
public sealed class UIBattleTutorialFinishWindow : Entity
{
    [Ref, Click] public Button tip_btn;
    [Ref, Click] public Button btn_addfriend;
    [Ref("Head_player_Btn"), Click] public Empty4Raycast head_player_btn;
    [Ref("Head_mirror_Btn"), Click] public Empty4Raycast head_mirror_btn;
    [Ref("Submit_Btn"), Click] public Button submit_btn;
    [Ref] public Text wave_txt;
    [Ref] public Node reward_root;

    /// <summary>The wave whose rewards are shown.</summary>
    public BattleWaveConfig config;

    /// <summary>Waves count from 1.</summary>
    public sealed record OpenParam(int wave_gorup, int finish_wave) : IUIParam;
}

public static class UIBattleTutorialFinishWindowSystem
{
    // A tutorial has neither statistics nor a real partner.
    public static void OnClicktip_btn(this UIBattleTutorialFinishWindow self) { }
    public static void OnClickbtn_addfriend(this UIBattleTutorialFinishWindow self) { }
    public static void OnClickHead_player_Btn(this UIBattleTutorialFinishWindow self) => AudioComponent.Play(SoundType.click_btn);
    public static void OnClickHead_mirror_Btn(this UIBattleTutorialFinishWindow self) => AudioComponent.Play(SoundType.click_btn);

    public static async Task OnClickSubmit_Btn(this UIBattleTutorialFinishWindow self)
    {
        // If closing fails, the exception ends the method and the page stack stays as it was.
        await UIComponent.Instance.Close(self.ui);
        await UIComponent.Instance.ResetStack<UIHomePage>();
    }
}

public sealed partial class UIBattleTutorialFinishWindowLifeCycle
    : ATutorialLifeCycle<UIBattleTutorialFinishWindow, UIBattleTutorialFinishWindow.OpenParam>
{
    public override Task BeforeShow(UIBattleTutorialFinishWindow self, UIBattleTutorialFinishWindow.OpenParam param)
    {
        var waves = BattleWaveConfigCategory.Instance.GetLevelConfigs(param.wave_gorup);
        self.wave_txt.Value = $"{param.finish_wave}";
        // A wave past the last one gets the last one's rewards: with 10 waves, 12 gives index 9,
        // and 3 gives index 2. The wave must be at least 1, since 0 would give index -1. The text
        // above shows the number unclamped.
        self.config = waves[Math.Min(param.finish_wave, waves.Count) - 1];
        // Disabled before the window is seen; AfterShow deals with the button again only after the
        // rewards are in place.
        self.submit_btn.Enabled = false;
        return Task.CompletedTask;
    }

    public override async Task AfterShow(UIBattleTutorialFinishWindow self, UIBattleTutorialFinishWindow.OpenParam param)
    {
        // Winning means reaching the last wave: of 10 waves, 10 sets the animator to 1 and 9 sets
        // it to 2.
        var is_won = param.finish_wave >= BattleWaveConfigCategory.Instance.GetLevelConfigs(param.wave_gorup).Count;
        self.ui.gameobject.Get<Animator>()!.SetInteger("success", is_won ? 1 : 2);
        await self.ui.ReplaceTpls<UIThingTpl>(self.reward_root, self.config.end_rewards);
        AudioComponent.Play(SoundType.outgame_quest_check);
        self.submit_btn.WaitUntilSeen(self.ui, seconds: 1);
    }
}
