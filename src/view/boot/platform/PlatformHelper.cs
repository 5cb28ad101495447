using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>Carries calls to the partner's kit and its answers back. Of each kind of call only the last one is answered.</summary>
public sealed class PlatformHelper : SingletonComponent<PlatformHelper>
{
    private static Action? _onInitDelegate;
    private static Action<string>? _onLoginDelegate;
    private static Action<string>? _onNewIntentDelegate;
    private static Action<string>? _onKeyBackDelegate;
    private static Action<string>? _onLogoutDelegate;
    private static Action<string>? _onPayDelegate;
    private static Action<string>? _onGetAndroidLogDelegate;

    public static string Package_Name => "zanpari";

    public static void InitSDK(Action callback)
    {
        Trace("init SDK");
        _onInitDelegate = callback;
        LocalPlatform.InitSDK();
    }

    public static void Login(Action<string> callback)
    {
        Trace("login SDK");
        _onLoginDelegate = callback;
        LocalPlatform.Login();
    }

    public static void Logout(Action<string> callback)
    {
        Trace("logout SDK");
        _onLogoutDelegate = callback;
        LocalPlatform.Logout();
    }

    /// <summary>Tells the partner of the player's role, as JSON. Without a partner nobody wants to know.</summary>
    public static void SetExtData(string ext_data) => Trace("set extdata");

    /// <param name="param">The order, as JSON.</param>
    /// <param name="callback">Hears that the player has gone through it. Only the game server knows whether he has paid.</param>
    public static void Pay(string param, Action<string> callback)
    {
        Trace("pay");
        _onPayDelegate = callback;
        // A question that closes unanswered, as with its page, is no payment.
        LocalPlatform.Pay(param).ForgetLog(nameof(PlatformHelper));
    }

    public static void Restart()
    {
        Trace("Restart!");
        LocalPlatform.Restart();
    }

    public static void ForceExit()
    {
        Trace("ForceExit!");
        LocalPlatform.ForceExit();
    }

    public static void GetAndroidLog(Action<string> callback)
    {
        Trace("GetAndroidLog!");
        _onGetAndroidLogDelegate = callback;
        LocalPlatform.GetAndroidLog();
    }

    public static void RegisterSdkNewIntentCallback(Action<string> callback)
    {
        Trace("RegisterSdkNewIntentCallback!");
        _onNewIntentDelegate = callback;
    }

    public static void UnRegisterSdkNewIntentCallback()
    {
        Trace("UnRegisterSdkNewIntentCallback!");
        _onNewIntentDelegate = null;
    }

    public static void RegisterKeyBackCallback(Action<string> callback)
    {
        Trace("RegisterKeyBackCallback!");
        _onKeyBackDelegate = callback;
    }

    public static void UnRegisterKeyBackCallback()
    {
        Trace("UnRegisterKeyBackCallback!");
        _onKeyBackDelegate = null;
    }

    public static void RegisterLogoutCallback(Action<string> callback) => _onLogoutDelegate = callback;

    public void OnSdkInitSuccess(string text) => Answer(nameof(OnSdkInitSuccess), _ => _onInitDelegate?.Invoke(), text);
    public void OnSdkLoginSuccess(string text) => Answer(nameof(OnSdkLoginSuccess), _onLoginDelegate, text);
    public void OnSdkNewIntent(string text) => Answer(nameof(OnSdkNewIntent), _onNewIntentDelegate, text);
    public void OnKeyBack(string text) => Answer(nameof(OnKeyBack), _onKeyBackDelegate, text);
    public void OnSdkLogoutSuccess(string text) => Answer(nameof(OnSdkLogoutSuccess), _onLogoutDelegate, text);
    public void OnPaySuccess(string text) => Answer(nameof(OnPaySuccess), _onPayDelegate, text);
    public void OnGetAndroidLog(string text) => Answer(nameof(OnGetAndroidLog), _onGetAndroidLogDelegate, text);

    private static void Answer(string message, Action<string>? callback, string text)
    {
        Trace(message + "!");
        callback?.Invoke(text);
    }

    private static void Trace(string what) => Log.Debug("[PlatformHelper.Android] " + what);
}

/// <summary>Makes the bridge before the first scene: the partner's kit looks for it by its name.</summary>
public static class DulmoSDKInitialize
{
    public static void Initializes() => new Node(nameof(PlatformHelper)).Add<PlatformHelper>();
}
