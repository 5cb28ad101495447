/*
 * Gathers one player's profile, collections, talents, passes and progress into the message that
 * describes him to a battle. It only reads his state. For trainer skins and sprite balls alike,
 * WornStar gives the level of the worn one, while Attributes looks up a row for each item at its
 * star level and drops those for which the table has none.
 */
namespace Zanpari.Server;

/// <summary>What a character brings into a battle.</summary>
public static class Lineup
{
    /// <summary>
    /// The heroes and artifacts are the whole collections, not a chosen team.
    /// </summary>
    public static MsgBattleUserInfo Of(Player player)
    {
        var heroes = player.Get<HeroCollection>();
        var skins = player.Get<TrainerSkinWardrobe>();
        var balls = player.Get<SpriteBallWardrobe>();
        return new MsgBattleUserInfo
        {
            uid = player.Uid,
            user = player.Profile.ToUser(player.Uid),
            heros = [.. heroes.heroes.Values],
            heroskins = heroes.SkinRecord(),
            artifacts = [.. player.Get<ArtifactCollection>().artifacts.Values],
            talent = Trainer.Talents(player),
            battle_count = (int)Battles.Fought(player),
            is_vip = MonthCards.IsActive(player, MonthCardType.WelfareCard),
            is_vvip = MonthCards.IsActive(player, MonthCardType.VideoCard),
            mainline = player.Get<MainlineState>().step,
            main_skin_id = skins.worn,
            main_skin_level = WornStar(skins),
            main_skins = Attributes(skins, (id, star) => TrainerSkinStarLevelConfigCategory.Instance.Get(id, star)?.skin_attr_id),
            sprite_ball_id = balls.worn,
            sprite_ball_level = WornStar(balls),
            sprite_balls = Attributes(balls, (id, star) => SpriteBallStarLevelConfigCategory.Instance.Get(id, star)?.ball_attr_id),
            cooperation_rank_score = player.Get<CooperationScore>().score,
        };
    }

    /// <summary>
    /// Gives 0 when the worn id is not among the items, so a player without a worn skin or ball
    /// still gets a valid level.
    /// </summary>
    private static int WornStar(Wardrobe wardrobe) => wardrobe.items.GetValueOrDefault(wardrobe.worn)?.star_level ?? 0;

    /// <summary>The attribute rows of all that is activated, worn or not.</summary>
    private static List<int> Attributes(Wardrobe wardrobe, Func<int, int, int?> row_of) =>
        [.. wardrobe.items.Select(item => row_of(item.Key, item.Value.star_level)).OfType<int>()];
}
