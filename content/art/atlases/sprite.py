"""A picture with the facts that the game needs to place it."""
import dataclasses
import pathlib

from PIL import Image
from pipeline.source import ContentError

ART = pathlib.Path(__file__).resolve().parent.parent
RENDERED = ART / "rendered"
NODE_MODULES = ART.parent.parent / "node_modules"

# A cell of the map is two world units wide and one high.
PIXELS_PER_TILE = 160
MAP_DENSITY = PIXELS_PER_TILE // 2
INTERFACE_DENSITY = 2


@dataclasses.dataclass
class Sprite:
    """Sprites that hold the very same picture object share their place on a page."""

    picture: Image.Image
    pixels_per_unit: float = INTERFACE_DENSITY
    anchor: tuple = None  # the pivot, in pixels from the top left; the middle if absent
    border: tuple = None  # left, bottom, right, top, in pixels
    footprint: tuple = None  # cells along X and Y

    def trimmed(self):
        """Without empty margins, but for one pixel that keeps the edge smooth."""
        left, top, right, bottom = self.picture.getchannel("A").getbbox() or (0, 0, 1, 1)
        picture = self.picture.crop((left - 1, top - 1, right + 1, bottom + 1))
        x, y = self.anchor
        return dataclasses.replace(self, picture=picture, anchor=(x - left + 1, y - top + 1))


def read_table(name, find_faults):
    """The rows of a text table beside build.py, split at spaces, without comments.

    `find_faults` is called with the words of each row. What it gives raises ContentError, with file and line.
    """
    rows, problems = [], []
    for number, line in enumerate((ART / name).read_text(encoding="utf-8").splitlines(), start=1):
        if row := line.partition("#")[0].split():
            rows.append(row)
            problems += [f"{ART / name}:{number}: {fault}" for fault in find_faults(*row)]
    if problems:
        raise ContentError(problems)
    return rows
