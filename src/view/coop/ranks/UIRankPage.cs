/*
 * Shows three rank lists behind toggles. OnSelectChange stores the chosen type, drops the old data
 * and calls UpdateView, which fetches the list, fills the podium and the player's own row, and
 * refreshes the scroll list. The scroll list asks GetParam for the entry at an index and gives it
 * to RefreshTpl, so both read whatever data the page holds at that moment. AwakeAfterBinding
 * creates the heads, toggles and own row that all of this writes to, and must finish before
 * BeforeShow selects the first list.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The two co-op lists have the ids of their rooms.</summary>
public enum RankType
{
    None = 0,
    Cooperation_Simple = 1,
    Cooperation_Hard = 2,
    /// <summary>
    /// The numbers double as toggle ids and are cast back from select_id, so a changed value must
    /// match on both sides.
    /// </summary>
    Standalone = 3,
}

/// <summary>Three rank lists, in the server's order: the leaders on a podium, all below, and the player's own row at the foot.</summary>
[UIAlias]
[UIToggleSelect(typeof(UIRankPageSystem), nameof(UIRankPageSystem.OnSelectChange))]
public sealed class UIRankPage : Entity
{
    [Ref, Click] public Button btn_return;
    [Ref] public LoopVerticalScrollRect group_rank;
    [Ref] public Node obj_empty;
    [Ref] public Node rank_item_mine;
    [Ref] public Node toggle_normal;
    [Ref] public Node toggle_diff;
    [Ref] public Node toggle_single;

    // The best pair.
    [Ref("Top_battle")] public Node top_battle;
    [Ref] public Node obj_first_rank_area;
    [Ref] public Node ui_mainhead;
    [Ref] public Node ui_mainhead_r;
    [Ref] public Text txt_score;
    [Ref] public Text txt_wave;

    // The three who have come furthest in the chapters.
    [Ref("Top_standalone")] public Node top_standalone;
    [Ref] public Node obj_first_rank_area_standalone;
    [Ref] public Node obj_second_rank_area_standalone;
    [Ref] public Node obj_third_rank_area_standalone;
    [Ref] public Node ui_mainhead_standalone_1;
    [Ref] public Node ui_mainhead_standalone_2;
    [Ref] public Node ui_mainhead_standalone_3;

    public UIRankHeadTpl main_head, main_head_r, main_head_standalone_1, main_head_standalone_2, main_head_standalone_3;
    public UICommonToggleTpl ui_toggle_normal, ui_toggle_diff, ui_toggle_single;
    public UIRankEntryItemTpl mine_info;

    public RankType rank_type;
    /// <summary>
    /// Only the data of the chosen type is set; both are null from the choice until the reply.
    /// </summary>
    public MsgBattleRankInfo? current_data;
    public MsgStandaloneRankInfo? current_data_standalone;

    /// <summary>The page opens on the chapters' list, whichever room this names.</summary>
    public sealed record OpenParam(int select_room_cfg_id) : IUIParam;
}

public static class UIRankPageSystem
{
    public static Task OnSelectChange(this UIRankPage self, ToggleSelect args)
    {
        self.rank_type = (RankType)args.select_id;
        // Cleared before the fetch, so rows drawn meanwhile get a null param and turn blank
        // instead of showing the former list.
        self.current_data = null;
        self.current_data_standalone = null;
        self._SetToggle();
        return self.UpdateView();
    }

    /// <summary>A slow reply must not cover the list that has been chosen since.</summary>
    public static Task UpdateView(this UIRankPage self) => self.ui.Latest("list", async token =>
    {
        // Read once before waiting, so the podium turned on below belongs to the list that was
        // fetched.
        var is_standalone = self.rank_type == RankType.Standalone;
        await (is_standalone ? self._RefreshStandlone(token) : self._RefreshCooperation(token));
        self.top_standalone.Active = is_standalone;
        self.top_battle.Active = !is_standalone;
        // Relies on totalCount, which the refresh above has set from the reply; a missing list
        // counts as 0 and shows the empty sign.
        self.obj_empty.Active = self.group_rank.totalCount == 0;
        await LoopScrollComponentSystem.Refresh(self.group_rank);
    });

    /// <summary>Null while the chosen list has not arrived.</summary>
    public static IUIParam? GetParam(this UIRankPage self, int index)
    {
        // ElementAtOrDefault gives null for an index past the end, as can happen when a longer
        // list was shown before.
        var pair = self.current_data?.rank_list.ElementAtOrDefault(index);
        var single = self.current_data_standalone?.rank_list.ElementAtOrDefault(index);
        // The place comes from the position: index 0 is rank 1.
        return pair == null && single == null ? null : new UIRankEntryItemTpl.OpenParam(pair, single, self.rank_type, index + 1);
    }

    public static Task RefreshTpl(Entity ui, IUIParam? param)
    {
        var row = (UIRankEntryItemTpl)ui;
        if (param is not UIRankEntryItemTpl.OpenParam entry) return row.ShowBlank();
        // A pair has no standalone record, so only the player's own chapter row takes the special
        // path; there the row uses his present looks from SignedIn.
        var is_own = entry.msg_standalone?.user?.uid == SignedIn.user.uid;
        return is_own ? row.UpdateOwnStandlone(entry.msg_standalone, entry.rank) : row.Refresh(entry);
    }

    public static Task OnClickbtn_return(this UIRankPage self) => UIComponent.Instance.Pop();

    private static async Task _RefreshCooperation(this UIRankPage self, CancellationToken token)
    {
        var list = await RankComponent.Instance.Get((int)self.rank_type);
        // Checked before anything is written, so a reply that has been overtaken leaves the page
        // untouched.
        token.ThrowIfCancellationRequested();
        var best = list?.rank_list.FirstOrDefault();
        self.current_data = list;
        self.group_rank.totalCount = list?.rank_list.Count ?? 0;
        // With an empty or missing list the podium is hidden and its old texts stay unseen.
        self.obj_first_rank_area.Active = best != null;
        if (best != null)
        {
            self.txt_score.Value = $"{best.score}";
            self.txt_wave.Value = new LocalizeKey("第{0}波").Format(best.wave);
        }
        // The own row comes from my_rank_record, not from a search of the list, so a player
        // outside the list still sees his record. A missing list gives rank 0, which the row turns
        // into unlisted.
        await Task.WhenAll(
            self.main_head.UpdateView(best?.user1, 0), self.main_head_r.UpdateView(best?.user2, 0),
            self.mine_info.UpdateView(list?.my_rank_record, list?.my_rank ?? 0, self.rank_type));
    }

    private static async Task _RefreshStandlone(this UIRankPage self, CancellationToken token)
    {
        var ranks = StandaloneRankComponent.Instance;
        var list = await ranks.Get();
        token.ThrowIfCancellationRequested();
        // Null if the player isn't in the list; his row then names the chapter from his own
        // progress. His rank comes separately from ranks.info, read after Get has finished.
        var own = list?.rank_list.Find(record => record.user?.uid == SignedIn.user.uid);
        self.current_data_standalone = list;
        self.group_rank.totalCount = list?.rank_list.Count ?? 0;
        await Task.WhenAll(
            ShowPlace(0, self.obj_first_rank_area_standalone, self.main_head_standalone_1),
            ShowPlace(1, self.obj_second_rank_area_standalone, self.main_head_standalone_2),
            ShowPlace(2, self.obj_third_rank_area_standalone, self.main_head_standalone_3),
            self.mine_info.UpdateOwnStandlone(own, ranks.info?.my_rank ?? 0));

        // Handles lists shorter than three: with two records, index 2 finds none, its area is
        // hidden, and the head gets cfg_id 0, which hides the chapter text.
        Task ShowPlace(int index, Node area, UIRankHeadTpl head)
        {
            var record = list?.rank_list.ElementAtOrDefault(index);
            area.Active = record != null;
            return head.UpdateView(record?.user, record?.cfg_id ?? 0);
        }
    }

    private static void _SetToggle(this UIRankPage self)
    {
        // Compares the type that AddToggle stored, so exactly the toggle of the current list is
        // marked.
        foreach (var toggle in new[] { self.ui_toggle_normal, self.ui_toggle_diff, self.ui_toggle_single })
            toggle.SetSelectState(toggle.type == (int)self.rank_type);
    }
}

public sealed partial class UIRankPageLifeCycle : ATutorialLifeCycle<UIRankPage>
{
    public override async Task AwakeAfterBinding(UIRankPage self)
    {
        self.main_head = await self.ui.AddTpl<UIRankHeadTpl>(self.ui_mainhead);
        self.main_head_r = await self.ui.AddTpl<UIRankHeadTpl>(self.ui_mainhead_r);
        self.main_head_standalone_1 = await self.ui.AddTpl<UIRankHeadTpl>(self.ui_mainhead_standalone_1);
        self.main_head_standalone_2 = await self.ui.AddTpl<UIRankHeadTpl>(self.ui_mainhead_standalone_2);
        self.main_head_standalone_3 = await self.ui.AddTpl<UIRankHeadTpl>(self.ui_mainhead_standalone_3);
        self.ui_toggle_normal = await AddToggle(self.toggle_normal, RankType.Cooperation_Simple, "冒险·普通".Text());
        self.ui_toggle_diff = await AddToggle(self.toggle_diff, RankType.Cooperation_Hard, "冒险·困难".Text());
        self.ui_toggle_single = await AddToggle(self.toggle_single, RankType.Standalone, "主线关卡".Text());
        self.mine_info = await self.ui.AddTpl<UIRankEntryItemTpl>(self.rank_item_mine);
        // Set up once: GetParam is called for each index and reads the page's current data, so a
        // new list needs only a new totalCount and a refresh.
        LoopScrollComponentSystem.Init(self.group_rank, self.ui, self.GetParam, UIRankPageSystem.RefreshTpl, typeof(UIRankEntryItemTpl));

        async Task<UICommonToggleTpl> AddToggle(Node node, RankType type, string caption)
        {
            var toggle = await self.ui.AddTpl<UICommonToggleTpl>(node, new UICommonToggleTpl.OpenParam((int)type));
            toggle.type = (int)type;
            toggle.txt_name.Value = caption;
            return toggle;
        }
    }

    /// <summary>
    /// Goes the same way as a tap on a toggle, so each showing drops the data of the last one and
    /// asks for the list again.
    /// </summary>
    public override Task BeforeShow(UIRankPage self, IUIParam? param) => self.OnSelectChange(new ToggleSelect((int)RankType.Standalone));

    // A list fills the room that it has, so it is filled again when it can be seen.
    public override Task AfterShow(UIRankPage self, IUIParam? param) => LoopScrollComponentSystem.Refresh(self.group_rank);
}
