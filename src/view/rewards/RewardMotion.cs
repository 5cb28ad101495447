using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.View;

public static class RewardMotion
{
    private const double Step = 0.04;
    private const int MostSteps = 8;

    /// <summary>Lets the cells of a row or grid pop up one after the other.</summary>
    public static void PopChildren(this Node parent)
    {
        for (var i = 0; i < parent.ChildCount; i++)
        {
            var cell = parent.Child(i);
            cell.LocalScale = new Vector3(0, 0, 1);
            cell.ScaleTo(1, 0.22).After(Math.Min(i, MostSteps) * Step).Eased(Ease.OutBack).RealTime();
        }
    }
}
