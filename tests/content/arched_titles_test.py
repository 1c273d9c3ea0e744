"""The letters of an arched title lie on an arched picture, also where a window gives it another colour."""

import json
import unittest

from content_folder import CONTENT
from doors_test import view_key

TEMPLATES = {view_key(path): json.loads(path.read_text()) for path in CONTENT.glob("views/**/*.json")}
ARCH = "Common/Looks/Arch"


def arches(template):
    """The names of the arched titles in it."""
    used = template.get("use")
    found = {template.get("name", TEMPLATES[ARCH]["name"])} if used == ARCH else arches_below(used)
    return found.union(*map(arches, template.get("children", [])))


def arches_below(key):
    return arches(TEMPLATES[key]) if key in TEMPLATES else set()


def changes(template):
    """What it changes in the template that it uses, at any depth, as names with their new fields."""
    for name, fields in template.get("change", {}).items():
        yield name, fields
        yield from changes(fields)


def straight_pictures(template):
    used = template.get("use")
    known = arches_below(used)
    pictures = [fields.get("image") for name, fields in changes(template) if name in known]
    if used == ARCH:
        pictures.append(template.get("image"))
    yield from (picture for picture in pictures if picture and not picture.startswith("decor/arch_"))
    for child in template.get("children", []):
        yield from straight_pictures(child)


class ArchedTitles(unittest.TestCase):
    def test_none_lies_on_a_straight_ribbon(self):
        found = {key: pictures for key, template in TEMPLATES.items() if (pictures := list(straight_pictures(template)))}
        self.assertEqual(found, {})


if __name__ == "__main__":
    unittest.main()
