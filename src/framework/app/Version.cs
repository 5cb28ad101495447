/*
 * Parses, compares and prints three-part version numbers. The text constructors throw on bad
 * input, while TryParse answers false, and the four operators all go through CompareTo.
 */
namespace Zanpari.Framework;

/// <summary>A version of three numbers, ordered from the first to the last.</summary>
public sealed record Version : IComparable<Version>
{
    public int major;
    public int miner;
    public int patch;

    public Version() { }
    public Version(int major, int miner, int patch)
    {
        this.major = major;
        this.miner = miner;
        this.patch = patch;
    }
    public Version(string major, string miner, string patch) : this(int.Parse(major), int.Parse(miner), int.Parse(patch)) { }

    public Version(string version)
    {
        var parts = version.Split('.');
        if (parts.Length < 3)
            throw new ArgumentOutOfRangeException("[Version] string must be in format of 'major.minor.patch'", (Exception?)null);
        major = int.Parse(parts[0]);
        miner = int.Parse(parts[1]);
        patch = int.Parse(parts[2]);
    }

    /// <summary>For versions that others have written.</summary>
    public static bool TryParse(string? text, out Version version)
    {
        version = new Version();
        // Parsing stops at the first bad part, so "1.x.3" returns false and leaves 1.0.0 in
        // version; null leaves 0.0.0.
        return text?.Split('.') is [var major, var miner, var patch, ..]
            && int.TryParse(major, out version.major) && int.TryParse(miner, out version.miner) && int.TryParse(patch, out version.patch);
    }

    /// <summary>
    /// Tuples compare from left to right, so 1.10.0 is above 1.9.9.
    /// </summary>
    public int CompareTo(Version? other) =>
        other == null ? 1 : (major, miner, patch).CompareTo((other.major, other.miner, other.patch));

    /// <summary>
    /// The left operand must not be null; a null on the right counts as lower.
    /// </summary>
    public static bool operator <(Version a, Version b) => a.CompareTo(b) < 0;
    public static bool operator >(Version a, Version b) => a.CompareTo(b) > 0;
    public static bool operator <=(Version a, Version b) => a.CompareTo(b) <= 0;
    public static bool operator >=(Version a, Version b) => a.CompareTo(b) >= 0;

    public override string ToString() => $"{major}.{miner}.{patch}";
}
