using Zanpari.Framework;

namespace Zanpari.Model;

public enum AIBehaviorType
{
    None = 0,
    Summon = 1,
    Swap = 2,
    Gamble = 3,
    Merge = 4,
    MythicMerge = 5,
    Boss = 6,
}

/// <summary>Plays a side for the computer. It draws no numbers and sends the same commands as a human does.</summary>
public sealed class BattleMirrorPlayerAIComponent : LSEntity
{
    /// <summary>Mythic heroes that it never makes.</summary>
    public static readonly IReadOnlyList<int> mythic_matches_filters = [3004, 4001];

    /// <summary>What it keeps doing for as long as it can.</summary>
    public AIBehaviorType next_type;
    /// <summary>Frames until its next decision.</summary>
    public int interval = 90;
    public bool enable = true;

    public Player player => GetParent<Player>();
}

public static class BattleMirrorPlayerAIComponentSystem
{
    internal static void Update(this BattleMirrorPlayerAIComponent self)
    {
        if (!self.enable || Room.Instance.reconnecting || Room.Instance.chasing || --self.interval > 0) return;
        (self.next_type, self.interval) = _AIBehavior(self.player, self.next_type);
    }

    /// <summary>Summons while it can, then merges, then fills the cells along the road; with nothing else to do it gambles.</summary>
    private static (AIBehaviorType Next, int Wait) _AIBehavior(Player player, AIBehaviorType doing)
    {
        var idle = doing == AIBehaviorType.None;
        if (idle || doing == AIBehaviorType.Summon)
        {
            if (player.SummonHero_Enable()) return Sent(player.SummonHero_Send(), AIBehaviorType.Summon, 10);
            if (!idle) return (AIBehaviorType.None, 60);
        }
        if (idle || doing == AIBehaviorType.Merge)
        {
            if (_FindMergeEnableCell(player) is { } cell) return Sent(player.MergeHero_Send(cell), AIBehaviorType.Merge, 30);
            if (!idle) return (AIBehaviorType.Swap, 30);
        }
        if (idle || doing == AIBehaviorType.Swap)
        {
            if (_FindEmptySideCell(player) is var (edge, inner)) return Sent(player.SwapCell_Send(edge, inner), AIBehaviorType.Swap, 30);
            if (!idle) return (AIBehaviorType.None, 60);
        }
        if (idle && player.Gamble_Enable(UnitRare.Rare)) player.Gamble_Send(UnitRare.Rare).ForgetLog();

        return player.GetMergeEnableTarget(BattleMirrorPlayerAIComponent.mythic_matches_filters) is [var mythic, ..]
            ? Sent(player.MythicMergeHero_Send(mythic), AIBehaviorType.MythicMerge, 30)
            : (AIBehaviorType.None, 30);
    }

    private static (AIBehaviorType, int) Sent(Task sending, AIBehaviorType next, int wait)
    {
        sending.ForgetLog();
        return (next, wait);
    }

    private static Vector2Int? _FindMergeEnableCell(Player player)
    {
        var cells = player.hero_cells;
        for (var i = 0; i < cells.Count; i++)
            if (player.MergeHero_Enable(cells[i])) return cells[i];
        return null;
    }

    /// <summary>
    /// The first empty cell of the column and the row in which the side's cells begin, where monsters pass first, and the last
    /// occupied cell behind them.
    /// </summary>
    private static (Vector2Int Edge, Vector2Int Inner)? _FindEmptySideCell(Player player)
    {
        var cells = player.hero_cells;
        Vector2Int? edge = null, inner = null;
        for (var i = 0; i < cells.Count; i++)
        {
            var on_edge = cells[i].x == cells[0].x || cells[i].y == cells[0].y;
            var empty = Room.Instance.GetCellUnits(cells[i]).Count == 0;
            if (on_edge && empty) edge ??= cells[i];
            if (!on_edge && !empty) inner = cells[i];
        }
        return edge != null && inner != null ? (edge.Value, inner.Value) : null;
    }
}

public sealed class BattleMirrorPlayerAIComponentUpdateSystem : LSUpdateSystem<BattleMirrorPlayerAIComponent>
{
    protected override void Update(BattleMirrorPlayerAIComponent self) => self.Update();
}
