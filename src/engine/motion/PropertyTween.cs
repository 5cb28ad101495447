using System.Numerics;

namespace Zanpari.Engine;

/// <summary>What a tween can change. Those of one kind end each other.</summary>
internal enum TweenKind { Place, Turn, Scale, Size, Color, Alpha, Fill, Scroll, Reveal }

/// <summary>How to read and write one property of a node or component.</summary>
/// <param name="Trace">What shows that somebody else has set the property; the value itself, if not given.</param>
internal sealed record TweenProperty(
    TweenKind Kind, Func<object, Vector4> Get, Action<object, Vector4> Set, Func<object, Vector4>? Trace = null);

/// <summary>Moves one property of one target from where it is to a value.</summary>
internal sealed class PropertyTween : Tween
{
    /// <summary>What converting to the parent's space and back may change.</summary>
    private const float Rounding = 1e-4f;

    private readonly object _target;
    private readonly TweenProperty _property;
    private readonly Vector4 _axes;
    private readonly bool _shortWay;
    private readonly float _speed;
    private Vector4 _from, _to, _trace;
    private bool _traced;

    /// <param name="axes">1 for each part of the value that changes; the others are left alone.</param>
    public PropertyTween(
        object target, TweenProperty property, Vector4 to, double seconds, Vector4 axes, bool shortWay = false, float speed = 0)
        : base(seconds)
    {
        _target = target;
        _property = property;
        _to = to;
        _axes = axes;
        _shortWay = shortWay;
        _speed = speed;
    }

    /// <summary>Swings around the start value instead of leaving it.</summary>
    public (int Swings, float Elasticity)? Punch { get; init; }

    internal override bool Changes(object target) => _target == target || _target is Component component && component.Node == target;

    private protected override bool IsAlive => _target is Node { Destroyed: false } or Component { Destroyed: false };

    private protected override void Begin()
    {
        Tweens.EndOthers(this);
        _from = _property.Get(_target);
        if (Punch != null) _to += _from;
        var way = _to - _from;
        if (_shortWay) way = new Vector4(Short(way.X), Short(way.Y), Short(way.Z), 0);
        _to = _from + way;
        if (_speed > 0) Seconds = (way * _axes).Length() / _speed;
    }

    internal override void NextTurn()
    {
        if (Incremental) (_from, _to) = (_to, _to + (_to - _from));
        _traced = false;
    }

    private protected override bool Apply(double time, bool always)
    {
        var trace = _property.Trace ?? _property.Get;
        if (_traced && !always && ((trace(_target) - _trace) * _axes).LengthSquared() > Rounding * Rounding) return false;
        var share = Seconds <= 0 ? 1 : (float)(time / Seconds);
        var value = _from + (_to - _from) * (Punch is { } punch ? Swing(share, punch.Swings, punch.Elasticity) : Pace.At(share));
        _property.Set(_target, _axes == Vector4.One ? value : value * _axes + _property.Get(_target) * (Vector4.One - _axes));
        _trace = trace(_target);
        _traced = true;
        return true;
    }

    /// <summary>Both work on the same part of the same thing.</summary>
    public bool Collides(PropertyTween other) =>
        other != this && other.Begun && other._target == _target && other._property.Kind == _property.Kind
        && other._axes * _axes != Vector4.Zero;

    private static float Swing(float share, int swings, float elasticity)
    {
        var wave = MathF.Sin(share * swings * MathF.PI) * (1 - share);
        return wave < 0 ? wave * elasticity : wave;
    }

    private static float Short(float degrees) => degrees - MathF.Round(degrees / 360) * 360;
}
