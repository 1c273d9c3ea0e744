"""Lets the tests import the build steps, and gives them the folder of the real content."""

import sys
from pathlib import Path

CONTENT = Path(__file__).resolve().parents[2] / "content"
sys.path.insert(0, str(CONTENT))
