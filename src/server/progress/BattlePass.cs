using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

[Section("battle_pass")]
public sealed class BattlePassState
{
    public MsgBattlePass season = new();
}

/// <summary>The pass. Seasons count from the character's first day, and each starts from nothing, bought tracks included.</summary>
public sealed class BattlePass : Area
{
    private const int SeasonDays = 28;

    /// <summary>Ends a season that is over, so that its mail waits when the player comes back.</summary>
    public override void OnNewDay(Player player) => Of(player);

    /// <summary>The present season's state, to be changed in place.</summary>
    [Endpoint(SERVER_API_BATTLEPASS_GET)]
    public static MsgBattlePass Of(Player player)
    {
        var state = player.Get<BattlePassState>();
        if (player.Now < state.season.end_time) return state.season;
        if (Take(state.season).OfType<ThingParam>().ToList() is { Count: > 0 } unclaimed)
            Mailbox.Send(player, "#server/pass_over_title", "#server/pass_over", unclaimed);
        var created = player.Profile.create_time;
        var clock = player.Clock.AfterSeason(state.season.end_time);
        var seasons = (clock.DayNumber(created) - 1) / SeasonDays + 1;
        return state.season = new MsgBattlePass { end_time = clock.DayOf(created) + seasons * SeasonDays * Clock.Day };
    }

    [Endpoint(SERVER_API_BATTLEPASS_PICK_AWARD)]
    public static MsgBattlePickAward Pick(Player player)
    {
        var pass = Of(player);
        var due = Take(pass);
        if (due.Count == 0) throw Refuse.NotDue();
        var received = player.Grant(ReasonId.GET_BATTLE_PASS_AWARD, due);
        return new MsgBattlePickAward { battle_pick_info = pass, pick_thing_res = ThingText.Join(received) };
    }

    /// <summary>Marks all that is due on the open tracks as claimed, and returns it.</summary>
    private static List<ThingParam?> Take(MsgBattlePass pass)
    {
        List<ThingParam?> due = [];
        TakeTrack(ref pass.free_picked, row => row.normal_reward);
        if (pass.advanced_unlock != 0) TakeTrack(ref pass.advanced_picked, row => row.advanced_reward);
        if (pass.luxury_unlocked != 0) TakeTrack(ref pass.luxury_picked, row => row.luxury_reward);
        return due;

        void TakeTrack(ref int picked, Func<BattlePassLevelConfig, ThingParam?> reward)
        {
            while (picked < pass.level)
                if (BattlePassLevelConfigCategory.Instance.Get(++picked) is { } row) due.Add(reward(row));
        }
    }

    /// <summary>A purchase only opens the track. Its rewards wait for the next claim.</summary>
    public sealed class Delivery : Offer
    {
        public override IapProductType Type => IapProductType.BattleToken;

        public override string Deliver(Player player, IapProductConfig product, int gift_id)
        {
            var row = BattlePassConfigCategory.Instance.GetAll().Values.FirstOrDefault(row => row.iap_id == product.id)
                ?? throw NotOnSale();
            var track = new ThingBattlePassParam(row.type, 1);
            if (player.Count(track) > 0) throw Owned();
            player.Give(track);
            return $"{(int)row.type}";
        }
    }
}

public sealed class BattlePassExpRule : ThingRule<ThingBattlePassExpParam>
{
    protected override IEnumerable<ThingParam> Add(Player player, ThingBattlePassExpParam thing)
    {
        var pass = BattlePass.Of(player);
        var levels = BattlePassLevelConfigCategory.Instance;
        var exp = pass.exp + thing.count;
        for (; levels.Get(pass.level + 1) is { } next && exp >= next.level_up_exp; pass.level++) exp -= next.level_up_exp;
        pass.exp = pass.level < levels.Max_Level ? (int)exp : 0;
        return [thing];
    }
}

/// <summary>A paid track as a thing: giving it opens it for the season, and its count is 1 while it is open.</summary>
public sealed class BattlePassTrackRule : ThingRule<ThingBattlePassParam>
{
    protected override bool Exists(ThingBattlePassParam thing) => Enum.IsDefined(thing.type);
    protected override long Held(Player player, ThingBattlePassParam thing) => Flag(BattlePass.Of(player), thing.type);

    protected override IEnumerable<ThingParam> Add(Player player, ThingBattlePassParam thing)
    {
        Flag(BattlePass.Of(player), thing.type) = 1;
        return [thing];
    }

    private static ref int Flag(MsgBattlePass pass, BattlePassType type) =>
        ref type == BattlePassType.AdvancedBattlePass ? ref pass.advanced_unlock : ref pass.luxury_unlocked;
}
