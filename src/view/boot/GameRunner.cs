/*
 * Passes the engine's update, late update and fixed update on to the game, and the device's focus
 * and pause changes on as events. Online battles advance with each frame and offline ones with
 * each fixed step, in both cases after the game itself.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Drives the game's entities by the engine's frames, from the first one to the end of the program.</summary>
public sealed class GameRunner : Component, IUpdate, ILateUpdate, IFixedUpdate
{
    public void Update()
    {
        Game.Update();
        OnlineBattleAdapter.Instance.Update();
    }

    public void LateUpdate() => Game.LateUpdate();

    public void FixedUpdate()
    {
        Game.FixUpdate();
        OfflineBattleAdapter.Instance.Update();
    }

    protected override void OnCreate()
    {
        // These events are static and outlive the component, so OnDestroy has to remove the same
        // three handlers.
        TaskScheduler.UnobservedTaskException += LogUnobserved;
        Device.FocusChanged += OnApplicationFocus;
        Device.PauseChanged += OnApplicationPause;
        DulmoSDKManager.App_Start_Ms = TimeUtil.Now();
        // The zero point for BuildInDownloader.Trace: with a start at 2, a step at 7.5 is noted as
        // 5.5.
        DulmoSDKManager.App_Start_Time = (float)Time.Real;
        DulmoSDKManager.Time_Log += $"[GameRunner] time = {Time.Real}";
    }

    protected override void OnDestroy()
    {
        TaskScheduler.UnobservedTaskException -= LogUnobserved;
        Device.FocusChanged -= OnApplicationFocus;
        Device.PauseChanged -= OnApplicationPause;
        // Closes the game after the handlers are off, so that no focus or pause event is published
        // into a closed game.
        Game.Close();
    }

    private static void OnApplicationFocus(bool has_focus) =>
        Game.EventSystem.Publish(new ApplicationFocus(has_focus)).ForgetLog("Tessad", nameof(OnApplicationFocus));

    private static void OnApplicationPause(bool pause_status) =>
        Game.EventSystem.Publish(new ApplicationPause(pause_status)).ForgetLog("Tessad", nameof(OnApplicationPause));

    // Runs on a thread of its own.
    private static void LogUnobserved(object? sender, UnobservedTaskExceptionEventArgs failure) =>
        MainThread.Run(() => Log.Error("[Task] Unobserved Exception = {0}", failure.Exception));
}
