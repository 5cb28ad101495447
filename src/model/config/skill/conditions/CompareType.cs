namespace Zanpari.Model;

/// <summary>How the value that is tested stands to the one in the table.</summary>
public enum CompareType
{
    None = 0,
    Equal = 1,
    Great = 2,
    GreatEqual = 3,
    Less = 4,
    LessEqual = 5,
    Not = 6,
}
