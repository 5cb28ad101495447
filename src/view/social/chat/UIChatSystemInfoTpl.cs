/*
 * Shows one announcement as plain text, without sender, head or click; BeforeShow fills it from
 * the line it is given.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>An announcement.</summary>
[UIAlias]
public sealed class UIChatSystemInfoTpl : Entity
{
    [Ref] public Text txt_sys_message;

    public sealed record OpenParam(ChannelChatData data) : IUIParam;
}

public sealed partial class UIChatSystemInfoTplLifeCycle : ATutorialLifeCycle<UIChatSystemInfoTpl, UIChatSystemInfoTpl.OpenParam>
{
    public override Task BeforeShow(UIChatSystemInfoTpl self, UIChatSystemInfoTpl.OpenParam param)
    {
        // The content is assigned as it came, without the Literal call that player names go
        // through.
        self.txt_sys_message.Value = param.data.Content;
        return Task.CompletedTask;
    }
}
