/*
 * Opens, switches and folds the page's panel, and shows the icon of the worn ball. `cur_tab` holds
 * the state, with `NONE` meaning folded. `OpenTab` and `Fold` are the ways the taps change it, and
 * both then call `UpdateTab`, which brings marks, height and tab contents into line with it.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using static Zanpari.View.UITrainerNewPage;

namespace Zanpari.View;

/// <summary>The panel that folds, and its tabs.</summary>
public static partial class UITrainerNewPageSystem
{
    private const float PanelHeight = 1030, FoldSeconds = 0.5f;

    public static async Task UpdateTab(this UITrainerNewPage self, bool need_anim)
    {
        // Copied once, so that the switching and the refresh after the awaits concern the same tab
        // even if `cur_tab` changes meanwhile.
        var tab = self.cur_tab;
        var is_open = self.cur_tab != TarinerTabType.NONE;
        self.img_ball_select.Node.Active = tab == TarinerTabType.SPRITE_BALL;
        self.img_talent_select.Node.Active = tab == TarinerTabType.TALENT;
        self.img_skill_select.Node.Active = tab == TarinerTabType.SKILL;

        // Ends a running fold before the size is set again, so that two tweens don't drive the
        // panel at once.
        Tweens.Kill(self.func_panel, complete: true);
        var size = self.func_panel.SizeDelta with { Y = is_open ? PanelHeight : 0 };
        // A folding panel has to stay visible while it shrinks from 1030 to 0. The callback below
        // hides it after the half second.
        self.func_view.Active = is_open || need_anim;
        // Not awaited, so the tab's content loads while the panel is still moving.
        if (need_anim) _ = self.func_panel.SizeTo(size, FoldSeconds).Then(() => self.func_view.Active = is_open);
        else self.func_panel.SizeDelta = size;
        // Folding leaves the tab panels as they are. They are switched at the next opening.
        if (!is_open) return;

        // The talent panel draws itself when it appears.
        var talents_were_shown = self.talent_panel.has_show;
        await Task.WhenAll(
            Switch(self.sprite_ball_panel, TarinerTabType.SPRITE_BALL), Switch(self.talent_panel, TarinerTabType.TALENT),
            Switch(self.skill_panel, TarinerTabType.SKILL));
        if (tab == TarinerTabType.SPRITE_BALL) await self.sprite_ball_panel.Refresh();
        else if (tab == TarinerTabType.SKILL) await self.skill_panel.Refresh();
        else if (talents_were_shown) await self.talent_panel.Refresh();

        // Activates the panel whose type matches the tab and deactivates the others.
        Task Switch(Entity panel, TarinerTabType own) =>
            own == tab ? UIComponent.Instance.Active(panel.ui) : UIComponent.Instance.Deactive(panel.ui);
    }

    public static Task UpdateSpriteBallIcon(this UITrainerNewPage self)
    {
        // Without a row for the worn ball the placeholder is shown in place of the icon.
        var ball = SpriteBallConfigCategory.Instance.Get(TrainerViews.Balls.cur_ball_id);
        self.img_ball_icon.Node.Active = ball != null;
        self.img_ball_icon_none.Node.Active = ball == null;
        return self.img_ball_icon.ShowAsync(self, ball?.icon);
    }

    public static Task OnClickbtn_ball(this UITrainerNewPage self) =>
        self.OpenTab(TarinerTabType.SPRITE_BALL, SpriteBallCommand.CheckInitialize);

    public static Task OnClickbtn_talent(this UITrainerNewPage self) =>
        self.OpenTab(TarinerTabType.TALENT, () => TrainerViews.Talents.CheckData(true));

    public static Task OnClickbtn_skill(this UITrainerNewPage self) => self.OpenTab(TarinerTabType.SKILL, async () =>
    {
        // The skill tab draws from both the outfits' skills and the slots, so both sets of data
        // must be there before it opens.
        await TrainerSkinCommand.CheckInitialize();
        await TrainerSkillCommand.CheckInitialize();
    });

    public static Task OnClickbtn_hide(this UITrainerNewPage self) => self.Fold();

    /// <summary>A tap beside tip and panel closes them, and is silent if neither is open.</summary>
    public static Task OnClickbtn_swipe(this UITrainerNewPage self)
    {
        if (self.skill_tip_node.Active || self.cur_tab != TarinerTabType.NONE) AudioComponent.Play(SoundType.click_btn);
        return self.Fold();
    }

    public static Task OnClickbtn_Artifact(this UITrainerNewPage self) => UILinkHelper.Open(LinkType.Artifact);

    /// <param name="load">Fetches what the tab shows, in case the page failed to.</param>
    private static async Task OpenTab(this UITrainerNewPage self, TarinerTabType tab, Func<Task> load)
    {
        self.HideTip();
        if (self.cur_tab == tab) return;
        // `cur_tab` changes only after this, so a load that throws leaves the present tab
        // standing.
        await load();
        if (self.IsDisposed) return;
        // Read after the load, since the panel may have been folded or opened during the wait.
        // Going from one tab to another keeps the height and needs no animation.
        var was_folded = self.cur_tab == TarinerTabType.NONE;
        self.cur_tab = tab;
        await self.UpdateTab(was_folded);
    }

    private static Task Fold(this UITrainerNewPage self)
    {
        self.HideTip();
        // Already folded, so no tween is started for a panel of height 0.
        if (self.cur_tab == TarinerTabType.NONE) return Task.CompletedTask;
        self.cur_tab = TarinerTabType.NONE;
        return self.UpdateTab(true);
    }
}
