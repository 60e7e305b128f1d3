# What a fresh machine lacks, and a display where there is none. Sourced by ./run and .ci/update.
mkdir -p build

install_libraries() {
    # Read once: in a pipe, a grep that has found its line can end the list early, which counts as a failure.
    local missing=() known=$(ldconfig -p)
    grep -q 'libGL\.so\.1' <<<"$known" || missing+=(libgl1 libgl1-mesa-dri)
    grep -q 'libX11\.so\.6' <<<"$known" || missing+=(libx11-6 libxrandr2 libxinerama1 libxcursor1 libxi6)
    grep -q 'libopenal\.so\.1' <<<"$known" || missing+=(libopenal1)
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

# Runs a program and hands on the signal that is to end the run: the program saves and ends, and then all that was started for it.
attend() {
    local note job result woken asked=
    note=$(mktemp build/pid.XXXX)
    # The program says itself who it is: what starts it would keep the signal for itself.
    ${starter+"${starter[@]}"} sh -c 'echo $$ >"$0"; exec "$@"' "$note" "$@" <&0 &
    job=$!
    trap 'woken=1 asked=1; while [ ! -s "$note" ] && kill -0 $job; do sleep 0.1; done; kill "$(<"$note")" || true' TERM INT HUP
    while woken= result=0; wait $job || result=$?; [ -n "$woken" ]; do :; done
    trap - TERM INT HUP
    rm "$note"
    [ -z "$asked" ] || exit $result
    return $result
}

# Runs a program on the display of this machine, or on a virtual one that ends with it.
with_display() {
    [ -n "${DISPLAY:-}" ] || local starter=(xvfb-run -a -s '-screen 0 1280x720x24')
    attend "$@"
}
