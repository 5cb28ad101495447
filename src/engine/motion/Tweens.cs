/*
 * Keeps the list of live tweens and offers the methods that make them. A tween enters the list
 * from its own constructor and changes nothing until Step reaches it, where it first ends its
 * rivals and then reads its start value. Callbacks may start, end or kill tweens while the list is
 * being walked, so ending one only empties its place, and Step sweeps the empty places after its
 * loop. What a property tween reads and writes is held in a table of accessors, which all targets
 * of a kind share.
 */
using System.Numerics;

namespace Zanpari.Engine;

/// <summary>Starts tweens and runs them, once a frame.</summary>
public static class Tweens
{
    /// <summary>
    /// In order of creation. Null marks a tween that ended since the last sweep; whoever walks the
    /// list must expect it.
    /// </summary>
    private static readonly List<Tween?> Running = [];

    /// <summary>
    /// World, Local and Anchored share one kind and one trace, so they end each other, and a parent
    /// that moves isn't taken for somebody setting the place. Angles are traced by the rotation,
    /// since different angles can mean the same one. Single numbers fill all four parts, and their
    /// setters read X.
    /// </summary>
    private static readonly TweenProperty
        World = Of<Node>(TweenKind.Place, static n => new Vector4(n.Position, 0), static (n, v) => n.Position = v.AsVector3(), Place),
        Local = Of<Node>(TweenKind.Place,
            static n => new Vector4(n.LocalPosition, 0), static (n, v) => n.LocalPosition = v.AsVector3(), Place),
        Anchored = Of<Node>(TweenKind.Place, Place, static (n, v) => n.AnchoredPosition = v.AsVector2()),
        Angles = Of<Node>(TweenKind.Turn,
            static n => new Vector4(n.LocalAngles, 0), static (n, v) => n.LocalAngles = v.AsVector3(),
            static n => n.LocalRotation.AsVector4()),
        Scale = Of<Node>(TweenKind.Scale, static n => new Vector4(n.LocalScale, 0), static (n, v) => n.LocalScale = v.AsVector3()),
        Size = Of<Node>(TweenKind.Size, static n => new Vector4(n.SizeDelta, 0, 0), static (n, v) => n.SizeDelta = v.AsVector2()),
        Color = Of<Graphic>(TweenKind.Color, static g => ToVector(g.Color), static (g, v) => g.Color = new Color(v.X, v.Y, v.Z, v.W)),
        Alpha = Of<CanvasGroup>(TweenKind.Alpha, static g => new Vector4(g.Alpha), static (g, v) => g.Alpha = v.X),
        Fill = Of<Image>(TweenKind.Fill, static i => new Vector4(i.FillAmount), static (i, v) => i.FillAmount = v.X),
        Scroll = Of<ScrollView>(TweenKind.Scroll,
            static s => new Vector4(s.NormalizedPosition, 0, 0), static (s, v) => s.NormalizedPosition = v.AsVector2(),
            static s => s.Content == null ? default : new Vector4(s.Content.AnchoredPosition, 0, 0)),
        Reveal = Of<Text>(TweenKind.Reveal, static t => new Vector4(t.Reveal), static (t, v) => t.Reveal = v.X);

    /// <summary>
    /// Turning from 350 to 10 degrees by the nearest way makes -340 into 20 and ends at 370. The 1
    /// second given by TurnAtSpeed lasts only until the tween begins: 90 degrees at a speed of 180
    /// then take 0.5. Punch drops fractions of a swing but keeps at least one: 10 a second for 0.35
    /// seconds make 3.
    /// </summary>
    extension(Node node)
    {
        public Tween MoveTo(Vector3 world, double seconds) => Start(node, World, new Vector4(world, 0), seconds);
        // Only X counts. The other parts are read afresh at each step, so something else can move
        // them meanwhile.
        public Tween MoveXTo(float world, double seconds) => Start(node, World, new Vector4(world), seconds, Vector4.UnitX);
        public Tween MoveLocalTo(Vector3 local, double seconds) => Start(node, Local, new Vector4(local, 0), seconds);
        public Tween MoveAnchoredTo(Vector2 anchored, double seconds) =>
            Start(node, Anchored, new Vector4(anchored, 0, 0), seconds, new Vector4(1, 1, 0, 0));
        public Tween MoveAnchoredXTo(float anchored, double seconds) =>
            Start(node, Anchored, new Vector4(anchored), seconds, Vector4.UnitX);
        // Shares no axis with a tween of X, so both can run side by side; one of the whole place
        // ends either.
        public Tween MoveAnchoredYTo(float anchored, double seconds) =>
            Start(node, Anchored, new Vector4(anchored), seconds, Vector4.UnitY);
        public Tween ScaleTo(Vector3 scale, double seconds) => Start(node, Scale, new Vector4(scale, 0), seconds);
        public Tween ScaleTo(float scale, double seconds) => node.ScaleTo(new Vector3(scale), seconds);
        public Tween SizeTo(Vector2 sizeDelta, double seconds) => Start(node, Size, new Vector4(sizeDelta, 0, 0), seconds);

        /// <summary>Turns to these local angles by the nearest way.</summary>
        public Tween TurnShortTo(Vector3 degrees, double seconds) =>
            new PropertyTween(node, Angles, new Vector4(degrees, 0), seconds, Vector4.One, shortWay: true);

        /// <summary>Turns to these local angles, so many degrees a second.</summary>
        public Tween TurnAtSpeed(Vector3 degrees, float speed) =>
            new PropertyTween(node, Angles, new Vector4(degrees, 0), 1, Vector4.One, speed: speed);

        /// <summary>Swings a node by an offset and back, ever less. Elasticity is how far it swings to the other side.</summary>
        public Tween Punch(Vector2 offset, double seconds, int vibrato = 10, float elasticity = 1) =>
            new PropertyTween(node, Anchored, new Vector4(offset, 0, 0), seconds, new Vector4(1, 1, 0, 0))
            {
                Punch = (Math.Max(1, (int)(vibrato * seconds)), elasticity),
            };
    }

    /// <summary>
    /// Changes only the fourth part, so the colour can be set during the fade without ending it.
    /// </summary>
    public static Tween FadeTo(this Graphic graphic, float alpha, double seconds) =>
        Start(graphic, Color, new Vector4(alpha), seconds, Vector4.UnitW);
    public static Tween FadeTo(this CanvasGroup group, float alpha, double seconds) => Start(group, Alpha, new Vector4(alpha), seconds);
    public static Tween FillTo(this Image image, float amount, double seconds) => Start(image, Fill, new Vector4(amount), seconds);
    public static Tween ScrollTo(this ScrollView view, Vector2 normalized, double seconds) =>
        Start(view, Scroll, new Vector4(normalized, 0, 0), seconds);

    /// <summary>Types the text, letter by letter.</summary>
    public static Tween RevealAll(this Text text, double seconds)
    {
        // At once, as the tween begins only in a later step and the full text would show until
        // then. It is also the start value that the tween will read.
        text.Reveal = 0;
        return Start(text, Reveal, Vector4.One, seconds);
    }

    /// <summary>Ends all tweens of a node with its components, or of one component.</summary>
    public static void Kill(object target, bool complete = false)
    {
        // The count is taken first, so tweens that a completion callback starts are spared. A
        // sequence with any part on the target ends as a whole.
        for (int i = 0, count = Running.Count; i < count; i++)
            if (Running[i] is { } tween && tween.Changes(target))
                tween.Kill(complete);
    }

    /// <summary>
    /// Called from the base constructor, before the fields of the derived tween are set, so it must
    /// ask nothing of the tween.
    /// </summary>
    internal static void Add(Tween tween) => Running.Add(tween);

    internal static void Remove(Tween tween)
    {
        var place = Running.IndexOf(tween);
        // Taking it out would shift the later ones, and a loop under way would skip one.
        if (place >= 0) Running[place] = null;
    }

    /// <summary>
    /// Called before the newer tween reads its start value. Ends only those that have begun,
    /// without their completion callbacks. Parts of a sequence aren't in the list; they notice the
    /// change by their trace.
    /// </summary>
    internal static void EndOthers(PropertyTween newer)
    {
        for (var i = 0; i < Running.Count; i++)
            if (Running[i] is PropertyTween older && newer.Collides(older))
                older.End(false);
    }

    internal static void Step()
    {
        // Tweens started during the loop wait for the next step.
        for (int i = 0, count = Running.Count; i < count; i++)
        {
            if (Running[i] is not { } tween) continue;
            try
            {
                tween.Step();
            }
            catch (Exception error)
            {
                // Otherwise it could fail again every frame. The rest of the list still gets its
                // step.
                tween.End(false);
                Loop.Failed(error);
            }
        }
        Running.RemoveAll(static tween => tween == null);
    }

    /// <summary>
    /// Drops the tweens without ending them, so no callback runs and no task is settled.
    /// </summary>
    internal static void Clear() => Running.Clear();

    private static Tween Start(object target, TweenProperty property, Vector4 to, double seconds, Vector4? axes = null) =>
        new PropertyTween(target, property, to, seconds, axes ?? Vector4.One);

    private static Vector4 Place(Node node) => new(node.AnchoredPosition, node.LocalPosition.Z, 0);

    private static Vector4 ToVector(Color color) => new(color.R, color.G, color.B, color.A);

    /// <summary>
    /// Hides the target's type, so that one tween class serves all. Without a trace it passes null
    /// on, and the tween then compares the value itself.
    /// </summary>
    private static TweenProperty Of<T>(
        TweenKind kind, Func<T, Vector4> get, Action<T, Vector4> set, Func<T, Vector4>? trace = null) where T : class =>
        new(kind, target => get((T)target), (target, value) => set((T)target, value), trace == null ? null : target => trace((T)target));
}
