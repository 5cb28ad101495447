/*
 * Walks through the mailbox and the invitation window as a player does, with mail put straight
 * into his account on the server. Post sends a mail and moves the clock on, and OpenMailbox then
 * goes in from the home screen, so mail sent in between is seen on the next opening. Rewards are
 * checked by the reward window and by what the account holds.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Server;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

public sealed class MailAndInviteTests : SocialScreens
{
    [BothLanguages]
    public void All_mail_is_claimed_at_once_and_stays_handled()
    {
        var mailbox = OpenMailbox();
        Assert.True(IsVisible(mailbox, "Image_empty"));
        Shot("empty");
        Post("Welcome", "Have fun");
        Post("#ADVENTURE_MAIL_TITLE", "#ADVENTURE_MAIL_CONTENT", Gold(300), new ThingPowerParam(10));
        Post("#朋友的见面礼", "", Gold(200));
        // The amount in Gold(0) doesn't matter for counting; it just names the kind of thing.
        var before = Me.Count(Gold(0));
        mailbox = OpenMailbox();
        // The newest mail is on top. A title that begins with # is looked up as a text key, while
        // others show as they are.
        Assert.Equal("朋友的见面礼".Text(), TextOf(mailbox, "text_title"));
        Shot("full");

        Press(mailbox, "Button_read_all");
        // The 300 and 200 gold are merged into one entry, and the power makes the second.
        Assert.Equal(2, Rows<UIThingTpl>(Opened<UICommonRewardWindow>()).Count);
        Assert.Equal(before + 500, Me.Count(Gold(0)));
        Assert.False(IsVisible(mailbox, "img_reddot") || RedDotManager.GetState("Mail"));

        mailbox = OpenMailbox();
        Assert.All(Rows<UIMailItemTpl>(mailbox), row => Assert.True(IsVisible(row, "image_already_handle")));
        Shot("handled");
        Press(mailbox, "Button_detail", 1);
        Shot("claimed");
        Press(Opened<UIMailDetailWindow>(), "button_close");
        Press(mailbox, "Button_delete");
        Assert.Empty(Rows<UIMailItemTpl>(mailbox));
    }

    [BothLanguages]
    public void A_letter_is_read_and_deleted_but_a_gift_must_be_claimed_first()
    {
        Post("#ADVENTURE_MAIL_TITLE", "#ADVENTURE_MAIL_CONTENT", Gold(300), new ThingPowerParam(10));
        // The arguments fill the places by number, whatever their order in the text: {0} is 900
        // and {1} is "first", which is used twice.
        Me.Edit(player => Mailbox.Send(player, "Season report", "You came {1} with {0} points. {1}!", [], 900, "first"));
        var mailbox = OpenMailbox();
        Press(mailbox, "Button_detail");
        var mail = Opened<UIMailDetailWindow>();
        Assert.Equal("You came first with 900 points. first!", TextOf(mail, "text_content"));
        Assert.False(IsVisible(mail, "Button_confirm"));
        // The letter was on top as the newest. Once read, it drops below the gift that is still
        // unclaimed, to row 1.
        Assert.Equal("Season report", TextOf(mailbox, "text_title", 1));
        Shot("letter");
        Press(mail, "btn_delete");
        Assert.Single(Rows<UIMailItemTpl>(mailbox));

        Press(mailbox, "Button_detail");
        mail = Opened<UIMailDetailWindow>();
        // Deleting a mail with an unclaimed reward would lose the reward, so the button is missing
        // until then.
        Assert.False(IsVisible(mail, "btn_delete"));
        Shot("gift");
        Press(mail, "Button_confirm");
        Opened<UICommonRewardWindow>();
        Until(() => !UI.IsOpening<UIMailDetailWindow>());
        Assert.True(IsVisible(mailbox, "image_mask") && !IsVisible(mailbox, "img_reddot"));
    }

    [BothLanguages]
    public void Sharing_pays_once_a_day_and_an_invited_player_pays_a_step()
    {
        Tap(Find(Home(), "Menu_Share_Invite").GetAllBelow<Button>()[0].Node);
        var window = Opened<UIInviteRewardsWindow>();
        Assert.False(IsVisible(window, "image_mask"));
        Shot("daily");
        Press(window, "Button_read_all");
        Finish(UI.Close(Opened<UICommonRewardWindow>().ui));
        Assert.True(IsVisible(window, "image_mask"));

        Press(window, "Button_main");
        Press(window, "btn_invite");
        Assert.Equal(Say("只有小游戏版可以分享给朋友", "Only the mini-game edition can share with friends"), Alert());
        Press(window, "Button_day");
        Assert.True(IsVisible(window, "image_mask"));
        Shot("taken");
        Press(window, "Button_main");
        // Coming back to the daily page must not claim again; one request was sent in all.
        Assert.Single(Sent(SERVER_API_GET_SHARE_INVITE_DAY_REWARD));
        for (var i = 0; i < 3; i++) Server.SignIn($"new{i}", invite_uid: Me.Uid);
        Play(1);
        Press(window, "btn_get");
        Finish(UI.Close(Opened<UICommonRewardWindow>().ui));
        // Three invited players count towards every step, up to its goal. The step for one player
        // has been paid, so it moves to the end as (1/1).
        Assert.Equal(["(3/3)", "(3/5)", "(3/10)", "(1/1)"], Texts<NewInviteItemUITpl>(window, "text_jindu"));
        Play(3);
        Shot("steps");
    }

    /// <summary>
    /// The minute skipped after a mail gives the next one a later time, which fixes their order in
    /// the list.
    /// </summary>
    private void Post(string title, string content, params ThingParam[] reward)
    {
        Me.Edit(player => Mailbox.Send(player, title, content, reward));
        Server.Skip(seconds: 60);
    }

    private UIMailWindow OpenMailbox()
    {
        var home = Home();
        Press(home, "Btn_sym_menu");
        Press(home, "Btn_mail");
        return Opened<UIMailWindow>();
    }
}
