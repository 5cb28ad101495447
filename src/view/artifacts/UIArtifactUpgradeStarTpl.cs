using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>A number of stars without the empty pips.</summary>
[UIAlias]
public sealed class UIArtifactUpgradeStarTpl : Entity
{
    [Ref] public ImageSwapper star_1;
    [Ref] public ImageSwapper star_2;
    [Ref] public ImageSwapper star_3;
    [Ref] public ImageSwapper star_4;
    [Ref] public ImageSwapper star_5;
}

public static class UIArtifactUpgradeStarTplSystem
{
    public static void Refresh(this UIArtifactUpgradeStarTpl self, int star)
    {
        if (star is < 0 or > UIArtifactStarTplSystem.MaxStar) return;
        ReadOnlySpan<ImageSwapper> pips = [self.star_1, self.star_2, self.star_3, self.star_4, self.star_5];
        UIHeroStarTplSystem.Paint(pips, star);
        for (var i = 1; i < pips.Length; i++) pips[i].Node.Active = i < star;
    }
}

public sealed partial class UIArtifactUpgradeStarTplLifeCycle : ATutorialLifeCycle<UIArtifactUpgradeStarTpl>;
