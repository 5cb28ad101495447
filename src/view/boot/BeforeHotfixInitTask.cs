/*
 * Prepares the game's scene: it resets the network helper, hands out the callbacks for waiting and
 * popups, adds the components and picks the language. BuildInDownloader runs it after
 * AssemblyInitTask, which has registered the assemblies with the event system by then. When the
 * start is tried again, the game has been closed before, and all of this runs anew.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Adds what every screen and every request needs, and picks the language.</summary>
public sealed class BeforeHotfixInitTask : AInitTask
{
    private const int LockTypes = 11;

    public override Task<bool> Run(BuildInDownloader downloader)
    {
        NetworkHelper.Reset();
        Game.EventSystem.PublishSync(new ModelUIUtilsInit(
            NetworkHelper.WaitingUI, NetworkHelper.CloseWaitingUI,
            static (title, content, button, enable_edge_hide) => UIUtils.Popup(title, content, button, enable_edge_hide)));

        var scene = Game.Scene;
        scene.AddComponent<UniTaskLockComponent, int>(LockTypes);
        scene.AddComponent<SceneLoadComponent>();
        scene.AddComponent<ZoneSceneManagerComponent>();
        scene.AddComponent<TimerComponent, bool>(false);
        if (!Define.IsWebGL)
            scene.AddComponent<LocalDataComponent, LocalDataComponentConfig>(new LocalDataComponentConfig("why_you_care.dat"));
        scene.AddComponent<YooAssetComponent, YooAssetComponentConfig>(YooAssetComponentConfigEx.Default());
        // The key is given as a factory, so the passport's token is read when the factory is
        // called and not now, before any login.
        scene.AddComponent<HttpComponent, HttpComponentConfig>(new HttpComponentConfig(
            NetworkHelper.IsNetworkConnectRetry, enable_log: true, timeout: TimeSpan.FromSeconds(30),
            waiting_time: TimeSpan.FromSeconds(1), encrypt_key_factory: static () => SignedIn.passport.token ?? ""));
        scene.AddComponent<NotifyComponent>();
        scene.AddComponent<BattleConnectionComponent>();
        scene.AddComponent<PassportComponent>();
        // The padding is the screen's width plus 200, so a width of 1080 gives 1280. It is worked
        // out once, and a later change of the screen's size doesn't reach it.
        scene.AddComponent<UILifeCycleComponent, UILifeCycleComponentConfig>(new UILifeCycleComponentConfig(
            canvas_template_path: "Canvas", canvas_padding_x: (int)Screen.Size.X + 200, camera_depth_start: 10, page_window_mask: "Mask"));
        scene.AddComponent<UIComponent, UIComponentConfig>(new UIComponentConfig(UIOpenRule.Check));
        scene.AddComponent<RedDotComponent>();
        scene.AddComponent<AudioComponent>();
        AudioComponent.battle_catches_up = static () => Playback.IsReloading;
        // Assigned with = and not +=, so that another try of the start doesn't make a click sound
        // twice.
        Button.Clicked = static _ => AudioComponent.Play(SoundType.click_btn);
        scene.AddComponent<LocalizeComponent, LocalizeComponentConfig>(new LocalizeComponentConfig(
            ChooseLanguage(), SystemLanguage.English, ConfigLoader.LoadLocalize, ConfigLoader.LoadBuildInLocalize));
        return Task.FromResult(true);
    }

    /// <summary>The player's choice, else the device's language.</summary>
    private static SystemLanguage ChooseLanguage()
    {
        // Unknown serves as the default for a missing entry, so a player who never chose and one
        // whose stored value is Unknown both get the device's language.
        var language = (SystemLanguage)LocalData.GetValue(LocalDataKey.Language, (int)SystemLanguage.Unknown);
        return language == SystemLanguage.Unknown ? Device.Language : language;
    }
}
