/*
 * Answers HTTP requests on a free loopback port with whatever the test's delegate returns. The
 * constructor picks the port, starts listening and launches one loop, which takes requests one
 * after another and reads each form whole before it calls the delegate. Closing the listener also
 * ends that loop.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Zanpari.Model.Tests;

/// <summary>A web server on this machine that answers as a test tells it.</summary>
public sealed class LoopbackServer : IDisposable
{
    private readonly HttpListener _listener = new();

    public LoopbackServer()
    {
        // Port 0 makes the system choose a free port. The probe is disposed first, so that
        // HttpListener can take the same number.
        using (var free = new TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            Address = "http://127.0.0.1:" + ((IPEndPoint)free.LocalEndpoint).Port;
        }
        _listener.Prefixes.Add(Address + "/");
        _listener.Start();
        _ = Serve();
    }

    public string Address { get; }

    /// <summary>Gets the path and the form as it came. Nothing means that the server stays silent.</summary>
    public Func<string, string, byte[]?> Answer { get; set; } = (_, _) => [];

    public int Status { get; set; } = 200;

    public void Dispose() => _listener.Close();

    private async Task Serve()
    {
        while (_listener.IsListening)
        {
            HttpListenerContext call;
            try
            {
                call = await _listener.GetContextAsync().ConfigureAwait(false);
            }
            catch (Exception) when (!_listener.IsListening)
            {
                return;
            }
            using var form = new StreamReader(call.Request.InputStream, Encoding.UTF8);
            // A null answer leaves the response open, so the client waits while the loop goes on.
            if (Answer(call.Request.RawUrl!, await form.ReadToEndAsync().ConfigureAwait(false)) is not { } body)
                continue;
            call.Response.StatusCode = Status;
            call.Response.Close(body, willBlock: true);
        }
    }
}
