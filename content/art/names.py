#!/usr/bin/python3
"""Lists every sprite as "atlas/name", without drawing or packing. For checkers to import, or to run."""
import pathlib
import sys

sys.path.append(str(pathlib.Path(__file__).resolve().parent.parent))

from atlases import ATLASES


def sprite_names():
    return {f"{atlas}/{name}" for atlas, recipes in ATLASES.items() for name in recipes()}


if __name__ == "__main__":
    print("\n".join(sorted(sprite_names())))
