# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""NAME_ruin: a place as it stands before it opens, faded, boarded up and overgrown. Import this after the places."""
import dataclasses
import functools
import random

import bpy

from catalogue import MODELS
from paints import RED, TRIM, WOOD
from props import bush, rock
from shapes import around, ball, box, placed, tube

ON_LAND = ("depot", "mailbox", "notice_board_red", "prize_wheel", "news_column", "cinema", "mall", "museum",
           "fair_ground", "trading_post", "mine", "well", "laboratory")
ON_WATER = ("harbour", "landing")


def _weeds(x, y, height):
    for i, (dx, dy) in enumerate(around(6, 0.07, start=x)):
        tube((x, y, 0), (x + dx, y + dy, height * (1 - i % 3 * 0.2)), 0.022, ("#7cc242", "#9ccf4c")[i % 2], tip=0.003)


def _barrier(x, y, z):
    with placed(x, y, z):
        for end in (-0.26, 0.26):
            for foot in (-0.07, 0.07):
                tube((end, foot, 0), (end, 0, 0.28), 0.016, WOOD)
        for stripe in range(5):
            box((-0.33 + stripe * 0.132, -0.045, 0.17), (0.132, 0.03, 0.11), (RED, TRIM)[stripe % 2], 0.004)


def _overgrow(width, depth, chance):
    inset = 0.14 if width > 1 else 0.25
    spots = [(chance.uniform(inset, width - inset), inset) for _ in range(width * 2)]
    spots += [(width - inset, chance.uniform(inset, depth - inset)) for _ in range(depth * 2)]
    for i, (x, y) in enumerate(spots):
        if i % 4 == 1:
            bush(x, y, radius=chance.uniform(0.06, 0.08) + 0.03 * depth)
        elif i % 4 == 3:
            rock(x, y, chance.uniform(0.07, 0.12))
        else:
            _weeds(x, y, chance.uniform(0.2, 0.3))
    for leaf in range(7 if width > 1 else 0):
        ball((width - 0.3 + chance.uniform(-0.04, 0.06), depth - 0.5 + chance.uniform(-0.16, 0.16), 0.1 + leaf * 0.09),
             0.15 - leaf * 0.011, "#69b53c", bumps=0.03)


def _ruin(name):
    place = MODELS[name]
    bpy.context.scene["neglected"] = True
    place.build()
    bpy.context.scene["neglected"] = False
    if name in ON_LAND:
        _overgrow(place.width, place.depth, random.Random(name))
    if place.width > 1:
        _barrier(place.width / 2, 0.16, 0.04 if name in ON_LAND else 0.2)


for _name in ON_LAND + ON_WATER:
    MODELS[f"{_name}_ruin"] = dataclasses.replace(MODELS[_name], build=functools.partial(_ruin, _name))
