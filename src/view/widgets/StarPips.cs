using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>A template that shows stars in five pips: each group of five stars has a colour of its own.</summary>
public abstract class StarPips : Entity
{
    [Ref] public ImageSwapper star_1;
    [Ref] public ImageSwapper star_2;
    [Ref] public ImageSwapper star_3;
    [Ref] public ImageSwapper star_4;
    [Ref] public ImageSwapper star_5;
}

public static class StarPipsSystem
{
    /// <param name="hide_empty">Leaves out the pips without a star, except the first.</param>
    public static void Paint(this StarPips self, int star, bool hide_empty = false)
    {
        ReadOnlySpan<ImageSwapper> pips = [self.star_1, self.star_2, self.star_3, self.star_4, self.star_5];
        var (tier, rest) = Math.DivRem(star, pips.Length);
        for (var i = 0; i < pips.Length; i++)
        {
            pips[i].Swap(i < rest ? tier + 1 : tier);
            if (hide_empty && i > 0) pips[i].Node.Active = i < star;
        }
    }
}
