/*
 * Draws what chat bubbles have in common: it hides the content area for a FACE line, sets the text
 * literally and leaves head and name to ShowSender, whose task it returns.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What a player has said, beside his head.</summary>
public abstract class ChatBubble : PlayerRow
{
    [Ref("Ige_ContentArea")] public Node ige_contentarea;
    [Ref] public Text txt_content;
}

public static class ChatBubbleSystem
{
    public static Task Show(this ChatBubble self, ChannelChatData data)
    {
        self.ige_contentarea.Active = data.ChatContentType != ChatContentType.FACE;
        self.txt_content.Value = data.Content.Literal();
        return self.ShowSender(data);
    }
}
