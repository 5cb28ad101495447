using System.Numerics;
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

    /// <summary>Taps a button that asks for real money, and says yes.</summary>
    protected static void Pay(Entity window, string key)
    {
        Tap(window, key);
        Answer(Opened<UIPopupWindow>(), "Submit_Btn");
    }

    /// <summary>Signs in with enough battles for every offer, and taps an entry of the home page.</summary>
    protected T OpenFromHome<T>(string entry) where T : Entity
    {
        Me.SetBattleCount(10);
        TapEntry(GoHome(), entry);
        return Opened<T>();
    }

    /// <summary>Taps a card where this label is: its middle is taken by item cells.</summary>
    protected static void TapOver(Entity card, string label)
    {
        Play(0.5);
        Hand.Click(Find(card, label).ScreenPoint().AsVector2());
        Play(0.1);
    }

    /// <summary>Closes what shows the player his rewards, and leaves the window below it open.</summary>
    protected static void DismissRewards()
    {
        Until(() => UI.IsOpening<UICommonRewardWindow>() || UI.IsOpening<UICommonSpecialRewardWindow>());
        Play(1);
        Finish(UI.CloseOne(nameof(UICommonSpecialRewardWindow)));
        Finish(UI.CloseOne(nameof(UICommonRewardWindow)));
        Play(3);
    }

    protected static void CloseRewards()
    {
        // They have to be open first.
        Play(1);
        CloseWindows();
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

    /// <summary>Runs a handler with the platform's analytics switched on, and returns its last report as JSON.</summary>
    protected string Reported(Func<Task> handler)
    {
        var requests = PalvexWxSDKBridge.Instance.requests;
        requests.Clear();
        U8SDKManager._is_u8_open = true;
        try
        {
            Finish(handler());
        }
        finally
        {
            U8SDKManager._is_u8_open = false;
        }
        return requests.GetValueOrDefault("SsReport", "");
    }
}
