/*
 * Gives the analytics events one spelling for callers of TADataSubmitUtils.SendTAEvent; each
 * constant takes its value from its own identifier through nameof, so renaming one also renames
 * the event that is sent.
 */
namespace Zanpari.View;

/// <summary>The names of the analytics events.</summary>
public static class TAEventName
{
    public const string dbu_device_active_time = nameof(dbu_device_active_time);
    public const string db_loading_start = nameof(db_loading_start);
    public const string db_loading_success = nameof(db_loading_success);
    public const string db_enter_game = nameof(db_enter_game);
    public const string db_logout_role = nameof(db_logout_role);
    /// <summary>
    /// TADataSubmitUtils.SendGuankaLevel sends it when a stand-alone battle has come further than
    /// the saved progress.
    /// </summary>
    public const string db_challenge_adventure = nameof(db_challenge_adventure);
    public const string db_guide_start = nameof(db_guide_start);
    public const string db_guide_end = nameof(db_guide_end);
    public const string db_battle_guide_step = nameof(db_battle_guide_step);
    public const string call_failr = nameof(call_failr);
    public const string mate_arena_user = nameof(mate_arena_user);
    public const string roomyq = nameof(roomyq);
    public const string rewardads_getreward = nameof(rewardads_getreward);
    public const string standlone_battle_start = nameof(standlone_battle_start);
}
