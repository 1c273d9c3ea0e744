"""build.py OUT: puts the style sheet of labels where the game reads it."""

import shutil
import sys
from pathlib import Path

folder = Path(sys.argv[1]) / "text"
folder.mkdir(parents=True, exist_ok=True)
shutil.copyfile(Path(__file__).with_name("styles.json"), folder / "styles.json")
