using System.Text.RegularExpressions;
using MemoryPack;

namespace Zanpari.Model;

/// <summary>
/// What a skill group says about itself. A hero's upgraded group is described by the text of the group that it began with, but has
/// its own numbers.
/// </summary>
[MemoryPackable]
public sealed partial class UnitSkillGroupFieldConfig
{
    [Key, Refers<UnitSkillGroupConfigCategory>] public int id;
    [NotEmpty] public SkillField upgrade;
    [Filled] public string _desc_key;
    /// <summary>Stands below the description in battle; may be empty.</summary>
    [Filled] public string _special_desc_key;

    [MemoryPackIgnore] public UnitSkillGroupConfig? id_ref => UnitSkillGroupConfigCategory.Instance.Get(id);
    [MemoryPackIgnore] public string desc => _desc_key.Text();
    [MemoryPackIgnore] public string special_desc => _special_desc_key.Text();

    /// <summary>There is a number for each placeholder of the text.</summary>
    private sealed partial class FilledAttribute : RuleAttribute
    {
        protected override string? Check(Cell cell)
        {
            var numbers = ((UnitSkillGroupFieldConfig)cell.Record).upgrade.info;
            foreach (Match word in Placeholder().Matches((string?)cell.Value ?? ""))
                if (!Enum.TryParse<SkillFieldType>(word.Groups[1].Value, out var type) || !numbers.ContainsKey(type))
                    return $"{word.Value} has no number";
            return null;
        }

        [GeneratedRegex(@"\{(.*?)\}")]
        private static partial Regex Placeholder();
    }
}

/// <summary>The numbers for a text's placeholders, as they are shown: 30 for 30%.</summary>
[MemoryPackable]
public sealed partial class SkillField
{
    [Ordered<SkillFieldType, float>] public OrderedDictionary<SkillFieldType, float> info { get => field ??= []; set; }
}

public sealed class UnitSkillGroupFieldConfigCategory : KeyedCategory<UnitSkillGroupFieldConfigCategory, int, UnitSkillGroupFieldConfig>;
