/*
 * Lists the total that the activated talents give for each kind of bonus. AwakeAfterBinding puts a
 * line template on each node and files it in type_2_view_dic; whenever the window is about to
 * show, UpdateView takes the totals from TrainerViews.Talents and writes them. Bonus, which
 * formats the text, also serves the talent rows, so a change to it shows there too.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Sums up what the activated talents give.</summary>
[UIAlias]
public sealed class UITrainerTalentAttrWindow : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref("Close_Btn"), Click] public Button close_btn;
    [Ref] public Node attr_maxmonster;
    [Ref] public Node attr_maxsprite;
    [Ref] public Node attr_monsterdefend;
    [Ref] public Node attr_monsterhp;
    [Ref] public Node attr_spriteattack;
    [Ref] public Node attr_spriteattackpercent;
    [Ref] public Node attr_spriteattackspeed;
    [Ref] public Node attr_spritecritdamage;
    [Ref("Middle_node")] public ScrollView middle_node;

    public readonly Dictionary<TalentViewType, UITrainerTalentAttrItemTpl> type_2_view_dic = [];
}

public static class UITrainerTalentAttrWindowSystem
{
    public static void UpdateView(this UITrainerTalentAttrWindow self)
    {
        foreach (var (type, row) in self.type_2_view_dic) row.UpdateView(Bonus(type, TrainerViews.Talents.GetValue(type)));
        // The window opens at the top of the list, wherever it was scrolled before.
        self.middle_node.VerticalNormalizedPosition = 1;
    }

    /// <summary>"+5", "-3", "+2.5%".</summary>
    public static string Bonus(TalentViewType type, float value) =>
        FormattableString.Invariant($"{(value >= 0 ? "+" : "")}{value}{(_IsPercentType(type) ? "%" : "")}");

    public static Task OnClickBtn_Close(this UITrainerTalentAttrWindow self) => UIComponent.Instance.Close(self.ui);
    public static Task OnClickClose_Btn(this UITrainerTalentAttrWindow self) => UIComponent.Instance.Close(self.ui);

    /// <summary>
    /// The value is printed as it stands: 2.5 of SpriteCritDamage reads "+2.5%", with no scaling by
    /// 100. A type not named here gets no percent sign.
    /// </summary>
    private static bool _IsPercentType(TalentViewType type) =>
        type is TalentViewType.SpriteAttackSpeed or TalentViewType.SpriteCritDamage or TalentViewType.SpriteAttackPercent;
}

public sealed partial class UITrainerTalentAttrWindowLifeCycle : ATutorialLifeCycle<UITrainerTalentAttrWindow>
{
    public override async Task AwakeAfterBinding(UITrainerTalentAttrWindow self)
    {
        (TalentViewType, Node)[] rows =
        [
            (TalentViewType.SpriteAttack, self.attr_spriteattack),
            (TalentViewType.MonsterHp, self.attr_monsterhp),
            (TalentViewType.MonsterDefend, self.attr_monsterdefend),
            (TalentViewType.MaxMonster, self.attr_maxmonster),
            (TalentViewType.MaxSprite, self.attr_maxsprite),
            (TalentViewType.SpriteAttackSpeed, self.attr_spriteattackspeed),
            (TalentViewType.SpriteCritDamage, self.attr_spritecritdamage),
            (TalentViewType.SpriteAttackPercent, self.attr_spriteattackpercent),
        ];
        // A type without a pair in the list above gets no line, as UpdateView walks the dictionary
        // and not the enum. The templates are added one after another.
        foreach (var (type, node) in rows) self.type_2_view_dic[type] = await self.ui.AddTpl<UITrainerTalentAttrItemTpl>(node);
    }

    public override Task BeforeShow(UITrainerTalentAttrWindow self, IUIParam? param)
    {
        self.UpdateView();
        return Task.CompletedTask;
    }
}
