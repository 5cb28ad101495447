namespace Zanpari.EventType;

/// <summary>A gamble has been sent, or its roulette has stopped.</summary>
public readonly record struct GambleDuring(bool during);

/// <summary>One of the three cards has been tapped.</summary>
public readonly record struct BattleSelectCardIndex(int index);
