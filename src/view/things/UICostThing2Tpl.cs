/*
 * Shows one needed material against what the player owns and opens its details on a tap.
 * UpdateView stores the cost, picks one of three picture slots by kind, writes the figures and
 * loads the pictures; OnClickBtn_Bg later reads the stored cost. Nothing here watches the owned
 * amount, so UpdateView must be called again after a change.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A material that an upgrade needs: a cell with "owned/needed", red while there is too little.</summary>
[UIAlias]
public sealed class UICostThing2Tpl : Entity
{
    [Ref("Btn_Bg"), Click] public Button btn_bg;
    [Ref] public Image icon_face;
    [Ref] public Image icon_frame;
    [Ref("Ige_Icon")] public Image ige_icon;
    [Ref("Txt_Count")] public Text txt_count;

    public ThingParam? thing;
}

public static class UICostThing2TplSystem
{
    public static Task UpdateView(this UICostThing2Tpl self, ThingParam? cost)
    {
        // Null leaves the cell as it was, including the item that a tap opens.
        if (cost == null) return Task.CompletedTask;
        self.thing = cost;
        var icon = cost.thing_type switch
        {
            ThingType.UserFace => self.icon_face,
            ThingType.UserFaceFrame => self.icon_frame,
            _ => self.ige_icon,
        };
        // An earlier call may have used another slot, so the two not chosen are switched off.
        foreach (var slot in new[] { self.ige_icon, self.icon_face, self.icon_frame }) slot.Node.Active = slot == icon;
        var have = ThingUtil.GetUserCount(cost.thing_type, cost.GetThingId());
        var need = cost.GetCount();
        // The raw numbers are compared, since shortened ones could look equal.
        self.txt_count.ShowPrice($"{Short(have)}/{Short(need)}", have >= need);
        return Task.WhenAll(
            self.btn_bg.Picture().ShowAsync(self, ThingUtil.GetQualityBgPath(cost.thing_type, cost.GetQuality())),
            icon.ShowAsync(self, cost.GetIcon()));

        static string Short(long number) => NewNumberFormatUtil.FromNumber(number, NumberFormatType.UNIT);
    }

    public static Task OnClickBtn_Bg(this UICostThing2Tpl self) =>
        self.thing is { } thing ? ThingUtil.OpenThingDetailWindow(self.ui, thing.thing_type, thing.GetThingId()) : Task.CompletedTask;
}

public sealed partial class UICostThing2TplLifeCycle : ATutorialLifeCycle<UICostThing2Tpl>;
