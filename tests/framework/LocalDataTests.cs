using System.Text;
using Xunit;
using Zanpari.Engine;
using Zanpari.EventType;

namespace Zanpari.Framework.Tests;

public sealed class LocalDataTests : World
{
    private readonly string _folder = Directory.CreateTempSubdirectory("zanpari-").FullName;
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
        Directory.Delete(_folder, true);
    }

    private void Start()
    {
        Game.Scene.RemoveComponent<LocalDataComponent>();
        _data = Game.Scene.AddComponent<LocalDataComponent, LocalDataComponentConfig>(new("why_you_care.dat"));
    }

    [Fact]
    public void SettingsAreThereAgainAfterARestart()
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
    public void FullFieldsAreReadAndLongerOnesRefused()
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
    public void AnAbsentKeyAnswersTheLowestValueOfItsType()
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
    public void ADamagedFileIsKeptAsideAndTheGameStartsClean(string content, string damage)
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
    public void WhoeverReadsDuringASaveFindsTheWholeFile()
    {
        Start();
        _data.SetValue("first", "kept");
        using var done = new CancellationTokenSource();
        var reading = Task.Run(() =>
        {
            var reads = 0;
            for (; reads == 0 || !done.IsCancellationRequested; reads++)
            {
                var file = Encoding.UTF8.GetString(File.ReadAllBytes(_file));
                Assert.Equal(8 + 320 * ((file.Length - 8) / 320), file.Length);
                Assert.Equal("kept", file[72..76]);
                if (file.Length > 8 + 320)
                    Assert.Single(file[(8 + 320 + 64)..].Distinct());
            }
            return reads;
        });
        for (var i = 0; i < 300; i++)
            _data.SetValue("second", new string((char)('a' + i % 26), 256));
        done.Cancel();
        Assert.True(reading.Result > 0);
    }

    [Fact]
    public void WithoutTheFileSettingsGoToThePreferences()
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
    public void AnAccountsSettingsFollowItsId()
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
