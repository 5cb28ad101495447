/*
 * Shows one world channel as an entry with its name and a mark for the joined one. Refresh stores
 * the id and the callback before the entry is shown, and a tap hands that id to the callback.
 * UIChatPanelWorldTpl supplies the callback and sets the mark once its entries are built.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One world channel in the chooser.</summary>
[UIAlias]
public sealed class UIChatWorldChannelTpl : Entity
{
    [Ref, Click] public Button button_switch;
    [Ref] public Node image_select;
    [Ref("Text_channel_name")] public Text text_channel_name;

    public string channel_id;
    public Func<string, Task> on_select;

    public sealed record OpenParam(string channel_id, Func<string, Task> on_select) : IUIParam;
}

public static class UIChatWorldChannelTplSystem
{
    public static void Refresh(this UIChatWorldChannelTpl self, UIChatWorldChannelTpl.OpenParam param)
    {
        (self.channel_id, self.on_select) = param;
        // Uses the same helper as the panel's title, so a channel reads alike in both places.
        self.text_channel_name.Value = UIChatHelper.GetWorldChannelName(param.channel_id);
    }

    /// <summary>
    /// Needs the id that Refresh stored. Null, for no joined channel, clears the mark.
    /// </summary>
    public static void SetSelect(this UIChatWorldChannelTpl self, string? selected) =>
        self.image_select.Active = self.channel_id == selected;

    public static Task OnClickbutton_switch(this UIChatWorldChannelTpl self) => self.on_select(self.channel_id);
}

public sealed partial class UIChatWorldChannelTplLifeCycle : ATutorialLifeCycle<UIChatWorldChannelTpl, UIChatWorldChannelTpl.OpenParam>
{
    public override Task BeforeShow(UIChatWorldChannelTpl self, UIChatWorldChannelTpl.OpenParam param)
    {
        self.Refresh(param);
        return Task.CompletedTask;
    }
}
