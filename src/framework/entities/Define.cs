namespace Zanpari.Framework;

/// <summary>What this build of the client is.</summary>
public static class Define
{
#if DEBUG
    public static readonly bool IsDevelopmentBuild = true;
#else
    public static readonly bool IsDevelopmentBuild = false;
#endif
    public static readonly bool IsEditorMode = false;
    public static readonly bool IsAndroid = false;
    public static readonly bool IsIOS = false;
    public static readonly bool IsIOSOrAndroid = IsAndroid || IsIOS;
    public static readonly bool IsWebGL = false;
}
