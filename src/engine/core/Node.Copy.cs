namespace Zanpari.Engine;

/// <summary>Copies of whole trees, and the way back to what a copy was made from.</summary>
public sealed partial class Node
{
    /// <summary>The node of the pattern that this one was copied from.</summary>
    private Node? _origin;

    /// <summary>Part of a tree that only serves to be copied: nothing in it lives, no hook runs.</summary>
    public bool IsPattern { get; internal init; }

    /// <summary>Copied from a pattern that is still in use.</summary>
    public bool CanRestore => _origin is { Destroyed: false };

    /// <summary>How often it has been restored: each time it serves another window or row.</summary>
    public int Reuses { get; private set; }

    /// <summary>The top of a new pattern.</summary>
    public static Node Pattern(string name) => new(name, Stage.Patterns);

    /// <summary>
    /// Makes a second tree like this one: its nodes and components with all that an asset stores. References inside the tree point
    /// to the copy's own parts. What code listens to at the original is not heard from the copy.
    /// </summary>
    public Node Copy(Node? parent = null)
    {
        var copying = Copying.Begin();
        var copy = CopyTree(parent, copying);
        copying.Finish();
        return copy;
    }

    /// <summary>
    /// Gives a copy of a pattern everything back that the pattern says, whatever code has done to it: places, looks, order,
    /// missing and added parts. It stays where it hangs and keeps its ids.
    /// </summary>
    public void Restore()
    {
        if (_origin == null) throw new InvalidOperationException($"{Name} was not copied from a pattern");
        var copying = Copying.Begin();
        RestoreTree(_origin, copying);
        copying.Finish();
    }

    private Node CopyTree(Node? parent, Copying copying)
    {
        var copy = new Node(Name, parent) { Active = _active, Layer = Layer };
        if (IsPattern) copy._origin = this;
        copy.TakePlace(this);
        copying.Pair(this, copy);
        foreach (var component in _components) copying.Add(component, copy);
        foreach (var child in _children) child.CopyTree(copy, copying);
        return copy;
    }

    private void RestoreTree(Node origin, Copying copying)
    {
        Reuses++;
        Name = origin.Name;
        Layer = origin.Layer;
        TakePlace(origin);
        Pose?.Clear();
        copying.Pair(origin, this);

        for (var i = _components.Count - 1; i >= 0; i--)
            if (origin.Twin(_components[i]) == null)
                Remove(_components[i]);
        foreach (var component in origin._components)
            if (Twin(component) is { } own) copying.Restore(component, own);
            else copying.Add(component, this);

        for (var i = _children.Count - 1; i >= 0; i--)
            if (_children[i]._origin?.Parent != origin)
                _children[i].DestroyNow();
        for (var i = 0; i < origin._children.Count; i++)
        {
            var child = CopyOf(origin._children[i]);
            if (child == null) child = origin._children[i].CopyTree(this, copying);
            else child.RestoreTree(origin._children[i], copying);
            child.Index = i;
        }
        Active = origin._active;
    }

    // Plain loops, as every effect of a battle is restored: a closure here would be garbage by the kilobyte.
    private Component? Twin(Component other)
    {
        foreach (var component in _components)
            if (component.GetType() == other.GetType())
                return component;
        return null;
    }

    private Node? CopyOf(Node origin)
    {
        foreach (var child in _children)
            if (child._origin == origin)
                return child;
        return null;
    }

    private void TakePlace(Node other)
    {
        _anchorMin = other._anchorMin;
        _anchorMax = other._anchorMax;
        _pivot = other._pivot;
        _sizeDelta = other._sizeDelta;
        _anchoredPosition = other._anchoredPosition;
        _localRotation = other._localRotation;
        _localScale = other._localScale;
        _localPosition.Z = other._localPosition.Z;
        OwnSize = other.OwnSize;
        _changedSize = other._changedSize;
        _givenSize = other._givenSize;
        PlaceInParent(pivotMoved: true);
        MarkMoved();
    }
}
