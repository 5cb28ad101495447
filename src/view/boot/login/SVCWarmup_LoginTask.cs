using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Paints ahead what would hold up the first frame that shows it.</summary>
public sealed class SVCWarmup_LoginTask : ALoginTask
{
    public override LocalizeKey task_display_key => LocalizeKey.login_svc_warmup;

    public override async Task<bool> Run(UILoginPage page)
    {
        var variants = await Game.Scene.LoadAsset<ShaderVariants>(ResourcePathConfigCategory.Single.svc_path);
        variants!.WarmUp();
        return true;
    }
}
