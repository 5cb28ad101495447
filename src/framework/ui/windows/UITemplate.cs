using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>
/// A part of a window with a class of its own: a row, a cell, a tab's panel. It goes with the window that it was made in.
/// </summary>
public sealed class UITemplate : UIBase
{
    /// <summary>A number that the window gives the template to tell it from its siblings.</summary>
    public int index { get; set; }

    public string group_name { get; internal set; } = "";

    public override string nested_name => $"{GetParent<UIBase>().nested_name}/{component_name}/{index}";

    public override Canvas? canvas
    {
        get => GetParent<UIBase>().canvas;
        internal set => throw new NotImplementedException();
    }

    internal override void Reset()
    {
        base.Reset();
        index = 0;
        group_name = "";
    }
}

public sealed class UITemplateDestroySystem : DestroySystem<UITemplate>
{
    protected override void Destroy(UITemplate self) => self.Reset();
}
