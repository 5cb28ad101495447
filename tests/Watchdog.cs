using System.Reflection;
using Xunit.v3;
using Zanpari.Engine;

[assembly: Zanpari.Tests.Watchdog]

namespace Zanpari.Tests;

/// <summary>
/// A wait that blocks the test's thread never ends, and xunit would wait along with it. This names the test and ends the program.
/// </summary>
[AttributeUsage(AttributeTargets.Assembly)]
internal sealed class WatchdogAttribute : BeforeAfterTestAttribute
{
    /// <summary>No frame takes nearly as long, nor does a test without frames, even on a crowded machine.</summary>
    private const int PatienceSeconds = 300;

    private static volatile string _place = "before the first test";

    static WatchdogAttribute() => new Thread(Watch) { IsBackground = true, Name = "Watchdog" }.Start();

    public override void Before(MethodInfo methodUnderTest, IXunitTest test) => _place = $"in {test.TestDisplayName}";

    // The next test's constructor runs before it says its name.
    public override void After(MethodInfo methodUnderTest, IXunitTest test) => _place = $"after {test.TestDisplayName}";

    private static void Watch()
    {
        var seen = (_place, Time.Frame);
        // Counted, not timed: a debugger or a sleeping machine stops this thread too.
        for (var seconds = 0; seconds < PatienceSeconds; seconds++)
        {
            Thread.Sleep(1000);
            var now = (_place, Time.Frame);
            if (now != seen) seconds = 0;
            seen = now;
        }
        Console.Error.WriteLine($"The tests hang {seen._place}: nothing has moved for {PatienceSeconds} seconds.");
        Environment.Exit(1);
    }
}
