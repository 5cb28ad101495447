namespace Zanpari.Framework;

public sealed partial class EventSystem
{
    public void Awake(Entity component)
    {
        if ((component.systemType & SystemType.Awake) != 0)
            RunOnce(component, typeof(IAwakeSystem));
    }

    public void Destroy(Entity component)
    {
        if ((component.systemType & SystemType.Destroy) != 0)
            RunOnce(component, typeof(IDestroySystem));
    }

    public void Deserialize(Entity component) => RunOnce(component, typeof(IDeserializeSystem));

    public void Awake<P1>(Entity component, P1 p1)
    {
        foreach (var system in AwakeSystems(component, typeof(IAwakeSystem<P1>), typeof(P1)))
        {
            try
            {
                ((IAwakeSystem<P1>)system).Run(component, p1);
            }
            catch (Exception e)
            {
                Log.Error(e);
            }
        }
    }

    public void Awake<P1, P2>(Entity component, P1 p1, P2 p2)
    {
        foreach (var system in AwakeSystems(component, typeof(IAwakeSystem<P1, P2>), typeof(P1), typeof(P2)))
        {
            try
            {
                ((IAwakeSystem<P1, P2>)system).Run(component, p1, p2);
            }
            catch (Exception e)
            {
                Log.Error(e);
            }
        }
    }

    public void Awake<P1, P2, P3>(Entity component, P1 p1, P2 p2, P3 p3)
    {
        foreach (var system in AwakeSystems(component, typeof(IAwakeSystem<P1, P2, P3>), typeof(P1), typeof(P2), typeof(P3)))
        {
            try
            {
                ((IAwakeSystem<P1, P2, P3>)system).Run(component, p1, p2, p3);
            }
            catch (Exception e)
            {
                Log.Error(e);
            }
        }
    }

    public void Awake<P1, P2, P3, P4>(Entity component, P1 p1, P2 p2, P3 p3, P4 p4)
    {
        var systems = AwakeSystems(
            component, typeof(IAwakeSystem<P1, P2, P3, P4>), typeof(P1), typeof(P2), typeof(P3), typeof(P4));
        foreach (var system in systems)
        {
            try
            {
                ((IAwakeSystem<P1, P2, P3, P4>)system).Run(component, p1, p2, p3, p4);
            }
            catch (Exception e)
            {
                Log.Error(e);
            }
        }
    }

    private void RunOnce(Entity component, Type system_interface)
    {
        if (_type_systems.GetSystems(component.GetType(), system_interface) is not { } systems)
            return;
        foreach (var system in systems)
        {
            try
            {
                ((ARunSystem)system).Run(component);
            }
            catch (Exception e)
            {
                Log.Error(e);
            }
        }
    }

    /// <summary>An entity class that awakes, but not from these arguments, is a mistake of whoever made the entity.</summary>
    private List<object> AwakeSystems(Entity component, Type system_interface, params ReadOnlySpan<Type> arguments)
    {
        if ((component.systemType & SystemType.Awake) == 0)
            return NoSystems;
        if (_type_systems.GetSystems(component.GetType(), system_interface) is { } systems)
            return systems;

        var text = "[EventSystem] Awake function is null, type: " + component.GetType().Name;
        for (var i = 0; i < arguments.Length; i++)
            text += $", T{i + 1} = {arguments[i].Name}";
        Log.Error(text);
        return NoSystems;
    }

    private static readonly List<object> NoSystems = [];
}
