#!/usr/bin/python3
"""build.py OUT: checks the labels and the remote configuration, and puts them where the server reads them."""

import json
import re
import shutil
import sys
from difflib import get_close_matches
from pathlib import Path

HERE = Path(__file__).resolve().parent
sys.path.append(str(HERE.parent))

from pipeline import publishing
from pipeline.source import ContentError, Source

LEAST, IN_STORE = VERSIONS = ("min_app_version", "market_app_version")


def faults_of_settings(source):
    """One "file:line: message" for each setting that the game would pass over without a sound."""
    if not isinstance(source.value, dict):
        return [f"{source.place()}: the settings are an object"]
    faults = [fault for found in source.find("@") if (fault := _fault_of(found, source.value[found.value]))]
    if not faults and numbers_of(source.value.get(LEAST, "")) > numbers_of(source.value.get(IN_STORE, "")):
        faults.append(f'{source.place(LEAST)}: nobody is asked to update unless "{IN_STORE}" is as high')
    return faults


def _fault_of(setting, value):
    if setting.value not in VERSIONS:
        meant = "".join(f'; did you mean "{name}"?' for name in get_close_matches(setting.value, VERSIONS, 1))
        return f'{setting.place}: unknown setting "{setting.value}"{meant}'
    if not isinstance(value, str) or not re.fullmatch(r"\d{1,9}(\.\d{1,9}){1,3}", value):
        return f'{setting.place}: a version is a text such as "1.2.0", and not {json.dumps(value)}'
    return None


def numbers_of(version):
    numbers = [int(number) for number in version.split(".") if number]
    return numbers + [0] * (4 - len(numbers))


def build(out):
    files = {"delivery": Source(HERE / "labels.json"), "gamedata": Source(HERE / "remote_config.json")}
    if problems := [*faults_of_settings(files["gamedata"])]:
        raise ContentError(problems)
    for place, source in files.items():
        (out / place).mkdir(parents=True, exist_ok=True)
        shutil.copyfile(source.path, out / place / source.path.name)


if __name__ == "__main__":
    publishing.run(build)
