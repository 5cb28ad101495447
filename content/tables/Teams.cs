using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>Teams for players who don't want to think. The easiest ones come first.</summary>
public sealed class Teams : TableContent
{
    public override IEnumerable<object> Rows() =>
    [
        Team(1, "新手野餐队", "basket", MoldingDifficultyType.Simple, TeamRecommendType.A, "嫩芽芽清小怪，泡泡鱼拖住大的，滚滚刺顺手捡钱"),
        Team(2, "雷雨乐团", "musical-notes", MoldingDifficultyType.Medium, TeamRecommendType.S, "跑调雪人冻住全场，电光鼠和噼啪鼠负责放电"),
        Team(3, "篝火晚会", "fire", MoldingDifficultyType.Medium, TeamRecommendType.SS, "火系精灵越多，菲尼克斯烧得越旺"),
        Team(4, "深夜恐龙馆", "t-rex", MoldingDifficultyType.Difficulty, TeamRecommendType.SSS, "熬夜枭管夜宵，赤克斯管首领，敲出咕咕龙就稳了"),
    ];

    private static HeroRecommendTeamConfig Team(
        int id, string name, string icon, MoldingDifficultyType difficulty, TeamRecommendType grade, string text) =>
        new() { id = id, _team_name_key = name, team_icon = icon, molding_difficulty = difficulty, recommend = grade, _des_key = text };
}
