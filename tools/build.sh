# Sourced by play, serve and bench, with $root set: builds what has changed of the game, its server and its content.

source "$root/tools/setup.sh"

# Each user of a machine has a server and accounts of his own. Linux gives its first user the id 1000, and so 7350, the programs' default.
own_port=$((6350 + UID % 20000))

published="$root/build/published"
# There while the ordinary build is the newer one, and so the one to run.
quick="$root/build/quick"
built="$root/build/played"
# changed STAMP FIND_ARGUMENTS...: whether a source is newer than the stamp.
changed() {
  local stamp=$1
  shift
  [ ! -e "$stamp" ] || [ -n "$(cd "$root" && find "$@" -newer "$stamp" -print 2>/dev/null | head -n 1)" ]
}
code=(tools src Directory.Build.props Directory.Packages.props)
skip_output=(\( -name bin -o -name obj \) -prune -o)

build_content() {
  run_quietly dotnet "$root/tools/builder/bin/Release/net10.0/Zanpari.Builder.dll"
  touch "$built"
}

# alone COMMAND...: waits until no other script builds here. The system frees the lock when this shell ends, whatever has ended it.
alone() {
  mkdir -p "$root/build"
  # Only read: whoever plays in another user's folder can't write there.
  [ -e "$root/build/lock" ] || touch "$root/build/lock"
  exec 6<"$root/build/lock"
  PERL_BADLANG=0 perl -e 'use Fcntl ":flock"; open my $lock, "<&=6";
    for (1 .. 10) { flock $lock, LOCK_EX | LOCK_NB and exit; select undef, undef, undef, 0.1 }
    print STDERR "Waiting for another build\n"; flock $lock, LOCK_EX'
  # A compiler can outlive its build, and mustn't take the lock along.
  "$@" 6>&-
  exec 6>&-
}

# Who works on the code wants to see his change at once, and everybody else a game that starts fast.
is_being_changed() {
  [ -n "$(git -C "$root" status --porcelain -unormal -- "${code[@]}" 2>/dev/null)" ]
}

# The stamps are as old as the start of their build: what is changed meanwhile counts as newer.
build_quickly() {
  touch "$quick.new"
  local both="$root/build/Game.slnx"
  { echo '<Solution>'; printf '<Project Path="../src/%s.csproj"/>' client/Client server/Server; echo '</Solution>'; } >"$both"
  # Without the property, what these two refer to would be built for debugging.
  run_quietly dotnet build "$both" -c Release -p:ShouldUnsetParentConfigurationAndPlatform=false -m:1 -v q -nologo
  mv "$quick.new" "$quick"
}

publish() {
  touch "$published.new"
  # Relative to the project: '-o' would pass on the path of this folder, whose name may hold an apostrophe or a comma.
  run_quietly dotnet publish "$root/src/client" -c Release -p:PublishDir=../../build/game/ -v q -nologo
  run_quietly dotnet publish "$root/src/server" -c Release -p:PublishDir=../../build/server/ -v q -nologo
  mv "$published.new" "$published"
  rm -f "$quick"
}

# build_game PLAY_OPTIONS...: leaves the programs to start in $game and $server. 'build_game published' takes no ordinary build.
build_game() {
  [ "${1:-}" != published ] || rm -f "$quick"
  alone build_changed "$@"
  game="$root/build/game/Zanpari"
  server="$root/build/server/Zanpari.Server"
  if [ -e "$quick" ]; then
    game="$root/src/client/bin/Release/net10.0/Zanpari"
    server="$root/src/server/bin/Release/net10.0/Zanpari.Server"
  fi
}

build_changed() {
  local in_use=$published
  [ ! -e "$quick" ] || in_use=$quick
  # UI files are content, not code.
  if changed "$in_use" "${code[@]}" "${skip_output[@]}" -type f ! -name '*.xml'; then
    install_tools
    echo "Building" >&2
    if [ "${1:-}" != published ] && is_being_changed; then build_quickly; else publish; fi
    build_content
  elif changed "$built" content "${skip_output[@]}" -type f; then
    # Tables and texts are compiled into the builder alone.
    echo "Building the content" >&2
    run_quietly dotnet build "$root/tools/builder" -c Release -v q -nologo
    build_content
  elif changed "$built" build/content; then
    # Built content that changed behind our back is damaged: building mends it.
    build_content
  elif [[ " $* " != *" --ui "* ]] && changed "$built" src "${skip_output[@]}"; then
    # A preview reads the UI files from the source, and shows their faults itself.
    build_content
  fi
}
