namespace Zanpari.Model;

/// <summary>The field that all rooms are played on: two laps of road that share the middle row, each around a side's hero cells.</summary>
public static class BattleMap
{
    public const int Columns = 8;
    public const int Rows = 9;

    /// <summary>Lasers test one point every 1.2 units: they would skip smaller cells.</summary>
    public static FP CellSize => (FP)12 / 10;

    /// <summary>The middle of the field is the origin.</summary>
    public static MapData Create()
    {
        const int middle = Rows / 2;
        var cells = new MapCellType[Columns, Rows];
        for (var x = 0; x < Columns; x++)
            for (var y = 0; y < Rows; y++)
                cells[x, y] = x is 0 or Columns - 1 || y is 0 or middle or Rows - 1 ? MapCellType.Road
                    : y < middle ? MapCellType.Hero
                    : MapCellType.MirrorHero;

        // The view shows the dungeon moved by (100, 4), and its damage at (0, 4).
        var boss = new TSVector(-100, 0, 0);
        var gap = (FP)3 / 2;
        return new MapData(
            cells, CellSize, new TSVector2(-CellSize * (Columns - 1) / 2, -CellSize * middle),
            mirror_pos: new() { monster_start_pos = new(0, Rows - 1), hero_start_pos = new(1, middle + 1), direction = MapDirection.Down },
            player_pos: new() { monster_start_pos = new(0, 0), hero_start_pos = new(1, middle - 1), direction = MapDirection.Up },
            new InGameMapData(boss, Slots(-gap), Slots(gap)));

        TSVector[] Slots(FP y) => [boss + new TSVector(-gap, y, 0), boss + new TSVector(0, y, 0), boss + new TSVector(gap, y, 0)];
    }
}
