using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Points at a button without blocking anything. The first press anywhere closes it, and so does the wheel.</summary>
[UIAlias]
public sealed class UITutorialSoftTop : Entity
{
    [Ref("Container_indicators")] public Node container_indicators;
    [Ref("Indicator_hand")] public Node indicator_hand;
    [Ref] public Animator fx_hand_animation;
    [Ref("Indicator_bubble")] public Node indicator_bubble;
    [Ref("Text_bubble_tips")] public Text text_bubble_tips;
    [Ref] public Text text_title;

    /// <summary>The real button.</summary>
    public IButtonClickedEvent? clickable;
}

public static class UITutorialSoftTopSystem
{
    public static async Task<IButtonClickedEvent?> GetTarget(TutorialSoftConfig config) =>
        (await TutorialEx.Find(config.ui_base_name, UITplIndexConfig.Path(config.tpls), config.clickable_name))?.clickable;

    public static async Task ShowIndicator(this UITutorialSoftTop self, TutorialSoftConfig config)
    {
        if ((self.clickable = await GetTarget(config))?.Node is not { } button)
        {
            // A tap that was still being handled may have led away from the window.
            if (UIComponent.Instance.IsOpening(config.ui_base_name))
                Log.Error("[UITutorialSoftTop] clickable is null, {0} {1}, tpls count: {2}",
                    config.ui_base_name, config.clickable_name, config.tpls.Length);
            return;
        }

        MapDirection? dir = config.dir switch
        {
            TutorialDirection.Up => MapDirection.Up,
            TutorialDirection.Down => MapDirection.Down,
            TutorialDirection.Left => MapDirection.Left,
            TutorialDirection.Right => MapDirection.Right,
            _ => null,
        };
        self.container_indicators.Active = self.indicator_hand.Active = self.fx_hand_animation.Enabled = true;
        Pointing.ScrollIntoView(button);
        var keep_free = Pointing.PointAt(self.container_indicators, button, dir);
        Pointing.Turn(self.indicator_hand, dir);
        Pointing.Write(self.indicator_bubble, self.text_bubble_tips, self.text_title, config.message, "");
        Pointing.Place(self.indicator_bubble, new Vector2(config.message_offset.x, config.message_offset.y), keep_free);
    }

    /// <summary>Ends with the button's next click, also if the pointer has closed by then.</summary>
    public static Task WaitOperation(this UITutorialSoftTop self, CancellationToken token = default) =>
        self.clickable?.onClick.Next(token) ?? Task.CompletedTask;

    public static void Update(this UITutorialSoftTop self)
    {
        // A pointer is also pointless once its button has gone, as when a reward has been taken some other way, or is scrolled away.
        if (self.ui.is_active
            && (InputHelper.IsClickDown(out _) || Input.WheelTurned || self.clickable is { Node.ActiveInHierarchy: false }))
            UITutorialTopSystem.Dismiss(self.ui);
    }

    public static void Clear(this UITutorialSoftTop self) => self.container_indicators.Active = self.indicator_hand.Active = false;
}

public sealed partial class UITutorialSoftTopLifeCycle : ATutorialLifeCycle<UITutorialSoftTop, TutorialSoftConfig>
{
    public override async Task AfterShow(UITutorialSoftTop self, TutorialSoftConfig param)
    {
        self.clickable = null;
        await Wait.NextFrame();
        // The player may have been quicker.
        if (UIComponent.Instance.IsOpening(param.ui_base_name)) await self.ShowIndicator(param);
    }

    public override Task AfterHide(UITutorialSoftTop self)
    {
        self.Clear();
        return Task.CompletedTask;
    }
}

public sealed class UITutorialSoftTopUpdateSystem : UpdateSystem<UITutorialSoftTop>
{
    protected override void Update(UITutorialSoftTop self) => self.Update();
}
