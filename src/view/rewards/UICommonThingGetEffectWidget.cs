using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Lets received currencies fly to their counters. It only plays the effect: the counters follow the account's data.</summary>
[UIAlias]
public sealed class UICommonThingGetEffectWidget : Entity
{
    /// <summary>The counters on the screen for each effect, the newest last.</summary>
    private static readonly Dictionary<ThingGetEffectType, List<Node>> _type_destination_map = [];

    [Ref] public Node default_destination;
    [Ref] public Node fx_root;

    public sealed record OpenParam(IReadOnlyDictionary<ThingGetEffectType, ThingGetEffectConfig> config_map) : IUIParam;

    /// <summary>Makes a control the place that an item flies to. If it has the motion state "Gain", that plays on arrival.</summary>
    public static void RegisterDestination(ThingType thing_type, int thing_id, Node target)
    {
        if (Destinations(thing_type, thing_id) is not { } targets) return;
        targets.RemoveAll(other => other == target || other.Destroyed);
        targets.Add(target);
    }

    /// <summary>Removes only this control, so another counter of the same item stays a destination.</summary>
    public static void UnRegisterDestination(ThingType thing_type, int thing_id, Node target) =>
        Destinations(thing_type, thing_id)?.Remove(target);

    public static Node? GetTypeDestination(ThingGetEffectType effect_type) =>
        _type_destination_map.GetValueOrDefault(effect_type)?.FindLast(static target => !target.Destroyed && target.ActiveInHierarchy);

    /// <summary>Plays one burst for each kind of effect among the things, if any has one.</summary>
    public static Task CheckShowThingGetEffect(IEnumerable<ThingParam?>? things)
    {
        var config_map = new Dictionary<ThingGetEffectType, ThingGetEffectConfig>();
        foreach (var thing in things ?? [])
            if (thing != null && ThingGetEffectConfigCategory.Instance.getConfig(thing.thing_type, thing.GetThingId()) is { } config)
                config_map[config.effect_type] = config;
        if (config_map.Count == 0) return Task.CompletedTask;
        return UIComponent.Instance.Open<UICommonThingGetEffectWidget>(new OpenParam(config_map));
    }

    private static List<Node>? Destinations(ThingType thing_type, int thing_id)
    {
        if (ThingGetEffectConfigCategory.Instance.getConfig(thing_type, thing_id) is not { need_fly: true } config) return null;
        return _type_destination_map.GetValueOrDefault(config.effect_type) ?? (_type_destination_map[config.effect_type] = []);
    }
}

public static class UICommonThingGetEffectWidgetSystem
{
    public static Task InitEffect(this UICommonThingGetEffectWidget self, UICommonThingGetEffectWidget.OpenParam param) =>
        self.ui.ReplaceTpls<UICommonThingGetEffectTpl>(
            self.fx_root,
            param.config_map.Values.Select(config => new UICommonThingGetEffectTpl.OpenParam(config, self.default_destination)),
            "thing_get_effect");

    public static async Task CloseTimer(this UICommonThingGetEffectWidget self)
    {
        if (await self.ui.Stays(1000)) await UIComponent.Instance.Close(self.ui);
    }
}

public sealed partial class UICommonThingGetEffectWidgetLifeCycle
    : ATutorialLifeCycle<UICommonThingGetEffectWidget, UICommonThingGetEffectWidget.OpenParam>
{
    public override Task BeforeShow(UICommonThingGetEffectWidget self, UICommonThingGetEffectWidget.OpenParam param)
    {
        AudioComponent.Play(SoundType.outgame_reward_absorb);
        return self.InitEffect(param);
    }

    public override Task AfterShow(UICommonThingGetEffectWidget self, UICommonThingGetEffectWidget.OpenParam param)
    {
        self.CloseTimer().ForgetLog("[UI]");
        return Task.CompletedTask;
    }
}
