/*
 * Moves a player through a chain of steps, each tied to a mission group. Claim needs that group's
 * missions claimed and sets received; Next needs received, follows the row's link and clears it.
 * Missions asks IsOfAnotherStep to hold back groups of other steps.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

[Section("mainline")]
public sealed class MainlineState
{
    public int step = 1;

    /// <summary>The step's award has been claimed.</summary>
    public bool received;

    /// <summary>
    /// The saved step must exist in the table, or its users fail on null.
    /// </summary>
    public MainlineConfig Row => MainlineConfigCategory.Instance.Get(step)!;
}

/// <summary>The steps of the mainline: claim all missions of one, then its award, then move on.</summary>
public static class Mainline
{
    [Endpoint(SERVER_API_MAINLINE_LOAD)]
    public static MsgMainline Load(Player player)
    {
        var state = player.Get<MainlineState>();
        return new MsgMainline { step = state.step, received = state.received };
    }

    [Endpoint(SERVER_API_MAINLINE_AWARD)]
    public static void Claim(Player player)
    {
        var state = player.Get<MainlineState>();
        if (state.received) throw Refuse.Claimed();
        // A group without missions passes at once.
        if (!Missions.Of(state.Row.mission_group).All(row => Missions.IsClaimed(player, row)))
            throw Refuse.Because("server/missions_first");
        state.received = true;
        player.Grant(ReasonId.MISSION, state.Row.award);
    }

    [Endpoint(SERVER_API_MAINLINE_NEXT)]
    public static void Next(Player player)
    {
        var state = player.Get<MainlineState>();
        // A next of 0 marks the last step.
        if (state.Row.next == 0) throw Refuse.Because("server/at_top");
        if (!state.received) throw Refuse.Because();
        state.step = state.Row.next;
        state.received = false;
        TimeGifts.Trigger(player, GiftTriggerType.MainlineUp);
    }

    /// <summary>
    /// Relies on the enum's order: a group from Mainline1 upwards is taken for a mainline group.
    /// </summary>
    internal static bool IsOfAnotherStep(Player player, MissionGroup group) =>
        group >= MissionGroup.Mainline1 && group != player.Get<MainlineState>().Row.mission_group;
}
