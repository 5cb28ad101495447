/*
 * Stores the server's condition counters by condition id and answers through IsMet whether a
 * required count is reached. UpdateAll replaces the whole map and UpdateConditionList merges
 * changes into it; both store through UpdateCondition and end with CheckReddots, since the red
 * dots of avatars and frames depend on these counters. Only the merge publishes an event.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The server's counters by which avatars and frames are earned.</summary>
[SceneComponent(62)]
public sealed class UserOwnConditionComponent : SceneComponent<UserOwnConditionComponent>, IAccountData
{
    /// <summary>The whole list has been fetched.</summary>
    public bool initialize;
    public readonly Dictionary<int, UserOwnCondition> condition_map = [];

    public void Forget()
    {
        initialize = false;
        condition_map.Clear();
    }
}

public sealed class UserOwnCondition(OwnConditionConfig condition_config)
{
    public readonly OwnConditionConfig condition_config = condition_config;
    public long own_count;
}

public static class UserOwnConditionComponentSystem
{
    public static void UpdateAll(this UserOwnConditionComponent self, MsgOwnConditionAll result)
    {
        self.initialize = true;
        self.condition_map.Clear();
        foreach (var record in result.condtions_list) self.UpdateCondition(record);
        CheckReddots();
    }

    public static void UpdateConditionList(this UserOwnConditionComponent self, List<MsgOwnCondition> result_list)
    {
        if (result_list.Count == 0) return;
        foreach (var record in result_list) self.UpdateCondition(record);
        EventSystem.Instance.PublishSync(new OwnConditionItemListChange());
        CheckReddots();
    }

    public static UserOwnCondition? GetCondition(this UserOwnConditionComponent self, int condition_id) =>
        self.condition_map.GetValueOrDefault(condition_id);

    /// <summary>A condition that the server hasn't listed counts as met.</summary>
    public static bool IsMet(this UserOwnConditionComponent self, int condition_id, long count) =>
        self.GetCondition(condition_id) is not { } condition || condition.own_count >= count;

    private static void UpdateCondition(this UserOwnConditionComponent self, MsgOwnCondition record)
    {
        // A record without a config row is dropped, and IsMet then treats its condition as one not
        // listed.
        if (OwnConditionConfigCategory.Instance.Get(record.condition_id) is not { } row) return;
        var condition = self.condition_map[row.condition_id] = self.GetCondition(row.condition_id) ?? new UserOwnCondition(row);
        // The record carries the new total, not an increment: 7 after 5 gives 7, and IsMet then
        // holds for 7 but not for 8.
        condition.own_count = record.own_count;
    }

    private static void CheckReddots()
    {
        UserFaceComponent.Instance?.CheckReddot();
        // The frame check does nothing until the frames are fetched, and their UpdateAll then
        // checks by itself, so the dot is worked out whichever list comes first.
        UserFaceFrameComponent.Instance?.CheckReddot();
    }
}

public sealed class LoadData_UserOwnConditionComponent() : AccountLoad(AtLogin.Leave, ServerCommon.SERVER_API_OWN_CONDITION_GET_ALL)
{
    public override Task Load() => UserOwnConditionCommand.GetAll();
}
