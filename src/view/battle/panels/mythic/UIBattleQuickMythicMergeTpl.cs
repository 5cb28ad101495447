/*
 * Shows one hero who can be merged and sends the merge when its button is tapped. Set stores the
 * hero's id and fills in his collect mark and dressed avatar. The click handler reads that stored
 * id alone, so Set has to come before a tap.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A mythic hero whose recipe is complete, made with one tap on the battle page.</summary>
[UIAlias]
public sealed class UIBattleQuickMythicMergeTpl : Entity
{
    [Ref("btn_quick_mythic_Summon"), Click] public Button btn_quick_mythic_summon;
    [Ref] public Node image_collect;
    [Ref] public Image image_icon;

    public int config_id;
}

public static class UIBattleQuickMythicMergeTplSystem
{
    public static Task Set(this UIBattleQuickMythicMergeTpl self, int config_id)
    {
        self.config_id = config_id;
        self.image_collect.Active = HeroComponent.Instance.IsHeroCollect(config_id);
        // The id must be one that HeroConfigCategory holds.
        return self.image_icon.ShowAsync(self, HeroConfigCategory.Instance.Get(config_id)!.GetDressedAvatar());
    }

    public static Task OnClickbtn_quick_mythic_Summon(this UIBattleQuickMythicMergeTpl self) => MythicMerge.Send(self.config_id);
}

public sealed partial class UIBattleQuickMythicMergeTplLifeCycle : ATutorialLifeCycle<UIBattleQuickMythicMergeTpl>;
