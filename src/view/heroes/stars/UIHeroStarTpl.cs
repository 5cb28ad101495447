using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>Up to fifteen stars in five pips: each group of five has a colour of its own.</summary>
[UIAlias]
public sealed class UIHeroStarTpl : Entity
{
    [Ref] public ImageSwapper star_1;
    [Ref] public ImageSwapper star_2;
    [Ref] public ImageSwapper star_3;
    [Ref] public ImageSwapper star_4;
    [Ref] public ImageSwapper star_5;
}

public static class UIHeroStarTplSystem
{
    internal const int MaxStar = 15;

    public static void Refresh(this UIHeroStarTpl self, int star)
    {
        if (star is >= 0 and <= MaxStar) Paint([self.star_1, self.star_2, self.star_3, self.star_4, self.star_5], star);
    }

    internal static void Paint(ReadOnlySpan<ImageSwapper> pips, int star)
    {
        var (tier, rest) = Math.DivRem(star, pips.Length);
        for (var i = 0; i < pips.Length; i++) pips[i].Swap(i < rest ? tier + 1 : tier);
    }
}

public sealed partial class UIHeroStarTplLifeCycle : ATutorialLifeCycle<UIHeroStarTpl>;
