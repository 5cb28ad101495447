namespace Zanpari.Engine;

/// <summary>What an app is built for. Numbers and names are sent in requests and in content addresses.</summary>
public enum AppPlatform
{
    MacPlayer = 1,
    WindowsPlayer = 2,
    IosPlayer = 8,
    Android = 11,
    WebPlayer = 17,
}
