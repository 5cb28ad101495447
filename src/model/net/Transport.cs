using Zanpari.Engine;

namespace Zanpari.Model;

/// <summary>How the client reaches servers: the real network, unless a test has put its own <see cref="Current"/> in place.</summary>
public sealed class Transport(HttpMessageHandler http, SocketOpener open_socket)
{
    public static readonly Transport Network = new(new SocketsHttpHandler { Proxy = RemoteProxy.Instance }, NetworkSocket.Open);

    /// <summary>Read for every request and every connect.</summary>
    public static Transport Current { get; set; } = Network;

    public HttpClient Http { get; } = new(http, disposeHandler: false) { Timeout = Timeout.InfiniteTimeSpan };
    public SocketOpener OpenSocket { get; } = open_socket;
}
