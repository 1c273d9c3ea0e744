#!/usr/bin/python3
"""build.py OUT: packs the atlases into OUT/atlases and copies the fonts into OUT/fonts."""
import concurrent.futures
import functools
import hashlib
import os
import pathlib
import sys

sys.path.append(str(pathlib.Path(__file__).resolve().parent.parent))

from atlases import ATLASES, icons, packing
from atlases.sprite import ART, NODE_MODULES
from names import sprite_names
from pipeline import publishing
from pipeline.fonts import FONTS


def write(path, data):
    """A game that is reading meanwhile sees the old file or the new one, never a part."""
    path.parent.mkdir(parents=True, exist_ok=True)
    draft = path.with_name(f".{path.name}.{os.getpid()}")
    draft.write_bytes(data)
    draft.replace(path)


def fingerprint():
    """Changes with anything that the output is made from."""
    sources = [NODE_MODULES.parent / "package-lock.json", *FONTS.values()]
    for pattern in ("build.py", "*.txt", "atlases/*.py", "rendered/**/*.*"):
        sources += sorted(ART.glob(pattern))
    digest = hashlib.sha256()
    for source in sources:
        digest.update(source.name.encode() + source.read_bytes())
    return digest.hexdigest()


def is_current(out, stamp, wanted):
    """The stamp holds the fingerprint of the last build, then the files that it wrote."""
    if not stamp.exists():
        return False
    found, *files = stamp.read_text().split("\n")
    return found == wanted and all((out / file).exists() for file in files)


def pack_atlas(out, atlas):
    """Writes the atlas itself: hundreds of megabytes through the pool's pipe would take minutes on a busy machine."""
    sprites = {name: recipe() for name, recipe in ATLASES[atlas]().items()}
    packed = packing.pack(atlas, sprites)
    for name, data in packed.items():
        write(out / "atlases" / name, data)
    return [f"atlases/{name}" for name in packed]


def build(out):
    if not icons.PACKAGE.exists() or not all(font.exists() for font in FONTS.values()):
        sys.exit("The icons and fonts are missing: run `npm ci --ignore-scripts` in the repository's root.")
    stamp = out / "atlases" / ".stamp"
    wanted = fingerprint()
    if is_current(out, stamp, wanted):
        return

    sprite_names()  # Tables with faults are named before anything is drawn.

    # From here on the old stamp would vouch for a mixture, should the build be interrupted.
    stamp.unlink(missing_ok=True)
    files = [f"fonts/{name}" for name in FONTS]
    for name, font in FONTS.items():
        write(out / "fonts" / name, font.read_bytes())
    with concurrent.futures.ProcessPoolExecutor(max_workers=4) as pool:
        for packed in pool.map(functools.partial(pack_atlas, out), ATLASES):
            files += packed
    for stale in set(out.glob("atlases/[!.]*")) - {out / name for name in files}:
        stale.unlink()
    write(stamp, "\n".join([wanted, *files]).encode())


if __name__ == "__main__":
    publishing.run(build)
