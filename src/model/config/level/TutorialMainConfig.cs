using System.Globalization;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// One step of the tour of the home page: a piece of story, or a hand on the button to tap. The steps of a group belong together;
/// groups run in stored order.
/// </summary>
public sealed class TutorialMainConfig
{
    [Key] public int id;
    /// <summary>The next group may follow at once.</summary>
    public bool next;
    [Min(1)] public int group_id;
    public bool is_white_mask;
    public bool is_story;
    /// <summary>The group is done after this step. Until then it starts all over when the player comes back.</summary>
    public bool is_save;
    public string _text_title_key;
    public string _text_content_key;
    /// <summary>Where the bubble is, or how far from the button: "x|y".</summary>
    [Matches(@"(-?\d+\|-?\d+)?")] public string position;
    /// <summary>Where the hand points: 1 up, 2 down, 3 left, 4 right. Else down.</summary>
    [Min(0), Max(4)] public int direction;
    /// <summary>The first step's is the group's: so many battles come first.</summary>
    public int condition;
    /// <summary>Milliseconds before the step, and again for a story.</summary>
    [Min(0)] public int text_time;
    /// <summary>The window that has the button; if empty, the first template names it.</summary>
    public string base_name;
    /// <summary>The templates on the way to the button, with their numbers if not 0: "UIMenuTpl|UIEntryTpl:2".</summary>
    [Matches(@"(\w+(:\d+)?(\|\w+(:\d+)?)*)?")] public string tpl_name;
    public string btn_name;

    public string text_title => _text_title_key.Text();
    public string text_content => _text_content_key.Text();

    /// <summary>The bubble's place; 0 where none is given.</summary>
    public (float x, float y) GetPosition() => (position ?? "").Split('|') is [var x, var y] ? (Number(x), Number(y)) : default;

    public IReadOnlyList<TutorialTplDesc> GetTpls() => string.IsNullOrEmpty(tpl_name) ? [] : [.. tpl_name.Split('|').Select(Tpl)];

    private static TutorialTplDesc Tpl(string text) => text.Split(':') is [var name, var idx] ? new(name, Number(idx)) : new(text, 0);

    private static int Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;
}

public sealed class TutorialMainConfigCategory : KeyedCategory<TutorialMainConfigCategory, int, TutorialMainConfig>
{
    private const int Never = 999;

    private DicList<int, TutorialMainConfig> _configs => field ??= GetAll().Values.ToDicList(row => row.group_id);

    public IReadOnlyList<TutorialMainConfig> GetGroupConfigs(int group_id) => _configs[group_id] ?? [];

    /// <summary>The number of battles after which the group may start.</summary>
    public int GetCondition(int group) => GetGroupConfigs(group) is [var first, ..] ? first.condition : Never;

    public List<int> GetAllgroupids() => [.. _configs.Keys];
}
