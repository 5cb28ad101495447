using System.Runtime.InteropServices;

namespace Zanpari.Engine;

/// <summary>A node's components and the ways to find one: by class, base class or interface.</summary>
public sealed partial class Node
{
    private readonly List<Component> _components = [];

    public IReadOnlyList<Component> Components => _components;
    internal ReadOnlySpan<Component> ComponentSpan => CollectionsMarshal.AsSpan(_components);

    /// <summary>Adds a component; <paramref name="setup"/> runs before its first hook.</summary>
    public T Add<T>(Action<T>? setup = null) where T : Component, new()
    {
        var component = new T();
        Attach(component);
        setup?.Invoke(component);
        component.Create();
        return component;
    }

    /// <summary>For code that builds whole assets: the component is there, its hooks run with <see cref="Component.Create"/>.</summary>
    internal void Attach(Component component)
    {
        component.Node = this;
        _components.Add(component);
        Layout.Mark(this);
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T found)
                return found;
        return null;
    }

    /// <summary>The nearest one at or above this node.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var node = this; node != null; node = node.Parent)
            if (node.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>The first one at or below this node, in the order of the tree.</summary>
    public T? GetBelow<T>(bool hidden = true) where T : class
    {
        if (!hidden && !ActiveInHierarchy) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in _children)
            if (child.GetBelow<T>(hidden) is { } found)
                return found;
        return null;
    }

    /// <summary>All at or below this node, in the order of the tree.</summary>
    public void GetAllBelow<T>(List<T> into, bool hidden = true) where T : class
    {
        if (!hidden && !ActiveInHierarchy) return;
        foreach (var component in _components)
            if (component is T found)
                into.Add(found);
        foreach (var child in _children) child.GetAllBelow(into, hidden);
    }

    public List<T> GetAllBelow<T>(bool hidden = true) where T : class
    {
        var all = new List<T>();
        GetAllBelow(all, hidden);
        return all;
    }

    public void Remove(Component component)
    {
        if (!_components.Remove(component)) return;
        component.Free();
        Layout.Mark(this);
    }

    private void FreeComponents()
    {
        for (var i = 0; i < _components.Count; i++) _components[i].Free();
    }
}
