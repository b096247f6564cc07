"""The sounds of a paper theatre that is struck, torn and blown: one channel each, at full volume."""
import numpy

from band import RATE
from hall import spectrum_filter


def times(seconds):
    return numpy.arange(int(seconds * RATE)) / RATE


def noise(seconds, low, high, seed=1):
    """Noise between two frequencies."""
    sound = numpy.random.default_rng(seed).standard_normal(int(seconds * RATE))
    return level(spectrum_filter(sound, [(1, -90), (low / 2, -40), (low, 0), (high, 0), (high * 2, -40), (RATE, -90)]))


def level(sound):
    return sound / max(1e-9, numpy.abs(sound).max())


def fade(sound, attack, decay):
    """Fades in within `attack` seconds, and has lost 60 dB after another `decay` seconds."""
    time = numpy.arange(len(sound)) / RATE
    return sound * numpy.clip(time / max(attack, 1e-4), 0, 1) * 10 ** (-3 * numpy.maximum(0, time - attack) / decay)


def struck(hertz, decay, partials):
    """A body that rings. `partials` are (multiple of the frequency, loudness, duration relative to the lowest)."""
    time = times(min(3, decay * 1.1))
    return level(sum(loud * numpy.sin(2 * numpy.pi * hertz * ratio * time) * 10 ** (-3 * time / (decay * long))
                     for ratio, loud, long in partials if hertz * ratio < 18000))


def wood(hertz, decay=0.12):
    body = struck(hertz, decay, ((1, 1, 1), (2.57, 0.6, 0.6), (4.2, 0.35, 0.4), (6.6, 0.2, 0.25)))
    tap = fade(noise(0.02, 900, 7000, int(hertz)), 0.0005, 0.015)
    body[:len(tap)] += 0.5 * tap
    return level(body)


def metal(hertz, decay=0.5):
    return struck(hertz, decay, ((1, 1, 1), (2.76, 0.7, 0.7), (5.4, 0.45, 0.45), (8.93, 0.25, 0.3)))


def glass(hertz, decay=0.9):
    return struck(hertz, decay, ((1, 1, 1), (2.32, 0.35, 0.7), (4.25, 0.2, 0.5), (6.63, 0.1, 0.3)))


def thump(hertz=60, decay=0.3, fall=3.0):
    """Something big and soft lands. Its pitch falls to `hertz`."""
    time = times(decay)
    turns = hertz * time + hertz * (fall - 1) * (1 - numpy.exp(-35 * time)) / 35
    return fade(numpy.sin(2 * numpy.pi * turns), 0.002, decay)


def swoop(seconds, start, end, width=0.5, seed=1):
    """Moving air: noise whose middle frequency goes from `start` to `end`."""
    count, hop = int(seconds * RATE), 256
    chance, sound = numpy.random.default_rng(seed), numpy.zeros(int(seconds * RATE) + 4 * hop)
    window, hertz = numpy.hanning(4 * hop), numpy.maximum(1, numpy.fft.rfftfreq(4 * hop, 1 / RATE))
    for at in range(0, count, hop):
        middle = start * (end / start) ** (at / count)
        shape = numpy.exp(-(numpy.log2(hertz / middle) / width) ** 2)
        sound[at:at + 4 * hop] += window * numpy.fft.irfft(numpy.fft.rfft(chance.standard_normal(4 * hop)) * shape)
    return level(sound[:count]) * numpy.sin(numpy.pi * numpy.linspace(0, 1, count)) ** 0.7


def crumbs(seconds, count, low, high, decay=0.012, seed=1, late=1.0):
    """Many small cracks, like bent paper, a fire or sparks. With `late` above 1, most of them come early."""
    chance, sound = numpy.random.default_rng(seed), numpy.zeros(int((seconds + 0.1) * RATE))
    for at in chance.random(count) ** late:
        grain = fade(noise(0.03, low, high, int(chance.integers(1000))), 0.0003, decay) * chance.uniform(0.2, 1)
        start = int(at * seconds * RATE)
        sound[start:start + len(grain)] += grain[:len(sound) - start]
    return level(sound)


def paper(seconds=0.15, seed=1):
    """A sheet of paper that is turned."""
    body = fade(noise(seconds, 1800, 9000, seed), seconds * 0.3, seconds * 1.2)
    cracks = crumbs(seconds * 0.8, 9, 2500, 11000, 0.008, seed)
    body[:len(cracks)] += 1.2 * cracks[:len(body)]
    return level(body)


def drop(hertz=700, seconds=0.09, rise=1.9):
    """A drop of something wet."""
    time = times(seconds)
    return fade(numpy.sin(2 * numpy.pi * hertz * (time + (rise - 1) * time ** 2 / seconds / 2)), 0.003, seconds)


def splat(seconds=0.2, seed=1):
    body, wet = fade(noise(seconds, 250, 1600, seed), 0.004, seconds), drop(260, 0.07, 0.5)
    body[:len(wet)] += 0.6 * wet
    return level(body)


def creak(seconds=0.35, start=90, end=160):
    """Wood that gives way slowly: it sticks and slips, faster and faster."""
    sound, at, i = numpy.zeros(int((seconds + 0.1) * RATE)), 0.0, 0
    while at < seconds:
        click = wood(520 + 40 * (i % 3), 0.03) * (0.6 + 0.4 * (i % 2))
        place = int(at * RATE)
        sound[place:place + len(click)] += click[:len(sound) - place]
        at, i = at + 1 / (start + (end - start) * at / seconds), i + 1
    return level(sound)
