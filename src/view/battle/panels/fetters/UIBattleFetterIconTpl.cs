/*
 * Draws one fetter's icon in a battle and keeps it in step with the player's heroes. BeforeShow
 * stores the config and loads the picture, then the panel calls Refresh on the icons it has made.
 * From there Update polls the layer and calls Refresh again when it differs from last_layer.
 * Refresh also acts on the panel around it, whose scale depends on how many icons are active. A
 * tap opens the detail window and marks the icon until a poll finds that window gone.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One fetter: hidden without any of its heroes, grey until it takes effect.</summary>
[UIAlias]
public sealed class UIBattleFetterIconTpl : Entity
{
    [Ref("Empty_Btn"), Click] public Empty4Raycast empty_btn;
    [Ref] public Image icon_img;
    [Ref] public Node works_img;
    [Ref] public CanvasGroup content;
    [Ref] public Node selecting_img;
    [Ref] public Text current_layer_txt;
    [Ref] public Text layer_txt;

    public FetterBattleConfig config;

    /// <summary>What is drawn; -1 while the icon is hidden.</summary>
    public int last_layer;
    /// <summary>
    /// Counts down the updates to the next check. From 0 the first check comes at once, later ones
    /// after every 15 updates that get this far.
    /// </summary>
    public int refresh_frame;
}

public static class UIBattleFetterIconTplSystem
{
    private const int FramesBetweenChecks = 15;
    private const float IdleAlpha = 0.8f;
    private static readonly Vector2 DetailPlace = new(-94, 456);

    private static FetterComponent Fetters => PlayerCurrent.player.GetComponent<FetterComponent>();

    public static void Refresh(this UIBattleFetterIconTpl self)
    {
        var node = self.ui.gameobject;
        node.Active = Fetters.ConfigHeroCount(self.config) > 0;
        var layer = self.last_layer = node.Active ? Fetters.GetLayer(self.config.id) : -1;
        var panel = self.ui.GetParent<UIBase>().GetComponent<UIBattleFetterTpl>();
        // Fit counts the active icons, so it must follow the change of Active. It stands before
        // the return because an icon that vanishes also changes the room for the rest.
        panel.Fit();
        if (!node.Active) return;
        panel.RefreshEmpty(false);
        var works = self.config.GetLayer(layer) != null;
        self.works_img.Active = works;
        self.content.Alpha = works ? 1 : IdleAlpha;
        self.icon_img.Material = works ? null : Material.Grey;
        if (works) node.MoveFirst();
        else node.MoveLast();
        self.current_layer_txt.Value = $"{layer}";
        self.layer_txt.Value = Thresholds(self.config, layer);
    }

    public static void Update(this UIBattleFetterIconTpl self)
    {
        // One that begins hidden never gets as far as Active.
        if (self.ui.state < UILifeCycleState.BeforeShow || Room.Instance == null || --self.refresh_frame > 0) return;
        self.refresh_frame = FramesBetweenChecks;
        if (self.selecting_img.Active) self.selecting_img.Active = UIComponent.Instance.IsOpening<UIBattleFetterDetailWindow>();
        var layer = Fetters.ConfigHeroCount(self.config) > 0 ? Fetters.GetLayer(self.config.id) : -1;
        if (layer != self.last_layer) self.Refresh();
    }

    public static async Task OnClickEmpty_Btn(this UIBattleFetterIconTpl self)
    {
        AudioComponent.Play(SoundType.click_btn);
        var id = self.config.id;
        var highlight = self.selecting_img;
        await UIComponent.Instance.CloseOne(nameof(UIBattleFetterDetailWindow));
        await UIComponent.Instance.Open<UIBattleFetterDetailWindow>(new UIBattleFetterDetailWindow.OpenParam(id, DetailPlace, false));
        // Set only after the window has opened. While none is open, a poll in Update would clear
        // the mark again.
        highlight.Active = true;
    }

    /// <summary>
    /// Only an exact match is white: with steps at 2 and 4, layer 2 gives a white 2 and a plain 4,
    /// while layer 3 would leave both plain.
    /// </summary>
    private static string Thresholds(FetterBattleConfig fetter, int layer) =>
        string.Join('/', fetter.effect_layers.Select(
            effect => effect.layer == layer ? $"<color=white>{layer}</color>" : $"{effect.layer}"));
}

public sealed partial class UIBattleFetterIconTplLifeCycle : ATutorialLifeCycle<UIBattleFetterIconTpl, OpenParamInt>
{
    public override Task BeforeShow(UIBattleFetterIconTpl self, OpenParamInt param)
    {
        self.config = FetterBattleConfigCategory.Instance.Get(param.value)!;
        self.last_layer = -1;
        self.selecting_img.Active = false;
        return self.icon_img.ShowAsync(self, self.config.icon);
    }
}

public sealed class UIBattleFetterIconTplUpdateSystem : UpdateSystem<UIBattleFetterIconTpl>
{
    protected override void Update(UIBattleFetterIconTpl self) => self.Update();
}
