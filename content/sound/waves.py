"""Draws sounds sample by sample, for what no instrument plays."""
import numpy as np

RATE = 44100


def times(seconds):
    return np.arange(round(seconds * RATE)) / RATE


def curve(seconds, *heights):
    """A smooth line through these heights, which are evenly spread over the time."""
    place = np.linspace(0, len(heights) - 1, round(seconds * RATE))
    left = np.minimum(place.astype(int), len(heights) - 2)
    share = place - left
    heights = np.array(heights, float)
    return heights[left] + (heights[left + 1] - heights[left]) * share * share * (3 - 2 * share)


def faded(sound, rise, fall):
    """Ends have to be silent, or they click."""
    place = np.arange(len(sound)) / RATE
    return sound * np.sin(np.pi / 2 * np.clip(np.minimum(place / rise, place[::-1] / fall), 0, 1)) ** 2


def filtered(sound, gain):
    """`gain` tells for frequencies in hertz how much of each stays. The sound is taken for a ring."""
    spectrum = np.fft.rfft(sound, axis=0)
    gains = gain(np.fft.rfftfreq(len(sound), 1 / RATE) + 1e-9)
    return np.fft.irfft(spectrum * (gains if sound.ndim == 1 else gains[:, None]), len(sound), axis=0)


def between(low, high):
    return lambda hertz: 1 / np.sqrt((1 + (low / hertz) ** 4) * (1 + (hertz / high) ** 4))


def resonances(*peaks):
    """Of (hertz, width, level). In a throat they make the vowel, and in a plank the wood."""
    return lambda hertz: sum(level / (1 + ((hertz - middle) / (width / 2)) ** 2) for middle, width, level in peaks)


def voice(pitch, mouth, breath=0, roughness=0, seed=1):
    """A tone whose `pitch` is a curve in hertz. Its overtones, and as much `breath`, are raised where the resonances of
    the `mouth` are, which may be curves too. `roughness` lets the pitch tremble."""
    random = np.random.default_rng(seed)
    seconds = len(pitch) / RATE
    pitch = pitch * (1 + roughness * curve(seconds, *random.uniform(-1, 1, max(2, round(seconds * 90)))))
    turns = 2 * np.pi * np.cumsum(pitch) / RATE
    gain = resonances(*mouth)
    sound = np.zeros(len(pitch))
    for overtone in range(1, int(9000 / pitch.min())):
        hertz = overtone * pitch
        sound += gain(hertz) * (hertz < 12000) * np.sin(overtone * turns) / overtone ** 0.5
    for hertz in random.uniform(150, 7000, 250 if breath else 0):
        sound += breath * gain(hertz) * np.sin(2 * np.pi * hertz * times(seconds)[:len(sound)] + random.uniform(0, 2 * np.pi))
    return sound


class Ring:
    """A loop: what runs over its end sounds on at its beginning, so nothing tells where they meet."""

    def __init__(self, seconds, seed=1):
        self.seconds = seconds
        self.random = np.random.default_rng(seed)
        self.samples = np.zeros((round(seconds * RATE), 2))

    def noise(self, gain):
        noise = filtered(self.random.standard_normal(self.samples.shape), gain)
        return noise / noise.std()

    def wander(self, hills, low=0, high=1):
        """A line that goes up and down about so many times, never twice alike."""
        hertz = np.fft.rfftfreq(len(self.samples), 1 / RATE) * self.seconds
        spectrum = np.fft.rfft(self.random.standard_normal(len(self.samples))) * ((hertz > 0) & (hertz <= hills))
        line = np.fft.irfft(spectrum, len(self.samples))
        return (low + (high - low) * (line - line.min()) / np.ptp(line))[:, None]

    def put(self, sound, at, side=0):
        """`side` goes from -1, left, to 1."""
        angle = (side + 1) * np.pi / 4
        places = (round(at * RATE) + np.arange(len(sound))) % len(self.samples)
        np.add.at(self.samples, places, sound[:, None] * (np.cos(angle), np.sin(angle)))

    def echo(self, seconds, level):
        """The air between here and there."""
        tail = self.random.standard_normal(self.samples.shape) * np.exp(-6.9 * times(self.seconds) / seconds)[:, None]
        tail = filtered(tail, between(150, 2500))
        tail /= np.sqrt((tail ** 2).sum(axis=0))
        wet = np.fft.irfft(np.fft.rfft(self.samples, axis=0) * np.fft.rfft(tail, axis=0), len(tail), axis=0)
        self.samples += level * wet
