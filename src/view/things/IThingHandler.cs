using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What screens need to know about one kind of item. A text is null where the kind's table lacks the id.</summary>
[FoundBy(typeof(ThingHandlerRegister))]
public interface IThingHandler
{
    Task OpenBuyWindow(ThingParam param, MoneyType type, int price, Func<Task> click_buy);
    Task ShowExt(UIThingTpl tpl, IThing thing);
    string? GetIconPath(int thing_id);
    string? GetName(int thing_id);
    string? GetComment(int thing_id);
    long GetUserCount(int thing_id);
    string? GetProbabilityName(int thing_id);
    string GetQualityPath(QualityType type);
}

/// <summary>Registers a handler for an item class and its kind.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class ThingHandlerRegister(Type type, ThingType thing_type) : BaseAttribute
{
    public Type type { get; } = type;
    public ThingType thing_type { get; } = thing_type;
}
