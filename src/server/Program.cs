using System.Net.Sockets;
using Zanpari.Engine;

namespace Zanpari.Server;

internal static class Program
{
    private const string Help = """
        ./serve [options]
          --port N        listens on this port of this machine instead of 7350; 0 takes a free one
          --data FOLDER   keeps the accounts there, and reads settings.json there
          --dev           allows the commands of the debug console
          --attached      ends when its input does, and so with the program that has started it
        """;

    private static async Task<int> Main(string[] args)
    {
        var (port, data, dev, attached) = ((ushort)ServerSettings.DefaultPort, (string?)null, false, false);
        for (var i = 0; i < args.Length; i++)
        {
            var value = i + 1 < args.Length ? args[i + 1] : "";
            switch (args[i])
            {
                case "--port" when ushort.TryParse(value, out port):
                    i++;
                    break;
                case "--data" when value != "":
                    data = Path.GetFullPath(args[++i]);
                    break;
                case "--dev":
                    dev = true;
                    break;
                case "--attached":
                    attached = true;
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
            await Serve(new ServerSettings { DataFolder = data ?? Path.Combine(Device.DataFolder, "server"), Port = port, Dev = dev },
                attached);
            return 0;
        }
        catch (Exception error) when (error is StorageException or AssetException)
        {
            Console.Error.WriteLine(error.Message);
            return error is AssetException ? 3 : 1;
        }
        catch (Exception error) when (error.GetBaseException() is SocketException refusal)
        {
            var reason = refusal.SocketErrorCode == SocketError.AddressAlreadyInUse ? "is in use" : $"can't be used: {refusal.Message}";
            Console.Error.WriteLine($"Port {port} {reason}.");
            return 1;
        }
    }

    private static async Task Serve(ServerSettings settings, bool attached)
    {
        settings.ReadFile();
        ConfigLoader.LoadAll(Updates.Content(settings).BuiltInBytes);
        using var server = new GameServer(settings, TimeProvider.System, new Random());
        await using var shell = await WebShell.Start(server);
        Console.WriteLine($"Listening on http://127.0.0.1:{settings.Port}");
        WarmUp.Run(server);

        var asked_to_end = Task.Delay(Timeout.Infinite, shell.Stopping);
        await Task.WhenAny(asked_to_end, attached ? Task.Run(Console.In.ReadToEnd) : asked_to_end);
    }
}
