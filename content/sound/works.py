"""What is heard of the works: their loops, each as long as many rounds of its picture, no two of them alike, and how they
begin and end."""
import numpy as np

from voices import owl
from waves import RATE, Ring, between, curve, faded, filtered, resonances, times

SAW_HERTZ = 392


def thump(hertz, seconds=0.3):
    """Something heavy comes down softly on wood."""
    time = times(seconds)
    falling = 2 * np.pi * hertz * (time - 0.02 * np.exp(-time * 40))
    sound = np.sin(falling) * np.exp(-time * 14) + 0.35 * np.sin(2.7 * falling) * np.exp(-time * 28)
    return faded(sound, 0.004, 0.05)


def creak(random, seconds, hertz):
    """Wood that sticks and slips, some sixty times a second, and rings each time."""
    pulses = np.zeros(round(seconds * RATE))
    rate = curve(seconds, *random.uniform(38, 85, 5))
    pulses[np.nonzero(np.diff(np.floor(np.cumsum(rate) / RATE)))[0]] = 1
    wood = resonances((hertz, 160, 1), (hertz * 1.62, 240, 0.6), (hertz * 2.7, 400, 0.3))
    sound = faded(filtered(pulses, wood) * curve(seconds, 0, 1, 0.5, 0.9, 0), 0.02, 0.05)
    return sound / np.abs(sound).max()


def drop(random, hertz):
    """A bubble closes under a falling drop, and its tone rises as it shrinks."""
    seconds = 30 / hertz + 0.03
    time = times(seconds)
    return faded(np.sin(2 * np.pi * hertz * (time + 2.2 * time ** 2)) * np.exp(-time * hertz / 9), 0.001, 0.01)


def splash(random, size):
    """A fish turns at the surface: a rush of spray, then drops that fall back."""
    seconds = 0.35 + 0.45 * size
    spray = filtered(random.standard_normal(round(seconds * RATE)), between(500 - 200 * size, 2600))
    sound = np.zeros(round((seconds + 0.5) * RATE))
    sound[:len(spray)] = faded(spray * np.exp(-7 * times(seconds)), 0.03, 0.1) * size
    for _ in range(round(4 + 9 * size)):
        bubble = drop(random, random.uniform(420, 1500)) * random.uniform(0.2, 0.7)
        start = round(random.triangular(0, 0.12, seconds) * RATE)
        sound[start:start + len(bubble)] += bubble[:len(sound) - start]
    return sound


def whirr(pitch):
    """The teeth of a saw in the air."""
    turns = 2 * np.pi * np.cumsum(pitch) / RATE
    return sum(np.sin(overtone * turns + overtone) / overtone ** 1.3 for overtone in (1, 2, 3, 4, 6))


def sawmill():
    """A log comes every 3.6 seconds. The blade sings deeper while it bites."""
    ring = Ring(36)
    bite = np.zeros(len(ring.samples))
    for log in range(10):
        seconds = ring.random.uniform(2.3, 2.9)
        start = round((log * 3.6 + 0.35) * RATE)
        strength = ring.random.uniform(0.65, 1)
        bite[start:start + round(seconds * RATE)] = strength * curve(seconds, 0, 0.9, 1, 0.85, 0.95, 0.9, 0)
    pitch = SAW_HERTZ * (1 - 0.11 * bite + 0.006 * ring.wander(60)[:, 0])
    pitch *= round(pitch.sum() / RATE) * RATE / pitch.sum()
    bite = bite[:, None]
    grain = 1 + 0.35 * np.sin(2 * np.pi * 25 * times(36))[:, None]
    ring.samples += (0.16 + 0.1 * bite) * whirr(pitch)[:, None]
    ring.samples += 0.07 * ring.noise(between(500, 2500))
    ring.samples += bite * grain * ring.wander(150, 0.6, 1) * 0.3 * ring.noise(between(700, 2200))
    return ring.samples


def power_plant():
    """A hum with its overtones, the air of the fan, and a fire that never burns quite evenly."""
    ring = Ring(36)
    time = times(36)[:, None]
    for hertz, level in ((98, 1), (147, 0.35), (196, 0.6), (294, 0.3), (392, 0.18), (588, 0.05)):
        # The two ears hear it a little apart, and so it floats.
        apart = np.array([0, 1 / 12])
        ring.samples += level * ring.wander(14, 0.55, 1) * np.sin(2 * np.pi * (hertz + apart) * time)
    ring.samples += ring.wander(20, 0.5, 1) * (1 + 0.25 * np.sin(2 * np.pi / 1.2 * time)) * 0.4 * ring.noise(between(250, 900))
    ring.samples += ring.wander(90, 0.1, 0.5) * 0.5 * ring.noise(between(60, 350))
    return ring.samples


def oil_derrick():
    """Each 3.2 seconds the beam nods once: it creaks at the top, and below the rod thumps and the oil gulps."""
    ring = Ring(32)
    engine = 0.5 + 0.5 * np.sin(2 * np.pi * 5 * times(32))[:, None] ** 3
    ring.samples += (0.35 + engine) * 0.09 * ring.noise(between(90, 420))
    for nod in range(10):
        start, random = nod * 3.2, ring.random
        if random.random() < 0.8:
            ring.put(creak(random, random.uniform(0.5, 0.9), random.uniform(520, 680)) * random.uniform(0.35, 0.8),
                     start + random.uniform(0.5, 0.75), 0.2)
        ring.put(thump(random.uniform(105, 120)) * random.uniform(0.7, 1), start + 2.3, -0.15)
        for gulp in range(random.integers(2, 5)):
            ring.put(drop(random, random.uniform(240, 420)) * 0.35, start + 2.45 + gulp * random.uniform(0.11, 0.16), -0.3)
    ring.echo(0.4, 0.25)
    return ring.samples


def fish_farm():
    """Water laps at the planks. Now and then a fish turns, here and there."""
    ring = Ring(40)
    ring.samples += ring.wander(26, 0.15, 1) * 0.16 * ring.noise(between(250, 900))
    ring.samples += ring.wander(34, 0, 1) ** 2 * 0.08 * ring.noise(between(900, 2600))
    for start in np.arange(0, 40, 0.8) + ring.random.uniform(0, 0.7, 50):
        ring.put(drop(ring.random, ring.random.uniform(500, 1300)) * ring.random.uniform(0.05, 0.22), start,
                 ring.random.uniform(-0.8, 0.8))
    for start in (3.1, 9.4, 13.2, 20.6, 28.3, 31.0, 36.7):
        ring.put(splash(ring.random, ring.random.uniform(0.3, 1)), start, ring.random.uniform(-0.7, 0.7))
    ring.echo(0.3, 0.15)
    return ring.samples


def wagon():
    """Wheels on a dirt road, and the ox before them."""
    ring = Ring(16)
    ring.samples += ring.wander(70, 0.3, 1) * 0.2 * ring.noise(between(110, 600))
    for step in range(20):
        ring.put(thump(ring.random.uniform(170, 210), 0.2) * ring.random.uniform(0.5, 0.8), step * 0.8, -0.2)
        ring.put(thump(ring.random.uniform(150, 180), 0.2) * ring.random.uniform(0.3, 0.6), step * 0.8 + 0.31, 0.2)
    for start in (1.2, 4.9, 7.3, 11.8, 14.1):
        ring.put(creak(ring.random, ring.random.uniform(0.3, 0.6), ring.random.uniform(650, 900)) * 0.3, start, 0.3)
    ring.echo(0.3, 0.15)
    return ring.samples


def night():
    """Wind that finds a chimney, crickets far away, and two owls that answer each other."""
    ring = Ring(72)
    for start, hertz, level, side in ((6, 780, 0.35, -0.6), (15.5, 690, 0.16, 0.7), (38, 780, 0.3, -0.5), (58, 690, 0.18, 0.8)):
        ring.put(owl(hertz) * level, start, side)
    ring.echo(2.2, 0.6)
    ring.samples += ring.wander(16, 0.25, 1) * 0.1 * ring.noise(between(120, 500))
    howl = ring.wander(22)
    for place, hertz in enumerate(np.geomspace(330, 700, 7)):
        ring.samples += np.exp(-((howl * 6 - place) / 0.8) ** 2) * 0.12 * howl * ring.noise(resonances((hertz, hertz / 9, 1)))
    chirp = np.clip(np.sin(2 * np.pi * 1.5 * times(72)), 0, 1)[:, None] ** 2 * np.sin(2 * np.pi * 30 * times(72))[:, None] ** 2
    ring.samples += chirp * ring.wander(9, 0, 1) * 0.012 * np.sin(2 * np.pi * 2350 * times(72))[:, None]
    return ring.samples


def saw(*speeds):
    seconds = 0.3 * len(speeds)
    pitch = SAW_HERTZ * curve(seconds, *speeds)
    air = filtered(np.random.default_rng(1).standard_normal(len(pitch)), between(500, 2500)) * 0.4
    return faded((whirr(pitch) + air) * curve(seconds, *speeds), 0.03, 0.12)


def pump():
    random = np.random.default_rng(4)
    sound = np.zeros(round(1.3 * RATE))
    for start, part in ((0, creak(random, 0.55, 600) * 0.8), (0.6, thump(120)), (0.78, drop(random, 300) * 0.4),
                        (0.92, drop(random, 380) * 0.4)):
        sound[round(start * RATE):][:len(part)] += part
    return sound


def turbine():
    seconds = 1.4
    turns = 2 * np.pi * np.cumsum(curve(seconds, 49, 120, 180, 196, 196)) / RATE
    air = filtered(np.random.default_rng(1).standard_normal(len(turns)), between(250, 1200)) * 0.6
    hum = sum(np.sin(overtone * turns) / overtone for overtone in (1, 1.5, 2, 3))
    return faded((hum + air) * curve(seconds, 0.2, 0.7, 1, 0.8, 0.3), 0.05, 0.5)


# Each with the level of its peak in decibels.
EFFECTS = {
    "saw_starts": (-16, lambda: saw(0.2, 0.7, 1)),
    "saw_stops": (-16, lambda: saw(1, 0.8, 0.45, 0.15)),
    "pump": (-9, pump),
    "turbine": (-13, turbine),
    "fish": (-12, lambda: splash(np.random.default_rng(2), 0.7)),
}
