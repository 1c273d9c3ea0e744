# Shared by the commands at the root: `build PRESET TARGET...` installs what the machine lacks, then builds.
# All that it says goes to the error stream, so the output of a command is the program's own.

root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)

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
    "${as_root[@]}" apt-get update -qq
    for entry in "${missing[@]}"; do chosen+=("$(first_known_package "$entry")"); done
    echo "Installing Debian packages: ${chosen[*]}"
    "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${chosen[@]}"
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
    (cd "$root" && npm ci --ignore-scripts --no-audit --no-fund)
    cp "$root/package-lock.json" "$installed"
}

build() {
    local preset=$1
    shift
    install_debian_packages
    install_npm_packages
    [[ -f $root/build/$preset/build.ninja ]] || cmake -S "$root" --preset "$preset" --log-level=WARNING
    ninja -C "$root/build/$preset" "$@"
} >&2
