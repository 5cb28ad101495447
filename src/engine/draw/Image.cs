using System.Numerics;

namespace Zanpari.Engine;

/// <summary>How a picture fills its rectangle.</summary>
public enum ImageKind
{
    /// <summary>Stretched as a whole; one with borders keeps them.</summary>
    Plain,
    Tiled,

    /// <summary>Only the share <see cref="Image.FillAmount"/> is seen.</summary>
    Filled,
}

/// <summary>From where a filled picture grows.</summary>
public enum FillFrom { Left, Right, Bottom, Top }

/// <summary>A picture over the node's rectangle. Without one it draws nothing, but is still there to be touched.</summary>
public class Image : Graphic, ISized
{
    private float _fill = 1;
    private Sprite? _sprite;

    public Sprite? Sprite
    {
        get => _sprite;
        set
        {
            Version++;
            if (_sprite == value) return;
            var before = _sprite;
            _sprite = value;
            if (Node == null) return;
            Layout.Mark(Node);
            if (Live && Node.ChildCount > 0 && !Backdrop.AreAlike(before, value))
                foreach (var text in Node.GetAllBelow<Text>()) text.SuitBackground();
        }
    }

    /// <summary>Shows what stands in for the sprite on a button that is pressed.</summary>
    internal bool IsPressed { get; set; }

    public ImageKind Kind { get; set; }
    public FillFrom FillFrom { get; set; }
    public bool KeepsShape { get; set; }

    /// <summary>The share that is drawn. Less than all of it makes a plain image a filled one.</summary>
    public float FillAmount
    {
        get => _fill;
        set
        {
            _fill = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            if (_fill < 1 && Kind == ImageKind.Plain) Kind = ImageKind.Filled;
        }
    }

    /// <summary>Gives the node the size of the picture.</summary>
    public void SetNativeSize()
    {
        if (Sprite != null) Node.SetSize(NativeSize(Sprite));
    }

    /// <summary>In a row the picture's size, where nothing else is said.</summary>
    public Need Measure(int axis) =>
        Sprite == null || Sprite.IsBackground ? Need.None : new Need(0, NativeSize(Sprite)[axis]);

    private static Vector2 NativeSize(Sprite sprite) =>
        sprite.Size - new Vector2(sprite.Overhang.X + sprite.Overhang.Z, sprite.Overhang.Y + sprite.Overhang.W);

    protected internal override void Paint(Painter painter)
    {
        if (Sprite is not { } sprite) return;
        if (IsPressed) sprite = sprite.Pressed ?? sprite;
        var box = Node.Rect;
        var over = sprite.Overhang;
        if (KeepsShape) box = Fit(sprite.Size, box);
        box = new Box(box.Min - new Vector2(over.X, over.Y), box.Size + new Vector2(over.X + over.Z, over.Y + over.W));
        switch (Kind)
        {
            case ImageKind.Tiled:
                painter.DrawTiled(sprite, box, Color);
                break;
            case ImageKind.Filled:
                painter.DrawPart(sprite, box, Share(), Color);
                break;
            default:
                painter.Draw(sprite, box, Color);
                break;
        }
    }

    private Box Share() => FillFrom switch
    {
        FillFrom.Left => new Box(0, 0, _fill, 1),
        FillFrom.Right => new Box(1 - _fill, 0, _fill, 1),
        FillFrom.Bottom => new Box(0, 0, 1, _fill),
        _ => new Box(0, 1 - _fill, 1, _fill),
    };

    private static Box Fit(Vector2 size, Box box)
    {
        if (size.X <= 0 || size.Y <= 0) return box;
        var fitted = size * Math.Min(box.Width / size.X, box.Height / size.Y);
        return new Box(box.Centre - fitted / 2, fitted);
    }
}
