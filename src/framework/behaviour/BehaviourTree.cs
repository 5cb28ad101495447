namespace Zanpari.Framework.Behaviour;

/// <summary>What the nodes of one tree share.</summary>
public class Blackboard;

/// <summary>What a tree is run for.</summary>
public class Context;

/// <summary>Nodes hold the state of their run, so each user of a tree takes a <see cref="DeepClone"/>, binds it and updates it.</summary>
public sealed class BehaviourTree
{
    public Node root;
    public Node.State state;
    public Blackboard blackboard = new();

    /// <summary>All nodes, also those that the root doesn't lead to.</summary>
    public List<Node> nodes = [];

    public async Task<Node.State> Update() => state = await root.Next();

    public void Bind(Context context) => Traverse(root, node =>
    {
        node.context = context;
        node.blackboard = blackboard;
    });

    public BehaviourTree DeepClone()
    {
        nodes.RemoveAll(static node => node == null);
        var clones = new Dictionary<string, Node>();
        var copy = new BehaviourTree { root = Enter(root.CloneDeep()), state = state };

        // A branch that the root doesn't lead to is copied from its top, so that it stays in one piece.
        var missing = nodes.FindAll(node => !clones.ContainsKey(node.guid));
        var tops = missing.ToHashSet();
        foreach (var node in missing) node.ForEachChild(child => { tops.Remove(child); });
        foreach (var top in tops) Enter(top.CloneDeep());

        copy.nodes = nodes.ConvertAll(node => clones.GetValueOrDefault(node.guid)!);
        return copy;

        Node Enter(Node branch)
        {
            Traverse(branch, node => { clones[node.guid] = node; });
            return branch;
        }
    }

    /// <summary>Depth first, a parent before its children.</summary>
    public static void Traverse(Node? node, Action<Node> visitor)
    {
        if (node == null) return;
        visitor(node);
        node.ForEachChild(child => Traverse(child, visitor));
    }

    public static async Task Traverse(Node? node, Func<Node, Task> visitor)
    {
        if (node == null) return;
        await visitor(node);
        await node.ForEachChild(child => Traverse(child, visitor));
    }
}
