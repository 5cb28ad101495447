using System.Numerics;

namespace Zanpari.Engine;

/// <summary>
/// One kind of element in UI files, named after its class without "Element". Its public properties are its attributes; a property
/// that isn't written keeps its default. A new element is a new class, in any layer: nothing else has to know of it.
/// </summary>
public abstract class Element
{
    /// <summary>The key under which code finds the control.</summary>
    public string? Ref { get; set; }

    /// <summary>
    /// The edges or the corner of the parent that it keeps to: "top", "bottom right". Without it, the middle.
    /// Inside a row, column or grid it takes the control out of the line.
    /// </summary>
    public At? At { get; set; }

    /// <summary>
    /// Takes the room there is: "all", "width", "height". Distances to the parent's edges may follow: "all 20", "all top 120 bottom 150".
    /// </summary>
    public Fill? Fill { get; set; }

    /// <summary>Moves it from there, to the right and up.</summary>
    public Vector2? Move { get; set; }

    public Vector2? Size { get; set; }
    public float? Width { get; set; }
    public float? Height { get; set; }
    public float? Scale { get; set; }

    /// <summary>Degrees, counter-clockwise.</summary>
    public float? Turn { get; set; }

    /// <summary>Not seen until code shows it.</summary>
    public bool Hidden { get; set; }

    /// <summary>
    /// How it moves while it is seen: "float"; or the states that code plays, beginning with the first: "Idle:breathe Hit:shake".
    /// </summary>
    public AnimatorController? Motion { get; set; }

    /// <summary>Whether its picture or text stops touches. By default backgrounds and masks do, images and texts don't.</summary>
    public bool? Touch { get; set; }

    internal Element? Outer { get; set; }

    /// <summary>Where its controls are.</summary>
    internal Node Node { get; set; } = null!;

    /// <summary>Nothing is written inside it.</summary>
    protected internal bool IsEmpty { get; internal set; }

    /// <summary>The style of the texts in it that name none.</summary>
    protected virtual string TextStyle => Outer?.TextStyle ?? "body";

    /// <summary>Puts the controls on the element's node and returns the one that <see cref="Ref"/> names.</summary>
    public abstract Component Build(Node node);

    /// <summary>Where the elements written inside this one go.</summary>
    public virtual Node Inside(Node node) => node;

    /// <summary>Runs when everything inside it is there.</summary>
    public virtual void Complete(Node node) { }

    /// <summary>A drawing by name.</summary>
    protected static Sprite Drawing(string name)
    {
        if (Assets.Has(name)) return Pictures.Get(name)!;
        var drawings = Assets.Manifest.Entries.Where(entry => entry.Kind == AssetKind.Picture).Select(entry => entry.Location);
        throw new KeyNotFoundException($"there is no drawing '{name}', but {Names.Like(name, drawings)}");
    }

    /// <summary>An image that serves as a panel or page stops touches, or they would reach the closing area behind it.</summary>
    protected static bool IsPanel(Sprite? sprite) =>
        sprite != null && (sprite.Name.StartsWith("panel.") || sprite.Name.StartsWith("page."));

    /// <summary>Words in the middle of a node.</summary>
    protected static Text AddText(Node node, string? value, string style) => Label.Add(node, value, style);

    internal void Place(Node node)
    {
        var inLine = node.Parent!.Get<Group>() != null;
        if (At is { } at)
        {
            node.SetAnchors(at.Point, at.Point);
            node.Pivot = at.Point;
            node.AnchoredPosition = Vector2.Zero;
            if (inLine) node.GetOrAdd<LayoutElement>().IgnoreLayout = true;
        }
        if (Size is { } size) node.SizeDelta = size;
        if (Width is { } width) node.SetWidth(width);
        if (Height is { } height) node.SetHeight(height);
        if (inLine && At == null) Fill?.TakeRoom(node.GetOrAdd<LayoutElement>());
        else Fill?.Stretch(node);
        if (Move is { } move) node.AnchoredPosition += move;
        if (Scale is { } scale) node.LocalScale = new Vector3(scale, scale, 1);
        if (Turn is { } turn) node.Angle = turn;
        if (Motion != null) node.Add<Animator>(animator => animator.Controller = Motion);
        if (Touch is { } touch && node.Get<Graphic>() is { } graphic) graphic.CatchesHits = touch;
        if (Hidden) node.Active = false;
        FitAround(node, inLine && At == null);
    }

    // A text, a row and the like are as large as what they hold, where nothing else is said.
    private void FitAround(Node node, bool inLine)
    {
        var wide = Size != null || Width != null || Fill is { Wide: true };
        var high = Size != null || Height != null || Fill is { High: true };
        // Another file's root has settled that for itself.
        if (node.Get<Fit>() is { } fit) (fit.Width, fit.Height) = (fit.Width && !wide, fit.Height && !high);
        else if (!inLine && !(wide && high) && this is not FileElement && node.Get<ISized>() != null)
            node.Add<Fit>(fit => (fit.Width, fit.Height) = (!wide, !high));
    }
}

/// <summary>Stands for a file of its own inside another: the element is named after the file.</summary>
internal sealed class FileElement : Element
{
    public override Component Build(Node node) => node.Get<IReferences>() as Component ?? node.Components[0];
}
