namespace Zanpari.Engine;

/// <summary>The machine that the game runs on.</summary>
public static partial class Device
{
    private static string? _dataFolder;

    /// <summary>Where the game keeps what it has to remember.</summary>
    public static string DataFolder
    {
        get => _dataFolder ??= Directory.CreateDirectory(
            Path.Combine(
                Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
                "zanpari")).FullName;
        set => _dataFolder = Directory.CreateDirectory(value).FullName;
    }
}
