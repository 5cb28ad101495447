using System.Diagnostics;
using System.Net.Sockets;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.Tests;

/// <summary>The server's program in a process of its own, reached over its real port.</summary>
public sealed class ServerProcess : IDisposable
{
    private readonly Process _process;
    private readonly TcpClient? _player;

    /// <summary>Returns once the server listens or has ended.</summary>
    public ServerProcess(string program, string data_folder, int port = 0)
    {
        _process = Process.Start(new ProcessStartInfo(program, ["--shared", "--dev", "--data", data_folder, "--port", $"{port}"])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        if (_process.StandardOutput.ReadLine() is not { } listening) return;
        Http.BaseAddress = new Uri(listening.Split(' ')[^1]);
        _player = Join();
    }

    public HttpClient Http { get; } = new();
    public int Port => Http.BaseAddress!.Port;

    /// <summary>Makes a character, or finds it again.</summary>
    public MsgUserGetResult LogIn(string passport)
    {
        var signed_in = Post<MsgPassportSignInResult>(ServerCommon.SERVER_API_PASSPORT_SIGN_IN, ("passport", passport)).passport!;
        return Post<MsgUserGetResult>(ServerCommon.SERVER_API_USER_LOGIN, ("pid", signed_in.pid), ("token", signed_in.token),
            ("entry_id", "1"));
    }

    public ResultCode Post(string path, params (string Name, string Value)[] form) => (ResultCode)Send(path, form).Read7BitEncodedInt();

    /// <summary>Keeps the server up until the connection is closed, as './play' does.</summary>
    public TcpClient Join()
    {
        var player = new TcpClient("127.0.0.1", Port);
        player.GetStream().Write("POST /player HTTP/1.1\r\nHost: 127.0.0.1\r\nContent-Length: 0\r\n\r\n"u8);
        using var answer = new StreamReader(player.GetStream(), leaveOpen: true);
        return answer.ReadLine() == "HTTP/1.1 200 OK" ? player : throw new InvalidOperationException("The server takes no player.");
    }

    /// <summary>Takes away the player that has kept the server up from the start.</summary>
    public void Leave() => _player?.Dispose();

    /// <summary>Leaves, and returns the server's exit code and its errors.</summary>
    public (int Code, string Errors) End()
    {
        Leave();
        if (!_process.WaitForExit(TimeSpan.FromSeconds(20))) throw new TimeoutException("The server doesn't end.");
        return (_process.ExitCode, _process.StandardError.ReadToEnd());
    }

    /// <summary>It gets no chance to tidy up.</summary>
    public void Kill()
    {
        _process.Kill();
        _process.WaitForExit();
    }

    public void Dispose()
    {
        Kill();
        Leave();
        _process.Dispose();
        Http.Dispose();
    }

    private T Post<T>(string path, params (string Name, string Value)[] form)
    {
        var reply = Send(path, form);
        if (reply.Read7BitEncodedInt() != 0) throw new InvalidOperationException($"{path} was refused: {reply.ReadString()}");
        return ProtobufHelper.FromBytes<T>(reply.ReadBytes(reply.Read7BitEncodedInt()));
    }

    private BinaryReader Send(string path, (string Name, string Value)[] form)
    {
        var content = new FormUrlEncodedContent(form.Select(field => KeyValuePair.Create(field.Name, field.Value)));
        return new BinaryReader(Http.Send(new HttpRequestMessage(HttpMethod.Post, path) { Content = content }).Content.ReadAsStream());
    }
}
