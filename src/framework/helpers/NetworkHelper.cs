/*
 * Lists local addresses and builds endpoints from numeric addresses; host names are not looked up.
 */
using System.Net;
using System.Net.NetworkInformation;

namespace Zanpari.Framework;

public static class NetworkHelper
{
    /// <summary>The addresses of the wired network cards.</summary>
    public static string[] GetAddressIPs() =>
    [
        .. from card in NetworkInterface.GetAllNetworkInterfaces()
           where card.NetworkInterfaceType == NetworkInterfaceType.Ethernet
           from address in card.GetIPProperties().UnicastAddresses
           select address.Address.ToString(),
    ];

    public static IPEndPoint ToIPEndPoint(string host, int port) => new(IPAddress.Parse(host), port);

    /// <summary>Reads "address:port".</summary>
    public static IPEndPoint ToIPEndPoint(string address)
    {
        // The last colon marks off the port, because an IPv6 address holds colons of its own. A
        // text without any colon throws.
        var colon = address.LastIndexOf(':');
        return ToIPEndPoint(address[..colon], int.Parse(address[(colon + 1)..]));
    }
}
