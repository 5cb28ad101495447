/*
 * Draws a step's name and icon and reports a tap as MainlineStepSelectEvent, leaving the reaction
 * to whoever listens. The config comes from OpenParam in BeforeShow or from a direct call of Show;
 * until then it is null.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The medal of one step of the mainline. Without a parameter it waits for <c>Show</c>.</summary>
[UIAlias]
public sealed class UIMainlineStepTpl : Entity
{
    [Ref("Empty_Btn"), Click] public Empty4Raycast empty_btn;
    [Ref] public Image img_highlight;
    [Ref] public Image img_icon;
    [Ref("Text_name")] public Text text_name;

    public MainlineConfig? config;

    public sealed record OpenParam(MainlineConfig config) : IUIParam;
}

public static class UIMainlineStepTplSystem
{
    public static Task Show(this UIMainlineStepTpl self, MainlineConfig config)
    {
        self.config = config;
        self.text_name.Value = config.name;
        return self.img_icon.ShowAsync(self, config.icon);
    }

    /// <summary>
    /// Compares with the id of the stored config, so Show should come first. With no config the
    /// comparison is with null, which is false, and the highlight goes off.
    /// </summary>
    public static void Select(this UIMainlineStepTpl self, int step) => self.img_highlight.Node.Active = step == self.config?.id;

    public static void OnClickEmpty_Btn(this UIMainlineStepTpl self)
    {
        AudioComponent.Play(SoundType.click_btn);
        // The sound plays in any case, but the event needs an id and is held back while there is
        // no config.
        if (self.config != null) EventSystem.Instance.PublishSync(new MainlineStepSelectEvent(self.config.id));
    }
}

public sealed partial class UIMainlineStepTplLifeCycle : ATutorialLifeCycle<UIMainlineStepTpl, UIMainlineStepTpl.OpenParam?>
{
    public override Task BeforeShow(UIMainlineStepTpl self, UIMainlineStepTpl.OpenParam? param) =>
        param == null ? Task.CompletedTask : self.Show(param.config);
}
