/*
 * Shows one room's texts, monsters and last rewards. The RoomConfig itself is the open parameter,
 * and BeforeShow reads it from top to bottom, waiting for the monster cells before it builds the
 * reward cells. Both close buttons end the window, one through CloseWithClick and the other
 * through UIComponent.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What waits in a room: its story, its monsters and the rewards of its last wave.</summary>
[UIAlias]
public sealed class UIStandaloneDetailWindow : Entity
{
    [Ref("Btn_Close"), Click] public Empty4Raycast btn_close;
    [Ref("Btn_Close2"), Click] public Button btn_close2;
    [Ref("Title_Txt")] public Text title_txt;
    [Ref] public Text level_desc;
    [Ref("Monster_Root")] public Node monster_root;
    [Ref("Reward_Root")] public Node reward_root;
}

public static class UIStandaloneDetailWindowSystem
{
    public static Task OnClickBtn_Close(this UIStandaloneDetailWindow self) => self.CloseWithClick();

    public static Task OnClickBtn_Close2(this UIStandaloneDetailWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UIStandaloneDetailWindowLifeCycle : ATutorialLifeCycle<UIStandaloneDetailWindow, RoomConfig>
{
    public override async Task BeforeShow(UIStandaloneDetailWindow self, RoomConfig room)
    {
        self.title_txt.Value = room.desc;
        self.level_desc.Value = room.level_desc;
        await self.ui.ReplaceTpls<UIMonsterClickableTpl>(self.monster_root, room.monster_ids.Select(id => new OpenParamInt(id)), "monster");
        // Rewards come from the last config that GetLevelConfigs returns, so its order matters. A
        // group without waves, or a last wave with null end_rewards, gives an empty list and no
        // reward cells.
        var rewards = BattleWaveConfigCategory.Instance.GetLevelConfigs(room.wave_group).LastOrDefault()?.end_rewards ?? [];
        // How much an adventure gives depends on how far it goes.
        var shown = rewards.Select(thing => room.level == BattleWaveLevel.Adventure ? thing.Clone(1) : thing);
        await self.ui.ReplaceTpls<UIThingTpl>(self.reward_root, shown, "thing");
    }
}

public sealed class UIStandaloneDetailWindowSample : AOpenSample<UIStandaloneDetailWindow>
{
    /// <summary>
    /// Opens the sample on the room of the chapter in progress.
    /// </summary>
    public override Task<IUIParam?> Prepare() =>
        Task.FromResult<IUIParam?>(RoomConfigCategory.Instance.Get(StandaloneComponent.Instance.cur_id));
}
