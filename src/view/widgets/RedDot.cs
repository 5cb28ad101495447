using Zanpari.Engine;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A badge that shines while any of the red dots that it gathers is on.</summary>
public sealed class RedDot : Component
{
    /// <summary>The types of the dots.</summary>
    public List<string> childs = [];

    /// <summary>The groups to watch, with "|" between them; without any, all.</summary>
    public string group = "";

    /// <summary>Each badge is a type of its own, above those that it gathers.</summary>
    private string Type => $"{Node.Name}-{Id}";

    /// <summary>Pages and cells say what they show now: the id of a hero, the number of a day.</summary>
    public void SetGroup(string group)
    {
        this.group = group;
        RedDotManager.RegistRedDotObject(Type, "", group, Node);
    }

    protected override void OnCreate()
    {
        foreach (var child in childs) RedDotManager.Regist(Type, child);
        SetGroup(group);
    }

    protected override void OnRestored() => SetGroup(group);

    protected override void OnDestroy()
    {
        RedDotManager.UnregistRedDotObject(Node);
        RedDotManager.Unregist(Type);
    }
}

public sealed class RedDotElement : BadgeElement
{
    /// <summary>The types of red dots that it gathers, with blanks between them.</summary>
    public string Type { get; set; } = "";

    /// <summary>The groups that it watches, with "|" between them; without any, all.</summary>
    public string Group { get; set; } = "";

    public override Component Build(Node node)
    {
        var badge = base.Build(node);
        // A preview shows what is there, and nobody switches it.
        if (UIFiles.WithSamples) return badge;
        return node.Add<RedDot>(dot => (dot.childs, dot.group) = ([.. Type.Split(' ', StringSplitOptions.RemoveEmptyEntries)], Group));
    }
}
