using Zanpari.Model;

namespace Zanpari.View;

/// <summary>
/// One step of the login. Whatever the player has to know of a failure, the step tells him itself before it answers; the page only
/// gives him the Enter button back.
/// </summary>
public abstract class ALoginTask
{
    /// <summary>Runs again on every Enter, even after it has succeeded.</summary>
    public virtual bool allow_restart => false;

    /// <summary>Shown while it runs.</summary>
    public abstract LocalizeKey task_display_key { get; }

    /// <summary>Answers whether the login may go on.</summary>
    public abstract Task<bool> Run(UILoginPage page);
}
