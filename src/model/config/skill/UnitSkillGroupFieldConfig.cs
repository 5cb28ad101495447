using System.Text.RegularExpressions;

namespace Zanpari.Model;

/// <summary>
/// What a skill group says about itself. A hero's upgraded group is described by the text of the group that it began with, but has
/// its own numbers.
/// </summary>
public sealed class UnitSkillGroupFieldConfig
{
    [Key, Refers<UnitSkillGroupConfigCategory>] public int id;
    [NotEmpty] public SkillField upgrade;
    [Filled] public string _desc_key;
    /// <summary>Stands below the description in battle; may be empty.</summary>
    [Filled] public string _special_desc_key;

    public UnitSkillGroupConfig? id_ref => UnitSkillGroupConfigCategory.Instance.Get(id);
    public string desc => _desc_key.Text();
    public string special_desc => _special_desc_key.Text();

    /// <summary>There is a number for each placeholder of the text.</summary>
    private sealed class FilledAttribute : RuleAttribute
    {
        protected override string? Check(Cell cell)
        {
            var numbers = ((UnitSkillGroupFieldConfig)cell.Record).upgrade.info;
            foreach (Match word in Regex.Matches((string?)cell.Value ?? "", @"\{(.*?)\}"))
                if (!Enum.TryParse<SkillFieldType>(word.Groups[1].Value, out var type) || !numbers.ContainsKey(type))
                    return $"{word.Value} has no number";
            return null;
        }
    }
}

/// <summary>The numbers for a text's placeholders, as they are shown: 30 for 30%.</summary>
public sealed class SkillField
{
    public OrderedDictionary<SkillFieldType, float> info = [];
}

public sealed class UnitSkillGroupFieldConfigCategory : KeyedCategory<UnitSkillGroupFieldConfigCategory, int, UnitSkillGroupFieldConfig>;
