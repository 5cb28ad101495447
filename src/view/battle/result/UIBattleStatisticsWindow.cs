/*
 * Compares two sides of a battle row by row, either live or from a rank list's record. BeforeShow
 * chooses by the parameter: with an OpenParam, RankRefresh draws the record once; otherwise
 * KeepRefresh draws the running battle again each second. Both paths turn their figures into
 * RankRecordStatisticData and end in Show, so the rows are filled in one place. The partner's bars
 * are gathered beforehand in AwakeAfterBinding and hidden when there is only one player.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What both players have done. Without a parameter it follows the running battle.</summary>
[UIAlias]
public sealed class UIBattleStatisticsWindow : Entity
{
    [Ref] public BattleStatisticsItem damage_item;
    [Ref] public BattleStatisticsItem kill_item;
    [Ref] public BattleStatisticsItem boss_item;
    [Ref] public BattleStatisticsItem hunt_item;
    [Ref] public BattleStatisticsItem common_summon_item;
    [Ref] public BattleStatisticsItem uncommon_summon_item;
    [Ref] public BattleStatisticsItem rare_summon_item;
    [Ref] public BattleStatisticsItem legend_summon_item;
    [Ref] public BattleStatisticsItem methic_summon_item;
    [Ref] public BattleStatisticsItem uncommon_gamble_item;
    [Ref] public BattleStatisticsItem rare_gamble_item;
    [Ref] public BattleStatisticsItem legend_gamble_item;
    [Ref] public BattleStatisticsItem attack_enhance_item;
    [Ref] public BattleStatisticsItem summon_enhance_item;
    [Ref, Click] public Button close_btn;
    /// <summary>
    /// The rows whose partner bars are to be hidden must lie below this node.
    /// </summary>
    [Ref("List_Go_Collect")] public Node list_go_collect;

    // The header of a battle alone.
    [Ref("Standalone_Root")] public Node standalone_root;
    [Ref] public Image img_head;
    [Ref] public Image img_face_frame;
    [Ref] public Text player_name;
    [Ref("Text_Level")] public Text text_level;

    // The header of two players. A tip marks the one who is looking.
    [Ref("Online_Root")] public Node online_root;
    [Ref] public Text player_name_txt;
    [Ref] public Text mirror_name_txt;
    [Ref] public Node obj_tip;
    [Ref] public Node obj_anothertip;

    /// <summary>The partner's bars.</summary>
    public ListGo list_go;

    /// <summary>A battle of a rank list.</summary>
    public sealed record OpenParam(
        MsgRankUser? user_left, MsgRankUser? user_right, MsgBattleRecordDetail? detail_left, MsgBattleRecordDetail? detail_right)
        : IUIParam;
}

public static class UIBattleStatisticsWindowSystem
{
    public static Task OnClickclose_btn(this UIBattleStatisticsWindow self) => UIComponent.Instance.Close(self.ui);

    public static void Refresh(this UIBattleStatisticsWindow self)
    {
        // Without battle statistics the rows keep what they showed last.
        if (BattleStatisticComponent.Instance is { } live)
            self.Show(new(BattleRecordUtil.Pack(live.player)), new(BattleRecordUtil.Pack(live.mirror)));
    }

    /// <summary>
    /// A side without a detail shows zeros, as RankRecordStatisticData puts empty counters in its
    /// place.
    /// </summary>
    public static void RankRefresh(this UIBattleStatisticsWindow self, UIBattleStatisticsWindow.OpenParam param) =>
        self.Show(new(param.detail_left?.statistic), new(param.detail_right?.statistic));

    /// <summary>
    /// The loop has no exit of its own: it relies on the token to end the wait. Refresh comes
    /// before the wait, so the figures are there at once and not a second late.
    /// </summary>
    public static Task KeepRefresh(this UIBattleStatisticsWindow self) => self.ui.Latest("refresh", async token =>
    {
        while (true)
        {
            self.Refresh();
            await Wait.Seconds(1, token);
        }
    });

    private static void Show(this UIBattleStatisticsWindow self, RankRecordStatisticData left, RankRecordStatisticData right)
    {
        var own = left.counts;
        var other = right.counts;
        // The whole is both sides' damage, so the bars are shares: 300 and 100 fill 0.75 and 0.25.
        // With no damage the whole is 0, and Set leaves both bars empty.
        self.damage_item.Set(own.damage, other.damage, own.damage + other.damage);
        // From here on the last argument is a fixed count at which a bar is full. 700 kills fill a
        // quarter; 3000 fill the bar and no more, while the text still gives the true number.
        self.kill_item.Set(left.total_kill, right.total_kill, 2800);
        self.boss_item.Set(own.boss_kill, other.boss_kill, 20);
        self.hunt_item.Set(own.summon_boss_kill, other.summon_boss_kill, 20);
        self.common_summon_item.Set(own.common_summon, other.common_summon, 100);
        self.uncommon_summon_item.Set(own.uncommon_summon, other.uncommon_summon, 50);
        self.rare_summon_item.Set(own.rare_summon, other.rare_summon, 100);
        self.legend_summon_item.Set(own.legend_summon, other.legend_summon, 20);
        self.methic_summon_item.Set(own.mythic_summon, other.mythic_summon, 18);
        // Gambles compare success rates, not counts: 3 won of 4 gives 0.75, and no attempt gives
        // 0.
        SetRates(self.uncommon_gamble_item, left.uncommon_gamble_pct, right.uncommon_gamble_pct);
        SetRates(self.rare_gamble_item, left.rare_gamble_pct, right.rare_gamble_pct);
        SetRates(self.legend_gamble_item, left.legend_gamble_pct, right.legend_gamble_pct);
        self.attack_enhance_item.Set(own.attack_level, other.attack_level, 60);
        self.summon_enhance_item.Set(own.summon_level, other.summon_level, 11);

        // A rate is already a part of 1, so it fills the bar directly and needs no maximum.
        static void SetRates(BattleStatisticsItem row, float player, float mirror) =>
            row.Set(player, mirror, BattleNews.Percent(player), BattleNews.Percent(mirror));
    }
}

public sealed partial class UIBattleStatisticsWindowLifeCycle : ATutorialLifeCycle<UIBattleStatisticsWindow>
{
    public override Task AwakeAfterBinding(UIBattleStatisticsWindow self)
    {
        self.list_go = self.list_go_collect.GetOrAdd<ListGo>();
        // Collected once after binding, so BeforeShow can switch them all together. A row added
        // later wouldn't be among them.
        self.list_go._gos = [.. self.list_go_collect.GetAllBelow<BattleStatisticsItem>().Select(row => row.MirrorSide)];
        return Task.CompletedTask;
    }

    public override Task BeforeShow(UIBattleStatisticsWindow self, IUIParam? param)
    {
        // A parameter of another type counts as none, and the window then follows the running
        // battle.
        var record = param as UIBattleStatisticsWindow.OpenParam;
        var user = SignedIn.user;
        // A record needs a right-hand user to count as a battle of two. Live, it takes a room
        // whose level isn't Standalone; without a room the header for one player is shown.
        var online = record != null ? record.user_right != null : Room.Instance is { level: not BattleWaveLevel.Standalone };
        self.online_root.Active = online;
        self.standalone_root.Active = !online;
        self.list_go.Foreach(node => node.Active = online);

        self.player_name_txt.Value = Name(record?.user_left, is_mirror: false);
        self.mirror_name_txt.Value = Name(record?.user_right, is_mirror: true);
        // Live, the left side is the viewer's own. In a record either side, or neither, may be
        // his, so the uids decide.
        self.obj_tip.Active = record == null || record.user_left?.uid == user.uid;
        self.obj_anothertip.Active = record?.user_right?.uid == user.uid;
        if (record != null) self.RankRefresh(record);
        else self.KeepRefresh().ForgetLog(nameof(UIBattleStatisticsWindow));
        // The rest fills the header for one player, which is hidden in a battle of two.
        if (online) return Task.CompletedTask;

        self.player_name.Value = user.name.Literal();
        self.text_level.Value = $"{user.level}";
        return Task.WhenAll(
            UserFaceUtils.UpdateSelfFace(self.img_head, self), UserFaceUtils.UpdateSelfFaceFrame(self.img_face_frame, self));

        string Name(MsgRankUser? recorded, bool is_mirror)
        {
            // With a record, a missing user gives an empty name and the room isn't asked, since a
            // battle running now has nothing to do with the record.
            var name = record != null ? recorded?.info?.name
                : Room.Instance?.players.LastOrDefault(side => side.is_mirror == is_mirror)?.info.name;
            return (name ?? "").Literal();
        }
    }
}
