/*
 * Draws the chapter in config and lets the player turn to others and open chests. BeforeShow loads
 * the data, ShowSelected picks the chapter and its picture, and RefreshDisplay writes the texts,
 * arrows, dots and chests from StandaloneComponent. Arrows and the two-sided button meet in Turn,
 * which hands the neighbouring row to Switch; that changes config inside the slide animation and
 * redraws. RefreshDisplay also stores box_states, by which _BoxClick chooses between claiming a
 * chest and listing what it holds.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One chapter with its three chests. The chapter that it shows is the one that the battle button starts.</summary>
[UIAlias]
public sealed class UIStandloneHomeTpl : Entity
{
    [Ref("Title_Txt")] public Text title_txt;
    [Ref("Wave_Txt")] public Text wave_txt;
    [Ref] public Image img_island;
    [Ref("Standlone_1")] public StandaloneIconControl control;
    [Ref, Click] public Button dungeon_info_btn;
    [Ref("Left_Right_Btn"), Click] public ButtonLeftRight left_right_btn;
    [Ref("Left_Btn"), Click] public Button left_btn;
    [Ref("Right_Btn"), Click] public Button right_btn;
    [Ref("Reddot_Left_Btn")] public Node reddot_left_btn;
    [Ref("Reddot_Right_Btn")] public Node reddot_right_btn;
    [Ref("Box_1"), Click] public Button box_1;
    [Ref("Box_2"), Click] public Button box_2;
    [Ref("Box_3"), Click] public Button box_3;
    [Ref("Box_1_Finish")] public Node box_1_finish;
    [Ref("Box_2_Finish")] public Node box_2_finish;
    [Ref("Box_3_Finish")] public Node box_3_finish;
    [Ref("Reddot_Box_1")] public Node reddot_box_1;
    [Ref("Reddot_Box_2")] public Node reddot_box_2;
    [Ref("Reddot_Box_3")] public Node reddot_box_3;
    [Ref("Box_1_Txt")] public Text box_1_txt;
    [Ref("Box_2_Txt")] public Text box_2_txt;
    [Ref("Progress_12")] public Node progress_12;
    [Ref("Progress_23")] public Node progress_23;

    /// <summary>Null while the chapters couldn't be loaded.</summary>
    public BattleStandloneConfig? config;

    /// <summary>The chapter in progress when the player was last led to one.</summary>
    public int led_at;
    /// <summary>
    /// Index 0 belongs to box_1, 1 to box_2 and 2 to box_3. RefreshDisplay replaces the list, so a
    /// tap is judged by the states last drawn.
    /// </summary>
    public List<StandaloneComponent.BoxState> box_states = [];
}

public static class UIStandloneHomeTplSystem
{
    /// <summary>How many locked chapters the player may look at.</summary>
    private const int LookAhead = 3;

    private static StandaloneComponent Chapters => StandaloneComponent.Instance;
    private static BattleStandloneConfigCategory Rows => BattleStandloneConfigCategory.Instance;

    public static async Task ShowSelected(this UIStandloneHomeTpl self)
    {
        self.led_at = Chapters.cur_id;
        // The chapter in progress stands in when the selected id has no row. If neither has one,
        // config becomes null, and RefreshDisplay, the chests and the info button do nothing.
        self.config = Rows.Get(Chapters.cur_select_id) ?? Rows.Get(Chapters.cur_id);
        if (self.config == null) return;
        await self.LoadPic(self.config);
        self.RefreshDisplay();
    }

    /// <summary>After a reload the player keeps the chapter that he looks at, unless he has got further meanwhile.</summary>
    public static Task ShowAgain(this UIStandloneHomeTpl self)
    {
        // If led_at is 5 and the chapter in progress is now 6, the choice and the picture are made
        // anew. If both are 5, only the texts, arrows and chests are redrawn and the picture
        // stays.
        if (self.led_at != Chapters.cur_id) return self.ShowSelected();
        self.RefreshDisplay();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Loads island and icon side by side and waits for both before it sets the lock. The lock
    /// names the room of prev_id as the one to clear, so a locked chapter without such a room gets
    /// no lock text.
    /// </summary>
    public static async Task LoadPic(this UIStandloneHomeTpl self, BattleStandloneConfig config)
    {
        await Task.WhenAll(self.img_island.ShowAsync(self, IslandOf(config)), self.control.LoadIcon(config, self));
        if (!Chapters.IsChapterUnlocked(config.id) && RoomConfigCategory.Instance.Get(config.prev_id) is { } previous)
            self.control.SetLock(new LocalizeKey("通关{0}后解锁").Format(previous.desc));
    }

    public static void RefreshDisplay(this UIStandloneHomeTpl self)
    {
        if (self.config is not { } chapter) return;
        // Runs at every redraw, so the chapter on show is also the selected one. It isn't awaited,
        // and the drawing below goes on without its result.
        Chapters.SetSelectedID(chapter.id).ForgetLog("[UI]");
        self.title_txt.Value = RoomConfigCategory.Instance.Get(chapter.id)!.desc;
        // Ids are compared as an order. With chapter 4 in progress, 3 reads as cleared and 5 as
        // locked, while 4 itself shows either that it is untried, at wave 0, or its highest wave.
        self.wave_txt.Value = chapter.id < Chapters.cur_id ? "已通关".Text()
            : chapter.id > Chapters.cur_id ? "未解锁".Text()
            : Chapters.cur_wave == 0 ? "未挑战".Text()
            : string.Format("最高波次: {0} 波".Text(), Chapters.cur_wave);

        RedDotManager.Set("StandaloneComponent", Chapters.HasAnyReward());
        var (before, after) = Chapters.GetBoxRewardCount(chapter.id);
        self.reddot_left_btn.Active = before > 0;
        self.reddot_right_btn.Active = after > 0;
        self.left_btn.Node.Active = chapter.prev_id > 0;
        // With chapter 4 in progress and ids that run one by one, the arrow still shows on chapter
        // 6 but not on 7, so 7 is the furthest the player can turn to.
        self.right_btn.Node.Active = chapter.next_id > 0 && chapter.id < Chapters.cur_id + LookAhead;

        self.box_1_txt.Value = string.Format("第{0}波".Text(), chapter.box1_wave);
        self.box_2_txt.Value = string.Format("第{0}波".Text(), chapter.box2_wave);
        // Entries 0 to 2 are read below, so GetBoxState has to return at least three.
        self.box_states = Chapters.GetBoxState(chapter.id);
        // A stretch of the bar lights up once the chest at its far end is no longer locked,
        // whether that chest is waiting or already opened.
        self.progress_12.Active = self.box_states[1] != StandaloneComponent.BoxState.Locked;
        self.progress_23.Active = self.box_states[2] != StandaloneComponent.BoxState.Locked;
        ShowBox(self.box_states[0], self.box_1, self.reddot_box_1, self.box_1_finish);
        ShowBox(self.box_states[1], self.box_2, self.reddot_box_2, self.box_2_finish);
        ShowBox(self.box_states[2], self.box_3, self.reddot_box_3, self.box_3_finish);
    }

    /// <summary>
    /// The work is a callback for PlayAnim, so config keeps the old chapter until the animation
    /// calls it. The left flag only sets the direction of the slide.
    /// </summary>
    public static Task Switch(this UIStandloneHomeTpl self, BattleStandloneConfig config, bool left)
    {
        return self.control.PlayAnim(left, async () =>
        {
            // The player may have left the page while the picture slid away.
            if (self.IsDisposed) return;
            // Must come before RefreshDisplay, which draws whatever config holds. The texts then
            // change without waiting for the new pictures, and StandaloneIndexChange goes out only
            // after those have loaded.
            self.config = config;
            self.RefreshDisplay();
            await self.LoadPic(config);
            EventSystem.Instance.PublishSync(new StandaloneIndexChange(config));
        });
    }

    /// <summary>Turns to the chapter in progress.</summary>
    public static Task SwitchToCurrent(this UIStandloneHomeTpl self) =>
        self.config?.id != Chapters.cur_id && Rows.Get(Chapters.cur_id) is { } current
            ? self.Switch(current, left: current.id < self.config?.id)
            : Task.CompletedTask;

    public static Task OnClickLeft_Btn(this UIStandloneHomeTpl self) => self.Turn(self.left_btn, self.config?.prev_id);

    public static Task OnClickRight_Btn(this UIStandloneHomeTpl self) => self.Turn(self.right_btn, self.config?.next_id);

    /// <summary>
    /// Goes through the arrows' own handlers, so it obeys the same limits as they do.
    /// </summary>
    public static Task OnClickLeft_Right_Btn(this UIStandloneHomeTpl self) => self.left_right_btn.state switch
    {
        ButtonLeftRight.State.Left => self.OnClickLeft_Btn(),
        ButtonLeftRight.State.Right => self.OnClickRight_Btn(),
        _ => Task.CompletedTask,
    };

    public static Task OnClickBox_1(this UIStandloneHomeTpl self) => self._BoxClick(0, self.box_1, self.config?.box1_reward);
    public static Task OnClickBox_2(this UIStandloneHomeTpl self) => self._BoxClick(1, self.box_2, self.config?.box2_reward);
    public static Task OnClickBox_3(this UIStandloneHomeTpl self) => self._BoxClick(2, self.box_3, self.config?.box3_reward);

    public static Task OnClickdungeon_info_btn(this UIStandloneHomeTpl self) => self.config == null
        ? Task.CompletedTask
        : UIComponent.Instance.Open<UIStandaloneDetailWindow>(RoomConfigCategory.Instance.Get(self.config.id));

    /// <summary>What the chapter's picture stands on. The landscape of its battles may have an island of its own.</summary>
    private static string IslandOf(BattleStandloneConfig chapter)
    {
        // A res_path of "forest" asks for "island.forest"; without such an asset the common
        // "home-island" is used.
        var own = $"island.{RoomConfigCategory.Instance.Get(chapter.id)!.res_path}";
        return Assets.Has(own) ? own : "home-island";
    }

    /// <summary>
    /// A hidden arrow blocks the turn, even when it comes from the two-sided button, so the flags
    /// set in RefreshDisplay are the limit for both. A null id is looked up as 0, and an id without
    /// a row does nothing.
    /// </summary>
    private static Task Turn(this UIStandloneHomeTpl self, Button arrow, int? id) =>
        arrow.Node.Active && Rows.Get(id ?? 0) is { } chapter ? self.Switch(chapter, arrow == self.left_btn) : Task.CompletedTask;

    private static void ShowBox(StandaloneComponent.BoxState state, Button box, Node dot, Node tick)
    {
        // The state's number is the index of the picture, so the order of BoxState and the order
        // of the swapper's pictures must change together.
        box.Node.GetBelow<ImageSwapper>()!.Swap((int)state);
        dot.Active = state == StandaloneComponent.BoxState.Active;
        tick.Active = state == StandaloneComponent.BoxState.Opend;
    }

    /// <summary>
    /// Locked and opened chests both show their rewards in a tip at the chest's place on the
    /// screen. Only an Active one is claimed, and OpenBox gets the chapter's id without the index.
    /// </summary>
    private static async Task _BoxClick(this UIStandloneHomeTpl self, int index, Button box, IReadOnlyList<ThingParam>? rewards)
    {
        if (self.config == null || rewards == null) return;
        if (self.box_states[index] != StandaloneComponent.BoxState.Active)
        {
            var param = new UIStandaloneRewardsWindow.OpenParam(rewards, box.Node.ScreenPoint().AsVector2());
            await UIComponent.Instance.Open<UIStandaloneRewardsWindow>(param);
            return;
        }
        // Chests open in their order, whichever was tapped.
        await Chapters.OpenBox(self.config.id);
        // The page may have gone while OpenBox ran. The redraw reads all three states again, since
        // the chest that opened need not be the one tapped.
        if (!self.IsDisposed) self.RefreshDisplay();
    }
}

public sealed partial class UIStandloneHomeTplLifeCycle : ATutorialLifeCycle<UIStandloneHomeTpl>
{
    public override async Task BeforeShow(UIStandloneHomeTpl self, IUIParam? param)
    {
        // Has to finish first, because ShowSelected chooses by the ids that StandaloneComponent
        // holds.
        await StandaloneComponent.Instance.LoadData();
        await self.ShowSelected();
    }
}
