/*
 * Checks the life of entities in the tree below Game.Scene: attaching, refused changes, moving,
 * reuse from the pool and disposal. The tests build small trees of Probe and ProbePart, which hold
 * only data and callbacks. The system classes further down turn what the framework does (awake,
 * update, deserialize, destroy) into entries in those fields, and the tests read them back. Frame
 * and Play, inherited from World, let time pass where a result needs it. Exact entity counts
 * include the scene itself, so a count of 1 means that nothing else is alive.
 */
using Xunit;

namespace Zanpari.Framework.Tests;

public sealed class EntityTests : World
{
    [Fact]
    public void An_entity_lives_from_its_attachment_to_its_disposal()
    {
        var owner = Game.Scene.AddChild<Probe>();
        var part = owner.AddComponent<ProbePart, int>(7);
        var child = owner.AddChildWithId<Probe>(5);

        Assert.Equal(7, part.value);
        Assert.False(part.was_held_while_awaking);
        Assert.Same(part, owner.GetComponent<ProbePart>());
        Assert.Same(child, owner.GetChild<Probe>(5));
        Assert.Same(Game.Scene, child.Domain);
        Assert.Same(child, Game.EventSystem.Get(child.InstanceId));

        var ends = new List<string>();
        // Records what an entity can still see in its own destroy system: it already counts as
        // disposed, its parent is still set, and its components are gone.
        owner.on_end = () =>
            ends.Add($"owner, disposed {owner.IsDisposed}, parent {owner.Parent == Game.Scene}, parts {owner.Components.Count}");
        child.on_end = () => ends.Add("child");
        part.on_end = () => ends.Add("part");
        owner.Dispose();
        owner.Dispose();
        // Components end first, then children, then the owner. Three entries after two calls also
        // show that a second Dispose does nothing.
        Assert.Equal(["part", "child", "owner, disposed True, parent True, parts 0"], ends);
        Assert.Null(Game.Scene.GetChild<Probe>(owner.ChildKeyId));
        Assert.Empty(Logged.Errors);
    }

    [Fact]
    public void What_breaks_the_tree_is_refused()
    {
        var owner = Game.Scene.AddChild<Probe>();
        var part = owner.AddComponent<ProbePart, int>(1);
        var child = owner.AddChildWithId<Probe>(5);

        // Each refusal has to come before the tree is changed. That is why the first part is still
        // found on the owner after all of them.
        Refused("entity already has component: Zanpari.Framework.Tests.ProbePart", () => owner.AddComponent<ProbePart, int>(2));
        Refused("cant set parent null: Probe", () => child.Parent = null!);
        Refused("cant set parent self: Probe", () => child.Parent = child);
        // A ProbePart made with 'new' and attached nowhere has no domain, so it can't pass one on
        // to a child.
        Refused("cant set parent because parent domain is null: Probe ProbePart", () => child.Parent = new ProbePart());
        Refused("Component parent is not null: ProbePart", () => child.AddComponent(part));
        Refused("domain cant set null: Probe", () => child.SepDomain = null!);
        Assert.Throws<ArgumentException>(() => owner.AddChildWithId<Probe>(5));
        Assert.Same(part, owner.GetComponent<ProbePart>());

        // Setting the same parent again is only logged, not thrown. Assert.Single also proves that
        // the refusals above wrote nothing to the log.
        child.Parent = owner;
        Assert.StartsWith("重复设置了Parent: Probe parent: Probe", Assert.Single(Logged.Errors));

        static void Refused(string text, Action action) => Assert.Equal(text, Assert.Throws<InvalidOperationException>(action).Message);
    }

    /// <summary>What ends last may want to leave something behind, where nobody would end it any more.</summary>
    [Fact]
    public void Nothing_comes_to_an_entity_that_is_ending()
    {
        var owner = Game.Scene.AddChild<Probe>(true);
        // Three attempts follow at different moments: a child and a component while the owner's
        // children end, and a component in the owner's own destroy system. Each has to cost
        // exactly one logged error.
        owner.AddChild<Probe>().on_end = () => owner.AddChild<Probe>();
        owner.AddChild<Probe>().on_end = () => owner.AddComponent<ProbePart, int>(1);
        owner.on_end = () => owner.AddComponent<ProbePart, int>(1);
        owner.Dispose();

        Assert.Equal(3, Logged.Errors.Count);
        Assert.Equal(1, Game.EventSystem.entity_count);
        // With true, the disposed object is handed out again. A component that had slipped in
        // during the ending would turn up here in its next life.
        Assert.Same(owner, Game.Scene.AddChild<Probe>(true));
        Assert.Empty(owner.Components);
    }

    [Fact]
    public void Entities_and_components_move_with_their_life()
    {
        var (from, to) = (Game.Scene.AddChild<Probe>(), Game.Scene.AddChild<Probe>());
        var child = from.AddChild<Probe>();
        var part = from.AddComponent<ProbePart, int>(1);
        // The InstanceId stands for one life of an entity. Equal ids after the move show that the
        // two were moved and not ended and made again.
        var life = (child.InstanceId, part.InstanceId);

        child.Parent = to;
        from.AddToComponent<ProbePart>(to);
        // Ending the former owner must not take along what has moved away, so it has to have let
        // go of both.
        from.Dispose();
        Assert.Equal(life, (child.InstanceId, part.InstanceId));
        Assert.Same(part, to.GetComponent<ProbePart>());
        Assert.Same(child, to.GetChild<Probe>(child.ChildKeyId));

        // A component that is disposed by itself leaves its owner too.
        part.Dispose();
        Assert.Null(to.GetComponent<ProbePart>());
    }

    [Fact]
    public void An_entity_can_be_the_scope_of_all_below_it()
    {
        var unit = Game.Scene.AddChild<Probe>();
        var early = unit.AddComponent<ProbePart, int>(1);
        // The part was attached before its owner became a scope, yet a child added below it
        // afterwards gets the unit as its SepDomain. Domain is separate from this and stays the
        // scene.
        unit.SepDomain = unit;
        Assert.Same(unit, early.AddChild<Probe>().SepDomain);
        Assert.Same(Game.Scene, early.Domain);
    }

    [Fact]
    public void A_reference_does_not_take_a_reused_entity_for_the_old_one()
    {
        var entity = Game.Scene.AddChild<Probe>(true);
        EntityRef<Probe> reference = entity;
        EntityWeakRef<Probe> weak = entity;
        var first_life = entity.InstanceId;
        Assert.Same(entity, reference.UnWrap);
        Assert.Same(entity, weak.UnWrap);

        entity.Dispose();
        // The same object comes back, so comparing objects can't tell the old life from the new
        // one. The references have to notice the changed InstanceId and give null.
        Assert.Same(entity, Game.Scene.AddChild<Probe>(true));
        Assert.NotEqual(first_life, entity.InstanceId);
        Assert.Null((Probe?)weak);
        Assert.Null(weak.UnWrap);
        Assert.Null(reference.UnWrap);
    }

    [Fact]
    public void Only_what_the_framework_has_not_made_is_deserialized()
    {
        Assert.False(Game.Scene.AddChild<Probe>().was_deserialized);
        // Made with 'new', so the framework takes it for something loaded from storage and runs
        // its deserialize system on attachment. An entity from AddChild doesn't get that call.
        var stored = new Probe();
        Game.Scene.AddComponent(stored);
        Assert.True(stored.was_deserialized);
    }

    [Fact]
    public void After_closing_the_world_begins_anew()
    {
        var scene = Game.Scene;
        Assert.Same(scene, Game.Scene);
        Assert.Equal((scene, scene, scene), (scene.Parent, scene.Domain, scene.SepDomain));
        Assert.Equal((0, "Main", "Main", scene.InstanceId), (scene.Zone, scene.SceneType, scene.Name, scene.ChildKeyId));
        var child = scene.AddChild<Probe>();

        // Closing twice must be harmless. The next use of Game.Scene then gives a new scene, the
        // only entity in the count.
        Game.Close();
        Game.Close();
        Assert.True(scene.IsDisposed && child.IsDisposed);
        Assert.NotSame(scene, Game.Scene);
        Assert.Equal(1, Game.EventSystem.entity_count);
    }

    [Fact]
    public void Who_waits_on_an_entity_is_freed_by_its_end()
    {
        var wait = Game.Scene.AddComponent<ObjectWait>();
        var answered = wait.Wait<string>();
        wait.Notify("done");
        // Run the frame before reading Result: on a task that has not ended, Result would block
        // the test.
        Frame();
        Assert.Equal("done", answered.Result);

        // The limit of 1000 passes during Play(1.1), and the wait fails with a TimeoutException
        // inside the task's AggregateException. Disposal below is gentler: it ends the wait with
        // null and no exception.
        var late = wait.Wait<string>(1000);
        Play(1.1);
        Assert.IsType<TimeoutException>(late.Exception!.InnerException);

        var left = wait.Wait<string>();
        wait.Dispose();
        Frame();
        Assert.Null(left.Result);
    }
}

public sealed class Probe : Entity
{
    /// <summary>
    /// One update system adds 1 and the other 100, so the sum tells who ran: 101 is one pass of
    /// both, 202 two passes.
    /// </summary>
    public int updates;
    public bool was_deserialized;
    public Action? on_update;
    public Action? on_end;
    public readonly List<string> turns = [];
}

public sealed class ProbeFixUpdateSystem : FixUpdateSystem<Probe>
{
    protected override void FixUpdate(Probe self) => self.turns.Add("fixed");
}

public sealed class ProbeLateUpdateSystem : LateUpdateSystem<Probe>
{
    protected override void LateUpdate(Probe self) => self.turns.Add("late");
}

public sealed class ProbeUpdateSystem : UpdateSystem<Probe>
{
    protected override void Update(Probe self)
    {
        self.updates++;
        self.turns.Add("update");
        // Called last, so a callback that throws still leaves its count and its turn behind.
        self.on_update?.Invoke();
    }
}

public sealed class ProbeSecondUpdateSystem : UpdateSystem<Probe>
{
    protected override void Update(Probe self) => self.updates += 100;
}

public sealed class ProbeDestroySystem : DestroySystem<Probe>
{
    protected override void Destroy(Probe self) => self.on_end?.Invoke();
}

public sealed class ProbeDeserializeSystem : DeserializeSystem<Probe>
{
    protected override void Deserialize(Probe self) => self.was_deserialized = true;
}

public sealed class ProbePart : Entity
{
    public int value;
    public bool was_held_while_awaking;
    public Action? on_end;
}

public sealed class ProbePartAwakeSystem : AwakeSystem<ProbePart, int>
{
    protected override void Awake(ProbePart self, int value)
    {
        self.value = value;
        // While the component awakes its Parent can be used already, but the parent doesn't list
        // it yet.
        self.was_held_while_awaking = self.Parent.GetComponent<ProbePart>() != null;
    }
}

public sealed class ProbePartDestroySystem : DestroySystem<ProbePart>
{
    protected override void Destroy(ProbePart self) => self.on_end?.Invoke();
}
