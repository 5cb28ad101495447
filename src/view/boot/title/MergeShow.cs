using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>
/// Shows what the game is about: three equal creatures become a greater one, and three of those the next. The first three pictures that
/// it holds are the three, the fourth is the one, the fifth the light in which it appears, and the rest are what flies around.
/// </summary>
public sealed class MergeShow : Component, IUpdate
{
    private const int Small = 3, Great = 3, Light = 4, Sparks = 5;

    // When what begins, in seconds.
    private const float Gather = 1.9f, Burst = 2.35f, Leave = 5.2f, Round = 5.7f;

    /// <summary>Whoever opens the game finds the first three there already.</summary>
    private const float Start = 1;

    public Sprite[] kinds = [];

    private Vector3[] _places = [];

    public void Update()
    {
        var now = Time.Now + Start;
        var time = (float)(now % Round);
        var kind = (int)(now / Round) % (kinds.Length - 1);
        for (var i = 0; i < Node.ChildCount; i++)
        {
            var part = Node.Child(i);
            if (i <= Great) part.Get<Image>()!.Sprite = kinds[i == Great ? kind + 1 : kind];
            var (place, size) = i switch
            {
                < Small => Smaller(i, time),
                Great => Greater(time),
                Light => (_places[Light], 1.2f * Between(time, Burst - 0.1f, Burst + 0.2f) * (1 - Between(time, Burst + 0.5f, Burst + 1.1f))),
                _ => Spark(i, time),
            };
            part.LocalPosition = place;
            part.LocalScale = new Vector3(size, size, 1);
        }
    }

    protected override void OnFirstLive() => _places = [.. Node.Children.Select(static part => part.LocalPosition)];

    /// <summary>Drops in, hops on the spot and leaps to the others.</summary>
    private (Vector3, float) Smaller(int i, float time)
    {
        var came = Between(time, 0.25f * i, 0.25f * i + 0.3f);
        var gathered = Between(time, Gather, Burst);
        var place = Vector3.Lerp(_places[i], _places[Great], gathered * gathered);
        place.Y += 220 * (1 - came) * (1 - came) + 70 * MathF.Sin(gathered * MathF.PI);
        if (came >= 1 && gathered <= 0) place.Y += 16 * MathF.Abs(MathF.Sin((time - 0.25f * i) * 7));
        return (place, time < Burst ? Math.Min(1, came * 3) * (1 - 0.25f * gathered) : 0);
    }

    /// <summary>Springs up, is proud of itself and leaves.</summary>
    private (Vector3, float) Greater(float time)
    {
        var grown = Between(time, Burst, Burst + 0.35f);
        var size = grown * (1 + 0.9f * (1 - grown)) * (1 - Between(time, Leave, Round - 0.1f));
        var hop = grown >= 1 ? MathF.Abs(MathF.Sin((time - Burst) * 4.5f)) * (1 - Between(time, Leave - 0.8f, Leave)) : 0;
        return (_places[Great] with { Y = _places[Great].Y + 34 * hop }, size);
    }

    /// <summary>Flies from the middle to its place and on, ever smaller.</summary>
    private (Vector3, float) Spark(int i, float time)
    {
        var way = Between(time, Burst, Burst + 0.8f);
        var out_ = 1 - (1 - way) * (1 - way);
        return (Vector3.Lerp(_places[Great], _places[i], out_), way is > 0 and < 1 ? 1 - way * way : 0);
    }

    private static float Between(float time, float start, float end) => Math.Clamp((time - start) / (end - start), 0, 1);
}

public sealed class MergeShowElement : ContainerElement
{
    /// <summary>Drawings, from the least to the greatest.</summary>
    public string Icons { get; set; } = "";

    public override Component Build(Node node) => node.Add<MergeShow>(show => show.kinds = [.. Icons.Split(' ').Select(Drawing)]);
}
