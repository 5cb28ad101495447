/*
 * Shows the icon and description of one talent, whose id arrives in OpenParam: BeforeShow hands it
 * to UpdateView and returns that task, so the icon's loading belongs to the showing.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Celebrates the talent that was just activated.</summary>
[UIAlias]
public sealed class UITrainerTalentUpWindow : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref] public Image ige_icon;
    [Ref] public Node obj_item;
    [Ref] public Text txt_desc;

    public sealed record OpenParam(int talent_id) : IUIParam;
}

public static class UITrainerTalentUpWindowSystem
{
    public static Task UpdateView(this UITrainerTalentUpWindow self, int talent_id)
    {
        var talent = TalentConfigCategory.Instance.Get(talent_id);
        // An id without a config hides the item, empties the text and passes a null icon on. The
        // scale then stays as it was.
        self.obj_item.Active = talent != null;
        if (talent != null) self.obj_item.LocalScale = talent.IconScale();
        self.txt_desc.Value = talent?.desc ?? "";
        // Scale and text are already set when this task starts; it covers the icon alone.
        return self.ige_icon.ShowAsync(self, talent?.icon);
    }

    public static Task OnClickBtn_Close(this UITrainerTalentUpWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UITrainerTalentUpWindowLifeCycle
    : ATutorialLifeCycle<UITrainerTalentUpWindow, UITrainerTalentUpWindow.OpenParam>
{
    public override Task BeforeShow(UITrainerTalentUpWindow self, UITrainerTalentUpWindow.OpenParam param) =>
        self.UpdateView(param.talent_id);
}
