"""build.py OUT: puts the labels and the remote configuration where the server reads them."""

import shutil
import sys
from pathlib import Path

for name, place in (("labels.json", "delivery"), ("remote_config.json", "gamedata")):
    folder = Path(sys.argv[1]) / place
    folder.mkdir(parents=True, exist_ok=True)
    shutil.copyfile(Path(__file__).with_name(name), folder / name)
