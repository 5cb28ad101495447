using System.Numerics;
using Zanpari.Engine;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The ghost of a drag: a mark on each of the two cells, and a line between them.</summary>
public sealed class MapDragController : Component
{
    public Node _from_cell, _to_cell, _line;

    public void SetActive(bool active) => Node.Active = active;

    public void SetPosition(Vector2Int from_cell, Vector2Int to_cell)
    {
        var map = Room.Instance.map_data;
        SetPosition(map.Cell2Position(from_cell).ToVector(), map.Cell2Position(to_cell).ToVector());
    }

    public void SetPosition(Vector3 from_pos, Vector3 to_pos)
    {
        _from_cell.Position = from_pos;
        _to_cell.Position = to_pos;
        _line.Position = (from_pos + to_pos) / 2;
        _line.LookAt2D((to_pos - from_pos).AsVector2(), 0);
        _line.SetWidth(Vector3.Distance(from_pos, to_pos) / Canvas.Unit);
    }
}
