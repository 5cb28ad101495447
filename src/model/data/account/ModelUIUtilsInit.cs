using Zanpari.Model;

namespace Zanpari.EventType;

/// <summary>The screens offer the model what it needs of them.</summary>
public readonly record struct ModelUIUtilsInit(UIWaiting ui_waiting, UIWaitingClose ui_waiting_close, UIPopup ui_popup);
