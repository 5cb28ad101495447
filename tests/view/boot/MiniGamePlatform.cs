namespace Zanpari.View.Tests;

public static class MiniGamePlatform
{
    /// <summary>Answers as the platform does: by the name of an entry point.</summary>
    public static void CallBackFromJs(this PalvexWxSDKBridge bridge, string entry_point, string answer) =>
        typeof(PalvexWxSDKBridge).GetMethod(entry_point)!.CreateDelegate<Action<string>>(bridge)(answer);
}
