/*
 * Checks how heroes refer to each other: recipes, forms, summoned followers, skins and unlock
 * conditions. Heroes is a small table shared by the tests on relations and conditions, so a row
 * added there can change several expected lists. The skin test reads the loaded tables instead.
 */
using Xunit;

namespace Zanpari.Model.Tests;

public sealed class HeroTests
{
    /// <summary>
    /// 12 stands before 11 on purpose: the lists by rarity are expected in table order, not by id.
    /// </summary>
    private static readonly HeroConfigCategory Heroes = HeroConfigCategory.Of(
        new HeroConfig { id = 12, rare = UnitRare.Rare },
        new HeroConfig { id = 11, rare = UnitRare.Rare, unlock_chapter = 4, unlock_day = 7 },
        new HeroConfig { id = 900, rare = UnitRare.Mythic, compose = [11, 11, 12] },
        new HeroConfig { id = 901, rare = UnitRare.Mythic, parent = 900 },
        new HeroConfig { id = 902, rare = UnitRare.Mythic, summon_from = 12 },
        new HeroConfig { id = 903, rare = UnitRare.Mythic, compose = [11], unlock_day = 3 });

    [Fact]
    public void Recipes_are_found_from_both_sides()
    {
        // The recipe 11, 11, 12 is counted up into two of 11 and one of 12.
        Assert.Equal([new(11, 2), new(12, 1)], Heroes.GetComposeCost(900));
        // 900 needs 11 twice but is listed once.
        Assert.Equal([900, 903], Heroes.GetComposeTarget(11));
        Assert.Empty(Heroes.GetComposeTarget(900));
        Assert.Equal([900, 903], Heroes.GetEnableCompose());
    }

    [Fact]
    public void Forms_and_followers_are_nobodys_own_hero()
    {
        Assert.Equal([12, 11], Heroes.GetRareToCidConfigs(UnitRare.Rare));
        Assert.Equal([900, 903], Heroes.GetRareToCidConfigs(UnitRare.Mythic));
        // -1 means that no hero names this one as its parent.
        Assert.Equal((901, -1), (Heroes.GetChild(900), Heroes.GetChild(903)));
        // 0 and -1 differ: the summoned 902 gives 0, the independent 900 gives -1.
        Assert.Equal((900, 0, -1), (Heroes.GetParent(901), Heroes.GetParent(902), Heroes.GetParent(900)));
    }

    [Fact]
    public void A_skin_dresses_a_hero_and_its_form()
    {
        // First throws if nothing matches, so the content must keep a skin with a child and one
        // without.
        var skin = HeroSkinConfigCategory.Instance.GetAll().Values.First(skin => skin.child != null);
        var hero = skin.hero_cid_ref!;
        var form = HeroConfigCategory.Instance.Get(HeroConfigCategory.Instance.GetChild(skin.hero_cid))!;
        // Skin 0 stands for no skin, and both keep their own paths.
        Assert.Equal((hero.avatar_path, form.prefab_path), (hero.GetAvatarPath(0), form.GetPrefabPath(0)));
        Assert.Equal((skin.oneself.avatar_path, skin.child!.prefab_path), (hero.GetAvatarPath(skin.id), form.GetPrefabPath(skin.id)));

        var plain = HeroSkinConfigCategory.Instance.GetAll().Values.First(skin => skin.child == null);
        // A skin without a child part has nothing for a form, which then keeps its own avatar.
        Assert.Equal(form.avatar_path, form.GetAvatarPath(plain.id));
    }

    /// <summary>A hero with two conditions keeps the first, and the heroes after it are there.</summary>
    [Fact]
    public void A_hero_opens_on_one_condition()
    {
        // Hero 11 has chapter 4 and day 7 set; the chapter wins.
        Assert.Equal(
            (HeroUnLockBuyConditionType.Chapter, 4), (Heroes.GetUnLockBuyConditionType(11), Heroes.GetUnLockBuyConditionValue(11)));
        Assert.Equal(
            (HeroUnLockBuyConditionType.LoginDay, 3), (Heroes.GetUnLockBuyConditionType(903), Heroes.GetUnLockBuyConditionValue(903)));
        Assert.Equal((HeroUnLockBuyConditionType.None, 0), (Heroes.GetUnLockBuyConditionType(12), Heroes.GetUnLockBuyConditionValue(12)));
    }
}
