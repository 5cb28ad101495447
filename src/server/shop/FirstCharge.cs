namespace Zanpari.Server;

/// <summary>The gifts for a player's first payments. Each is bought once, and its rewards are claimed on three days.</summary>
public sealed class FirstCharge : BattleGate
{
    [Section("first_charge")]
    public sealed class State
    {
        /// <summary>For each gift that is bought, the start of the game day on which that happened.</summary>
        public Dictionary<int, int> buy_time = [];

        /// <summary>For each gift that is bought, the days that were claimed: bit 0 is the first.</summary>
        public Dictionary<int, int> claimed = [];
    }

    public sealed class Delivery : Offer
    {
        public override IapProductType Type => IapProductType.NewCharge;

        public override string Deliver(Player player, IapProductConfig product, int gift_id)
        {
            if (NewChargeConfigCategory.Instance.Get(gift_id)?.iap_id != product.id) throw NotOnSale();
            // The client counts whole days from this time. With the true one, the first reward would wait until the next morning.
            var state = player.Get<State>();
            var buy_time = player.Clock.DayOf(player.Now);
            if (!state.buy_time.TryAdd(gift_id, buy_time)) throw Owned();
            state.claimed[gift_id] = 0;
            return $"{gift_id}#{buy_time}";
        }
    }

    protected override int BattlesNeeded => GlobalConfigCategory.Single.show_first_charge_challenge_limit;
    protected override ProcDefination Announcement => ProcDefination.ShopNewChangeUnlock;

    public override void FillLogin(Player player, MsgUserGetResult reply) => reply.new_charge = new() { info = Get(player) };

    [Endpoint(ServerCommon.SERVER_API_GIFT_GET_NEW_CHARGE_INFO)]
    public MsgNewCharge Get(Player player)
    {
        var state = player.Get<State>();
        return new() { open = IsOpen(player), gift_info = IdCounts.Write(state.claimed), buy_time = IdCounts.Write(state.buy_time) };
    }

    [Endpoint(ServerCommon.SERVER_API_GIFT_GET_NEW_CHARGE_REWARD)]
    public MsgNewCharge Claim(Player player, int gift_id, [Range(1, 3)] int day)
    {
        var row = NewChargeConfigCategory.Instance.Get(gift_id) ?? throw Refuse.Invalid();
        var state = player.Get<State>();
        var bit = 1 << (day - 1);
        if (!state.buy_time.TryGetValue(gift_id, out var buy_time) || player.Clock.Since(buy_time) / Clock.Day + 1 < day)
            throw Refuse.NotDue();
        if ((state.claimed[gift_id] & bit) != 0) throw Refuse.Claimed();
        state.claimed[gift_id] |= bit;
        player.Grant(ReasonId.Purchase, row.GetRewards(day));
        return Get(player);
    }
}
