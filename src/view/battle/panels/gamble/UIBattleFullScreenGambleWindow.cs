/*
 * Shows the result of a gamble card over the whole screen and then closes itself. BeforeShow only
 * dresses the window and sets the roulette to idle. Whoever opens it must call Play afterwards,
 * which reads the result from the window's open_param.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The roulette of a gamble card. Only <c>Play</c> closes it.</summary>
[UIAlias]
public sealed class UIBattleFullScreenGambleWindow : Entity
{
    [Ref("Anim_Root")] public Node anim_node;
    [Ref] public ImageSwapper glow;
    [Ref] public Text txt_title;

    public GambleAnimControl anim_root;

    public sealed record OpenParam(UnitRare gamble_rare, bool success, int hero_id) : IUIParam;
}

public static class UIBattleFullScreenGambleWindowSystem
{
    /// <summary>The result stays for a look before the window goes.</summary>
    private const int LookMilliseconds = 600;

    public static async Task Play(this UIBattleFullScreenGambleWindow self)
    {
        var window = self.ui;
        var param = (UIBattleFullScreenGambleWindow.OpenParam)window.open_param!;
        // The finally closes the window even when the animation throws; otherwise it would stay,
        // as nothing else here closes it. Each step after a wait first asks is_active, since the
        // window may have gone meanwhile.
        try
        {
            await (param.success ? self.anim_root.PlaySuccess(param.gamble_rare, param.hero_id) : self.anim_root.PlayFail());
            if (window.is_active) await window.Stays(LookMilliseconds);
        }
        finally
        {
            if (window.is_active) UIComponent.Instance.Close(window).ForgetLog(nameof(UIBattleFullScreenGambleWindow));
        }
    }
}

public sealed partial class UIBattleFullScreenGambleWindowLifeCycle
    : ATutorialLifeCycle<UIBattleFullScreenGambleWindow, UIBattleFullScreenGambleWindow.OpenParam>
{
    public override async Task AwakeAfterBinding(UIBattleFullScreenGambleWindow self) =>
        self.anim_root = await self.ui.AddTpl<GambleAnimControl>(self.anim_node);

    public override Task BeforeShow(UIBattleFullScreenGambleWindow self, UIBattleFullScreenGambleWindow.OpenParam param)
    {
        var is_legend = param.gamble_rare == UnitRare.Legend;
        // Any rarity but Legend gets picture 0 and the title of a rare gamble.
        self.glow.Swap(is_legend ? 1 : 0);
        self.txt_title.Value = is_legend ? "传说祈愿".Text() : "稀有祈愿".Text();
        self.anim_root.Init();
        return Task.CompletedTask;
    }
}
