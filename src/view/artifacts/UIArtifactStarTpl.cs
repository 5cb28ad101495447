using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>Up to ten stars in five pips: the second five have a colour of their own.</summary>
[UIAlias]
public sealed class UIArtifactStarTpl : Entity
{
    [Ref] public ImageSwapper star_1;
    [Ref] public ImageSwapper star_2;
    [Ref] public ImageSwapper star_3;
    [Ref] public ImageSwapper star_4;
    [Ref] public ImageSwapper star_5;
}

public static class UIArtifactStarTplSystem
{
    internal const int MaxStar = 10;

    public static void Refresh(this UIArtifactStarTpl self, int star)
    {
        if (star is >= 0 and <= MaxStar) UIHeroStarTplSystem.Paint([self.star_1, self.star_2, self.star_3, self.star_4, self.star_5], star);
    }
}
