using System.Buffers.Binary;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text;
using Zanpari.Engine;

namespace Zanpari.Framework;

public sealed class LocalDataComponentConfig(string file_path)
{
    /// <summary>The file's name in the device's data folder.</summary>
    public readonly string file_path = file_path;
}

internal sealed class LocalDataItem(string key, string value)
{
    public readonly string key = key;
    public string value = value;
}

/// <summary>
/// The settings of this device: pairs of texts in memory and in one file, which follows every change at once.
/// </summary>
/// <remarks>
/// The file holds the widths of the two fields, 4 bytes each, and then one record a pair: the key and the value in UTF-8,
/// each filled up with zeros.
/// </remarks>
public sealed class LocalDataComponent : Entity
{
    internal const int HeaderLength = 8;
    internal const int MaxKeyLength = 64;

    /// <summary>In bytes of UTF-8.</summary>
    public const int MaxValueLength = 256;

    internal LocalDataComponentConfig _config = null!;
    internal int _max_key_len = MaxKeyLength;
    internal int _max_value_len = MaxValueLength;
    internal readonly List<LocalDataItem> _items = [];
    internal readonly Dictionary<string, int> _index_map = [];

    public static LocalDataComponent? Instance { get; set; }

    /// <summary>Whether the file holds what was last set. Without room on the disk a setting only lasts as long as the game runs.</summary>
    public bool is_saved { get; internal set; } = true;

    internal string _file_path => Path.Combine(Device.DataFolder, _config.file_path);
}

/// <summary>Values are texts, whole numbers, floating point numbers or switches.</summary>
public static class LocalDataComponentSystem
{
    /// <summary>
    /// Whether the key exists with a value of this type. Without it a text is empty, a switch is off and a number the lowest of its type.
    /// </summary>
    public static bool GetValue<T>(this LocalDataComponent self, string key, out T value)
    {
        if (self._index_map.TryGetValue(key, out var index) && TryRead(self._items[index].value, out value!)) return true;
        value = Absent<T>();
        return false;
    }

    /// <summary>Without the key the default is stored under it.</summary>
    public static T GetValue<T>(this LocalDataComponent self, string key, T default_value)
    {
        if (self.GetValue(key, out T value)) return value;
        self.SetValue(key, default_value);
        return default_value;
    }

    public static void SetValue<T>(this LocalDataComponent self, string key, T value)
    {
        var text = ToText(value);
        if (Encoding.UTF8.GetByteCount(key) > self._max_key_len || Encoding.UTF8.GetByteCount(text) > self._max_value_len)
            throw new ArgumentException($"[LocalData] {key} is too long to be stored, value = {text}");

        if (self._index_map.TryGetValue(key, out var index))
        {
            self._items[index].value = text;
        }
        else
        {
            self._index_map.Add(key, self._items.Count);
            self._items.Add(new LocalDataItem(key, text));
        }
        self._SaveDataFile();
    }

    public static bool GetValue<T>(this LocalDataComponent self, string uid, string key, out T value) =>
        self.GetValue($"{uid}_{key}", out value);

    public static T GetValue<T>(this LocalDataComponent self, string uid, string key, T default_value) =>
        self.GetValue($"{uid}_{key}", default_value);

    public static void SetValue<T>(this LocalDataComponent self, string uid, string key, T value) =>
        self.SetValue($"{uid}_{key}", value);

    public static void Clear(this LocalDataComponent self)
    {
        self._items.Clear();
        self._index_map.Clear();
        self._SaveDataFile();
    }

    internal static void Awake(this LocalDataComponent self, LocalDataComponentConfig config)
    {
        LocalDataComponent.Instance = self;
        self._config = config;
        SafeFile.RemoveLeftovers(self._file_path);
        if (File.Exists(self._file_path)) self._LoadDataFile();
        else self._SaveDataFile();
    }

    private static void _LoadDataFile(this LocalDataComponent self)
    {
        try
        {
            self.Read(SafeFile.Read(self._file_path));
        }
        catch (Exception e)
        {
            var aside = SafeFile.SetAside(self._file_path);
            Log.Error("[LocalData] The settings can't be read. They are kept as {0}, and the game starts with none. {1}", aside, e);
            self.Clear();
        }
    }

    private static void Read(this LocalDataComponent self, ReadOnlySpan<byte> file)
    {
        var key_len = BinaryPrimitives.ReadInt32LittleEndian(file);
        var value_len = BinaryPrimitives.ReadInt32LittleEndian(file[4..]);
        var records = file[LocalDataComponent.HeaderLength..];
        if (!Fits(records, key_len, value_len))
            throw new InvalidDataException($"The fields can't be {key_len} and {value_len} bytes wide");

        for (; records.Length >= key_len + value_len; records = records[(key_len + value_len)..])
        {
            var key = ReadField(records[..key_len]);
            // Older files can hold empty records where a key was never finished.
            if (key == "") continue;
            self._index_map.Add(key, self._items.Count);
            self._items.Add(new LocalDataItem(key, ReadField(records.Slice(key_len, value_len))));
        }
        self._max_key_len = key_len;
        self._max_value_len = value_len;
    }

    /// <summary>
    /// Whether the records can have fields of these widths. Ours are taken as they are, even if the last record is cut off. With any
    /// others every field must end in zeros: one flipped bit in the header could else turn most settings into rubbish.
    /// </summary>
    private static bool Fits(ReadOnlySpan<byte> records, int key_len, int value_len)
    {
        if (key_len == LocalDataComponent.MaxKeyLength && value_len == LocalDataComponent.MaxValueLength) return true;
        if (key_len < LocalDataComponent.MaxKeyLength || value_len < LocalDataComponent.MaxValueLength) return false;
        var record_len = (long)key_len + value_len;
        if (records.IsEmpty || records.Length % record_len != 0) return false;
        for (; !records.IsEmpty; records = records[(int)record_len..])
            if (!IsPadded(records[..key_len]) || !IsPadded(records.Slice(key_len, value_len)))
                return false;
        return true;

        static bool IsPadded(ReadOnlySpan<byte> field) => !field.TrimEnd((byte)0).Contains((byte)0);
    }

    private static string ReadField(ReadOnlySpan<byte> field)
    {
        var end = field.IndexOf((byte)0);
        var text = Encoding.UTF8.GetString(end < 0 ? field : field[..end]);
        // Bytes that are no text grow when they are written again.
        return Encoding.UTF8.GetByteCount(text) <= field.Length ? text : throw new InvalidDataException("A field holds no text");
    }

    private static void _SaveDataFile(this LocalDataComponent self)
    {
        var record_len = self._max_key_len + self._max_value_len;
        var file = new byte[LocalDataComponent.HeaderLength + self._items.Count * record_len];
        BinaryPrimitives.WriteInt32LittleEndian(file, self._max_key_len);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(4), self._max_value_len);
        for (var i = 0; i < self._items.Count; i++)
        {
            var record = file.AsSpan(LocalDataComponent.HeaderLength + i * record_len);
            Encoding.UTF8.GetBytes(self._items[i].key, record);
            Encoding.UTF8.GetBytes(self._items[i].value, record[self._max_key_len..]);
        }
        try
        {
            SafeFile.Write(self._file_path, file);
            self.is_saved = true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            if (self.is_saved) Log.Error("[LocalData] The settings can't be saved. {0}", e);
            self.is_saved = false;
        }
    }

    internal static string ToText<T>(T value) => value switch
    {
        bool on => on ? "1" : "0",
        _ => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "",
    };

    /// <summary>Returns false if the text is no value of this type.</summary>
    internal static bool TryRead<T>(string text, [MaybeNullWhen(false)] out T value)
    {
        try
        {
            value = (T)(typeof(T) == typeof(bool) ? text == "1" : Convert.ChangeType(text, typeof(T), CultureInfo.InvariantCulture));
            return true;
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            value = default;
            return false;
        }
    }

    private static T Absent<T>() => (T)(object)(default(T) switch
    {
        int => int.MinValue,
        long => long.MinValue,
        float => float.MinValue,
        double => double.MinValue,
        bool => false,
        _ => "",
    });
}

public sealed class LocalDataComponentAwakeSystem : AwakeSystem<LocalDataComponent, LocalDataComponentConfig>
{
    protected override void Awake(LocalDataComponent self, LocalDataComponentConfig config) => self.Awake(config);
}
