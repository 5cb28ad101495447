# Sourced by play, test and bench: what the game needs beyond its repository.

export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 MSBUILDDISABLENODEREUSE=1
PATH="$PATH:/usr/sbin:/sbin"
# Built programs look for .NET where the system's packages put it, and not where the command 'dotnet' is.
dotnet_folder=$(dirname "$(readlink -f "$(command -v dotnet)")")
[ ! -d "$dotnet_folder/host/fxr" ] || export DOTNET_ROOT="${DOTNET_ROOT:-$dotnet_folder}"

# Nothing here pipes into 'grep -q': it stops reading at its match, and whoever still writes then fails, and the pipe with him.
has() {
  case "$1" in
    lib*) [[ "$(ldconfig -p)" == *"$1"* ]] ;;
    */*) compgen -G "$1" >/dev/null ;;
    *) command -v "$1" >/dev/null ;;
  esac
}

# install_missing NAME=PACKAGE...: a command, library or file, and the system package that has it.
install_missing() {
  local packages='' pair as_root=''
  for pair in "$@"; do
    has "${pair%%=*}" || packages+=" ${pair#*=}"
  done
  [ -n "$packages" ] || return 0
  [ "$(id -u)" -eq 0 ] || as_root='sudo -n'
  echo "Installing$packages" >&2
  if command -v apt-get >/dev/null && $as_root apt-get update -qq >&2 &&
    DEBIAN_FRONTEND=noninteractive $as_root apt-get install -qq -y --no-install-recommends $packages >&2; then
    return
  fi
  echo "This could not be installed here. Please install:$packages" >&2
  exit 1
}

# run_quietly COMMAND...: shows what it says only when it fails, and ends there.
run_quietly() {
  local said
  said=$("$@" 2>&1) || { echo "$said" >&2; exit 1; }
}

install_tools() {
  if [[ $'\n'$(dotnet --list-sdks 2>/dev/null) != *$'\n'10.* ]]; then
    echo "Please install the .NET 10 SDK (package dotnet-sdk-10.0)." >&2
    exit 1
  fi
  install_missing npm=npm
  [ "$(uname)" = Linux ] || return 0
  install_missing libfontconfig.so.1=libfontconfig1 libGL.so.1=libgl1 libX11.so.6=libx11-6 libXrandr.so.2=libxrandr2 \
    libXinerama.so.1=libxinerama1 libXcursor.so.1=libxcursor1 libXi.so.6=libxi6
}

install_virtual_screen() {
  install_missing Xvfb=xvfb '/usr/lib*/*/dri/swrast_dri.so=libgl1-mesa-dri'
}

# Without a screen of its own the machine gets a virtual one until the script ends.
start_virtual_screen() {
  install_virtual_screen
  exec 7< <(exec Xvfb -displayfd 1 -screen 0 1024x1400x24 -nolisten tcp 2>/dev/null)
  virtual_screen=$!
  trap 'kill $virtual_screen 2>/dev/null' EXIT
  read -r -t 20 DISPLAY <&7 || { echo "The virtual screen did not start." >&2; exit 1; }
  export DISPLAY=":$DISPLAY"
}
