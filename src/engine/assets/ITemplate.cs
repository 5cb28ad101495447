namespace Zanpari.Engine;

/// <summary>An asset that nodes are made from: a window, a list row, a unit's model, a map.</summary>
public interface ITemplate
{
    /// <summary>The asset's location.</summary>
    string Name { get; }

    /// <summary>
    /// Makes the asset's tree under a parent, or at the top of the stage, in the place that the asset stores.
    /// Every component's created hook has run when it returns, and what the asset says to be hidden is hidden.
    /// </summary>
    Node Instantiate(Node? parent);
}
