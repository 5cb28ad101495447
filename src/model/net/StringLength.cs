namespace Zanpari.Model;

/// <summary>How long a name counts as.</summary>
public static class StringLength
{
    /// <summary>1 for each ASCII character, 2 for any other UTF-16 code unit.</summary>
    public static int Caculate(string str) => str.Sum(unit => char.IsAscii(unit) ? 1 : 2);
}
