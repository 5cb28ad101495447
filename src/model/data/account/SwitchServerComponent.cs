/*
 * Fetches a server list to choose from, keeps the last one that arrived, and passes a granted
 * switch on to PassportComponent.
 */
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The server list as it was last fetched for the server choice.</summary>
[SceneComponent(52)]
public sealed class SwitchServerComponent : SceneComponent<SwitchServerComponent>
{
    public MsgPassportSignInResult? SignIn_Result;
}

public static class SwitchServerComponentSystem
{
    public static async Task GetServerList(this SwitchServerComponent self, string client_id)
    {
        if (await UserCommand.GetAllServerList(client_id) is not { } result) return;
        // Fills the lookups before the list is stored, since GetPassPortUser reads them.
        result.InitData();
        self.SignIn_Result = result;
    }

    public static async Task<bool> SwitchServer(this SwitchServerComponent self, int entry_id)
    {
        var granted = await UserCommand.SwitchServer(entry_id);
        // Below 1 nothing changes. Otherwise the granted id, not the requested one, is stored, and
        // uid stays as it is.
        if (granted < 1) return false;
        PassportComponent.Instance.SetLoginEntryId(granted);
        return true;
    }

    public static MsgPassportUser? GetPassPortUser(this SwitchServerComponent self, int entry_id) =>
        self.SignIn_Result?.GetPassPortUser(entry_id);
}
