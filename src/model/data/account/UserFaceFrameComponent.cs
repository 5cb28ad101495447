/*
 * Keeps the player's avatar frames by frame id as the server reports them, and sets one red dot
 * for them all. A full fetch rebuilds the map through UpdateAll, while later messages change
 * single entries; both go through Store, which turns away ids that have no config row. The dot is
 * worked out in _CheckReddot from the config table, this map and UserOwnConditionComponent, whose
 * updates call CheckReddot.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The avatar frames that the player has. The one that is worn is part of the user record.</summary>
[SceneComponent(61)]
public sealed class UserFaceFrameComponent : SceneComponent<UserFaceFrameComponent>, IAccountData
{
    /// <summary>The whole list has been fetched.</summary>
    public bool initialize;
    public readonly Dictionary<int, UserFaceFrameItem> item_map = [];

    public void Forget()
    {
        initialize = false;
        item_map.Clear();
        RedDotManager.Set(UserFaceFrameComponentSystem.Dot, false);
    }
}

public sealed class UserFaceFrameItem(UserFaceFrameConfig config)
{
    public readonly UserFaceFrameConfig config = config;
    public bool is_unlock;
    public long count;
}

public static class UserFaceFrameComponentSystem
{
    internal const string Dot = "UserFaceFrame";

    public static void UpdateAll(this UserFaceFrameComponent self, MsgUserFaceFrameAll result)
    {
        self.initialize = true;
        self.item_map.Clear();
        foreach (var record in result.items) self.Store(record);
        self._CheckReddot();
    }

    public static void UpdateFrameItem(this UserFaceFrameComponent self, MsgUserFaceFrameItem result, bool check_reddot)
    {
        // An id without a config row changes nothing, so neither the event nor the dot check
        // follows.
        if (!self.Store(result)) return;
        EventSystem.Instance.PublishSync(new UserFaceFrameItemChange(result.face_frame_id));
        if (check_reddot) self._CheckReddot();
    }

    public static void UpdateFrameItemList(this UserFaceFrameComponent self, List<MsgUserFaceFrameItem> result_list)
    {
        if (result_list.Count == 0) return;
        // Passes false because the dot check may walk the whole config table; one check after the
        // loop covers the list.
        foreach (var record in result_list) self.UpdateFrameItem(record, false);
        EventSystem.Instance.PublishSync(new UserFaceFrameItemListChange());
        self._CheckReddot();
    }

    public static UserFaceFrameItem? GetFrameItem(this UserFaceFrameComponent self, int frame_id) =>
        self.item_map.GetValueOrDefault(frame_id);

    public static long GetFrameCount(this UserFaceFrameComponent self, int frame_id) =>
        self.GetFrameItem(frame_id)?.count ?? 0;

    public static void CheckReddot(this UserFaceFrameComponent self)
    {
        // Before the fetch the map lacks the player's frames, so they would pass for locked and
        // could light the dot wrongly.
        if (self.initialize) self._CheckReddot();
    }

    private static bool Store(this UserFaceFrameComponent self, MsgUserFaceFrameItem record)
    {
        if (UserFaceFrameConfigCategory.Instance.Get(record.face_frame_id) is not { } row) return false;
        // A known entry is reused, so whoever holds it sees the new values. After UpdateAll has
        // cleared the map, entries are new objects.
        var item = self.item_map[record.face_frame_id] = self.GetFrameItem(record.face_frame_id) ?? new UserFaceFrameItem(row);
        item.is_unlock = record.is_unlock;
        item.count = record.count;
        return true;
    }

    private static void _CheckReddot(this UserFaceFrameComponent self)
    {
        if (UserOwnConditionComponent.Instance is not { } conditions) return;
        // The dot lights when some frame is still locked though its condition is met. A frame
        // missing from the map gives null and counts as locked too.
        RedDotManager.Set(Dot, UserFaceFrameConfigCategory.Instance.GetAll().Values.Any(row =>
            self.GetFrameItem(row.face_frame_id) is not { is_unlock: true } && conditions.IsMet(row.condition_id, row.condition_count)));
    }
}

public sealed class LoadData_UserFaceFrameComponent() : AccountLoad(AtLogin.Leave, ServerCommon.SERVER_API_USER_FACE_FRAME_GET_ALL)
{
    public override Task Load() => UserFaceFrameCommand.GetAll();
}
