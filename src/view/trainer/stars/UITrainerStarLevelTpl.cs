using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>The stars of an outfit or a ball, in five pips like a hero's.</summary>
[UIAlias]
public sealed class UITrainerStarLevelTpl : StarPips;

public static class UITrainerStarLevelTplSystem
{
    public static void Refresh(this UITrainerStarLevelTpl self, int star_level) => self.Paint(star_level);
}
