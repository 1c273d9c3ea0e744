"""A mistake in a town's sources stops the build and names its file and line; the prepared towns grow with the level."""

import re
import shutil
import tempfile
import unittest
from pathlib import Path

from content_folder import CONTENT

from locations import build
from locations.builder import forms
from locations.builder.checker import find_problems
from locations.builder.neighbours import neighbours_town
from locations.builder.sources import rectangle
from locations.builder.towns import BUILDINGS
from pipeline.source import ContentError

# File, what is replaced, its replacement, and the message expected for that line.
MISTAKES = [
    ("home/units.txt", "c_bakery ", "c_bakerie", 'unknown unit "c_bakerie"'),
    ("home/units.txt", "  3  s_warehouse", "  2  s_warehouse", "the instance id 2 is given twice"),
    ("home/units.txt", " 17  s_mailbox", " 15  s_mailbox", None),
    ("home/units.txt", "s_mailbox                -36   2", "s_mailbox -35 2", "it stands on a road"),
    ("home/units.txt", "s_mailbox                -36   2", "s_mailbox -32 4", "it overlaps"),
    ("home/units.txt", "s_mailbox                -36   2", "s_mailbox -38 -6", "it cannot stand on water"),
    ("home/units.txt", "s_mailbox                -36   2", "s_mailbox -36 two", "expected a unit with its x and y"),
    ("home/units.txt", "car_point_in             -52   1", "car_point_in -35 5", "a route point needs road"),
    ("home/units.txt", "s_port                   -41  -6", "s_port -31 -6", "the ships need 25 cells of open water"),
    ("home/units.txt", "poi_old_well             -18   0", "poi_old_well -24 6", "it must stand on the first cell"),
    ("home/ground.txt", "  30 ", "  30 .", "expected the number 30 and 84 letters"),
    ("home/location.json", '"buyableZones": [', '"buyableZones": [[-9, 0],', "the balance sells 20 zones"),
    ("friend/units.txt", "c_dairy                  -45   2", "c_dairy -17 -6", "its land is not opened at level 5"),
]


class Locations(unittest.TestCase):
    def test_a_mistake_names_its_line(self):
        for name, old, new, message in MISTAKES:
            with self.subTest(new), tempfile.TemporaryDirectory() as temporary:
                folder = Path(shutil.copytree(CONTENT / "locations", Path(temporary) / "locations"))
                text = (folder / name).read_text()
                (folder / name).write_text(text.replace(old, new, 1))
                line = text[:text.index(old)].count("\n") + 1
                with self.assertRaises(ContentError) as caught:
                    build.build(Path(temporary) / "built", folder)
                self.assertIn(f"{name}:{line}: {message}" if message else "belong to its trucks", str(caught.exception))

    def test_a_building_that_no_file_names_finds_a_place_on_the_land_of_its_level(self):
        with tempfile.TemporaryDirectory() as temporary:
            folder = Path(shutil.copytree(CONTENT / "locations", Path(temporary) / "locations"))
            units = folder / "friend/units.txt"
            units.write_text(re.sub("c_mill .*\n|p_apiary .*\n", "", units.read_text()))
            towns = build.read_towns(folder)
            self.assertEqual(["c_mill", "p_apiary", "p_apiary"], sorted(
                unit.unit for unit in towns.units_at(towns.top_level) if unit.unit in ("c_mill", "p_apiary")))

    def test_a_building_of_a_later_level_does_not_take_the_place_of_an_earlier_one(self):
        """Neither the pigs nor the sawmill can be had yet when the dairy is built, and both come before it in the balance."""
        places = []
        for missing in ("c_dairy .*\n", "(c_dairy|p_pigfarm|p_sawmill) .*\n"):
            with tempfile.TemporaryDirectory() as temporary:
                folder = Path(shutil.copytree(CONTENT / "locations", Path(temporary) / "locations"))
                units = folder / "friend/units.txt"
                units.write_text(re.sub(missing, "", units.read_text()))
                places.append(next(unit.cell for unit in build.read_towns(folder).all_units if unit.unit == "c_dairy"))
        self.assertEqual(*places)

    def test_the_show_town_makes_way_for_what_is_new_in_the_home_town(self):
        """The first stands where the show town has its feed mill, and of the second that has all that citizens allow."""
        for line in ("c_mill -38 9", "field -42 -1"):
            with self.subTest(line), tempfile.TemporaryDirectory() as temporary:
                folder = Path(shutil.copytree(CONTENT / "locations", Path(temporary) / "locations"))
                with (folder / "home/units.txt").open("a") as units:
                    units.write(f"999 {line}\n")
                self.assertFalse(find_problems(build.read_towns(folder)))

    def test_a_prepared_town_has_all_that_its_level_allows(self):
        towns = build.read_towns()
        bought = ("p_", "c_", "h_", "m_", "eatery", "field_kitchen", "textile")
        for level in range(2, towns.top_level + 1):
            units = [unit for unit in forms.prepared_town(towns, level)["Units"]["Units"] if "Deleted" not in unit]
            built = {(unit["Id"], unit["Instance"]) for unit in units if unit["State"] > 0}
            rows = [row for row in towns.balance["configs/unitbalance"] if row["Id"].startswith(bought)
                    and towns.balance["units"][row["Id"]]["type"] != "Skin"]
            self.assertEqual({(row["Id"], row["Instance"]) for row in rows if row["level"] <= level},
                             {unit for unit in built if unit[0].startswith(bought)}, level)

    def test_each_neighbour_has_a_town_of_his_own_with_all_that_his_level_allows(self):
        towns, seen = build.read_towns(), set()
        for level in build.NEIGHBOUR_LEVELS:
            with self.subTest(level):
                town = neighbours_town(towns, level)
                units, zones = town["Units"]["Units"], town["Grid"]["OpenedGameZones"]
                built = {(unit["Id"], unit["Instance"]) for unit in units}
                self.assertFalse({(unit.unit, towns.row(unit)["Instance"]) for unit in towns.units_at(level)
                                  if towns.entry(unit)["type"] in BUILDINGS} - built)

                cells = [(cell, unit["Id"]) for unit in units if towns.balance["units"][unit["Id"]]["type"] != "System"
                         for cell in rectangle((unit["X"], unit["Y"]), towns.footprints[f"units/{unit['Id']}"])]
                self.assertEqual(len(cells), len(dict(cells)))
                name_x, name_y = next(cell for cell, unit in cells if unit == "s_nameplate")
                self.assertFalse([unit for (x, y), unit in cells if unit != "s_nameplate"
                                  and 0 <= name_x - x < 4 and 0 <= name_y - y < 4 and abs(name_x - x - name_y + y) < 2])
                bought = [cell for cell, unit in cells if towns.balance["units"][unit].get("isunitmovable")]
                self.assertTrue(all(towns.zones.of(cell) in zones and not towns.home_map.is_road(cell)
                                    and not towns.home_map.cells[cell].is_water for cell in bought))
                seen.add(next((unit["X"], unit["Y"]) for unit in units if unit["Id"] == "s_city_hall"))
        self.assertGreater(len(seen), len(build.NEIGHBOUR_LEVELS) // 2)


if __name__ == "__main__":
    unittest.main()
