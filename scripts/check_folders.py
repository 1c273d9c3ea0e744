#!/usr/bin/env python3
"""Checks who may include whom, by reading the includes of src/ and server/, and that component names are unique
there and in tests/, whose programs hold the game's components too."""

import re
import sys
from pathlib import Path

ROOT = Path(__file__).resolve().parent.parent
INCLUDE = re.compile(r'\s*#\s*include\s*[<"]([^>"]+)[>"]')
LIBRARY = re.compile(r"SDL|simdjson|boost/|curl/|openssl/|sqlite3|fribidi|hb|imgui|dbus/")
COMPONENT = re.compile(r"COMPONENT\((\w+)")

# From the ground up. A folder may include those on its own floor and below.
FLOORS = [
    ["kit"],
    ["core"],
    ["assets"],
    ["balance"],
    ["state"],
    ["ui"],
    ["net"],
    ["platform"],
    # The world and its rules.
    ["map"],
    ["units"],
    ["flow"],
    ["economy"],
    ["events"],
    ["buildings"],
    ["offers"],
    # What the player sees of it.
    ["hud"],
    ["features", "tutorial_steps", "tools"],
    ["app"],
]
FLOOR_OF = {folder: height for height, folders in enumerate(FLOORS) for folder in folders}

# The few files that may look up, and at what. One that no longer does must leave the list.
EXCEPTIONS = {
    # A level-up that is due comes before the next lesson, and the level manager waits for a running one.
    ("flow/engine/tutorial/tutorial_manager.cpp", "economy/engine/levels/base_level_manager.h"),
}


def objection(file, included):
    """Why `file` must not include `included`, or None. Both are paths as an include would write them."""
    folders, included_folders = file.split("/")[:-1], included.split("/")[:-1]
    if LIBRARY.match(included):
        if file.endswith(".h") and not file.endswith("_internal.h"):
            return "a library's header belongs in source files and in *_internal.h only"
        return None
    if not (ROOT / "src" / included).is_file() and not (ROOT / included).is_file():
        return None
    if included.endswith("_internal.h") and not file.startswith("/".join(included_folders)):
        return "an *_internal.h belongs to its own folder"
    if included.endswith("_internal.h") and file.endswith(".h") and not file.endswith("_internal.h"):
        return "an *_internal.h must not leak through a public header"
    if folders[:1] == ["kit"] and included_folders[:1] != ["kit"]:
        return "the kit knows nothing of the game"
    if "engine" in folders and ("game" in included_folders or included_folders[:1] == ["app"]):
        return "the engine knows nothing of the game"
    if folders[:1] == ["server"] and included_folders[:1] not in (["server"], ["kit"]):
        return "the server stands on the kit alone"
    if not folders or not included_folders or folders[0] == "server":
        return None
    if included_folders[0] == "server":
        return None if folders[0] == "app" else "only the application starts the server"
    own, other = folders[0], included_folders[0]
    if own not in FLOOR_OF or other not in FLOOR_OF:
        return "a new top folder needs its place in FLOORS"
    if FLOOR_OF[other] > FLOOR_OF[own] and (file, included) not in EXCEPTIONS:
        return f"includes run downwards only, and {other} is above {own}"
    return None


def main():
    faults = 0
    unused = set(EXCEPTIONS)
    components = {}
    for path in sorted(path for top in ("src", "server", "tests") for path in ROOT.glob(f"{top}/**/*")):
        if path.suffix not in (".h", ".cpp"):
            continue
        shown = path.relative_to(ROOT).as_posix()
        for number, line in enumerate(path.read_text().splitlines(), 1):
            match = INCLUDE.match(line)
            if match:
                unused.discard((shown.removeprefix("src/"), match[1]))
            if match and not shown.startswith("tests/") and (reason := objection(shown.removeprefix("src/"), match[1])):
                print(f"{shown}:{number}: includes {match[1]}: {reason}")
                faults += 1
            match = COMPONENT.match(line)
            if match and (first := components.setdefault(match[1], f"{shown}:{number}")) != f"{shown}:{number}":
                print(f"{shown}:{number}: {first} has a component {match[1]} too: templates find components by name")
                faults += 1
    for file, included in sorted(unused):
        if not (ROOT / "src" / file).is_file():
            continue
        print(f"{file} no longer includes {included}: take it off the list of exceptions")
        faults += 1
    return 1 if faults else 0


if __name__ == "__main__":
    sys.exit(main())
