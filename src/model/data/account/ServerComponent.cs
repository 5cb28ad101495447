using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>What the server says about the account besides its data.</summary>
[SceneComponent(47)]
public sealed class ServerComponent : SceneComponent<ServerComponent>
{
    /// <summary>A test account: its orders are marked as tests.</summary>
    public bool is_dev;
}

public static class ServerComponentSystem
{
    public static void UpdateDev(this ServerComponent self, bool is_dev) => self.is_dev = is_dev;
}
