/*
 * Draws one mission row in two steps. BeforeShow only builds the hero tiles, and Refresh fills in
 * everything else and can be called again and again as the mission advances. Both get the same
 * kind of OpenParam, and its hero ids must keep their order between calls, because Refresh matches
 * tiles to ids by position.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One mission of the battle: heroes to collect, or a count to reach.</summary>
[UIAlias]
public sealed class UIBattleMissionTpl : Entity
{
    [Ref("Hero_Root")] public Node hero_root;
    [Ref("Finish_Root")] public Node finish_root;
    [Ref("Icon_Root")] public Node icon_root;
    [Ref("Mission_Icon")] public ImageSwapper mission_icon;
    [Ref("Money_Type")] public ImageSwapper money_type;
    [Ref("Mission_Progress")] public Text mission_progress;
    [Ref("Money_Count")] public Text money_count;
    [Ref("Title_Txt")] public Text title_txt;

    /// <summary>
    /// Set by Refresh and read by the mission window to filter its tabs.
    /// </summary>
    public bool is_finished;
    public UIBattleMythicHeroMaterialTpl[] hero_tpls = [];

    public enum DisplayType { Hero, Icon }

    /// <summary>
    /// The number of a value picks the picture in mission_icon, so reordering the values changes
    /// the icons.
    /// </summary>
    public enum DisplayIcon { Coin, Chip, Boss, Sell, SummonHero, SummonLegend, Gamble, MaxMonster, LegendCount }

    public sealed record OpenParam(
        DisplayType display_type, string title, InGameMoneyParam? money, List<int> hero_id, DisplayIcon icon, string icon_progress,
        bool is_finished) : IUIParam;
}

public static class UIBattleMissionTplSystem
{
    public static void Refresh(this UIBattleMissionTpl self, UIBattleMissionTpl.OpenParam param)
    {
        self.finish_root.Active = self.is_finished = param.is_finished;
        // Finished rows sink below the open ones. Refreshing all rows in a fixed order keeps the
        // finished ones in that order among themselves.
        if (self.is_finished) self.ui.gameobject.MoveLast();
        self.title_txt.Value = param.title;
        // A mission without a reward shows 0 with the coin picture.
        self.money_count.Value = $"{param.money?.Count ?? 0}";
        self.money_type.Swap((int)(param.money?.Type ?? InGameMoneyType.Coin));
        self.hero_root.Active = param.display_type == UIBattleMissionTpl.DisplayType.Hero;
        self.icon_root.Active = !self.hero_root.Active;
        self.mission_icon.Swap((int)param.icon);
        self.mission_progress.Value = param.icon_progress;
        // A count mission has no ids and no tiles, so the loop does nothing for it.
        foreach (var (tile, id) in self.hero_tpls.Zip(param.hero_id))
        {
            // Show sets the marks before it returns its picture task, so the change to text_no
            // below holds although nothing is awaited.
            tile.Show(id, PlayerCurrent.player.mission.HasHero(id)).ForgetLog(nameof(UIBattleMissionTpl));
            // It takes five kinds. What is missing of the others is needed no more.
            if (self.is_finished) tile.text_no.Active = false;
        }
    }
}

public sealed partial class UIBattleMissionTplLifeCycle : ATutorialLifeCycle<UIBattleMissionTpl, UIBattleMissionTpl.OpenParam>
{
    /// <summary>
    /// The tiles start as not owned. Refresh puts in the real state.
    /// </summary>
    public override async Task BeforeShow(UIBattleMissionTpl self, UIBattleMissionTpl.OpenParam param) =>
        self.hero_tpls = await self.ui.ReplaceTpls<UIBattleMythicHeroMaterialTpl>(
            self.hero_root, param.hero_id.Select(id => new UIBattleMythicHeroMaterialTpl.OpenParam(id, false)));
}
