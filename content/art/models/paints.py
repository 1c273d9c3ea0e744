# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""The colours that many models share, and Blender materials made from them."""
import bpy

TRIM = "#fff6e6"
STONE = "#d9ccb6"
WOOD = "#a5613a"
PALE_WOOD = "#f3dcb4"
DARK_WOOD = "#5b3527"
IRON = "#5b6470"
STEEL = "#8fa3b8"
GLASS = "#8fd6f2"
WATER = "#6fcdea"
LAWN = "#b7d97c"
EARTH = "#d8b27a"
LEAF = "#6bb536"
STRAW = "#f0c85a"
GOLD = "#ffcf57"
RED = "#ee5a4c"
PINK = "#ff7fa5"
TEAL = "#3f8f8a"
BLUE = "#4f9fc0"
WHITE = "#fffaf2"

# A finish is (roughness, shine, light of its own).
MATT = (0.65, 0.3, 0)
GLOSSY = (0.18, 0.7, 0)
METAL = (0.35, 0.7, 0)
GLOWING = (0.65, 0.3, 0.6)


def _channels(colour):
    return [int(colour[i:i + 2], 16) for i in (1, 3, 5)]


def darker(colour, factor):
    return "#" + "".join(f"{int(value * factor):02x}" for value in _channels(colour))


def linear(colour):
    """An sRGB "#rrggbb" as the linear RGBA that Blender calculates with."""
    values = [value / 255 for value in _channels(colour)]
    return [v / 12.92 if v <= 0.04045 else ((v + 0.055) / 1.055) ** 2.4 for v in values] + [1]


def is_neglected():
    """While a ruin is built, paint fades, lights are out, and openings are boarded up."""
    return bpy.context.scene.get("neglected", False)


def _faded(colour):
    channels = _channels(colour)
    grey = sum(channels) / 3
    dusty = (0.46 * value + 0.3 * grey + 0.2 * dust for value, dust in zip(channels, (176, 160, 132)))
    return "#" + "".join(f"{int(value):02x}" for value in dusty)


def material(colour, finish=MATT):
    if is_neglected():
        colour, finish = _faded(colour), MATT
    name = f"{colour} {finish}"
    if name in bpy.data.materials:
        return bpy.data.materials[name]
    made = bpy.data.materials.new(name)
    made.use_nodes = True
    inputs = made.node_tree.nodes["Principled BSDF"].inputs
    inputs["Base Color"].default_value = linear(colour)
    inputs["Emission"].default_value = linear(colour)
    for key, value in zip(("Roughness", "Specular", "Emission Strength"), finish):
        inputs[key].default_value = value
    return made
