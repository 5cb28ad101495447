using System.Diagnostics;
using System.Text.RegularExpressions;
using Zanpari.Builder;
using Zanpari.Tests;

namespace Zanpari.Bench;

/// <summary>The published server on a free port with no accounts, and the published game on a fresh device.</summary>
public sealed class BenchServer : IDisposable
{
    public BenchServer() => Server = new ServerProcess(Path.Combine(Repository.Root, "build", "server", "Zanpari.Server"), Folder);

    public string Folder { get; } = Directory.CreateTempSubdirectory("zanpari-").FullName;
    public ServerProcess Server { get; }

    // Its words would stand between the figures.
    public Process Play(params string[] options) =>
        Process.Start(new ProcessStartInfo(Path.Combine(Repository.Root, "build", "game", "Zanpari"),
            ["--port", $"{Server.Port}", .. options])
        {
            Environment = { ["ZANPARI_DATA"] = Folder },
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;

    /// <summary>Opens a window with the real account, and returns the milliseconds that the game names for a step on the way.</summary>
    public double TimeOf(string step, string window)
    {
        using var game = Play("--open", window, "--shot", Path.Combine(Folder, "window.bmp"));
        var said = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        return Regex.Match(said, $@"{step} after (\d+) ms") is { Success: true } line
            ? double.Parse(line.Groups[1].Value)
            : throw new InvalidOperationException(said + game.StandardError.ReadToEnd());
    }

    public void Dispose()
    {
        Server.Dispose();
        Directory.Delete(Folder, recursive: true);
    }
}
