using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

public sealed class BattlePageTests : BattleGame
{
    [BothLanguages]
    public void A_chapter_starts_and_heroes_are_summoned()
    {
        var page = StartBattle();
        Shot("start");
        Assert.Equal($"WAVE 1/{Waves.waves.Count}", TextOf(page, "Wave_Title"));
        SetMoney(600, 12);
        Summon(12);
        Play(12);
        Shot("fight");
        Assert.Equal($"12/{Own.hero_count_max}", TextOf(page, "text_hero_count"));

        Tap(Place(AnyHero(UnitRare.Rare), 3));
        Shot("hero");
        Tap(page, "extra_menu_btn");
        Shot("menu");
    }
}
