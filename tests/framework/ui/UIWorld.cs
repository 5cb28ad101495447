/*
 * Sets up the windows that the UI tests share and writes down what happens to them. Teller reports
 * a turn such as "home before show" to Story for its hooks and taps; Story adds it to a list, then
 * runs the function that the test has put under that name. Where a hook returns the task of that
 * function, the window waits for it. The list and the functions are static, so the constructor
 * resets them for each test, and tests that use them have to run one after another.
 */
using Xunit;
using Zanpari.Engine;

namespace Zanpari.Framework.Tests;

/// <summary>A world with layers, masks and small windows whose assets are built here.</summary>
public abstract class UIWorld : World
{
    /// <summary>
    /// Windows are looked up here by type name. A test may change an entry before the first copy is
    /// made from it.
    /// </summary>
    protected readonly Dictionary<string, Node> Assets = [];

    protected UIWorld()
    {
        Story.Reset();
        UseAssets(path => Assets[path]);
        Assets["Canvas"] = Canvas.Create("Canvas", 0, Node.Pattern("Assets")).Node;
        Assets["Mask"] = Node.Pattern("Mask");
        AddAsset<HomePage>(UILayer.Page, "btn_ok", "btn_row");
        AddAsset<ShopPage>(UILayer.Page);
        AddAsset<PopWindow>(UILayer.Window, "btn_ok");
        AddAsset<Row>(UILayer.Template, "btn_buy");
        AddAsset<Label>(UILayer.Template);

        UseWindows();
    }

    protected static UIComponent UI => UIComponent.Instance;

    protected void AddAsset<T>(UILayer layer, params string[] buttons)
    {
        var root = Assets[typeof(T).Name] = Node.Pattern(typeof(T).Name);
        var group = root.Add<CanvasGroup>();
        root.Add<UIConfig>(config => (config.property.ui_layer, config.canvas_group) = (layer, group));
        var binder = root.Add<ReferenceBinder>();
        // The same name serves as the key for lookups and as the node's name. The node hangs below
        // the root, so Click finds the root's group on its way up.
        foreach (var name in buttons) binder._all_clickables[name] = new Node(name, root).Add<Button>();
    }

    /// <summary>For what needs no frame.</summary>
    protected static T Now<T>(Task<T> task)
    {
        // The cast picks the other overload, which would otherwise be this one again. Once it
        // returns, the task has succeeded and Result can't block.
        Now((Task)task);
        return task.Result;
    }

    protected static void Now(Task task)
    {
        Assert.True(task.IsCompleted, "still waiting");
        // Throws the task's own exception rather than an AggregateException, so tests can ask for
        // its exact type.
        task.GetAwaiter().GetResult();
    }

    protected static UIBase Base(Entity window) => window.GetParent<UIBase>();

    /// <summary>Taps as a finger would, so not through what takes no touches.</summary>
    protected static void Click(Entity window, string name)
    {
        // An unknown button fails the test, but a blocked tap just returns, so only the story
        // tells whether it got through.
        Assert.True(Base(window).binder!.TryGetClickable(name, out var button));
        for (var node = button.Node; node != null; node = node.Parent)
            if (node.Get<CanvasGroup>() is { CatchesHits: false }) return;
        button.onClick.Raise();
    }
}

/// <summary>What the windows of a test have gone through, and what they are to do in a hook.</summary>
public static class Story
{
    private static readonly List<string> Turns = [];

    /// <summary>Runs in the hook of that name, and can make it wait or fail.</summary>
    public static readonly Dictionary<string, Func<Task>> At = [];

    public static Task Tell(string turn)
    {
        // Noted before the function runs, so a turn that fails or never ends is in the story too.
        Turns.Add(turn);
        return At.TryGetValue(turn, out var then) ? then() : Task.CompletedTask;
    }

    public static string Take()
    {
        var story = string.Join(", ", Turns);
        // The functions in At stay; only Reset removes them as well.
        Turns.Clear();
        return story;
    }

    public static void Reset()
    {
        Turns.Clear();
        At.Clear();
    }
}

/// <summary>Records every life-cycle hook of a window and every tap.</summary>
public abstract class Teller<T> : AUIBaseLifeCycle<T> where T : Entity
{
    /// <summary>
    /// One value per window type: HomePage gives "home", PopWindow "pop" and Row "row".
    /// </summary>
    private static readonly string Name = typeof(T).Name.Replace("Page", "").Replace("Window", "").ToLowerInvariant();

    public override void Awake4Gen(UIBase self)
    {
        // The handler returns the task of the turn, so a tap lasts as long as the function under
        // its name.
        foreach (var (name, button) in self.binder!._all_clickables)
            self.AddClick((IButtonClickedEvent)button, () => Story.Tell($"{Name} {name}"));
    }

    public override Task AwakeAfterBinding(T self) => Story.Tell($"{Name} awake");
    public override Task BeforeShow(T self, IUIParam? param) => Story.Tell($"{Name} before show");
    public override Task AfterShow(T self, IUIParam? param) => Story.Tell($"{Name} after show");
    public override Task BeforeHide(T self) => Story.Tell($"{Name} before hide");
    public override Task AfterHide(T self) => Story.Tell($"{Name} after hide");
    /// <summary>
    /// The task is dropped here, so destruction can't be held open by a hook.
    /// </summary>
    public override void Destroy(T self) => Story.Tell($"{Name} destroy");
}

[UIAlias, ShowCoinsUI(typeof(HomePageSystem), nameof(HomePageSystem.OnCoinsChange))]
public sealed class HomePage : Entity;

[UILifeCycle(nameof(HomePage))]
public sealed class HomePageLifeCycle : Teller<HomePage>;

[UIAlias, ShowCoinsUI(typeof(ShopPageSystem), nameof(ShopPageSystem.OnCoinsChange))]
public sealed class ShopPage : Entity;

[UILifeCycle(nameof(ShopPage))]
public sealed class ShopPageLifeCycle : Teller<ShopPage>;

[UIAlias]
public sealed class PopWindow : Entity;

[UILifeCycle(nameof(PopWindow))]
public sealed class PopWindowLifeCycle : Teller<PopWindow>;

/// <summary>A template with a button.</summary>
[UIAlias]
public sealed class Row : Entity;

[UILifeCycle(nameof(Row))]
public sealed class RowLifeCycle : Teller<Row>;

/// <summary>A template without any.</summary>
[UIAlias]
public sealed class Label : Entity;

[UILifeCycle(nameof(Label))]
public sealed class LabelLifeCycle : Teller<Label>;
