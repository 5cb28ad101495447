namespace Zanpari.Model;

/// <summary>The beginning of a name for a player whom the computer plays. A <see cref="LastNameConfig"/> follows it.</summary>
public sealed class FirstNameConfig
{
    [Key] public int id;
    [NotEmpty] public string name;

    /// <summary>In the player's language.</summary>
    public string local_name => $"name/{name}".Text();
}

public sealed class FirstNameConfigCategory : KeyedCategory<FirstNameConfigCategory, int, FirstNameConfig>;
