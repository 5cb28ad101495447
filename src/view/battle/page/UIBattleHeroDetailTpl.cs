/*
 * Runs the panel that describes the heroes on one cell of the battle. Display opens it afresh and
 * Refresh redraws it, and both end in ShowSkills, which clicks a skill so that its description is
 * filled in. last_cell ties the panel to its cell: the event handlers at the end compare it with
 * the cell of an event, then redraw or close the panel. cache_select_skill_idx carries the chosen
 * skill over a redraw, since the slots are replaced each time.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What the hero on a tapped cell is and can do.</summary>
[UIAlias]
public sealed class UIBattleHeroDetailTpl : Entity
{
    [Ref("Img_icon")] public Image img_icon;
    [Ref("Img_icon1")] public Image img_icon1;
    [Ref("Img_icon2")] public Image img_icon2;
    [Ref] public ImageSwapper img_quality;
    [Ref] public Image img_duty;
    [Ref("Text_duty")] public Text text_duty;
    [Ref] public Text txt_name;
    [Ref] public ImageSwapper img_atk;
    [Ref] public ImageSwapper img_af;
    [Ref("Text_attack")] public Text text_attack;
    [Ref("Text_attack_add")] public Text text_attack_add;
    [Ref("Text_frequency")] public Text text_frequency;
    [Ref("Text_af_add")] public Text text_af_add;
    [Ref] public Node skill_node;
    [Ref] public Node feature_node;
    [Ref] public Node ultimate_node;
    [Ref] public Text txt_passive;
    [Ref] public Text txt_skill;
    [Ref] public Text txt_skill_name;
    [Ref] public Text txt_skill_des;

    /// <summary>
    /// What was last drawn. The skill callbacks and the check for a changed count read it, so
    /// Refresh sets it before it loads the skills.
    /// </summary>
    public HeroDetailInfo info;
    public Image[] icons = [];

    /// <summary>Where the values are worked out that the hero has without what the battle adds.</summary>
    public NumericComponent numeric_co;

    /// <summary>Null while the panel is closed.</summary>
    public Vector2Int? last_cell;

    /// <summary>The skill to choose again after a refresh; -1 for none.</summary>
    public int cache_select_skill_idx = -1;
    /// <summary>
    /// The slots on screen, for moving the selection mark; replaced when a load of skills has
    /// finished and is still the latest.
    /// </summary>
    public UISkillSlotTpl[] _skills = [];

    public sealed record OpenParam(HeroDetailInfo info, Vector2Int cell) : IUIParam;
}

public static partial class UIBattleHeroDetailTplSystem
{
    /// <summary>
    /// Drops the chosen skill even when the cell is the same, unlike Refresh.
    /// </summary>
    public static Task Display(this UIBattleHeroDetailTpl self, UIBattleHeroDetailTpl.OpenParam param)
    {
        self._ClearCache();
        return self.Refresh(param);
    }

    /// <summary>Draws the panel again. On the same cell it keeps the chosen skill.</summary>
    public static Task Refresh(this UIBattleHeroDetailTpl self, UIBattleHeroDetailTpl.OpenParam param)
    {
        // Must come before SetActive, which clears last_cell; after it the cells would differ and
        // the choice would be lost on each redraw.
        if (self.last_cell != param.cell) self._ClearCache();
        self.SetActive(true);
        self.info = param.info;
        // Set after SetActive for the same reason: the call has just cleared it.
        self.last_cell = param.cell;
        var info = param.info;
        var hero = HeroConfigCategory.Instance.Get(param.info.cid)!;
        // A count of 2 shows the first two icons and hides the third. A count above the number of
        // icons shows them all and no more.
        for (var i = 0; i < self.icons.Length; i++)
        {
            self.icons[i].Node.Active = i < info.count;
            self.icons[i].Show(self, hero.GetAvatarPath(info.skin));
        }
        self.txt_name.Value = hero.name;
        self.text_duty.Value = hero.LangDuty();
        self.img_duty.Color = ColorUtils.GetColor(hero.duty);
        // The pictures are counted from 0 and the rarities from 1.
        self.img_quality.Swap((int)hero.rare - 1);
        self.ShowValues(hero);
        var features = hero.feture.Select(feature => new UIHeroFeatureTpl.OpenParam(feature));
        // Skills and features load side by side. The skills go through Latest because ShowSkills
        // still has work to do after its await, which an outdated load mustn't carry out.
        return Task.WhenAll(
            self.ui.Latest("skill", token => self.ShowSkills(hero, token)),
            self.ui.ReplaceTpls<UIHeroFeatureTpl>(self.feature_node, features, "feature"));
    }

    public static void CheckUnitRemove(this UIBattleHeroDetailTpl self)
    {
        // Does nothing while the panel is closed or when the battle is gone: without a room the
        // count is null, which isn't equal to 0.
        if (self.last_cell is { } cell && Room.Instance?.GetCellUnits(cell).Count == 0) self.SetActive(false);
    }

    /// <summary>
    /// Clears the cell on opening as well as on closing, so whoever opens the panel has to set
    /// last_cell afterwards, as Refresh does.
    /// </summary>
    public static void SetActive(this UIBattleHeroDetailTpl self, bool active)
    {
        self.last_cell = null;
        self.ui.gameobject.Active = active;
    }

    public static bool ActiveSelf(this UIBattleHeroDetailTpl self) => self.ui.gameobject.Active;

    /// <summary>
    /// Asks the room for the cell's present state. Without a cell, a room or a hero there it leaves
    /// the panel as it is.
    /// </summary>
    internal static Task RefreshCell(this UIBattleHeroDetailTpl self, Vector2Int? cell) =>
        cell is { } shown && Room.Instance?.GetCellHeroDetail(shown) is { } info ? self.Refresh(new(info, shown)) : Task.CompletedTask;

    private static void _ClearCache(this UIBattleHeroDetailTpl self) => self.cache_select_skill_idx = -1;

    private static async Task ShowSkills(this UIBattleHeroDetailTpl self, HeroConfig hero, CancellationToken token)
    {
        var info = self.info;
        var (groups, from_star) = hero.GetAllDisplaySkillId(info.star);
        // Groups without a config are filtered out before they are numbered, so a slot's index is
        // also its place in the array: if the second of three groups is missing, the others get 0
        // and 1. The lookup of the cached skill depends on this.
        var slots = groups.Where(id => UnitSkillGroupConfigCategory.Instance.Get(id) != null).Select((id, index) =>
            new UISkillSlotTpl.OpenParam(info.cid, id, info.star, from_star.GetValueOrDefault(id), self.OnSkill, index, info.skin));
        var skills = await self.ui.ReplaceTpls<UISkillSlotTpl>(self.skill_node, slots, "skill");
        // A later refresh has taken over while the slots loaded; going on would put outdated slots
        // into _skills and click one of them.
        if (token.IsCancellationRequested) return;

        // Stored before the click, because the selection runs over _skills.
        self._skills = skills;
        // With no skills the description's parent is hidden and nothing is clicked. An index of
        // -1, or one past the end such as 3 among 3 skills, finds no slot, and the first is
        // clicked instead.
        self.txt_skill_des.Node.Parent!.Active = skills.Length > 0;
        (skills.ElementAtOrDefault(self.cache_select_skill_idx) ?? skills.FirstOrDefault())?.Click();
    }

    /// <summary>
    /// Runs when a slot is chosen, by the player or by the click at the end of ShowSkills, and
    /// takes the hero's values from info as last drawn.
    /// </summary>
    private static Task OnSkill(this UIBattleHeroDetailTpl self, int index, int skill_group_id)
    {
        self._RefreshDesc(skill_group_id, self.info.player.info, self.info.extra);
        self._RefreshSkillSelect(index);
        return Task.CompletedTask;
    }

    private static void _RefreshSkillSelect(this UIBattleHeroDetailTpl self, int index)
    {
        // Remembered here, so the next Refresh on the same cell clicks this slot again.
        self.cache_select_skill_idx = index;
        foreach (var slot in self._skills) slot.RefreshSelect(slot.index == index);
    }

    /// <summary>
    /// The group must have a config, which the filter in ShowSkills ensures for the slots' ids.
    /// </summary>
    private static void _RefreshDesc(this UIBattleHeroDetailTpl self, int skill_group_id, PlayerInfo player, int extra)
    {
        var group = UnitSkillGroupConfigCategory.Instance.Get(skill_group_id)!;
        var is_ultimate = group.slot == SkillSlot.Ultimate;
        self.txt_skill_name.Value = group.name;
        // One of three labels shows: ultimate, passive or skill. The ultimate comes first, so a
        // passive ultimate is marked as ultimate alone.
        self.ultimate_node.Active = is_ultimate;
        self.txt_passive.Node.Active = !is_ultimate && group.passive;
        self.txt_skill.Node.Active = !is_ultimate && !group.passive;
        self.txt_skill_des.Value = UnitSkillGroupFieldHelper.InGameInfo(group, FieldMap(player, self.info), extra)
            + UnitSkillGroupFieldHelper.SkinSuffix(skill_group_id, self.info.cid);
    }
}

public sealed partial class UIBattleHeroDetailTplLifeCycle : ATutorialLifeCycle<UIBattleHeroDetailTpl>
{
    public override Task AwakeAfterBinding(UIBattleHeroDetailTpl self)
    {
        // The order decides which icons stay visible when a cell has fewer heroes than there are
        // icons.
        self.icons = [self.img_icon, self.img_icon1, self.img_icon2];
        self.numeric_co = self.AddComponent<NumericComponent, bool>(true);
        return Task.CompletedTask;
    }
}

[EventOrder(100)]
public sealed class BattleHeroDetail_EnhanceUnitsListener : AUIEvent<UIBattleHeroDetailTpl, EnhanceUnits>
{
    /// <summary>
    /// An enhancement can change the shown values whichever cell is open, so the open cell is
    /// redrawn; a closed panel has no cell, and RefreshCell then does nothing.
    /// </summary>
    protected override Task Run(UIBattleHeroDetailTpl ui, EnhanceUnits args) => ui.RefreshCell(ui.last_cell);
}

[EventOrder(100)]
public sealed class SpecialHeroUpgradeClicked_SyncHeroInfoDisplay : AUIEvent<UIBattleHeroDetailTpl, SpecialHeroUpgradeClicked>
{
    /// <summary>
    /// Redraws if the upgraded hero stands on the shown cell; otherwise the null makes RefreshCell
    /// do nothing.
    /// </summary>
    protected override Task Run(UIBattleHeroDetailTpl ui, SpecialHeroUpgradeClicked args) =>
        ui.RefreshCell(ui.last_cell == args.cell ? args.cell : null);
}

public sealed class BattleHeroDetail_MergeHeroListener : ABattleUIEvent<UIBattleHeroDetailTpl, MergeHero>
{
    protected override void Show(UIBattleHeroDetailTpl ui, MergeHero args)
    {
        // Merges that are run again while a playback reloads leave the panel open, as do merges
        // whose unit isn't a hero.
        if (!Playback.IsReloading && args.unit.hero != null) ui.SetActive(false);
    }
}

public sealed class BattleHeroDetail_MergeHeroClickListener : ABattleUIEvent<UIBattleHeroDetailTpl, MergeHeroClick>
{
    protected override void Show(UIBattleHeroDetailTpl ui, MergeHeroClick args) => ui.SetActive(false);
}

[EventOrder(120)]
public sealed class BattleHeroDetail_SummonHeroListener : ABattleUIEvent<UIBattleHeroDetailTpl, SummonHero>
{
    protected override void Show(UIBattleHeroDetailTpl ui, SummonHero args)
    {
        // Another player's summon doesn't close the panel.
        if (args.player == PlayerCurrent.player) ui.SetActive(false);
    }
}

public sealed class HeroMoveInto_CloseUI : ABattleUIEvent<UIBattleHeroDetailTpl, HeroMoveInto>
{
    protected override void Show(UIBattleHeroDetailTpl ui, HeroMoveInto args) => ui.SetActive(false);
}

/// <summary>One of several heroes has left the cell, or another has joined them.</summary>
public sealed class HeroCellChange_RefreshCount : ABattleUIEvent<UIBattleHeroDetailTpl, HeroCellChange>
{
    protected override void Show(UIBattleHeroDetailTpl ui, HeroCellChange args)
    {
        // Redraws when the number of heroes on the shown cell differs from the one drawn, say 2
        // after 3. Show can't be awaited, so the refresh runs on by itself and its errors go to
        // the log.
        if (ui.last_cell == args.cell && Room.Instance.GetCellHeroDetail(args.cell) is { } info && info.count != ui.info.count)
            ui.Refresh(new(info, args.cell)).ForgetLog(nameof(UIBattleHeroDetailTpl));
    }
}

public sealed class UnitRemove_CheckBattleUIOpen : ABattleUIEvent<UIBattleHeroDetailTpl, HeroRemove>
{
    protected override void Show(UIBattleHeroDetailTpl ui, HeroRemove args)
    {
        if (args.player.is_mirror || ui.last_cell == null) return;
        // The hero leaves its cell after the event. Waiting under the lock would delay the panel's other events.
        ui.ui.Latest("remove", async token =>
        {
            await Wait.NextFrame(token);
            // Reads last_cell anew after the frame, so a panel that was closed or moved to another
            // cell meanwhile is judged by its present state.
            ui.CheckUnitRemove();
        }).ForgetLog(nameof(UIBattleHeroDetailTpl));
    }
}
