using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>
/// The menu's commands. Each waits for a frame of the battle. Meanwhile the battle may be left, or the menu opened for another hero.
/// </summary>
public static partial class UIHeroMenuTplSystem
{
    public static async Task OnClickSell_Btn(this UIHeroMenuTpl self)
    {
        var sold = self.last_display_unit;
        if (sold.UnWrap is not { cell: var cell, config_id: var hero_id } unit) return;
        if (await PlayerCurrent.player.SellHero_Send(unit.idx) && self.last_display_unit.Equals(sold)) self.ShowNextOn(cell, hero_id);
    }

    public static async Task OnClickMerge_Btn(this UIHeroMenuTpl self)
    {
        var merged = self.last_display_unit;
        if (merged.UnWrap is not { } unit || !await PlayerCurrent.player.MergeHero_Send(unit.cell)) return;
        if (!self.last_display_unit.Equals(merged)) return;
        self.SetActive(false);
        EventSystem.Instance.PublishSync(new MergeHeroClick());
    }

    public static async Task OnClickSpecial_Btn(this UIHeroMenuTpl self)
    {
        var upgraded = self.last_display_unit;
        if (upgraded.UnWrap is not { cell: var cell } unit || !await PlayerCurrent.player.SpecialHeroUpgrade_Send(unit.idx)) return;
        // An upgrade may turn the hero into another. One that comes only once is worth an open view.
        if (upgraded.UnWrap != null && self.last_display_unit.Equals(upgraded) && unit.SpecialUpgrade() == null)
            UIBattlePage.Instance?.CloseHeroPanels();
        else self.RefreshAll();
        await EventSystem.Instance.Publish(new SpecialHeroUpgradeClicked(cell));
        if (!self.IsDisposed && self.last_display_unit.UnWrap == null) self.SetActive(false);
    }

    public static async Task OnClickMoveInto_Btn(this UIHeroMenuTpl self)
    {
        var moved = self.last_display_unit;
        if (self.moveinto_mask.Active)
        {
            var reason = InGameDungeonComponent.Instance?.has_finish == true ? "首领已全部击败" : "秘境里没有空位";
            UIBattlePage.Instance?.msg_panel.Refuse(reason.Text());
            return;
        }
        if (moved.UnWrap is not { cell: var cell, config_id: var hero_id } unit || !await PlayerCurrent.player.MoveIntoDungeon(cell)) return;
        if (moved.UnWrap != null)
        {
            var entry = self.ingame_dungeon_pos;
            var target = PositionUtil.CalcPosition(entry.Position, Camera.For(entry)!, Global.main_camera) with { Z = 0 };
            unit.PlayTrail(Room.Instance.Cell2Position(cell).ToVector(), 0.3f, 0.5f, target).ForgetLog(nameof(UIHeroMenuTpl));
            unit.ActiveOutline(false);
        }
        if (self.last_display_unit.Equals(moved) && !self.ShowNextOn(cell, hero_id)) EventSystem.Instance.PublishSync(new HeroMoveInto());
    }

    /// <summary>Turns to the next hero of the cell, or closes if there is none, or a swap has brought others there meanwhile.</summary>
    private static bool ShowNextOn(this UIHeroMenuTpl self, Vector2Int cell, int hero_id)
    {
        if (Room.Instance.GetCellUnits(cell) is not { Count: > 0 } units || units.First().config_id != hero_id)
        {
            UIBattlePage.Instance?.CloseHeroPanels();
            return false;
        }
        self.last_display_unit = units.First();
        self.RefreshAll();
        return true;
    }
}
