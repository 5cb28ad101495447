/*
 * Switches dots on and off in RedDotManager and checks that a badge listening to two types follows
 * the group it is set to.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Model;

namespace Zanpari.View.Tests;

public sealed class RedDotTests : Screens
{
    [Fact]
    public void A_badge_gathers_dots_and_watches_what_its_cell_shows()
    {
        RedDotManager.Set("HeroLevelUp", true, "1001", "1001");
        var cell = UIFiles.Read("Cell", """<Template><RedDot type="HeroLevelUp HeroNewSkin"/></Template>""").Copy();
        var badge = cell.GetBelow<RedDot>()!;
        Assert.True(badge.Node.Active);

        badge.SetGroup("1002");
        Assert.False(badge.Node.Active);
        RedDotManager.Set("HeroNewSkin", true, "7", "1002");
        Assert.True(badge.Node.Active);
        RedDotManager.Set("HeroNewSkin", false, "7", "1002");
        Assert.False(badge.Node.Active);
        // Either group will do: the level-up dot in 1001 is still on.
        badge.SetGroup("1001|1002");
        Assert.True(badge.Node.Active);

        // From the pool it comes for another cell.
        badge.SetGroup("1002");
        cell.Restore();
        Assert.True(badge.Node.Active);
        cell.DestroyNow();
        // The manager outlives the destroyed cell, so its dot is switched off here.
        RedDotManager.Set("HeroLevelUp", false, "1001", "1001");
    }
}
