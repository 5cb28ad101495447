using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A talent in a list that climbs from the first to the last: what the panel's rows and the tree page's have in common.</summary>
public abstract class TalentRow : Entity
{
    [Ref, Click] public Button btn_bg;
    [Ref] public Image ige_icon;
    [Ref] public Image ige_mask;
    [Ref] public Image ige_progress;
    [Ref] public Image ige_progressbg;
    [Ref] public Image ige_select;
    [Ref] public Image ige_unlockbg;
    [Ref] public Image img_scroll;
    [Ref] public Node obj_node;
    [Ref("Reddot_Container")] public Node reddot_container;
    [Ref] public Text txt_title;
    [Ref] public Text txt_bonus;

    public TalentConfig? cfg;

    public bool is_next => cfg != null && TrainerViews.Talents.IfCanUnlockTalent(cfg.id);

    public void SetSelectState(bool selected) => ige_select.Node.Active = selected;

    /// <param name="is_first">It is the lowest, with no line below it.</param>
    /// <param name="light_height">Of the light behind the activated talents and the next one.</param>
    internal Task Draw(TalentConfig talent, bool is_first, float light_height)
    {
        cfg = talent;
        var activated = TrainerViews.Talents.IfUnlockedTalent(talent.id);
        var reached = activated || is_next;
        ige_progress.FillAmount = reached ? 1 : 0;
        ige_progress.Enabled = ige_progressbg.Enabled = !is_first;
        ige_mask.Node.Active = !activated;
        ige_unlockbg.Node.Active = reached;
        ige_unlockbg.Node.SizeDelta = ige_unlockbg.Node.SizeDelta with { Y = light_height };
        txt_title.Value = talent.name;
        txt_bonus.Value = UITrainerTalentAttrWindowSystem.Bonus(talent.value_type, talent.value_add);
        SetSelectState(false);
        return ige_icon.ShowAsync(this, talent.icon);
    }
}
