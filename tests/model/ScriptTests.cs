using System.Diagnostics;
using Xunit;
using Zanpari.Builder;

namespace Zanpari.Model.Tests;

public sealed class ScriptTests
{
    [Fact]
    public void Scripts_that_start_together_build_one_after_the_other_even_if_one_is_killed()
    {
        const string Script = """
            root=$1; source "$root/tools/build.sh"
            root=$2
            build() { echo begin; sleep 0.2; echo end; }
            (alone sh -c 'kill -9 $PPID')
            (alone build) & (alone build) & (alone build) & wait
            """;
        var folder = Directory.CreateTempSubdirectory();
        using var bash = Process.Start(new ProcessStartInfo("bash", ["-c", Script, "script", Repository.Root, folder.FullName])
        {
            RedirectStandardOutput = true,
        })!;
        Assert.Equal("begin end begin end begin end", string.Join(' ', bash.StandardOutput.ReadToEnd().Split('\n')).Trim());
        folder.Delete(recursive: true);
    }
}
