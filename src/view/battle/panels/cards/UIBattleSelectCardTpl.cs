/*
 * Draws one selectable card and keeps its marking in step with the choice. Show stores the index
 * and the data and fills the pictures. A click doesn't mark the card directly but publishes
 * BattleSelectCardIndex, whose handler calls CheckIndex, and that compares the chosen index with
 * the card's own. Show has to run first, since CheckIndex reads data.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One of the three cards after a boss: a hero, or a gamble whose outcome stays hidden.</summary>
[UIAlias]
public sealed class UIBattleSelectCardTpl : Entity
{
    [Ref("Bg_Swapper"), Click] public Empty4Raycast bg_swapper;
    [Ref("card")] public ImageSwapper swapper;
    [Ref("Compose_1")] public Node compose_1;
    [Ref("Compose_2")] public Node compose_2;
    [Ref("Gamble_Rate_Root")] public Node gamble_rate_root;
    [Ref("Gamble_Icon")] public Node gamble_icon;
    [Ref("Hero_Icon")] public Image hero_icon;
    [Ref("Outline_img")] public Node outline_img;
    [Ref("Gamble_Rate_Txt")] public Text gamble_rate_txt;
    [Ref("Name_txt")] public Text name_txt;

    public int index;
    public HeroCardSelect data;
}

public static class UIBattleSelectCardTplSystem
{
    public static Task Show(this UIBattleSelectCardTpl self, int index, HeroCardSelect data)
    {
        self.index = index;
        self.data = data;
        self.swapper.Swap((int)data.type);
        self.compose_1.Active = data.is_mythic_merge;
        self.compose_2.Active = data.is_3_1_merge;
        self.gamble_icon.Active = data.is_gamble;
        // The cards count from 0, so -1 matches none and clears the outline and the odds of an
        // earlier show.
        self.CheckIndex(-1);
        // Null for a gamble, even one that holds a hero, so neither name nor portrait gives the
        // outcome away.
        var hero = data is { is_gamble: false, hero: { } info } ? HeroConfigCategory.Instance.Get(info.id) : null;
        self.name_txt.Value = data.type switch
        {
            BattleCardType.PurpleGamble => "稀有祈愿".Text(),
            BattleCardType.GoldGamble => "传说祈愿".Text(),
            _ => hero?.name,
        };
        self.hero_icon.Node.Active = hero != null;
        return self.hero_icon.ShowAsync(self, hero?.GetAvatarPath(data.hero!.skin));
    }

    public static void CheckIndex(this UIBattleSelectCardTpl self, int index)
    {
        self.outline_img.Active = index == self.index;
        self.gamble_rate_root.Active = index == self.index && self.data.is_gamble;
        // The argument is already a string, so P0 in the format has no effect on it: "0%" has
        // turned a gamble_rate of 0.5 into "50%".
        self.gamble_rate_txt.Value = string.Format("以{0:P0}概率召唤".Text(), $"{self.data.gamble_rate:0%}");
    }

    public static void OnClickBg_Swapper(this UIBattleSelectCardTpl self)
    {
        AudioComponent.Play(SoundType.ingame_ui_reward_lookon);
        EventSystem.Instance.PublishSync(new BattleSelectCardIndex(self.index));
    }
}

public sealed partial class UIBattleSelectCardTplLifeCycle : ATutorialLifeCycle<UIBattleSelectCardTpl>;

public sealed class BattleSelectCardIndex_Sync : ABattleUIEvent<UIBattleSelectCardTpl, BattleSelectCardIndex>
{
    protected override void Show(UIBattleSelectCardTpl ui, BattleSelectCardIndex args) => ui.CheckIndex(args.index);
}
