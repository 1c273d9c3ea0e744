"""Writes the files that the game downloads, and runs a build step from the command line."""

import json
import sys
import zlib
from pathlib import Path

from pipeline.source import ContentError


def publish(folder: Path, documents):
    """Writes each {name: value} as NAME.json, and a metadata.json whose "updateTime" follows their content.

    The game only asks whether the number differs from the one it has stored, and stores 0 before its first
    download. So a positive checksum serves, and the same content always builds to the same files.
    """
    folder.mkdir(parents=True, exist_ok=True)
    checksum = 0
    for name, value in documents.items():
        checksum = zlib.crc32(_write(folder / f"{name}.json", value), checksum)
    _write(folder / "metadata.json", {"updateTime": checksum % (2**31 - 1) + 1})


def run(build):
    """Calls build(OUT) with the script's one argument; problems are printed and fail the build."""
    if len(sys.argv) != 2:
        sys.exit(f"usage: {sys.argv[0]} OUT")
    try:
        build(Path(sys.argv[1]))
    except ContentError as error:
        sys.exit(str(error))


def _write(path, value):
    data = json.dumps(value, ensure_ascii=False, separators=(",", ":")).encode()
    beside = path.with_suffix(".new")
    beside.write_bytes(data)
    beside.replace(path)
    return data
