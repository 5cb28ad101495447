/*
 * Runs the artifact dig on the shop page, from the box counts on the buttons to the reward window.
 * A paid dig goes through Dig, which checks the boxes, and a free one through OnClickbtn_FreeDig,
 * which checks the day's limit and the advert; both end in _ArtifactDigHandle. That method asks
 * ArtifactComponent for the draw, plays the animation, shows the rewards and redraws the dig area.
 * Separately, Timer counts down to the next refresh of the free digs and fetches the data when the
 * time is up.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

// The ruin on the main tab, where artifacts are dug.
public static partial class UIShopPageSystem
{
    /// <summary>
    /// Read anew on every use, so a dig or a money change is seen without any cached count to
    /// update.
    /// </summary>
    private static long Boxes => ThingUtil.GetUserCount(ThingType.Money, (int)MoneyType.ArtifactBox);

    private static ArtifactComponent Artifacts => ArtifactComponent.Instance;

    /// <summary>
    /// With 7 boxes the costs read "7/1" and "7/10", and just the ten-dig button turns grey. Dig
    /// repeats the count check itself, so the rule does not rest on the grey look.
    /// </summary>
    public static void _UpdateArtifactCostView(this UIShopPage self)
    {
        self.artifact_cost_tpl.UpdateView($"{Boxes}/1", Boxes >= 1);
        self.artifact_tencost_tpl.UpdateView($"{Boxes}/10", Boxes >= 10);
        self.btn_dig.ShowGrey(Boxes < 1);
        self.btn_tendig.ShowGrey(Boxes < 10);
    }

    public static void _UpdateArtifactDigView(this UIShopPage self)
    {
        self._UpdateArtifactCostView();
        // Free digs are paid by adverts, and the game shows none.
        self.btn_freedig.Node.Active = self.obj_freedigmask.Active = false;
    }

    public static Task OnClickbtn_Dig(this UIShopPage self) => self.Dig(1);

    public static Task OnClickbtn_TenDig(this UIShopPage self) => self.Dig(10);

    public static async Task OnClickbtn_FreeDig(this UIShopPage self)
    {
        var left = GlobalConfigCategory.Single.artifact_ad_free_count - Artifacts.Day_Free_Count;
        if (left < 1) UIUtils.AutoAlert(LocalizeKey.artifact_ad_unenough);
        else if (await self.EarnByAd(RewardAds.Dig)) await self._ArtifactDigHandle(is_ad: true, 1);
    }

    public static Task OnClickbtn_rate(this UIShopPage self) => UIComponent.Instance.Open<UIArtifactDigProbabilityWindow>();

    /// <summary>What is dug is shown even if the player has left the page meanwhile.</summary>
    public static async Task _ArtifactDigHandle(this UIShopPage self, bool is_ad, int count)
    {
        // A null result skips the animation and the rewards, but the dig area below is still
        // redrawn.
        if (await Artifacts.Dig(is_ad, count) is { } drawn)
        {
            // The page may be disposed during any of these awaits, so it is checked here and again
            // before the last redraw. The animation is awaited so that the reward window opens
            // after it.
            if (!self.IsDisposed) await self.Rummage();
            var rewards = ThingParamUtil.Merge(drawn.SelectMany(RewardsOf), force_merge_artifact: true);
            await ThingUtil.ShowReawrdWindow(rewards);
            RewardAds.Report(RewardAds.Dig, RewardAds.Rewarded, rewards);
        }
        if (!self.IsDisposed) self._UpdateArtifactDigView();
    }

    /// <summary>Each second waits for the one before, so that only one fetch is ever under way.</summary>
    public static Task Timer(this UIShopPage self) => self.ui.Latest(self.txt_freerefresh, async token =>
    {
        while (!token.IsCancellationRequested)
        {
            await self._UpdateFreeRefreshTime(token);
            await Wait.Seconds(1, token);
        }
    });

    private static async Task _UpdateFreeRefreshTime(this UIShopPage self, CancellationToken token)
    {
        var left = Artifacts.Ad_Refresh_Time - TimeUtil.Now();
        // The text is written just while it is visible, but the time is checked either way, so the
        // data is also fetched while the skins tab is open.
        if (self.txt_freerefresh.Node.ActiveInHierarchy) self.txt_freerefresh.Value = left < 1 ? "" : TimeUtil.GetColdDownText(left);
        if (left >= 1) return;
        // Reached when less than 1 is left. The page can close during this fetch, hence the token
        // test before the redraw.
        await Artifacts.CheckData(false);
        if (!token.IsCancellationRequested) self._UpdateArtifactDigView();
    }

    private static Task Dig(this UIShopPage self, int count)
    {
        if (Boxes >= count) return self._ArtifactDigHandle(false, count);
        UIUtils.AutoAlert(LocalizeKey.artifact_box_unenough);
        return Task.CompletedTask;
    }

    private static async Task Rummage(this UIShopPage self)
    {
        var flask = self.obj_artifactanim;
        flask.Active = true;
        AudioComponent.Play(SoundType.outgame_relic_shake);
        AudioComponent.Play(SoundType.outgame_relic_shake_vox);
        // The animation's length is multiplied by 1000 for the wait: 1.5 becomes 1500. The flask
        // can be destroyed in that time, so it is tested before it is hidden.
        await self.ui.Stays((int)(flask.Get<Animator>()!.Length * 1000));
        if (!flask.Destroyed) flask.Active = false;
        AudioComponent.Play(SoundType.outgame_relic_appear);
    }

    /// <summary>An artifact that has all its stars comes as its replacement.</summary>
    private static IEnumerable<ThingParam> RewardsOf(int pool_row)
    {
        // The pattern needs at least one reward, so an unknown row or an empty one yields nothing.
        if (RewardPoolConfigCategory.Instance.Get(pool_row) is not { reward: [var first, ..] } row) return [];
        // The row's first reward decides for the whole row. If the top star level is 5 and the
        // player's artifact is at 5, the single replacement is returned in place of the full
        // reward list.
        var is_complete = ArtifactConfigCategory.Instance.Get(first.GetThingId()) is { } artifact
            && Artifacts.GetArtifactStarLevel(artifact.id)
                >= ArtifactStarLevelUpgradeConfigCategory.Instance.GetQualityMaxStarLevel(artifact.quality);
        return is_complete ? [ArtifactConfigCategory.Instance.Get(first.GetThingId())!.max_star_level_replace!] : row.reward;
    }
}
