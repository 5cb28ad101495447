/*
 * Builds one node for each star above the hero's first and opens a skill tip when a link in a node
 * is tapped. Show stores the hero, hides the tip and replaces the nodes; JumpToStarSelect needs
 * those nodes and so comes after it. The owner has to set on_change, through which a borrowed node
 * switches the form before its tip appears.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What each of a hero's stars brings, with a tip for the skills among it.</summary>
[UIAlias]
public sealed class UIHeroStarListTpl : Entity
{
    [Ref("ScrollView_star")] public ScrollView scrollview_star;
    [Ref] public Node level_node;
    [Ref] public Node tip_root;

    public UIHeroSkillTipTpl tip;
    public ShownHero hero;
    public UIHeroLevelNodeTpl[] nodes = [];

    /// <summary>Asks the window to show the hero's other form.</summary>
    public Func<HeroConfig, Task> on_change;
}

public static class UIHeroStarListTplSystem
{
    private const float TipRise = 33;

    public static async Task Show(this UIHeroStarListTpl self, ShownHero hero)
    {
        self.hero = hero;
        self.tip.Hide();
        var table = HeroStarNodeConfigCategory.Instance;
        var other = hero.config.OtherForm();
        var nodes =
            from own in table.GetByHeroId(hero.config.id)
            where own.level > hero.first_star
            // A star that does nothing for this form does something for the other.
            let row = own is { result: null, desc: "" } && other != null ? table.GetByHeroId(other.id, own.level) ?? own : own
            select new UIHeroLevelNodeTpl.OpenParam(
                row, unlock: hero.star >= row.level, can_unlock: hero.star == row.level - 1 && hero.can_show_next,
                self._ShowSkillInfoTip, self.tip.Hide, row == own ? null : () => self.on_change(other!));
        // The query is lazy, so its rows are chosen while the nodes are built. With star 3
        // reached, level 3 is unlocked and level 4 can be unlocked if can_show_next holds.
        self.nodes = await self.ui.ReplaceTpls<UIHeroLevelNodeTpl>(self.level_node, nodes, "skill_node");
    }

    /// <summary>Scrolls to the star that was reached last.</summary>
    public static void JumpToStarSelect(this UIHeroStarListTpl self)
    {
        var list = self.level_node;
        // Positions and sizes are read below, so the new nodes must be laid out first.
        Layout.Rebuild(list);
        var node = self.nodes.LastOrDefault(node => !node.IsDisposed && node.config.level <= self.hero.star)?.ui.gameobject;
        var top = node == null ? 0 : -node.LocalPosition.Y - node.Rect.Max.Y;
        self.scrollview_star.StopMovement();
        // Puts the node's upper edge at the top of the view, within the list's ends. For a list of
        // 900 in a view of 500, a top of 260 stays 260, but 700 becomes 400. A list shorter than
        // the view stays at 0.
        list.AnchoredPosition = new Vector2(0, Math.Max(0, Math.Min(top, list.Size.Y - self.scrollview_star.Node.Size.Y)));
    }

    private static void _ShowSkillInfoTip(this UIHeroStarListTpl self, int index, Vector2 position)
    {
        // After a redirect, self.hero is already the other form, so the index counts among that
        // form's skills. An index out of range opens no tip.
        if (!self.IsDisposed && self.hero.Skills().ElementAtOrDefault(index) is { } skill) self.tip.Show(skill, position.Y, TipRise);
    }
}

public sealed partial class UIHeroStarListTplLifeCycle : ATutorialLifeCycle<UIHeroStarListTpl>
{
    public override async Task AwakeAfterBinding(UIHeroStarListTpl self) =>
        self.tip = await self.ui.AddTpl<UIHeroSkillTipTpl>(self.tip_root);
}
