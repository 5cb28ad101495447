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
    /// Breaches of the rules that span several tables. All tables can be read here as the game reads them, and what a row names is there:
    /// if a column breaks its own rules, a check that fails over it has its turn when that is mended.
    /// </summary>
    public virtual IEnumerable<string> Check() => [];

    /// <summary>A text that a formula makes, with its English. All others are in the folder of texts.</summary>
    protected static string Text(string chinese, string english)
    {
        Texts.TryAdd(chinese, english);
        return chinese;
    }

    /// <summary>What the sprites of an element are called, in Chinese and English.</summary>
    protected static (string Chinese, string English) Sprites(BattleUnitDuty duty) => duty switch
    {
        BattleUnitDuty.Grass => ("草系精灵", "grass sprites"),
        BattleUnitDuty.Fire => ("火系精灵", "fire sprites"),
        BattleUnitDuty.Water => ("水系精灵", "water sprites"),
        BattleUnitDuty.Electricity => ("电系精灵", "electric sprites"),
        BattleUnitDuty.SuperPower => ("超能力系精灵", "psychic sprites"),
        _ => ("一般系精灵", "normal sprites"),
    };

    /// <summary>What a star of an outfit or a ball costs besides its copies.</summary>
    protected static ThingGoodsParam StarMaterial(int goods, QualityType quality, int copies) => Item(goods, 10 * (int)quality * copies);

    protected static ThingMoneyParam Coins(long count) => new ThingMoneyParam(MoneyType.Coin, count);
    protected static ThingMoneyParam Crystals(long count) => new ThingMoneyParam(MoneyType.Gold, count);
    protected static ThingMoneyParam Money(MoneyType type, long count) => new ThingMoneyParam(type, count);
    protected static ThingGoodsParam Item(int goods, long count) => new ThingGoodsParam(goods, count);
}
