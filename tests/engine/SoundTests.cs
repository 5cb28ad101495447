using Xunit;

namespace Zanpari.Engine.Tests;

public sealed class SoundTests
{
    private readonly NoWindow _window = new();
    private readonly List<string> _heard = [];

    public SoundTests()
    {
        Loop.Start(_window);
        _window.Speaker.Heard = _heard.Add;
    }

    [Fact]
    public void Known_events_are_heard_and_unknown_ones_are_silence()
    {
        Sounds.Play("event:/UI/click_btn");
        Sounds.Play("event:/UI/nothing");
        Sounds.Play("coin");
        Assert.Equal(["event:/UI/click_btn"], _heard);

        Sounds.SetParameter("sfx_mute", 0);
        Sounds.SetParameter("other", 1);
        Assert.Equal(0, _window.Speaker.Volume);
    }

    [Fact]
    public void A_new_tune_waits_for_its_start_and_ends_with_its_node()
    {
        var source = new Node("music").Add<AudioSource>();
        source.Clip = new AudioClip("home", []);
        Assert.Null(_window.Speaker.Tune);
        source.Play();
        source.Mute = true;
        Assert.Equal(("home", 0), (_window.Speaker.Tune, _window.Speaker.TuneVolume));

        source.Clip = new AudioClip("battle", []);
        Assert.Null(_window.Speaker.Tune);
        source.Play();
        source.Node.Destroy();
        source.Play();
        Assert.Null(_window.Speaker.Tune);
    }
}
