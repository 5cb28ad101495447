using System.Numerics;

namespace Zanpari.Engine;

/// <summary>Places what it holds by itself.</summary>
public abstract class GroupElement : ContainerElement
{
    /// <summary>From the edges to what it holds.</summary>
    public Edges Pad { get; set; }

    /// <summary>Where its children go, if there is room left.</summary>
    public At Align { get; set; } = new(new Vector2(0.5f, 1));

    /// <summary>What a preview shows where code will put templates: "UIHeroItemTpl 9".</summary>
    public Sample? Sample { get; set; }

    public override void Complete(Node node)
    {
        if (Sample is not { } sample) return;
        var pattern = UIFiles.Find(sample.File) ?? throw new KeyNotFoundException($"there is no UI file '{sample.File}'");
        for (var i = 0; i < sample.Count && UIFiles.WithSamples; i++) pattern.Copy(node);
    }

    /// <summary>Code puts what it holds where it wants, from the upper left corner.</summary>
    public bool Free { get; set; }

    private protected T AddGroup<T>(Node node) where T : Group, new()
    {
        AddBackground(node);
        return node.Add<T>(group =>
        {
            group.Padding = Pad;
            group.Align = Align.Point;
            group.PlacesChildren = !Free;
        });
    }
}
