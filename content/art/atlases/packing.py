"""Lays sprites out on pages and writes the table that finds them again."""
import json
import struct

from PIL import Image, ImageFilter

PAGE_SIZE = 2048
PADDING = 2


class Page:
    """Fills from the top in shelves. Pictures must come in the order of falling height."""

    def __init__(self):
        self._shelves = []  # [top, used width]
        self._height = 0
        self._placed = []

    def add(self, picture):
        """The picture's rectangle on this page, or None if there is no room."""
        width, height = picture.width + 2 * PADDING, picture.height + 2 * PADDING
        shelf = next((shelf for shelf in self._shelves if shelf[1] + width <= PAGE_SIZE), None)
        if shelf is None:
            if width > PAGE_SIZE or self._height + height > PAGE_SIZE:
                return None
            shelf = [self._height, 0]
            self._shelves.append(shelf)
            self._height += height
        top, left = shelf
        shelf[1] += width
        self._placed.append((picture, (left, top)))
        return [left + PADDING, top + PADDING, picture.width, picture.height]

    def sheet(self):
        # Even sides let the game halve a page for pictures that it draws small.
        width = max(used for _, used in self._shelves)
        sheet = Image.new("RGBA", (width + width % 2, self._height + self._height % 2))
        for picture, corner in self._placed:
            sheet.paste(_padded(_bled(picture)), corner)
        return sheet


def _encode(sheet):
    """Width, height and the bare pixels: the game maps the file, where unpacking would hold up its start."""
    return struct.pack("<II", *sheet.size) + sheet.tobytes()


def _halved(sheet):
    """Channel by channel, so that clear pixels keep the colour that was bled into them."""
    return Image.merge("RGBA", [channel.reduce(2) for channel in sheet.split()])


def _bled(picture):
    """Gives clear pixels the colour of their neighbours, so that filtering draws no dark rim."""
    opacity = picture.getchannel("A")
    spread = picture.convert("RGBa").filter(ImageFilter.BoxBlur(2)).convert("RGBA")
    spread.paste(picture, mask=opacity.point(lambda value: 255 if value else 0))
    spread.putalpha(opacity)
    return spread


def _padded(picture):
    """Repeats the outermost pixels, so that filtering never reaches the next sprite."""
    width, height = picture.size
    padded = picture.crop((-PADDING, -PADDING, width + PADDING, height + PADDING))
    for step in range(PADDING):
        padded.paste(picture.crop((0, 0, 1, height)), (step, PADDING))
        padded.paste(picture.crop((width - 1, 0, width, height)), (padded.width - 1 - step, PADDING))
    for step in range(PADDING):
        for source, target in ((PADDING, step), (PADDING + height - 1, padded.height - 1 - step)):
            padded.paste(padded.crop((0, source, padded.width, source + 1)), (0, target))
    return padded


def _place(name, picture, pages):
    for number, page in enumerate(pages):
        if rect := page.add(picture):
            return {"page": number, "rect": rect}
    pages.append(Page())
    if rect := pages[-1].add(picture):
        return {"page": len(pages) - 1, "rect": rect}
    raise ValueError(f"the sprite {name} is larger than a page")


def _describe(sprite):
    width, height = sprite.picture.size
    x, y = sprite.anchor or (width / 2, height / 2)
    facts = {"pivot": [round(x / width, 5), round(1 - y / height, 5)], "pixelsPerUnit": sprite.pixels_per_unit}
    optional = {"border": sprite.border, "footprint": sprite.footprint}
    return facts | {key: value for key, value in optional.items() if value}


def pack(atlas, sprites):
    """The files of an atlas as {file name: bytes}; the table comes last."""
    pages = []
    places = {}
    for name, sprite in sorted(sprites.items(), key=lambda entry: -entry[1].picture.height):
        if id(sprite.picture) not in places:
            places[id(sprite.picture)] = _place(name, sprite.picture, pages)
    sheets = [page.sheet() for page in pages]
    files = {f"{atlas}-{number}.rgba": _encode(sheet) for number, sheet in enumerate(sheets)}
    halves = {f"{atlas}-{number}-half.rgba": _encode(_halved(sheet)) for number, sheet in enumerate(sheets)}
    rows = {name: places[id(sprite.picture)] | _describe(sprite) for name, sprite in sprites.items()}
    table = json.dumps({"pages": list(files), "halves": list(halves), "sprites": rows})
    return files | halves | {f"{atlas}.json": table.encode()}
