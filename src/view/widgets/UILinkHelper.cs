using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Jumps from a button to a feature's screen.</summary>
public static class UILinkHelper
{
    public static Task Open(LinkType type, LinkTypeParam? param = null) => UILinkComponent.Instance.Handle(type, param);

    /// <summary>Tells the player which chapter to finish in order to reach this one.</summary>
    public static void Alert(int chapter_id)
    {
        var chapters = BattleStandloneConfigCategory.Instance;
        if (chapters.Get(chapter_id) is { } chapter && chapters.Get(chapter.prev_id) is { } previous
            && RoomConfigCategory.Instance.Get(previous.id)?.desc is { Length: > 0 } room)
            UIUtils.AutoAlert(new LocalizeKey("通关{0}后解锁").Format(room));
    }
}
