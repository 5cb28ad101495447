/*
 * Drives one card through its reveal. UpdateView passes the hero to hero_tpl, Reset hides the card
 * and its effects, and RotateItem or ShowFace brings it out, turning or at once. RotateItem ends
 * in ShowFace, so both ways arrive at the same final state. The hero must be set before ShowFace,
 * which takes the rarity from hero_tpl.param.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A summoned hero's card, which turns from its back to its face. Legends and mythic heroes then shine.</summary>
[UIAlias]
public sealed class UIItemSummonRewardHeroTpl : Entity
{
    [Ref("Image_bg")] public Node image_bg;
    [Ref] public Node thing_hero;
    [Ref] public Node fx_flip;
    [Ref] public Node fx_rare;
    [Ref] public ImageSwapper image_glow;

    public UIThingHeroTpl hero_tpl;
}

public static class UIItemSummonRewardHeroTplSystem
{
    public static void Reset(this UIItemSummonRewardHeroTpl self) =>
        self.ui.gameobject.Active = self.fx_flip.Active = self.fx_rare.Active = false;

    public static Task UpdateView(this UIItemSummonRewardHeroTpl self, ThingHeroParam hero) =>
        self.hero_tpl.UpdateView(hero, add_param_count: false);

    public static void RotateItem(this UIItemSummonRewardHeroTpl self, CancellationToken token)
    {
        // The turn runs from -180 over -90 to 0 degrees in two equal halves. At -90 the card
        // stands edge on, so the back can be hidden there without a visible jump.
        const double Half = UICommonPoolRewardWindow.ROTATE_TIME / 2;
        var card = self.ui.gameobject;
        AudioComponent.Play(SoundType.outgame_hero_summon_reward_flip);
        self.image_bg.Active = true;
        card.LocalAngles = new Vector3(0, -180, 0);
        card.Active = true;
        card.TurnShortTo(new Vector3(0, -90, 0), Half).With(token).Then(() =>
        {
            self.image_bg.Active = false;
            card.TurnShortTo(Vector3.Zero, Half).With(token).Then(self.ShowFace);
        });
    }

    /// <summary>
    /// Sets angle, back and visibility itself, so it also works on a card that Reset has hidden and
    /// that never turned.
    /// </summary>
    public static void ShowFace(this UIItemSummonRewardHeroTpl self)
    {
        var card = self.ui.gameobject;
        var rare = HeroConfigCategory.Instance.Get(self.hero_tpl.param.cfg_id)!.rare;
        self.image_bg.Active = false;
        card.LocalAngles = Vector3.Zero;
        card.Active = true;
        self.image_glow.Swap((int)rare - 1);
        self.fx_flip.Active = true;
        // Relies on UnitRare rising with rarity, so that Legend and the values above it get the
        // extra effect.
        self.fx_rare.Active = rare >= UnitRare.Legend;
        // Its light belongs behind the other cards.
        if (rare >= UnitRare.Legend) card.MoveFirst();
    }
}

public sealed partial class UIItemSummonRewardHeroTplLifeCycle : ATutorialLifeCycle<UIItemSummonRewardHeroTpl>
{
    public override async Task AwakeAfterBinding(UIItemSummonRewardHeroTpl self) =>
        self.hero_tpl = await self.ui.AddTpl<UIThingHeroTpl>(self.thing_hero);
}
