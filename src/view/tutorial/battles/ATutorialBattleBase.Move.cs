using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

// The lesson in which the player drags a hero after a boss.
public abstract partial class ATutorialBattleBase
{
    protected static readonly Vector2 OutOfSight = new(-1000, -1000);

    /// <summary>Holds the battle until the player has dragged the hero to the cell. No other drag is taken.</summary>
    protected static async Task AwaitMoveHero(Unit follow_hero, Vector2Int to_cell, Vector2 text_offset)
    {
        var from_cell = follow_hero.cell;
        if (from_cell == to_cell)
        {
            await _Wait(3300);
            return;
        }

        _PauseBattle();
        await UIComponent.Instance.CloseAll(UILayer.Window);
        _token.ThrowIfCancellationRequested();
        var (start, end) = (_Cell2UI(from_cell), _Cell2UI(to_cell));

        _tutorial.Clear();
        Pointing.Rest(_tutorial.container_indicators);
        // So much leaves the trainer and his name free above the board.
        _tutorial.keep_free = Box.Between(Vector2.Min(start, end), Vector2.Max(start, end)).Grow(300);
        _tutorial.SetText("打不着了，拖动精灵到合适的位置吧".Text(), text_offset, hide_hand: false, "");
        _PlaceMarkers(start, end, take_taps: false);
        var gesture = _IndicateMoveHeroAnim(start, end);

        // A drag from before the lesson must not count for it.
        _battle.tutorial_down_cell = from_cell;
        _battle.tutorial_move_cell = to_cell;
        _battle.tutorial_send = false;
        _battle.CloseHeroPanels();
        _battle.ClearDrag();
        await Wait.Until(static () => _battle.tutorial_send, _token, WaitPhase.FixedStep);

        gesture.Kill();
        _OnMoveHeroComplete();
    }

    private static Tween _IndicateMoveHeroAnim(Vector2 start, Vector2 end)
    {
        var hand = _tutorial.indicator_hand;
        _tutorial.bg_mask.Active = true;
        _tutorial.indicator_circle.Active = false;
        hand.AnchoredPosition = start;
        _tutorial.SetHandDir(MapDirection.Up, show_anim: false);

        var seconds = MathF.Ceiling(Vector2.Distance(start, end) / (float)Room.Instance.map_data.cell_size / 100 * 0.5f);
        return new Sequence().Append(hand.MoveAnchoredTo(end, seconds).Eased(Ease.InOutExponential)).AppendPause(1).Loop();
    }

    private static void _OnMoveHeroComplete()
    {
        _battle.tutorial_down_cell = null;
        _battle.tutorial_move_cell = null;
        _battle.tutorial_send = false;
        _PlaceMarkers(OutOfSight, OutOfSight, take_taps: true);
        _LetPlay();
    }

    private static void _PlaceMarkers(Vector2 first, Vector2 second, bool take_taps)
    {
        _tutorial.container_target.GetOrAdd<CanvasGroup>().CatchesHits = take_taps;
        _tutorial.empty_button.Node.AnchoredPosition = first;
        _tutorial.empty_button2.Node.AnchoredPosition = second;
    }

    /// <summary>Where a cell is on the overlay, from its middle.</summary>
    protected static Vector2 _Cell2UI(Vector2Int cell) => _Pos2UI(Room.Instance.Cell2Position(cell).ToVector(), _tutorial.container_target);

    private static Vector2 _Pos2UI(Vector3 pos, Node rect) =>
        rect.ToLocal(PositionUtil.CalcPosition(pos, Global.main_camera, Camera.For(rect)!)).AsVector2();

    /// <summary>A hero cell two steps ahead of a monster that walks the road.</summary>
    public static Vector2Int _GetAttackMonsterCell(MapData map, Vector2Int road)
    {
        var first = map.player_pos.hero_start_pos;
        var (x, y) = map.IsHero(road.down) ? (road.x + 2, road.y - 1)
            : map.IsHero(road.up) ? (road.x - 2, road.y + 1)
            : map.IsHero(road.right) ? (road.x + 1, road.y + 2)
            : map.IsHero(road.left) ? (road.x - 1, road.y - 2)
            : road.x >= first.x ? (first.x + 5, first.y - 2)
            : (first.x, first.y + 2);
        return new Vector2Int(Math.Clamp(x, 1, 6), Math.Clamp(y, 1, 3));
    }
}
