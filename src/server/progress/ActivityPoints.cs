using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

[Section("activity_points")]
public sealed class PointTracks : ISynced
{
    /// <summary>By the number of the <see cref="ActiveType"/>.</summary>
    public Dictionary<int, Track> tracks = [];

    public IEnumerable<IMessage> Records() => tracks.Values.Select(track => track.points);

    public sealed class Track
    {
        public MsgUserActive points = new();

        /// <summary>The ids of the boxes.</summary>
        public List<int> opened = [];

        /// <summary>When points last came in.</summary>
        public int time;
    }
}

/// <summary>The points that missions pay, and the boxes that they open. Opening one costs no points.</summary>
public static class ActivityPoints
{
    [Endpoint(SERVER_API_ACTIVE_LOAD)]
    public static MsgUserActivePack Load(Player player, ActiveType active_type)
    {
        var track = Of(player, active_type);
        var boxes = ActiveAwardConfigCategory.Instance.Get(active_type)?.Values ?? [];
        return new MsgUserActivePack { active = track.points, award = [.. boxes.Select(box => Record(track, box.id))] };
    }

    [Endpoint(SERVER_API_ACTIVE_GET)]
    public static MsgUserActiveAward OpenBox(Player player, int id)
    {
        var box = ActiveAwardConfigCategory.Instance.Get(id) ?? throw Refuse.Invalid();
        var track = Of(player, box.active_type);
        if (!EnableGroups.Of(player, ActiveConfigCategory.Instance.Get(box.active_type)!.enable_group).enable) throw Refuse.Because();
        if (track.opened.Contains(id)) throw Refuse.Claimed();
        if (track.points.value < box.value) throw Refuse.NotDue();
        track.opened.Add(id);
        player.Grant(ReasonId.Active, box.reward);
        return Record(track, id);
    }

    /// <summary>
    /// The track in the present period. When the machine's time zone is changed, the period moves. What has come in since its start still
    /// counts, as do the missions that paid it.
    /// </summary>
    internal static PointTracks.Track Of(Player player, ActiveType type)
    {
        var period = (ActiveConfigCategory.Instance.Get(type) ?? throw Refuse.Invalid()).refresh_time;
        var end = player.Clock.Next(period);
        var tracks = player.Get<PointTracks>().tracks;
        if (!tracks.TryGetValue((int)type, out var track) || (track.points.refresh_time < end && track.time < player.Clock.Start(period)))
            tracks[(int)type] = track = new() { points = { active_type = type } };
        track.points.refresh_time = end;
        return track;
    }

    private static MsgUserActiveAward Record(PointTracks.Track track, int id) =>
        new() { id = id, state = track.opened.Contains(id), refresh_time = track.points.refresh_time };
}

public sealed class ActivityPointsRule : ThingRule<ThingActiveParam>
{
    protected override long Held(Player player, ThingActiveParam thing) => ActivityPoints.Of(player, thing.active_type).points.value;

    protected override IEnumerable<ThingParam> Add(Player player, ThingActiveParam thing)
    {
        var track = ActivityPoints.Of(player, thing.active_type);
        track.points.value += (int)thing.count;
        track.time = player.Now;
        if (thing.active_type == ActiveType.Daily) player.Report(MissionConditionType.GetMissionDayActive, thing.count);
        return [thing];
    }
}
