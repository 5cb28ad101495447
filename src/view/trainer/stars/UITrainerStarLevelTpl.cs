using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>The stars of an outfit or a ball, in five pips like a hero's.</summary>
[UIAlias]
public sealed class UITrainerStarLevelTpl : Entity
{
    [Ref] public ImageSwapper star_1;
    [Ref] public ImageSwapper star_2;
    [Ref] public ImageSwapper star_3;
    [Ref] public ImageSwapper star_4;
    [Ref] public ImageSwapper star_5;
}

public static class UITrainerStarLevelTplSystem
{
    public static void Refresh(this UITrainerStarLevelTpl self, int star_level) =>
        UIHeroStarTplSystem.Paint([self.star_1, self.star_2, self.star_3, self.star_4, self.star_5], star_level);
}
