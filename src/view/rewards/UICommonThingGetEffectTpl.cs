/*
 * Sends one burst of icons to a counter and bumps that counter on arrival. InitEffect places the
 * particles' target and loads the icon before the burst is shown; AfterShow then starts Arrive,
 * which waits for the flight. Both ask UICommonThingGetEffectWidget for the counter, since it may
 * come or go in between, and config carries the effect type from one to the other.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One burst of icons that gathers in a counter.</summary>
[UIAlias]
public sealed class UICommonThingGetEffectTpl : Entity
{
    [Ref("particle_img")] public Particles ps_money_particle;
    [Ref] public Node ui_target;

    public ThingGetEffectConfig config;

    /// <param name="fallback">Where the icons go while no counter of the item is shown.</param>
    public sealed record OpenParam(ThingGetEffectConfig config, Node fallback) : IUIParam;
}

public static class UICommonThingGetEffectTplSystem
{
    public static async Task InitEffect(this UICommonThingGetEffectTpl self, UICommonThingGetEffectTpl.OpenParam param)
    {
        var config = self.config = param.config;
        var destination = UICommonThingGetEffectWidget.GetTypeDestination(config.effect_type) ?? param.fallback;
        // The counter can have another parent, so its position goes through screen coordinates
        // into the space of the target's own parent.
        self.ui_target.LocalPosition = new Vector3(self.ui_target.Parent!.FromScreen(destination.ScreenPoint()), 0);
        var particles = self.ps_money_particle;
        particles.Target = self.ui_target;
        particles.Sprite = await self.LoadAsset<Sprite>(ThingUtil.GetIconPath(config.thing_type, config.thing_id));
    }

    /// <summary>Bumps the counter when the first icon arrives.</summary>
    internal static async Task Arrive(this UICommonThingGetEffectTpl self, CancellationToken token)
    {
        // Slightly less than a particle's life: with a life of 2 s, the wait is 1.9 s.
        await Wait.Seconds(self.ps_money_particle.Spray!.Life * 0.95, token);
        var counter = UICommonThingGetEffectWidget.GetTypeDestination(self.config.effect_type)?.Get<Animator>();
        // A counter without an Animator, a controller or a "Gain" state is left alone. So is the
        // fallback node, because only registered counters are looked up here.
        if (counter?.Controller?.Find("Gain") != null) counter.Play("Gain");
    }
}

public sealed partial class UICommonThingGetEffectTplLifeCycle
    : ATutorialLifeCycle<UICommonThingGetEffectTpl, UICommonThingGetEffectTpl.OpenParam>
{
    public override Task BeforeShow(UICommonThingGetEffectTpl self, UICommonThingGetEffectTpl.OpenParam param) => self.InitEffect(param);

    public override Task AfterShow(UICommonThingGetEffectTpl self, UICommonThingGetEffectTpl.OpenParam param)
    {
        // Not awaited, as AfterShow would otherwise last as long as the flight.
        self.ui.Latest(self, self.Arrive).ForgetLog("[UI]");
        return Task.CompletedTask;
    }
}
