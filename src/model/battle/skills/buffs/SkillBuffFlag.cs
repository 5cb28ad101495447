/*
 * Counts how many holders have set each flag on a unit, so a mark lasts until its last holder lets
 * go. Every add needs one matching remove; a unit without the component ignores both and reads as
 * unmarked.
 */
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The marks on a hero, each counted by how many sources hold it.</summary>
public sealed class SkillBuffFlag : LSEntity
{
    internal readonly Dictionary<BuffFlag, int> all_flags = [];
}

public static class SkillBuffFlagSystem
{
    public static void AddBuffFlag(this Unit unit, BuffFlag flag)
    {
        if (flag != BuffFlag.None && unit.GetComponent<SkillBuffFlag>() is { } self)
            self.all_flags[flag] = self.all_flags.GetValueOrDefault(flag) + 1;
    }

    public static void RemoveBuffFlag(this Unit unit, BuffFlag flag)
    {
        // A count of zero is left alone, so a surplus removal can't go negative and swallow a
        // later add.
        if (unit.HaveBuffFlag(flag, out var count)) unit.GetComponent<SkillBuffFlag>().all_flags[flag] = count - 1;
    }

    public static bool HaveBuffFlag(this Unit unit, BuffFlag flag, out int count)
    {
        count = unit.GetComponent<SkillBuffFlag>()?.all_flags.GetValueOrDefault(flag) ?? 0;
        return count > 0;
    }
}

public sealed class SkillBuffFlagDestroySystem : DestroySystem<SkillBuffFlag>
{
    protected override void Destroy(SkillBuffFlag self) => self.all_flags.Clear();
}
