using Xunit;

namespace Zanpari.Engine.Tests;

public sealed class DeviceTests
{
    [Theory]
    [InlineData("file:///etc/passwd")]
    [InlineData("xdg-open")]
    [InlineData("javascript:alert(1)")]
    [InlineData("")]
    public void Only_web_addresses_are_opened(string address) => Assert.False(Device.Browse(address));

    [Fact]
    public void What_a_killed_program_was_writing_is_removed_and_what_another_is_writing_stays()
    {
        var before = Device.DataFolder;
        Device.DataFolder = Directory.CreateTempSubdirectory().FullName;
        var killed = Path.Combine(Device.DataFolder, "a.1.new");
        var running = Path.Combine(Device.DataFolder, "a.2.new");
        File.WriteAllText(running, "");
        File.WriteAllText(killed, "");
        File.SetLastWriteTimeUtc(killed, DateTime.UtcNow.AddHours(-2));
        Preferences.Set("any", "value");
        Assert.Equal((false, true), (File.Exists(killed), File.Exists(running)));
        Device.DataFolder = before;
    }

    [Fact]
    public void A_change_of_focus_is_told_once_and_a_failing_listener_harms_nobody()
    {
        var window = new NoWindow();
        Loop.Start(window);
        var told = new List<bool>();
        var failures = 0;
        var before = Loop.Failed;
        Loop.Failed = _ => failures++;
        Device.FocusChanged += Fail;
        foreach (var focused in new[] { true, false, false, true })
        {
            window.Focused = focused;
            Loop.Tick(1 / 60.0);
        }
        Device.FocusChanged -= Fail;
        Loop.Failed = before;
        Assert.Equal([false, true], told);
        Assert.Equal(2, failures);

        void Fail(bool focused)
        {
            told.Add(focused);
            throw new InvalidOperationException();
        }
    }
}
