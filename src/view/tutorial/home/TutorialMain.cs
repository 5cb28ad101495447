using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>On the main scene while a group of the tour runs.</summary>
public sealed class TourMark : Entity;

/// <summary>
/// The tour of the home page. Its groups come one by one as the player fights battles, and from the third on each brings a button.
/// The server remembers finished groups only, so one that is broken off starts again when home is next shown.
/// </summary>
public static class TutorialMain
{
    private const int None = -1, Chests = 2, Heroes = 3, Shop = 4, Recruit = 5, Missions = 6;
    private const int DigStep = 10402;

    private static EntityRef<UITutorialTop> _tutorial;
    private static int _now_group_id;

    public static bool is_running => Game.Scene.GetComponent<TourMark>() != null;

    /// <summary>Whether the menus of all pages have the tabs of the shop and the artifacts yet.</summary>
    public static bool has_brought_shop => NextGroup is None or > Shop;

    private static int NextGroup => DirectOpen.is_used ? None : Unfinished.FirstOrDefault(IsPossible, None);
    private static long Battles => MissionComponent.Instance.GetConditionValue(MissionCondition.Battle_Main, 0);
    private static TutorialMainConfigCategory Rows => TutorialMainConfigCategory.Instance;
    private static IEnumerable<int> Unfinished => Rows.GetAllgroupids().Where(GuideComponent.Instance.CheckRun);

    /// <summary>Starts the group that is due. False if one runs now; true if the page is free for other things.</summary>
    public static bool NeedMainTutorial(UIHomePage home)
    {
        if (DirectOpen.is_used) return true;
        if (is_running) return false;

        _now_group_id = NextGroup;
        foreach (var skipped in Unfinished.TakeWhile(group => group != _now_group_id).ToList())
            UserCommand.SendGuide(skipped).ForgetLog(nameof(TutorialMain));
        ShowControls(home, _now_group_id);
        if (!IsDue(_now_group_id)) return true;

        _Run().ForgetLog(nameof(TutorialMain));
        return false;
    }

    /// <summary>False if a group that brings a button is about to run. Changes nothing.</summary>
    public static bool NeedMainTutorial() => !IsDue(Unfinished.Where(group => group >= Heroes).FirstOrDefault(IsPossible, None));

    /// <summary>After how many more battles the tour leads to a button. Below 1 if it has done so already, or never does.</summary>
    public static long BattlesUntil(string button)
    {
        var group = Unfinished.FirstOrDefault(group => Rows.GetGroupConfigs(group).Any(step => step.btn_name == button), None);
        return group == None ? 0 : Rows.GetCondition(group) - Battles;
    }

    /// <summary>Hides the buttons that the tour has yet to bring, before the page is seen.</summary>
    public static void ShowControls(UIHomePage home) => ShowControls(home, NextGroup);

    /// <summary>Frees the screen for what a step's own button has begun, such as the recruit show.</summary>
    public static void CloseMask()
    {
        if (_now_group_id is < Heroes or Recruit) _tutorial.UnWrap?.ShowMasks(black: false, white: false);
    }

    public static void OpenWhiteMask()
    {
        if (_now_group_id < Heroes) _tutorial.UnWrap?.ShowMasks(black: false, white: true);
    }

    private static bool IsPossible(int group) => group switch
    {
        Shop => ThingUtil.GetUserCount(ThingType.Money, (int)MoneyType.ArtifactBox) > 0,
        Recruit => ThingUtil.GetUserCount(ThingType.Money, (int)MoneyType.RecruitToken)
            >= RecruitConfigCategory.Instance.Get(RecruitType.One)!.consume,
        _ => true,
    };

    private static bool IsDue(int group) =>
        group != None && Battles >= Rows.GetCondition(group);

    private static void ShowControls(UIHomePage home, int next_group)
    {
        Show(home.ui_menu.btn_guardian.Node, Heroes);
        Show(home.ui_menu.btn_shop.Node, Shop);
        Show(home.ui_menu.btn_artifact.Node, Shop);
        Show(home.btn_recruit.Node, Recruit);
        Show(home.menu_exploer, Missions);

        // A run that was broken off may have left a control without its size.
        void Show(Node control, int group)
        {
            control.Active = next_group == None || next_group > group;
            control.LocalScale = Vector3.One;
        }
    }

    private static async Task _Run()
    {
        EntityRef<TourMark> mark = Game.Scene.AddComponent<TourMark>();
        var window = (UIBase?)null;
        var goes_on = false;
        TutorialSoft.Withdraw();
        try
        {
            // Each run has an overlay of its own: that of a battle may still be there, about to close.
            var overlay = await UIComponent.Instance.Open<UITutorialTop>();
            _tutorial = overlay;
            window = overlay.ui;
            await Unlock(overlay);
            foreach (var step in Rows.GetGroupConfigs(_now_group_id))
                if (HasAim(step)) goes_on = await _Step(overlay, step) && step.next;
        }
        finally
        {
            UITutorialTopSystem.Dismiss(window);
            mark.UnWrap?.Dispose();
        }

        if (goes_on && UIComponent.Instance.GetOne<UIHomePage>() is { } shown) NeedMainTutorial(shown);
    }

    private static async Task Unlock(UITutorialTop overlay)
    {
        await WaitForWindows(overlay, "");
        overlay.ShowMasks(black: true, white: false);
        // A tap that came before the overlay may be leading away from home, or opening it anew.
        await Wait.Until(static () => !UIComponent.Instance.IsChangingPages(), overlay.ui.token);
        if (UIComponent.Instance.GetOne<UIHomePage>() is not { } home) throw new OperationCanceledException();

        AudioComponent.Play(SoundType.common_ui_unlock_appear);
        switch (_now_group_id)
        {
            case Chests:
                // Whoever broke off among the chests comes back to their chapter, and would be led to the one before.
                await home.stanalone.SwitchToCurrent();
                break;
            case Heroes:
                await Move(overlay, home.ui_menu.btn_guardian.Node);
                break;
            case Shop:
                // The artifacts take their place in the row now, so that the shop flies to its own, and appear after it.
                var artifacts = home.ui_menu.btn_artifact.Node;
                artifacts.Active = true;
                artifacts.LocalScale = Vector3.Zero;
                await Move(overlay, home.ui_menu.btn_shop.Node);
                artifacts.LocalScale = Vector3.One;
                break;
            case Recruit:
                await Move(overlay, home.btn_recruit.Node);
                break;
            case Missions:
                await Wait.Milliseconds(1000, overlay.ui.token);
                home.menu_exploer.MoveFirst();
                await Move(overlay, home.menu_exploer);
                break;
        }
    }

    /// <summary>Presents a copy of a control in the middle of the screen and flies it to where the real one then appears.</summary>
    private static async Task Move(UITutorialTop overlay, Node obj)
    {
        const float Presented = 1.7f;
        var shown = overlay.ui.token;
        obj.Active = true;
        var copy = Pointing.Lift(obj, overlay.container_target);
        var dest = copy.LocalPosition;
        var caption = copy.GetAllBelow<Text>().Find(text => text.Node.Name == "jiesuotext")!.Node;

        // Without a size it keeps its place in the row.
        obj.LocalScale = Vector3.Zero;
        copy.LocalPosition = new Vector3(-copy.Rect.Centre * Presented, 0);
        copy.LocalScale = new Vector3(Presented);
        caption.Active = overlay.fx_ui_lockglow.Active = true;
        await Wait.Milliseconds(1000, shown);

        caption.Active = overlay.fx_ui_lockglow.Active = false;
        copy.MoveLocalTo(dest, 0.5).Eased(Ease.Linear);
        copy.ScaleTo(1, 0.5);
        await Wait.Milliseconds(600, shown);

        obj.LocalScale = Vector3.One;
        copy.Destroy();
    }

    /// <summary>False for a chest that can't be opened. After a break some are open already.</summary>
    private static bool HasAim(TutorialMainConfig step)
    {
        var chest = Array.IndexOf(["Box_1", "Box_2", "Box_3"], step.btn_name);
        var chapters = StandaloneComponent.Instance;
        return chest < 0 || chapters.GetBoxState(chapters.cur_select_id)[chest] == StandaloneComponent.BoxState.Active;
    }

    /// <summary>False if the step was to finish its group, but the server hasn't heard of it.</summary>
    private static async Task<bool> _Step(UITutorialTop overlay, TutorialMainConfig config)
    {
        var shown = overlay.ui.token;
        U8SDKManager.PostTAEvent("db_guide_start", new { step_id = config.id });
        overlay.ShowMasks(!config.is_white_mask, config.is_white_mask);
        await Wait.Milliseconds(config.text_time, shown);
        await WaitForWindows(overlay, config.base_name);
        overlay.ShowMasks(!config.is_white_mask, config.is_white_mask);

        var (x, y) = config.GetPosition();
        if (config.is_story)
        {
            overlay.ShowHand(false);
            overlay.TypeText(config.text_content, new Vector2(x, y), config.text_time / 1000f, config.text_title);
            await Wait.Milliseconds(config.text_time, shown);
        }
        else
        {
            if (config.id == DigStep) UIComponent.Instance.GetOne<UIShopPage>()?.shop_panel.NormalizedPosition = new Vector2(0.5f);
            var dir =
                config.direction switch { 1 => MapDirection.Up, 3 => MapDirection.Left, 4 => MapDirection.Right, _ => MapDirection.Down };
            await overlay.ShowIndicator(new(
                config.base_name, config.btn_name, UITplIndexConfig.Path(config.GetTpls()), !config.is_white_mask, config.is_white_mask,
                use_source_func: true, new Vector2(x, y), config.text_content, config.text_title, dir));
            await overlay.WaitUserOperation(auto_clear: true, is_open_withe: true);
        }

        U8SDKManager.PostTAEvent("db_guide_end", new { step_id = config.id });
        var is_done = !config.is_save || await UserCommand.SendGuide(config.group_id);
        shown.ThrowIfCancellationRequested();
        overlay.Clear();
        return is_done;
    }

    /// <summary>Leaves the screen to the player while rewards or other windows lie over the step's own.</summary>
    private static async Task WaitForWindows(UITutorialTop overlay, string own_window)
    {
        for (var shown = overlay.ui.token; IsCovered(); await Wait.NextFrame(shown)) overlay.ShowMasks(black: false, white: false);

        bool IsCovered()
        {
            using var windows = ListComponent<UIBase>.Create();
            UIComponent.Instance.GetAll(UILayer.Window, windows);
            foreach (var window in windows.List)
                if (window.component_name != own_window) return true;
            return false;
        }
    }
}
