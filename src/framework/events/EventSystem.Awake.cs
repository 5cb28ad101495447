/*
 * Runs the awake, destroy and deserialize systems registered for an entity's class. Each public
 * method picks a system interface, looks up the systems by the entity's runtime type and passes
 * them to RunAll, which calls them in list order. Awake and Destroy first test the entity's
 * systemType flags and skip the lookup when the flag is missing; Deserialize always looks up.
 */
namespace Zanpari.Framework;

public sealed partial class EventSystem
{
    public void Awake(Entity component)
    {
        if ((component.systemType & SystemType.Awake) != 0) RunOnce(component, typeof(IAwakeSystem));
    }

    public void Destroy(Entity component)
    {
        if ((component.systemType & SystemType.Destroy) != 0) RunOnce(component, typeof(IDestroySystem));
    }

    public void Deserialize(Entity component) => RunOnce(component, typeof(IDeserializeSystem));

    public void Awake<P1>(Entity component, P1 p1) =>
        AwakeWith(component, p1, static (IAwakeSystem<P1> system, Entity entity, P1 p1) => system.Run(entity, p1));

    /// <summary>
    /// Several arguments travel as one tuple, so the static lambda captures nothing and RunAll
    /// needs only one argument parameter.
    /// </summary>
    public void Awake<P1, P2>(Entity component, P1 p1, P2 p2) => AwakeWith(
        component, (p1, p2), static (IAwakeSystem<P1, P2> system, Entity entity, (P1 p1, P2 p2) p) => system.Run(entity, p.p1, p.p2));

    public void Awake<P1, P2, P3>(Entity component, P1 p1, P2 p2, P3 p3) => AwakeWith(
        component, (p1, p2, p3),
        static (IAwakeSystem<P1, P2, P3> system, Entity entity, (P1 p1, P2 p2, P3 p3) p) => system.Run(entity, p.p1, p.p2, p.p3));

    public void Awake<P1, P2, P3, P4>(Entity component, P1 p1, P2 p2, P3 p3, P4 p4) => AwakeWith(
        component, (p1, p2, p3, p4),
        static (IAwakeSystem<P1, P2, P3, P4> system, Entity entity, (P1 p1, P2 p2, P3 p3, P4 p4) p) =>
            system.Run(entity, p.p1, p.p2, p.p3, p.p4));

    /// <summary>
    /// The 0 only fills the argument slot of RunAll; the lambda ignores it.
    /// </summary>
    private void RunOnce(Entity component, Type system_interface) => RunAll(
        _type_systems.GetSystems(component.GetType(), system_interface), component, 0,
        static (ARunSystem system, Entity entity, int _) => system.Run(entity));

    /// <summary>An entity class that awakes, but not from these arguments, is a mistake of whoever made the entity.</summary>
    private void AwakeWith<S, P>(Entity component, P arguments, Action<S, Entity, P> run)
    {
        if ((component.systemType & SystemType.Awake) == 0) return;
        // The closed interface is the key, so the static argument types decide: Awake(component,
        // 5) looks for IAwakeSystem<int>, not IAwakeSystem<long>.
        var systems = _type_systems.GetSystems(component.GetType(), typeof(S));
        // For an int and a string the message ends in ", T1 = Int32, T2 = String". RunAll then
        // returns at once on the null list.
        if (systems == null)
            Log.Error("[EventSystem] Awake function is null, type: " + component.GetType().Name
                + string.Concat(typeof(S).GenericTypeArguments.Select(static (type, i) => $", T{i + 1} = {type.Name}")));
        RunAll(systems, component, arguments, run);
    }

    /// <summary>One that fails doesn't keep the others from running.</summary>
    private static void RunAll<S, P>(List<object>? systems, Entity component, P arguments, Action<S, Entity, P> run)
    {
        if (systems == null) return;
        foreach (var system in systems)
        {
            try
            {
                // The cast sits inside the try as well, so a system of the wrong type is logged
                // like one that throws.
                run((S)system, component, arguments);
            }
            catch (Exception e)
            {
                Log.Error(e);
            }
        }
    }
}
