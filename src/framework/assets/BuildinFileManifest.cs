using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>The names of the package files that came with the program.</summary>
public sealed class BuildinFileManifest
{
    public List<string> BuildinFiles = [];
}
