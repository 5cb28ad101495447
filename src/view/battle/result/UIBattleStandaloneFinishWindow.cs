/*
 * Presents the outcome of a standalone battle and offers ways to other pages. BeforeShow draws
 * what is known locally, then waits for the settlement task that BattleWaveStageChange_Settlement
 * stores in StandaloneComponent, so that field must be set before the window opens. ShowSettled
 * draws the part that depends on the answer. It runs once if the answer is there in time;
 * otherwise it runs first with NetError and again when the answer comes.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The result of a chapter. It waits for the server's answer, and closes with the battle page.</summary>
[UIAlias]
public sealed class UIBattleStandaloneFinishWindow : Entity
{
    [Ref("Close_Btn"), Click] public Button close_btn;
    [Ref("Hero_Btn"), Click] public ButtonLock hero_btn;
    [Ref("Artifact_Btn"), Click] public ButtonLock artifact_btn;
    [Ref("Talent_Btn"), Click] public ButtonLock talent_btn;
    [Ref("Power_Btn"), Click] public Button power_btn;
    [Ref("Ad_Btn"), Click] public Button ad_btn;
    [Ref("AD_Count")] public Text ad_count;
    [Ref("x2_Txt")] public Node x2_txt;
    [Ref("Success_Title")] public Node success_title;
    [Ref("Success_Effect")] public Node success_effect;
    [Ref("Fail_Title")] public Node fail_title;
    [Ref("Fail_Effect")] public Node fail_effect;
    [Ref] public Node star_1;
    [Ref] public Node star_2;
    [Ref] public Node star_3;
    [Ref] public Node reward_root;
    /// <summary>
    /// Takes the place of the rewards as long as the settlement hasn't succeeded.
    /// </summary>
    [Ref] public Text unsettled_txt;
    [Ref] public Text wave_txt;

    /// <summary>
    /// room_cfg_id is the key of both the chapter's config and the room's config.
    /// </summary>
    public sealed record OpenParam(int passed_wave, int room_cfg_id, bool success) : IUIParam;
}

public static class UIBattleStandaloneFinishWindowSystem
{
    /// <summary>Doubling the rewards for an advertisement isn't on offer at present, whatever is left of the day's views.</summary>
    public static void RefreshAD(this UIBattleStandaloneFinishWindow self)
    {
        self.ad_count.Value = string.Format("今日剩余: {0}/3".Text(), StandaloneComponent.Instance.ad_count);
        self.ad_btn.Node.Active = false;
    }

    public static async Task OnClickAd_Btn(this UIBattleStandaloneFinishWindow self)
    {
        // Hidden before the first await, so that a second tap can't start another view meanwhile.
        self.ad_btn.Node.Active = false;
        var skips_ads = MonthCardComponent.Instance.IfMonthCardUnlock(MonthCardType.VideoCard);
        // With the month card the advertisement is skipped, but the view is still registered with
        // StandaloneComponent below.
        if (!skips_ads && !await U8SDKManager.WatchAD()) return;
        // The window may have closed during either wait, so it is checked before its nodes are
        // touched.
        if (!await StandaloneComponent.Instance.WatchAD() || self.IsDisposed) return;
        self.x2_txt.Active = true;
        self.RefreshAD();
    }

    public static Task OnClickClose_Btn(this UIBattleStandaloneFinishWindow self) => UIComponent.Instance.ResetStack<UIHomePage>();

    public static Task OnClickHero_Btn(this UIBattleStandaloneFinishWindow self) => UIComponent.Instance.ResetStack<UIHeroPage>();

    public static Task OnClickArtifact_Btn(this UIBattleStandaloneFinishWindow self) =>
        UIComponent.Instance.ResetStack<UIArtifactPage>();

    public static async Task OnClickTalent_Btn(this UIBattleStandaloneFinishWindow self)
    {
        // The home page has to be in place first, as the link is opened from there.
        await UIComponent.Instance.ResetStack<UIHomePage>();
        await UILinkHelper.Open(LinkType.TrainerTalent);
    }

    // It is hidden and leads nowhere.
    public static void OnClickPower_Btn(this UIBattleStandaloneFinishWindow self) { }
}

public sealed partial class UIBattleStandaloneFinishWindowLifeCycle
    : ATutorialLifeCycle<UIBattleStandaloneFinishWindow, UIBattleStandaloneFinishWindow.OpenParam>
{
    public override async Task BeforeShow(UIBattleStandaloneFinishWindow self, UIBattleStandaloneFinishWindow.OpenParam param)
    {
        var (passed_wave, chapter_id, success) = param;
        var chapter = BattleStandloneConfigCategory.Instance.Get(chapter_id)!;
        // A victory gives all three stars whatever the wave. After a defeat each star needs its
        // own wave: with boxes at 10, 20 and 30, passing wave 20 lights two stars and passing wave
        // 19 lights one.
        self.star_1.Active = success || passed_wave >= chapter.box1_wave;
        self.star_2.Active = success || passed_wave >= chapter.box2_wave;
        self.star_3.Active = success || passed_wave >= chapter.box3_wave;
        self.success_title.Active = self.success_effect.Active = success;
        self.fail_title.Active = self.fail_effect.Active = !success;
        self.wave_txt.Value = $"{passed_wave}";
        // Only a completed advertisement view turns this on.
        self.x2_txt.Active = false;

        var settlement = StandaloneComponent.Instance.settlement;
        // The wait may end before the settlement does, which is why IsCompleted is asked
        // afterwards.
        await NetworkHelper.WaitForResult(settlement);
        if (self.IsDisposed) return;
        self.RefreshAD();
        // The task is complete here, so awaiting it only takes out its code.
        if (settlement.IsCompleted) await ShowSettled(self, param, await settlement);
        else
        {
            // Shows the window as unsettled instead of holding it back. ShowLater isn't awaited,
            // since BeforeShow would otherwise last until the server answers.
            await ShowSettled(self, param, ResultCode.NetError);
            ShowLater().ForgetLog("[UI]");
        }

        async Task ShowLater()
        {
            var code = await settlement;
            // The answer may come after the player has left, and then there is nothing to redraw.
            if (!self.IsDisposed) await ShowSettled(self, param, code);
        }
    }

    /// <summary>
    /// Safe to repeat for the same window: each text and the whole reward row are set anew, so a
    /// later success replaces the unsettled notice with the rewards.
    /// </summary>
    private static Task ShowSettled(UIBattleStandaloneFinishWindow self, UIBattleStandaloneFinishWindow.OpenParam param, ResultCode code)
    {
        // The menu's tabs come after so many battles, lost ones included, and the buttons lead to the same pages.
        if (TutorialMain.has_brought_shop) self.artifact_btn.Unlock();
        if (UIMainMenuTplSystem.has_trainer) self.talent_btn.Unlock();
        // This very battle may be the one that opens them.
        foreach (var button in (ButtonLock[])[self.hero_btn, self.artifact_btn, self.talent_btn]) button.Refresh();
        var is_settled = code == ResultCode.Success;
        self.unsettled_txt.Node.Active = !is_settled;
        // A code that counts as taken says that the submission failed and brought no rewards;
        // another says that they follow once the connection is back. On success the text is set
        // too, but hidden.
        self.unsettled_txt.Value = UnsentResults.IsTaken(code)
            ? "战斗结果提交失败，没有收到奖励".Text()
            : "暂时连不上服务器，恢复连接后会自动补发奖励".Text();
        // The rewards are worked out from the local configs, not from the server's answer, which
        // decides only whether they are shown.
        var wave_group = RoomConfigCategory.Instance.Get(param.room_cfg_id)!.wave_group;
        var award = BattleWaveConfigCategory.Instance.GetAwardByPassedWave(wave_group, param.passed_wave, param.success);
        return self.ui.ReplaceTpls<UIThingTpl>(self.reward_root, is_settled ? award?.end_rewards ?? [] : []);
    }
}
