/*
 * Tests the page where a token sends units walking past a trap and those that get through are
 * gained. Some tests let the server decide and compare the page's gains with the account; others
 * use Answer to dictate which units come, which are caught and whether a free wave follows.
 * PlayOut carries a recruitment through its free waves until the page can be left again, which
 * btn_return shows by being visible. The rest deals with quick taps, lost or refused replies and
 * leaving halfway.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

public sealed class RecruitTests : OnHubPage
{
    private static ThingMoneyParam Tokens(long count) => new(MoneyType.RecruitToken, count);

    private UIRecruitPage Open(long tokens)
    {
        Me.Set(Tokens(tokens));
        OpenPage();
        Finish(UILinkHelper.Open(LinkType.Recruit));
        return Opened<UIRecruitPage>();
    }

    /// <summary>
    /// Finds the id of the first row in the display pool whose first reward matches. It throws when
    /// there is none, so a changed config shows up here and not later on the page.
    /// </summary>
    private static int Outcome(Func<ThingParam, bool> matches) =>
        RewardPoolConfigCategory.Instance.GetPoolCfgs(RecruitConfigCategory.Instance.Get(RecruitType.One)!.display_pool)
            .First(row => matches(row.reward[0])).id;

    private static int HeroOutcome(int hero) => Outcome(thing => thing is ThingHeroParam { cfg_id: var id } && id == hero);

    /// <summary>
    /// Call this only once btn_return has disappeared, or it returns before the recruitment has
    /// begun.
    /// </summary>
    private static void PlayOut(UIRecruitPage page, Action? at_free_wave = null)
    {
        while (!IsVisible(page, "btn_return"))
        {
            Until(() => IsVisible(page, "btn_freerecruit") || IsVisible(page, "btn_return"));
            if (IsVisible(page, "btn_return")) return;
            at_free_wave?.Invoke();
            Tap(page, "btn_freerecruit");
            // The reply has to be in before the loop looks at the buttons again, or the same free
            // wave could be tapped twice.
            Sync();
        }
    }

    /// <summary>
    /// Changes the server's replies until Network.Answers is cleared or another answer is set. The
    /// units are row ids as Outcome returns them, while caught holds positions in that list,
    /// counted from 0; a next_wave of 0 means that no free wave follows.
    /// </summary>
    private void Answer(int[] units, int[] caught, int next_wave = 0, params int[] new_heroes) =>
        Network.Change<MsgRecruitResult>(SERVER_API_USER_RECRUIT, reply =>
            (reply.select_reward_ids, reply.not_gain_reward_index, reply.next_wave_id, reply.new_hero_ids_list) =
            ([.. units], [.. caught], next_wave, [.. new_heroes]));

    [Theory]
    [InlineData("btn_recruit", 11)]
    [InlineData("btn_tenrecruit", 2)]
    public void What_walks_through_is_what_the_account_gains(string button, long tokens_left)
    {
        var page = Open(12);
        var pool = RewardPoolConfigCategory.Instance.GetPoolCfgs(RecruitConfigCategory.Instance.Get(RecruitType.One)!.display_pool);
        // ToList takes the amounts now. Left lazy, the query would run after the recruitment and
        // each difference would be 0.
        var before = pool.Select(row => Owned(row.reward[0])).ToList();
        Tap(page, button);
        Until(() => !IsVisible(page, "btn_return"));
        PlayOut(page);

        Assert.Equal(tokens_left, Me.Count(MoneyType.RecruitToken));
        Assert.Equal($"{tokens_left}/1", TextOf(page, "cost_one"));
        Assert.NotEmpty(page.All_Get_Rewards_List);
        // For each row of the pool, the growth of the account must equal the sum of the page's
        // gains of that thing, which includes rows that gained nothing.
        Assert.Equal(pool.Select((row, i) => Owned(row.reward[0]) - before[i]), pool.Select(row => page.All_Get_Rewards_List
            .Where(gain => (gain.thing_type, gain.GetThingId()) == (row.reward[0].thing_type, row.reward[0].GetThingId()))
            .Sum(gain => gain.GetCount())));

        // In copies: the first one is the hero itself, and further mythic ones are fragments.
        long Owned(ThingParam thing) => thing is not ThingHeroParam { cfg_id: var id } ? Me.Count(thing)
            : HeroComponent.Instance.GetHero(id) is not { } hero ? 0
            : 1 + hero.count
                + HeroDebrisComponent.Instance.GetCount(id) / GlobalConfigCategory.Single.repeat_get_hero_convert_to_debris_count;
    }

    [BothLanguages]
    public void Leaving_shows_all_gains_with_spare_mythic_heroes_as_fragments()
    {
        var page = Open(3);
        Shot("ready");
        Tap(page, "btn_rate");
        var odds = Opened<UIRecruitProbabilityWindow>();
        Shot("odds");
        Tap(odds, "Btn_LittleClose");

        var coins = Outcome(thing => thing is ThingMoneyParam { money_type: MoneyType.Coin });
        var mythic = HeroOutcome(5016);
        // Position 2, hero 4001, is caught, so four of the five units get through.
        Answer([mythic, coins, HeroOutcome(4001), mythic, coins], caught: [2], next_wave: 1, new_heroes: 5016);
        Tap(page, "btn_recruit");
        Until(() => page.get_reward_count == 1);
        Shot("walking");
        Until(() => IsVisible(page, "btn_freerecruit"));
        Assert.Equal("4/3", TextOf(page, "Txt_Count"));
        Shot("free");

        Answer([mythic, coins], caught: [1]);
        // The altered reply told only the page about the free wave. The server must know of it
        // too, or it would refuse the request.
        Me.Edit(player => player.Get<Zanpari.Server.Recruiting>().free_wave = 1);
        Tap(page, "btn_freerecruit");
        Until(() => IsVisible(page, "Panel_Finish"));
        Assert.Equal(5, Rows<UIRecruitItemTpl>(page).Count);
        Shot("finished");
        Tap(page, "btn_return");
        var window = Opened<UICommonSpecialRewardWindow>();
        var shown = ((UICommonSpecialRewardWindow.OpenParam)window.ui.open_param!).param
            .Select(thing => (thing.thing_type, thing.GetCount()));
        // Both waves together let three mythic units and two coin units through. The first mythic
        // one is the hero, the two spare ones become 20 fragments each, and the coins add up to 2
        // × 300.
        Assert.Equal([(ThingType.Hero, 1), (ThingType.Money, 600L), (ThingType.HeroDebris, 40)], shown);
    }

    [Fact]
    public void Each_trap_catches_its_victims()
    {
        var page = Open(100);
        Answer([HeroOutcome(1001), HeroOutcome(2004), HeroOutcome(3002)], caught: [0, 1, 2]);
        // The trap differs from one recruitment to the next, so the loop goes on until three
        // different ones have been seen. The 100 tokens limit how long that may take.
        for (var seen = new HashSet<int>(); seen.Count < 3;)
        {
            Tap(page, "btn_recruit");
            Until(() => page.all_reward_count == 1);
            Play(0.3);
            if (seen.Add(page.current_trap_idx)) SavePicture($"UIRecruitPage-trap{page.current_trap_idx}");
            Until(() => IsVisible(page, "btn_return"));
        }
        var speaker = (Silence)Loop.Backend.Speaker;
        Assert.Equal(nameof(BgmType.outgame_recruit), speaker.Tune);
        Tap(page, "btn_return");
        Opened<UISampleHubPage>();
        Play(1);
        Assert.Equal(nameof(BgmType.quorrel_outgame), speaker.Tune);
        // Everything was caught, so leaving must not open a window for gains.
        Assert.False(UI.IsOpening<UICommonSpecialRewardWindow>() || UI.IsOpening<UICommonRewardWindow>());
    }

    [Fact]
    public void Quick_taps_pay_once_and_too_few_tokens_send_nothing()
    {
        var page = Open(9);
        Tap(page, "btn_tenrecruit");
        Assert.Empty(Sent(SERVER_API_USER_RECRUIT));

        Network.Latency = TimeSpan.FromSeconds(1);
        // The second tap and the attempt to leave both fall into the wait for the first reply and
        // must have no effect: one request, and 9 - 1 = 8 tokens.
        foreach (var key in new[] { "btn_recruit", "btn_recruit", "btn_return" }) Hand.Click(Find(page, key));
        Until(() => page.all_reward_count > 0);
        Assert.Single(Sent(SERVER_API_USER_RECRUIT));
        Assert.Equal(8, Me.Count(MoneyType.RecruitToken));
    }

    /// <summary>
    /// The cases are no units at all, a unit id that makes no sense, and the same with a free wave
    /// that the server knows nothing of and refuses.
    /// </summary>
    [Theory]
    [InlineData(new int[0], 0)]
    [InlineData(new[] { 999_999 }, 0)]
    [InlineData(new[] { 999_999 }, 40)]
    public void A_senseless_reply_or_a_refused_free_wave_makes_the_page_ready_again(int[] units, int next_wave)
    {
        var page = Open(1);
        Answer(units, caught: [], next_wave);
        Tap(page, "btn_recruit");
        Until(() => !IsVisible(page, "btn_return"));
        Network.Answers.Clear();
        PlayOut(page);
        Assert.Equal((false, true), (IsVisible(page, "btn_freerecruit"), IsVisible(page, "btn_recruit")));
        Tap(page, "btn_return");
        Until(() => !UI.IsOpening<UIRecruitPage>());
    }

    [Fact]
    public void A_free_wave_whose_answer_was_lost_may_be_tried_once_more()
    {
        var page = Open(2);
        Answer([HeroOutcome(1001)], caught: [], next_wave: 1);
        Tap(page, "btn_recruit");
        Until(() => IsVisible(page, "btn_freerecruit"));
        Network.Answers.Clear();
        // Two tokens are needed: one for this wave and one for the recruitment at the end. The
        // server holds a single free wave, which the request with the lost reply uses up, so the
        // second try is rejected and the button has to go.
        Me.Edit(player => player.Get<Zanpari.Server.Recruiting>().free_wave = 1);

        Network.LosesNextReply = true;
        Tap(page, "btn_freerecruit");
        Play(3);
        Assert.True(IsVisible(page, "btn_freerecruit"));
        Logged.Errors.Clear();

        Tap(page, "btn_freerecruit");
        Refusal(ResultCode.Reject);
        Assert.False(IsVisible(page, "btn_freerecruit"));
        Tap(page, "btn_recruit");
        Until(() => page.all_reward_count > 0);
    }

    [Fact]
    public void Units_stop_when_the_page_goes()
    {
        var page = Open(1);
        Tap(page, "btn_recruit");
        Until(() => page.all_reward_count == 1);
        Finish(UI.Pop());
        // Eight seconds are time for further units to arrive, and the count would rise if the walk
        // went on without its page.
        Play(8);
        Assert.Equal(1, page.all_reward_count);
        Shot("left");
    }
}
