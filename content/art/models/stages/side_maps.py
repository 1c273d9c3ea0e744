# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""The landscapes of the trading post's routes and of the trail, with room left for the places of `places.py`.

They are planned in the world's units as the player sees them, 32 by 18 around the middle.
"""
import dataclasses
import math
import random

from mathutils import Vector, kdtree, noise

from catalogue import staged
from paints import WOOD, linear
from places import SNOW, cactus, mesa, palm
from props import rock
from shapes import around, box, cylinder, loft, placed
from stages.sets import PLANKS, extra, mixed, painted_ground

ROOT_2 = math.sqrt(2)
VIEW = {"size": (2264, 1274), "elevation": 30, "density": 0.9, "finish": {"unit": round(100 / ROOT_2, 2)}}
ROAD_HALF_WIDTH = 0.3
RIVER_HALF_WIDTH = 0.5
BEACH, FOAM, SHALLOW, DEEP, ROAD, VERGE = map(linear, ("#e8d296", "#dff4f4", "#62c4dc", "#3a9fd0", "#e2c48a", "#b99a5e"))


def _ground(u, v):
    """Where in the scene the ground is seen at (u, v)."""
    return Vector((u / ROOT_2, v * ROOT_2, 0))


def _curve(points, steps):
    """A smooth line through the points."""
    knots = [Vector(point) for point in (points[0], *points, points[-1])]
    line = []
    for a, b, c, d in zip(knots, knots[1:], knots[2:], knots[3:]):
        for t in (step / steps for step in range(steps)):
            line.append(b + (c - a) * t / 2 + (2 * a - 5 * b + 4 * c - d) * t * t / 2 + (3 * b - a - 3 * c + d) * t ** 3 / 2)
    return line + knots[-1:]


def _distance_to(points):
    tree = kdtree.KDTree(len(points))
    for i, point in enumerate(points):
        tree.insert(_ground(*point), i)
    tree.balance()
    return lambda place: tree.find(place)[2]


def _outside(circles, place):
    """How far the place is from the nearest of the circles (u, v, radius); negative inside."""
    return min(((place - _ground(u, v)).length - radius for u, v, radius in circles), default=99)


@dataclasses.dataclass
class Landscape:
    grass: tuple
    trees: tuple
    places: dict
    roads: dict
    river: tuple
    lakes: tuple
    extras: tuple  # (model, u, v, scale)
    peaks: tuple  # (u, v, radius)
    desert: tuple = ()
    snow: tuple = ()

    def build(self):
        self._to_road = _distance_to([point for road in self.roads.values() for point in _curve(road, 60)])
        self._to_river = _distance_to(_curve(self.river, 80))
        self._clearings = [(u, v, 1.25) for u, v in self.places.values()] + [(u, v, 0.5) for _, u, v, _ in self.extras]
        self._greens = [linear(colour) for colour in self.grass]
        self._climates = [(circles, linear(colour)) for circles, colour in ((self.desert, "#e6bf7c"), (self.snow, "#e4edf5")) if circles]
        painted_ground(11.6, 14.2, 0.02, self._survey)
        self._bridge()
        self._plant()
        for name, u, v, scale in self.extras:
            place = _ground(u, v)
            extra(name, place.x, place.y, scale, z=self._survey(place.x, place.y)[0])
        for peak in self.peaks:
            _mountain(*peak)
        roads = {name: [[round(at, 2) for at in point] for point in _curve(road, 3)] for name, road in self.roads.items()}
        return {"places": self.places, "roads": roads}

    def _to_water(self, place):
        return min(self._to_river(place) - RIVER_HALF_WIDTH, _outside(self.lakes, place)) + 0.22 * noise.noise(place * 0.8)

    def _survey(self, x, y):
        place = Vector((x, y, 0))
        water, road = self._to_water(place), self._to_road(place) + 0.05 * noise.noise(place * 3)
        if water < 0:
            ripple = max(0, noise.noise(Vector((x * 2.2, y * 4.5, 3))) - 0.42) * 1.6
            return -0.1, mixed(mixed(SHALLOW, DEEP, -water / 1.6), FOAM, max(ripple, 1 + water / 0.11))
        colour = mixed(*self._greens, 0.5 + noise.noise(place * 0.35) + 0.25 * noise.noise(place * 1.7))
        for circles, climate in self._climates:
            colour = mixed(colour, climate, 0.5 - (_outside(circles, place) + 0.7 * noise.noise(place * 0.9)) * 2.5)
        shore = 0.16 + 0.5 * max(0, 1 - _outside(self.lakes, place) / 1.5)
        colour = mixed(colour, BEACH, (shore - water) / 0.08)
        colour = mixed(mixed(colour, VERGE, (ROAD_HALF_WIDTH + 0.08 - road) / 0.07), ROAD, (ROAD_HALF_WIDTH - road) / 0.07)
        # Roads and places lie level, so that what the game puts on them stands where it is planned.
        room = min(1, max(0, min(road - 0.5, water - 0.4, _outside(self._clearings, place)) / 1.6))
        hill = room * room * (3 - 2 * room) * max(0, 0.4 + 0.8 * noise.noise(place * 0.45 + Vector((7, 0, 0))))
        return hill - 0.1 * max(0, 1 - water / 0.2), colour

    def _bridge(self):
        """The roads of a landscape cross its river at one place."""
        line = (_ground(*point) for road in self.roads.values() for point in _curve(road, 60))
        wet = sorted((point for point in line if self._to_water(point) < 0.3), key=lambda point: point.x)
        span = wet[-1] - wet[0]
        planks = round(span.length / 0.14)
        with placed(*wet[0], turn=math.degrees(math.atan2(span.y, span.x))):
            for plank in range(planks):
                box((plank * 0.14, -0.46, -0.02), (0.135, 0.92, 0.06), PLANKS[plank % 3], 0.012)
            for side in (-0.44, 0.44):
                box((0, side - 0.02, 0.17), (span.length, 0.04, 0.04), WOOD, 0.01)
                for post in range(5):
                    cylinder((span.length * post / 4, side, -0.1), 0.035, 0.36, WOOD)

    def _plant(self):
        chance = random.Random(1)
        for i in range(40 * 48):
            place = Vector((i % 40 * 0.6 - 11.7 + chance.uniform(-0.25, 0.25), i // 40 * 0.6 - 14.2 + chance.uniform(-0.25, 0.25), 0))
            # A tree also hides the ground behind it.
            covered = (place, place + Vector((0, 0.6, 0)), place + Vector((0, 1.2, 0)), place + Vector((0, 1.7, 0)))
            room = min(min(self._to_road(spot) - 0.6, _outside(self._clearings, spot)) for spot in covered)
            if min(self._to_water(place) - 0.25, self._to_road(place) - 0.55, _outside(self._clearings + list(self.peaks), place)) > 0:
                self._grow(place, room > 0, chance)

    def _grow(self, place, has_room, chance):
        x, y, z = place.x, place.y, self._survey(place.x, place.y)[0]
        wooded = noise.noise(place * 0.3 + Vector((0, 4, 2))) + max(abs(x) / 11.5, abs(y) / 13) ** 3 * 0.55
        luck = chance.random()
        if _outside(self.desert, place) < 0:
            if has_room and luck < 0.07:
                mesa(x, y, chance.uniform(0.4, 0.7), z + chance.uniform(0.5, 1))
            elif luck < 0.16:
                with placed(x, y, z):
                    cactus(0, 0)
            return
        if _outside(self.snow, place) < 0.4:
            name = "pine" if has_room and luck < 0.3 else None
        elif self._to_water(place) < 0.8:
            if self.desert and has_room and luck < 0.35 and _outside(self.lakes, place) < 1 and x > 4:
                return palm(x, y, 0.75)
            name = "reeds" if luck < 0.3 else None
        elif has_room and (wooded > 0.22 and luck < 0.85 or luck < 0.04):
            name = chance.choice(("pine", "pine_tall") if y + 4 * noise.noise(place * 0.4) > 4 else self.trees)
        else:
            name = chance.choice(("flowers_white", "flowers_yellow", "flowers_pink", "bush", "rocks")) if luck < 0.15 else None
        if name:
            extra(name, x, y, chance.uniform(0.62, 0.92), chance.uniform(-80, -10), z - 0.02)


def _mountain(u, v, radius):
    chance, (x, y, _) = random.Random(u), _ground(u, v)
    ribs = [(dx * reach, dy * reach) for dx, dy in around(9, radius, start=u) for reach in [chance.uniform(0.8, 1.15)]]

    def level(girth, height, jag):
        return [(x + dx * girth * (1 + jag * (i % 2)), y + dy * girth * (1 + jag * (i % 2)), radius * (height - jag * (i % 2) * 0.5))
                for i, (dx, dy) in enumerate(ribs)]

    snow_line = level(0.36, 0.95, 0.25)
    loft([level(1.05, -0.05, 0), level(0.7, 0.45, 0.1), snow_line], "#9fa0b0", 0.03, crease=15)
    loft([snow_line, level(0.04, 1.4, 0)], SNOW, 0.03, crease=15)
    for dx, dy in ribs:
        rock(x + dx * 0.8, y + dy * 0.8, radius * chance.uniform(0.2, 0.34), "#a9a8b4", tall=1.6)


@staged("routes", **VIEW)
def landscape():
    trunk = ((-7.6, -2.9), (-5.8, -2.0), (-4.6, -0.7))
    east = (*trunk, (-2, -0.3), (1, -0.8), (4, -0.7))
    return Landscape(
        grass=("#76b04a", "#9cc45e"), trees=("tree", "tree_small", "birch", "tree", "tree_apple"),
        places={"TradingPost": (-9.2, -2.2), "Alabama": (-10.4, 4.0), "Texas": (-1.8, 4.6), "Virginia": (0.2, -4.6),
                "Florida": (10.4, -2.4), "Massachusetts": (10.2, 4.2)},
        roads={"Alabama": (*trunk, (-5.4, 1.1), (-7.6, 2.0), (-9.3, 3.3)),
               "Texas": (*trunk, (-3.2, 0.8), (-3.5, 2.4), (-2.5, 3.8)),
               "Virginia": (trunk[0], (-5.6, -3.8), (-3.4, -3.5), (-1.2, -4.5)),
               "Florida": (*east, (6.6, -1.5), (9.0, -2.6)),
               "Massachusetts": (*east, (6.0, 0.6), (6.7, 2.4), (9.0, 3.6))},
        river=((4, 11), (3.9, 6), (2.4, 3), (2.8, 0.8), (2.5, -0.8), (3.3, -3), (3.4, -6), (4, -10)),
        lakes=((6, -10.6, 7.2), (17, -7, 4.8), (12.4, -6.6, 4.1), (9.4, -8, 5.2), (0.6, -10.6, 6.8)),
        extras=(("mill", -0.6, 1.0, 0.5), ("crop_wheat", -1.6, 1.4, 0.7), ("crop_wheat", 0.4, 1.5, 0.7), ("haystack", -1.8, 0.6, 0.6),
                ("cottage_red", -12.6, -3.4, 0.5), ("townhouse_blue", -12.8, -1.2, 0.5), ("cottage_gold", -10.2, -5, 0.5),
                ("cow", -2, -1.9, 0.8), ("cow_brown", -0.8, -2.2, 0.8), ("sheep", 9, 0.6, 0.8), ("sheep", 10, 0.9, 0.8),
                ("lighthouse", 14.4, -3.0, 0.55), ("deer_sw_2", -7, 4, 0.9)),
        peaks=((7, 6.4, 1.25), (9.6, 6.7, 1.25), (12.8, 5.9, 1.6), (15.2, 4.6, 1.2)),
        desert=((-2, 6, 3.1), (-1, 8.5, 3)), snow=((11.5, 6.4, 4.2),)).build()


@staged("trail", **VIEW, landscape=())
def trail():
    return Landscape(
        grass=("#8ab450", "#b6c466"), trees=("tree_autumn", "tree", "birch", "tree_autumn", "tree_small"),
        places={"Independence": (-12.4, -4.9), "PineRidge": (-8, 3.2), "GreyQuarry": (-0.6, -3.6), "ReedFerry": (4.1, 3.2),
                "HalvynCity": (12.2, -1.5)},
        roads={"Trail": ((-11.7, -5.7), (-8.6, -5.3), (-7.4, -3.1), (-9.7, -1), (-10.3, 1.1), (-8, 2.2), (-5, 2.3), (-3.7, 0.2), (-3.7, -2.8),
                         (-1, -4.6), (2.2, -4.4), (3.1, -2), (2.4, 0.7), (4.4, 2.2), (7.4, 1.9), (8.7, 0), (9.3, -2.3), (11.6, -3.0))},
        river=((7.4, 11), (7.4, 6), (6.5, 3.8), (6.2, 2.2), (5.9, -1), (6.8, -5), (5.6, -11)),
        lakes=((7.6, 5.2, 1.5), (-14.6, 0.2, 1.0)),
        extras=(("mill", 11.4, -5.8, 0.5), ("crop_wheat", 10.2, -5.4, 0.7), ("crop_wheat", 12.6, -5.4, 0.7), ("crop_sunflower", 13.4, -5.9, 0.7),
                ("haystack", 9.6, -6.2, 0.6), ("sheep", -6.4, -0.4, 0.8), ("sheep", -5.6, -1.2, 0.8), ("sheep", -7.2, 0.2, 0.8),
                ("boulder", 0.6, -0.6, 1.2), ("boulder", -1.4, -0.9, 0.9), ("bear_sw_2", -3.6, 4.2, 0.9), ("fox_sw_2", -4.6, -5.4, 0.9)),
        peaks=((-13.6, 5.8, 1.6), (-10.8, 6.6, 1.25), (-3.4, 6.4, 1.35), (-0.6, 5.4, 1.8), (2.2, 6.6, 1.25))).build()
