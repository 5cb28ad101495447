namespace Zanpari.Model;

/// <summary>A picture that players show of themselves.</summary>
public sealed class UserFaceConfig
{
    [Key] public int face_id;
    [NotEmpty] public string _name_key;
    public string _desc_key;
    [Refers<OwnConditionConfigCategory>] public int condition_id;
    public long condition_count;
    /// <summary>{X} stands for what the condition is about, {count} for <see cref="condition_count"/>.</summary>
    public string _unlock_text_key;
    /// <summary>Players are known by it, so it never changes.</summary>
    [NotEmpty, Unique, Picture] public string icon;

    public OwnConditionConfig? condition_id_ref => OwnConditionConfigCategory.Instance.Get(condition_id);
    public string name => _name_key.Text();
    public string desc => _desc_key.Text();
    public string unlock_text => _unlock_text_key.Text();
    public string show_unlock_text => UserFaceConfigCategory.FormatUnlockText(unlock_text, condition_id_ref, condition_count);
}

public sealed class UserFaceConfigCategory : KeyedCategory<UserFaceConfigCategory, int, UserFaceConfig>
{
    /// <summary>The avatar of players who haven't chosen one: the first that everybody owns.</summary>
    public UserFaceConfig? default_config =>
        field ??= GetAll().Values.FirstOrDefault(row => row.condition_id_ref is { condition_type: OwnConditionType.None });

    public UserFaceConfig? GetConfigByIcon(string? icon) =>
        string.IsNullOrEmpty(icon) ? null : GetAll().Values.LastOrDefault(row => row.icon == icon);

    internal static string FormatUnlockText(string text, OwnConditionConfig? condition, long count) =>
        (condition?.FormatConditionText(text) ?? text).Replace("{count}", count.ToString());
}
