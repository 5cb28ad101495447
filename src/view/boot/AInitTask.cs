namespace Zanpari.View;

/// <summary>One step of the start.</summary>
public abstract class AInitTask
{
    /// <summary>Returns whether the start may go on.</summary>
    public abstract Task<bool> Run(BuildInDownloader downloader);
}
