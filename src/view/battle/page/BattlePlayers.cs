/*
 * Builds the PlayerInfo that a battle starts from, out of one of two sources. For a battle on this
 * device LoadOwn first fetches the account's data, and Own then reads it from the components
 * without waiting. For a battle on the server FromServer converts the message's entry and needs no
 * loading. Both fill the same positional constructor, so a change in its parameters must be made
 * in both.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Describes an account to a battle.</summary>
public static class BattlePlayers
{
    /// <summary>Fetches what <see cref="Own"/> tells of and the login doesn't wait for. Returns whether all of it is there.</summary>
    public static async Task<bool> LoadOwn()
    {
        var artifacts = ArtifactComponent.Instance;
        var talents = TrainerComponent.Instance;
        var cards = MonthCardComponent.Instance;
        // The five requests run side by side and don't depend on one another.
        await Task.WhenAll(
            artifacts.CheckData(true), talents.CheckData(true), cards.CheckData(true), TrainerSkinCommand.CheckInitialize(),
            SpriteBallCommand.CheckInitialize());
        // A finished request doesn't prove that its data came, so the components' own flags decide
        // the result.
        return artifacts.initialize && talents.initialize && cards.initialize && TrainerSkinComponent.Instance.initialize
            && SpriteBallComponent.Instance.initialize;
    }

    /// <summary>The signed-in player, for a battle that runs on this device alone.</summary>
    public static PlayerInfo Own()
    {
        var user = SignedIn.user;
        var heroes = HeroComponent.Instance;
        var cards = MonthCardComponent.Instance;
        var skins = TrainerSkinComponent.Instance;
        var balls = SpriteBallComponent.Instance;
        // What the account may lack falls back to 0: the mainline step before there is a mainline,
        // and the star level when the current ball isn't found. The face is left empty and the
        // face frame is 0.
        return new PlayerInfo(
            user.uid, user.name, user.level, "", heroes.ToBattleDic(), ArtifactComponent.Instance.GetAll(),
            TrainerComponent.Instance.activated_max_talent, battle_count: 1, is_ai: false,
            cards.IfMonthCardUnlock(MonthCardType.WelfareCard), cards.IfMonthCardUnlock(MonthCardType.VideoCard),
            heroes.ToBattleSkinList(), face_frame_id: 0, MainlineComponent.Instance.mainline?.step ?? 0,
            skins.cur_skin_id, skins.CurSkillLevel(), balls.cur_ball_id, balls.GetBall(balls.cur_ball_id)?.star_level ?? 0,
            skins.valid_attr_list, balls.active_attrs_list);
    }

    /// <summary>A player as the battle server describes him to both clients. The battle's seed names one whom the computer plays.</summary>
    public static PlayerInfo FromServer(MsgBattleUserInfo entry, long room_seed = 0)
    {
        // The entry must contain a user, for a computer player as well, since level and face are
        // read from it; the talent is required in the same way.
        var user = entry.user!;
        // Two heroes with the same config_id would make ToDictionary throw.
        var heroes = entry.heros.ToDictionary(
            hero => hero.config_id, hero => new HeroInfo(hero.config_id, hero.star, hero.skin, hero.level, hero.no_tips));
        var hero_skins = new List<int>();
        // Pieces that aren't numbers are skipped: "101||x|205" gives 101 and 205, and a missing or
        // empty text gives no skins.
        foreach (var piece in (entry.heroskins?.skins ?? "").Split('|'))
            if (int.TryParse(piece, out var skin)) hero_skins.Add(skin);
        // A computer player's name is picked by the seed, of which the cast keeps the low 32 bits.
        // Skin and ball ids without a config are dropped by OfType, so those lists may be shorter
        // than the message's.
        return new PlayerInfo(
            entry.uid, entry.is_ai ? LangNameComponent.Instance.GetRandomName((int)room_seed) : user.name, user.level, user.face, heroes,
            entry.artifacts.ConvertAll(artifact => new ArtifactInfo(artifact.id, artifact.star_level, artifact.level)),
            entry.talent!.activated_max_talent, entry.battle_count, entry.is_ai, entry.is_vip, entry.is_vvip, hero_skins,
            user.face_frame_id, entry.mainline, entry.main_skin_id, entry.main_skin_level, entry.sprite_ball_id, entry.sprite_ball_level,
            [.. entry.main_skins.Select(id => TrainerSkinAttrConfigCategory.Instance.Get(id)).OfType<TrainerSkinAttrConfig>()],
            [.. entry.sprite_balls.Select(id => SpriteBallAttrConfigCategory.Instance.Get(id)).OfType<SpriteBallAttrConfig>()]);
    }
}
