/*
 * Checks how settings survive in a binary file, why_you_care.dat, inside a temporary folder made
 * for each test. Start plays the game's restart: it drops the LocalDataComponent and adds a new
 * one that has to read the file again, so what is set before a Start and read after it has gone
 * through the disk. The file is an 8-byte header with the widths of key and value, then records of
 * that size. Tests damage those bytes, hold the file, or start a second process through
 * StartPlayer that saves until it is killed. Where no component exists, LocalData falls back on
 * the preferences.
 */
using System.Diagnostics;
using System.Text;
using Xunit;
using Zanpari.Engine;
using Zanpari.EventType;

namespace Zanpari.Framework.Tests;

public sealed class LocalDataTests : World
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly string _file;
    private LocalDataComponent _data = null!;

    public LocalDataTests()
    {
        Device.DataFolder = _folder;
        _file = Path.Combine(_folder, "why_you_care.dat");
    }

    public override void Dispose()
    {
        // Instance is static and would outlast the test; the tests of the preferences need it to
        // be null.
        LocalDataComponent.Instance = null;
        base.Dispose();
    }

    /// <summary>
    /// Must run before _data is used. The first call in a test finds no component to remove; later
    /// ones force the file to be read again.
    /// </summary>
    private void Start()
    {
        Game.Scene.RemoveComponent<LocalDataComponent>();
        _data = Game.Scene.AddComponent<LocalDataComponent, LocalDataComponentConfig>(new("why_you_care.dat"));
    }

    [Fact]
    public void Settings_are_there_again_after_a_restart()
    {
        Start();
        // Two little-endian numbers, 64 and 256: the bytes 00 01 00 00 are 256. A new file holds
        // only this header.
        Assert.Equal("4000000000010000", File.ReadAllBytes(_file).ToHex());

        // Asking for an absent key with a default also stores the default, which is why a record
        // is in the file on the next line.
        Assert.True(_data.GetValue("Music", true));
        var record = File.ReadAllBytes(_file)[8..];
        Assert.Equal(320, record.Length);
        // The key fills 64 bytes and the value 256, both padded with zeros: 5 + 59 and 1 + 255,
        // together 320. True is stored as "1".
        Assert.Equal("Music" + new string('\0', 59) + "1" + new string('\0', 255), Encoding.UTF8.GetString(record));

        _data.SetValue("Music", false);
        // Keys differ by case: "music" must not overwrite "Music".
        _data.SetValue("music", -12);
        _data.SetValue("伤害", "高");
        _data.SetValue("level", 0.25f);
        _data.SetValue("time", long.MaxValue);
        // The form with three arguments joins the first two into one key, read below as "7_skin".
        _data.SetValue("7", "skin", "1|2");
        Start();
        Assert.False(_data.GetValue("Music", true));
        Assert.Equal(-12, _data.GetValue("music", 0));
        Assert.Equal("高", _data.GetValue("伤害", ""));
        Assert.Equal(0.25f, _data.GetValue("level", 0f));
        Assert.Equal(long.MaxValue, _data.GetValue("time", 0L));
        Assert.Equal("1|2", _data.GetValue("7_skin", ""));
        Assert.Empty(Logged.Errors);
    }

    [Fact]
    public void Another_program_that_holds_the_file_for_a_moment_harms_nothing()
    {
        Start();
        _data.SetValue("Music", false);
        // Start has to wait until the file is free. If it took the held file for a damaged one,
        // the setting would be gone and an error logged.
        WhileHeld(Start);
        Assert.False(_data.GetValue("Music", true));
        // On Windows nobody can replace a file that is held.
        WhileHeld(() => _data.SetValue("level", 3));
        // Reads from disk again, to show that the value set during the hold was written and not
        // only kept in memory.
        Start();
        Assert.Equal(3, _data.GetValue("level", 0));
        Assert.Empty(Logged.Errors);

        // Opens the file without sharing, runs the step while a thread lets go after about 30 ms,
        // then joins the thread so that no hold reaches into the next step.
        void WhileHeld(Action step)
        {
            using var holder = new FileStream(_file, FileMode.Open, FileAccess.Read, FileShare.None);
            var release = new Thread(() =>
            {
                Thread.Sleep(30);
                holder.Dispose();
            });
            release.Start();
            step();
            release.Join();
        }
    }

    [Fact]
    public void Full_fields_are_read_and_longer_ones_refused()
    {
        Start();
        // Exactly as wide as the fields, so no zero byte marks the end of either text.
        var (key, value) = (new string('k', 64), new string('v', 256));
        _data.SetValue(key, value);
        Assert.Throws<ArgumentException>(() => _data.SetValue(key, value + "v"));
        Assert.Throws<ArgumentException>(() => _data.SetValue(key + "k", value));

        // A second record behind the full one shows that the reader stops at the width of the
        // field and finds the next record in its place.
        _data.SetValue("Sound", true);
        Start();
        Assert.Equal(value, _data.GetValue(key, ""));
        Assert.True(_data.GetValue("Sound", false));
    }

    /// <summary>
    /// The forms with an out parameter return false and still set it: int.MinValue, float.MinValue,
    /// an empty string or false.
    /// </summary>
    [Fact]
    public void An_absent_key_answers_the_lowest_value_of_its_type()
    {
        Start();
        Assert.False(_data.GetValue("none", out int whole));
        Assert.False(_data.GetValue("none", out float real));
        Assert.False(_data.GetValue("none", out string text));
        Assert.False(_data.GetValue("none", out bool on));
        Assert.Equal((int.MinValue, float.MinValue, "", false), (whole, real, text, on));
    }

    [Fact]
    public void A_value_that_cant_be_read_counts_as_absent()
    {
        Start();
        _data.SetValue("language", "x2");
        // Readable digits, but too large for an int, so reading them as one fails like text does.
        _data.SetValue("day", $"{long.MaxValue}");
        Assert.False(_data.GetValue("language", out float _));
        Assert.False(_data.GetValue("day", out int _));
        // The default takes the place of the unreadable "x2" in the store, so the next line finds
        // 10.
        Assert.Equal(10, _data.GetValue("language", 10));
        Assert.True(_data.GetValue("language", out int stored));
        Assert.Equal(10, stored);

        LocalDataComponent.Instance = null;
        LocalPrefsWrapper.SetValue("language", "x2");
        Assert.Equal(10, LocalPrefsWrapper.GetValue("language", 10));
    }

    /// <summary>
    /// The third case is well formed, with widths 4 and 4 and the record "a" = "1", yet fields
    /// narrower than 64 and 256 are refused. The last has a key width of 0x40000040 and no records,
    /// so the length of the file can't give it away.
    /// </summary>
    [Theory]
    [InlineData("", "no header")]
    [InlineData("0000000000000000", "fields without width")]
    [InlineData("0400000004000000" + "6100000031000000", "narrow fields")]
    [InlineData("4000004000010000", "one flipped bit in the header of an empty file")]
    public void A_damaged_file_is_kept_aside_and_the_game_starts_clean(string content, string damage)
    {
        File.WriteAllBytes(_file, content.HexToBytes());
        Start();
        Assert.Single(Logged.Errors);
        Assert.Equal(content, File.ReadAllBytes(_file + ".damaged").ToHex());
        // Nothing is taken over from the damaged file, not even the "a" of the narrow one. The
        // second argument only names the case when the check fails.
        Assert.False(_data.GetValue("a", out string _), damage);

        _data.SetValue("Music", false);
        // The file written after the damage must be sound: this restart adds no second error.
        Start();
        Assert.False(_data.GetValue("Music", true));
        Assert.Single(Logged.Errors);
    }

    [Fact]
    public void A_file_with_a_key_twice_or_without_text_is_kept_aside()
    {
        Start();
        _data.SetValue("a", 1);
        var file = File.ReadAllBytes(_file);
        // A sound header and a record of the right length, but 0xff occurs nowhere in UTF-8. Only
        // the text itself shows the damage.
        byte[] noise = [.. file[..8], .. Enumerable.Repeat((byte)0xff, 320)];
        foreach (var damaged in new[] { [.. file, .. file[8..]], noise })
        {
            File.WriteAllBytes(_file, damaged);
            Start();
            // In the second round this also shows that a newer damaged file replaces the one kept
            // before.
            Assert.Equal(damaged, File.ReadAllBytes(_file + ".damaged"));
            _data.SetValue("b", 1);
        }
        Assert.Equal(2, Logged.Errors.Count);
    }

    [Fact]
    public void No_flipped_bit_in_the_header_is_taken_for_other_widths()
    {
        foreach (var count in new[] { 1, 6, 7, 9, 11 })
        {
            Start();
            _data.SetValue($"{count}", count);
            var file = File.ReadAllBytes(_file);
            for (var bit = 0; bit < 64; bit++)
            {
                Logged.Errors.Clear();
                // Flips one bit, and the same line after the write flips it back, so the array
                // stays sound for the next round. Bit 13, for example, is mask 32 in byte 1.
                file[bit / 8] ^= (byte)(1 << bit % 8);
                File.WriteAllBytes(_file, file);
                file[bit / 8] ^= (byte)(1 << bit % 8);
                Start();
                Assert.True(Logged.Errors.Count == 1, $"{count} settings, bit {bit}");
                // Only a fresh header is left, so no record was read with wrong widths.
                Assert.Equal(8, new FileInfo(_file).Length);
            }
            // Puts the sound file back for the Start of the next round.
            File.WriteAllBytes(_file, file);
        }
    }

    [Fact]
    public void Wider_fields_are_read_and_stay_as_they_are()
    {
        // One record with a key of 128 bytes and a value of 300. 300 doesn't fit into one byte:
        // 300 & 255 = 44 and 300 >> 8 = 1, and 256 + 44 = 300.
        var file = new byte[8 + 128 + 300];
        (file[0], file[4], file[5], file[8], file[8 + 128]) = (128, 300 & 255, 300 >> 8, (byte)'a', (byte)'1');
        File.WriteAllBytes(_file, file);
        Start();
        Assert.Equal(1, _data.GetValue("a", 0));
        // 300 characters would be too long for a new file, but the widths in the header count. Two
        // records of 428 bytes show that they were kept.
        _data.SetValue("b", new string('v', 300));
        Assert.Equal(8 + 2 * 428, new FileInfo(_file).Length);
    }

    [Fact]
    public void What_is_saved_outlives_a_kill_at_any_moment()
    {
        for (var kill = 0; kill < 2; kill++)
        {
            using var process = StartPlayer();
            var saved = 0;
            // Goes on after the kill until the output ends, so numbers still in the pipe count
            // too. Lines of the test runner that aren't numbers are passed over.
            while (process.StandardOutput.ReadLine() is { } line)
            {
                if (int.TryParse(line, out var number)) saved = number;
                if (saved == 100 + kill) process.Kill();
            }

            Start();
            // The player saves a number before it prints it, so the file may be one ahead of the
            // last line read, but never behind it.
            Assert.InRange(_data.GetValue("last", 0), saved, saved + 1);
            Assert.Equal(new string('v', 256), _data.GetValue("49", ""));
            Assert.Empty(Logged.Errors);
        }
    }

    [Fact]
    public void A_game_that_was_started_twice_saves_twice_at_once()
    {
        using var other = StartPlayer();
        // The first number means that the other process has its 50 settings behind it and is now
        // saving without pause.
        while (!int.TryParse(other.StandardOutput.ReadLine(), out _)) { }
        Start();
        // Both processes now write the same file. Only the absence of errors is checked, not whose
        // values remain.
        for (var i = 0; i < 200; i++) _data.SetValue("own", i);
        other.Kill();
        Assert.Empty(Logged.Errors);
    }

    /// <summary>
    /// Runs this same test program again with Saves_until_it_is_killed as its only test, and hands
    /// it the folder in an environment variable.
    /// </summary>
    private Process StartPlayer()
    {
        var player = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true };
        player.Environment["ZANPARI_KILLED_PLAYER"] = _folder;
        var method = $"{typeof(LocalDataTests).FullName}.{nameof(Saves_until_it_is_killed)}";
        foreach (var argument in new[] { "-explicit", "only", "-method", method })
            player.ArgumentList.Add(argument);
        return Process.Start(player)!;
    }

    /// <summary>
    /// Explicit keeps it out of a normal run. Without the variable it returns at once, since the
    /// loop below has no end of its own.
    /// </summary>
    [Fact(Explicit = true)]
    public void Saves_until_it_is_killed()
    {
        if (Environment.GetEnvironmentVariable("ZANPARI_KILLED_PLAYER") is not { } folder) return;
        Device.DataFolder = folder;
        Start();
        for (var i = 0; i < 50; i++) _data.SetValue($"{i}", new string('v', 256));
        // AutoFlush sends each number off at once. Held in a buffer, the numbers would lag behind
        // the file and break the range that the parent checks.
        using var output = new StreamWriter(Console.OpenStandardOutput()) { AutoFlush = true };
        for (var i = 1; ; i++)
        {
            _data.SetValue("last", i);
            output.WriteLine(i);
        }
    }

    [Fact]
    public void Without_the_file_settings_go_to_the_preferences()
    {
        // No Start here, so there is no component. False means that nothing is stored, while the
        // true comes from LocalData's own default for Music.
        Assert.False(LocalData.GetValue(LocalDataKey.Music, out bool music));
        Assert.True(music);
        LocalData.SetValue(LocalDataKey.Music, false);
        LocalData.SetValue(LocalDataKey.LoginDay, 12);

        // The preferences belong to the data folder: another folder knows nothing of the 12, and
        // going back brings it up again.
        Device.DataFolder = Directory.CreateDirectory(Path.Combine(_folder, "other")).FullName;
        Assert.False(LocalData.GetValue(LocalDataKey.LoginDay, out int _));
        Device.DataFolder = _folder;
        Assert.False(LocalData.GetValue(LocalDataKey.Music, true));
        Assert.Equal(12, LocalData.GetValue(LocalDataKey.LoginDay, 0));
    }

    /// <summary>Players' devices know the settings by these names. A new one comes to the end of the list.</summary>
    [Fact]
    public void No_setting_loses_the_name_under_which_it_is_stored() => Assert.Equal(
        [
            "Language", "Volume", "HeroSortQuality", "HeroSortLevel", "Music", "Sound", "Shake", "Hud", "AdventureSelectedCfgId",
            "LastLoginTime", "DurationGiftLastPopTime", "NewSkin", "SDKTutorialFinishEvent", "NewChargeLastPopTime", "LoginDay",
            "TotalLoginNum", "ActiveDays", "LoginAgreement", "FinishAgreement", "LostWish",
        ],
        Enum.GetNames<LocalDataKey>());

    [Fact]
    public void An_accounts_settings_follow_its_id()
    {
        Start();
        Game.EventSystem.PublishSync(new UserUIDChanged("7"));
        LocalData.SetUIDValue(LocalDataKey.NewSkin, "1|2");
        LocalData.SetValue(LocalDataKey.NewSkin, "everybody's");
        Game.EventSystem.PublishSync(new UserUIDChanged("8"));

        // Account 8 sees neither the value of account 7 nor the one without an id. The id is part
        // of the stored key, as "7_NewSkin" shows.
        Assert.False(LocalData.GetUIDValue(LocalDataKey.NewSkin, out string _));
        Assert.Equal("1|2", _data.GetValue("7_NewSkin", ""));
        // Takes the id away again, so that no account is left set for later tests.
        Game.EventSystem.PublishSync(new UserUIDChanged(null));
    }
}
