namespace Zanpari.Server.Tests;

/// <summary>
/// The server's rules without a client: a fresh database, a clock that stands still, and a scripted player who is signed in.
/// </summary>
public abstract class ServerRules : IDisposable
{
    protected readonly TestServer Server = new();

    /// <summary>He signs in when the test first asks for him.</summary>
    protected ScriptedPlayer Me => field ??= Server.SignIn("me");

    protected static ThingMoneyParam Gold(long count) => new(MoneyType.Gold, count);
    protected static ThingMoneyParam Coins(long count) => new(MoneyType.Coin, count);

    public virtual void Dispose() => Server.Dispose();
}
