# How ./run, ./test and ./check build: lightly, so that many work trees fit on one machine. Sourced from the root.
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 DOTNET_gcServer=0
mkdir -p build

# The folder that a project is built into.
built() { local as=${Configuration:-Debug}; echo "build/dotnet/bin/$1/${as,,}"; }

forge() { dotnet "$(built Lantern.Forge)/forge.dll" "$@"; }

# Asking for packages takes longer than most builds, so it is done only when a project file is new or changed.
restore() {
    local now stamp=build/dotnet/restored
    now=$({ echo "${Configuration:-Debug}"; find Lantern.slnx Directory.* src tests tools -regextype egrep \
        -regex '.*\.(slnx|csproj|props|targets)' -exec cksum {} + | sort; } | cksum)
    [ "$now" != "$(cat $stamp 2>/dev/null)" ] || return 0
    dotnet restore Lantern.slnx -m:1 -v q --nologo && echo "$now" >$stamp
}

# PROJECT [FOLDERS that it is made from]. Even a build with nothing to do takes seconds; rows and texts are not compiled.
build() {
    local project=$1 log=build/build.log now stamp=build/dotnet/built-${Configuration:-Debug}-${1//\//-}
    [ $# -gt 1 ] && shift || set -- src tests content/styles
    now=$(find Lantern.slnx Directory.* .editorconfig global.json tools "$@" -type f \
        ! -name words.csv ! -path '*/tables/*.csv' -printf '%p %T@ %s\n' | sort | cksum)
    [ "$now" != "$(cat "$stamp" 2>/dev/null)" ] || return 0
    { restore && DOTNET_TieredPGO=0 dotnet build "$project" --no-restore -m:1 -v q --nologo; } >$log 2>&1 && echo "$now" >"$stamp" && return
    mistakes_in $log >&2
    return 1
}

# Those in a layout, a record or a catalogue are named alone: the classes and fields that go missing with them say nothing more.
mistakes_in() { { grep 'error LAN01' "$1" || grep error "$1" || cat "$1"; } | sed -E "s|$PWD/||; s| \[[^[]*proj\]$||" | sort -u | head -n 40; }

build_forge() { build tools/forge src/engine src/data src/protocol; }

# Starts this script anew once one of two slots is free: all work trees share them for what takes the whole machine.
take_slot() {
    [ -z "${LANTERN_SLOT:-}" ] && command -v flock >/dev/null || return 0
    local slots=${XDG_CACHE_HOME:-$HOME/.cache}/lantern-slots taken=75 slot result told=
    mkdir -p "$slots"
    while :; do
        for slot in 1 2; do
            # The lock is not handed down: compile servers outlive the run.
            LANTERN_SLOT=$slot flock --close --wait 1 --conflict-exit-code $taken "$slots/$slot" "./${0##*/}" "$@" && exit
            result=$?
            [ $result -eq $taken ] || exit $result
        done
        [ -n "$told" ] || echo 'Waiting for other work trees to finish their runs.' >&2
        told=1
    done
}
