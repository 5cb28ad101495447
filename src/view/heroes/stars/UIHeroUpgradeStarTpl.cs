/*
 * Paints a row of star pips for a star count with the empty pips hidden; a count outside 0 to
 * MaxStar leaves the row as it was.
 */
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>A number of stars without the empty pips.</summary>
[UIAlias]
public sealed class UIHeroUpgradeStarTpl : StarPips;

public static class UIHeroUpgradeStarTplSystem
{
    public static void Refresh(this UIHeroUpgradeStarTpl self, int star)
    {
        if (star is >= 0 and <= UIHeroStarTplSystem.MaxStar) self.Paint(star, hide_empty: true);
    }
}

public sealed partial class UIHeroUpgradeStarTplLifeCycle : ATutorialLifeCycle<UIHeroUpgradeStarTpl>;
