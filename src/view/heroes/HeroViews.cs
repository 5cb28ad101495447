using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What several hero screens do alike.</summary>
public static class HeroViews
{
    /// <summary>
    /// One payment changes money, goods, the hero and its fragments, one after the other. Drawing in the next frame shows them all, once.
    /// </summary>
    public static void RedrawSoon(this Entity view, Func<Task> redraw) => view.ui.Latest(nameof(RedrawSoon), async token =>
    {
        await Wait.NextFrame(token);
        await redraw();
    }).ForgetLog("[UI]");

    public static void ShowProgress(this Image bar, Text label, long held, long need)
    {
        label.Value = $"{held}/{need}";
        bar.FillAmount = held >= need ? 1 : (float)held / need;
    }

    public static IEnumerable<FetterBattleConfig> Fetters(this HeroConfig hero) =>
        hero.fetter.Select(id => FetterBattleConfigCategory.Instance.Get(id)).OfType<FetterBattleConfig>();

    internal static string Short(long count) => NewNumberFormatUtil.FromNumber(count, NumberFormatType.UNIT);

    internal static long Held(MoneyType money) => ThingUtil.GetUserCount(ThingType.Money, (int)money);
}
