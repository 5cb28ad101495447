/*
 * Draws one quest as a row and lets the player take its reward. Refresh stores the quest and
 * copies its values into the widgets; a tap marks the quest, redraws the row and then publishes
 * SampleQuestTaken for whoever shows a summary of the quests.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>A row of the quest list.</summary>
[UIAlias]
public sealed class UISampleQuestTpl : Entity
{
    [Ref] public Image img_icon;
    [Ref] public Text text_count;
    [Ref] public Text text_title;
    [Ref] public Slider bar_done;
    [Ref] public Text text_done;
    [Ref, Click] public ButtonWithAttachment btn_take;

    public SampleQuest quest;
}

public sealed record SampleQuest(string title, string icon, int reward, int need, int done) : IUIParam
{
    public bool is_taken { get; set; }
    /// <summary>
    /// With need 5, done 4 gives false and done 5 gives true, until `is_taken` is set.
    /// </summary>
    public bool can_take => done >= need && !is_taken;
}

/// <summary>The player has taken the reward of a quest.</summary>
public readonly record struct SampleQuestTaken(SampleQuest quest);

public static class UISampleQuestTplSystem
{
    public static void OnClickbtn_take(this UISampleQuestTpl self)
    {
        // Comes first, because both the redraw and the listeners of the event read `can_take`.
        self.quest.is_taken = true;
        self.Refresh(self.quest);
        // Not awaited: the page hears of it when this tap is over.
        Game.EventSystem.PublishSync(new SampleQuestTaken(self.quest));
    }

    public static void Refresh(this UISampleQuestTpl self, SampleQuest quest)
    {
        self.quest = quest;
        self.img_icon.Show(self, quest.icon);
        self.text_count.Value = $"{quest.reward}";
        self.text_title.Value = string.Format(quest.title.Text(), quest.need);
        // The cast keeps the fraction: 3 of 4 gives 0.75, where integer division would give 0.
        // `need` has to be above zero.
        self.bar_done.Value = (float)quest.done / quest.need;
        self.text_done.Value = $"{quest.done}/{quest.need}";
        self.btn_take.active = quest.can_take;
        self.btn_take.clickable = !quest.is_taken;
    }
}
