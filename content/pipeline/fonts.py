"""The game's fonts, and the letters that they have."""

from functools import cache
from pathlib import Path

from PIL import ImageFont

_NUNITO = Path(__file__).resolve().parents[2] / "node_modules/@expo-google-fonts/nunito"
FONTS = {
    "Heading.ttf": _NUNITO / "900Black/Nunito_900Black.ttf",
    "Text.ttf": _NUNITO / "600SemiBold/Nunito_600SemiBold.ttf",
}


def missing_letters(text):
    """Those for which a player would see an empty box, because some font lacks them."""
    return [letter for letter in sorted(set(text)) if not letter.isspace() and not _all_fonts_have(letter)]


@cache
def _all_fonts_have(letter):
    # A font draws the same sign for all letters that it lacks, such as U+FFFF, which is none.
    return all(_drawn(font, letter) != _drawn(font, "\uffff") for font in FONTS.values())


def _drawn(font, letter):
    picture = _load(font).getmask(letter)
    return picture.size, bytes(picture)


@cache
def _load(font):
    return ImageFont.truetype(str(font), 40)
