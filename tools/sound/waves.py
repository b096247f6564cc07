"""Waves as lists of numbers, and the sheet that they are laid on."""
import array
import math
import pathlib
import random
import subprocess
import tempfile
import wave
from functools import lru_cache

RATE = 32000


def frequency(pitch):
    """Of a pitch counted in half tones, 69 being the a' at 440."""
    return 440 * 2 ** ((pitch - 69) / 12)


def shaped(seconds, attack, sample):
    """A wave of sample(time), that comes within the attack and has a clean end."""
    count, end = int(seconds * RATE), 0.03
    return [sample(i / RATE) * min(1, i / RATE / attack, (count - i) / RATE / end) for i in range(count)]


def partials(hertz, parts):
    """Sums tones: (times the frequency, loudness, how fast it dies away)."""
    parts = [(2 * math.pi * hertz * times, loudness, decay) for times, loudness, decay in parts]
    return lambda t: sum(loudness * math.exp(-decay * t) * math.sin(turn * t) for turn, loudness, decay in parts)


@lru_cache(None)
def music_box(pitch, seconds=1.8):
    return shaped(seconds, 0.003, partials(frequency(pitch), [(1, 1, 2.4), (2, 0.3, 4), (3.01, 0.16, 6), (5.4, 0.05, 12)]))


@lru_cache(None)
def strings(pitch, seconds):
    voices = [(1, 0.5, 0), (1.003, 0.5, 0), (2, 0.2, 0), (3, 0.07, 0)]
    return shaped(seconds, 0.35, partials(frequency(pitch), voices))


@lru_cache(None)
def bass(pitch, seconds=0.9):
    return shaped(seconds, 0.008, partials(frequency(pitch), [(1, 1, 2.2), (2, 0.35, 4), (3, 0.1, 8)]))


@lru_cache(None)
def drum(low=48, high=110, decay=9, seconds=0.4):
    """A skin that was struck: its tone falls."""
    fall = 28
    def sample(t):
        turns = low * t + high * (1 - math.exp(-fall * t)) / fall
        return math.sin(2 * math.pi * turns) * math.exp(-decay * t)
    return shaped(seconds, 0.002, sample)


@lru_cache(None)
def rustle(decay=30, softness=0.5, seconds=0.25, attack=0.002, seed=1):
    """Paper and wood: noise, of which `softness` takes the sharpness away."""
    noise, last = random.Random(seed), [0.0]
    def sample(t):
        last[0] += (noise.uniform(-1, 1) - last[0]) * (1 - softness)
        return last[0] * math.exp(-decay * t)
    return shaped(seconds, attack, sample)


class Sheet:
    """Sound of a fixed length. On one that loops, what does not fit any more begins it again."""

    def __init__(self, seconds, loops=False):
        self.samples = [0.0] * int(seconds * RATE)
        self.loops = loops

    def lay(self, sound, at, loudness=1.0):
        start, length = round(at * RATE), len(self.samples)
        for i, value in enumerate(sound if self.loops else sound[:max(0, length - start)], start):
            self.samples[i % length] += value * loudness

    def echo(self, seconds=0.23, loudness=0.22):
        dry = list(self.samples)
        self.lay(dry, seconds, loudness)
        self.lay(dry, seconds * 2, loudness * loudness * 2)
        return self

    def fade(self, seconds=0.15):
        """A sound that is cut off while it rings ends in a click."""
        count = min(int(seconds * RATE), len(self.samples) // 2)
        for i in range(count):
            self.samples[-1 - i] *= i / count
        return self

    def save(self, file, peak=0.6):
        factor = peak * 32767 / max(1e-9, max(map(abs, self.samples)))
        file.parent.mkdir(parents=True, exist_ok=True)
        with tempfile.TemporaryDirectory() as folder:
            raw = pathlib.Path(folder) / 'sound.wav'
            with wave.open(str(raw), 'wb') as out:
                out.setparams((1, 2, RATE, 0, 'NONE', ''))
                out.writeframes(array.array('h', (int(value * factor) for value in self.samples)).tobytes())
            subprocess.run(['oggenc', '-Q', '-q', '-1', '-s', '1', '-o', str(file), str(raw)], check=True)
