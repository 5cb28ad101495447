/*
 * Gives handlers the shared path config and defaults for whatever a kind may lack, so that a
 * subclass must supply only icon, name, description and owned amount.
 */
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

public abstract class ThingHanlderBase : IThingHandler
{
    protected static ResourcePathConfig Paths => ResourcePathConfigCategory.Single;

    public abstract string? GetIconPath(int thing_id);
    public abstract string? GetName(int thing_id);
    public abstract string? GetComment(int thing_id);
    public abstract long GetUserCount(int thing_id);

    /// <summary>
    /// Not null, so ThingUtil.GetProbabilityName doesn't throw for kinds that keep this default.
    /// </summary>
    public virtual string? GetProbabilityName(int thing_id) => "";
    public virtual Task ShowExt(UIThingTpl tpl, IThing thing) => Task.CompletedTask;
    public virtual string GetQualityPath(QualityType type) => StringHelper.Format(Paths.quality_path, (int)type);
    public virtual Task OpenBuyWindow(ThingParam param, MoneyType type, int price, Func<Task> click_buy) => Task.CompletedTask;
}
