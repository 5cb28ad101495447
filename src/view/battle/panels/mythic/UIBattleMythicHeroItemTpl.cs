/*
 * Shows one mythic hero as a list entry and reports clicks through the delegates in its OpenParam,
 * so it needs no reference to the window. Show can be repeated with the stored param to bring the
 * percentage up to date. The selection mark img_select is not set here: the window sets it for all
 * entries together.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A mythic hero in the list, with the share of its recipe that stands on the field.</summary>
[UIAlias]
public sealed class UIBattleMythicHeroItemTpl : Entity
{
    [Ref, Click] public Button btn_click;
    [Ref, Click] public Button btn_summon;
    [Ref] public Node img_collect;
    [Ref] public Node img_select;
    [Ref("Img_icon")] public Image img_icon;
    [Ref("Text_progress")] public Text text_progress;

    /// <summary>
    /// Kept by Show for the click handlers, and for the window, which reads the hero and skin from
    /// it.
    /// </summary>
    public OpenParam param;

    /// <summary><c>collect</c>: it is one of the player's favourites.</summary>
    public sealed record OpenParam(
        HeroConfig config, Func<UIBattleMythicHeroItemTpl, Task> show_target, Func<Task> close_window, bool collect, int skin) : IUIParam;
}

public static class UIBattleMythicHeroItemTplSystem
{
    public static Task Show(this UIBattleMythicHeroItemTpl self, UIBattleMythicHeroItemTpl.OpenParam param)
    {
        var progress = MythicMerge.Progress(param.config.id);
        self.param = param;
        self.img_collect.Active = param.collect;
        self.text_progress.Value = $"{progress}%";
        // The colour changes only at a full recipe: 99 is still white, 100 is not.
        self.text_progress.Color = progress < MythicMerge.Complete ? Color.White : Ink.OnNight.Good;
        // The shortcut isn't on offer at present: the window's own button merges.
        self.btn_summon.Node.Active = false;
        // Texts and marks are already set here; the returned task covers only the picture.
        return self.img_icon.ShowAsync(self, param.config.GetAvatarPath(param.skin));
    }

    public static Task OnClickbtn_click(this UIBattleMythicHeroItemTpl self) => self.param.show_target(self);

    public static async Task OnClickbtn_summon(this UIBattleMythicHeroItemTpl self)
    {
        // Taken before the await, so that the delegate belongs to the hero that was sent, even if
        // Show has replaced the param meanwhile.
        var param = self.param;
        if (await PlayerCurrent.player.MythicMergeHero_Send(param.config.id)) await param.close_window();
    }
}

public sealed partial class UIBattleMythicHeroItemTplLifeCycle
    : ATutorialLifeCycle<UIBattleMythicHeroItemTpl, UIBattleMythicHeroItemTpl.OpenParam>
{
    public override Task BeforeShow(UIBattleMythicHeroItemTpl self, UIBattleMythicHeroItemTpl.OpenParam param) => self.Show(param);
}
