using System.Diagnostics;
using Xunit;
using Zanpari.Builder;

namespace Zanpari.Model.Tests;

public sealed class ScriptTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    [Fact]
    public void Scripts_that_start_together_build_one_after_the_other_even_if_one_is_killed()
    {
        // root names the repository only while build.sh is sourced, then the empty folder. The
        // first subshell is killed by its own child during its turn, and the three builds after it
        // must still get theirs. The sleep gives them time to overlap, which would print "begin
        // begin".
        const string Script = """
            root=$2; source "$root/tools/build.sh"
            root=$1
            build() { echo begin; sleep 0.2; echo end; }
            (alone sh -c 'kill -9 $PPID')
            (alone build) & (alone build) & (alone build) & wait
            """;
        Assert.Equal("begin end begin end begin end", string.Join(' ', Run(Script).Lines));
    }

    /// <summary>The script in a small repository of its own, with runners that say what theirs would.</summary>
    [Theory]
    [InlineData("First Second", 0, "3 passed, 0 failed, 0 skipped")]
    [InlineData("First Gone", 1, "2 passed, 1 failed, 0 skipped")]
    public void A_runner_that_runs_nothing_fails_and_class_names_may_end_as_on_Windows(string listed, int code, string last)
    {
        // Raw strings drop the common indentation, so END stands at the start of its line, as bash
        // requires. In the text up to it, $name and $3 are filled in on writing, while \$ waits
        // until the runner runs. The model runner counts 1 by itself, and First and Second add 1
        // each, making 3. Gone adds nothing, which leaves 2 passed and one failure. A class name
        // that kept its \r wouldn't be counted either.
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
        var run = Run(Script, listed);
        Assert.Equal((code, last), (run.Code, run.Lines[^1]));
    }

    /// <summary>Both builds are there already, and say which of them was started, where it looks for .NET, and with which options.</summary>
    [Fact]
    public void Play_works_through_a_link_and_with_its_own_dotnet_and_builds_quickly_when_a_file_is_new()
    {
        // The quote, comma and spaces in the folder's name break any unquoted path. Both zanpari
        // and dotnet are found through links, yet DOTNET_ROOT must end in dotnet, the real folder,
        // and not in links. New.cs appears after the commit, so only the second start has a source
        // file that git doesn't know.
        const string Script = """
            mkdir "$1/it's, mine" "$1/links"; cd "$1/it's, mine"
            mkdir -p tools src/client dotnet/host/fxr content build/content
            cp "$2/play" .; cp "$2"/tools/*.sh tools; cp "$2/.gitignore" .
            printf '#!/bin/bash\n[ "$1" != --list-sdks ] || echo 10.0.1\n' >dotnet/dotnet
            for kind in build/game src/client/bin/Release/net10.0; do
              mkdir -p $kind
              printf '#!/bin/bash\necho %s "${DOTNET_ROOT##*/}" "$@"\n' $kind >$kind/Zanpari
            done
            chmod +x dotnet/dotnet build/game/Zanpari src/client/bin/Release/net10.0/Zanpari
            git init -q; git add .; git -c user.name=me -c user.email=me@example.com commit -qm first
            ln -s "$PWD/play" "$1/links/zanpari"; ln -s "$PWD/dotnet/dotnet" "$1/links/dotnet"
            unset DOTNET_ROOT
            export PATH="$1/links:$PATH"
            zanpari --help --port 1
            touch src/client/New.cs
            zanpari --help --port 1
            """;
        // The script's own --port 1 comes before the caller's options, which are passed on
        // unchanged and in order.
        Assert.Equal(["build/game dotnet --port 1 --help --port 1", "src/client/bin/Release/net10.0 dotnet --port 1 --help --port 1"],
            Run(Script).Lines);
    }

    /// <summary>
    /// The code is 128 plus the signal's number: 129 for HUP (1), 130 for INT (2) and 143 for TERM
    /// (15).
    /// </summary>
    [Theory]
    [InlineData("HUP", "129")]
    [InlineData("INT", "130")]
    [InlineData("TERM", "143")]
    public void A_signal_that_ends_play_ends_its_game_too_and_is_told_to_whoever_started_it(string signal, string code)
    {
        // The game creates "started" only after its trap is set, so the signal can't come too
        // early. It sleeps in short steps because bash runs a trap only once the current command
        // has ended, and it stops by itself after about ten seconds if nobody ends it.
        const string Script = """
            cd "$1"; mkdir tools; cp "$2/play" .
            echo 'own_port=1 game=$root/game; build_game() { :; }' >tools/build.sh
            printf '#!/bin/bash\ntrap "echo gone; exit" TERM\ntouch started\nfor i in {1..100}; do sleep 0.1; done\n' >game
            chmod +x game
            # Otherwise what runs in the background hears no INT.
            set -m
            DISPLAY=:0 ./play --ui Any &
            until [ -e started ]; do sleep 0.1; done
            kill -$3 $!; wait $!; echo $?
            """;
        // The game and the script print independently, so the lines are sorted before they are
        // compared.
        Assert.Equal([code, "gone"], Run(Script, signal).Lines.Order());
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>The script gets an empty folder, the repository and the argument.</summary>
    private (int Code, string[] Lines) Run(string script, string argument = "")
    {
        using var bash = Process.Start(new ProcessStartInfo("bash", ["-c", script, "script", _folder, Repository.Root, argument])
        {
            RedirectStandardOutput = true,
        })!;
        // Reading comes before waiting: bash would block on a full pipe and never exit. The read
        // also lasts until background jobs have closed the output, so their lines are included.
        var said = bash.StandardOutput.ReadToEnd();
        bash.WaitForExit();
        // Without output there is still one line, an empty one, so taking the last line can't
        // fail.
        return (bash.ExitCode, said.Trim().Split('\n'));
    }
}
