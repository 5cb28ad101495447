/*
 * Lists the missions that are switched on for the current battle, under a tab for all and a tab
 * for finished ones. BeforeShow has LoadAll create one row per mission and then picks the first
 * tab. From then on a timer calls RefreshAll, which has GetParam read each mission's state anew
 * and hands it to the row. GetParam thus serves both to build a row and to update it, and the tabs
 * only switch the visibility of existing rows.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The small missions of a battle. The battle pays them by itself; this window only follows them.</summary>
[UIAlias]
public sealed class UIBattleMissionWindow : Entity
{
    [Ref("All_Mission_Btn"), Click] public ButtonEx all_mission_btn;
    [Ref("Finish_Mission_Btn"), Click] public ButtonEx finish_mission_btn;
    [Ref("Bg_Close"), Click] public Empty4Raycast bg_close;
    [Ref("Close_Btn"), Click] public Button close_btn;
    [Ref("Contnt_Root")] public Node contnt_root;
    [Ref("Empty_Root")] public Node empty_root;

    /// <summary>
    /// Filled by LoadAll; RefreshAll and ShowTab go through it, so the rows must be loaded before
    /// either has an effect.
    /// </summary>
    public Dictionary<BattleMissionType, UIBattleMissionTpl> tpls = [];
}

public static class UIBattleMissionWindowSystem
{
    /// <summary>
    /// Translates a mission's state into what a row shows. Each single mission type needs an arm
    /// here: a new one that is switched on without an arm makes LoadAll throw.
    /// </summary>
    public static UIBattleMissionTpl.OpenParam GetParam(BattleMissionType type)
    {
        PlayerCurrent.player.mission.GetMissionStatus(type, out var is_finished, out var progress, out var title, out var reward);
        // The three collecting missions show hero tiles, and the others an icon with a progress
        // text. All four gamble missions share one icon.
        return type switch
        {
            BattleMissionType.AllCommon => Collection(UnitRare.Common),
            BattleMissionType.AllUncommon => Collection(UnitRare.Uncommon),
            BattleMissionType.AllRare => Collection(UnitRare.Rare),
            BattleMissionType.LegendCount => Count(UIBattleMissionTpl.DisplayIcon.LegendCount),
            BattleMissionType.CoinCount => Count(UIBattleMissionTpl.DisplayIcon.Coin),
            BattleMissionType.ChipCount => Count(UIBattleMissionTpl.DisplayIcon.Chip),
            BattleMissionType.SummonBoss => Count(UIBattleMissionTpl.DisplayIcon.Boss),
            BattleMissionType.SellHero => Count(UIBattleMissionTpl.DisplayIcon.Sell),
            BattleMissionType.SummonRare => Count(UIBattleMissionTpl.DisplayIcon.SummonHero),
            BattleMissionType.SummonLegend => Count(UIBattleMissionTpl.DisplayIcon.SummonLegend),
            BattleMissionType.GambleCount or BattleMissionType.AnyGambleFail or BattleMissionType.LegendGambleSuccess
                or BattleMissionType.LegendGambleFail => Count(UIBattleMissionTpl.DisplayIcon.Gamble),
            BattleMissionType.MaxMonster => Count(UIBattleMissionTpl.DisplayIcon.MaxMonster),
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        };

        UIBattleMissionTpl.OpenParam Count(UIBattleMissionTpl.DisplayIcon icon) =>
            new(UIBattleMissionTpl.DisplayType.Icon, title, reward, [], icon, progress, is_finished);

        // Lists every hero of the rarity that isn't hidden, owned or not; the row itself asks
        // which ones the player has. The progress text stays empty, as the tiles show the
        // progress.
        UIBattleMissionTpl.OpenParam Collection(UnitRare rare)
        {
            var heroes = from hero in HeroConfigCategory.Instance.GetAll().Values where hero.rare == rare && !hero.Hide select hero.id;
            return new(UIBattleMissionTpl.DisplayType.Hero, title, reward, [.. heroes], default, "", is_finished);
        }
    }

    public static async Task LoadAll(this UIBattleMissionWindow self)
    {
        // A battle without a mission row in the table gets None, and so an empty list.
        var enabled = BattleMissionConfigCategory.Instance.Get(Room.Instance.mission_id)?.mission_switch ?? BattleMissionType.None;
        // None and All are values of the enum but not missions, and GetParam would throw on them.
        // With only SellHero and MaxMonster switched on, two types remain.
        var types = Enum.GetValues<BattleMissionType>()
            .Where(type => type is not (BattleMissionType.None or BattleMissionType.All) && enabled.HasFlag(type)).ToList();
        // Zip pairs each type with the row made from it, which relies on the rows coming back in
        // the order of the types.
        self.tpls = types.Zip(await self.ui.ReplaceTpls<UIBattleMissionTpl>(self.contnt_root, types.Select(GetParam))).ToDictionary();
        // Started only once the rows are stored, so that the timer finds them.
        self.ui.EverySecond(self.RefreshAll);
    }

    public static void RefreshAll(this UIBattleMissionWindow self)
    {
        foreach (var (type, row) in self.tpls) row.Refresh(GetParam(type));
    }

    public static void OnClickAll_Mission_Btn(this UIBattleMissionWindow self) => self.ShowTab(finished_only: false);

    public static void OnClickFinish_Mission_Btn(this UIBattleMissionWindow self) => self.ShowTab(finished_only: true);

    public static Task OnClickBg_Close(this UIBattleMissionWindow self) => self.CloseWithClick();

    public static Task OnClickClose_Btn(this UIBattleMissionWindow self) => UIComponent.Instance.Close(self.ui);

    internal static void ShowTab(this UIBattleMissionWindow self, bool finished_only)
    {
        self.all_mission_btn.State = finished_only ? ButtonExState.InActiveClick : ButtonExState.ActivateClick;
        self.finish_mission_btn.State = finished_only ? ButtonExState.ActivateClick : ButtonExState.InActiveClick;
        // The first tab shows each row; the second only those whose last Refresh found them
        // finished.
        foreach (var row in self.tpls.Values) row.ui.gameobject.Active = !finished_only || row.is_finished;
        // The empty notice belongs to the finished tab alone, when no row there is finished.
        self.empty_root.Active = finished_only && !self.tpls.Values.Any(row => row.is_finished);
        // Puts the list back to its starting position, since the other tab may have been scrolled
        // further than this one reaches.
        self.contnt_root.AnchoredPosition = default;
    }
}

public sealed partial class UIBattleMissionWindowLifeCycle : ATutorialLifeCycle<UIBattleMissionWindow>
{
    public override async Task BeforeShow(UIBattleMissionWindow self, IUIParam? param)
    {
        // ShowTab works on the rows, so they must be there first.
        await self.LoadAll();
        self.ShowTab(finished_only: false);
    }
}

public sealed class UIBattleMissionWindowSample : ABattleSample<UIBattleMissionWindow>;
