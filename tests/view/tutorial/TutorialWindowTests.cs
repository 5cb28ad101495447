/*
 * Opens the tutorial's finish window, its gesture overlay and a few behaviour-tree nodes directly,
 * with no script running. Each test starts from GoHome, then waits through Finish for the opening
 * task before it reads the screen. ScreenPoint hands the gesture fixed screen coordinates, so the
 * hand's place can be compared with plain numbers.
 */
using System.Numerics;
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Framework.Behaviour;
using Zanpari.Model;
using State = Zanpari.Framework.Behaviour.Node.State;

namespace Zanpari.View.Tests;

/// <summary>What no script uses at present.</summary>
public sealed class TutorialWindowTests : RealGame
{
    [BothLanguages]
    public void The_result_shows_the_wave_and_its_rewards_and_leads_home()
    {
        GoHome();
        var group = RoomConfigCategory.Instance.Get(100001)!.wave_group;
        var waves = BattleWaveConfigCategory.Instance.GetLevelConfigs(group);
        // Reaching wave 2 must pick the config at index 1, reaching 12 the last of the group. The
        // title only names the picture.
        foreach (var (reached, rewarded, title) in new[] { (2, waves[1], "Fail_Title"), (12, waves[^1], "Success_Title") })
        {
            // From the hero page, the arrival at home after the tap is a real change.
            Finish(UI.ResetStack<UIHeroPage>());
            var window = Finish(UI.Open<UIBattleTutorialFinishWindow>(new UIBattleTutorialFinishWindow.OpenParam(group, reached)));
            Shot(title);
            Assert.Equal(($"{reached}", rewarded), (TextOf(window, "wave_txt"), window.config));
            Assert.Equal(rewarded.end_rewards.Count(), Rows<UIThingTpl>(window).Count);

            Tap(window, "Submit_Btn");
            Opened<UIHomePage>();
            Assert.False(UI.IsOpening<UIBattleTutorialFinishWindow>());
        }
    }

    [BothLanguages]
    public void The_gesture_glides_rests_and_starts_over()
    {
        GoHome();
        var (start, end) = (new ScreenPoint(200, 600), new ScreenPoint(520, 600));
        var overlay = Finish(UI.Open<UITutorialTopMove>(new UITutorialTopMove.OpenParam(
            start, end, MapDirection.Up, new(0, 160), new(560, 150), "coach-owl", "打不着了，拖动精灵到合适的位置吧".Text())));
        // After 1.1 seconds the hand rests at the end, x = 520. After 0.2 more it must have jumped
        // back, to within 100 of its start at 200.
        Play(1.1);
        Assert.Equal(520, Hand.PlaceOf(overlay.indicator_hand).X, 1f);
        Play(0.2);
        Assert.InRange(Hand.PlaceOf(overlay.indicator_hand).X, 200, 300);
        Shot("gesture");
    }

    [Fact]
    public void A_tree_opens_a_page_and_finds_it_open()
    {
        GoHome();
        // The class reached through Framework.Behaviour and the one the short name finds must
        // agree: Failure before the page opens, Success afterwards.
        SelectUINode[] questions = [new Framework.Behaviour.IfUIOpenedNode(), new IfUIOpenedNode()];
        foreach (var question in questions) question._ui_name = nameof(UIHeroPage);
        Assert.All(questions, question => Assert.Equal(State.Failure, Finish(question.Next())));

        Finish(new OpenUINode { _layer = UILayer.Page, _ui_name = nameof(UIHeroPage) }.Next());
        Assert.All(questions, question => Assert.Equal(State.Success, Finish(question.Next())));
        Assert.Equal(nameof(UIHeroPage), UI.Peak());
    }

    private sealed record ScreenPoint(float x, float y) : IPositionGetter
    {
        public Vector3 Get(Camera camera) => camera.ScreenToWorld(new Vector2(x, y));
    }
}
