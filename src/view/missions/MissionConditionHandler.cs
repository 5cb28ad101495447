using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Words the missions of one kind of condition, and says how their counters read.</summary>
public abstract class MissionConditionHandler
{
    /// <summary>The mission's title.</summary>
    public abstract string Format(MissionConfig config);

    /// <summary>The number that the player sees for a counter or a target.</summary>
    public virtual long Parse(long value) => value;

    /// <summary>Where the title's pattern has the number to reach.</summary>
    protected virtual string Count => "{0}";

    protected string Title(MissionConfig config, params object[] values) =>
        string.Format(new LocalizeKey(config.Category()._desc_key).For(config.target_condition_value, Count), values);

    protected static string RoomName(int id) => RoomConfigCategory.Instance.Get(id)?.desc ?? "";
}

[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class MissionConditionHandlerRegisterAttribute(MissionConditionType type) : BaseAttribute
{
    public readonly MissionConditionType type = type;
}

public class DefaultConditionHandler : MissionConditionHandler
{
    public override string Format(MissionConfig config) => Title(config, Parse(config.target_condition_value));
}

[MissionConditionHandlerRegister(MissionConditionType.Login)]
public sealed class MissionConditionHandler_Login : DefaultConditionHandler;

/// <summary>The sub-condition is a room.</summary>
[MissionConditionHandlerRegister(MissionConditionType.PassBattle)]
[MissionConditionHandlerRegister(MissionConditionType.PassBattleWave20)]
[MissionConditionHandlerRegister(MissionConditionType.PassBattleWave30)]
[MissionConditionHandlerRegister(MissionConditionType.PassBattleWave40)]
[MissionConditionHandlerRegister(MissionConditionType.PassBattleWave50)]
[MissionConditionHandlerRegister(MissionConditionType.PassBattleWave60)]
[MissionConditionHandlerRegister(MissionConditionType.PassBattleWave70)]
[MissionConditionHandlerRegister(MissionConditionType.PassBattleWave80)]
public sealed class MissionConditionHandler_Battle : DefaultConditionHandler
{
    protected override string Count => "{1}";

    public override string Format(MissionConfig config) =>
        Title(config, RoomName(config.sub_condition.ToInt()), Parse(config.target_condition_value));
}

/// <summary>The sub-condition is a level or a number of stars.</summary>
[MissionConditionHandlerRegister(MissionConditionType.ArtifactCountWithLevel)]
[MissionConditionHandlerRegister(MissionConditionType.ArtifactCountWithStar)]
[MissionConditionHandlerRegister(MissionConditionType.HeroCountWithLevel)]
[MissionConditionHandlerRegister(MissionConditionType.HeroCountWithStar)]
public sealed class MissionConditionHandler_IntSubCondition : DefaultConditionHandler
{
    public override string Format(MissionConfig config) =>
        Title(config, Parse(config.target_condition_value), config.sub_condition.ToInt());
}

/// <summary>Counter and target are ids of chapters; the player sees their places in the row.</summary>
[MissionConditionHandlerRegister(MissionConditionType.PassStandalone)]
public sealed class MissionConditionHandler_PassStandalone : DefaultConditionHandler
{
    public override string Format(MissionConfig config) => Title(config, RoomName(config.target_condition_value));

    public override long Parse(long value) => RoomConfigCategory.Instance.GetIdxInLevel(BattleWaveLevel.Standalone, (int)value);
}
