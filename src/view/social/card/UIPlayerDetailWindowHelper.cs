using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

public static class UIPlayerDetailWindowHelper
{
    /// <summary>Anything shorter, such as "ai" or "none", stands for no real player.</summary>
    public const int ShortestUid = 11;

    /// <summary>Opens a player's card, fresh from the server.</summary>
    public static async Task ShowUIPlayerDetailWindow(string? uid)
    {
        if (uid is { Length: >= ShortestUid } && await CheckUserComponent.Instance.OpenCheckUserDataDialog(uid) is { } data)
            await UIComponent.Instance.Open<UIPlayerDetailWindow>(new UIPlayerDetailWindow.OpenParam(uid, data));
    }
}
