/*
 * Fills a hub page with cells, cards, prices and toggles for game items and checks what they show
 * and which window a tap opens. Fill returns the cells in the order of the items given, so the
 * tests address them by index. EveryKind supplies the sample items, both for the picture of all
 * cells and for looking up one item of a given type. Several tests change the account through Me
 * or Give and then compare the texts on the cards with the counts held.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

public sealed class ThingCellTests : OnHubPage
{
    /// <summary>
    /// The order is part of the contract: the first test expects the large coin amount at 0, the
    /// single stamina item at 4 and plain coins at the end. Put new kinds before the last entry and
    /// after the fifth. DistinctBy leaves one visible hero per rarity, so this part grows with the
    /// configuration.
    /// </summary>
    private static ThingParam[] EveryKind() =>
    [
        Coins(1234567), Gold(80), new ThingGoodsParam(GoodsConfigCategory.Instance.GetAll().First().id, 35), new ThingExpParam(12000),
        new ThingPowerParam(1), new ThingArtifactParam(Artifact(QualityType.Purple).id, 3), new ThingActiveParam(ActiveType.Daily, 20),
        new ThingBattlePassParam(BattlePassConfigCategory.Instance.GetAll().Values.Last().type, 1), new ThingBattlePassExpParam(150),
        new ThingMonthCardParam(MonthCardType.VideoCard, 1), new ThingHeroSkinParam(HeroSkinConfigCategory.Instance.GetAll().Keys.First()),
        new ThingUserFaceParam(10, 1), new ThingUserFaceFrameParam(5, 1),
        new ThingHatchEggParam(HatchConfigCategory.Instance.GetAll().Keys.First(), 2),
        new ThingHeroDebrisParam(HeroDebrisConfigCategory.Instance.GetAll().Keys.First(), 20),
        new ThingTicketParam(TicketConfigCategory.Instance.GetAll().Keys.First(), 5),
        new ThingTrainerSkinParam(TrainerSkinConfigCategory.Instance.GetAll().Keys.Last(), 1),
        new ThingSpriteBallParam(SpriteBallConfigCategory.Instance.GetAll().Keys.Last(), 1),
        .. HeroConfigCategory.Instance.GetAll().Values.Where(hero => !hero.Hide).DistinctBy(hero => hero.rare)
            .Select(hero => new ThingHeroParam(hero.id, 99999)),
        Coins(500),
    ];

    [BothLanguages]
    public void Every_kind_of_item_has_a_cell_and_texts()
    {
        var page = OpenPage();
        var things = EveryKind();
        var cells = Fill<UIThingTpl>(page, things);
        cells[1].ShowRedDot(true);
        cells[2].SetFrameEffectState(true);
        cells[^1].SetImageMask(true);
        Fill<UIThingHeroTpl>(page,
            new UIThingHeroTpl.OpenParam(new ThingHeroParam(Hero(UnitRare.Legend, owned: true).id, 9), true),
            new UIThingHeroTpl.OpenParam(new ThingHeroParam(Hero(UnitRare.Mythic, owned: false).id, 1) { Is_New = true }));
        Fill<UIThingArtifactTpl>(page, new UIThingArtifactTpl.OpenParam(new ThingArtifactParam(Artifact(QualityType.Blue).id, 2)));
        Finish(Finish(page.ui.AddTpl<UIHeadIconTpl>(page.head)).Refresh(new("panda", 3, 42)));
        Finish(Finish(page.ui.AddTpl<UICostThing2Tpl>(page.material)).UpdateView(Gold(12000)));
        Finish(Finish(page.ui.AddTpl<UICostThingTpl>(page.cost)).UpdateView(Coins(320)));
        var entry = Finish(page.ui.AddTpl<UIMenuBtnTpl>(page.entry));
        entry.btn_bg.Picture().Show(entry, "wrapped-gift");
        entry.txt_name.Value = LocalizeKey.mian_fei;
        entry.UpdateRedDot(() => true);
        Shot("all-kinds");

        // A count of 1 is not written on the cell, so the stamina item at index 4 hides its text,
        // while 1234567 is written in full without a unit.
        Assert.Equal(("1234567", false), (cells[0].txt_count.Value, cells[4].txt_count.Node.Active));
        foreach (var (thing, cell) in things.Zip(cells))
        {
            // The cell has a separate image for ordinary icons, faces, frames and debris. Single
            // fails when none or more than one of them is active, so a cell that leaves a second
            // slot switched on is caught as well as an empty one.
            Image[] slots = [cell.ige_icon, cell.icon_face, cell.icon_frame, cell.ige_icon_debris];
            Assert.Same(Pictures.Get(thing.GetIcon()), Assert.Single(slots, slot => slot.Node.Active).Sprite);
            Assert.NotEmpty(thing.GetName());
            Assert.NotNull(cell.thing!.GetComment());
            Assert.InRange(ThingUtil.GetUserCount(thing.thing_type, thing.GetThingId()), 0, 1000);
        }
    }

    [BothLanguages]
    public void A_tap_opens_the_details_that_suit_the_kind()
    {
        var page = OpenPage();
        var artifact = Artifact(QualityType.Purple);
        Fill<UIThingTpl>(page, new ThingArtifactParam(artifact.id, 1), new ThingUserFaceParam(10, 1), new ThingUserFaceFrameParam(5, 1));
        Visit<UIThingArtifactDetailWindow>(0, "Txt_Name", artifact.name, "Btn_LittleClose");
        Visit<UIThingUserFaceDetailWindow>(1, "txt_name", ThingUtil.GetName(ThingType.UserFace, 10), "Close_Btn");
        Visit<UIThingUserFaceFrameDetailWindow>(2, "txt_name", ThingUtil.GetName(ThingType.UserFaceFrame, 5), "Close_Btn");

        // Taps the cell at the given index, compares the title of the window that opens, and
        // closes it. Waiting until it is disposed keeps the old window from covering the cell that
        // the next call taps.
        void Visit<T>(int cell, string title, string name, string close) where T : Entity
        {
            Tap(Rows<UIThingTpl>(page)[cell], "Btn_Bg");
            var window = Opened<T>();
            Shot("open");
            Assert.Equal(name, TextOf(window, title));
            Tap(window, close);
            Until(() => window.IsDisposed);
        }
    }

    [Fact]
    public void Heroes_skins_balls_and_boxes_open_the_windows_of_their_own_screens()
    {
        var page = OpenPage();
        (ThingParam thing, Type window)[] kinds =
        [
            (new ThingHeroParam(Hero(UnitRare.Mythic, owned: false).id, 1), typeof(UIHeroInfoWindow)),
            (First(ThingType.HeroSkin), typeof(UIHeroSkinDetailWindow)),
            (First(ThingType.TrainerSkin), typeof(UITrainerSkinTipWindow)),
            (First(ThingType.SpriteBall), typeof(UISpriteBallTipWindow)),
            (Goods(GoodsType.Box), typeof(UIItemUseChooseWindow)),
            (Goods(GoodsType.RandomBox), typeof(UIItemUseRandomWindow)),
            (Goods(GoodsType.Cost), typeof(UIThingDetailWindow)),
        ];
        foreach (var (thing, window) in kinds)
        {
            Tap(Fill<UIThingTpl>(page, thing)[0], "Btn_Bg");
            // Gives the window half a second to open, because IsOpening is asked once and does not
            // wait.
            Play(0.5);
            Assert.True(UI.IsOpening(window), window.Name);
            CloseWindows();
        }

        // Takes the item from EveryKind, so a type missing from that list makes First throw before
        // any tap.
        static ThingParam First(ThingType type) => EveryKind().First(thing => thing.thing_type == type);
        static ThingGoodsParam Goods(GoodsType type) =>
            new(GoodsConfigCategory.Instance.GetAll().First(row => row.goods_type == type).id, 1);
    }

    [BothLanguages]
    public void A_tip_points_at_its_cell_and_flips_at_the_edges_of_the_screen()
    {
        var page = OpenPage();
        var cells = Fill<UIThingTpl>(page, [.. Enumerable.Repeat(new ThingBattlePassExpParam(5), 18)]);
        // The first two indexes lie where the tip has room below the cell, the last two where it
        // must flip above. Y grows upwards here: a tip below its cell has the smaller Y.
        foreach (var (index, is_below) in new[] { (0, true), (5, true), (14, false), (15, false) })
        {
            Tap(cells[index], "Btn_Bg");
            var tip = Opened<UIThingDetailWindow>();
            Shot($"cell-{index}");
            var bubble = tip.ige_bg.Node.ScreenPoint();
            var cell = cells[index].btn_bg.Node.ScreenPoint();
            // The tail must stay under the middle of the cell to within half a unit, even when the
            // bubble itself is pushed sideways to remain on the screen.
            Assert.Equal(cell.X, tip.tail.ScreenPoint().X, 0.5f);
            Assert.Equal(is_below, bubble.Y < cell.Y);
            // X is the middle of the bubble, so it must keep half its width from both sides. A
            // bubble 300 wide may have its middle from 150 to Screen.Width - 150.
            Assert.InRange(bubble.X, tip.ige_bg.Node.Size.X / 2, Screen.Width - tip.ige_bg.Node.Size.X / 2);
            Tap(tip, "Btn_Close");
            Until(() => tip.IsDisposed);
        }

        var list = Finish(UI.Open<UIThingListTipsWindow>(
            new UIThingListTipsWindow.OpenParam(page.cost.ScreenPoint(), [Coins(1200), Gold(1)])));
        Shot("chest");
        Assert.Equal(["1200", "1"], Rows<UIThingTipsTpl>(list).Select(row => row.award_text.Value));
    }

    [Fact]
    public void A_refill_drops_the_former_item_its_action_and_its_late_icon()
    {
        var page = OpenPage();
        var cell = Fill<UIThingTpl>(page, new ThingMoneyParam(MoneyType.MythicStone, 2))[0];
        var taps = 0;
        // Keeps the first item, because the cell refers to another one after the refill and this
        // one must then be found disposed.
        var first = (Thing)cell.thing!;
        cell.SetThingAction((_, _) => Task.FromResult(++taps));
        Tap(cell, "Btn_Bg");
        Assert.Equal((1, true), (taps, cell.fx_icon.Node.Active));

        // Stages a race: the stamina icon is held back, and loading is set to normal again before
        // the coins are requested. WhenAll waits for both, so the late icon has had its chance to
        // overwrite the coin icon when the sprite is compared.
        DelayLoads();
        var slow = cell.UpdateView(new ThingPowerParam(3));
        YooAssetComponent.Instance.delay_loads = false;
        Finish(Task.WhenAll(slow, cell.UpdateView(Coins(7))));
        Assert.Same(Pictures.Get(Coins(7).GetIcon()), cell.ige_icon.Sprite);
        Assert.Equal((true, false), (first.IsDisposed, cell.fx_icon.Node.Active));
        // A refill must not pile up children: of the three items this cell has been given, one is
        // left.
        Assert.Single(cell.ui.Children.Values.OfType<Thing>());
        Tap(cell, "Btn_Bg");
        Opened<UIThingDetailWindow>();
        // The second tap opened the ordinary details and the count stayed at 1, so the action set
        // for the former item went away with it.
        Assert.Equal(1, taps);
    }

    [Fact]
    public void Cards_show_the_way_to_the_next_star()
    {
        var page = OpenPage();
        var owned = Hero(UnitRare.Legend, owned: true);
        var mythic = Hero(UnitRare.Mythic, owned: false);
        var hero = HeroComponent.Instance.GetHero(owned.id)!;
        var have = hero.count;
        var need = HeroStarConfigCategory.Instance.Get(owned.rare, hero.star)!.DisplayNeedCount;
        // The item carries exactly the amount needed, but its count is left out of the progress
        // unless add_param_count is set. With 4 held and 10 needed the card reads 4/10 without an
        // arrow, then 14/10 with one.
        var card = Fill<UIThingHeroTpl>(page, new UIThingHeroTpl.OpenParam(new ThingHeroParam(owned.id, need)))[0];
        Assert.Equal(($"{have}/{need}", false), (card.text_progress.Value, card.img_arrow.Node.Active));
        Finish(card.UpdateView(card.param, add_param_count: true));
        Assert.Equal(($"{have + need}/{need}", true), (card.text_progress.Value, card.img_arrow.Node.Active));

        Give(new ThingHeroDebrisParam(mythic.id, 3));
        // For a hero not yet owned the progress counts debris against the price of unlocking. The
        // text stays at 3 although the item has a count of 1 and add_param_count is set.
        Finish(card.UpdateView(new ThingHeroParam(mythic.id, 1), add_param_count: true));
        var unlock = HeroRareConfigCategory.Instance.Get(mythic.rare)!.unlock!.self;
        Assert.Equal(($"3/{unlock}", false), (card.text_progress.Value, card.img_arrow.Node.Active));

        var artifact = new ThingArtifactParam(Artifact(QualityType.Blue).id, 3);
        var relic = Fill<UIThingArtifactTpl>(page, new UIThingArtifactTpl.OpenParam(artifact))[0];
        Assert.StartsWith("0/", relic.txt_progress.Value);
        Give(artifact);
        // The count held afterwards may be 2 or 3, so the text is compared with that count and not
        // with the 3 given. The card is not updated by hand in between: it must follow the account
        // by itself.
        Assert.InRange(ArtifactComponent.Instance.GetArtifactCount(artifact.cfg_id), 2, 3);
        Assert.StartsWith($"{ArtifactComponent.Instance.GetArtifactCount(artifact.cfg_id)}/", relic.txt_progress.Value);
    }

    [Fact]
    public void Only_the_chosen_object_is_selected_and_a_toggle_publishes_its_number()
    {
        var page = OpenPage();
        ThingParam? chosen = null;
        // Both items are five coins on purpose. Selection goes by object and not by content,
        // otherwise the two cells would light up together.
        var cells = Fill<UIThingSelectTpl>(page, [.. new[] { Coins(5), Coins(5) }
            .Select(thing => new UIThingSelectTpl.OpenParam(thing, choice => Task.FromResult(chosen = choice)))]);
        var toggles = Fill<UICommonToggleTpl>(page, new UICommonToggleTpl.OpenParam(7), new UICommonToggleTpl.OpenParam(8));
        Tap(cells[1], "Button_select");
        foreach (var cell in cells) cell.SetSelect(chosen);
        Assert.Equal([false, true], cells.Select(cell => cell.image_select.Node.Active));

        Tap(toggles[1], "Btn_Click");
        Assert.Equal(8, page.selected);
        toggles[1].SetSelectState(true);
        toggles[0].txt_name.Value = LocalizeKey.Chat_Channel_World;
        toggles[1].txt_name.Value = LocalizeKey.Chat_Channel_Private;
        Shot("choices");
    }

    [Fact]
    public void A_price_turns_red_when_one_is_lacking()
    {
        Me.Set(Coins(12000));
        var page = OpenPage();
        var cost = Finish(page.ui.AddTpl<UICostThingTpl>(page.cost));
        var material = Finish(page.ui.AddTpl<UICostThing2Tpl>(page.material));
        // The order tests both changes of colour: exactly enough is white, one coin short is red,
        // and an affordable price after that must turn white again on the same cells.
        foreach (var (price, color) in new[] { (12000, Color.White), (12001, new Color(1, 0, 0)), (500, Color.White) })
        {
            Finish(Task.WhenAll(cost.UpdateView(Coins(price)), material.UpdateView(Coins(price))));
            Assert.Equal(($"{price}", color, color), (cost.txt_count.Value, cost.txt_count.Color, material.txt_count.Color));
        }
        // Left over from the last round: this cell writes what is held before the price, shortened
        // to 12k, while the other one writes the price alone.
        Assert.Equal("12k/500", material.txt_count.Value);
        Assert.True(ThingUtil.CheckMoneyEnoughAndTips(MoneyType.Coin, 12000));
        Assert.False(ThingUtil.CheckMoneyEnoughAndTips(MoneyType.Coin, 12001));
        Assert.Equal("金币不足", Alert());
    }

    [Fact]
    public void Items_are_merged_by_kind_and_unknown_ones_are_refused()
    {
        var page = OpenPage();
        var merged = ThingUtil.Merge(ThingFactory.Instance.CreateThings(page, [Coins(2), new ThingExpParam(1), Gold(4), Coins(3)]));
        // The two lots of coins become one of 2 + 3 = 5. The result does not keep the order of the
        // input, since gold now stands before the experience that was listed ahead of it.
        Assert.Equal([5, 4, 1], merged.Select(thing => thing.count));
        // An unknown item fails in three ways, depending on its type: a missing key, an exception
        // that names type and id, or an empty name for a trainer skin.
        Assert.Throws<KeyNotFoundException>(() => ThingUtil.GetName(ThingType.MonthCardDay, 1));
        Assert.Equal(
            "Thing type = Goods, id = -7 not found",
            Assert.Throws<NullReferenceException>(() => ThingUtil.GetName(ThingType.Goods, -7)).Message);
        Assert.Equal("", ThingUtil.GetName(ThingType.TrainerSkin, -7));
    }
}
