using System.Numerics;
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View.Tests;

/// <summary>
/// What a player does and sees. A key is looked for in a window or template and in all that it holds, list rows too; where several shown
/// controls have it, <c>index</c> counts them from the first.
/// </summary>
public abstract partial class Screens
{
    /// <summary>How many frames a control may take to appear and to accept taps.</summary>
    private const int Patience = 120;

    private static (Node? Control, int Reuses, Vector2 Place) _tapped;

    /// <summary>For gestures that nothing here offers.</summary>
    protected static Hand Hand { get; private set; } = null!;

    /// <summary>Plays until the condition holds, and fails if it never does.</summary>
    protected static void Until(Func<bool> condition)
    {
        if (!condition()) Finish(Wait.Until(condition));
    }

    /// <summary>Plays until a window or template of this class is shown, and returns it.</summary>
    protected static T Opened<T>() where T : Entity
    {
        var wait = Wait.Until(UI.IsOpening<T>);
        try
        {
            Finish(wait);
        }
        catch (Xunit.Sdk.XunitException)
        {
            Assert.Fail($"{typeof(T).Name} did not open. {string.Join('\n', _log.Errors)}");
        }
        return UI.GetOne<T>()!;
    }

    /// <summary>Every shown window or template of a class, wherever it is.</summary>
    protected static List<T> All<T>(bool hidden_too = false) where T : Entity
    {
        using var all = ListComponent<T>.Create();
        UI.GetAll(all, only_active: !hidden_too);
        return [.. all.List];
    }

    /// <summary>Reads the passing alert, and lets it pass.</summary>
    protected static string Alert()
    {
        var text = Opened<UIAutoAlert>().content_text.PlainValue;
        Until(() => !UI.IsOpening<UIAutoAlert>());
        return text;
    }

    /// <summary>Clears the page of all windows without tapping them.</summary>
    protected static void CloseWindows() => Finish(UI.CloseAll(UILayer.Window));

    /// <summary>The shown templates or list rows of a class in a window, in the order of the layout.</summary>
    protected static List<T> Rows<T>(Entity window) where T : Entity
    {
        var rows = All<T>(hidden_too: true).Where(row => row.ui.gameobject != null).ToDictionary(row => row.ui.gameobject);
        return [.. Binders(window).Select(binder => rows.GetValueOrDefault(binder.Node)).OfType<T>()];
    }

    protected static bool IsVisible(Entity window, string key) => Shown(window, key).Any();

    /// <summary>A button has nothing to give now, for want of money or for another reason.</summary>
    protected static bool IsGrey(Entity window, string key) => Find(window, key).Get<Button>()!.Face!.Material == Material.Grey;

    /// <summary>The node of a shown control.</summary>
    protected static Node Find(Entity window, string key, int index = 0) =>
        Shown(window, key).ElementAtOrDefault(index) ?? throw new Xunit.Sdk.XunitException(
            $"{window.GetType().Name} shows {Shown(window, key).Count()} of '{key}', so none with the index {index}");

    /// <summary>What the player reads on a label or button, without tags. Several texts are joined by spaces.</summary>
    protected static string TextOf(Entity window, string key, int index = 0) => string.Join(' ',
        Find(window, key, index).GetAllBelow<Text>(hidden: false).Select(text => text.PlainValue).Where(text => text != ""));

    /// <summary>Taps a control where the player sees it, after scrolling to it. Fails if something else would get the tap.</summary>
    protected static void Tap(Entity window, string key, int index = 0)
    {
        for (var frames = 0; frames < Patience && Shown(window, key).Count() <= index; frames++) Frame();
        Tap(Find(window, key, index));
    }

    protected static void Tap(Node control)
    {
        // Where he has just tapped, a player looks first at what has come.
        if (Vector2.Distance(Reach(control), _tapped.Place) < 30
            && ((control, control.Reuses) != (_tapped.Control, _tapped.Reuses) || control.Get<Button>() is { Once: true }))
            Play(0.3);
        _tapped = (control, control.Reuses, Reach(control));
        Hand.Click(_tapped.Place);
        Frame();
        Frame();
    }

    /// <summary>Taps, and plays until the server has answered and the screen has come to rest.</summary>
    protected static void Press(Entity window, string key, int index = 0)
    {
        Tap(window, key, index);
        Play(0.6);
    }

    /// <summary>Taps, and returns the window that this opens once it stands still.</summary>
    protected static T TapToOpen<T>(Entity window, string key, int index = 0) where T : Entity
    {
        Tap(window, key, index);
        var opened = Opened<T>();
        Play(0.5);
        return opened;
    }

    /// <summary>Drags from the middle of a control, right and up, and lets go without a fling.</summary>
    protected static void Drag(Entity window, string key, float right, float up, int index = 0)
    {
        var from = Hand.PlaceOf(Find(window, key, index));
        Drag(from, from + new Vector2(right, up));
    }

    /// <summary>The same between two points of the screen; <c>Hand.PlaceOf(node)</c> gives a node's.</summary>
    protected static void Drag(Vector2 from, Vector2 to)
    {
        Hand.Drag(from, to, frames: 12);
        Play(0.3);
        Hand.Release();
        Frame();
    }

    /// <summary>Taps an input field and types over what it holds.</summary>
    protected static void Type(Entity window, string key, string text)
    {
        Tap(window, key);
        Hand.Control = true;
        Hand.Hit(Key.A);
        Hand.Control = false;
        Hand.Hit(Key.Backspace);
        Hand.Type(text);
        Frame();
    }

    private static List<ReferenceBinder> Binders(Entity window) =>
        window.IsDisposed ? [] : window.ui.gameobject.GetAllBelow<ReferenceBinder>(hidden: false);

    private static IEnumerable<Node> Shown(Entity window, string key) =>
        Binders(window).Select(binder => binder.GetRefComponent<Node>(key)).OfType<Node>().Where(node => node.ActiveInHierarchy);

    /// <summary>A point at which a tap gets to the control.</summary>
    protected static Vector2 Reach(Node control)
    {
        for (var frames = 0; frames < Patience; frames++)
        {
            Assert.True(control.ActiveInHierarchy, $"'{control.Name}' is hidden");
            foreach (var point in Points(control))
                if (Receiver(point, control) == control && (control.Get<IClick>() as Component)?.Enabled != false) return point;
            ScrollTowards(control);
            Frame();
        }
        var other = Receiver(Hand.PlaceOf(control), control);
        throw new Xunit.Sdk.XunitException(
            $"a tap on '{control.Name}' hits {(other == null ? "nothing" : $"'{other.Name}' of {other.GetAbove<UIConfig>()?.Node.Name}")}");
    }

    // The middle of an invisible area may be covered on purpose, as that of the closing area behind a panel.
    protected static IEnumerable<Vector2> Points(Node control)
    {
        yield return Hand.PlaceOf(control);
        if (control.Get<Empty4Raycast>() == null) yield break;
        var place = Camera.For(control)!.Project(control);
        var box = control.Rect;
        for (var i = 0; i < 9; i++) yield return place[box.Min + box.Size * new Vector2(0.03f + i % 3 * 0.47f, 0.03f + i / 3 * 0.47f)];
    }

    /// <summary>The control, if a tap at the point gets to it; else what is in its way.</summary>
    protected static Node? Receiver(Vector2 point, Node control)
    {
        var hit = HitTest.Top(point);
        for (var node = hit; node != null; node = node.Parent)
            if (node == control || node.Get<IClick>() is Component { Live: true }) return node;
        return hit;
    }

    protected static void ScrollTowards(Node control)
    {
        if (control.Parent?.GetAbove<IWheel>() is not Component { Node: var view }) return;
        var area = Camera.For(view)!.Project(view).Around(view.Rect);
        var point = Hand.PlaceOf(control);
        if (area.Contains(point)) return;
        Hand.Wheel(area.Centre, point.Y >= area.Max.Y || point.X < area.Min.X ? 1 : -1);
    }
}
