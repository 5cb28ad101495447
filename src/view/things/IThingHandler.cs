using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What screens need to know about one kind of item. A text is null where the kind's table lacks the id.</summary>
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

public abstract class ThingHanlderBase : IThingHandler
{
    protected static ResourcePathConfig Paths => ResourcePathConfigCategory.Single;

    public abstract string? GetIconPath(int thing_id);
    public abstract string? GetName(int thing_id);
    public abstract string? GetComment(int thing_id);
    public abstract long GetUserCount(int thing_id);

    public virtual string? GetProbabilityName(int thing_id) => "";
    public virtual Task ShowExt(UIThingTpl tpl, IThing thing) => Task.CompletedTask;
    public virtual string GetQualityPath(QualityType type) => StringHelper.Format(Paths.quality_path, (int)type);
    public virtual Task OpenBuyWindow(ThingParam param, MoneyType type, int price, Func<Task> click_buy) => Task.CompletedTask;

    /// <summary>A hero has the colour of its rarity everywhere: on a cell, on its card and in battle.</summary>
    protected static string RarityPath(QualityType type) => $"rarity.{(int)type}";

    protected static T Data<T>() where T : Entity => Game.Scene.GetComponent<T>();
}
