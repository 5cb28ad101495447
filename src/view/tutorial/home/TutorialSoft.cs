using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>
/// Hints that block nothing. Whenever a page or window has come, or the last window has gone, at most one of its buttons gets a
/// pointer. A hint that isn't followed comes again, until the goal of its group is reached.
/// </summary>
public static class TutorialSoft
{
    private const int LessonHero = 3007;

    /// <summary>By window, the groups that begin there by themselves.</summary>
    private static readonly DicList<string, TutorialGroup> _unfinish_group = [];

    /// <summary>The group that the player follows. Its steps come first.</summary>
    private static TutorialGroup _during_group;

    /// <summary>The player has asked for the way himself.</summary>
    private static bool _is_asked;

    /// <summary>Withdraws the step that waits or is shown.</summary>
    private static CancellationTokenSource? _cts;

    private static bool _triggering;

    private static TutorialSoftConfigCategory Rows => TutorialSoftConfigCategory.Instance;
    private static TutorialSoftComponent? Progress =>
        TutorialSoftComponent.Instance is { init: true } loaded ? loaded : null;

    public static void Initialize()
    {
        _unfinish_group.Clear();
        ResetDuringTutorial();
        _cts = null;
        _triggering = false;
        foreach (var row in Rows.GetAll().Values)
            if (row.auto && Progress?.IsDone(row.group) == false) _unfinish_group.Add(row.ui_base_name, row.group);
    }

    /// <summary>Leads the player from home to what the group teaches. False if it has nothing left to show.</summary>
    public static async Task<bool> Lead(TutorialGroup group)
    {
        if (Progress?.IsDone(group) != false || Rows.GetGroup(group) is not [var first, ..] || _Check(first).done) return false;
        if (!await _CheckOrRemove(first))
        {
            // Home doesn't have the button yet.
            var battles = TutorialMain.BattlesUntil(first.clickable_name);
            if (battles > 0) UIUtils.AutoAlert(new LocalizeKey("再打{0}场战斗就会开放").For(battles).Format(battles));
            group = TutorialGroup.Standalone;
        }
        SetDuringTutorial(group);
        _is_asked = true;
        await Trigger(nameof(UIHomePage));
        return true;
    }

    public static void SetDuringTutorial(TutorialGroup group) => _during_group = group;

    public static void ResetDuringTutorial()
    {
        _during_group = TutorialGroup.None;
        _is_asked = false;
    }

    public static void Withdraw()
    {
        var step = _cts;
        _cts = null;
        step?.Cancel();
    }

    /// <summary>Offers a step on the window, if it is still shown two frames later.</summary>
    public static async Task Trigger(string ui_base_name)
    {
        if (Progress == null || DirectOpen.is_used) return;
        await Wait.Frames(2);
        if (_triggering || Progress == null || !UIComponent.Instance.IsOpening(ui_base_name)) return;

        _triggering = true;
        try
        {
            await _TriggerImpl(ui_base_name);
        }
        finally
        {
            _triggering = false;
        }
    }

    private static async Task _TriggerImpl(string name)
    {
        Withdraw();
        // A pointer at a page would shine through the window over it. The window's closing asks again.
        if (TutorialMain.is_running || name == UIComponent.Instance.Peak() && UIVisitor.IfAny(UILayer.Window)) return;
        // A friend doesn't wait long, and the hand would lie on his invitation.
        if (name == nameof(UIHomePage) && !_is_asked && RoomInviteComponent.Instance.GetCount() > 0) return;

        foreach (var group in _unfinish_group.GetAll(name).Prepend(_during_group).ToList())
            foreach (var step in Rows.GetGroup(group, name) ?? [])
            {
                if (!await _CheckOrRemove(step)) continue;
                _during_group = group;
                _cts = new CancellationTokenSource();
                _ShowTutorial(step, _cts.Token).ForgetLog(nameof(TutorialSoft));
                return;
            }
    }

    private static async Task<bool> _CheckOrRemove(TutorialSoftConfig config)
    {
        if (Progress?.IsDone(config.group) != false) return false;

        var (show, done) = _Check(config);
        if (done) Progress.SetDone(config.group);
        // The mainline's entry shows one of its buttons at a time, and some features come later.
        return show && !done && await UITutorialSoftTopSystem.GetTarget(config) is { Node.ActiveInHierarchy: true };
    }

    private static (bool show, bool done) _Check(TutorialSoftConfig config)
    {
        var chapters = StandaloneComponent.Instance;
        var hero = HeroComponent.Instance.GetHero(LessonHero);
        switch (config.group)
        {
            case TutorialGroup.StandaloneAward when BattleStandloneConfigCategory.Instance.GetAll().Values.FirstOrDefault() is { } first:
                var box = chapters.GetBoxState(first.id)[2];
                return (chapters.cur_select_id == first.id && box == StandaloneComponent.BoxState.Active,
                    box == StandaloneComponent.BoxState.Opend);
            case TutorialGroup.HeroLevelUp_3007 when hero != null:
                return (hero.level == 1, hero.level > 1);
            case TutorialGroup.HeroStarUp_3007 when hero != null:
                return (hero.star <= 1, hero.star > 1);
            case TutorialGroup.ArtifactLevelUp when config.tpls is [{ name: nameof(UIArtifactitemTpl) } cell]
                && !ArtifactComponent.Instance.IfUnlockArtifact(cell.idx):
                return (false, false);
            default:
                var mainline = MainlineComponent.Instance.mainline;
                return (true, mainline is { received: true } && MainlineConfigCategory.Instance.Get(mainline.step) is { next: 0 });
        }
    }

    private static async Task _ShowTutorial(TutorialSoftConfig target, CancellationToken withdrawn)
    {
        if (target.delay > 0) await Wait.Milliseconds(target.delay, withdrawn);
        await _BeforeClick(target);
        withdrawn.ThrowIfCancellationRequested();

        var pointer = await UIComponent.Instance.Open<UITutorialSoftTop>(target);
        var window = pointer.ui;
        var is_followed = !await pointer.WaitOperation(withdrawn).OrCancelled();
        UITutorialTopSystem.Dismiss(window);
        if (is_followed && target.group == _during_group && target == Rows.GetGroup(target.group)![^1]) ResetDuringTutorial();
    }

    /// <summary>Brings into view what the step is about.</summary>
    private static Task _BeforeClick(TutorialSoftConfig config) => config.group switch
    {
        TutorialGroup.ArtifactDig when config.ui_base_name == nameof(UIShopPage) =>
            UIVisitor.VisitOne<UIShopPage>(static page => ((UIShopPage)page).UpdatePanelPosition(ShopLinkParamType.Relic)),
        TutorialGroup.Standalone => UIVisitor.VisitOne<UIHomePage>(static home => ((UIHomePage)home).stanalone.SwitchToCurrent()),
        _ => Task.CompletedTask,
    };
}

public sealed class UIAfterShow_Listener : AEvent<UIAfterShow>
{
    protected override Task Run(UIAfterShow args)
    {
        if (args.layer is UILayer.Page or UILayer.Window) TutorialSoft.Trigger(args.name).ForgetLog(nameof(TutorialSoft));
        return Task.CompletedTask;
    }
}

public sealed class RoomInvite_TutorialSoft : AEvent<RoomInviteEvent>
{
    protected override Task Run(RoomInviteEvent args)
    {
        if (!UIVisitor.IfAny(UILayer.Window)) TutorialSoft.Trigger(nameof(UIHomePage)).ForgetLog(nameof(TutorialSoft));
        return Task.CompletedTask;
    }
}

public sealed class UIHide_Listener : AEvent<UIHide>
{
    protected override Task Run(UIHide args)
    {
        if (args.layer is UILayer.Page or UILayer.Window && !UIVisitor.IfAny(UILayer.Window))
            TutorialSoft.Trigger(nameof(UIHomePage)).ForgetLog(nameof(TutorialSoft));
        return Task.CompletedTask;
    }
}

[EventOrder(180)]
public sealed class LoginLoadData_TutorialSoftComponent : AEvent<OnLoginSuccess>
{
    protected override async Task Run(OnLoginSuccess args)
    {
        await TutorialSoftComponent.Instance.Load();
        TutorialSoft.Initialize();
    }
}
