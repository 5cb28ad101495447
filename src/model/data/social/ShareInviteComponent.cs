using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>How many players have followed the player's invitations, and which rewards for sharing he has taken.</summary>
[SceneComponent(50)]
public sealed class ShareInviteComponent : SceneComponent<ShareInviteComponent>
{
    public int invite_num;

    /// <summary>The steps that have been claimed, and the same as the server writes them: "1|3".</summary>
    public readonly HashSet<int> reward_ids_set = [];
    public string reward_ids = "";

    /// <summary>The daily reward has been taken; that holds until <see cref="refresh_time"/>.</summary>
    public bool is_day_reward;
    public int refresh_time;
    internal UpdateOnTime<int> update_on_time;
}

public static class ShareInviteComponentSystem
{
    public static void RefreshShareInvite(this ShareInviteComponent self, MsgUserShareInvite msg)
    {
        self.invite_num = msg.invite_num;
        self.reward_ids = msg.reward_ids;
        self.is_day_reward = msg.is_day_reward;
        self.refresh_time = msg.refresh_time;
        self.InitRewardIdSet();
        RedDotManager.Set("share_invite", self.GetRewardRed());
        RedDotManager.Set("share_invite_day", self.CanRewardDay());
        self.update_on_time.Regist(0, self.refresh_time);
        EventSystem.Instance.Publish(new ShareInviteEvent()).ForgetLog();
    }

    /// <summary>A step has been reached and not yet claimed.</summary>
    public static bool GetRewardRed(this ShareInviteComponent self) => ShareInviteConfigCategory.Instance.GetAll().Values
        .Any(step => step.condition <= self.invite_num && !self.reward_ids_set.Contains(step.id));

    public static bool CanRewardDay(this ShareInviteComponent self) => !self.is_day_reward || self.refresh_time < TimeUtil.Now();

    internal static Task _OnTime(this ShareInviteComponent self, HashSet<int> due) => ShareInviteCommand.RequestShareinviteInfo();

    private static void InitRewardIdSet(this ShareInviteComponent self)
    {
        self.reward_ids_set.Clear();
        foreach (var piece in self.reward_ids.Split('|'))
            if (int.TryParse(piece, out var id))
                self.reward_ids_set.Add(id);
    }
}

/// <summary>Somebody has followed an invitation.</summary>
[ProcHandler(ProcDefination.SHARE_INVITE)]
public sealed class ShareInviteHandler : IProcHandler
{
    public Task Handle(NetData data) => ShareInviteCommand.RequestShareinviteInfo();
}

public sealed class ShareInviteComponentAwakeSystem : AwakeSystem<ShareInviteComponent>
{
    protected override void Awake(ShareInviteComponent self) => self.update_on_time = new UpdateOnTime<int>(self._OnTime);
}

public sealed class ShareInviteComponentDestroySystem : DestroySystem<ShareInviteComponent>
{
    protected override void Destroy(ShareInviteComponent self) => self.update_on_time.Destroy();
}

public sealed class LoadData_ShareInviteComponent() : AccountLoad(AtLogin.Leave, ServerCommon.SERVER_API_GET_SHARE_INVITE_INFO)
{
    public override Task Load() => ShareInviteCommand.RequestShareinviteInfo();
}
