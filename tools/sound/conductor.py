"""Checks scores for slips, and draws each as a piano roll:
python3 tools/sound/conductor.py FOLDER [NAME...]"""
import itertools
import pathlib
import subprocess
import sys

if {'-h', '--help'} & set(sys.argv):  # before the imports, so that this works without the packages they need
    print(__doc__)
    sys.exit()

import numpy

from band import BAND
from score import Score

CONSONANT = (0, 3, 4, 7, 8, 9)  # half steps above the bass, in any octave
COLOURS = ((255, 215, 115), (120, 220, 255), (255, 130, 130), (150, 240, 150), (220, 160, 255), (255, 180, 90),
           (160, 170, 255), (240, 240, 240))


def sounding(notes, time):
    return next((note for note in notes if note.start <= time < note.start + note.length), None)


def read(score):
    """Returns the slips, as (quarter, text)."""
    pitched = {name: notes for name, notes in score.voices.items() if not BAND[name].is_drum}
    for name, notes in pitched.items():
        for note in notes:
            if min(note.pitches) < BAND[name].low or max(note.pitches) > BAND[name].high:
                yield note.start, f'{name}: {"".join(note.names)} is out of its range'
        for last, note in zip(notes, notes[1:]):
            leap = abs(note.pitches[-1] - last.pitches[-1])
            if BAND[name].holds and last.start + last.length == note.start and leap > 12 and leap != 24:
                yield note.start, f'{name}: a leap of {leap} half steps'
    for (one, ones), (other, others) in itertools.combinations(pitched.items(), 2):
        yield from clashes(one, ones, other, others)
        if all(len(note.pitches) == 1 for note in ones + others):
            yield from parallels(one, ones, other, others)
    yield from endings(score, pitched)


def clashes(one, ones, other, others):
    """Finds notes a half step apart, in any octave, that sound together on a beat."""
    for time in sorted({note.start for note in ones + others if note.start.denominator == 1}):
        a, b = sounding(ones, time), sounding(others, time)
        if a and b and min(a.start + a.length, b.start + b.length) - time >= 1:
            for x, y in itertools.product(a.pitches, b.pitches):
                if abs(x - y) in (1, 11, 13):
                    yield time, f'{one} and {other} stand a half step apart'


def parallels(one, ones, other, others):
    """Finds two voices that move in parallel octaves or fifths. Four in a row are intended as doubling."""
    found, last, before = [], None, 0
    for time in sorted({note.start for note in ones} & {note.start for note in others}):
        now = sounding(ones, time).pitches[0], sounding(others, time).pitches[0]
        last, before = last if time - before <= 4 else None, time
        if last and now[0] != last[0] and (now[0] - now[1]) % 12 in (0, 7, 5) and now[0] - now[1] == last[0] - last[1]:
            if (now[0] - now[1]) % 12 == 0 or abs(now[0] - now[1]) % 12 == 7:
                found.append(time)
        elif last and now != last:
            if len(found) < 4:
                yield from ((time, f'{one} and {other} go in parallel') for time in found)
            found = []
        last = now


def endings(score, pitched):
    """Finds parts whose last note doesn't fit the bass below. A seventh is allowed, as an open question."""
    for (_, part), (end, _) in zip(score.parts, score.parts[1:] + [(score.end, '')]):
        for name, notes in pitched.items():
            last = next((note for note in reversed(notes) if note.start < end and note.length >= 1), None)
            if not last or not BAND[name].holds or len(last.pitches) > 1 or last.start + last.length < end - score.bar:
                continue
            below = [note.pitches[0] for notes in pitched.values() if (note := sounding(notes, last.start))]
            if (last.pitches[0] - min(below)) % 12 not in CONSONANT + (10,):
                yield last.start, f'{name}: "{part}" ends on a note that the bass does not carry'


def draw(score, file, wide=12, high=6):
    """Draws time to the right and pitch upwards, with a colour for each player and the drums below. Bars are lines,
    and parts are brighter lines."""
    low, top, width = 20, 112, int(float(score.end) * wide) + 1
    picture = numpy.full(((top - low) * high, width, 3), 24, numpy.uint8)
    for pitch in range(low, top):
        if pitch % 12 == 0:
            picture[(top - pitch) * high - 1] = 60
    for bar in range(int(score.end / score.bar) + 1):
        picture[:, int(bar * score.bar * wide)] = 50
    for start, _ in score.parts:
        picture[:, int(start * wide)] = 170
    for i, (name, notes) in enumerate(score.voices.items()):
        for note in notes:
            for pitch in [low + 2 + i % 8] if BAND[name].is_drum else note.pitches:
                left, right = int(note.start * wide), int((note.start + note.length) * wide) - 1
                colour = numpy.array(COLOURS[i % len(COLOURS)]) * (0.35 + 0.65 * note.loudness / 106)
                picture[(top - pitch - 1) * high:(top - pitch) * high - 1, left:max(left + 2, right)] = colour
    write = ['ffmpeg', '-loglevel', 'error', '-y', '-f', 'rawvideo', '-pix_fmt', 'rgb24', '-s', f'{width}x{len(picture)}', '-i', '-',
             '-frames:v', '1', file]
    subprocess.run(write, input=picture.tobytes(), check=True)


if __name__ == '__main__':
    folder, names = pathlib.Path(sys.argv[1]), sys.argv[2:]
    for file in sorted((pathlib.Path(__file__).parent / 'scores').glob('*/*.abc')):
        if names and file.stem not in names:
            continue
        score = Score(file.read_text(), file.stem)
        print(f'{file.stem}: {score.key}, {float(score.end / score.bar):g} bars, {score.seconds(score.end):.1f} s')
        marks = {}  # a dictionary, so that parts that are repeated are listed once
        for time, text in sorted(read(score)):
            start, part = [(start, part) for start, part in score.parts if start <= time][-1]
            marks[f'  {part}, bar {(time - start) // score.bar + 1}, beat {float((time - start) % score.bar + 1):g}: {text}'] = True
        for mark in marks:
            print(mark)
        draw(score, folder / f'{file.stem}.png')
