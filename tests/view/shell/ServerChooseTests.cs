/*
 * Walks one player through the server list to a switch and a new start. Choosing the current
 * server or cancelling the question must change nothing. Confirming it must make the loop quit,
 * after which signing in again lands on entry 2 as a new user.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

public sealed class ServerChooseTests : RealGame
{
    [BothLanguages]
    public void A_switch_ends_the_game_and_the_next_start_is_on_the_other_server()
    {
        SignIn();
        Finish(SwitchServerComponent.Instance.GetServerList(DulmoSDKManager.Client_Id));
        var window = Finish(UI.Open<UIServerChooseWindow>());
        Shot("visited");
        var current = Assert.Single(Rows<UIServerChooseItemTpl>(window));
        Assert.True(IsVisible(current, "obj_now"));
        Hand.Click(current.btn_bg.Node);
        Play(0.5);
        Assert.False(UI.IsOpening<UIPopupWindow>());

        Tap(Rows<UIServerChooseGroupTpl>(window)[2], "btn_unselect");
        Shot("group");
        Assert.Equal([false, false, true], Rows<UIServerChooseGroupTpl>(window).Select(tab => IsVisible(tab, "ige_select")));
        Tap(window, "btn_bg");
        Tap(Opened<UIPopupWindow>(), "Cancel_Btn");
        Play(0.5);
        // The cancelled question has sent no request; only then is the same button tapped again
        // and confirmed.
        Assert.Empty(Sent(ServerCommon.SERVER_API_SWITCH_SERVER));
        Tap(window, "btn_bg");
        Tap(Opened<UIPopupWindow>(), "Submit_Btn");
        Until(() => Loop.IsQuitting);

        SignIn();
        Assert.Equal((2, true), (PassportComponent.Instance.login_entry_id, UserComponent.Instance.is_new));
    }
}
