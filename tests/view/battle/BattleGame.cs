using System.Numerics;
using Xunit;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>The whole game with a battle on the screen. <see cref="StartBattle"/> signs in if the test has not.</summary>
public abstract class BattleGame : RealGame
{
    protected const int FirstChapter = 100001;

    protected static int Adventure => AdventureConfigCategory.Instance.GetAll().Values.First().room_cfg_id;
    protected static int DungeonRoom => RoomConfigCategory.Instance.GetAll().Values.First(room => room.room_param_ref!.dungeon_id > 0).id;
    protected static UIBattlePage Page => UIBattlePage.Instance!;
    protected static Room Battle => Room.Instance;
    protected static BattleWaveComponent Waves => Battle.GetComponent<BattleWaveComponent>();

    /// <summary>A partner whom the computer plays, with the heroes of the signed-in player.</summary>
    protected static PlayerInfo Computer => new("ai", "Pip", 7, "0", HeroComponent.Instance.ToBattleDic(), is_ai: true);

    /// <summary>Starts a battle on this device: without a room, the chapter in progress.</summary>
    protected UIBattlePage StartBattle(int room_id = 0, uint seed = 1, bool with_partner = false)
    {
        if (StandaloneComponent.Instance?.data == null) SignIn();
        // Home may have greeted the player with an offer.
        if (UI.IsOpening<UIHomePage>()) Play(1);
        CloseWindows();
        return StartBattle(room_id == 0 ? StandaloneComponent.Instance!.cur_id : room_id, BattlePlayers.Own(), with_partner ? Computer : null, seed);
    }

    /// <summary>The same between these players, once somebody has signed in.</summary>
    protected static UIBattlePage StartBattle(int room_id, PlayerInfo player, PlayerInfo? partner, uint seed = 1)
    {
        Assert.True(Finish(UIUtils.StartBattle(
            player, partner, room_id, Guid.NewGuid().ToString("N"), seed, OfflineBattleAdapter.Instance, "offline", direct_open: true)));
        return Opened<UIBattlePage>();
    }

    /// <summary>Ends the battle as any change of pages does.</summary>
    protected static void Leave() => Finish(UI.Close(Page.ui));

    /// <summary>Sets the player's money in the battle.</summary>
    protected static void SetMoney(float coins, float chips = 0)
    {
        foreach (var (type, wanted) in new[] { (InGameMoneyType.Coin, coins), (InGameMoneyType.Chip, chips) })
        {
            var change = wanted - Own.GetMoneyCount(type);
            Own.UpdateMoney(type, change < 0 ? DataSyncType.Reduce : DataSyncType.Add, Math.Abs(change), MoneyChangeReason.Tutorial);
        }
        Frame();
    }

    /// <summary>Puts heroes on the field for free, whether the account has them or not, and returns the cell of the last.</summary>
    protected static Vector2Int Place(int hero_id, int count = 1)
    {
        var info = Own.owned_hero.GetValueOrDefault(hero_id) ?? new HeroInfo(hero_id, 1, 0, 1, false);
        var cell = default(Vector2Int);
        for (var i = 0; i < count; i++) cell = UnitFactory.CreateHero(info, Own, null, false)!.cell;
        Frame();
        return cell;
    }

    /// <summary>The id of some hero of a rarity.</summary>
    protected static int AnyHero(UnitRare rare) =>
        HeroConfigCategory.Instance.GetAll().Values.First(hero => hero.rare == rare && !hero.Hide).id;

    /// <summary>Begins a wave at once, counted from 1. The monsters on the field stay.</summary>
    protected static void SkipToWave(int wave)
    {
        Battle.stage = BattleWaveStage.Prepare;
        Waves.cur_wave_index = wave - 2;
        Waves.round_frame = 1;
        Until(() => Waves.cur_wave_index == wave - 1);
    }

    /// <summary>Where a cell is on the screen.</summary>
    protected static Vector2 PlaceOf(Vector2Int cell) =>
        Global.main_camera.WorldToScreen(Battle.Cell2Position(cell).ToVector()).AsVector2();

    protected static void Tap(Vector2Int cell)
    {
        Hand.Click(PlaceOf(cell));
        Play(0.1);
    }

    protected static void Drag(Vector2Int from, Vector2Int to) => Drag(PlaceOf(from), PlaceOf(to));

    /// <summary>Lets the player act before a frame comes that could run his commands, as over a slow link.</summary>
    protected static void BeforeNextFrame(Action act)
    {
        var stage = Battle.stage;
        Battle.stage = BattleWaveStage.Pause;
        act();
        Battle.stage = stage;
    }

    /// <summary>Taps the summon button, and plays until the battle has answered.</summary>
    protected static void Summon(int times = 1)
    {
        for (var i = 0; i < times; i++)
        {
            Tap(Page, "Summon_Btn");
            Play(0.1);
        }
    }

    /// <summary>The lines of the message feed, from the oldest.</summary>
    protected static List<string> Feed() => [.. Page.msg_panel.all_texts.Select(line => line.PlainValue).Where(line => line != "")];
}
