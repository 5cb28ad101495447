/*
 * Holds, for each entity class, its systems by interface and the combined flags of their kinds;
 * the registry fills both through GetOrCreateOneTypeSystems and RegisterSystemType, and the update
 * queues read the lists back when they refresh.
 */
namespace Zanpari.Framework;

public sealed partial class EventSystem
{
    /// <summary>The systems of every entity class, by the interface that they serve.</summary>
    public sealed class TypeSystems
    {
        private readonly Dictionary<Type, DicList<Type, object>> _type_systems_map = [];
        private readonly Dictionary<Type, SystemType> _type_system_types = [];

        public IEnumerable<Type> Types => _type_systems_map.Keys;

        public List<object>? GetSystems(Type type, Type system_type) => GetOneTypeSystems(type)?[system_type];

        public DicList<Type, object>? GetOneTypeSystems(Type type) => _type_systems_map.GetValueOrDefault(type);

        public DicList<Type, object> GetOrCreateOneTypeSystems(Type type)
        {
            if (!_type_systems_map.TryGetValue(type, out var systems))
                _type_systems_map.Add(type, systems = []);
            return systems;
        }

        /// <summary>
        /// Adds the flag to those already there: Load (64) followed by Update (128) gives 192. An
        /// unknown class starts from None.
        /// </summary>
        public void RegisterSystemType(Type type, SystemType system_type) =>
            _type_system_types[type] = _type_system_types.GetValueOrDefault(type) | system_type;

        public bool TryGetSystemType(Type type, out SystemType system_type) => _type_system_types.TryGetValue(type, out system_type);
    }
}
