namespace Zanpari.Framework;

/// <summary>Asks the invoke handlers for an asset: key 0 answers with its text, key 1 with its bytes.</summary>
public struct AssetLoader
{
    /// <summary>The group that owns the asset; it is released as a whole.</summary>
    public int hash;
    public string path;
}
