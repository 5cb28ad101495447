namespace Zanpari.Model;

/// <summary>Counts how well the frames of an online battle flow. For diagnosis only.</summary>
public static class OnlineBattleStatistics
{
    /// <summary>Server frames that were accepted, over all battles.</summary>
    public static int total_frame;

    /// <summary>Client frames that didn't follow the one before.</summary>
    public static int chaos_frame;

    /// <summary>Server frames with another battle's key.</summary>
    public static int invalid_frame;

    /// <summary>Reloads that were sent, and those that were spared because the frame came after all.</summary>
    public static int reload, reload_stop;

    /// <summary>Frame steps that had nothing to run.</summary>
    public static int empty_frame;

    public static void Reset() => chaos_frame = invalid_frame = reload = reload_stop = empty_frame = 0;
}
