# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""The soil of a field, and the plants that are drawn over it as they grow."""
import random

from catalogue import model
from paints import LEAF
from shapes import around, ball, box, placed, tube

ROWS = [0.16 + i * 0.227 for i in range(4)]


def _seeds(_chance):
    for x, y in around(3, 0.025):
        ball((x, y, 0.07), 0.016, "#f0d58e")


def _sprout(_chance):
    tube((0, 0, 0), (0, 0, 0.1), 0.008, LEAF)
    for side in (-0.035, 0.035):
        ball((side, 0, 0.1), 0.035, "#7cc93f", tall=0.5)


def _stalks(stem, head, height, tall):
    """A few stems with a head on each."""
    def plant(chance):
        for _ in range(5):
            x, y = chance.uniform(-0.05, 0.05), chance.uniform(-0.05, 0.05)
            top = (x * 1.5, y * 1.5, height + chance.uniform(0, 0.05))
            tube((x, y, 0.02), top, 0.008, stem)
            ball(top, 0.04 / tall ** 0.6, head, tall)
    return plant


def _carrot(_chance):
    ball((0, 0, 0.08), 0.05, "#f58a2e")
    for x, y in around(4, 0.05):
        tube((0, 0, 0.1), (x, y, 0.22), 0.013, "#5fb53a")


def _fruiting(colour, tall):
    def plant(chance):
        ball((0, 0, 0.05 + 0.05 * tall), 0.075, "#5fb04a", tall, bumps=0.03)
        for i, (x, y) in enumerate(around(4, 0.068, start=chance.random())):
            ball((x, y, 0.06 + 0.05 * tall * (1 + i % 2 * 0.6)), 0.032, colour)
    return plant


def _corn(_chance):
    tube((0, 0, 0), (0, 0, 0.42), 0.014, LEAF)
    for i, (x, y) in enumerate(around(4, 0.09)):
        tube((0, 0, 0.12 + 0.07 * i), (x, y, 0.22 + 0.07 * i), 0.014, "#79c743")
    ball((0.03, -0.03, 0.27), 0.035, "#ffd447", tall=1.8)


def _sunflower(_chance):
    tube((0, 0, 0), (0, 0, 0.34), 0.012, LEAF)
    ball((0.03, 0, 0.18), 0.04, LEAF, tall=0.4)
    tube((0, 0, 0.34), (0.008, -0.012, 0.35), 0.075, "#ffd02e")
    ball((0.006, -0.01, 0.35), 0.034, "#7a4a2a")


@model(1, 1)
def field():
    box((0.04, 0.04, 0), (0.92, 0.92, 0.035), "#a8703f")
    for y in ROWS:
        tube((0.08, y, 0.02), (0.92, y, 0.02), 0.05, "#8d5a30")


@model(1, 1,
       crop_sown=(_seeds,),
       crop_sprout=(_sprout,),
       crop_green_stalks=(_stalks(LEAF, "#8ed24e", 0.19, 2),),
       crop_green_leaves=(_fruiting("#8ed24e", 0.7),),
       crop_wheat=(_stalks("#d9b13f", "#f7cf52", 0.29, 2),),
       crop_corn=(_corn,),
       crop_carrot=(_carrot,),
       crop_potato=(_fruiting("#e0b070", 0.7),),
       crop_strawberry=(_fruiting("#f0405f", 0.8),),
       crop_tomato=(_fruiting("#ee4a3c", 1.6),),
       crop_sunflower=(_sunflower,))
def crop(plant):
    chance = random.Random(4)
    for y in ROWS:
        for x in ROWS:
            with placed(x, y):
                plant(chance)
