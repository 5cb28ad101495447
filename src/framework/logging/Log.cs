/*
 * Passes messages from the static Log methods to the one ILog that SetLog installs; while there is
 * none, only the callbacks hear of them. Levels below Error are checked against log_level before
 * anything is formatted. Text given to Trace or Error also gets the caller's stack. ILog's default
 * methods turn calls with arguments into plain ones, so a logger has to write only the methods
 * that take a finished string.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Zanpari.Framework;

/// <summary>
/// The numbers are the filter: a message passes when its level is at least log_level. With Debug
/// (2), Info (1) is dropped and Waring (3) passes.
/// </summary>
public enum LogLevel
{
    Trace = 0,
    Info = 1,
    Debug = 2,
    Waring = 3,
    Error = 4,
}

/// <summary>Where the log's texts end up.</summary>
public interface ILog
{
    void Trace(string message);
    void Warning(string message);
    void Info(string message);
    void Debug(string message);
    void Error(string message);

    /// <summary>
    /// A call with a string alone binds to the plain overload, so braces in it are not read as
    /// placeholders.
    /// </summary>
    void Trace(string message, params object?[] args) => Trace(string.Format(message, args));
    void Warning(string message, params object?[] args) => Warning(string.Format(message, args));
    void Info(string message, params object?[] args) => Info(string.Format(message, args));
    void Debug(string message, params object?[] args) => Debug(string.Format(message, args));
    void Error(string message, params object?[] args) => Error(string.Format(message, args));
    void ErrorNoTrace(string message, params object?[] args) => Error(message, args);
}

/// <summary>The client's one log. Errors pass at every level and carry the caller's stack.</summary>
public static class Log
{
    public static LogLevel log_level = LogLevel.Debug;
    /// <summary>
    /// Gets the message unformatted with its arguments, or null for a plain message; Trace calls it
    /// as well as Debug.
    /// </summary>
    public static Action<string, object?[]?>? DebugCallback;
    public static Action<string>? ErrorCallback;

    public static ILog? ILog { get; set; }

    public static void SetLog(ILog? log) => ILog = log;

    /// <summary>
    /// WithStack skips two frames, its own and this method's. Were this one inlined, the skip would
    /// swallow the real caller.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static void Trace(string msg)
    {
        if (log_level > LogLevel.Trace) return;
        DebugCallback?.Invoke(msg, null);
        ILog?.Trace(WithStack(msg));
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    public static void Trace(string message, params object?[] args)
    {
        if (log_level > LogLevel.Trace) return;
        DebugCallback?.Invoke(message, args);
        ILog?.Trace(WithStack(string.Format(message, args)));
    }

    /// <summary>
    /// Logs at Trace level without telling DebugCallback.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static void TraceInfo(string msg)
    {
        if (log_level <= LogLevel.Trace) ILog?.Trace(WithStack(msg));
    }

    public static void Debug(string msg)
    {
        if (log_level > LogLevel.Debug) return;
        DebugCallback?.Invoke(msg, null);
        ILog?.Debug(msg);
    }

    public static void Debug(string message, params object?[] args)
    {
        if (log_level > LogLevel.Debug) return;
        DebugCallback?.Invoke(message, args);
        ILog?.Debug(string.Format(message, args));
    }

    public static void Info(string msg)
    {
        if (log_level <= LogLevel.Info) ILog?.Info(msg);
    }

    public static void Info(string message, params object?[] args)
    {
        if (log_level <= LogLevel.Info) ILog?.Info(string.Format(message, args));
    }

    public static void Warning(string msg)
    {
        if (log_level <= LogLevel.Waring) ILog?.Warning(msg);
    }

    public static void Warning(string message, params object?[] args)
    {
        if (log_level <= LogLevel.Waring) ILog?.Warning(string.Format(message, args));
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    public static void Error(string msg) => WriteError(WithStack(msg));

    [MethodImpl(MethodImplOptions.NoInlining)]
    public static void Error(string message, params object?[] args) => WriteError(WithStack(string.Format(message, args)));

    /// <summary>
    /// The exception's text brings its own stack, so none is added.
    /// </summary>
    public static void Error(Exception e) => WriteError(e.ToString());

    /// <summary>
    /// Goes straight to the logger: no stack, and ErrorCallback isn't told.
    /// </summary>
    public static void ErrorNoTrace(string msg, params object?[] args) => ILog?.ErrorNoTrace(msg, args);

    /// <summary>
    /// The callback runs first and even without a logger; if it throws, the text doesn't reach the
    /// logger.
    /// </summary>
    private static void WriteError(string text)
    {
        ErrorCallback?.Invoke(text);
        ILog?.Error(text);
    }

    /// <summary>Adds the stack from the caller of the log operation on.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static string WithStack(string msg) => $"{msg}\n{new StackTrace(2, true).ToString().TrimEnd()}";
}
