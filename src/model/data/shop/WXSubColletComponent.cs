using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The mini-game edition's two rewards: for subscribing to its messages, and for adding it to the favourites.</summary>
[SceneComponent(58)]
public sealed class WXSubColletComponent : SceneComponent<WXSubColletComponent>, IAccountData
{
    public bool initialize;

    /// <summary>The player has started a first subscription.</summary>
    public bool is_frist_sub;

    /// <summary>The reward has been claimed.</summary>
    public bool is_sub_reward, is_collet_reward;

    public void Forget()
    {
        initialize = false;
        is_frist_sub = false;
        is_sub_reward = false;
        is_collet_reward = false;
    }
}

public static class WXSubColletComponentSystem
{
    public static void RefreshInfo(this WXSubColletComponent self, MsgUserSubCollet msg)
    {
        self.is_frist_sub = msg.is_frist_sub;
        self.is_sub_reward = msg.is_sub_reward;
        self.is_collet_reward = msg.is_collet_reward;
        // Elsewhere nobody can subscribe, and the dot would never go.
        RedDotManager.Set("sub_reward", Define.IsWebGL && !self.is_sub_reward);
        RedDotManager.Set("collet_reward", !self.is_collet_reward);
    }
}

/// <summary>The partner of a battle has switched the voice chat.</summary>
[ProcHandler(ProcDefination.CHANGE_WX_VOICE_STATE)]
public sealed class WXVoiceChangeHandler : ProcHandlerBase<MsgWXVoiceChangeState>
{
    protected override Task Handle(MsgWXVoiceChangeState message) => EventSystem.Instance.Publish(new WXVoiceChangeEvent(message.state));
}

[EventOrder(33)]
public sealed class LoginLoadData_WXSubColletComponent() : AccountLoad(AtLogin.Start, ServerCommon.SERVER_API_GET_WX_SUB_COLLET_INFO)
{
    public override Task Load() => WXPushCommand.GetSubColletInfo();

    protected override Task LoadAtLogin() => WXPushCommand.CheckInitialize();
}
