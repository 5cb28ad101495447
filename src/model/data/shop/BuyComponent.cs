/*
 * Routes the steps of a purchase to a handler chosen by the product's type. Awake fills the table
 * from the marked handler classes, and Destroy empties it. Start, success and failure all go
 * through Find, which turns the product id into a config row and the row's type into a handler.
 * The success push from the server enters through UserBuySuccHandler at the end.
 */
using System.Reflection;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Hands each purchase that the server confirms to the handler of its kind of product. The goods come by other pushes.</summary>
[SceneComponent(37)]
public sealed class BuyComponent : SceneComponent<BuyComponent>
{
    public readonly Dictionary<IapProductType, ABuyHandler> handlers = [];
}

public static class BuyComponentSystem
{
    public static void Awake(this BuyComponent self)
    {
        // Add throws on a type that is already in the table, so it's emptied first and Awake can
        // run again.
        self.Destroy();
        // A class without the mark, or one that isn't an ABuyHandler, is passed over without a
        // log. Two handlers for one product type throw.
        foreach (var type in EventSystem.Instance.GetTypes(typeof(BuyHandlerAttribute)))
            if (type.GetCustomAttribute<BuyHandlerAttribute>() is { } mark && Activator.CreateInstance(type) is ABuyHandler handler)
                self.handlers.Add(mark.product_type, handler);
    }

    public static void Destroy(this BuyComponent self)
    {
        self.handlers.Clear();
    }

    public static void OnBuyStart(this BuyComponent self, int iap_id) => self.Find(iap_id, nameof(OnBuyStart))?.OnBuyStart();
    public static void OnBuySucc(this BuyComponent self, MsgBuyResult result) =>
        self.Find(result.iap_id, nameof(OnBuySucc))?.OnBuySucc(result);
    public static void OnBuyFail(this BuyComponent self, int iap_id) => self.Find(iap_id, nameof(OnBuyFail))?.OnBuyFail();

    /// <summary>
    /// Null means that the caller's step does nothing. An id missing from the config gives null
    /// silently, while a known product whose type has no handler is also logged, with the step's
    /// name.
    /// </summary>
    private static ABuyHandler? Find(this BuyComponent self, int iap_id, string step)
    {
        if (IapProductConfigCategory.Instance.Get(iap_id) is not { } product) return null;
        if (!self.handlers.TryGetValue(product.iap_product_type, out var handler)) Log.Error($"{step} type error, iap_id = {iap_id}");
        return handler;
    }
}

public sealed class BuyComponentAwakeSystem : AwakeSystem<BuyComponent>
{
    protected override void Awake(BuyComponent self) => self.Awake();
}

public sealed class BuyComponentDestroySystem : DestroySystem<BuyComponent>
{
    protected override void Destroy(BuyComponent self) => self.Destroy();
}

[ProcHandler(ProcDefination.BuySucc)]
public sealed class UserBuySuccHandler : ProcHandlerBase<MsgBuyResult>
{
    /// <summary>
    /// The component must exist by the time a push arrives. The work is done before the finished
    /// task is returned, so an exception from a handler reaches the caller directly, not through
    /// the task.
    /// </summary>
    protected override Task Handle(MsgBuyResult message)
    {
        BuyComponent.Instance!.OnBuySucc(message);
        return Task.CompletedTask;
    }
}
