"""A key that an object of a JSON file repeats hides its first value. Two changes that merge cleanly can cause that."""

import tempfile
import unittest
from pathlib import Path

from content_folder import CONTENT

from pipeline.source import ContentError, Source


def problems_below(folder):
    problems = []
    for path in sorted(folder.rglob("*.json")):
        try:
            Source(path)
        except ContentError as error:
            problems += error.problems
    return problems


class RepeatedKeys(unittest.TestCase):
    def test_no_template_text_or_balance_file_has_one(self):
        self.assertEqual(problems_below(CONTENT), [])

    def test_one_is_found_at_any_depth_and_not_between_siblings(self):
        folder = Path(self.enterContext(tempfile.TemporaryDirectory()))
        view = folder / "Hud.json"
        view.write_text('{"children": [{"name": "A"},\n{"name": "B", "change": {"Icon": {},\n"Icon": {}}}]}')
        self.assertEqual(problems_below(folder), [f'{view}:3: the key "Icon" is given twice'])


if __name__ == "__main__":
    unittest.main()
