/*
 * Decides whether a feature's unlock rule is met and builds the text that describes it. On awake,
 * one handler is created for each marked class and filed under the condition class it serves.
 * Check and Format then fetch the rule's conditions from the config and pass each to the handler
 * found by the condition's runtime type. The handlers do the real testing and wording, so a new
 * kind of condition needs a marked handler of its own.
 */
using System.Reflection;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Tests and describes one kind of unlock condition.</summary>
[FoundBy(typeof(UnlockRuleAttribute))]
public abstract class AUnlockRuleHandler
{
    public abstract bool Check(UnlockRuleParam param);
    public abstract string Format(UnlockRuleParam param);
}

/// <summary>The condition class that a handler serves.</summary>
public sealed class UnlockRuleAttribute(Type type) : BaseAttribute
{
    public readonly Type type = type;
}

/// <summary>Knows whether a feature is open to the player, and what it takes to open it.</summary>
[SceneComponent(2)]
public sealed class UnlockRuleComponent : SceneComponent<UnlockRuleComponent>
{
    public readonly Dictionary<Type, AUnlockRuleHandler> handlers = [];
}

public static class UnlockRuleComponentSystem
{
    /// <summary>
    /// Conditions are joined by "and", and testing stops at the first that fails. A rule with an
    /// empty list is open.
    /// </summary>
    public static bool Check(this UnlockRuleComponent self, UnlockRule rule) => Conditions(rule).All(self.Check);

    /// <summary>
    /// A condition without a handler counts as not met, so its rule stays closed. The lookup takes
    /// the exact class: a handler for a base class isn't found for a derived one.
    /// </summary>
    public static bool Check(this UnlockRuleComponent self, UnlockRuleParam condition) =>
        self.handlers.GetValueOrDefault(condition.GetType())?.Check(condition) ?? false;

    public static string Format(this UnlockRuleComponent self, UnlockRule rule) =>
        StringHelper.Join(Conditions(rule).Select(self.Format), '&');

    public static string Format(this UnlockRuleComponent self, UnlockRuleParam condition) =>
        self.handlers.GetValueOrDefault(condition.GetType())?.Format(condition) ?? "";

    /// <summary>
    /// A rule without a config row or conditions throws, for Check and Format alike, instead of
    /// passing as open or closed.
    /// </summary>
    private static UnlockRuleParam[] Conditions(UnlockRule rule) =>
        UnlockRuleConditionConfigCategory.Instance.Get(rule)?.conditions ?? throw new ArgumentOutOfRangeException(nameof(rule), rule, null);
}

public sealed class UnlockRuleComponentAwakeSystem : AwakeSystem<UnlockRuleComponent>
{
    protected override void Awake(UnlockRuleComponent self)
    {
        // Add throws if two handlers name the same condition class, and each handler needs a
        // constructor without parameters.
        foreach (var type in EventSystem.Instance.GetTypes(typeof(UnlockRuleAttribute)))
            self.handlers.Add(type.GetCustomAttribute<UnlockRuleAttribute>()!.type, (AUnlockRuleHandler)Activator.CreateInstance(type)!);
    }
}
