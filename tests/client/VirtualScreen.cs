using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Zanpari.Client.Tests;

/// <summary>A screen in memory, with a mouse that a test can move.</summary>
internal sealed class VirtualScreen : IDisposable
{
    private readonly Process _server;

    public VirtualScreen()
    {
        _server = Start("Xvfb", "-displayfd 1 -screen 0 1024x1400x24 -nolisten tcp");
        var number = _server.StandardOutput.ReadLine() ?? throw new InvalidOperationException("the virtual screen did not start");
        Use(":" + number);
    }

    /// <summary>Chooses the screen on which windows open.</summary>
    public static void Use(string display)
    {
        // The window library reads the process's own environment, which .NET only copies.
        _ = SetVariable("DISPLAY", display, 1);
        Environment.SetEnvironmentVariable("DISPLAY", display);
    }

    /// <summary>Runs one command of the tool that moves mouse and windows.</summary>
    public static string Do(string command)
    {
        using var tool = Start("xdotool", command);
        var answer = tool.StandardOutput.ReadToEnd().Trim();
        tool.WaitForExit();
        return tool.ExitCode == 0 ? answer : throw new InvalidOperationException($"xdotool {command} failed");
    }

    public void Dispose()
    {
        _server.Kill();
        _server.Dispose();
    }

    private static Process Start(string program, string arguments) =>
        Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true })!;

    [DllImport("libc", EntryPoint = "setenv")]
    private static extern int SetVariable(string name, string value, int overwrite);
}
