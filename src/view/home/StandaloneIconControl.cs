/*
 * Shows one chapter as three stacked images with a lock label, and swaps chapters with a slide and
 * fade. LoadIcon always puts the picture into its unlocked look, so SetLock has to be called after
 * it for a chapter that is still closed. PlayAnim moves the whole node and runs the caller's
 * loading step while the picture is faded out. The element at the end builds the layers and fills
 * in the fields that the control reads.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A chapter's picture in three layers, which slides away to make room for that of another chapter.</summary>
public sealed class StandaloneIconControl : Component
{
    public Image _bg, _mid, _front;
    public Node _lock_root;
    public Text _lock_txt;
    public Color _lock_color, _unlock_color;
    public CanvasGroup _cg;

    /// <summary>How far it slides.</summary>
    public float _padding;

    public float _tween_time, _interval_time;

    public async Task LoadIcon(BattleStandloneConfig config, Entity for_load)
    {
        // Tint and lock are reset before the first await, so a lock set by the caller afterwards
        // isn't undone when the sprites arrive.
        Tint(_unlock_color);
        _lock_root.Active = false;
        _bg.Sprite = await for_load.LoadAsset<Sprite>(config.level_bg);
        _mid.Sprite = await for_load.LoadAsset<Sprite>(config.level_mid);
        _front.Sprite = await for_load.LoadAsset<Sprite>(config.level_front);
    }

    /// <param name="txt">What opens the chapter.</param>
    public void SetLock(string txt)
    {
        Tint(_lock_color);
        _lock_txt.Value = txt;
        _lock_root.Active = true;
    }

    /// <summary>Leaves to one side, lets <paramref name="mid_func"/> change the picture and comes back from the other.</summary>
    public async Task PlayAnim(bool left, Func<Task> mid_func)
    {
        // With left true and a padding of 160 the picture fades out towards X = 160, jumps to X =
        // -160 and fades in back to 0; with left false the signs are swapped.
        var end = left ? _padding : -_padding;
        Slide(end, 0);
        // The wait covers the fade and a short pause, 0.15 + 0.05 = 0.2 seconds as built below, so
        // the picture is changed only after the time set for the fade has passed.
        await Wait.Seconds(_tween_time + _interval_time);
        await mid_func();
        Node.AnchoredPosition = Node.AnchoredPosition with { X = -end };
        Slide(0, 1);
        await Wait.Seconds(_tween_time);
    }

    protected override void OnEnable()
    {
        // Each enabling starts opaque and centred, whatever alpha and X an earlier slide has left.
        _cg.Alpha = 1;
        Node.AnchoredPosition = Node.AnchoredPosition with { X = 0 };
    }

    private void Slide(float x, float alpha)
    {
        _cg.FadeTo(alpha, _tween_time).Eased(Ease.Linear);
        Node.MoveAnchoredXTo(x, _tween_time).Eased(Ease.Linear);
    }

    private void Tint(Color color) => _bg.Color = _mid.Color = _front.Color = color;
}

public sealed class StandaloneIconControlElement : Element
{
    /// <summary>How far it slides.</summary>
    public float Padding { get; set; } = 160;

    public override Component Build(Node node)
    {
        // Made before the layers because the callback below needs it, then moved last so that it
        // ends up after them among the children.
        var locked = new Node("lock", node);
        return node.Add<StandaloneIconControl>(icon =>
        {
            icon._bg = AddLayer("bg", new(0, 0.16f), new(0.68f, 1.02f));
            icon._mid = AddLayer("mid", new(0.66f, 0.18f), new(1, 0.64f));
            icon._front = AddLayer("front", new(0.38f, -0.05f), new(0.76f, 0.41f));
            icon._front.Node.Add<Animator>(alive => alive.Controller = new AnimatorController().Add("Idle", Motions.Get("idle")));
            // The words lie across the picture.
            locked.SizeDelta = new(340, 44);
            locked.Add<Image>(static image => (image.Sprite, image.CatchesHits) = (Theme.Sprite("chip"), false));
            var words = new Node("words", locked);
            words.Stretch(16, 4, 16, 4);
            icon._lock_root = locked;
            icon._lock_txt = AddText(words, null, "label");
            icon._cg = node.Add<CanvasGroup>();
            icon._lock_color = Palette.Qualities["grey"];
            icon._unlock_color = Color.White;
            icon._padding = Padding;
            icon._tween_time = 0.15f;
            icon._interval_time = 0.05f;
            locked.MoveLast();
        });

        // A little stage: the landscape behind, a prop at its side and a creature in front.
        Image AddLayer(string name, Vector2 min, Vector2 max)
        {
            var layer = new Node(name, node);
            layer.Stretch();
            layer.SetAnchors(min, max);
            return layer.Add<Image>(static image => (image.KeepsShape, image.CatchesHits) = (true, false));
        }
    }
}
