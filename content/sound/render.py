#!/usr/bin/python3
"""Plays music.py and effects.py into rendered/NAME.ogg.

    render.py [NAME ...]

Only needed after the notes have changed: the results are part of the repository. It takes Debian's
fluidsynth, musescore-general-soundfont-small, sox and libsox-fmt-all.
"""
import pathlib
import subprocess
import sys
import tempfile

import effects
import midi
import music

RENDERED = pathlib.Path(__file__).resolve().parent / "rendered"
SOUND_FONT = "/usr/share/sounds/sf3/MuseScore_General.sf3"
SEAM_SECONDS = 0.05
TRIM_SILENCE = "silence 1 0.001 0.3% reverse silence 1 0.01 0.3% fade t 0.04 reverse".split()


def run(*command):
    subprocess.run([str(word) for word in command], check=True, stdout=subprocess.DEVNULL)


def perform(notes, beats_per_minute, scratch):
    score, recording = scratch / "score.mid", scratch / "recording.wav"
    score.write_bytes(midi.encode(notes, beats_per_minute))
    run("fluidsynth", "-ni", "-g", 0.8, "-r", 44100, "-F", recording, SOUND_FONT, score)
    return recording


def render_loop(name, target, scratch):
    """Plays the loop twice and keeps the second pass, whose start holds the echo of the end."""
    loop = music.LOOPS[name]()
    again = [note._replace(beat=note.beat + loop.beats) for note in loop.notes]
    recording = perform(loop.notes + again, loop.beats_per_minute, scratch)
    seconds = loop.beats * 60 / loop.beats_per_minute
    # The very end blends into what came just before the start, so the seam does not click.
    body, seam = scratch / "body.wav", scratch / "seam.wav"
    lead = seconds - SEAM_SECONDS
    run("sox", recording, body, "trim", seconds, seconds, "fade", "t", 0, seconds, SEAM_SECONDS)
    run("sox", recording, seam, "trim", lead, SEAM_SECONDS, "fade", "t", SEAM_SECONDS, "pad", lead)
    run("sox", "-m", "-v", 1, body, "-v", 1, seam, "-C", 3, target, "gain", "-n", -4)


def render_played(name, target, scratch):
    peak, notes = effects.PLAYED[name]
    recording = perform(notes, effects.BEATS_PER_MINUTE, scratch)
    run("sox", recording, "-C", 4, target, *TRIM_SILENCE, "gain", "-n", peak)


def render_synthesized(name, target, _scratch):
    peak, chain = effects.SYNTHESIZED[name]
    run("sox", "-n", "-r", 44100, "-c", 1, "-C", 4, target, *chain.split(), "gain", "-n", peak)


def main(names):
    renderers = {**dict.fromkeys(music.LOOPS, render_loop),
                 **dict.fromkeys(effects.PLAYED, render_played),
                 **dict.fromkeys(effects.SYNTHESIZED, render_synthesized)}
    RENDERED.mkdir(exist_ok=True)
    with tempfile.TemporaryDirectory() as scratch:
        for name in names or renderers:
            renderers[name](name, RENDERED / f"{name}.ogg", pathlib.Path(scratch))


if __name__ == "__main__":
    main(sys.argv[1:])
