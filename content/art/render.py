#!/usr/bin/python3
"""Renders the recipes of models/ with Blender and stores the results in rendered/.

    render.py [--threads N] [--samples N] [PATTERN ...]        for example: render.py mill 'car_*' 'depot/*'

Only needed after a recipe has changed: the results are part of the repository.
"""
import argparse
import json
import pathlib
import subprocess
import tempfile

from PIL import Image, ImageChops, ImageFilter, ImageOps

ART = pathlib.Path(__file__).resolve().parent
RENDERED = ART / "rendered"


def soften(shadow):
    """Keeps a shadow's opacity alone, without its grain and the haze that reaches the picture's edge."""
    opacity = shadow.getchannel("A").filter(ImageFilter.GaussianBlur(1.8))
    inside = ImageOps.expand(Image.new("L", (shadow.width - 10, shadow.height - 10), 255), 5)
    faded = ImageChops.multiply(opacity, inside.filter(ImageFilter.GaussianBlur(3)))
    return faded.point(lambda value: max(0, value - 14) * 0.78)


def update_table(folder, kind, name_of):
    table_path = RENDERED / f"{kind}.json"
    table = json.loads(table_path.read_text()) if table_path.exists() else {}
    for row in (folder / kind).rglob("*.json"):
        table[name_of(row.relative_to(folder / kind).with_suffix(""))] = json.loads(row.read_text())
    lines = [f"  {json.dumps(name)}: {json.dumps(row)}" for name, row in sorted(table.items())]
    table_path.write_text("{\n" + ",\n".join(lines) + "\n}\n")


def store(folder):
    """Takes over what Blender wrote into a folder."""
    for source in sorted(folder.rglob("*.png")):
        target = RENDERED / source.relative_to(folder).with_suffix(".webp")
        target.parent.mkdir(parents=True, exist_ok=True)
        picture = Image.open(source)
        if source.stem.endswith("_shadow"):
            soften(picture).save(target, lossless=True)
        else:
            picture.save(target, quality=90)

    # A model's folder is its recipe's module and only sorts; a stage's is its atlas.
    update_table(folder, "map", lambda path: path.name)
    update_table(folder, "stages", lambda path: path.as_posix())


def main():
    parser = argparse.ArgumentParser(usage=__doc__)
    parser.add_argument("--threads", default="0", help="all cores unless told")
    parser.add_argument("--samples", default="60", help="fewer are quicker, and leave grain on shaded walls")
    parser.add_argument("patterns", nargs="*")
    options = parser.parse_args()
    with tempfile.TemporaryDirectory() as folder:
        blender = ["blender", "--background", "--factory-startup", "--python-exit-code", "1", "--threads", options.threads]
        script = ["--python", ART / "models" / "render.py", "--", folder, options.samples, *options.patterns]
        subprocess.run(blender + script, check=True, stdout=subprocess.DEVNULL)
        store(pathlib.Path(folder))


if __name__ == "__main__":
    main()
