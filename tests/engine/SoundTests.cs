/*
 * Checks sound effects, the QOA decoder and the music source against a windowless backend whose
 * speaker only notes what reaches it. xUnit builds the class anew for each test, so the
 * constructor starts the loop on a fresh window and collects the names of heard sounds in an empty
 * list. Decoding is tested on real assets, without the speaker.
 */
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
    public void A_sound_that_is_heard_often_is_never_the_same_twice_in_a_row()
    {
        for (var i = 0; i < 40; i++)
        {
            // With 0.16 s per tick, the second pass comes too soon for the gap of 0.3 s and the
            // third, after 0.32 s, is let through: 20 of 40.
            Sounds.Play("event:/skill/ingame_units_common_skill", apart: 0.3);
            Loop.Tick(0.16);
        }
        Assert.Equal(20, _heard.Count);
        Assert.Equal(3, _heard.Distinct().Count());
        Assert.All(_heard.Zip(_heard.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
    }

    [Theory]
    [InlineData("event:/UI/click_btn")]
    [InlineData("quorrel_outgame")]
    public void A_sound_is_decoded_and_goes_round(string name)
    {
        var file = Assets.Bytes(name);
        var reader = new QoaReader(new AudioClip(name, file));
        var first = new short[reader.Length * reader.Channels];
        var second = new short[first.Length];
        reader.Read(first);
        // The second round is read in two uneven parts, so the reader has to start again after the
        // end and keep its place between calls.
        reader.Read(second.AsSpan(0, 1001));
        reader.Read(second.AsSpan(1001));
        Assert.Equal(first, second);
        // Each sample builds on those before it, so a single wrong one would soon make noise at full volume.
        Assert.InRange(first.Max(Math.Abs), 2000, 20000);

        Assert.Throws<AssetException>(() => new QoaReader(new AudioClip(name, file[..^1])));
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
        // A new clip silences the old tune at once and needs its own Play.
        Assert.Null(_window.Speaker.Tune);
        source.Play();
        source.Node.Destroy();
        source.Play();
        Assert.Null(_window.Speaker.Tune);
    }
}
