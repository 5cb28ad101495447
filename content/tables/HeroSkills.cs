using Zanpari.Model;
using static Zanpari.Model.SkillFieldType;

namespace Zanpari.Content;

/// <summary>
/// What the heroes can do. A skill group's id is the hero's id, then the skill's place (1 is the basic attack), then its grade, which
/// begins at 0 and rises by one with each upgrade: 300721 is what the second skill of hero 3007 becomes first.
/// </summary>
public sealed partial class HeroSkills() : SkillContent(block: 0)
{
    private const int Grades = 3;

    /// <summary>The snowman's passive skill with 15% more attack, for a bond.</summary>
    public const int EncoreAndStrength = 400139;

    private static readonly HashSet<int> _groups = [.. new HeroSkills().Rows().OfType<UnitSkillGroupConfig>().Select(group => group.id)];

    /// <summary>The id of a hero's skill group, or 0 where the hero has none.</summary>
    public static int Group(int hero, int place, int grade = 0) =>
        _groups.TryGetValue(100 * hero + 10 * place + grade, out var group) ? group : 0;

    protected override void Write()
    {
        Add(new SkillFieldColorConfig { 晕眩 = "#c06bff" });
        Common();
        Uncommon();
        Rare();
        Legend();
        Mythic();
        Special();
    }

    public override IEnumerable<string> Check()
    {
        foreach (var skill in UnitSkillGroupConfigCategory.Instance.GetAll().Values)
        {
            if (!HeroConfigCategory.Instance.Has(skill.id / 100))
                yield return $"skill {skill.id} is that of hero {skill.id / 100}, but there is none";
            if (skill.passive && UnitSkillGroupFieldConfigCategory.Instance.Get(skill.id)?.upgrade.info.ContainsKey(Chance) == true)
                yield return $"skill {skill.id} tells its {Chance}, which grows with artifacts, but these only help what is cast";
        }
        foreach (var skill in SkillConfigCategory.Instance.GetAll().Values)
            foreach (var sound in new[] { skill.sound_type, skill.strike_param!.sound_type }.Intersect(Effects.Unused))
                yield return $"skill {skill.id} is to be heard as {sound}, which has no recipe in content/sounds/Effects.cs";
    }

    // Unless it says otherwise, a skill aims at the nearest enemy within its hero's reach.

    private static float Reach(int group) => Heroes.Reach(group / 100);

    private void Attack(int id, params int[] effects) => Attack(id, Near(Reach(id)), effects);

    private void Skill(int id, About about, int chance, params int[] effects) => Skill(id, about, chance, Near(Reach(id)), effects);

    private void Ultimate(int id, About about, params int[] effects) => Ultimate(id, about, Near(Reach(id)), effects);

    /// <summary>A basic attack that throws nothing: the picture shows where it lands.</summary>
    private void Melee(int id, string picture, int effect)
    {
        Attack(id, effect);
        var attack = Written(id);
        attack.sound_type = SoundType.ingame_units_punch_attack;
        attack.strike_param = new() { damage_path = picture, sound_type = SoundType.ingame_units_punch_hit };
        attack.slot_params = [new() { slot = UnitSlot.Foot, path = "dashing-away" }];
    }

    /// <summary>Something more that comes with every so many basic attacks. The attack does it; the group only tells the player.</summary>
    private void Counted(int id, About about, int attack, int every, int effect)
    {
        var skill = Written(attack);
        skill.release_count = Say(Count, every);
        skill.release_count_extra_effect = effect;
        Passive(id, about);
    }

    // Effects that several heroes share.

    private int Stronger(int percent) => Change(NumericType.AttackPct, 10 * Say(SkillFieldType.Attack, percent));

    private int Faster(int percent) => Change(NumericType.AttackFrequencyPct, 10 * Say(AttackFrequency, percent));

    private int Earn(int coins) => New(new SkillEffectAddThingConfig { reward = [new InGameCoinParam(coins)] });

    /// <summary>Hurts every second. Each burn runs beside the others.</summary>
    private int Burn(float seconds, int damage) => New(new SkillEffectBuffIndependentConfig
    {
        buff_param = new() { duration = Frames(Duration, seconds), interval = Frames(1), duration_buff = damage },
        slot_param = new() { slot = UnitSlot.Foot, path = "fire" },
    });

    /// <summary>Strikes once around the target.</summary>
    private int Blast(string picture, Aim aim, int effect) => New(new SkillEffectAOEConfig
    {
        duration = Frames(0.4f),
        interval = Frames(1),
        range = aim.Range,
        selector = aim.Selector,
        start_effect = effect,
        path = picture,
    });

    /// <summary>One more mark on a hero, with what each mark brings. All fade together when no new one has come for a while.</summary>
    private int Marks(BuffFlag flag, string picture, float seconds, int most, params int[] each) => New(new SkillEffectBuffOverlayConfig
    {
        buff_param = new()
        {
            duration = Frames(Duration, seconds),
            start_buff = New(new SkillEffectBuffConfig { effects = [New(new SkillEffectBuffFlagConfig { buff_flag = flag }), .. each] }),
        },
        max_layers = most,
        slot_param = new() { slot = UnitSlot.HealthBar, path = picture },
    });

    /// <summary>One effect for a target that meets the condition, and perhaps another one for the others.</summary>
    private int If(object condition, int then, int otherwise = 0) => New(new SkillEffectConditionConfig
    {
        condition_param = new() { condition = New(condition) },
        valid_effect_ids = [then],
        invalid_effect_ids = otherwise == 0 ? [] : [otherwise],
    });

    /// <summary>The same with the usual case first, as a text would tell it.</summary>
    private int Unless(object condition, int usually, int then) => If(condition, then, usually);

    // Triggers of passive skills.

    private int OnArrival(int effect) => New(new IntervalPassiveSkillConfig { interval_frames = 1, max_time = 1, effect_ids = [effect] });

    private int[] OnArrivalAndMove(int effect) =>
        [OnArrival(effect), New(new MoveEndPassiveSkillConfig { passive_skill_param = Own(PassiveSelectType.Self, effect) })];

    private int Aura(HaloTargetType target, NumericType component, long value) =>
        OnArrival(New(new SkillEffectHaloConfig { target_type = target, numeric_type = component, value = value }));

    private int Every(float seconds, int effect, int times = 0) => New(new IntervalPassiveSkillConfig
    {
        interval_frames = Frames(Interval, seconds),
        init_trigger_frames = Frames(seconds),
        max_time = times,
        effect_ids = [effect],
    });

    /// <summary>Keeps a change on the hero for as long as it has the skill.</summary>
    private int Lasting(int effect) => New(new IntervalPassiveSkillConfig
    {
        interval_frames = Frames(1),
        effect_ids = [New(new SkillEffectBuffOverrideConfig { buff_param = new() { duration = Frames(1.2f), start_buff = effect } })],
    });

    private int After(SkillSlot slot, PassiveSkillParam param) =>
        New(new ReleaseSkillConfig { skill_slots = [slot], passive_skill_param = param });
}
