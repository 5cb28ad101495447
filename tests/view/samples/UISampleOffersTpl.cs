using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>The panel of a tab: a creature, a countdown, and cards that are rebuilt when it ends.</summary>
[UIAlias]
public sealed class UISampleOffersTpl : Entity
{
    [Ref] public SpritePlayer keeper;
    [Ref] public Text text_refresh;
    [Ref] public Grid grid_goods;

    public int refresh_time;
}

public static class UISampleOffersTplSystem
{
    public static Task Restock(this UISampleOffersTpl self)
    {
        self.refresh_time = TimeUtil.Now() + TimeUtil.HOUR_SECONDS;
        return self.ui.ReplaceTpls<UISampleGoodsTpl>(self.grid_goods.Node, SampleGoods.Today);
    }
}

public sealed partial class UISampleOffersTplLifeCycle : ATutorialLifeCycle<UISampleOffersTpl>
{
    // Runs each time the tab is selected. The countdown ends when another one is.
    public override Task BeforeShow(UISampleOffersTpl self, IUIParam? param)
    {
        var restock = self.Restock();
        self.keeper.Show(self, "fox");
        self.ui.CountDown(self.text_refresh, () => self.refresh_time, self.Restock,
            left => string.Format("{0} 后刷新".Text(), TimeUtil.GetColdDownText(left)));
        return restock;
    }
}
