# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""Prizes that wait on the map: a present, and the chests that wash up on the shore."""
from catalogue import model
from paints import GOLD, METAL, PINK, RED, TRIM, darker
from shapes import ball, box, placed, tube
from stages.shore import LOOKS, shore_chest


@model(1, 1, prize_box=(False,), prize_box_open=(True,))
def prize_box(is_open):
    paper, ribbon = "#4fb3e8", "#ff5f7a"
    with placed(0.5, 0.5, turn=12):
        box((-0.27, -0.27, 0), (0.54, 0.54, 0.42), paper, 0.025)
        for corner, size in (((-0.06, -0.28, 0), (0.12, 0.56, 0.42)), ((-0.28, -0.06, 0), (0.56, 0.12, 0.42))):
            box(corner, size, ribbon, 0.01)
        if is_open:
            box((-0.23, -0.23, 0.4), (0.46, 0.46, 0.025), darker(paper, 0.55), 0)
            for x, y, colour in ((-0.12, -0.05, GOLD), (0.1, 0.08, PINK), (0.08, -0.13, RED), (-0.06, 0.13, TRIM), (0, 0, GOLD)):
                ball((x, y, 0.47), 0.085, colour)
            with placed(0.02, 0.36, 0.1):
                box((-0.31, 0, 0), (0.62, 0.12, 0.62), paper, 0.025)
                box((-0.06, -0.015, 0), (0.12, 0.15, 0.63), ribbon, 0.01)
            return
        box((-0.31, -0.31, 0.4), (0.62, 0.62, 0.13), paper, 0.025)
        for corner, size in (((-0.06, -0.325, 0.39), (0.12, 0.65, 0.15)), ((-0.325, -0.06, 0.39), (0.65, 0.12, 0.15))):
            box(corner, size, ribbon, 0.01)
        for side in (-1, 1):
            ball((side * 0.12, -side * 0.05, 0.62), 0.105, ribbon, tall=0.72)
            ball((side * 0.14, -side * 0.06 - 0.05, 0.62), 0.05, darker(ribbon, 0.78), tall=0.7)
        ball((0, 0, 0.61), 0.055, darker(ribbon, 0.9))
        tube((0, 0, 0.54), (0, 0, 0.58), 0.04, GOLD, finish=METAL)


@model(1, 1, **{f"shore_chest_{look}{suffix}": (look, is_open) for look in LOOKS for suffix, is_open in (("", False), ("_open", True))})
def washed_up(look, is_open):
    with placed(0.5, 0.5, scale=0.46):
        shore_chest(look, is_open)
