using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The stages of an area. Each counts its own hits.</summary>
public enum SkillEffectStage
{
    Start,
    Duration,
    End,
}

/// <summary>
/// Carries an effect out over several frames. It is a child of its caster and goes with it, which any effect that it fires may bring
/// about: after firing, a resolver only goes on if it is <see cref="Alive"/>. Resolvers are pooled, so each sets all its fields anew.
/// </summary>
public abstract class SkillEffectResolver : LSEntity
{
    public EntityRef<Unit> from_unit;
    public EntityRef<Unit> to_unit;
    public bool in_dungeon;

    private readonly Dictionary<(SkillEffectStage stage, int effect_id, int unit_idx), int> harmed_units = [];
    private SkillEffectParam _origin;

    /// <summary>The caster plays on the mirror side.</summary>
    protected bool is_mirror { get; private set; }

    protected bool Alive => !IsDisposed;

    public static T Create<T>(in SkillEffectParam param) where T : SkillEffectResolver
    {
        var self = param.caster.AddBattleChild<T>(pooled: true);
        self.from_unit = param.caster;
        self.to_unit = param.target;
        self.in_dungeon = param.target.in_dungeon;
        self.is_mirror = param.caster.OnMirrorSide();
        self._origin = param.Copy() with { from_unit = null, to_unit = null };
        self.harmed_units.Clear();
        return self;
    }

    /// <summary>For what travels from the caster to the target. No way leads from the map into the dungeon or back.</summary>
    public static T? Launch<T>(in SkillEffectParam param) where T : SkillEffectResolver =>
        param.caster.in_dungeon == param.target.in_dungeon ? Create<T>(param) : null;

    protected SkillEffectParam At(Unit? target) => _origin with { from_unit = from_unit, to_unit = target };

    protected bool Select(Vector2Int cell, FP range, SkillSelectorParam? selector, List<EntityRef<Unit>> targets) =>
        SkillSelector.Select(from_unit, cell, range, selector, targets, in_dungeon);

    /// <summary>
    /// Fires an effect at the targets that it has hit less than <paramref name="limit"/> times in this stage; 0 is no limit.
    /// </summary>
    protected void Strike(List<EntityRef<Unit>> targets, int effect_id, SkillEffectStage stage = default, int limit = 0)
    {
        if (effect_id < 1) return;
        foreach (var reference in targets)
        {
            if (reference.UnWrap is not { } target) continue;
            if (limit >= 1)
            {
                var key = (stage, effect_id, target.idx);
                harmed_units.TryGetValue(key, out var hits);
                if (hits >= limit) continue;
                harmed_units[key] = hits + 1;
            }
            At(target).Fire(effect_id);
        }
    }

    /// <summary>The search takes place even without an effect: a random selector's draws count.</summary>
    protected void StrikeAround(
        Vector2Int cell, FP range, SkillSelectorParam? selector, int effect_id, SkillEffectStage stage = default, int limit = 0)
    {
        using var targets = ListComponent<EntityRef<Unit>>.Create();
        if (Select(cell, range, selector, targets.List)) Strike(targets.List, effect_id, stage, limit);
    }

    /// <summary>Stretches a duration or a count by the caster's <see cref="NumericType.SkillDuration"/>.</summary>
    protected int Stretched(int amount) => amount * ((int)from_unit.UnWrap!.Attribute(NumericType.SkillDuration) + 1000) / 1000;

    /// <summary>
    /// Turns a vector into the caster's own view of the map, and back. Products round down, so a flight up isn't the exact mirror
    /// image of a flight down; worked out in the caster's view, it is the same on both clients.
    /// </summary>
    protected TSVector Mirrored(TSVector vector) => is_mirror ? new(vector.x, -vector.y, vector.z) : vector;

    protected TSVector Direction(TSVector from, TSVector to) => Mirrored(Mirrored(to - from).normalized);
}

/// <summary>A resolver that moves across the map.</summary>
public abstract class SkillEffectProjectile : SkillEffectResolver
{
    private const int MaxFlyingFrames = 600;

    private FP _step;
    private int _flying_frames;

    public TSVector pos { get; private set; }

    protected abstract void PublishPosition();

    /// <param name="speed">In thousandths of a map unit a second.</param>
    protected void TakeOff(int speed)
    {
        _step = (FP)speed / 1000 / 30;
        _flying_frames = 0;
        pos = from_unit.UnWrap!.pos;
        PublishPosition();
    }

    /// <summary>Counts a frame. What never arrives is disposed in the end, and then this returns false.</summary>
    protected bool KeepFlying()
    {
        if (_flying_frames++ < MaxFlyingFrames) return true;
        Dispose();
        return false;
    }

    /// <summary>Returns whether the step reached the destination.</summary>
    protected bool MoveTowards(TSVector destination)
    {
        var arrived = TSVectorUtil.MoveTowards(Mirrored(pos), Mirrored(destination), _step, out var next);
        next = Mirrored(next);
        if (next == pos) return arrived;
        pos = next;
        PublishPosition();
        return arrived;
    }

    /// <summary>Strikes around the projectile, unless it has left the map.</summary>
    protected void StrikeHere(FP range, SkillSelectorParam selector, int effect_id, SkillEffectStage stage, int limit = 1)
    {
        var room = Room.Instance;
        var cell = room.Position2CellRaw(pos);
        if (in_dungeon ? from_unit.UnWrap is { in_dungeon: true } : room.IsCellValid(cell))
            StrikeAround(cell, range, selector, effect_id, stage, limit);
    }
}
