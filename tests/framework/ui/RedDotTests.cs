/*
 * Checks the component that lights badges, nodes whose Active follows a dot named by type, id and
 * group. A dot that is set climbs to the types registered above it, and registering a badge
 * switches it at once to the state of what it watches. Badge makes such a node; the last test lets
 * a page bind the badges in its binder and publishes events instead of calling Set.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.EventType;

namespace Zanpari.Framework.Tests;

public sealed class RedDotTests : UIWorld
{
    private static RedDotComponent Dots => RedDotComponent.Instance;

    [Fact]
    public void A_dot_climbs_to_all_above_it_once()
    {
        // The type above comes first. The entry reaches page through both tab and menu, and the
        // last registration closes a circle back to entry, so a climb must come to an end.
        Dots.Regist("tab", "entry");
        Dots.Regist("page", "tab");
        Dots.Regist("menu", "entry");
        Dots.Regist("page", "menu");
        Dots.Regist("entry", "page");
        var page = Badge("page");
        var quiet = Badge("page", "2", "mail|gift");
        var entry = Badge("entry", "7");

        // Set twice but cleared by a single call further down, so repeating a set adds nothing.
        Dots.Set("entry", true, "7", "shop");
        Dots.Set("entry", true, "7", "shop");
        Dots.Set("entry", true, "8", "mail");
        Assert.Equal((true, true, true), (page.Active, quiet.Active, entry.Active));

        // The shop dot of 7 still lights page; quiet heeds only mail and gift and goes dark.
        Dots.Set("entry", false, "8", "mail");
        Assert.Equal((true, false, true), (page.Active, quiet.Active, entry.Active));
        Dots.Set("entry", false, "7", "gift");
        Dots.Set("entry", false, "7", "shop");
        Assert.Equal((false, false, false), (page.Active, quiet.Active, entry.Active));
        Assert.False(Dots.GetState("page", "", "shop"));
    }

    [Fact]
    public void A_badge_follows_one_dot_at_a_time()
    {
        var first = Badge("mail");
        // Takes the place of the first badge for the same dot.
        var second = Badge("mail");
        Dots.Set("mail", true);
        Assert.Equal((false, true), (first.Active, second.Active));

        Dots.RegistRedDotGameObject("gift", "", "", second);
        Assert.False(second.Active);
        Dots.UpdateGroup("gift", "", "free");
        Dots.Set("gift", true);
        Assert.False(second.Active);
        Dots.Set("gift", true, group: "free");
        Assert.True(second.Active);

        // A destroyed badge must not make a later set or a new registration throw.
        second.DestroyNow();
        Dots.Set("gift", false, group: "free");
        Dots.RegistRedDotGameObject("gift", "", "", second);
    }

    [Fact]
    public void A_windows_badges_are_bound_while_it_lives()
    {
        var pattern = Assets["HomePage"];
        Mark("dot_mail", dot => dot.red_dot_type = "mail");
        Mark("dot_own", dot => (dot.red_dot_type, dot.auto_generate_id) = ("mail", true));
        Mark("dot_manual", dot => (dot.red_dot_type, dot.manual_regist) = ("mail", true));
        var home = Base(Now(UI.Push<HomePage>())!);
        var badges = home.binder!._all_reddots.ConvertAll(dot => dot.Node);
        Assert.Equal([false, false, true], badges.Select(badge => badge.Active));

        // Its own id keeps the second badge out of reach of this event; the manual one is not
        // bound and stays active as it was made.
        Game.EventSystem.PublishSync(new RedDotEvent("mail", true));
        Assert.Equal([true, false, true], badges.Select(badge => badge.Active));
        Now(UI.Close(home));
        Game.EventSystem.PublishSync(new RedDotEvent("mail", false));
        Assert.Empty(Logged.Errors);

        void Mark(string name, Action<RedDotUI> set) => pattern.Get<ReferenceBinder>()!._all_reddots.Add(new Node(name, pattern).Add(set));
    }

    private static Node Badge(string type, string id = "", string group = "")
    {
        var badge = new Node("badge");
        Dots.RegistRedDotGameObject(type, id, group, badge);
        return badge;
    }
}
