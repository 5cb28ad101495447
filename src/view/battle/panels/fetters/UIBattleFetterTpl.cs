using System.Numerics;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The fetters of the heroes on the field, at the edge of the battle page.</summary>
[UIAlias]
public sealed class UIBattleFetterTpl : Entity
{
    [Ref("Content_Root")] public Node content_root;
    [Ref("Empty_Root")] public Node empty_root;
}

public static class UIBattleFetterTplSystem
{
    public static void RefreshEmpty(this UIBattleFetterTpl self, bool active) => self.empty_root.Active = active;
}

public sealed partial class UIBattleFetterTplLifeCycle : ATutorialLifeCycle<UIBattleFetterTpl>
{
    public override async Task BeforeShow(UIBattleFetterTpl self, IUIParam? param)
    {
        self.RefreshEmpty(true);
        // A partner's name needs the room beside them.
        if (Room.Instance.players.Count == 1) self.content_root.LocalScale = new Vector3(1.25f);
        var fetters = FetterBattleConfigCategory.Instance.GetAll().Keys.Select(id => new OpenParamInt(id));
        foreach (var icon in await self.ui.ReplaceTpls<UIBattleFetterIconTpl>(self.content_root, fetters)) icon.Refresh();
    }
}
