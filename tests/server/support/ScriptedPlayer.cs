using System.Globalization;
using Xunit;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Server;

namespace Zanpari.Tests;

/// <summary>
/// A player without a client: he speaks the protocol, and everything is answered at once. A form is written as an anonymous object,
/// <c>new { cfg_id = 1 }</c>; his uid is added.
/// </summary>
public sealed class ScriptedPlayer : TestAccount
{
    private static readonly TimeSpan Heartbeat = TimeSpan.FromSeconds(10);

    internal ScriptedPlayer(TestServer server, string passport, int entry_id, string invite_uid, string language) : base(server)
    {
        Passport = Post<MsgPassportSignInResult>(ServerCommon.SERVER_API_PASSPORT_SIGN_IN, new { passport }).passport!;
        Login = Post<MsgUserGetResult>(
            ServerCommon.SERVER_API_USER_LOGIN, new { Passport.pid, Passport.token, entry_id, invite_uid, language });
        Uid = Login.user!.uid;
        Connect();
        server.Clock.CreateTimer(_ => Link.TryCall(NotifyProc.NOTIFY_NODE_CLIENT_HEART_BEAT), null, Heartbeat, Heartbeat);
    }

    public MsgPassport Passport { get; }
    public MsgUserGetResult Login { get; }

    /// <summary>His notify socket. It holds what has been pushed since his last request began.</summary>
    public ScriptedLink Link { get; private set; }

    /// <summary>The things of the reward pushes since his last request began, and their reasons.</summary>
    public List<(ReasonId Reason, string Things)> Rewards =>
        [.. Link.Pushed<MsgThingArrayResult>(ProcDefination.ThingGive).Select(push =>
            (push.reason_id, string.Join('+', push.thing_param_list)))];

    /// <summary>Opens and verifies a new notify socket, as after a lost link or a restart of the server.</summary>
    [System.Diagnostics.CodeAnalysis.MemberNotNull(nameof(Link))]
    public void Connect()
    {
        Link = new ScriptedLink(Server);
        Assert.True(Link.Call(NotifyProc.NOTIFY_NODE_CLIENT_VERIFY,
            call => Array.ForEach([Passport.pid, Uid, Passport.token], call.writeString)).readBool());
    }

    /// <summary>A request that must succeed.</summary>
    public void Post(string path, object? form = null) => Succeed(path, form);

    /// <inheritdoc cref="Post"/>
    public T Post<T>(string path, object? form = null) => ReadPayload<T>(Succeed(path, form));

    /// <summary>A request that may be refused. A refusal must have changed and pushed nothing.</summary>
    public ResultCode Try(string path, object? form = null)
    {
        var before = Document();
        var code = (ResultCode)Send(path, form).Read7BitEncodedInt();
        if (code == ResultCode.Success) return code;
        Assert.Equal(before, Document());
        Assert.Empty(Link.Codes);
        return code;
    }

    /// <summary>An anonymous object or a dictionary as the fields of a form.</summary>
    public static Dictionary<string, string> Fields(object? form) => form is Dictionary<string, string> fields
        ? new(fields)
        : (form?.GetType().GetProperties() ?? []).ToDictionary(
            field => field.Name, field => Convert.ToString(field.GetValue(form), CultureInfo.InvariantCulture) ?? "");

    /// <summary>Reads what follows the result code of a success.</summary>
    public static T ReadPayload<T>(BinaryReader reply) => default(T) switch
    {
        bool => (T)(object)reply.ReadBoolean(),
        int => (T)(object)(int)reply.Read7BitEncodedInt64(),
        _ when typeof(T) == typeof(string) => (T)(object)reply.ReadString(),
        _ => ProtobufHelper.FromBytes<T>(reply.ReadBytes(reply.Read7BitEncodedInt())),
    };

    private string? Document() => Server.Game.Run(call => call.Db.Text($"SELECT document FROM characters WHERE uid = {Uid}"));

    private BinaryReader Succeed(string path, object? form)
    {
        var reply = Send(path, form);
        if ((ResultCode)reply.Read7BitEncodedInt() is var code and not ResultCode.Success)
            Assert.Fail($"{path} was refused with {code}: {reply.ReadString()} {string.Join('\n', Server.Errors)}");
        return reply;
    }

    private BinaryReader Send(string path, object? form)
    {
        Link?.Pushes.Clear();
        var fields = Fields(form);
        fields.TryAdd("uid", Uid);
        return new BinaryReader(new MemoryStream(Server.Game.Answer(path, fields)));
    }
}
