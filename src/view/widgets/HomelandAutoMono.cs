using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

public static class HomelandHelper
{
    /// <summary>Whether the market that this client was built for has a feature.</summary>
    public static bool IsActive(HomeLandRule rule) => HomelandRuleConfigCategory.Instance.Get(rule) is not { } feature
        || (AppConfig.current_channel.GetHomeLand() & ~feature.active_on) == 0;
}

/// <summary>What isn't for every market: seen only where its feature is.</summary>
public sealed class HomelandAutoMono : Component
{
    public HomeLandRule _rule;

    protected override void OnCreate() => Node.Active = HomelandHelper.IsActive(_rule);
}

/// <summary>Goes inside what isn't for every market.</summary>
public sealed class HomelandAutoMonoElement : AbilityElement
{
    public HomeLandRule Rule { get; set; }

    public override Component Build(Node node) => node.Add<HomelandAutoMono>(feature => feature._rule = Rule);
}
