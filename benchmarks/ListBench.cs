/*
 * Measures the time and memory that a scrolling list takes in each frame. Run opens ListWindow
 * through OpenList, then drives the loop by hand at a fixed step while it keeps the list moving.
 * ListWindowLifeCycle connects the list to its row parameters, and ListRowLifeCycle finds the
 * controls that ListRow.Show fills whenever a row is given new content. The window's assets have
 * to be registered before it is opened.
 */
using System.Diagnostics;
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.Bench;

/// <summary>A window with a recycling list of 10,000 rows, flung from end to end. Drawing isn't counted.</summary>
public static class ListBench
{
    private const int Rows = 10_000, Frames = 3_000, Runs = 7;
    private const double Frame = 1 / 60.0;
    private const float Speed = 2_400;

    public static void Run()
    {
        var list = OpenList();
        var times = new List<double>();
        long bytes = 0;
        for (var run = 0; run < Runs; run++)
        {
            // Each run starts a seventh further along, from 0 to 6/7. The cast keeps the division
            // from rounding down to 0.
            list.verticalNormalizedPosition = run / (float)Runs;
            var start = Stopwatch.GetTimestamp();
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < Frames; i++)
            {
                // Set again in each frame, so the list can't slow down: 2,400 a second is 40 units
                // a frame.
                list.velocity = new Vector2(0, Speed);
                Loop.Tick(Frame);
            }
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds / Frames);
            // Overwritten by each run, so the last one is reported, after the earlier runs have
            // warmed everything up. Whole division hides anything below 3,000 bytes a run.
            bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / Frames;
        }
        // Sorted so that the middle one of the seven, index 3, is the median.
        times.Sort();
        Console.WriteLine($"list_frame_ms: {times[Runs / 2]:0.000} ms");
        Console.WriteLine($"list_frame_bytes: {bytes} bytes");
        Game.Close();
    }

    private static LoopVerticalScrollRect OpenList()
    {
        Windows.Start((nameof(ListWindow), ListWindow.Asset), (nameof(ListRow), ListRow.Asset));
        var window = Windows.Wait(UIComponent.Instance.Open<ListWindow>());
        // Switched off only once the window is open, so that the ticks measure the list without
        // its drawing.
        foreach (var camera in Stage.TopNodes.SelectMany(node => node.GetAllBelow<Camera>())) camera.Enabled = false;
        return window.GetParent<UIBase>().gameobject.GetBelow<LoopVerticalScrollRect>()!;
    }

    [UIAlias]
    public sealed class ListWindow : Entity
    {
        public const string Asset = """
            <Window wait="false">
              <LoopVerticalScrollRect size="640 1000"><Column gap="12"/></LoopVerticalScrollRect>
            </Window>
            """;

        /// <summary>
        /// What each row is opened with. The names repeat: laying out a text that was never seen is the text's cost, not the list's.
        /// </summary>
        public readonly IUIParam[] Params =
            [.. Enumerable.Range(0, Rows).Select(static row => new RowParam($"{row % 100}", row % 100 / 100f))];
    }

    [UILifeCycle(nameof(ListWindow))]
    public sealed class ListWindowLifeCycle : AUIBaseLifeCycle<ListWindow>
    {
        public override void Awake4Gen(UIBase self) { }

        public override async Task AwakeAfterBinding(ListWindow self)
        {
            var ui = self.GetParent<UIBase>();
            var list = ui.gameobject.GetBelow<LoopVerticalScrollRect>()!;
            // The list asks for a parameter by row number and hands it to Show on a recycled row,
            // so Show must set everything that differs between rows.
            LoopScrollComponentSystem.Init(
                list, ui, row => self.Params[row], static (row, param) => ((ListRow)row).Show((RowParam)param!), typeof(ListRow));
            list.totalCount = Rows;
            await base.AwakeAfterBinding(self);
        }

        public override Task AfterShow(ListWindow self, IUIParam? param) =>
            self.GetParent<UIBase>().gameobject.GetBelow<LoopVerticalScrollRect>()!.RefreshCells();
    }

    /// <summary>
    /// Row 250, for example, has the name 50 and a share of 0.5.
    /// </summary>
    public sealed record RowParam(string Name, float Share) : IUIParam;

    [UIAlias]
    public sealed class ListRow : Entity
    {
        public const string Asset = """
            <Template width="620" height="130">
              <Row fill="all" style="panel.cream" gap="16" pad="16">
                <Image style="card.blue" size="90"/>
                <Column gap="8" fill="width">
                  <Text style="name"/>
                  <Bar/>
                </Column>
                <Button text="领取"/>
              </Row>
            </Template>
            """;

        public Text Title;
        public Slider Bar;

        internal Task Show(RowParam param)
        {
            Title.Value = param.Name;
            Bar.Value = param.Share;
            return Task.CompletedTask;
        }
    }

    [UILifeCycle(nameof(ListRow))]
    public sealed class ListRowLifeCycle : AUIBaseLifeCycle<ListRow>
    {
        /// <summary>
        /// Show writes to both controls without a null check, so they must be bound before a row is
        /// first shown.
        /// </summary>
        public override void Awake4Gen(UIBase self)
        {
            var row = (ListRow)self.ui;
            row.Title = self.gameobject.GetBelow<Text>()!;
            row.Bar = self.gameobject.GetBelow<Slider>()!;
        }
    }
}
