using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

public static class ShopTexts
{
    /// <summary>
    /// Writes the figure of a price button: white, or red while the player can't pay it. Red glares on green, so the button is grey then.
    /// </summary>
    public static void ShowButtonPrice(this Text label, string text, bool enough)
    {
        label.Style = Theme.Text(enough ? "price" : "price.lacking");
        label.ShowPrice(text, enough);
        label.Node.GetAbove<Button>()!.ShowGrey(!enough);
    }

    /// <summary>Writes what a skin costs in skin currency, on its button.</summary>
    public static void ShowSkinPrice(this Text label, ShopHeroSkinConfig skin)
    {
        if (skin.param is HeroSkinBuyParam_SkinCurrency { count: var count })
            label.ShowButtonPrice($"{count}", ThingUtil.CheckThingEnough(new ThingMoneyParam(MoneyType.SkinCurrency, count)));
    }

    /// <summary>The time until an offer ends; nothing once it has passed.</summary>
    public static string TimeLeft(int seconds) => seconds < 1 ? "" : $"{LocalizeKey.Left_Time_Str}{TimeUtil.GetColdDownText(seconds)}";

    /// <summary>The time until something is restocked; nothing once it has passed.</summary>
    public static string RefreshesIn(int seconds) =>
        seconds < 1 ? "" : LocalizeKey.Refresh_Time_Tips.Format(TimeUtil.GetColdDownText(seconds));
}
