/*
 * Builds a file's two download addresses by joining the main or the fallback address and the file
 * name with a slash.
 */
using Zanpari.Engine;

namespace Zanpari.Framework;

public sealed class RemoteServices(string main_url, string fallback_url) : IRemoteServices
{
    private readonly string _main_url = main_url;
    private readonly string _fallback_url = fallback_url;

    public string GetRemoteMainURL(string fileName) => _main_url + "/" + fileName;
    public string GetRemoteFallbackURL(string fileName) => _fallback_url + "/" + fileName;
}
