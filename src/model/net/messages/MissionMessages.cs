using System.ComponentModel;
using ProtoBuf;

namespace Zanpari.Model;

/// <summary>Missions with their condition counters and the enable groups.</summary>
[ProtoContract]
public sealed class MsgUserMissionAndCondition : IMessage
{
    [ProtoMember(1)] public MsgUserMissionList? mission;
    [ProtoMember(2)] public MsgUserMissionConditionList? condition;
    [ProtoMember(3)] public MsgGroupEnableList? group_enable;
}

/// <summary>Missions.</summary>
[ProtoContract]
public sealed class MsgUserMissionList : IMessage
{
    [ProtoMember(1)] public List<MsgUserMission> list = [];
}

/// <summary>One mission.</summary>
[ProtoContract]
public sealed class MsgUserMission : IMessage
{
    [ProtoMember(1)] public int mission_id;
    [ProtoMember(2)] public MissionState state { get; set => field = value.Listed(); }

    /// <summary>Time at which the state lapses; 0 never.</summary>
    [ProtoMember(3)] public int refresh_time;
    [ProtoMember(4)] public int state_timestamp;
}

/// <summary>Mission condition counters.</summary>
[ProtoContract]
public sealed class MsgUserMissionConditionList : IMessage
{
    [ProtoMember(1)] public List<MsgUserMissionCondition> list = [];
}

/// <summary>One mission condition counter.</summary>
[ProtoContract]
public sealed class MsgUserMissionCondition : IMessage
{
    [ProtoMember(1)] public MissionCondition condition { get; set => field = value.Listed(); }

    /// <summary>Sub-key of the condition.</summary>
    [ProtoMember(2)] public int sub_condition;
    [ProtoMember(3)] public long value;

    /// <summary>Time at which the counter lapses; 0 never.</summary>
    [ProtoMember(4)] public int refresh_time;
    [ProtoMember(5)] public int timestamp;
}

/// <summary>All enable groups.</summary>
[ProtoContract]
public sealed class MsgGroupEnableList : IMessage
{
    [ProtoMember(1)] public List<MsgGroupEnable> list = [];
}

/// <summary>One enable group and its period.</summary>
[ProtoContract]
public sealed class MsgGroupEnable : IMessage
{
    [ProtoMember(1)] public bool enable;
    [ProtoMember(2)] public int start_timestamp;
    [ProtoMember(3)] public int end_timestamp;
    [ProtoMember(4)] public EnableGroup group { get; set => field = value.Listed(); }
}

/// <summary>A request from the server to reload one enable group.</summary>
[ProtoContract]
public sealed class MsgGroupEnablePull : IMessage
{
    [ProtoMember(1)] public EnableGroup group { get; set => field = value.Listed(); }
}

/// <summary>The activity points of one kind with their reward boxes.</summary>
[ProtoContract]
public sealed class MsgUserActivePack : IMessage
{
    [ProtoMember(1)] public MsgUserActive? active;
    [ProtoMember(2)] public List<MsgUserActiveAward> award = [];
}

/// <summary>The activity points of one kind.</summary>
[ProtoContract]
public sealed class MsgUserActive : IMessage
{
    [ProtoMember(1)] public ActiveType active_type { get; set => field = value.Listed(); }
    [ProtoMember(2)] public int value;

    /// <summary>Time at which the value lapses; 0 never.</summary>
    [ProtoMember(3)] public int refresh_time;
}

/// <summary>One activity-point reward box.</summary>
[ProtoContract]
public sealed class MsgUserActiveAward : IMessage
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public bool state;

    /// <summary>Time at which the state lapses; 0 never.</summary>
    [ProtoMember(3)] public int refresh_time;
}

/// <summary>Achievement tasks.</summary>
[ProtoContract]
public sealed class MsgAchievementTask : IMessage
{
    [ProtoMember(1)] public List<MsgAchievementTaskInfo> task_info = [];
}

/// <summary>One achievement task.</summary>
[ProtoContract]
public sealed class MsgAchievementTaskInfo : IMessage
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2), DefaultValue(AchievementTaskState.UNCOMPLETE)]
    public AchievementTaskState state { get; set => field = value.Listed(); } = AchievementTaskState.UNCOMPLETE;
    [ProtoMember(3)] public long progress;
    [ProtoMember(4)] public long target;
}

/// <summary>Daily tasks with their activation and chests.</summary>
[ProtoContract]
public sealed class MsgUserDailyTask : IMessage
{
    [ProtoMember(1)] public int refresh_time;
    [ProtoMember(2)] public int activation;
    [ProtoMember(3)] public List<MsgDailyTaskInfo> daily_task_info = [];
    [ProtoMember(4)] public List<int> acitivation_chest_info = [];
}

/// <summary>Daily tasks after claiming an activation reward.</summary>
[ProtoContract]
public sealed class MsgUserDailyTaskReward : IMessage
{
    [ProtoMember(1)] public MsgUserDailyTask? daily_task_msg;
    [ProtoMember(2)] public int reward_activation;
}

/// <summary>One daily task.</summary>
[ProtoContract]
public sealed class MsgDailyTaskInfo : IMessage
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2), DefaultValue(DailyTaskState.UNCOMPLETE)]
    public DailyTaskState state { get; set => field = value.Listed(); } = DailyTaskState.UNCOMPLETE;
    [ProtoMember(3)] public long progress;
    [ProtoMember(4)] public long target;
}

/// <summary>The seven-day tasks.</summary>
[ProtoContract]
public sealed class MsgSevenDayTask : IMessage
{
    [ProtoMember(1)] public List<MsgSevenDayTaskInfo> task_info = [];
    [ProtoMember(2)] public int now_day;
    [ProtoMember(3)] public int score;
    [ProtoMember(4)] public List<int> score_chest_info = [];
    [ProtoMember(5)] public int finish;
    [ProtoMember(6)] public int finish_time;
}

/// <summary>One seven-day task.</summary>
[ProtoContract]
public sealed class MsgSevenDayTaskInfo : IMessage
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2), DefaultValue(SevenDayTaskState.UNCOMPLETE)]
    public SevenDayTaskState state { get; set => field = value.Listed(); } = SevenDayTaskState.UNCOMPLETE;
    [ProtoMember(3)] public long progress;
    [ProtoMember(4)] public long target;
}
