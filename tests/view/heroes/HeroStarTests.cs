/*
 * Covers raising a hero's stars: paying with copies or fragments, exchanging stones for missing
 * fragments, and the skill links in the star descriptions. The window tests go through OpenStarUp
 * and compare texts with stored values after each purchase, while the others read the config
 * tables after a plain SignIn. Those tables are shared, so the test that edits a row has to
 * restore it.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Xunit;
using Zanpari.Framework;
using Zanpari.Model;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

public sealed class HeroStarTests : HeroScreens
{
    /// <summary>
    /// Needs an owned hero, as the star button is reached through its info window.
    /// </summary>
    private UIHeroStarUpWindow OpenStarUp(int hero)
    {
        Tap(OpenInfo(OpenPage(), hero), "Btn_up_star");
        return Opened<UIHeroStarUpWindow>();
    }

    [BothLanguages]
    public void Copies_and_coins_buy_a_star()
    {
        var window = OpenStarUp(Crackle);
        Tap(window, "Btn_up_star");
        Assert.Equal("升级材料不足".Text(), Alert());
        // Three copies cover the two that the first star takes, so the next refusal can only be
        // about coins.
        Give(new ThingHeroParam(Crackle, 3));
        Shot("poor");
        Tap(window, "Btn_up_star");
        Assert.Contains(Coins(0).GetName(), Alert());
        Assert.Empty(Sent(SERVER_API_HERO_STAR_UP));

        Give(Coins(11_000));
        Follow();
        // The 11,000 coins join the 1,000 of a new account, shown shortened as 12k.
        Assert.Equal("12k/1500", TextOf(window, "ui_thing_2"));
        var promised = long.Parse(TextOf(window, "Text_attack")) + long.Parse(TextOf(window, "Text_add_attack"));
        TapQuickly(window.btn_up_star, 3);
        // Three taps pay once: 12,000 - 1,500 leaves 10,500 coins, and 3 - 2 leaves one copy
        // towards the four of the next star.
        Assert.Equal((1, 10_500), (Stored(Crackle).star, Me.Count(MoneyType.Coin)));
        Assert.Equal(($"{promised}", "1/4"), (TextOf(window, "Text_attack"), TextOf(window, "ui_thing_1")));

        Raise(Crackle, star: 12, level: 60);
        Shot("top");
        Assert.True(IsVisible(window, "up_max") && !IsVisible(window, "Btn_up_star"));
    }

    [BothLanguages]
    public void Stones_make_up_for_a_mythic_heros_missing_fragments()
    {
        // The first star takes 10 fragments, so 8 leave 2 missing.
        Me.Give(Coins(5000), new ThingHeroDebrisParam(Fenix, 8));
        var window = OpenStarUp(Fenix);
        Tap(window, "Btn_up_star");
        Assert.Equal("升级材料不足".Text(), Alert());

        Give(Stones(30));
        Shot("mythic");
        Tap(window, "Btn_up_star");
        var exchange = Opened<UIHeroDebrisExchangeWindow>();
        Shot("start");
        // The exchange starts at exactly the missing 2, with the 30 stones held as its upper end.
        Assert.Equal("2/30", TextOf(exchange, "Text_progress"));
        // Dragging far left reaches the lowest amount, where reducing is disabled; far right
        // reaches 30, and one step back gives 29.
        Drag(exchange, "Slider_progress", -300, 0);
        Assert.False(exchange.btn_reduce.Interactable);
        Drag(exchange, "Slider_progress", 300, 0);
        Tap(exchange, "Btn_reduce");
        Assert.Equal("29/30", TextOf(exchange, "Text_progress"));

        TapQuickly(exchange.btn_up, 3);
        Assert.Single(Sent(SERVER_API_USER_HERO_DEBRIS_EXCHANGE));
        Finish(UI.Close(Opened<UICommonRewardWindow>().ui));
        Tap(window, "Btn_up_star");
        Follow();
        // Stones turn into fragments one for one: 30 - 29 leaves 1 stone, and 8 + 29 - 10 leaves
        // 27 fragments.
        Assert.Equal((1, 1, "27/20"), (Stored(Fenix).star, Me.Count(MoneyType.MythicStone), TextOf(window, "ui_thing_1")));
    }

    [BothLanguages]
    public void The_name_of_a_skill_in_a_star_opens_its_tip()
    {
        Raise(Fenix, star: 4, level: 20);
        Me.Give(new ThingHeroDebrisParam(Fenix, 100));
        var window = OpenStarUp(Fenix);
        Shot("costly");
        var node = Rows<UIHeroLevelNodeTpl>(window).Single(node => node.config.level == 6);
        var text = node.text_desc.Node;
        var bounds = node.text_desc.Bounds;
        Play(0.5);
        // Aims 30 units inside the right end of the text, where the skill's name stands, and
        // converts that point from local to world to screen space, because the hand clicks on the
        // screen.
        Hand.Click(Engine.Camera.For(text)!.WorldToScreen(text.ToWorld(new Vector3(bounds.Max.X - 30, bounds.Centre.Y, 0))).AsVector2());
        Shot("tip");
        Assert.Equal("抱团取暖".Text(), TextOf(window, "Txt_title"));
    }

    [Fact]
    public void Every_link_of_a_star_leads_to_the_skill_that_it_names()
    {
        SignIn();
        foreach (var node in HeroStarNodeConfigCategory.Instance.GetAll().Values.Where(node => node.desc.Contains("<link")))
        {
            // Turns the digit after idx_ into a zero-based place: idx_3 gives '3' - '1' = 2. This
            // holds for one digit and reads only the first link of a description.
            var place = node.desc[node.desc.IndexOf("idx_") + 4] - '1';
            var skill = UnitSkillGroupConfigCategory.Instance.Get(new ShownHero(Row(node.id)).Skills()[place].skill_group_id)!;
            Assert.Contains($"[{skill.name}]", node.desc);
        }
    }

    [Fact]
    public void A_better_skill_tells_its_first_numbers_and_what_was_added()
    {
        SignIn();
        var bolt = UnitSkillGroupConfigCategory.Instance.Get(300721)!;
        // Tags are stripped so that the bare numbers can be compared; each base value comes first
        // and its addition after it, as in 4 +1.
        var text = Regex.Replace(UnitSkillGroupFieldHelper.Info(bolt, new Dictionary<SkillFieldType, float>()), "<[^>]*>", "");
        Assert.StartsWith("有15%的概率", text);
        Assert.EndsWith("跳4 +1次，每次造成120 +30%攻击力的法术伤害", text);
    }

    [Fact]
    public void A_star_that_one_form_leaves_empty_is_borrowed_from_the_other()
    {
        SignIn();
        var row = HeroStarNodeConfigCategory.Instance.GetByHeroId(Egg, 2)!;
        // Keeps both values for the finally block, as the emptied row would otherwise reach the
        // tests that run later.
        var kept = (row.result, row._desc_key);
        try
        {
            row.result = null;
            row._desc_key = "";
            var window = Finish(UI.Open<UIHeroStarDetailWindow>(new UIHeroStarDetailWindow.OpenParam(Row(Egg))));
            // Index 1 is star 2, the row emptied above. Both its id and the skill behind its link
            // must now come from the other form.
            var node = Rows<UIHeroLevelNodeTpl>(window)[1];
            Assert.Equal(5115, node.config.id);
            Finish(node.HandleLink("idx_1"));
            Assert.Equal("会回家的火球", TextOf(window, "Txt_title"));
        }
        finally
        {
            (row.result, row._desc_key) = kept;
        }
    }
}
