/*
 * Keeps the tables that turn attributes into behaviour, and the table of live entities, in one
 * instance made on first use. Code comes in through Add, which scans the modules, creates the
 * marked systems and handlers, refills the tables and then runs the load systems. Entities come in
 * through RegisterSystem, which files them by InstanceId and offers them to the queues that Update
 * and its siblings run. RegisteredId links the two, since the queues read it to tell live entities
 * from departed ones.
 */
using System.Reflection;
using System.Text;

namespace Zanpari.Framework;

/// <summary>
/// The framework's registry. It finds systems, event handlers and invoke handlers by their attributes in every registered
/// module, knows every live entity and runs the systems of each.
/// </summary>
public sealed partial class EventSystem : IDisposable
{
    /// <summary>
    /// Shared by all instances, so one built after Dispose finds earlier modules already read. A
    /// type appears once for each attribute that it carries.
    /// </summary>
    private static readonly Dictionary<Assembly, (Type Attribute, Type Type)[]> _marked_types = [];
    private static EventSystem? _instance;

    private readonly Dictionary<long, Entity> _all_entities = [];
    private readonly DicDic<Type, long, object> _all_invokers = [];
    private readonly OrderedDictionary<string, Assembly> _assemblies = [];
    private readonly DicSet<Type, Type> _types = new();
    private readonly Dictionary<Type, List<object>> _all_events = [];
    private readonly HashSet<Type> _no_ban_events = [];
    private readonly HashSet<Assembly> _ban_event_assemblies = [];
    private TypeSystems _type_systems = new();

    private readonly UpdateQueue _updates = new(SystemType.Update, typeof(IUpdateSystem));
    private readonly UpdateQueue _loaders = new(SystemType.Load, typeof(ILoadSystem));
    private readonly UpdateQueue _late_updates = new(SystemType.LateUpdate, typeof(ILateUpdateSystem));
    private readonly UpdateQueue _fix_updates = new(SystemType.FixUpdate, typeof(IFixUpdateSystem));
    private readonly UpdateQueue _draw_gizmos = new(SystemType.DrawGizmos, typeof(IDrawGizmosSystem));
    private readonly UpdateQueue[] _queues;

    private EventSystem()
    {
        // The queues must stand before Add, which refreshes and runs them. This first scan happens
        // while _instance is still null, so a constructor of a system or handler found in it must
        // not ask for Instance: that would start another construction.
        _queues = [_loaders, _updates, _late_updates, _fix_updates, _draw_gizmos];
        Add(typeof(EventSystem).Assembly);
    }

    public static EventSystem Instance => _instance ??= new EventSystem();

    public int entity_count => _all_entities.Count;

    public void EnsureCapacity(int entities_size) => _all_entities.EnsureCapacity(entities_size);

    /// <summary>
    /// Registers a module and builds all tables anew: systems in the order of the modules' first registration, event handlers by
    /// their <see cref="EventOrderAttribute"/>. Lists that a publish is walking stay as they are.
    /// </summary>
    public void Add(Assembly assembly)
    {
        _assemblies[assembly.GetName().Name + ".dll"] = assembly;

        _types.Clear();
        foreach (var (attribute, type) in _assemblies.Values.SelectMany(MarkedTypes)) _types.Add(attribute, type);

        // The three steps read _types and so follow its refill. Load comes last, so that the load
        // systems of live entities run against finished tables.
        AddSystems();
        AddEvents();
        AddInvokers();
        Load();
    }

    public bool TryGetAssembly(string name, out Assembly? assembly) => _assemblies.TryGetValue(name, out assembly);

    /// <summary>The classes that carry the attribute. Callers only read the set.</summary>
    public HashSet<Type> GetTypes(Type system_attribute_type) =>
        _types.ContainsKey(system_attribute_type) ? _types[system_attribute_type] : [];

    /// <summary>Every class of every module.</summary>
    public List<Type> GetTypes()
    {
        var types = new List<Type>();
        foreach (var assembly in _assemblies.Values) types.AddRange(assembly.GetTypes());
        return types;
    }

    public bool TryGetSystemType(Type type, out SystemType system_type) => _type_systems.TryGetSystemType(type, out system_type);

    public void RegisterSystem(Entity component, bool is_register)
    {
        if (!is_register)
        {
            Remove(component.InstanceId);
            return;
        }

        // A duplicate id throws here, before the newcomer is marked or queued, so the first holder
        // stays untouched.
        _all_entities.Add(component.InstanceId, component);
        // The queues take an entity as live while this equals the InstanceId with which it
        // entered.
        component.RegisteredId = component.InstanceId;
        foreach (var queue in _queues) queue.Enter(component);
    }

    public void Remove(long instance_id)
    {
        if (!_all_entities.Remove(instance_id, out var entity)) return;
        entity.RegisteredId = 0;
        // Every queue is told, even one that never held the entity, so its count of departures is
        // an upper bound. In a queue of four entries with no pass under way, the third departure
        // (3 > 4 / 2) clears out the dead ones.
        foreach (var queue in _queues) queue.Leave();
    }

    public Entity? Get(long instance_id) => _all_entities.GetValueOrDefault(instance_id);

    public bool IsRegister(long instance_id) => _all_entities.ContainsKey(instance_id);

    public void Update() => _updates.Run();
    public void LateUpdate() => _late_updates.Run();
    public void FixUpdate() => _fix_updates.Run();
    public void Load() => _loaders.Run();
    public void DrawGizmos() => _draw_gizmos.Run();

    public void BanEventAssembly(string assembly)
    {
        // The name is the key that Add built, ".dll" included; an unknown one changes nothing.
        // From then on a publish passes over the module's handlers, except classes in
        // _no_ban_events.
        if (_assemblies.TryGetValue(assembly, out var module)) _ban_event_assemblies.Add(module);
    }

    public void RemoveBanEventAssembly(string assembly)
    {
        if (_assemblies.TryGetValue(assembly, out var module)) _ban_event_assemblies.Remove(module);
    }

    public void ClearBanEventAssembly() => _ban_event_assemblies.Clear();

    /// <summary>What lives now, for a look from the outside: entities that lost their place, and the count of each class.</summary>
    public override string ToString()
    {
        var entities = _all_entities.Values;
        var text = new StringBuilder();
        text.AppendLine("not set parent type: ");
        foreach (var type in entities.Where(entity => entity.Parent == null).Select(entity => entity.GetType()).Distinct())
            text.AppendLine($"\t{type.Name}");
        text.AppendLine("not set domain type: ");
        foreach (var type in entities.Where(entity => entity.Domain == null).Select(entity => entity.GetType()).Distinct())
            text.AppendLine($"\t{type.Name}");
        text.AppendLine("Entity Count: ");
        foreach (var group in entities.GroupBy(entity => entity.GetType()).Where(group => group.Count() > 1)
            .OrderByDescending(group => group.Count()))
            text.AppendLine($"\t{group.Key.Name}: {group.Count()}");
        return text.ToString();
    }

    /// <summary>
    /// Lets go of the instance. The next use of Instance builds one that has read only the
    /// framework's own module, so the others must be added again.
    /// </summary>
    public void Dispose() => _instance = null;

    /// <summary>Reading attributes is slow, so each module is read once.</summary>
    private static (Type Attribute, Type Type)[] MarkedTypes(Assembly module) =>
        _marked_types.TryGetValue(module, out var known) ? known : _marked_types[module] =
        [
            .. from type in module.GetTypes()
               where !type.IsAbstract
               from attribute in type.GetCustomAttributes<BaseAttribute>(true)
               select (attribute.AttributeType, type),
        ];

    private void AddSystems()
    {
        _type_systems = new TypeSystems();
        foreach (var type in GetTypes(typeof(ObjectSystemAttribute)))
        {
            if (Activator.CreateInstance(type) is not ISystemType system) continue;
            _type_systems.GetOrCreateOneTypeSystems(system.Type()).Add(system.SystemType(), system);
            _type_systems.RegisterSystemType(system.Type(), system.system_type);
        }
        // Entities already queued have their systems exchanged here, so a new module takes effect
        // without registering them anew.
        foreach (var queue in _queues) queue.Refresh(_type_systems);
    }

    private void AddEvents()
    {
        // Drops the lists instead of emptying them, which lets a running publish finish on the
        // list it holds.
        _all_events.Clear();
        _no_ban_events.UnionWith(GetTypes(typeof(NoBanEventAttribute)));
        // A class without an order counts as 0 and so runs before one with order 5. The full name
        // settles ties, because a set promises no order of its own.
        var in_order = GetTypes(typeof(EventAttribute))
            .OrderBy(type => type.GetCustomAttribute<EventOrderAttribute>()?.Order ?? 0)
            .ThenBy(type => type.FullName, StringComparer.Ordinal);
        foreach (var type in in_order)
        {
            if (Activator.CreateInstance(type) is not IEvent handler)
                throw new InvalidOperationException("type not is AEvent: " + type.Name);
            if (!_all_events.TryGetValue(handler.GetEventType(), out var handlers))
                _all_events.Add(handler.GetEventType(), handlers = []);
            handlers.Add(handler);
        }
    }

    private void AddInvokers()
    {
        _all_invokers.Clear();
        foreach (var type in GetTypes(typeof(InvokeAttribute)))
        {
            if (Activator.CreateInstance(type) is not IInvoke handler)
                throw new InvalidOperationException("type not is callback: " + type.Name);
            // One handler object serves all its keys. Attributes of a base class are not read
            // here, so a subclass must carry its own.
            foreach (var attribute in type.GetCustomAttributes<InvokeAttribute>(false))
            {
                try
                {
                    _all_invokers.Add(handler.Type, attribute.Type, handler);
                }
                catch (ArgumentException e)
                {
                    throw new InvalidOperationException($"action type duplicate: {handler.Type.Name} {attribute.Type}", e);
                }
            }
        }
    }
}
