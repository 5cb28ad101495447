using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Leaves the login page: for a due tutorial, a running battle, the room of an invitation, or else the home page.</summary>
public sealed class EnterGame_LoginTask : ALoginTask
{
    public override LocalizeKey task_display_key => LocalizeKey.login_enter_game;

    public override async Task<bool> Run(UILoginPage page)
    {
        TADataSubmitUtils.SendTAEvent(TAEventName.db_enter_game);
        U8SDKManager.PostTAEvent(TAEventName.db_enter_game);
        var unanswered = HttpComponent.Instance.unanswered;
        await AdventureComponent.Instance.Load();
        // The adventures' page never asks for it again.
        if (HttpComponent.Instance.unanswered != unanswered) return false;
        // The missions were loaded before the chapters and adventures that their unlock rules ask about.
        MissionComponent.Instance.CheckRedDots();
        await LocalizeComponent.Instance.Load();

        if (!DirectOpen.is_used)
        {
            if (TutorialBattleStandalone.battle_01.NeedTutorial()) return true;
            if (await BattleCommand.FindSeat() is { Length: > 0 } seat && await RoomStartEventListener.Enter(seat)) return true;
            if (U8SDKManager.query_room_id is { Length: > 0 } room_id and not "0")
            {
                U8SDKManager.query_room_id = "";
                await UIComponent.Instance.ResetStack<UIEndlessAdventurePage>();
                await UIRoomWindowSystem.Open(await RoomCommand.Join(room_id));
                return true;
            }
        }
        await UIComponent.Instance.ResetStack<UIHomePage>();
        return true;
    }
}
