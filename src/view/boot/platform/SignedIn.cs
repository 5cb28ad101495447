using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Who is signed in, as the login steps and the reports to the partners need it.</summary>
internal static class SignedIn
{
    public static PassportComponent passport => Game.Scene.GetComponent<PassportComponent>();
    public static MsgUser user => Game.Scene.GetComponent<UserComponent>().user;
}
