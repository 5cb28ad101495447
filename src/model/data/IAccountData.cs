namespace Zanpari.Model;

/// <summary>A component of the main scene that holds something of the signed-in account which the login reply doesn't replace.</summary>
public interface IAccountData
{
    /// <summary>Called at every login, before its reply is stored: the next account must not see the data or red dots of the last.</summary>
    void Forget();
}
