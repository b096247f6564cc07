"""Small pieces for a music box, strings and a drum, each a loop of sixteen bars."""
import random
from functools import partial

from waves import *

CHORDS = {'': (0, 4, 7), 'm': (0, 3, 7)}
ROOTS = {name: pitch for pitch, name in enumerate('C C# D Eb E F F# G Ab A Bb B'.split())}
MAJOR, MINOR = (0, 2, 4, 5, 7, 9, 11), (0, 2, 3, 5, 7, 8, 10)


def chord(name):
    root = name.rstrip('m')
    return ROOTS[root], [ROOTS[root] + step for step in CHORDS[name[len(root):]]]


def nearest(pitches, to):
    """The pitch of one of these names that lies nearest to another one."""
    return min((pitch % 12 + octave for pitch in pitches for octave in range(48, 97, 12)), key=lambda p: (abs(p - to), p))


def melody(chords, key, scale, rhythms, start, seed):
    """Notes as (bar, beat, pitch): chord tones on the first beat of a figure, steps of the scale between them."""
    choice = random.Random(seed)
    scale = [ROOTS[key] + step for step in scale]
    pitch, figures = start, []
    for bar, name in enumerate(chords):
        if bar in (4, 5):  # the second line begins like the first
            figures.append(figures[bar - 4])
            continue
        rhythm, figure = choice.choice(rhythms), []
        for i, beat in enumerate(rhythm):
            wish = pitch + choice.choice((-4, -2, 2, 3, 5)) + (start - pitch) // 4
            pitch = nearest(chord(name)[1] if i % 2 == 0 else scale, wish)
            figure.append((beat, pitch))
        figures.append(figure)
    last = len(chords) - 1
    figures[last] = [(0, nearest([ROOTS[key]], start))]
    return [(bar, beat, pitch) for bar, figure in enumerate(figures) for beat, pitch in figure]


def piece(key, scale, chords, beats, tempo, seed, drums=(), rhythms=((0, 1, 2), (0, 2), (0, 1.5, 2)), start=79):
    chords, beat = chords.split(), 60 / tempo
    bar_length = beats * beat
    sheet = Sheet(2 * len(chords) * bar_length, loops=True)
    notes = melody(chords, key, scale, rhythms, start, seed)
    for half in range(2):
        first = half * len(chords)
        for bar, at, pitch in notes:
            time = (first + bar) * bar_length + at * beat
            sheet.lay(music_box(pitch), time, 0.5)
            if half:  # the second time a voice above joins in
                sheet.lay(music_box(pitch + 12), time, 0.14)
        for bar, name in enumerate(chords):
            time, (root, tones) = (first + bar) * bar_length, chord(name)
            sheet.lay(bass(root + 36 + (12 if root < 4 else 0)), time, 0.5)
            for tone in tones:
                sheet.lay(strings(nearest([tone], 60), round(bar_length + 0.3, 3)), time, 0.075)
            for i in range(1, beats):
                sheet.lay(music_box(nearest([tones[i % 3]], 64), 0.9), time + i * beat, 0.16)
            for at, sound, loudness in drums:
                sheet.lay(sound(), time + at * beat, loudness)
    return sheet.echo()


TICK, BRUSH = partial(rustle, 70, 0.1, 0.08), partial(rustle, 22, 0.3, 0.2)
MARCH = ((0, drum, 0.7), (2, drum, 0.6), (1, BRUSH, 0.3), (3, BRUSH, 0.3), (3.5, TICK, 0.2))
CHASE = ((0, drum, 0.8), (1.5, drum, 0.5), (2, drum, 0.7), *((i / 2, TICK, 0.22) for i in range(8)), (3, BRUSH, 0.35))
QUICK = ((0, 0.5, 1, 2, 3), (0, 1, 1.5, 2, 3), (0, 1, 2, 2.5, 3))
CALM = ((0, 2), (0, 1, 2), (0, 1.5, 2, 3))

pieces = {
    f'Sound/BGM/{name}': partial(piece, *details, **more) for name, details, more in (
        ('Title_BGM', ('G', MAJOR, 'G Em C D G Em D G', 3, 96, 5), {}),
        ('World_BGM', ('C', MAJOR, 'C Am F G C Am G C', 4, 92, 11), {'rhythms': CALM, 'start': 76}),
        ('DailyStage_BGM', ('A', MINOR, 'Am F C G Am F G Am', 4, 100, 3), {'rhythms': CALM, 'start': 76}),
        ('TimeEvent_BGM', ('D', MAJOR, 'D G A D D G A D', 3, 126, 8), {'drums': ((0, drum, 0.4), (1, TICK, 0.2), (2, TICK, 0.2))}),
        ('Advent_BGM', ('E', MINOR, 'Em C Am D Em C D Em', 4, 84, 21), {'rhythms': CALM, 'start': 71}),
        ('Battle_Normal_BGM', ('A', MINOR, 'Am G F G Am G Dm Am', 4, 132, 17), {'rhythms': QUICK, 'drums': MARCH, 'start': 76}),
        ('Battle_Defense_BGM', ('D', MINOR, 'Dm Bb C Dm Dm Bb Gm Dm', 4, 116, 4), {'rhythms': QUICK, 'drums': MARCH, 'start': 74}),
        ('Battle_Boss_BGM', ('C', MINOR, 'Cm Ab Bb Gm Cm Ab Fm Cm', 4, 148, 9), {'rhythms': QUICK, 'drums': CHASE, 'start': 72}),
        ('Battle_TimeAttack_BGM', ('E', MINOR, 'Em D C D Em D Am Em', 4, 156, 13), {'rhythms': QUICK, 'drums': CHASE, 'start': 76}),
    )
}
