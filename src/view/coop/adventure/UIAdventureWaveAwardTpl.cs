/*
 * Fills one cell of the award strip from its config and the player's record of that adventure.
 * BeforeShow passes the config to Show, which keeps it, sets masks, red dots and the tap area from
 * the record, and only then waits for the two icons. The click handlers read the kept config, so
 * they depend on Show having run.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One wave of the award strip. Its first award is paid once ever, its second once a season.</summary>
[UIAlias]
public sealed class UIAdventureWaveAwardTpl : Entity
{
    [Ref("Empty_Btn_1"), Click] public Button empty_btn_1;
    [Ref("Empty_Btn_2"), Click] public Button empty_btn_2;
    [Ref, Click] public Empty4Raycast btn_award;
    [Ref] public Text text_wave;
    [Ref] public Image icon_1;
    [Ref] public Image icon_2;
    [Ref] public ImageSwapper img_quality_1;
    [Ref] public ImageSwapper img_quality_2;
    [Ref] public Text text_count_1;
    [Ref] public Text text_count_2;
    [Ref] public Node img_mask_1;
    [Ref] public Node img_mask_2;
    [Ref] public Node reddot_1;
    [Ref] public Node reddot_2;

    public AdventureAwardConfig config;
}

public static class UIAdventureWaveAwardTplSystem
{
    public static Task Show(this UIAdventureWaveAwardTpl self, AdventureAwardConfig config)
    {
        self.config = config;
        self.text_wave.Value = $"{config.wave}";
        // Everything below needs both awards; with one missing, only the wave number is set.
        if (config is not { one_time_award: { } once, season_award: { } seasonal }) return Task.CompletedTask;
        (self.text_count_1.Value, self.text_count_2.Value) = ($"{once.GetCount()}", $"{seasonal.GetCount()}");
        self.img_quality_1.Swap((int)once.GetQuality());
        self.img_quality_2.Swap((int)seasonal.GetQuality());

        var record = AdventureComponent.Instance.Get(config.adventure_id);
        // A mask lies over an award already paid, and over both while there is no record. With
        // award_one_time at 20, the cells of waves 10 and 20 are masked and that of 30 is not.
        self.img_mask_1.Active = record == null || record.award_one_time >= config.wave;
        self.img_mask_2.Active = record == null || record.award_season >= config.wave;
        // Without a record the mask is on, so the right side is never evaluated and record! cannot
        // be null there. The first award goes by history_max_wave, the second by max_wave.
        self.reddot_1.Active = !self.img_mask_1.Active && record!.history_max_wave >= config.wave;
        self.reddot_2.Active = !self.img_mask_2.Active && record!.max_wave >= config.wave;
        // The claiming area exists only while one of the two awards is due.
        self.btn_award.Node.Active = self.reddot_1.Active || self.reddot_2.Active;
        return Task.WhenAll(self.icon_1.ShowAsync(self, once.GetIcon()), self.icon_2.ShowAsync(self, seasonal.GetIcon()));
    }

    /// <summary>Claims all that is due in the adventure, whichever cell is tapped.</summary>
    public static Task OnClickbtn_award(this UIAdventureWaveAwardTpl self)
    {
        AudioComponent.Play(SoundType.click_btn);
        return AdventureComponent.Instance.GetReward(self.config.adventure_id);
    }

    public static Task OnClickEmpty_Btn_1(this UIAdventureWaveAwardTpl self) => self.Explain(self.config.one_time_award!);

    public static Task OnClickEmpty_Btn_2(this UIAdventureWaveAwardTpl self) => self.Explain(self.config.season_award!);

    private static Task Explain(this UIAdventureWaveAwardTpl self, ThingParam award) =>
        ThingUtil.OpenThingDetailWindow(self.ui, award.thing_type, award.GetThingId());
}

public sealed partial class UIAdventureWaveAwardTplLifeCycle : ATutorialLifeCycle<UIAdventureWaveAwardTpl, AdventureAwardConfig>
{
    public override Task BeforeShow(UIAdventureWaveAwardTpl self, AdventureAwardConfig param) => self.Show(param);
}
