/*
 * Mirrors the server's avatar records in item_map and derives a red dot from them. UpdateAll
 * replaces the whole map, while the other updates merge single records into it; both go through
 * Store, which drops records without a config row. The dot is then worked out anew from the config
 * table, the map and UserOwnConditionComponent. Forget empties it all when a login reply is
 * stored.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The avatars that the player has. The one that is worn is part of the user record.</summary>
[SceneComponent(60)]
public sealed class UserFaceComponent : SceneComponent<UserFaceComponent>, IAccountData
{
    /// <summary>The whole list has been fetched.</summary>
    public bool initialize;
    public readonly Dictionary<int, UserFaceItem> item_map = [];

    public void Forget()
    {
        initialize = false;
        item_map.Clear();
        RedDotManager.Set(UserFaceComponentSystem.Dot, false);
    }
}

public sealed class UserFaceItem(UserFaceConfig config)
{
    public readonly UserFaceConfig config = config;
    public bool is_unlock;
    public long count;
}

public static class UserFaceComponentSystem
{
    internal const string Dot = "UserFace";

    public static void UpdateAll(this UserFaceComponent self, MsgUserFaceAll result)
    {
        self.initialize = true;
        self.item_map.Clear();
        foreach (var record in result.items) self.Store(record);
        self._CheckReddot();
    }

    public static void UpdateFaceItem(this UserFaceComponent self, MsgUserFaceItem result, bool check_reddot)
    {
        // A face without a config row ends here, with neither an event nor a dot check.
        if (!self.Store(result)) return;
        EventSystem.Instance.PublishSync(new UserFaceItemChange(result.face_id));
        if (check_reddot) self._CheckReddot();
    }

    public static void UpdateFaceItemList(this UserFaceComponent self, List<MsgUserFaceItem> result_list)
    {
        if (result_list.Count == 0) return;
        // Passing false defers the dot, so the scan over the whole config table runs once after
        // the batch and not per record.
        foreach (var record in result_list) self.UpdateFaceItem(record, false);
        EventSystem.Instance.PublishSync(new UserFaceItemListChange());
        self._CheckReddot();
    }

    public static UserFaceItem? GetFaceItem(this UserFaceComponent self, int face_id) => self.item_map.GetValueOrDefault(face_id);

    public static long GetFaceCount(this UserFaceComponent self, int face_id) => self.GetFaceItem(face_id)?.count ?? 0;

    public static void CheckReddot(this UserFaceComponent self)
    {
        // Until the full list has come, avatars already owned would be missing from the map and
        // count as locked, which could light the dot wrongly.
        if (self.initialize) self._CheckReddot();
    }

    private static bool Store(this UserFaceComponent self, MsgUserFaceItem record)
    {
        if (UserFaceConfigCategory.Instance.Get(record.face_id) is not { } row) return false;
        // An item already in the map is reused, so references to it see the new values. After
        // UpdateAll has cleared the map, new objects are made.
        var item = self.item_map[record.face_id] = self.GetFaceItem(record.face_id) ?? new UserFaceItem(row);
        item.is_unlock = record.is_unlock;
        item.count = record.count;
        return true;
    }

    private static void _CheckReddot(this UserFaceComponent self)
    {
        if (UserOwnConditionComponent.Instance is not { } conditions) return;
        // A face missing from the map counts as locked. One locked row whose condition is met
        // lights the dot; if such rows are all unlocked, it goes out.
        RedDotManager.Set(Dot, UserFaceConfigCategory.Instance.GetAll().Values.Any(row =>
            self.GetFaceItem(row.face_id) is not { is_unlock: true } && conditions.IsMet(row.condition_id, row.condition_count)));
    }
}

public sealed class LoadData_UserFaceComponent() : AccountLoad(AtLogin.Leave, ServerCommon.SERVER_API_USER_FACE_GET_ALL)
{
    public override Task Load() => UserFaceCommand.GetAll();
}
