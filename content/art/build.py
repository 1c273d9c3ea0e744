#!/usr/bin/python3
"""build.py OUT: packs the atlases into OUT/atlases and copies the fonts into OUT/fonts."""
import concurrent.futures
import hashlib
import os
import pathlib
import sys

from atlases import ATLASES, icons, packing
from atlases.sprite import ART, NODE_MODULES

sys.path.insert(0, str(ART.parent))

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


def pack_atlas(atlas):
    sprites = {name: recipe() for name, recipe in ATLASES[atlas]().items()}
    return {f"atlases/{name}": data for name, data in packing.pack(atlas, sprites).items()}


def main(out):
    if not icons.PACKAGE.exists() or not all(font.exists() for font in FONTS.values()):
        sys.exit("The icons and fonts are missing: run `npm ci --ignore-scripts` in the repository's root.")
    stamp = out / "atlases" / ".stamp"
    wanted = fingerprint()
    if is_current(out, stamp, wanted):
        return

    files = {f"fonts/{name}": font.read_bytes() for name, font in FONTS.items()}
    with concurrent.futures.ProcessPoolExecutor(max_workers=4) as pool:
        for packed in pool.map(pack_atlas, ATLASES):
            files.update(packed)
    for name, data in files.items():
        write(out / name, data)
    for stale in set(out.glob("atlases/[!.]*")) - {out / name for name in files}:
        stale.unlink()
    write(stamp, "\n".join([wanted, *files]).encode())


if __name__ == "__main__":
    if len(sys.argv) != 2:
        sys.exit(__doc__)
    main(pathlib.Path(sys.argv[1]))
