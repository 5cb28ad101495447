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

    public Process Play(string[] options, params (string Name, string Value)[] environment)
    {
        // Its words would stand between the figures.
        var program = Path.Combine(Repository.Root, "build", "game", "Zanpari");
        var start = new ProcessStartInfo(program, ["--port", $"{Server.Port}", .. options])
        {
            Environment = { ["ZANPARI_DATA"] = Folder },
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        foreach (var (name, value) in environment) start.Environment[name] = value;
        return Process.Start(start)!;
    }

    /// <summary>Plays until the game ends, and returns all that it has said.</summary>
    public string Output(string[] options, params (string Name, string Value)[] environment)
    {
        using var game = Play(options, environment);
        var errors = game.StandardError.ReadToEndAsync();
        var said = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        return said + errors.Result;
    }

    /// <summary>Opens a window with the real account, and returns the milliseconds that the game names for a step on the way.</summary>
    public double TimeOf(string step, string window)
    {
        var said = Output(["--open", window, "--shot", Path.Combine(Folder, "window.png")]);
        return Regex.Match(said, $@"{step} after (\d+) ms") is { Success: true } line
            ? double.Parse(line.Groups[1].Value)
            : throw new InvalidOperationException(said);
    }

    public void Dispose()
    {
        Server.Dispose();
        Directory.Delete(Folder, recursive: true);
    }
}
