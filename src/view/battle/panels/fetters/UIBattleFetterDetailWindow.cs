using System.Numerics;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A fetter's heroes and what they bring. In a battle, what is still missing is grey.</summary>
[UIAlias]
public sealed class UIBattleFetterDetailWindow : Entity
{
    [Ref("Bg_Close"), Click] public Empty4Raycast bg_close;
    [Ref("Empty_Btn"), Click] public Empty4Raycast empty_btn;
    [Ref("Content_Root")] public Node content_root;
    [Ref("Fetter_icon")] public Image fetter_icon;
    [Ref] public Node group_root;
    [Ref("Layer_1_Root")] public Node layer_1_root;
    [Ref("Layer_2_Root")] public Node layer_2_root;
    [Ref("Layer_1_Txt")] public Text layer_1_txt;
    [Ref("Layer_2_Txt")] public Text layer_2_txt;

    /// <summary>How many of the heroes it takes.</summary>
    [Ref("Layer_1_Count")] public Text layer_1_count;

    [Ref("Layer_2_Count")] public Text layer_2_count;
    [Ref("Layer_1_Disc")] public Image layer_1_disc;
    [Ref("Layer_2_Disc")] public Image layer_2_disc;
    [Ref] public Text txt_name;
    [Ref] public Text txt_des;

    /// <param name="config_id">The fetter.</param>
    /// <param name="screen_pos">The middle of the panel's upper edge, from the middle of the screen. The panel is 360 wide.</param>
    /// <param name="is_all_bright">Reads no battle, and shows everything as reached.</param>
    public sealed record OpenParam(int config_id, Vector2 screen_pos, bool is_all_bright) : IUIParam;
}

public static class UIBattleFetterDetailWindowSystem
{
    public static Task OnClickEmpty_Btn(this UIBattleFetterDetailWindow self) => self.CloseWithClick();

    public static Task OnClickBg_Close(this UIBattleFetterDetailWindow self) => self.CloseWithClick();
}

public sealed partial class UIBattleFetterDetailWindowLifeCycle
    : ATutorialLifeCycle<UIBattleFetterDetailWindow, UIBattleFetterDetailWindow.OpenParam>
{
    /// <summary>Between the panel and the lower edge of the screen.</summary>
    private const float Margin = 12;

    public override async Task BeforeShow(UIBattleFetterDetailWindow self, UIBattleFetterDetailWindow.OpenParam param)
    {
        var row = FetterBattleConfigCategory.Instance.Get(param.config_id)!;
        var reached = param.is_all_bright ? int.MaxValue : PlayerCurrent.player.GetComponent<FetterComponent>().GetLayer(row.id);
        self.txt_name.Value = row.name;
        self.txt_des.Value = row.desc;
        ShowLayer(self.layer_1_root, self.layer_1_disc, self.layer_1_count, self.layer_1_txt, row.effect_layers.ElementAtOrDefault(0));
        ShowLayer(self.layer_2_root, self.layer_2_disc, self.layer_2_count, self.layer_2_txt, row.effect_layers.ElementAtOrDefault(1));
        await self.fetter_icon.ShowAsync(self, row.icon);
        await self.ui.ReplaceTpls<UIBattleFetterHeroTpl>(
            self.group_root, row.hero_ids.Select(id => new UIBattleFetterHeroTpl.OpenParam(id, param.is_all_bright)));
        // From a low place it would leave the screen.
        var lowest = self.ui.gameobject.Rect.Min.Y + Layout.PreferredHeight(self.content_root.Child(0)) + Margin;
        self.content_root.LocalPosition = new Vector3(param.screen_pos.X, Math.Max(param.screen_pos.Y, lowest), 0);

        void ShowLayer(Node root, Image disc, Text count, Text text, FetterEffectLayer? effect)
        {
            root.Active = effect != null;
            if (effect == null) return;
            disc.ShowLayer(effect.layer);
            count.Value = $"{effect.layer}";
            text.Value = reached >= effect.layer ? effect.desc : $"<color=#888888>{effect.desc}</color>";
        }
    }
}

public sealed class UIBattleFetterDetailWindowSample : AOpenSample<UIBattleFetterDetailWindow>
{
    public override Task<IUIParam?> Prepare() => Task.FromResult<IUIParam?>(
        new UIBattleFetterDetailWindow.OpenParam(FetterBattleConfigCategory.Instance.GetAll().Keys.First(), new(0, 200), true));
}
