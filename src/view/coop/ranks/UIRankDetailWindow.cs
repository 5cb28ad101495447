/*
 * Shows one recorded co-op battle. OpenParam decodes the detail text and puts the signed-in player
 * on the left; BeforeShow then fills the rank, wave, score, heads and maps from it, and AfterShow
 * sets the bar. AwakeAfterBinding must come first, since it creates the heads and the two cell
 * lists on which _SetMapHeros places the heroes. The param is kept on the window so that the tip
 * button can pass the same pair on to the statistics window.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One recorded battle of a co-op list: both line-ups on a small map, and each player's share.</summary>
[UIAlias]
public sealed class UIRankDetailWindow : Entity
{
    [Ref("Btn_bg"), Click] public Empty4Raycast btn_bg;
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref, Click] public Button tip_btn;
    [Ref] public Node obj_playerunitroot;
    [Ref] public Node obj_mirrorunitroot;
    [Ref("Ige_Map1")] public Image ige_map1;
    [Ref("Ige_Map2")] public Image ige_map2;
    [Ref] public Node ige_rank1;
    [Ref] public Node ige_rank2;
    [Ref] public Node ige_rank3;
    [Ref] public Node ige_rank4;
    [Ref("vs_process")] public BattleVSBar bar;
    [Ref] public Node ui_head;
    [Ref] public Node ui_head_r;
    [Ref("Txt_rank")] public Text txt_rank;
    [Ref] public Text txt_score;
    [Ref] public Text txt_wave;

    public UIRankHeadTpl head, head_r;

    /// <summary>The cells of each half, row by row, from the road between them outwards.</summary>
    public List<Node> player_map_grids = [], mirror_map_grids = [];

    public OpenParam param;

    /// <summary>If the player took part, he is on the left.</summary>
    public sealed class OpenParam : IUIParam
    {
        public readonly MsgBattleRankRecord record;
        public readonly MsgRankUser? user_left, user_right;
        public readonly MsgBattleRecordDetail? detail_left, detail_right;
        public readonly int rank;

        /// <param name="record_detail">As <see cref="RankCommand"/> returns it.</param>
        public OpenParam(MsgBattleRankRecord record, string record_detail, int rank)
        {
            // The text is Base64 around a protobuf list; text that isn't valid Base64 throws here.
            // A list with fewer than two entries leaves the missing detail null.
            var details = ProtobufHelper.FromBytes<MsgBattleRecordDetailList>(Convert.FromBase64String(record_detail)).list;
            this.record = record;
            this.rank = rank;
            user_left = record.user1;
            user_right = record.user2;
            detail_left = details.ElementAtOrDefault(0);
            detail_right = details.ElementAtOrDefault(1);
            // Details and users are swapped by separate tests, each on its own uid, so neither
            // relies on the other having the same order. If the player isn't second in a pair,
            // that pair stays as recorded.
            if (detail_right?.uid == SignedIn.user.uid) (detail_left, detail_right) = (detail_right, detail_left);
            if (user_right?.uid == SignedIn.user.uid) (user_left, user_right) = (user_right, user_left);
        }
    }
}

public static class UIRankDetailWindowSystem
{
    public static Task OnClicktip_btn(this UIRankDetailWindow self) => UIComponent.Instance.Open<UIBattleStatisticsWindow>(
        new UIBattleStatisticsWindow.OpenParam(
            self.param.user_left, self.param.user_right, self.param.detail_left, self.param.detail_right));

    public static Task OnClickBtn_bg(this UIRankDetailWindow self) => self.CloseWithClick();

    public static Task OnClickBtn_Close(this UIRankDetailWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UIRankDetailWindowLifeCycle : ATutorialLifeCycle<UIRankDetailWindow, UIRankDetailWindow.OpenParam>
{
    private const int Columns = 6;

    /// <summary>
    /// The cells are the children of the first child of each half, read once and indexed from then
    /// on.
    /// </summary>
    public override async Task AwakeAfterBinding(UIRankDetailWindow self)
    {
        self.head = await self.ui.AddTpl<UIRankHeadTpl>(self.ui_head);
        self.head_r = await self.ui.AddTpl<UIRankHeadTpl>(self.ui_head_r);
        self.player_map_grids = [.. Cells(self.obj_playerunitroot)];
        // The mirror half is turned over by whole rows of six, while the order within a row stays.
        // With 18 cells the list runs 12 to 17, then 6 to 11, then 0 to 5, so index 0 is the first
        // cell of the bottom row.
        self.mirror_map_grids = [.. Cells(self.obj_mirrorunitroot).Chunk(Columns).Reverse().SelectMany(row => row)];

        static IEnumerable<Node> Cells(Node half) => Enumerable.Range(0, half.Child(0).ChildCount).Select(half.Child(0).Child);
    }

    public override async Task BeforeShow(UIRankDetailWindow self, UIRankDetailWindow.OpenParam param)
    {
        var rank = param.rank;
        var map = string.Format(ResourcePathConfigCategory.Single.rank_map_path, 1);
        self.param = param;
        self.txt_wave.Value = $"{param.record.wave}";
        self.txt_score.Value = $"{param.record.score}";
        (self.ige_rank1.Active, self.ige_rank2.Active, self.ige_rank3.Active) = (rank == 1, rank == 2, rank == 3);
        // Takes every place without a medal, including 0 and below.
        self.ige_rank4.Active = rank is < 1 or > 3;
        self.txt_rank.Value = UIRankEntryItemTplSystem.Place(rank);
        // Heroes of an earlier showing must go before new ones are created in the same group, or
        // both would stand on the map.
        await self.ui.DestroyTplByGroupName("hero");
        await Task.WhenAll(
            self.head.UpdateView(param.user_left, 0), self.head_r.UpdateView(param.user_right, 0),
            self.ige_map1.ShowAsync(self, map), self.ige_map2.ShowAsync(self, map),
            _SetMapHeros(self, param.detail_left, is_mirror: false), _SetMapHeros(self, param.detail_right, is_mirror: true));
    }

    public override Task AfterShow(UIRankDetailWindow self, UIRankDetailWindow.OpenParam param)
    {
        // The percent counts in ten-thousandths: 6250 gives 0.625. The clamp keeps the bar within
        // 0 and 1, and without a left detail it isn't touched.
        if (param.detail_left != null) self.bar.Evaluate(Math.Clamp(param.detail_left.percent / 10000f, 0, 1));
        return Task.CompletedTask;
    }

    private static Task _SetMapHeros(UIRankDetailWindow self, MsgBattleRecordDetail? detail, bool is_mirror)
    {
        // Each half counts its rows from its own first row, 5 for the mirror and 3 for the player.
        // The long literals also make the index a long, which is cast to int only after the bounds
        // test.
        var (cells, first_row) = is_mirror ? (self.mirror_map_grids, 5L) : (self.player_map_grids, 3L);
        // The index is row distance times six plus column distance, with columns counted from 1. A
        // mirror hero at x 3, y 6 gets 1 * 6 + 2 = 8. Heroes beyond the last cell are left out,
        // and a missing detail places none.
        return Task.WhenAll(
            from hero in detail?.hero ?? []
            let index = Math.Abs(hero.cell_y - first_row) * Columns + Math.Abs(hero.cell_x - 1L)
            where index < cells.Count
            select self.ui.CreateTpl<UIRankDetailMapUnitTpl>(
                cells[(int)index], new UIRankDetailMapUnitTpl.OpenParam(hero.config_id, hero.count), "hero"));
    }
}
