# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""Small things on the map that open a window when they are tapped."""
from architecture import Block, Wall, plot
from catalogue import model
from paints import BLUE, GLOWING, GOLD, IRON, MATT, METAL, PINK, RED, TEAL, TRIM, WHITE, WOOD, darker, is_neglected
from props import barrel, bush, crate, flag
from shapes import around, ball, box, cylinder, placed, slab, tube


@model(2, 1, nameplate=("#f0cb8e", WOOD), nameplate_painted=(WHITE, TEAL))
def nameplate(board, frame):
    for x in (0.25, 1.75):
        cylinder((x, 0.5, 0), 0.06, 0.95, frame)
        ball((x, 0.5, 1.0), 0.075, GOLD)
    sign = Block((0.25, 0.46, 0.32), (1.5, 0.08, 0.55), frame)
    sign.front.panel(0.35, 0.38, 1.3, 0.43, 0.015, board)
    for x, flowers in ((0.55, PINK), (1.0, WHITE), (1.45, GOLD)):
        bush(x, 0.3, flowers)


@model(1, 1, notice_board_red=("#ea6a45",))
def notice_board(roof):
    for x in (0.16, 0.84):
        cylinder((x, 0.5, 0), 0.035, 0.8, WOOD)
    board = Block((0.16, 0.46, 0.26), (0.68, 0.08, 0.56), "#d8964f")
    notes = ((0.22, 0.42, WHITE), (0.42, 0.33, "#ffe9a0"), (0.62, 0.44, "#ffd0dc"))
    if is_neglected():
        board.front.board_up(0.2, 0.3, 0.6, 0.42)
    for along, up, paper in () if is_neglected() else notes:
        board.front.panel(along, up, 0.16, 0.22, 0.012, paper)
        ball(board.front.point(along + 0.08, up + 0.19, 0.015), 0.016, RED)
    Block((0.14, 0.42, 0.82), (0.72, 0.16, 0.02), WOOD).gable_roof(0.08, roof, rows=2, over=0.06)


@model(1, 1)
def news_column():
    cylinder((0.5, 0.5, 0), 0.27, 0.1, TEAL)
    cylinder((0.5, 0.5, 0.1), 0.22, 0.68, TRIM)
    for turn, up, paper in ((-20, 0.2, PINK), (40, 0.42, GOLD), (100, 0.25, BLUE), (40, 0.13, "#8fd06a"), (-20, 0.5, BLUE)):
        with placed(0.5, 0.5, turn=turn):
            box((-0.085, -0.228, up), (0.17, 0.04, 0.24), paper, 0.005)
    cylinder((0.5, 0.5, 0.78), 0.31, 0.05, TEAL)
    ball((0.5, 0.5, 0.83), 0.23, TEAL, tall=0.7)
    ball((0.5, 0.5, 1.03), 0.05, GOLD, finish=METAL)
    if is_neglected():
        with placed(0.5, 0.5, turn=45):
            Wall.front(-0.2).board_up(-0.2, 0.22, 0.4, 0.42)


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
        if is_neglected() and sector % 3 == 1:
            colour = "#201820"
        slab([face.point(1, 1, 0.08)] + rim[sector * 3:sector * 3 + 4], (0, -0.02, 0), colour, 0)
    for x, z in around(16, 0.67):
        ball(face.point(1 + x, 1 + z, 0.08), 0.028, "#fff3c8", finish=GLOWING)
    face.disc(1, 1.0, 0.1, 0.14, GOLD)
    tube(face.point(1, 1.82, 0.14), face.point(1, 1.54, 0.14), 0.08, RED, tip=0.005)


@model(2, 2)
def fair_ground():
    plot(2, 2, "#f3dfa6")
    rim = around(12, 0.66) * 2
    for i in range(12):
        colour = (RED, WHITE)[i % 2]
        (x0, y0), (x1, y1) = rim[i:i + 2]
        slab([(0.92, 1.08, 0), (0.92 + x0, 1.08 + y0, 0), (0.92 + x1, 1.08 + y1, 0)], (0, 0, 0.6), colour, 0)
        if is_neglected() and i in (9, 11):
            continue
        eaves = [(0.92 + x * 1.16, 1.08 + y * 1.16, 0.6) for x, y in rim[i:i + 2]]
        slab([(0.92, 1.08, 1.3), *eaves], (0, 0, 0.04), colour, 0)
        ball((0.92 + (x0 + x1) * 0.57, 1.08 + (y0 + y1) * 0.57, 0.58), 0.06, GOLD)
    with placed(0.92, 1.08, turn=45):
        slab([(-0.22, -0.62, 0.03), (0.22, -0.62, 0.03), (0, -0.62, 0.52)], (0, -0.06, 0), "#5b3550")
    flag(0.92, 1.08, 1.3, GOLD, height=0.4)
    for x, y, colour in ((0.2, 0.2, BLUE), (1.78, 1.78, PINK)):
        flag(x, y, 0.03, colour, height=0.8)
    barrel(1.78, 0.85)
    crate(0.75, 0.14, 0.03)


@model(1, 1, traffic_light_red=(0,), traffic_light_amber=(1,), traffic_light_green=(2,))
def traffic_light(lit):
    """The lamps that look to the right show the opposite of those that look to the left."""
    cylinder((0.5, 0.5, 0), 0.04, 0.05, IRON)
    cylinder((0.5, 0.5, 0), 0.018, 0.45, IRON)
    head = Block((0.44, 0.44, 0.42), (0.12, 0.12, 0.3), "#3f4854")
    for place, colour in enumerate(("#ff4a3c", "#ffc93d", "#4fe06a")):
        for wall, is_lit in ((head.front, place == lit), (head.side, place == 2 - lit)):
            centre = wall.point(0.5, 0.66 - place * 0.09, -0.012)
            ball(centre, 0.038, colour if is_lit else darker(colour, 0.35), finish=GLOWING if is_lit else MATT)
