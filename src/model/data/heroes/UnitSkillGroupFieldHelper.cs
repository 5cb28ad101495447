using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Turns a skill's description into rich text: its numbers, what an upgrade changed, and the account's bonuses.</summary>
public static class UnitSkillGroupFieldHelper
{
    private const string color = "<color={0}>{1}</color>";

    private static GlobalConfig Settings => GlobalConfigCategory.Single;

    /// <summary>What the account's artifacts and the hero's skin add to its skills.</summary>
    public static Dictionary<SkillFieldType, float> FieldMap(int hero_cid)
    {
        var fields = ArtifactComponent.Instance.FieldMap();
        Merge(fields, HeroComponent.Instance.FieldMap(hero_cid));
        return fields;
    }

    public static void Merge(Dictionary<SkillFieldType, float> l, IReadOnlyDictionary<SkillFieldType, float> r)
    {
        foreach (var (field, value) in r) l.AddToEach([field], value);
    }

    /// <summary>For the hero windows: an upgraded skill shows its first value and the difference.</summary>
    public static string Info(UnitSkillGroupConfig group, IReadOnlyDictionary<SkillFieldType, float> fields)
    {
        if (Texts(group) is not var (own, root)) return "";
        return Fill(Highlight(root.desc), root, (field, first, unit) =>
        {
            if (root == own || !own.upgrade.info.TryGetValue(field, out var now))
                return Colored(Settings.skill_filed_value_color, Number(first) + unit) + Bonus(fields, field, first, unit);
            var difference = (now > first ? "+" : "") + Number((float)((decimal)now - (decimal)first));
            return Colored(Settings.skill_filed_value_color, Number(first) + " ")
                + Colored(Settings.skill_filed_upgrade_color, difference + unit) + Bonus(fields, field, now, unit);
        });
    }

    /// <summary>For a unit in battle: the current values, and below them what the unit has gathered.</summary>
    /// <param name="extra">How many times the unit has gathered it.</param>
    public static string InGameInfo(UnitSkillGroupConfig group, IReadOnlyDictionary<SkillFieldType, float> fields, int extra)
    {
        if (Texts(group) is not var (own, root)) return "";
        var text = Fill(Highlight(root.desc), root, (field, first, unit) =>
            Colored(Settings.skill_filed_value_color, Number(Current(field, first)) + unit) + Bonus(fields, field, first, unit));
        if (root.special_desc == "") return text;
        return text + "<br>" + Fill(root.special_desc, root, (field, first, unit) =>
            Colored(Settings.ingame_skill_filed_upgrade_color, $"{Current(field, first) * extra:G7}{unit}"));

        float Current(SkillFieldType field, float first) => own.upgrade.info.GetValueOrDefault(field, first);
    }

    /// <summary>What the hero's worn skin adds to the text of this skill.</summary>
    public static string SkinSuffix(int skill_group_id, int hero_cid) =>
        HeroComponent.Instance.GetWornSuit(hero_cid) is { } suit && suit.skill_root_id == Root(skill_group_id)
            ? suit.suffix_desc
            : "";

    public static string GetIcon(UnitSkillGroupConfig group, int hero_cid, int skin)
    {
        var root = UnitSkillGroupConfigCategory.Instance.Get(Root(group.id)) ?? group;
        var suit = HeroConfigCategory.Instance.Get(hero_cid)?.Suit(skin);
        return suit?.skill_root_id == root.id && !string.IsNullOrEmpty(suit.skill_icon) ? suit.skill_icon : root.icon;
    }

    /// <summary>Cuts off behind so many decimals. It counts in decimal: in binary, 0.29 would become 0.28.</summary>
    public static float ToFixed(float number, int bits) => (float)decimal.Round((decimal)number, bits, MidpointRounding.ToZero);

    internal static void AddToEach(this Dictionary<SkillFieldType, float> sums, IEnumerable<SkillFieldType> fields, float value)
    {
        foreach (var field in fields) sums[field] = sums.GetValueOrDefault(field) + value;
    }

    private static int Root(int group_id) => HeroStarNodeConfigCategory.Instance.GetRootSkillGroup(group_id);

    /// <summary>The group's own numbers, and the row whose text describes it.</summary>
    private static (UnitSkillGroupFieldConfig own, UnitSkillGroupFieldConfig root)? Texts(UnitSkillGroupConfig group)
    {
        var table = UnitSkillGroupFieldConfigCategory.Instance;
        if (table.Get(group.id) is not { } own) return null;
        return (own, table.Get(Root(group.id)) is { desc: not "" } root ? root : own);
    }

    private static string Highlight(string text) => SkillFieldColorConfigCategory.Single.Replace(text, color);

    /// <summary>Replaces each placeholder, with the percent sign that may follow it.</summary>
    private static string Fill(string text, UnitSkillGroupFieldConfig root, Func<SkillFieldType, float, string, string> replacement)
    {
        foreach (var (field, value) in root.upgrade.info)
            text = text.Replace($"{{{field}}}%", replacement(field, value, "%")).Replace($"{{{field}}}", replacement(field, value, ""));
        return text;
    }

    private static string Bonus(IReadOnlyDictionary<SkillFieldType, float> fields, SkillFieldType field, float value, string unit)
    {
        var bonus = fields.GetValueOrDefault(field);
        if (bonus <= 0) return "";
        // Chances and durations grow by the bonus itself, everything else by so many percent.
        var amount = (int)field is >= 10000 and <= 10099 ? bonus : value * bonus / 100;
        return Colored(Settings.ingame_skill_filed_upgrade_color, $"+{Number(amount)}{unit}");
    }

    private static string Number(float value) => $"{ToFixed(value, 2)}";

    private static string Colored(string shade, string text) => string.Format(color, shade, text);
}
