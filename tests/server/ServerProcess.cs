using System.Diagnostics;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.Tests;

/// <summary>The server's program in a process of its own, reached over its real port.</summary>
public sealed class ServerProcess : IDisposable
{
    private readonly Process _process;

    /// <summary>Returns once the server listens or has ended.</summary>
    public ServerProcess(string program, string data_folder, int port = 0)
    {
        _process = Process.Start(new ProcessStartInfo(program, ["--attached", "--dev", "--data", data_folder, "--port", $"{port}"])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        if (_process.StandardOutput.ReadLine() is { } listening) Http.BaseAddress = new Uri(listening.Split(' ')[^1]);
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

    /// <summary>Ends its input, as the end of './play' does, and returns its exit code and its errors.</summary>
    public (int Code, string Errors) End()
    {
        _process.StandardInput.Close();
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
