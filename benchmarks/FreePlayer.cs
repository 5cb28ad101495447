using Zanpari.Model;
using Zanpari.Server;
using Zanpari.Tests;
using Zanpari.View;
using Player = Zanpari.Server.Player;
using Room = Zanpari.Model.Room;

namespace Zanpari.Bench;

/// <summary>
/// A sensible player who pays nothing, on a server of his own. He uses only what the screens offer him: no advertisements, no summon
/// pools and no double speed. Here are his day and his battles; what he claims and buys is in FreePlayer.Errands.cs.
/// </summary>
public sealed partial class FreePlayer : IDisposable
{
    /// <summary>Of his half hour, the rest goes by in the menus.</summary>
    private const int BattleMinutes = 25;
    private const int BattlePower = 5;

    private readonly TestClock _clock = new();
    private readonly GameServer _server;
    private readonly Random _dice;
    private readonly MsgPassport _passport;
    private readonly string _uid;
    /// <summary>He finishes a battle that he has begun, and plays that much less on the next day.</summary>
    private TimeSpan _time_left;
    private Day _today = new();

    /// <summary>What he brought to his first battle in each chapter.</summary>
    public readonly SortedDictionary<int, PlayerInfo> Arrivals = [];

    public FreePlayer(int seed)
    {
        _dice = new Random(seed);
        _server = new GameServer(new ServerSettings { DataFolder = Directory.CreateTempSubdirectory("zanpari-").FullName }, _clock, _dice);
        _passport = _server.Run(call => Passports.SignIn(call, "free")).passport!;
        _uid = LogIn();
    }

    public sealed class Day
    {
        /// <summary>A letter each: W for a chapter won, L for one lost, A for an adventure.</summary>
        public string Battles = "";
        public int Upgrades;
        /// <summary>He had time left, but neither stamina nor a ticket.</summary>
        public bool RanDry;
    }

    public Day PlayDay()
    {
        LogIn();
        _today = new Day();
        _time_left += TimeSpan.FromMinutes(BattleMinutes);
        RunErrands();
        while (_time_left > TimeSpan.Zero && !_today.RanDry)
        {
            // The chapters come first. When one has beaten him, or none is left, he goes on the day's adventure.
            var progress = Read(me => me.Get<ChapterProgress>());
            var wants_change = !_today.Battles.Contains('A') && (_today.Battles.EndsWith('L') || progress.IsPassed(progress.current_id));
            _today.RanDry = !(wants_change && FightAdventure() || FightChapter() || FightAdventure());
            RunErrands();
        }
        _clock.Skip(TimeSpan.FromDays(1));
        return _today;
    }

    public T Read<T>(Func<Player, T> read) => _server.Run(call => read(call.Identify(_uid)));

    public void Dispose()
    {
        _server.Dispose();
        Directory.Delete(_server.Settings.DataFolder, recursive: true);
    }

    private string LogIn() => _server.Run(call => Login.LogIn(call, _passport.pid, _passport.token, entry_id: 1)).user!.uid;

    /// <summary>One turn of the server. Returns false if the rules have refused it, and then nothing has changed.</summary>
    private bool Try(Action<Player> request)
    {
        try
        {
            _server.Run(call => request(call.Identify(_uid)));
            return true;
        }
        catch (ResultCodeException)
        {
            return false;
        }
    }

    private bool FightChapter()
    {
        if (Count(new ThingPowerParam(0)) < BattlePower) return false;
        var id = Read(me => me.Get<ChapterProgress>().current_id);
        Arrivals.TryAdd(id, BattlePlayers.FromServer(Read(Lineup.Of)));
        var (wave, won, score) = Fight(id, partner: null);
        Read(me => Chapters.Settle(me, id, wave, won, score));
        _today.Battles += won ? 'W' : 'L';
        return true;
    }

    /// <summary>The hardest that is open, beside the computer.</summary>
    private bool FightAdventure()
    {
        var adventure = AdventureConfigCategory.Instance.GetAll().Values.LastOrDefault(row => Has(row.unlock_rule));
        if (adventure == null || !Try(me => me.Pay(adventure.cost))) return false;
        var (wave, won, score) = Fight(adventure.room_cfg_id, partner: BattlePlayers.FromServer(Read(Lineup.Of).GenAI()));
        var share = (int)(100 * BattleStatisticComponent.Instance!.PlayerContributionPct());
        Read(me => Adventures.End(me, $"{BattleRecords.Add(me.Call, adventure.id, _uid, "ai")}", adventure.id, wave, score, won));
        Read(me => CooperationRanks.Update(me, adventure.id, wave, share));
        _today.Battles += 'A';
        return true;
    }

    private (int Wave, bool Won, long Score) Fight(int room_id, PlayerInfo? partner)
    {
        var room = BalanceBench.Open(room_id, BattlePlayers.FromServer(Read(Lineup.Of)), (uint)_dice.Next(), partner);
        room.players[0].AddComponent<BattleMirrorPlayerAIComponent>();
        BalanceBench.PlayOut(room, BalanceBench.TakeCare);
        _time_left -= TimeSpan.FromSeconds((double)room.frame / GameConst.FixUpdate);

        var wave = room.GetComponent<BattleWaveComponent>().GetPassedWave();
        var won = room.stage == BattleWaveStage.Success;
        var statistics = BattleStatisticComponent.Instance!;
        var own = BattleStatisticComponent.Instance!.player;
        _server.Run(call => Battles.Report(
            call.Identify(_uid), room_id, wave, won, own.total_summon, own.normal_kill, own.boss_kill, own.total_gamble, own.rare_summon,
            own.legend_summon, own.mythic_summon, own.mission_complete_count, own.attack_level, own.summon_level, own.summon_boss_kill));
        return (wave, won, statistics.GetScore());
    }

    private bool Has(UnlockRule feature) => Read(me => me.HasUnlocked(feature));
    private long Count(ThingParam thing) => Read(me => me.Count(thing));
    private long Count(MoneyType money) => Count(new ThingMoneyParam(money, 0));
}
