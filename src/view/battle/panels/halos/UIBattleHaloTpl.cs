/*
 * Shows the room's halo totals as a strip of buttons, with one description window shared by them.
 * RefreshBtns takes the totals from the room when the strip is shown and from HaloValueChanged
 * afterwards. A tap goes through _Display, which compares it with display_type and opens, moves or
 * closes the window. Describe makes both the text and the place of the description, for a tap as
 * well as for a refresh while it is open.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;
using DisplayType = Zanpari.View.UIBattleHaloTpl.DisplayType;

namespace Zanpari.View;

/// <summary>What holds for all heroes or all monsters of the room: a button for each total that isn't 0.</summary>
[UIAlias]
public sealed class UIBattleHaloTpl : Entity
{
    [Ref("Attack_Btn"), Click] public Button attack_btn;
    [Ref("AttackSpeed_Btn"), Click] public Button attackspeed_btn;
    [Ref("Defence_Btn"), Click] public Button defence_btn;
    [Ref("Hp_Btn"), Click] public Button hp_btn;
    [Ref("Mp_Btn"), Click] public Button mp_btn;
    [Ref("Slow_Btn"), Click] public Button slow_btn;
    [Ref("SlowResist_Btn"), Click] public Button slowresist_btn;
    [Ref("Stun_Btn"), Click] public Button stun_btn;

    /// <summary>The room's own totals, in per mille.</summary>
    public IReadOnlyDictionary<(HaloTargetType, NumericType), long>? dic;

    /// <summary>The halo that was described last.</summary>
    public DisplayType display_type;

    public enum DisplayType { None, Attack, AttackSpeed, Defence, Hp, Mp, Slow, SlowResist, Stun }
}

public static class UIBattleHaloTplSystem
{
    /// <summary>
    /// Where each halo's total lies in dic. None has no entry, so Total and Describe mustn't be
    /// called with it. A new halo needs an entry here, a Btn and a Txt node named after its enum
    /// member, and a text in Describe.
    /// </summary>
    private static readonly Dictionary<DisplayType, (HaloTargetType, NumericType)> Keys = new()
    {
        [DisplayType.Stun] = (HaloTargetType.Monster, NumericType.ErrorStateResistanceBase),
        [DisplayType.SlowResist] = (HaloTargetType.Monster, NumericType.SlowDownResistanceBase),
        [DisplayType.Hp] = (HaloTargetType.Monster, NumericType.HpPctReduceBase),
        [DisplayType.Defence] = (HaloTargetType.Hero, NumericType.DamageRiftBase),
        [DisplayType.Slow] = (HaloTargetType.Monster, NumericType.TurtleBase),
        [DisplayType.Attack] = (HaloTargetType.Hero, NumericType.AttackFinalPct2),
        [DisplayType.AttackSpeed] = (HaloTargetType.Hero, NumericType.AttackFrequencyPct),
        [DisplayType.Mp] = (HaloTargetType.Hero, NumericType.MpRestorePct),
    };

    private static UIBattleHaloContentWindow? Description => UIComponent.Instance.GetOne<UIBattleHaloContentWindow>();

    public static void RefreshBtns(this UIBattleHaloTpl self, IReadOnlyDictionary<(HaloTargetType, NumericType), long>? dic)
    {
        self.dic = dic;
        foreach (var type in Keys.Keys)
        {
            var total = self.Total(type);
            self.ButtonOf(type).Active = total != 0;
            // The text depends on the kind of halo. Defence and Slow are points, so 25000 reads 25
            // and a rest below 1000 is dropped. The others are shares: 150 reads 15% for Attack,
            // and 155 reads 15.5% for Hp.
            self.ui.binder!.GetRefComponent<Text>($"{type}_Txt")!.Value = type switch
            {
                DisplayType.Defence or DisplayType.Slow => $"{total / 1000}",
                DisplayType.Attack or DisplayType.AttackSpeed => $"{total / 1000f:0%}",
                _ => $"{total / 1000f:0.0%}",
            };
        }
        // An open description follows the new totals. display_type keeps its value after the
        // window has closed, hence the second test through Description.
        if (self.display_type != DisplayType.None) Description?.SetContent(self.Describe(self.display_type));
    }

    public static Task OnClickStun_Btn(this UIBattleHaloTpl self) => self._Display(DisplayType.Stun);
    public static Task OnClickSlowResist_Btn(this UIBattleHaloTpl self) => self._Display(DisplayType.SlowResist);
    public static Task OnClickHp_Btn(this UIBattleHaloTpl self) => self._Display(DisplayType.Hp);
    public static Task OnClickDefence_Btn(this UIBattleHaloTpl self) => self._Display(DisplayType.Defence);
    public static Task OnClickSlow_Btn(this UIBattleHaloTpl self) => self._Display(DisplayType.Slow);
    public static Task OnClickAttack_Btn(this UIBattleHaloTpl self) => self._Display(DisplayType.Attack);
    public static Task OnClickAttackSpeed_Btn(this UIBattleHaloTpl self) => self._Display(DisplayType.AttackSpeed);
    public static Task OnClickMp_Btn(this UIBattleHaloTpl self) => self._Display(DisplayType.Mp);

    /// <summary>Opens the description, moves it to another halo, or closes it at a second tap.</summary>
    private static async Task _Display(this UIBattleHaloTpl self, DisplayType type)
    {
        // Compared before display_type is overwritten, or every tap would look like a second one.
        var is_same = type == self.display_type;
        self.display_type = type;
        // Whether the window is open counts before is_same. A press elsewhere may have closed it
        // while display_type stayed, and the same button must then open it again.
        if (Description is not { } open) await UIComponent.Instance.Open<UIBattleHaloContentWindow>(self.Describe(type));
        else if (is_same) await UIComponent.Instance.Close(open.ui);
        else open.SetContent(self.Describe(type));
    }

    /// <summary>
    /// Without a dictionary or an entry the total is 0, which hides the button.
    /// </summary>
    private static long Total(this UIBattleHaloTpl self, DisplayType type) => self.dic?.GetValueOrDefault(Keys[type]) ?? 0;

    /// <summary>
    /// Finds the node by the enum member's name, Attack_Btn for Attack, so renaming a member breaks
    /// the lookup.
    /// </summary>
    private static Node ButtonOf(this UIBattleHaloTpl self, DisplayType type) => self.ui.binder!.GetRefComponent<Node>($"{type}_Btn")!;

    private static UIBattleHaloContentWindow.OpenParam Describe(this UIBattleHaloTpl self, DisplayType type)
    {
        var total = self.Total(type);
        // Already a finished text: 155 gives 15.50%. The P in the formats below has no effect on a
        // string, so the digits are settled here.
        var share = $"{total / 1000f:0.00%}";
        // Below all buttons, which must stay free for the next tap.
        var button = self.ButtonOf(type);
        var strip = self.ButtonOf(type).Parent!;
        // The button's X and the strip's lower edge are both in the strip's own space. They go
        // through the world to the screen, because OpenParam wants a screen point.
        var below = Camera.For(strip)!.WorldToScreen(strip.ToWorld(new Vector3(button.LocalPosition.X, strip.Rect.Min.Y - 30, 0)));
        return new(below.AsVector2(), type switch
        {
            DisplayType.Stun => string.Format("晕眩时间减少\n晕眩时间减少 {0:P}".Text(), share),
            DisplayType.SlowResist => string.Format("钝化效果减少\n钝化效果减少 {0:P}".Text(), share),
            DisplayType.Hp => string.Format("生命百分比伤害减少\n生命百分比伤害减少 {0:P}".Text(), share),
            DisplayType.Slow => string.Format("移速钝化\n怪物移动速度减少 {0:P1}".Text(), $"{total / (total + 100000f):0.0%}"),
            DisplayType.Attack => string.Format("攻击加成\n攻击增加 {0:P}".Text(), share),
            DisplayType.AttackSpeed => string.Format("攻速加成\n攻击速度 {0:P}".Text(), share),
            DisplayType.Mp => string.Format("魔力恢复加成\n魔力恢复增加 {0:P}".Text(), share),
            _ => self.DescribePenetration(total),
        });
    }

    /// <summary>
    /// Describes the Defence halo, whose total in thousandths of a point is set against the armour
    /// of the current wave's monsters.
    /// </summary>
    private static string DescribePenetration(this UIBattleHaloTpl self, long total)
    {
        // The player's talents wear the armour down. The last of them is a halo, so the partner's counts as well.
        const NumericType armour_change = NumericType.DefenceBaseAdd;
        var worn = PlayerCurrent.player.GetComponent<TalentComponent>()!.monster_effect.GetValueOrDefault(armour_change)
            + self.dic!.GetValueOrDefault((HaloTargetType.Monster, armour_change));
        // The config holds whole points and worn holds thousandths, so a worn of -3000 takes 3
        // points off.
        var armour = Room.Instance.GetComponent<BattleWaveComponent>().cur_config.defence_value + worn / 1000;
        // FinalReduce is read as the damage in per mille, with 1000 for unchanged. A result of
        // 1100 gives 0.1 and the green text with 10.0%, and 900 gives the red one with 10.0%. The
        // words carry the sign, hence the Abs.
        var change = (BattleFormulaSystem.FinalReduce(total, armour * 1000) - 1000) / 1000f;
        var effect = string.Format(
            change > 0 ? "<color=green>物理伤害增加{0:P1}</color>".Text() : "<color=red>物理伤害减少{0:P1}</color>".Text(), $"{Math.Abs(change):0.0%}");
        // With an armour of 20 and a total of 5000 it names 5 points taken off and 15 left.
        return string.Format("护甲穿透\n敌人护甲降低:{0}\n怪物降低后护甲值:{1}\n{2}".Text(), total / 1000, armour - total / 1000, effect);
    }
}

public sealed partial class UIBattleHaloTplLifeCycle : ATutorialLifeCycle<UIBattleHaloTpl>
{
    public override Task BeforeShow(UIBattleHaloTpl self, IUIParam? param)
    {
        // Reset before the refresh, which would otherwise describe the halo of an earlier showing.
        self.display_type = DisplayType.None;
        self.RefreshBtns(Room.Instance.GetCurrentHalo());
        return Task.CompletedTask;
    }
}

public sealed class HaloValueChanged_SyncUI : ABattleUIEvent<UIBattleHaloTpl, HaloValueChanged>
{
    protected override void Show(UIBattleHaloTpl ui, HaloValueChanged args) => ui.RefreshBtns(args.halo);
}
