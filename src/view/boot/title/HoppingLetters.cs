/*
 * Moves the node's children along a sine arc: OnFirstLive stores their resting Y, and Update adds
 * the hop to it by child index, so the children must keep their order.
 */
using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>Lets what it holds hop, one after the other, and then rest for a while.</summary>
public sealed class HoppingLetters : Component, IUpdate
{
    private const float Round = 4.5f, Hop = 0.45f, Lag = 0.09f, Height = 30;

    private float[] _grounds = [];

    public void Update()
    {
        for (var i = 0; i < _grounds.Length; i++)
        {
            var letter = Node.Child(i);
            // Letter 2 starts 0.18 after letter 0. At time 0.225, half a Hop, the sine is 1 and
            // the letter is 30 from its ground.
            var time = (float)((Time.Now - i * Lag) % Round);
            var up = time is > 0 and < Hop ? MathF.Sin(time / Hop * MathF.PI) : 0;
            letter.LocalPosition = letter.LocalPosition with { Y = _grounds[i] + Height * up };
        }
    }

    protected override void OnFirstLive() => _grounds = [.. Node.Children.Select(static letter => letter.LocalPosition.Y)];
}

public sealed class HoppingLettersElement : ContainerElement
{
    public override Component Build(Node node) => node.Add<HoppingLetters>();
}
