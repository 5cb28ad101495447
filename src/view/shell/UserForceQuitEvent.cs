using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Ends the game when the server logs the player out. Unless his account is suspended, he reads why first.</summary>
public sealed class UserForceQuitEvent : AEvent<ForceQuit>
{
    public static void QuitHandle() => Loop.Quit();

    protected override async Task Run(ForceQuit args)
    {
        if (args.offline != OfflineType.PassportStop)
            await UIUtils.Popup(LocalizeKey.PopUp_Tip, args.content, LocalizeKey.PopUp_Confirm).OrCancelled();
        QuitHandle();
    }
}
