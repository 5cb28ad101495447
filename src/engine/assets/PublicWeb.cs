/*
 * Fetches a whole response into memory through a client that opens its connections with Connect.
 * There the host name is resolved, IsPublic filters the addresses, and the socket goes to the
 * remaining ones directly, so no second lookup can bring in another. The client bypasses proxies,
 * because Connect would then see the proxy's host instead of the target's.
 */
using System.Net;
using System.Net.Sockets;

namespace Zanpari.Engine;

/// <summary>Downloads from addresses that other players supply: public ones only, within limits of size and time.</summary>
public static class PublicWeb
{
    /// <summary>
    /// 2,097,152 bytes; a longer body makes Fetch throw instead of returning a part.
    /// </summary>
    private const int MostBytes = 2 << 20;

    private static readonly IPNetwork GlobalV6 = IPNetwork.Parse("2000::/3");

    private static readonly IPNetwork[] Reserved = Array.ConvertAll(
    [
        "0.0.0.0/8", "10.0.0.0/8", "100.64.0.0/10", "127.0.0.0/8", "169.254.0.0/16", "172.16.0.0/12", "192.0.0.0/24", "192.168.0.0/16",
        "198.18.0.0/15", "224.0.0.0/3",
        // Tunnels that carry an IPv4 address inside.
        "2001::/32", "2002::/16",
    ], (string range) => IPNetwork.Parse(range));

    /// <summary>It checks when connecting, which also covers redirects and names that resolve to a private address.</summary>
    public static HttpClient Client { get; set; } =
        new(new SocketsHttpHandler { ConnectCallback = Connect, UseProxy = false, UseCookies = false, MaxAutomaticRedirections = 3 })
        {
            Timeout = TimeSpan.FromSeconds(15),
            MaxResponseContentBufferSize = MostBytes,
        };

    public static Task<byte[]> Fetch(string url) => Client.GetByteArrayAsync(url);

    public static bool IsPublic(IPAddress address)
    {
        if (address.IsIPv4MappedToIPv6) address = address.MapToIPv4();
        // IPv6 has to lie in 2000::/3 first, so ::1 and fe80::1 fail without an entry in Reserved.
        return (address.AddressFamily == AddressFamily.InterNetwork || GlobalV6.Contains(address))
            && !Array.Exists(Reserved, range => range.Contains(address));
    }

    private static async ValueTask<Stream> Connect(SocketsHttpConnectionContext context, CancellationToken token)
    {
        var host = context.DnsEndPoint.Host;
        var port = context.DnsEndPoint.Port;
        // A name with both private and public addresses stays reachable through the public ones.
        var addresses = Array.FindAll(await Dns.GetHostAddressesAsync(host, token).ConfigureAwait(false), IsPublic);
        if (addresses.Length == 0) throw new HttpRequestException($"{host} is not a public address");
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
        try
        {
            await socket.ConnectAsync(addresses, port, token).ConfigureAwait(false);
            // From here the stream closes the socket; until then the catch must.
            return new NetworkStream(socket, ownsSocket: true);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }
}
