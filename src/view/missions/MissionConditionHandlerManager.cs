using System.Reflection;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What every row of a mission shows: <c>config.Title()</c> and <c>config.Progress()</c>.</summary>
public static class MissionConditionHandlerManager
{
    private static readonly DefaultConditionHandler _default = new();
    private static Dictionary<MissionConditionType, MissionConditionHandler>? _type___handler;

    public static MissionConditionHandler GetHandler(MissionConditionType type) =>
        (_type___handler ??= FindHandlers()).GetValueOrDefault(type, _default);

    /// <summary>The kind of the mission's condition, with its title pattern, link and unlock rules.</summary>
    public static MissionConditionTypeConfig Category(this MissionConfig config) =>
        MissionConditionTypeConfigCategory.Instance.Get(MissionConditionConfigCategory.Instance.Get(config.condition)!.type)!;

    public static string Title(this MissionConfig config) => GetHandler(config.Category().category).Format(config);

    /// <summary>The player's count, cut off at the target, and the target.</summary>
    public static (long current, long target) Progress(this MissionConfig config)
    {
        var handler = GetHandler(config.Category().category);
        var target = handler.Parse(config.target_condition_value);
        return (Math.Min(handler.Parse(MissionComponent.Instance.GetConditionValue(config)), target), target);
    }

    private static Dictionary<MissionConditionType, MissionConditionHandler> FindHandlers() => (
        from type in EventSystem.Instance.GetTypes(typeof(MissionConditionHandlerRegisterAttribute)).Distinct()
        let handler = (MissionConditionHandler)Activator.CreateInstance(type)!
        from register in type.GetCustomAttributes<MissionConditionHandlerRegisterAttribute>()
        select (register.type, handler)).ToDictionary();
}
