/*
 * Leads three events that bring a player a hero into one filter, CharactorThrow.To, which has the
 * current map start the throw.
 */
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

// The player's trainer throws every hero that he summons, wins or picks.

public sealed class SummonHero_CharactorThrow : SceneEvent<SummonHero>
{
    protected override void Show(SummonHero args) => CharactorThrow.To(args.player, args.unit);
}

public sealed class GambleResult_CharactorThrow : SceneEvent<GambleFinish>
{
    protected override void Show(GambleFinish args) => CharactorThrow.To(args.player, args.unit);
}

public sealed class SelectCard_CharactorThrow : SceneEvent<SelectCard>
{
    protected override void Show(SelectCard args) => CharactorThrow.To(args.player, args.unit);
}

internal static class CharactorThrow
{
    public static void To(Player player, Unit? unit)
    {
        // Heroes of other players are not thrown. An event without a unit, or one that comes
        // before the map is loaded, is dropped quietly.
        if (player == PlayerCurrent.player && unit != null) RoomKeeper.Instance?.data?.ShowUnitTrail(unit);
    }
}
