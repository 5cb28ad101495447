/*
 * Exercises the window that rewards favourites and reminders, and the community window beside it.
 * Open brings up the hub page before the window itself. The consent of the mini-game platform is
 * played by Answer, which calls the bridge as the JavaScript side would, so a test decides when
 * and what the platform replies. Define.IsWebGL switches between the mini-game, where reminders
 * are offered, and the other builds.
 */
using Xunit;
using Zanpari.Framework;
using Zanpari.Model;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

/// <summary>The favourites, the reminders and the community window.</summary>
public sealed class KeepInTouchTests : OnHubPage
{
    /// <summary>
    /// The consents are kept in a static set, so without this one test's answers would carry over
    /// to the next.
    /// </summary>
    public override void Dispose()
    {
        U8SDKManager.wx_push_sets.Clear();
        base.Dispose();
    }

    [BothLanguages]
    public void The_guide_turns_its_four_pages_and_pays_once()
    {
        var window = Open<UIInviteSubscribeWindow>();
        Tap(window, "btn_pre");
        Shot("guide");
        for (var taps = 0; taps < 4; taps++) Tap(window, "btn_next");
        Play(1);
        // Page n lies at -(n - 1) * 560, so the fourth is at -1680 and the first at 0.
        Assert.Equal(("4/4", -3 * 560), (TextOf(window, "text_desc"), window.collet_tpl.item_panel.AnchoredPosition.X));

        Tap(window, "Button_Get");
        var reward = Opened<UICommonRewardWindow>();
        Play(3);
        Finish(UI.Close(reward.ui));
        Play(3);
        Shot("claimed");
        Assert.Equal((Say("已领取", "Claimed"), false), (TextOf(window, "Button_Get"), window.collet_tpl.button_get.Interactable));
        // A visit to the other tab and back starts the guide again at its first page.
        Tap(window, "Button_WeChat");
        Tap(window, "Button_GameCircle");
        Assert.Equal(("1/4", 0), (TextOf(window, "text_desc"), window.collet_tpl.item_panel.AnchoredPosition.X));
    }

    [BothLanguages]
    public void The_reward_for_reminders_waits_for_the_platforms_consent()
    {
        Define.IsWebGL = true;
        var window = Open<UIInviteSubscribeWindow>();
        Tap(window, "Button_WeChat");
        // Without consent the claim must not reach the server. The next tap only asks for consent,
        // and its start is what gets sent.
        Tap(window, "Button_Get");
        Tap(window, "Button_AllSubscribe");
        Assert.Empty(Sent(SERVER_API_GET_WX_SUB_REWARD));
        Assert.Single(Sent(SERVER_API_START_WX_FRIST_SUB));

        // The answers come in the order of the platform's calls: first the request for consent,
        // then the settings that say which reminders were accepted.
        Answer("RequestSubscribeMessage", "{}");
        var power = WXButtonUtil.PowerTemplate;
        // Only the power reminder is accepted, so the shop's stays unselected. The spaces between
        // the closing braces are needed, because in a $$ string two in a row would count as the
        // end of an inserted value.
        Answer("GetSetting", $$"""{"subscriptionsSetting":{"mainSwitch":true,"itemSettings":{"{{power}}":"accept"} } }""");
        Play(3);
        Shot("reminders");
        Assert.Equal((true, false), (window.sub_tpl.ui_power.panel_select.Active, window.sub_tpl.ui_shop.panel_select.Active));
        Tap(window, "btn_power");
        var hint = Opened<UIPopupWindow>();
        Assert.Contains(Say("取消订阅", "reminders off"), TextOf(hint, "Contnent_Text"));
        Assert.Equal(WXButtonUtil.PowerTemplate, Assert.Single(Sent(SERVER_API_ADD_WX_SUBSCRIBE))["template_id"]);
        Tap(hint, "Submit_Btn");
        Until(() => !UI.IsOpening<UIPopupWindow>());

        // The same button that did nothing before the consent now pays, and the dot goes out with
        // it.
        Tap(window, "Button_Get");
        Opened<UICommonRewardWindow>();
        Assert.False(window.sub_tpl.button_get.Interactable || RedDotManager.GetState("sub_reward"));
        Assert.Equal(2, Sent(SERVER_API_ADD_WX_SUBSCRIBE).Count);

        // GetSetting, for example, arrives as GetSettingCallBackFromJs, with the data wrapped in
        // an answer of code 1000.
        static void Answer(string operation, string data) =>
            PalvexWxSDKBridge.Instance.CallBackFromJs($"{operation}CallBackFromJs", $$"""{"code":1000,"data":{{data}}}""");
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Only_those_who_can_subscribe_are_offered_the_reward_for_it(bool is_mini_game)
    {
        Define.IsWebGL = is_mini_game;
        GoHome();
        // The dot is checked on the home page too, so that players who cannot subscribe are not
        // led to a reward out of their reach.
        Assert.Equal(is_mini_game, RedDotManager.GetState("sub_reward"));
        var window = Finish(UI.Open<UIInviteSubscribeWindow>());
        Tap(window, "Button_WeChat");
        Assert.Equal(is_mini_game, IsVisible(window, "btn_reward_text"));
    }

    [BothLanguages]
    public void The_community_window_shows_one_tab_at_a_time()
    {
        var window = Open<UIInviteGameCircleWindow>();
        Shot("circle");
        Tap(window, "Button_WeChatGroup");
        Shot("groups");
        Assert.Equal((false, true), (IsVisible(window, "We_Chat"), IsVisible(window, "We_Chat_Group")));
    }

    private T Open<T>() where T : Entity
    {
        OpenPage();
        return Finish(UI.Open<T>());
    }
}
