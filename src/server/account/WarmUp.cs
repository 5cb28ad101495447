namespace Zanpari.Server;

/// <summary>Rehearses a login while the game starts, so that the player's own finds the tables read and the serializers built.</summary>
public static class WarmUp
{
    /// <summary>How the paths end that clients read right after the login.</summary>
    private static readonly string[] Loaders = ["get_all", "/load", "/load/all", "pool_pull"];

    public static void Run(GameServer server) => server.RunAndLog(nameof(WarmUp), call =>
    {
        var signed_in = Passports.SignIn(call, Guid.NewGuid().ToString());
        Wire.Success(signed_in);
        Wire.Success(Login.LogIn(call, signed_in.passport!.pid, signed_in.passport.token, entry_id: 1));
        foreach (var (path, endpoint) in Handler.Endpoints)
            if (Loaders.Any(path.EndsWith) && !endpoint.Fields.Any())
                Wire.Success(endpoint.Invoke(call, (_, _) => null));
        call.Save();
        // A refused turn leaves nothing behind.
        throw Refuse.Because();
    });
}
