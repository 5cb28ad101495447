using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Where the player stands with a mission, as every kind of row shows it.</summary>
/// <param name="current">His count, cut off at the target.</param>
public readonly record struct MissionStatus(MissionConfig config, long current, long target, bool is_claimed)
{
    public bool is_unlocked => MissionComponent.Instance.IfUnlock(config);
    public bool can_claim => !is_claimed && current >= target;
    public bool is_under_way => !is_claimed && current < target;
    public bool has_link => config.Category().link != LinkType.None;
    public float share => target == 0 ? 1 : (float)current / target;

    public string progress_text =>
        $"{NewNumberFormatUtil.FromNumber(current, NumberFormatType.UNIT)}/{NewNumberFormatUtil.FromNumber(target, NumberFormatType.UNIT)}";

    /// <summary>The unlock rules that he has yet to meet.</summary>
    public string unlock_text => string.Join(',', config.Category().unlock_rule
        .Where(rule => !UnlockRuleComponent.Instance.Check(rule)).Select(UnlockRuleComponent.Instance.Format));

    /// <summary>Fills in what every kind of row has. The second set of <paramref name="lock_control"/> is the locked look.</summary>
    public void Show(Text title, Text progress, Slider bar, GameObjectGroup lock_control, Text unlock)
    {
        title.Value = config.Title();
        progress.Value = progress_text;
        bar.Value = share;
        unlock.Value = unlock_text;
        lock_control.SetIndex(is_unlocked ? 0 : 1);
    }

    public static MissionStatus Of(MissionConfig config)
    {
        var (current, target) = config.Progress();
        return new MissionStatus(config, current, target, MissionComponent.Instance.GetState(config.id) == MissionState.AWARD_RECEIVED);
    }
}
