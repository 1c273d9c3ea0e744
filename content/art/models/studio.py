# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""Light, camera and film: turns the scene into pictures."""
import math

import bpy
from mathutils import Matrix, Vector

from paints import linear, material

PIXELS_PER_TILE = 160
SHADOW_REDUCTION = 2
ICON_PIXELS = 160
CARD_PIXELS = 280
UNITS_PER_LENGTH = 100
SUNLIGHT = Vector((0.4, 0.95, -1.6))


def clear():
    bpy.ops.wm.read_factory_settings(use_empty=True)


class Camera:
    """An orthographic view from an angle; measures in lengths of the scene, y upwards."""

    def __init__(self, bearing, elevation):
        bearing, elevation = math.radians(bearing), math.radians(elevation)
        self.back = Vector((math.cos(bearing), math.sin(bearing), math.tan(elevation))).normalized()
        self._turn = self.back.to_track_quat("Z", "Y")
        self.right = self._turn @ Vector((1, 0, 0))
        self.up = self._turn @ Vector((0, 1, 0))

    def project(self, point):
        return Vector((self.right.dot(point), self.up.dot(point)))

    def bounds(self, points):
        """The middle and the size of what the points cover."""
        xs, ys = zip(*(self.project(point) for point in points))
        low, high = Vector((min(xs), min(ys))), Vector((max(xs), max(ys)))
        return (low + high) / 2, high - low

    def shoot(self, path, middle, pixels, density):
        """Renders `pixels` (width, height) around `middle`, at `density` pixels to a length."""
        scene = bpy.context.scene
        lens = bpy.data.cameras.new("camera")
        lens.type = "ORTHO"
        lens.ortho_scale = max(pixels) / density
        scene.camera = _add(lens)
        scene.camera.location = self.right * middle.x + self.up * middle.y + self.back * 60
        scene.camera.rotation_euler = self._turn.to_euler()
        scene.render.resolution_x, scene.render.resolution_y = pixels
        scene.render.filepath = str(path)
        bpy.ops.render.render(write_still=True)


def _add(data):
    thing = bpy.data.objects.new(data.name, data)
    bpy.context.collection.objects.link(thing)
    return thing


def _sun(direction, energy, spread, colour):
    light = bpy.data.lights.new("sun", "SUN")
    light.energy = energy
    light.angle = math.radians(spread)
    light.color = colour
    _add(light).rotation_euler = Vector(direction).to_track_quat("-Z", "Y").to_euler()


def _prepare_film(samples, sky, brightness):
    scene = bpy.context.scene
    scene.render.engine = "CYCLES"
    scene.render.film_transparent = True
    scene.render.image_settings.color_mode = "RGBA"
    scene.view_settings.view_transform = "Standard"
    scene.cycles.samples = samples
    scene.cycles.adaptive_threshold = 0.008
    scene.cycles.filter_width = 1.3
    scene.cycles.max_bounces = 4
    scene.cycles.sample_clamp_indirect = 2
    scene.cycles.use_denoising = False
    scene.world = bpy.data.worlds.new("sky")
    scene.world.use_nodes = True
    inputs = scene.world.node_tree.nodes["Background"].inputs
    inputs["Color"].default_value = linear(sky)
    inputs["Strength"].default_value = brightness


def _smooth_grain(reach):
    """Averages each pixel with those within `reach` that show the same paint at the same slant. It saves most samples."""
    scene = bpy.context.scene
    scene.view_layers[0].use_pass_normal = scene.view_layers[0].use_pass_diffuse_color = True
    scene.use_nodes = True
    nodes, link = scene.node_tree.nodes, scene.node_tree.links.new
    film = nodes["Render Layers"].outputs
    guide = nodes.new("CompositorNodeMixRGB")
    guide.blend_type = "ADD"
    guide.inputs[0].default_value = 0.3
    link(film["DiffCol"], guide.inputs[1])
    link(film["Normal"], guide.inputs[2])
    blur = nodes.new("CompositorNodeBilateralblur")
    blur.iterations, blur.sigma_space, blur.sigma_color = 1, reach - 1, 0.06
    link(film["Image"], blur.inputs["Image"])
    link(guide.outputs[0], blur.inputs["Determinator"])
    link(blur.outputs[0], nodes["Composite"].inputs["Image"])


# The sky's colour and brightness, then the power and colour of the sun.
MOODS = {"day": ("#d5e4ff", 0.62, 2.75, (1, 0.93, 0.8)), "evening": ("#bcaeff", 0.62, 1.8, (1, 0.78, 0.64))}


def _light(samples, sunlight, fill, mood="day"):
    sky, brightness, power, colour = MOODS[mood]
    _prepare_film(samples, sky, brightness)
    _sun(sunlight, power, 9, colour)
    _sun(fill, 0.7, 50, (1, 0.8, 0.7))


def _unseen_meadow():
    """It throws its green light back on the walls."""
    bpy.ops.mesh.primitive_plane_add(size=60)
    meadow = bpy.context.object
    meadow.data.materials.append(material("#b5bf92", (1, 0, 0)))
    meadow.visible_camera = False
    return meadow


def _corners(solids):
    return [solid.matrix_basis @ corner.co for solid in solids for corner in solid.data.vertices]


def _mirror_at(centre):
    """Swaps left and right as the camera sees them."""
    across = Vector((1, 1, 0)).normalized()
    return Matrix.Translation(centre) @ Matrix.Scale(-1, 4, across) @ Matrix.Translation(-centre)


def _shoot_on_map(camera, path, points, ground, density, margin):
    """Frames the points. Returns the pixel, from the top left, at which `ground` is seen."""
    middle, size = camera.bounds(points)
    pixels = [math.ceil((length + 2 * margin) * density) for length in size]
    camera.shoot(path, middle, pixels, density)
    offset = (camera.project(ground) - middle) * density
    return [round(pixels[0] / 2 + offset.x, 1), round(pixels[1] / 2 - offset.y, 1)]


def _shoot_for_cards(camera, path, points, density):
    """A small thing fills a card of the shop like a large one, so there it needs more pixels than on the map."""
    closer = CARD_PIXELS / max(camera.bounds(points)[1])
    if closer > density * 1.3:
        _shoot_on_map(camera, path.with_stem(f"{path.stem}_card"), points, Vector(), closer, 0.01)


def render_model(model, path, shadow_path, samples):
    """Renders a map sprite and its shadow. Returns the sprite's row of the table."""
    model.build()
    scene = bpy.context.scene
    solids = list(scene.objects)
    centre = Vector((model.width / 2, model.depth / 2, 0))
    # Recipes lay the long side along x; on the map it runs along X, up to the right.
    flip = _mirror_at(centre) if model.width > model.depth and not model.lies_along_y else Matrix()
    for solid in solids:
        solid.matrix_basis = flip @ solid.matrix_basis
    corners = _corners(solids)
    _light(samples, SUNLIGHT, (-1, 0.25, -0.7))
    _smooth_grain(2)
    meadow = _unseen_meadow()

    # From 30 degrees above, a tile is twice as wide as high.
    camera = Camera(-45, 30)
    density = PIXELS_PER_TILE / math.sqrt(2)
    row = {"footprint": [model.depth, model.width] if model.lies_along_y else [model.width, model.depth]}
    row["ground"] = _shoot_on_map(camera, path, corners, centre, density, 0.04)
    if "signboard" in scene:
        *place, radius = scene["signboard"]
        offset = camera.project(flip @ Vector(place) - centre) * density
        row["signboard"] = [round(value, 1) for value in (offset.x, -offset.y, radius * density)]

    if "chimneys" in scene:
        tops = [camera.project(flip @ Vector(top) - centre) * density for top in scene["chimneys"]]
        row["chimneys"] = [[round(top.x, 1), round(-top.y, 1)] for top in tops]
    if not model.has_shadow:
        return row
    _shoot_for_cards(camera, path, corners, density)

    meadow.visible_camera = True
    meadow.is_shadow_catcher = True
    for solid in solids:
        solid.visible_camera = False
    scene.cycles.samples = 16
    scene.use_nodes = False
    shade = [corner - SUNLIGHT * (corner.z / SUNLIGHT.z) for corner in corners]
    row["shadowGround"] = _shoot_on_map(camera, shadow_path, shade, centre, density / SHADOW_REDUCTION, 0.3)
    return row


def render_good(build, path, samples):
    """Renders a square icon without ground or shadow."""
    build()
    camera = Camera(-62, 24)
    middle, size = camera.bounds(_corners(bpy.context.scene.objects))
    _prepare_film(samples, "#e3dcff", 0.75)
    _sun(camera.right * 0.7 - camera.up * 1.2 - camera.back * 0.9, 2.6, 25, (1, 0.95, 0.86))
    _sun(camera.up * 0.3 - camera.right * 1.2 - camera.back * 0.3, 0.6, 60, (1, 0.75, 0.85))
    camera.shoot(path, middle, (ICON_PIXELS, ICON_PIXELS), ICON_PIXELS / (max(size) * 1.14))


def render_stage(stage, path, samples):
    """Renders a picture for a window. Returns its row of the table, with the marks that its recipe gave."""
    marks = stage.build()
    camera = Camera(-90, stage.elevation)
    density = stage.density * UNITS_PER_LENGTH
    row = {"density": stage.density, **stage.finish, **({"marks": marks} if marks else {})}
    corners = None if stage.size else _corners(bpy.context.scene.objects)
    # These pictures are large and have plain faces, so a third of the samples will do.
    _light(max(1, samples // 3), (0.65, 0.9, -1.4), (-0.7, 0.7, -0.4), stage.mood)
    _smooth_grain(3)
    if stage.size:
        camera.shoot(path, Vector((0, 0)), [round(side * stage.density) for side in stage.size], density)
        return row
    _unseen_meadow().location.z = min(corner.z for corner in corners) - 0.01
    return row | {"pivot": _shoot_on_map(camera, path, corners, Vector((0, 0, 0)), density, 0.03)}
