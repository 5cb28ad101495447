using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Loads a language's full table. Its asset belongs to the group <paramref name="hash"/>.</summary>
public delegate Task<ALocalizeCategory> LocalizeLoader(Type type, int hash);

/// <summary>Reads a language's table out of the few texts that came with the program.</summary>
public delegate ALocalizeCategory BuildInLocalizeLoader(Type type);

public sealed class LocalizeComponentConfig(
    SystemLanguage current_language, SystemLanguage default_language, LocalizeLoader loader, BuildInLocalizeLoader build_in_loader)
{
    /// <summary>The wanted language.</summary>
    public SystemLanguage current_language = current_language;

    /// <summary>Serves where the wanted one has no table.</summary>
    public readonly SystemLanguage default_language = default_language;
    public readonly LocalizeLoader loader = loader;
    public readonly BuildInLocalizeLoader build_in_loader = build_in_loader;
}

/// <summary>
/// Every text that the player reads, by its key. A key without a text stands for itself, so a Chinese text can be its own key.
/// </summary>
public sealed class LocalizeComponent : Entity
{
    private readonly int _group_id = Ids.Next();
    private readonly Dictionary<SystemLanguage, Type> _localize_type = [];
    private readonly List<LocalizeConfigAttribute> _localize_configs = [];
    private LocalizeComponentConfig _config;

    /// <summary>Null until start-up has added the component.</summary>
    public static LocalizeComponent Instance { get; private set; }

    /// <summary>The player has switched the language: whatever shows a text shows it anew.</summary>
    public static event Action? on_language_change;

    /// <summary>The language of the texts in use.</summary>
    public SystemLanguage actual_language { get; private set; }

    public ALocalizeCategory? current { get; private set; }

    private SystemLanguage WithTable => IsSupported(_config.current_language) ? _config.current_language : _config.default_language;

    internal void Awake(LocalizeComponentConfig config)
    {
        Instance = this;
        _config = config;
        foreach (var type in EventSystem.Instance.GetTypes(typeof(LocalizeConfigAttribute)))
        {
            var table = (LocalizeConfigAttribute)Attribute.GetCustomAttribute(type, typeof(LocalizeConfigAttribute))!;
            _localize_type.Add(table.language, type);
            _localize_configs.Add(table);
        }

        actual_language = WithTable;
        if (!_localize_type.TryGetValue(actual_language, out var built_in))
            throw new InvalidOperationException($"[Localize] {actual_language} is not supported!");
        current = config.build_in_loader(built_in);
    }

    public bool IsSupported(SystemLanguage language) => _localize_type.ContainsKey(language);

    /// <summary>The languages that a player can choose from.</summary>
    public IReadOnlyList<LocalizeConfigAttribute> GetSupportedLanguages() => _localize_configs;

    /// <summary>Replaces the texts that came with the program by all texts of the language.</summary>
    public async Task Load()
    {
        var wanted = _config.current_language;
        var language = WithTable;
        if (!_localize_type.TryGetValue(language, out var type))
            throw new InvalidOperationException($"[Localize] language is invalid, current = {wanted}");
        var table = await _config.loader(type, _group_id);
        // The player may have chosen again meanwhile.
        if (wanted == _config.current_language)
        {
            actual_language = language;
            current = table;
        }
    }

    public async Task SwitchLanguage(SystemLanguage language)
    {
        _config.current_language = language;
        if (language == actual_language) return;
        EventSystem.Instance.Invoke(new AssetRelease { hash = _group_id });
        await Load();
        on_language_change?.Invoke();
    }

    public string GetText(string key) => current != null && current.TryGetValue(key, out var text) ? text : key;

    /// <summary>The holder keeps the text that it has where the language lacks one.</summary>
    public string GetText(TranslateText holder) => current != null && current.TryGetValue(holder.key, out var text) ? text : holder.text;

    /// <summary>
    /// The key's text with the values in its placeholders. Values that are keys themselves are replaced by their texts, in the
    /// given array. A key that the table lacks isn't filled in.
    /// </summary>
    public string GetTextFormat(string key, params object?[] values)
    {
        if (current == null || !current.TryGetValue(key, out var format)) return key;
        for (var i = 0; i < values.Length; i++)
            if (values[i] is string value) values[i] = GetText(value);
        return StringHelper.Format(format, values);
    }

    /// <summary>The key's row, null when the language has none.</summary>
    public LocalizeRow? GetData(string key) => current!.GetData(key);

    /// <inheritdoc cref="ALocalizeCategory.AppendKeyValue"/>
    public void AppendKey(IReadOnlyDictionary<string, LocalizeRow> rows) => current!.AppendKeyValue(rows);
}

/// <summary>Holds the text of a key and follows the language.</summary>
public sealed class TranslateText
{
    public readonly string key;
    public string text;

    public TranslateText(string key)
    {
        this.key = text = key;
        LocalizeComponent.on_language_change += Translate;
        Translate();
    }

    private void Translate()
    {
        if (LocalizeComponent.Instance is { } localize) text = localize.GetText(this);
    }
}

public sealed class LocalizeComponentAwakeSystem : AwakeSystem<LocalizeComponent, LocalizeComponentConfig>
{
    protected override void Awake(LocalizeComponent self, LocalizeComponentConfig config) => self.Awake(config);
}
