/*
 * Covers buying talents on the trainer's list and on the tree page, and the summary of what they
 * add up to. Talents are learnt in order, so one number describes the progress: with n learnt, 1
 * to n are owned and n + 1 is for sale. Row and Marked read the rows that the list holds at the
 * moment, from which the tests see what is chosen, masked or scrolled away.
 */
using System.Numerics;
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

public sealed class TalentTests : TrainerScreens
{
    private void Learn(int count) => Me.Edit(player => player.Get<Zanpari.Server.Trainer>().talent = count);

    /// <summary>
    /// Throws when the talent's row is not in the list at the moment, for instance after it was
    /// scrolled away.
    /// </summary>
    private static UITrainerTalentNewItemTpl Row(Entity page, int id) =>
        Rows<UITrainerTalentNewItemTpl>(page).Single(row => row.cfg!.id == id);

    /// <summary>
    /// Empty also when the choice still stands but its row has been scrolled out.
    /// </summary>
    private static int[] Marked(Entity page) =>
        [.. Rows<UITrainerTalentNewItemTpl>(page).Where(row => row.ige_select.Node.Active).Select(row => row.cfg!.id)];

    [BothLanguages]
    public void The_next_talent_is_paid_celebrated_summed_and_kept()
    {
        Me.Set(Pieces(4));
        Me.Set(Coins(250));
        var page = OpenTrainer();
        Assert.Equal(("4/5", "250/200"), (TextOf(page, "txt_cost1"), TextOf(page, "txt_cost2")));
        Assert.Equal((new Color(1, 0, 0), Color.White), (page.talent_panel.txt_cost1.Color, page.talent_panel.txt_cost2.Color));
        Assert.False(IsVisible(page, "Reddot_Container"));
        Shot("new");
        Assert.True(IsGrey(page, "btn_activate"));
        Tap(page, "btn_activate");
        Assert.Equal(Say("道具不足：天赋碎片", "Not enough items: Talent shards"), Alert());
        // The refusal comes from the client itself; no request has gone out.
        Assert.Empty(Sent(SERVER_API_TRAINER_TALENT_ACTIVATE));

        Give(Pieces(1));
        Assert.False(IsGrey(page, "btn_activate"));
        Assert.Equal([1], Marked(page));
        Assert.True(IsVisible(page, "Reddot_Container") && IsVisible(page, "img_active_reddot"));
        Press(page, "btn_activate");
        var up = Opened<UITrainerTalentUpWindow>();
        Assert.Equal(Say("精灵的攻击力+5", "Your sprites gain 5 attack"), TextOf(up, "txt_desc"));
        Shot("up");
        Press(up, "Btn_Close");
        // 4 + 1 - 5 = 0 pieces and 250 - 200 = 50 coins are left, shown against the price of
        // talent 2.
        Assert.Equal(("0/10", "50/400"), (TextOf(page, "txt_cost1"), TextOf(page, "txt_cost2")));
        Assert.Equal([2], Marked(page));

        page = OpenTrainer();
        Assert.Equal((false, true), (Row(page, 1).ige_mask.Node.Active, Row(page, 2).ige_mask.Node.Active));
        Tap(page, "Btn_Attr");
        var summary = Opened<UITrainerTalentAttrWindow>();
        Assert.Equal(("+5", "+0%"), (TextOf(summary, "attr_spriteattack"), TextOf(summary, "attr_spritecritdamage")));
    }

    [BothLanguages]
    public void The_choice_outlasts_its_row_and_only_the_next_talent_is_for_sale()
    {
        Learn(13);
        Me.Give(Pieces(500), Coins(1_000_000));
        var page = OpenTrainer();
        Shot("midway");
        // 13 is already owned and 15 comes after the one for sale, so neither shows a price or a
        // button.
        foreach (var other in new[] { 13, 15 })
        {
            Tap(Row(page, other), "btn_bg");
            Assert.Equal([other], Marked(page));
            Assert.False(IsVisible(page, "btn_activate") || IsVisible(page, "obj_cost1"));
        }
        Shot("locked");
        Tap(Row(page, 14), "btn_bg");
        // The drags carry row 14 out of the list. The page has to remember the choice without its
        // row, since btn_activate still buys 14, which costs 70 of the 500 pieces.
        for (var i = 0; i < 6; i++) Drag(page, "scroll_group", 0, -300);
        Assert.DoesNotContain(Rows<UITrainerTalentNewItemTpl>(page), row => row.cfg!.id == 14);
        Assert.Empty(Marked(page));
        Press(page, "btn_activate");
        Assert.Equal((14, 430), (Me.Get<Zanpari.Server.Trainer>().talent, Me.Count(MoneyType.TalentPart)));
        Assert.Equal([15], Marked(page));
    }

    [Fact]
    public void The_next_talent_is_offered_although_the_celebration_is_closed_while_it_appears()
    {
        Me.Give(Pieces(5), Coins(200));
        var page = OpenTrainer();
        // Clicked by Hand so that the window can be closed in the middle of its appearance; the
        // list must move on to talent 2 without a completed celebration.
        Hand.Click(page.talent_panel.btn_activate.Node);
        Assert.True(UI.GetOne<UITrainerTalentUpWindow>()!.ui.is_active);
        Hand.Click(new Vector2(625, 765));
        Assert.Null(UI.GetOne<UITrainerTalentUpWindow>());
        Run(1);
        Assert.Equal([2], Marked(page));
    }

    [Fact]
    public void The_artifact_page_is_reached_from_the_trainer_and_returns_there()
    {
        Tap(OpenTrainer(), "btn_Artifact");
        Tap(Opened<UIArtifactPage>(), "btn_return");
        Assert.Equal([1], Marked(Opened<UITrainerNewPage>()));
    }

    [BothLanguages]
    public void With_all_talents_the_list_rests_on_the_last()
    {
        Learn(35);
        var page = OpenTrainer();
        Assert.Equal([35], Marked(page));
        Assert.False(IsVisible(page, "btn_activate"));
        Shot("full");
        Tap(page, "Btn_Attr");
        var summary = Opened<UITrainerTalentAttrWindow>();
        Assert.Equal(("-15", "+30%"), (TextOf(summary, "attr_monsterdefend"), TextOf(summary, "attr_spritecritdamage")));
        Shot("full");
    }

    [BothLanguages]
    public void The_tree_page_sells_the_next_talent_from_a_tip()
    {
        Learn(5);
        Me.Give(Pieces(30), Coins(5000));
        OpenTrainer();
        // OpenTrainer has started the client; the tree page now replaces what is on the stack.
        var page = Finish(UI.ResetStack<UITrainerPage>())!;
        Play(0.5);
        // Five are learnt: 9 is still locked and its tip has no button, while 6 is next and takes
        // all 30 pieces.
        TapRow(9);
        Assert.True(IsVisible(page, "obj_tip") && !IsVisible(page, "btn_activate"));
        Shot("locked");
        Tap(page, "btn_closetips");
        TapRow(6);
        Assert.Equal("30/30", TextOf(page, "txt_cost1"));
        Shot("tip");
        Press(page, "btn_activate");
        Opened<UITrainerTalentUpWindow>();
        Assert.False(IsVisible(page, "obj_tip"));
        Assert.Equal(7, Rows<UITrainerTalentItemTpl>(page).Single(row => row.reddot_container.Active).cfg!.id);

        void TapRow(int id) => Tap(Rows<UITrainerTalentItemTpl>(page).Single(row => row.cfg!.id == id), "btn_bg");
    }
}
