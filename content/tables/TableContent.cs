namespace Zanpari.Content;

/// <summary>Rows of the game's tables. The builder finds every class of this kind by itself.</summary>
public abstract class TableContent
{
    /// <summary>The rows, each of whichever table; those of one table in the order in which the game will see them.</summary>
    public abstract IEnumerable<object> Rows();

    /// <summary>Breaches of the rules that span several tables. All tables can be read here as the game reads them.</summary>
    public virtual IEnumerable<string> Check() => [];
}
