/*
 * Checks that a zone number belongs to one scene at a time, which its children report as theirs.
 */
using Xunit;

namespace Zanpari.Framework.Tests;

public sealed class ZoneSceneTests : World
{
    [Fact]
    public void A_zone_has_one_scene()
    {
        var zones = Game.Scene.AddComponent<ZoneSceneManagerComponent>();
        var first = SceneFactory.CreateZoneScene(3, "first", Game.Scene).Result;
        Assert.Equal(3, first.AddChild<Probe>().DomainZone());

        // Creating the zone again disposes the scene that held the number before; disposing the
        // current one frees it.
        var second = SceneFactory.CreateZoneScene(3, "second", Game.Scene).Result;
        Assert.True(first.IsDisposed);
        Assert.Same(second, zones.Get(3));
        second.Dispose();
        Assert.Null(zones.Get(3));
        Assert.Empty(Logged.Errors);
    }
}
