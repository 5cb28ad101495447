using System.Diagnostics.CodeAnalysis;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A skin may have effects of its own in place of the usual ones.</summary>
public static class HeroSkinEffectHelper
{
    [return: NotNullIfNotNull(nameof(path))]
    public static string? PathBySkin(string? path, Unit? unit) =>
        path != null && unit?.hero?.info is { skin: not 0 and var skin }
            ? HeroSkinEffectConfigCategory.Instance.Get(path, skin)?.to_path ?? path
            : path;

    public static string? PathBySkin(this UnitSlotParam self, Unit? unit) => PathBySkin(self.path, unit);

    public static string? PathBySkin(this StrikeParam self, Unit? unit) => PathBySkin(self.damage_path, unit);
}
