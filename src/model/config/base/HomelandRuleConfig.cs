namespace Zanpari.Model;

public enum HomeLandRule
{
    None = 0,
    AIHelp = 1,
    AFEvent = 2,
    Quest = 3,
}

/// <summary>The editions of the client.</summary>
[Flags]
public enum HomeLandType
{
    None = 0,
    Inland = 1,
    Oversea = 2,
    All = Inland | Oversea,
}

/// <summary>The editions that have a feature. A feature without a row is in all of them.</summary>
public sealed class HomelandRuleConfig
{
    [Key] public HomeLandRule rule;
    public HomeLandType active_on;
}

public sealed class HomelandRuleConfigCategory : EnumCategory<HomelandRuleConfigCategory, HomeLandRule, HomelandRuleConfig>;
