using System.Numerics;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What one star brings. The skills in its text are links.</summary>
[UIAlias]
public sealed class UIHeroLevelNodeTpl : Entity
{
    [Ref] public Node img_lock;
    [Ref] public ImageSwapper img_bg;
    [Ref] public Node hero_star_tpl;
    [Ref] public Text text_desc;

    public UIHeroUpgradeStarTpl hero_upgrade_star_tpl;
    public OpenParam param;

    public HeroStarNodeConfig config => param.config;

    /// <param name="unlock">The star is reached.</param>
    /// <param name="can_unlock">It is the next one, and within reach.</param>
    /// <param name="click_node_callback">Gets a link's place among the hero's skills, from 0, and the node's place in the world.</param>
    /// <param name="redirect_callback">For a node that is borrowed from the other form: switches to it before a link opens.</param>
    /// <param name="click_callback">Gets the same link first, for a creator that needs no place.</param>
    public sealed record OpenParam(
        HeroStarNodeConfig config, bool unlock, bool can_unlock, Action<int, Vector2>? click_node_callback = null,
        Action? click_empty_callback = null, Func<Task>? redirect_callback = null, Action<int>? click_callback = null) : IUIParam;
}

public static class UIHeroLevelNodeTplSystem
{
    private static readonly Color alpha_color = Color.White.WithAlpha(0.5f);

    public static void Refresh(this UIHeroLevelNodeTpl self, UIHeroLevelNodeTpl.OpenParam param)
    {
        self.param = param;
        self.hero_upgrade_star_tpl.Refresh(param.config.level);
        self.text_desc.Value = param.config.desc;
        ShowState(self.img_bg, self.img_lock, param.unlock, param.can_unlock);
    }

    /// <param name="link">"idx_2" for the hero's second skill, "none" for a tap beside every link.</param>
    public static async Task HandleLink(this UIHeroLevelNodeTpl self, string link)
    {
        // A redirect destroys this node.
        var param = self.param;
        var position = self.ui.gameobject.Position.AsVector2();
        if (link == "none") param.click_empty_callback?.Invoke();
        if (!link.Contains("idx") || !int.TryParse(link.Split('_')[^1], out var number)) return;
        if (param.redirect_callback is { } redirect)
        {
            await redirect();
            await Wait.NextFrame();
        }
        param.click_callback?.Invoke(number - 1);
        param.click_node_callback?.Invoke(number - 1, position);
    }

    internal static void ShowState(ImageSwapper background, Node lock_mark, bool unlock, bool can_unlock)
    {
        lock_mark.Active = !unlock;
        var look = can_unlock ? 1
            : unlock ? 0
            : 2;
        background.Swap(look);
        background.Color = unlock ? alpha_color : Color.White;
    }
}

public sealed partial class UIHeroLevelNodeTplLifeCycle : ATutorialLifeCycle<UIHeroLevelNodeTpl, UIHeroLevelNodeTpl.OpenParam>
{
    public override async Task AwakeAfterBinding(UIHeroLevelNodeTpl self) =>
        self.hero_upgrade_star_tpl = await self.ui.AddTpl<UIHeroUpgradeStarTpl>(self.hero_star_tpl);

    public override Task BeforeShow(UIHeroLevelNodeTpl self, UIHeroLevelNodeTpl.OpenParam param)
    {
        self.Refresh(param);
        return Task.CompletedTask;
    }
}

public sealed class UIHeroLevelNode_TxtMeshProLinkClick : AUIEvent<UIHeroLevelNodeTpl, TxtMeshProLinkClick>
{
    protected override Task Run(UIHeroLevelNodeTpl ui, TxtMeshProLinkClick args) =>
        args.instance_id == ui.text_desc.Node.Id ? ui.HandleLink(args.param) : Task.CompletedTask;
}
