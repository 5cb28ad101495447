/*
 * Reads and writes typed settings as texts under string names. LocalData turns an enum key into
 * the name, with the account's id in front in the UID forms, and LocalPrefsWrapper picks the store
 * anew on each call: LocalDataComponent while its Instance is set, else Preferences. Nothing here
 * copies values from one store to the other. Sync_UserUIDChanged sets the id that the UID forms
 * share, so it has to run before they can reach an account's values.
 */
using Zanpari.Engine;
using Zanpari.EventType;

namespace Zanpari.Framework;

public enum LocalDataType
{
    String = 0,
    Int = 1,
    Float = 2,
    Bool = 3,
    Double = 4,
}

/// <summary>Says what kind of value a key holds.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class LocalDataTypeAttribute(LocalDataType type) : Attribute
{
    public readonly LocalDataType type = type;
}

/// <summary>The settings that the game keeps on the device. Their names are stored.</summary>
public enum LocalDataKey
{
    /// <summary>
    /// LocalData goes by the type argument of each call and doesn't look at this attribute, so
    /// callers have to use the matching type themselves.
    /// </summary>
    [LocalDataType(LocalDataType.Int)] Language = 0,
    [LocalDataType(LocalDataType.Float)] Volume = 1,
    [LocalDataType(LocalDataType.Bool)] HeroSortQuality = 2,
    [LocalDataType(LocalDataType.Bool)] HeroSortLevel = 3,
    [LocalDataType(LocalDataType.Bool)] Music = 4,
    [LocalDataType(LocalDataType.Bool)] Sound = 5,
    [LocalDataType(LocalDataType.Bool)] Shake = 6,
    [LocalDataType(LocalDataType.Bool)] Hud = 7,
    [LocalDataType(LocalDataType.Int)] AdventureSelectedCfgId = 8,
    [LocalDataType(LocalDataType.Int)] LastLoginTime = 9,
    [LocalDataType(LocalDataType.Int)] DurationGiftLastPopTime = 10,
    [LocalDataType(LocalDataType.String)] NewSkin = 11,
    [LocalDataType(LocalDataType.Bool)] SDKTutorialFinishEvent = 12,
    [LocalDataType(LocalDataType.Int)] NewChargeLastPopTime = 13,
    [LocalDataType(LocalDataType.Int)] LoginDay = 14,
    [LocalDataType(LocalDataType.Int)] TotalLoginNum = 15,
    [LocalDataType(LocalDataType.Int)] ActiveDays = 16,
    [LocalDataType(LocalDataType.Bool)] LoginAgreement = 17,
    [LocalDataType(LocalDataType.Bool)] FinishAgreement = 18,
    [LocalDataType(LocalDataType.String)] LostWish = 19,
}

/// <summary>The game's settings by key; the UID forms keep a value for each account.</summary>
public static class LocalData
{
    /// <summary>
    /// Null until the first UserUIDChanged. Null adds nothing to an interpolated string, so until
    /// then ActiveDays is kept as "_ActiveDays", and with the id 42 as "42_ActiveDays".
    /// </summary>
    private static string? _UID;

    public static T GetValue<T>(LocalDataKey key, T default_value) => LocalPrefsWrapper.GetValue(key.ToString(), default_value);
    public static bool GetValue<T>(LocalDataKey key, out T value) => LocalPrefsWrapper.GetValue(key.ToString(), out value);
    public static void SetValue<T>(LocalDataKey key, T value) => LocalPrefsWrapper.SetValue(key.ToString(), value);

    /// <summary>
    /// LostWish with the extension "7" is read from "LostWish_7", with null or an empty extension
    /// from "LostWish".
    /// </summary>
    public static bool GetValue(LocalDataKey key, string? key_extension, out string value) =>
        LocalPrefsWrapper.GetValue(string.IsNullOrEmpty(key_extension) ? key.ToString() : $"{key}_{key_extension}", out value);

    public static T GetUIDValue<T>(LocalDataKey key, T default_value) => LocalPrefsWrapper.GetValue($"{_UID}_{key}", default_value);
    public static bool GetUIDValue<T>(LocalDataKey key, out T value) => LocalPrefsWrapper.GetValue($"{_UID}_{key}", out value);
    public static void SetUIDValue<T>(LocalDataKey key, T value) => LocalPrefsWrapper.SetValue($"{_UID}_{key}", value);

    public sealed class Sync_UserUIDChanged : AEvent<UserUIDChanged>
    {
        protected override Task Run(UserUIDChanged args)
        {
            _UID = args.uid;
            return Task.CompletedTask;
        }
    }
}

/// <summary>Settings under free names: in the local data file, or in the device's preferences while there is none.</summary>
public static class LocalPrefsWrapper
{
    public static T GetValue<T>(string key, T default_value)
    {
        // The component also stores the default when the key is missing, so a first read can write
        // the file. The preferences branch only returns it.
        if (LocalDataComponent.Instance is { } data) return data.GetValue(key, default_value);
        return GetValue(key, out T value) ? value : default_value;
    }

    public static bool GetValue<T>(string key, out T value)
    {
        // After a miss the value depends on the store: the component gives false or the lowest
        // number, the code below true or 0. Only the returned bool tells a miss from a stored
        // value.
        if (LocalDataComponent.Instance is { } data) return data.GetValue(key, out value);

        // A text that can't be read as T, such as "abc" for an int, counts as missing.
        if (Preferences.Has(key) && LocalDataComponentSystem.TryRead(Preferences.Get(key, ""), out value!)) return true;
        // A switch that was never set is on.
        LocalDataComponentSystem.TryRead(default(T) switch { bool => "1", null => "", _ => "0" }, out value!);
        return false;
    }

    public static void SetValue<T>(string key, T value)
    {
        // The component throws an ArgumentException if the name or the text is wider than its
        // fields. ToText writes the form that TryRead expects in both stores, with a switch as 1
        // or 0.
        if (LocalDataComponent.Instance is { } data) data.SetValue(key, value);
        else Preferences.Set(key, LocalDataComponentSystem.ToText(value));
    }
}
