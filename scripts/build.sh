# Shared by the commands at the root: `build PRESET TARGET...` installs what the machine lacks, then builds.
# All that it says goes to the error stream, so the output of a command is the program's own.

root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)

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
    "${as_root[@]}" apt-get update -qq || true  # What is missing then, the installation tells.
    for entry in "${missing[@]}"; do chosen+=("$(first_known_package "$entry")"); done
    echo "Installing Debian packages: ${chosen[*]}"
    "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${chosen[@]}" ||
        stop "The Debian packages are not installed, see above. Check the network, or install them as root: apt-get install ${chosen[*]}"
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

build() {
    local preset=$1 folder=$root/build/$1 setup
    shift
    install_debian_packages
    install_npm_packages

    # CMake keeps the paths of all it found, and another compiler cannot read the precompiled headers. So what was built
    # elsewhere or with other tools is of no use.
    setup=$(echo "$root"; command -v cmake ninja; clang++-19 --version) ||
        stop "There is no clang 19 here: please install it."
    if [[ ! -f $folder/setup.txt || $setup != "$(<"$folder/setup.txt")" ]]; then
        rm -rf "$folder"
        cmake -S "$root" --preset "$preset" --log-level=WARNING && echo "$setup" >"$folder/setup.txt" ||
            stop "The build cannot be set up: see above what it misses."
    fi
    ninja -C "$folder" "$@" || { tell_of_full_disk; return 1; }
} >&2
