using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The money of a battle. It is worth nothing outside.</summary>
public enum InGameMoneyType
{
    None = 0,
    Coin = 1,
    Chip = 2,
    Summon2Coin = 3,
}

/// <summary>So much of a battle's money: a cost or a reward.</summary>
[Union(0, typeof(InGameCoinParam))]
[Union(1, typeof(InGameChipParam))]
[Union(2, typeof(InGameSummon2CoinParam))]
public abstract class InGameMoneyParam(float count) : IUIParam
{
    public float count = count;

    public abstract InGameMoneyType Type { get; }

    /// <summary>Whether it is known without a battle how much it is.</summary>
    public virtual bool Can_Give => true;

    public virtual float Count => count;
    public virtual LocalizeKey Name => LocalizeKey.InGameMoney_Coin;
    public string IconPath => string.Format(ResourcePathConfigCategory.Single.ingame_money_icon, (int)Type);
}

public sealed class InGameCoinParam(float count) : InGameMoneyParam(count)
{
    public override InGameMoneyType Type => InGameMoneyType.Coin;
}

public sealed class InGameChipParam(float count) : InGameMoneyParam(count)
{
    public override InGameMoneyType Type => InGameMoneyType.Chip;
    public override LocalizeKey Name => LocalizeKey.InGameMoney_Chip;
}

/// <summary>A fifth of what the player's next summon costs, in coins. Only a battle can tell; as a cost it would look free.</summary>
public sealed class InGameSummon2CoinParam(float count) : InGameMoneyParam(count)
{
    public override InGameMoneyType Type => InGameMoneyType.Summon2Coin;
    public override bool Can_Give => false;
    public override float Count => 0;
}
