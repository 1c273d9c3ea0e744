"""Every sound key of the game has a row in the sound table, and every row can be played."""

import json
import math
import re
import sys
import unittest

from content_folder import CONTENT

sys.path.append(str(CONTENT / "sound"))
from effects import PLAYED

SOURCES = CONTENT.parent / "src"
TABLE = json.loads((CONTENT / "sound/table.json").read_text())

# What the catalogue's look-ups are asked with.
IDS = {"c_dairy", "c_tailor", "halloween", "lucky_coin"}


def keys_of_the_game():
    catalogue = "".join((SOURCES / "assets/game" / name).read_text() for name in ("sfx.h", "sfx.cpp"))
    ambients = re.findall(r'AmbientSoundKey = "(\w+)"', (SOURCES / "core/game/game_config.h").read_text())
    views = "".join(file.read_text() for file in (CONTENT / "views").rglob("*.json"))
    in_views = re.findall(r'"_\w+Sound": "(\w+)"', views)
    return set(re.findall(r'"([a-z0-9_]+)"', catalogue) + ambients + in_views) - IDS


class SoundTable(unittest.TestCase):
    def test_has_exactly_the_keys_of_the_game(self):
        self.assertEqual(set(TABLE["sounds"]), keys_of_the_game())

    def test_uses_exactly_the_rendered_clips(self):
        used = {row["clip"] for row in TABLE["sounds"].values()}.union(*TABLE["playlists"].values())
        self.assertEqual(used, {file.stem for file in (CONTENT / "sound/rendered").glob("*.ogg")})

    def test_rows_stay_within_what_can_be_played(self):
        for key, row in TABLE["sounds"].items():
            with self.subTest(key):
                self.assertLessEqual(set(row), {"clip", "volume", "pitch", "loops"})
                self.assertTrue(0 < row.get("volume", 1) <= 1)
                self.assertTrue(0.25 <= row.get("pitch", 1) <= 4)

    def test_jingles_that_sound_together_are_in_one_key(self):
        white_keys = {0, 2, 4, 5, 7, 9, 11}
        for key, row in TABLE["sounds"].items():
            if row["clip"] not in {"coin", "gem", "sell", "done", "harvest", "collect", "level"}:
                continue
            with self.subTest(key):
                notes = [note.pitch + 12 * math.log2(row.get("pitch", 1)) for note in PLAYED[row["clip"]][1]]
                self.assertLessEqual({round(note) % 12 for note in notes}, white_keys)


if __name__ == "__main__":
    unittest.main()
