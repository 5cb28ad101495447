using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What a mail's row and its window show alike.</summary>
public static class MailView
{
    /// <summary>A title or body that begins with "#" names a text of the client.</summary>
    public static string Words(string text) => text.StartsWith('#') ? (string)LocalizeText.Alias2LocalizeKey(text[1..]) : text;

    /// <summary>The mail's items, ticked off once they have been taken.</summary>
    public static async Task ShowAttachments(this UIBase ui, Node row, MsgUserMail mail)
    {
        var things = mail.reward_have ? ThingParamUtil.ParseFromListString(mail.reward) : [];
        foreach (var cell in await ui.ReplaceTpls<UIThingTpl>(row, things, "thing")) cell.SetImageMask(mail.reward_received);
    }
}
