using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Whether the login waits for a part of the account, only starts its load, or leaves it to the first screen that needs it.</summary>
public enum AtLogin { Wait, Start, Leave }

/// <summary>
/// Asks the server for one part of the account, and stands beside that part's data. The login runs all of these, and
/// <c>AccountReloadComponent</c> runs them again when something may have been missed.
/// </summary>
/// <param name="paths">Where the part is read from. If such a request gets no answer, only this part is loaded again.</param>
public abstract class AccountLoad(AtLogin at_login, params string[] paths) : AEvent<OnLoginSuccess>
{
    public readonly string[] paths = paths;

    /// <summary>In the order in which the login starts them.</summary>
    public static IEnumerable<AccountLoad> All => EventSystem.Instance.GetHandlers<OnLoginSuccess>().OfType<AccountLoad>();

    /// <summary>Loads the part, whatever is known of it.</summary>
    public abstract Task Load();

    /// <summary>For a part that the login loads in another way.</summary>
    protected virtual Task LoadAtLogin() => Load();

    protected sealed override Task Run(OnLoginSuccess args)
    {
        if (at_login == AtLogin.Leave) return Task.CompletedTask;
        var load = LoadAtLogin();
        if (at_login == AtLogin.Wait) return load;
        load.ForgetLog();
        return Task.CompletedTask;
    }
}
