# What a fresh machine lacks, and a display where there is none. Sourced by ./run and .ci/run.
mkdir -p build

install_libraries() {
    local missing=()
    ldconfig -p | grep -q 'libGL\.so\.1' || missing+=(libgl1 libgl1-mesa-dri)
    ldconfig -p | grep -q 'libX11\.so\.6' || missing+=(libx11-6 libxrandr2 libxinerama1 libxcursor1 libxi6)
    if [ -z "${DISPLAY:-}" ]; then { command -v Xvfb && command -v xauth; } >/dev/null || missing+=(xvfb xauth libgl1-mesa-dri); fi
    [ ${#missing[@]} -eq 0 ] && return
    if command -v apt-get >/dev/null; then
        local sudo=; [ "$(id -u)" = 0 ] || sudo=sudo
        echo "Installing ${missing[*]}" >&2
        { $sudo apt-get update && $sudo apt-get install -y "${missing[@]}"; } >build/install.log 2>&1 ||
            { tail -n 5 build/install.log >&2; return 1; }
    else
        echo "Please install: ${missing[*]} (names as in Debian)" >&2
        return 1
    fi
}

# Runs a command on the display of this machine, or on a virtual one that ends with it.
with_display() {
    if [ -n "${DISPLAY:-}" ]; then "$@"; return; fi
    # Software drawing: these two make it several times faster.
    export MALLOC_TRIM_THRESHOLD_=1073741824 LP_NUM_THREADS=4
    xvfb-run -a -s '-screen 0 1280x720x24' "$@"
}

install_libraries
