using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>On the room while a scripted tutorial runs it.</summary>
public sealed class TutorialMark : Entity
{
    public bool enable_sell;
}
