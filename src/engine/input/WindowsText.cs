using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Zanpari.Engine;

/// <summary>
/// What is written on Windows. The window library forgets what an input method writes beyond 16 letters at once, so the letters are read
/// on their way to its window.
/// </summary>
internal static unsafe partial class WindowsText
{
    private static readonly StringBuilder Written = new();

    /// <summary>The window has to belong to this thread.</summary>
    public static void Listen()
    {
        const int MessagesRead = 3;
        _ = SetWindowsHookExW(MessagesRead, &Hear, 0, GetCurrentThreadId());
    }

    /// <summary>What was written since this was asked last.</summary>
    public static string Take()
    {
        if (Written.Length == 0) return "";
        var text = Written.ToString();
        Written.Clear();
        return text;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvStdcall)])]
    private static nint Hear(int code, nint isRemoved, Message* message)
    {
        const int Letter = 0x102;
        if (code >= 0 && isRemoved == 1 && message->Kind == Letter && !char.IsControl((char)message->Value))
            Written.Append((char)message->Value);
        return CallNextHookEx(0, code, isRemoved, message);
    }

    /// <summary>How a message of Windows begins.</summary>
    private readonly record struct Message(nint Window, int Kind, nint Value);

    [LibraryImport("kernel32")]
    private static partial int GetCurrentThreadId();

    [LibraryImport("user32")]
    private static partial nint SetWindowsHookExW(
        int kind, delegate* unmanaged[Stdcall]<int, nint, Message*, nint> hook, nint module, int thread);

    [LibraryImport("user32")]
    private static partial nint CallNextHookEx(nint hook, int code, nint isRemoved, Message* message);
}
