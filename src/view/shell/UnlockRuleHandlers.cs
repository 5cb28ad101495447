/*
 * Checks and words the conditions for unlocking something, with a handler for each class of
 * condition. The UnlockRule attribute names the class; the generic base casts the param to it and
 * passes it on to IsMet or Describe. The handlers keep no state and read the player's progress
 * from components at each call, so an answer holds only for that moment.
 */
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A handler for conditions of one class.</summary>
public abstract class AUnlockRuleHandler<T> : AUnlockRuleHandler where T : UnlockRuleParam
{
    public sealed override bool Check(UnlockRuleParam param) => IsMet(Cast(param));
    public sealed override string Format(UnlockRuleParam param) => Describe(Cast(param));

    protected abstract bool IsMet(T condition);
    protected abstract string Describe(T condition);

    /// <summary>
    /// Null or a param of another class throws, so a handler tied to the wrong class fails at once
    /// instead of reading as locked.
    /// </summary>
    private static T Cast(UnlockRuleParam param) => param as T ?? throw new ArgumentException($"no {typeof(T).Name}", nameof(param));
}

[UnlockRule(typeof(UnlockRule_Level))]
public sealed class UnlockRule_Level_Handler : AUnlockRuleHandler<UnlockRule_Level>
{
    protected override bool IsMet(UnlockRule_Level condition) =>
        UserComponent.Instance.CampareLevel(condition.level) <= 0;

    protected override string Describe(UnlockRule_Level condition) => new LocalizeKey("UnlockRule_Level").Format(condition.level);
}

[UnlockRule(typeof(UnlockRule_StandalonePass))]
public sealed class UnlockRule_StandalonePass_Handler : AUnlockRuleHandler<UnlockRule_StandalonePass>
{
    protected override bool IsMet(UnlockRule_StandalonePass condition) =>
        StandaloneComponent.Instance.IsChapterPassed(condition.standalone_cfg_id);

    protected override string Describe(UnlockRule_StandalonePass condition) =>
        new LocalizeKey("通关【主线 {0}】").Format(RoomConfigCategory.Instance.Get(condition.standalone_cfg_id)!.desc);
}

[UnlockRule(typeof(UnlockRule_AdventurePass))]
public sealed class UnlockRule_AdventurePass_Handler : AUnlockRuleHandler<UnlockRule_AdventurePass>
{
    /// <summary>
    /// Without a record of the adventure the left side is null and the comparison false, so even
    /// wave 0 counts as not reached.
    /// </summary>
    protected override bool IsMet(UnlockRule_AdventurePass condition) =>
        AdventureComponent.Instance.Get(condition.adventure_cfg_id)?.history_max_wave >= condition.wave;

    protected override string Describe(UnlockRule_AdventurePass condition)
    {
        var room = RoomConfigCategory.Instance.Get(AdventureConfigCategory.Instance.Get(condition.adventure_cfg_id)!.room_cfg_id)!;
        // A wave at or past the group's highest reads as clearing the whole adventure. With a
        // highest of 20, wave 20 gets the first text and wave 12 the second, with 12 filled in.
        return condition.wave >= BattleWaveConfigCategory.Instance.GetMaxWaveIdx(room.wave_group)
            ? new LocalizeKey("通关【联合行动 {0}】").Format(room.desc)
            : new LocalizeKey("通过【联合行动 {0}】第{1}波").Format(room.desc, condition.wave);
    }
}

[UnlockRule(typeof(UnlockRule_CreateDays))]
public sealed class UnlockRule_CreateDays_Handler : AUnlockRuleHandler<UnlockRule_CreateDays>
{
    protected override bool IsMet(UnlockRule_CreateDays condition) =>
        UserComponent.Instance.GetUserCreatDay() >= condition.days;

    protected override string Describe(UnlockRule_CreateDays condition) => "";
}
