using Xunit;

namespace Zanpari.Model.Tests;

/// <summary>An empty battle in which no mission pays, so that a test can count a side's money.</summary>
public abstract class PlayerWorld : BattleWorld
{
    protected readonly Ear Heard = new();

    protected PlayerWorld() => StartQuiet();

    protected static int Common => HeroId(UnitRare.Common);
    protected static int Mythic => Content.Tutorials.Fenix;
    protected static float Coins => Me.GetMoneyCount(InGameMoneyType.Coin);
    protected static float Chips => Me.GetMoneyCount(InGameMoneyType.Chip);

    protected static void StartQuiet(int room_id = Content.Chapters.First, PlayerInfo? me = null, PlayerInfo? partner = null)
    {
        StartEmpty(room_id, 1, me, partner);
        foreach (var player in Room.players) player.mission.config = null;
    }

    /// <summary>An account that owns just these heroes.</summary>
    protected static PlayerInfo Owning(params int[] heroes) =>
        new("me", "me", 1, "", heroes.ToDictionary(id => id, id => new HeroInfo(id, 1, 0, 1, false)));

    protected static void SetMoney(float coins, float chips = 0, Player? player = null)
    {
        (player ??= Me).all_money[InGameMoneyType.Coin] = coins;
        player.all_money[InGameMoneyType.Chip] = chips;
    }

    /// <summary>They stack as summoned ones do.</summary>
    protected static Unit[] AddHeroes(int id, int count, Player? owner = null) =>
        [.. Enumerable.Range(0, count).Select(_ => AddHero(id, owner))];

    /// <summary>Puts a hero on each of my empty cells.</summary>
    protected static void FillCells(int id)
    {
        foreach (var cell in Me.hero_cells.Where(cell => Room.GetCellUnits(cell).Count == 0)) AddHero(id, cell: cell);
    }

    protected static UnitRare Rarity(Unit hero) => HeroConfigCategory.Instance.Get(hero.config_id)!.rare;

    /// <summary>Deals damage that no armour, element or critical hit changes, with a hero who comes just for that.</summary>
    protected static void Hit(Unit monster, long damage = 100_000_000_000, Player? by = null)
    {
        var hero = AddHero(Common, by);
        hero.duty = BattleUnitDuty.None;
        var hit = new SkillEffectParam(hero, monster, 0, 0, SkillEffectSource.Skill, SkillEffectSource.Buff);
        Assert.True(BattleFormula.Instance.Settlement(hit, DamageType.None, damage, out _));
        UnitFactory.Destroy(hero);
    }

    public override void Dispose()
    {
        Heard.Dispose();
        base.Dispose();
    }
}
