using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Shows that something is under way, for as long as any reason lasts.</summary>
public delegate Task UIWaiting(string reason);

/// <summary>Withdraws one <see cref="UIWaiting"/> of the same reason.</summary>
public delegate void UIWaitingClose(string reason);

/// <summary>Asks the player; a tap beside the question answers no where <paramref name="enable_edge_hide"/> allows it.</summary>
public delegate Task<bool> UIPopup(LocalizeKey title, LocalizeKey content, LocalizeKey button, bool enable_edge_hide);

/// <summary>What requests need of the screens. Start-up hands it in; before that nothing is shown and the answer is no.</summary>
public static class UIUtils
{
    public static UIWaiting? ui_waiting { get; private set; }
    public static UIWaitingClose? ui_waiting_close { get; private set; }
    public static UIPopup? ui_popup { get; private set; }

    public static Task Waiting(string reason) => ui_waiting?.Invoke(reason) ?? Task.CompletedTask;

    public static void WaitingClose(string reason) => ui_waiting_close?.Invoke(reason);

    public static Task<bool> Popup(string title_key, string content_key, bool enable_edge_hide) =>
        Popup(title_key, content_key, LocalizeKey.popup_submit_or_cancel._key, enable_edge_hide);

    public static Task<bool> Popup(string title_key, string content_key, string btn_key, bool enable_edge_hide) =>
        ui_popup?.Invoke(title_key, content_key, btn_key, enable_edge_hide) ?? Task.FromResult(false);

    public sealed class OnModelUIUtilsInit : AEvent<ModelUIUtilsInit>
    {
        protected override Task Run(ModelUIUtilsInit args)
        {
            ui_waiting = args.ui_waiting;
            ui_waiting_close = args.ui_waiting_close;
            ui_popup = args.ui_popup;
            return Task.CompletedTask;
        }
    }
}
