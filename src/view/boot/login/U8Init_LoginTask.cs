using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What a chain for the mini-game SDK has in place of <see cref="DulmoInit_LoginTask"/>.</summary>
public sealed class U8Init_LoginTask : ALoginTask
{
    public override LocalizeKey task_display_key => "login/u8_init";

    public override Task<bool> Run(UILoginPage page)
    {
        page.ShowVersion(with_content: false);
        return Task.FromResult(true);
    }
}
