"""The loops that lie under the town, each with its own length, so that their mix never sounds the same twice, and
those of machines at work."""
import typing

import works
from effects import phrase
from midi import Voice

BEATS_PER_MINUTE = 60
BIRDS_LEFT, BIRDS_RIGHT = Voice(123, pan=25, reverb=90), Voice(123, pan=100, reverb=110)
CUCKOO, TOWER, HAMMER = Voice(79, pan=90, reverb=127), Voice(14, pan=45, reverb=127), Voice(115, pan=100, reverb=100)
CLOCK, MUSIC_BOX = Voice(115, reverb=50), Voice(10, reverb=127)


class Ambient(typing.NamedTuple):
    """A bed, as effects of sox or as a function that draws it, with notes over it. The peaks are in decibels; a beat is a
    second."""

    seconds: int
    bed: typing.Union[str, typing.Callable]
    bed_peak: int
    notes: list = []
    notes_peak: int = -12


LOOPS = {
    "town": Ambient(37, "brownnoise brownnoise highpass 120 lowpass 700 tremolo 0.108 35", -22,
                    phrase(BIRDS_LEFT, "E5,2,1.2,50 G5,13,1,45 D5,29,1.5,50")
                    + phrase(HAMMER, "C4,7,.2,40 C4,7.5,.2,34 C4,8,.2,42 D4,32,.2,36 D4,32.5,.2,40")
                    + phrase(TOWER, "G3,18,3,40 D4,20,4,34"), -16),
    "forest": Ambient(29, "pinknoise pinknoise highpass 400 lowpass 3000 tremolo 0.138 60", -26,
                      phrase(BIRDS_LEFT, "C5,1,2.5,62 E5,9,1.5,52 A4,15,2,58 D5,24,2,55")
                      + phrase(BIRDS_RIGHT, "G5,4,1.5,50 B4,11.5,2,56 A5,21,1.2,46")
                      + phrase(CUCKOO, "F5,18,.2,30 D5,18.35,.35,28 F5,19.3,.2,28 D5,19.65,.35,26")),
    "river": Ambient(13, "whitenoise whitenoise bandpass 900 0.9q lowpass 3500 phaser 0.8 0.7 4 0.55 1.7 -s "
                         "tremolo 7.3 18 tremolo 3.1 14 tremolo 0.46 15", -14),
    "sea": Ambient(21, "pinknoise pinknoise lowpass 1500 highpass 60 tremolo 0.142857 85", -11),
    "machine": Ambient(4, "brownnoise brownnoise lowpass 1600 highpass 120 tremolo 6.5 65", -9),
    "fire": Ambient(5, "brownnoise brownnoise lowpass 900 highpass 60 tremolo 3.2 30 tremolo 7.4 25", -14),
    "room": Ambient(8, "brownnoise brownnoise lowpass 220", -32,
                    phrase(CLOCK, " ".join(f"{'C5' if tick % 2 else 'E5'},{tick},.1,40" for tick in range(8))), -22),
    "night": Ambient(72, works.night, -12,
                     phrase(MUSIC_BOX, "A4,21,2,44 E5,21.8,2,36 C5,22.6,2,40 B4,23.4,2,38 A4,24.2,4,42 "
                                       "E4,47,2,38 F4,47.8,2,36 A4,48.6,2,40 G#4,49.4,4,42 "
                                       "C5,66,2,34 B4,66.8,2,34 A4,67.6,4,38"), -14),
    "sawmill": Ambient(36, works.sawmill, -14),
    "power_plant": Ambient(36, works.power_plant, -12),
    "oil_derrick": Ambient(32, works.oil_derrick, -10),
    "fish_farm": Ambient(40, works.fish_farm, -10),
    "wagon": Ambient(16, works.wagon, -10),
}
