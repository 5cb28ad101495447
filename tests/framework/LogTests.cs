/*
 * Checks which messages Log lets through to the TestLog, how it formats them and what a forgotten
 * task reports. Errors and other messages land in separate lists, so each can be counted by
 * itself.
 */
using Xunit;

namespace Zanpari.Framework.Tests;

public sealed class LogTests : World
{
    /// <summary>
    /// The level is the lowest that passes: at Debug, trace and info are dropped. Errors pass at
    /// each level, even where the list is empty.
    /// </summary>
    [Theory]
    [InlineData(LogLevel.Trace, "trace,info,debug,warning")]
    [InlineData(LogLevel.Debug, "debug,warning")]
    [InlineData(LogLevel.Error, "")]
    public void The_level_holds_back_all_but_errors(LogLevel level, string passing)
    {
        Log.log_level = level;
        Log.Trace("trace");
        Log.Info("{0}", "info");
        Log.Debug("debug");
        Log.Warning("warning");
        Assert.Equal(passing, string.Join(',', Logged.Others.Select(text => text.Split('\n')[0])));

        Log.Error("{0} is wrong", 5);
        // Without arguments the text isn't treated as a format, so braces that name no argument do
        // no harm.
        Log.Error("100% {broken}");
        Log.ErrorNoTrace("{0} alone", 6);
        Assert.Equal("6 alone", Logged.Errors[2]);
        Assert.StartsWith("100% {broken}\n", Logged.Errors[1]);
        // The stack begins where the log was called.
        var lines = Logged.Errors[0].Split('\n');
        Assert.Equal("5 is wrong", lines[0]);
        Assert.Contains($"{nameof(LogTests)}.{nameof(The_level_holds_back_all_but_errors)}", lines[1]);
        Assert.Contains("LogTests.cs:line", lines[1]);
    }

    [Fact]
    public void A_task_left_alone_logs_its_failure()
    {
        var failing = new TaskCompletionSource();
        failing.Task.ForgetLog("[UI]", "click");
        // A cancelled task counts as no failure and logs nothing.
        Task.FromCanceled(new CancellationToken(true)).ForgetLog("[UI]");
        Assert.Empty(Logged.Errors);
        failing.SetException(new InvalidOperationException("broken click"));
        Assert.StartsWith("[[UI]] click System.InvalidOperationException: broken click", Assert.Single(Logged.Errors));
    }
}
