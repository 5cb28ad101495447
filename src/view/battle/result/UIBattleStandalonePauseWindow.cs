/*
 * Pauses the running battle by setting the room's stage, and puts a stage back when the window
 * hides. BeforeShow saves the current stage in last_stage and AfterHide writes last_stage to the
 * room. Every button just closes the window; the one for giving up changes last_stage first.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Holds a chapter's battle while it is open, and shows what giving up now would bring.</summary>
[UIAlias]
public sealed class UIBattleStandalonePauseWindow : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref("Btn_Close2"), Click] public Button btn_close2;
    [Ref("Btn_Cancel"), Click] public Button btn_cancel;
    [Ref("Btn_out"), Click] public Button btn_out;
    [Ref("Reward_Root")] public Node reward_root;
    [Ref] public Text damage_txt;
    [Ref] public Text kill_txt;

    /// <summary>The stage that the battle goes on with.</summary>
    public BattleWaveStage last_stage;
}

public static class UIBattleStandalonePauseWindowSystem
{
    public static Task OnClickBtn_Close(this UIBattleStandalonePauseWindow self) => UIComponent.Instance.Close(self.ui);

    public static Task OnClickBtn_Close2(this UIBattleStandalonePauseWindow self) => self.OnClickBtn_Close();

    public static Task OnClickBtn_Cancel(this UIBattleStandalonePauseWindow self) => self.OnClickBtn_Close();

    public static Task OnClickBtn_out(this UIBattleStandalonePauseWindow self)
    {
        // AfterHide hands this to the room in place of the saved stage. Finish is the first stage
        // that ABattleEndEvent lets through, and it counts as a defeat without a banner.
        self.last_stage = BattleWaveStage.Finish;
        return self.OnClickBtn_Close();
    }
}

public sealed partial class UIBattleStandalonePauseWindowLifeCycle : ATutorialLifeCycle<UIBattleStandalonePauseWindow>
{
    public override Task BeforeShow(UIBattleStandalonePauseWindow self, IUIParam? param)
    {
        if (Room.Instance is not { } room) return Task.CompletedTask;
        // Saved before the pause is set; the other way round, closing would put the battle back
        // into Pause.
        self.last_stage = room.stage;
        room.stage = BattleWaveStage.Pause;
        var own = BattleStatisticComponent.Instance!.player;
        self.kill_txt.Value = $"{own.total_kill}";
        self.damage_txt.Value = $"{own.damage}";
        var passed_wave = room.GetComponent<BattleWaveComponent>().GetPassedWave();
        // Giving up is no victory, so the award is looked up as for a defeat at the waves passed
        // so far.
        var award = BattleWaveConfigCategory.Instance.GetAwardByPassedWave(room.wave_group, passed_wave, win: false);
        return self.ui.ReplaceTpls<UIThingTpl>(self.reward_root, award?.end_rewards ?? []);
    }

    public override Task AfterHide(UIBattleStandalonePauseWindow self)
    {
        // Does nothing if the room is gone by now.
        Room.Instance?.stage = self.last_stage;
        return Task.CompletedTask;
    }
}
