using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A price: icon and amount, red while the player can't pay it.</summary>
[UIAlias]
public sealed class UICostThingTpl : Entity
{
    [Ref("Btn_Icon"), Click] public Button btn_icon;
    [Ref("Txt_Count")] public Text txt_count;

    public ThingType ThingType;
    public int id;

    /// <summary>Names the item for an owner that writes the price as a text.</summary>
    public record OpenParam(ThingType ThingType, int id) : IUIParam;
}

public static class UICostThingTplSystem
{
    private static readonly Color Lacking = new(1, 0, 0);

    /// <summary>Binds a price that is written on a button: a tap on its icon then counts for the button.</summary>
    public static Task<UICostThingTpl> AddButtonPrice(this UIBase ui, Node node, UICostThingTpl.OpenParam? param = null)
    {
        node.GetOrAdd<CanvasGroup>().CatchesHits = false;
        return ui.AddTpl<UICostThingTpl>(node, param);
    }

    public static Task UpdateView(this UICostThingTpl self, ThingParam? cost)
    {
        if (cost == null) return Task.CompletedTask;
        self.UpdateView($"{cost.GetCount()}", ThingUtil.CheckThingEnough(cost));
        return self.SetThing(cost.thing_type, cost.GetThingId());
    }

    public static void UpdateView(this UICostThingTpl self, string text, bool enough) => self.txt_count.ShowPrice(text, enough);

    /// <summary>Writes a price into any label with a halo, white or red.</summary>
    public static void ShowPrice(this Text label, string text, bool enough)
    {
        // Red figures are lost in a dark halo.
        var was_enough = label.Style.Halo != Color.White;
        if (enough != was_enough) label.Style = label.Style with { Halo = enough ? Palette.Colors["halo"] : Color.White };
        label.Value = text;
        label.Color = enough ? Color.White : Lacking;
    }

    public static Task OnClickBtn_Icon(this UICostThingTpl self) =>
        self.ThingType == ThingType.None ? Task.CompletedTask : ThingUtil.OpenThingDetailWindow(self.ui, self.ThingType, self.id);

    internal static Task SetThing(this UICostThingTpl self, ThingType type, int id)
    {
        self.ThingType = type;
        self.id = id;
        return type == ThingType.None ? Task.CompletedTask : self.btn_icon.Picture().ShowAsync(self, ThingUtil.GetIconPath(type, id));
    }
}

public sealed partial class UICostThingTplLifeCycle : ATutorialLifeCycle<UICostThingTpl>
{
    public override Task BeforeShow(UICostThingTpl self, IUIParam? param) =>
        param is UICostThingTpl.OpenParam open ? self.SetThing(open.ThingType, open.id) : Task.CompletedTask;

    public override Task AfterHide(UICostThingTpl self) => self.SetThing(ThingType.None, self.id);
}
