"""The topics of each language are joined, and translations are held against English."""

import json
import tempfile
import unittest
from pathlib import Path

import content_folder  # Makes the build steps importable.

from pipeline import texts
from pipeline.source import ContentError

ENGLISH = {"hen": "Hen", "eggs": "{0} of {1} eggs"}
SOUND = {f"{language}/farm": ENGLISH for language in texts.LANGUAGES} | {
    "ru/farm": {"hen": "Курица", "eggs": "Из {1} яиц: {0}"},
}


class Texts(unittest.TestCase):
    def make_tables(self, changed):
        folder = Path(self.enterContext(tempfile.TemporaryDirectory()))
        for name, table in (SOUND | changed).items():
            path = folder / f"{name}.json"
            path.parent.mkdir(exist_ok=True)
            path.write_text(json.dumps(table, indent=2))
        return texts.make_tables(folder)

    def test_each_language_has_its_own_texts_in_the_english_order(self):
        tables = self.make_tables({"de/farm": {"eggs": "{0} von {1} Eiern"}, "de/yard": {"hen": "Henne"}})
        self.assertEqual(list(tables), ["en", "ru", "de", "es", "fr", "it", "pt"])
        self.assertEqual(tables["ru"], SOUND["ru/farm"])
        self.assertEqual(list(tables["de"].items()), [("hen", "Henne"), ("eggs", "{0} von {1} Eiern")])

    def test_a_mistake_names_its_file_and_line(self):
        for changed, message in [
            ({"ru/farm": {"hen": "Курица"}}, 'en/farm.json:3: "eggs" is missing in ru'),
            ({"ru/farm": {"hen": "Курица", "eggs": "{0}"}}, 'ru/farm.json:3: the placeholders of "eggs" differ'),
            ({"pt/farm": {"hen": "Galinha"}}, '"eggs" is missing in pt: add it to content/locale/pt/'),
            ({"de/farm": {"hen": "Henne {0}"}}, 'de/farm.json:2: the placeholders of "hen" differ'),
            ({"fr/farm": {"hen": "Poule ☃"}}, r'fr/farm.json:2: "hen" has "☃" \(U\+2603\), which the game\'s font lacks'),
            ({"fr/farm": {"hen": "Poule !"}}, r'fr/farm.json:2: a line of "hen" may end before a mark'),
            ({"ru/town": {"cow": "Корова"}}, 'ru/town.json:2: "cow" has no English text'),
            ({"en/town": {"hen": "Chicken"}}, 'en/town.json:2: "hen" is already given at'),
            ({"en/town": {"cow": " "}}, 'en/town.json:2: "cow" needs a text'),
        ]:
            with self.subTest(message), self.assertRaisesRegex(ContentError, message):
                self.make_tables(changed)


if __name__ == "__main__":
    unittest.main()
