using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The room's frame and its chance. What it knows of the map is in RoomSystem.Cells.cs.</summary>
public static partial class RoomSystem
{
    /// <summary>One frame: first each player's commands, then every update. What fails is logged, and the frame goes on.</summary>
    public static void TickFrame(this Room self)
    {
        if (self.stage is > BattleWaveStage.Finish or BattleWaveStage.Pause) return;
        self.frame++;

        for (var i = 0; i < self.players.Count; i++)
        {
            var player = self.players[i];
            while (player.cmd_queue.TryDequeue(out var command)) Execute(self, player, command);
        }

        var next = 0;
        var kept = 0;
        while (next < self.updates.Count)
        {
            // One guard around the whole pass is cheaper than one for each entity; the pass resumes behind whatever failed.
            try
            {
                UpdateFrom(self.updates, ref next, ref kept);
            }
            catch (Exception e)
            {
                Log.Error(e);
            }
        }
        self.updates.RemoveRange(kept, next - kept);
    }

    /// <summary>Numbers the entity and queues it for updates. One that comes during a frame is still updated in it.</summary>
    public static void RegisterSystem(this Room self, LSEntity entity)
    {
        entity.idx = ++self.unit_idx_generator;
        if (self.update_systems.TryGetValue(entity.GetType(), out var system))
            self.updates.Add(new RoomQueueItem(entity, entity.InstanceId, system));
    }

    public static void WriteLockStepLog(this Room self, string category, string msg) => self.adapter?.WriteLockStepLog(category, msg);

    /// <summary>From 0 to just below <paramref name="max"/>.</summary>
    public static int Random(this Room self, int max, string reason) => self.random.Next(max, reason);

    public static void RandomFixedShuffle<T>(this Room self, IList<T> list, string reason) => self.random.FixedShuffle(list, reason);

    public static void AddChatMsg(this Room self, string uid, int content_id, int send_time) =>
        self.GetPlayer(uid)?.GetComponent<BattleChatComponent>().Enqueue(content_id, send_time);

    public static Player? GetPlayer(this Room self, string uid)
    {
        foreach (var player in self.players)
            if (player.info.uid == uid) return player;
        return null;
    }

    private static void Execute(Room self, Player player, ICommand command)
    {
        try
        {
            self.adapter.ExcuteCommand(player, command);
        }
        catch (Exception e)
        {
            Log.Error(e);
        }
    }

    /// <summary>Closes the gaps that disposed entities leave as it goes.</summary>
    private static void UpdateFrom(List<RoomQueueItem> updates, ref int next, ref int kept)
    {
        while (next < updates.Count)
        {
            var item = updates[next++];
            if (item.entity.InstanceId != item.instance_id) continue;
            if (++kept != next) updates[kept - 1] = item;
            item.update_system.Run(item.entity);
        }
    }
}
