#!/usr/bin/python3
"""Plays music.py, effects.py, ambients.py, works.py and voices.py into rendered/NAME.ogg.

    render.py [NAME ...]

Only needed after the notes have changed: the results are part of the repository. It takes Debian's
fluidsynth, musescore-general-soundfont-small, python3-numpy, sox and libsox-fmt-all.
"""
import pathlib
import subprocess
import sys
import tempfile

import numpy

import ambients
import effects
import midi
import music
import voices
import waves
import works

RENDERED = pathlib.Path(__file__).resolve().parent / "rendered"
SOUND_FONT = "/usr/share/sounds/sf3/MuseScore_General.sf3"
SEAM_SECONDS = 0.05
DRAWN = {**voices.CALLS, **works.EFFECTS}
# What is left of an attack would click if it began at once.
TRIM_SILENCE = "silence 1 0.001 0.3% fade q 0.002 reverse silence 1 0.01 0.3% fade t 0.04 reverse".split()


def run(*command):
    subprocess.run([str(word) for word in command], check=True, stdout=subprocess.DEVNULL)


def save(samples, target, peak):
    """What `waves` has drawn, as a file."""
    channels = 1 if samples.ndim == 1 else samples.shape[1]
    command = f"sox -t f32 -r {waves.RATE} -c {channels} - -C 4 {target} gain -n {peak}"
    subprocess.run(command.split(), input=(samples / abs(samples).max()).astype("f4").tobytes(), check=True)


def perform(notes, beats_per_minute, scratch):
    score, recording = scratch / "score.mid", scratch / "recording.wav"
    score.write_bytes(midi.encode(notes, beats_per_minute))
    run("fluidsynth", "-ni", "-g", 0.8, "-r", waves.RATE, "-F", recording, SOUND_FONT, score)
    return recording


def twice(notes, beats):
    return notes + [note._replace(beat=note.beat + beats) for note in notes]


def cut_loop(recording, seconds, peak, target, scratch):
    """Keeps the second of two passes, whose start holds the echo of the end."""
    # The very end blends into what came just before the start, so the seam does not click.
    body, seam = scratch / "body.wav", scratch / "seam.wav"
    lead = seconds - SEAM_SECONDS
    run("sox", recording, body, "trim", seconds, seconds, "fade", "t", 0, seconds, SEAM_SECONDS)
    run("sox", recording, seam, "trim", lead, SEAM_SECONDS, "fade", "t", SEAM_SECONDS, "pad", lead)
    run("sox", "-m", "-v", 1, body, "-v", 1, seam, "-C", 3, target, "gain", "-n", peak)


def render_loop(name, target, scratch):
    loop = music.LOOPS[name]()
    recording = perform(twice(loop.notes, loop.beats), loop.beats_per_minute, scratch)
    cut_loop(recording, loop.beats * 60 / loop.beats_per_minute, -4, target, scratch)


def render_ambient(name, target, scratch):
    loop = ambients.LOOPS[name]
    bed, notes, both = scratch / "bed.wav", scratch / "notes.wav", scratch / "both.wav"
    # At another rate than the game's own, the seam would tick: each end is resampled as if silence followed.
    if callable(loop.bed):
        save(numpy.tile(loop.bed(), (2, 1)), bed, loop.bed_peak)
    else:
        run("sox", "-R", "-n", "-r", waves.RATE, "-c", 2, bed, "synth", 2 * loop.seconds, *loop.bed.split(),
            "gain", "-n", loop.bed_peak)
    if not loop.notes:
        return cut_loop(bed, loop.seconds, loop.bed_peak, target, scratch)
    recording = perform(twice(loop.notes, loop.seconds), ambients.BEATS_PER_MINUTE, scratch)
    run("sox", recording, notes, "gain", "-n", loop.notes_peak)
    run("sox", "-m", "-v", 1, bed, "-v", 1, notes, both)
    cut_loop(both, loop.seconds, loop.notes_peak, target, scratch)


def render_played(name, target, scratch):
    peak, notes = effects.PLAYED[name]
    recording = perform(notes, effects.BEATS_PER_MINUTE, scratch)
    run("sox", recording, "-C", 4, target, *TRIM_SILENCE, "gain", "-n", peak)


def render_synthesized(name, target, _scratch):
    peak, chain = effects.SYNTHESIZED[name]
    run("sox", "-n", "-r", waves.RATE, "-c", 1, "-C", 4, target, *chain.split(), "gain", "-n", peak)


def render_drawn(name, target, _scratch):
    peak, draw = DRAWN[name]
    save(draw(), target, peak)


def main(names):
    renderers = {**dict.fromkeys(music.LOOPS, render_loop),
                 **dict.fromkeys(ambients.LOOPS, render_ambient),
                 **dict.fromkeys(effects.PLAYED, render_played),
                 **dict.fromkeys(effects.SYNTHESIZED, render_synthesized),
                 **dict.fromkeys(DRAWN, render_drawn)}
    RENDERED.mkdir(exist_ok=True)
    with tempfile.TemporaryDirectory() as scratch:
        for name in names or renderers:
            renderers[name](name, RENDERED / f"{name}.ogg", pathlib.Path(scratch))


if __name__ == "__main__":
    main(sys.argv[1:])
