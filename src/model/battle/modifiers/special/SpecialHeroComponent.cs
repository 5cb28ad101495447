using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>A special hero's button, as the hero's menu shows it.</summary>
public sealed class SpecialHeroInfo
{
    public SpecialHero type;
    public string title;

    /// <summary>None shows no icon.</summary>
    public InGameMoneyType cost_type;

    public string? cost;
    public bool is_enough;
    public bool is_max;
    public string? max_title;

    /// <summary>A line about the chance, if there is one.</summary>
    public string? extra_desc;
}

/// <summary>
/// How often a special hero has been upgraded. The menu may add it on one client only, so it is no lock-step entity and takes no number.
/// </summary>
public sealed class SpecialHero_Level : Entity
{
    public int level;
}

/// <summary>The heroes that have an upgrade button of their own in battle.</summary>
public sealed class SpecialHeroComponent : LSEntity
{
    public static SpecialHeroComponent Instance { get; internal set; }

    internal readonly Dictionary<SpecialHero, ASpecialHeroHandler> handlers = new()
    {
        [SpecialHero.BaseballKid] = new SpecialHero_BaseballKid_Handler(),
        [SpecialHero.ChiKeSi] = new SpecialHero_ChiKeSi_Handler(),
        [SpecialHero.YiNaShuang] = new SpecialHero_YiNaShuang_Handler(),
        [SpecialHero.DianGuangShu] = new SpecialHero_DianGuangShu_Handler(),
        [SpecialHero.GuGuDan] = new SpecialHero_GuGuDan_Handler(),
    };
}

public static class SpecialHeroComponentSystem
{
    /// <summary>The info is null for a special hero that has no button any more.</summary>
    public static bool IsSpecialHero(this SpecialHeroComponent self, Unit unit, out SpecialHeroInfo? info)
    {
        var handler = self.Handler(unit);
        info = handler?.GetInfo(unit);
        return handler != null;
    }

    public static bool TryGetType(this SpecialHeroComponent self, Unit unit, out SpecialHero type)
    {
        var row = unit.HeroInfo() == null ? null : SpecialHeroConfigCategory.Instance.Get(unit.config_id);
        type = row?.type ?? SpecialHero.None;
        return row != null;
    }

    public static void Upgrade(this SpecialHeroComponent self, Unit unit) => self.Handler(unit)?.Upgrade(unit);

    /// <summary>Whether the hero keeps a <see cref="SpecialHero_Level"/>.</summary>
    public static bool HasLevel(this SpecialHeroComponent self, Unit unit) => self.Handler(unit)?.HasLevel == true;

    private static ASpecialHeroHandler? Handler(this SpecialHeroComponent self, Unit unit) =>
        self.TryGetType(unit, out var type) ? self.handlers.GetValueOrDefault(type) : null;
}

public sealed class SpecialHeroComponentAwakeSystem : AwakeSystem<SpecialHeroComponent>
{
    protected override void Awake(SpecialHeroComponent self) => SpecialHeroComponent.Instance = self;
}

public sealed class SpecialHeroComponentDestroySystem : DestroySystem<SpecialHeroComponent>
{
    protected override void Destroy(SpecialHeroComponent self) => SpecialHeroComponent.Instance = null!;
}
