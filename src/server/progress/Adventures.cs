/*
 * Keeps a player's waves, wins and scores for the endless adventures and hands out the wave
 * awards, once for a lifetime and again in each season. Load, End and Claim reach the stored
 * record through Of, which creates it on demand and closes a season that has run out. No timer
 * does this: a season ends when Of is next called, by a request or by OnNewDay. In the record,
 * max_wave and award_season belong to the season, while history_max_wave, award_one_time, wins and
 * best_score outlast it.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

[Section("adventures")]
public sealed class AdventureProgress
{
    public Dictionary<int, AdventureRecord> records = [];

    /// <summary>The best wave ever.</summary>
    public int BestWave(int cfg_id) => records.GetValueOrDefault(cfg_id)?.waves.history_max_wave ?? 0;
}

public sealed class AdventureRecord
{
    public MsgAdventure waves = new();
    public long wins, best_score;
}

/// <summary>The best waves of the endless adventures, their seasons and their awards.</summary>
public sealed class Adventures : Area
{
    /// <summary>Ends the seasons that are over, so that their mail waits when the player comes back.</summary>
    public override void OnNewDay(Player player)
    {
        // Of refuses an id that the config lacks, so records of such adventures are skipped. The
        // ids left all have a record, so Of adds no key while the dictionary is being enumerated.
        foreach (var cfg_id in player.Get<AdventureProgress>().records.Keys.Intersect(AdventureConfigCategory.Instance.GetAll().Keys))
            Of(player, cfg_id);
    }

    /// <summary>The card's "normal" and "hard" are the first two adventures.</summary>
    public override void FillCard(Player player, MsgProvideData card)
    {
        var shown = card.battle_record_data!;
        (shown.pass_normal_battle, shown.normal_max_wave, shown.normal_best_record) = Figures(0);
        (shown.pass_hard_battle, shown.hard_max_wave, shown.hard_best_record) = Figures(1);

        (long, int, long) Figures(int place)
        {
            var id = AdventureConfigCategory.Instance.GetAll().Keys.ElementAtOrDefault(place);
            // Reads past Of, so nothing is created or reset. The three figures survive the end of
            // a season, so a season that is over doesn't falsify them.
            var record = player.Get<AdventureProgress>().records.GetValueOrDefault(id) ?? new();
            return (record.wins, record.waves.history_max_wave, record.best_score);
        }
    }

    [Endpoint(SERVER_API_ADVENTURE_GET)]
    public static MsgAdventureList Load(Player player) =>
        new() { list = [.. AdventureConfigCategory.Instance.GetAll().Keys.Select(id => Of(player, id).waves)] };

    /// <summary>Each of the two players reports for themselves. A repeat only gets the record.</summary>
    [Endpoint(SERVER_API_ADVENTURE_END)]
    public static MsgAdventure End(
        Player player, string battle_id, int cfg_id, int wave, long score, bool win, string ai_info = "", string detail = "")
    {
        // Ends an old season first, so that this wave counts for the new one.
        var record = Of(player, cfg_id);
        var seat = BattleRecords.Get(player, battle_id, cfg_id);
        var room = AdventureConfigCategory.Instance.Get(cfg_id)!.room_cfg_id;
        // Refuses an unknown room or a wave beyond the room's last, before the battle is closed or
        // any result is noted.
        var rewards = Battles.EndRewards(room, wave, win);
        player.Call.Server.Area<Arena>().Close(player, battle_id);
        // A seat with a detail has been reported already. Stopping here keeps a repeat from
        // counting a win or paying the rewards twice.
        if (seat.Detail != null) return record.waves;
        BattleRecords.Report(player, seat, detail);
        BattleRanks.Enter(player, seat, wave, score, ai_info);

        TimeGifts.Trigger(player, win ? GiftTriggerType.BattleWin : GiftTriggerType.BattleFail, room);
        // Must run before history_max_wave is raised below, since the trigger gets both the old
        // best and the new one.
        if (wave > record.waves.history_max_wave)
            TimeGifts.Trigger(player, GiftTriggerType.NewRecord, room, record.waves.history_max_wave, wave);
        record.waves.max_wave = Math.Max(record.waves.max_wave, wave);
        record.waves.history_max_wave = Math.Max(record.waves.history_max_wave, wave);
        record.best_score = Math.Max(record.best_score, score);
        if (win) record.wins++;
        player.Grant(ReasonId.BATTLE_END, rewards);
        return record.waves;
    }

    [Endpoint(SERVER_API_ADVENTURE_AWARD)]
    public static MsgAdventure Claim(Player player, int adventure_cfg_id)
    {
        var waves = Of(player, adventure_cfg_id).waves;
        // One claim collects both kinds. Each has its own mark, so a wave paid for the lifetime
        // can still pay for the season.
        ThingParam[] due =
            [.. Take(waves, ref waves.award_one_time, waves.history_max_wave, row => row.one_time_award), .. TakeSeason(waves)];
        if (due.Length == 0) throw Refuse.NotDue();
        player.Grant(ReasonId.Adventure, due);
        return waves;
    }

    /// <summary>Refuses unless the player may set out on this adventure now. It takes nothing yet.</summary>
    internal static AdventureConfig Admit(Player player, int cfg_id)
    {
        var row = AdventureConfigCategory.Instance.Get(cfg_id) ?? throw Refuse.Invalid();
        player.Require(row.unlock_rule);
        return CanPay(player, row) ? row : throw Refuse.Lack(ResultCode.TicketNotEnough);
    }

    internal static bool CanPay(Player player, AdventureConfig row) => row.cost.All(cost => player.Count(cost) >= cost.GetCount());

    /// <summary>The record in the present season.</summary>
    internal static AdventureRecord Of(Player player, int cfg_id)
    {
        var row = AdventureConfigCategory.Instance.Get(cfg_id) ?? throw Refuse.Invalid();
        var records = player.Get<AdventureProgress>().records;
        // The id is stored in the message too, because Take finds the award rows by it.
        if (!records.TryGetValue(cfg_id, out var record)) records[cfg_id] = record = new() { waves = { cfg_id = cfg_id } };

        var waves = record.waves;
        if (player.Now < waves.refresh_time) return record;
        // Must come before the resets below: what is due is worked out from the old season's
        // max_wave and award_season.
        if (TakeSeason(waves) is { Length: > 0 } unclaimed)
            Mailbox.Send(player, "#ADVENTURE_MAIL_TITLE", "#ADVENTURE_MAIL_CONTENT", unclaimed);
        waves.max_wave = 0;
        waves.award_season = 0;
        // To the client, 0 is a time that has passed.
        waves.refresh_time = player.Clock.AfterSeason(waves.refresh_time).Next(row.refresh_time) is > 0 and var end ? end : int.MaxValue;
        return record;
    }

    private static ThingParam[] TakeSeason(MsgAdventure waves) =>
        Take(waves, ref waves.award_season, waves.max_wave, row => row.season_award);

    /// <summary>Returns the awards above the mark and up to the best wave, and moves the mark to the last of them.</summary>
    private static ThingParam[] Take(MsgAdventure waves, ref int mark, int best, Func<AdventureAwardConfig, ThingParam?> award)
    {
        // A lambda can't capture a ref parameter, so the filter uses a copy.
        var paid = mark;
        var due = AdventureAwardConfigCategory.Instance.GetAll().Values
            .Where(row => row.adventure_id == waves.cfg_id && row.wave > paid && row.wave <= best && award(row) != null).ToList();
        // With the mark at 10, a best wave of 35 and awards at 10, 20, 30 and 40, this returns
        // those of 20 and 30 and sets the mark to 30. The table must list an adventure's rows by
        // rising wave, or the mark would end too low and pay again.
        if (due.Count > 0) mark = due[^1].wave;
        return [.. due.Select(row => award(row)!)];
    }
}
