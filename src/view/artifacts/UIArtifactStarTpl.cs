using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>Up to ten stars in five pips: the second five have a colour of their own.</summary>
[UIAlias]
public sealed class UIArtifactStarTpl : StarPips;

public static class UIArtifactStarTplSystem
{
    internal const int MaxStar = 10;

    public static void Refresh(this UIArtifactStarTpl self, int star)
    {
        if (star is >= 0 and <= MaxStar) self.Paint(star);
    }
}
