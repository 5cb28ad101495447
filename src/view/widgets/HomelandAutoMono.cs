using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What isn't for every market: seen only where its feature is.</summary>
public sealed class HomelandAutoMono : Component
{
    public HomeLandRule _rule;

    protected override void OnCreate() => Node.Active = HomelandHelper.IsActive(_rule);
    protected override void OnRestored() => OnCreate();
}

/// <summary>Goes inside what isn't for every market.</summary>
public sealed class HomelandAutoMonoElement : AbilityElement
{
    public HomeLandRule Rule { get; set; }

    public override Component Build(Node node) => node.Add<HomelandAutoMono>(feature => feature._rule = Rule);
}
