"""Generates the game's music and sound effects in content:  python3 tools/sound [NAME...]"""
import pathlib
import sys

if {'-h', '--help'} & set(sys.argv):  # before the imports, so that this works without the packages they need
    print(__doc__)
    sys.exit()

import band
import effects
import hall
from score import Score

HERE = pathlib.Path(__file__).resolve().parent
CONTENT = HERE.parents[1] / 'content'
RINGS = 4  # seconds that the last notes take to die away


def play(file):
    """Plays a score and returns the sound."""
    score = Score(file.read_text(), file.stem)
    seconds = score.seconds(score.end)
    players = [band.BAND[name] for name in score.voices]
    sounds = band.sounds([(player, band.perform(score, name)) for player, name in zip(players, score.voices)], seconds + RINGS)
    sound = hall.mix([(sound, player.gain, player.seat, player.distance) for sound, player in zip(sounds, players)])
    if file.parent.name == 'BGM':
        return hall.finish(hall.fold(sound, round(seconds * band.RATE)), -19)
    # The background music waits until this has ended, so it is cut soon after the last note.
    return hall.cut(hall.finish(sound, -19), 0.03, 0.4)


wanted = set(sys.argv[1:])
for file in sorted((HERE / 'scores').glob('*/*.abc')):
    if not wanted or file.stem in wanted:
        hall.save(play(file), CONTENT / 'Sound' / file.parent.name / f'{file.stem}.ogg', 1)
names = [name for name in effects.EFFECTS if not wanted or name.split('/')[-1] in wanted]
for name, sound in (effects.play(names) if names else {}).items():
    hall.save(sound, CONTENT / (f'{name}.ogg' if '/' in name else f'Sound/SE/{name}.ogg'), 2)
