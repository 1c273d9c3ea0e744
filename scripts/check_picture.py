#!/usr/bin/python3
"""check_picture.py FILE: fails when a picture of the game is empty, that is, next to one flat colour."""

import sys

from PIL import Image

LEAST_COLOURS = 1000

picture = Image.open(sys.argv[1]).convert("RGB")
colours = len(picture.getcolors(picture.width * picture.height))
print(f"{picture.width} x {picture.height} pixels in {colours} colours")
sys.exit(0 if colours >= LEAST_COLOURS else "The picture is empty.")
