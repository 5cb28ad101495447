using System.Numerics;
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Server;

namespace Zanpari.View.Tests;

/// <summary>
/// A player who taps and drags whatever is on the screen, with a liking for what he hasn't tried yet. This file has his hand,
/// <c>.Events</c> what happens to him meanwhile, and <c>.Checks</c> what must hold all the same.
/// </summary>
public abstract partial class RandomPlayer : BattleGame
{
    private const int StepsPerOuting = 300;

    private static readonly string[] Words = ["", " ", "1", "100001", "-5", "99999999999", "Ann", "你好", "<b>{0}", "'; --", new('w', 200)];

    /// <summary>How often he has tapped each kind of control.</summary>
    private readonly Dictionary<string, double> _taps = [];

    /// <summary>The window that each has last brought to the front.</summary>
    private readonly Dictionary<string, string> _leads_to = [];

    /// <summary>For each window, the interest of its best control when he last saw it.</summary>
    private readonly Dictionary<string, double> _promise = [];

    private Random _random;

    /// <summary>How often his next tap comes in the very next frame.</summary>
    private double _haste;

    private static string Front =>
        Windows.Where(ui => ui.ui_config!.property.ui_layer <= UILayer.Window)
            .MaxBy(ui => (ui.ui_config!.property.ui_layer, PlaceOnLayer(ui)))?.component_name ?? "";

    private static bool IsLesson => UI.IsOpening<UIBattlePage>() && StandaloneComponent.Instance.cur_id <= FirstChapter + 1;

    protected void Seed(int seed)
    {
        _random = new Random(seed);
        RandomHelper.Seed(seed);
        OffersGifts = Chance(0.5);
        ShowsHints = Chance(0.5);
        Device.LanguageOverride = Chance(0.5) ? SystemLanguage.English : BothLanguagesAttribute.Current;
        Define.IsWebGL = Hand.Touches = Chance(0.25);
        Network.Answers[ServerCommon.SERVER_API_SWITCH_SERVER] = _ => Wire.Refusal(ResultCode.Reject, "server/not_now");
    }

    protected bool Chance(double share) => _random.NextDouble() < share;

    /// <summary>Plays in outings. After each the world calms down, he finds his way home, and the account is compared.</summary>
    protected void Roam(int steps)
    {
        while (_step < steps && !_is_stuck)
        {
            BeginOuting();
            for (var end = _step + StepsPerOuting; _step < end;)
            {
                Happen();
                Step(homewards: false);
                CompareSeats();
            }
            Calm();
            if (FindHome()) CompareAccounts();
        }
        Report();
    }

    protected T Any<T>(IReadOnlyList<T> choices) => choices[_random.Next(choices.Count)];

    /// <summary>A masked window is the only child of its mask, so it's the mask that has a place among the others.</summary>
    private static int PlaceOnLayer(UIBase ui)
    {
        var node = ui.gameobject;
        while (node.Parent!.Get<Canvas>() == null) node = node.Parent;
        return node.Index;
    }

    private Vector2 Anywhere() => new(_random.Next((int)Screen.Width), _random.Next((int)Screen.Height));

    private void Step(bool homewards)
    {
        _step++;
        // Drawing is most of a frame's cost. A frame now and then is enough to meet its faults.
        Renderer.Rests = _step % 5 != 0;
        if (!Renderer.Rests) Frame();
        Renderer.Rests = true;
        var roll = _random.Next(100);
        var front = Front;
        var tapped = (string?)null;
        if (UI.GetOne<UITutorialTop>() is { indicator_hand.ActiveInHierarchy: true, clone_clickable: null } lesson && roll < 50)
            Swipe(Hand.PlaceOf(lesson.empty_button.Node), Hand.PlaceOf(lesson.empty_button2.Node));
        else if (roll < 4) Swipe(Anywhere(), Anywhere());
        else if (roll < 7) Touch(Anywhere());
        else if (roll < 9) HitEnter();
        else if (roll < 20 && UI.IsOpening<UIBattlePage>()) TouchField();
        else if (Choose(homewards) is var (control, point)) tapped = Use(control, point);
        else Touch(Anywhere());

        // Mostly he waits for what he has asked for.
        if (!Chance(_haste)) Pass(Any([0.2, 0.4, 0.4, 1]));
        // A lesson's battle has to be sat through.
        if (IsLesson) Pass(2);
        if (tapped != null && Front != front) _leads_to[tapped] = Front;
        Watch();
    }

    public override void Dispose()
    {
        Renderer.Rests = false;
        base.Dispose();
    }

    /// <summary>
    /// Lets time pass in long frames, which cost no more than short ones. Where each load takes a frame, a page would then need seconds to
    /// open, which its lock doesn't last: it gets frames as the game has them.
    /// </summary>
    private void Pass(double seconds)
    {
        for (var left = seconds; left > 0.01;)
        {
            var frame = YooAssetComponent.Instance.delay_loads && UI.IsChangingPages() ? 1 / 60.0 : 0.2;
            Frame(frame);
            ReadLogs();
            left -= frame;
        }
    }

    private void Touch(Vector2 point)
    {
        Note($"touch {point}");
        Hand.Click(point);
    }

    /// <summary>It taps the last control again, if a finger still could.</summary>
    private void HitEnter()
    {
        Note("Enter");
        Hand.Hit(Key.Enter);
    }

    private void Swipe(Vector2 from, Vector2 to)
    {
        Note($"drag {from} {to}");
        Hand.Drag(from, to, frames: 3);
        Hand.Release();
    }

    /// <summary>Heroes are no controls: he picks one, or drags it onto another or to any place.</summary>
    private void TouchField()
    {
        var heroes = UnitComponent.Instance.Children.Values.OfType<Unit>().Where(unit => unit.hero != null).ToList();
        if (heroes.Count == 0) return;
        var from = PlaceOf(Any(heroes).cell);
        if (Chance(0.5)) Touch(from);
        else Swipe(from, Chance(0.7) ? PlaceOf(Any(heroes).cell) : Anywhere());
    }

    private string Use(Node control, Vector2 point)
    {
        var name = NameOf(control);
        _taps[name] = _taps.GetValueOrDefault(name) + 1;
        Note(name);
        var types = control.Get<InputField>() != null;
        Hand.Press(point);
        if (Chance(0.03)) Pass(1);
        Hand.Release();
        if (types) Hand.Type(Any(Words));
        else while (Chance(_haste / 2)) TapAgain(point);
        return name;
    }

    /// <summary>At once, which only counts on the same control, or after a moment, which counts on whatever lies there by now.</summary>
    private void TapAgain(Vector2 point)
    {
        if (Chance(0.5)) Play(0.3);
        if (Chance(0.2)) HitEnter();
        else Hand.Click(point);
    }

    /// <summary>Draws among the controls until one can be reached. Rows of a list share their chance.</summary>
    private (Node, Vector2)? Choose(bool homewards)
    {
        var kinds = Stage.TopNodes.SelectMany(root => root.GetAllBelow<IClick>(hidden: false)).Select(click => ((Component)click).Node)
            .Where(node => node.ActiveInHierarchy && Camera.For(node) != null).GroupBy(NameOf).ToList();
        var front = Front;
        _promise[front] = kinds.Where(kind => WindowOf(kind.Key) == front).Select(kind => Interest(kind.Key)).DefaultIfEmpty().Max();

        var misses = new Dictionary<string, int>();
        foreach (var kind in kinds.OrderBy(kind => -Math.Log(1 - _random.NextDouble()) / Appeal(kind.Key, homewards)).ToList())
        {
            // Behind the front window it is rarely worth trying every control.
            var window = WindowOf(kind.Key);
            if (window != front && misses.GetValueOrDefault(window) >= 2) continue;
            var control = Any([.. kind]);
            if (PointOn(control) is { } point) return (control, point);
            misses[window] = misses.GetValueOrDefault(window) + 1;
            if (window == front) _taps[kind.Key] = _taps.GetValueOrDefault(kind.Key) + 0.1;
        }
        return null;
    }

    private double Appeal(string name, bool homewards) => homewards ? WayOut().IsMatch(name) ? 30 : 1 : Math.Pow(Interest(name), 8);

    /// <summary>A control is of interest while it is new, or leads to a window that has something new. He leaves a window last.</summary>
    private double Interest(string name)
    {
        var novelty = 1 / (1 + _taps.GetValueOrDefault(name) + (WayOut().IsMatch(name) ? 0.5 : 0));
        return _leads_to.TryGetValue(name, out var window) ? Math.Max(novelty, 0.7 * _promise.GetValueOrDefault(window, 1)) : novelty;
    }

    private static Vector2? PointOn(Node control)
    {
        for (var turns = 0; turns < 20 && control.ActiveInHierarchy; turns++)
        {
            foreach (var point in Points(control))
                if (Screen.SafeArea.Contains(point) && Receiver(point, control) == control) return point;
            if (control.Parent?.GetAbove<IWheel>() is not Component { Node: var view }
                || HitTest.Top(Hand.PlaceOf(view))?.GetAbove<IWheel>() != view.Get<IWheel>()) break;
            var frame = Time.Frame;
            ScrollTowards(control);
            if (Time.Frame == frame) break;
        }
        return null;
    }

    /// <summary>Such as "UIHomePage/UIMainMenuTpl/Btn_Shop".</summary>
    private static string NameOf(Node control)
    {
        var name = control.Name;
        for (var node = control.Parent; node != null; node = node.Parent)
            if (node.Get<UIConfig>() != null) name = $"{node.Name}/{name}";
        return string.Concat(name.Where(letter => !char.IsDigit(letter)));
    }

    private static string WindowOf(string name) => name.Split('/')[0];
}
