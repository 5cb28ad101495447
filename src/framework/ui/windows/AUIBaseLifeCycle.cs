namespace Zanpari.Framework;

/// <summary>
/// What a window or template class does at the stages of its life cycle. One handler serves all open windows of its class, so it
/// keeps nothing of its own.
/// </summary>
public abstract class AUIBaseLifeCycle
{
    /// <summary>Binds the fields of the class to the parts of its UI asset; written by the build from their attributes.</summary>
    public abstract void Awake4Gen(UIBase self);

    internal abstract Task AwakeAfterBinding(UIBase self);
    internal abstract Task BeforeShow(UIBase self, IUIParam? param);
    internal abstract Task AfterShow(UIBase self, IUIParam? param);
    internal abstract Task BeforeHide(UIBase self);
    internal abstract Task AfterHide(UIBase self);
    internal abstract void Destroy(UIBase self);
}

/// <summary>The life-cycle hooks of a window, with the window's own class. Override those that matter.</summary>
public abstract class AUIBaseLifeCycle<T> : AUIBaseLifeCycle where T : Entity
{
    /// <summary>Once, when all fields are bound: lists, tabs and templates that stay for the window's whole life.</summary>
    public virtual Task AwakeAfterBinding(T self) => Task.CompletedTask;

    /// <summary>Before each showing: fill in what is to be seen.</summary>
    public virtual Task BeforeShow(T self, IUIParam? param) => Task.CompletedTask;

    /// <summary>The window can be seen and takes its place in the layout.</summary>
    public virtual Task AfterShow(T self, IUIParam? param) => Task.CompletedTask;

    public virtual Task BeforeHide(T self) => Task.CompletedTask;
    public virtual Task AfterHide(T self) => Task.CompletedTask;

    /// <summary>Once, before the window goes back to the pool.</summary>
    public virtual void Destroy(T self) { }

    internal sealed override Task AwakeAfterBinding(UIBase self) => AwakeAfterBinding(self.GetComponent<T>());
    internal sealed override Task BeforeShow(UIBase self, IUIParam? param) => BeforeShow(self.GetComponent<T>(), param);
    internal sealed override Task AfterShow(UIBase self, IUIParam? param) => AfterShow(self.GetComponent<T>(), param);
    internal sealed override Task BeforeHide(UIBase self) => BeforeHide(self.GetComponent<T>());
    internal sealed override Task AfterHide(UIBase self) => AfterHide(self.GetComponent<T>());
    internal sealed override void Destroy(UIBase self) => Destroy(self.GetComponent<T>());
}

/// <summary>The same for a window that opens with a parameter of its own type.</summary>
public abstract class AUIBaseLifeCycle<T, P> : AUIBaseLifeCycle<T> where T : Entity where P : IUIParam?
{
    public virtual Task BeforeShow(T self, P param) => Task.CompletedTask;
    public virtual Task AfterShow(T self, P param) => Task.CompletedTask;

    public sealed override Task BeforeShow(T self, IUIParam? param) => BeforeShow(self, (P)param!);
    public sealed override Task AfterShow(T self, IUIParam? param) => AfterShow(self, (P)param!);
}
