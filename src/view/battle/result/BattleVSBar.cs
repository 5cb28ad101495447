using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>Two sides' shares of one whole. A window includes <c>VersusBar.xml</c> and binds it as this.</summary>
public sealed class BattleVSBar : Component
{
    private Tween? _tween;

    /// <summary>Moves from the middle to the left side's share, 0 to 1, within a second.</summary>
    public void Evaluate(float left_pct)
    {
        var parts = Node.Get<ReferenceBinder>()!;
        parts.GetRefComponent<Text>("left")!.Value = BattleNews.Percent(left_pct);
        parts.GetRefComponent<Text>("right")!.Value = BattleNews.Percent(1 - left_pct);
        var target = parts.GetRefComponent<Image>("target")!;
        _tween?.Kill();
        target.FillAmount = 0.5f;
        _tween = target.FillTo(left_pct, 1).Eased(Ease.Linear);
    }
}

public sealed class BattleVSBarElement : AbilityElement
{
    public override Component Build(Node node) => node.Add<BattleVSBar>();
}
