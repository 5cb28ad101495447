/*
 * Builds heroes and monsters and takes them off the field. Both creators look up the config before
 * anything is registered, enter the unit through UnitComponent, fill in its identity, place,
 * components and numbers, and publish UnitCreate only after that. Destroy works through the
 * register, the room's cell and the events, and ends with Dispose, which wipes the fields that the
 * earlier steps read. Order matters within a creator, as later steps read what earlier ones set,
 * such as numeric, duty and the skills.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The only way on and off the field.</summary>
public static class UnitFactory
{
    private const int HeroSpawnFrames = 6;
    private const int BossSpawnFrames = 5;

    /// <summary>A cell that is given must be empty; without one the hero takes its side's next place. Null when it can't come.</summary>
    public static Unit? CreateHero(HeroInfo info, Player player, Vector2Int? cell = null, bool in_dungeon = false)
    {
        if (HeroConfigCategory.Instance.Get(info.id) is not { } config) return null;
        // A dungeon hero gets a default cell just to pass this check: a cell given by the caller
        // is ignored, and the unit isn't placed on it. Failing here, before AddHero, leaves
        // nothing to undo.
        if ((in_dungeon ? default(Vector2Int) : ChooseCell(info, player, cell)) is not { } place) return null;

        var unit = UnitComponent.Instance.AddHero(player.is_mirror, info);
        unit.config_id = info.id;
        unit.map_dir = player.dir;
        // Publishes no UnitStateChange, because the setter keeps silent when the old state is
        // None.
        unit.unit_state = UnitState.Alive;
        unit.in_dungeon = in_dungeon;
        if (!in_dungeon)
        {
            unit.cell = place;
            unit.view_pos = unit.pos = Room.Instance.Cell2Position(place);
        }

        unit.AddComponent<SkillComponent>();
        unit.AddComponent<PassiveSkillComponent>();
        unit.AddComponent<UnitErrorStateComponent>();
        unit.AddComponent<SkillBuffComponent>();
        unit.AddComponent<SkillBuffFlag>();
        unit.numeric = unit.AddComponent<NumericComponent, bool>(true);

        unit.AddMotionType(MotionType.Spawn);
        // If the unit is disposed within these frames, its motions are already None, and the late
        // removal changes and publishes nothing.
        LSTimer.Instance.AddTimer(HeroSpawnFrames, () => unit.RemoveMotionType(MotionType.Spawn));
        unit.AddMotionType(MotionType.Idle);

        config.LoadAttribute(unit.numeric, info.hero_star, info.hero_level);
        unit.scale = config.scale;
        unit.attack_range = config.attack_range;
        unit.duty = config.duty;
        AddSkills(unit, info);
        // HasMpBar needs MaxMp from LoadAttribute and an ultimate from AddSkills. Asked before
        // them it would be false, and the hero would go without its restore.
        if (unit.HasMpBar()) unit.AddComponent<UnitMpRestore>();
        AddAccountBonuses(unit, player);

        EventSystem.Instance.PublishSync(new PlayerHeroCountChange(player, false, info.id));
        EventSystem.Instance.PublishSync(new UnitCreate(unit));
        EventSystem.Instance.PublishSync(new HeroCellChange(place));
        return unit;
    }

    public static Unit CreateMonster(MapDirection dir, int id, int level, IReadOnlyList<InGameMoneyParam>? rewards, bool in_dungeon = false)
    {
        var room = Room.Instance;
        var config = MonsterConfigCategory.Instance.Get(id) ?? throw new ArgumentException($"There is no monster {id}");
        var unit = UnitComponent.Instance.AddMonster(id, rewards, in_dungeon);
        unit.config_id = id;
        unit.map_dir = dir;
        unit.unit_state = UnitState.Alive;
        unit.in_dungeon = in_dungeon;
        unit.numeric = unit.AddComponent<NumericComponent, bool>(false);
        unit.view_pos = unit.pos = in_dungeon ? room.map_data.in_game_map_data.boss_pos : room.GetMonsterSpawnPosition(dir);
        if (!in_dungeon)
        {
            unit.cell = room.Position2Cell(unit.pos);
            unit.AddComponent<MoveComponent>();
        }

        unit.AddComponent<UnitErrorStateComponent>();
        config.base_attribute.AddLevelNumeric(unit.numeric, level, config.value_growth, true);
        unit.AddComponent<SkillBuffComponent>();
        if (config.monster_type == MonsterType.Boss && !in_dungeon) unit.AddComponent<UnitSummonFrame>().frame = room.frame;

        unit.scale = config.scale;
        unit.duty = config.duty;
        unit.AddMotionType(MotionType.Idle);
        // Needs the UnitErrorStateComponent added above, or it would just return false. The state
        // sets UnMove for five updates. A wave may ask for it again, and the longer time wins: 12
        // frames replace these 5, while 4 are refused.
        if (config.monster_type != MonsterType.Normal) unit.TryChangeState(UnitErrorState.Spawn, unit, BossSpawnFrames);
        EventSystem.Instance.PublishSync(new UnitCreate(unit));
        return unit;
    }

    /// <summary>Does nothing to a unit that has left already, or is just leaving.</summary>
    public static void Destroy(Unit? unit)
    {
        // Compares the unit itself, not just its number. Remove takes it out of the register
        // before it publishes, so a second call made from one of the events ends here.
        if (unit == null || UnitComponent.Instance?.GetUnit(unit.idx) != unit) return;
        var cell = unit.cell;
        UnitComponent.Instance.Remove(unit);
        Room.Instance.RemoveCellInfo(cell, unit);
        if (unit.hero != null)
        {
            EventSystem.Instance.PublishSync(new PlayerHeroCountChange(unit.ToPlayer(), true, unit.config_id));
            EventSystem.Instance.PublishSync(new HeroCellChange(cell));
        }
        unit.Dispose();
    }

    private static Vector2Int? ChooseCell(HeroInfo info, Player player, Vector2Int? wanted)
    {
        var room = Room.Instance;
        // A wanted cell is taken or refused; there is no falling back to another place.
        if (wanted is { } cell)
        {
            if (room.IsCellValid(cell) && room.GetCellUnits(cell).Count == 0) return cell;
            Log.Error("CreateHero 指定的位置不为空");
            return null;
        }
        cell = room.GetEnablePlacementCell(info.id, player.is_mirror, out var found);
        if (!found) Log.Error("CreateHero 找不到合适的位置");
        return found ? cell : null;
    }

    private static void AddSkills(Unit unit, HeroInfo info)
    {
        foreach (var group_id in info.GetAllSkillId())
        {
            var group = UnitSkillGroupConfigCategory.Instance.Get(group_id)!;
            // A passive goes to the unit alone. An active skill is entered twice, on the Hero and
            // on the unit, there with its group's slot; HasMpBar looks for an ultimate by slot.
            foreach (var skill in group.flag_settings)
                if (skill.is_passive)
                    unit.AddPassiveSkill(group_id, skill.skill_config_id);
                else
                {
                    unit.hero!.AddSkill(group_id, skill.skill_config_id);
                    unit.AddSkill(group_id, skill.skill_config_id, group.slot);
                }
        }
    }

    /// <summary>What the hero gains from its owner's other heroes, mainline step, trainer skins and sprite balls.</summary>
    private static void AddAccountBonuses(Unit unit, Player player)
    {
        var numeric = unit.numeric;
        numeric.Add(NumericType.PhysicalCritGrowthBaseAdd, player.hero_star_crit, true);
        numeric.Add(NumericType.SpellCritGrowthBaseAdd, player.hero_star_crit, true);
        if (MainlineConfigCategory.Instance.Get(player.info.mainline) is { } step)
        {
            numeric.Add(NumericType.PhysicalCritBaseAdd, step.crit, true);
            numeric.Add(NumericType.SpellCritBaseAdd, step.crit, true);
            numeric.Add(NumericType.PhysicalCritGrowthBaseAdd, step.crit_growth, true);
            numeric.Add(NumericType.SpellCritGrowthBaseAdd, step.crit_growth, true);
            numeric.Add(NumericType.AttackBasePct, step.atk, true);
        }
        // Each skin of the hero's duty counts, so two that match are both added. unit.duty must be
        // set by now.
        foreach (var skin in player.info.main_skins)
            if (skin.duty == unit.duty) AddAll(numeric, skin.keys, skin.values);
        foreach (var ball in player.info.sprite_balls)
            if (ball.duty == unit.duty) AddAll(numeric, ball.keys, ball.values);
    }

    private static void AddAll(NumericComponent numeric, NumericType[] keys, long[] values)
    {
        // Keys and values are paired by index, so values must be at least as long as keys; surplus
        // values are ignored.
        for (var i = 0; i < keys.Length; i++) numeric.Add(keys[i], values[i], true);
    }
}
