using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Brings a battle's event to a window, unless the battle has gone while it waited for the window's lock.</summary>
[EventOrder(100)]
public abstract class ABattleUIEvent<UI, T> : AUIEvent<UI, T> where UI : Entity where T : struct
{
    protected abstract void Show(UI ui, T args);

    protected sealed override Task Run(UI ui, T args)
    {
        if (Room.Instance != null) Show(ui, args);
        return Task.CompletedTask;
    }
}
