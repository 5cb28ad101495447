/*
 * Turns a yes-or-no question about a boss into an answer that can be awaited. Each showing creates
 * a new TaskCompletionSource and fills in the boss's details, after which the opener awaits
 * GetResult. Submit completes the task with true, and the close button or the background with
 * false. The clicks only give the answer and don't close the window.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Asks whether to hunt a boss. Its opener awaits <c>GetResult</c>, and closes it.</summary>
[UIAlias]
public sealed class UIBattleHuntWindow : Entity
{
    [Ref("Monster_Img")] public Image monster_img;
    [Ref("Name_Txt")] public Text name_txt;
    [Ref("Desc_Txt")] public Text desc_txt;
    [Ref("Level_Txt")] public Text level_txt;
    [Ref] public Text time_txt;
    [Ref] public Text reward_txt;
    [Ref("Submit_Btn"), Click] public Button submit_btn;
    [Ref("Close_btn"), Click] public Button close_btn;
    [Ref("Bg_Close"), Click] public Empty4Raycast bg_close;

    /// <summary>
    /// Null until the first BeforeShow, so GetResult and the clicks must come after it.
    /// </summary>
    public TaskCompletionSource<bool>? ucs;

    public sealed record OpenParam(int monster_id, IReadOnlyList<InGameMoneyParam> kill_rewards) : IUIParam;
}

public static class UIBattleHuntWindowSystem
{
    public static Task<bool> GetResult(this UIBattleHuntWindow self) => self.ucs!.Task;

    /// <summary>
    /// The first answer counts: TrySetResult ignores a second click, where SetResult would throw.
    /// </summary>
    public static void OnClickSubmit_Btn(this UIBattleHuntWindow self) => self.ucs!.TrySetResult(true);

    public static void OnClickClose_btn(this UIBattleHuntWindow self) => self.ucs!.TrySetResult(false);

    public static void OnClickBg_Close(this UIBattleHuntWindow self)
    {
        AudioComponent.Play(SoundType.click_btn);
        self.OnClickClose_btn();
    }
}

public sealed partial class UIBattleHuntWindowLifeCycle : ATutorialLifeCycle<UIBattleHuntWindow, UIBattleHuntWindow.OpenParam>
{
    public override Task BeforeShow(UIBattleHuntWindow self, UIBattleHuntWindow.OpenParam param)
    {
        // Whoever still waits on an earlier showing would wait forever once the field is
        // overwritten, so that task is cancelled first.
        self.ucs?.TrySetCanceled();
        self.ucs = new();
        var boss = MonsterConfigCategory.Instance.Get(param.monster_id)!;
        // The index counts from zero: 2 gives Lv.3, and a missing player gives Lv.1.
        self.level_txt.Value = $"Lv.{(PlayerCurrent.player?.cur_boss_index ?? 0) + 1}";
        self.name_txt.Value = boss.name;
        self.desc_txt.Value = boss.desc;
        self.time_txt.Value = "01: 00";
        self.reward_txt.Value = $"{(int)param.kill_rewards.Sum(reward => reward.Count)}";
        return self.monster_img.ShowAsync(self, boss.avatar_path);
    }

    /// <summary>
    /// Releases an opener whose window goes away unanswered. After an answer this does nothing.
    /// </summary>
    public override void Destroy(UIBattleHuntWindow self) => self.ucs?.TrySetCanceled();
}

public sealed class UIBattleHuntWindowSample : AOpenSample<UIBattleHuntWindow>
{
    public override Task<IUIParam?> Prepare()
    {
        var hunt = BattleSummonBossConfigCategory.Instance.GetAll().Values.First();
        return Task.FromResult<IUIParam?>(new UIBattleHuntWindow.OpenParam(hunt.monster_id, hunt.kill_rewards));
    }
}
