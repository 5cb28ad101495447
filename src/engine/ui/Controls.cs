using System.Numerics;

namespace Zanpari.Engine;

/// <summary>Something to press: "gold", "blue", "purple", "green", "grey" or "red". What it holds stands side by side on it.</summary>
public class ButtonElement : RowElement
{
    private const float MinWidth = 150, MinHeight = 76, IconSize = 40;

    // The face ends above the edge on which the button stands.
    private static readonly Edges Wide = new(32, 16, 32, 8), Narrow = new(6, 16, 6, 8);

    public ButtonElement() => (Style, Pad, Gap) = ("gold", Wide, 8);

    public string? Text { get; set; }

    /// <summary>A drawing before the text.</summary>
    public string? Icon { get; set; }

    protected override string Ground => $"button.{Style}";
    protected override string TextStyle => Ground;

    public override Component Build(Node node)
    {
        // Where the width is given, words may need all of it.
        if (Pad == Wide && (Size != null || Width != null)) Pad = Narrow;
        base.Build(node);
        node.Add<LayoutElement>(element =>
        {
            if (Size == null && Width == null) element.MinWidth = MinWidth;
            if (Size == null && Height == null) element.MinHeight = MinHeight;
        });
        var button = AddButton(node);
        if (Icon != null) new Node("icon", node) { SizeDelta = new Vector2(IconSize) }.Add<Image>(image => image.Sprite = Drawing(Icon));
        if (Text != null) Label.Add(new Node("text", node), Text, TextStyle);
        return button;
    }

    protected virtual Button AddButton(Node node) => node.Add<Button>();
}

/// <summary>The round cross on the corner of a panel.</summary>
public sealed class CloseElement : ButtonElement
{
    public CloseElement() =>
        (Style, Text, Size, At, Move) = ("red", "×", new Vector2(64), new At(Vector2.One), new Vector2(14));
}

/// <summary>A way into another screen: a drawing with its name below.</summary>
public sealed class EntryElement : ColumnElement
{
    private const float IconSize = 72;

    public string? Text { get; set; }
    public string? Icon { get; set; }

    protected override string TextStyle => "label";

    public override Component Build(Node node)
    {
        // The drawing ends above its edge.
        Gap = -6;
        base.Build(node);
        if (Icon != null) new Node("icon", node) { SizeDelta = new Vector2(IconSize) }.Add<Image>(image => image.Sprite = Drawing(Icon));
        if (Text != null) Label.Add(new Node("text", node), Text, TextStyle);
        return node.Add<Button>();
    }
}

/// <summary>A switch, or anything else that is on or off: what it shows then stands in <c>On</c> and <c>Off</c>.</summary>
public sealed class ToggleElement : Element
{
    private static readonly Vector2 Usual = new(92, 42);

    public bool On { get; set; }

    public override Component Build(Node node)
    {
        var toggle = node.Add<Toggle>();
        if (IsEmpty)
        {
            Size ??= Usual;
            (toggle.OffMark, toggle.OnMark) = (AddSwitch("switch.off", 0), AddSwitch("switch.on", 1));
        }
        toggle.IsOn = On;
        return toggle;

        Node AddSwitch(string style, float end)
        {
            var mark = new Node(style, node);
            mark.Stretch();
            mark.Add<Image>(image => image.Sprite = Theme.Sprite(style));
            var knob = new Node("knob", mark) { Pivot = new Vector2(end, 0.5f), SizeDelta = new Vector2(Usual.Y) };
            knob.SetAnchors(knob.Pivot, knob.Pivot);
            knob.Add<Image>(image => image.Sprite = Theme.Sprite("knob"));
            return mark;
        }
    }
}

/// <summary>What a toggle, or another control with two looks, shows while it is on.</summary>
public sealed class OnElement : MarkElement
{
    protected override void Join(IMarked control, Node mark) => control.SetMark(mark, true);
}

/// <summary>What it shows while it is off.</summary>
public sealed class OffElement : MarkElement
{
    protected override void Join(IMarked control, Node mark) => control.SetMark(mark, false);
}

public abstract class MarkElement : Element
{
    protected MarkElement() => Fill = Fill.All;

    protected abstract void Join(IMarked control, Node mark);

    public override Component Build(Node node)
    {
        Join(node.Parent!.Get<IMarked>() ?? throw new InvalidOperationException("it belongs into a control with two looks"), node);
        return node.Add<Holder>();
    }
}

/// <summary>How far something has come: "gold", "green" and so on. What it holds stands on it.</summary>
public class BarElement : Element
{
    public BarElement() => Size = new Vector2(340, 24);

    public string Style { get; set; } = "green";
    public float Min { get; set; }
    public float Max { get; set; } = 1;
    public float Value { get; set; }

    protected override string TextStyle => "bar";

    public override Component Build(Node node)
    {
        node.Add<Image>(image => image.Sprite = Theme.Sprite("bar"));
        var bar = new Node("bar", node);
        bar.Stretch();
        bar.Add<Image>(image => image.Sprite = Theme.Sprite($"bar.{Style}"));
        var slider = node.Add<Slider>(slider => (slider.Minimum, slider.Maximum, slider.Interactable) = (Min, Max, false));
        (slider.Bar, slider.Value) = (bar, Value);
        return slider;
    }
}

/// <summary>A value that the player drags.</summary>
public sealed class SliderElement : BarElement
{
    private const float KnobSize = 48;

    public SliderElement() => Style = "gold";

    public override Component Build(Node node)
    {
        var slider = (Slider)base.Build(node);
        var knob = new Node("knob", node) { SizeDelta = new Vector2(KnobSize) };
        knob.Add<Image>(image => image.Sprite = Theme.Sprite("knob.gold"));
        (slider.Handle, slider.Interactable) = (knob, true);
        return slider;
    }
}

/// <summary>A line that the player writes, or, with <see cref="Wrap"/>, several. A text in it is its hint, where code must find that.</summary>
public sealed class InputElement : Element
{
    private const float Margin = 24;

    public InputElement() => Size = new Vector2(420, 62);

    /// <summary>Seen while it is empty.</summary>
    public string? Hint { get; set; }

    public bool Wrap { get; set; }

    protected override string TextStyle => "hint";

    public override Component Build(Node node)
    {
        node.Add<Image>(image => image.Sprite = Theme.Sprite("input"));
        var view = new Node("view", node);
        view.Stretch(Margin, Wrap ? Margin / 2 : 0, Margin, Wrap ? Margin / 2 : 0);
        view.Add<Clip>();
        var field = node.Add<InputField>(field => field.Label = Lay(Label.Add(new Node("text", view), null, "body")));
        if (Hint != null) field.Placeholder = Lay(Label.Add(new Node("hint", view), Hint, TextStyle)).Node;
        return field;
    }

    public override Node Inside(Node node) => node.Child(0);

    public override void Complete(Node node)
    {
        if (IsEmpty) return;
        var hint = Inside(node).Children[^1].Get<Text>() ?? throw new InvalidOperationException("it can hold one text, its hint");
        node.Get<InputField>()!.Placeholder = Lay(hint).Node;
    }

    private Text Lay(Text line)
    {
        if (line.Node.Get<Fit>() is { } fit) line.Node.Remove(fit);
        line.Node.Stretch();
        (line.Across, line.Down, line.Wraps) = (Align.Start, Wrap ? Align.Start : Align.Middle, Wrap);
        return line;
    }
}

/// <summary>Shows a part of the row, column or grid in it, which the player moves.</summary>
public sealed class ScrollElement : ScrollingElement
{
    /// <summary>Sideways, not up and down.</summary>
    public bool Across { get; set; }

    protected override bool IsAcross => Across;

    protected override Component AddView(Node node) => node.Add<ScrollView>(view => (view.Horizontal, view.Vertical) = (Across, !Across));
    protected override void SetContent(Node node, Node content) => node.Get<ScrollView>()!.Content = content;
}

/// <summary>The view holds a viewport of its own size, and that the content.</summary>
public abstract class ScrollingElement : Element
{
    private const float Outline = 8;

    protected abstract bool IsAcross { get; }
    protected abstract Component AddView(Node node);
    protected abstract void SetContent(Node node, Node content);

    public override Component Build(Node node)
    {
        var viewport = new Node("viewport", node);
        viewport.Stretch();
        viewport.Add<Clip>(clip => clip.Margin = Outline);
        return AddView(node);
    }

    public override Node Inside(Node node) => node.Child(0);

    public override void Complete(Node node)
    {
        var viewport = Inside(node);
        if (viewport.ChildCount != 1 || viewport.Child(0).Get<Fit>() is not { } fit)
            throw new InvalidOperationException("it should hold one row, column or grid without a size");
        var content = fit.Node;
        (fit.Width, fit.Height) = (IsAcross, !IsAcross);
        content.Pivot = IsAcross ? new Vector2(0, 0.5f) : new Vector2(0.5f, 1);
        content.SetAnchors(new Vector2(0, IsAcross ? 0 : 1), new Vector2(IsAcross ? 0 : 1, 1));
        content.AnchoredPosition = content.SizeDelta = Vector2.Zero;
        SetContent(node, content);
    }
}
