using System.Net;
using System.Runtime.CompilerServices;
using Zanpari.Engine;

// The world is static: one test at a time.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Zanpari.Tests;

/// <summary>Part of every test project.</summary>
internal static class TestProgram
{
    /// <summary>All temporary files go with the program, and the player's own data stays untouched.</summary>
    [ModuleInitializer]
    internal static void KeepFilesTogether()
    {
        var folder = Directory.CreateTempSubdirectory("zanpari-").FullName;
        Environment.SetEnvironmentVariable(OperatingSystem.IsWindows() ? "TMP" : "TMPDIR", folder);
        // No proxy leads to the servers that tests start.
        HttpClient.DefaultProxy = new WebProxy();
        // Tests read the same on every machine.
        Environment.SetEnvironmentVariable("LANG", "zh_CN.UTF-8");
        Device.DataFolder = Path.Combine(folder, "data");
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
    }
}
