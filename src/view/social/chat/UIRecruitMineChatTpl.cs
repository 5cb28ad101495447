/*
 * Passes the chat message of the player's own recruit call from the open parameter to the row's
 * Show before the row appears; everything else about the line comes from RecruitLine.
 */
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The player's own call for a partner.</summary>
[UIAlias]
public sealed class UIRecruitMineChatTpl : RecruitLine
{
    public sealed record OpenParam(ChannelChatData data) : IUIParam;
}

public sealed partial class UIRecruitMineChatTplLifeCycle : PlayerRowLifeCycle<UIRecruitMineChatTpl, UIRecruitMineChatTpl.OpenParam>
{
    public override Task BeforeShow(UIRecruitMineChatTpl self, UIRecruitMineChatTpl.OpenParam param) => self.Show(param.data);
}
