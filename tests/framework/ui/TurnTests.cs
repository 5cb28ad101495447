/*
 * Checks who may act on a window and when, while a tap is running, a window is being shown or
 * hidden, or a handler fails. Tests keep a turn open by giving Story.At a task that they complete
 * themselves, and read from Story.Take which handlers ran and in what order. The small types after
 * the tests bring events into the story in two ways: through an attribute that names a static
 * method, and through a class with a Run method for one kind of window.
 */
using Xunit;
using Zanpari.Engine;

namespace Zanpari.Framework.Tests;

/// <summary>Taps, events and visits of one window share one lock.</summary>
public sealed class TurnTests : UIWorld
{
    [Fact]
    public void A_window_takes_one_tap_at_a_time()
    {
        var done = new TaskCompletionSource();
        Story.At["home btn_ok"] = () => done.Task;
        var home = Now(UI.Push<HomePage>())!;
        // The row belongs to the home window and shares its turn, while the pop-up has its own. So
        // the open tap on home stops the row's button but not the pop-up's.
        var row = Now(Base(home).CreateTpl<Row>(Base(home).gameobject));
        var pop = Now(UI.Open<PopWindow>());
        Story.Take();

        Click(home, "btn_ok");
        Click(home, "btn_ok");
        Click(row, "btn_buy");
        Click(pop, "btn_ok");
        Assert.Equal("home btn_ok, pop btn_ok", Story.Take());

        done.SetResult();
        Frame();
        // The taps refused above were dropped, not queued: only this new one is heard.
        Click(row, "btn_buy");
        Assert.Equal("row btn_buy", Story.Take());
    }

    [Fact]
    public void A_failed_tap_is_logged_and_the_next_one_works()
    {
        Story.At["home btn_ok"] = static () => throw new InvalidOperationException("broken");
        var home = Now(UI.Push<HomePage>())!;
        Click(home, "btn_ok");
        Assert.Contains("broken", Assert.Single(Logged.Errors));
        Frame();
        // The other button is used because the hook of btn_ok would throw again.
        Click(home, "btn_row");
        Assert.EndsWith("home btn_ok, home btn_row", Story.Take());
    }

    [Fact]
    public void Only_a_shown_window_takes_taps()
    {
        var shown = new TaskCompletionSource();
        Story.At["pop after show"] = () => shown.Task;
        var opening = UI.Open<PopWindow>();
        // Open has not returned the window yet, as its last show hook is still waiting, so it is
        // looked up among the living windows.
        var pop = UI.uibases["PopWindow"].Values.Single().ui;
        Click(pop, "btn_ok");
        shown.SetResult();
        Now(opening);
        // There is no "pop btn_ok" at the end: the early tap isn't made up for once the window is
        // shown.
        Assert.Equal("pop awake, pop before show, pop after show", Story.Take());
    }

    [Fact]
    public void An_event_that_is_cut_short_by_the_closing_of_its_window_is_no_error()
    {
        var home = Base(Now(UI.Push<HomePage>())!);
        // The handler waits on the window's own token, so closing the window cancels it in the
        // middle.
        Story.At["home hears"] = () => Wait.Seconds(1, home.token);
        Game.EventSystem.PublishSync(new CoinsChange(5));
        Frame();
        Assert.EndsWith("home hears", Story.Take());
        Now(UI.Close(home));
        // Time for an error to surface, yet well short of the second that the handler would have
        // waited.
        Play(0.2);
        Assert.Empty(Logged.Errors);
    }

    [Fact]
    public void Events_and_visits_wait_for_the_tap()
    {
        var done = new TaskCompletionSource();
        Story.At["home btn_ok"] = () => done.Task;
        var home = Now(UI.Push<HomePage>())!;
        Click(home, "btn_ok");
        Story.Take();

        var visit = UIVisitor.VisitOne<HomePage>(_ => Story.Tell("visit"));
        Game.EventSystem.PublishSync(new CoinsChange(5));
        Frame();
        Assert.Equal("", Story.Take());

        done.SetResult();
        Frame();
        Assert.True(visit.IsCompletedSuccessfully);
        // What waited runs in the order it was asked for, the visit before the event.
        Assert.Equal("visit, home has 5, home hears", Story.Take());
    }

    /// <summary>A dialogue that a tap has opened may stay for long: the window must not miss its events.</summary>
    [Fact]
    public void A_long_tap_holds_nobody_up_for_ever()
    {
        // This tap never ends, so only a time limit can let the event through. It must lie between
        // 2.9 and 3.1 seconds.
        Story.At["home btn_ok"] = static () => new TaskCompletionSource().Task;
        var home = Now(UI.Push<HomePage>())!;
        Click(home, "btn_ok");
        Story.Take();
        Game.EventSystem.PublishSync(new CoinsChange(5));
        Play(2.9);
        Assert.Equal("", Story.Take());
        Play(0.2);
        Assert.Equal("home has 5, home hears", Story.Take());
        // The limit helps events only: the first tap is still running, so another one is still
        // refused.
        Click(home, "btn_row");
        Assert.Equal("", Story.Take());
    }

    [Fact]
    public void Who_is_hidden_is_not_visited_and_misses_no_event_that_he_waits_for()
    {
        var done = new TaskCompletionSource();
        Story.At["home btn_ok"] = () => done.Task;
        var home = Now(UI.Push<HomePage>())!;
        Click(home, "btn_ok");
        var visit = UIVisitor.VisitOne<HomePage>(_ => Story.Tell("visit"));
        Game.EventSystem.PublishSync(new CoinsChange(5));
        // The shop hides home while both a visit and an event wait for it. The visit is cancelled,
        // but the event still arrives.
        Now(UI.Push<ShopPage>());
        Story.Take();

        done.SetResult();
        Frame();
        Assert.True(visit.IsCanceled);
        Assert.Equal("home has 5, home hears", Story.Take());

        // Home is hidden when this one is published, so only the shop hears it.
        Game.EventSystem.PublishSync(new CoinsChange(6));
        Assert.Equal("shop knows 6", Story.Take());
        Assert.False(UIVisitor.IsOpen<HomePage>());
        Assert.True(UIVisitor.IfAny(UILayer.Page));
        // A visit to a hidden page by name ends quietly without running, whereas the one that was
        // already waiting was cancelled.
        Now(UIVisitor.VisitOne("HomePage", _ => Story.Tell("visit")));
        Assert.Equal("", Story.Take());
    }

    [Fact]
    public void What_changes_while_a_window_is_prepared_reaches_it_right_after_that()
    {
        // The hook waits for the publishing itself. If that in turn waited for the shop to be
        // ready, neither would end and Now would fail.
        Story.At["shop before show"] = static () => Game.EventSystem.Publish(new CoinsChange(5));
        Now(UI.Push<ShopPage>());
        Assert.Equal("shop awake, shop before show, shop knows 5, shop after show", Story.Take());
    }

    [Fact]
    public void A_crowd_gets_an_event_in_batches()
    {
        var home = Base(Now(UI.Push<HomePage>())!);
        Now(home.CreateTpls<Label>(home.gameobject, new IUIParam?[60]));
        var read = new TaskCompletionSource();
        Story.At["label reads 1"] = () => read.Task;
        Story.Take();

        var publishing = Game.EventSystem.Publish(new News(1));
        // Of the 60 labels 50 are told at once, and the last ten only after the first batch has
        // finished.
        Assert.Equal(50, Story.Take().Split(", ").Length);
        read.SetResult();
        Frame();
        Assert.Equal(10, Story.Take().Split(", ").Length);
        Now(publishing);

        // A failure ends the batch at once, though others in it never come to an end.
        var first = true;
        Story.At["label reads 2"] = () =>
        {
            if (!first) return new TaskCompletionSource().Task;
            first = false;
            throw new InvalidOperationException("broken");
        };
        Now(Game.EventSystem.Publish(new News(2)));
        // All 50 of the first batch were told, the failing one included, but the ten after it were
        // not.
        Assert.Equal(50, Story.Take().Split(", ").Length);
        Assert.Contains("broken", Assert.Single(Logged.Errors));
    }

    [Fact]
    public void A_guide_finds_a_button_in_a_template_of_a_template()
    {
        var home = Base(Now(UI.Push<HomePage>())!);
        var label = Base(Now(home.CreateTpl<Label>(home.gameobject)));
        ((UITemplate)label).index = 3;
        var row = Base(Now(label.CreateTpl<Row>(label.gameobject)));
        ((UITemplate)row).index = 2;
        (string, int)[] path = [("Label", 3), ("Row", 2)];

        // Each template adds its name and index to the path; the window at the root has no index.
        Assert.Equal("HomePage/Label/3/Row/2", row.nested_name);
        Assert.True(home.TryGetClickable("btn_ok", out var tap, out var button));
        Assert.Same(home.all_btns[0], button);
        // Two levels are walked down, the callback naming the template and index for each: Label
        // 3, then Row 2. Without a path only the window's own buttons are searched.
        Assert.True(home.TryGetClickable("btn_buy", out tap, out button, 2, level => path[level]));
        Story.Take();
        Now(tap());
        Assert.Equal("row btn_buy", Story.Take());
        Assert.False(home.TryGetClickable("btn_buy", out _, out _));
        Assert.False(home.TryGetClickable("btn_ok", out _, out _, -1));
        // There is no row with index 9, so the search fails without throwing.
        Assert.False(home.TryGetClickable("btn_buy", out _, out _, 1, _ => ("Row", 9)));
    }
}

public readonly record struct CoinsChange(int count);
public readonly record struct News(int number);

public sealed class ShowCoinsUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class CoinsChangeListener : AUIGroupEvent<ShowCoinsUIAttribute, CoinsChange>;

public sealed class HomePage_CoinsChange : AUIEvent<HomePage, CoinsChange>
{
    protected override Task Run(HomePage ui, CoinsChange args) => Story.Tell("home hears");
}

public sealed class Label_News : AUIEvent<Label, News>
{
    protected override Task Run(Label ui, News args) => Story.Tell("label reads " + args.number);
}

public static class HomePageSystem
{
    /// <summary>
    /// Named in the attribute on HomePage. It returns its task, so a hook under this turn can hold
    /// the event open.
    /// </summary>
    public static Task OnCoinsChange(this HomePage self, CoinsChange args) => Story.Tell("home has " + args.count);
}

public static class ShopPageSystem
{
    /// <summary>
    /// Returns nothing, so the task of the turn is dropped and a hook here could not make the event
    /// wait.
    /// </summary>
    public static void OnCoinsChange(this ShopPage self, CoinsChange args) => Story.Tell("shop knows " + args.count);
}
