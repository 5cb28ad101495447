using System.Numerics;
using System.Reflection;
using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>
/// Content with skills. An effect files its rows and returns its id for whatever sets it off, so a skill reads from the outside in.
/// Amounts are in percent, times in seconds, distances in map units.
///
/// A skill's text takes its numbers from its effects: each number that is written with <see cref="Say"/> fills its placeholder.
/// </summary>
/// <param name="block">Each kind's ids are parted into a hundred blocks. This class takes the one of this number.</param>
public abstract class SkillContent(int block) : TableContent
{
    /// <summary>More targets than a battle can hold, for texts that name no number.</summary>
    protected const int NoLimit = 999;

    /// <summary>Skills take a thousandth from it, which nobody sees. Halos slow down without.</summary>
    private const NumericType MarkOfSlow = NumericType.MoveSpeedFinalAdd;

    private readonly List<object> _rows = [];
    private readonly Dictionary<Type, int> _last_ids = [];
    private readonly Dictionary<SkillFieldType, float> _said = [];
    private string _thrown = "";

    public sealed override IEnumerable<object> Rows()
    {
        Write();
        return _rows;
    }

    protected abstract void Write();

    protected void Add(object row) => _rows.Add(row);

    /// <summary>Files an effect, a condition or a trigger under a new id.</summary>
    protected int New(object row)
    {
        var key = row.GetType().GetField("id")!;
        var kind = key.GetCustomAttribute<KindAttribute>()!;
        var id = _last_ids.GetValueOrDefault(row.GetType(), kind.FirstId + block * kind.Division / 100) + 1;
        _last_ids[row.GetType()] = id;
        key.SetValue(row, id);
        Add(row);
        return id;
    }

    /// <summary>The number itself, which the skill's text shows as well. The first one of a type counts.</summary>
    protected T Say<T>(SkillFieldType type, T number) where T : INumber<T>
    {
        _said.TryAdd(type, float.CreateChecked(number));
        return number;
    }

    // What a hero has. Ids are those of the skill groups; a skill has the id of its group.

    /// <summary>The basic attack. Nobody needs to read about it.</summary>
    protected void Attack(int id, Aim aim, params int[] effects) =>
        Active(id, null, SkillSlot.Normal, 0, MotionType.Normal_1, aim, effects);

    /// <summary>A skill that comes by chance in place of the basic attack.</summary>
    protected void Skill(int id, About about, int chance, Aim aim, params int[] effects) =>
        Active(id, about, SkillSlot.Skill, Say(SkillFieldType.Chance, chance), MotionType.Skill_1, aim, effects);

    /// <summary>A skill that comes with full mana.</summary>
    protected void Ultimate(int id, About about, Aim aim, params int[] effects) =>
        Active(id, about, SkillSlot.Ultimate, 0, MotionType.Ultra_1, aim, effects);

    protected void Passive(int id, About about, params int[] triggers)
    {
        Add(new PassiveSkillConfig { id = id, name = about.Name, passive_effects = triggers });
        Group(id, about, SkillSlot.Skill, passive: true);
    }

    /// <summary>The row of an active skill, for what few skills need.</summary>
    protected SkillConfig Written(int id) =>
        _rows.OfType<SkillConfig>().FirstOrDefault(skill => skill.id == id) ?? throw new ArgumentException($"there is no skill {id} above");

    /// <summary>How the hero's page presents a skill.</summary>
    protected sealed record About(string Name, string Icon, BattleUnitSkillFeature Feature, string Text);

    // Whom it reaches.

    protected sealed record Aim(float Range, SkillSelectorParam Selector);

    protected static Aim Self => new(0, new() { target_type = SkillTargetType.Self });

    /// <summary>Bosses first, then the nearest enemies.</summary>
    protected static Aim Near(float range, int count = 1) => Enemies(range, count, SkillSelectorType.Closest);

    protected static Aim Anywhere(float range, int count = 1) => Enemies(range, count, SkillSelectorType.Random);

    protected static Aim Everyone(float range) => Near(range, count: NoLimit);

    /// <summary>All heroes, the caster too.</summary>
    protected static Aim Friends(float range) => new(range, new()
    {
        target_count = NoLimit,
        target_type = SkillTargetType.AllHero,
        selector_type = SkillSelectorType.Closest,
        include_self = true,
    });

    // What it does. Everything else that a battle knows is written with New.

    /// <summary>Physical damage: so much of the caster's attack.</summary>
    protected int Physical(int percent) => Damage(DamageType.Physic, Say(SkillFieldType.Physical, percent));

    protected int Spell(int percent) =>
        Damage(DamageType.Spell, Say(_said.ContainsKey(SkillFieldType.Spell) ? SkillFieldType.Spell_2 : SkillFieldType.Spell, percent));

    /// <summary>Changes an attribute of the target, in thousandths; within a <see cref="Buff"/> for its time.</summary>
    protected int Change(NumericType component, long value) =>
        New(new SkillEffectNumericConfig { numeric_param = new() { numeric_source = component, param = value } });

    /// <summary>Slows a monster down. Several such effects add up to ever less, so nothing ever stands still.</summary>
    protected OnlyInBuff Slow(int percent)
    {
        Say(SkillFieldType.Slow, percent);
        return New(new SkillEffectBuffConfig { effects = [Change(NumericType.TurtleBase, Slowness(percent)), Change(MarkOfSlow, -1)] });
    }

    protected static int Slowness(int percent) => 100000 * percent / (100 - percent);

    /// <summary>A monster that a skill has slowed down. Halos, such as the weather, don't count.</summary>
    protected static NumericValueConditionConfig SlowedBySkill => new() { numeric = MarkOfSlow, compare = CompareType.Less };

    protected int Stun(float seconds) => Hold(UnitErrorState.Stun, seconds, UnitSlot.HealthBar, "dizzy");
    protected int Freeze(float seconds) => Hold(UnitErrorState.Frozen, seconds, UnitSlot.Foot, "ice");

    /// <summary>Lets changes last for a while. It starts anew when it comes again.</summary>
    protected int Buff(float seconds, params OnlyInBuff[] effects) => New(new SkillEffectBuffOverrideConfig
    {
        buff_param = new()
        {
            duration = Frames(SkillFieldType.Duration, seconds),
            start_buff = effects is [var only]
                ? only.Id
                : New(new SkillEffectBuffConfig { effects = [.. effects.Select(effect => effect.Id)] }),
        },
    });

    /// <summary>An effect that would last for good outside a <see cref="Buff"/>. Every other effect can stand there as well.</summary>
    protected readonly record struct OnlyInBuff(int Id)
    {
        public static implicit operator OnlyInBuff(int id) => new(id);
    }

    /// <summary>Effects on the units around the caster.</summary>
    protected int Around(Aim aim, params int[] effects) =>
        New(new SkillEffectSelectTargetConfig { range = aim.Range, selector = aim.Selector, effect_ids = effects });

    /// <summary>A projectile that finds its target, so many map units a second.</summary>
    protected int Throw(string picture, float speed, params int[] effects)
    {
        _thrown = picture;
        return New(new SkillEffectFlyConfig { speed = (int)(speed * 1000), effect_ids = effects, path = picture });
    }

    /// <summary>An area where the target stands. It does something again and again, and may end with something else.</summary>
    protected int Area(string picture, Aim aim, float seconds, float every, int effect, int end = 0) =>
        New(new SkillEffectAOEConfig
        {
            duration = Frames(SkillFieldType.Duration, seconds),
            interval = Frames(SkillFieldType.Interval, every),
            range = aim.Range,
            selector = aim.Selector,
            duration_effect = effect,
            end_effect = end,
            path = picture,
        });

    /// <summary>Several effects as one.</summary>
    protected int Together(params int[] effects) =>
        effects is [var only] ? only : New(new SkillEffectContainerConfig { effects = effects });

    /// <summary>For a trigger: what its owner does sets it off. A unit hears of everybody's doings.</summary>
    protected static PassiveSkillParam Own(PassiveSelectType act_on, params int[] effects) => new()
    {
        max_time = -1,
        condition = new(),
        target_param = new()
        {
            source_type = PassiveSourceType.From,
            target_type = SkillTargetType.Self,
            act_on = act_on,
            effect_ids = effects,
        },
    };

    protected static int Frames(float seconds) => (int)MathF.Round(seconds * 30);

    /// <summary>The same, and the skill's text tells the seconds.</summary>
    protected int Frames(SkillFieldType type, float seconds) => Frames(Say(type, seconds));

    private int Damage(DamageType type, int percent) => New(new SkillEffectDamageConfig
    {
        damage_type = type,
        damage_param = new() { self_numeric = true, numeric_source = NumericType.Attack, param = 10 * percent },
    });

    private int Hold(UnitErrorState state, float seconds, UnitSlot slot, string picture) => New(new SkillEffectErrorStateConfig
    {
        state = state,
        duration = Frames(SkillFieldType.Stun, seconds),
        spawn_slot = new() { slot = slot, path = picture },
    });

    private static Aim Enemies(float range, int count, SkillSelectorType selector) =>
        new(range, new() { target_count = count, target_type = SkillTargetType.AllEnemy, selector_type = selector });

    private void Active(int id, About? about, SkillSlot slot, int chance, MotionType motion, Aim aim, int[] effects)
    {
        var (sound, strike) = about == null ? SoundsOfAttack(_thrown) : (SoundOfSkill(about.Icon), SoundType.ingame_units_throw_hit);
        Add(new SkillConfig
        {
            id = id,
            name = about?.Name ?? "",
            chance = chance,
            range = aim.Range,
            motion = motion,
            motion_frame = 15,
            release_frame = 6,
            release_effect = Together(effects),
            selector = aim.Selector,
            strike_param = new() { damage_path = "collision", sound_type = strike },
            sound_type = sound,
        });
        Group(id, about, slot, passive: false);
    }

    /// <summary>What is heard when it is thrown, and when it strikes.</summary>
    private static (SoundType, SoundType) SoundsOfAttack(string thrown) => thrown switch
    {
        "fire" => (SoundType.ingame_units_shot_attack, SoundType.ingame_units_shot_hit),
        "high-voltage" => (SoundType.ingame_units_pulse_attack, SoundType.ingame_units_shot_hit),
        "droplet" or "bubbles" => (SoundType.ingame_units_coldy_attack_1, SoundType.ingame_units_blob_passive),
        "snowflake" => (SoundType.ingame_units_coldy_attack_2, SoundType.ingame_units_throw_hit),
        "baseball" or "bone" or "chestnut" => (SoundType.ingame_units_bamba_attack_1, SoundType.ingame_units_bamba_attack_2),
        "coin" or "pushpin" or "sewing-needle" => (SoundType.ingame_units_metal_attack, SoundType.ingame_units_metal_hit),
        "dagger" => (SoundType.ingame_units_lancelot_attack_1, SoundType.ingame_units_lancelot_attack_2),
        "musical-note" or "feather" => (SoundType.ingame_myth_vayne_attack_normal, SoundType.ingame_units_throw_hit),
        "leaf-fluttering-in-wind" or "maple-leaf" => (SoundType.ingame_units_arrow_attack, SoundType.ingame_units_throw_hit),
        "cloud" => (SoundType.ingame_myth_vayne_move, SoundType.ingame_units_blob_passive),
        "sparkles" or "sparkle" => (SoundType.ingame_myth_glimwing_attack_normal, SoundType.ingame_units_throw_hit),
        "star" or "crescent-moon" => (SoundType.ingame_myth_glimwing_attack_reinforce1, SoundType.ingame_units_throw_hit),
        _ => (SoundType.ingame_units_throw_attack, SoundType.ingame_units_throw_hit),
    };

    /// <summary>Each has its own, so that one hears who does something.</summary>
    private static SoundType SoundOfSkill(string icon) => icon switch
    {
        "bento-box" => SoundType.ingame_units_mama_skill,
        "popcorn" => SoundType.ingame_units_mama_imp,
        "firecracker" => SoundType.ingame_units_ironmeow_skill,
        "zzz" or "sleeping-face" => SoundType.ingame_units_orcshaman_skill,
        "bubbles" => SoundType.ingame_units_blob_skill,
        "water-pistol" => SoundType.ingame_units_frog_skill_1,
        "blowfish" => SoundType.ingame_units_frog_skill_2,
        "musical-note" => SoundType.ingame_units_nyang_skill,
        "eight-pointed-star" => SoundType.ingame_units_ninja_skill_1,
        "boomerang" => SoundType.ingame_units_ninja_skill_2,
        "cyclone" => SoundType.ingame_units_lancelot_skill_1,
        "baseball" => SoundType.ingame_units_lancelot_skill_2,
        "hot-pepper" => SoundType.ingame_units_dragon_skill_1,
        "comet" or "heart-on-fire" => SoundType.ingame_units_dragon_skill_2,
        "high-voltage" => SoundType.ingame_units_pulse_skill,
        "electric-plug" => SoundType.ingame_myth_glimwing_skill,
        "cloud-with-snow" or "ice" => SoundType.ingame_units_coldy_skill_1,
        "ice-skate" => SoundType.ingame_units_coldy_skill_2,
        "leftwards-pushing-hand" or "oncoming-fist" or "rock" => SoundType.ingame_units_bamba_skill_1,
        "fork-and-knife" => SoundType.ingame_units_bamba_skill_2,
        "drum" => SoundType.ingame_units_gravition_skill,
        "titan-mammoth" => SoundType.ingame_units_ironmeow_transform,
        "lion" => SoundType.ingame_units_ironmeow_ultimate,
        "volcano" => SoundType.ingame_units_dragon_ultimate,
        "cloud-with-lightning" => SoundType.ingame_units_pulse_ultimate_1,
        "water-wave" => SoundType.ingame_units_blob_ultimate,
        "herb" => SoundType.ingame_units_orcshaman_ultimate,
        "foot" => SoundType.ingame_units_mama_ultimate,
        "fork-and-knife-with-plate" => SoundType.ingame_units_kingdice_ultimate,
        "shooting-star" => SoundType.ingame_myth_glimwing_ultimate,
        "swan" => SoundType.ingame_myth_vayne_ultimate,
        _ => SoundType.ingame_units_common_skill,
    };

    private void Group(int id, About? about, SkillSlot slot, bool passive)
    {
        Add(new UnitSkillGroupConfig
        {
            id = id,
            display = about != null,
            passive = passive,
            _name_key = about?.Name ?? "",
            slot = slot,
            flag_settings = [new() { is_passive = passive, skill_config_id = id }],
            feture = about?.Feature ?? BattleUnitSkillFeature.None,
            icon = about?.Icon ?? "",
        });
        if (about != null) Add(Describe(id, about.Text));
        _said.Clear();
    }

    /// <summary>
    /// A better grade of a skill is described by the first one's text. It only has the numbers that are new. Other skills may say the
    /// same and still need a text of their own.
    /// </summary>
    private UnitSkillGroupFieldConfig Describe(int id, string text)
    {
        var first = _rows.OfType<UnitSkillGroupFieldConfig>().FirstOrDefault(row => row.id / 10 == id / 10 && row._desc_key == text);
        var numbers = _said.Where(number => text.Contains($"{{{number.Key}}}"));
        return new()
        {
            id = id,
            upgrade = new() { info = new(first == null ? numbers : numbers.Except(first.upgrade.info)) },
            _desc_key = first == null ? text : "",
            _special_desc_key = "",
        };
    }
}
