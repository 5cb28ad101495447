using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The badge of a co-op score: its tier's picture and name, and the figure. Its owner calls <c>UpdateView</c>.</summary>
[UIAlias]
public sealed class UICooperationRankItemTpl : Entity
{
    [Ref("Image_rank")] public ImageSwapper image_rank;
    [Ref("Text_rank")] public Text text_rank;
    [Ref("Text_score")] public Text text_score;
}

public static class UICooperationRankItemTplSystem
{
    public static void UpdateView(this UICooperationRankItemTpl self, int score)
    {
        var rank = CooperationRankConfigCategory.Instance.GetRankFromScore(score);
        self.image_rank.Swap((int)rank - 1);
        self.text_rank.Value = rank.LangCooperationRank();
        self.text_score.Value = $"{score}";
    }
}

public sealed partial class UICooperationRankItemTplLifeCycle : ATutorialLifeCycle<UICooperationRankItemTpl>;
