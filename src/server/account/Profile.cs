/*
 * Keeps a character's name, level, experience, face and login dates, and builds from them the
 * messages that clients get. ExpRule adds experience to the profile and raises its level.
 * ChangesSince then compares the profile with an earlier state of it and tells the client what has
 * moved.
 */
namespace Zanpari.Server;

/// <summary>Who a character is.</summary>
[Section("profile")]
public sealed class Profile : ISynced
{
    public string name = "";
    public int entry_id;
    public int level = 1;

    /// <summary>The total since level 1.</summary>
    public long exp;

    /// <summary>The icon of a face's row, or the address of a platform's picture.</summary>
    public string face = "";
    public int face_frame_id;
    public int rename_times, login_days;
    public int create_time, last_login_time, last_offline_time;

    /// <summary>The start of the last game day that <see cref="login_days"/> has counted.</summary>
    public int counted_day;
    public long sync_index;
    public List<int> guides = [];
    public List<string> gift_codes = [];

    public MsgUser ToUser(string uid) => new()
    {
        uid = uid,
        name = name,
        level = level,
        exp = exp,
        login_days = login_days,
        face = face,
        face_frame_id = face_frame_id,
        rename_times = rename_times,
        create_time = create_time,
    };

    public MsgUserBasicInfo ToBasicInfo() => new() { name = name, level = level, face = face, face_frame_id = face_frame_id };

    public MsgUserCompleteGuide GuideRecord() => new() { complete_guides = string.Join('|', guides) };

    /// <summary>
    /// old_level equals level here, so the record reports a state and no level-up.
    /// </summary>
    public IEnumerable<IMessage> Records() => [new MsgUserExp { exp = exp, level = level, old_level = level }];

    /// <summary>
    /// Several levels gained between the two states make one message, from the old level to the new
    /// one.
    /// </summary>
    public IEnumerable<IMessage> ChangesSince(ISynced before) =>
        before is Profile old && (old.exp, old.level) != (exp, level)
            ? [new MsgUserExp { exp = exp, level = level, old_level = old.level }]
            : [];
}

public sealed class ExpRule : ThingRule<ThingExpParam>
{
    protected override IEnumerable<ThingParam> Add(Player player, ThingExpParam thing)
    {
        var profile = player.Profile;
        var levels = LevelConfigCategory.Instance;
        profile.exp += thing.count;
        // exp is never reduced by a level-up, so it is held against the sum of all rows up to the
        // current level. If rows 1 and 2 ask for 100 and 150, level 3 comes at 250. One large gain
        // can pass several levels. Without a next row the level stays, while exp still grows.
        while (levels.Get(profile.level + 1) != null
            && profile.exp >= Enumerable.Range(1, profile.level).Sum(level => (long)levels.Get(level)!.exp))
        {
            // The level-up window shows the reward itself.
            var left = profile.level++;
            player.ShowLevelUp(left);
            player.Give(levels.Get(left)!.level_up_reward);
        }
        return [thing];
    }
}
