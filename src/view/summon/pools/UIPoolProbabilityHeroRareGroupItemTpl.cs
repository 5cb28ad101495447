/*
 * Lists a pool's rarities with their chances and the heroes of each. ShowPoolOdds makes one
 * OpenParam per weight row and has ReplaceTpls build a group from each. The group's BeforeShow
 * passes title and ids to Show, which fills hero_group with one item per hero in the same way.
 */
using System.Globalization;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A rarity with its chance and its heroes.</summary>
[UIAlias]
public sealed class UIPoolProbabilityHeroRareGroupItemTpl : Entity
{
    [Ref] public Node hero_group;
    [Ref("Text_probablity")] public Text text_probablity;

    public sealed record OpenParam(string title, IEnumerable<int>? hero_cids) : IUIParam;
}

public static class UIPoolProbabilityHeroRareGroupItemTplSystem
{
    /// <summary>Fills the column of a scroll view with a pool's rarities, the rarest first.</summary>
    public static async Task ShowPoolOdds(this UIBase window, Node column, int pool_id, IReadOnlyList<int>? up_hero = null)
    {
        // The chance is a fraction: 0.025 becomes 2.5. Rounding to seven digits hides the remains
        // of binary arithmetic, as 0.07 * 100 in double is 7.000000000000001 but prints as 7.
        // Featured heroes replace the full list for Mythic only, and an empty list counts as none.
        // Nothing is sorted here, so the order is that of the weight list.
        var groups = from share in HeroSummonPoolWeightConfigCategory.Instance.GetPoolWeightList(pool_id) ?? []
                     let percent = (share.chance * 100).ToString("G7", CultureInfo.InvariantCulture)
                     let is_featured = share.rare == UnitRare.Mythic && up_hero is { Count: > 0 }
                     select new UIPoolProbabilityHeroRareGroupItemTpl.OpenParam(
                         new LocalizeKey("{0}{1}%").Format(share.rare.LangRare(), percent),
                         is_featured ? up_hero : HeroConfigCategory.Instance.GetRareToCidConfigs(share.rare));
        await window.ReplaceTpls<UIPoolProbabilityHeroRareGroupItemTpl>(column, groups, "rare_group");
        // 1 is the top of a scroll view. This comes after the groups are in place, since they
        // change the height of the content.
        column.GetAbove<ScrollView>()?.VerticalNormalizedPosition = 1;
    }

    public static Task Show(this UIPoolProbabilityHeroRareGroupItemTpl self, string title, IEnumerable<int>? hero_cids)
    {
        self.text_probablity.Value = title;
        // Ids without a config are dropped, and a null list leaves the title with no heroes under
        // it.
        var heroes = (hero_cids ?? []).Select(id => HeroConfigCategory.Instance.Get(id)).OfType<HeroConfig>();
        return self.ui.ReplaceTpls<UIPoolProbabilityHeroViewItemTpl>(
            self.hero_group, heroes.Select(hero => new UIPoolProbabilityHeroViewItemTpl.OpenParam(hero)), "hero");
    }
}

public sealed partial class UIPoolProbabilityHeroRareGroupItemTplLifeCycle
    : ATutorialLifeCycle<UIPoolProbabilityHeroRareGroupItemTpl, UIPoolProbabilityHeroRareGroupItemTpl.OpenParam>
{
    public override Task BeforeShow(UIPoolProbabilityHeroRareGroupItemTpl self, UIPoolProbabilityHeroRareGroupItemTpl.OpenParam param) =>
        self.Show(param.title, param.hero_cids);
}
