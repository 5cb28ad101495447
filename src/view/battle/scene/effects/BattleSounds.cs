/*
 * Plays the battle's sounds as direct answers to model events, one handler per event. Each only
 * checks whose unit it is and hands a sound to AudioComponent; nothing is loaded or awaited.
 */
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

// The player hears his own side, and the monsters of both.

[EventOrder(60)]
public sealed class PlayAudio_UnitDead : SceneEvent<UnitDead>
{
    protected override void Show(UnitDead args)
    {
        // Without the check, a catch-up could play several boss deaths on top of each other.
        if (!Playback.IsHurrying && args.to_unit.monster?.monster_type == MonsterType.Boss)
            AudioComponent.Play(SoundType.ingame_boss_death);
    }
}

[EventOrder(80)]
public sealed class PlayAudio_UnitCreate : SceneEvent<UnitCreate>
{
    protected override void Show(UnitCreate args)
    {
        if (args.unit.monster?.monster_type == MonsterType.Boss) AudioComponent.Play(SoundType.ingame_boss_appear);
    }
}

[EventOrder(30)]
public sealed class PlayAudio_SellHero : SceneEvent<SellHero>
{
    protected override void Show(SellHero args)
    {
        if (!args.player.is_mirror) AudioComponent.Play(SoundType.ingame_ui_selling);
    }
}

public sealed class PlayAudio_MergeHero : SceneEvent<MergeHero>
{
    protected override void Show(MergeHero args)
    {
        // A unit without a hero passes this test too; only a hero of the mirror side is silent.
        if (args.unit.hero is not { is_mirror: true }) AudioComponent.Play(SoundType.ingame_ui_merge);
    }
}

public sealed class PlayAudio_UnitReleaseSkill : SceneEvent<UnitReleaseSkill>
{
    protected override void Show(UnitReleaseSkill args)
    {
        // The sound comes with the event, and monsters pass as well, since they have no hero.
        if (args.unit.hero is not { is_mirror: true }) AudioComponent.Play(args.sound);
    }
}

public sealed class PlayAudio_BaseballKidUpgradeStateChange : SceneEvent<BaseballKidUpgradeStateChange>
{
    protected override void Show(BaseballKidUpgradeStateChange args)
    {
        // Stricter than the tests above: a missing unit or hero also ends it here.
        if (args.unit?.hero is not { is_mirror: false }) return;
        if (args.state == BaseballKidUpgradeState.Success) AudioComponent.Play(SoundType.ingame_myth_glimwing_reinforce_success);
        // Any other state makes no sound.
        if (args.state == BaseballKidUpgradeState.Fail) AudioComponent.Play(SoundType.ingame_myth_glimwing_reinforce_fail);
    }
}
