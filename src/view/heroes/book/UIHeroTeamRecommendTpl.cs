/*
 * Lists the teams that the game recommends and draws each of them. ShowRecommendedTeams replaces
 * what is in a node with one item for each row of the team table, and the BeforeShow of an item
 * runs RefreshUI. That sets the texts at once and then waits for the team's picture and its row of
 * heroes together.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A team that the game recommends.</summary>
[UIAlias]
public sealed class UIHeroTeamRecommendTpl : Entity
{
    [Ref] public ImageSwapper icon_recommend;
    [Ref] public Image img_position;
    [Ref] public Node hero_node;
    [Ref] public Text txt_des;
    [Ref] public Text txt_difficulty;
    [Ref] public Text txt_grade;
    [Ref] public Text txt_name;

    public sealed record OpenParam(HeroRecommendTeamConfig config) : IUIParam;
}

public static class UIHeroTeamRecommendTplSystem
{
    /// <summary>
    /// It extends UIBase and not one window, so any screen can put the list in a node of its own.
    /// The rows are neither sorted nor filtered.
    /// </summary>
    public static Task ShowRecommendedTeams(this UIBase ui, Node parent) => ui.ReplaceTpls<UIHeroTeamRecommendTpl>(
        parent, HeroRecommendTeamConfigCategory.Instance.GetAll().Values.Select(row => new UIHeroTeamRecommendTpl.OpenParam(row)));

    public static Task RefreshUI(this UIHeroTeamRecommendTpl self, UIHeroTeamRecommendTpl.OpenParam param)
    {
        var team = param.config;
        self.txt_name.Value = string.Format("【{0}】".Text(), team.team_name);
        self.txt_des.Value = team.des;
        // A difficulty other than these three leaves the text empty instead of failing.
        self.txt_difficulty.Value = team.molding_difficulty switch
        {
            MoldingDifficultyType.Simple => "容易成型".Text(),
            MoldingDifficultyType.Medium => "需要耐心".Text(),
            MoldingDifficultyType.Difficulty => "很难凑齐".Text(),
            _ => "",
        };
        self.txt_grade.Value = $"{team.recommend}";
        // The icons are counted from 0, so a grade of 1 takes icon 0.
        self.icon_recommend.Swap((int)team.recommend - 1);
        return Task.WhenAll(self.img_position.ShowAsync(self, team.team_icon), self.ui.ShowHeroRow(self.hero_node, team.hero_ids));
    }
}

public sealed partial class UIHeroTeamRecommendTplLifeCycle : ATutorialLifeCycle<UIHeroTeamRecommendTpl, UIHeroTeamRecommendTpl.OpenParam>
{
    public override Task BeforeShow(UIHeroTeamRecommendTpl self, UIHeroTeamRecommendTpl.OpenParam param) => self.RefreshUI(param);
}
