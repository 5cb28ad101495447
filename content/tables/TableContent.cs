using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>Rows of the game's tables. The builder finds every class of this kind by itself.</summary>
public abstract class TableContent
{
    /// <summary>The English of the texts that rows brought along.</summary>
    public static readonly Dictionary<string, string> Texts = [];

    /// <summary>The rows, each of whichever table; those of one table in the order in which the game will see them.</summary>
    public abstract IEnumerable<object> Rows();

    /// <summary>
    /// Breaches of the rules that span several tables. All tables can be read here as the game reads them, and every column keeps its
    /// own rules: what a row names is there.
    /// </summary>
    public virtual IEnumerable<string> Check() => [];

    /// <summary>A text that a formula makes, with its English. All others stand in the folder of texts.</summary>
    protected static string Text(string chinese, string english)
    {
        Texts.TryAdd(chinese, english);
        return chinese;
    }

    protected static ThingParam Coins(long count) => new ThingMoneyParam(MoneyType.Coin, count);
    protected static ThingParam Crystals(long count) => new ThingMoneyParam(MoneyType.Gold, count);
    protected static ThingParam Money(MoneyType type, long count) => new ThingMoneyParam(type, count);
    protected static ThingParam Item(int goods, long count) => new ThingGoodsParam(goods, count);
}
