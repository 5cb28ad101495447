namespace Zanpari.Model;

/// <summary>The end of a name. <see cref="FirstNameConfig"/> has the beginnings.</summary>
public sealed class LastNameConfig
{
    [Key] public int id;
    [NotEmpty] public string name;
}

public sealed class LastNameConfigCategory : KeyedCategory<LastNameConfigCategory, int, LastNameConfig>;
