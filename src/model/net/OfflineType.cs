namespace Zanpari.Model;

/// <summary>Why the server logs a player out.</summary>
public enum OfflineType
{
    None = 0,
    ServerStop = 1,
    PassportStop = 2,
}
