/*
 * Tests the helpers that window tests rely on, such as the text checks and tapping, along with ink
 * colours, picture loading, motions and lookup by key. Most tests pass a scrap of markup to Show,
 * which puts it on a canvas, and fetch controls by their ref through Get. They then tap or let
 * time pass, and look at the control or at Logged.Errors.
 */
using Xunit;
using Xunit.Sdk;
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View.Tests;

/// <summary>What all screens are built and checked with.</summary>
public sealed class ScreenToolsTests : Screens
{
    /// <summary>The list's edge cuts the text, and hides the badge below it.</summary>
    private const string ScrolledToTheEdge = """
        <Scroll size='300 100'><Column><Box size='300'>
          <Text text='Cut off' at='top' move='0 -80'/><Image style='badge' size='40' at='top' move='0 -105'/>
        </Box></Column></Scroll>
        """;

    private static Node Show(string inside)
    {
        var page = UIFiles.Read("Probe", $"<Page style='page.day'>{inside}</Page>").Copy(Canvas.Create("Probe", 20).Node);
        Frame();
        return page;
    }

    private static T Get<T>(Node page, string key) where T : class => page.Get<ReferenceBinder>()!.GetRefComponent<T>(key)!;

    /// <summary>
    /// Null as the fault means that the scrap must pass. The Chinese text with {0} does, because
    /// WordFaults skips a text that is not Rich.
    /// </summary>
    [Theory]
    [InlineData("<Text text='Unbreakable_and_long' size='40 30'/>", "leaves its box")]
    [InlineData("<Text text='At the edge' at='right' move='60 0'/>", "leaves the screen")]
    [InlineData("<Box style='panel.night' size='100 60'><Text text='Wider than its card'/></Box>", "sticks out")]
    [InlineData("<Image style='panel.cream' size='300'/><Text text='Pale'/>", "colour of its background")]
    [InlineData("<Box style='panel.night' size='300'><Box on='panel.cream'><Text style='label' text='a'/></Box></Box>", "colour of")]
    [InlineData("<Text text='New'/><Box><Image style='badge' size='40'/></Box>", "covered by the badge")]
    [InlineData("<Text text='Wave {0}'/>", "unfilled placeholder")]
    [InlineData("<Text text='没有英文的句子'/>", "is Chinese")]
    [InlineData("<Text text='小明 {0}' plain='true'/>", null)]
    [InlineData(ScrolledToTheEdge, null)]
    [InlineData("<Image style='panel.cream' size='300'/><Box on='panel.cream'><Text text='Dark'/></Box>", null)]
    [InlineData("<ImageSwapper styles='panel.white panel.night' size='300'><Text text='Dark'/></ImageSwapper>", null)]
    public void The_checks_find_what_a_player_would_see(string inside, string? fault)
    {
        Show(inside);
        // English is fixed here whatever language the test runs in, or the Chinese sentence would
        // give no fault.
        var faults = ScreenChecks.Faults(Settle(), english: true).ToList();
        if (fault == null) AssertNoFaults(faults);
        else Assert.Contains(fault, Assert.Single(faults));
    }

    [Fact]
    public void Texts_suit_the_background_that_they_are_put_on()
    {
        var page = Show("<ImageSwapper ref='card' styles='panel.cream panel.night' size='300'/>");
        var card = Get<ImageSwapper>(page, "card");
        var row = UIFiles.Read("Row", "<Template><Text text='a'/></Template>").Copy(card.Node);
        var text = row.GetBelow<Text>()!;
        Assert.Equal(Ink.OnCream.Plain, text.Color);
        // The ink must still follow the card after a Restore, not just at the moment of copying.
        row.Restore();
        card.Swap(1);
        Assert.Equal(Ink.OnNight.Plain, text.Color);
    }

    [Fact]
    public void Taps_pass_through_decoration_but_not_through_panels()
    {
        // The pictures lie over the smaller area, so the tap counts only if hit testing passes
        // through them.
        var page = Show("""
            <Empty4Raycast ref='area' size='100'/><Image size='200'/><Image icon='fox' size='200'/><Text text='Name'/><Creature icon='fox'/>
            <Panel ref='cover' size='300' hidden='true'/>
            """);
        var area = Get<Empty4Raycast>(page, "area");
        var taps = 0;
        area.onClick.Add(() => taps++);
        Tap(area.Node);
        Assert.Equal(1, taps);
        // For an Empty4Raycast, Reach tries the middle and then nine points, at 3, 50 and 97
        // percent of each side. A cover of 300 hides them all on an area of 100, so Reach gives up
        // after 120 frames and throws.
        Get<Node>(page, "cover").Active = true;
        Assert.Contains("hits 'cover'", Assert.Throws<XunitException>(() => Tap(area.Node)).Message);
    }

    [Fact]
    public void A_tap_scrolls_to_its_button()
    {
        // The box of 1200 pushes the button out of a view of 400, so Reach has to turn the wheel
        // before a tap can get there.
        var page = Show("<Scroll size='400'><Column><Box size='300 1200'/><Button ref='last' text='a'/></Column></Scroll>");
        var last = Get<Button>(page, "last");
        var taps = 0;
        last.onClick.Add(() => taps++);
        Tap(last.Node);
        Assert.Equal(1, taps);
    }

    [Fact]
    public void The_latest_picture_wins()
    {
        // Without the delay the first load could be over before the second request, and nothing
        // would overlap.
        DelayLoads();
        var image = Get<Image>(Show("<Image ref='icon'/>"), "icon");
        image.Show(UI, "fox");
        image.Show(UI, "");
        Play(0.3);
        Assert.Null(image.Sprite);
        image.Show(UI, "fox");
        image.Show(UI, "coin");
        Play(0.3);
        Assert.Equal("coin", image.Sprite!.Name);
    }

    [Fact]
    public void A_state_is_played_to_its_end_and_an_unknown_one_is_logged()
    {
        var animator = Get<Animator>(Show("<Box ref='box' motion='Idle:still Go:probe-hop'/>"), "box");
        var start = Time.Now;
        Finish(animator.PlayToEnd("Go", animator.Node.Token));
        // The motion lasts 0.7 seconds; the rest of the range leaves room for whole frames.
        Assert.InRange(Time.Now - start, 0.69, 0.75);
        animator.Play("Nonsense");
        Assert.Contains("'Nonsense'", Assert.Single(Logged.Errors));
    }

    [Fact]
    public void A_field_of_the_wrong_kind_is_logged()
    {
        var window = Finish(UI.Open<UISampleWindow>(new UISampleWindow.OpenParam([], 0)));
        Assert.Null(window.ui.GetRef<Button>("grid_goods"));
        Assert.Contains("'grid_goods' is a Grid", Assert.Single(Logged.Errors));
    }

    public sealed class ProbeTheme : IThemeExtension
    {
        /// <summary>
        /// The length of 0.7 has to agree with the range in the animator test, and the name with
        /// its markup.
        /// </summary>
        public void Register() => Motions.Add(new Motion("probe-hop", 0.7f, false, static (pose, t, _) => pose.Move.Y += t));
    }
}
