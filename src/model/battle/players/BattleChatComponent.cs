using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The phrases of one player that wait to be shown. It runs outside the tick and changes nothing in the battle.</summary>
public sealed class BattleChatComponent : Entity
{
    public bool is_mirror;
    /// <summary>When the local player last sent a phrase, in seconds of server time.</summary>
    public int send_time;
    /// <summary>When the phrase that was shown last had been sent.</summary>
    public long display_time;
    internal readonly Queue<(int content_id, int send_time)> msg_queue = [];
    internal readonly CancellationTokenSource cancel_source = new();
}

public static class BattleChatComponentSystem
{
    public static void Enqueue(this BattleChatComponent self, int content_id, int send_time) =>
        self.msg_queue.Enqueue((content_id, send_time));

    internal static async Task _Run(this BattleChatComponent self)
    {
        while (!await Wait.Seconds(0.5, self.cancel_source.Token).OrCancelled()) self._Check();
    }

    /// <summary>Shows the next phrase. One that was sent too soon after the last, or that this client doesn't know, is dropped.</summary>
    private static void _Check(this BattleChatComponent self)
    {
        while (self.msg_queue.TryDequeue(out var phrase))
        {
            if (phrase.send_time - self.display_time < GlobalConfigCategory.Single.battle_chat_cd) continue;
            if (BattleChatConfigCategory.Instance.Get(phrase.content_id) is not { } config) continue;
            self.display_time = phrase.send_time;
            EventSystem.Instance.PublishSync(new ShowChatMsg(self.is_mirror, config.content));
            return;
        }
    }
}

public sealed class BattleChatComponentAwakeSystem : AwakeSystem<BattleChatComponent, bool>
{
    protected override void Awake(BattleChatComponent self, bool is_mirror)
    {
        self.is_mirror = is_mirror;
        self._Run().ForgetLog("BattleChat");
    }
}

public sealed class BattleChatComponentDestroySystem : DestroySystem<BattleChatComponent>
{
    protected override void Destroy(BattleChatComponent self)
    {
        self.msg_queue.Clear();
        self.cancel_source.Cancel();
    }
}
