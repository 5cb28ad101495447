namespace Zanpari.EventType;

/// <summary>All that the client holds of the account has been loaded again; any of it may have changed.</summary>
public readonly record struct AccountReloaded;
