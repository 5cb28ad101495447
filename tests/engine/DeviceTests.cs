/*
 * Tests what the engine asks of the device: opening addresses, keeping preferences in files, and
 * telling of focus. DataFolder, Loop.Failed and FocusChanged are static, so a test that changes
 * one of them puts it back at its end. The preferences are tested through real files in a
 * temporary folder.
 */
using System.Text;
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
        // These resemble the name of a half-written file without having a number in the place of
        // one, so they stay although they are old.
        string[] own = ["plan.2026.new", "plan.new", "preferences.json.my.new"];
        foreach (var name in own.Append(Killed)) Write(name, DateTime.UtcNow.AddHours(-2));
        Write(Running, DateTime.UtcNow);
        // Saving is what sets off the cleaning.
        Preferences.Set("any", "value");
        // Compares without regard to order, and strictly, so that a file too many fails as well.
        Assert.Equivalent(own.Append(Running).Append("preferences.json"), Directory.GetFiles(Device.DataFolder).Select(Path.GetFileName),
            strict: true);
        Device.DataFolder = before;

        static void Write(string name, DateTime time)
        {
            var path = Path.Combine(Device.DataFolder, name);
            File.WriteAllText(path, "");
            // Comes after the writing, which would set the time to now.
            File.SetLastWriteTimeUtc(path, time);
        }
    }

    [Fact]
    public void One_flipped_bit_in_the_preferences_costs_no_more_than_one_of_them()
    {
        var (before, failed) = (Device.DataFolder, Loop.Failed);
        // Keeps the reports about damaged files quiet.
        Loop.Failed = _ => { };
        Device.DataFolder = Directory.CreateTempSubdirectory().FullName;
        (string Name, string Value)[] all = [("LocalAccount", "4c970562b21e"), ("Sound", "0.5"), ("results", """[{"id":"2b"}]""")];
        foreach (var (name, value) in all) Preferences.Set(name, value);
        var file = File.ReadAllBytes(Path.Combine(Device.DataFolder, "preferences.json"));
        var folder = Device.DataFolder;
        for (var bit = 0; bit < file.Length * 8; bit++)
        {
            var damaged = file.ToArray();
            // Bit 19, for example, is in byte 19 / 8 = 2 with the mask 1 << 3 = 8.
            damaged[bit / 8] ^= (byte)(1 << bit % 8);
            // Nothing here creates the folder, so the write below relies on DataFolder having done
            // so.
            Device.DataFolder = Path.Combine(folder, $"{bit}");
            File.WriteAllBytes(Path.Combine(Device.DataFolder, "preferences.json"), damaged);
            // Looks twice, because the first start may itself write to the folder and must not
            // lose more by it.
            for (var starts = 0; starts < 2; starts++)
            {
                // No value is empty, so a missing entry counts as lost just as a changed one does.
                var lost = all.Where(one => Preferences.Get(one.Name, "") != one.Value).ToList();
                Assert.True(lost.Count <= 1, $"{Encoding.Latin1.GetString(damaged)} has lost {string.Join(", ", lost)}");
                // Another folder in between, and the file is read again, as at the next start.
                Device.DataFolder = folder;
                Assert.True(Preferences.Has(all[0].Name));
                Device.DataFolder = Path.Combine(folder, $"{bit}");
            }
        }
        (Device.DataFolder, Loop.Failed) = (before, failed);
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
        // The window counts as focused from the start. The first true and the second false are no
        // changes, which leaves two calls.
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
            // Thrown after noting the call: the loop has to pass it to Failed and go on to the
            // next change.
            throw new InvalidOperationException();
        }
    }
}
