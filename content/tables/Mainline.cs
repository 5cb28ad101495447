/*
 * Turns the ordered titles into a chain of rows, in which the position alone sets id, successor,
 * missions, award and bonuses.
 */
using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>The titles that a summoner earns one after the other. Each makes all heroes a little better.</summary>
public sealed class Mainline : TableContent
{
    private static readonly (string Name, string Icon)[] Titles =
    [
        ("训练营学徒", "seedling"),
        ("草地巡守", "sunflower"),
        ("森林向导", "evergreen-tree"),
        ("山谷斥候", "spider-web"),
        ("古堡访客", "castle"),
        ("火山勇者", "volcano"),
        ("海湾船长", "anchor"),
        ("魔球克星", "bowling"),
        ("传说召唤师", "magic-wand"),
        ("神话大师", "dragon"),
    ];

    /// <summary>
    /// The last title's next is 0. The tokens use whole-number division: i = 3 gives 1 + 9 / 8 = 2,
    /// and i = 9 gives 1 + 81 / 8 = 11.
    /// </summary>
    public override IEnumerable<object> Rows() => Titles.Select((title, i) => new MainlineConfig
    {
        id = i + 1,
        next = i + 1 == Titles.Length ? 0 : i + 2,
        _name_key = title.Name,
        mission_group = MissionGroup.Mainline1 + i,
        award = [Crystals(50 + 10 * i), Money(MoneyType.RecruitToken, 1 + i * i / 8)],
        icon = title.Icon,
        atk = 20 * i,
        crit = 5 * i,
        crit_growth = 15 * i,
    });
}
