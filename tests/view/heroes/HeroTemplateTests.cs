/*
 * Checks hero templates on their own, away from the screens that normally hold them. Make signs
 * in, opens the battle line-up window and creates the wanted template under that window's root
 * object. The tests then feed it stars, levels or links, and read image indexes, texts and
 * callbacks straight from the instance.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

public sealed class HeroTemplateTests : HeroScreens
{
    private T Make<T>(IUIParam? param = null) where T : Entity
    {
        SignIn();
        var window = Finish(UI.Open<UIBattleLineUpWindow>());
        return Finish(window.ui.CreateTpl<T>(window.ui.gameobject, param));
    }

    [Fact]
    public void Stars_fill_five_pips_with_a_colour_for_each_round()
    {
        // A round is five stars: 7 stars fill the first round and two pips of the second, hence
        // 22111, and 15 fill three rounds, hence 33333.
        var all = Make<UIHeroStarTpl>();
        var reached = Finish(all.ui.CreateTpl<UIHeroUpgradeStarTpl>(all.ui.gameobject));
        // A count that no hero can have changes nothing.
        foreach (var (star, pips, shown) in new[] { (0, "00000", "0"), (3, "11100", "111"), (7, "22111", "22111"), (16, "22111", "22111"),
                     (15, "33333", "33333"), (2, "11000", "11") })
        {
            // Both templates are kept from row to row, so the order of the rows counts: 16 expects
            // exactly what 7 left behind.
            all.Refresh(star);
            reached.Refresh(star);
            Assert.Equal((pips, shown), (Pips(all.star_1), Pips(reached.star_1)));
        }

        // Goes up to the parent of the first pip and joins the indexes of the visible ones, so 3
        // stars read 11100 on one template and 111 on the other.
        static string Pips(ImageSwapper first) =>
            string.Concat(first.Node.Parent!.GetAllBelow<ImageSwapper>(hidden: false).Select(pip => pip.index));
    }

    [Theory]
    [InlineData(true, false, 0)]
    [InlineData(false, true, 1)]
    [InlineData(false, false, 2)]
    public void A_level_shows_its_whole_percent_and_whether_it_is_reached(bool unlock, bool can_unlock, int background)
    {
        // The addon counts tenths of a percent, and the text cuts the fraction off instead of
        // rounding: 155 becomes 15%.
        var level = new HeroLevelConfig { level = 7, attack_damage_addon = 155 };
        var node = Make<UIHeroLevelUpNodeTpl>(new UIHeroLevelUpNodeTpl.OpenParam(level, unlock, can_unlock));
        Assert.Equal(("LV.7", "攻击力 + 15%"), (TextOf(node, "text_level_up"), TextOf(node, "text_desc")));
        Assert.Equal((!unlock, background), (node.img_lock.Active, node.img_bg.index));
    }

    [Fact]
    public void A_star_tells_its_creator_which_link_was_tapped()
    {
        var node = Make<UIHeroStarTpl>();
        List<string> told = [];
        var star = Finish(node.ui.CreateTpl<UIHeroLevelNodeTpl>(node.ui.gameobject, new UIHeroLevelNodeTpl.OpenParam(
            HeroStarNodeConfigCategory.Instance.GetByHeroId(Fenix, 2)!, unlock: true, can_unlock: false,
            click_node_callback: (index, _) => told.Add($"node {index}"), click_empty_callback: () => told.Add("beside"),
            click_callback: index => told.Add($"link {index}"))));
        // The number after "idx_" counts from one and the callbacks from zero, so 12 is told as
        // 11, to the link's callback before the node's. The other three links together add a
        // single "beside".
        foreach (var link in new[] { "a_idx_12", "idx_", "shop_3", "none" }) Finish(star.HandleLink(link));
        Assert.Equal(["link 11", "node 11", "beside"], told);
    }
}
