/*
 * Leads through the guide's pages and pays the reward once the platform confirms that the game is
 * a favourite. The pages lie in one wide panel, and turning one moves the panel by the mask's
 * width. TurnTo keeps index in range and slides; BeforeShow returns to the first page without a
 * slide. The claim state isn't stored here but read from WXSubColletComponent, so RefreshUI has to
 * run after a claim.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A guide of four pages to adding the game to the platform's favourites, and the reward for it.</summary>
[UIAlias]
public sealed class UICollectUITpl : Entity
{
    [Ref, Click] public Button btn_next;
    [Ref, Click] public Button btn_pre;
    [Ref("Button_Get"), Click] public Button button_get;

    /// <summary>The pages, side by side behind <see cref="image_mask"/>, which shows one.</summary>
    [Ref] public Node item_panel;
    [Ref("Image_mask")] public Node image_mask;
    [Ref] public Node reward_panel;
    [Ref] public Text btn_reward_text;
    [Ref] public Text text_desc;

    /// <summary>The page, from 0.</summary>
    public int index;
}

public static class UICollectUITplSystem
{
    private const int Pages = 4;
    private const double SlideSeconds = 0.5;

    private static bool IsClaimed => WXSubColletComponent.Instance.is_collet_reward;

    public static void updateForCurIndexChange(this UICollectUITpl self, bool need_anim)
    {
        // With a mask 600 wide, page 0 puts the panel at 0 and page 2 at -1200.
        var x = -self.index * self.image_mask.SizeDelta.X;
        // A slide still running would go on pulling the panel towards its old page, also after a
        // direct jump.
        Tweens.Kill(self.item_panel);
        if (need_anim) self.item_panel.MoveAnchoredXTo(x, SlideSeconds);
        else self.item_panel.AnchoredPosition = self.item_panel.AnchoredPosition with { X = x };
        self.text_desc.Value = $"{self.index + 1}/{Pages}";
    }

    public static void RefreshUI(this UICollectUITpl self)
    {
        self.button_get.Interactable = !IsClaimed;
        self.btn_reward_text.Value = IsClaimed ? "已领取".Text() : "领取".Text();
    }

    public static void OnClickbtn_pre(this UICollectUITpl self) => self.TurnTo(self.index - 1);
    public static void OnClickbtn_next(this UICollectUITpl self) => self.TurnTo(self.index + 1);

    public static async Task OnClickButton_Get(this UICollectUITpl self)
    {
        // The claimed state is known locally, so it is tested before the platform is asked. The
        // request for the reward goes out only when both tests pass.
        if (IsClaimed) UIUtils.AutoAlert("收藏奖励已领取".Text());
        else if (!await U8SDKManager.CheckIsAddedToMyMiniProgram()) UIUtils.AutoAlert("尚未加入收藏,无法领取奖励".Text());
        else await WXPushCommand.GetColletReward();
        self.RefreshUI();
    }

    private static void TurnTo(this UICollectUITpl self, int page)
    {
        // Nothing wraps around: back on page 0 and next on page 3 are ignored.
        if (page is < 0 or >= Pages) return;
        self.index = page;
        self.updateForCurIndexChange(need_anim: true);
    }
}

public sealed partial class UICollectUITplLifeCycle : ATutorialLifeCycle<UICollectUITpl>
{
    public override Task AwakeAfterBinding(UICollectUITpl self) =>
        self.ui.ReplaceTpls<UIThingTpl>(self.reward_panel, GlobalConfigCategory.Single.wx_collet_reward, "wx_collet_thing");

    public override Task BeforeShow(UICollectUITpl self, IUIParam? param)
    {
        self.index = 0;
        self.updateForCurIndexChange(need_anim: false);
        self.RefreshUI();
        return Task.CompletedTask;
    }
}
