/*
 * Provides a tab that knows only its number and two panels for its look. BeforeShow takes the
 * number from the parameter, a tap publishes it as ToggleSelect, and SetSelectState switches the
 * panels.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>A tab that publishes its number when tapped. Its owner writes the caption and sets the look.</summary>
[UIAlias]
public sealed class UICommonToggleTpl : Entity
{
    [Ref("Btn_Click"), Click] public Button btn_click;
    [Ref("Panel_Select")] public Node panel_select;
    [Ref("Panel_Unselect")] public Node panel_unselect;
    [Ref("Txt_Name")] public Text txt_name;

    public int type;

    public sealed record OpenParam(int type) : IUIParam;
}

public static class UICommonToggleTplSystem
{
    /// <summary>
    /// Keeps just one of the two panels active.
    /// </summary>
    public static void SetSelectState(this UICommonToggleTpl self, bool select)
    {
        self.panel_select.Active = select;
        self.panel_unselect.Active = !select;
    }

    /// <summary>
    /// A tap leaves the look alone; it changes when SetSelectState is called.
    /// </summary>
    public static void OnClickBtn_Click(this UICommonToggleTpl self) => Game.EventSystem.PublishSync(new ToggleSelect(self.type));
}

public sealed partial class UICommonToggleTplLifeCycle : ATutorialLifeCycle<UICommonToggleTpl, UICommonToggleTpl.OpenParam?>
{
    public override Task BeforeShow(UICommonToggleTpl self, UICommonToggleTpl.OpenParam? param)
    {
        // Without a parameter the number stays as it was, 0 on a new instance.
        if (param != null) self.type = param.type;
        return Task.CompletedTask;
    }
}
