using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// What a soft tutorial leads to. A player's progress keeps one bit for each, by its number modulo 32, so no two may share one.
/// </summary>
public enum TutorialGroup
{
    None = 0,
    StandaloneAward = 1,
    MainlineMissionAward = 2,
    MainlineUpgrade = 3,
    MainlineMissionLink = 4,
    HeroLevelUp_3007 = 1001,
    HeroStarUp_3007 = 1002,
    Hatch = 1003,
    Adventure = 1004,
    Recruit = 1005,
    ArtifactDig = 1006,
    ArtifactLevelUp = 1007,
    TalentUpgrade = 1008,
    Standalone = 1009,
}

/// <summary>Where a hand points.</summary>
public enum TutorialDirection
{
    None = 0,
    Up = 1,
    Left = 2,
    Right = 3,
    Down = 4,
}

/// <summary>A hint at one button of a window, which players may follow or not.</summary>
public sealed class TutorialSoftConfig : IUIParam
{
    [Key] public int id;
    public TutorialGroup group;
    /// <summary>It comes by itself when its window shows.</summary>
    public bool auto;
    [NotEmpty] public string ui_base_name;
    /// <summary>The templates on the way to the button.</summary>
    public TutorialTplDesc[] tpls = [];
    [NotEmpty] public string clickable_name;
    public TutorialDirection dir;
    public string _message_key;
    [NotEmpty] public FloatVector2 message_offset;
    public FloatVector2 message_bg_size;
    /// <summary>In milliseconds.</summary>
    public int delay;

    public string message => _message_key.Text();
}

public sealed class TutorialSoftConfigCategory : KeyedCategory<TutorialSoftConfigCategory, int, TutorialSoftConfig>
{
    private DicList<TutorialGroup, TutorialSoftConfig> _group_config => field ??= GetAll().Values.ToDicList(row => row.group);
    private DicList<(TutorialGroup, string), TutorialSoftConfig> _ui_group_config =>
        field ??= GetAll().Values.ToDicList(row => (row.group, row.ui_base_name));

    /// <summary>The group's steps, or null if it has none.</summary>
    public IReadOnlyList<TutorialSoftConfig>? GetGroup(TutorialGroup group) => _group_config[group];

    /// <summary>The group's steps on a window, or null if it has none there.</summary>
    public IReadOnlyList<TutorialSoftConfig>? GetGroup(TutorialGroup group, string ui_base_name) => _ui_group_config[(group, ui_base_name)];
}
