using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Makes a button ask the mini-game platform for its reminders. The platform shows that prompt only within a tap.</summary>
public sealed class WXButtonUtil : Component
{
    /// <summary>The button may ask a player who has never been asked; others only renew what he has accepted.</summary>
    public bool first;

    public static string PowerTemplate => PartnerConfig.instance.mini_game.power_template_id;
    public static string ShopTemplate => PartnerConfig.instance.mini_game.shop_template_id;
    public static string[] Accepted => Array.FindAll([ShopTemplate, PowerTemplate], U8SDKManager.CheckSubscribe);

    /// <summary>He has been asked, and the platform has reported what he chose.</summary>
    public static bool HasAnswered => WasAsked && U8SDKManager.CheckSubscribeItemCount() > 0;

    private static bool WasAsked => WXSubColletComponent.Instance.is_frist_sub;

    public static void OnFristButtonClick()
    {
        var renews = HasAnswered;
        if (!renews)
        {
            Prompt();
            WXPushCommand.StartFristSub().ForgetLog("[UI]");
        }
        AddSub(renews);
    }

    public static void OnSecondButtonClick()
    {
        if (WasAsked) AddSub(true);
    }

    protected override void OnCreate() => Node.Get<Button>()!.onClick.AddAuthored(first ? OnFristButtonClick : OnSecondButtonClick);

    /// <summary>Tells the server which reminders it may send. Each consent is good for one message, so it is asked for again.</summary>
    private static void AddSub(bool wx_sub)
    {
        var accepted = Accepted;
        if (wx_sub && accepted.Length > 0) Prompt();
        foreach (var template in accepted) WXPushCommand.AddWXSubscribe(template).ForgetLog("[UI]");
    }

    private static void Prompt() => U8SDKManager.RequestSubscribeMessage([PowerTemplate, ShopTemplate]).ForgetLog("[UI]");
}

public sealed class WXButtonUtilElement : AbilityElement
{
    /// <inheritdoc cref="WXButtonUtil.first"/>
    public bool First { get; set; }

    public override Component Build(Node node) => node.Add<WXButtonUtil>(button => button.first = First);
}
