/*
 * Keeps an account's unlocked avatars as config ids, and turns them and the condition counters
 * into the records that the client gets. FaceRule and FrameRule put ids in when a face or frame is
 * given, and Avatars refills the counters from the account's state.
 */
namespace Zanpari.Server;

/// <summary>The faces and frames that a character has unlocked, and the counters that unlock more.</summary>
[Section("avatars")]
public sealed class AvatarCollection : ISynced
{
    public List<int> faces = [], frames = [];

    /// <summary>By condition, as the client was last told.</summary>
    public Dictionary<int, long> counters = [];

    /// <summary>
    /// is_unlock is fixed at true because locked ones aren't listed at all.
    /// </summary>
    public static MsgUserFaceItem Face(int id) => new() { face_id = id, is_unlock = true };
    public static MsgUserFaceFrameItem Frame(int id) => new() { face_frame_id = id, is_unlock = true };

    public List<MsgOwnCondition> Conditions() =>
        [.. counters.Select(counter => new MsgOwnCondition { condition_id = counter.Key, own_count = counter.Value })];

    public IEnumerable<IMessage> Records() => [.. faces.Select(Face), .. frames.Select(Frame), .. Conditions()];
}

public sealed class FaceRule : ThingRule<ThingUserFaceParam>
{
    protected override bool Exists(ThingUserFaceParam thing) => UserFaceConfigCategory.Instance.Get(thing.cfg_id) != null;

    protected override IEnumerable<ThingParam> Add(Player player, ThingUserFaceParam thing)
    {
        var faces = player.Get<AvatarCollection>().faces;
        // Giving a face twice leaves one entry, which lets Avatars give the free ones at every
        // login and count an owned face as 1. The thing is returned either way.
        if (!faces.Contains(thing.cfg_id)) faces.Add(thing.cfg_id);
        return [thing];
    }
}

public sealed class FrameRule : ThingRule<ThingUserFaceFrameParam>
{
    protected override bool Exists(ThingUserFaceFrameParam thing) => UserFaceFrameConfigCategory.Instance.Get(thing.cfg_id) != null;

    protected override IEnumerable<ThingParam> Add(Player player, ThingUserFaceFrameParam thing)
    {
        var frames = player.Get<AvatarCollection>().frames;
        if (!frames.Contains(thing.cfg_id)) frames.Add(thing.cfg_id);
        return [thing];
    }
}
