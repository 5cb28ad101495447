using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

public static class HeroCommand
{
    public static Task<bool> RequestGetList() =>
        Post<MsgHeroList>(SERVER_API_HERO_GET_LIST)
            // TODO(HeroComponent): .Then(reply => Data<HeroComponent>().UpdateHero(reply.list))
            .Code().Succeeded();

    public static Task<bool> RequestStarUp(string hid) => Change(SERVER_API_HERO_STAR_UP, ("hid", hid));

    public static Task<bool> RequestLevelUp(string hid, int level_add) =>
        Change(SERVER_API_HERO_LEVEL_UP, ("hid", hid), ("level_add", level_add));

    public static Task RequestCollect(string hid) => Change(SERVER_API_HERO_COLLECT, ("hid", hid));
    public static Task RequestNoTips(string hid) => Change(SERVER_API_HERO_NO_TIPS, ("hid", hid));
    public static Task RequestWearSkin(string hid, int skin) => Change(SERVER_API_HERO_WEAR_SKIN, ("hid", hid), ("skin", skin));

    // An unlocked hero arrives with the user-data sync.
    public static Task RequestUnlock(int cfg_id) => Send(SERVER_API_HERO_UNLOCK, ("cfg_id", cfg_id));
    public static Task RequestDebrisUnLock(int cfg_id) => Send(SERVER_API_HERO_DEBRIS_UNLOCK, ("cfg_id", cfg_id));

    private static Task<bool> Change(string path, params (string, object?)[] fields) =>
        // TODO(HeroComponent): Post<MsgHero>(path, fields).Then(reply => Data<HeroComponent>().UpdateHero(reply)).Succeeded();
        Post<MsgHero>(path, fields).Code().Succeeded();
}

public static class HeroDebrisCommand
{
    public static Task RequestHeroDebrisGetAll() =>
        Post<MsgUserHeroDebrisList>(SERVER_API_USER_HERO_DEBRIS_GET_ALL)
            // TODO(HeroDebrisComponent): .Then(reply => Data<HeroDebrisComponent>().InitHeroDebris(reply))
            .Code();

    public static Task<ResultCode> RequestHeroDebrisExchange(int cfg_id, string hid, long count) =>
        Post<MsgUserHeroDebrisExchange>(SERVER_API_USER_HERO_DEBRIS_EXCHANGE, ("cfg_id", cfg_id), ("count", count), ("hid", hid))
            .Then(reply =>
            {
                // TODO(MoneyComponent): Data<MoneyComponent>().UpdateMoney(reply.msg_user_money!);
                // TODO(HeroDebrisComponent): Data<HeroDebrisComponent>().UpdateHeroDebris(reply.msg_user_hero_debris!);
                // TODO(HeroComponent): EventSystem.Instance.PublishSync(new UserHeroChange(new() { [reply.hid] = HeroDataSyncType.Update }));
            });
}

public static class HeroFetterAwardCommand
{
    public static Task RequestHeroFetterAwardGetAll() =>
        Post<MsgHeroFetterAwardList>(SERVER_API_USER_HERO_FETTER_GET_ALL)
            // TODO(HeroFetterAwardComponent): .Then(reply => Data<HeroFetterAwardComponent>().RefreshHeroFetterAwards(reply))
            .Code();

    public static Task RequestHeroFetterAwardGetAward(int cfg_id) =>
        Post<MsgHeroFetterAwardList>(SERVER_API_USER_HERO_FETTER_GET_AWARD, ("cfg_id", cfg_id)).Then(reply =>
        {
            // TODO(HeroFetterAwardComponent): Data<HeroFetterAwardComponent>().RefreshHeroFetterAwards(reply);
            // TODO(HeroFetterAwardComponent): EventSystem.Instance.PublishSync(new HeroFetterAwardChangeEvent());
        });
}

public static class HatchCommand
{
    public static Task<bool> RequestGetAll() =>
        Post<MsgUserHatch>(SERVER_API_USER_HATCH_GET_ALL)
            // TODO(HatchComponent): .Then(reply => Data<HatchComponent>().Update(reply))
            .Code().Succeeded();

    // TODO(HatchComponent): the requests that read it.

    public static Task<bool> RequestCostScore() =>
        Post<MsgUserHatch>(SERVER_API_USER_HATCH_COST_SCORE)
            // TODO(HatchComponent): .Then(reply => Data<HatchComponent>().Update(reply))
            .Code().Succeeded();
}

public static class RecruitCommand
{
    public static async Task<MsgRecruitResult?> Recruit(RecruitType type, int wave)
    {
        var reply = await Fetch<MsgRecruitResult>(SERVER_API_USER_RECRUIT, ("type", (int)type), ("wave", wave));

        // The list replaces the whole collection, so a reply without one must leave it alone.
        // TODO(HeroComponent): if (reply?.hero_list.Count > 0) Data<HeroComponent>().InitHero(reply.hero_list);
        // TODO(HeroComponent): if (reply?.new_hero_ids_list.Count > 0) Data<HeroComponent>().ParseNewHero(reply.new_hero_ids_list);
        return reply;
    }
}
