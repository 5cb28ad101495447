/*
 * Takes a character from its token to a filled login reply. LogIn checks the token, finds or
 * creates the character, equips a new one, starts its day and lets the areas act on the login;
 * only then does it describe the account, so the reply holds what these steps gave. CheckDay does
 * the day's part alone, for a player who is already in. StartDay serves both and counts a day at
 * most once.
 */
namespace Zanpari.Server;

/// <summary>Logs a character in, makes it at its first login, and starts its days.</summary>
public static class Login
{
    [Endpoint(ServerCommon.SERVER_API_USER_LOGIN)]
    public static MsgUserGetResult LogIn(Call call, string pid, string token, int entry_id, string invite_uid = "", string language = "")
    {
        if (!Passports.HasToken(call, pid, token)) throw new ResultCodeException(ResultCode.InvalidToken, "server/bad_token");
        Passports.Enter(call, pid, entry_id);
        var known = Characters.Of(call.Db, pid, entry_id);
        var player = known == null ? Characters.Create(call, pid, entry_id, Names.Invent(call, language)) : call.Get(known);
        player.Silence();
        if (known == null) Equip(player);
        call.Identify(player.Uid);
        player.Profile.last_login_time = call.Now;
        StartDay(player);
        // The inviter counts at the first login only; later ones pass an empty string, whatever
        // the client sends.
        foreach (var area in call.Server.Areas) area.OnLogin(player, known == null ? invite_uid : "");

        var reply = Describe(player);
        reply.new_create_user = known == null;
        foreach (var area in call.Server.Areas) area.FillLogin(player, reply);
        return reply;
    }

    [Endpoint(ServerCommon.SERVER_API_MISSION_CHECK_LOGIN)]
    public static void CheckDay(Player player)
    {
        StartDay(player);
        foreach (var area in player.Call.Server.Areas) area.OnDayCheck(player);
    }

    private static void Equip(Player player)
    {
        var profile = player.Profile;
        var global = GlobalConfigCategory.Single;
        profile.create_time = player.Now;
        player.Get<Power>().count = global.max_power;
        // 0 stands for no default skin: the wardrobe is then left as it is.
        if (global.default_trainer_skin_id is var skin and not 0)
        {
            var wardrobe = player.Get<TrainerSkinWardrobe>();
            wardrobe.items[skin] = new Wearable { star_level = 1 };
            wardrobe.worn = skin;
        }
        foreach (var area in player.Call.Server.Areas) area.OnNewAccount(player);
        player.Give([.. global.initial_thing, .. global.initial_mythic_hero.Select(hero => new ThingHeroParam(hero, 1))]);
    }

    private static void StartDay(Player player)
    {
        var profile = player.Profile;
        // The last counted day is stored, so more logins on one day stop here. From day 100 to day
        // 105, login_days goes up by one and OnNewDay runs once, not five times.
        if (player.Clock.Today <= profile.counted_day) return;
        profile.counted_day = player.Clock.Today;
        profile.login_days++;
        foreach (var area in player.Call.Server.Areas) area.OnNewDay(player);
        player.Report(MissionConditionType.Login);
    }

    private static MsgUserGetResult Describe(Player player)
    {
        var collection = player.Get<HeroCollection>();
        // Bag records with a count of 0 are left out of the reply.
        return new MsgUserGetResult
        {
            user = player.Profile.ToUser(player.Uid),
            is_dev = player.Call.Server.Settings.Dev,
            money = [.. player.Get<Wallet>().Records().Cast<MsgUserMoney>()],
            goods_list = [.. player.Get<Bag>().Records().Cast<MsgUserGoods>().Where(goods => goods.count > 0)],
            power = Power.Check(player),
            hero_list = [.. collection.heroes.Values],
            hero_skin = collection.SkinRecord(),
            guide_info = player.Profile.GuideRecord(),
            // The client reads these unchecked. Their areas fill them.
            new_charge = new MsgNewChargeLogin { info = new MsgNewCharge() },
            duration_gift = new MsgUserDurationGift(),
        };
    }
}
