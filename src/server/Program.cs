/*
 * Starts the game server from the command line and keeps it running until its web shell is stopped
 * or deserted. Main reads the options, hands them to Serve as ServerSettings and turns the
 * failures it knows into a message and an exit code: 0 for a normal end or the help, 1 for trouble
 * with storage or the port, 2 for a bad option, 3 for damaged content and 4 for a port in use.
 * Serve checks the port, reads the settings and loads the content, and only then builds the game
 * server and the web shell around it.
 */
using System.Net;
using System.Net.Sockets;
using Microsoft.Data.Sqlite;
using Zanpari.Engine;

namespace Zanpari.Server;

internal static class Program
{
    /// <summary>Tell whoever has started the server what he can do about it.</summary>
    private const int ContentDamaged = 3, PortInUse = 4;

    private const string Help = """
        ./serve [options]
          --port N        listens on this port of this machine instead of the user's own; 0 takes a free one
          --data FOLDER   keeps the accounts there, and reads settings.json there
          --dev           allows the commands of the debug console
          --shared        ends with the last player, as the one that ./play starts
        """;

    private static async Task<int> Main(string[] args)
    {
        var port = (ushort)ServerSettings.DefaultPort;
        var data = (string?)null;
        var dev = false;
        var shared = false;
        for (var i = 0; i < args.Length; i++)
        {
            var value = i + 1 < args.Length ? args[i + 1] : "";
            switch (args[i])
            {
                // A value such as 70000 doesn't fit and sets port to 0, but that goes unused: the
                // default case then ends the program. So does a --port in last place, whose value
                // is empty.
                case "--port" when ushort.TryParse(value, out port):
                    i++;
                    break;
                case "--data" when value != "":
                    data = Path.GetFullPath(args[++i]);
                    break;
                case "--dev":
                    dev = true;
                    break;
                case "--shared":
                    shared = true;
                    break;
                case "--help":
                    Console.WriteLine(Help);
                    return 0;
                default:
                    Console.Error.WriteLine($"'{args[i]}' is no option, or lacks its value.\n{Help}");
                    return 2;
            }
        }

        try
        {
            await Serve(new ServerSettings
            {
                DataFolder = data ?? Path.Combine(Device.DataFolder, "server"),
                Port = port,
                Dev = dev,
                Shared = shared,
            });
            return 0;
        }
        catch (Exception error) when (error is StorageException or AssetException)
        {
            Console.Error.WriteLine(error.Message);
            return error is AssetException ? ContentDamaged : 1;
        }
        catch (Exception error) when (error.GetBaseException() is SocketException refusal)
        {
            // GetBaseException finds the refusal inside wrappers too. This clause must stay ahead
            // of the next: an IOException around a SocketException would be reported there as
            // trouble with the accounts.
            var in_use = refusal.SocketErrorCode == SocketError.AddressAlreadyInUse;
            Console.Error.WriteLine($"Port {port} {(in_use
                ? "is in use. If a game is open, its server is there already; else choose another with --port"
                : $"can't be used: {refusal.Message}")}.");
            return in_use ? PortInUse : 1;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or SqliteException)
        {
            Console.Error.WriteLine($"The accounts can't be stored: {error.Message}");
            return 1;
        }
    }

    private static async Task Serve(ServerSettings settings)
    {
        // Before the accounts are touched: whoever has the port may be using them.
        using (var port = new TcpListener(IPAddress.Loopback, settings.Port)) port.Start();
        settings.ReadFile();
        ConfigLoader.LoadAll(Updates.Content(settings).BuiltInBytes);
        using var server = new GameServer(settings, TimeProvider.System, new Random());
        // Disposed in reverse order: the shell ends before the server that it was started with.
        await using var shell = await WebShell.Start(server);
        Console.WriteLine($"Listening on http://127.0.0.1:{settings.Port}");
        WarmUp.Run(server);

        // WhenAny doesn't throw when Stopping cancels the delay, so both ways out return normally,
        // and Main returns 0.
        await Task.WhenAny(Task.Delay(Timeout.Infinite, shell.Stopping), shell.Deserted);
    }
}
