/*
 * Fills one row of a rank list, which also serves as the player's own row. Refresh picks the
 * UpdateView for a pair or for a single player, while UpdateOwnStandlone and ShowBlank cover the
 * player himself and a list still loading. All of them start with Begin, which clears what the row
 * held before, and end with _SetRankShow, which stores the rank and picks medal and background. A
 * tap reads that stored state to open either the battle or a player's card, so both steps have to
 * run on each fill.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A row of a rank list: a pair with its wave and score, or one player with his chapter. The page fills it.</summary>
[UIAlias]
public sealed class UIRankEntryItemTpl : Entity
{
    [Ref, Click] public Button btn_bg;
    [Ref] public Node obj_rankarea;
    [Ref] public Node txt_norank;
    [Ref] public Node ige_rank1;
    [Ref] public Node ige_rank2;
    [Ref] public Node ige_rank3;
    [Ref] public Node ui_head;
    [Ref] public Node ui_head_r;
    [Ref("Txt_rank")] public Text txt_rank;
    [Ref("Txt_Score")] public Text txt_score;
    [Ref("Txt_Wave")] public Text txt_wave;

    public UIRankHeadTpl head, head_r;
    /// <summary>
    /// At most one of the two records is set. A tap tests this one first, so it must be null in a
    /// chapter row.
    /// </summary>
    public MsgBattleRankRecord? data;
    public MsgStandaloneRankRecord? standalone_data;
    public RankType rank_type;

    /// <summary>It shows the player himself, in the list of chapters.</summary>
    public bool own;

    /// <summary>
    /// Written by _SetRankShow after any change to Unlisted, so it may be 101 for a player without
    /// a place.
    /// </summary>
    public int rank;

    public sealed record OpenParam(MsgBattleRankRecord? msg, MsgStandaloneRankRecord? msg_standalone, RankType rank_type, int rank)
        : IUIParam;
}

public static class UIRankEntryItemTplSystem
{
    /// <summary>
    /// Unlisted is 101, just past the last place, so one test for more than 100 covers both
    /// unplaced players and those far down.
    /// </summary>
    private const int LastListed = 100, Unlisted = LastListed + 1;

    public static Task Refresh(this UIRankEntryItemTpl self, UIRankEntryItemTpl.OpenParam param) => param.rank_type == RankType.Standalone
        ? self.UpdateView(param.msg_standalone, param.rank, param.rank_type)
        : self.UpdateView(param.msg, param.rank, param.rank_type);

    public static Task UpdateView(this UIRankEntryItemTpl self, MsgStandaloneRankRecord? info, int rank, RankType rank_type)
    {
        self.Begin(rank_type, is_ranked: info != null);
        self.standalone_data = info;
        self.txt_rank.Value = $"{rank}";
        self.txt_score.Value = UIRankHeadTplSystem.RoomName(info?.cfg_id ?? 0);
        return Task.WhenAll(self.head.UpdateView(info?.user, 0), self._SetRankShow(rank));
    }

    public static Task UpdateView(this UIRankEntryItemTpl self, MsgBattleRankRecord? info, int rank, RankType rank_type)
    {
        // A rank of 0 means no place; as 101 it reads "100+" and makes a tap ask for the player's
        // own detail.
        if (rank < 1) rank = Unlisted;
        self.Begin(rank_type, is_ranked: info != null);
        self.data = info;
        self.txt_rank.Value = Place(rank);
        // Without a record the old wave and score texts stay as they were; Begin has already
        // switched to the unranked look.
        if (info != null)
        {
            self.txt_wave.Value = new LocalizeKey("第{0}波").Format(info.wave);
            self.txt_score.Value = $"{info.score}";
        }
        return Task.WhenAll(self.head.UpdateView(info?.user1, 0), self.head_r.UpdateView(info?.user2, 0), self._SetRankShow(rank));
    }

    /// <param name="info">Without it the row names the last chapter that the player has passed.</param>
    public static Task UpdateOwnStandlone(this UIRankEntryItemTpl self, MsgStandaloneRankRecord? info, int rank)
    {
        // This has to read the rank before the next line changes it: 0 becomes 101, which would
        // pass as ranked.
        self.Begin(RankType.Standalone, is_ranked: rank > 0);
        if (rank < 1) rank = Unlisted;
        var chapters = StandaloneComponent.Instance;
        // A record names its own chapter. Otherwise, with cur_id 5, the row names 5 if that is
        // passed and 4 if not; an id without a room gives an empty name.
        var chapter = info?.cfg_id ?? (chapters.IsChapterPassed(chapters.cur_id) ? chapters.cur_id : chapters.cur_id - 1);
        self.own = true;
        self.txt_rank.Value = $"{rank}";
        self.txt_score.Value = UIRankHeadTplSystem.RoomName(chapter);
        return Task.WhenAll(self.head.UpdateView(SignedIn.user), self._SetRankShow(rank));
    }

    /// <summary>For a row that scrolls in while its list is still on the way.</summary>
    public static Task ShowBlank(this UIRankEntryItemTpl self)
    {
        self.Begin(RankType.None, is_ranked: false);
        // Begin has just turned this label on for an unranked row, so it can only be hidden
        // afterwards. A row still loading must not claim that there is no rank.
        self.txt_norank.Active = false;
        return self._SetRankShow(Unlisted);
    }

    public static async Task OnClickbtn_bg(this UIRankEntryItemTpl self)
    {
        // Only a pair's record leads to a battle. Chapter rows have none and go on to the player's
        // card.
        if (self is { data: { } record, rank: var rank })
        {
            // Past place 100 the detail is fetched as the player's own for that room, otherwise by
            // the battle's id. An empty reply opens nothing.
            var detail = await (rank > LastListed
                ? RankCommand.GetSelfDetail(record.room_cfg_id)
                : RankCommand.GetDetail(record.battle_id));
            if (!string.IsNullOrEmpty(detail))
                await UIComponent.Instance.Open<UIRankDetailWindow>(new UIRankDetailWindow.OpenParam(record, detail, rank));
        }
        else
        {
            await UIPlayerDetailWindowHelper.ShowUIPlayerDetailWindow(self.own ? SignedIn.user.uid : self.standalone_data?.user?.uid);
        }
    }

    internal static string Place(int rank) => rank > LastListed ? $"{LastListed}+" : $"{rank}";

    private static void Begin(this UIRankEntryItemTpl self, RankType rank_type, bool is_ranked)
    {
        self.rank_type = rank_type;
        self.data = null;
        self.standalone_data = null;
        self.own = false;
        self.obj_rankarea.Active = is_ranked;
        self.txt_norank.Active = !is_ranked;
        // A chapter row has one player and no wave, so the right head and the wave are hidden;
        // every other type shows them again.
        self.ui_head_r.Active = self.txt_wave.Node.Active = rank_type != RankType.Standalone;
    }

    private static Task _SetRankShow(this UIRankEntryItemTpl self, int rank)
    {
        self.rank = rank;
        self.ige_rank1.Active = rank == 1;
        self.ige_rank2.Active = rank == 2;
        self.ige_rank3.Active = rank == 3;
        var has_medal = rank is >= 1 and <= 3;
        self.txt_rank.Node.Active = !has_medal;
        // Places 1 to 3 have their own background and all others share number 4: rank 2 loads 2,
        // rank 7 or 101 loads 4.
        return self.btn_bg.Picture().ShowAsync(self, string.Format(ResourcePathConfigCategory.Single.rank_di_path, has_medal ? rank : 4));
    }
}

public sealed partial class UIRankEntryItemTplLifeCycle : ATutorialLifeCycle<UIRankEntryItemTpl>
{
    public override async Task AwakeAfterBinding(UIRankEntryItemTpl self)
    {
        self.head = await self.ui.AddTpl<UIRankHeadTpl>(self.ui_head);
        self.head_r = await self.ui.AddTpl<UIRankHeadTpl>(self.ui_head_r);
    }
}
