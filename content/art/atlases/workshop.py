"""The atlas "workshop": the room, belt, boxes, machine and furnace of the crafting windows. In canvas units."""
import math
import random

import cairo

from .decor import CORNER, _sheet, _sprite
from .sketch import downwards, mix, outwards, oval, path, rounded

WOOD = ("#e6ab68", "#c98545", "#96592c")
CARD = ("#f6cf8e", "#e2a95e", "#b97c3a")
TEAL = ("#7fdccf", "#3fb3ad", "#257f82")
BRASS = ("#ffe48a", "#f2b233", "#b9701a")
IRON = ("#8b93a8", "#5d647b", "#3c4054")


def _block(sketch, x, y, width, height, radius, paints, lip=4):
    """Light from above, with a dark edge that is thicker below."""
    light, middle, dark = paints
    sketch.fill(rounded(x, y, width, height, radius), dark)
    sketch.fill(rounded(x + 1.5, y + 1.5, width - 3, height - 1.5 - lip, max(radius - 1.5, 1)),
                downwards(y, y + height, light, middle))


def _rivet(sketch, x, y, radius=3.5):
    sketch.fill(oval(x, y + 1, radius), BRASS[2])
    sketch.fill(oval(x, y, radius * 0.9), BRASS[0])


def _room(wall, floor, skirting):
    sketch = _sheet(60, 430)
    with sketch.inside(rounded(0, 0, 60, 430, CORNER)):
        sketch.fill(rounded(0, 0, 60, 430, 0), downwards(0, 330, *wall))
        sketch.fill(rounded(0, 340, 60, 90, 0), downwards(340, 430, *floor))
        for y in (358, 380, 406):
            sketch.stroke(path(f"M0 {y} L60 {y}"), "#00000018", 2)
        _block(sketch, -9, 326, 78, 18, 2, skirting)
    return _sprite(sketch, [CORNER, 0, CORNER, 0])


def room():
    return _room(("#ffe9bd", "#fff6de"), ("#c98d54", "#e8b678"), WOOD)


def forge_room():
    return _room(("#6d5878", "#b9807a"), ("#75646f", "#a08a88"), IRON)


def _bricks(sketch, width, height, paint, size=(52, 26)):
    chance = random.Random(2)
    for row in range(height // size[1] + 1):
        for x in range(-(row % 2) * size[0] // 2, width, size[0]):
            sketch.fill(rounded(x + 1.5, row * size[1] + 1.5, size[0] - 3, size[1] - 3, 5), paint(chance.random()))


def brickwork():
    sketch = _sheet(884, 312)
    _bricks(sketch, 884, 312, lambda share: mix("#ffffff04", "#ffd9c024", share), (68, 26))
    return _sprite(sketch)


def shelf():
    sketch = _sheet(104, 40)
    sketch.fill(rounded(6, 10, 94, 14, 7), "#96592c28")
    for x in (20, 74):
        sketch.fill(path(f"M{x} 12 L{x + 10} 12 L{x + 10} 26 C{x + 10} 38 {x} 38 {x} 26 Z"), WOOD[2])
    _block(sketch, 1, 1, 102, 17, 7, WOOD)
    return _sprite(sketch)


def belt():
    sketch = _sheet(120, 62)
    sketch.fill(rounded(0, 0, 120, 62, 26), IRON[2])
    sketch.fill(rounded(3, 2, 114, 32, 22), downwards(0, 30, "#79819a", "#596078"))
    _block(sketch, 2, 25, 116, 35, 17, TEAL)
    return _sprite(sketch, [30, 0, 30, 0])


def slats():
    """Repeats every 40 units."""
    sketch = _sheet(1000, 20)
    for x in range(10, 1000, 40):
        sketch.stroke(path(f"M{x + 6} 3 L{x} 17"), "#3c405470", 3)
    return _sprite(sketch)


def cog():
    sketch = _sheet(52, 52)
    for tooth in range(8):
        turn = math.tau * tooth / 8
        sketch.stroke(path(f"M26 26 L{26 + 20 * math.cos(turn)} {26 + 20 * math.sin(turn)}"), BRASS[2], 10)
    sketch.fill(oval(26, 26, 18), BRASS[2])
    sketch.fill(oval(26, 26, 15.5), outwards(26, 26, 16, BRASS[0], BRASS[1]))
    sketch.fill(oval(26, 26, 5), BRASS[2])
    return _sprite(sketch)


def leg():
    sketch = _sheet(56, 50)
    sketch.fill(oval(28, 43, 27, 6), "#00000028")
    _block(sketch, 19, 0, 18, 40, 4, IRON)
    _block(sketch, 10, 34, 36, 11, 5, IRON, 3)
    return _sprite(sketch)


def box_back():
    sketch = _sheet(124, 100)
    sketch.fill(oval(62, 92, 54, 7), "#00000038")
    for flap in ("M20 20 L4 8 L2 24 L16 36 Z", "M104 20 L120 8 L122 24 L108 36 Z", "M22 20 L26 5 L98 5 L102 20 Z"):
        sketch.stroke(path(flap), CARD[2], 3)
        sketch.fill(path(flap), CARD[0])
    sketch.fill(path("M22 19 L102 19 L109 38 L15 38 Z"), downwards(19, 38, "#a86c30", "#7a4a22"))
    return _sprite(sketch)


def box_front():
    sketch = _sheet(124, 100)
    _block(sketch, 14, 35, 96, 59, 7, CARD)
    sketch.fill(rounded(48, 46, 28, 9, 4.5), "#96592c90")
    return _sprite(sketch)


def box_closed():
    sketch = _sheet(124, 100)
    sketch.fill(oval(62, 92, 54, 7), "#00000038")
    _block(sketch, 14, 26, 96, 68, 7, CARD)
    _block(sketch, 11, 16, 102, 22, 7, ("#fde2ad", CARD[0], CARD[2]), 3)
    sketch.fill(rounded(54, 17, 16, 20, 1), "#ff7d6e")
    sketch.fill(oval(62, 63, 27, 25), "#fffaf0")
    return _sprite(sketch)


def box_outline():
    sketch = _sheet(100, 76)
    sketch.fill(rounded(3, 3, 94, 70, 12), "#ffffffb0")
    sketch.stroke(rounded(3, 3, 94, 70, 12), CARD[2], 3, (9, 6))
    return _sprite(sketch)


def chamber():
    sketch = _sheet(170, 150)
    sketch.fill(rounded(0, 0, 170, 150, 20), downwards(0, 150, "#1f5560", "#3d8d92"))
    sketch.fill(rounded(0, 122, 170, 28, 0), IRON[1])
    return _sprite(sketch)


def printer():
    """Its window is open to the `chamber` behind it."""
    sketch = _sheet(220, 290)
    sketch.fill(oval(110, 280, 108, 9), "#00000030")
    _block(sketch, 26, 8, 30, 40, 4, BRASS)
    _block(sketch, 20, 2, 42, 14, 6, BRASS, 3)
    _block(sketch, 8, 32, 204, 246, 40, TEAL, 6)
    _block(sketch, 2, 206, 216, 76, 18, ("#fff3d6", "#f3d7a4", "#b98a52"), 6)
    sketch.stroke(path("M24 74 C24 54 34 44 52 43"), "#ffffff90", 5)
    window = rounded(34, 76, 152, 126, 24)
    sketch.stroke(window, BRASS[2], 15)
    sketch.stroke(window, downwards(70, 205, BRASS[0], BRASS[1]), 10)
    with sketch.inside(window):
        sketch.pen.set_operator(cairo.OPERATOR_CLEAR)
        sketch.pen.paint()
    with sketch.inside(window):
        sketch.fill(path("M70 76 L100 76 L40 202 L10 202 Z"), "#ffffff20")
    for x, colour in ((88, "#ff7d6e"), (110, "#ffd23f"), (132, "#8fd957")):
        sketch.fill(oval(x, 53, 8), TEAL[2])
        sketch.fill(oval(x, 52, 6), colour)
    for x in (14, 206):
        _rivet(sketch, x, 220)
        _rivet(sketch, x, 264)
    return _sprite(sketch)


def door():
    sketch = _sheet(26, 112)
    _block(sketch, 0, 0, 26, 112, 9, BRASS)
    for y in range(20, 100, 18):
        sketch.stroke(path(f"M7 {y} L19 {y}"), BRASS[2], 2.5)
    return _sprite(sketch)


def plate():
    sketch = _sheet(100, 22)
    sketch.fill(oval(50, 12, 49, 9), "#b9c3d6")
    sketch.fill(oval(50, 9, 49, 8), "#ffffff")
    return _sprite(sketch)


def furnace():
    sketch = _sheet(320, 380)
    sketch.fill(oval(160, 368, 158, 11), "#00000038")
    body = path("M120 0 L200 0 L206 92 C280 112 304 190 304 350 L16 350 C16 190 40 112 114 92 Z")
    sketch.stroke(body, "#6e3428", 6)
    with sketch.inside(body):
        sketch.fill(body, "#8f4a38")
        _bricks(sketch, 320, 360, lambda share: mix("#d9694a", "#f29466", share), (44, 22))
        sketch.fill(body, outwards(130, 220, 230, "#ffffff18", "#00000000", "#40101870"))
    _block(sketch, 102, 82, 116, 20, 8, IRON)
    for x in range(118, 210, 28):
        _rivet(sketch, x, 90)
    mouth = path("M76 316 L76 250 C76 150 244 150 244 250 L244 316 Z")
    sketch.stroke(mouth, "#8a6a58", 34)
    sketch.stroke(mouth, "#f3dfc0", 28, (30, 3))
    sketch.fill(mouth, downwards(170, 316, "#24161f", "#4d2326"))
    _block(sketch, 4, 314, 312, 56, 14, ("#c9c2c9", "#978d9c", "#5f5568"), 6)
    return _sprite(sketch)


def flame():
    sketch = _sheet(80, 110)
    sketch.fill(path("M42 2 C50 36 78 46 76 78 C74 118 4 118 4 78 C4 62 14 54 18 40 C30 52 34 26 42 2 Z"),
                downwards(0, 110, "#ff5a2e", "#ffa52e"))
    sketch.fill(path("M42 46 C48 64 60 70 58 88 C56 112 22 112 22 88 C22 72 38 66 42 46 Z"),
                downwards(46, 110, "#ffd23f", "#fff6c0"))
    return _sprite(sketch)


def crucible():
    sketch = _sheet(104, 62)
    sketch.fill(path("M8 12 L96 12 C96 76 8 76 8 12 Z"), downwards(10, 60, IRON[1], IRON[2]))
    sketch.fill(oval(52, 13, 49, 12), IRON[0])
    sketch.fill(oval(52, 13, 41, 8), "#2a2230")
    return _sprite(sketch)


def melt():
    sketch = _sheet(84, 18)
    sketch.fill(oval(42, 9, 41, 8), outwards(42, 9, 42, "#fffbd0", "#ffc62e", "#ff7a2e"))
    return _sprite(sketch)


def anvil():
    sketch = _sheet(170, 130)
    sketch.fill(oval(90, 121, 70, 8), "#00000038")
    _block(sketch, 38, 68, 104, 56, 12, WOOD, 6)
    sketch.fill(rounded(38, 92, 104, 8, 0), IRON[1])
    shape = path("M3 6 L164 6 L164 28 C130 32 118 40 122 54 L136 72 L44 72 L60 54 C64 36 24 36 3 6 Z")
    sketch.stroke(shape, IRON[2], 5)
    sketch.fill(shape, downwards(4, 72, "#b4bbcd", IRON[1]))
    sketch.stroke(path("M18 11 L156 11"), "#ffffff90", 3)
    return _sprite(sketch)


def bench():
    sketch = _sheet(210, 116)
    sketch.fill(oval(105, 108, 104, 7), "#00000038")
    _block(sketch, 10, 14, 190, 96, 8, ("#c98545", "#b06e36", "#7a4622"))
    for x in (57, 105, 153):
        sketch.stroke(path(f"M{x} 24 L{x} 104"), "#7a462270", 2.5)
    _block(sketch, 0, 2, 210, 24, 9, WOOD)
    return _sprite(sketch)


def recipes():
    return {draw.__name__: draw for draw in (
        room, forge_room, brickwork, shelf, belt, slats, cog, leg, box_back, box_front, box_closed, box_outline,
        chamber, printer, door, plate, furnace, flame, crucible, melt, anvil, bench)}
