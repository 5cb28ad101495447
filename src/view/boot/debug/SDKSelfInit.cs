using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>The optional SDKs.</summary>
[Flags]
public enum DynamicSDKDefine
{
    None = 0,
    DebugConsole = 1,
    ExtraSdk = 2,
    All = DebugConsole | ExtraSdk,
}

/// <summary>The environments that the client runs in.</summary>
[Flags]
public enum DynamicSDKUsage
{
    None = 0,
    Dev = 1,
    Editor = 2,
    Dynamic = 4,
}

/// <summary>Decides which of the developers' tools a run has.</summary>
public static class SDKSelfInit
{
    private static readonly Dictionary<DynamicSDKDefine, DynamicSDKUsage> _SDK_USAGES = new()
    {
        [DynamicSDKDefine.DebugConsole] = DynamicSDKUsage.Dev | DynamicSDKUsage.Editor,
        [DynamicSDKDefine.ExtraSdk] = DynamicSDKUsage.Dev,
    };

    /// <summary>Only the program's own start switches the tools on, so no test finds a console over its windows.</summary>
    public static bool is_active { get; private set; }

    private static DynamicSDKUsage _CURRENT_ENV =>
        (Define.IsEditorMode ? DynamicSDKUsage.Editor : 0) | (Define.IsDevelopmentBuild ? DynamicSDKUsage.Dev : 0);

    public static void _Init() => is_active = Define.IsDevelopmentBuild;

    public static bool IsValid(DynamicSDKDefine sdk) => IsValid(sdk, _CURRENT_ENV);

    public static bool IsValid(DynamicSDKDefine sdk, DynamicSDKUsage usage) =>
        !_SDK_USAGES.TryGetValue(sdk, out var allowed) || allowed.HasFlag(usage);
}
