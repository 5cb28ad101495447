using Zanpari.Model;

namespace Zanpari.EventType;

/// <summary>The home page's chapter panel has turned to this chapter.</summary>
public readonly record struct StandaloneIndexChange(BattleStandloneConfig config);

public readonly record struct AdventureDataChange;
public readonly record struct AfkRewardEvent;
