using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Brings a battle's event to a window that shows it at once. One that waited for the window's lock may find the battle gone.</summary>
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
