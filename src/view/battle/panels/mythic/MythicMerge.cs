using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What the mythic window and the quick buttons share.</summary>
public static class MythicMerge
{
    public const int Complete = 100;

    /// <summary>How many per cent of a recipe stand on the own side.</summary>
    public static int Progress(int hero_id) => PlayerCurrent.player.merge_progress.GetValueOrDefault(hero_id);

    /// <summary>Sends the merge, and tells the player if it is refused.</summary>
    public static async Task<bool> Send(int hero_id)
    {
        if (await PlayerCurrent.player.MythicMergeHero_Send(hero_id)) return true;
        // The lessons offer the merge whatever is missing.
        UIUtils.AutoAlert(Progress(hero_id) < Complete ? "让配方里的精灵全部上场，就能合成".Text() : "合成失败, 没有空位".Text());
        return false;
    }
}
