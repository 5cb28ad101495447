/*
 * Lets the player look through a hero's skins, wear one, or follow a link to where it is gained.
 * BeforeOpen starts from the look now worn, RefreshView builds the row, and _RefreshSkin marks the
 * chosen item, sets the buttons and opens the large view. A choice changes only skin_id; wearing
 * sends a request, and the hero's window then calls RefreshView when the data has changed. As
 * RefreshView leaves skin_id alone, the choice survives such a redraw.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A hero's looks in a row, and the chosen one large, to be worn or to be found.</summary>
[UIAlias]
public sealed class UIHeroInfoSkinTpl : Entity
{
    [Ref("Btn_link"), Click] public Button btn_link;
    [Ref, Click] public Button btn_preview;
    [Ref("Btn_wear"), Click] public Button btn_wear;
    [Ref("Btn_current")] public Node btn_current;
    [Ref] public Node detail_node;
    [Ref] public ScrollView skin_scroll;

    public UIHeroSkinDetailTpl detail_tpl;
    public ShownHero hero;

    /// <summary>The chosen look; 0 is the hero's own.</summary>
    public int skin_id;
    public UIHeroSkinItemTpl[] tpls = [];
}

public static class UIHeroInfoSkinTplSystem
{
    public static Task BeforeOpen(this UIHeroInfoSkinTpl self, HeroConfig config)
    {
        // Skins are looked up by the base form's id, so an evolved hero is led back to that form
        // first.
        self.hero = new ShownHero(config.BaseForm());
        self.skin_id = self.hero.skin;
        return self.RefreshView();
    }

    public static async Task RefreshView(this UIHeroInfoSkinTpl self)
    {
        var id = self.hero.config.id;
        // Skins that can be worn come first, then those of higher quality, then by id. The hero's
        // own look, 0, is put ahead of them all below.
        var skins = from row in HeroSkinConfigCategory.Instance.GetSkin(id)
                    orderby ShownHero.Heroes.CanWearSkin(id, row.id) descending, row.quality descending, row.id
                    select row.id;
        // Must be finished before _RefreshSkin, which goes through the items in tpls.
        self.tpls = await self.ui.ReplaceTpls<UIHeroSkinItemTpl>(
            self.skin_scroll.Content!,
            skins.Prepend(0).Select(skin => new UIHeroSkinItemTpl.OpenParam(id, skin, self.Choose, skin == self.skin_id)), "skin");
        await self._RefreshSkin();
    }

    public static Task OnClickBtn_wear(this UIHeroInfoSkinTpl self)
    {
        if (self.hero.owned is not { } owned) UIUtils.AutoAlert("获得该精灵后可穿戴皮肤".Text());
        else if (owned.skin != self.skin_id && ShownHero.Heroes.CanWearSkin(owned.id, self.skin_id))
            return HeroCommand.RequestWearSkin(owned.hid, self.skin_id);
        return Task.CompletedTask;
    }

    public static async Task OnClickBtn_link(this UIHeroInfoSkinTpl self)
    {
        if (HeroSkinConfigCategory.Instance.Get(self.skin_id)?.gain is not { } gain) return;
        var windows = UIComponent.Instance;
        // The top page and the chosen skin are noted before the link opens, since both may be
        // different afterwards. If the top page is still the same and no shop was found, the
        // hero's window stays open.
        var page = UIComponent.Instance.Peak();
        var skin_id = self.skin_id;
        await UILinkHelper.Open(gain.type, gain);
        // A link can only name a part of the shop's main tab, and that sells no skins.
        var shop = gain.type == LinkType.Shop ? windows.GetOne<UIShopPage>() : null;
        if (shop != null) await shop.ShowSkin(skin_id);
        // The hero's window would cover the page that the link has led to.
        if (shop != null || windows.Peak() != page) await windows.CloseOne(nameof(UIHeroInfoWindow));
    }

    public static Task OnClickbtn_preview(this UIHeroInfoSkinTpl self)
    {
        var stage = self.detail_tpl.stage;
        // The two callbacks may run after this view is gone. UnWrap then gives null and they do
        // nothing, where a plain reference would reach into a disposed stage. The model is hidden
        // while the preview is open and shown again when it closes.
        EntityRef<UIHeroStageTpl> life = stage;
        return UIComponent.Instance.Open<UIHeroSkinPreviewWindow>(new UIHeroSkinPreviewWindow.OpenParam(
            stage.config!, self.skin_id, open_func: () => ShowModel(false), close_func: () => ShowModel(true)));

        void ShowModel(bool shown) => life.UnWrap?.obj_hero.Active = shown;
    }

    private static Task Choose(this UIHeroInfoSkinTpl self, int skin)
    {
        // A second tap on the hero's own look leads back from its evolved form.
        if (skin == self.skin_id && skin != 0) return Task.CompletedTask;
        // Only the view changes here; what the hero wears stays the same until the wear button is
        // used.
        self.skin_id = skin;
        return self._RefreshSkin();
    }

    private static Task _RefreshSkin(this UIHeroInfoSkinTpl self)
    {
        foreach (var item in self.tpls) item.Refresh(item.skin_cid == self.skin_id);
        // Exactly one of the three buttons shows: current for the worn look, wear for another that
        // can be worn, and link for the rest.
        var is_worn = self.hero.skin == self.skin_id;
        var can_wear = ShownHero.Heroes.CanWearSkin(self.hero.config.id, self.skin_id);
        self.btn_current.Active = is_worn;
        self.btn_wear.Node.Active = !is_worn && can_wear;
        self.btn_link.Node.Active = !is_worn && !can_wear;
        return self.detail_tpl.Open(self.hero.config, self.skin_id);
    }
}

public sealed partial class UIHeroInfoSkinTplLifeCycle : ATutorialLifeCycle<UIHeroInfoSkinTpl>
{
    public override async Task AwakeAfterBinding(UIHeroInfoSkinTpl self) =>
        self.detail_tpl = await self.ui.AddTpl<UIHeroSkinDetailTpl>(self.detail_node);
}
