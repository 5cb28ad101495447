using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Holds what was loaded for its owner, and lets it go with him.</summary>
public sealed class AutoLoaderComponent : Entity
{
    internal readonly List<Node> instances = [];
}

public static class AutoLoaderComponentSystem
{
    /// <summary>Finds the pattern at a location.</summary>
    public static Func<string, Node> Find { get; set; } = UIFiles.Get;

    /// <summary>Makes an instance that lives as long as its owner.</summary>
    public static Task<Node?> InternalInstantiate(
        this Entity self, string path, Node? parent, bool stay_world_space, bool position_to_zero, Action<float>? progress,
        string lru_group, int package_index)
    {
        var node = Find(path).Copy(parent);
        if (position_to_zero)
            node.LocalPosition = Vector3.Zero;
        (self.GetComponent<AutoLoaderComponent>() ?? self.AddComponent<AutoLoaderComponent>(true)).instances.Add(node);
        progress?.Invoke(1);
        return Task.FromResult<Node?>(node);
    }
}

public sealed class AutoLoaderComponentDestroySystem : DestroySystem<AutoLoaderComponent>
{
    protected override void Destroy(AutoLoaderComponent self)
    {
        foreach (var node in self.instances)
            node.DestroyNow();
        self.instances.Clear();
    }
}
