using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>A bar that changes its colour as it fills.</summary>
public sealed class GradientImage : Component
{
    /// <summary>From empty to full, in even steps.</summary>
    public Color[] _gradient = [];

    public void SetProgress(float progress)
    {
        var place = Math.Clamp(float.IsNaN(progress) ? 0 : progress, 0, 1) * (_gradient.Length - 1);
        var step = Math.Min((int)place, _gradient.Length - 2);
        var image = Node.Get<Image>()!;
        image.Color = Color.Mix(_gradient[step], _gradient[step + 1], place - step);
        image.FillAmount = progress;
    }
}

/// <summary>Goes inside an image that is seen in part.</summary>
public sealed class GradientImageElement : AbilityElement
{
    /// <summary>Two colours or more, from empty to full: "#ff3b4e #ffd94a #4fbf5a".</summary>
    public string Colors { get; set; } = "#ff3b4e #ffd94a #4fbf5a";

    public override Component Build(Node node) =>
        node.Add<GradientImage>(bar => bar._gradient = [.. Colors.Split(' ').Select(Color.Parse)]);
}
