/*
 * Runs the page that lists the player's heroes and those still lacking. BeforeShow fetches the
 * list, restores the two sort settings and calls RefreshHeroes, which draws only the selected tab.
 * A hero tab has two grids, owned and lacking; each is worked out as a sorted list and given to
 * ShowCards, which compares it with the one in grids to choose between redrawing cards and
 * building new ones. Sorting, tab choices and changes of data all come back to RefreshHeroes,
 * while the book's two lists are built on first use.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The collection: all heroes, the mythic ones, and the book of fetters and teams.</summary>
[UIAlias]
[ShowMoneyUI(typeof(UIHeroPageSystem), nameof(UIHeroPageSystem.OnMoneyChange))]
[ShowHeroUI(typeof(UIHeroPageSystem), nameof(UIHeroPageSystem.OnHeroChange))]
public sealed class UIHeroPage : Entity
{
    [Ref] public Tabs tabs;
    [Ref] public Tabs book_tabs;
    [Ref("Button_guardian"), Click] public ButtonWithAttachment button_guardian;
    [Ref("Button_mythic"), Click] public ButtonWithAttachment button_mythic;
    [Ref("Button_book"), Click] public ButtonWithAttachment button_book;
    [Ref("Button_fetter"), Click] public ButtonWithAttachment button_fetter;
    [Ref("Button_team"), Click] public ButtonWithAttachment button_team;
    [Ref, Click] public Toggle toggle_quality_sort;
    [Ref, Click] public Toggle toggle_level_sort;
    [Ref("Content_book")] public Node content_book;
    [Ref("Content_fetter")] public Node content_fetter;
    [Ref] public Node g_container_0;
    [Ref] public Node g_container_1;
    [Ref] public Node g_title;
    [Ref] public Node m_container_0;
    [Ref] public Node m_container_1;
    [Ref] public Node m_title;
    [Ref("Middle_hero")] public Node middle_hero;
    [Ref("Text_baoji")] public Text text_baoji;
    [Ref] public Node main_menu;
    [Ref] public Node top_ui;

    public UIUserTopInfoTpl ui_top;
    public UIMainMenuTpl ui_menu;

    /// <summary>Rarer heroes come first.</summary>
    public bool quality_sort;

    /// <summary>Heroes with more stars come first.</summary>
    public bool level_sort;

    /// <summary>The heroes of each grid, by the name of its group of cards.</summary>
    internal readonly Dictionary<string, List<HeroConfig>> grids = [];
}

public static class UIHeroPageSystem
{
    public static void OnHeroChange(this UIHeroPage self) => self.RedrawSoon(self.RefreshHeroes);
    /// <summary>
    /// Money matters here because cards of lacking heroes grey their unlock button when the price
    /// cannot be paid.
    /// </summary>
    public static void OnMoneyChange(this UIHeroPage self) => self.RedrawSoon(self.RefreshHeroes);

    public static Task OnClickButton_guardian(this UIHeroPage self) => self.SelectTab("Button_guardian");
    public static Task OnClickButton_mythic(this UIHeroPage self) => self.SelectTab("Button_mythic");
    /// <summary>
    /// Choosing the book also selects its fetters, whichever of its two lists was shown last.
    /// </summary>
    public static Task OnClickButton_book(this UIHeroPage self) => Task.WhenAll(self.SelectTab("Button_book"), self.OnClickButton_fetter());

    public static Task OnClickButton_fetter(this UIHeroPage self) =>
        Task.WhenAll(self.book_tabs.Select("Button_fetter"), self._RefreshFetter());

    public static Task OnClickButton_team(this UIHeroPage self) => Task.WhenAll(self.book_tabs.Select("Button_team"), self._RefreshTeam());

    public static Task OnClicktoggle_quality_sort(this UIHeroPage self)
    {
        // The field is what sorting reads; the toggle is set from it and the stored value lets
        // BeforeShow restore it. It must be flipped before RefreshHeroes, which sorts by it.
        self.quality_sort = !self.quality_sort;
        self.toggle_quality_sort.IsOn = self.quality_sort;
        LocalData.SetUIDValue(LocalDataKey.HeroSortQuality, self.quality_sort);
        return self.RefreshHeroes();
    }

    public static Task OnClicktoggle_level_sort(this UIHeroPage self)
    {
        self.level_sort = !self.level_sort;
        self.toggle_level_sort.IsOn = self.level_sort;
        LocalData.SetUIDValue(LocalDataKey.HeroSortLevel, self.level_sort);
        return self.RefreshHeroes();
    }

    /// <summary>Only the shown tab is drawn. The others catch up when they are chosen.</summary>
    public static Task RefreshHeroes(this UIHeroPage self)
    {
        self.RefreshBaoJiValue();
        return self.tabs.selected switch
        {
            "Button_guardian" => self.RefreshGuardian(),
            "Button_mythic" => self.RefreshMythic(),
            _ => Task.CompletedTask,
        };
    }

    /// <summary>
    /// growth_add counts tenths of a percent: 125 shows as 12.5%. The invariant format keeps the
    /// decimal point whatever the device's language.
    /// </summary>
    public static void RefreshBaoJiValue(this UIHeroPage self) =>
        self.text_baoji.Value = FormattableString.Invariant($"{ShownHero.Heroes.growth_add / 10f}%");

    /// <summary>
    /// In _RefreshLack, UnitRare.None lets each rarity through. It also becomes part of the group
    /// names, Noneown and Nonelack, which keeps these grids apart from the mythic tab's.
    /// </summary>
    public static Task RefreshGuardian(this UIHeroPage self) => Task.WhenAll(
        self._RefreshOwn(self.g_container_0, UnitRare.None), self._RefreshLack(self.g_container_1, self.g_title, UnitRare.None));

    public static Task RefreshMythic(this UIHeroPage self) => Task.WhenAll(
        self._RefreshOwn(self.m_container_0, UnitRare.Mythic), self._RefreshLack(self.m_container_1, self.m_title, UnitRare.Mythic));

    /// <summary>
    /// The same test as the card's lock, so the order of the lacking heroes agrees with what their
    /// cards show.
    /// </summary>
    public static bool IsLockBuy(HeroConfig hero) => new ShownHero(hero).buy_lock != null;

    private static Task SelectTab(this UIHeroPage self, string key)
    {
        self.middle_hero.Active = key != "Button_book";
        // The order matters: RefreshHeroes reads tabs.selected, so Select must be called first and
        // must have set it by the time it hands back its task. Otherwise the previous tab would be
        // drawn.
        return Task.WhenAll(self.tabs.Select(key), self.RefreshHeroes());
    }

    /// <summary>Its entries follow the player's data by themselves, so it is built once.</summary>
    private static Task _RefreshFetter(this UIHeroPage self) => self.content_fetter.ChildCount > 0
        ? Task.CompletedTask
        : self.ui.ReplaceTpls<UIHeroFetterBookTpl>(
            self.content_fetter, FetterBattleConfigCategory.Instance.GetAll().Values.Select(row => new UIHeroFetterBookTpl.OpenParam(row)));

    /// <summary>
    /// Built on the first visit; as long as the node has children, later visits leave them as they
    /// are.
    /// </summary>
    private static Task _RefreshTeam(this UIHeroPage self) =>
        self.content_book.ChildCount > 0 ? Task.CompletedTask : self.ui.ShowRecommendedTeams(self.content_book);

    /// <summary>
    /// Sorts by rarity, then stars, then id, leaving out hidden heroes. Stars are negated when
    /// level_sort is on, so 5 stars give -5 and come before 2 stars with -2; when it is off, fewer
    /// stars come first. The id settles ties, which keeps the order the same between calls, as the
    /// comparison in ShowCards needs.
    /// </summary>
    private static Task _RefreshOwn(this UIHeroPage self, Node container, UnitRare rare) => self.ShowCards(container, $"{rare}own",
    [
        .. from hero in ShownHero.Heroes.GetHeros(rare)
           where !hero.config.Hide
           orderby self.RarityOrder(hero.config), self.level_sort ? -hero.star : hero.star, hero.id
           select hero.config,
    ]);

    /// <summary>Those that can be bought come first, then those that only take patience, then those behind a chapter.</summary>
    private static Task _RefreshLack(this UIHeroPage self, Node container, Node title, UnitRare rare)
    {
        // Ids of the owned heroes of this rarity, which the query below leaves out.
        var owned = ShownHero.Heroes.GetHeroCfgIds(rare);
        // Tuples compare from the left, so the first number puts heroes that can be bought ahead
        // of locked ones. A locked hero with chapter 0 and day 3 gives (1, 0, 3) and comes before
        // one with chapter 2, which gives (1, 2, 0). The quality setting only orders those that
        // are not locked.
        List<HeroConfig> lacking =
        [
            .. from hero in HeroConfigCategory.Instance.GetAll().Values
               where !hero.Hide && (rare == UnitRare.None || hero.rare == rare) && !owned.Contains(hero.id)
               orderby IsLockBuy(hero) ? (1, hero.unlock_chapter, hero.unlock_day) : (0, 0, self.RarityOrder(hero)), hero.id
               select hero,
        ];
        title.Active = lacking.Count > 0;
        return self.ShowCards(container, $"{rare}lack", lacking);
    }

    /// <summary>
    /// A key for ascending order: with the setting on, a rarity of 4 gives -4 and comes before a
    /// rarity of 2 with -2.
    /// </summary>
    private static int RarityOrder(this UIHeroPage self, HeroConfig hero) => self.quality_sort ? -(int)hero.rare : (int)hero.rare;

    /// <summary>While a grid's heroes and their order stay the same, its cards stay too and are only drawn again.</summary>
    private static Task ShowCards(this UIHeroPage self, Node container, string group, List<HeroConfig> heroes)
    {
        // The order counts too: a new star that moves a hero within its grid leads to new cards.
        // The cast requires that a group hold nothing but hero cards.
        if (self.grids.TryGetValue(group, out var shown) && shown.SequenceEqual(heroes))
            return Task.WhenAll(self.ui.tpls.GetAll(group).Select(tpl => ((UIHeroItemTpl)tpl.ui).Refresh()).ToList());

        // The list is kept both here and in each card's callback, where it becomes the path of the
        // info window's arrows, so they follow the order of the grid. It must not be changed
        // afterwards; a new order needs a new list.
        self.grids[group] = heroes;
        return self.ui.ReplaceTpls<UIHeroItemTpl>(container, heroes.Select(hero => new UIHeroItemTpl.OpenParam(
            hero,
            click_callback: () => UIComponent.Instance.Open<UIHeroInfoWindow>(new UIHeroInfoWindow.OpenParam(hero, show_hero_list: heroes)),
            on_create: card =>
            {
                // The tutorial finds a card by its hero.
                card.GetParent<UITemplate>().index = hero.id;
                card.ui.gameobject.Name = $"hero_{hero.id}";
            })), group);
    }
}

public sealed partial class UIHeroPageLifeCycle : ATutorialLifeCycle<UIHeroPage>
{
    public override async Task AwakeAfterBinding(UIHeroPage self)
    {
        // A freshly bound page has no cards yet. A list left in grids would make ShowCards refresh
        // cards that do not exist, and the grid would stay empty.
        self.grids.Clear();
        self.ui_top = await self.ui.AddTpl<UIUserTopInfoTpl>(self.top_ui);
        self.ui_menu = await self.ui.AddTpl<UIMainMenuTpl>(self.main_menu, new UIMainMenuTpl.OpenParam(MainMenuType.Guardian));
    }

    public override async Task BeforeShow(UIHeroPage self, IUIParam? param)
    {
        // Comes first because the sorting and the cards below read the player's heroes.
        await HeroCommand.RequestGetList();
        self.toggle_quality_sort.IsOn = self.quality_sort = IsOn(LocalDataKey.HeroSortQuality);
        self.toggle_level_sort.IsOn = self.level_sort = IsOn(LocalDataKey.HeroSortLevel);
        await self.ui_top.ReplacePowerByHeroDebris();
        await self.RefreshHeroes();

        // With nothing stored the setting counts as on; only a stored false turns it off.
        static bool IsOn(LocalDataKey key) => !LocalData.GetUIDValue(key, out bool stored) || stored;
    }
}

public sealed class UIHeroPage_HeroFetterAwardChange : AUIEvent<UIHeroPage, HeroFetterAwardChangeEvent>
{
    protected override Task Run(UIHeroPage ui, HeroFetterAwardChangeEvent args)
    {
        // OfType picks the fetter entries out of whatever else the group holds. Until the book has
        // been opened there are none, and the loop does nothing.
        foreach (var entry in ui.ui.tpls.GetAll("").Select(tpl => tpl.ui).OfType<UIHeroFetterBookTpl>()) entry.UpdateShow();
        return Task.CompletedTask;
    }
}

[UILink(LinkType.Hero)]
public sealed class UILink_Hero_Handler : AUILinkHandler
{
    /// <summary>
    /// The parameter is not read: a hero link leads to the collection, not to a particular hero.
    /// </summary>
    public override Task Handle(LinkTypeParam? param) => UIComponent.Instance.Push<UIHeroPage>();
}
