/*
 * Draws one talent of the tab through the shared Draw and hands a tap to the select_func that came
 * with its parameters. Refresh and later money changes share OnMoneyChange for the red dot.
 */
using System.Numerics;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A row of the talent tab.</summary>
[UIAlias]
[ShowMoneyUI(typeof(UITrainerTalentNewItemTplSystem), nameof(UITrainerTalentNewItemTplSystem.OnMoneyChange))]
public sealed class UITrainerTalentNewItemTpl : TalentRow
{
    public const float normal_bg_offset = 291.3f, last_bg_offset = 418;

    public Action<UITrainerTalentNewItemTpl>? select_func;

    public sealed record OpenParam(TalentConfig cfg, bool is_first, bool is_last, Action<UITrainerTalentNewItemTpl> select_func) : IUIParam;
}

public static class UITrainerTalentNewItemTplSystem
{
    private const float Big_Icon_Scale = 1, SMALL_Icon_Scale = 0.8f;

    public static Task Refresh(this UITrainerTalentNewItemTpl self, UITrainerTalentNewItemTpl.OpenParam param)
    {
        self.select_func = param.select_func;
        var scale = param.cfg.big_icon ? Big_Icon_Scale : SMALL_Icon_Scale;
        // A small node is drawn at 0.8 and its dot at 1 / 0.8 = 1.25, which multiplies back to 1.
        self.obj_node.LocalScale = new Vector3(scale);
        // The dot is as large on a small node as on a big one.
        self.reddot_container.LocalScale = new Vector3(1 / scale);
        var loading = self.Draw(
            param.cfg, param.is_first,
            param.is_last ? UITrainerTalentNewItemTpl.last_bg_offset : UITrainerTalentNewItemTpl.normal_bg_offset);
        // Comes after Draw, which sets the cfg that is_next reads; otherwise a reused row would
        // judge its former talent.
        self.OnMoneyChange();
        return loading;
    }

    /// <summary>
    /// A row not yet drawn has no cfg, so is_next is false and the dot stays off.
    /// </summary>
    public static void OnMoneyChange(this UITrainerTalentNewItemTpl self) =>
        self.reddot_container.Active = self.is_next && TrainerViews.Talents.CanActivate();

    public static void OnClickbtn_bg(this UITrainerTalentNewItemTpl self) => self.select_func?.Invoke(self);
}
