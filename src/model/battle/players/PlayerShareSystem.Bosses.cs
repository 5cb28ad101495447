/*
 * Steps one side's queue of hunt bosses: cur_boss_live_frames tells waiting (below 1) from
 * fighting, each way out of a fight sets its own cooldown, and a kill, not a timeout, moves
 * cur_boss_index on.
 */
namespace Zanpari.Model;

public static partial class PlayerShareSystem
{
    /// <summary>One frame of the side's hunt. A boss that is killed makes way for the next; one that gets away comes again.</summary>
    internal static void Update(this Player self)
    {
        if (self.cur_boss_index >= self.boss_configs.Count) return;
        var room = Room.Instance;
        Unit? boss = self.boss;

        if (self.cur_boss_live_frames < 1)
        {
            // The countdown comes first in the test, so it runs on while an old boss is still
            // referenced. A cooldown of 3 lets the next one in on the third frame if boss is null
            // by then.
            if (--self.cur_boss_cooldown_frames > 0 || boss != null) return;
            var config = self.boss_configs[self.cur_boss_index];
            self.boss = UnitFactory.CreateMonster(self.dir, config.monster_id, config.monster_level, config.kill_rewards, false);
            self.cur_boss_live_frames = room.summon_boss_max_frame;
        }
        else if (boss == null || boss.unit_state == UnitState.Dead)
        {
            self.cur_boss_live_frames = 0;
            self.cur_boss_index++;
            self.cur_boss_cooldown_frames = room.kill_summon_boss_frame;
        }
        else if (--self.cur_boss_live_frames < 1)
        {
            UnitFactory.Destroy(boss);
            self.boss = default;
            self.cur_boss_cooldown_frames = room.fail_summon_boss_frame;
        }
    }
}
