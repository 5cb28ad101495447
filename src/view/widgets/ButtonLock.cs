using System.Numerics;
using Zanpari.Engine;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A button that stays locked until the player has reached a chapter.</summary>
public sealed class ButtonLock : Button
{
    public enum LockType
    {
        /// <summary>Locked, it is dark and says what is missing.</summary>
        Alert = 0,

        /// <summary>Locked, it isn't there.</summary>
        Deactive = 1,
    }

    public int _chapter_id;
    public LockType _lock_type;
    public Image? _source_img;
    public Color _alert_color = Color.Black;
    public Node? _lock_img;

    /// <summary>Shown only while it is unlocked, such as its red dot.</summary>
    public Node? _open_only;

    /// <summary>How many levels up the ancestor is that takes the button's room in the layout.</summary>
    public int _layout_parent_depth;

    private bool _is_open;

    public override void Click(PointerEvent pointer)
    {
        if (pointer.Button == 0) Submit();
    }

    public override void Submit()
    {
        if (_is_open) Click();
        else if (_lock_type == LockType.Alert) UILinkHelper.Alert(_chapter_id);
    }

    /// <summary>Opens it whatever the chapter.</summary>
    public void Unlock()
    {
        _chapter_id = 0;
        if (Live) Refresh();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Refresh();
    }

    /// <summary>For a button that is on the screen while the player reaches a new chapter.</summary>
    public void Refresh()
    {
        _is_open = (StandaloneComponent.Instance?.cur_id ?? 0) >= _chapter_id;
        _open_only?.Active = _is_open;
        if (_is_open || _lock_type == LockType.Alert)
        {
            _lock_img?.Active = !_is_open;
            _source_img?.Color = _is_open ? Color.White : _alert_color;
        }
        if (!_is_open && _lock_type == LockType.Alert) return;
        // Edge-on it can't be seen, but still hears when it is enabled again.
        Node.LocalAngles = _is_open ? Vector3.Zero : new Vector3(0, 90, 0);
        var layout = Node;
        for (var level = 0; level < _layout_parent_depth; level++) layout = layout.Parent!;
        layout.GetOrAdd<LayoutElement>().IgnoreLayout = !_is_open;
    }
}

public sealed class ButtonLockElement : ButtonElement
{
    public int Chapter { get; set; }

    /// <summary>Locked, it is gone instead of dark.</summary>
    public bool Gone { get; set; }

    /// <summary>How many levels up the ancestor is that takes its room in the layout.</summary>
    public int Depth { get; set; }

    protected override Button AddButton(Node node)
    {
        var mark = new Node("lock", node) { SizeDelta = new Vector2(40) };
        mark.SetAnchors(Vector2.One, Vector2.One);
        mark.Add<LayoutElement>(static element => element.IgnoreLayout = true);
        mark.Add<Image>(static image => (image.Sprite, image.CatchesHits) = (Drawing("locked"), false));
        return node.Add<ButtonLock>(button =>
        {
            button._chapter_id = Chapter;
            button._layout_parent_depth = Depth;
            button._source_img = node.Get<Image>();
            button._lock_img = mark;
            button._lock_type = Gone ? ButtonLock.LockType.Deactive : ButtonLock.LockType.Alert;
            button._alert_color = Palette.Qualities["grey"];
        });
    }
}
