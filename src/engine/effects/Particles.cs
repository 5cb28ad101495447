using System.Numerics;

namespace Zanpari.Engine;

/// <summary>
/// A burst or a stream of small pictures around the node. It begins whenever the node is shown. Where each particle is follows from
/// its number and the time alone, so a running spray keeps nothing.
/// </summary>
public sealed class Particles : Graphic, IUpdate
{
    private static int _bursts;

    private Sprite? _sprite;
    private double _time;
    private int _seed;

    public Spray? Spray { get; set; }

    /// <summary>Instead of the spray's own picture.</summary>
    public Sprite? Sprite { get; set; }

    /// <summary>Where they all end: the counter that a reward flies to.</summary>
    public Node? Target { get; set; }

    /// <summary>From the beginning, however far it is.</summary>
    public void Play()
    {
        _time = 0;
        _seed = ++_bursts;
        _sprite = Sprite ?? (Spray == null ? null : Pictures.Get(Spray.Picture));
    }

    public void Update() => _time += Time.Delta;

    protected override void OnEnable() => Play();

    protected internal override void Paint(Painter painter)
    {
        if (Spray is not { } spray || (Sprite ?? _sprite) is not { } sprite) return;
        var target = Target == null ? default : Flat(Node.ToLocal(Target.Position)) / Canvas.Unit;
        var before = painter.ToScreen;
        painter.ToScreen = Matrix3x2.CreateScale(Canvas.Unit) * before;
        // One painting serves all sizes.
        sprite = painter.Painted(sprite, new Vector2(spray.Size));
        for (var i = 0; i < spray.Count; i++)
        {
            var chance = new Chance(_seed, i);
            float age;
            if (spray.Loops)
            {
                var turns = _time / spray.Life + (double)i / spray.Count;
                age = (float)(turns - Math.Floor(turns));
                chance = new Chance(_seed + (int)turns, i);
            }
            else age = (float)((_time - spray.Births * i / spray.Count) / spray.Life);
            if (age is < 0 or >= 1) continue;

            var angle = (spray.Direction + spray.Fan * (chance.Next() - 0.5f)) * MathF.PI / 180;
            var speed = spray.Speed * (0.5f + chance.Next());
            var born = spray.Area * new Vector2(chance.Next() * 2 - 1, chance.Next() * 2 - 1);
            var size = spray.Size * (0.75f + chance.Next() / 2) * spray.Growth.At(age);
            var seconds = age * spray.Life;
            // They slow down to a half on their way.
            var way = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * (speed * seconds * (1 - age / 4));
            var at = born + way + spray.Pull * (seconds * seconds / 2);
            if (Target != null) at = Vector2.Lerp(at, target, age * age * age);
            var turn = 0f;
            if (spray.Spin != 0)
            {
                turn = chance.Next() * 360;
                turn += seconds * spray.Spin * (chance.Next() > 0.5f ? 1 : -1);
            }
            painter.DrawTurned(sprite, at, new Vector2(size), turn * MathF.PI / 180, spray.Colors.At(age) * Color, spray.Glows);
        }
        painter.ToScreen = before;
    }

    private static Vector2 Flat(Vector3 point) => new(point.X, point.Y);

    /// <summary>The same row of numbers from 0 to 1 for the same particle.</summary>
    private struct Chance(int seed, int number)
    {
        private uint _state = (uint)seed * 0x9E3779B9 ^ (uint)(number + 1) * 0x85EBCA6B;

        public float Next()
        {
            _state ^= _state << 13;
            _state ^= _state >> 17;
            _state ^= _state << 5;
            return (_state >> 8) / (float)(1 << 24);
        }
    }
}

/// <summary>Particles on a page or in an effect.</summary>
public sealed class ParticlesElement : Element
{
    /// <summary>"stars", "coins", "twinkle".</summary>
    public string Style { get; set; } = "stars";

    /// <summary>Another drawing than the usual one.</summary>
    public string? Icon { get; set; }

    public override Component Build(Node node)
    {
        // They count like all that is in the scene.
        var inner = new Node("particles", node) { LocalScale = new Vector3(1 / Canvas.Unit) };
        return inner.Add<Particles>(particles =>
        {
            particles.Spray = Sprays.Get(Style);
            particles.Sprite = Icon == null ? null : Drawing(Icon);
            particles.CatchesHits = false;
        });
    }
}
