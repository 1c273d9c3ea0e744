"""The town's four loops and the dance floor's, in bars of four beats."""
import random
import typing

from midi import Note, Voice, pitch

OCTAVE = 12
SHAKER, KICK, CLAP, CLOSED_HAT, OPEN_HAT = 82, 36, 39, 42, 46
CHORDS = {
    "C": "C3 G3 C4 E4 G4", "G/B": "B2 G3 B3 D4 G4", "Am": "A2 E3 A3 C4 E4", "F": "F2 C3 A3 C4 F4",
    "C/E": "E2 G3 C4 E4 G4", "Dm": "D3 A3 D4 F4 A4", "G": "G2 D3 B3 D4 G4", "Fmaj7": "F2 C3 A3 C4 E4",
    "D": "D3 A3 D4 F#4 A4", "D/F#": "F#2 D3 A3 D4 F#4", "Em": "E3 B3 E4 G4 B4", "Bm": "B2 F#3 B3 D4 F#4",
    "Am7": "A2 E3 G3 C4 E4", "Bbmaj7": "Bb2 F3 A3 D4 F4", "C11": "C3 G3 Bb3 D4 F4", "Dm7": "D3 A3 C4 F4 A4",
}


class Loop(typing.NamedTuple):
    beats_per_minute: int
    beats: int
    notes: list


class Band:
    """Collects notes, a little uneven in time and force as people play them."""

    def __init__(self):
        self.notes = []
        self._chance = random.Random(5)

    def play(self, voice, beat, length, key, velocity):
        beat += self._chance.uniform(-0.01, 0.015)
        self.notes.append(Note(voice, beat, length, key, velocity + self._chance.randint(-5, 5)))

    def melody(self, voice, first_bar, text, velocity, shift=0):
        """Plays words of NOTE:BEATS, where "-" is a rest; bar lines are only for the eye."""
        beat = first_bar * 4
        for word in text.replace("|", " ").split():
            name, length = word.split(":")
            if name != "-":
                accent = 5 if beat % 4 == 0 else 0
                self.play(voice, beat, float(length) * 0.95, pitch(name) + shift, velocity + accent)
            beat += float(length)


def _bars(chords):
    """The number of each bar, with the keys of its chord from low to high."""
    return enumerate([pitch(name) for name in CHORDS[chord].split()] for chord in chords.split())


def day():
    guitar, bass, marimba = Voice(24, 88, 50, 60), Voice(32, 84, 64, 30), Voice(12, 104, 74, 70)
    strings, flute, bells = Voice(48, 62, 64, 90), Voice(73, 84, 58, 90), Voice(9, 60, 84, 100)
    drums = Voice(None, 70, 90, 40)
    band = Band()
    verse = "C G/B Am F C/E Dm"
    for bar, keys in _bars(f"{verse} F G  {verse} G C  Am F C G/B Am F Dm G  {verse} G C"):
        root = keys[0] - OCTAVE if keys[0] > pitch("E2") else keys[0]
        band.play(bass, bar * 4, 1.9, root, 62)
        band.play(bass, bar * 4 + 2, 1.8, root, 50)
        for eighth, string in enumerate((0, 1, 2, 3, 4, 3, 2, 1)):
            band.play(guitar, bar * 4 + eighth / 2, 1.1, keys[string], 50 if eighth else 60)
            if bar >= 8:
                band.play(drums, bar * 4 + eighth / 2, 0.2, SHAKER, (34, 16, 26, 16)[eighth % 4])
        if 16 <= bar < 24:
            for key in keys[2:]:
                band.play(strings, bar * 4, 3.95, key, 42)

    theme = ("E5:1 G5:1 A5:.5 G5:1.5 | D5:1 E5:.5 D5:.5 B4:2 | C5:1 E5:1 G5:.5 E5:1.5 | A4:1 C5:1 D5:2 |"
             "E5:1 G5:1 C6:.5 B5:.5 G5:1 | A5:1 F5:1 D5:2 |")
    question = theme + "F5:.5 E5:.5 D5:1 C5:1 A4:1 | B4:1 D5:1 G5:2"
    answer = theme + "D5:1 G5:1 F5:.5 E5:.5 D5:1 | C5:3 -:1"
    bridge = ("C5:2 E5:1 A5:1 | G5:1 F5:1 C5:2 | E5:1.5 F5:.5 G5:2 | D5:3 -:1 |"
              "C5:2 E5:1 A5:1 | C6:1 A5:1 F5:2 | A5:1 F5:.5 E5:.5 D5:2 | G5:2 B4:1 D5:1")
    band.melody(marimba, 0, question, 72)
    band.melody(marimba, 8, answer, 74)
    band.melody(flute, 16, bridge, 60)
    band.melody(marimba, 24, answer, 72)
    band.melody(bells, 24, answer, 34, shift=OCTAVE)
    return Loop(96, 128, band.notes)


def evening():
    piano, bass, vibraphone = Voice(4, 70, 56, 80), Voice(32, 76, 64, 30), Voice(11, 112, 76, 90)
    strings, flute, harp = Voice(49, 60, 64, 100), Voice(73, 74, 54, 100), Voice(46, 66, 84, 100)
    band = Band()
    for bar, keys in _bars("Fmaj7 Am7 Bbmaj7 C11 Dm7 Am7 Bbmaj7 C11 " * 3):
        band.play(bass, bar * 4, 3.8, keys[0], 52)
        for key in keys[1:4]:
            band.play(strings, bar * 4, 3.9, key, 40)
        for beat, finger in ((0, 1), (1, 2), (1.5, 3), (2.5, 4), (3, 3)):
            band.play(piano, bar * 4 + beat, 2.2, keys[finger], 46)
        if bar % 4 == 3:
            for step, name in enumerate("C5 D5 F5 G5 A5 C6".split()):
                band.play(harp, bar * 4 + 2 + step * 0.16, 1.5, pitch(name), 40)

    theme = "-:1 C5:1 E5:1 A5:1 | G5:3 -:1 | -:1 F5:1 D5:1 C5:1 | D5:2 G4:2 | -:1 A4:1 C5:1 F5:1 | E5:3 -:1 |"
    for bar in (0, 16):
        band.melody(vibraphone, bar, theme + "D5:1.5 F5:.5 A5:1 F5:1 | G5:3 -:1", 84)
    band.melody(flute, 8, theme + "F5:1 D5:1 C5:1 Bb4:1 | C5:3 -:1", 60)
    return Loop(70, 96, band.notes)


def harvest():
    guitar, bass, ocarina = Voice(25, 62, 44, 50), Voice(32, 84, 64, 30), Voice(79, 74, 70, 80)
    clarinet, accordion, marimba = Voice(71, 78, 58, 80), Voice(21, 44, 84, 70), Voice(12, 104, 76, 60)
    drums = Voice(None, 66, 90, 40)
    band = Band()
    verse = "G D/F# Em C G Am D"
    for bar, keys in _bars(f"{verse} D  {verse} G  Em Bm C G Am Em C D  {verse} G"):
        # The guitar strums between the notes of the bass.
        for beat in (0, 2):
            band.play(bass, bar * 4 + beat, 0.9, keys[0] if keys[0] < pitch("C3") else keys[0] - OCTAVE, 64)
            for string, key in enumerate(keys[1:]):
                band.play(guitar, bar * 4 + beat + 1 + string * 0.02, 0.7, key, 48)
        if bar >= 8:
            for eighth in range(8):
                band.play(drums, bar * 4 + eighth / 2, 0.2, SHAKER, (20, 16, 36, 16)[eighth % 4])
        if 16 <= bar < 24:
            for key in keys[2:]:
                band.play(accordion, bar * 4, 3.9, key, 40)

    theme = ("D5:1 B4:.5 D5:.5 G5:1.5 F#5:.5 | A5:1.5 F#5:.5 D5:2 | E5:1 G5:.5 E5:.5 B4:1.5 D5:.5 | E5:1.5 D5:.5 C5:2 |"
             "B4:1 D5:.5 B4:.5 G4:1 B4:1 | C5:1.5 B4:.5 A4:1 C5:1 |")
    question = theme + "A4:1 D5:1 F#5:1 E5:1 | D5:3 -:1"
    answer = theme + "F#5:1 E5:.5 D5:.5 A4:1 F#4:1 | G4:3 -:1"
    bridge = ("G5:2 E5:1 B5:1 | F#5:1.5 D5:.5 B4:2 | E5:1.5 G5:.5 C6:2 | B5:3 -:1 |"
              "A5:1 E5:1 C5:1 E5:1 | G5:1.5 F#5:.5 E5:2 | E5:1 D5:.5 C5:.5 G4:1 C5:1 | D5:1 E5:1 F#5:1 A5:1")
    band.melody(marimba, 0, question, 70)
    band.melody(ocarina, 8, answer, 66)
    band.melody(clarinet, 16, bridge, 62)
    band.melody(ocarina, 24, answer, 66)
    band.melody(marimba, 24, answer, 50)
    return Loop(104, 128, band.notes)


def river():
    harp, bass, pan_flute = Voice(46, 84, 46, 90), Voice(32, 74, 64, 30), Voice(75, 76, 68, 100)
    oboe, strings, vibraphone = Voice(68, 70, 56, 90), Voice(49, 56, 64, 100), Voice(11, 88, 80, 90)
    band = Band()
    verse = "C Em F C Am"
    for bar, keys in _bars(f"{verse} Em F G  {verse} F G C  F G Em Am Dm G C G  {verse} F G C"):
        band.play(bass, bar * 4, 3.8, keys[0] if keys[0] < pitch("C3") else keys[0] - OCTAVE, 54)
        for eighth, string in enumerate((0, 1, 2, 3, 4, 3, 2, 1)):
            band.play(harp, bar * 4 + eighth / 2, 1.4, keys[string], 46 if eighth else 56)
        if bar >= 8:
            for key in keys[2:]:
                band.play(strings, bar * 4, 3.95, key, 38)

    theme = "E5:2 G5:1 E5:1 | B4:3 D5:1 | C5:1.5 D5:.5 A4:2 | G4:3 -:1 | C5:2 E5:1 A5:1 |"
    answer = theme + "A5:1.5 G5:.5 F5:2 | G5:1 F5:.5 D5:.5 B4:1 D5:1 | C5:3 -:1"
    bridge = ("A5:2 C6:1 A5:1 | B5:1.5 G5:.5 D5:2 | G5:2 B5:1 G5:1 | A5:3 -:1 |"
              "F5:2 A5:1 F5:1 | D5:1.5 E5:.5 G5:1 D5:1 | E5:2 C5:2 | D5:2 G4:2")
    band.melody(vibraphone, 0, theme + "G5:2 E5:1 D5:1 | F5:1 E5:.5 D5:.5 C5:2 | D5:3 -:1", 70)
    band.melody(pan_flute, 8, answer, 64)
    band.melody(oboe, 16, bridge, 58)
    band.melody(pan_flute, 24, answer, 64)
    band.melody(vibraphone, 24, answer, 36, shift=OCTAVE)
    return Loop(84, 128, band.notes)


def dance():
    bass, strings, guitar = Voice(38, 96, 64, 20), Voice(50, 74, 50, 70), Voice(28, 84, 84, 40)
    drums = Voice(None, 104, 64, 20)
    band = Band()
    for bar, keys in _bars("Am7 Dm7"):
        for beat in range(4):
            start = bar * 4 + beat
            band.play(drums, start, 0.2, KICK, 104)
            band.play(drums, start + 0.5, 0.3, OPEN_HAT, 62)
            for quarter in (0, 0.25, 0.75):
                band.play(drums, start + quarter, 0.1, CLOSED_HAT, 44)
            if beat % 2:
                band.play(drums, start, 0.2, CLAP, 88)
            # The bass jumps between octaves, and the guitar chops between the beats.
            band.play(bass, start, 0.4, keys[0] % OCTAVE + pitch("C2"), 92)
            band.play(bass, start + 0.5, 0.4, keys[0] % OCTAVE + pitch("C3"), 84)
            for key in keys[2:]:
                band.play(guitar, start + 0.5, 0.15, key + OCTAVE, 58)
        for key in keys[2:]:
            band.play(strings, bar * 4, 3.9, key + OCTAVE, 50)
    band.melody(strings, 0, "E6:.75 D6:.75 C6:.5 A5:1 C6:1 | D6:.75 C6:.75 A5:.5 F5:1 G5:1", 70)
    return Loop(120, 8, band.notes)


LOOPS = {"music_day": day, "music_evening": evening, "music_harvest": harvest, "music_river": river, "dance": dance}
