using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>A tab of the main menu. The selected one stands up on a gold card.</summary>
public sealed class MenuTab : Component
{
    /// <summary>Five fill the menu. Of a new player's few none gets wider, and more get narrower.</summary>
    internal const float Width = 140;

    public Node _card;
    public Node _content;

    public bool selected
    {
        get => _card.Active;
        set
        {
            _card.Active = value;
            _content.LocalScale = new Vector3(value ? 1.15f : 1);
            _content.AnchoredPosition = new Vector2(0, value ? 14 : 0);
            Node.Get<LayoutElement>()!.PreferredWidth = value ? Width * 1.25f : Width;
        }
    }
}

/// <summary>A tab of the main menu. It holds its icon first, then its caption.</summary>
public sealed class MenuTabElement : Element
{
    /// <summary>It is locked until the player has reached this chapter.</summary>
    public int Chapter { get; set; }

    protected override string TextStyle => "label";

    public override Component Build(Node node)
    {
        Fill ??= new Fill(Wide: false, High: true, Edges: default);
        node.Add<LayoutElement>(static element =>
        {
            element.MinWidth = 0;
            element.PreferredWidth = MenuTab.Width;
        });
        var card = new Node("card", node) { Active = false };
        var content = new Node("content", node);
        card.Stretch(4, 12, 4, -20);
        card.Add<Image>(static image => image.Sprite = Theme.Sprite("panel.gold"));
        content.Stretch();
        var mark = new Node("lock", node) { SizeDelta = new Vector2(40), AnchoredPosition = new Vector2(22, 4) };
        mark.Add<Image>(static image => image.Sprite = Drawing("locked"));
        node.Add<MenuTab>(tab => (tab._card, tab._content) = (card, content));
        return node.Add<ButtonLock>(button =>
        {
            button._chapter_id = Chapter;
            button._lock_img = mark;
            button._alert_color = Palette.Tones["grey"].Edge;
        });
    }

    public override Node Inside(Node node) => node.Get<MenuTab>()!._content;

    public override void Complete(Node node)
    {
        var button = node.Get<ButtonLock>()!;
        var content = Inside(node);
        button._source_img = content.GetBelow<Image>();

        // What the tour shows over a tab that it brings.
        var caption = new Node("jiesuotext", content)
        {
            SizeDelta = new Vector2(160, 30), AnchoredPosition = new Vector2(0, 72), Active = false,
        };
        AddText(caption, "新功能", TextStyle);
        // A red dot switches its own node, so the lock needs another one around it.
        button._open_only = new Node("news", content);
        button._open_only.Stretch();
        content.GetBelow<RedDot>()?.Node.SetParent(button._open_only, keepWorld: false);
    }
}
