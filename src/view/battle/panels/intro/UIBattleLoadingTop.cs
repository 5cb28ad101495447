using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Covers a rejoined battle while it replays the frames that it has missed.</summary>
[UIAlias]
public sealed class UIBattleLoadingTop : Entity
{
    [Ref] public Image progress_slider;
    [Ref] public Text text_progress;
}

public sealed partial class UIBattleLoadingTopLifeCycle : ATutorialLifeCycle<UIBattleLoadingTop>
{
    public override Task BeforeShow(UIBattleLoadingTop self, IUIParam? param)
    {
        self.progress_slider.FillAmount = 0;
        self.text_progress.Value = "";
        return Task.CompletedTask;
    }

    public override Task AfterShow(UIBattleLoadingTop self, IUIParam? param) => SwitchCamera(false);

    public override Task BeforeHide(UIBattleLoadingTop self) => SwitchCamera(true);

    private static Task SwitchCamera(bool on)
    {
        Game.Scene.MainCamera().Enabled = on;
        return Task.CompletedTask;
    }
}

/// <summary>It looks at the room instead of listening for the end of the replay, which may have come before the cover.</summary>
public sealed class UIBattleLoadingTopUpdateSystem : UpdateSystem<UIBattleLoadingTop>
{
    protected override void Update(UIBattleLoadingTop self)
    {
        if (!self.ui.is_active) return;
        // It lies above all windows, and would hide the question that a lost link asks.
        self.ui.gameobject.Active = !UIComponent.Instance.IsOpening<UIPopupWindow>();
        if (Room.Instance is not { } room) return;
        if (room is { is_over: true } or { reconnecting: false, frame: > 0 })
        {
            UIComponent.Instance.Close(self.ui).ForgetLog(nameof(UIBattleLoadingTop));
        }
        else if (room is { reconnecting: true, adapter: OnlineBattleAdapter adapter })
        {
            var last = adapter.GetMaxFrame();
            var progress = last == 0 ? 1 : Math.Min((float)adapter.frame / last, 1);
            // More frames may arrive, but the bar never goes back.
            if (progress > self.progress_slider.FillAmount)
            {
                self.progress_slider.FillAmount = progress;
                self.text_progress.Value = $"{progress:0.00%}";
            }
        }
    }
}
