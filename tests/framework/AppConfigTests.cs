/*
 * Pins down the small value types behind the app's configuration: how versions are parsed and
 * ordered, how a server address is normalised, and how a channel name leads to a channel.
 */
using Xunit;

namespace Zanpari.Framework.Tests;

public sealed class AppConfigTests : World
{
    [Fact]
    public void Versions_have_three_numbers_and_an_order()
    {
        // A fourth number is accepted and dropped.
        Assert.Equal("1.2.30", new Version("1.2.30.4").ToString());
        Assert.Equal(new Version(1, 2, 3), new Version("1", "2", "3"));
        // Parts compare as numbers: 1.10.0 comes after 1.9.5, which an order by text would
        // reverse.
        Assert.True(new Version(1, 9, 9) < new Version(2, 0, 0) && new Version(1, 10, 0) > new Version(1, 9, 5));
        Assert.True((Version?)null == null && new Version() != null);
        Assert.Equal(
            "[Version] string must be in format of 'major.minor.patch'",
            Assert.Throws<ArgumentOutOfRangeException>(() => new Version("1.2")).Message);
        // This has three parts, so it passes the count, and the empty one then fails as a number.
        Assert.Throws<FormatException>(() => new Version("1..2"));
    }

    /// <summary>
    /// Path and query go, the default port is written out, and ftp falls back to http but keeps its
    /// port.
    /// </summary>
    [Theory]
    [InlineData("https://a.example/path?query", "https://a.example:443")]
    [InlineData("ws://a.example:81", "ws://a.example:81")]
    [InlineData("ftp://a.example:21", "http://a.example:21")]
    public void A_servers_address_keeps_protocol_host_and_port(string uri, string address)
    {
        Assert.Equal(address, new ServerUri(uri).ToString());
        Assert.Equal("http://a.example", new ServerUri { domain = "a.example" }.ToString());
    }

    [Fact]
    public void The_channel_is_found_by_its_name()
    {
        var config = new AppConfig { channel_name = "Default" };
        Assert.Same(config.app_channel, config.app_channel);
        Assert.Equal(("Default", "Default/WindowsPlayer"), (config.app_channel.name, config.app_channel.cdn_path));
        Assert.Equal("None is not a valid type",
            Assert.Throws<ArgumentException>(() => new AppConfig { channel_name = "None" }.app_channel).Message);
        // An unset name gets through the constructor and is refused when the channel is read.
        Assert.Equal("channel_name is null or empty", Assert.Throws<ArgumentException>(() => new AppConfig().app_channel).Message);
    }
}
