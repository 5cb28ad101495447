namespace Zanpari.Model;

/// <summary>How the window shows what was in the eggs: one reward after the other, in a grid. Times are in seconds.</summary>
public sealed class HatchConstConfig
{
    public float item_appear_interval;
    /// <summary>The grid grows to so many rows, then it scrolls.</summary>
    public int max_row;
    public float row_move_interval;
    public float row_add_interval;
}

public sealed class HatchConstConfigCategory : SingleCategory<HatchConstConfigCategory, HatchConstConfig>;
