using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;

namespace Zanpari.Model;

/// <summary>Numbers a kind of an abstract record. The numbers are stored, so they stay for good.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class UnionAttribute(byte number, Type type) : Attribute
{
    public readonly byte number = number;
    public readonly Type type = type;
}

/// <summary>
/// How the values of one type stand in the table assets. The bytes are MemoryPack's. Its own decoders would have to be compiled
/// for each of the hundreds of records at its first use, in the middle of a battle; a form only looks at the record's fields.
/// </summary>
public abstract class Form
{
    /// <summary>Stands in place of a record that isn't there.</summary>
    public const byte None = 255;

    private static readonly Dictionary<Type, Form> Known = new()
    {
        [typeof(bool)] = new Plain(bytes => bytes.Byte() != 0, (bytes, value) => bytes.Write((bool)value!)),
        [typeof(int)] = new Plain(bytes => bytes.Int(), (bytes, value) => bytes.Write((int)value!)),
        [typeof(long)] = new Plain(bytes => bytes.Long(), (bytes, value) => bytes.Write((long)value!)),
        [typeof(float)] = new Plain(bytes => bytes.Float(), (bytes, value) => bytes.Write((float)value!)),
        [typeof(string)] = new Plain(bytes => bytes.Text(), WriteText),
    };

    public static Form Of(Type type)
    {
        if (Known.TryGetValue(type, out var form)) return form;
        form = type switch
        {
            { IsEnum: true } => new Plain(bytes => Enum.ToObject(type, bytes.Int()), (bytes, value) => bytes.Write((int)value!)),
            { IsArray: true } => new List(type.GetElementType()!),
            { IsAbstract: true } => new Union(type),
            _ when type.IsAssignableTo(typeof(IDictionary)) => new Map(type),
            _ when type.IsAssignableTo(typeof(ITuple)) => new Pair(type),
            _ => new Record(type),
        };
        Known.Add(type, form);
        return form;
    }

    /// <summary>Whether values of the type have columns of their own.</summary>
    public static bool IsRecord(Type type) => Of(type) is Record;

    /// <summary>What stands there when the asset holds nothing: an empty list or map, otherwise 0 or null.</summary>
    public virtual object? Empty => null;

    /// <summary>One value out of its bytes.</summary>
    public static T? Read<T>(byte[] bytes) => (T?)Of(typeof(T)).Read(new AssetReader(bytes));

    public abstract object? Read(AssetReader bytes);
    public abstract void Write(BinaryWriter bytes, object? value);

    /// <summary>The stored fields of a record: the public ones, in the order in which they are declared, a base's before its own.</summary>
    public static IEnumerable<FieldInfo> Columns(Type type)
    {
        var own = type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly);
        return type.BaseType == typeof(object) ? own : [.. Columns(type.BaseType!), .. own];
    }

    public static void WriteText(BinaryWriter bytes, object? value)
    {
        if (value is not string { Length: > 0 } text)
        {
            bytes.Write(value == null ? -1 : 0);
            return;
        }
        bytes.Write(~Encoding.UTF8.GetByteCount(text));
        bytes.Write(text.Length);
        bytes.Write(Encoding.UTF8.GetBytes(text));
    }

    private sealed class Plain(Func<AssetReader, object?> read, Action<BinaryWriter, object?> write) : Form
    {
        public override object? Read(AssetReader bytes) => read(bytes);
        public override void Write(BinaryWriter bytes, object? value) => write(bytes, value);
    }

    private sealed class List(Type entry) : Form
    {
        private readonly Form _entry = Of(entry);

        public override object Empty { get; } = Array.CreateInstance(entry, 0);

        public override object Read(AssetReader bytes)
        {
            var count = bytes.Count();
            if (count <= 0) return Empty;
            var list = Array.CreateInstance(entry, count);
            for (var i = 0; i < count; i++) list.SetValue(_entry.Read(bytes), i);
            return list;
        }

        public override void Write(BinaryWriter bytes, object? value)
        {
            var list = (Array?)value ?? (Array)Empty;
            bytes.Write(list.Length);
            foreach (var entry in list) _entry.Write(bytes, entry);
        }
    }

    private sealed class Map(Type type) : Form
    {
        private readonly Form _key = Of(type.GetGenericArguments()[0]);
        private readonly Form _value = Of(type.GetGenericArguments()[1]);

        public override object Empty => Activator.CreateInstance(type)!;

        public override object Read(AssetReader bytes)
        {
            var map = (IDictionary)Empty;
            for (var left = bytes.Count(); left > 0; left--) map.Add(_key.Read(bytes)!, _value.Read(bytes));
            return map;
        }

        public override void Write(BinaryWriter bytes, object? value)
        {
            var map = (IDictionary?)value ?? (IDictionary)Empty;
            bytes.Write(map.Count);
            foreach (DictionaryEntry entry in map)
            {
                _key.Write(bytes, entry.Key);
                _value.Write(bytes, entry.Value);
            }
        }
    }

    private sealed class Pair(Type type) : Form
    {
        private readonly Form _first = Of(type.GetGenericArguments()[0]);
        private readonly Form _second = Of(type.GetGenericArguments()[1]);

        public override object? Read(AssetReader bytes) => Activator.CreateInstance(type, _first.Read(bytes), _second.Read(bytes));

        public override void Write(BinaryWriter bytes, object? value)
        {
            _first.Write(bytes, ((ITuple)value!)[0]);
            _second.Write(bytes, ((ITuple)value)[1]);
        }
    }

    /// <summary>The number of its fields, then the fields. A table of an older client may lack the last ones.</summary>
    private sealed class Record(Type type) : Form
    {
        private (FieldInfo field, Form form)[]? _fields;

        // A record may hold others of its own type, so its fields are looked at later.
        private (FieldInfo field, Form form)[] Fields => _fields ??= [.. Columns(type).Select(column => (column, Of(column.FieldType)))];

        public override object? Read(AssetReader bytes)
        {
            var count = bytes.Byte();
            if (count == None) return null;
            if (count > Fields.Length)
                throw new InvalidDataException($"{type.Name} has {Fields.Length} columns, not {count}");
            var record = RuntimeHelpers.GetUninitializedObject(type);
            for (var i = 0; i < Fields.Length; i++)
            {
                var (field, form) = Fields[i];
                field.SetValue(record, i < count ? form.Read(bytes) : form.Empty);
            }
            return record;
        }

        public override void Write(BinaryWriter bytes, object? value)
        {
            if (value == null)
            {
                bytes.Write(None);
                return;
            }
            bytes.Write((byte)Fields.Length);
            foreach (var (field, form) in Fields) form.Write(bytes, field.GetValue(value));
        }
    }

    /// <summary>The number of a record's kind, then the record.</summary>
    private sealed class Union(Type type) : Form
    {
        private const byte Wide = 250;

        private readonly Dictionary<int, Form> _kinds =
            type.GetCustomAttributes<UnionAttribute>().ToDictionary(kind => (int)kind.number, kind => Of(kind.type));

        public override object? Read(AssetReader bytes)
        {
            int kind = bytes.Byte();
            if (kind > Wide) return null;
            if (kind == Wide) kind = bytes.Byte() | bytes.Byte() << 8;
            return _kinds.TryGetValue(kind, out var form)
                ? form.Read(bytes) : throw new InvalidDataException($"{type.Name} has no kind {kind}");
        }

        public override void Write(BinaryWriter bytes, object? value)
        {
            if (value == null)
            {
                bytes.Write(None);
                return;
            }
            var kind = type.GetCustomAttributes<UnionAttribute>().FirstOrDefault(kind => kind.type == value.GetType())
                ?? throw new InvalidDataException($"{value.GetType().Name} is no kind of {type.Name}");
            bytes.Write(kind.number);
            Of(kind.type).Write(bytes, value);
        }
    }
}
