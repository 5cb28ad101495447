/*
 * Fills and places a tip about one monster. BeforeShow looks the monster up by the id in
 * OpenParam, writes its name and up to three titled sections, then hands the given screen point to
 * KeepInScreen to place the content. A tap on close_btn goes through CloseWithClick.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A tip with what a monster can do, what hurts it and what doesn't.</summary>
[UIAlias]
public sealed class UIMonsterDescWindow : Entity
{
    [Ref("Close_Btn"), Click] public Empty4Raycast close_btn;
    [Ref("Content_Root")] public Node content_root;
    [Ref("Monster_Name")] public Text monster_name;
    [Ref("Monster_Desc")] public Text monster_desc;

    /// <param name="position">On the screen.</param>
    public sealed record OpenParam(int monster_id, Vector2 position) : IUIParam;
}

public static class UIMonsterDescWindowSystem
{
    public static Task OnClickClose_Btn(this UIMonsterDescWindow self) => self.CloseWithClick();
}

public sealed partial class UIMonsterDescWindowLifeCycle : ATutorialLifeCycle<UIMonsterDescWindow, UIMonsterDescWindow.OpenParam>
{
    public override Task BeforeShow(UIMonsterDescWindow self, UIMonsterDescWindow.OpenParam param)
    {
        // The id must have a row: the exclamation mark checks nothing at run time, and a null
        // would throw at desc_main.
        var monster = MonsterConfigCategory.Instance.Get(param.monster_id)!;
        (string title, string text)[] sections =
            [("怪物特性".Text(), monster.desc_main), ("怪物弱点".Text(), monster.desc_weak), ("怪物抵抗".Text(), monster.desc_resist)];
        self.monster_name.Value = monster.name;
        // A section without text drops out together with its heading, and a monster with no texts
        // gets an empty string.
        self.monster_desc.Value = string.Join('\n',
            from section in sections
            where !string.IsNullOrEmpty(section.text)
            select $"<color=orange>{section.title}</color>\n{section.text}");
        self.content_root.KeepInScreen(param.position, self.ui.canvas!);
        return Task.CompletedTask;
    }
}
