using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>The layers of the screen, the later over the earlier. Templates live inside a window and have none.</summary>
public enum UILayer { Template, Page, Window, Widget, Top }

public sealed class UIProperty
{
    public UILayer ui_layer { get; set; }

    /// <summary>A window of the Window layer is on a mask that darkens what is behind and takes its touches.</summary>
    public bool with_mask { get; set; } = true;
}

/// <summary>Sits on the root of every UI asset and says how the framework is to treat it.</summary>
public sealed class UIConfig : Component
{
    public UIProperty property { get; set; } = new();

    /// <summary>Showing and hiding wait for the intro and the outro.</summary>
    public bool wait_anim { get; set; } = true;

    /// <summary>The group on the root through which the window's taps are switched off.</summary>
    public CanvasGroup? canvas_group { get; set; }

    public void SetClickActive(bool active)
    {
        if (canvas_group != null) canvas_group.CatchesHits = active;
    }
}
