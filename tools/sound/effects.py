"""The sound effects. Each has a few short layers of instruments, paper, wood and air. The instruments play no other
pitches than D, E, G and A, which fit every piece of music. Only the two effects of the Hush, SE_Wanted and SE_Boss,
don't fit any."""
import dataclasses

import numpy

import band
import hall
from materials import *

D4, E4, G4, A4, D5, E5, G5, A5, D6, E6, G6, A6, D7 = 62, 64, 67, 69, 74, 76, 79, 81, 86, 88, 91, 93, 98
HERTZ = {name: 440 * 2 ** ((pitch - 69) / 12) for name, pitch in (('D', 74), ('E', 76), ('G', 79), ('A', 81))}

# Bank and program of each instrument in the sound bank.
SAMPLES = {
    'music-box': (0, 10), 'glockenspiel': (0, 9), 'celesta': (0, 8), 'xylophone': (0, 13), 'marimba': (0, 12),
    'bell': (0, 14), 'harp': (0, 46), 'plucked': (0, 45), 'bassoon': (0, 70), 'clarinet': (0, 71), 'accordion': (0, 21),
    'tuba': (0, 58), 'taiko': (0, 116), 'bass-drum': (8, 116), 'castanets': (8, 115), 'breath': (0, 121),
    'birds': (0, 123), 'kit': (band.DRUMS, 0), 'strings': (0, 44), 'whistle': (0, 78), 'bottle': (0, 76),
    'choir': (0, 53),
}
# Keys of the drum kit.
RIM, SCRATCH_TO, SCRATCH_FRO, CYMBAL, SPLASH, CUICA, TRIANGLE, SLEIGH, BELL_TREE = 37, 29, 30, 49, 55, 78, 81, 83, 84


@dataclasses.dataclass(frozen=True)
class Sampled:
    """A note played by the sound bank."""
    name: str
    pitch: int
    seconds: float = 0.3
    loudness: int = 100


def run(name, pitches, gap, start=0, gain=0, seconds=0.4, loudness=95):
    return [(start + i * gap, gain, Sampled(name, pitch, seconds, loudness)) for i, pitch in enumerate(pitches)]


def several(material, length, *places):
    """places: (second, dB, hertz)"""
    return [(at, gain, material(hertz, length)) for at, gain, hertz in places]


def hit(*layers):
    return -17, layers


# Quieter, because many fighters strike at the same time.
def blow(*layers):
    return -19.5, layers


def big(*layers):
    return -15, layers


def soft(*layers):
    return -22, layers


# By name: the loudness of the loudest moment, and the layers as (second, dB, sound).
EFFECTS = {
    # The interface.
    'Common/UI_Button': soft(
        (0, 0, wood(590, 0.07)), (0, -9, paper(0.05, 3)), (0.004, -14, metal(HERTZ['D'] * 4, 0.12)),
        (0, -6, thump(140, 0.05))),
    'SE_ItemSell': soft(
        *several(metal, 0.3, (0, -4, 3520), (0.06, 0, 4699), (0.11, -5, 3136), (0.19, -3, 4186), (0.3, -9, 5274)),
        (0.02, -4, Sampled('kit', SLEIGH, 0.3, 70)), (0.28, -3, thump(120, 0.12)), (0.26, -10, paper(0.12, 5))),
    'SE_Card_Deal': soft((0, 0, swoop(0.13, 1200, 4200, 0.6, 4)), (0.08, -2, paper(0.07, 8)), (0.1, -6, wood(430, 0.05))),
    'SE_Card_Glimmer': soft(
        (0, 0, swoop(0.13, 1200, 4200, 0.6, 4)), (0.1, -6, wood(430, 0.05)),
        *run('glockenspiel', (D6, A6), 0.09, 0.12, -7, 0.6, 70), (0.1, -12, Sampled('kit', BELL_TREE, 1.0, 80)),
        (0.1, -12, fade(noise(0.8, 5000, 11000), 0.3, 0.7))),
    'SE_Card_Turn': soft(
        (0, -3, swoop(0.16, 900, 5000, 0.5, 6)), (0.09, 0, paper(0.1, 9)), (0.15, -5, wood(330, 0.08)),
        (0.15, -8, Sampled('music-box', D6, 0.4, 90))),
    'SE_Card_Turn_Rare': hit(
        (0, -5, swoop(0.25, 500, 6000, 0.5, 6)), (0.16, -3, paper(0.12, 9)),
        *run('glockenspiel', (D6, G6, A6, D7), 0.06, 0.2, -4, 0.8, 95), (0.2, -6, Sampled('bass-drum', 48, 0.5, 90)),
        (0.2, -10, Sampled('kit', SPLASH, 0.8, 70))),
    'SE_Star': soft(
        *run('glockenspiel', (A5, D6), 0.07, 0, 0, 0.6, 95), (0.07, -9, Sampled('kit', TRIANGLE, 0.6, 80)),
        (0, -8, paper(0.06, 2))),
    'SE_Grown': hit(
        *run('harp', (D4, G4, A4, D5, G5, A5), 0.055, 0, -3, 0.6, 90),
        *run('glockenspiel', (D6, A6), 0.08, 0.33, -4, 0.8, 90), (0.33, -3, Sampled('bass-drum', 48, 0.5, 80)),
        (0.1, -12, swoop(0.5, 800, 7000, 0.5, 2))),
    'SE_Celebrate': big(
        (0, -3, Sampled('bass-drum', 48, 0.6, 100)), (0, -12, Sampled('kit', CYMBAL, 1.4, 80)),
        *run('clarinet', (G4, A4, D5), 0.13, 0, -6, 0.16, 95), *run('glockenspiel', (G5, A5, D6), 0.13, 0, -6, 0.8, 95),
        (0.26, -7, Sampled('accordion', D4, 0.7, 90)), (0.26, -9, Sampled('accordion', A4, 0.7, 90)),
        (0.26, -6, Sampled('tuba', D4 - 24, 0.6, 90))),
    'SE_Chest': hit(
        (0, -4, creak(0.3, 40, 75)), (0.3, -2, wood(210, 0.15)), (0.3, -6, metal(1900, 0.1)),
        *run('music-box', (D5, A5, D6, G6), 0.05, 0.38, -2, 0.8, 90), (0.36, -10, Sampled('kit', BELL_TREE, 1.0, 75))),
    'SE_Stamp': hit(
        (0, 0, thump(95, 0.14, 2)), (0, -3, wood(240, 0.1)), (0.004, -7, paper(0.07, 4)), (0.07, -12, creak(0.06, 60, 60))),
    'SE_Letter': soft(
        (0, -2, paper(0.2, 11)), (0.17, 0, paper(0.14, 12)), (0.1, -8, swoop(0.2, 1500, 600, 0.7, 3)),
        (0.28, -5, Sampled('music-box', A5, 0.6, 85))),
    'SE_Light': hit(
        (0, -8, swoop(0.6, 300, 3500, 0.6, 5)), (0.55, -2, crumbs(0.25, 14, 1500, 8000, 0.01, 5)),
        *run('music-box', (G5, D6, A6), 0.07, 0.62, 0, 0.9, 90), (0.62, -8, Sampled('kit', TRIANGLE, 0.8, 70))),

    # Battle notices and summons.
    'SE_Battle_CharacterSummon': hit(
        (0, -4, swoop(0.14, 700, 3500, 0.5, 7)), (0.06, -4, paper(0.12, 7)), (0.13, 0, wood(170, 0.12)),
        (0.21, -3, wood(200, 0.1)), *run('plucked', (D5, A5), 0.08, 0.13, -3, 0.2, 95)),
    'SE_Battle_StoneLevelUp': hit(
        *((i * 0.06, -4, glass(hertz, 0.6)) for i, hertz in enumerate((HERTZ['D'], HERTZ['G'], HERTZ['A'], HERTZ['D'] * 2))),
        (0, -3, thump(110, 0.2)), (0.02, -7, drop(420, 0.12)), (0.1, -7, drop(560, 0.12)),
        (0.2, -12, crumbs(0.3, 16, 2500, 9000, 0.01, 4))),
    # A cloth is unrolled, stamped with three knocks and drawn up.
    'SE_Curtain': hit(
        (0, -5, swoop(0.28, 2600, 700, 0.6, 9)), (0.02, -9, paper(0.22, 18)),
        *several(wood, 0.14, (0.32, 0, 125), (0.5, 0, 125), (0.68, 0, 125)),
        *several(thump, 0.16, (0.32, -4, 70), (0.5, -4, 70), (0.68, -4, 70)),
        (1.42, -7, swoop(0.32, 600, 2800, 0.6, 10))),
    # A poster is slapped onto the scene, to the first three notes of the Hush.
    'SE_Wanted': hit(
        (0, -8, swoop(0.22, 600, 3000, 0.5, 4)), (0.2, 0, thump(75, 0.2)), (0.2, -3, paper(0.1, 19)),
        (0.2, -4, wood(180, 0.1)), *run('bassoon', (40, 41, 40), 0.26, 0.45, -3, 0.24, 100),
        (0.45, -8, Sampled('taiko', 41, 0.6, 90))),
    # All four notes of the Hush.
    'SE_Boss': big(
        *(note for name, gain in (('bassoon', 0), ('tuba', -4)) for note in (
            (0, gain, Sampled(name, 40, 0.45)), (0.45, gain, Sampled(name, 41, 0.22)), (0.68, gain, Sampled(name, 40, 0.22)),
            (0.9, gain, Sampled(name, 34, 0.9)))),
        (0, -5, Sampled('taiko', 41, 0.8, 110)), (0.9, -3, Sampled('bass-drum', 48, 0.9, 115)),
        (0.9, -14, Sampled('kit', CYMBAL, 1.5, 70)), (0, -12, swoop(0.9, 250, 1200, 0.8, 7))),
    'SE_Time_Up': hit(
        *((i * 0.12, -3 if i % 2 else 0, wood(620 if i % 2 else 780, 0.05)) for i in range(5)),
        (0.6, 0, Sampled('bell', D5, 1.2, 100)), (0.6, -5, metal(HERTZ['A'], 0.9)), (0.6, -4, thump(90, 0.2))),
    'SE_Embers': soft(
        (0, 0, glass(HERTZ['A'] * 2, 0.3)), (0.07, -3, glass(HERTZ['D'] * 4, 0.35)),
        (0, -5, crumbs(0.2, 10, 2500, 9000, 0.01, 3)), (0.02, -8, swoop(0.18, 900, 4000, 0.5, 2))),
    'SE_Tower_Falls': big(
        (0, 0, thump(48, 0.7, 2.5)), (0, -4, Sampled('bass-drum', 48, 0.8, 115)), (0, -6, creak(0.4, 50, 20)),
        *several(wood, 0.16, (0.12, -5, 190), (0.23, -4, 260), (0.31, -7, 150), (0.45, -6, 310), (0.6, -8, 220),
                 (0.78, -11, 280)),
        (0.1, -7, crumbs(0.9, 40, 1200, 7000, 0.02, 6, 1.5)), (0.05, -10, fade(noise(1.1, 200, 2000, 9), 0.05, 1.2))),
    'SE_Scaffolding_Broken': big(
        (0, -3, creak(0.3, 30, 80)),
        *several(wood, 0.14, (0.3, 0, 230), (0.37, -4, 340), (0.5, -2, 180), (0.58, -6, 420), (0.72, -5, 260)),
        (0.3, -6, crumbs(0.5, 26, 1500, 8000, 0.015, 8)), (0.5, -3, thump(70, 0.3)), (0.3, -12, paper(0.4, 5))),
    'SE_Battle_TowerSkill_1': big(
        *((at, -7, swoop(0.35, 3800 - 300 * i, 900, 0.3, i + 1)) for i, at in enumerate((0, 0.09, 0.17, 0.26))),
        (0, -10, Sampled('strings', A4, 0.6, 80)),
        *((at, -4, wood(hertz, 0.08)) for at, hertz in ((0.42, 320), (0.5, 260), (0.58, 360), (0.66, 290))),
        (0.4, -5, crumbs(0.5, 30, 2000, 9000, 0.012, 3))),
    'SE_Battle_TowerSkill_2': big(
        *run('celesta', (D5, A5, D6), 0.05, 0, -3, 1.0, 95), (0, -6, Sampled('choir', D4, 0.8, 80)),
        (0, -8, Sampled('choir', A4, 0.8, 80)), (0, -9, swoop(0.8, 400, 2600, 0.6, 3)),
        (0.05, -9, Sampled('kit', TRIANGLE, 1.0, 70))),
    'SE_Battle_TowerSkill_3': big(
        (0, -9, swoop(0.25, 500, 4000, 0.4, 8)), (0.22, 0, thump(52, 0.6, 4)),
        (0.22, -3, Sampled('bass-drum', 48, 0.8, 120)), (0.22, -7, Sampled('kit', CYMBAL, 1.2, 95)),
        (0.24, -5, crumbs(0.7, 45, 1500, 9000, 0.014, 2, 1.8))),
    'SE_Battle_TowerSkill_4': big(
        (0, 0, swoop(0.9, 250, 2400, 0.7, 3)), (0.2, -4, swoop(0.8, 1800, 350, 0.5, 4)), (0.1, -8, paper(0.5, 6)),
        (0.15, -11, Sampled('whistle', A5, 0.5, 70)), (0.3, -12, Sampled('whistle', E5, 0.5, 70))),
    'SE_Battle_TowerSkill_5': hit(
        *several(metal, 0.3, (0, -3, 3520), (0.05, 0, 4699), (0.1, -4, 3951), (0.16, -2, 5274), (0.23, -5, 4186)),
        *run('glockenspiel', (D6, A6), 0.08, 0.14, -7, 0.7, 85), (0, -6, thump(130, 0.12)),
        (0.05, -8, Sampled('kit', SLEIGH, 0.4, 80))),

    # What fighters sound like when they strike. SE_Hit is for anyone without a sound of their own.
    'SE_Hit': blow((0, 0, thump(95, 0.12)), (0, -3, wood(260, 0.07)), (0, -7, paper(0.06, 2))),
    'SE_Hit_Maren': blow(
        (0, -1, glass(HERTZ['D'] * 2, 0.35)), (0, 0, thump(110, 0.12)), (0.01, -5, swoop(0.2, 700, 2600, 0.6, 2)),
        (0.02, -8, crumbs(0.15, 8, 2500, 9000, 0.01, 2))),
    'SE_Hit_Oswin': blow(
        (0, 0, wood(150, 0.16)), (0, -1, thump(62, 0.22)), (0, -7, Sampled('bass-drum', 48, 0.3, 90)),
        (0.05, -12, creak(0.08, 50, 70))),
    'SE_Hit_Pim': blow(
        (0, 0, paper(0.12, 13)), (0, -3, Sampled('kit', RIM, 0.1, 70)), (0.03, -4, glass(HERTZ['A'] * 2, 0.2)),
        (0, -8, Sampled('birds', A5, 0.12, 80))),
    'SE_Hit_Tansy': blow(
        (0, -1, Sampled('kit', SCRATCH_TO, 0.12, 100)), (0.03, 0, swoop(0.2, 2800, 900, 0.6, 5)),
        (0.04, -5, crumbs(0.16, 14, 2000, 9000, 0.01, 7)), (0.03, -3, thump(130, 0.08))),
    'SE_Hit_Ilse': blow(
        (0, 0, thump(120, 0.1, 1.5)), (0, -4, fade(noise(0.14, 300, 1400), 0.01, 0.12)), (0.01, -6, metal(2637, 0.06)),
        (0.06, -7, metal(3136, 0.06))),
    'SE_Hit_Liora': blow(
        (0, 0, glass(HERTZ['E'] * 2, 0.5)), (0, -5, glass(HERTZ['A'] * 2, 0.5)), (0, -7, swoop(0.25, 5000, 1500, 0.4, 3)),
        (0, -2, thump(90, 0.12))),
    'SE_Hit_Zadie': blow(
        (0, 0, thump(75, 0.22, 4)), (0, -3, fade(noise(0.25, 400, 5000, 3), 0.001, 0.2)),
        (0.05, -4, crumbs(0.35, 26, 2500, 10000, 0.008, 4)), (0.06, -10, swoop(0.25, 2500, 5500, 0.2, 3))),
    'SE_Hit_Bartleby': blow(
        (0, -2, swoop(0.12, 500, 1500, 0.5, 9)), (0.04, 0, glass(HERTZ['G'], 0.3)), (0.04, -2, thump(105, 0.1)),
        (0, -8, Sampled('bottle', G4, 0.14, 90))),
    'SE_Hit_Hazel': blow(
        (0, 0, splat(0.16, 5)), (0.02, -4, drop(340, 0.1, 0.7)), (0, -5, thump(100, 0.1)),
        (0.02, -12, Sampled('bassoon', D4, 0.14, 60))),
    'SE_Hit_Rufus': blow(
        (0, 0, Sampled('bell', D5, 0.7, 110)), (0, -4, metal(HERTZ['D'] / 2, 0.7)), (0, -2, thump(70, 0.15)),
        (0, -8, wood(300, 0.05))),
    'SE_Hit_Nils': blow(
        (0, 0, wood(310, 0.1)), (0.01, -3, Sampled('plucked', D4, 0.12, 110)), (0, -4, thump(95, 0.1)),
        (0.05, -6, splat(0.14, 8))),
    'SE_Hit_Dot': blow(
        (0, 0, glass(HERTZ['A'] * 4, 0.12)), (0, -5, swoop(0.07, 1500, 6000, 0.3, 4)), (0.01, -4, wood(800, 0.03)),
        (0, -6, thump(180, 0.05))),
    'SE_Hit_Snuffer': blow(
        (0, 0, metal(880, 0.08)), (0.01, -2, fade(noise(0.14, 700, 3500, 6), 0.01, 0.12)), (0, -3, thump(120, 0.07))),
    'SE_Hit_Teeth': blow(
        (0, -2, Sampled('castanets', D5, 0.1, 110)), (0.07, 0, wood(420, 0.06)), (0.07, -1, thump(65, 0.18)),
        (0.08, -6, splat(0.16, 3))),
    'SE_Hit_Umbrella': blow(
        (0, 0, fade(noise(0.1, 250, 1800, 2), 0.004, 0.09)), (0.02, -4, metal(1568, 0.06)), (0, -3, thump(110, 0.08)),
        (0.05, -8, swoop(0.12, 1500, 500, 0.6, 2))),
    'SE_Hit_Boot': blow(
        (0, 0, splat(0.13, 12)), (0, -1, thump(80, 0.12)), (0.06, -5, drop(500, 0.08, 2.2)), (0, -8, wood(190, 0.06))),
    'SE_Hit_Puff': blow(
        (0, 0, fade(noise(0.22, 300, 2200, 4), 0.03, 0.2)), (0, -4, thump(90, 0.12)),
        (0.02, -8, Sampled('breath', A4, 0.2, 90))),
    'SE_Hit_Ink': blow(
        (0, 0, splat(0.22, 20)), (0.05, -5, drop(420, 0.08, 0.6)), (0.11, -8, drop(620, 0.06, 0.6)),
        (0, -5, thump(100, 0.08))),
    'SE_Hit_Wool': blow(
        (0, 0, fade(noise(0.09, 200, 1100, 8), 0.008, 0.09)), (0.04, -3, fade(noise(0.08, 300, 1500, 9), 0.008, 0.08)),
        (0, -3, thump(130, 0.07))),
    'SE_Hit_Rain': blow(
        *several(drop, 0.07, (0, 0, 880), (0.04, -2, 1175), (0.09, -3, 784), (0.13, -5, 1319)),
        (0, -7, fade(noise(0.2, 2500, 8000, 5), 0.01, 0.18))),
    'SE_Hit_Scissors': blow(
        (0, -3, metal(2350, 0.05)), (0.05, 0, metal(3136, 0.09)), (0, -5, Sampled('kit', SCRATCH_FRO, 0.08, 90)),
        (0.05, -3, paper(0.06, 15)), (0.05, -4, thump(110, 0.07))),
    'SE_Hit_Yawn': big(
        (0, 0, thump(42, 0.4, 2)), (0, -4, Sampled('taiko', 45, 0.5, 110)),
        (0.02, -6, fade(noise(0.35, 150, 900, 4), 0.02, 0.3)), (0.03, -8, creak(0.12, 30, 50))),

    # A tower that is struck: boards, a nail that gives, and dust.
    'SE_Tower_Struck': blow(
        (0, 0, thump(58, 0.2)), (0, -2, wood(165, 0.14)), (0.035, -6, wood(225, 0.1)), (0.06, -11, creak(0.12, 45, 30)),
        (0.05, -12, crumbs(0.2, 10, 1200, 5000, 0.012, 16))),

    # A defeated fighter falls over flat, being made of paper.
    'SE_Folds': soft(
        (0, -2, swoop(0.18, 1800, 600, 0.6, 12)), (0.1, 0, paper(0.16, 14)), (0.16, -2, wood(150, 0.1)),
        (0.16, -6, thump(80, 0.12))),

    # Shots in flight.
    'SE_Shot_Spark': soft(
        (0, 0, crumbs(0.12, 9, 2500, 9000, 0.008, 5)), (0, -2, swoop(0.16, 1400, 3600, 0.4, 3)),
        (0, -7, glass(HERTZ['D'] * 4, 0.15))),
    'SE_Shot_Wool': soft(
        (0, 0, swoop(0.22, 500, 1300, 0.6, 3)), (0, -5, Sampled('plucked', D4, 0.12, 90)), (0.02, -8, metal(2637, 0.05))),
    'SE_Shot_Rocket': soft(
        (0, -3, Sampled('kit', SCRATCH_TO, 0.08, 80)), (0.03, 0, swoop(0.5, 900, 5000, 0.25, 6)),
        (0.03, -5, crumbs(0.45, 26, 3000, 10000, 0.006, 7))),
    'SE_Shot_Wax': soft(
        (0, 0, drop(300, 0.12, 1.6)), (0, -4, swoop(0.2, 500, 1200, 0.5, 8)), (0, -12, Sampled('bassoon', D4, 0.1, 60))),
    'SE_Shot_Harpoon': soft(
        (0, 0, Sampled('plucked', D4 - 12, 0.15, 115)), (0, -4, wood(240, 0.07)),
        (0.02, -4, swoop(0.25, 1800, 3500, 0.3, 9))),
    'SE_Shot_Moonbeam': soft(
        (0, 0, glass(HERTZ['A'], 0.5)), (0.04, -3, glass(HERTZ['E'] * 2, 0.5)), (0, -6, swoop(0.4, 1200, 5500, 0.3, 5))),
    'SE_Shot_Ink': soft((0, 0, drop(240, 0.1, 2.2)), (0.03, -4, swoop(0.18, 600, 1500, 0.5, 8)), (0, -6, splat(0.08, 4))),
    'SE_Shot_Puff': soft(
        (0, 0, fade(noise(0.3, 400, 2600, 14), 0.06, 0.25)), (0, -6, Sampled('breath', A4, 0.25, 100)),
        (0, -8, thump(110, 0.1))),
    'SE_Shot_Rain': soft(
        (0, 0, fade(noise(0.3, 2500, 8000, 15), 0.05, 0.3)), (0.03, -3, drop(900, 0.06)), (0.1, -4, drop(1150, 0.06)),
        (0.16, -6, drop(760, 0.06))),
    'SE_Shot_Light': soft(
        (0, 0, glass(HERTZ['D'] * 2, 0.25)), (0, -3, swoop(0.2, 1500, 5000, 0.3, 7)),
        (0.02, -8, crumbs(0.12, 6, 3000, 9000, 0.008, 6))),

    # Effects on a unit.
    'SE_Burn': hit(
        (0, 0, swoop(0.35, 500, 2200, 0.7, 4)), (0.05, -2, crumbs(0.45, 30, 1500, 8000, 0.01, 9)), (0, -6, thump(100, 0.1))),
    'SE_Poison': soft(
        (0, 0, drop(260, 0.12, 1.7)), (0.1, -2, drop(330, 0.1, 1.8)), (0.19, -4, drop(220, 0.12, 1.6)),
        (0, -10, Sampled('bassoon', D4 - 12, 0.3, 60))),
    'SE_Freeze': hit(
        (0, 0, glass(HERTZ['E'] * 4, 0.4)), (0.04, -3, glass(HERTZ['A'] * 4, 0.35)),
        (0, -2, crumbs(0.25, 22, 4000, 12000, 0.006, 12)), (0, -8, fade(noise(0.4, 5000, 11000, 8), 0.02, 0.4))),
    'SE_Stun': hit(
        *run('xylophone', (A5, E5, A5, E5), 0.07, 0, -2, 0.12, 90), (0, 0, wood(330, 0.1)),
        (0.02, -6, Sampled('kit', CUICA, 0.15, 80))),
    'SE_Shield': hit(
        (0, -2, Sampled('marimba', D4, 0.5, 100)), (0, -3, Sampled('marimba', A4, 0.5, 100)), (0, -5, wood(200, 0.12)),
        (0.02, -5, metal(HERTZ['A'], 0.4)), (0, -9, swoop(0.25, 400, 1800, 0.6, 3))),
    'SE_Heal': soft(
        *run('harp', (D5, G5, A5, D6), 0.05, 0, 0, 0.7, 85), (0.05, -8, fade(noise(0.5, 3500, 9000, 4), 0.15, 0.5)),
        (0.15, -8, Sampled('celesta', A5, 0.6, 75))),
    'SE_Stronger': soft(
        *run('plucked', (D4, A4, D5), 0.06, 0, 0, 0.2, 100), (0, -4, Sampled('taiko', 50, 0.3, 90)),
        (0, -9, swoop(0.3, 400, 2500, 0.5, 2))),
    'SE_Weaker': soft(
        *run('plucked', (D5, A4, D4), 0.07, 0, 0, 0.2, 95), (0.04, -6, swoop(0.3, 2200, 400, 0.5, 2)),
        (0, -12, Sampled('bassoon', D4 - 12, 0.3, 60))),
    'SE_Reflect': hit(
        (0, 0, metal(HERTZ['D'] * 2, 0.35)), (0.03, -4, metal(HERTZ['A'] * 2, 0.3)),
        (0, -5, swoop(0.15, 4500, 1500, 0.4, 2)), (0, -5, wood(500, 0.04))),
    'SE_Resist': soft((0, 0, wood(420, 0.06)), (0.05, -2, wood(350, 0.06)), (0, -8, paper(0.08, 17))),
    'SE_Yawn': big(
        (0, 0, Sampled('bassoon', A4 - 12, 0.4, 95)), (0.36, -1, Sampled('bassoon', E4 - 12, 0.45, 90)),
        (0.75, -3, Sampled('bassoon', D4 - 12, 0.6, 80)), (0, -5, swoop(1.3, 900, 250, 0.7, 6)),
        (0.1, -9, Sampled('breath', D4, 1.0, 100))),
}


def play(names):
    """Returns the effects with these names, each in one channel."""
    notes = sorted({sound for name in names for _, _, sound in EFFECTS[name][1] if isinstance(sound, Sampled)}, key=str)
    players = {name: band.Player(*place, 0, 0, 0) for name, place in SAMPLES.items()}
    parts = [(players[note.name], band.stroke(0, note.seconds, note.pitch, note.loudness)) for note in notes]
    played = dict(zip(notes, band.sounds(parts, 2.5)))
    return {name: mixed(*EFFECTS[name], played) for name in names}


def mixed(loudest, layers, played):
    sound = numpy.zeros(int(4 * band.RATE))  # the last second is padding for the filters, and is cut off below
    for at, gain, layer in layers:
        if isinstance(layer, Sampled):
            layer = played[layer]
        layer = level(layer)[:len(sound) - int(at * band.RATE)]
        sound[int(at * band.RATE):int(at * band.RATE) + len(layer)] += layer * 10 ** (gain / 20)
    sound += 0.12 * hall.convolve(sound, hall.echoes()[0][:int(0.35 * band.RATE)])
    sound = spectrum_filter(sound, [(1, -60), (45, -24), (85, 0), (band.RATE, 0)])
    return hall.cut(hall.loudest_moment(sound[None, :int(3 * band.RATE)], loudest))
