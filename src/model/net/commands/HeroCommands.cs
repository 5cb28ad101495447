/*
 * Sends the player's requests about heroes, debris, fetter awards, eggs and recruiting, and writes
 * the replies into the matching component singletons. The usual path is Post followed by Then,
 * which applies a reply only when the request succeeded, so a failure leaves the stored state
 * alone. Where an event is published, the component is updated first. Two paths differ: Unlock
 * gets only a result code and waits for the hero to turn up, and Recruit reads the response itself
 * and hands it to the caller.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

public static class HeroCommand
{
    /// <summary>In seconds.</summary>
    private const double LongestSync = 3;

    public static Task<bool> RequestGetList() =>
        Post<MsgHeroList>(SERVER_API_HERO_GET_LIST).Then(reply => HeroComponent.Instance.UpdateHero(reply.list)).Succeeded();

    public static Task<bool> RequestStarUp(string hid) => Change(SERVER_API_HERO_STAR_UP, ("hid", hid));

    public static Task<bool> RequestLevelUp(string hid, int level_add) =>
        Change(SERVER_API_HERO_LEVEL_UP, ("hid", hid), ("level_add", level_add));

    public static Task RequestCollect(string hid) => Change(SERVER_API_HERO_COLLECT, ("hid", hid));
    public static Task RequestNoTips(string hid) => Change(SERVER_API_HERO_NO_TIPS, ("hid", hid));
    public static Task RequestWearSkin(string hid, int skin) => Change(SERVER_API_HERO_WEAR_SKIN, ("hid", hid), ("skin", skin));

    public static Task RequestUnlock(int cfg_id) => Unlock(SERVER_API_HERO_UNLOCK, cfg_id);
    public static Task RequestDebrisUnLock(int cfg_id) => Unlock(SERVER_API_HERO_DEBRIS_UNLOCK, cfg_id);

    /// <summary>
    /// The hero arrives with the user-data sync, which may be a moment behind the reply. Until then the button would offer him again.
    /// </summary>
    private static async Task Unlock(string path, int cfg_id)
    {
        var heroes = HeroComponent.Instance;
        // A failed request ends here without the wait. The plain Task doesn't tell the caller
        // which way it went.
        if (await Send(path, ("cfg_id", cfg_id)) != ResultCode.Success) return;
        // If the link is down, he comes when it is back.
        var latest = Time.Real + LongestSync;
        // The limit counts from the reply, not from the request: with an answer at 100 the wait
        // ends by about 103. Running out of time only ends the wait, so the hero may still be
        // missing afterwards.
        await Wait.Until(() => heroes.GetHero(cfg_id) != null || Time.Real >= latest);
    }

    /// <summary>
    /// Shared by the requests whose reply is one hero. True means that UpdateHero has already run.
    /// </summary>
    private static Task<bool> Change(string path, params (string, object?)[] fields) =>
        Post<MsgHero>(path, fields).Then(reply => HeroComponent.Instance.UpdateHero(reply)).Succeeded();
}

public static class HeroDebrisCommand
{
    public static Task RequestHeroDebrisGetAll() =>
        Post<MsgUserHeroDebrisList>(SERVER_API_USER_HERO_DEBRIS_GET_ALL).Then(reply => HeroDebrisComponent.Instance.InitHeroDebris(reply));

    public static Task<ResultCode> RequestHeroDebrisExchange(int cfg_id, string hid, long count) =>
        Post<MsgUserHeroDebrisExchange>(SERVER_API_USER_HERO_DEBRIS_EXCHANGE, ("cfg_id", cfg_id), ("count", count), ("hid", hid))
            .Then(reply =>
            {
                MoneyComponent.Instance.UpdateMoney(reply.msg_user_money!);
                HeroDebrisComponent.Instance.UpdateHeroDebris(reply.msg_user_hero_debris!);
                // Comes last, so that listeners find the new money and debris. The key is the hid
                // from the reply, not the argument.
                EventSystem.Instance.PublishSync(new UserHeroChange(new() { [reply.hid] = HeroDataSyncType.Update }));
            });
}

public static class HeroFetterAwardCommand
{
    public static Task RequestHeroFetterAwardGetAll() =>
        Post<MsgHeroFetterAwardList>(SERVER_API_USER_HERO_FETTER_GET_ALL)
            .Then(reply => HeroFetterAwardComponent.Instance.RefreshHeroFetterAwards(reply));

    public static Task RequestHeroFetterAwardGetAward(int cfg_id) =>
        Post<MsgHeroFetterAwardList>(SERVER_API_USER_HERO_FETTER_GET_AWARD, ("cfg_id", cfg_id)).Then(reply =>
        {
            // Refresh before publishing, or listeners would read the old awards. The plain load
            // above stores the same kind of reply without an event.
            HeroFetterAwardComponent.Instance.RefreshHeroFetterAwards(reply);
            EventSystem.Instance.PublishSync(new HeroFetterAwardChangeEvent());
        });
}

public static class HatchCommand
{
    public const int MaxEggs = 10;

    public static Task<bool> RequestGetAll() =>
        Post<MsgUserHatch>(SERVER_API_USER_HATCH_GET_ALL).Then(reply => HatchComponent.Instance.Update(reply)).Succeeded();

    /// <summary>Opens as many eggs of the kind as one request may. Without any it returns false at once.</summary>
    public static async Task<bool> RequestOpenEgg(int cid)
    {
        // With 23 eggs this asks for 10 and leaves 13 for further calls; with 4 it asks for 4. The
        // number is fixed before the reply changes the store, and the event reports the same one.
        var count = Math.Min(HatchComponent.Instance.GetNum(cid), MaxEggs);
        return count > 0 && await Post<MsgUserHatchOpenEggResult>(SERVER_API_USER_HATCH_OPEN_EGG, ("cid", cid), ("count", count))
            .Then(reply =>
            {
                HatchComponent.Instance.Update(reply.info!);
                EventSystem.Instance.PublishSync(new HatchOpenEgg(cid, count, ThingParamUtil.ParseFromListString(reply.things)));
            }).Succeeded();
    }

    public static Task<bool> RequestCostScore() =>
        Post<MsgUserHatch>(SERVER_API_USER_HATCH_COST_SCORE).Then(reply => HatchComponent.Instance.Update(reply)).Succeeded();
}

public static class RecruitCommand
{
    public static async Task<HttpResponse<MsgRecruitResult?>> Recruit(RecruitType type, int wave)
    {
        var response = await Post<MsgRecruitResult?>(SERVER_API_USER_RECRUIT, ("type", (int)type), ("wave", wave));
        var reply = response.data;

        // The list replaces the whole collection, so a reply without one must leave it alone.
        if (reply?.hero_list.Count > 0) HeroComponent.Instance.InitHero(reply.hero_list);
        // Judged apart from the hero list, as either may be empty alone. For a null reply the
        // count is null, and null > 0 is false, so both steps are skipped.
        if (reply?.new_hero_ids_list.Count > 0) HeroComponent.Instance.ParseNewHero(reply.new_hero_ids_list);
        return response;
    }
}
