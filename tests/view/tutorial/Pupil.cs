using System.Numerics;
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>A new player who does what the tutorials show, and no more than he must in between.</summary>
public abstract class Pupil : BattleGame
{
    /// <summary>What the hand has pointed at so far. A drag is "drag".</summary>
    protected readonly List<string> Followed = [];

    private int _pictures;

    /// <summary>Checks the screen and the lifted button at every step, and leaves a picture.</summary>
    protected bool Looks { get; set; }

    protected static UITutorialTop? Overlay => UI.GetOne<UITutorialTop>();
    protected static bool IsFreeAtHome => UI.IsOpening<UIHomePage>() && !TutorialMain.is_running && Overlay == null;

    /// <summary>The name of the lifted button, "drag", or null while the hand isn't there.</summary>
    protected static string? Pointed =>
        Overlay is { indicator_hand.ActiveInHierarchy: true } overlay ? overlay.clone_clickable?.Node.Name ?? "drag" : null;

    protected void FollowUntil(Func<bool> done)
    {
        for (var start = Time.Real; !done(); Play(0.2))
        {
            Assert.True(Time.Real - start < 400 && Followed.Count < 30,
                $"stuck after {string.Join(' ', Followed)}\n{string.Join('\n', Logged.Errors)}");
            if (Pointed != null) FollowHand();
            else if (Overlay is { msg_close_btn.Node.Active: true } narration) Read(narration);
            else if (Overlay is not ({ bg_black.Active: true } or { bg_white.Active: true })) PlayAlone();
            else if (Overlay is { fx_ui_lockglow.Active: true } && Looks) SavePicture($"unlock-{_pictures:00}-{Say("zh", "en")}");
        }
    }

    /// <summary>Leaves whatever is open for the home page.</summary>
    protected static UIHomePage ReturnHome()
    {
        if (!UI.IsOpening<UIHomePage>()) Finish(UI.ResetStack<UIHomePage>());
        Play(1);
        CloseWindows();
        return Opened<UIHomePage>();
    }

    protected void WinChapter() => EndChapter(BattleWaveStage.Success);
    protected void LoseChapter() => EndChapter(BattleWaveStage.MaxMonsterFailed);

    /// <summary>Starts the chosen chapter, and ends it without the fight.</summary>
    private void EndChapter(BattleWaveStage end)
    {
        Tap(ReturnHome(), "Btn_match");
        Opened<UIBattlePage>();
        Battle.stage = end;
        var result = Opened<UIBattleStandaloneFinishWindow>();
        Play(1);
        Finish(result.OnClickClose_Btn());
    }

    private void FollowHand()
    {
        var overlay = Overlay!;
        Followed.Add(Pointed!);
        Play(0.5);
        Look(Pointed!);
        if (Looks && overlay.clone_clickable is { } lifted) AssertTakesTapsAllOver(lifted.Node);
        if (Pointed == "drag") Drag(Hand.PlaceOf(overlay.empty_button.Node), Hand.PlaceOf(overlay.empty_button2.Node));
        else Hand.Click(overlay.indicator_hand);
    }

    /// <summary>A player needn't hit the middle, and what is written or drawn on the button is part of it.</summary>
    private static void AssertTakesTapsAllOver(Node lifted)
    {
        var place = Camera.For(lifted)!.Project(lifted);
        var box = lifted.Rect;
        for (var i = 0; i < 256; i++)
            Assert.Equal(lifted, Receiver(place[box.Min + box.Size * new Vector2(i % 16 + 0.5f, i / 16 + 0.5f) / 16], lifted));
    }

    private void Read(UITutorialTop overlay)
    {
        Until(() => overlay.text_bubble_tips.Reveal == 1);
        // They show and hide without their templates' knowledge.
        var banners = All<UIBattleMissionTipTpl>(hidden_too: true).ConvertAll(static tip => tip.ui.gameobject);
        Assert.DoesNotContain(banners, banner => banner.ActiveInHierarchy && Seen(banner).Overlaps(Seen(overlay.indicator_bubble)));
        // One that fades would be too pale for a picture.
        Until(() => !banners.Exists(static banner => banner.ActiveInHierarchy));
        Look("story");
        Hand.Click(overlay.indicator_bubble);
        Play(0.5);
    }

    private static Box Seen(Node node) => Camera.For(node)!.Project(node).Around(node.Rect);

    private void Look(string step)
    {
        _pictures++;
        if (Looks) Shot($"{_pictures:00}-{step}");
    }

    private static void PlayAlone()
    {
        if (UI.GetOne<UIBattleSelectWindow>() is { } cards)
        {
            Hand.Click(cards.card_1);
            Play(0.2);
            if (cards is { IsDisposed: false, has_submit: false, submit_btn.Node.Active: true }) Hand.Click(cards.submit_btn.Node);
        }
        else if (UI.IsOpening<UICommonRewardWindow>() || UI.IsOpening<UICommonLevelUpRewardWindow>()
            || UI.IsOpening<UICommonSpecialRewardWindow>())
            Hand.Click(new Vector2(360, 60));
        else if (UI.GetOne<UIBattleStandaloneFinishWindow>() is { } result)
        {
            if (Overlay == null) Hand.Click(result.close_btn.Node);
        }
        // The second battle leaves the summoning to him.
        else if (Room.Instance is { room_id: FirstChapter + 1, is_over: false } && Own.SummonHero_Enable()
            && Own.GetHeroCount() < (Overlay == null ? 20 : 5))
            Hand.Click(Page.summon_btn.Node);
    }
}
