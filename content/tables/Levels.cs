using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>The levels of the player.</summary>
public sealed class Levels : TableContent
{
    private const int MaxLevel = 60;

    public override IEnumerable<object> Rows() => Enumerable.Range(1, MaxLevel).Select(level => new LevelConfig
    {
        id = level,
        exp = 50 + 30 * (level - 1),
        level_up_reward = Reward(reached: level + 1),
    });

    /// <summary>A level's reward is paid on leaving it, so it goes by the level that is reached.</summary>
    private static ThingParam[] Reward(int reached) =>
        [Crystals(reached % 10 == 0 ? 100 : 20), Coins(200L * (reached - 1)), new ThingPowerParam(10), .. Keepsake(reached)];

    private static ThingParam[] Keepsake(int reached) => reached switch
    {
        Avatars.LionLevel => [new ThingUserFaceParam(Avatars.LionFace, 1)],
        Avatars.StarLevel => [new ThingUserFaceFrameParam(Avatars.StarFrame, 1)],
        _ => [],
    };
}
