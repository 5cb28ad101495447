/*
 * Checks the order in which pages replace each other on the stack and windows close, and what
 * remains when a step fails or overlaps another. The pages and windows record their turns in
 * Story, which Take returns and empties; a handler put into Story.At for a turn such as "shop
 * awake" can hold that turn with a task or make it throw. The tests start a change, hold or break
 * it this way, then read UI.stack, UI.uibases, Story or Logged.Errors.
 */
using Xunit;
using Zanpari.Engine;

namespace Zanpari.Framework.Tests;

public sealed class StackTests : UIWorld
{
    [Fact]
    public void A_page_waits_hidden_while_another_is_over_it()
    {
        var param = new OpenParamInt(7);
        var home = Base(Now(UI.Push<HomePage>(param))!);
        Assert.Equal("home awake, home before show, home after show", Story.Take());

        // The new page is made ready before the old one begins to hide, and the old one finishes
        // hiding only after the new one is shown.
        var shop = Base(Now(UI.Push<ShopPage>())!);
        Assert.Equal("shop awake, shop before show, home before hide, shop after show, home after hide", Story.Take());
        Assert.Equal((false, true), (home.gameobject.ActiveInHierarchy, shop.gameobject.ActiveInHierarchy));
        Assert.Equal("ShopPage", UI.Peak());

        Now(UI.Pop());
        Assert.Equal("home before show, shop before hide, home after show, shop after hide, shop destroy", Story.Take());
        Assert.True(home.is_active && shop.IsDisposed);
        // The page comes back with the parameter it was first given. As the last one on the stack
        // it cannot be popped.
        Assert.Same(param, home.open_param);
        Assert.Throws<InvalidOperationException>(() => Now(UI.Pop()));
        Assert.True(home.is_active);
    }

    [Fact]
    public void A_reset_leaves_only_the_new_page()
    {
        var old = Now(UI.Push<HomePage>());
        Now(UI.Push<ShopPage>());
        Story.Take();

        // The HomePage at the bottom is not reused. It was hidden already, so it gets no hide,
        // only its destroy, after that of the page above it.
        var home = Now(UI.ResetStack<HomePage>());

        Assert.Equal(
            "home awake, shop before hide, home before show, shop after hide, home after show, shop destroy, home destroy", Story.Take());
        Assert.NotSame(old, home);
        Assert.Same(home, UI.GetOne<HomePage>());
        Assert.Single(UI.stack);
        Assert.Single(UI.uibases);
    }

    [Fact]
    public void Pages_change_one_at_a_time()
    {
        var loaded = new TaskCompletionSource();
        // Holds the first push open; until it ends, other changes return null and log an error
        // instead of waiting.
        Story.At["home awake"] = () => loaded.Task;
        var first = UI.Push<HomePage>();

        Assert.Null(Now(UI.Push<ShopPage>()));
        Assert.Null(Now(UI.ResetStack<ShopPage>()));
        Assert.Equal(2, Logged.Errors.Count(error => error.StartsWith("[UI] excuting!")));

        loaded.SetResult();
        Assert.NotNull(Now(first));
        Assert.NotNull(Now(UI.Push<ShopPage>()));
    }

    /// <summary>Whatever fails on the way to a new page, the player still has the old one and can walk on.</summary>
    [Theory]
    [InlineData("shop awake")]
    [InlineData("shop before show")]
    [InlineData("home before hide")]
    public void A_page_that_fails_to_come_leaves_the_old_one(string turn)
    {
        Now(UI.Push<HomePage>());
        Story.At[turn] = static () => throw new InvalidOperationException("broken");

        // Both ways to a new page run in the same world, so the second also proves that the first
        // failure left the stack usable.
        foreach (var change in (Func<Task>[])[() => UI.Push<ShopPage>(), () => UI.ResetStack<ShopPage>()])
        {
            Assert.ThrowsAny<Exception>(() => Now(change()));
            var home = Base(UI.GetOne<HomePage>()!);
            Assert.True(home.gameobject.ActiveInHierarchy);
            Assert.Same(home, Assert.Single(UI.stack).page);
            Assert.Single(UI.uibases);
            // A click must still reach the old page. Turns of the failed change stand before it in
            // the record, so only the end is compared.
            Click(home.ui, "btn_ok");
            Assert.EndsWith("home btn_ok", Story.Take());
            Frame();
        }

        // With the handler gone a push and a pop work again, so the failures left nothing that
        // blocks a change.
        Story.At.Clear();
        Now(UI.Push<ShopPage>());
        Now(UI.Pop());
        Assert.True(UI.IsOpening<HomePage>());
    }

    [Fact]
    public void A_page_may_be_closed_while_the_next_one_comes()
    {
        var home = Base(Now(UI.Push<HomePage>())!);
        var ready = new TaskCompletionSource();
        Story.At["shop before show"] = () => ready.Task;
        var coming = UI.Push<ShopPage>();
        // Home is the page that shop is about to cover; shop must come up without it.
        Now(UI.Close(home));
        ready.SetResult();
        Now(coming);
        Assert.True(UI.IsOpening<ShopPage>());
        Assert.Single(UI.stack);
    }

    /// <summary>A page that fails when it can already be seen has come all the same, and the one before has left in good order.</summary>
    [Fact]
    public void A_page_that_fails_at_its_last_step_is_there()
    {
        var home = Base(Now(UI.Push<HomePage>())!);
        // These turns run after the switch itself, so the exception reaches the caller although
        // push, pop and reset have taken effect.
        Story.At["shop after show"] = Story.At["home after show"] = static () => throw new InvalidOperationException("broken");

        Assert.ThrowsAny<Exception>(() => Now(UI.Push<ShopPage>()));
        Assert.Equal((true, false), (UI.IsOpening<ShopPage>(), home.gameobject.ActiveInHierarchy));
        Assert.ThrowsAny<Exception>(() => Now(UI.Pop()));
        Assert.Same(home, Assert.Single(UI.stack).page);
        Assert.True(home is { is_active: true, gameobject.ActiveInHierarchy: true });

        Assert.ThrowsAny<Exception>(() => Now(UI.ResetStack<ShopPage>()));
        Assert.Equal("ShopPage", Assert.Single(UI.stack).page.component_name);
        Assert.Single(UI.uibases);
    }

    [Fact]
    public void A_window_that_is_closed_while_it_waits_to_appear_logs_no_failure()
    {
        // The window is already in uibases at this turn, and its wait hangs on the token that ends
        // with it. Nobody awaits the opening, so the log is where a failure would show.
        Story.At["pop before show"] = () => Wait.Seconds(60, UI.uibases["PopWindow"].Values.Single().token);
        UI.Open<PopWindow>().ForgetLog();
        Finish(UI.CloseAll(UILayer.Window));
        Assert.Empty(UI.uibases);
        Assert.Empty(Logged.Errors);
    }

    [Fact]
    public void Windows_close_one_by_one_and_by_layer()
    {
        Now(UI.Push<HomePage>());
        var first = Base(Now(UI.Open<PopWindow>()));
        var second = Base(Now(UI.Open<PopWindow>()));
        var third = Base(Now(UI.Open<PopWindow>()));
        Assert.Equal("Mask", first.gameobject.Parent!.Name);

        // Of several windows with this name the oldest goes.
        Now(UI.CloseOne("PopWindow"));
        // Hides the window without disposing it; CloseAll must find it all the same.
        Now(UI.Deactive(second));
        Assert.True(first.IsDisposed && !second.IsDisposed);
        Now(UI.CloseAll(UILayer.Window));
        // Closing what is closed, or a name without windows, does nothing and does not throw.
        Now(UI.Close(third));
        Now(UI.CloseOne("PopWindow"));

        Assert.True(second.IsDisposed && third.IsDisposed);
        Assert.True(UI.IsOpening<HomePage>());
    }

    [Fact]
    public void A_window_that_is_still_coming_cannot_be_closed_yet()
    {
        var shown = new TaskCompletionSource();
        Story.At["pop before show"] = () => shown.Task;
        var opening = UI.Open<PopWindow>();
        var window = UI.uibases["PopWindow"].Values.Single();

        // While its before show is pending a window refuses Close and stays; CloseAll waits for it
        // instead, as the next test shows.
        Assert.Contains("[UI] Invalid Operation!", Assert.Throws<InvalidOperationException>(() => Now(UI.Close(window))).Message);

        shown.SetResult();
        Now(opening);
        Now(UI.Close(window));
        Assert.True(window.IsDisposed);
        Assert.Empty(UI.uibases);
    }

    [Fact]
    public void Closing_all_waits_for_a_window_that_is_still_coming()
    {
        var shown = new TaskCompletionSource();
        Story.At["pop before show"] = () => shown.Task;
        _ = UI.Open<PopWindow>();

        var closing = UI.CloseAll(UILayer.Window);
        Frame();
        Assert.False(closing.IsCompleted);

        shown.SetResult();
        Finish(closing);
        Assert.Empty(UI.uibases);
    }

    [Fact]
    public void Closing_a_closed_window_leaves_newer_ones_alone()
    {
        var closed = Base(Now(UI.Open<PopWindow>()));
        Now(UI.Close(closed));
        Now(UI.Push<HomePage>());

        // The old reference must not hit the page that was opened since.
        Now(UI.Close(closed));

        Assert.True(UI.IsOpening<HomePage>());
    }

    [Fact]
    public void A_tap_that_closes_its_window_may_come_too_late()
    {
        var answer = new TaskCompletionSource();
        var window = Now(UI.Open<PopWindow>());
        // The parent is asked for only after the answer, when CloseAll has already closed the
        // window. This late close must neither log an error nor hit the new PopWindow.
        Story.At["pop btn_ok"] = async () =>
        {
            await answer.Task;
            await UI.Close(window.GetParent<UIBase>());
        };
        Click(window, "btn_ok");
        Now(UI.CloseAll(UILayer.Window));
        var next = Now(UI.Open<PopWindow>());
        answer.SetResult();
        Frame();
        Assert.Same(next, UI.GetOne<PopWindow>());
        Assert.Empty(Logged.Errors);
    }

    [Fact]
    public void A_closed_window_is_gone_whatever_its_handlers_do()
    {
        // Both turns lie on the way out. The exception reaches the caller, but the window is
        // disposed and its node off all the same.
        Story.At["pop before hide"] = Story.At["pop destroy"] = static () => throw new InvalidOperationException("broken");
        var window = Base(Now(UI.Open<PopWindow>()));
        var node = window.gameobject;

        Assert.ThrowsAny<Exception>(() => Now(UI.Close(window)));
        Assert.True(window.IsDisposed && !node.ActiveInHierarchy);
    }

    [Fact]
    public void What_cannot_be_made_leaves_nothing()
    {
        // Three openings fail below, for an unknown name, a missing asset and the Template layer;
        // the count shows that none of them leaves an entity.
        var entities = Game.EventSystem.entity_count;
        var message = Assert.Throws<InvalidOperationException>(() => Now(UI.Open("Nobody"))).Message;
        Assert.Equal("[UI] Nobody is not mark UIAlias! Check your code!", message);

        Assets.Remove("PopWindow");
        Assert.Throws<AssetException>(() => Now(UI.Open<PopWindow>()));
        AddAsset<PopWindow>(UILayer.Template);
        message = Assert.Throws<InvalidOperationException>(() => Now(UI.Open<PopWindow>())).Message;
        Assert.Contains("PopWindow layer is Template! Call AddTpl API", message);
        Assert.StartsWith("[UI]", message);

        Assert.Equal(entities, Game.EventSystem.entity_count);
    }

    /// <summary>No entity, node or asset, nobody who listens to the language or the screen's shape, nor anything else in memory.</summary>
    [Fact]
    public void A_thousand_pages_leave_nothing_behind()
    {
        Game.Scene.AddComponent<LocalizeComponent, LocalizeComponentConfig>(new(
            SystemLanguage.English, SystemLanguage.English,
            (type, _) => Task.FromResult((ALocalizeCategory)Activator.CreateInstance(type)!),
            type => (ALocalizeCategory)Activator.CreateInstance(type)!));
        var row = Assets["Row"] = UIFiles.Read("Row", """<Template><Text text="hit"/><SafeArea/><Badge ref="badge"/></Template>""");
        // An id of its own gives each row a separate dot, so registrations that are not removed
        // would pile up.
        row.Get<ReferenceBinder>()!._all_reddots.Add(row.GetBelow<Image>()!.Node.Add<RedDotUI>(dot => dot.auto_generate_id = true));
        // Fills pools and caches first, so that they do not count as growth. Both walks end on a
        // step with two rows, as 99 and 999 leave 19 when divided by 20, so the counts are taken
        // in like states.
        Walk(100);
        var before = Count();
        Walk(1000);
        var after = Count();
        Assert.Equal((before.Entities, before.Components), (after.Entities, after.Components));
        // Less memory is fine; more than 10,000 bytes over 1000 steps, or 10 for each step, is
        // not.
        Assert.InRange(after.Memory - before.Memory, long.MinValue, 10_000);
        Assert.Empty(Logged.Errors);

        static (int Entities, int Components, long Memory) Count() => (
            Game.EventSystem.entity_count, Stage.TopNodes.Sum(static node => node.GetAllBelow<Component>().Count), GC.GetTotalMemory(true));

        static void Walk(int steps)
        {
            for (var i = 0; i < steps; i++)
            {
                var home = Base(Now(UI.ResetStack<HomePage>())!);
                // Sometimes more than the pool keeps.
                Now(home.CreateTpls<Row>(home.gameobject, new IUIParam?[i % 20 == 0 ? 60 : 2]));
                Now(UI.Push<ShopPage>());
                Now(UI.Open<PopWindow>());
                Now(UI.Pop());
                Now(UI.CloseAll(UILayer.Window));
                Frame();
                // Empties the record, which would otherwise grow with each step and count as a
                // leak.
                Story.Take();
            }
        }
    }
}
