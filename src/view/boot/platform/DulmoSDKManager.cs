using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>The game's side of the publishing partner's SDK, and the values that start-up and login share.</summary>
public static partial class DulmoSDKManager
{
    /// <summary>Under which the sign-in counts this device.</summary>
    public static string Client_Id = "dulmo";

    private static readonly List<string> _log_list = [];

    /// <summary>When the runner was created.</summary>
    public static string Time_Log = "";

    /// <summary>The same in real seconds since the process began, and as a time of the server.</summary>
    public static float App_Start_Time;
    public static int App_Start_Ms;

    /// <summary>The player is still reading the login notice.</summary>
    public static bool Show_Notice;

    /// <summary>Notes how long a step of the start has taken; the login page writes all of them to the log.</summary>
    public static void AppendLogList(string log) => _log_list.Add(log);

    public static void ShowLogList() => _log_list.ForEach(LogInfo);

    public static void LogInfo(string text) => Log.Warning(text);
}
