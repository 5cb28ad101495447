/*
 * Builds the rows for avatar faces, avatar frames and the conditions for owning them. Rows lists
 * the conditions first, then the faces and frames, which point to a condition by its id and add a
 * count to be reached. Face and Frame take their unlock text from Unlock, so the condition number
 * settles both the rule and its wording. Check reads the loaded categories instead of Rows, so
 * they have to be filled before it runs.
 */
using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>The pictures that players show of themselves, their frames, and what it takes to own them.</summary>
public sealed class Avatars : TableContent
{
    /// <summary>
    /// The numbers from here to StarsGiven are condition ids, not face or frame ids: DragonFace is
    /// condition 5, which asks for face 12. Rows and Unlock both go by them, so each has to be
    /// unique.
    /// </summary>
    private const int Free = 1;
    private const int HeroStars = 2;
    private const int ArtifactLevels = 3;
    private const int ArtifactStars = 4;
    private const int DragonFace = 5;
    private const int IceFrame = 6;
    private const int CrackleStars = 7;
    private const int LionGiven = 8;
    private const int StarsGiven = 9;

    /// <summary>These two are only given, on reaching a level.</summary>
    public const int LionFace = 14, LionLevel = 10, StarFrame = 6, StarLevel = 20;

    public override IEnumerable<object> Rows() =>
    [
        Condition(Free, OwnConditionType.None, "人人都有"),
        Condition(HeroStars, OwnConditionType.HeroTotalStar, "精灵的总星数"),
        Condition(ArtifactLevels, OwnConditionType.ArtifactTotalLevel, "圣物的总等级"),
        Condition(ArtifactStars, OwnConditionType.ArtifactTotalStarLevel, "圣物的总星数"),
        Condition(DragonFace, OwnConditionType.OwnThingUserFace, "拥有一个头像", "12"),
        Condition(IceFrame, OwnConditionType.OwnThingUserFaceFrame, "拥有一个头像框", "3"),
        Condition(CrackleStars, OwnConditionType.HeroStar, "一只精灵的星数", "3007"),
        Condition(LionGiven, OwnConditionType.OwnThingUserFace, "拥有一个头像", $"{LionFace}"),
        Condition(StarsGiven, OwnConditionType.OwnThingUserFaceFrame, "拥有一个头像框", $"{StarFrame}"),

        Face(1, "fox", "小狐狸", Free),
        Face(2, "cat", "橘猫", Free),
        Face(3, "frog", "呱呱蛙", Free),
        Face(4, "panda", "团团", Free),
        Face(5, "koala", "考拉", HeroStars, 20),
        Face(6, "owl", "夜猫子", HeroStars, 50),
        Face(7, "tiger", "小老虎", HeroStars, 100),
        Face(8, "robot", "机器人", ArtifactLevels, 30),
        Face(9, "ghost", "捣蛋鬼", ArtifactLevels, 100),
        Face(10, "unicorn", "独角兽", ArtifactStars, 20),
        Face(11, "snowman", "雪人", IceFrame, 1),
        Face(12, "dragon", "小青龙", ArtifactStars, 40),
        Face(13, "mouse", "噼啪鼠", CrackleStars, 5),
        Face(LionFace, "lion", "小狮王", LionGiven, 1),

        Frame(1, "frame-wood", "木头框", Free),
        Frame(2, "frame-flower", "花环", HeroStars, 40),
        Frame(3, "frame-ice", "冰晶框", ArtifactLevels, 60),
        Frame(4, "frame-thunder", "雷电框", ArtifactStars, 30),
        Frame(5, "frame-king", "王者框", DragonFace, 1),
        Frame(StarFrame, "frame-star", "星夜框", StarsGiven, 1),
    ];

    public override IEnumerable<string> Check()
    {
        if (UserFaceConfigCategory.Instance.default_config == null)
            yield return "nobody owns an avatar from the start";
        if (UserFaceFrameConfigCategory.Instance.default_config == null)
            yield return "nobody owns a frame from the start";
        // Conditions without a subject are skipped. For the others, a text that comes back as a
        // bare {X} means that nothing was found to put in its place.
        foreach (var condition in OwnConditionConfigCategory.Instance.GetAll().Values)
            if (condition._xParam_key != "" && condition.FormatConditionText("{X}") == "{X}")
                yield return $"condition {condition.condition_id} is about {condition._xParam_key}, but there is none";
    }

    private static OwnConditionConfig Condition(int id, OwnConditionType type, string desc, string about = "") =>
        new() { condition_id = id, condition_type = type, _desc_key = desc, _xParam_key = about };

    /// <summary>
    /// {count} and {X} stay in the unlock text as they are, with the number beside them in
    /// condition_count: face 5 gets condition 2, a count of 20 and a text that still says {count}.
    /// </summary>
    private static UserFaceConfig Face(int id, string icon, string name, int condition, int count = 0) => new()
    {
        face_id = id,
        _name_key = name,
        _desc_key = "换个头像，换个心情",
        condition_id = condition,
        condition_count = count,
        _unlock_text_key = Unlock(condition),
        icon = icon,
    };

    private static UserFaceFrameConfig Frame(int id, string icon, string name, int condition, int count = 0) => new()
    {
        face_frame_id = id,
        _name_key = name,
        _desc_key = "给头像镶个边",
        condition_id = condition,
        condition_count = count,
        _unlock_text_key = Unlock(condition),
        icon = icon,
    };

    /// <summary>
    /// The last arm answers for Free and for each number without an arm of its own. A new condition
    /// needs an arm here, or its pictures would claim that everyone has them.
    /// </summary>
    private static string Unlock(int condition) => condition switch
    {
        HeroStars => "精灵总星数达到{count}",
        ArtifactLevels => "圣物总等级达到{count}",
        ArtifactStars => "圣物总星数达到{count}",
        CrackleStars => "{X}达到{count}星",
        DragonFace => "拥有头像“{X}”",
        IceFrame => "拥有头像框“{X}”",
        LionGiven => AtLevel(LionLevel),
        StarsGiven => AtLevel(StarLevel),
        _ => "人人都有",
    };

    /// <summary>
    /// The level goes into the text itself because condition_count is 1 for these gifts, so {count}
    /// couldn't show it. LionLevel gives "A gift at level 10".
    /// </summary>
    private static string AtLevel(int level) => Text($"升到{level}级时获得", $"A gift at level {level}");
}
