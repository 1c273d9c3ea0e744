"""Tests of the packer and of the promises that the pictures make to the game."""
import itertools
import json
import pickle
import struct
import tempfile
import unittest

from PIL import Image

import content_folder  # puts content/ on the path

from art.atlases import packing, tiles, units
from art.atlases.sprite import PIXELS_PER_TILE, Sprite, read_table
from pipeline.source import ContentError


def decoded(page):
    return Image.frombytes("RGBA", struct.unpack_from("<II", page), page[8:])


def packed(sprites):
    """The table and the pages, read back as the game reads them."""
    files = packing.pack("test", sprites)
    table = json.loads(files["test.json"])
    return table["sprites"], [decoded(files[page]) for page in table["pages"]]


class Packing(unittest.TestCase):
    def test_every_sprite_comes_back_whole_with_its_own_colour_around_it(self):
        sprites = {str(i): Sprite(Image.new("RGBA", (90 + i * 37 % 500, 700 - i * 13), (i, 0, 9, 255)))
                   for i in range(50)}
        rows, pages = packed(sprites)
        self.assertGreater(len(pages), 1)
        self.assertLessEqual(max(max(page.size) for page in pages), 2048)
        for name, row in rows.items():
            x, y, width, height = row["rect"]
            self.assertEqual((width, height), sprites[name].picture.size)
            area = pages[row["page"]].crop((x - 2, y - 2, x + width + 2, y + height + 2))
            self.assertEqual([colour for _, colour in area.getcolors()], [(int(name), 0, 9, 255)])

    def test_trimming_keeps_the_pivot_and_clear_pixels_take_their_neighbours_colour(self):
        picture = Image.new("RGBA", (40, 40))
        picture.paste((255, 0, 0, 255), (10, 20, 18, 28))
        rows, pages = packed({"dot": Sprite(picture, anchor=(12, 27)).trimmed()})
        self.assertEqual(rows["dot"]["pivot"], [0.3, 0.2])
        self.assertEqual(pages[0].getpixel(tuple(rows["dot"]["rect"][:2])), (255, 0, 0, 0))

    def test_a_sprite_larger_than_a_page_is_named(self):
        with self.assertRaisesRegex(ValueError, "giant"):
            packed({"giant": Sprite(Image.new("RGBA", (2047, 8)))})


class Tables(unittest.TestCase):
    def test_a_row_that_leads_nowhere_names_its_file_and_line(self):
        cases = {"barn born": 'unknown model "born"', "barn coop egg": 'the model "coop" has no signboard for an icon',
                 "barn bakery bred": 'unknown icon "bred"'}
        with tempfile.NamedTemporaryFile("w") as table:
            table.write("# Farm\n\n" + "\n".join(cases))
            table.flush()
            with self.assertRaises(ContentError) as caught:
                read_table(table.name, units.faults_of_look)
        lines = [f"{table.name}:{line}: {fault}" for line, fault in enumerate(cases.values(), start=3)]
        self.assertEqual(caught.exception.problems, lines)
        # Atlases are packed by other processes, from which an error comes back pickled.
        self.assertEqual(str(pickle.loads(pickle.dumps(caught.exception))), "\n".join(lines))


class Tiles(unittest.TestCase):
    @staticmethod
    def colour(sprite, x, y):
        """At a place in the cell, X and Y from -0.5 to 0.5."""
        column = tiles.WIDTH / 2 + (x - y) * PIXELS_PER_TILE / 2
        row = tiles.HEIGHT / 2 - (x + y) * PIXELS_PER_TILE / 4
        return sprite.picture.getpixel((int(column), int(row)))

    def test_a_road_reaches_just_the_sides_of_its_number(self):
        sides = {1: (0.5, 0), 2: (0, 0.5), 4: (-0.5, 0), 8: (0, -0.5)}
        for number, (bit, side) in itertools.product(range(16), sides.items()):
            beyond_the_verge = (side[0] * 1.02, side[1] * 1.02)
            opacity = self.colour(tiles.road(number), *beyond_the_verge)[3]
            self.assertEqual(opacity > 128, bool(number & bit), f"road_{number}, side {bit}")

    def test_a_shore_is_wet_in_just_the_corners_of_its_number(self):
        corners = {1: (-0.5, -0.5), 2: (0.5, -0.5), 4: (0.5, 0.5), 8: (-0.5, 0.5)}
        for number in range(16):
            shore = tiles.shore(number)
            for bit, corner in corners.items():
                # Open water is the colour behind the tiles.
                self.assertEqual(self.colour(shore, *corner)[3], 0 if number & bit else 255, f"shore_{number}, {bit}")


if __name__ == "__main__":
    unittest.main()
