/*
 * Wraps one of the player's own chat lines as a row; TalkPanelSystem.Bubble picks it when IsSelf
 * holds, and BeforeShow fills it through Show.
 */
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A line of the player's own.</summary>
[UIAlias]
public sealed class UIChatMineInfoTpl : ChatBubble
{
    public sealed record OpenParam(ChannelChatData data) : IUIParam;
}

public sealed partial class UIChatMineInfoTplLifeCycle : PlayerRowLifeCycle<UIChatMineInfoTpl, UIChatMineInfoTpl.OpenParam>
{
    public override Task BeforeShow(UIChatMineInfoTpl self, UIChatMineInfoTpl.OpenParam param) => self.Show(param.data);
}
