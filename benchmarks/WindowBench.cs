/*
 * Measures how long the framework takes to open and close a window full of templates, without
 * drawing. Run registers the markup of Shop and Card with Windows.Start, then opens and closes the
 * shop again and again. Opening leads through ShopLifeCycle.BeforeShow, which has the cards
 * created, and each card then goes through CardLifeCycle.
 */
using System.Diagnostics;
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.Bench;

/// <summary>A shop with 30 cards that the player has had open before: until it can be seen, and until it's gone.</summary>
public static class WindowBench
{
    /// <summary>
    /// With an odd number of runs the median is one real run, and the first, which has nothing to
    /// reuse, hardly sways it.
    /// </summary>
    private const int Cards = 30, Runs = 101;

    public static void Run()
    {
        // The markup is registered under the class names, the same names that the life cycles
        // below give to UILifeCycle.
        Windows.Start((nameof(Shop), Shop.Asset), (nameof(Card), Card.Asset));
        var opening = new double[Runs];
        var closing = new double[Runs];
        for (var run = 0; run < Runs; run++)
        {
            var start = Stopwatch.GetTimestamp();
            // The task isn't awaited; the single tick after it is part of the opening time.
            var shop = UIComponent.Instance.Open<Shop>();
            Loop.Tick(1 / 60.0);
            opening[run] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;

            start = Stopwatch.GetTimestamp();
            // The opening must be complete by now: Result would block this thread, and no tick
            // would run meanwhile. The time includes as many ticks as the closing needs.
            Windows.Wait(UIComponent.Instance.Close(shop.Result.GetParent<UIBase>()));
            closing[run] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Console.WriteLine($"window_open_ms: {Figures.Median(opening):0.0} ms");
        Console.WriteLine($"window_close_ms: {Figures.Median(closing):0.0} ms");
        Game.Close();
    }

    [UIAlias]
    public sealed class Shop : Entity
    {
        public const string Asset = """
            <Window wait="false">
              <Panel>
                <Ribbon text="每日商店"/>
                <Grid ref="cards" cell="104 130" gap="4" columns="6"/>
                <Button text="关闭"/>
              </Panel>
            </Window>
            """;
    }

    [UILifeCycle(nameof(Shop))]
    public sealed class ShopLifeCycle : AUIBaseLifeCycle<Shop>
    {
        /// <summary>
        /// The shop has no clicks to bind; its close button is only there to be built.
        /// </summary>
        public override void Awake4Gen(UIBase self) { }

        public override Task BeforeShow(Shop self, IUIParam? param)
        {
            var ui = self.GetParent<UIBase>();
            // The 30 parameters are all null, as a card reads none. The task is returned so that
            // the caller can wait for the cards.
            return ui.CreateTpls<Card>(ui.GetRef<Node>("cards")!, new IUIParam?[Cards]);
        }
    }

    [UIAlias]
    public sealed class Card : Entity
    {
        public const string Asset = """
            <Template style="card.blue" size="104 130">
              <Text ref="text_name" at="top" move="0 -10"/>
              <Image icon="gem-stone" size="66" move="0 24"/>
              <Text style="count" at="right" move="-14 -28" text="×4"/>
              <Button ref="btn_buy" style="green" at="bottom" move="0 14" size="94 44">
                <Image icon="coin" size="34"/><Text text="320"/>
              </Button>
              <Box style="veil" fill="all" hidden="true"><Text style="headline" text="售罄"/></Box>
            </Template>
            """;
    }

    [UILifeCycle(nameof(Card))]
    public sealed class CardLifeCycle : AUIBaseLifeCycle<Card>
    {
        /// <summary>
        /// The click does nothing, but binding it is work that a real card has, too.
        /// </summary>
        public override void Awake4Gen(UIBase self) => self.AddClick(self.GetRef<Button>("btn_buy"), static () => { });

        public override Task BeforeShow(Card self, IUIParam? param)
        {
            self.GetParent<UIBase>().GetRef<Text>("text_name")!.Value = "幻晶球";
            return Task.CompletedTask;
        }
    }
}
