using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Nodes that are shown and hidden together.</summary>
public sealed class GameObjectList : List<Node>;

/// <summary>Shows one set of nodes out of several.</summary>
public sealed class GameObjectGroup : Component
{
    public List<GameObjectList> _list = [];

    [Stored] private int _current_index;

    public void SetIndex(int index)
    {
        _current_index = index;
        for (var i = 0; i < _list.Count; i++)
            if (i != index) SetActive(_list[i], false);
        // A node of two sets ends as the chosen one wants it.
        SetActive(_list[index], true);
    }

    private static void SetActive(GameObjectList nodes, bool active)
    {
        foreach (var node in nodes) node.Active = active;
    }
}

/// <summary>Shows one node out of several.</summary>
public sealed class ToggleGroupEx : Component
{
    public List<Node> _group_items = [];

    [Stored] private int _current_index;

    public int current_index => _current_index;

    public void SetIndex(int index, bool force_set = false)
    {
        if (index >= _group_items.Count || index == _current_index && !force_set) return;
        _group_items[_current_index].Active = false;
        _current_index = index;
        _group_items[index].Active = true;
    }
}

/// <summary>Each element written in it is one set; the first is shown.</summary>
public sealed class GameObjectGroupElement : ContainerElement
{
    public override Component Build(Node node)
    {
        AddGround(node);
        return node.Add<GameObjectGroup>();
    }

    public override void Complete(Node node)
    {
        var group = node.Get<GameObjectGroup>()!;
        foreach (var child in node.Children) group._list.Add([child]);
        if (group._list.Count > 0) group.SetIndex(0);
    }
}

/// <summary>Each element written in it is one item; the first is shown.</summary>
public sealed class ToggleGroupExElement : ContainerElement
{
    public override Component Build(Node node)
    {
        AddGround(node);
        return node.Add<ToggleGroupEx>();
    }

    public override void Complete(Node node)
    {
        var group = node.Get<ToggleGroupEx>()!;
        group._group_items.AddRange(node.Children);
        for (var i = 1; i < node.ChildCount; i++) node.Child(i).Active = false;
    }
}
