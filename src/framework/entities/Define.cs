namespace Zanpari.Framework;

/// <summary>What this build of the client is.</summary>
public static class Define
{
#if DEBUG
    public const bool IsDevelopmentBuild = true;
#else
    public const bool IsDevelopmentBuild = false;
#endif
    public const bool IsEditorMode = false;
    public const bool IsAndroid = false;
    public const bool IsIOS = false;
    public const bool IsIOSOrAndroid = IsAndroid || IsIOS;
    public const bool IsWebGL = false;
}
