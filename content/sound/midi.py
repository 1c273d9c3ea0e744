"""Notes, and the MIDI file that a synthesizer reads them from."""
import struct
import typing

TICKS_PER_BEAT = 480
DRUM_CHANNEL = 9
SEMITONES = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}
NOTE_OFF, NOTE_ON, CONTROL, PROGRAM = 0x80, 0x90, 0xB0, 0xC0
VOLUME, PAN, REVERB = 7, 10, 91


class Voice(typing.NamedTuple):
    """An instrument by its General MIDI number; None is the drum kit. The rest runs from 0 to 127."""

    program: typing.Optional[int]
    volume: int = 110
    pan: int = 64
    reverb: int = 40


class Note(typing.NamedTuple):
    voice: Voice
    beat: float
    length: float
    pitch: int
    velocity: int


def pitch(name):
    """The number of "C4", "G#6" or "Bb2"."""
    accidental = {"#": 1, "b": -1, "": 0}[name[1:-1]]
    return 12 * (int(name[-1]) + 1) + SEMITONES[name[0]] + accidental


def _variable_length(number):
    groups = [number & 0x7F]
    while number := number >> 7:
        groups.insert(0, number & 0x7F | 0x80)
    return bytes(groups)


def _events(notes):
    """(tick, message) in the order of playing; a note ends before one of the same tick begins."""
    voices = dict.fromkeys(note.voice for note in notes)
    channels = {voice: DRUM_CHANNEL if voice.program is None else i for i, voice in enumerate(voices)}
    setup = []
    for voice, channel in channels.items():
        setup.append((0, (PROGRAM | channel, voice.program or 0)))
        for control, value in ((VOLUME, voice.volume), (PAN, voice.pan), (REVERB, voice.reverb)):
            setup.append((0, (CONTROL | channel, control, value)))
    playing = []
    for note in notes:
        start = max(0, int(note.beat * TICKS_PER_BEAT))
        end = start + int(note.length * TICKS_PER_BEAT)
        playing.append((start, (NOTE_ON | channels[note.voice], note.pitch, note.velocity)))
        playing.append((end, (NOTE_OFF | channels[note.voice], note.pitch, 0)))
    return setup + sorted(playing)


def encode(notes, beats_per_minute):
    track = b"\x00\xff\x51\x03" + (60_000_000 // beats_per_minute).to_bytes(3, "big")
    previous = 0
    for tick, message in _events(notes):
        track += _variable_length(tick - previous) + bytes(message)
        previous = tick
    track += b"\x00\xff\x2f\x00"
    return b"MThd" + struct.pack(">IHHH", 6, 0, 1, TICKS_PER_BEAT) + b"MTrk" + struct.pack(">I", len(track)) + track
