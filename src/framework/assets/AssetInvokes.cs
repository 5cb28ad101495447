using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Asks the invoke handlers for an asset: key 0 returns its text, key 1 its bytes.</summary>
public struct AssetLoader
{
    /// <summary>The group that owns the asset; it is released as a whole.</summary>
    public int hash;
    public string path;

    internal readonly async Task<DataFile> Load() => await YooAssetComponent.Instance.LoadAsset<DataFile>(hash, path, null, 0)
        ?? throw new AssetException($"'{path}' holds no data, or its group was released before it came.");
}

/// <summary>Gives back every asset that was loaded under the group.</summary>
public struct AssetRelease
{
    public int hash;
}

[Invoke(0)]
public sealed class StringAssetLoader : AInvokeHandler<AssetLoader, Task<string>>
{
    public override async Task<string> Handle(AssetLoader args) => (await args.Load()).Text;
}

[Invoke(1)]
public sealed class BytesAssetLoader : AInvokeHandler<AssetLoader, Task<byte[]>>
{
    public override async Task<byte[]> Handle(AssetLoader args) => (await args.Load()).Bytes;
}

[Invoke(0)]
public sealed class AssetReleaser : AInvokeHandler<AssetRelease>
{
    public override void Handle(AssetRelease args) => YooAssetComponent.Instance.ReleaseAsset(args.hash);
}
