/*
 * Buys, raises and wears talents, outfits, balls and skills through requests, after Me.Give or
 * Me.Set has provided the material for the case. A copy that was given is at star 0 and can't be
 * worn until it is raised to star 1, which Activate does for outfits. Results are mostly read back
 * with a second request or through Lineup.Of. Prices and ids are written out here, so a change in
 * the config tables has to be followed by hand.
 */
using Xunit;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server.Tests;

/// <summary>Talents, outfits, balls and skill slots. A refusal that <c>Try</c> returns has changed nothing.</summary>
public sealed class TrainerTests : ServerRules
{
    /// <summary>
    /// Outfits take Thread for their stars, and balls take Polish.
    /// </summary>
    private const int Thread = 10003, Polish = 10004;

    /// <summary>
    /// The first star costs the copy alone, so no Thread is given.
    /// </summary>
    private void Activate(int skin_id)
    {
        Me.Give(new ThingTrainerSkinParam(skin_id, 1));
        Me.Post(SERVER_API_TRAINER_SKIN_UPGRADE_STAR_LEVEL, new { skin_id, star_level = 1 });
    }

    /// <summary>
    /// Returns the slots as they are after the request, with 0 for an empty one.
    /// </summary>
    private List<int> Slots(string path, int skill_id) => Me.Post<MsgTrainerSkill>(path, new { skill_id }).skill_list;

    /// <summary>
    /// Talent 1 costs 5 pieces and 200 coins, and one less of either is refused. The last row has
    /// plenty of both, so those ids are refused for themselves: 2, for example, isn't next while 1
    /// is missing.
    /// </summary>
    [Theory]
    [InlineData(1, 5, 200, true), InlineData(1, 4, 200, false), InlineData(1, 5, 199, false)]
    [InlineData(2, 99, 999, false), InlineData(0, 99, 999, false), InlineData(36, 99, 999, false)]
    public void Only_the_next_talent_is_sold_and_for_its_whole_price(int id, long pieces, long coins, bool is_sold)
    {
        Me.Set(new ThingMoneyParam(MoneyType.TalentPart, pieces));
        Me.Set(Coins(coins));
        Assert.Equal(is_sold, Me.Try(SERVER_API_TRAINER_TALENT_ACTIVATE, new { id }) == ResultCode.Success);
        Assert.Equal(is_sold ? 1 : 0, Me.Post<MsgTrainerTalent>(SERVER_API_TRAINER_GET).activated_max_talent);
        // Either both parts of the price are gone or neither is.
        Assert.Equal(is_sold ? (0, 0) : (pieces, coins), (Me.Count(MoneyType.TalentPart), Me.Count(MoneyType.Coin)));
    }

    // A new account wears outfit 1 at its first star. The second takes two copies and 40 threads.
    [Theory]
    [InlineData(2, 2, 40, ResultCode.Success), InlineData(2, 1, 40, ResultCode.TrainerSkinNotEnough)]
    [InlineData(2, 2, 39, ResultCode.GoodsNotEnough)]
    public void A_star_costs_the_row_that_it_reaches(int star_level, long copies, long threads, ResultCode code)
    {
        Me.Give(new ThingTrainerSkinParam(1, copies), new ThingGoodsParam(Thread, threads));
        Assert.Equal(code, Me.Try(SERVER_API_TRAINER_SKIN_UPGRADE_STAR_LEVEL, new { skin_id = 1, star_level }));
        var skin = Me.Post<MsgTrainerSkinAll>(SERVER_API_TRAINER_SKIN_GET_ALL).items.Single();
        // Copies count apart from the outfit that is already worn, so success leaves 0 of them and
        // not 1.
        Assert.Equal(
            code == ResultCode.Success ? (2, 0, 0) : (1, copies, threads),
            (skin.star_level, skin.count, Me.Count(new ThingGoodsParam(Thread, 0))));
    }

    // The red dot shines as soon as there are enough copies.
    [Fact]
    public void Eggs_bring_all_that_the_stars_of_their_copies_cost()
    {
        for (var cid = 2; cid <= 5; cid++)
        {
            Me.Give(new ThingHatchEggParam(cid, 30));
            for (var batch = 0; batch < 3; batch++) Me.Post(SERVER_API_USER_HATCH_OPEN_EGG, new { cid, count = 10 });
        }
        var skins = Me.Post<MsgTrainerSkinAll>(SERVER_API_TRAINER_SKIN_GET_ALL).items;
        var balls = Me.Post<MsgSpriteBallAll>(SERVER_API_SPRITE_BALL_GET_ALL).items;
        // If a kind were missing, the loops below would pass without having tried it.
        Assert.Equal((4, 4), (skins.Count, balls.Count));
        // The stars are raised until a refusal, which must be for want of copies. If the eggs had
        // brought too little material, GoodsNotEnough would come first.
        foreach (var skin in skins)
            Assert.Equal(ResultCode.TrainerSkinNotEnough, RaiseAll(skin.star_level, star_level =>
                Me.Try(SERVER_API_TRAINER_SKIN_UPGRADE_STAR_LEVEL, new { skin.skin_id, star_level })));
        foreach (var ball in balls)
            Assert.Equal(ResultCode.SpriteBallNotEnough, RaiseAll(ball.star_level, star_level =>
                Me.Try(SERVER_API_SPRITE_BALL_UPGRADE_STAR_LEVEL, new { ball.ball_id, star_level })));

        // Starts with the star after the current one and returns the first code other than
        // Success. It ends because each star uses up copies.
        static ResultCode RaiseAll(int star_level, Func<int, ResultCode> raise)
        {
            while (true)
                if (raise(++star_level) is not ResultCode.Success and var refusal)
                    return refusal;
        }
    }

    [Fact]
    public void An_account_from_before_gets_the_material_for_its_copies_once()
    {
        Me.Give(new ThingTrainerSkinParam(1, 5), new ThingTrainerSkinParam(2, 3), new ThingSpriteBallParam(4, 1));
        // Makes the account look like one that hasn't had its material yet.
        Me.Edit(player => player.Get<OldCopies>().have_material = false);
        // The first login pays and the second must add nothing, so both passes expect the same
        // numbers: 100 + 90 = 190 threads and 50 polish.
        for (var login = 0; login < 2; login++)
        {
            Server.SignIn("me");
            Assert.Equal((5 * 20 + 3 * 30, 50), (Me.Count(new ThingGoodsParam(Thread, 0)), Me.Count(new ThingGoodsParam(Polish, 0))));
        }
    }

    [Theory, InlineData(0), InlineData(1), InlineData(3), InlineData(6)]
    public void No_star_is_bought_twice_or_out_of_turn(int star_level)
    {
        // Far more than the stars need, so only the order can be the reason for a refusal. After
        // star 1 just 2 is next: 0 and 1 are past, 3 and 6 leave some out.
        Me.Give(new ThingSpriteBallParam(1, 99), new ThingGoodsParam(Polish, 999));
        Me.Post(SERVER_API_SPRITE_BALL_UPGRADE_STAR_LEVEL, new { ball_id = 1, star_level = 1 });
        Assert.NotEqual(ResultCode.Success, Me.Try(SERVER_API_SPRITE_BALL_UPGRADE_STAR_LEVEL, new { ball_id = 1, star_level }));
    }

    [Fact]
    public void Only_what_is_activated_is_worn_and_goes_into_a_shared_battle()
    {
        Me.Give(new ThingSpriteBallParam(2, 1), new ThingSpriteBallParam(3, 1), new ThingTrainerSkinParam(4, 1));
        Assert.NotEqual(ResultCode.Success, Me.Try(SERVER_API_SPRITE_BALL_DRESS, new { ball_id = 2 }));
        Assert.NotEqual(ResultCode.Success, Me.Try(SERVER_API_TRAINER_SKIN_DRESS, new { skin_id = 4 }));
        // Ball 1 was never given, so there is no copy to activate.
        Assert.Equal(
            ResultCode.SpriteBallNotEnough, Me.Try(SERVER_API_SPRITE_BALL_UPGRADE_STAR_LEVEL, new { ball_id = 1, star_level = 1 }));
        Assert.Equal([(2, 0), (3, 0)],
            Me.Post<MsgSpriteBallAll>(SERVER_API_SPRITE_BALL_GET_ALL).items.Select(ball => (ball.ball_id, ball.star_level)));

        Activate(3);
        Me.Post(SERVER_API_TRAINER_SKIN_DRESS, new { skin_id = 3 });
        Me.Post(SERVER_API_SPRITE_BALL_UPGRADE_STAR_LEVEL, new { ball_id = 2, star_level = 1 });
        Me.Post(SERVER_API_SPRITE_BALL_DRESS, new { ball_id = 2 });
        var lineup = Me.Read(Lineup.Of);
        Assert.Equal((3, 1, 2, 1), (lineup.main_skin_id, lineup.main_skin_level, lineup.sprite_ball_id, lineup.sprite_ball_level));
        // Outfit 1, active from the start, and outfit 3 are both in, though only 3 is worn. Outfit
        // 4 and ball 3 are left out, as they were given but not activated.
        Assert.Equal([101, 301], lineup.main_skins.Order());
        Assert.Equal([201], lineup.sprite_balls);

        Me.Post(SERVER_API_SPRITE_BALL_UNDRESS);
        Assert.Equal(0, Me.Post<MsgSpriteBallAll>(SERVER_API_SPRITE_BALL_GET_ALL).cur_ball_msg!.cur_ball_id);
    }

    [Fact]
    public void A_skill_takes_the_first_empty_slot_and_leaves_a_gap()
    {
        // Skill 2 can't be used before outfit 2 is activated. Skill 1 needs no such step, as a new
        // account has outfit 1.
        Assert.NotEqual(ResultCode.Success, Me.Try(SERVER_API_TRAINER_SKILL_DRESS, new { skill_id = 2 }));
        Activate(2);
        Activate(3);
        Assert.Equal([2, 0], Slots(SERVER_API_TRAINER_SKILL_DRESS, 2));
        // A skill that is already in a slot stays there and doesn't take the second one as well.
        Assert.Equal([2, 0], Slots(SERVER_API_TRAINER_SKILL_DRESS, 2));
        Assert.Equal([2, 1], Slots(SERVER_API_TRAINER_SKILL_DRESS, 1));
        // Both slots are taken, and a third skill doesn't push one out.
        Assert.NotEqual(ResultCode.Success, Me.Try(SERVER_API_TRAINER_SKILL_DRESS, new { skill_id = 3 }));
        // Skill 1 keeps the second slot instead of moving up, so skill 3 then goes into the first.
        Assert.Equal([0, 1], Slots(SERVER_API_TRAINER_SKILL_UNDRESS, 2));
        Assert.Equal([3, 1], Slots(SERVER_API_TRAINER_SKILL_DRESS, 3));
    }
}
