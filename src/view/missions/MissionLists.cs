using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What the lists of missions, their rows and the tracks of chests above them have in common.</summary>
public static class MissionLists
{
    /// <summary>The round ends of a bar, where no chest stands.</summary>
    private const float BarInset = 3;

    /// <summary>Makes a row for each mission of a group: claimable, in progress, claimed, locked.</summary>
    public static Task ShowMissions<TRow>(this UIBase ui, Node list, MissionGroup group, Func<MissionConfig, IUIParam> open_param)
        where TRow : Entity
    {
        using var configs = MissionComponent.Instance.GetSortedShowConfigs(group);
        return ui.ReplaceTpls<TRow>(list, configs.List.Select(open_param), "mission");
    }

    /// <summary>Fills a bar with the player's points, and stands each chest over the place where the bar opens it.</summary>
    public static async Task ShowPoints<TChest>(
        this UIBase ui, ActiveType type, Slider bar, Text label, Node track, Func<ActiveAwardConfig, IUIParam> open_param)
        where TChest : Entity
    {
        var active = ActiveComponent.Instance;
        await active.Load(type);
        if (ui.IsDisposed || !active.IsLoaded(type)) return;
        if (ActiveAwardConfigCategory.Instance.Get(type)?.Values.ToArray() is not [.., { value: > 0 and var max }] rows) return;

        var points = active.GetActiveValue(type);
        bar.Value = (float)points / max;
        label.Value = $"{points}";
        foreach (var (chest, row) in (await ui.ReplaceTpls<TChest>(track, rows.Select(open_param), "active")).Zip(rows))
        {
            chest.ui.gameobject.SetAnchors(new Vector2(0, 0.5f), new Vector2(0, 0.5f));
            chest.ui.gameobject.AnchoredPosition = new Vector2((bar.Node.Size.X - 2 * BarInset) * row.value / max + BarInset, 0);
        }
    }

    /// <summary>Gives a row or chest the number and the name by which tutorials find it.</summary>
    public static void Identify(this Entity tpl, string kind, int id)
    {
        ((UITemplate)tpl.ui).index = id;
        tpl.ui.gameobject.Name = $"{kind}_{id}";
    }

    public static async Task ChimeOnSuccess(this Task<bool> claim)
    {
        if (await claim) AudioComponent.Play(SoundType.outgame_quest_check);
    }

    /// <summary>Leaves the screen that a row is on, for the one where its mission is done.</summary>
    public static async Task GoToMission(this Entity row, MissionConfig config)
    {
        var category = config.Category();
        var screen = (UIBase)row.ui.Domain;
        var windows = UIComponent.Instance;
        if (category.link == LinkType.None) return;
        // A page that was only closed would leave nothing to see when the link is refused.
        await (windows.Peak() == screen.component_name ? windows.Pop() : windows.Close(screen));
        await UILinkHelper.Open(category.link, category.link_param);
    }

    /// <summary>For a page whose time is up. It never takes another page with it, and the player may be leaving already.</summary>
    public static async Task PopIfOnTop<TPage>(this UIComponent windows) where TPage : Entity
    {
        await Wait.Until(() => !windows.IsChangingPages());
        if (windows.Peak() == typeof(TPage).Name) await windows.Pop();
    }
}
