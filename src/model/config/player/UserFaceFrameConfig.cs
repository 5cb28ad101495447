namespace Zanpari.Model;

/// <summary>A frame around a player's picture.</summary>
public sealed class UserFaceFrameConfig
{
    [Key] public int face_frame_id;
    [NotEmpty] public string _name_key;
    public string _desc_key;
    [Refers<OwnConditionConfigCategory>] public int condition_id;
    public long condition_count;
    /// <summary>{X} stands for what the condition is about, {count} for <see cref="condition_count"/>.</summary>
    public string _unlock_text_key;
    [NotEmpty, Picture] public string icon;

    public OwnConditionConfig? condition_id_ref => OwnConditionConfigCategory.Instance.Get(condition_id);
    public string name => _name_key.Text();
    public string desc => _desc_key.Text();
    public string unlock_text => _unlock_text_key.Text();
    public string show_unlock_text => UserFaceConfigCategory.FormatUnlockText(unlock_text, condition_id_ref, condition_count);
}

public sealed class UserFaceFrameConfigCategory : KeyedCategory<UserFaceFrameConfigCategory, int, UserFaceFrameConfig>
{
    /// <summary>The frame of players who haven't chosen one: the first that everybody owns.</summary>
    public UserFaceFrameConfig? default_config =>
        field ??= GetAll().Values.FirstOrDefault(row => row.condition_id_ref is { condition_type: OwnConditionType.None });
}
