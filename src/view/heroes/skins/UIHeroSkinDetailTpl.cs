/*
 * Fills a panel about one look of a hero: background, stage, texts and the skill that a skin
 * brings. Open(skin) finds the hero and passes on to Open(hero, skin), which sets what is the same
 * for each form and leaves the rest to _RefreshBecome. The stage keeps the id of the shown skin,
 * and _RefreshBecome reads it back from there, both during Open and when the stage calls
 * on_change. AwakeAfterBinding has to build the stage before Open can run.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One look of a hero: the hero in it, and what the skin brings. The hero's own look tells its story instead.</summary>
[UIAlias]
public sealed class UIHeroSkinDetailTpl : Entity
{
    [Ref] public Animator fx_ui_icon;
    [Ref] public Image img_bg;
    [Ref] public Image img_hero;
    [Ref] public Image img_skill_icon;
    [Ref] public Node img_skill_node;
    [Ref] public ImageSwapper img_skin_name;
    [Ref] public Node origin_node;
    [Ref] public Node other_node;
    [Ref] public Node stage_node;
    [Ref("Text_collect_des")] public Text text_collect_des;
    [Ref("Text_name")] public Text text_name;
    [Ref("Text_skin_desc")] public Text text_skin_desc;
    [Ref("Text_skin_name")] public Text text_skin_name;
    [Ref] public Text txt_story;

    public UIHeroStageTpl stage;
}

public static class UIHeroSkinDetailTplSystem
{
    /// <summary>Shows a skin on its hero. An unknown one changes nothing.</summary>
    public static Task Open(this UIHeroSkinDetailTpl self, int skin) =>
        HeroSkinConfigCategory.Instance.Get(skin) is { } row ? self.Open(row.hero_cid_ref!, skin) : Task.CompletedTask;

    /// <param name="skin">0 for the hero's own look.</param>
    public static Task Open(this UIHeroSkinDetailTpl self, HeroConfig hero, int skin)
    {
        var row = HeroSkinConfigCategory.Instance.Get(skin);
        self.fx_ui_icon.Node.Active = hero.rare == UnitRare.Mythic;
        // The swapper counts from one below the quality value. Without a row, Gray stands in, just
        // as the hero's name and the global background do.
        self.img_skin_name.Swap((int)(row?.quality ?? QualityType.Gray) - 1);
        self.text_skin_name.Value = row?.name ?? hero.name;
        // Arguments are evaluated from left to right, so stage.Show has started before
        // _RefreshBecome reads stage.skin_id. In the other order the texts could follow the skin
        // shown before.
        return Task.WhenAll(
            self.img_bg.ShowAsync(self, row?.bg ?? GlobalConfigCategory.Single.skin_origin_bg),
            self.stage.Show(hero.BaseForm(), skin),
            self._RefreshBecome(hero.BaseForm()));
    }

    internal static Task _RefreshBecome(this UIHeroSkinDetailTpl self, HeroConfig form)
    {
        var row = HeroSkinConfigCategory.Instance.Get(self.stage.skin_id);
        var suit = form.Suit(self.stage.skin_id);
        self.origin_node.Active = row == null;
        self.other_node.Active = row != null;
        // Without a row this compares null with false, which is false, so the hero's own look
        // shows no skill node.
        self.img_skill_node.Active = row?.HideSkillNode(form) == false;
        self.text_name.Value = form.name;
        self.txt_story.Value = form.story;
        self.text_collect_des.Value = row?.collect_desc ?? "";
        self.text_skin_desc.Value = suit?.skill_desc ?? "";
        return Task.WhenAll(
            self.img_hero.ShowAsync(self, form.GetAvatarPath(self.stage.skin_id)), self.img_skill_icon.ShowAsync(self, suit?.skill_icon));
    }
}

public sealed partial class UIHeroSkinDetailTplLifeCycle : ATutorialLifeCycle<UIHeroSkinDetailTpl>
{
    public override async Task AwakeAfterBinding(UIHeroSkinDetailTpl self)
    {
        self.stage = await self.ui.AddTpl<UIHeroStageTpl>(self.stage_node);
        self.stage.on_change = self._RefreshBecome;
    }
}
