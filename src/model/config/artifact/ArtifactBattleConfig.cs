namespace Zanpari.Model;

/// <summary>When in a battle an artifact does something.</summary>
public enum ArtifactEffectTiming
{
    None = 0,
    /// <summary>Once, as the battle is set up.</summary>
    Init = 1,
    Wave = 2,
    /// <summary>For every unit, monsters too.</summary>
    UnitCreate = 3,
    Gamble = 4,
    Sell = 5,
    MissionComplete = 6,
}

/// <summary>The units that an artifact acts on.</summary>
public enum ArtifactSelectType
{
    /// <summary>All of them.</summary>
    None = 0,
    Monster = 1,
    SelfHero = 2,
    AllHero = 3,
}

/// <summary>What an artifact does in a battle at a star level.</summary>
public sealed class ArtifactBattleConfig
{
    [Key, Refers<ArtifactConfigCategory>] public int id;
    [Key, NoGap(0, Per = nameof(id))] public int star;
    public ArtifactEffectTiming timing;
    public ArtifactSelectType select;
    public AArtifactParam[] param = [];

    public ArtifactConfig? id_ref => ArtifactConfigCategory.Instance.Get(id);
}

public sealed class ArtifactBattleConfigCategory : PairCategory<ArtifactBattleConfigCategory, int, int, ArtifactBattleConfig>;
