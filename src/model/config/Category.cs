using System.Reflection;
using System.Runtime.CompilerServices;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>A config table, as seen by code that treats all tables alike: the content builder and its checks.</summary>
public abstract class ACategory
{
    /// <summary>Every table, as the game reads it.</summary>
    public static IEnumerable<ACategory> All =>
        from type in typeof(ACategory).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(ACategory)) && !type.IsAbstract
        orderby type.Name
        let instance = type.GetProperty("Instance", BindingFlags.Static | BindingFlags.Public | BindingFlags.FlattenHierarchy)!
        select (ACategory)instance.GetValue(null, BindingFlags.DoNotWrapExceptions, null, null, null)!;

    public abstract Type RowType { get; }

    /// <summary>The rows with their keys, in stored order.</summary>
    public abstract IEnumerable<(object key, object row)> Entries { get; }

    public abstract void Add(object row);
    public abstract bool Has(object key);
    public abstract byte[] Encode();
}

/// <summary>A table that is decoded from its asset when it is first read, and never changes afterwards.</summary>
[Config]
public abstract class ACategory<TSelf> : ACategory where TSelf : ACategory<TSelf>, new()
{
    private static TSelf? _instance;
    private static Exception? _failure;

    public static TSelf Instance => _instance ??= InitConfig();

    /// <summary>A table of these rows, beside the loaded one.</summary>
    public static TSelf Of(params IEnumerable<object> rows)
    {
        var table = new TSelf();
        foreach (var row in rows) table.Add(row);
        return table;
    }

    /// <summary>A table from its asset, beside the loaded one.</summary>
    public static TSelf Decode(byte[] bytes)
    {
        var table = new TSelf();
        var reader = new AssetReader(bytes);
        switch (reader.Byte())
        {
            case 0:
                break;
            case 1:
                table.Read(reader);
                break;
            case var header:
                throw new InvalidDataException($"the asset holds no table: its first byte is {header}");
        }
        return table;
    }

    public sealed override byte[] Encode()
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write((byte)1);
        Write(writer);
        return bytes.ToArray();
    }

    protected abstract void Read(AssetReader bytes);
    protected abstract void Write(BinaryWriter bytes);

    private static TSelf InitConfig()
    {
        if (ConfigLoader.GetBuffer(typeof(TSelf)) is { } bytes)
        {
            try
            {
                return Decode(bytes);
            }
            catch (Exception e)
            {
                _failure = e;
            }
        }
        var reason = _failure?.Message ?? "its asset isn't loaded";
        throw new InvalidOperationException($"{typeof(TSelf).Name} can't be read: {reason}", _failure);
    }
}

/// <summary>Rows under one key, the column marked <see cref="KeyAttribute"/>.</summary>
public abstract class KeyedCategory<TSelf, TKey, TRow> : ACategory<TSelf>
    where TSelf : KeyedCategory<TSelf, TKey, TRow>, new() where TKey : notnull where TRow : class
{
    private readonly OrderedDictionary<TKey, TRow> _dict = [];

    public sealed override Type RowType => typeof(TRow);
    public sealed override IEnumerable<(object key, object row)> Entries => _dict.Values.Select(row => (KeyAttribute.Of(row), (object)row));

    public TRow? Get(TKey key) => _dict.GetValueOrDefault(key);

    /// <summary>The rows by key, in stored order. Callers only read it.</summary>
    public OrderedDictionary<TKey, TRow> GetAll() => _dict;

    /// <summary>The rows of these keys, with null for a key without a row.</summary>
    public List<TRow?> GetRefList(IEnumerable<TKey> keys) => [.. keys.Select(Get)];

    public sealed override bool Has(object key) => _dict.ContainsKey((TKey)key);

    public sealed override void Add(object row)
    {
        var key = KeyAttribute.Of(row);
        _dict.Add((TKey)(key is ITuple pair ? Activator.CreateInstance(typeof(TKey), pair[0], pair[1])! : key), (TRow)row);
    }

    protected sealed override void Read(AssetReader bytes)
    {
        var keys = Form.Of(typeof(TKey));
        var rows = Form.Of(typeof(TRow));
        for (var left = bytes.Count(); left > 0; left--)
        {
            var key = (TKey)keys.Read(bytes)!;
            if (rows.Read(bytes) is TRow row) _dict.Add(key, row);
        }
    }

    protected sealed override void Write(BinaryWriter bytes)
    {
        var keys = Form.Of(typeof(TKey));
        var rows = Form.Of(typeof(TRow));
        bytes.Write(_dict.Count);
        foreach (var (key, row) in _dict)
        {
            keys.Write(bytes, key);
            rows.Write(bytes, row);
        }
    }
}

/// <summary>
/// Rows under the values of an enumeration. The dictionary itself only knows their numbers: for each other type of key, the runtime would
/// compile a dictionary of its own.
/// </summary>
public abstract class EnumCategory<TSelf, TKey, TRow> : KeyedCategory<TSelf, int, TRow>
    where TSelf : EnumCategory<TSelf, TKey, TRow>, new() where TKey : struct, Enum where TRow : class
{
    public TRow? Get(TKey key) => Get(Unsafe.BitCast<TKey, int>(key));
}

/// <summary>Rows under a pair of numbers or values of enumerations, the two columns marked <see cref="KeyAttribute"/>.</summary>
public abstract class PairCategory<TSelf, TKey1, TKey2, TRow> : KeyedCategory<TSelf, (int, int), TRow>
    where TSelf : PairCategory<TSelf, TKey1, TKey2, TRow>, new() where TKey1 : struct where TKey2 : struct where TRow : class
{
    public TRow? Get(TKey1 key1, TKey2 key2) => Get((Unsafe.BitCast<TKey1, int>(key1), Unsafe.BitCast<TKey2, int>(key2)));
}

/// <summary>One row of settings.</summary>
public abstract class SingleCategory<TSelf, TRow> : ACategory<TSelf>
    where TSelf : SingleCategory<TSelf, TRow>, new() where TRow : class
{
    private TRow? _single;

    public static TRow Single => Instance._single ?? throw new InvalidDataException($"{typeof(TSelf).Name} lacks its row");

    public sealed override Type RowType => typeof(TRow);
    public sealed override IEnumerable<(object key, object row)> Entries => _single == null ? [] : [("", _single)];

    public sealed override void Add(object row) =>
        _single = _single == null ? (TRow)row : throw new ArgumentException("the table has more than its one row");

    public sealed override bool Has(object key) => false;

    protected sealed override void Read(AssetReader bytes) => _single = (TRow?)Form.Of(typeof(TRow)).Read(bytes);

    protected sealed override void Write(BinaryWriter bytes) =>
        Form.Of(typeof(TRow)).Write(bytes, _single ?? throw new InvalidDataException("the table lacks its one row"));
}
