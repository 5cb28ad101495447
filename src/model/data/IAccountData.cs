namespace Zanpari.Model;

/// <summary>A component of the main scene that holds something of the signed-in account which the login reply doesn't replace.</summary>
public interface IAccountData
{
    /// <summary>Called before a login's reply is stored: no account may see the data or red dots of the one before.</summary>
    void Forget();
}
