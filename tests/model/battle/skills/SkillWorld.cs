using System.Collections;
using System.Reflection;
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model.Tests;

/// <summary>
/// An empty battle for skills of the test's own, so that no test hangs on the balance. Its rows leave the tables with it.
/// </summary>
public abstract class SkillWorld : BattleWorld
{
    protected const long Health = 1_000_000;

    private static readonly List<(int Frame, Unit Target, long Value)> _hits = [];
    private static readonly List<Unit> _deaths = [];
    private static bool _listening;

    private readonly List<(IDictionary Table, object Key)> _added = [];

    protected SkillWorld()
    {
        _hits.Clear();
        _deaths.Clear();
        _listening = true;
        StartEmpty();
    }

    protected static IReadOnlyList<(int Frame, Unit Target, long Value)> Hits => _hits;
    protected static IReadOnlyList<Unit> Deaths => _deaths;

    /// <summary>Puts a row into its table and returns its id. An effect, a condition or a trigger gets the id here.</summary>
    protected int Row(object row)
    {
        var id = row.GetType().GetField("id")!;
        if (id.GetCustomAttribute<KindAttribute>() is { } kind) id.SetValue(row, kind.FirstId + kind.Division / 2 + _added.Count);
        var table = ACategory.All.First(table => table.RowType == row.GetType());
        table.Add(row);
        var rows = (IDictionary)table.GetType().GetMethod("GetAll")!.Invoke(table, null)!;
        _added.Add((rows, rows.Keys.Cast<object>().Last()));
        return (int)id.GetValue(row)!;
    }

    /// <summary>A spell of so many points, from a hero that <see cref="Caster"/> made. It is never critical.</summary>
    protected int Damage(int points) => Row(new SkillEffectDamageConfig
    {
        damage_type = DamageType.Spell,
        damage_param = new() { self_numeric = true, numeric_source = NumericType.Attack, param = points },
    });

    protected int Change(NumericType component, long value, bool of_caster = false) =>
        Row(new SkillEffectNumericConfig { numeric_param = new() { self_numeric = of_caster, numeric_source = component, param = value } });

    protected int NewSkill(int effect, int chance = 0, Action<SkillConfig>? more = null)
    {
        var skill = new SkillConfig
        {
            id = 9_000_000 + _added.Count,
            chance = chance,
            range = 3,
            motion = MotionType.Normal_1,
            motion_frame = 10,
            release_frame = 4,
            release_effect = effect,
            selector = Enemies(1),
        };
        more?.Invoke(skill);
        return Row(skill);
    }

    protected int NewPassive(params int[] triggers) =>
        Row(new PassiveSkillConfig { id = 9_000_000 + _added.Count, passive_effects = triggers });

    protected static SkillSelectorParam Enemies(int count = 99, SkillSelectorType type = SkillSelectorType.Closest) =>
        new() { target_count = count, target_type = SkillTargetType.AllEnemy, selector_type = type };

    /// <summary>A hero without skills or element, with 1,000 attack. Unless a cell is named it stands in its side's first corner.</summary>
    protected static Unit Caster(Player? owner = null, Vector2Int? cell = null, int star = 0)
    {
        var hero = AddHero(1001, owner, cell, star);
        Disarm(hero);
        hero.duty = BattleUnitDuty.None;
        hero.numeric.Set(NumericType.AttackPct, 0, true);
        hero.numeric.Set(NumericType.AttackBase, 1_000_000, true);
        // It can't cast while it steps to its place on the cell.
        Tick(8);
        return hero;
    }

    protected static void Disarm(Unit hero)
    {
        hero.RemoveComponent<SkillComponent>();
        hero.AddComponent<SkillComponent>();
    }

    protected static Unit Dummy(int x = 1, int y = 4, long hp = Health, int id = Content.Monsters.Ladyball) =>
        AddMonster(id, cell: new(x, y), hp: hp);

    protected static void Give(Unit hero, int skill, SkillSlot slot)
    {
        hero.hero!.AddSkill(0, skill);
        hero.AddSkill(0, skill, slot);
    }

    protected static void Fire(Unit caster, Unit target, int effect) =>
        new SkillEffectParam(caster, target, 0, 0, SkillEffectSource.Skill, SkillEffectSource.Skill).Fire(effect);

    protected static long Lost(Unit monster) => Health - monster.numeric[NumericType.Hp];

    /// <summary>Runs so many frames and returns all hits so far, each as "frame:damage". Frames count from this call.</summary>
    protected static string HitsIn(int frames)
    {
        var start = (int)Room.frame;
        Tick(frames);
        return string.Join(' ', _hits.Select(hit => $"{hit.Frame - start}:{hit.Value}"));
    }

    public override void Dispose()
    {
        _listening = false;
        foreach (var (table, key) in _added) table.Remove(key);
        base.Dispose();
    }

    public sealed class NoteHit : AEvent<BattleFormulaResult>
    {
        protected override Task Run(BattleFormulaResult args)
        {
            if (_listening) _hits.Add(((int)Room.frame, args.to_unit, args.value));
            return Task.CompletedTask;
        }
    }

    public sealed class NoteDeath : AEvent<UnitDead>
    {
        protected override Task Run(UnitDead args)
        {
            if (_listening) _deaths.Add(args.to_unit);
            return Task.CompletedTask;
        }
    }
}
