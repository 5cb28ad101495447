/*
 * Keeps one of several nodes active. Complete fills the group from the element's children and
 * hides all but the first, which matches the default index 0, so SetIndex need only switch off the
 * current item and switch on the new one.
 */
using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Shows one node out of several.</summary>
public sealed class ToggleGroupEx : Component
{
    public List<Node> _group_items = [];

    [Stored] private int _current_index;

    public int current_index => _current_index;

    public void SetIndex(int index, bool force_set = false)
    {
        if (index >= _group_items.Count || index == _current_index && !force_set) return;
        // Off before on, so a forced call with the current index still ends with its item shown.
        _group_items[_current_index].Active = false;
        _current_index = index;
        _group_items[index].Active = true;
    }
}

/// <summary>Each element written in it is one item; the first is shown.</summary>
public sealed class ToggleGroupExElement : ContainerElement
{
    public override Component Build(Node node)
    {
        AddBackground(node);
        return node.Add<ToggleGroupEx>();
    }

    public override void Complete(Node node)
    {
        var group = node.Get<ToggleGroupEx>()!;
        group._group_items.AddRange(node.Children);
        for (var i = 1; i < node.ChildCount; i++) node.Child(i).Active = false;
    }
}
