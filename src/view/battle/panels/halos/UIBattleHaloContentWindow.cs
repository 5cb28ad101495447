/*
 * Shows a halo's description at a point of the screen. It opens with its text and place in
 * OpenParam, and the halo strip later calls SetContent on the open window to change both without
 * opening it anew. It closes on a tap on its own button or on a press outside the strip.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A halo in words, beside its button.</summary>
[UIAlias]
public sealed class UIBattleHaloContentWindow : Entity
{
    [Ref("Root_Btn"), Click] public Button root_btn;
    [Ref("Content_Root")] public Node content_root;
    [Ref("Content_Txt")] public Text content_txt;

    /// <summary>The position is a point of the screen.</summary>
    public sealed record OpenParam(Vector2 mouse_position, string content) : IUIParam;
}

public static class UIBattleHaloContentWindowSystem
{
    public static void SetContent(this UIBattleHaloContentWindow self, UIBattleHaloContentWindow.OpenParam param)
    {
        // The text goes in first, so that KeepInScreen places the box with its new content.
        self.content_txt.Value = param.content;
        self.content_root.KeepInScreen(param.mouse_position, self.ui.canvas!);
    }

    /// <summary>It goes with the next tap. One on a halo's button moves it there, or closes it itself.</summary>
    public static void Update(this UIBattleHaloContentWindow self)
    {
        // Presses on the strip are left out because its buttons look whether this window is open.
        // Were it closed here first, a second tap on the same button would open it again.
        if (self.ui.is_active && UIBattlePage.Instance is { } page && InputHelper.IsPressedBeside(page.halo_root))
            UIComponent.Instance.Close(self.ui).ForgetLog(nameof(UIBattleHaloContentWindow));
    }

    public static Task OnClickRoot_Btn(this UIBattleHaloContentWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UIBattleHaloContentWindowLifeCycle
    : ATutorialLifeCycle<UIBattleHaloContentWindow, UIBattleHaloContentWindow.OpenParam>
{
    public override Task BeforeShow(UIBattleHaloContentWindow self, UIBattleHaloContentWindow.OpenParam param)
    {
        self.SetContent(param);
        return Task.CompletedTask;
    }
}

public sealed class UIBattleHaloContentWindowUpdateSystem : UpdateSystem<UIBattleHaloContentWindow>
{
    protected override void Update(UIBattleHaloContentWindow self) => self.Update();
}
