/*
 * Spreads the chat phrases over two containers and holds the cool-down check. BeforeShow runs
 * Refresh, which gives each phrase a function that closes this window. The phrases call
 * CheckCoolDown before they send, and the time it reads is the one they write.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The phrases that partners can say to each other.</summary>
[UIAlias]
public sealed class UIBattleChatWindow : Entity
{
    [Ref("Close_Btn"), Click] public Button close_btn;
    [Ref("Bottom_Close"), Click] public Empty4Raycast bottom_close;
    [Ref] public Node chat_h1;
    [Ref] public Node chat_h2;
}

public static class UIBattleChatWindowSystem
{
    public static async Task Refresh(this UIBattleChatWindow self)
    {
        var window = self.ui;
        var phrases = BattleChatConfigCategory.Instance.GetAll().Keys
            .Select(id => new UIBattleChatMsgTpl.OpenParam(id, () => UIComponent.Instance.Close(window))).ToArray();
        // The half is rounded down: of 7 phrases 3 go here and 4 into chat_h2, and a single phrase
        // goes into chat_h2.
        await window.ReplaceTpls<UIBattleChatMsgTpl>(self.chat_h1, phrases[..(phrases.Length / 2)], "items");
        await window.ReplaceTpls<UIBattleChatMsgTpl>(self.chat_h2, phrases[(phrases.Length / 2)..], "items");
    }

    /// <summary>Whether the last phrase is long enough ago. If not, the player is told.</summary>
    public static bool CheckCoolDown()
    {
        var sent = PlayerCurrent.player.GetComponent<BattleChatComponent>().send_time;
        // Both times come from TimeUtil.Now, so battle_chat_cd has to be in its unit. A gap
        // exactly as long as the limit is still refused.
        if (TimeUtil.Now() - sent > GlobalConfigCategory.Single.battle_chat_cd) return true;
        UIUtils.AutoAlert("消息发送过于频繁".Text());
        return false;
    }

    public static Task OnClickClose_Btn(this UIBattleChatWindow self) => UIComponent.Instance.Close(self.ui);

    public static Task OnClickBottom_Close(this UIBattleChatWindow self) => self.CloseWithClick();
}

public sealed partial class UIBattleChatWindowLifeCycle : ATutorialLifeCycle<UIBattleChatWindow>
{
    public override Task BeforeShow(UIBattleChatWindow self, IUIParam? param) => self.Refresh();
}
