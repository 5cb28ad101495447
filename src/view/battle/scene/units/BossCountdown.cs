/*
 * Writes the remaining seconds into a text each time they change. For a summoned boss they come
 * from its player's counter, and for a wave's boss from the round.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The seconds that a boss has left, over its bar.</summary>
public sealed class BossCountdown : Entity
{
    public Node? go;
    public Text? tmp;
    public MonsterType type;

    /// <summary>
    /// The value last written, so that Update builds a new string just when the second changes.
    /// </summary>
    internal int? shown_seconds;
}

public sealed class BossCountdownAwakeSystem : AwakeSystem<BossCountdown, Node?, MonsterType>
{
    protected override void Awake(BossCountdown self, Node? go, MonsterType type)
    {
        self.go = go;
        self.tmp = go?.GetBelow<Text>();
        self.type = type;
        self.shown_seconds = null;
    }
}

public sealed class BossCountdownUpdateSystem : UpdateSystem<BossCountdown>
{
    protected override void Update(BossCountdown self)
    {
        if (self.tmp == null) return;
        // Whole-number division rounds down: with a FixUpdate of 30, 59 frames give 1 and the last
        // 29 give 0. Other monster types give null.
        int? seconds = self.type switch
        {
            MonsterType.Summon => self.GetParent<Unit>().ToPlayer()?.cur_boss_live_frames / GameConst.FixUpdate,
            MonsterType.Boss => Room.Instance.GetComponent<BattleWaveComponent>().round_frame / GameConst.FixUpdate,
            _ => null,
        };
        // A null, as when the player is gone, turns into an empty text.
        if (seconds != self.shown_seconds) self.tmp.Value = (self.shown_seconds = seconds).ToString();
    }
}

public sealed class BossCountdownDestroySystem : DestroySystem<BossCountdown>
{
    protected override void Destroy(BossCountdown self)
    {
        self.go = null;
        self.tmp = null;
        self.type = MonsterType.None;
    }
}
