/*
 * Shows the events of special heroes on their units. A level change creates the badge once and
 * afterwards just updates its text, while Rebind moves it when the unit gets a model. An upgrade's
 * outcome is shown by two separate handlers, one for the message and one for the effect, which
 * both choose from the config by state. A failed GuGuDan level-up plays an effect at a position
 * instead of on a unit.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The badge with the level of the baseball kid's bat.</summary>
public sealed class BaseballKit_LevelBar : Entity
{
    public Text? tmp;

    /// <summary>The latest level, which may change while the badge loads.</summary>
    internal int level;
    /// <summary>
    /// Null until the badge has loaded, which makes Rebind do nothing before that.
    /// </summary>
    internal Node? go;

    /// <summary>Moves the badge to the unit's present model.</summary>
    public void Rebind()
    {
        if (GetParent<Unit>().TryGetSlotTransform(UnitSlot.HealthBar, out var slot)) go?.SetParent(slot, keepWorld: false);
        // A model without the slot hides the badge, and a later one that has it shows the badge
        // again.
        go?.Active = slot != null;
    }
}

public sealed class BaseballKidLevelChange_SyncLevelBar : AEvent<BaseballKidLevelChange>
{
    protected override async Task Run(BaseballKidLevelChange args)
    {
        if (args.unit is not { IsDisposed: false } unit) return;
        var badge = unit.GetComponent<BaseballKit_LevelBar>();
        var is_new = badge == null;
        badge ??= unit.AddComponent<BaseballKit_LevelBar>();
        // Stored before the load. If level 2 arrives while the badge for level 1 loads, that
        // second run finds no text to set, and the first run then shows "+2".
        badge.level = args.new_value;
        if (is_new)
        {
            // Loaded under the global root, since the unit may have no model yet; Rebind then
            // moves it into the slot or hides it.
            badge.go = await unit.Instantiate(SpecialHeroGlobalConfigCategory.Single.baseball_kid_level_bar, Global.root);
            if (badge.go == null) return;
            badge.tmp = badge.go.GetBelow<Text>();
            badge.Rebind();
        }

        // Level 0 hides the text but keeps the badge, so the next level needs no load.
        badge.tmp?.Node.Active = badge.level > 0;
        badge.tmp?.Value = $"+{badge.level}";
    }
}

/// <summary>A level that came during a replay was there before the model.</summary>
public sealed class UnitCreateAfterLoad_PlaceLevelBar : SceneEvent<UnitCreateAfterLoad>
{
    /// <summary>
    /// The unit is held by a reference and may be gone by now, and most units have no badge.
    /// </summary>
    protected override void Show(UnitCreateAfterLoad args) => args.unit.UnWrap?.GetComponent<BaseballKit_LevelBar>()?.Rebind();
}

[EventOrder(10)]
public sealed class BaseballKidUpgradeStateChange_ShowMsg : AEvent<BaseballKidUpgradeStateChange>
{
    protected override async Task Run(BaseballKidUpgradeStateChange args)
    {
        var config = SpecialHeroGlobalConfigCategory.Single;
        var text = args.state switch
        {
            BaseballKidUpgradeState.Breaked => config.baseball_kid_breaked_msg,
            BaseballKidUpgradeState.Success => config.baseball_kid_success_msg,
            BaseballKidUpgradeState.Fail => config.baseball_kid_fail_msg,
            BaseballKidUpgradeState.Immu => config.baseball_kid_immu_msg,
            _ => null,
        };
        // A state outside the list, or an empty config text, shows nothing, so the message is not
        // even loaded.
        if (string.IsNullOrEmpty(text)) return;
        var message = await Effects.Flash(args.unit, UnitSlot.HealthBar, config.baseball_kid_msg);
        // The text is set after the load, and a message that failed to load is skipped.
        message?.GetBelow<Text>()?.Value = text;
    }
}

[EventOrder(20)]
public sealed class BaseballKidUpgradeStateChange_LoadVFX : AEvent<BaseballKidUpgradeStateChange>
{
    protected override async Task Run(BaseballKidUpgradeStateChange args)
    {
        var config = SpecialHeroGlobalConfigCategory.Single;
        // Unlike the message above, an unlisted state passes null on to Flash.
        await Effects.Flash(args.unit, UnitSlot.Strike, args.state switch
        {
            BaseballKidUpgradeState.Breaked => config.baseball_kid_breaked_vfx,
            BaseballKidUpgradeState.Success => config.baseball_kid_success_vfx,
            BaseballKidUpgradeState.Fail => config.baseball_kid_fail_vfx,
            BaseballKidUpgradeState.Immu => config.baseball_kid_immu_vfx,
            _ => null,
        });
    }
}

public sealed class GuGuDanLevelUpFailed_LoadVFX : AEvent<GuGuDanLevelUpFailed>
{
    /// <summary>
    /// A replay runs through past events, whose effects should not all appear at once.
    /// </summary>
    protected override Task Run(GuGuDanLevelUpFailed args) => Playback.IsReloading
        ? Task.CompletedTask
        : Effects.ShowAt(SpecialHeroGlobalConfigCategory.Single.gugudan_levelup_fail_vfx, args.pos.ToVector());
}
