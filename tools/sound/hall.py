"""The small hall around the band: seats, echoes, loops, loudness, files."""
import re
import subprocess

import numpy

from band import RATE


def spectrum_filter(sound, gains):
    """Filters a sound. `gains` are (hertz, dB), interpolated linearly on a scale of octaves."""
    hertz = numpy.fft.rfftfreq(len(sound), 1 / RATE)
    places, levels = zip(*gains)
    level = numpy.interp(numpy.log2(hertz + 1), numpy.log2(places), levels)
    return numpy.fft.irfft(numpy.fft.rfft(sound) * 10 ** (level / 20), len(sound))


def echoes():
    """Returns the hall's impulse response: a few early reflections, then a short, soft tail that gets darker."""
    count, chance = int(1.3 * RATE), numpy.random.default_rng(7)
    time = numpy.arange(count) / RATE
    sides = []
    for side in range(2):
        tail = numpy.zeros(count)
        for low, high, decay in ((180, 700, 1.05), (700, 2500, 0.85), (2500, 7000, 0.5)):
            band = [(1, -90), (low * 0.7, -60), (low, 0), (high, 0), (high * 1.4, -60), (RATE, -90)]
            tail += spectrum_filter(chance.standard_normal(count), band) * 10 ** (-3 * time / decay)
        tail *= numpy.clip((time - 0.018) / 0.03, 0, 1)
        tail /= numpy.sqrt((tail ** 2).sum())
        for at, level in ((0.0113, 0.35), (0.0171, -0.28), (0.0237, 0.24), (0.0311, 0.17)):
            tail[int((at + 0.0017 * side) * RATE)] += level
        sides.append(tail)
    return sides


def convolve(sound, answer):
    size = -(-(len(sound) + len(answer)) // 2 ** 14) * 2 ** 14
    return numpy.fft.irfft(numpy.fft.rfft(sound, size) * numpy.fft.rfft(answer, size), size)[:len(sound)]


def place(sound, seat):
    """Returns a sound in stereo. A player at the side is louder in the near ear, and reaches it a moment earlier."""
    angle = (seat * 0.8 + 1) * numpy.pi / 4
    late = int(abs(seat) * 0.0003 * RATE)
    left, right = sound * numpy.cos(angle), sound * numpy.sin(angle)
    far = numpy.concatenate((numpy.zeros(late), (left if seat > 0 else right)[:len(sound) - late]))
    return numpy.stack((far, right) if seat > 0 else (left, far))


def mix(parts):
    """Mixes all players. `parts` are (sound in one channel, dB, seat, distance)."""
    length = max(len(sound) for sound, *_ in parts)
    dry, far = numpy.zeros((2, length)), numpy.zeros((2, length))
    for sound, gain, seat, distance in parts:
        both = place(numpy.pad(sound, (0, length - len(sound))) * 10 ** (gain / 20), seat)
        dry += both * (1 - 0.4 * distance)
        far += (0.7 * both + 0.3 * both[::-1]) * distance
    both = dry + numpy.stack([convolve(side, answer) for side, answer in zip(far, echoes())])
    return numpy.stack([spectrum_filter(side, [(1, -60), (30, -30), (50, 0), (RATE, 0)]) for side in both])


def fold(sound, count):
    """Returns a loop of `count` samples. What still sounds at its end continues over its beginning."""
    loop = sound[:, :count].copy()
    rest = sound[:, count:]
    loop[:, :rest.shape[1]] += rest[:, :count]
    return loop


def cut(sound, quiet=0.004, seconds=0.05):
    """Ends the sound without a click, soon after it has become quiet."""
    heard = numpy.nonzero(numpy.abs(sound).max(axis=0) > quiet)[0]
    ending = int(seconds * RATE)
    sound = sound[:, :heard[-1] + ending].copy()
    ending = min(sound.shape[1], ending)
    sound[:, -ending:] *= numpy.linspace(1, 0, ending)
    return sound


def loudness(sound):
    """Returns the perceived loudness, in LUFS."""
    measure = ['ffmpeg', '-hide_banner', '-f', 'f32le', '-ar', str(RATE), '-ac', '2', '-i', '-',
               '-af', 'ebur128=framelog=verbose', '-f', 'null', '-']
    said = subprocess.run(measure, input=sound.T.astype('<f4').tobytes(), capture_output=True, check=True).stderr.decode()
    return float(re.findall(r'I:\s+(-?[\d.]+|-inf) LUFS', said)[-1])


def limit(sound, highest):
    """Turns down the few moments that are too loud, with soft transitions around them."""
    length, step = sound.shape[1], 128
    peaks = numpy.abs(sound).max(axis=0)
    if peaks.max() <= highest:
        return sound
    peaks = numpy.pad(peaks, (0, -length % step)).reshape(-1, step).max(axis=1)
    over = numpy.maximum(1, peaks / highest)
    for _ in range(2):  # also the neighbours, so that the volume is already down when a peak comes
        over = numpy.max([over, numpy.roll(over, 1), numpy.roll(over, -1)], axis=0)
    return sound / numpy.interp(numpy.arange(length), (numpy.arange(len(over)) + 0.5) * step, over)


def finish(sound, wanted, highest=-2.7):
    for _ in range(2):
        sound = limit(sound * 10 ** ((wanted - loudness(sound)) / 20), 10 ** (highest / 20))
    return sound


def loudest_moment(sound, wanted, highest=-3):
    """Sets the level of sounds that are too short for loudness(): the loudest twentieth of a second, weighted like
    human hearing, gets `wanted` dB."""
    ear = spectrum_filter(sound[0], [(1, -40), (60, -8), (200, 0), (1000, 0), (2500, 4), (RATE, 4)])
    size = int(0.05 * RATE)
    power = numpy.convolve(ear ** 2, numpy.ones(size) / size, 'valid').max()
    return limit(sound * 10 ** (wanted / 20) / numpy.sqrt(power), 10 ** (highest / 20))


def save(sound, file, quality):
    """Saves the sound with as many channels as it has."""
    file.parent.mkdir(parents=True, exist_ok=True)
    encode = ['oggenc', '-Q', '-r', '-B', '16', '-C', str(len(sound)), '-R', str(RATE), '-q', str(quality), '-s', '1', '-o', file, '-']
    subprocess.run(encode, input=(numpy.clip(sound.T, -1, 1) * 32767).round().astype('<i2').tobytes(), check=True)
