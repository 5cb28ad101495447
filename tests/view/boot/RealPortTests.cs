/*
 * Runs the client against a GameServer that listens on a port of this machine, so that requests
 * and downloads pass through real sockets. The server works on other threads while the client
 * moves with the frames the test draws; Await therefore draws frames until a task is done. The
 * proxy, the local port and the data folder hold for the whole process and are put back in
 * Dispose.
 */
using System.Net;
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Server;

namespace Zanpari.View.Tests;

/// <summary>Client and server over the real network of this machine.</summary>
public sealed class RealPortTests() : Screens(windows_only: false)
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    /// <summary>
    /// Field initializers run before the constructor of the base class, so this is the folder from
    /// before anything here could change it.
    /// </summary>
    private readonly string _device = Device.DataFolder;

    [Fact]
    public void Newer_content_is_downloaded_on_the_way_through_the_login_whatever_proxy_is_set()
    {
        // Nobody listens there.
        HttpClient.DefaultProxy = new WebProxy("127.0.0.1", 9);
        ConfigLoader.LoadAll(Assets.Package.BuiltInBytes);
        // Port 0 lets the system choose a free port. The chosen one is read from these same
        // settings below, which is why the shell has to be running before UsePort is called.
        var settings = new ServerSettings { DataFolder = _folder, Port = 0, ContentFolder = Publish("1.0.10", "News", "new"u8.ToArray()) };
        using var server = new GameServer(settings, TimeProvider.System, new Random(1));
        // Started on a pool thread, so that its continuations don't depend on the frames drawn by
        // this one.
        var shell = Await(Task.Run(() => WebShell.Start(server)));
        LocalServer.UsePort(settings.Port);
        Device.DataFolder = Path.Combine(_folder, "device");
        Device.Network = NetworkKind.Local;
        HasRunner = true;

        var start = FirstScene.Open();
        Await(Wait.Until(() => !start.is_busy));
        var page = UI.GetOne<UILoginPage>()!;
        page.ui_toggle.IsOn = true;
        Assert.True(Await(page.EnterGame()), string.Join('\n', Logged.Errors));
        Assert.Equal(("1.0.10", "new"), (Assets.Manifest.Version, Assets.Text("News")));

        var uid = UserComponent.Instance.user.uid;
        var gold = MoneyComponent.Instance;
        // Given on the server's side while the test sends no request for it, so the client has to
        // learn of it by itself.
        server.Run(call => call.Get(uid).Give(new ThingMoneyParam(MoneyType.Gold, 1_000_000)));
        Await(Wait.Until(() => gold.GetCount(MoneyType.Gold) >= 1_000_000));
        // The client goes first, then the shell; the server is disposed last, when its using scope
        // ends.
        Stage.Clear();
        Await(Task.Run(() => shell.DisposeAsync().AsTask()));
    }

    [Fact]
    public void The_port_of_this_machines_server_is_not_used_for_servers_elsewhere()
    {
        var partner = PartnerConfig.instance.api_server;
        PartnerConfig.instance.api_server = new("http://partner.example:80");
        // The port belongs to app_server_url. The partner's address keeps its own port 80, though
        // it has been set before this call.
        LocalServer.UsePort(7000);
        Assert.Equal("http://partner.example:80", PartnerConfig.instance.api_server.ToString());
        Assert.Equal("http://127.0.0.1:7000", AppConfig.app_server_url);
        PartnerConfig.instance.api_server = partner;
    }

    public override void Dispose()
    {
        base.Dispose();
        // DefaultProxy refuses null. A WebProxy without an address sends requests straight to
        // their host.
        HttpClient.DefaultProxy = new WebProxy();
        LocalServer.UsePort(ServerSettings.DefaultPort);
        Device.DataFolder = _device;
    }

    private static T Await<T>(Task<T> task)
    {
        // The cast picks the overload below; without it this method would call itself without end.
        Await((Task)task);
        return task.Result;
    }

    /// <summary>Little game time passes, so that no time-out of the client comes before a busy machine's answer.</summary>
    private static void Await(Task task)
    {
        for (var frames = 0; !task.IsCompleted; frames++)
        {
            // With a sleep of at least 1 ms per frame this allows 30 seconds or more of real time,
            // but just 15 seconds of game time.
            Assert.True(frames < 30_000, "still waiting");
            Frame(0.0005);
            Thread.Sleep(1);
        }
        // Throws the task's own exception instead of an AggregateException.
        task.GetAwaiter().GetResult();
    }

    /// <summary>The built content with one more asset. Pictures and sounds are left out: the client has them.</summary>
    private string Publish(string version, string name, byte[] bytes)
    {
        var folder = Directory.CreateDirectory(Path.Combine(_folder, "content")).FullName;
        var added = new AssetEntry(name, AssetKind.Data, Packing.Plain, bytes.Length, Package.Hash(bytes), ["All"]);
        // Content lies under its hash; the name it is asked for by stands in the manifest alone.
        File.WriteAllBytes(Path.Combine(folder, added.Hash), bytes);
        foreach (var entry in Assets.Manifest.Entries.Where(entry => entry.Kind is AssetKind.Data or AssetKind.Settings))
            File.Copy(Path.Combine(Assets.Folder, entry.Hash), Path.Combine(folder, entry.Hash), overwrite: true);
        // Lists all entries, also those whose files were not copied, so a client without them
        // could not complete this version.
        File.WriteAllText(Path.Combine(folder, Manifest.FileName(version)),
            new Manifest(version, [.. Assets.Manifest.Entries, added]).Write());
        // Names the version on offer, and is written when the manifest and the files are already
        // in place.
        File.WriteAllText(Path.Combine(folder, "version.txt"), version);
        return folder;
    }
}
