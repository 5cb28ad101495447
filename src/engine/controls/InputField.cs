/*
 * Edits one string from key strokes and pointer presses, and paints the caret and selection over
 * its label. Each frame the selected field takes the waiting strokes one by one, and each becomes
 * a caret move, a replacement in the text, or an action such as copy or submit. A changed text is
 * shown first and told to the listeners afterwards. The caret and its anchor are shared by all of
 * this: the letters between them are the selection. The marks are a separate graphic on the
 * label's node, which reads the field whenever it is painted.
 */
using System.Numerics;
using System.Text;

namespace Zanpari.Engine;

/// <summary>
/// Looks at each character before it is taken, at its place in the text so far. Returns it, another one, or '\0' to refuse it.
/// </summary>
public delegate char CharacterCheck(string text, int index, char character);

/// <summary>One text that the player writes. It is written into while it is the selected control.</summary>
public sealed class InputField : Control, IClick, IDrag, ISelectable, IUpdate
{
    private readonly List<CharacterCheck> _checks = [];
    private string _value = "";
    private Text? _label;
    private Node? _placeholder;
    private InputMarks? _marks;
    /// <summary>
    /// Indexes into the text in UTF-16 units, from 0 to its length. The anchor stays put while a
    /// selection grows; when both are equal, nothing is selected.
    /// </summary>
    private int _caret, _anchor;

    public InputField()
    {
        ShowsState = false;
        // The last told value would otherwise be null, which differs from "", and showing an empty
        // field would raise the event.
        onValueChanged.Assume("");
    }

    /// <summary>Told at once whenever the text has changed, by the player or by code. A listener may set it again.</summary>
    public ValueEvent<string> onValueChanged { get; } = new();

    /// <summary>The player has pressed Enter.</summary>
    public ValueEvent<string> onSubmit { get; } = new();

    public string? Value
    {
        get => _value;
        set
        {
            _value = value ?? "";
            // Set before the change is shown and told, because the old places may lie beyond the
            // end of a shorter text. Setting the same text again still moves the caret, but no
            // listener hears of it.
            _caret = _anchor = _value.Length;
            Changed();
        }
    }

    /// <summary>Shows the text.</summary>
    public Text? Label
    {
        get => _label;
        set
        {
            _label = value;
            ShowValue();
        }
    }

    /// <summary>Seen while the text is empty.</summary>
    public Node? Placeholder
    {
        get => _placeholder;
        set
        {
            _placeholder = value;
            ShowValue();
        }
    }

    public bool IsTyping => Live && Pointers.Selected == Node;

    /// <summary>
    /// Ordered, since the caret may stand before its anchor: caret 2 and anchor 5 give (2, 5).
    /// </summary>
    internal (int From, int To) Selection => (Math.Min(_caret, _anchor), Math.Max(_caret, _anchor));

    /// <summary>The letters before it.</summary>
    public int Caret => _caret;

    /// <summary>Each one that is added has its say, in this order.</summary>
    public void AddCheck(CharacterCheck check) => _checks.Add(check);

    public override void Press(PointerEvent pointer)
    {
        base.Press(pointer);
        if (pointer.Button != 0 || !Interactable) return;
        MoveTo(pointer);
        // With Shift the anchor stays, so the press extends the selection to the pressed place.
        if (!Input.State.Shift) _anchor = _caret;
        ShowCaret();
    }

    public void Click(PointerEvent pointer) { }

    public void Drag(PointerEvent pointer)
    {
        if (pointer.Button != 0 || !Interactable) return;
        MoveTo(pointer);
        ShowCaret();
    }

    public void Selected()
    {
        if (Label == null) return;
        // The pattern fails for null and for destroyed marks alike, so both lead to new ones,
        // while living marks are kept.
        if (_marks is not { Destroyed: false }) _marks = Label.Node.Add<InputMarks>(marks => marks.Field = this);
        ShowCaret();
    }

    public void Deselected()
    {
        _anchor = _caret = 0;
        ShowCaret();
    }

    public void Update()
    {
        if (!IsTyping || !Interactable) return;
        var input = Input.State;
        // Asked again before each stroke, because Escape or a listener may end the typing; the
        // strokes left over are then not taken.
        for (var i = 0; i < input.Strokes.Count && IsTyping; i++) Take(input.Strokes[i]);
        if (IsTyping && Label != null && Camera.For(Node) is { } camera) input.Caret = camera.Project(Label.Node)[Label.CaretAt(_caret).Min];
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        ShowValue();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Pointers.Deselect(Node);
    }

    protected override void OnRestore()
    {
        base.OnRestore();
        onValueChanged.RemoveAll();
        onSubmit.RemoveAll();
        // Checks have no authored kind that survives, unlike listeners, so whoever needs one must
        // add it again.
        _checks.Clear();
    }

    private void Take(Stroke stroke)
    {
        var (key, shift, control) = stroke;
        var (from, to) = Selection;
        switch (key)
        {
            case Key.None:
                Insert(stroke.Text);
                break;
            case Key.Backspace:
                // Without a selection the letter before the caret goes. At the start the step
                // stays at 0, the range is empty, and nothing is replaced or told.
                if (from == to) from = Step(from, -1);
                Replace(from, to, "");
                break;
            case Key.Delete:
                if (from == to) to = Step(to, 1);
                Replace(from, to, "");
                break;
            // True for Left in text read from the left and for Right in text read from the right:
            // both go towards index 0. Without Shift a selection collapses to its edge, so Left on
            // 2 to 5 puts the caret at 2.
            case Key.Left or Key.Right when key == Key.Left != Markup.ReadsRightToLeft(_value):
                MoveTo(shift || from == to ? Step(_caret, -1) : from, shift);
                break;
            case Key.Left or Key.Right:
                MoveTo(shift || from == to ? Step(_caret, 1) : to, shift);
                break;
            case Key.Up or Key.Down when Label is { Wraps: true }:
                var line = Label.CaretAt(_caret);
                MoveTo(Math.Min(_value.Length, Label.PlaceAt(line.Centre + new Vector2(0, key == Key.Up ? line.Height : -line.Height))),
                    shift);
                break;
            case Key.Home:
                MoveTo(0, shift);
                break;
            case Key.End:
                MoveTo(_value.Length, shift);
                break;
            case Key.Enter:
                onSubmit.Raise(_value);
                break;
            case Key.Escape:
                Pointers.Selected = null;
                break;
            case Key.A when control:
                // Puts the anchor at 0 first; the second move then takes only the caret to the
                // end.
                MoveTo(0, false);
                MoveTo(_value.Length, true);
                break;
            case Key.C or Key.X when control && from < to:
                Loop.Backend.Clipboard = _value[from..to];
                if (key == Key.X) Replace(from, to, "");
                break;
            case Key.V when control:
                // A copied line brings its end along, and the words of two lines stay apart.
                Insert(Loop.Backend.Clipboard.Trim('\r', '\n').ReplaceLineEndings(" "));
                break;
        }
    }

    // The checks see the text as it grows, character by character.
    private void Insert(string text)
    {
        var (from, to) = Selection;
        var (before, after) = (_value[..from], _value[to..]);
        var taken = new StringBuilder();
        foreach (var typed in text)
        {
            // Line breaks, tabs and other control characters are refused before a check sees them.
            var character = char.IsControl(typed) ? '\0' : typed;
            foreach (var check in _checks)
                if (character != '\0')
                    character = check(before + taken + after, from + taken.Length, character);
            if (character != '\0') taken.Append(character);
        }
        DropHalves(taken);
        // If every character was refused, the selected letters stay.
        if (taken.Length > 0) Replace(from, to, taken.ToString());
    }

    // A check may have refused one half of a character.
    private static void DropHalves(StringBuilder text)
    {
        // Runs backwards so that a removal doesn't move the places still to be seen. A whole pair
        // is stepped over at once.
        for (var i = text.Length - 1; i >= 0; i--)
            if (i > 0 && char.IsSurrogatePair(text[i - 1], text[i])) i--;
            else if (char.IsSurrogate(text[i])) text.Remove(i, 1);
    }

    private void Replace(int from, int to, string by)
    {
        if (from == to && by.Length == 0) return;
        _value = _value[..from] + by + _value[to..];
        // The caret must be right before the change is told, as a listener may set the text and
        // the caret with it.
        _caret = _anchor = from + by.Length;
        Changed();
    }

    /// <summary>
    /// A listener that sets the text comes through here again; the inner call only notes the new
    /// value, and the outer one tells it once the listeners have returned.
    /// </summary>
    private void Changed()
    {
        ShowValue();
        onValueChanged.Tell(_value);
    }

    private int Step(int index, int by)
    {
        index = Math.Clamp(index + by, 0, _value.Length);
        // Never stops inside a surrogate pair: with a pair at 1 and 2, a step back from 3 lands on
        // 2 and goes on to 1.
        return index > 0 && index < _value.Length && char.IsLowSurrogate(_value[index]) ? index + by : index;
    }

    private void MoveTo(PointerEvent pointer)
    {
        // Leaves the anchor alone, which is what lets a drag select. A pointer that can't be
        // located moves nothing.
        if (Label != null && pointer.TryLocate(Label.Node, out var at)) _caret = Math.Min(Label.PlaceAt(at), _value.Length);
    }

    private void MoveTo(int index, bool select)
    {
        _caret = index;
        if (!select) _anchor = index;
        ShowCaret();
    }

    private void ShowValue()
    {
        if (Label != null)
        {
            // What players write is never markup.
            Label.Rich = false;
            Label.Value = _value;
        }
        if (Placeholder != null) Placeholder.Active = _value.Length == 0;
        ShowCaret();
    }

    // One line that is longer than the field moves along with the caret.
    private void ShowCaret()
    {
        // Restarts the blinking, so the caret is visible right after each move.
        _marks?.Restart();
        if (Label is not { Wraps: false } || Label.Node is not { Parent: { } view } line || !Live) return;
        var room = view.Size.X - InputMarks.Width;
        // Fixed to the left edge of its parent, the line's position is simply how far it has been
        // shifted, 0 or less.
        line.SetAnchors(new Vector2(0, line.AnchorMin.Y), new Vector2(0, line.AnchorMax.Y));
        line.Pivot = line.Pivot with { X = 0 };
        line.SetWidth(Math.Max(room, Label.Measure(0).Preferred));
        var start = line.AnchoredPosition.X;
        var caret = IsTyping ? Label.CaretAt(_caret).Min.X : 0;
        // Shifts only as far as the caret needs: with room 100, caret at 130 and start 0, the
        // start becomes -30. The inner maximum keeps the limits in order when the room is
        // negative, since Clamp throws otherwise.
        start = Math.Clamp(start, -caret, Math.Max(-caret, room - caret));
        // Leaves no gap at the right after letters are deleted: a line of 150 in a room of 100
        // stays between -50 and 0.
        line.AnchoredPosition = line.AnchoredPosition with { X = Math.Clamp(start, Math.Min(0, room - line.Size.X), 0) };
    }
}

/// <summary>The blinking caret and the selected letters of an input field.</summary>
internal sealed class InputMarks : Graphic
{
    public const float Width = 3;
    private static readonly Color Marked = new(0.25f, 0.55f, 1, 0.35f);

    private double _since;

    public InputMarks() => CatchesHits = false;

    public InputField? Field { get; set; }

    public void Restart() => _since = Time.Real;

    protected internal override void Paint(Painter painter)
    {
        if (Field is not { IsTyping: true, Label: { } label } field) return;
        var (from, to) = field.Selection;
        if (from < to) PaintSelection(painter, label, from, to);
        // The caret shows in the first half of each second since the restart. The selection is
        // painted before this, so it doesn't blink.
        if ((Time.Real - _since) % 1 >= 0.5) return;
        var caret = label.CaretAt(field.Caret);
        painter.Draw(null, default, new Box(caret.Min, new Vector2(Width, caret.Height)), label.Color);
    }

    private static void PaintSelection(Painter painter, Text label, int from, int to)
    {
        var first = label.CaretAt(from);
        var last = label.CaretAt(to);
        var rect = label.Node.Rect;
        // One box per line, going down. With bottoms from 40 to 0 and height 20 it paints at 40,
        // 20 and 0; the 1 allows for rounding, so the last line isn't missed.
        for (var bottom = first.Min.Y; bottom > last.Min.Y - 1; bottom -= first.Height)
        {
            // Only the first line begins at the selection's start and only the last stops at its
            // end; lines between them are marked over the full width.
            var left = bottom == first.Min.Y ? first.Min.X : rect.Min.X;
            var right = bottom - last.Min.Y < 1 ? last.Min.X : rect.Max.X;
            // What is written later stands to the left in some languages.
            painter.Draw(null, default, new Box(Math.Min(left, right), bottom, Math.Abs(right - left), first.Height), Marked);
        }
    }
}
