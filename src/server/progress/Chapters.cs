/*
 * Takes the reports of finished chapter battles and pays for them, opens the chapters' boxes, and
 * repeats the last rewards for an advertisement. The requests share the player's ChapterProgress,
 * and most answer with a fresh Load of it. Settle moves the progress on and leaves last_rewards
 * behind, which WatchAd later uses up. Unlocked guards the requests that name a chapter.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

/// <summary>The chapters are fought offline. The server hears of a battle only when it has ended, and trusts the result.</summary>
public static class Chapters
{
    private const int BattlePower = 5, AdsPerDay = 3;

    [Endpoint(SERVER_API_STANDALONE_LOAD)]
    public static MsgStandaloneInfo Load(Player player)
    {
        var state = player.Get<ChapterProgress>();
        return new MsgStandaloneInfo
        {
            progress = new MsgStandaloneProgress
            {
                current_id = state.current_id,
                current_wave = state.current_wave,
                select_id = state.select_id,
                ad_count = AdsPerDay - state.ads.On(player.Clock.Today),
            },
            all_box = [.. state.boxes.Select(box => new MsgStandaloneBox { chapter_id = box.Key, box_index = box.Value })],
        };
    }

    /// <summary>A repeat only gets the progress.</summary>
    [Endpoint(SERVER_API_STANDALONE_SETTLEMENT)]
    public static MsgStandaloneInfo Settle(Player player, int id, int passed_wave, bool success, long score = 0, string battle_key = "")
    {
        var state = player.Get<ChapterProgress>();
        var chapter = Unlocked(player, id);
        // The chapter's id serves as the room's id here. This also checks the wave, and must come
        // before TryAdd, so that a report refused for its wave doesn't use up its key.
        var rewards = Battles.EndRewards(id, passed_wave, success);
        if (!BattleResults.TryAdd(player, BattleReport.Settled, battle_key)) return Load(player);
        // No request starts a battle, so it is paid for here. The tutorials start without stamina, so a lack of it doesn't refuse.
        player.Pay(new ThingPowerParam(Math.Min(BattlePower, Power.Of(player).count)));
        player.Grant(ReasonId.BATTLE_END, rewards);
        state.last_rewards = ThingText.Join(rewards);
        // A win counts as the wave of the third box, which makes Reach open the next chapter. A
        // defeat counts with its own wave, and an older chapter fought again moves nothing.
        if (id == state.current_id) state.Reach(success ? chapter.box3_wave : passed_wave);
        TimeGifts.Trigger(player, success ? GiftTriggerType.StandaloneWin : GiftTriggerType.StandaloneFail, id);
        ChapterRanks.Enter(player, id, passed_wave, score);
        return Load(player);
    }

    [Endpoint(SERVER_API_STANDALONE_OPENBOX)]
    public static MsgStandaloneInfo OpenBox(Player player, int chapter_id)
    {
        var state = player.Get<ChapterProgress>();
        var chapter = Unlocked(player, chapter_id);
        // The number opened is also the index of the next box, so boxes open strictly in order.
        var opened = state.boxes.GetValueOrDefault(chapter_id);
        var (wave, reward) = opened switch
        {
            0 => (chapter.box1_wave, chapter.box1_reward),
            1 => (chapter.box2_wave, chapter.box2_reward),
            2 => (chapter.box3_wave, chapter.box3_reward),
            _ => throw Refuse.Claimed(),
        };
        // Only the current chapter needs the test, as earlier ones count as passed. At wave 12,
        // with boxes at 10 and 20, the first opens and the second is refused.
        if (chapter_id == state.current_id && state.current_wave < wave) throw Refuse.NotDue();
        state.boxes[chapter_id] = opened + 1;
        player.Grant(ReasonId.STANDALONE_BOX, reward);
        return Load(player);
    }

    [Endpoint(SERVER_API_STANDALONE_SELECTID)]
    public static MsgStandaloneProgress Select(Player player, int chapter_id)
    {
        player.Get<ChapterProgress>().select_id = Unlocked(player, chapter_id).id;
        return Load(player).progress!;
    }

    [Endpoint(SERVER_API_STANDALONE_WATCHAD)]
    public static MsgStandaloneInfo WatchAd(Player player)
    {
        var state = player.Get<ChapterProgress>();
        if (state.last_rewards == "") throw Refuse.NotDue();
        state.ads.Watch(player, player.Clock.Today, AdsPerDay);
        player.Grant(ReasonId.STANDALONE_AD, ThingText.Read(state.last_rewards));
        // Emptied so that one battle can't be paid again by a second advertisement.
        state.last_rewards = "";
        return Load(player);
    }

    [DevCommand(GMCode.resetstandalone)]
    public static void Reset(Player player) => Set(player, ChapterProgress.First, 0);

    /// <summary>Closes all boxes again. Each chapter passed counts as a battle, since the home page opens up by their number.</summary>
    [DevCommand(GMCode.setstandalone)]
    public static void Set(Player player, int cur_id, int wave)
    {
        if (BattleStandloneConfigCategory.Instance.Get(cur_id) == null) throw Refuse.Invalid();
        var state = player.Get<ChapterProgress>();
        state.current_id = cur_id;
        state.select_id = cur_id;
        // Reach never lowers the wave, so it has to start from 0. If the wave given is that of the
        // third box, the player ends up in the next chapter at wave 0.
        state.current_wave = 0;
        state.boxes = [];
        state.Reach(wave);
        var passed = state.Passed.Count();
        // Only ever raises the count, so setting a lower chapter takes no battles away.
        if (passed > Battles.Fought(player)) Counters.Set(player, MissionCondition.Battle_Main, passed);
    }

    private static BattleStandloneConfig Unlocked(Player player, int id)
    {
        var chapter = BattleStandloneConfigCategory.Instance.Get(id) ?? throw Refuse.Invalid();
        // Compares by number, as IsPassed does, so the ids must rise in the order of play.
        return id <= player.Get<ChapterProgress>().current_id ? chapter : throw Refuse.Because("server/locked");
    }
}
