/*
 * Checks what the map shows around the fighting: the countdown, the chat bubbles, the drag line
 * and the trainer's throw. Events or direct calls go in, and the nodes they should change are
 * read.
 */
using System.Numerics;
using Xunit;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Model.Tests;

namespace Zanpari.View.Tests;

public sealed class MapTests : SceneWorld
{
    [Fact]
    public void The_last_five_seconds_are_counted_down()
    {
        StartEmpty();
        // 30 frames make a second: 150 gives 5 and 30 gives 1, while 180 is still too early. The
        // last pair checks that a new, long countdown takes the text away.
        foreach (var (frame, shown) in new[] { (180, null), (150, "5"), (30, "1"), (0, "0"), (600, null) })
        {
            EventSystem.Instance.PublishSync(new BattleWaveFrameChange(BattleWaveStage.NormalSpawn, frame));
            Assert.Equal(shown, Map._player_txt.Live ? Map._player_txt.Value : null);
        }
    }

    [Fact]
    public void A_tap_on_the_bell_silences_only_the_partner_and_only_for_this_battle()
    {
        StartEmpty(DungeonRoom, Accounts.Plain("Leo"));
        Hand.Click(Map._mirror_tog.Node);
        Play(0.3);
        _ = Map.ShowChatMsg("hello", is_mirror: true);
        // Kept because its end is awaited: the bubble stands in place of the button until the task
        // is done.
        var mine = Map.ShowChatMsg("hello", is_mirror: false);
        Assert.Equal((false, true, false), (Map._mirror_msg.Live, Map._player_msg.Live, Map._player_btn.Live));
        Finish(mine);
        Assert.Equal((false, true), (Map._player_msg.Live, Map._player_btn.Live));

        StartEmpty(DungeonRoom, Accounts.Plain("Leo"));
        _ = Map.ShowChatMsg("hello", is_mirror: true);
        Assert.True(Map._mirror_msg.Live);
    }

    [Fact]
    public void The_drag_ghost_joins_its_two_cells()
    {
        StartEmpty();
        Map.drag.SetPosition(new Vector2Int(1, 1), new Vector2Int(4, 5));
        var line = Map.drag._line;
        // The ends of the line lie half its length to either side of its middle, and in world
        // space they must meet the positions of the two cells.
        foreach (var (end, cell) in new[] { (-0.5f, new Vector2Int(1, 1)), (0.5f, new Vector2Int(4, 5)) })
            Assert.Equal(0, Vector3.Distance(line.ToWorld(new(end * line.Size.X, 0, 0)), Room.Cell2Position(cell).ToVector()), 0.01);
    }

    [Fact]
    public void The_trainer_throws_only_the_players_heroes_from_where_he_stands_to_their_cell()
    {
        StartEmpty(DungeonRoom, Accounts.Plain("Leo"));
        var hero = AddHero(1001);
        // The summon belongs to the partner and the gamble brought no hero, so neither may start a
        // trail.
        EventSystem.Instance.PublishSync(new SummonHero(Room.dir_player_dic[Room.mirror_dir], hero));
        EventSystem.Instance.PublishSync(new GambleFinish(Me, null));
        Assert.Equal(0, Shown("HeroTrail"));

        EventSystem.Instance.PublishSync(new SelectCard(Me, hero));
        var trail = Global.root.GetBelow<TrailEffect>()!;
        Assert.InRange(Vector3.Distance(trail.startPosition, Map._player_charactor!.Renderer.Node.Position), 0.1, 1);
        Play(0.4);
        Assert.InRange(Vector3.Distance(trail.Node.Position, hero.view_pos.ToVector()), 0, 0.5);
    }
}
