using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Who is signed in, as the login steps and the reports to the partners need it.</summary>
internal static class SignedIn
{
    public static PassportComponent passport => PassportComponent.Instance;
    public static MsgUser user => UserComponent.Instance.user;
}
