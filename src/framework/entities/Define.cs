namespace Zanpari.Framework;

/// <summary>What this build of the client is.</summary>
public static class Define
{
#if DEBUG
    private const bool IsDebugBuild = true;
#else
    private const bool IsDebugBuild = false;
#endif

    public static readonly bool IsEditorMode = false;
    public static readonly bool IsAndroid = false;
    public static readonly bool IsIOS = false;
    public static readonly bool IsIOSOrAndroid = IsAndroid || IsIOS;

    /// <summary>The debug build. './play --debug' and tests set it before the game starts.</summary>
    public static bool IsDevelopmentBuild { get; set; } = IsDebugBuild;

    /// <summary>The mini-game edition. Tests set it before the game starts.</summary>
    public static bool IsWebGL { get; set; }

    /// <summary>Undoes what a test has set.</summary>
    public static void Reset()
    {
        IsDevelopmentBuild = IsDebugBuild;
        IsWebGL = false;
    }
}
