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

    /// <summary>The script in a small repository of its own, with runners that say what theirs would.</summary>
    [Theory]
    [InlineData("First Second", 0, "3 passed, 0 failed, 0 skipped")]
    [InlineData("First Gone", 1, "2 passed, 1 failed, 0 skipped")]
    public void A_runner_that_runs_nothing_fails_and_class_names_may_end_as_on_Windows(string listed, int code, string last)
    {
        const string Script = """
            cd "$1"; mkdir -p tools bin tests/{model,view}/bin/Debug/net10.0
            cp "$2/test" .; cp "$2/tools/setup.sh" tools
            printf '#!/bin/bash\n[ "$1" != --list-sdks ] || echo 10.0.1\n' >bin/dotnet
            for name in model view; do
              cat >tests/$name/bin/Debug/net10.0/Zanpari.$name.Tests <<END
            #!/bin/bash
            if [ "\$1" = -list ]; then printf '%s\r\n' $3; exit; fi
            total=0
            [ $name = view ] || total=1
            for word in "\$@"; do [[ \$word != First && \$word != Second ]] || total=\$((total + 1)); done
            printf 'Total: %s, Errors: 0, Failed: 0, Skipped: 0, Not Run: 0, Time: 1s\r\n' \$total
            END
              touch tests/$name/bin/Debug/net10.0/Zanpari.$name.Tests.dll
            done
            chmod +x bin/* tests/*/bin/Debug/net10.0/*.Tests
            PATH="$PWD/bin:$PATH" ./test
            """;
        var folder = Directory.CreateTempSubdirectory();
        using var bash = Process.Start(new ProcessStartInfo("bash", ["-c", Script, "script", folder.FullName, Repository.Root, listed])
        {
            RedirectStandardOutput = true,
        })!;
        Assert.Equal(last, bash.StandardOutput.ReadToEnd().Trim().Split('\n')[^1]);
        bash.WaitForExit();
        Assert.Equal(code, bash.ExitCode);
        folder.Delete(recursive: true);
    }
}
