/*
 * Lists six ready-made teams of four heroes, each built by Team from one line of data.
 */
using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>Teams for players who don't want to think. The easiest ones come first.</summary>
public sealed class Teams : TableContent
{
    /// <summary>
    /// The game sees the rows in this order, so a new team belongs among those of its difficulty,
    /// not simply at the end. The texts mention heroes of the team by name or by what they do, so
    /// swapping an id may call for a new text.
    /// </summary>
    public override IEnumerable<object> Rows() =>
    [
        Team(1, "新手野餐队", "basket", MoldingDifficultyType.Simple, TeamRecommendType.A, [1001, 1002, 2001, 3007],
            "嫩芽芽清小怪，泡泡鱼拖住大的，滚滚刺顺手捡钱"),
        Team(2, "雷雨乐团", "musical-notes", MoldingDifficultyType.Medium, TeamRecommendType.S, [5013, 4001, 3007, 4005],
            "跑调雪人让全场晕头转向，电光鼠和噼啪鼠负责放电"),
        Team(3, "篝火晚会", "fire", MoldingDifficultyType.Medium, TeamRecommendType.SS, [5016, 5011, 4004, 3001],
            "火系精灵越多，菲尼克斯烧得越旺"),
        Team(4, "水上乐园", "water-wave", MoldingDifficultyType.Medium, TeamRecommendType.SS, [5002, 3003, 2001, 1004],
            "水枪海豚和泡泡鱼让敌人慢下来，泡泡豚专挑慢的扎"),
        Team(5, "重量级选手", "1st-place-medal", MoldingDifficultyType.Difficulty, TeamRecommendType.SS, [5001, 4004, 4005, 4003],
            "雷鼓猩打拍子，泰坦按住首领，剩下的交给牙齿"),
        Team(6, "深夜恐龙馆", "t-rex", MoldingDifficultyType.Difficulty, TeamRecommendType.SSS, [5015, 5011, 5009, 4002],
            "熬夜枭管夜宵，赤克斯管首领，敲出咕咕龙就稳了"),
    ];

    /// <summary>
    /// Name and text are plain Chinese keys here; their English has to be in the folder of texts,
    /// because nothing registers it through Text.
    /// </summary>
    private static HeroRecommendTeamConfig Team(
        int id, string name, string icon, MoldingDifficultyType difficulty, TeamRecommendType grade, int[] heroes, string text) => new()
        {
            id = id,
            _team_name_key = name,
            team_icon = icon,
            molding_difficulty = difficulty,
            recommend = grade,
            hero_ids = heroes,
            _des_key = text,
        };
}
