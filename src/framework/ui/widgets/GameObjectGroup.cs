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

/// <summary>Each element written in it is one set; the first is shown.</summary>
public sealed class GameObjectGroupElement : ContainerElement
{
    public override Component Build(Node node)
    {
        AddBackground(node);
        return node.Add<GameObjectGroup>();
    }

    public override void Complete(Node node)
    {
        var group = node.Get<GameObjectGroup>()!;
        foreach (var child in node.Children) group._list.Add([child]);
        if (group._list.Count > 0) group.SetIndex(0);
    }
}
