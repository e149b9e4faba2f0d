# What ./play, ./test and ./workbench need of a Debian machine beside the .NET SDK.
# Quick when nothing is missing.

export DOTNET_CLI_UI_LANGUAGE=en DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1
# An SDK that was unpacked by hand comes without the library of the world's languages, and ends at once where there is none. We need none.
export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1
# Bytes between two garbage collections (hexadecimal): one short pause in a minute of fight, not four. The runtime reads this from
# the environment only, so a published game has the four.
export DOTNET_GCgen0size=${DOTNET_GCgen0size:-0x4000000}

# need play | need test
need() {
    command -v dotnet >/dev/null || { echo "The .NET 10 SDK is missing." >&2; return 1; }
    command -v dpkg-query >/dev/null || return 0
    local wanted="libfontconfig1 libgl1 libgl1-mesa-dri libx11-6 libxrandr2 libxinerama1 libxcursor1 libxi6 fonts-noto-cjk"
    [ "$1" = test ] && wanted="$wanted xvfb xauth"
    local missing="" name
    for name in $wanted; do
        [ -e "/var/lib/dpkg/info/$name.list" ] || [ -e "/var/lib/dpkg/info/$name:$(dpkg --print-architecture).list" ] || missing="$missing $name"
    done
    [ -z "$missing" ] && return 0
    local as=""
    if [ "$(id -u)" != 0 ]; then
        if ! sudo -n true 2>/dev/null; then
            echo "Packages are missing. This installs them:" >&2
            echo "    sudo apt-get update && sudo apt-get install -y --no-install-recommends$missing" >&2
            [ "$1$missing" = "play fonts-noto-cjk" ] && [ -n "$(fc-list :lang=zh-tw 2>/dev/null)" ]; return      # another Chinese font serves as well
        fi
        as="sudo"
    fi
    echo "Installing$missing" >&2
    { $as apt-get update -q && $as env DEBIAN_FRONTEND=noninteractive apt-get install -yq --no-install-recommends $missing; } >&2
}

# The compiler that makes the game start faster. Without it everything works as well. It is asked for until a build succeeds:
# the first one may be broken off, or have no network.
fetch_ahead() {
    [ -e .ci/obj/tried ] && return
    mkdir -p .ci/obj
    timeout 60 dotnet restore .ci/ahead.proj -v q >/dev/null 2>&1 || true
}

# build PROJECT PROGRAM: builds only when a source is newer than the program, or a folder, from which one was deleted.
build() {
    local program="$1/bin/Release/net10.0/$2.dll"
    if [ -e "$program" ] && [ -z "$(find engine theatre library art game content desktop workshop Directory.Build.props Directory.Build.targets \
        \( -name bin -o -name obj -o -name out \) -prune -o \( -type f -o -type d \) -newer "$program" -print -quit)" ]; then
        return 0
    fi
    echo "Building" >&2
    fetch_ahead
    dotnet build "$1" -c Release -v q -clp:ErrorsOnly >&2 && touch "$program" .ci/obj/tried
}
