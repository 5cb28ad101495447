using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The roulette of a gamble, in a slot or over the whole screen. Its waits end a little before its motions.</summary>
[UIAlias]
public sealed class GambleAnimControl : Entity
{
    [Ref] public Image icon_success;
    [Ref("Fx_UI_RareRoulette_Start")] public Node fx_ui_rareroulette_start;
    [Ref("fx_UI_Gamble_Blue")] public Node fx_ui_gamble_blue;
    [Ref("fx_UI_Gamble_Purple")] public Node fx_ui_gamble_purple;
    [Ref("fx_UI_Gamble_Orange")] public Node fx_ui_gamble_orange;

    public Animator animator => this.ui.gameobject.Get<Animator>()!;
}

public static class GambleAnimControlSystem
{
    private const int EndsEarly = 600;

    public static void Init(this GambleAnimControl self)
    {
        self.fx_ui_rareroulette_start.Active = false;
        self.animator.Play("Idle");
    }

    /// <summary>Ends on a hero. With <paramref name="artifact"/> it is the lesser one that consoles for a lost gamble.</summary>
    public static async Task PlaySuccess(this GambleAnimControl self, UnitRare rare, int hero_id, bool artifact = false)
    {
        var hero = HeroConfigCategory.Instance.Get(hero_id)!;
        self.icon_success.Show(self, hero.GetDressedAvatar());
        self.fx_ui_gamble_blue.Active = hero.rare == UnitRare.Uncommon;
        self.fx_ui_gamble_purple.Active = hero.rare == UnitRare.Rare;
        self.fx_ui_gamble_orange.Active = hero.rare == UnitRare.Legend;
        if (!await self._PlayAnimation(artifact ? "Relic" : "Success")) return;
        if (rare == UnitRare.Uncommon) AudioComponent.Play(SoundType.ingame_gamble_roulette_rare_success);
        if (rare == UnitRare.Rare) AudioComponent.Play(SoundType.ingame_gamble_roulette_hero_success);
        if (rare != UnitRare.Legend) return;
        AudioComponent.Play(SoundType.ingame_gamble_roulette_legend_success);
        AudioComponent.Play(SoundType.ingame_gamble_roulette_legend_success_vox);
    }

    public static async Task PlayFail(this GambleAnimControl self)
    {
        if (await self._PlayAnimation("Failed")) AudioComponent.Play(SoundType.ingame_gamble_roulette_fail);
    }

    /// <summary>A hero's portrait in the skin that the account has given it.</summary>
    public static string GetDressedAvatar(this HeroConfig hero) =>
        hero.GetAvatarPath(HeroComponent.Instance.GetHeroSkin(hero.id));

    private static Task<bool> _PlayAnimation(this GambleAnimControl self, string state)
    {
        self.fx_ui_rareroulette_start.Active = true;
        self.animator.Play(state);
        return self.ui.Stays((int)MathF.Ceiling(self.animator.Length * 1000) - EndsEarly);
    }
}

public sealed partial class GambleAnimControlLifeCycle : ATutorialLifeCycle<GambleAnimControl>;
