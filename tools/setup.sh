# Shared by ./run and ./test: package installation, the build and status messages.

PACKAGES=(
    clang-19 lld-19 libclang-rt-19-dev clang-format-19 cmake ninja-build ccache pkg-config python3
    libsdl2-dev libx11-dev libvorbis-dev libogg-dev libgles-dev libegl1 libgl1-mesa-dri libpng-dev librsvg2-dev
    libfreetype-dev libharfbuzz-dev libthai-dev fonts-noto-core fonts-noto-cjk
    libcurl4-openssl-dev ca-certificates libssl-dev zlib1g-dev libsqlite3-dev libpugixml-dev
    libgtest-dev libbenchmark-dev
)

say() { printf '\033[1m%s\033[0m\n' "$*" >&2; }
stop() { say "$*"; exit 1; }

needs_packages() {
    command -v dpkg-query >/dev/null || stop "This needs Debian or a relative of it: the build takes its libraries from there."
    local installed missing=() name
    installed=$(dpkg-query -W -f='${Package} ${db:Status-Status}\n' "${PACKAGES[@]}" 2>/dev/null || true)
    for name in "${PACKAGES[@]}"; do
        grep -qx "$name installed" <<<"$installed" || missing+=("$name")
    done
    [ ${#missing[@]} -eq 0 ] && return
    # An unreachable package source may be harmless, so only a failed installation is an error.
    local install="apt-get update; apt-get install -y --no-install-recommends ${missing[*]}"
    local as_root=()
    if [ "$(id -u)" != 0 ]; then
        { command -v sudo && sudo true; } >/dev/null ||
            stop "Please first install what is missing, with root's password:  su - -c '$install'"
        as_root=(sudo)
    fi
    say "Installing ${missing[*]}"
    local log PATH=$PATH:/usr/sbin:/sbin  # dpkg needs them, and a plain "su" doesn't add them
    log=$(mktemp)
    if ! "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive sh -c "$install" >"$log" 2>&1; then
        tail -n 15 "$log" >&2
        stop "These packages are missing and could not be installed (the lines above say why): ${missing[*]}"
    fi
    rm -f "$log"
}

# configure PRESET [cmake options...]   Sets up its build folder. Without options, one that is set up stays as it is.
configure() {
    local folder=build/$1 log
    # A build folder stores absolute paths, so one that was moved or copied is recreated.
    if [ ! -e "$folder/build.ninja" ] ||
            ! grep -Fqx "CMAKE_HOME_DIRECTORY:INTERNAL=$PWD" "$folder/CMakeCache.txt"; then
        rm -rf "$folder"
    elif [ $# -eq 1 ]; then
        return
    fi
    log=$(mktemp)
    cmake --preset "$@" >"$log" 2>&1 || { cat "$log" >&2; stop "The build can't be set up; the lines above say why."; }
    rm -f "$log"
}

# build PRESET TARGET   The target "tests REGEX" is the programs of the tests with such a name.
build() {
    local folder=build/$1 targets=$2
    say "Building what changed"
    # Files from the future, as after a clock was corrected: for a source, ninja would set up the build again and
    # again. A built file would hide that its sources change, so it is dated back and built again.
    find . -newermt now \( -path './build/*' -exec touch -cd @0 {} + -o -exec touch -c {} + \) || true
    configure "$1"
    if [[ $targets = "tests "* ]]; then
        # A test may be new, and is labelled with its program.
        ninja -C "$folder" --quiet build.ninja >&2 || stop "The build can't be updated; the lines above say why."
        targets=$(ctest --test-dir "$folder" --print-labels -R "${targets#tests }" | sed -n 's/^  //p')
        [ -n "$targets" ] || stop "No test has such a name. All names: ctest --test-dir $folder -N"
    fi
    local progress=(--quiet)
    if [ -t 2 ]; then progress=(); fi  # the first build takes minutes
    # The standard output is that of the game or the tests.
    ninja -C "$folder" "${progress[@]}" $targets >&2 || stop "The build failed; the lines above say where."
}

# make_ready PRESET TARGET   A user who may not write to the build folder gets what is built there.
make_ready() {
    cd -P .  # CMake stores the real path, also if this folder was reached through a link
    local misread=$']["\'&;#$=\\^`*?<>|'  # by CMake, or by ninja, which would build everything each time
    misread=${PWD//[!"$misread"[:cntrl:]]/}
    [ -z "$misread" ] ||
        stop "Please rename or move this folder, since the build can't handle the $(printf %q "$misread") in its path: $PWD"
    local folder=build/$1
    if mkdir -p "$folder" 2>/dev/null && [ -w "$folder" ]; then
        needs_packages
        build "$@"
        return
    fi
    # A finished game can be played although its sources are newer, but tests have to match them. Ninja gets
    # build.ninja as its input, since given the name it would only check whether that file is up to date.
    [ -e "$folder/$2" ] ||
        [[ $(ninja -C "$folder" -n -f /dev/stdin all 2>&1 <"$folder/build.ninja") = *"no work to do"* ]] ||
        stop "You may not build in $PWD. Please run this first as a user who may, or copy the folder to one of your own."
    say "Using the finished build, which you may not change"
}

# Builds the game with its test-only code, unless GAME_BUILD names a build folder to use as it is.
build_test_game() {
    [ -z "${GAME_BUILD:-}" ] || return 0
    GAME_BUILD=build/release
    make_ready release game_test
}
