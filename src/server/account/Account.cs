/*
 * Serves requests on the caller's profile, namely the picture, finished guides and gift codes, and
 * the card that shows an account to others. Input that fails a check ends in an exception, not in
 * a result. Card starts from the profile, heroes and artifacts of the account asked for, and lets
 * the server's areas fill in the rest.
 */
namespace Zanpari.Server;

/// <summary>The small requests of an account, and its card.</summary>
public static class Account
{
    private const int LongestAddress = 512, MostGuides = 1000, BestOnCard = 4;

    /// <summary>Other players' clients load this address.</summary>
    [Endpoint(ServerCommon.SERVER_API_USER_CHANGE_FACE_ID)]
    public static void UsePlatformPicture(Player player, string face_id) =>
        player.Profile.face = face_id.Length <= LongestAddress && face_id.StartsWith("https://")
            && Uri.IsWellFormedUriString(face_id, UriKind.Absolute)
            ? face_id
            : throw Refuse.Invalid();

    [Endpoint(ServerCommon.SERVER_API_ADD_GUIDE)]
    public static MsgUserCompleteGuide AddGuide(Player player, int guide_id)
    {
        var guides = player.Profile.guides;
        if (!guides.Contains(guide_id)) guides.Add(guide_id);
        // Counted after the add: with 1000 guides stored, a repeated one still passes, while a new
        // one makes 1001 and throws.
        return guides.Count <= MostGuides ? player.Profile.GuideRecord() : throw Refuse.Invalid();
    }

    [Endpoint(ServerCommon.SERVER_API_GIFT_CODE_EXCHANGE)]
    public static void Redeem(Player player, string gift_code_id)
    {
        // The lookup and the list of used codes share this form, so " abc1" and "ABC1" are one
        // code and can't be redeemed as two.
        var code = gift_code_id.Trim().ToUpperInvariant();
        if (!player.Call.Server.Settings.GiftCodes.TryGetValue(code, out var things))
            throw new ResultCodeException(ResultCode.GIFT_CODE_INVALID, "server/gift_code_unknown");
        if (player.Profile.gift_codes.Contains(code)) throw new ResultCodeException(ResultCode.GIFT_CODE_USED, "server/gift_code_used");
        player.Profile.gift_codes.Add(code);
        player.Grant(ReasonId.GIFT_CODE, ThingParamUtil.ParseFromListString(things));
    }

    [Endpoint(ServerCommon.SERVER_API_CHECK_USER_BASIC_INFO)]
    public static MsgProvideData Card(Player player, string check_uid)
    {
        var shown = player.Call.Get(check_uid);
        var profile = shown.Profile;
        // The tuple compares rare first, then stars, then level: a hero with a higher rare and one
        // star stands before a lower one with six. A hero without a config row has null there and
        // comes last.
        var heroes = shown.Get<HeroCollection>().heroes.Values
            .OrderByDescending(hero => (HeroConfigCategory.Instance.Get(hero.config_id)?.rare, hero.star, hero.level));
        var artifacts = shown.Get<ArtifactCollection>().artifacts.Values
            .OrderByDescending(
                artifact => (ArtifactConfigCategory.Instance.Get(artifact.id)?.quality, artifact.star_level, artifact.level));
        var card = new MsgProvideData
        {
            basic_data =
                new() { user_name = profile.name, face = profile.face, face_frame_id = profile.face_frame_id, level = profile.level },
            battle_record_data = new(),
            hero_data = new() { best_hero_list = [.. heroes.Take(BestOnCard)] },
            artifact_data = new() { best_artifact_list = [.. artifacts.Take(BestOnCard)] },
        };
        foreach (var area in player.Call.Server.Areas) area.FillCard(shown, card);
        return card;
    }
}
