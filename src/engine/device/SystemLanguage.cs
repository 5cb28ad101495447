namespace Zanpari.Engine;

/// <summary>A device's language. The numbers are stored and sent.</summary>
public enum SystemLanguage
{
    English = 10,
    ChineseSimplified = 40,
    Unknown = 42,
}
