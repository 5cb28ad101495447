/*
 * Places the range circle and the command buttons around a hero and decides which buttons are seen
 * and which are locked. DisplayUnitMenu shows circle and buttons, DisplayUnitRangePosition the
 * circle alone, as during a drag. Both set last_display_unit, from which RefreshAll works out the
 * four buttons; it runs on opening, on several battle events and once a second. SetActive(false)
 * clears that reference, and with it RefreshAll has nothing to do.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The buttons around a tapped hero, and the circle of its range.</summary>
[UIAlias]
public sealed class UIHeroMenuTpl : Entity
{
    [Ref("Sell_Btn"), Click] public Button sell_btn;
    [Ref("MoveInto_Btn"), Click] public Button moveinto_btn;
    [Ref("Merge_Btn"), Click] public Button merge_btn;
    [Ref("Special_Btn"), Click] public Button special_btn;
    [Ref("Content_Root")] public Node content_root;
    [Ref("Btn_Root")] public Node btn_root;
    [Ref("Extra_Root")] public Node extra_root;
    [Ref] public Node road_above;
    [Ref] public Node road_below;
    [Ref] public Image sell_hero;
    [Ref] public Image merge_hero;
    [Ref("Merge_Btn_mask")] public Node merge_btn_mask;
    [Ref("MoveInto_Mask")] public Node moveinto_mask;
    [Ref("Special_Btn_mask")] public Node special_btn_mask;
    [Ref("Rang_Swap")] public ImageSwapper rang_swap;
    [Ref("Cost_Icon")] public ImageSwapper cost_icon;
    [Ref("Meal_Icon")] public Image meal_icon;
    [Ref] public ImageSwapper sell_icon;
    [Ref("Extra_Txt")] public Text extra_txt;
    [Ref("Sepcial_Title")] public Text sepcial_title;
    [Ref("Special_Cost")] public Text special_cost;
    [Ref] public Text text_sell_price;

    /// <summary>
    /// The commands copy this before they wait for the battle and compare it afterwards, so that a
    /// late answer for one hero does not turn or close the menu of another.
    /// </summary>
    public EntityRef<Unit> last_display_unit;
    /// <summary>
    /// The cell of the last menu or press. After a drag it tells the listener of
    /// HeroSwapperMenuNotify whether the moved hero is the one to show.
    /// </summary>
    public Vector2Int? last_click_cell;

    /// <summary>When the buttons are checked next, in real time.</summary>
    public double last_refresh_time;

    /// <summary>The page's dungeon button, to which a hero flies that moves in.</summary>
    public Node ingame_dungeon_pos;

    public bool active_self => GetParent<UIBase>().gameobject.Active;
}

public static partial class UIHeroMenuTplSystem
{
    /// <summary>
    /// A range of exactly 2 still takes picture 1; 2.5 takes picture 2.
    /// </summary>
    private const float ShortRange = 2;

    public static void DisplayUnitMenu(this UIHeroMenuTpl self, Unit unit, Vector2Int cell)
    {
        // Must come first: it stores the hero for RefreshAll and moves content_root, from which
        // PutOnRoad measures. It also hides the buttons, so they are switched on after it.
        self.DisplayUnitRangePosition(unit, Room.Instance.Cell2Position(cell).ToVector());
        self.PutOnRoad(self.road_above, cell, MapDirection.Up);
        self.PutOnRoad(self.road_below, cell, MapDirection.Down);
        self.SetBtnActive(true);
        self.last_click_cell = cell;
        self.RefreshAll();
    }

    /// <summary>Shows only the range, as it would be at a position of the scene.</summary>
    public static void DisplayUnitRangePosition(this UIHeroMenuTpl self, Unit unit, Vector3 position)
    {
        self.SetActive(true);
        self.SetBtnActive(false);
        self.last_display_unit = unit;
        var centre = self.ToLocal(position);
        self.content_root.LocalPosition = centre;
        self.rang_swap.Swap(unit.attack_range > ShortRange ? 2 : 1);
        // The circle's radius is found by converting a second point, one attack range to the
        // right, and taking the distance in X. With the centre at 100 and that point at 250 the
        // picture becomes 300 wide and high.
        self.rang_swap.Node.SetSize(new Vector2(2 * (self.ToLocal(position + Vector3.UnitX * unit.attack_range) - centre).X));
    }

    /// <summary>Goes where a swap has brought the hero, with the details if they are open.</summary>
    public static void FollowHero(this UIHeroMenuTpl self)
    {
        if (self.last_display_unit.UnWrap is not { cell: var cell } unit) return;
        // Shown anew the buttons would blink, and most swaps move other heroes.
        if (self.content_root.LocalPosition == self.ToLocal(Room.Instance.Cell2Position(cell).ToVector())) return;
        // This also moves content_root to the new cell, so a further notice for the same place
        // ends at the comparison above.
        self.DisplayUnitMenu(unit, cell);
        // The details need no change if they hold no cell or already show the hero's cell.
        if (UIBattlePage.Instance?.hero_detail is not { last_cell: { } shown } details || shown == cell) return;
        // On its own cell the panel keeps the chosen skill.
        details.last_cell = cell;
        details.RefreshCell(cell).ForgetLog(nameof(UIHeroMenuTpl));
    }

    public static void SetActive(this UIHeroMenuTpl self, bool active)
    {
        self.ui.gameobject.Active = active;
        // A command that is still waiting then finds that its copy no longer matches, and
        // RefreshAll returns at once.
        if (!active) self.last_display_unit = default;
    }

    public static void SetBtnActive(this UIHeroMenuTpl self, bool active) => self.btn_root.Active = active;

    public static void RefreshAll(this UIHeroMenuTpl self)
    {
        // Events call this whether or not a hero is shown, so an empty reference is a normal case.
        if (self.last_display_unit.UnWrap is not { } unit) return;
        // A unit without hero data gets the picture of skin 0; without a config row the picture is
        // null.
        var picture = HeroConfigCategory.Instance.Get(unit.config_id)?.GetAvatarPath(unit.hero?.info.skin ?? 0);
        self.sell_hero.Show(self, picture);
        self.merge_hero.Show(self, picture);
        self._CheckSellBtn(unit);
        self._CheckMergeBtn(unit);
        self._CheckSpecialBtn(unit);
        self._CheckMoveIntoBtn(unit);
    }

    /// <summary>Once a second the buttons follow what no event tells them: the player's money and the end of the dungeon.</summary>
    public static void Update(this UIHeroMenuTpl self)
    {
        // The field holds the next due time, not the last one: a check at 12.4 sets it to 13.4,
        // and calls before that return here.
        if (self.last_refresh_time > Time.Real) return;
        self.last_refresh_time = Time.Real + 1;
        if (self.last_display_unit.UnWrap != null && self.active_self) self.RefreshAll();
    }

    /// <summary>Heroes may stand in all cells but the road's, and a tap on one of them must not hit a button.</summary>
    private static void PutOnRoad(this UIHeroMenuTpl self, Node buttons, Vector2Int cell, MapDirection direction)
    {
        while (Room.Instance.Cell2Type(cell) is MapCellType.Hero or MapCellType.MirrorHero) cell = cell.Direction(direction);
        // The loop ends at the first cell that is neither Hero nor MirrorHero. With two more hero
        // cells in that direction it takes three steps. The result is measured from content_root,
        // which already stands on the hero.
        buttons.LocalPosition = self.ToLocal(Room.Instance.Cell2Position(cell).ToVector()) - self.content_root.LocalPosition;
    }

    /// <summary>
    /// Carries a scene position from the main camera to the one that draws the menu, then into the
    /// root's own space, flattened to Z 0. FollowHero compares results exactly, so equal input has
    /// to give equal output.
    /// </summary>
    private static Vector3 ToLocal(this UIHeroMenuTpl self, Vector3 position)
    {
        var root = self.ui.gameobject;
        return root.ToLocal(PositionUtil.CalcPosition(position, Global.main_camera, Camera.For(root)!)) with { Z = 0 };
    }

    private static void _CheckSellBtn(this UIHeroMenuTpl self, Unit unit)
    {
        // Units that are not heroes get no row, hence no rarity, and the button is hidden.
        var hero = unit.unit_type == UnitType.Hero ? HeroConfigCategory.Instance.Get(unit.config_id) : null;
        var rarity = hero == null ? null : HeroRareConfigCategory.Instance.Get(hero.rare);
        // A tutorial hides the button unless its mark has enable_sell; without a mark the rarity
        // alone decides.
        self.sell_btn.Node.Active =
            rarity is { can_sold: true } && Room.Instance.GetComponent<TutorialMark>() is null or { enable_sell: true };
        // The sale data is read just for a rarity that can be sold, which is why sold is taken as
        // present below.
        if (rarity is not { can_sold: true }) return;
        PlayerCurrent.player.GetSellPrice(rarity.sold!, out var money, out var price);
        self.text_sell_price.Value = $"+{(int)price}";
        self.sell_icon.Swap((int)money);
    }

    private static void _CheckMergeBtn(this UIHeroMenuTpl self, Unit unit)
    {
        // Legend and higher rarities lose the button, and so does a unit without a config row,
        // since a comparison with null is false. For the others it stays visible and is locked
        // while MergeHero_Enable refuses the cell.
        self.merge_btn.Node.Active =
            unit.unit_type == UnitType.Hero && HeroConfigCategory.Instance.Get(unit.config_id)?.rare < UnitRare.Legend;
        ShowLocked(self.merge_btn, self.merge_btn_mask, !PlayerCurrent.player.MergeHero_Enable(unit.cell));
    }

    /// <summary>The upgrade of the player's own special hero. Some are used up after the first time.</summary>
    private static SpecialHeroInfo? SpecialUpgrade(this Unit unit) =>
        unit is { unit_type: UnitType.Hero, hero: not null } && SpecialHeroComponent.Instance.IsSpecialHero(unit, out var info)
            ? info
            : null;

    private static void _CheckSpecialBtn(this UIHeroMenuTpl self, Unit unit)
    {
        var info = unit.SpecialUpgrade();
        if (info == null)
        {
            // The extra text belongs to the button and has to vanish with it, or it would remain
            // from the hero shown before.
            self.special_btn.Node.Active = self.extra_root.Active = false;
            return;
        }

        self.special_btn.Node.Active = true;
        self.sepcial_title.Value = info.title;
        self.extra_txt.Value = info.extra_desc;
        // One hero is paid in heroes, which it eats.
        var meal = info.type == SpecialHero.YiNaShuang && !info.is_max
            ? HeroConfigCategory.Instance.Get(SpecialHeroGlobalConfigCategory.Single.yinashuang_levelup_cost)
            : null;
        self.meal_icon.Node.Active = meal != null;
        self.meal_icon.Show(self, meal?.avatar_path);
        // The money icon gives way to the meal's picture, so the two are not seen together; at the
        // maximum both are hidden.
        self.cost_icon.Node.Active = !info.is_max && info.cost_type != InGameMoneyType.None && meal == null;
        self.cost_icon.Swap((int)info.cost_type);
        // The maximum is tested first, so its title wins whatever is_enough says. Below it a cost
        // of 30 that cannot be met is shown in red, and the button is locked.
        self.special_cost.Value = info.is_max ? info.max_title
            : info.is_enough ? info.cost
            : $"<color=red>{info.cost}</color>";
        self.extra_root.Active = !string.IsNullOrEmpty(info.extra_desc);
        ShowLocked(self.special_btn, self.special_btn_mask, info.is_max || !info.is_enough);
    }

    private static void _CheckMoveIntoBtn(this UIHeroMenuTpl self, Unit unit)
    {
        // Left out for the partner's heroes and for rooms without a dungeon.
        self.moveinto_btn.Node.Active = !unit.ToPlayer().is_mirror && Room.Instance.dungeon_id > 0;
        if (!self.moveinto_btn.Node.Active) return;
        // Comparing with true makes a missing dungeon component count as closed, so the button is
        // locked and not hidden.
        var is_open = InGameDungeonComponent.Instance?.IsMoveIntoValid(unit.cell, out _, out _) == true;
        ShowLocked(self.moveinto_btn, self.moveinto_mask, !is_open);
    }

    private static void ShowLocked(Button button, Node mark, bool locked)
    {
        // The mark is more than decoration: OnClickMoveInto_Btn reads moveinto_mask to refuse the
        // move with a reason.
        mark.Active = locked;
        button.ShowGrey(locked);
    }
}

public sealed partial class UIHeroMenuTplLifeCycle : ATutorialLifeCycle<UIHeroMenuTpl>
{
    public override Task BeforeShow(UIHeroMenuTpl self, IUIParam? param)
    {
        // Hidden until _CheckMoveIntoBtn has judged a hero.
        self.moveinto_btn.Node.Active = false;
        self.merge_btn.Enabled = true;
        self.last_display_unit = default;
        self.last_click_cell = null;
        // Zero lies in the past, so the first Update checks at once.
        self.last_refresh_time = 0;
        return Task.CompletedTask;
    }
}

public sealed class UIHeroMenuTplUpdateSystem : UpdateSystem<UIHeroMenuTpl>
{
    /// <summary>
    /// Runs for a hidden menu too; the method itself tests active_self before it refreshes.
    /// </summary>
    protected override void Update(UIHeroMenuTpl self) => self.Update();
}

public sealed class MergeHero_UIHeroMenuTplListener : ABattleUIEvent<UIHeroMenuTpl, MergeHero>
{
    protected override void Show(UIHeroMenuTpl ui, MergeHero args)
    {
        // The unit may be gone when the event arrives, and one without hero data gets no trail.
        if (args.unit is { IsDisposed: false, hero: not null })
            args.unit.PlayTrail(Room.Instance.Cell2Position(args.from_cell).ToVector(), 0.2f, 0.5f).ForgetLog(nameof(UIHeroMenuTpl));
    }
}

public sealed class InGameMoveOut_RefreshUI : ABattleUIEvent<UIHeroMenuTpl, InGameMoveOut>
{
    /// <summary>
    /// A hero that leaves the dungeon can change whether another may move in, so the lock is worked
    /// out now and not at the next second.
    /// </summary>
    protected override void Show(UIHeroMenuTpl ui, InGameMoveOut args) => ui.RefreshAll();
}

/// <summary>A third hero has joined two, or another one has taken the last place in the dungeon.</summary>
public sealed class HeroCellChange_RefreshMenu : ABattleUIEvent<UIHeroMenuTpl, HeroCellChange>
{
    protected override void Show(UIHeroMenuTpl ui, HeroCellChange args) => ui.RefreshAll();
}

public sealed class HeroSwapperMenuNotify_SyncDisplayUI : ABattleUIEvent<UIHeroMenuTpl, HeroSwapperMenuNotify>
{
    /// <summary>
    /// Drop has hidden the whole menu, so after a drag the second branch applies: it brings the
    /// menu back with the circle alone, at the position the event gives, if the cell is the one
    /// last pressed.
    /// </summary>
    protected override void Show(UIHeroMenuTpl ui, HeroSwapperMenuNotify args)
    {
        // Buttons that are seen belong to a menu that was opened since the drag.
        if (ui.btn_root.ActiveInHierarchy) ui.FollowHero();
        else if (ui.last_click_cell == args.cell && !args.unit.IsDisposed) ui.DisplayUnitRangePosition(args.unit, args.pos.ToVector());
    }
}
