/*
 * Lets the player pick an owned mythic hero, see which parts of its recipe are on the field, and
 * merge it. Show builds the list and selects its first entry; a click on another entry comes back
 * through the delegate to ShowMergeTarget, which redraws the details. The chosen hero is kept in
 * config, which the submit button reads. A successful merge closes the window.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The player's mythic heroes, and for the chosen one its recipe as it stands on the field.</summary>
[UIAlias]
public sealed class UIBattleMythicHeroWindow : Entity
{
    [Ref("Bg_Btn"), Click] public Button bg_btn;
    [Ref("Btn_close"), Click] public Button btn_close;
    [Ref("Submit_Btn"), Click] public Button submit_btn;
    [Ref("Material_Layout")] public Node material_layout;
    [Ref("Target_Layout")] public Node target_layout;
    [Ref("Hero_ScrollView")] public Node hero_scrollview;
    [Ref("Detail_Root")] public Node detail_root;
    [Ref("Empty_Root")] public Node empty_root;
    [Ref("Hint_Txt")] public Node hint_txt;
    [Ref("Img_icon_1")] public Image img_icon_1;
    [Ref("Img_icon_2")] public Image img_icon_2;
    [Ref("Progress_Fill")] public Image progress_fill;
    [Ref("Text_Current_name")] public Text text_current_name;
    [Ref("Text_progress")] public Text text_progress;

    /// <summary>
    /// ShowMergeTarget moves the selection mark across these, so they must be stored before it is
    /// called.
    /// </summary>
    public UIBattleMythicHeroItemTpl[] tpls = [];

    /// <summary>The chosen hero.</summary>
    public HeroConfig? config;
}

public static class UIBattleMythicHeroWindowSystem
{
    public static async Task Show(this UIBattleMythicHeroWindow self)
    {
        var heroes = HeroComponent.Instance;
        var table = HeroConfigCategory.Instance;
        var window = self.ui;
        // Only owned heroes are listed. Favourites come first, then higher progress, then lower
        // id: a favourite at 20 stands above another hero at 90. The id makes the order of ties
        // definite.
        var list = table.GetEnableCompose()
            .Where(PlayerCurrent.player.owned_hero.ContainsKey)
            .OrderByDescending(heroes.IsHeroCollect).ThenByDescending(MythicMerge.Progress).ThenBy(id => id)
            .Select(id => new UIBattleMythicHeroItemTpl.OpenParam(
                table.Get(id)!, self.ShowMergeTarget, () => UIComponent.Instance.Close(window), heroes.IsHeroCollect(id),
                heroes.GetHeroSkin(id)))
            .ToList();
        // Until an entry is chosen, submit does nothing, so a click during the rebuild can't merge
        // the hero chosen earlier.
        self.config = null;
        self.empty_root.Active = list.Count == 0;
        self.detail_root.Active = self.hero_scrollview.Active = list.Count > 0;
        self.tpls = await self.ui.ReplaceTpls<UIBattleMythicHeroItemTpl>(self.target_layout, list, "targets");
        // With no heroes, nothing is selected and config stays null.
        if (self.tpls is [var first, ..]) await self.ShowMergeTarget(first);
    }

    public static Task ShowMergeTarget(this UIBattleMythicHeroWindow self, UIBattleMythicHeroItemTpl tpl)
    {
        foreach (var item in self.tpls) item.img_select.Active = item == tpl;
        // The field may have changed since the list was made, and the item must agree with the recipe above it.
        tpl.Show(tpl.param).ForgetLog(nameof(UIBattleMythicHeroWindow));
        var hero = self.config = tpl.param.config;
        var progress = MythicMerge.Progress(hero.id);
        self.text_current_name.Value = hero.name;
        self.text_progress.Value = string.Format("合成度: {0}%".Text(), progress);
        // The cast comes before the division: 60 of 100 gives 0.6, where whole numbers would give
        // 0.
        self.progress_fill.FillAmount = (float)progress / MythicMerge.Complete;
        // In a tutorial the button shows even for an incomplete recipe. MythicMerge.Send then
        // tells the player what is missing if the merge is refused.
        self.submit_btn.Node.Active = progress >= MythicMerge.Complete || Room.Instance.GetComponent<TutorialMark>() != null;
        self.hint_txt.Active = !self.submit_btn.Node.Active;
        self.img_icon_1.Show(self, hero.GetAvatarPath(tpl.param.skin));
        self.img_icon_2.Show(self, hero.GetAvatarPath(tpl.param.skin));
        // Gives one tile per needed copy, and the nth is ticked if at least n are counted. A
        // recipe that needs 3 of a hero with 2 present gives two ticked tiles and one open.
        var tiles =
            from material in HeroConfigCategory.Instance.GetComposeCost(hero.id)
            from nth in Enumerable.Range(1, material.Value)
            select new UIBattleMythicHeroMaterialTpl.OpenParam(
                material.Key, UnitComponent.Instance.GetHeroCount(false, material.Key) >= nth);
        // ToList runs the query at once, so the counts are taken now and not when the tiles are
        // built.
        return self.ui.ReplaceTpls<UIBattleMythicHeroMaterialTpl>(self.material_layout, tiles.ToList(), "materials");
    }

    public static async Task OnClickSubmit_Btn(this UIBattleMythicHeroWindow self)
    {
        var window = self.ui;
        // A refused merge leaves the window open, and Send has already told the player why. The
        // window is read before the await, so closing doesn't depend on self afterwards.
        if (self.config != null && await MythicMerge.Send(self.config.id)) await UIComponent.Instance.Close(window);
    }

    public static Task OnClickBg_Btn(this UIBattleMythicHeroWindow self) => UIComponent.Instance.Close(self.ui);

    public static Task OnClickBtn_close(this UIBattleMythicHeroWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UIBattleMythicHeroWindowLifeCycle : ATutorialLifeCycle<UIBattleMythicHeroWindow>
{
    /// <summary>
    /// The list is built anew at each showing, so its order and percentages follow the current
    /// field.
    /// </summary>
    public override Task BeforeShow(UIBattleMythicHeroWindow self, IUIParam? param) => self.Show();
}

public sealed class UIBattleMythicHeroWindowSample : ABattleSample<UIBattleMythicHeroWindow>;
