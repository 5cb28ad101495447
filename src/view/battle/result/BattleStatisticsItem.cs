using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>One figure of both players, each as a bar and in words. Its look is <c>StatisticsRow.xml</c>.</summary>
public sealed class BattleStatisticsItem : Component
{
    public Node MirrorSide => Part<Node>("mirror_side");

    /// <summary>A bar is full at <paramref name="max"/>.</summary>
    public void Set(long player, long mirror, long max) =>
        Set(max == 0 ? 0 : (float)player / max, max == 0 ? 0 : (float)mirror / max, player.ToShortString(), mirror.ToShortString());

    public void Set(float player_pct, float mirror_pct, string player_txt, string mirror_txt)
    {
        Part<Image>("player_progress").FillAmount = Math.Clamp(player_pct, 0, 1);
        Part<Text>("player_txt").Value = player_txt;
        Part<Image>("mirror_progress").FillAmount = Math.Clamp(mirror_pct, 0, 1);
        Part<Text>("mirror_txt").Value = mirror_txt;
    }

    private T Part<T>(string key) where T : class => Node.Get<ReferenceBinder>()!.GetRefComponent<T>(key)!;
}

public sealed class BattleStatisticsItemElement : AbilityElement
{
    public override Component Build(Node node) => node.Add<BattleStatisticsItem>();
}
