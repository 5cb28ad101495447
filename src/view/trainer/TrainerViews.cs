using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What several trainer screens do alike.</summary>
internal static class TrainerViews
{
    private static readonly Color Dimmed = new(0.5f, 0.5f, 0.5f);

    public static TrainerComponent Talents => TrainerComponent.Instance;
    public static TrainerSkinComponent Skins => TrainerSkinComponent.Instance;
    public static SpriteBallComponent Balls => SpriteBallComponent.Instance;
    public static TrainerSkillComponent Slots => TrainerSkillComponent.Instance;

    /// <summary>Outfits and balls begin at green.</summary>
    public static void ShowQuality(this ImageSwapper image, QualityType quality) => image.Swap(quality - QualityType.Green);

    /// <summary>Greys a button that still answers, to say why it does nothing.</summary>
    public static void Dim(this Button button, bool dimmed) => button.Picture().Color = dimmed ? Dimmed : Color.White;

    /// <summary>Writes "owned/needed", in red while there is too little.</summary>
    public static void ShowOwned(this Text label, ThingParam? cost) => label.ShowPrice(
        cost == null ? "" : $"{ThingUtil.GetUserCount(cost.thing_type, cost.GetThingId())}/{cost.GetCount()}",
        ThingUtil.CheckThingEnough(cost));
}
