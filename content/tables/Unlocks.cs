using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>When each feature opens: one after the other along the first chapters.</summary>
public sealed class Unlocks : TableContent
{
    /// <summary>
    /// The home page brings these after so many battles, lost ones included. A chapter that they had to wait for would hold back the
    /// rewards of what the player has already done there.
    /// </summary>
    private static readonly UnlockRule[] BroughtByBattles = [UnlockRule.Shop, UnlockRule.Artifact, UnlockRule.Recruit, UnlockRule.Talent];

    public override IEnumerable<object> Rows() =>
    [
        .. BroughtByBattles.Select(rule => Row(rule, new UnlockRule_Level(1))),
        Row(UnlockRule.Adventure1, new UnlockRule_StandalonePass(100004)),
        Row(UnlockRule.Adventure2, new UnlockRule_Level(10), new UnlockRule_StandalonePass(100008)),
        Row(UnlockRule.EggHatch, new UnlockRule_StandalonePass(100006)),
        Row(UnlockRule.Adventure, new UnlockRule_StandalonePass(100004)),
        Row(UnlockRule.AfkReward, new UnlockRule_StandalonePass(100002)),
        Row(UnlockRule.TrainerSkill, new UnlockRule_StandalonePass(100004)),
        Row(UnlockRule.SpriteBall, new UnlockRule_StandalonePass(100006)),
        Row(UnlockRule.BeastTrial, new UnlockRule_Level(15)),
        Row(UnlockRule.MistyAbyss, new UnlockRule_Level(20), new UnlockRule_AdventurePass(1, 30)),
        Row(UnlockRule.PeakCompetition, new UnlockRule_Level(25), new UnlockRule_CreateDays(7)),
        Row(UnlockRule.BossBrawl, new UnlockRule_Level(30)),
    ];

    private static UnlockRuleConditionConfig Row(UnlockRule type, params UnlockRuleParam[] conditions) =>
        new() { type = type, conditions = conditions };
}
