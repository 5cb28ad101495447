/*
 * Sends the UI through many random walks and checks that it comes to rest after each. Take starts
 * a step without waiting for the ones before, while Dawdle delays or breaks the hooks. Rest then
 * plays frames until the tasks are done, CheckScreen looks at the result, and a clean-up must
 * bring back the state from before the first walk. Steps and hooks draw from one Random seeded
 * with the walk's number, so one more draw anywhere changes the rest of that walk.
 */
using Xunit;
using Zanpari.Engine;

namespace Zanpari.Framework.Tests;

/// <summary>
/// An impatient player in a slow game: pages, windows and rows come and go before others are there, and now and then a handler fails.
/// A failure names the walk by its number, so it can be taken again.
/// </summary>
public sealed class WildWalkTests : UIWorld
{
    private const int Walks = 100, Steps = 30;

    private static readonly string[] Turns =
    [
        .. from window in new[] { "home", "shop", "pop", "row" }
           from turn in new[] { "awake", "before show", "after show", "before hide", "after hide" }
           select $"{window} {turn}",
    ];

    [Fact]
    public void The_screen_comes_to_rest_in_good_order()
    {
        // Added to the assets before either window is first opened, so that their copies have it.
        Assets["PopWindow"].Add<Swing>();
        Assets["ShopPage"].Add<Swing>();
        Rest(UI.ResetStack<HomePage>());
        var entities = Game.EventSystem.entity_count;

        for (var walk = 0; walk < Walks; walk++)
        {
            var random = new Random(walk);
            // The lambda reads walk only when the hook runs, and the loop has a single such
            // variable. Clearing the hooks before the next walk keeps the answer right: only walks
            // 0, 3, 6 and so on may fail.
            foreach (var turn in Turns) Story.At[turn] = () => Dawdle(random, mayFail: walk % 3 == 0);
            var tasks = new List<Task>();
            for (var step = 0; step < Steps; step++)
            {
                tasks.Add(Take(random));
                for (var frames = random.Next(6); frames > 0; frames--) Frame();
            }
            Rest([.. tasks]);
            // From here on hooks neither wait nor fail, so the check and the clean-up see only
            // what the walk left.
            Story.At.Clear();
            CheckScreen($"walk {walk}");

            Rest(UI.CloseAll(UILayer.Window), UI.ResetStack<HomePage>());
            Assert.True(Game.EventSystem.entity_count == entities, $"walk {walk} leaves something behind\n{Game.EventSystem}");
            Assert.True(UI.uibases.Count == 1, $"walk {walk} leaves {string.Join(", ", UI.uibases.Keys)}");
        }
    }

    private static Task Take(Random random)
    {
        // Windows still without a binder are left out, as their buttons can't be listed yet.
        var windows = UI.uibases.Values.SelectMany(static all => all.Values).Where(static ui => ui is not UITemplate && ui.binder != null)
            .ToList();
        var window = windows[random.Next(windows.Count)];
        switch (random.Next(13))
        {
            case 0: return UI.Push<ShopPage>();
            case 1: return UI.Push<HomePage>();
            case 2: return UI.Pop();
            case 3: return random.Next(3) == 0 ? UI.ResetStack<ShopPage>() : UI.Pop();
            case 4: case 5: return UI.Open<PopWindow>();
            case 6: return UI.CloseOne("PopWindow");
            case 7: return UI.CloseAll(UILayer.Window);
            case 8: return window.CreateTpls<Row>(window.gameobject, new IUIParam?[random.Next(4)]);
            case 9: return window.DestroyAllTpl();
            case 10: return window.component_name == "PopWindow" ? UI.Deactive(window) : UI.Open<PopWindow>();
            case 11: return UIVisitor.VisitAll(static _ => { });
            default:
                foreach (var button in window.binder!._all_clickables.Keys) Click(window.ui, button);
                return Game.EventSystem.Publish(new CoinsChange(1));
        }
    }

    private static async Task Dawdle(Random random, bool mayFail)
    {
        // Of twelve draws, 0 to 2 wait one to three frames, 3 fails where that is allowed, and the
        // rest go on at once.
        var luck = random.Next(12);
        if (luck < 3) await Wait.Frames(luck + 1);
        if (luck == 3 && mayFail) throw new InvalidOperationException("broken");
    }

    private static void Rest(params Task[] tasks)
    {
        // The limit of 600 frames turns a hang into a failed test. Tasks that failed or were
        // cancelled count as completed, since such ends are expected here.
        for (var frames = 0; frames < 600 && !Array.TrueForAll(tasks, static task => task.IsCompleted); frames++) Frame();
        Assert.All(tasks, static task => Assert.True(task.IsCompleted, "still waiting"));
    }

    private static void CheckScreen(string walk)
    {
        foreach (var window in UI.uibases.Values.SelectMany(static all => all.Values).Where(static ui => ui is not UITemplate))
        {
            Assert.True(window.state is UILifeCycleState.Active or UILifeCycleState.Deactive, $"{walk}: {window.component_name} is stuck");
            // A group that still blocks touches would mean that a change of windows was never
            // finished.
            Assert.True(window.ui_config!.canvas_group!.CatchesHits, $"{walk}: {window.component_name} takes no taps");
        }
        Assert.True(UI.stack.Last!.Value.page.is_active, $"{walk}: the page isn't there");
        Assert.True(UI.stack.Count(static entry => entry.page.gameobject.Active) == 1, $"{walk}: two pages at once");
    }

    private sealed class Swing : Component, IUIAnimation
    {
        public float Duration { get; private set; } = 0.2f;
        /// <summary>
        /// Leaving is shorter than coming, so the two overlap unevenly. Nothing here sets the
        /// duration back.
        /// </summary>
        public void PlayOutro() => Duration = 0.12f;
    }
}
