/*
 * Builds the node tree of a battle map, and the props and trainers that stand on it. Build copies
 * the shared parts, tints them with the map's colours, then adds a tile for each grid cell and
 * sets up the dungeon's arena and camera. Complete looks up the finished parts by key and hands
 * them to MapDataEdit, which runs the map from then on. The keys used here must therefore match
 * those in the parts file.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>
/// The root of a map. A map's file only says what is its own: its colours, and inside it the scenery behind the board.
/// The rest is MapParts.xml, and the cells come from the simulation's grid.
/// </summary>
public sealed class MapElement : SceneElement
{
    private const float Cell = 120;

    /// <summary>The simulation keeps the dungeon far to the left. What happens there is seen moved by this.</summary>
    public static readonly Vector3 DungeonShift = new(100, 4, 0);

    public MapElement() => Depth = SceneDepth.Ground;

    public Color Sky { get; set; }
    public Color Horizon { get; set; }
    public Color Hills { get; set; }
    public Color Ground { get; set; }
    public Color Road { get; set; }
    public Color Field { get; set; }

    public override Component Build(Node node)
    {
        var root = base.Build(node);
        var parts = UIFiles.Get("MapParts").Copy(node.Child(0));
        // The colours are multiplied in, so the shades within a part survive: a white graphic
        // takes the map's colour whole, a half grey one takes it at half brightness.
        foreach (var (key, color) in new[] { ("sky", Sky), ("horizon", Horizon), ("hills", Hills), ("ground", Ground), ("road", Road) })
            foreach (var graphic in Part(parts, key).GetAllBelow<Graphic>())
                graphic.Color *= color;
        // The field is set outright instead of multiplied, so it has the same colour as the
        // player's dark tiles, which are Field without any white.
        Part<Image>(parts, "player_field").Color = Field;
        AddCells(parts, BattleMap.Create());
        AddArena(parts, BattleMap.Create().in_game_map_data);
        return root;
    }

    public override Node Inside(Node node) => Part(node, "scenery");

    public override void Complete(Node node)
    {
        base.Complete(node);
        // MapDataEdit adds its listeners to these buttons in OnCreate, so the fields are filled
        // inside this callback and not after Add has returned.
        node.Add<MapDataEdit>(map =>
        {
            map._countdown_root = Node("countdown");
            map._ingame_root = Node("ingame_root");
            map._player_txt = Text("player_txt");
            map._mirror_txt = Text("mirror_txt");
            map._player_name = Text("player_name");
            map._mirror_name = Text("mirror_name");
            map._player_level = Text("player_level");
            map._mirror_level = Text("mirror_level");
            map._player_msg = Text("player_msg");
            map._mirror_msg = Text("mirror_msg");
            map._player_vip = Node("player_vip");
            map._player_vvip = Node("player_vvip");
            map._mirror_vip = Node("mirror_vip");
            map._mirror_vvip = Node("mirror_vvip");
            map._player_charactor = Part<SpritePlayer>(node, "player_trainer");
            map._mirror_charactor = Part<SpritePlayer>(node, "mirror_trainer");
            map._player_btn = Part<Button>(node, "player_btn");
            // The whole plate serves as the button, so the component is added here, whereas the
            // player's button is looked up among the parts.
            map._mirror_btn = Node("mirror_plate").Add<Button>();
            map._mirror_tog = Part<Toggle>(node, "mirror_tog");
            map._player_side = Node("player_side");
            map._alone_place = Node("alone_place");
            map._together_place = Node("together_place");
            map._plate_alone = Node("plate_alone");
            map._plate_together = Node("plate_together");
            map._player_plate = Node("player_plate");
            map._landscape = Node("landscape");
            map._landscape_together = Node("landscape_together");
            // ShowInfo switches these two lists against each other, so a node belongs in one of
            // them at most.
            map._alone = [Node("clearing"), Node("road_alone")];
            map._together = [Node("road_together"), Node("mirror_half"), Node("mirror_side"), Node("mirror_count"), Node("player_chat")];
            map.drag = Node("drag").Add<MapDragController>(drag =>
            {
                drag._from_cell = Node("from_cell");
                drag._to_cell = Node("to_cell");
                drag._line = Node("line");
            });
        });

        Node Node(string key) => Part(node, key);
        Text Text(string key) => Part<Text>(node, key);
    }

    private void AddCells(Node parts, MapData map)
    {
        var player_half = Part(parts, "player_cells");
        var mirror_half = Part(parts, "mirror_cells");
        var mirror_field = Part<Image>(parts, "mirror_field").Color;
        // Both limits are inclusive: an x_max of 6 means seven columns.
        for (var x = 0; x <= map.x_max; x++)
            for (var y = 0; y <= map.y_max; y++)
            {
                var cell = new Vector2Int(x, y);
                // The halving drops the remainder. With a y_max of 9, rows 0 to 4 are the player's
                // and 5 to 9 the mirror's; with an even y_max the middle row falls to the player.
                var is_mirror = y > map.y_max / 2;
                // Makes a chessboard: on the field it picks the shade, on the road it alternates
                // arrows with stones.
                var is_dark = (x + y) % 2 == 1;
                // The grid gives world units while the parts are laid out in canvas units, hence
                // the division.
                var tile = new Node("cell", is_mirror ? mirror_half : player_half)
                {
                    LocalPosition = map.Cell2Position(cell).ToVector() / Canvas.Unit,
                };
                // A tile is 115 wide for a cell of 120, which leaves a narrow seam.
                if (!map.IsRoad(cell))
                    Paint(tile, "map.tile", Cell - 5, Color.Mix(is_mirror ? mirror_field : Field, Color.White, is_dark ? 0 : 0.12f));
                else if (is_dark)
                {
                    // The step to the next road cell is the arrow's direction: from (2, 0) to (3,
                    // 0) it is (1, 0), to the right. Each half asks with the direction of its own
                    // side, so the arrows follow the way that its monsters take.
                    var step = map.GetNextRoadCell(cell, (is_mirror ? map.mirror_pos : map.player_pos).direction) - cell;
                    tile.LookAt2D(new Vector2(step.x, step.y), 0);
                    Paint(tile, "map-arrow", Cell * 0.4f, Color.White.WithAlpha(0.4f));
                }
                else
                {
                    // Flips one picture for variety. Stones lie on every second cell of a straight
                    // road, so a test of x % 2 would give them all the same turn; with x % 4 the
                    // cells 0, 2 and 4 get 1, -1 and 1.
                    tile.LocalScale = new Vector3(x % 4 < 2 ? 1 : -1, y % 4 < 2 ? 1 : -1, 1);
                    Paint(tile, "map.stones", Cell * 0.75f, Color.Mix(Road, Color.Black, 0.12f));
                }
            }

        static void Paint(Node tile, string picture, float size, Color color)
        {
            tile.SizeDelta = new Vector2(size);
            tile.Add<Image>(image => (image.Sprite, image.Color) = (Pictures.Get(picture), color));
        }
    }

    private static void AddArena(Node parts, InGameMapData dungeon)
    {
        var camera = new Node("Dungeon Camera", Part(parts, "ingame_root"));
        // Moving the camera back by the shift makes the dungeon appear moved forward by it: what
        // stands at (-100, -4) is seen where the main camera shows (0, 0).
        camera.Position = MainCameraComponentSystem.Position - DungeonShift;
        MainCameraComponentSystem.AddCamera(camera, MainCameraComponentSystem.DungeonDepth);
        // The simulation's positions are world positions, so Position is set here and not
        // LocalPosition.
        Part(parts, "arena").Position = dungeon.boss_pos.ToVector();
        // Slots are matched to positions by index, so each of the two parts needs at least as many
        // children as its list has places.
        foreach (var (key, places) in new[] { ("player_slots", dungeon.player_pos), ("mirror_slots", dungeon.mirror_pos) })
            for (var i = 0; i < places.Count; i++)
                Part(parts, key).Child(i).Position = places[i].ToVector();
    }
}

/// <summary>A piece of scenery: a drawing that stands, with its shadow, where it is moved to.</summary>
public sealed class PropElement : Element
{
    public string Icon { get; set; } = "";

    public override Component Build(Node node)
    {
        var drawing = Drawing(Icon);
        // A prop must have a size, or this throws. The size is then cleared from the element,
        // because it is meant for the drawing and the shadow.
        var size = Size!.Value;
        Size = null;
        // The shadow is derived from the drawing: a prop of 100 by 200 gets one of 70 by 40.
        new Node("shadow", node) { SizeDelta = size * new Vector2(0.7f, 0.2f) }.Add<Image>(image => image.Sprite = Theme.Sprite("shadow"));
        // The pivot lies a tenth of the way up, so the drawing's foot and not its middle stands on
        // the node's position.
        return new Node("drawing", node) { SizeDelta = size, Pivot = new Vector2(0.5f, 0.1f) }
            .Add<Image>(image => image.Sprite = drawing);
    }
}

/// <summary>A trainer, as large as a unit.</summary>
public sealed class TrainerElement : Element
{
    public string Icon { get; set; } = "";

    public override Component Build(Node node)
    {
        // Undoes the canvas scale, so that everything below is measured in world units, as the
        // unit height is. Feet, player and drawing are separate nodes because MapDataEdit moves
        // the player to the point that throws are measured from and puts the drawing back at the
        // feet.
        var feet = new Node("feet", node) { LocalScale = new Vector3(1 / Canvas.Unit) };
        var player = new Node("player", feet);
        new Node("drawing", player).Add<SpriteRenderer>(sprite =>
        {
            sprite.Sprite = Pictures.Get(Icon);
            sprite.Size = new Vector2(UnitPropertyBinder.Height);
            sprite.Pivot = new(0.5f, 0.08f);
        });
        return player.Add<SpritePlayer>();
    }
}
