using System.Text;
using System.Text.Json;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Asks the update server whether this version may still be played. Where nobody answers, it may.</summary>
public sealed class Forceupgrade_LoginTask : ALoginTask
{
    private const int Tries = 3;

    public override LocalizeKey task_display_key => LocalizeKey.login_force_upgrade;

    public override async Task<bool> Run(UILoginPage page)
    {
        var upgrade_url = await GetUpgradeUrl();
        if (string.IsNullOrEmpty(upgrade_url)) return true;
        Game.EventSystem.PublishSync(new LoginPageShowForceUpgradeEvent(true, upgrade_url));
        return false;
    }

    private static async Task<string?> GetUpgradeUrl()
    {
        using var form = HttpDictionary.Create();
        form["version"] = AppConfig.app_config.version;
        form["os"] = "android";
        var config = AppConfig.app_config;
        var server = config.app_channel.is_dev ? config.dev_update_server ?? config.update_server : config.update_server;
        for (var tried = 0; tried < Tries; tried++)
        {
            var response = await HttpComponent.PostDulmo(server + ServerCommon.SERVER_FORCE_UPGRADE, form);
            // Without a network the player has been asked for it already, more than once.
            if (response.code == ResultCode.NetError) break;
            if (!response.is_success) continue;
            try
            {
                Log.Debug("[Forceupgrade_LoginTask] Check force upgrade result: " + Encoding.UTF8.GetString(response.data));
                return JsonSerializer.Deserialize<Reply>(response.data) is { need_upgrade: > 0 } reply ? reply.upgrade_url : null;
            }
            catch (JsonException e)
            {
                // Somebody else has answered, such as the sign-in page of a Wi-Fi.
                Log.ErrorNoTrace("[Forceupgrade_LoginTask] Check force upgrade parse result data error: {0}", e.Message);
            }
        }
        return null;
    }

    private sealed record Reply(int need_upgrade, string? upgrade_url);
}
