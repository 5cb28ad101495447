/*
 * Holds the command texts as constants, so that callers needn't spell them out.
 */
namespace Zanpari.Model;

/// <summary>The words of the debug console's server commands.</summary>
public static class GMCode
{
    public const string goods = "goods";
    public const string money = "money";
    public const string thing = "thing";
    public const string hero = "hero";
    public const string artifact = "artifact";
    /// <summary>
    /// Text and member name differ here, as they do for several others below, so one can't be
    /// derived from the other. A member can be renamed freely, but changing its text changes the
    /// command. Constants are copied into the code that uses them, so other assemblies need a
    /// rebuild after a change.
    /// </summary>
    public const string recoverypower = "recovery_power";
    public const string servertime = "server_time";
    public const string servertimeadd = "server_time_add";
    public const string servertimereduce = "server_time_reduce";
    public const string whoisyourdaddy = "whoisyourdaddy";
    public const string adventure_rank_add = "adventure_rank_add";
    public const string standalone_rank_add = "standalone_rank_add";
    public const string heroskin = "heroskin";
    public const string userface = "user_face";
    public const string userfaceframe = "user_face_frame";
    public const string resetstandalone = "resetstandalone";
    public const string setstandalone = "setstandalone";
    public const string open_egg_loop = "open_egg_loop";
    public const string recruit_10_loop = "recruit_10_loop";
    public const string add_egg = "add_egg";
    public const string afk_reward_time = "afk_reward_time";
    public const string cooperation_rank_score_change = "cooperation_rank_score_change";
}
