"""Short sounds of paper, wood, coins and bells."""
from functools import partial

from waves import *


def bells(pitches, gap=0.07, seconds=1.2, *others):
    """A run of bells, over other sounds given as (sound, time, loudness)."""
    sheet = Sheet(seconds)
    for i, pitch in enumerate(pitches):
        sheet.lay(music_box(pitch, 1.0), i * gap, 0.6)
    for sound, at, loudness in others:
        sheet.lay(sound, at, loudness)
    return sheet.echo(0.11, 0.18).fade()


def whoosh(seed=2):
    return rustle(5, 0.85, 0.6, 0.18, seed)


def crack(seed):
    return rustle(35, 0.2, 0.2, 0.001, seed)


THUD, WOOD = drum(60, 160, 12, 0.35), drum(190, 260, 45, 0.12)
CHORD = (72, 76, 79, 84)

effects = {
    'Common/UI_Button': partial(bells, (), 0, 0.16, (WOOD, 0, 0.8), (rustle(90, 0.3, 0.06), 0, 0.25)),
    'Sound/SE/SE_ItemSell': partial(bells, (91, 95, 98, 95), 0.05, 0.7, (rustle(40, 0.1, 0.1), 0, 0.2)),
    'Sound/SE/SE_Hit': partial(bells, (), 0, 0.3, (THUD, 0, 0.7), (crack(3), 0, 0.5)),
    'Sound/SE/SE_Scaffolding_Broken': partial(
        bells, (), 0, 1.0, (crack(4), 0, 0.9), (WOOD, 0.05, 0.8), (crack(5), 0.13, 0.7), (WOOD, 0.22, 0.6), (THUD, 0.3, 1)),
    'Sound/SE/SE_Battle_CharacterSummon': partial(bells, (72, 79, 84), 0.06, 0.9, (whoosh(), 0, 0.5), (THUD, 0.2, 0.5)),
    'Sound/SE/SE_Battle_StoneLevelUp': partial(bells, CHORD, 0.08, 1.1),
    'Sound/SE/SE_Battle_TowerSkill_1': partial(bells, (60, 67), 0.05, 1.0, (whoosh(6), 0, 0.9), (THUD, 0.3, 1)),
    'Sound/SE/SE_Battle_TowerSkill_2': partial(bells, (84, 83, 79, 76), 0.05, 1.0, (whoosh(7), 0, 0.7)),
    'Sound/SE/SE_Battle_TowerSkill_3': partial(bells, (65, 72, 77), 0.09, 1.1, (THUD, 0, 1), (THUD, 0.18, 0.8)),
    'Sound/SE/SE_Battle_TowerSkill_4': partial(bells, (76, 79, 83, 88, 91), 0.06, 1.2, (whoosh(8), 0, 0.4)),
    'Sound/SE/SE_Battle_TowerSkill_5': partial(bells, (91, 95, 91, 96), 0.06, 0.9, (rustle(30, 0.1, 0.2), 0, 0.3)),
    'Sound/SE_BGOff/Battle_Win': partial(bells, (67, 72, 76, 79, 76, 79, 84), 0.16, 2.4, *((strings(p, 1.8), 0.9, 0.2) for p in CHORD)),
    'Sound/SE_BGOff/Battle_Lose': partial(bells, (72, 70, 67, 63, 60), 0.26, 2.6, *((strings(p, 1.6), 0.9, 0.2) for p in (48, 55, 63))),
}
