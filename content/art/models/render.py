# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""Runs inside Blender: renders models, goods and stages as PNG files. `../render.py` is the way to call it.

Arguments after "--": FOLDER SAMPLES [PATTERN ...]
"""
import fnmatch
import importlib
import json
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).parent))

import catalogue
import studio

MODELS = pathlib.Path(__file__).parent
RECIPE_MODULES = ("homes", "civic", "trades", "industry", "farm", "fields", "scenery", "animals",
                  "fixtures", "vehicles", "goods", "crafts", "waterside", "walkers", "outskirts", "ruins",
                  "gardens", "joinery", "landmarks", "machines", "places", "travellers", "honours", "towers", "prizes",
                  *(f"stages.{path.stem}" for path in sorted((MODELS / "stages").glob("*.py"))))


def main(folder, samples, *patterns):
    def chosen(recipes):
        for name, recipe in recipes.items():
            if any(fnmatch.fnmatch(name, pattern) for pattern in patterns or ["*"]):
                studio.clear()
                yield name, recipe

    folder = pathlib.Path(folder)
    for module in RECIPE_MODULES:
        importlib.import_module(module)
    for name, build in chosen(catalogue.GOODS):
        studio.render_good(build, folder / "goods" / f"{name}.png", int(samples))
    for name, model in chosen(catalogue.MODELS):
        path = folder / "map" / model.build.func.__module__ / f"{name}.png"
        row = studio.render_model(model, path, path.with_stem(f"{name}_shadow"), int(samples))
        path.with_suffix(".json").write_text(json.dumps(row))
    for name, stage in chosen(catalogue.STAGES):
        path = folder / "stages" / f"{name}.png"
        row = studio.render_stage(stage, path, int(samples))
        path.with_suffix(".json").write_text(json.dumps(row))


main(*sys.argv[sys.argv.index("--") + 1:])
