using System.Numerics;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Tells at the start of a battle that it has a dungeon, and shows where its entry is.</summary>
[UIAlias]
public sealed class UIBattleIngameAlertWindow : Entity
{
    [Ref] public Node icon_pos;
    [Ref] public Node root_pos;
}

public static class UIBattleIngameAlertWindowSystem
{
    private const int FlightMilliseconds = 500;

    /// <summary>Flies the icon to a control that <paramref name="cam"/> draws, and closes the window.</summary>
    public static async Task Move(this UIBattleIngameAlertWindow self, Camera cam, Node move_to)
    {
        var window = self.ui;
        self.root_pos.Active = false;
        var target = window.gameobject.FromScreen(cam.WorldToScreen(move_to.ToWorld(new Vector3(move_to.Rect.Centre, 0))));
        self.icon_pos.MoveAnchoredTo(target, FlightMilliseconds / 1000.0).Eased(Ease.Linear).With(window.token);
        self.icon_pos.ScaleTo(0.6f, FlightMilliseconds / 1000.0).Eased(Ease.Linear).With(window.token);
        if (await window.Stays(FlightMilliseconds)) await UIComponent.Instance.Close(window);
    }
}

public sealed partial class UIBattleIngameAlertWindowLifeCycle : ATutorialLifeCycle<UIBattleIngameAlertWindow>
{
    public override Task BeforeShow(UIBattleIngameAlertWindow self, IUIParam? param)
    {
        self.root_pos.Active = true;
        self.icon_pos.LocalScale = Vector3.One;
        self.icon_pos.AnchoredPosition = new Vector2(0, 234);
        return Task.CompletedTask;
    }
}
