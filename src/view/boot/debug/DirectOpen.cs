using System.Diagnostics;
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>Sits on <see cref="AOpenSample"/>: whatever derives from it is found.</summary>
public sealed class OpenSampleAttribute : BaseAttribute;

/// <summary>What './play --open' does before it opens a window.</summary>
[OpenSample]
public abstract class AOpenSample
{
    /// <summary>Fetches what the window's opener would fetch, and returns the parameter to open it with.</summary>
    public abstract Task<IUIParam?> Prepare();
}

/// <summary>The sample of one window. It is declared beside that window; one that needs nothing has none.</summary>
public abstract class AOpenSample<TWindow> : AOpenSample where TWindow : Entity;

/// <summary>Signs in without a tap and opens one window with the real account.</summary>
public sealed class DirectOpen : Entity
{
    /// <summary>The run was started to see a window: no tutorial or pop-up may get in its way.</summary>
    public static bool is_used => Game.Scene.GetComponent<DirectOpen>() != null;

    /// <summary>Call it once the login page is open. Fails with a message for the developer.</summary>
    public static async Task Run(string name)
    {
        var window = Game.EventSystem.GetTypes(typeof(UIAliasAttribute)).FirstOrDefault(type => type.Name == name);
        var layer = window == null ? null : UIFiles.Find(name)?.Get<UIConfig>()?.property.ui_layer;
        if (layer is null or UILayer.Template) throw new InvalidOperationException($"There is no page or window '{name}'.");

        Game.Scene.AddComponent<DirectOpen>();
        var page = UIComponent.Instance.GetOne<UILoginPage>() ?? throw new InvalidOperationException("The game couldn't start.");
        page.ui_toggle.IsOn = true;
        var start = Stopwatch.GetTimestamp();
        if (!await page.EnterGame()) throw new InvalidOperationException("The login has failed.");
        Console.WriteLine($"Signed in after {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");

        var wanted = typeof(AOpenSample<>).MakeGenericType(window!);
        var sample = Game.EventSystem.GetTypes(typeof(OpenSampleAttribute)).FirstOrDefault(wanted.IsAssignableFrom);
        var param = sample == null ? null : await ((AOpenSample)Activator.CreateInstance(sample)!).Prepare();
        start = Stopwatch.GetTimestamp();
        try
        {
            if (layer != UILayer.Page) await UIComponent.Instance.Open(name, param);
            else if (UIComponent.Instance.Peak() != name) await UIComponent.Instance.Push(name, param);
        }
        catch when (param == null && TakesParam(window!))
        {
            throw new InvalidOperationException($"It needs something to show. A sample can name that, as in {nameof(UISetWindow)}.cs.");
        }
        await Wait.NextFrame();
        Console.WriteLine($"Opened after {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");
    }

    private static bool TakesParam(Type window)
    {
        var with_param = typeof(AUIBaseLifeCycle<,>);
        foreach (var life_cycle in Game.EventSystem.GetTypes(typeof(UILifeCycleAttribute)))
            for (var type = life_cycle.BaseType; type is { IsGenericType: true }; type = type.BaseType)
                if (type.GetGenericTypeDefinition() == with_param && type.GenericTypeArguments[0] == window)
                    return true;
        return false;
    }
}
