/*
 * Presents the outcome of a battle fought by two and leads back to the adventure page. The heads
 * are created once the window is bound; BeforeShow then fills in waves, score and players from
 * OpenParam, and AfterShow starts the animation, the share bar and the delayed rewards. Two fields
 * carry data between these steps: award_config from BeforeShow to the rewards, and
 * other_player_info to the friend button.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The result of a battle with a partner: waves, both shares, the new score and the rewards.</summary>
[UIAlias]
[ShowGetFriendInfoUI(typeof(UIBattleFinishWindowSystem), nameof(UIBattleFinishWindowSystem.ShowAddFriend))]
public sealed class UIBattleFinishWindow : Entity
{
    [Ref, Click] public Button tip_btn;
    [Ref, Click] public Button btn_addfriend;
    [Ref("Submit_Btn"), Click] public Button submit_btn;
    [Ref("vs_process")] public BattleVSBar bar;
    [Ref("Image_rank")] public ImageSwapper image_rank;
    [Ref("Text_score")] public Text text_score;
    [Ref("Text_score_add")] public Text text_score_add;
    [Ref] public Text wave_txt;
    [Ref] public Text player_name;
    [Ref] public Text mirror_name;
    [Ref] public Node tpl_head_player;
    [Ref] public Node tpl_head_mirror;
    [Ref] public Node reward_root;

    /// <summary>
    /// Created in AwakeAfterBinding and filled by ShowPlayer each time the window is about to show.
    /// </summary>
    public UIHeadIconTpl player_head_tpl, mirror_head_tpl;
    public PlayerInfo? other_player_info;

    /// <summary>The wave whose rewards are shown.</summary>
    public BattleWaveConfig? award_config;

    /// <summary>
    /// user_percent is the player's share from 0 to 1. before_score is read before the rank update
    /// is sent and current_score after waiting for it, so if the score hasn't moved by then, both
    /// are equal and no change is shown.
    /// </summary>
    public sealed record OpenParam(
        bool success, int wave_group, int passed_wave, List<PlayerInfo> players, float user_percent, int before_score, int current_score)
        : IUIParam;
}

public static class UIBattleFinishWindowSystem
{
    /// <summary>
    /// Opened without a parameter, the statistics follow the battle that is still loaded.
    /// </summary>
    public static Task OnClicktip_btn(this UIBattleFinishWindow self) => UIComponent.Instance.Open<UIBattleStatisticsWindow>();

    /// <summary>A friend can't be added once more.</summary>
    public static void ShowAddFriend(this UIBattleFinishWindow self) =>
        self.btn_addfriend.Node.Active = !FriendComponent.Instance.ContainFriend(self.other_player_info?.uid ?? "");

    public static async Task OnClickbtn_addfriend(this UIBattleFinishWindow self)
    {
        // Without a partner, or with an empty uid, a tap does nothing.
        if (self.other_player_info?.uid is not { Length: > 0 } uid) return;
        // The checks run from the cheapest answer to the real request. A uid below ShortestUid
        // gets the notice that the request was sent, though none goes out; a friend and a pending
        // request get their own notices.
        if (uid.Length < UIPlayerDetailWindowHelper.ShortestUid) UIUtils.AutoAlert("好友申请发送成功".Text());
        else if (FriendComponent.Instance.ContainFriend(uid)) UIUtils.AutoAlert("你们已经是好友了".Text());
        else if (FriendComponent.Instance.Requests.Contains(uid)) UIUtils.AutoAlert("好友申请已经发送".Text());
        else await UIFriendHelper.RequestToBeFriend(uid);
    }

    public static async Task OnClickSubmit_Btn(this UIBattleFinishWindow self)
    {
        await UIComponent.Instance.Close(self.ui);
        await UIComponent.Instance.ResetStack<UIEndlessAdventurePage>();
    }
}

public sealed partial class UIBattleFinishWindowLifeCycle : ATutorialLifeCycle<UIBattleFinishWindow, UIBattleFinishWindow.OpenParam>
{
    private const int RewardsAfterMs = 1800;

    public override async Task AwakeAfterBinding(UIBattleFinishWindow self)
    {
        // Both heads must exist before BeforeShow, which refreshes them without a null check.
        self.mirror_head_tpl = await self.ui.AddTpl<UIHeadIconTpl>(self.tpl_head_mirror);
        self.player_head_tpl = await self.ui.AddTpl<UIHeadIconTpl>(self.tpl_head_player);
    }

    public override async Task BeforeShow(UIBattleFinishWindow self, UIBattleFinishWindow.OpenParam param)
    {
        self.wave_txt.Value = $"{param.passed_wave}";
        // Kept on the window because AfterShow lays out the rewards only later.
        self.award_config = BattleWaveConfigCategory.Instance.GetAwardByPassedWave(param.wave_group, param.passed_wave, param.success);
        ShowScore(self, param.current_score, param.current_score - param.before_score);
        // The last player with another uid than the signed-in user, or null if there is none. It
        // has to be set before ShowAddFriend, which reads it.
        self.other_player_info = param.players.FindLast(player => player.uid != SignedIn.user.uid);
        self.ShowAddFriend();
        await ShowPlayer(param.players.Find(player => player.uid == SignedIn.user.uid), self.player_name, self.player_head_tpl);
        await ShowPlayer(self.other_player_info, self.mirror_name, self.mirror_head_tpl);
        // Empties the reward row, so that nothing is seen there until the delayed fill in
        // AfterShow.
        await self.ui.ReplaceTpls<UIThingTpl>(self.reward_root, Array.Empty<ThingParam>());
    }

    public override Task AfterShow(UIBattleFinishWindow self, UIBattleFinishWindow.OpenParam param)
    {
        // The animator gets 1 for a victory and 2 for a defeat, so 0 stands for neither.
        self.ui.gameobject.Get<Animator>()!.SetInteger("success", param.success ? 1 : 2);
        self.bar.Evaluate(param.user_percent);
        // It lies where a moment ago the player was still summoning, as fast as he could.
        self.submit_btn.WaitUntilSeen(self.ui, seconds: 1);
        // Not awaited, so AfterShow ends at once while the rewards wait for their turn. A missing
        // award gives an empty row.
        self.ui.Latest("rewards", async token =>
        {
            await Wait.Milliseconds(RewardsAfterMs, token);
            await self.ui.ReplaceTpls<UIThingTpl>(self.reward_root, self.award_config?.end_rewards ?? []);
            AudioComponent.Play(SoundType.outgame_quest_check);
        }).ForgetLog(nameof(UIBattleFinishWindow));
        return Task.CompletedTask;
    }

    private static Task ShowPlayer(PlayerInfo? player, Text name, UIHeadIconTpl head)
    {
        // A missing player leaves an empty name and passes null to the head.
        name.Value = (player?.name ?? "").Literal();
        return head.Refresh(player == null ? null : new(player.icon, player.face_frame_Id, player.level));
    }

    private static void ShowScore(UIBattleFinishWindow self, int score, int change)
    {
        // Ranks count from 1 and the pictures from 0: rank 3 takes picture 2.
        self.image_rank.Swap((int)CooperationRankConfigCategory.Instance.GetRankFromScore(score) - 1);
        self.text_score.Value = $"{score}";
        // The sign is written out: 120 after 100 gives (+20) in green, 85 after 100 gives (-15) in
        // red. With no change the text is hidden.
        self.text_score_add.Value = $"({change:+0;-0})";
        self.text_score_add.Node.Active = change != 0;
        self.text_score_add.Color = change < 0 ? new Color(1, 0, 0) : new Color(0, 1, 0);
    }
}
