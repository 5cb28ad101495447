/*
 * Checks how the game talks to the platform it runs on: a desktop login that needs no platform,
 * and a bridge that leads each answer back to its request by name. Both keep callbacks until an
 * answer comes, so the tests look at which callback hears what, and at what must stay out of the
 * log.
 */
using System.Text.Json;
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View.Tests;

public sealed class BridgeTests : Screens
{
    [Fact]
    public void A_desktop_logs_in_by_itself_and_always_as_the_same_player()
    {
        var answers = new List<string>();
        var before = Device.DataFolder;
        Device.DataFolder = Directory.CreateTempSubdirectory().FullName;
        // The next Login takes this callback's place and hears both answers, which makes three
        // with "ready". Were this one called, its text would fail to parse as JSON below.
        PlatformHelper.Login(_ => answers.Add("nobody asks for this any more"));
        PlatformHelper.Login(answers.Add);
        PlatformHelper.InitSDK(() => answers.Add("ready"));
        Frame();
        // The folder is put back only after the frame, so the account is made and found again in
        // the empty one.
        Device.DataFolder = before;

        Assert.Equal((3, "ready"), (answers.Count, answers[2]));
        var accounts = answers[..2].ConvertAll(answer => JsonSerializer.Deserialize<Dictionary<string, string>>(answer)!);
        Assert.Equal(("success", 32, accounts[1]["uid"]), (accounts[0]["result"], accounts[0]["uid"].Length, accounts[0]["uid"]));
        Assert.DoesNotContain(Logged.All, line => line.Contains(accounts[0]["uid"]));
    }

    [Fact]
    public void Each_answer_of_the_platform_reaches_the_request_of_its_name()
    {
        var bridge = PalvexWxSDKBridge.Instance;
        var heard = new List<string>();
        // Requests are recognised by their two parameters, the first named data; renaming it drops
        // the method from this list.
        var operations = typeof(PalvexWxSDKBridge).GetMethods().Where(method => method.GetParameters() is [{ Name: "data" }, _]).ToList();
        foreach (var operation in operations)
            operation.Invoke(bridge, [null, (Action<string>)(answer => heard.Add($"{operation.Name} {answer}"))]);
        foreach (var name in operations.Select(operation => operation.Name))
            bridge.CallBackFromJs(name + (name == nameof(bridge.DestoryUserInfoButton) ? "FromJs" : "CallBackFromJs"), name);
        // The fixed number matters: with no operations found, the comparison below would pass on
        // two empty lists.
        Assert.Equal(26, heard.Count);
        Assert.Equal(operations.Select(operation => $"{operation.Name} {operation.Name}"), heard);
    }

    [Fact]
    public void Requests_to_a_platform_that_isnt_there_are_kept_and_never_logged()
    {
        PALVEXInitialize.Initializes();
        var bridge = PalvexWxSDKBridge.Instance;
        var heard = new List<string>();
        bridge.Init(new PalvexWxSDKBridge.InitData { gameId = 7, omrexAccessToken = "secret" }, null);
        bridge.Share("first", answer => heard.Add("first " + answer));
        bridge.Share("second", answer => heard.Add("second " + answer));
        // One answer reaches only the later of two requests with the same name, hence "second ok"
        // alone.
        bridge.CallBackFromJs("ShareCallBackFromJs", "ok");
        bridge.CallBackFromJs("InitCallBackFromJs", "ok");

        Assert.Equal(["second ok"], heard);
        Assert.Contains("\"omrexAccessToken\":\"secret\"", bridge.requests["Init"]);
        Assert.DoesNotContain(Logged.All, line => line.Contains("secret"));
        // A second bridge must destroy itself on being added and leave Instance as it was;
        // otherwise null is compared and the test fails.
        Assert.Same(bridge, new Node("another").Add<PalvexWxSDKBridge>() is { Destroyed: true } ? PalvexWxSDKBridge.Instance : null);
    }
}
