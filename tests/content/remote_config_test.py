"""A slip in the remote configuration is named where it is built: the games would only pass it over."""

import tempfile
import unittest
from pathlib import Path

import content_folder  # lets the test import the build step

from delivery.build import faults_of_settings
from pipeline.source import ContentError, Source


class RemoteConfig(unittest.TestCase):
    def faults_of(self, text):
        file = Path(self.enterContext(tempfile.TemporaryDirectory())) / "remote_config.json"
        file.write_bytes(text.encode(errors="surrogateescape"))
        try:
            return "\n".join(faults_of_settings(Source(file))).replace(str(file), "")
        except ContentError as error:
            return str(error).replace(str(file), "")

    def test_whatever_no_game_would_understand_is_named_with_its_line(self):
        for text, fault in [
                ('{}', ""),
                ('{"market_app_version": "1.2"}', ""),
                ('{"min_app_version": "1.2.0",\n"market_app_version": "1.2"}', ""),
                ('{"min_app_version": "1.2",\n"market_app_version": "1.3",\n}', ":2: a comma too many"),
                ('{"min_app_version"\n"1.2"}', ":1: a colon is missing here"),
                ("{\n'min_app_version': 1}", """:2: cannot read 'min_app_version' here. Texts and names stand between two \""""),
                ("\ufeff{}", ":1: the file begins with an invisible mark. Save it as UTF-8 without a BOM"),
                ('{\n"\udcff": 1}', ":2: these letters are not in UTF-8. Save the file in that encoding"),
                ('{\n"market_ap_version": "1.2"}', ':2: unknown setting "market_ap_version"; did you mean "market_app_version"?'),
                ('{"market_app_version": 1.2}', ':1: a version is a text such as "1.2.0", and not 1.2'),
                ('{"market_app_version": "2"}', ':1: a version is a text such as "1.2.0", and not "2"'),
                ('{"min_app_version": "1.2"}', ':1: nobody is asked to update unless "market_app_version" is as high'),
                ('[]', ":1: the settings are an object")]:
            with self.subTest(text):
                self.assertEqual(self.faults_of(text), fault)


if __name__ == "__main__":
    unittest.main()
