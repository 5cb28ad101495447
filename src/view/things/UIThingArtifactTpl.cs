/*
 * Shows one artifact as a card and keeps it current. BeforeShow passes the thing to Refresh, which
 * remembers it and draws name, quality and icon from the config, while Progress takes star and
 * copies from the player's own record in ArtifactComponent. The listener at the end calls Refresh
 * again with the remembered thing when that artifact's data changes.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>An artifact's card with its progress towards the next star. It follows the account's data.</summary>
[UIAlias]
public sealed class UIThingArtifactTpl : Entity
{
    [Ref] public Animator fx_icon;
    [Ref, Click] public Empty4Raycast btn_click;
    [Ref("Ige_Icon")] public Image ige_icon;
    [Ref("Ige_LevelUpSign")] public Image ige_levelupsign;
    [Ref("Ige_ProgressFill")] public Image ige_progressfill;
    [Ref("Ige_Bg")] public ImageSwapper ige_bg;
    [Ref] public Text text_count;
    [Ref("Txt_Name")] public Text txt_name;
    [Ref("Txt_Progress")] public Text txt_progress;

    public ThingArtifactParam? thing;

    public sealed record OpenParam(ThingArtifactParam? thing) : IUIParam;
}

public static class UIThingArtifactTplSystem
{
    public static Task OnClickbtn_click(this UIThingArtifactTpl self)
    {
        if (self.thing == null) return Task.CompletedTask;
        AudioComponent.Play(SoundType.click_btn);
        return ThingUtil.OpenThingDetailWindow(self.ui, ThingType.Artifact, self.thing.cfg_id);
    }

    public static Task Refresh(this UIThingArtifactTpl self, ThingArtifactParam? thing)
    {
        // Stored before the null check, so an empty card also ignores taps and data changes, which
        // both test this field.
        self.thing = thing;
        if (thing == null) return Task.CompletedTask;
        var config = ArtifactConfigCategory.Instance.Get(thing.cfg_id);
        (self.txt_progress.Value, self.ige_progressfill.FillAmount) = Progress(config);
        self.ige_levelupsign.Node.Active = false;
        // This is the thing's own count, not the owned one; 1 gives an empty text, 2 gives "2".
        self.text_count.Value = thing.count < 2 ? "" : $"{thing.count}";
        self.fx_icon.Node.Active = config?.quality == QualityType.Orange;
        if (config == null) return Task.CompletedTask;
        self.txt_name.Value = config.name;
        self.ige_bg.Swap((int)config.quality - 1);
        return self.ige_icon.ShowAsync(self, config.icon);
    }

    /// <summary>
    /// At star 1 with 3 copies and a need of 4 this gives "3/4" and 0.75. No row for the next star,
    /// or no config, means a full bar with STAR_MAX; no row for the present star gives "3/--" and
    /// an empty bar.
    /// </summary>
    private static (string text, float share) Progress(ArtifactConfig? config)
    {
        var upgrades = ArtifactStarLevelUpgradeConfigCategory.Instance;
        var item = config == null ? null : ArtifactComponent.Instance.GetItem(config.id);
        // An artifact the player doesn't have counts as star 0 with 0 copies.
        var star = item?.star_level ?? 0;
        var count = item?.count ?? 0;
        if (config == null || upgrades.Get(star + 1, config.quality) == null) return (LocalizeKey.STAR_MAX, 1);
        return upgrades.Get(star, config.quality) is { levelup_self: var need }
            ? ($"{count}/{need}", (float)count / need)
            : ($"{count}/--", 0);
    }
}

public sealed partial class UIThingArtifactTplLifeCycle : ATutorialLifeCycle<UIThingArtifactTpl, UIThingArtifactTpl.OpenParam?>
{
    public override Task BeforeShow(UIThingArtifactTpl self, UIThingArtifactTpl.OpenParam? param) => self.Refresh(param?.thing);
}

[EventOrder(20)]
public sealed class UIShopArtifactTpl_ArtifactDataChangeListener : AUIEvent<UIThingArtifactTpl, ArtifactDataChange>
{
    /// <summary>
    /// A change without an item or config yields null, which matches no id, so the card stays as it
    /// is.
    /// </summary>
    protected override Task Run(UIThingArtifactTpl ui, ArtifactDataChange args) =>
        ui.thing != null && args.item?.config?.id == ui.thing.cfg_id ? ui.Refresh(ui.thing) : Task.CompletedTask;
}
