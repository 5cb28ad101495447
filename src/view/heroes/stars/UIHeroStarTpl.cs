using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>Up to fifteen stars in five pips: each group of five has a colour of its own.</summary>
[UIAlias]
public sealed class UIHeroStarTpl : StarPips;

public static class UIHeroStarTplSystem
{
    internal const int MaxStar = 15;

    public static void Refresh(this UIHeroStarTpl self, int star)
    {
        if (star is >= 0 and <= MaxStar) self.Paint(star);
    }
}

public sealed partial class UIHeroStarTplLifeCycle : ATutorialLifeCycle<UIHeroStarTpl>;
