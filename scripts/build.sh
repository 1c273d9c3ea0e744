# Shared by the commands at the root: `build PRESET TARGET...` installs what the machine lacks, then builds.
# All that it says goes to the error stream, so the output of a command is the program's own.

root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd -P)

# Ends the command and says why. `set -e` does neither where `build` is part of a condition.
stop() {
    echo "$1" >&2
    tell_of_full_disk
    exit 1
}

tell_of_full_disk() {
    local free
    free=$(df --output=avail -BM "$root" | tail -n 1 | tr -dc 0-9)
    ((free > 1000)) || echo "The disk has only $free MB left, which is too little: make room, then try again." >&2
}

# One start with `sudo` leaves files behind that only root may write from then on. A read-only file of one's own does not
# hinder.
refuse_closed_folders() {
    local folder closed=()
    for folder in "$root/build" "$root/node_modules"; do
        # What another build has just removed can't be written either, so `find` looks twice.
        [[ ! -e $folder || -z $(find "$folder" ! -type l ! -uid "$EUID" ! -writable -exec test -e {} -a ! -w {} \; -print -quit 2>/dev/null) ]] ||
            closed+=("$folder")
    done
    [[ -w $root || -O $root || -e $root/build && -e $root/node_modules ]] || closed=("$root")
    ((${#closed[@]})) || return 0
    echo "Not all here is yours to write, perhaps since a start with sudo. This gives it back to you:"
    stop "  sudo chown -R $(id -un):$(printf ' %q' "${closed[@]}")"
}

# Of two starts at once, the second waits until the first is done, and finds all in place.
take_turn() {
    local answer=0
    flock --nonblock 9 2>/dev/null || answer=$?
    ((answer == 1)) || return 0  # Some network drives know no locks: there, nobody waits.
    echo "Another start is at the same work in this folder: waiting for it"
    flock 9
}

install_debian_packages() {
    if ! command -v dpkg-query >/dev/null; then
        echo "This is not Debian: please see to it that the like of scripts/packages.txt is installed."
        return
    fi
    local installed entry missing=() chosen=() as_root=()
    installed=" $(dpkg-query -W -f '${db:Status-Status} ${Package}\n' | sed -n 's/^installed //p' | tr '\n' ' ')"
    # Node.js often comes from elsewhere.
    if command -v npm >/dev/null; then installed+="nodejs npm "; fi
    for entry in $(sed 's/#.*//' "$root/scripts/packages.txt"); do
        [[ $installed =~ " "($entry)" " ]] || missing+=("$entry")
    done
    ((${#missing[@]})) || return 0

    ((EUID == 0)) || as_root=(sudo)
    as_root+=(env DEBIAN_FRONTEND=noninteractive)
    "${as_root[@]}" apt-get update -qq || true  # What is missing then, the installation tells.
    complete_packages "${as_root[@]}"
    for entry in "${missing[@]}"; do chosen+=("$(first_known_package "$entry")"); done
    echo "Installing Debian packages: ${chosen[*]}"
    "${as_root[@]}" apt-get install -y -qq --no-install-recommends "${chosen[@]}" ||
        stop "The Debian packages are not installed, see above. Check the network, or install them as root: apt-get install ${chosen[*]}"
}

# A power cut leaves packages that are there by half. apt takes those for installed, and then nothing that needs them can be.
complete_packages() {
    local torn
    "$@" dpkg --configure -a || true
    torn=$(dpkg-query -W -f '${db:Status-Eflag} ${binary:Package}\n' | sed -n 's/^reinstreq //p')
    [[ -z $torn ]] || "$@" apt-get install -y -qq --reinstall --no-install-recommends $torn || true
}

# Of "a|b", the first that this release of Debian has. Where it has neither, apt then names the last.
first_known_package() {
    local name
    for name in ${1//|/ }; do
        if apt-cache pkgnames "$name" | grep -x "$name" >/dev/null; then break; fi
    done
    echo "$name"
}

install_npm_packages() {
    local installed=$root/node_modules/.installed-lock.json
    cmp -s "$root/package-lock.json" "$installed" && return
    echo "Installing the npm packages of package.json: icons, fonts and a reference server for the tests"
    (cd "$root" && npm ci --ignore-scripts --silent) && cp "$root/package-lock.json" "$installed" ||
        stop "The npm packages are not installed. Check the network, then try again; \`npm ci\` tells more."
}

# CMake keeps the paths of all it found, and another compiler cannot read the precompiled headers. So what was built
# elsewhere or with other tools is of no use.
set_up() {
    local folder=$1 preset=$2 setup
    setup=$(echo "$root"; command -v cmake ninja; clang++-19 --version) ||
        stop "There is no clang 19 here: please install it."
    if [[ ! -f $folder/setup.txt || $setup != "$(<"$folder/setup.txt")" ]]; then
        rm -rf "$folder"
        cmake -S "$root" --preset "$preset" --log-level=WARNING && echo "$setup" >"$folder/setup.txt" ||
            stop "The build cannot be set up: see above what it misses."
    fi
}

build() {
    local preset=$1 folder=$root/build/$1
    shift
    refuse_closed_folders
    {
        take_turn
        install_debian_packages
        install_npm_packages
    } 9<"$root/package.json"

    mkdir -p "$root/build"
    {
        take_turn
        set_up "$folder" "$preset"
        ninja -C "$folder" "$@" || { tell_of_full_disk; return 1; }
    } 9>"$folder.lock"
} >&2
