"""Animals whose call glides through several vowels."""
import numpy as np

from waves import RATE, curve, faded, times, voice


def after(*sounds):
    """Of (pause before it, sound)."""
    return np.concatenate([part for pause, sound in sounds for part in (np.zeros(round(pause * RATE)), sound)])


def grunt(seconds, hertz, seed):
    """Half a voice and half a snort: the palate flutters in the air drawn in. O turns into I, and the snout shuts."""
    pitch = curve(seconds, hertz, hertz * 1.35, hertz * 1.1)
    mouth = [(curve(seconds, 420, 460, 330), 160, 1), (curve(seconds, 820, 1250, 1750), 260, 0.55), (2700, 700, 0.16)]
    flutter = 1 + 0.5 * np.sin(2 * np.pi * 33 * times(seconds))
    return faded(voice(pitch, mouth, breath=0.16, roughness=0.07, seed=seed) * flutter, 0.025, 0.06)


def pig():
    return after((0, grunt(0.25, 118, 1)), (0.09, grunt(0.29, 132, 2)), (0.16, 0.7 * grunt(0.2, 98, 3)))


def cat():
    """M, I, A, O: the mouth opens wide and closes again, and the pitch makes an arch."""
    seconds = 0.82
    pitch = curve(seconds, 470, 610, 700, 690, 610, 500) * (1 + 0.008 * np.sin(2 * np.pi * 7 * times(seconds)))
    mouth = [(curve(seconds, 480, 700, 1250, 1300, 900, 600), 330, 1),
             (curve(seconds, 1500, 2700, 2300, 1900, 1400, 1100), 500, 0.6), (4300, 1400, 0.14)]
    loudness = curve(seconds, 0.25, 0.75, 1, 0.9, 0.6, 0.25)
    return faded(voice(pitch, mouth, breath=0.02, roughness=0.006) * loudness, 0.05, 0.16)


def hoot(seconds, hertz, trembling=0):
    """Nearly a flute."""
    flutter = np.sin(2 * np.pi * 11 * times(seconds))
    pitch = curve(seconds, hertz * 0.93, hertz, hertz, hertz * 0.95) * (1 + trembling * flutter)
    turns = 2 * np.pi * np.cumsum(pitch) / RATE
    tone = np.sin(turns) + 0.08 * np.sin(2 * turns) + 0.03 * np.sin(3 * turns)
    return faded(tone * (1 - 12 * trembling * (1 + flutter)), 0.09, 0.16)


def owl(hertz):
    """A long hoot, a wait, a short one, and the long one that trembles."""
    return after((0, hoot(0.75, hertz)), (1.9, 0.6 * hoot(0.16, hertz * 0.96)), (0.22, hoot(1.25, hertz, 0.02)))


# Each with the level of its peak in decibels.
CALLS = {"pig": (-8, pig), "cat": (-18, cat)}
