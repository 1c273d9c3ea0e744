# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""Prizes that wait on the map: the chests that wash up on the shore."""
from catalogue import model
from shapes import placed
from stages.shore import LOOKS, shore_chest


@model(1, 1, **{f"shore_chest_{look}{suffix}": (look, is_open) for look in LOOKS for suffix, is_open in (("", False), ("_open", True))})
def washed_up(look, is_open):
    with placed(0.5, 0.5, scale=0.46):
        shore_chest(look, is_open)
