using Zanpari.Model;

namespace Zanpari.EventType;

/// <summary>An artifact has been unlocked, or the whole collection has been stored.</summary>
public readonly record struct ArtifactCountChange;

public readonly record struct ArtifactDataChange(ArtifactItem item);
public readonly record struct ArtifactAttackAddonChange;
public readonly record struct ArtifactUpgradeSucc(int Id);
public readonly record struct ArtifactRemoveNewSucc(int Id);
