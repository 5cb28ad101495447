/*
 * Draws one stop of the level reward track from the row, star total and progress that the idle
 * reward window hands over. BeforeShow passes them to UpdateView, which picks the images for the
 * stop's state and fills the bar and the reward icon.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One stop on the way of the level rewards, which the stars of mythic heroes reach.</summary>
[UIAlias]
public sealed class UIAfkLevelRewardItemTpl : Entity
{
    [Ref("Image_fill")] public Image image_fill;
    [Ref("Image_level")] public Image image_level;
    [Ref("Image_level_can_receive")] public Image image_level_can_receive;
    [Ref("Image_level_received")] public Image image_level_received;
    [Ref("Image_not_reach")] public Image image_not_reach;
    [Ref("Image_reach")] public Image image_reach;
    [Ref("Image_received")] public Image image_received;
    [Ref] public Node obj_reward;
    [Ref("Text_level")] public Text text_level;

    public UIThingTpl icon_tpl;

    /// <param name="progress">The share of its stars that the player has.</param>
    public sealed record OpenParam(MythicAfkRewardConfig? cfg, int user_hero_level, float progress) : IUIParam;
}

public static class UIAfkLevelRewardItemTplSystem
{
    private const float WayLength = 112;

    public static Task UpdateView(this UIAfkLevelRewardItemTpl self, UIAfkLevelRewardItemTpl.OpenParam? param)
    {
        // Without a row nothing is touched, so the stop keeps what it showed before.
        if (param?.cfg is not { } row) return Task.CompletedTask;
        var reached = param.user_hero_level >= row.battle_id;
        var received = AfkRewardComponent.Instance.IsReceiveLevelReward(row.battle_id);
        self.image_reach.Node.Active = reached;
        self.image_not_reach.Node.Active = !reached;
        // Of the three level images one is on: received if it has been taken, can_receive if it is
        // reached but not taken, the plain one if neither.
        self.image_level_can_receive.Node.Active = reached && !received;
        self.image_level.Node.Active = !reached && !received;
        self.image_level_received.Node.Active = self.image_received.Node.Active = received;
        self.text_level.Value = $"{row.battle_id}";
        // The bar's width is the share times 112, so a progress of 0.75 gives 84; the caller caps
        // the share at 1.
        self.image_fill.Node.SizeDelta = self.image_fill.Node.SizeDelta with { X = param.progress * WayLength };
        // There is one icon, so only the first reward of the row is shown.
        return self.icon_tpl.UpdateView(row.level_reward.FirstOrDefault());
    }
}

public sealed partial class UIAfkLevelRewardItemTplLifeCycle : ATutorialLifeCycle<UIAfkLevelRewardItemTpl>
{
    public override async Task AwakeAfterBinding(UIAfkLevelRewardItemTpl self) =>
        self.icon_tpl = await self.ui.AddTpl<UIThingTpl>(self.obj_reward);

    /// <summary>
    /// A parameter of another type becomes null here, and UpdateView then does nothing.
    /// </summary>
    public override Task BeforeShow(UIAfkLevelRewardItemTpl self, IUIParam? param) =>
        self.UpdateView(param as UIAfkLevelRewardItemTpl.OpenParam);
}
