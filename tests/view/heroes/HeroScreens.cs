using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Server;

namespace Zanpari.View.Tests;

/// <summary>The way to the hero page and its windows, and the heroes that the tests meet there.</summary>
public abstract class HeroScreens : BattleGame
{
    /// <summary>A new account has Crackle and Fenix. Puffball waits behind the second chapter, Bobo behind a week of logins.</summary>
    protected const int Crackle = 3007, Fenix = 5016, Puffball = 5002, Bobo = 5009, Egg = 5015, Racer = 300701, PaintedEgg = 501501;

    protected static HeroConfig Row(int hero) => HeroConfigCategory.Instance.Get(hero)!;
    protected static ThingMoneyParam Stones(long count) => new(MoneyType.MythicStone, count);

    protected MsgHero Stored(int hero) => Me.Get<HeroCollection>().heroes[hero];

    protected void Raise(int hero, int star, int level) => Me.Edit(player =>
    {
        var stored = player.Get<HeroCollection>().heroes[hero];
        stored.star = star;
        stored.level = level;
    });

    protected void OwnEveryHero() =>
        Me.Give([.. HeroConfigCategory.Instance.GetAll().Values.Where(row => !row.Hide).Select(row => new ThingHeroParam(row.id, 4))]);

    protected UIHeroPage OpenPage()
    {
        GoHome();
        Finish(UILinkHelper.Open(LinkType.Hero));
        return Opened<UIHeroPage>();
    }

    protected static UIHeroItemTpl Card(UIHeroPage page, int hero) => Rows<UIHeroItemTpl>(page).Single(card => card.cid == hero);

    protected static UIHeroInfoWindow OpenInfo(UIHeroPage page, int hero)
    {
        Tap(Card(page, hero), "btn_click");
        return Opened<UIHeroInfoWindow>();
    }

    /// <summary>Plays until requests are answered and the screens have followed.</summary>
    protected static void Follow()
    {
        Sync();
        Play(0.4);
    }

    /// <summary>Taps a button, and goes on tapping that place, whatever comes to lie there.</summary>
    protected static void TapQuickly(Button button, int times)
    {
        Play(0.5);
        var place = Reach(button.Node);
        for (var i = 0; i < times; i++) Hand.Click(place);
        Play(2);
    }
}
