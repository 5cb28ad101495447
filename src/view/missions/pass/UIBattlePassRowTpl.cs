/*
 * Draws one level's row of the pass: its number, its top and bottom lines, and one reward cell for
 * each track. The life cycle creates the three cells, and UpdateView then pairs them with the
 * tracks by position, so the cells must exist first and keep the tracks' order. A tap only
 * publishes GetBattlePassAward, which carries no level.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One level of the pass. While it has something to claim, a tap on it claims all that is due on any level.</summary>
[UIAlias]
public sealed class UIBattlePassRowTpl : Entity
{
    [Ref("Btn_GetReward"), Click] public Empty4Raycast btn_getreward;
    [Ref] public Node ige_bottomline;
    [Ref] public Node ige_topline;
    [Ref] public Node ige_reached;
    [Ref] public Node item_reward1;
    [Ref] public Node item_reward2;
    [Ref] public Node item_reward3;
    [Ref("Txt_Level")] public Text txt_level;

    public BattlePassLevelConfig cfg;

    /// <summary>Free, advanced, luxury.</summary>
    public UIBattlePassRowItemTpl[] items = [];

    public sealed record OpenParam(BattlePassLevelConfig cfg) : IUIParam;
}

public static class UIBattlePassRowTplSystem
{
    public static Task UpdateView(
        this UIBattlePassRowTpl self, UIBattlePassRowTpl.OpenParam param, bool show_top_line, bool show_bottom_line)
    {
        var level = param.cfg.level;
        var tracks = BattlePassTrack.All();
        self.cfg = param.cfg;
        self.txt_level.Value = $"{level}";
        (self.ige_topline.Active, self.ige_bottomline.Active) = (show_top_line, show_bottom_line);
        // The first track speaks for the whole row: the level counts as reached once that track is
        // unlocked at it.
        self.ige_reached.Active = tracks[0].IsUnlocked(level);
        self.btn_getreward.Node.Active = tracks.Any(track => track.CanClaim(level));
        // Zip stops at the shorter side, so with items still empty no cell is drawn. A cell shows
        // as picked up to and including the track's picked level: with picked at 5, levels 1 to 5
        // are picked and 6 isn't.
        return Task.WhenAll(self.items.Zip(tracks, (cell, track) =>
            cell.UpdateView(track.IsUnlocked(level), track.CanClaim(level), track.reward(param.cfg), track.picked >= level)));
    }

    public static void OnClickBtn_GetReward(this UIBattlePassRowTpl self)
    {
        AudioComponent.Play(SoundType.click_btn);
        EventSystem.Instance.PublishSync(new GetBattlePassAward());
    }
}

public sealed partial class UIBattlePassRowTplLifeCycle : ATutorialLifeCycle<UIBattlePassRowTpl>
{
    public override async Task AwakeAfterBinding(UIBattlePassRowTpl self) => self.items =
    [
        await self.ui.AddTpl<UIBattlePassRowItemTpl>(self.item_reward1),
        await self.ui.AddTpl<UIBattlePassRowItemTpl>(self.item_reward2),
        await self.ui.AddTpl<UIBattlePassRowItemTpl>(self.item_reward3),
    ];
}
