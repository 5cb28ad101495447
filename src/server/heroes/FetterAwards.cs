/*
 * Keeps which fetters a player has claimed and pays the award of one whose heroes are all in the
 * collection. Claim checks the row, then the earlier claims, then the heroes, and answers with the
 * same list as List.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

/// <summary>Owning all heroes of a fetter earns its award, once.</summary>
[Section("fetter_awards")]
public sealed class FetterAwards
{
    /// <summary>
    /// The cfg_id of each paid fetter; its presence here is what blocks a second claim.
    /// </summary>
    public List<int> claimed = [];

    [Endpoint(SERVER_API_USER_HERO_FETTER_GET_ALL)]
    public static MsgHeroFetterAwardList List(Player player) => new() { fetter_award_list = player.Get<FetterAwards>().claimed };

    [Endpoint(SERVER_API_USER_HERO_FETTER_GET_AWARD)]
    public static MsgHeroFetterAwardList Claim(Player player, int cfg_id)
    {
        var fetter = FetterBattleConfigCategory.Instance.Get(cfg_id) ?? throw Refuse.Invalid();
        var claimed = player.Get<FetterAwards>().claimed;
        if (claimed.Contains(cfg_id)) throw new ResultCodeException(ResultCode.HERO_FETTER_AWARD_IS_GET, "server/fetter_claimed");
        if (!fetter.hero_ids.All(player.Get<HeroCollection>().heroes.ContainsKey)) throw Refuse.Because("server/fetter_incomplete");
        // Noted before the award is granted, and in time for the list that is returned.
        claimed.Add(cfg_id);
        player.Grant(ReasonId.HERO_FETTER_AWARD, fetter.reward);
        return List(player);
    }
}
