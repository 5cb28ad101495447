using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The signed-in character.</summary>
[SceneComponent(13)]
public sealed class UserComponent : SceneComponent<UserComponent>
{
    /// <summary>Null until the first login.</summary>
    public MsgUser user;

    /// <summary>This login has created the character.</summary>
    public bool is_new;

    /// <summary>This login is the day's first on this device.</summary>
    public bool today_first_login;
}

public static class UserComponentSystem
{
    /// <summary>The first step of storing a login reply: whatever is left of an earlier login goes.</summary>
    public static void UpdateUser(this UserComponent self, MsgUser user, bool is_new)
    {
        foreach (var data in Game.Scene.Components.Values.OfType<IAccountData>().ToList()) data.Forget();

        self.user = user;
        self.is_new = is_new;
        self.today_first_login = !LocalData.GetUIDValue(LocalDataKey.LastLoginTime, out int last)
            || TimeUtil.GetTimeOfUserDay(last, DayWatch.UserDayHour) < StartOfToday();
        LocalData.SetUIDValue(LocalDataKey.LastLoginTime, TimeUtil.Now());
    }

    public static void UpdateExp(this UserComponent self, long exp, int level)
    {
        if (level != self.user.level) EventSystem.Instance.PublishSync(new UserLevelChange(self.user.level, level));
        self.user.exp = exp;
        self.user.level = level;
        EventSystem.Instance.PublishSync(new UserExpChange(exp, level));
    }

    public static void UpdateName(this UserComponent self, string name)
    {
        self.user.name = name;
        EventSystem.Instance.PublishSync(new UserNameChange(name));
    }

    public static void UpdateFace(this UserComponent self, string weixin_head)
    {
        self.user.face = weixin_head;
        EventSystem.Instance.PublishSync(new UserHeadChange(weixin_head));
    }

    public static void UpdateFaceFrame(this UserComponent self, int face_frame_id)
    {
        self.user.face_frame_id = face_frame_id;
        EventSystem.Instance.PublishSync(new UserFaceFrameChange(face_frame_id));
    }

    public static void UpdateRandomTimes(this UserComponent self, int times) => self.user.rename_times = times;

    /// <summary>Positive when the given level is above the player's.</summary>
    public static int CampareLevel(this UserComponent self, int campare_level) => campare_level.CompareTo(self.user.level);

    /// <summary>The account's day number; it was created on day 1.</summary>
    public static int GetUserCreatDay(this UserComponent self) =>
        (TimeUtil.Now() - TimeUtil.GetTimeOfUserDay(self.user.create_time, DayWatch.UserDayHour)) / TimeUtil.DAY_SECONDS + 1;

    /// <summary>Tells the server that the player is still here on a new day. It answers through its pushes.</summary>
    public static Task<ResultCode> CheckLogin(this UserComponent self) => ServerApi.Send(ServerCommon.SERVER_API_MISSION_CHECK_LOGIN);

    internal static int StartOfToday() => TimeUtil.GetTimeOfUserToday(DayWatch.UserDayHour);
}

public sealed class UserComponentAwakeSystem : AwakeSystem<UserComponent>
{
    protected override void Awake(UserComponent self)
    {
        ClockWatch.Run(self).ForgetLog();
        DayWatch.Start(self, UserComponentSystem.StartOfToday, () => self.CheckLogin().ForgetLog());
    }
}

public sealed class LoadData_UserComponent() : AccountLoad(AtLogin.Leave, ServerCommon.SERVER_API_CHECK_USER_BASIC_INFO)
{
    public override Task Load() => UserCommand.LoadProfile();
}
