namespace Zanpari.Model;

/// <summary>The beginning of a name for a player whom the computer plays. A <see cref="LastNameConfig"/> follows it.</summary>
public sealed class FirstNameConfig
{
    [Key] public int id;
    /// <summary>The same in every language.</summary>
    [NotEmpty] public string name;
}

public sealed class FirstNameConfigCategory : KeyedCategory<FirstNameConfigCategory, int, FirstNameConfig>;
