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
        for (var i = 0; i < parent.ChildCount; i++) parent.Child(i).Pop(Math.Min(i, MostSteps) * Step);
    }

    public static void Pop(this Node cell, double delay = 0)
    {
        cell.LocalScale = new Vector3(0, 0, 1);
        cell.ScaleTo(1, 0.22).After(delay).Eased(Ease.OutBack).RealTime();
    }
}
