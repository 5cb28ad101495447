/*
 * Turns a wish to act into a command and a task for its outcome. Most senders test the rule
 * against the present state through SendIf, while three go straight to Send; both ways end in the
 * adapter's InputCommand. The command's handler does the work later, when the state may have
 * changed, so the rule is tested again there.
 */
namespace Zanpari.Model;

/// <summary>
/// The only way for screens and the computer to act on a battle. A sender checks its rule, hands a command to the room's adapter and
/// tells whether a tick has taken it up; it changes nothing by itself. Cells are named as this client sees them.
/// </summary>
public static class PlayerSystem
{
    private const int TimeoutMs = 5000;

    public static Task<bool> SummonHero_Send(this Player self) => self.SendIf(self.SummonHero_Enable(), new SummonCommand());

    public static Task<bool> SellHero_Send(this Player self, int unit_idx) =>
        self.SendIf(self.SellHero_Enable(unit_idx), new SellCommand { unit_idx = unit_idx });

    public static Task<bool> SpeedUp_Send(this Player self, bool speed_up) => self.Send(new SpeedUpCommand { speed_up = speed_up });

    public static Task<bool> SpecialHeroUpgrade_Send(this Player self, int unit_idx) =>
        self.SendIf(self.SpecialHeroUpgrade_Enable(unit_idx), new SpecialHeroUpgradeCommand { unit_idx = unit_idx });

    public static Task<bool> MergeHero_Send(this Player self, Vector2Int cell) =>
        self.SendIf(self.MergeHero_Enable(cell), new MergeCommand { cell = cell });

    public static Task<bool> MythicMergeHero_Send(this Player self, int target_config_id) =>
        self.SendIf(self.MythicMergeHero_Enable(target_config_id), new MythicMergeCommand { config_id = target_config_id });

    /// <summary>
    /// Sent unchecked: the handler drops it unless both cells are the player's, so true doesn't
    /// prove that heroes have moved.
    /// </summary>
    public static Task<bool> SwapCell_Send(this Player self, Vector2Int from_cell, Vector2Int to_cell) =>
        self.Send(new SwapCommand { from_cell = from_cell, to_cell = to_cell });

    public static Task<bool> EnhanceSummon_Send(this Player self) => self.SendIf(self.EnhanceSummon_Enable(), new EnhanceSummonCommand());

    public static Task<bool> Enhance_Send(this Player self, EnhanceType type) =>
        self.SendIf(self.Enhance_Enable(type), new EnhanceCommand(type));

    public static Task<bool> Gamble_Send(this Player self, UnitRare rare) =>
        self.SendIf(self.Gamble_Enable(rare), new GambleCommand { rare = rare });

    public static Task<bool> SelectCard_Send(this Player self, int index) =>
        self.SendIf(self.SelectCard_Enable(index), new SelectCardCommand(index));

    /// <summary>
    /// OwnsCell is needed because IsMoveIntoValid takes the side from the hero it finds and would
    /// accept a partner's hero too. Comparing with true makes a room without a dungeon a refusal.
    /// </summary>
    public static Task<bool> MoveIntoDungeon(this Player self, Vector2Int cell) =>
        self.SendIf(
            self.OwnsCell(cell) && InGameDungeonComponent.Instance?.IsMoveIntoValid(cell, out _, out _) == true, new MoveIntoCommand(cell));

    /// <summary>
    /// The free cell found by the check is thrown away; MoveOut looks for one again when the
    /// command runs.
    /// </summary>
    public static Task<bool> MoveOutDungeon(this Player self, int index) =>
        self.SendIf(InGameDungeonComponent.Instance?.IsMoveOutValid(self.is_mirror, index, out _) == true, new MoveOutCommand(index));

    public static Task<bool> MoveOutAllDungeon(this Player self) => self.Send(new MoveOutAllCommand());

    /// <summary>
    /// The check has run before this call. A refusal gives a finished task with false and never
    /// reaches the adapter.
    /// </summary>
    private static Task<bool> SendIf(this Player self, bool allowed, ICommand command) =>
        allowed ? self.Send(command) : Task.FromResult(false);

    /// <summary>
    /// The uid tells the adapter whose command it is, as the command itself names no player.
    /// </summary>
    private static Task<bool> Send(this Player self, ICommand command) =>
        Room.Instance.adapter.InputCommand(self.info.uid, command, TimeoutMs);
}
