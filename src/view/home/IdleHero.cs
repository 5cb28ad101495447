using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The hero who beats the idle rewards out of a chest, on the home page and in their window.</summary>
internal static class IdleHero
{
    /// <summary>A player without a mythic hero sees the first of all heroes.</summary>
    public static void Show(SpritePlayer creature, Entity owner)
    {
        var heroes = HeroConfigCategory.Instance;
        var hero = heroes.Get(AfkRewardComponent.Instance.random_hero_id) ?? heroes.GetAll().Values.First();
        creature.Show(owner, hero.prefab_path);
    }

    public static void RestAfterStrikes(SpritePlayer creature) => creature.On("Finish", () => creature.Set("Idle", 0));

    public static void Strike(SpritePlayer creature, Animator chest)
    {
        creature.Set("Attack", 0);
        // Shown anew, the chest throws its sparks again.
        chest.Node.Active = false;
        chest.Node.Active = true;
        chest.SetBool("play", true);
    }
}
