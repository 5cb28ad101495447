using System.Diagnostics;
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

    public void Dispose()
    {
        Server.Dispose();
        Directory.Delete(Folder, recursive: true);
    }
}
