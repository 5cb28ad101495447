/*
 * Shows the age notice when the login page publishes AgeIndicationEventEvent and hides it again on
 * the close button, both through Show.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>For whom the game is made.</summary>
[UIAlias]
public sealed class UIAgeIndicationTpl : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref("Text_content_3_3_3")] public Text text_content_3_3_3;
    [Ref("Text_title_1_1_1")] public Text text_title_1_1_1;
}

public static class UIAgeIndicationTplSystem
{
    /// <summary>
    /// Switches the object of the parent UIBase, since this entity itself holds only references;
    /// the template therefore needs a UIBase as its parent.
    /// </summary>
    public static void Show(this UIAgeIndicationTpl self, bool is_show) => self.GetParent<UIBase>().gameobject.Active = is_show;

    public static void OnClickBtn_Close(this UIAgeIndicationTpl self) => self.Show(false);
}

public sealed class UIAgeIndicationTpl_AgeIndicationEventEvent_Listener : AUIEvent<UIAgeIndicationTpl, AgeIndicationEventEvent>
{
    protected override Task Run(UIAgeIndicationTpl ui, AgeIndicationEventEvent args)
    {
        ui.Show(args.Is_Show);
        return Task.CompletedTask;
    }
}
