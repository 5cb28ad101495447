/*
 * Checks how windows, pages and templates are opened, shown, hidden and closed: the cameras of the
 * layers, the waits for animations, the published events and the parameters given to handlers. The
 * tests drive the UI through helpers inherited from UIWorld and compare node states, Story texts
 * or what the nested event handlers add to the static Listener.Heard. That list is null except
 * while one test listens. NumberWindow and its life cycle at the end serve the parameter test.
 */
using System.Numerics;
using Xunit;
using Zanpari.Engine;
using Zanpari.EventType;

namespace Zanpari.Framework.Tests;

public sealed class LifeCycleTests : UIWorld
{
    [Fact]
    public void Each_layer_has_a_camera_above_the_last()
    {
        // Only the layer with an open window is active, so the third check finds true for Window
        // alone.
        Now(UI.Open<PopWindow>());
        var layers = UILifeCycleComponent.Instance;
        UILayer[] all = [UILayer.Page, UILayer.Window, UILayer.Widget, UILayer.Top];

        Assert.Equal([10, 11, 12, 13], all.Select(layer => layers.GetCamera(layer)!.Depth));
        Assert.Equal([9200, 10120, 11040, 11960], all.Select(layer => layers.GetCanvas(layer)!.Node.Position.X));
        Assert.Equal([false, true, false, false], all.Select(layer => layers.GetCanvas(layer)!.Node.Active));
        Assert.Null(layers.GetCanvas(UILayer.Template));
    }

    [Fact]
    public void Showing_and_hiding_wait_for_the_animations()
    {
        Assets["PopWindow"].Add<Swing>();
        var heard = Listener.Heard = [];

        // Swing needs 0.5 seconds in: after 0.4 the opening is still pending, after 0.1 more it
        // has ended.
        var opening = UI.Open<PopWindow>(new OpenParamInt(3));
        Play(0.4);
        Assert.Equal("UIBeforeShow PopWindow Window", string.Join(", ", heard));
        Assert.False(opening.IsCompleted);
        Play(0.1);
        var window = Base(Now(opening));

        // The outro takes 0.25 seconds, so the node is still active after 0.1 and the closing is
        // done after 0.3.
        var closing = UI.Close(window);
        Play(0.1);
        Assert.True(window.gameobject.Active);
        Play(0.2);
        Now(closing);
        Assert.Equal(["UIBeforeShow PopWindow Window", "UIAfterShow PopWindow Window", "UIHide PopWindow Window"], heard);
        // Heard is static and would outlive this test; null makes the handlers drop what later
        // tests publish.
        Listener.Heard = null;
    }

    /// <summary>The waits of a window end with it, also those of its own opening.</summary>
    [Fact]
    public void A_window_closes_during_its_intro()
    {
        Assets["PopWindow"].Add<Swing>();
        var opening = UI.Open<PopWindow>();
        var window = UI.uibases["PopWindow"].Values.Single();
        // Taken before the closing, because a disposed window throws when asked for its token.
        var token = window.token;

        var closing = UI.Close(window);
        Play(0.5);

        Now(closing);
        Assert.True(opening.IsCanceled && token.IsCancellationRequested && window.IsDisposed);
        Assert.Throws<ArgumentNullException>(() => window.token);
        Assert.Empty(Logged.Errors);
    }

    [Fact]
    public void Templates_live_with_their_window()
    {
        var home = Base(Now(UI.Push<HomePage>())!);
        Now(home.CreateTpl<Row>(home.gameobject));
        var hidden = Base(Now(home.CreateTpl<Label>(home.gameobject)));
        // The node is switched off directly, so the label still hears the first hide. It is not
        // shown on the return, the second hide passes it by, and only its destroy follows.
        hidden.gameobject.Active = false;
        Story.Take();

        Now(UI.Push<ShopPage>());
        Now(UI.Pop());
        Assert.Equal(
            "shop awake, shop before show, home before hide, row before hide, label before hide, shop after show, " +
            "home after hide, row after hide, label after hide, home before show, row before show, shop before hide, " +
            "home after show, row after show, shop after hide, shop destroy", Story.Take());

        // Destroy runs from the newest template back to the oldest, and the window goes last.
        Now(UI.Close(home));
        Assert.Equal(
            "home before hide, row before hide, home after hide, row after hide, label destroy, row destroy, home destroy", Story.Take());
        Assert.Empty(UI.uibases);
    }

    [Fact]
    public void A_handler_gets_its_own_kind_of_parameter()
    {
        AddAsset<NumberWindow>(UILayer.Window);
        // BeforeShow sets sum to 5 and AfterShow adds another 5. Had the change to 100 in
        // BeforeShow reached AfterShow, the sum would be 105.
        var numbers = new NumberWindow.OpenParam(5);
        Assert.Equal(10, Now(UI.Open<NumberWindow>(numbers)).sum);

        // A missing parameter and one of another type both fail in the conversion to OpenParam;
        // the caller gets an exception that names the window and carries the cause inside.
        var error = Assert.Throws<InvalidOperationException>(() => Now(UI.Open<NumberWindow>()));
        Assert.Equal("[UI] On BeforeShow UI Error: NumberWindow", error.Message);
        Assert.IsType<NullReferenceException>(error.InnerException);
        error = Assert.Throws<InvalidOperationException>(() => Now(UI.Open<NumberWindow>(new OpenParamInt(5))));
        Assert.IsType<InvalidCastException>(error.InnerException);
        // Neither failed window stays; the one left is the first.
        Assert.Single(UI.uibases["NumberWindow"]);
    }

    /// <summary>Half a second in, a quarter out.</summary>
    private sealed class Swing : Component, IUIAnimation
    {
        public float Duration { get; private set; } = 0.5f;
        public void PlayOutro() => Duration = 0.25f;
    }

    private static class Listener
    {
        public static List<string>? Heard;

        /// <summary>
        /// Returns a finished task, so listening adds no wait to the window.
        /// </summary>
        public static Task Hear(string what)
        {
            Heard?.Add(what);
            return Task.CompletedTask;
        }
    }

    private sealed class BeforeShow : AEvent<UIBeforeShow>
    {
        protected override Task Run(UIBeforeShow args) => Listener.Hear($"UIBeforeShow {args.name} {args.layer}");
    }

    private sealed class AfterShow : AEvent<UIAfterShow>
    {
        protected override Task Run(UIAfterShow args) => Listener.Hear($"UIAfterShow {args.name} {args.layer}");
    }

    private sealed class Hide : AEvent<UIHide>
    {
        protected override Task Run(UIHide args) => Listener.Hear($"UIHide {args.name} {args.layer}");
    }
}

[UIAlias]
public sealed class NumberWindow : Entity
{
    public int sum;

    public record struct OpenParam(int value) : IUIParam;
}

[UILifeCycle(nameof(NumberWindow))]
public sealed class NumberWindowLifeCycle : AUIBaseLifeCycle<NumberWindow, NumberWindow.OpenParam>
{
    public override void Awake4Gen(UIBase self) { }

    public override Task BeforeShow(NumberWindow self, NumberWindow.OpenParam param)
    {
        self.sum = param.value;
        // The parameter is a struct, so this alters only the method's own copy.
        param.value = 100;
        return Task.CompletedTask;
    }

    public override Task AfterShow(NumberWindow self, NumberWindow.OpenParam param)
    {
        self.sum += param.value;
        return Task.CompletedTask;
    }
}
