/*
 * Shows a text handed over by whoever opens the window. BeforeShow puts the parameter's string
 * into the text field as it is, and both the button and the area around the text end in the same
 * close call. AggrementConfig separately holds the keys of the two texts and looks them up.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Shows a long text: the terms of use, or how the game treats the player's data.</summary>
[UIAlias]
public sealed class UIAggrementWindow : Entity
{
    [Ref, Click] public Button btn_close;

    /// <summary>All around the text.</summary>
    [Ref("Close_Btn"), Click] public Empty4Raycast close_btn;
    [Ref] public Text content_txt;
}

public static class UIAggrementWindowSystem
{
    public static Task OnClickbtn_close(this UIAggrementWindow self) => UIComponent.Instance.Close(self.GetParent<UIBase>());

    public static Task OnClickClose_Btn(this UIAggrementWindow self)
    {
        AudioComponent.Play(SoundType.click_btn);
        return self.OnClickbtn_close();
    }
}

public sealed partial class UIAggrementWindowLifeCycle : ATutorialLifeCycle<UIAggrementWindow, OpenParamString>
{
    public override Task BeforeShow(UIAggrementWindow self, OpenParamString param)
    {
        self.content_txt.Value = param.value;
        return Task.CompletedTask;
    }
}

/// <summary>The keys of both texts.</summary>
public sealed class AggrementConfig
{
    public string _privacy;
    public string _user;

    /// <summary>
    /// Loaded from the built-in assets at the first access and kept in the property's own field for
    /// later ones.
    /// </summary>
    public static AggrementConfig instance => field ??= Assets.BuiltIn<AggrementConfig>(nameof(AggrementConfig));

    public string privacy => _privacy.Text();
    public string user => _user.Text();
}
