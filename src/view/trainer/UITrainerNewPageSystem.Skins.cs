/*
 * Draws the outfit part of the trainer page and handles its taps and swipes. The shared state is
 * `view_skin_id`: the arrows and swipes change it through `Step`, and `UpdateSkin` corrects it and
 * then redraws everything from the tables and `TrainerViews`. Activating and wearing go through
 * `Ask`, which waits for the request and then redraws in the same way. `has_skill` is written by
 * each drawing of an outfit and read by the tap on the skill icon, so drawing has to come first.
 */
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The carousel of outfits.</summary>
public static partial class UITrainerNewPageSystem
{
    private static TrainerSkinConfigCategory Table => TrainerSkinConfigCategory.Instance;

    /// <summary>
    /// Passes false so that the panel takes its size at once, without the folding animation.
    /// </summary>
    public static Task Refresh(this UITrainerNewPage self) =>
        Task.WhenAll(self.UpdateSkin(), self.UpdateTab(false), self.UpdateSpriteBallIcon());

    /// <summary>The tabs look after themselves.</summary>
    public static Task ShowAgain(this UITrainerNewPage self) => Task.WhenAll(self.UpdateSkin(), self.UpdateSpriteBallIcon());

    /// <summary>
    /// Draws the viewed outfit, at first the worn one, and the arrows. An arrow's dot stands for all outfits on its side.
    /// </summary>
    public static Task UpdateSkin(this UITrainerNewPage self)
    {
        self.HideTip();
        // Falls back from the viewed outfit to the worn one and then to the table's first, so an
        // id without a row, such as a 0 left by an empty table, is replaced here.
        var skin = Table.Get(self.view_skin_id) ?? Table.Get(TrainerViews.Skins.cur_skin_id) ?? Table.GetAll().Values.FirstOrDefault();
        // Stored before the arrows are drawn, because `SkinsTo` compares every id with this field.
        self.view_skin_id = skin?.skin_id ?? 0;
        foreach (var (arrow, dot, side) in new[] { (self.btn_prev, self.img_prev_reddot, -1), (self.btn_next, self.img_next_reddot, 1) })
        {
            arrow.Interactable = self.SkinsTo(side).Any();
            // Only outfits with an item can light the dot. One at star 2 is asked for step 3, and
            // a missing step fails the pattern just as one without copies does.
            dot.Node.Active = self.SkinsTo(side).Any(other =>
                TrainerViews.Skins.GetItem(other.skin_id) is { } item && StarStep.Of(other, item.star_level + 1) is { has_copies: true });
        }
        return skin == null ? Task.CompletedTask : self._UpdateViewSkin(skin);
    }

    public static Task OnClickbtn_next(this UITrainerNewPage self) => self.Step(1);
    public static Task OnClickbtn_prev(this UITrainerNewPage self) => self.Step(-1);

    /// <summary>A finger has pushed the outfit away.</summary>
    internal static Task Swipe(this UITrainerNewPage self, int side)
    {
        // Tested before `Step` moves the view, so a swipe past the last outfit makes no sound.
        if (self.SkinsTo(side).Any()) AudioComponent.Play(SoundType.click_btn);
        return self.Step(side);
    }

    /// <summary>
    /// Activation is the upgrade to star 1. The request is already started when `Ask` receives it.
    /// </summary>
    public static Task OnClickbtn_activate(this UITrainerNewPage self) =>
        self.Ask(TrainerSkinCommand.UpgradeSkinStarLevel(self.view_skin_id, 1));

    public static Task OnClickbtn_dress(this UITrainerNewPage self) => self.Ask(TrainerSkinCommand.DressSkin(self.view_skin_id));

    public static async Task OnClickbtn_starup(this UITrainerNewPage self)
    {
        self.HideTip();
        // An item without `level_config` ends the tap silently, before the check for the top star,
        // so that alert is kept for outfits that have a level.
        if (TrainerViews.Skins.GetItem(self.view_skin_id) is not { level_config: not null } item) return;
        if (StarStep.Of(item.config, item.star_level + 1) == null) UIUtils.AutoAlert(LocalizeKey.already_max_level);
        else await UIComponent.Instance.Open<UITrainerSkinStarUpWindow>(new UITrainerSkinStarUpWindow.OpenParam(item));
    }

    /// <summary>
    /// Relies on `has_skill` from the last drawing, so an outfit without a skill opens no tip.
    /// </summary>
    public static void OnClickbtn_skill_icon(this UITrainerNewPage self) => self.skill_tip_node.Active = self.has_skill;
    public static void OnClickbg_btn(this UITrainerNewPage self) => self.skill_tip_tpl.Dismiss();

    private static void HideTip(this UITrainerNewPage self) => self.skill_tip_node.Active = false;

    /// <summary>The outfits before (-1) or after (1) the viewed one, the nearest first. Their ids may have gaps.</summary>
    private static IEnumerable<TrainerSkinConfig> SkinsTo(this UITrainerNewPage self, int side) =>
        Table.GetAll().Values.Where(skin => Math.Sign(skin.skin_id - self.view_skin_id) == side).OrderBy(skin => side * skin.skin_id);

    private static Task Step(this UITrainerNewPage self, int side)
    {
        // Sorting by side times id puts the nearest first both ways. With ids 101, 103 and 107 and
        // 107 viewed, side -1 gives the keys -103 and -101, so 103 is next. With nothing on that
        // side the id stays and the same outfit is redrawn.
        self.view_skin_id = self.SkinsTo(side).FirstOrDefault()?.skin_id ?? self.view_skin_id;
        return self.UpdateSkin();
    }

    private static async Task Ask(this UITrainerNewPage self, Task request)
    {
        self.HideTip();
        await request;
        // The page may have been closed during the request, and its nodes must not be touched
        // then.
        if (!self.IsDisposed) await self.UpdateSkin();
    }

    /// <summary>An outfit that isn't activated yet shows what its first star would bring.</summary>
    private static Task _UpdateViewSkin(this UITrainerNewPage self, TrainerSkinConfig skin)
    {
        var star = TrainerViews.Skins.GetItem(skin.skin_id)?.star_level ?? 0;
        // Without a step for the current star, the step for star 1 supplies the attribute and
        // skill text.
        var shown = StarStep.Of(skin, star) ?? StarStep.Of(skin, 1);
        var next = StarStep.Of(skin, star + 1);
        var is_active = star > 0;
        var is_worn = skin.skin_id == TrainerViews.Skins.cur_skin_id;
        self.img_glow.ShowQuality(skin.quality);
        self.star_tpl.Refresh(star);
        self.txt_trainer_name.Value = $"{LocalizeKey.TRAINER_NAME_TXT}{skin.name}";
        self.label_attr.Node.Active = shown is { attr: not "" };
        self.txt_attr_detail.Value = shown?.attr ?? "";

        // Kept in the field as well, for the later tap on the icon.
        self.img_skill_icon.Node.Active = self.has_skill = shown?.skill != null;
        var skill_state = is_active ? LocalizeKey.TRAINER_ACTIVE_SKILL_LABLE : LocalizeKey.TRAINER_UNACTIVE_SKILL_LABLE;
        self.label_skill.Value = self.has_skill ? $"{skill_state}" : "";
        self.skill_tip_tpl.Refresh(shown?.skill);

        // Before activation only the activate button shows. Afterwards the star button shows,
        // together with either the dress button or the worn mark.
        self.btn_activate.Node.Active = !is_active;
        self.btn_starup.Node.Active = is_active;
        self.btn_dress.Node.Active = is_active && !is_worn;
        self.img_dressed.Node.Active = is_active && is_worn;
        self.btn_starup.Dim(next == null);
        self.img_active_reddot.Node.Active = self.img_starup_reddot.Node.Active = next is { has_copies: true };
        // The `??` binds tighter than the conditional, so an active outfit has no price at all.
        // Otherwise the special cost wins and the common one is used only where it is null. No
        // price hides the cost and leaves the button ungreyed.
        var price = is_active ? null : next?.special_cost ?? next?.common_cost;
        self.tpl_active_cost.Active = price != null;
        self.btn_activate.ShowGrey(price != null && !ThingUtil.CheckThingEnough(price));
        return Task.WhenAll(
            self.img_trainer.ShowAsync(self, skin.big_img), self.img_trainer_small.ShowAsync(self, skin.small_img),
            self.img_skill_icon.ShowAsync(self, shown?.skill?.icon), self.active_cost_tpl.UpdateView(price));
    }
}
