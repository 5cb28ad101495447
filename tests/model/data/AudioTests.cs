/*
 * Drives AudioComponent against a silent speaker that reports the name of each sound event to
 * _heard and exposes the current tune and both volumes. The constructor hooks up the speaker and
 * prepares folder and assets before it adds the component.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.Model.Tests;

public sealed class AudioTests : World
{
    private readonly Silence _speaker;
    private readonly List<string> _heard = [];

    public AudioTests()
    {
        _speaker = Machine.Speaker;
        _speaker.Heard = _heard.Add;
        // The switches are saved to disk, so a new folder keeps the choices of one test out of the
        // next.
        Device.DataFolder = Directory.CreateTempSubdirectory().FullName;
        UseAssets();
        Game.Scene.AddComponent<AudioComponent>();
    }

    [Fact]
    public void Sounds_are_heard_by_their_event()
    {
        AudioComponent.Play(SoundType.click_btn);
        AudioComponent.Play(SoundType.None);
        // While the battle catches up, its sounds are dropped. The hook is static and has to be
        // set back, or it would silence later tests.
        AudioComponent.battle_catches_up = static () => true;
        AudioComponent.Play(SoundType.ingame_mob_death);
        AudioComponent.battle_catches_up = static () => false;
        Assert.Equal(["event:/UI/click_btn"], _heard);
    }

    [Fact]
    public void A_crowd_is_no_machine_gun_but_every_tap_is_heard()
    {
        for (var i = 0; i < 10; i++)
        {
            AudioComponent.Play(SoundType.ingame_units_throw_hit);
            AudioComponent.Play(SoundType.click_btn);
            Play(0.1f);
        }
        // Ten rounds of 0.1 seconds make about one second. Repeated hits are thinned out to 3 or 4
        // in that time, while clicks are not.
        Assert.Equal(10, _heard.Count(static name => name.EndsWith("click_btn")));
        Assert.InRange(_heard.Count(static name => name.Contains("throw_hit")), 3, 4);
    }

    [Fact]
    public void The_last_chosen_tune_is_heard()
    {
        AudioComponent.PlayBgm(BgmType.quorrel_outgame);
        AudioComponent.PlayBgm(BgmType.None);
        // BgmType.None leaves the running tune alone.
        Assert.Equal("quorrel_outgame", _speaker.Tune);

        // The second choice comes while the first still loads.
        Assets.Package.Made = static name =>
        {
            if (name == "outgame_recruit") AudioComponent.PlayBgm(BgmType.quorrelan_ingame_default);
            return new AudioClip(name, []);
        };
        AudioComponent.PlayBgm(BgmType.outgame_recruit);
        // The recruit tune finishes loading after the newer choice was made and must not replace
        // it.
        Assert.Equal("quorrelan_ingame_default", _speaker.Tune);
    }

    [Fact]
    public void The_switches_are_kept()
    {
        Assert.Equal((1, 1), (_speaker.Volume, _speaker.TuneVolume));
        AudioComponent.enable_bgm = false;
        AudioComponent.enable_effect = false;
        AudioComponent.PlayBgm(BgmType.quorrel_outgame);
        // A tune chosen while music is off is still started, at volume 0.
        Assert.Equal((0, 0, "quorrel_outgame"), (_speaker.Volume, _speaker.TuneVolume, _speaker.Tune));

        Game.Scene.RemoveComponent<AudioComponent>();
        Assert.Null(_speaker.Tune);
        // Raised by hand, so that the zeros below can only come from the saved switches.
        _speaker.Volume = 1;
        _speaker.TuneVolume = 1;
        Game.Scene.AddComponent<AudioComponent>();
        Assert.Equal((0, 0), (_speaker.Volume, _speaker.TuneVolume));
        // The fallback is true, so false proves that a value was stored.
        Assert.False(LocalData.GetValue(LocalDataKey.Music, true));
    }
}
