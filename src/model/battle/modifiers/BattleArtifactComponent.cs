/*
 * Applies a player's artifacts during a battle. On awake and through AddArtifact, _Add looks up
 * the rows of an artifact, keeps what it finds and fires Init effects at once. Later the event
 * handlers call FireArtifact with a timing, and Fire carries out the params of each matching row
 * for the unit or gamble cost handed in. Effects either act directly, such as paying money, or
 * raise values in kv, which are read back with GetArtifactKey.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>An artifact that a player brings to a battle.</summary>
public sealed class ArtifactInfo(int id, int star, int level)
{
    public readonly int id = id;
    public readonly int star = star;
    public readonly int level = level;

    /// <summary>
    /// The id and star pick the battle row, while quality and level pick the hero bonus.
    /// </summary>
    public QualityType quality => ArtifactConfigCategory.Instance.Get(id)?.quality ?? QualityType.None;
}

/// <summary>What a moment hands to the artifacts: the unit that it is about, or the price of the gamble that failed.</summary>
public readonly record struct ArtifactFireParam(
    Unit? target = null, InGameMoneyType gamble_cost_money_type = InGameMoneyType.None, float gamble_cost = 0);

/// <summary>A player's artifacts in a battle: what they do at certain moments, and the values that other rules read.</summary>
public sealed class BattleArtifactComponent : LSEntity
{
    internal readonly Dictionary<ArtifactStoredKeyType, long> kv = [];
    /// <summary>
    /// Must not change while FireArtifact walks it: a List throws once it is altered inside a
    /// foreach.
    /// </summary>
    internal readonly List<ArtifactBattleConfig> effects = [];

    /// <summary>What their qualities and levels add to every hero.</summary>
    internal readonly OrderedDictionary<NumericType, long> star_numeric = [];

    internal Player player => GetParent<Player>();
}

public static class BattleArtifactComponentSystem
{
    /// <summary>In thousandths, mostly.</summary>
    public static long GetArtifactKey(this Player? player, ArtifactStoredKeyType key) =>
        player?.GetComponent<BattleArtifactComponent>() is { } self && self.kv.TryGetValue(key, out var value) ? value : 0;

    /// <summary>
    /// A stored 250 reads as 0.25; a missing player, component or key reads as 0.
    /// </summary>
    public static float GetArtifactFloatKey(this Player? player, ArtifactStoredKeyType key) => player.GetArtifactKey(key) / 1000f;

    public static void AddArtifactKey(this Player player, ArtifactStoredKeyType key, long value) =>
        player.GetComponent<BattleArtifactComponent>()?.kv.Sum(key, value);

    public static void AddArtifact(this Player player, ArtifactInfo info) => player.GetComponent<BattleArtifactComponent>()?._Add(info);

    /// <summary>
    /// The default param carries no unit and a cost of 0, so effects that need either are skipped.
    /// </summary>
    public static void FireArtifact(this Player player, ArtifactEffectTiming timing, ArtifactFireParam fire = default)
    {
        if (player.GetComponent<BattleArtifactComponent>() is not { } self) return;
        foreach (var row in self.effects)
            if (row.timing == timing) self.Fire(fire, row);
    }

    /// <summary>A player's artifacts help the partner's heroes too.</summary>
    public static void AddStarNumeric(this Player player, Unit unit)
    {
        // The unit's side is not compared with the player's, which is how the partner's heroes
        // benefit. A unit without HeroInfo gets nothing.
        if (unit.HeroInfo() != null && player.GetComponent<BattleArtifactComponent>() is { } self) unit.AddAttributes(self.star_numeric);
    }

    internal static void _Add(this BattleArtifactComponent self, ArtifactInfo info)
    {
        if (ArtifactBattleConfigCategory.Instance.Get(info.id, info.star) is not { } row) return;
        if (ArtifactBattleQualityConfigCategory.Instance.Get(info.quality, info.level) is { } quality)
        {
            self.effects.Add(row);
            self.star_numeric.Sum(quality.numeric_key, quality.numeric_value);
        }
        // Fires as the artifact is added. There is no unit at this point, so effects that act on
        // one do nothing.
        if (row.timing == ArtifactEffectTiming.Init) self.Fire(default, row);
    }

    private static void Fire(this BattleArtifactComponent self, in ArtifactFireParam fire, ArtifactBattleConfig row)
    {
        var player = self.player;
        var target = fire.target;
        // The row's choice of units is tested only when there is a unit; moments without one go
        // straight on.
        if (target != null && !_IsValid(player, target, row.select)) return;

        // Each param is judged on its own: one whose condition fails is passed over, and the rest
        // still run.
        foreach (var param in row.param)
            switch (param)
            {
                case Artifact_SkillEffect_Param effect when target != null && SkillCondition.Check(target, effect.condition):
                    SkillEffectParam.OnItself(target, SkillEffectSource.Artifact).Fire(effect.effect_id);
                    break;
                case Artifact_HaloEffect_Param halo when SkillCondition.Check(target, halo.condition):
                    HaloComponent.Instance?.AddByID(halo.effect_id, true);
                    break;
                case Artifact_PassiveSkill_Param passive when target != null && SkillCondition.Check(target, passive.condition):
                    target.AddPassiveSkill(0, passive.skill_id);
                    break;
                // Has no condition and adds up at each firing: a value of 50 in a Wave row comes
                // to 150 after three waves.
                case Artifact_StoredKV_Param stored:
                    self.kv.Sum(stored.key, stored.value);
                    break;
                case Artifact_InGameMoney_Param money when SkillCondition.Check(target, money.condition) && money.reward.count > 0:
                    player.UpdateMoney(money.reward, DataSyncType.Add, MoneyChangeReason.ArtifactInGameMoney, null);
                    break;
                // Pays back part of a failed gamble in the money that it cost. The pct is in
                // thousandths, so a cost of 200 with a pct of 250 returns 50.
                case Artifact_GambleRestore_Param restore
                    when fire is { gamble_cost_money_type: not InGameMoneyType.None, gamble_cost: > 0 }
                        && SkillCondition.Check(target, restore.condition):
                    var refund = fire.gamble_cost * restore.pct / 1000;
                    player.UpdateMoney(
                        fire.gamble_cost_money_type, DataSyncType.Add, refund, MoneyChangeReason.ArtifactGambleRestore, null);
                    break;
            }
    }

    /// <summary>
    /// Judged from the artifact's owner: SelfHero means Mirror units for a mirror player and Hero
    /// units for the other, while AllHero takes both. Other values of select let any unit pass.
    /// </summary>
    private static bool _IsValid(Player player, Unit target, ArtifactSelectType select) => select switch
    {
        ArtifactSelectType.AllHero => target.unit_type != UnitType.Monster,
        ArtifactSelectType.SelfHero => target.unit_type == (player.is_mirror ? UnitType.Mirror : UnitType.Hero),
        ArtifactSelectType.Monster => target.unit_type == UnitType.Monster,
        _ => true,
    };
}

public sealed class BattleArtifactComponentAwakeSystem : AwakeSystem<BattleArtifactComponent>
{
    protected override void Awake(BattleArtifactComponent self)
    {
        foreach (var info in self.player.info.artifact) self._Add(info);
    }
}

[EventOrder(10)]
public sealed class BattleWaveCountChange_Artifact_Handle : AEvent<BattleWaveCountChange>
{
    protected override Task Run(BattleWaveCountChange args)
    {
        foreach (var player in Room.Instance.players) player.FireArtifact(ArtifactEffectTiming.Wave);
        return Task.CompletedTask;
    }
}

[EventOrder(20)]
public sealed class UnitCreate_Artifact : AEvent<UnitCreate>
{
    protected override Task Run(UnitCreate args)
    {
        foreach (var player in Room.Instance.players)
        {
            // Each player's artifacts see the new unit, even a monster or the partner's hero;
            // _IsValid sorts out which effects apply.
            player.FireArtifact(ArtifactEffectTiming.UnitCreate, new(args.unit));
            player.AddStarNumeric(args.unit);
        }
        return Task.CompletedTask;
    }
}

/// <summary>
/// The sold hero is not passed on, so Sell effects that need a unit do nothing.
/// </summary>
[EventOrder(20)]
public sealed class SellHero_Artifact : AEvent<SellHero>
{
    protected override Task Run(SellHero args)
    {
        args.player.FireArtifact(ArtifactEffectTiming.Sell);
        return Task.CompletedTask;
    }
}

/// <summary>
/// Money paid by these effects can finish a further mission and lead back here. That comes to an
/// end, because each mission is marked as done before it pays.
/// </summary>
[EventOrder(20)]
public sealed class BattleMissionComplete_Artifact : AEvent<BattleMissionComplete>
{
    protected override Task Run(BattleMissionComplete args)
    {
        args.player.FireArtifact(ArtifactEffectTiming.MissionComplete);
        return Task.CompletedTask;
    }
}

[EventOrder(30)]
public sealed class Gamble_Artifact : AEvent<GambleStatistic>
{
    protected override Task Run(GambleStatistic args)
    {
        // Only a failed gamble fires, and it brings the price that Artifact_GambleRestore_Param
        // needs.
        if (!args.success) args.player.FireArtifact(ArtifactEffectTiming.Gamble, new(null, args.cost_type, args.cost));
        return Task.CompletedTask;
    }
}
