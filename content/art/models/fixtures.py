# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""Small things on the map that open a window when they are tapped."""
from architecture import Block, Wall, plot
from catalogue import model
from paints import BLUE, GLOWING, GOLD, IRON, METAL, PINK, RED, TEAL, TRIM, WHITE, WOOD
from props import barrel, bush, crate, crate_stack, flag
from shapes import around, ball, box, cylinder, slab, tube


@model(2, 1, nameplate=("#f0cb8e", WOOD), nameplate_painted=(WHITE, TEAL))
def nameplate(board, frame):
    for x in (0.25, 1.75):
        cylinder((x, 0.5, 0), 0.06, 0.95, frame)
        ball((x, 0.5, 1.0), 0.075, GOLD)
    sign = Block((0.25, 0.46, 0.32), (1.5, 0.08, 0.55), frame)
    sign.front.panel(0.35, 0.38, 1.3, 0.43, 0.015, board)
    for x, flowers in ((0.55, PINK), (1.0, WHITE), (1.45, GOLD)):
        bush(x, 0.3, flowers)


@model(1, 1, notice_board_red=("#ea6a45",), notice_board_blue=(BLUE,), notice_board_green=("#5fae5a",))
def notice_board(roof):
    for x in (0.16, 0.84):
        cylinder((x, 0.5, 0), 0.035, 0.8, WOOD)
    board = Block((0.16, 0.46, 0.26), (0.68, 0.08, 0.56), "#d8964f")
    for along, up, paper in ((0.22, 0.42, WHITE), (0.42, 0.33, "#ffe9a0"), (0.62, 0.44, "#ffd0dc")):
        board.front.panel(along, up, 0.16, 0.22, 0.012, paper)
        ball(board.front.point(along + 0.08, up + 0.19, 0.015), 0.016, RED)
    Block((0.14, 0.42, 0.82), (0.72, 0.16, 0.02), WOOD).gable_roof(0.08, roof, rows=2, over=0.06)


@model(1, 1)
def mailbox():
    cylinder((0.5, 0.5, 0), 0.04, 0.4, WOOD)
    body = Block((0.38, 0.3, 0.38), (0.24, 0.4, 0.14), BLUE)
    tube((0.5, 0.302, 0.51), (0.5, 0.698, 0.51), 0.12, BLUE)
    body.front.panel(0.42, 0.46, 0.16, 0.05, 0.05, WHITE)
    body.side.panel(0.55, 0.46, 0.02, 0.3, 0.015, RED)
    body.side.panel(0.43, 0.68, 0.12, 0.08, 0.015, RED)
    bush(0.32, 0.42, GOLD, 0.1)


@model(1, 1, chest_wood=("#b8743f",), chest_violet=("#8f6fd0",))
def chest(colour):
    body = Block((0.2, 0.3, 0), (0.6, 0.4, 0.28), colour)
    tube((0.205, 0.5, 0.28), (0.795, 0.5, 0.28), 0.195, colour)
    body.band(0.25, 0.04, GOLD, out=0.012)
    for x in (0.26, 0.68):
        tube((x, 0.5, 0.28), (x + 0.06, 0.5, 0.28), 0.21, GOLD, finish=METAL)
        body.front.panel(x, 0, 0.06, 0.27, 0.012, GOLD, METAL)
    body.front.disc(0.5, 0.24, 0.06, 0.035, GOLD)


@model(2, 2)
def prize_wheel():
    cylinder((1, 1, 0), 0.82, 0.1, "#8f7fd0")
    cylinder((1, 1, 0.1), 0.68, 0.06, TRIM)
    for x in (0.6, 1.4):
        tube((x, 1.15, 0.1), (1, 1.12, 1.0), 0.05, IRON)
    face = Wall.front(1.08)
    face.disc(1, 1.0, 0.72, 0.08, GOLD)
    rim = [face.point(1 + x, 1 + z, 0.08) for x, z in around(24, 0.62)] * 2
    for sector, colour in enumerate((RED, WHITE, BLUE, "#ffb13b", "#8fd06a", WHITE, PINK, "#9a6bb8")):
        slab([face.point(1, 1, 0.08)] + rim[sector * 3:sector * 3 + 4], (0, -0.02, 0), colour, 0)
    for x, z in around(16, 0.67):
        ball(face.point(1 + x, 1 + z, 0.08), 0.028, "#fff3c8", finish=GLOWING)
    face.disc(1, 1.0, 0.1, 0.14, GOLD)
    tube(face.point(1, 1.82, 0.14), face.point(1, 1.54, 0.14), 0.08, RED, tip=0.005)


@model(2, 2)
def event_site():
    plot(2, 2)
    box((0.4, 0.4, 0.05), (1.2, 1.2, 0.1), "#c9c6c0")
    crate_stack(0.6, 0.95, 0.15)
    crate(1.1, 0.65, 0.15, size=0.24)
    barrel(1.75, 0.3)
    for x, y, colour in ((0.22, 0.22, RED), (0.22, 1.75, GOLD), (1.7, 1.75, BLUE)):
        flag(x, y, 0.05, colour, height=0.75)
