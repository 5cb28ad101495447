using Zanpari.Framework;

namespace Zanpari.View.Tests;

/// <summary>A signed-in player on the home page, with no window over it.</summary>
public abstract class AtHome : RealGame
{
    protected UIHomePage GoHome()
    {
        SignIn();
        var home = Opened<UIHomePage>();
        Play(1);
        Finish(UI.CloseAll(UILayer.Window));
        return home;
    }
}
