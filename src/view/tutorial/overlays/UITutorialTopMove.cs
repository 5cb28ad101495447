/*
 * Plays a looping hand glide between two points, with a text bubble at their middle. The life
 * cycle hides the avatar, waits a frame after the window shows and passes the open parameter to
 * ShowIndicator, which places the nodes and starts the tween. That tween lives in the entity's
 * sequence field, and Clear kills it before a new one starts and when the window hides.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

public interface IPositionGetter
{
    /// <summary>The point in the world of this camera.</summary>
    Vector3 Get(Camera camera);
}

/// <summary>Shows a drag: a hand that glides from one point to another, again and again.</summary>
[UIAlias]
public sealed class UITutorialTopMove : Entity
{
    [Ref("Container_indicators")] public Node container_indicators;
    [Ref("Indicator_bubble")] public Node indicator_bubble;
    [Ref("Indicator_hand")] public Node indicator_hand;
    [Ref("Text_bubble_tips")] public Text text_bubble_tips;
    [Ref] public Text text_title;
    [Ref] public Image bubble_avatar;

    public Tween? sequence;

    public sealed record OpenParam(
        IPositionGetter start, IPositionGetter end, MapDirection dir, Vector2 text_offset, Vector2 text_bg_size, string text_sprite = "",
        string text = "", string title_text = "") : IUIParam;
}

public static class UITutorialTopMoveSystem
{
    public static async Task ShowIndicator(this UITutorialTopMove self, UITutorialTopMove.OpenParam p)
    {
        self.Clear();
        var camera = Camera.For(self.ui.gameobject)!;
        // Depth is dropped from both points, so the hand and the bubble's midpoint stay in the
        // plane Z = 0 whatever the getters return.
        var (start, end) = (p.start.Get(camera) with { Z = 0 }, p.end.Get(camera) with { Z = 0 });

        self.container_indicators.Active = true;
        self.indicator_hand.Position = start;
        self.sequence = new Sequence().Append(self.indicator_hand.MoveTo(end, 1).Eased(Ease.OutSine)).AppendPause(0.2).Loop();
        Pointing.Turn(self.indicator_hand, p.dir);

        Pointing.Write(self.indicator_bubble, self.text_bubble_tips, self.text_title, p.text, p.title_text);
        self.indicator_bubble.Position = (start + end) / 2;
        // Must follow the line above: setting Position afterwards would overwrite the offset. With
        // start (0, 0) and end (4, 2) the bubble sits at (2, 1) before the offset is added.
        self.indicator_bubble.AnchoredPosition += p.text_offset;
        self.indicator_bubble.SizeDelta = p.text_bg_size;

        // An empty sprite name leaves the avatar hidden and loads nothing.
        self.bubble_avatar.Node.Active = !string.IsNullOrEmpty(p.text_sprite);
        if (self.bubble_avatar.Node.Active) await self.bubble_avatar.ShowAsync(self, p.text_sprite);
    }

    public static void Clear(this UITutorialTopMove self)
    {
        // The loop has no end of its own, so it runs until killed here. Setting the field to null
        // makes a repeated call harmless.
        self.sequence?.Kill();
        self.sequence = null;
    }
}

public sealed partial class UITutorialTopMoveLifeCycle : ATutorialLifeCycle<UITutorialTopMove, UITutorialTopMove.OpenParam>
{
    public override Task BeforeShow(UITutorialTopMove self, UITutorialTopMove.OpenParam param)
    {
        self.bubble_avatar.Node.Active = false;
        return Task.CompletedTask;
    }

    public override async Task AfterShow(UITutorialTopMove self, UITutorialTopMove.OpenParam param)
    {
        await Wait.NextFrame();
        await self.ShowIndicator(param);
    }

    public override Task AfterHide(UITutorialTopMove self)
    {
        self.Clear();
        return Task.CompletedTask;
    }
}
