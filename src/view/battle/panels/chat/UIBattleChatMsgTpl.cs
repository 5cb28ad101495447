/*
 * Draws one chat phrase with its send button. BeforeShow takes over the id and the follow-up
 * function. A click checks the cool-down, notes the time, queues the phrase in the player's own
 * chat component, runs the function and then sends the phrase to the battle.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One phrase to send.</summary>
[UIAlias]
public sealed class UIBattleChatMsgTpl : Entity
{
    [Ref, Click] public Button btn_send;
    [Ref] public Text txt_content;

    public int content_id;
    public Func<Task> click_func;

    /// <summary>The function runs once the phrase is accepted.</summary>
    public sealed record OpenParam(int id, Func<Task> click_func) : IUIParam;
}

public static class UIBattleChatMsgTplSystem
{
    public static async Task OnClickbtn_send(this UIBattleChatMsgTpl self)
    {
        if (!UIBattleChatWindowSystem.CheckCoolDown()) return;
        var chat = PlayerCurrent.player.GetComponent<BattleChatComponent>();
        // Noted before the first await, so a quick second click already meets the cool-down.
        chat.send_time = (int)TimeUtil.Now();
        chat.Enqueue(self.content_id, chat.send_time);
        // Read before click_func, which closes the chat window around this phrase, so nothing
        // after it depends on self.
        var battle_id = Room.Instance.battle_id;
        var phrase = self.content_id;
        await self.click_func();
        if (!string.IsNullOrEmpty(battle_id)) await BattleCommand.SendChat(battle_id, phrase);
    }
}

public sealed partial class UIBattleChatMsgTplLifeCycle : ATutorialLifeCycle<UIBattleChatMsgTpl, UIBattleChatMsgTpl.OpenParam>
{
    public override Task BeforeShow(UIBattleChatMsgTpl self, UIBattleChatMsgTpl.OpenParam param)
    {
        self.content_id = param.id;
        self.click_func = param.click_func;
        self.txt_content.Value = BattleChatConfigCategory.Instance.Get(param.id)!.content;
        return Task.CompletedTask;
    }
}
