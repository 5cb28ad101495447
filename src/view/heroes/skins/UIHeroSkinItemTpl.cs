/*
 * Draws one selectable skin cell and reports taps on it to its creator. BeforeShow passes the
 * parameters to the full Refresh, which stores the skin id and callback for later taps and then
 * sets marks, name and picture. The short Refresh changes the selection mark alone, so a creator
 * can move the selection without loading pictures again.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One look in the row of a hero's skins.</summary>
[UIAlias]
public sealed class UIHeroSkinItemTpl : Entity
{
    [Ref, Click] public Empty4Raycast btn_click;
    [Ref] public Node img_current;
    [Ref] public Node img_lock;
    [Ref] public Node img_select;
    [Ref] public Image img_skin;
    [Ref] public ImageSwapper img_quality;
    [Ref] public RedDot ige_reddot;
    [Ref("Text_name")] public Text text_name;

    public int skin_cid;
    public Func<int, Task> click_call_back;

    /// <param name="skin_cid">0 for the hero's own look.</param>
    public sealed record OpenParam(int hero_cid, int skin_cid, Func<int, Task> click_call_back, bool selected) : IUIParam;
}

public static class UIHeroSkinItemTplSystem
{
    public static Task Refresh(this UIHeroSkinItemTpl self, UIHeroSkinItemTpl.OpenParam param)
    {
        self.skin_cid = param.skin_cid;
        self.click_call_back = param.click_call_back;
        var hero = HeroConfigCategory.Instance.Get(param.hero_cid)!;
        var skin = HeroSkinConfigCategory.Instance.Get(param.skin_cid);
        var quality = skin?.quality ?? QualityType.Gray;
        // The red dot's group is the skin id as text, such as "1203" for skin 1203.
        self.ige_reddot.SetGroup($"{param.skin_cid}");
        self.Refresh(param.selected);
        self.img_current.Active = ShownHero.Heroes.GetHeroSkin(hero.id) == param.skin_cid;
        // The hero's own look has no row and is therefore never locked.
        self.img_lock.Active = skin != null && !ShownHero.Heroes.CanWearSkin(hero.id, skin.id);
        self.img_quality.Swap((int)quality - 1);
        self.text_name.Value = skin?.name ?? hero.name;
        self.text_name.Color = ColorUtils.GetColor(quality);
        return self.img_skin.ShowAsync(self, hero.GetAvatarPath(param.skin_cid));
    }

    public static void Refresh(this UIHeroSkinItemTpl self, bool select) => self.img_select.Active = select;

    public static async Task OnClickbtn_click(this UIHeroSkinItemTpl self)
    {
        AudioComponent.Play(SoundType.click_btn);
        // The id is copied before the await, because the callback may refresh this cell with
        // another skin. The red dot is then still updated for the skin that was tapped, and only
        // once the callback has finished.
        var skin = self.skin_cid;
        await self.click_call_back(skin);
        ShownHero.Heroes.UpdateSkinRedDot(skin);
    }
}

public sealed partial class UIHeroSkinItemTplLifeCycle : ATutorialLifeCycle<UIHeroSkinItemTpl, UIHeroSkinItemTpl.OpenParam>
{
    public override Task BeforeShow(UIHeroSkinItemTpl self, UIHeroSkinItemTpl.OpenParam param) => self.Refresh(param);
}
