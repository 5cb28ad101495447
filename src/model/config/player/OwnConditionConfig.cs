namespace Zanpari.Model;

/// <summary>What the server counts before a player owns an avatar or a frame.</summary>
public enum OwnConditionType
{
    None = 0,
    StatisticsTypeCount = 1,
    HeroStar = 2,
    HeroTotalStar = 3,
    ArtifactTotalLevel = 4,
    OwnThingUserFace = 5,
    OwnThingUserFaceFrame = 6,
    ArtifactTotalStarLevel = 7,
}

public sealed class OwnConditionConfig
{
    [Key] public int condition_id;
    public OwnConditionType condition_type;
    public string _desc_key;
    /// <summary>The hero, avatar or frame that the condition is about, in digits.</summary>
    public string _xParam_key;
    public int yParam;

    public string desc => _desc_key.Text();
    public string xParam => _xParam_key.Text();

    /// <summary>The text with the name of what the condition is about in place of {X}.</summary>
    public string FormatConditionText(string condition_text)
    {
        if (!int.TryParse(xParam, out var id)) return condition_text;
        var name = condition_type switch
        {
            OwnConditionType.HeroStar => HeroConfigCategory.Instance.Get(id)?.name,
            OwnConditionType.OwnThingUserFace => UserFaceConfigCategory.Instance.Get(id)?.name,
            OwnConditionType.OwnThingUserFaceFrame => UserFaceFrameConfigCategory.Instance.Get(id)?.name,
            _ => null,
        };
        return name == null ? condition_text : condition_text.Replace("{X}", name);
    }
}

public sealed class OwnConditionConfigCategory : KeyedCategory<OwnConditionConfigCategory, int, OwnConditionConfig>;
