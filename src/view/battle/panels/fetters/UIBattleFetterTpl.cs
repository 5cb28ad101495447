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
    [Ref] public Node room_alone;
    [Ref] public Node room_together;
}

public static class UIBattleFetterTplSystem
{
    public static void RefreshEmpty(this UIBattleFetterTpl self, bool active) => self.empty_root.Active = active;

    /// <summary>The fewer there are, the larger they are. A partner's name and the road of a battle for two leave less room.</summary>
    public static void Fit(this UIBattleFetterTpl self)
    {
        var room = (Room.Instance.players.Count == 1 ? self.room_alone : self.room_together).Rect.Size;
        var icons = self.content_root.Children;
        var width = icons[0].Size.X * Math.Max(1, icons.Count(icon => icon.Active));
        self.content_root.LocalScale = new Vector3(Math.Min(room.X / width, room.Y / icons[0].Size.Y));
    }
}

public sealed partial class UIBattleFetterTplLifeCycle : ATutorialLifeCycle<UIBattleFetterTpl>
{
    public override async Task BeforeShow(UIBattleFetterTpl self, IUIParam? param)
    {
        self.RefreshEmpty(true);
        var fetters = FetterBattleConfigCategory.Instance.GetAll().Keys.Select(id => new OpenParamInt(id));
        foreach (var icon in await self.ui.ReplaceTpls<UIBattleFetterIconTpl>(self.content_root, fetters)) icon.Refresh();
    }
}
