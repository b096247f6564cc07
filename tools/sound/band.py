"""The band: its players, where they sit, and how they play what is written in a score."""
import dataclasses
import pathlib
import random
import struct
import subprocess
import tempfile

import numpy

RATE = 44100
BANK = '/usr/share/sounds/sf3/MuseScore_General.sf3'  # from the package musescore-general-soundfont
TICKS = 2000  # MIDI ticks per second
DRUMS = 128  # the bank in which every key is a different drum


@dataclasses.dataclass
class Player:
    bank: int
    program: int
    gain: float  # in dB
    seat: float  # from -1 (left) to 1 (right)
    distance: float  # how much of the hall's echo is heard
    low: int = 0
    high: int = 127
    holds: bool = False  # can hold notes, which then swell
    keys: dict = None  # for drums: the key that is struck for each note name

    @property
    def is_drum(self):
        return self.keys is not None


BAND = {
    'music-box': Player(0, 10, 12, 0.1, 0.30, 60, 103),
    'glockenspiel': Player(0, 9, 1, 0.45, 0.40, 72, 108),
    'celesta': Player(0, 8, 0, 0.3, 0.35, 60, 108),
    'clarinet': Player(0, 71, 2, -0.25, 0.25, 50, 91, True),
    'violin': Player(0, 40, 3, -0.5, 0.30, 55, 98, True),
    'viola': Player(0, 41, 0, -0.35, 0.30, 48, 84, True),
    'plucked': Player(0, 45, 9, -0.45, 0.25, 48, 91),
    'accordion': Player(8, 21, 2, 0.35, 0.20, 53, 89, True),
    'bassoon': Player(0, 70, -2, 0.2, 0.25, 34, 72, True),
    'tuba': Player(0, 58, -7, 0.3, 0.25, 28, 60, True),
    'double-bass': Player(0, 32, -2, 0.0, 0.10, 28, 60),
    'bowed-bass': Player(0, 43, 0, 0.0, 0.20, 28, 60, True),
    'side-drum': Player(DRUMS, 48, -4, 0.15, 0.30, keys={'B': 38, 'c': 40}),
    'brushes': Player(DRUMS, 40, -1, 0.15, 0.15, keys={'B': 38, 'c': 39, 'A': 40}),
    'bass-drum': Player(8, 116, -1, 0.05, 0.30, keys={'F': 48}),
    'woodblock': Player(DRUMS, 0, 0, 0.5, 0.25, keys={'B': 77, 'c': 76}),
    'triangle': Player(DRUMS, 0, -9, -0.55, 0.35, keys={'B': 81, 'c': 80}),
    'cymbal': Player(DRUMS, 48, -8, -0.2, 0.35, keys={'B': 49, 'c': 57}),
}


def perform(score, name):
    """Returns what one player does, as (second, MIDI message). The timing is slightly uneven, but the same for each
    run."""
    player, chance, events = BAND[name], random.Random(f'{score.name} {name}'), []
    middle = sum(note.pitches[-1] for note in score.voices[name]) / len(score.voices[name])

    def strike(*note):
        events.extend(stroke(*note))

    for note in score.voices[name]:
        start, end = score.seconds(note.start), score.seconds(note.start + note.length)
        length = end - start
        beat = note.start % score.bar
        accent = 5 if beat == 0 else 0 if beat.denominator == 1 else -5
        loudness = note.loudness + accent + (14 if note.stress == 'L' else 0) + chance.gauss(0, 2.5)
        start += chance.gauss(0, 0.005)
        if player.is_drum:
            for letter in note.names:
                if note.stress == 'T':
                    roll(strike, start, length, player.keys[letter], loudness, chance)
                else:
                    strike(start, start + 0.3, player.keys[letter], loudness)
            continue
        loudness += max(-6, min(6, 0.5 * (note.pitches[-1] - middle)))  # a melody gets louder as it rises
        for i, pitch in enumerate(note.grace):
            strike(start - 0.07 * (len(note.grace) - i), start - 0.07 * (len(note.grace) - i - 1), pitch, loudness - 12)
        sounding = length + 0.025 if note.slurred else max(0.6 * length, length - 0.07)
        if note.stress == '.':
            sounding = min(0.5 * length, 0.16)
        if note.stress == 'T':
            shake(strike, start, length, note.pitches[0], loudness, chance)
            continue
        for i, pitch in enumerate(sorted(note.pitches)):
            strike(start + (0 if player.holds else 0.006 * i), start + sounding, pitch, loudness)
        if player.holds:
            events.extend(swell(start, length))
    return events


def stroke(at, until, pitch, loudness):
    """One note."""
    at = max(0.0, at)
    return [(at, 2, bytes((0x90, pitch, max(1, min(127, round(loudness)))))), (max(at + 0.03, until), 0, bytes((0x80, pitch, 0)))]


def swell(start, length):
    """A long note gets louder and softer again; a short one keeps its loudness."""
    depth = 26 if length > 0.9 else 0
    for i in range(13):
        part = i / 12
        level = 112 - depth * (1 - part / 0.35 if part < 0.35 else 0.8 * (part - 0.35) / 0.65)
        yield start + part * length * 0.98, 1, bytes((0xB0, 11, round(level)))
        if not depth:
            break


def roll(strike, start, length, key, loudness, chance):
    """Strokes that get louder towards the end."""
    count = max(2, round(length * 17))
    for i in range(count):
        at = start + length * i / count
        strike(at + chance.gauss(0, 0.003), at + 0.2, key, loudness - 30 + 24 * i / count + 5 * (i % 2))


def shake(strike, start, length, pitch, loudness, chance):
    """A trill with the note two half steps above."""
    count = max(3, round(length * 11) | 1)
    for i in range(count):
        at = start + length * i / count
        strike(at, at + length / count + 0.01, pitch + 2 * (i % 2), loudness - 3 * (i > 0) + chance.gauss(0, 2))


def midi(turns):
    """Returns a MIDI file in real time. `turns` are (second, player, events)."""
    track, last = bytearray(), 0
    for begin, player, events in turns:
        channel = 9 if player.bank == DRUMS else 0
        ready = [(0, -2, bytes((0xB0, 0, player.bank % DRUMS))), (0, -1, bytes((0xC0, player.program))), (0, 0, bytes((0xB0, 11, 112)))]
        for time, _, message in ready + sorted(events):
            now = max(last, round((begin + time) * TICKS))  # the first note may start a little early
            track += distance(now - last) + bytes((message[0] | channel,)) + message[1:]
            last = now
    track += distance(0) + b'\xff\x2f\x00'
    tempo = b'\x00\xff\x51\x03' + (1000000).to_bytes(3, 'big')
    return b'MThd' + struct.pack('>IHHH', 6, 0, 1, TICKS) + b'MTrk' + struct.pack('>I', len(tempo) + len(track)) + tempo + track


def distance(ticks):
    digits = [ticks & 127]
    while ticks := ticks >> 7:
        digits.insert(0, ticks & 127 | 128)
    return bytes(digits)


def sounds(parts, seconds):
    """Returns the sound of each player alone, in one channel. They are rendered one after another in a single run,
    because the sound bank takes long to open."""
    with tempfile.TemporaryDirectory() as folder:
        notes, out = pathlib.Path(folder) / 'notes.mid', pathlib.Path(folder) / 'sound.raw'
        notes.write_bytes(midi([(i * seconds, player, events) for i, (player, events) in enumerate(parts)]))
        subprocess.run(['fluidsynth', '-niq', '-R', '0', '-C', '0', '-g', '0.5', '-r', str(RATE), '-T', 'raw', '-O', 'float',
                        '-o', 'synth.dynamic-sample-loading=1', '-F', out, BANK, notes], check=True, capture_output=True)
        sound = numpy.fromfile(out, numpy.float32).reshape(-1, 2).mean(axis=1)
    count = round(seconds * RATE)
    sound = numpy.pad(sound, (0, max(0, count * len(parts) - len(sound))))
    return [sound[i * count:(i + 1) * count] for i in range(len(parts))]
