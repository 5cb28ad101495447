using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Loads the tables and adds the components that carry <see cref="SceneComponentAttribute"/>.</summary>
public sealed class ComponentInit_LoginTask : ALoginTask
{
    public override LocalizeKey task_display_key => LocalizeKey.login_init_component;

    public override async Task<bool> Run(UILoginPage page)
    {
        // A missing table would break some screen later. The next Enter fetches only what is missing.
        if (await ConfigLoader.Load(GetHashCode()) is not [])
        {
            UIUtils.AutoAlert("游戏文件不完整，请检查网络后重试");
            return false;
        }
        if (SignedIn.passport.server_type == ServerType.Review) ABTestComponent.Init(ABTestType.B, ABTestConfig_BCategory.Instance);
        SceneComponentAttribute.AddAll(Game.Scene);

        var clock = TimeInfo.Instance;
        var local_seconds = TimeInfo.Clock.GetLocalNow().DateTime.Ticks / TimeSpan.TicksPerSecond;
        clock.server_minus_client_time = local_seconds * 1000 - clock.client_now;
        clock.time_zone = 0;
        return true;
    }
}
