using System.Numerics;

namespace Zanpari.Engine;

/// <summary>Stands for its node where a component is asked for.</summary>
public sealed class Holder : Component;

/// <summary>A layer of the screen with a camera of its own.</summary>
public sealed class CanvasElement : Element
{
    public override Component Build(Node node)
    {
        Size ??= Screen.Size;
        node.LocalScale = new Vector3(Canvas.Unit);
        var camera = new Node("Camera", node).Add<Camera>();
        return node.Add<Canvas>(canvas => canvas.OwnCamera = camera);
    }
}

/// <summary>Darkens what is behind it and takes its touches.</summary>
public sealed class ShadeElement : Element
{
    public ShadeElement() => Fill = Fill.All;

    public Color Color { get; set; } = Color.Black.WithAlpha(0.57f);

    public override Component Build(Node node) => node.Add<ColorBox>(box => box.Color = Color);
}

/// <summary>A place for other controls, with or without a ground of its own.</summary>
public abstract class ContainerElement : Element
{
    /// <summary>The ground behind what it holds: "panel.night", "chip".</summary>
    public string? Style { get; set; }

    /// <summary>The background that its texts are coloured for, where a sibling draws that and not a parent: "panel.cream".</summary>
    public string? On { get; set; }

    /// <summary>The piece of the theme that it stands for.</summary>
    protected virtual string? Ground => Style;

    protected override string TextStyle => Ground == null ? base.TextStyle : Ground.StartsWith("card.") ? "name" : "body";

    protected void AddGround(Node node)
    {
        if (Ground != null) node.Add<Image>(image => image.Sprite = Theme.Sprite(Ground));
        if (On != null) node.Add<Backdrop>(backdrop => backdrop.Sprite = Theme.Sprite(On));
    }
}

/// <summary>Lets code fade the control that it is in, with all its children.</summary>
public sealed class CanvasGroupElement : AbilityElement
{
    public float Alpha { get; set; } = 1;

    public override Component Build(Node node)
    {
        var group = node.GetOrAdd<CanvasGroup>();
        group.Alpha = Alpha;
        return group;
    }
}

/// <summary>What it holds stands where it says.</summary>
public sealed class BoxElement : ContainerElement
{
    public override Component Build(Node node)
    {
        AddGround(node);
        return (Component?)node.Get<Image>() ?? node.Add<Holder>();
    }
}

/// <summary>Places what it holds by itself.</summary>
public abstract class GroupElement : ContainerElement
{
    /// <summary>From the edges to what it holds.</summary>
    public Edges Pad { get; set; }

    /// <summary>Where what it holds stands, if there is room left.</summary>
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
        AddGround(node);
        return node.Add<T>(group => (group.Padding, group.Align, group.PlacesChildren) = (Pad, Align.Point, !Free));
    }
}

/// <summary>Controls side by side.</summary>
public class RowElement : GroupElement
{
    public RowElement() => Align = new At(new Vector2(0.5f, 0.5f));

    public float Gap { get; set; }

    public override Component Build(Node node)
    {
        var row = AddGroup<Row>(node);
        row.Gap = Gap;
        return row;
    }
}

/// <summary>Controls one below the other.</summary>
public class ColumnElement : GroupElement
{
    public float Gap { get; set; }

    public override Component Build(Node node)
    {
        var column = AddGroup<Column>(node);
        column.Gap = Gap;
        return column;
    }
}

/// <summary>Controls in cells of one size, row by row.</summary>
public sealed class GridElement : GroupElement
{
    public Vector2 Cell { get; set; }
    public Vector2 Gap { get; set; }

    /// <summary>Without it, as many as there is room for.</summary>
    public int Columns { get; set; }

    /// <summary>Fills this many rows column by column, for a grid that is scrolled sideways.</summary>
    public int Rows { get; set; }

    public override Component Build(Node node)
    {
        var grid = AddGroup<Grid>(node);
        (grid.Cell, grid.Gap) = (Cell, Gap);
        if (Columns > 0) (grid.Constraint, grid.ConstraintCount) = (GridConstraint.FixedColumnCount, Columns);
        if (Rows > 0) (grid.Constraint, grid.ConstraintCount) = (GridConstraint.FixedRowCount, Rows);
        return grid;
    }
}

/// <summary>The body of a window: a column on a ground of "cream", "white", "lilac", "gold" or "night".</summary>
public sealed class PanelElement : ColumnElement
{
    public PanelElement() => (Style, Pad, Gap) = ("cream", new Edges(40), 32);

    protected override string Ground => $"panel.{Style}";
}

/// <summary>The title on the upper edge of a panel.</summary>
public sealed class RibbonElement : Element
{
    private static readonly Vector2 Usual = new(400, 76);

    public string? Text { get; set; }

    /// <summary>What a preview shows where code will write.</summary>
    public string? Sample { get; set; }

    protected override string TextStyle => "title";

    public override Component Build(Node node)
    {
        At ??= new At(new Vector2(0.5f, 1));
        Move ??= new Vector2(0, Usual.Y / 2);
        Size ??= Usual;
        if (node.Parent!.Get<Group>() is { } panel) panel.Padding = panel.Padding with { Top = panel.Padding.Top + Usual.Y / 2 };
        node.Add<Image>(image => image.Sprite = Theme.Sprite("ribbon"));
        var words = new Node("text", node);
        words.Stretch(24, 8, 24);
        return Label.Add(words, Text ?? (UIFiles.WithSamples ? Sample : null), TextStyle);
    }
}
