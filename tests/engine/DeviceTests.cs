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
    public void What_a_killed_program_was_writing_is_removed_and_what_others_write_stays()
    {
        var before = Device.DataFolder;
        Device.DataFolder = Directory.CreateTempSubdirectory().FullName;
        const string Killed = "preferences.json.1.new", Running = "preferences.json.2.new";
        string[] own = ["plan.2026.new", "plan.new", "preferences.json.my.new"];
        foreach (var name in own.Append(Killed)) Write(name, DateTime.UtcNow.AddHours(-2));
        Write(Running, DateTime.UtcNow);
        Preferences.Set("any", "value");
        Assert.Equivalent(own.Append(Running).Append("preferences.json"), Directory.GetFiles(Device.DataFolder).Select(Path.GetFileName),
            strict: true);
        Device.DataFolder = before;

        static void Write(string name, DateTime time)
        {
            var path = Path.Combine(Device.DataFolder, name);
            File.WriteAllText(path, "");
            File.SetLastWriteTimeUtc(path, time);
        }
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
