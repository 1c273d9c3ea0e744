#!/usr/bin/env python3
"""Checks who may include whom, by reading the includes of src/ and server/."""

import re
import sys
from pathlib import Path

ROOT = Path(__file__).resolve().parent.parent
INCLUDE = re.compile(r'\s*#\s*include\s*[<"]([^>"]+)[>"]')
LIBRARY = re.compile(r"SDL|simdjson|boost/|curl/|openssl/|sqlite3|fribidi|imgui")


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
    return None


def main():
    faults = 0
    for path in sorted([*ROOT.glob("src/**/*"), *ROOT.glob("server/**/*")]):
        if path.suffix not in (".h", ".cpp"):
            continue
        shown = path.relative_to(ROOT).as_posix()
        for number, line in enumerate(path.read_text().splitlines(), 1):
            match = INCLUDE.match(line)
            if match and (reason := objection(shown.removeprefix("src/"), match[1])):
                print(f"{shown}:{number}: includes {match[1]}: {reason}")
                faults += 1
    return 1 if faults else 0


if __name__ == "__main__":
    sys.exit(main())
