#!/usr/bin/python3
"""build.py OUT: copies the music and effects that render.py made, and table.json, to OUT/sounds."""
import filecmp
import pathlib
import shutil
import sys

HERE = pathlib.Path(__file__).resolve().parent


def main(out):
    folder = out / "sounds"
    folder.mkdir(parents=True, exist_ok=True)
    for source in [*HERE.glob("rendered/*.ogg"), HERE / "table.json"]:
        target = folder / source.name
        if not target.exists() or not filecmp.cmp(source, target):
            # Renamed into place, as a running game may be streaming the old file.
            shutil.copy2(source, target.with_suffix(".part")).replace(target)


if __name__ == "__main__":
    if len(sys.argv) != 2:
        sys.exit(__doc__)
    main(pathlib.Path(sys.argv[1]))
