/*
 * Draws one talent of the tree page through the shared Draw, then adds the scale and the red dot,
 * and announces a tap as a TalentSelect event carrying the row itself.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A row of the tree page.</summary>
[UIAlias]
public sealed class UITrainerTalentItemTpl : TalentRow
{
    /// <summary>
    /// Heights of the light behind a reached talent; the last talent takes the taller one.
    /// </summary>
    public const float normal_bg_offset = 400, last_bg_offset = 570;

    [Ref] public Node obj_tiproot;

    public sealed record OpenParam(TalentConfig cfg, bool is_first, bool is_last) : IUIParam;
}

public static class UITrainerTalentItemTplSystem
{
    /// <summary>How much larger a talent that stands out is drawn.</summary>
    internal static Vector3 IconScale(this TalentConfig talent) => new(talent.big_icon ? 1.3f : 1);

    public static Task UpdateView(this UITrainerTalentItemTpl self, UITrainerTalentItemTpl.OpenParam param)
    {
        var loading = self.Draw(
            param.cfg, param.is_first, param.is_last ? UITrainerTalentItemTpl.last_bg_offset : UITrainerTalentItemTpl.normal_bg_offset);
        self.obj_node.LocalScale = param.cfg.IconScale();
        // is_next reads cfg, which Draw sets, so this can't move above it.
        self.reddot_container.Active = self.is_next;
        return loading;
    }

    public static void OnClickbtn_bg(this UITrainerTalentItemTpl self) => EventSystem.Instance.PublishSync(new TalentSelect(self));
}
