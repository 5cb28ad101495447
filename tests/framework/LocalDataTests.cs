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
        LocalDataComponent.Instance = null;
        base.Dispose();
    }

    private void Start()
    {
        Game.Scene.RemoveComponent<LocalDataComponent>();
        _data = Game.Scene.AddComponent<LocalDataComponent, LocalDataComponentConfig>(new("why_you_care.dat"));
    }

    [Fact]
    public void Settings_are_there_again_after_a_restart()
    {
        Start();
        Assert.Equal("4000000000010000", File.ReadAllBytes(_file).ToHex());

        Assert.True(_data.GetValue("Music", true));
        var record = File.ReadAllBytes(_file)[8..];
        Assert.Equal(320, record.Length);
        Assert.Equal("Music" + new string('\0', 59) + "1" + new string('\0', 255), Encoding.UTF8.GetString(record));

        _data.SetValue("Music", false);
        _data.SetValue("music", -12);
        _data.SetValue("伤害", "高");
        _data.SetValue("level", 0.25f);
        _data.SetValue("time", long.MaxValue);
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
    public void Full_fields_are_read_and_longer_ones_refused()
    {
        Start();
        var (key, value) = (new string('k', 64), new string('v', 256));
        _data.SetValue(key, value);
        Assert.Throws<ArgumentException>(() => _data.SetValue(key, value + "v"));
        Assert.Throws<ArgumentException>(() => _data.SetValue(key + "k", value));

        _data.SetValue("Sound", true);
        Start();
        Assert.Equal(value, _data.GetValue(key, ""));
        Assert.True(_data.GetValue("Sound", false));
    }

    [Fact]
    public void An_absent_key_answers_the_lowest_value_of_its_type()
    {
        Start();
        Assert.False(_data.GetValue("none", out int whole));
        Assert.False(_data.GetValue("none", out float real));
        Assert.False(_data.GetValue("none", out string text));
        Assert.False(_data.GetValue("none", out bool on));
        Assert.Equal((int.MinValue, float.MinValue, "", false), (whole, real, text, on));

        _data.SetValue("none", "abc");
        Assert.Throws<FormatException>(() => _data.GetValue("none", out whole));
    }

    [Theory]
    [InlineData("", "no header")]
    [InlineData("0000000000000000", "fields without width")]
    [InlineData("0100000001000000" + "6131" + "6132", "a key twice")]
    public void A_damaged_file_is_kept_aside_and_the_game_starts_clean(string content, string damage)
    {
        File.WriteAllBytes(_file, content.HexToBytes());
        Start();
        Assert.Single(Logged.Errors);
        Assert.Equal(content, File.ReadAllBytes(_file + ".damaged").ToHex());
        Assert.False(_data.GetValue("a", out string _), damage);

        _data.SetValue("Music", false);
        Start();
        Assert.False(_data.GetValue("Music", true));
        Assert.Single(Logged.Errors);
    }

    [Fact]
    public void What_is_saved_outlives_a_kill_at_any_moment()
    {
        for (var kill = 0; kill < 2; kill++)
        {
            var player = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true };
            player.Environment["ZANPARI_KILLED_PLAYER"] = _folder;
            var method = $"{typeof(LocalDataTests).FullName}.{nameof(Saves_until_it_is_killed)}";
            foreach (var argument in new[] { "-explicit", "only", "-method", method })
                player.ArgumentList.Add(argument);
            using var process = Process.Start(player)!;
            var saved = 0;
            while (process.StandardOutput.ReadLine() is { } line)
            {
                if (int.TryParse(line, out var number)) saved = number;
                if (saved == 100 + kill) process.Kill();
            }

            Start();
            Assert.InRange(_data.GetValue("last", 0), saved, saved + 1);
            Assert.Equal(new string('v', 256), _data.GetValue("49", ""));
            Assert.Empty(Logged.Errors);
        }
    }

    [Fact(Explicit = true)]
    public void Saves_until_it_is_killed()
    {
        if (Environment.GetEnvironmentVariable("ZANPARI_KILLED_PLAYER") is not { } folder) return;
        Device.DataFolder = folder;
        Start();
        for (var i = 0; i < 50; i++) _data.SetValue($"{i}", new string('v', 256));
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
        Assert.False(LocalData.GetValue(LocalDataKey.Music, out bool music));
        Assert.True(music);
        LocalData.SetValue(LocalDataKey.Music, false);
        LocalData.SetValue(LocalDataKey.LoginDay, 12);

        Device.DataFolder = Directory.CreateDirectory(Path.Combine(_folder, "other")).FullName;
        Assert.False(LocalData.GetValue(LocalDataKey.LoginDay, out int _));
        Device.DataFolder = _folder;
        Assert.False(LocalData.GetValue(LocalDataKey.Music, true));
        Assert.Equal(12, LocalData.GetValue(LocalDataKey.LoginDay, 0));
    }

    [Fact]
    public void An_accounts_settings_follow_its_id()
    {
        Start();
        Game.EventSystem.PublishSync(new UserUIDChanged("7"));
        LocalData.SetUIDValue(LocalDataKey.NewSkin, "1|2");
        LocalData.SetValue(LocalDataKey.NewSkin, "everybody's");
        Game.EventSystem.PublishSync(new UserUIDChanged("8"));

        Assert.False(LocalData.GetUIDValue(LocalDataKey.NewSkin, out string _));
        Assert.Equal("1|2", _data.GetValue("7_NewSkin", ""));
        Game.EventSystem.PublishSync(new UserUIDChanged(null));
    }
}
