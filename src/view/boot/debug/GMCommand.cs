/*
 * Turns console commands into text lines that the development address of the server carries out.
 * Except for server_time, which only shows a popup, each command ends in _Send, which posts its
 * name and arguments, separated by spaces, in one form. The two chapter commands go through
 * ChangeChapters, which loads the chapters again afterwards. The public methods return a plain
 * Task, so a caller learns when the answer is in, but not its result code.
 */
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The console's commands. They ask the server to change the account; the changes come back by the usual pushes.</summary>
public static class GMCommand
{
    /// <summary>
    /// whoisyourdaddy sends one money command for each entry, so a currency that is left out here
    /// isn't topped up by it.
    /// </summary>
    private static readonly MoneyType[] Currencies =
        [MoneyType.Coin, MoneyType.Gold, MoneyType.MythicStone, MoneyType.RecruitToken, MoneyType.TalentPart];

    /// <summary>
    /// The spreads call every command before WhenAll waits, so the requests run side by side: one
    /// for each hero and artifact in the tables, five for the currencies and one for the thing.
    /// </summary>
    [ConsoleMethod("一键变强")]
    public static Task whoisyourdaddy() => Task.WhenAll(
    [
        .. HeroConfigCategory.Instance.GetAll().Keys.Select(static id => hero(id, 9999)),
        .. ArtifactConfigCategory.Instance.GetAll().Keys.Select(static id => artifact(id, 9999)),
        .. Currencies.Select(static type => money(type, 999999)),
        thing("ThingPowerParam:99999"),
    ]);

    [ConsoleMethod("查看当前服务器时间")]
    public static Task server_time() => UIUtils.Popup(LocalizeKey.server_time, TimeUtil.GetYYMMDDHHMMSSText(TimeUtil.Now()));

    /// <summary>
    /// The currency travels as its enum number, not its name, so the numbers of MoneyType must
    /// match those that the server uses.
    /// </summary>
    [ConsoleMethod("增加金钱, money 1 999")]
    public static Task money(MoneyType type, int count) => _Send($"money {(int)type} {count}");

    [ConsoleMethod("增加thing, thing ThingPowerParam:999")]
    public static Task thing(string thing) => _Send($"thing {thing}");

    [ConsoleMethod("增加英雄, hero 1001 999")]
    public static Task hero(int id, int count) => _Send($"hero {id} {count}");

    [ConsoleMethod("增加神器, artifact 1001 999")]
    public static Task artifact(int id, int count) => _Send($"artifact {id} {count}");

    [ConsoleMethod("回满体力")]
    public static Task recovery_power() => _Send("recovery_power");

    /// <summary>
    /// The three numbers are sent unconverted and unchecked: 0, 1 and 30 become "server_time_add 0
    /// 1 30".
    /// </summary>
    [ConsoleMethod("增加服务器时间, server_time_add 1 1 1")]
    public static Task server_time_add(int day, int hour, int min) => _Send($"server_time_add {day} {hour} {min}");

    [ConsoleMethod("减少服务器时间, server_time_reduce 1 1 1")]
    public static Task server_time_reduce(int day, int hour, int min) => _Send($"server_time_reduce {day} {hour} {min}");

    [ConsoleMethod("增加双人联机排行榜记录, adventure_rank_add 1 80 3165464")]
    public static Task adventure_rank_add(int cfg_id, int wave, int score) => _Send($"adventure_rank_add {cfg_id} {wave} {score}");

    [ConsoleMethod("增加单人副本排行榜记录, standalone_rank_add 100004 10 3165464")]
    public static Task standalone_rank_add(int cfg_id, int wave, int score) => _Send($"standalone_rank_add {cfg_id} {wave} {score}");

    [ConsoleMethod("增加英雄皮肤, heroskin 50031")]
    public static Task heroskin(int id) => _Send($"heroskin {id}");

    [ConsoleMethod("解锁头像, user_face face_id")]
    public static Task user_face(int id) => _Send($"user_face {id}");

    [ConsoleMethod("解锁头像框, user_face_frame frame_id")]
    public static Task user_face_frame(int id) => _Send($"user_face_frame {id}");

    [ConsoleMethod("模拟孵蛋, id count")]
    public static Task open_egg_loop(int id, int count) => _Send($"open_egg_loop {id} {count}");

    [ConsoleMethod("道具")]
    public static Task goods(int id, int count) => _Send($"goods {id} {count}");

    [ConsoleMethod("模拟10招募, count")]
    public static Task recruit_10_loop(int count) => _Send($"recruit_10_loop {count}");

    [ConsoleMethod("加蛋,id count")]
    public static Task add_egg(int id, int count) => _Send($"add_egg {id} {count}");

    [ConsoleMethod("挂机奖励, time_count(分钟)")]
    public static Task afk_reward_time(int time_count) => _Send($"afk_reward_time {time_count}");

    [ConsoleMethod("加段位积分, change(加分)")]
    public static Task cooperation_rank_score_change(int change) => _Send($"cooperation_rank_score_change {change}");

    [ConsoleMethod("重置单机进度")]
    public static Task resetstandalone() => ChangeChapters("resetstandalone");

    [ConsoleMethod("设置单机进度, setstandalone 当前章节ID 当前波次，会自动重置奖励")]
    public static Task setstandalone(int cur_id, int wave) => ChangeChapters($"setstandalone {cur_id} {wave}");

    /// <summary>No push tells of the chapters.</summary>
    private static async Task ChangeChapters(string command)
    {
        // The answer must be in before the load starts, or the old chapters could be fetched. The
        // result code isn't looked at, so the load follows a refused command too.
        await _Send(command);
        await StandaloneComponent.Instance.LoadData();
    }

    private static async Task<ResultCode> _Send(string command)
    {
        // The form lives until the method ends, which is after the awaited answer, so the request
        // can still read it while it is being sent.
        using var form = ParamUtils.PackHttpParams();
        form["command"] = command;
        return (await HttpComponent.Post<bool>(ServerCommon.SERVER_API_DEV, form)).code;
    }
}
