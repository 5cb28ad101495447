/*
 * Wraps a chat line written by somebody else as a row; TalkPanelSystem.Bubble picks it when IsSelf
 * is false, and BeforeShow fills it through Show.
 */
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Another player's line.</summary>
[UIAlias]
public sealed class UIChatOthersInfoTpl : ChatBubble
{
    public sealed record OpenParam(ChannelChatData data) : IUIParam;
}

public sealed partial class UIChatOthersInfoTplLifeCycle : PlayerRowLifeCycle<UIChatOthersInfoTpl, UIChatOthersInfoTpl.OpenParam>
{
    public override Task BeforeShow(UIChatOthersInfoTpl self, UIChatOthersInfoTpl.OpenParam param) => self.Show(param.data);
}
