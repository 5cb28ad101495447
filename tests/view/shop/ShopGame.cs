using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>The whole game, for tests that buy things.</summary>
public abstract class ShopGame : RealGame
{
    /// <summary>Starts a purchase as a buy button does, and returns the stand-in's question.</summary>
    protected static UIPopupWindow StartPurchase(int iap_id, int gift_id)
    {
        CloseRewards();
        Finish(DulmoSDKManager.Buy(iap_id, false, gift_id));
        return Opened<UIPopupWindow>();
    }

    protected static void Purchase(int iap_id, int gift_id) => Answer(StartPurchase(iap_id, gift_id), "Submit_Btn");

    protected static void CloseRewards()
    {
        // They have to be open first.
        Play(1);
        Finish(UI.CloseAll(UILayer.Window));
    }

    /// <summary>Picks the running holiday, as its entry on the home page does.</summary>
    protected static void ChooseHoliday() =>
        ActivityHolidayConfigManager.SetCurShowActivityId(ActivityHolidayConfigManager.dic__global_id__global_config.Keys.Single());

    protected static void Answer(UIPopupWindow question, string button)
    {
        Tap(question, button);
        Until(() => !UI.IsOpening<UIPopupWindow>());
        Play(0.5);
    }
}
