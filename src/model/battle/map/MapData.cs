namespace Zanpari.Model;

/// <summary>Where one side of the map begins.</summary>
public sealed class MapStartPos
{
    public Vector2Int monster_start_pos;
    public Vector2Int hero_start_pos;
    public MapDirection direction;
}

/// <summary>
/// A cell in range. With <paramref name="is_confidence"/> it lies so far inside that its units need no test of their own.
/// </summary>
public readonly record struct MapNeighbor(Vector2Int cell, bool is_confidence)
{
    public MapNeighbor(int x, int y, bool is_confidence) : this(new Vector2Int(x, y), is_confidence) { }
}

/// <summary>The battle's grid and its geometry. The player's half lies below the middle row, the mirror's above it.</summary>
public sealed class MapData
{
    private readonly MapCellType[,] cells;
    private readonly Vector2Int[] _hero_cells;
    private readonly Vector2Int[] _mirror_cells;

    public MapData(
        MapCellType[,] cells, FP cell_size, TSVector2 padding, MapStartPos mirror_pos, MapStartPos player_pos,
        InGameMapData in_game_map_data)
    {
        this.cells = cells;
        this.cell_size = cell_size;
        this.padding = padding;
        this.mirror_pos = mirror_pos;
        this.player_pos = player_pos;
        this.in_game_map_data = in_game_map_data;
        (x_max, y_max) = (cells.GetLength(0) - 1, cells.GetLength(1) - 1);
        _mirror_cells = _CreateHeroCell(mirror_pos.hero_start_pos, MapDirection.Up, MapCellType.MirrorHero);
        _hero_cells = _CreateHeroCell(player_pos.hero_start_pos, MapDirection.Down, MapCellType.Hero);
    }

    public FP cell_size { get; }

    /// <summary>The centre of the cell (0, 0).</summary>
    public TSVector2 padding { get; }

    public MapStartPos mirror_pos { get; }
    public MapStartPos player_pos { get; }
    public InGameMapData in_game_map_data { get; }
    public int x_max { get; }
    public int y_max { get; }

    /// <summary>In the order in which they fill. The n-th pairs with the n-th of <see cref="mirror_cells"/>.</summary>
    public IReadOnlyList<Vector2Int> hero_cells => _hero_cells;

    public IReadOnlyList<Vector2Int> mirror_cells => _mirror_cells;

    /// <summary>A side's hero cells in the order in which they fill.</summary>
    public ReadOnlySpan<Vector2Int> CellsOf(bool is_mirror) => is_mirror ? _mirror_cells : _hero_cells;

    /// <summary>A hero cell's place in its side's order, from 1, which is the same on both clients; 0 for any other cell.</summary>
    public int PlaceOf(Vector2Int cell) => 1 + CellsOf(IsCellType(cell, MapCellType.MirrorHero)).IndexOf(cell);

    public bool IsCellValid(Vector2Int cell) => (uint)cell.x <= (uint)x_max && (uint)cell.y <= (uint)y_max;
    public MapCellType Cell2Type(Vector2Int cell) => IsCellValid(cell) ? cells[cell.x, cell.y] : MapCellType.None;
    public bool IsCellType(Vector2Int cell, MapCellType type) => IsCellValid(cell) && cells[cell.x, cell.y] == type;
    public bool IsCellType(TSVector pos, MapCellType type) => IsCellType(Position2Cell(pos), type);
    public bool IsRoad(Vector2Int cell) => IsCellType(cell, MapCellType.Road);
    public bool IsHero(Vector2Int cell) => IsCellType(cell, MapCellType.Hero);

    public TSVector Cell2Position(Vector2Int cell) => Cell2Position(cell.x, cell.y);
    public TSVector Cell2Position(int x, int y) => new(padding.x + cell_size * x, padding.y + cell_size * y, FP.Zero);

    /// <summary>May lie outside the grid. Rows count from the middle one, so that both halves round alike.</summary>
    public Vector2Int Position2CellRaw(TSVector pos)
    {
        var middle = y_max / 2;
        return new(Cells(pos.x - padding.x), middle + Cells(pos.y - padding.y - cell_size * middle));
    }

    public Vector2Int Position2Cell(TSVector pos)
    {
        var cell = Position2CellRaw(pos);
        return new(Math.Clamp(cell.x, 0, x_max), Math.Clamp(cell.y, 0, y_max));
    }

    public bool InMap(TSVector pos) => IsCellValid(Position2CellRaw(pos));

    /// <summary>The cells of a type (None: of any) whose centres lie within the radius, by column and then by row.</summary>
    public void GetCellNeighbors(
        Vector2Int cell, List<MapNeighbor> neighbors, FP radius, bool y_from_less_to_greater, MapCellType cell_type)
    {
        neighbors.Clear();
        var reach = Cells(radius);
        var centre = Cell2Position(cell);
        var sure = TSMath.Max(FP.Zero, radius - cell_size / 2);
        var (low, high) = (Math.Max(cell.y - reach, 0), Math.Min(cell.y + reach, y_max));
        for (var x = Math.Max(cell.x - reach, 0); x <= Math.Min(cell.x + reach, x_max); x++)
            for (var row = 0; row <= high - low; row++)
            {
                var y = y_from_less_to_greater ? low + row : high - row;
                var pos = Cell2Position(x, y);
                if ((cell_type == MapCellType.None || cells[x, y] == cell_type) && TSVectorUtil.InDistance(centre, pos, radius))
                    neighbors.Add(new MapNeighbor(x, y, TSVectorUtil.InDistance(centre, pos, sure)));
            }
    }

    /// <summary>False for a cell that is none of the player's hero cells.</summary>
    public bool PlayerCell2Mirror(Vector2Int cell, out Vector2Int mirror)
    {
        var index = _hero_cells.IndexOf(cell);
        mirror = index < 0 ? default : _mirror_cells[Math.Min(index, _mirror_cells.Length - 1)];
        return index >= 0;
    }

    public bool GetNextHeroCell(Vector2Int cell, out Vector2Int next) => _GetNextCell(_hero_cells, cell, out next);
    public bool GetNextMirrorCell(Vector2Int cell, out Vector2Int next) => _GetNextCell(_mirror_cells, cell, out next);

    /// <summary>
    /// The next cell of a side's lap: right along the middle row, outwards along the last column, left along the edge and back in along
    /// the first column.
    /// </summary>
    public Vector2Int GetNextRoadCell(Vector2Int cell, MapDirection direction)
    {
        var (inwards, outwards) = direction == MapDirection.Down ? (cell.down, cell.up) : (cell.up, cell.down);
        if (cell.y != 0 && cell.y != y_max && IsRoad(cell.right)) return cell.right;
        if (cell.x != x_max && IsRoad(inwards)) return inwards;
        // The edge's own cells have no road further out, so from there the way leads left.
        if (IsRoad(outwards)) return outwards;
        return IsRoad(cell.left) ? cell.left : default;
    }

    public Vector2Int GetNextRoadCell(TSVector pos, MapDirection direction) => GetNextRoadCell(Position2Cell(pos), direction);

    private int Cells(FP distance) => FP.Round(distance / cell_size).AsInt();

    private static bool _GetNextCell(Vector2Int[] side, Vector2Int cell, out Vector2Int next)
    {
        var place = (side.IndexOf(cell) + 1) % side.Length;
        next = side[place];
        return place > 0;
    }

    private Vector2Int[] _CreateHeroCell(Vector2Int row, MapDirection direction, MapCellType cell_type)
    {
        var side = new List<Vector2Int>();
        for (; IsCellType(row, cell_type); row = row.right)
            for (var cell = row; IsCellType(cell, cell_type); cell = cell.Direction(direction))
                side.Add(cell);
        return [.. side];
    }
}
