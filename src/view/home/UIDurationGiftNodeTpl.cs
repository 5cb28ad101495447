/*
 * Shows one reward icon of a gift with a plus sign before it, which is left out for the first so
 * that three rewards are joined by two.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One reward of a timed gift, joined to the one before by a plus.</summary>
[UIAlias]
public sealed class UIDurationGiftNodeTpl : Entity
{
    [Ref] public Image img_add;
    [Ref] public Node thing_node;

    public UIThingTpl thing_tpl;

    public sealed record OpenParam(ThingParam param, bool first) : IUIParam;
}

public sealed partial class UIDurationGiftNodeTplLifeCycle : ATutorialLifeCycle<UIDurationGiftNodeTpl, UIDurationGiftNodeTpl.OpenParam>
{
    /// <summary>
    /// The icon is made once here, and each show only refills it.
    /// </summary>
    public override async Task AwakeAfterBinding(UIDurationGiftNodeTpl self) =>
        self.thing_tpl = await self.ui.AddTpl<UIThingTpl>(self.thing_node);

    public override Task BeforeShow(UIDurationGiftNodeTpl self, UIDurationGiftNodeTpl.OpenParam param)
    {
        self.img_add.Node.Active = !param.first;
        return self.thing_tpl.UpdateView(param.param);
    }
}
