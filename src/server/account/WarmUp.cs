namespace Zanpari.Server;

/// <summary>Rehearses a login while the game starts, so that the player's own finds the tables read and the serializers built.</summary>
public static class WarmUp
{
    public static void Run(GameServer server) => server.RunAndLog(nameof(WarmUp), call =>
    {
        var signed_in = Passports.SignIn(call, Guid.NewGuid().ToString());
        Wire.Success(signed_in);
        Wire.Success(Login.LogIn(call, signed_in.passport!.pid, signed_in.passport.token, entry_id: 1));
        call.Save();
        // A refused turn leaves nothing behind.
        throw Refuse.Because();
    });
}
