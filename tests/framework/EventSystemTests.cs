/*
 * Tests how EventSystem runs systems each frame, publishes events, invokes the one handler of a
 * key and registers assemblies. The handlers and systems at the end are found through
 * registration; the tests reach them only by way of Game. A Call carries its own list of steps and
 * a gate that holds one handler back, so a test can read the order of the handlers and decide when
 * the last one finishes. Failures of systems and event handlers end up in Logged.Errors, while an
 * Invoke that finds no fitting handler throws at its caller.
 */
using System.Reflection;
using System.Reflection.Emit;
using Xunit;

namespace Zanpari.Framework.Tests;

public sealed class EventSystemTests : World
{
    [Fact]
    public void A_frame_gives_every_system_its_turn_and_one_time_to_all_ids()
    {
        var probe = Game.Scene.AddChild<Probe>();
        var start = TimeInfo.Instance.client_now;
        // An assertion that fails in here is caught and logged like any failure of a system. Only
        // the check for an empty log at the end makes it fail the test.
        probe.on_update = () => Assert.InRange(TimeInfo.Instance.FrameTime, start, TimeInfo.Instance.client_now);
        Game.FixUpdate();
        Game.Update();
        Game.LateUpdate();
        Assert.Equal(["fixed", "update", "late"], probe.turns);
        Assert.Empty(Logged.Errors);
    }

    [Fact]
    public void A_pass_runs_every_live_entity_once_whatever_fails()
    {
        var broken = Game.Scene.AddChild<Probe>();
        var ending = Game.Scene.AddChild<Probe>();
        var doomed = Game.Scene.AddChild<Probe>();
        Probe? born = null;
        broken.on_update = () => throw new InvalidOperationException("broken system");
        // Runs between the turns of 'broken' and 'doomed'. It ends the one whose turn is still to
        // come, then itself, and adds a newcomer in the middle of the pass.
        ending.on_update = () =>
        {
            doomed.Dispose();
            ending.Dispose();
            born = Game.Scene.AddChild<Probe>();
        };

        Frame();
        Frame();
        // Both systems of an entity run, also behind a failure and behind the entity's own end.
        Assert.Equal(202, broken.updates);
        Assert.Equal(101, ending.updates);
        Assert.Equal(0, doomed.updates);
        // Two frames of 1 + 100 each: the newcomer already had its turn in the pass in which it
        // was born.
        Assert.Equal(202, born!.updates);
        Assert.Equal(2, Logged.Errors.Count(error => error.Contains("broken system")));
    }

    [Fact]
    public void What_has_ended_is_not_kept_for_a_load_that_may_never_come()
    {
        var ended = Enumerable.Range(0, 100).Select(_ => Make()).ToList();
        GC.Collect();
        // A few objects may still be reachable when the collection runs, so up to 10 of 100 are
        // tolerated. If the system kept ended entities for a later load, nearly all would remain.
        Assert.InRange(ended.Count(entity => entity.IsAlive), 0, 10);

        // A function of its own keeps strong references out of the test's frame. The 'using'
        // disposes the entity as the function returns.
        static WeakReference Make()
        {
            using var entity = Game.Scene.AddChild<Loaded>();
            return new WeakReference(entity);
        }
    }

    [Fact]
    public void An_awake_that_nobody_has_is_reported()
    {
        // The only awake of ProbePart takes an int. Adding it without arguments is no error, but
        // arguments that no awake accepts are logged, and the entity lives all the same.
        Game.Scene.AddChild<ProbePart>();
        Game.Scene.AddChild<EmptyComponent, long>(1);
        Assert.Empty(Logged.Errors);

        Assert.False(Game.Scene.AddChild<ProbePart, string, long>("", 1).IsDisposed);
        Assert.StartsWith(
            "[EventSystem] Awake function is null, type: ProbePart, T1 = String, T2 = Int64\n", Assert.Single(Logged.Errors));
    }

    [Fact]
    public void Handlers_start_in_order_and_a_publisher_can_wait_for_all()
    {
        var call = new Call(new TaskCompletionSource());
        var publishing = Game.EventSystem.Publish(call);
        // The second handler throws, and the third is still started. Publishing stays open because
        // the first waits at the gate.
        Assert.Equal(["waits", "fails", "ends"], call.Steps);
        Assert.False(publishing.IsCompleted);
        Assert.Contains("broken handler", Assert.Single(Logged.Errors));

        // Opening the gate runs the waiting handler to its end before SetResult returns. A gate
        // made with RunContinuationsAsynchronously would make the next assertion a race.
        call.Gate.SetResult();
        Assert.True(publishing.IsCompletedSuccessfully);
        Assert.Equal("has waited", call.Steps[^1]);

        Game.EventSystem.PublishSync(call);
        // The gate is open now, so the second round adds all four steps at once: 4 + 4 = 8.
        Assert.Equal(8, call.Steps.Count);
        Assert.True(Game.EventSystem.Publish(new EventType.ApplicationPause(true)).IsCompletedSuccessfully);
    }

    [Fact]
    public void A_handlers_failure_is_logged_once_also_when_it_comes_late_and_a_cancelled_one_has_not_failed()
    {
        var failing = new Call(new TaskCompletionSource());
        var cancelled = new Call(new TaskCompletionSource());
        var publishing = Task.WhenAll(Game.EventSystem.Publish(failing), Game.EventSystem.Publish(cancelled));
        // Publishing has already logged 'broken handler' for both calls. Without clearing, the
        // late failure would not be the single entry.
        Logged.Errors.Clear();

        failing.Gate.SetException(new InvalidOperationException("late failure"));
        cancelled.Gate.SetCanceled();
        Assert.True(publishing.IsCompletedSuccessfully);
        Assert.Contains("late failure", Assert.Single(Logged.Errors));
    }

    [Fact]
    public void A_banned_modules_handlers_are_skipped_but_those_that_may_not_be()
    {
        // Bans go by the module's file name, so the extension belongs to the key.
        var module = Assembly.GetExecutingAssembly().GetName().Name + ".dll";
        var call = new Call(new TaskCompletionSource());
        Game.EventSystem.BanEventAssembly(module);
        Game.EventSystem.PublishSync(call);
        Assert.Equal(["ends"], call.Steps);

        Game.EventSystem.RemoveBanEventAssembly(module);
        Game.EventSystem.PublishSync(call);
        // One step from the banned round and three from this one. The gate is never opened, so
        // 'has waited' doesn't come, and PublishSync returns without waiting for it.
        Assert.Equal(4, call.Steps.Count);
    }

    [Fact]
    public void An_invoke_reaches_the_one_handler_of_its_key()
    {
        Assert.Equal("3 doubled is 6", Game.EventSystem.Invoke<Sum, string>(7, new Sum(3)));

        var sum = "Zanpari.Framework.Tests.Sum";
        // The first three calls want no result, the last three do. Each group fails in turn
        // because the type has no handler (Call), because the key is unknown, and because the
        // handler of key 7 has another signature: it returns a string. A call without a key uses
        // 0, as the messages show.
        Refused("Invoke error1: 0 Zanpari.Framework.Tests.Call", () => Game.EventSystem.Invoke(new Call()));
        Refused($"Invoke error2: -1 {sum}", () => Game.EventSystem.Invoke(-1, new Sum()));
        Refused($"Invoke error3, not AInvokeHandler: 7 {sum}", () => Game.EventSystem.Invoke(7, new Sum()));
        Refused("Invoke error4: 0 Zanpari.Framework.Tests.Call", () => Game.EventSystem.Invoke<Call, string>(new Call()));
        Refused($"Invoke error5: 0 {sum}", () => Game.EventSystem.Invoke<Sum, string>(new Sum()));
        Refused($"Invoke error6, not AInvokeHandler: 7 {sum} System.Int32 ", () => Game.EventSystem.Invoke<Sum, int>(7, new Sum()));

        static void Refused(string text, Action action) => Assert.Equal(text, Assert.Throws<InvalidOperationException>(action).Message);
    }

    [Fact]
    public void Registrations_keep_their_order_and_refuse_malformed_handlers()
    {
        // Copied with ToArray, so that the list from before the second registration is compared
        // and not the live one.
        var systems = Game.EventSystem.GetTypes(typeof(ObjectSystemAttribute)).ToArray();
        Game.EventSystem.Add(typeof(EventSystem).Assembly);
        Assert.Equal(systems, Game.EventSystem.GetTypes(typeof(ObjectSystemAttribute)));
        Assert.Empty(Game.EventSystem.GetTypes(typeof(Attribute)));

        // An entity that lives already gets the new registration's systems.
        var entity = Game.Scene.AddChild<Probe>();
        Game.EventSystem.Add(typeof(EventSystem).Assembly);
        Frame();
        // Registering again neither loses a system nor runs it twice: 1 + 100 for one frame.
        Assert.Equal(101, entity.updates);

        // A class derived from DoubledSum inherits its handling of Sum and claims key 7 a second
        // time. One derived from object handles nothing at all.
        Refused("action type duplicate: Sum 7", typeof(DoubledSum));
        Refused("type not is callback: Malformed", typeof(object));

        static void Refused(string text, Type type) => Assert.Equal(
            text, Assert.Throws<InvalidOperationException>(() => Game.EventSystem.Add(new MalformedModule(type))).Message);
    }

    [Fact]
    public void The_summary_counts_what_lives()
    {
        Game.Scene.AddChild<ProbePart>();
        for (var i = 0; i < 3; i++) Game.Scene.AddChild<Probe>();
        // The three probes get a line, the lone ProbePart and the scene get none.
        Assert.Equal(
            ["not set parent type: ", "not set domain type: ", "Entity Count: ", "\tProbe: 3", ""],
            Game.EventSystem.ToString().Split(Environment.NewLine));
    }

    /// <summary>A module with one class, which calls itself an invoke handler.</summary>
    private sealed class MalformedModule(Type parent) : Assembly
    {
        public override AssemblyName GetName() => new("Malformed");

        public override Type[] GetTypes()
        {
            var type = AssemblyBuilder.DefineDynamicAssembly(GetName(), AssemblyBuilderAccess.Run)
                .DefineDynamicModule("Malformed").DefineType("Malformed", TypeAttributes.Public, parent);
            // The argument has to be a long, like the constructor's parameter:
            // CustomAttributeBuilder refuses an int here.
            type.SetCustomAttribute(new CustomAttributeBuilder(typeof(InvokeAttribute).GetConstructors()[0], [7L]));
            return [type.CreateType()];
        }
    }
}

/// <summary>
/// Copies of the struct share one list and one gate, so what a handler writes is seen by the test.
/// 'new Call()' skips the primary constructor and leaves both null, which is enough where no
/// handler is reached.
/// </summary>
public readonly record struct Call(TaskCompletionSource Gate)
{
    public List<string> Steps { get; } = [];
}

// The order of these three is the reverse of their names'.
[EventOrder(-1)]
public sealed class WaitingHandler : AEvent<Call>
{
    protected override async Task Run(Call args)
    {
        args.Steps.Add("waits");
        await args.Gate.Task;
        args.Steps.Add("has waited");
    }
}

public sealed class FailingHandler : AEvent<Call>
{
    protected override Task Run(Call args)
    {
        args.Steps.Add("fails");
        // Thrown before any task exists, so the publisher has to catch it at the call itself and
        // not only when it awaits.
        throw new InvalidOperationException("broken handler");
    }
}

[NoBanEvent, EventOrder(1)]
public sealed class EndingHandler : AEvent<Call>
{
    protected override Task Run(Call args)
    {
        args.Steps.Add("ends");
        return Task.CompletedTask;
    }
}

public readonly record struct Sum(int Number);

/// <summary>
/// Not sealed, because the registration test derives a class from it at run time.
/// </summary>
[Invoke(7)]
public class DoubledSum : AInvokeHandler<Sum, string>
{
    public override string Handle(Sum args) => $"{args.Number} doubled is {2 * args.Number}";
}

public sealed class Loaded : Entity;

/// <summary>
/// Does nothing when called. It has to exist so that Loaded counts as an entity with a load system,
/// which the memory test depends on.
/// </summary>
public sealed class LoadedLoadSystem : LoadSystem<Loaded>
{
    protected override void Load(Loaded self) { }
}
