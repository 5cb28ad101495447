using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Windows are heard when they come, and each page has its tune, wherever the player comes from.</summary>
public sealed class UIBeforeShow_PlaySound : AEvent<UIBeforeShow>
{
    protected override Task Run(UIBeforeShow args)
    {
        if (args.layer == UILayer.Window) AudioComponent.Play(SoundType.common_ui_popup);
        if (args.layer == UILayer.Page) AudioComponent.PlayBgm(TuneOf(args.name));
        return Task.CompletedTask;
    }

    private static BgmType TuneOf(string page) => page switch
    {
        nameof(UIBattlePage) => BgmType.quorrelan_ingame_default,
        nameof(UIRecruitPage) => BgmType.outgame_recruit,
        _ => BgmType.quorrel_outgame,
    };
}

/// <summary>And when they have gone, which is also a moment for the next waiting offer.</summary>
public sealed class UIHide_PlaySound : AEvent<UIHide>
{
    protected override Task Run(UIHide args)
    {
        if (args.layer != UILayer.Window) return Task.CompletedTask;
        AudioComponent.Play(SoundType.common_ui_button);
        // Before the login there is no queue.
        return AutoPopComponent.Instance?.Next() ?? Task.CompletedTask;
    }
}
