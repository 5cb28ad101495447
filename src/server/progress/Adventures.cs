using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

[Section("adventures")]
public sealed class AdventureProgress
{
    public Dictionary<int, AdventureRecord> records = [];

    /// <summary>The latest battles that have been paid for.</summary>
    public List<string> paid_battles = [];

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
    private const int RememberedBattles = 100, LongestBattleId = 64;

    /// <summary>The card's "normal" and "hard" are the first two adventures.</summary>
    public override void FillCard(Player player, MsgProvideData card)
    {
        var shown = card.battle_record_data!;
        (shown.pass_normal_battle, shown.normal_max_wave, shown.normal_best_record) = Figures(0);
        (shown.pass_hard_battle, shown.hard_max_wave, shown.hard_best_record) = Figures(1);

        (long, int, long) Figures(int place)
        {
            var id = AdventureConfigCategory.Instance.GetAll().Keys.ElementAtOrDefault(place);
            var record = player.Get<AdventureProgress>().records.GetValueOrDefault(id) ?? new();
            return (record.wins, record.waves.history_max_wave, record.best_score);
        }
    }

    [Endpoint(SERVER_API_ADVENTURE_GET)]
    public static MsgAdventureList Load(Player player) =>
        new() { list = [.. AdventureConfigCategory.Instance.GetAll().Keys.Select(id => Of(player, id).waves)] };

    /// <summary>Each of the two players reports for themselves. A repeat only gets the record.</summary>
    [Endpoint(SERVER_API_ADVENTURE_END)]
    public static MsgAdventure End(Player player, string battle_id, int cfg_id, int wave, long score, bool win)
    {
        // TODO(Rooms): refuse unless the caller has had a seat in this battle of this adventure, and enter the result in the rank list.
        if (battle_id.Length is 0 or > LongestBattleId) throw Refuse.Invalid();
        var (record, paid) = (Of(player, cfg_id), player.Get<AdventureProgress>().paid_battles);
        var room = AdventureConfigCategory.Instance.Get(cfg_id)!.room_cfg_id;
        var rewards = Battles.EndRewards(room, wave, win);
        if (paid.Contains(battle_id)) return record.waves;
        paid.Add(battle_id);
        if (paid.Count > RememberedBattles) paid.RemoveAt(0);

        TimeGifts.Trigger(player, win ? GiftTriggerType.BattleWin : GiftTriggerType.BattleFail, room);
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
        ThingParam[] due =
            [.. Take(waves, ref waves.award_one_time, waves.history_max_wave, row => row.one_time_award), .. TakeSeason(waves)];
        if (due.Length == 0) throw Refuse.NotDue();
        player.Grant(ReasonId.Adventure, due);
        return waves;
    }

    /// <summary>The record in the present season.</summary>
    private static AdventureRecord Of(Player player, int cfg_id)
    {
        var row = AdventureConfigCategory.Instance.Get(cfg_id) ?? throw Refuse.Invalid();
        var records = player.Get<AdventureProgress>().records;
        if (!records.TryGetValue(cfg_id, out var record)) records[cfg_id] = record = new() { waves = { cfg_id = cfg_id } };

        var (waves, season_end) = (record.waves, player.Clock.Next(row.refresh_time));
        if (season_end <= waves.refresh_time) return record;
        // TODO(Mailbox): send these by mail instead, with GlobalConfig's adventure_mail_title and adventure_mail_content.
        player.Give(TakeSeason(waves));
        (waves.max_wave, waves.award_season, waves.refresh_time) = (0, 0, season_end);
        return record;
    }

    private static ThingParam[] TakeSeason(MsgAdventure waves) =>
        Take(waves, ref waves.award_season, waves.max_wave, row => row.season_award);

    /// <summary>Returns the awards above the mark and up to the best wave, and moves the mark to the last of them.</summary>
    private static ThingParam[] Take(MsgAdventure waves, ref int mark, int best, Func<AdventureAwardConfig, ThingParam?> award)
    {
        var paid = mark;
        var due = AdventureAwardConfigCategory.Instance.GetAll().Values
            .Where(row => row.adventure_id == waves.cfg_id && row.wave > paid && row.wave <= best && award(row) != null).ToList();
        if (due.Count > 0) mark = due[^1].wave;
        return [.. due.Select(row => award(row)!)];
    }
}
