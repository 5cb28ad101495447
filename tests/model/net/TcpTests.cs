/*
 * Runs a TcpConnection against a real listener on this machine: connect, a packet out and back, a
 * close by the other side, and a connect that nobody accepts. The events only put words into a
 * queue, and Hear calls Update until enough of them have come. The final comparison therefore
 * checks both their number and their order.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using Xunit;
using Zanpari.Framework;

namespace Zanpari.Model.Tests;

public sealed class TcpTests
{
    [Fact]
    public void Packets_travel_both_ways_and_a_close_is_told_apart_from_a_refused_connect()
    {
        using var node = new TcpListener(IPAddress.Loopback, 0);
        node.Start();
        var port = ((IPEndPoint)node.LocalEndpoint).Port;
        using var connection = new TcpConnection();
        var heard = new ConcurrentQueue<string>();
        connection.connect_succ_event += () => heard.Enqueue("open");
        connection.receive_event += packet => heard.Enqueue($"{packet.getDataSize()} bytes");
        connection.disconnect_event += () => heard.Enqueue("lost");
        connection.connect_fail_event += () => heard.Enqueue("refused");

        connection.Connect("127.0.0.1", port);
        using (var peer = node.AcceptTcpClient())
        {
            Hear(1);
            // The body alone is three times the receive size, 30720 bytes, so the echo can't
            // arrive in one read and has to be put together again. Leaving the using block then
            // closes the peer, which gives "lost".
            var packet = ScriptedSocket.Packet(PackType.PACK_TYPE__PROC, 1, 1, new byte[3 * NotifyConst.RECEIVE_BYTE_SIZE]);
            connection.Send(packet);
            var echo = new byte[packet.Length];
            peer.GetStream().ReadExactly(echo);
            peer.GetStream().Write(echo);
        }
        Hear(3);
        // With the listener gone, the same port refuses the next connect.
        node.Stop();
        var log = new TestLog();
        Log.SetLog(log);
        connection.Connect("127.0.0.1", port);
        Hear(4);
        Log.SetLog(null);
        Assert.Equal(["open", "30720 bytes", "lost", "refused"], heard);
        Assert.StartsWith($"[NotifyNode] connect to '127.0.0.1:{port}' fail, ConnectionRefused", Assert.Single(log.Errors));

        // The count is the total since the start, not the number of new events. When the 20 s run
        // out it returns all the same, and the comparison at the end fails.
        void Hear(int count) => SpinWait.SpinUntil(
            () =>
            {
                connection.Update();
                return heard.Count >= count;
            },
            TimeSpan.FromSeconds(20));
    }
}
