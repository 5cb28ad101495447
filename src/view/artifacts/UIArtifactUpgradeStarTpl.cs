/*
 * Paints 0 to 10 stars with the empty pips hidden; a number outside that range leaves the stars as
 * they were painted before.
 */
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>A number of stars without the empty pips.</summary>
[UIAlias]
public sealed class UIArtifactUpgradeStarTpl : StarPips;

public static class UIArtifactUpgradeStarTplSystem
{
    public static void Refresh(this UIArtifactUpgradeStarTpl self, int star)
    {
        if (star is >= 0 and <= UIArtifactStarTplSystem.MaxStar) self.Paint(star, hide_empty: true);
    }
}

public sealed partial class UIArtifactUpgradeStarTplLifeCycle : ATutorialLifeCycle<UIArtifactUpgradeStarTpl>;
