/*
 * Offers three gambles side by side, with the player's chips and hero count. AwakeAfterBinding
 * builds the slots, and BeforeShow lifts the click mask and refreshes everything. Later changes
 * arrive as events for money, hero count and a running gamble, while an update also recounts the
 * heroes as the battle clock ticks. A slot sends its gamble itself and reports through
 * GambleDuring, which puts the mask over the window and takes it off again.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Stakes chips on a hero of one of three rarities.</summary>
[UIAlias]
public sealed class UIBattleGambleWindow : Entity
{
    [Ref("Close_Btn"), Click] public Button close_btn;
    [Ref("UIBattleGambletitemTpl_uncommon")] public Node uibattlegambletitemtpl_uncommon;
    [Ref("UIBattleGambletitemTpl_rare")] public Node uibattlegambletitemtpl_rare;
    [Ref("UIBattleGambletitemTpl_legend")] public Node uibattlegambletitemtpl_legend;
    [Ref] public Node click_mask;
    [Ref] public Node flag_hero_full;
    [Ref] public Text text_chip_count;
    [Ref] public Text text_hero_count;

    public UIBattleGambletitemTpl uncommon_tpl, rare_tpl, legend_tpl;

    /// <summary>The last second of the battle in which the heroes were counted.</summary>
    internal long second;
}

public static class UIBattleGambleWindowSystem
{
    /// <summary>After this the window takes taps again, also if no result has come.</summary>
    private const int LongestGambleSeconds = 3;

    public static async Task Refresh(this UIBattleGambleWindow self)
    {
        self.RefreshHeroCount();
        await Task.WhenAll(
            self.uncommon_tpl.Refresh(UnitRare.Uncommon), self.rare_tpl.Refresh(UnitRare.Rare), self.legend_tpl.Refresh(UnitRare.Legend));
        // The slots have already coloured their prices, but the balance may have changed while
        // their icons loaded. This is also the step that writes the chip count.
        self.RefreshMoney();
    }

    public static void RefreshMoney(this UIBattleGambleWindow self)
    {
        self.uncommon_tpl.RefreshMoney();
        self.rare_tpl.RefreshMoney();
        self.legend_tpl.RefreshMoney();
        // The cast drops any fraction of a chip.
        self.text_chip_count.Value = $"{(long)PlayerCurrent.player.GetMoneyCount(InGameMoneyType.Chip)}";
    }

    public static void RefreshHeroCount(this UIBattleGambleWindow self)
    {
        var player = PlayerCurrent.player;
        self.text_hero_count.Value = $"{player.GetHeroCount()}/{player.hero_count_max}";
        // Full in either sense: 5 of 20 heroes with no empty slot raises the flag just as 20 of 20
        // does.
        self.flag_hero_full.Active = player.GetHeroCount() == player.hero_count_max || !player.HasEmptySlot();
    }

    public static void ShowClickMask(this UIBattleGambleWindow self, bool value)
    {
        self.click_mask.Active = value;
        // Only raising the mask starts the timer. It is a fallback, for a result normally lifts
        // the mask through GambleDuring when the roulette ends.
        if (!value) return;
        self.ui.Latest(self.click_mask, async token =>
        {
            await Wait.Seconds(LongestGambleSeconds, token);
            self.click_mask.Active = false;
        }).ForgetLog(nameof(UIBattleGambleWindow));
    }

    public static Task OnClickClose_Btn(this UIBattleGambleWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UIBattleGambleWindowLifeCycle : ATutorialLifeCycle<UIBattleGambleWindow>
{
    public override async Task AwakeAfterBinding(UIBattleGambleWindow self)
    {
        self.uncommon_tpl = await AddSlot(self.uibattlegambletitemtpl_uncommon, UnitRare.Uncommon);
        self.rare_tpl = await AddSlot(self.uibattlegambletitemtpl_rare, UnitRare.Rare);
        self.legend_tpl = await AddSlot(self.uibattlegambletitemtpl_legend, UnitRare.Legend);

        // The tutorial finds a slot by its rarity.
        async Task<UIBattleGambletitemTpl> AddSlot(Node node, UnitRare rare)
        {
            var slot = await self.ui.AddTpl<UIBattleGambletitemTpl>(node);
            // Set here already, because the listener for GambleStart picks its slot by Rare.
            slot.Rare = rare;
            slot.GetParent<UITemplate>().index = (int)rare;
            return slot;
        }
    }

    public override Task BeforeShow(UIBattleGambleWindow self, IUIParam? param)
    {
        // A mask left from an earlier showing would block the taps of this one.
        self.ShowClickMask(false);
        return self.Refresh();
    }
}

public sealed class UIBattleGambleWindowUpdateSystem : UpdateSystem<UIBattleGambleWindow>
{
    protected override void Update(UIBattleGambleWindow self)
    {
        // HasTicked gets the field by reference and keeps the last counted second in it, so the
        // count runs once a tick and not every frame.
        if (self.ui.is_active && Room.Instance != null && BattleClock.HasTicked(ref self.second)) self.RefreshHeroCount();
    }
}

public sealed class HeroCountChange_SyncGambleUI : ABattleUIEvent<UIBattleGambleWindow, PlayerHeroCountChange>
{
    protected override void Show(UIBattleGambleWindow ui, PlayerHeroCountChange args) => ui.RefreshHeroCount();
}

public sealed class GambleDuring_UIBattleGambleWindow : ABattleUIEvent<UIBattleGambleWindow, GambleDuring>
{
    protected override void Show(UIBattleGambleWindow ui, GambleDuring args) => ui.ShowClickMask(args.during);
}

public sealed class InGameMoneyChange_SyncMoney : ABattleUIEvent<UIBattleGambleWindow, InGameMoneyChange>
{
    protected override void Show(UIBattleGambleWindow ui, InGameMoneyChange args)
    {
        // Changes of a mirror player or of another currency don't touch the chips shown here.
        if (!args.player.is_mirror && args.money_type == InGameMoneyType.Chip) ui.RefreshMoney();
    }
}

public sealed class UIBattleGambleWindowSample : ABattleSample<UIBattleGambleWindow>;
