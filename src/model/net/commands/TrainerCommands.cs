/*
 * Requests for the trainer's talents, skills and skins and for the sprite balls. Talent replies go
 * back to the caller, while the rest are stored in components. Skins and balls follow one pattern
 * with three sizes of reply: everything on loading, the worn state on dressing, and a single item
 * on a star upgrade. Each has its own update method, so a small reply must not be sent through
 * UpdateAll.
 */
using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

public static class TrainerCommand
{
    public static Task<MsgTrainerTalent?> RequestGet() => Fetch<MsgTrainerTalent>(SERVER_API_TRAINER_GET);

    /// <summary>
    /// The talent goes out under the field name id, unlike the skill and skin requests, which use
    /// the full name. Null means failure.
    /// </summary>
    public static Task<MsgTrainerTalent?> ActivateTalent(int talent_id) =>
        Fetch<MsgTrainerTalent>(SERVER_API_TRAINER_TALENT_ACTIVATE, ("id", talent_id));
}

/// <summary>Every reply holds all skill slots.</summary>
public static class TrainerSkillCommand
{
    public static Task<ResultCode> CheckInitialize() =>
        Once(TrainerSkillComponent.Instance.initialize, GetAll);

    public static Task<ResultCode> GetAll() => Update(SERVER_API_TRAINER_SKILL_GET_ALL);
    public static Task<ResultCode> DressSkill(int skill_id) => Update(SERVER_API_TRAINER_SKILL_DRESS, ("skill_id", skill_id));
    /// <summary>
    /// Names the skill to take off, as several slots can be filled. The ball's counterpart below
    /// needs no id.
    /// </summary>
    public static Task<ResultCode> UnDressSkill(int skill_id) => Update(SERVER_API_TRAINER_SKILL_UNDRESS, ("skill_id", skill_id));

    /// <summary>
    /// Since each reply is complete, loading, dressing and undressing can share UpdateAll, and no
    /// reload is needed after a change.
    /// </summary>
    private static Task<ResultCode> Update(string path, params (string, object?)[] fields) =>
        Post<MsgTrainerSkill>(path, fields).Then(reply => TrainerSkillComponent.Instance.UpdateAll(reply));
}

public static class TrainerSkinCommand
{
    /// <summary>
    /// Does nothing but return Success once the component's flag is up; a failed load is tried
    /// again on the next call.
    /// </summary>
    public static Task<ResultCode> CheckInitialize() =>
        Once(TrainerSkinComponent.Instance.initialize, GetAll);

    public static Task<ResultCode> GetAll() =>
        Post<MsgTrainerSkinAll>(SERVER_API_TRAINER_SKIN_GET_ALL).Then(reply => TrainerSkinComponent.Instance.UpdateAll(reply));

    /// <summary>
    /// Passes on the code even when nothing was applied, so the caller can tell whether the skin
    /// has been changed.
    /// </summary>
    public static Task<ResultCode> DressSkin(int skin_id) =>
        Post<MsgTrainerSkin>(SERVER_API_TRAINER_SKIN_DRESS, ("skin_id", skin_id))
            .Then(reply => TrainerSkinComponent.Instance.UpdateSkinInfo(reply));

    /// <param name="star_level">The level to reach, so that a double tap pays once.</param>
    public static Task<ResultCode> UpgradeSkinStarLevel(int skin_id, int star_level) =>
        Post<MsgTrainerSkinItem>(SERVER_API_TRAINER_SKIN_UPGRADE_STAR_LEVEL, ("skin_id", skin_id), ("star_level", star_level))
            .Then(reply => TrainerSkinComponent.Instance.UpdateSkinItem(reply));
}

public static class SpriteBallCommand
{
    public static Task<ResultCode> CheckInitialize() =>
        Once(SpriteBallComponent.Instance.initialize, GetAll);

    public static Task<ResultCode> GetAll() =>
        Post<MsgSpriteBallAll>(SERVER_API_SPRITE_BALL_GET_ALL).Then(reply => SpriteBallComponent.Instance.UpdateAll(reply));

    public static Task<ResultCode> DressBall(int ball_id) =>
        Post<MsgSpriteBall>(SERVER_API_SPRITE_BALL_DRESS, ("ball_id", ball_id))
            .Then(reply => SpriteBallComponent.Instance.UpdateBallInfo(reply));

    /// <summary>
    /// The reply has the same type as that of dressing, so both leave the component up to date
    /// through UpdateBallInfo.
    /// </summary>
    public static Task<ResultCode> UnDressBall() =>
        Post<MsgSpriteBall>(SERVER_API_SPRITE_BALL_UNDRESS).Then(reply => SpriteBallComponent.Instance.UpdateBallInfo(reply));

    /// <param name="star_level">The level to reach, so that a double tap pays once.</param>
    public static Task<ResultCode> UpgradeBallStarLevel(int ball_id, int star_level) =>
        Post<MsgSpriteBallItem>(SERVER_API_SPRITE_BALL_UPGRADE_STAR_LEVEL, ("ball_id", ball_id), ("star_level", star_level))
            .Then(reply => SpriteBallComponent.Instance.UpdateBallItem(reply));
}
