using System.Net;

namespace Zanpari.Engine;

/// <summary>The proxy that the player's system or environment names. It leads to other machines, never to a server on this one.</summary>
public sealed class RemoteProxy : IWebProxy
{
    public static readonly RemoteProxy Instance = new();

    public ICredentials? Credentials
    {
        get => HttpClient.DefaultProxy.Credentials;
        set => HttpClient.DefaultProxy.Credentials = value;
    }

    public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
}
