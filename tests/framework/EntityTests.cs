using Xunit;

namespace Zanpari.Framework.Tests;

public sealed class EntityTests : World
{
    [Fact]
    public void AnEntityLivesFromItsAttachmentToItsDisposal()
    {
        var owner = Game.Scene.AddChild<Probe>();
        var part = owner.AddComponent<ProbePart, int>(7);
        var child = owner.AddChildWithId<Probe>(5);

        Assert.Equal(7, part.value);
        Assert.False(part.was_held_while_awaking);
        Assert.Same(part, owner.GetComponent<ProbePart>());
        Assert.Same(child, owner.GetChild<Probe>(5));
        Assert.Same(Game.Scene, child.Domain);

        Game.Update();
        Assert.Equal(1, child.updates);

        Probe.Ends.Clear();
        owner.Dispose();
        owner.Dispose();
        Game.Update();
        Assert.Equal(1, child.updates);
        Assert.Equal(["ProbePart", "Probe child", "Probe"], Probe.Ends);
        Assert.Empty(Logged.Errors);
    }
}

public sealed class Probe : Entity
{
    public static readonly List<string> Ends = [];
    public int updates;
}

public sealed class ProbeUpdateSystem : UpdateSystem<Probe>
{
    protected override void Update(Probe self) => self.updates++;
}

public sealed class ProbeDestroySystem : DestroySystem<Probe>
{
    protected override void Destroy(Probe self) => Probe.Ends.Add(self.Parent is Probe ? "Probe child" : "Probe");
}

public sealed class ProbePart : Entity
{
    public int value;
    public bool was_held_while_awaking;
}

public sealed class ProbePartAwakeSystem : AwakeSystem<ProbePart, int>
{
    protected override void Awake(ProbePart self, int value)
    {
        self.value = value;
        self.was_held_while_awaking = self.Parent.GetComponent<ProbePart>() != null;
    }
}

public sealed class ProbePartDestroySystem : DestroySystem<ProbePart>
{
    protected override void Destroy(ProbePart self) => Probe.Ends.Add("ProbePart");
}
