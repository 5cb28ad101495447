namespace Zanpari.Engine;

/// <summary>Where a package may take its files from.</summary>
public enum PlayMode
{
    /// <summary>An editor's own files, without packages.</summary>
    EditorSimulate,

    /// <summary>Only what is built in.</summary>
    Offline,

    /// <summary>What is built in, and downloads that are kept on the device.</summary>
    Host,

    /// <summary>As the host mode, inside a browser.</summary>
    Web,
}

/// <summary>What the game hands to its packages; what is left out isn't needed.</summary>
public sealed record PackageServices(
    IRemoteServices? Remote = null, IBuiltInQuery? BuiltIn = null, IDeliveryQuery? Delivery = null, IDecryption? Decryption = null);

/// <summary>The address of a package's file on the content server; the fallback serves every second try.</summary>
public interface IRemoteServices
{
    string GetRemoteMainURL(string fileName);
    string GetRemoteFallbackURL(string fileName);
}

/// <summary>Knows which files came with the program.</summary>
public interface IBuiltInQuery
{
    bool QueryStreamingAssets(string packageName, string fileName);
}

/// <summary>Knows of files that something else brought to the device.</summary>
public interface IDeliveryQuery
{
    bool QueryDeliveryFiles(string packageName, string fileName);
    StoredFile GetDeliveryFileInfo(string packageName, string fileName);
}

/// <summary>Opens files that aren't packed plainly, each kind in its way.</summary>
public interface IDecryption
{
    ulong LoadFromFileOffset(StoredFile file_info);
    byte[] LoadFromMemory(StoredFile file_info);
    Stream LoadFromStream(StoredFile file_info);
    uint GetManagedReadBufferSize();
}

public sealed record StoredFile(string BundleName, string FilePath);

/// <summary>Hears what the packages have to say.</summary>
public interface IPackageLogger
{
    void Warning(string message);
    void Error(string message);
    void Exception(Exception exception);
    void Log(string message);
}
