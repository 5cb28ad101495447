/*
 * Keeps a copy of the wanted package list beside the installed packages and runs npm only when the
 * two texts differ, so that an unchanged build needs no network. Returns the node_modules folder,
 * from which the other steps read.
 */
using System.ComponentModel;
using System.Diagnostics;

namespace Zanpari.Builder;

/// <summary>Fetches the art and type packages that content/art/package.json names into build/npm.</summary>
public static class Npm
{
    public static string Fetch(string repository)
    {
        var wanted = File.ReadAllText(Path.Combine(repository, "content", "art", "package.json"));
        var folder = Path.Combine(repository, "build", "npm");
        var fetched = Path.Combine(folder, "fetched.json");
        if (!File.Exists(fetched) || File.ReadAllText(fetched) != wanted)
        {
            Directory.CreateDirectory(folder);
            File.WriteAllText(Path.Combine(folder, "package.json"), wanted);
            Install(folder);
            // Written last: when the install throws, the old copy or none remains, and the next
            // build tries again. Deleting this file forces a new fetch.
            File.WriteAllText(fetched, wanted);
        }
        return Path.Combine(folder, "node_modules");
    }

    private static void Install(string folder)
    {
        Console.WriteLine("Fetching art and type");
        try
        {
            // On Windows npm is a command script, which isn't found by its bare name without a
            // shell.
            var npm = new ProcessStartInfo(OperatingSystem.IsWindows() ? "npm.cmd" : "npm")
            {
                Arguments = "install --no-audit --no-fund --ignore-scripts --loglevel error",
                WorkingDirectory = folder,
            };
            using var process = Process.Start(npm)!;
            process.WaitForExit();
            if (process.ExitCode != 0) throw new BuildError("npm could not fetch the packages of content/art/package.json");
        }
        catch (Win32Exception)
        {
            // Thrown when the process can't be started at all; a failed install shows in the exit
            // code instead.
            throw new BuildError("npm is missing: install the package 'npm'");
        }
    }
}
