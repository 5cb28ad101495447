namespace Zanpari.Model;

/// <summary>The end of a name. <see cref="FirstNameConfig"/> has the beginnings.</summary>
public sealed class LastNameConfig
{
    [Key] public int id;
    [NotEmpty] public string name;

    /// <summary>In the player's language.</summary>
    public string local_name => $"name/{name}".Text();
}

public sealed class LastNameConfigCategory : KeyedCategory<LastNameConfigCategory, int, LastNameConfig>;
