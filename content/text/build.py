"""build.py OUT: puts the style sheet of labels where the game reads it, and the fonts for letters that ours lack."""

import shutil
import sys
from pathlib import Path

NOTO = "/usr/share/fonts/truetype/noto/NotoSans{}-Bold.ttf"

# Players may write their names in any script. The packages are in scripts/packages.txt.
FALLBACKS = {
    "Scripts.ttf": "/usr/share/fonts/truetype/dejavu/DejaVuSans-Bold.ttf",
    "EastAsia.ttc": "/usr/share/fonts/truetype/wqy/wqy-microhei.ttc",
    **{f"{script}.ttf": NOTO.format(script) for script in ("Bengali", "Devanagari", "Tamil", "Telugu", "Thai")},
    "Signs.ttf": "/usr/share/fonts/truetype/ancient-scripts/Symbola_hint.ttf",
}

folder = Path(sys.argv[1]) / "text"
folder.mkdir(parents=True, exist_ok=True)
shutil.copyfile(Path(__file__).with_name("styles.json"), folder / "styles.json")
for name, font in FALLBACKS.items():
    shutil.copyfile(font, folder / name)
