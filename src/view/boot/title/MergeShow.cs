using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>
/// Shows what the game is about: three equal creatures become a greater one, which beats a monster; and three of those the next. Where
/// all are follows from the time, so the next page goes on where the one before has ended.
/// </summary>
public sealed class MergeShow : Component, IUpdate
{
    // What it holds, in this order. The stars fly when three have become one, the sparks where the shot hits.
    private const int Monsters = 0, Small = 1, Great = 4, Light = 5, Stars = 6, Shot = 7, Sparks = 8;

    // When what begins, in seconds.
    private const float Gather = 1.9f, Burst = 2.35f, Strike = 3.6f, Hit = 3.95f, Leave = 5.2f, Round = 5.7f;

    /// <summary>Whoever opens the game finds the first three there already.</summary>
    private const float Start = 1;

    public Sprite[] kinds = [];

    private Vector3[] _places = [];
    private Node? _victim;

    public void Update()
    {
        var now = Time.Now + Start;
        var time = (float)(now % Round);
        var kind = (int)(now / Round) % (kinds.Length - 1);
        for (var i = Small; i <= Great; i++)
        {
            Node.Child(i).Get<Image>()!.Sprite = kinds[i == Great ? kind + 1 : kind];
            var (place, size) = i == Great ? Greater(time) : Smaller(i, time);
            Put(i, place, size);
        }
        Put(Light, _places[Light], 1.2f * Between(time, Burst - 0.1f, Burst + 0.2f) * (1 - Between(time, Burst + 0.5f, Burst + 1.1f)));
        Node.Child(Stars).Active = time is > Burst and < Burst + 1;
        Fight(time);
    }

    protected override void OnFirstLive() => _places = [.. Node.Children.Select(static part => part.LocalPosition)];

    /// <summary>Drops in, hops on the spot and leaps to the others.</summary>
    private (Vector3, float) Smaller(int i, float time)
    {
        var start = 0.25f * (i - Small);
        var came = Between(time, start, start + 0.3f);
        var gathered = Between(time, Gather, Burst);
        var place = Vector3.Lerp(_places[i], _places[Great], gathered * gathered);
        place.Y += 220 * (1 - came) * (1 - came) + 70 * MathF.Sin(gathered * MathF.PI);
        if (came >= 1 && gathered <= 0) place.Y += 16 * MathF.Abs(MathF.Sin((time - start) * 7));
        return (place, time < Burst ? Math.Min(1, came * 3) * (1 - 0.25f * gathered) : 0);
    }

    /// <summary>Springs up, is proud of itself, lunges at the monster and leaves.</summary>
    private (Vector3, float) Greater(float time)
    {
        var grown = Between(time, Burst, Burst + 0.35f);
        var size = grown * (1 + 0.9f * (1 - grown)) * (1 - Between(time, Leave, Round - 0.1f));
        var hop = grown >= 1 ? MathF.Abs(MathF.Sin((time - Burst) * 4.5f)) * (1 - Between(time, Leave - 0.8f, Leave)) : 0;
        var lunge = MathF.Sin(Between(time, Strike - 0.1f, Strike + 0.2f) * MathF.PI);
        return (_places[Great] + new Vector3(-30 * lunge, 34 * hop, 0), size);
    }

    private void Fight(float time)
    {
        var way = Between(time, Strike, Hit);
        if (way is > 0 and < 1)
        {
            _victim ??= Node.Child(Monsters).Get<Parade>()!.FindNearest(Node.Child(Great));
            Node.Child(Sparks).Position = _victim.Position;
        }
        else if (_victim != null)
        {
            _victim.GetBelow<SpritePlayer>()!.Set("Dead", 0);
            _victim = null;
        }
        Put(Shot, Vector3.Lerp(_places[Great], Node.Child(Sparks).LocalPosition, way), _victim == null ? 0 : 1);
        Node.Child(Sparks).Active = time is > Hit and < Hit + 1;
    }

    private void Put(int part, Vector3 place, float size)
    {
        Node.Child(part).LocalPosition = place;
        Node.Child(part).LocalScale = new Vector3(size, size, 1);
    }

    private static float Between(float time, float start, float end) => Math.Clamp((time - start) / (end - start), 0, 1);
}

public sealed class MergeShowElement : ContainerElement
{
    /// <summary>Drawings, from the least to the greatest.</summary>
    public string Icons { get; set; } = "";

    public override Component Build(Node node) => node.Add<MergeShow>(show => show.kinds = [.. Icons.Split(' ').Select(Drawing)]);
}
