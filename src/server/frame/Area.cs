namespace Zanpari.Server;

/// <summary>
/// A field of the rules that takes part in what happens elsewhere. Each server makes one of every class that derives from this, so its
/// fields are the place for what lives in memory only.
/// </summary>
public abstract class Area
{
    /// <summary>Lower ones are called first, equal ones by name. The account's own come before 0.</summary>
    public virtual int Order => 0;

    /// <summary>Its tables and indexes, as CREATE … IF NOT EXISTS. Runs at every start.</summary>
    public virtual string Schema => "";

    public virtual void OnStart(Call call) { }

    /// <summary>A character has just been made. Nothing that happens here is pushed.</summary>
    public virtual void OnNewAccount(Player player) { }

    /// <summary>Before each request of the player: the place to turn periods over and to recover what time gives back.</summary>
    public virtual void CatchUp(Player player) { }

    /// <summary>Once a game day, at its first login or at the running client's check; also on the day of creation.</summary>
    public virtual void OnNewDay(Player player) { }

    /// <summary>The running client has noticed the change of day. <see cref="OnNewDay"/> has been called by now.</summary>
    public virtual void OnDayCheck(Player player) { }

    /// <summary>At every login, after <see cref="OnNewDay"/>. Nothing that happens here is pushed to the player.</summary>
    /// <param name="inviter">The uid that came with a new character's first login, as the client sent it; else empty.</param>
    public virtual void OnLogin(Player player, string inviter) { }

    /// <summary>Adds the area's part to the login's reply, after every change. It changes nothing itself.</summary>
    public virtual void FillLogin(Player player, MsgUserGetResult reply) { }

    /// <summary>Adds the area's part to the card that anybody may look at.</summary>
    public virtual void FillCard(Player player, MsgProvideData card) { }

    /// <summary>Something has been reported through <see cref="Player.Report"/>.</summary>
    public virtual void OnDeed(Player player, MissionConditionType deed, long amount, int sub_key) { }

    /// <summary>By how much the area raises the cap of the player's power at this moment.</summary>
    public virtual int ExtraPower(Player player) => 0;

    /// <summary>The turn's work is done and about to be stored: the place for what follows from all its changes together.</summary>
    public virtual void BeforeSave(Player player) { }

    /// <summary>The player's notify socket has been verified, or has ended.</summary>
    public virtual void OnPresence(Player player, bool online) { }
}
