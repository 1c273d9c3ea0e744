"""A cross closes, and does nothing else. What sends away or throws away has the bin."""

import json
import unittest

from content_folder import CONTENT


def objects_of(template):
    yield template
    for child in template.get("children", []):
        yield from objects_of(child)
    for changed in template.get("change", {}).values():
        yield from objects_of(changed)


class Crosses(unittest.TestCase):
    def test_none_is_a_deed(self):
        deeds = [
            (path.stem, cross.get("name"))
            for path in CONTENT.glob("views/**/*.json")
            for cross in objects_of(json.loads(path.read_text()))
            if cross.get("use") == "Common/CloseButton" and "_isDeed" in json.dumps(cross)
        ]
        self.assertEqual(deeds, [])


if __name__ == "__main__":
    unittest.main()
