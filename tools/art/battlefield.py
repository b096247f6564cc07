"""The scenery of battles, and the bars and marks of the units:  python3 tools/art/battlefield.py

Strips are repeated along the field, so each ends the way it begins.
"""
from backdrops import FAR_EDGE, disc_of_paper, pine
from paper import *

TILE = 1200
BLADES = 'M-8,0C-9,-4 -11,-7 -13,-8C-9,-8 -6,-6 -5,-3C-6,-8 -5,-12 -2,-15C-2,-10 0,-7 0,-4C2,-7 5,-9 8,-9C5,-7 4,-4 4,0Z'
ALL_SIDES = (True,) * 4


def tile(height):
    return Sprite(TILE, height, cropped=ALL_SIDES)


def strip(sprite, y, sway, phase, colours, depth=5, waves=2):
    """Land with a wavy upper edge. Returns the height of the ground at an x."""
    def ground(x):
        turn = 2 * math.pi * x / TILE
        return y + sway * (math.sin(waves * turn + phase) + 0.45 * math.sin((2 * waves + 1) * turn + 2.1 * phase))
    crest = [(x, ground(x)) for x in range(-80, TILE + 121, 40)]
    line = wavy(crest)
    foot = sprite.height + 20 if y > sprite.height - 500 else y + 330
    sprite.line(moved(line, y=-depth / 2), SHADOW, depth * 1.6, 0.12)
    sprite.shape(line, colours, edge_of(colours, 0.3), 2.2, rest=f'L{TILE + 80},{foot}L-80,{foot}Z')
    return ground


def pines(sprite, ground, colour, *places):
    for x, height in places:
        sprite.piece(pine(x, ground(x) + 10, height), colour, edge_of(colour, FAR_EDGE), 1.6, 2)


def houses(sprite, ground, wall, roof, *places):
    for x, size in places:
        foot = ground(x) + 10
        sprite.piece(rect(x - size / 2, foot - size, size, size), wall, edge_of(wall, FAR_EDGE), 1.6, 2)
        gable = polygon((x - size * 0.72, foot - size), (x, foot - size * 1.6), (x + size * 0.72, foot - size))
        sprite.piece(gable, roof, edge_of(roof, FAR_EDGE), 1.6, 2)
        sprite.shape(rect(x - size * 0.12, foot - size * 0.76, size * 0.24, size * 0.36, size * 0.12, 0), LIGHT)


def tufts(sprite, ground, colour, phase, size):
    for i in range(6):
        x = 60 + (i * 197 + phase * 131) % (TILE - 120)
        sprite.shape(moved(BLADES, x, ground(x) + 24 + 14 * (i % 3), size), colour)


def garland(sprite, ground, wood, left, right, height=150):
    """Paper lanterns on a string between two poles."""
    ends = [(x, ground(x) - height) for x in (left, right)]
    string = [ends[0], ((left + right) / 2, (ends[0][1] + ends[1][1]) / 2 + 84), ends[1]]
    for x, top in ends:
        sprite.piece(rect(x - 3.5, top - 8, 7, height + 18, 3), wood, edge_of(wood, FAR_EDGE), 1.4, 2)
    sprite.line(path('M', string[0], 'Q', *string[1:]), wood, 2.4)
    for i, colour in enumerate(('#ffd773', '#ff9a8a', '#fff1d6', '#ffc34d', '#ff9a8a')):
        x, y = bezier(string, (i + 1) / 6)
        sprite.glow(x, y + 13, 24, strength=0.6)
        sprite.shape(disc(x, y + 13, 8.5, 10), colour, edge_of(colour), 1.2)
        sprite.shape(rect(x - 4, y, 8, 4, 1.5), wood)


def flowers(sprite, ground, petals, phase):
    for i in range(4):
        middle = 110 + (i * 283 + phase * 173) % (TILE - 220)
        for x, down in ((middle, 40), (middle + 17, 47), (middle - 13, 50))[:2 + i % 2]:
            sprite.shape(star(x, ground(x) + down, 5, 6.4, 4, x), petals[i % len(petals)], opacity=0.8)
            sprite.shape(disc(x, ground(x) + down, 2.2), LIGHT)


def sky(*colours):
    sprite = Sprite(100, 1800, cropped=ALL_SIDES)
    sprite.shape(rect(-10, -10, 120, 1820), colours)
    return sprite


def light(middle, *rings):
    """Discs on top of each other, cut off below, where the hills hide them."""
    reach = rings[0][0] + 10
    sprite = Sprite(2 * reach, reach + middle, cropped=ALL_SIDES)
    for radius, colour in rings:
        disc_of_paper(sprite, reach, reach, radius, colour)
    return sprite


def land(tones, grass, petals):
    """The ground of the battlefield, darker towards the front."""
    sprite = tile(1060)
    for i, y in enumerate((30, 96, 176, 266, 380, 540, 720)):
        tone = mix(*tones, min(i / 4.5, 1))
        ground = strip(sprite, y, 8, 1.3 * i + 0.4, (tone, mix(tone, SHADOW, 0.22)))
        tufts(sprite, ground, mix(tone, grass, 0.6), i, 1.2 + 0.25 * min(i, 4))
        flowers(sprite, ground, petals, i)
    return sprite


def meadow():
    yield 'meadow_sky', sky('#1c1036', '#22143f', '#2f1b50', '#4a2a6c')
    yield 'meadow_light', light(220, (700, '#3d2460'), (580, '#4f2f72'), (470, '#6f3b7c'), (370, '#974b7c'),
                                (275, '#c4636f'), (185, '#ea8a62'), (100, '#fcb566'))
    hills = tile(340)
    far = strip(hills, 170, 16, 0.4, '#b05a72')
    houses(hills, far, '#8c4a78', '#6f3a70', (330, 40), (386, 54), (444, 38), (1010, 36), (1056, 46))
    pines(hills, far, '#7c4478', (760, 96), (800, 70), (838, 112), (880, 78), (110, 74), (146, 96))
    near = strip(hills, 232, 12, 2.0, '#96506f')
    pines(hills, near, '#6f3a66', (240, 84), (276, 116), (600, 60), (630, 78), (1120, 90))
    garland(hills, near, '#5f3060', 440, 720)
    yield 'meadow_hills', hills
    yield 'meadow_ground', land(('#bd6a6c', '#4a2a5e'), '#3f2454', ('#ffb9a0', '#dcc2f4'))


def harbour():
    yield 'harbour_sky', sky('#140f34', '#1a1645', '#262260', '#3a3480')
    # Paler than the heroes in front of it.
    moon = light(420, (640, '#242260'), (510, '#2c2f70'), (395, '#383f84'), (290, '#474f98'), (195, '#5a62aa'),
                 (112, '#a9a3cf'))
    for x, y, radius in ((-38, -30, 22), (34, 26, 30), (-20, 52, 12), (40, -50, 11)):
        moon.shape(disc(650 + x, 650 + y, radius), '#9690c0')
    yield 'harbour_light', moon
    lake = tile(340)
    shore = strip(lake, 140, 14, 1.1, '#4a4088')
    houses(lake, shore, '#3d3378', '#2f2868', (130, 42), (186, 58), (244, 40), (300, 48), (850, 44), (904, 36))
    pines(lake, shore, '#332c6e', (520, 70), (552, 92), (1040, 84), (1076, 62))
    for i, colour in enumerate(('#5666b4', '#4a58a6', '#404a96')):
        water = strip(lake, 176 + 34 * i, 4, 2.3 * i, colour, 3, 9)
        for x in range(70 + 90 * i, TILE - 80, 230):
            lake.line(path('M', (x, water(x) + 15), 'L', (x + 46, water(x) + 15)), '#ffe9b8', 3, 0.5)
        if i == 0:
            for x in (430, 960):
                lake.piece(moved('M-44,-18L-16,-12L0,-52L16,-12L44,-18L26,8L-26,8Z', x, 208), '#e6d6e8', CREAM, 1.6, 2)
    garland(lake, shore, '#2f2868', 590, 820, 104)
    yield 'harbour_hills', lake

    pier = tile(1060)
    for x in range(100, TILE, 300):
        pier.line(path('M', (x, 16), 'Q', (x + 150, 52), (x + 300, 16)), '#d9b48c', 3)
        pier.line(path('M', (x - 300, 16), 'Q', (x - 150, 52), (x, 16)), '#d9b48c', 3)
    for x in range(100, TILE, 300):
        pier.piece(rect(x - 11, 4, 22, 60, 7), '#7a4a48')
    top = 52
    for i in range(16):
        height, tone = 32 + 5 * i, mix('#a86a56', '#54304e', min(i / 9, 1))
        pier.shape(rect(-10, top, TILE + 20, height + 4), (tone, mix(tone, SHADOW, 0.16)), edge_of(tone, 0.22), 2)
        for x in range(40 + i * 170 % 400, TILE - 20, 400):
            pier.line(path('M', (x, top + 3), 'L', (x, top + height - 2)), SHADOW, 2.4, 0.3)
            for side in (-11, 11):
                pier.shape(disc(x + side, top + height / 2, 2.6), BRASS, opacity=0.7)
        top += height
    yield 'harbour_ground', pier


def peaks():
    yield 'peaks_sky', sky('#1a1038', '#2a1648', '#4a2060', '#7a3270')
    yield 'peaks_light', light(260, (680, '#48215f'), (555, '#662a6c'), (440, '#8c3674'), (335, '#b8487a'),
                               (240, '#e26c80'), (155, '#ff9a8a'), (80, '#ffd9b0'))
    range_ = tile(460)
    for colour, tops in (('#6a4690', ((150, 250), (560, 170), (980, 290))),
                         ('#54387e', ((330, 180), (770, 210), (1090, 130)))):
        for x, height in tops:
            for at in (x - TILE, x, x + TILE):
                top, half = 340 - height, height * 0.85
                range_.piece(polygon((at - half, 345), (at, top), (at + half, 345)), colour, edge_of(colour, FAR_EDGE))
                cap = 'M0,0L26,31L13,26L5,38L-6,27L-15,35L-26,31Z'
                range_.shape(moved(cap, at, top, height / 95), '#ecdcf4', CREAM, 1.6)
    near = strip(range_, 334, 12, 0.8, '#7c62a4')
    pines(range_, near, '#3f2e6e', (60, 80), (96, 108), (450, 70), (484, 96), (520, 64), (880, 90), (916, 66))
    houses(range_, near, '#5a3a72', '#ecdcf4', (660, 42))
    garland(range_, near, '#3f2e6e', 570, 820, 130)
    yield 'peaks_hills', range_
    yield 'peaks_ground', land(('#c4a8d6', '#5c4688'), '#4a3878', ('#fffaf0',))


def foreground():
    """The plants along the front of every field."""
    sprite = tile(70)
    for x, foot, size, colour in ((150, 52, 1.3, '#e2583f'), (178, 60, 0.85, '#e2583f'), (700, 58, 1.0, '#8f6ab4'),
                                  (1010, 50, 1.1, '#e2583f')):
        sprite.piece(moved(rect(-4, -14, 8, 14, 3), x, foot, size), '#fff1d6', depth=2)
        sprite.piece(moved('M-15,-12C-15,-32 15,-32 15,-12Z', x, foot, size), colour, depth=2)
        for dot in (disc(-6, -18, 2.6), disc(5, -21, 2.2)):
            sprite.shape(moved(dot, x, foot, size), CREAM)
    for x, foot, size in ((380, 60, 16), (404, 63, 9), (860, 56, 12)):
        sprite.piece(disc(x, foot - size * 0.6, size, size * 0.6), '#7f6690', depth=2)
    return sprite


def bar(colours):
    sprite = Sprite(24, 12, border=(6, 0, 6, 0))
    sprite.shape(rect(0, 0, 24, 12, 6), colours, edge_of(colours), 1.4)
    return sprite


def marks():
    well = Sprite(30, 18, border=(9, 0, 9, 0))
    well.shape(rect(0, 0, 30, 18, 9), WELL, '#a07cbc', 1.6)
    yield 'bar_well', well
    yield 'bar_own', bar(('#ffc34d', '#ef7d35'))
    yield 'bar_enemy', bar(('#7df0c4', '#3aa596'))
    yield 'bar_shield', bar(('#fffaf0', '#a9d4f0'))
    yield 'bar_count', bar(('#e0c8ff', '#9a6ee0'))

    badge = Sprite(36, 36)
    badge.piece(disc(18, 18, 17), WELL, '#d9c0ee', 2, 2)
    yield 'badge', badge

    box = Sprite(12, 12, border=(4, 4, 4, 4))
    box.line(rect(1, 1, 10, 10), CREAM, 2)
    yield 'outline', box

    flag = Sprite(60, 190)
    flag.line('M30,6L30,186', '#ffd773', 4, 0.85)
    for y in range(112, 180, 22):
        flag.shape(disc(30, y, 5), '#fff6d2')
    flag.piece('M28,4L0,22L28,42Z', ('#ffdc80', '#f5a335'), '#fff6d2', 2, 2)
    yield 'reach', flag

    area = Sprite(140, 110, border=(60, 0, 60, 0))
    area.shape(rect(2, 2, 136, 106, 53), LIGHT, opacity=0.22)
    area.line(rect(2, 2, 136, 106, 53), '#ffd773', 4, 0.8)
    yield 'area', area

    bubble = Sprite(160, 160)
    bubble.shape(disc(80, 80, 78), '#fff6d2', opacity=0.16)
    bubble.line(disc(80, 80, 78), '#fff6d2', 2.4, 0.8)
    bubble.line('M24,62Q34,30 66,20', '#ffffff', 4, 0.7)
    yield 'bubble', bubble

    ice = Sprite(130, 170)
    block = 'M4,168L0,70L22,22L50,34L72,0L98,30L116,18L130,84L124,168Z'
    ice.shape(block, ('#e6f8ff', '#8fc4e0'), opacity=0.42)
    ice.line(block + 'M22,22L36,110M72,0L66,80M116,18L100,120', '#ffffff', 2, 0.75)
    yield 'ice', ice

    wind = Sprite(220, 330)
    for i in range(8):
        x, y, radius = 110 + 16 * math.sin(i * 0.9), 312 - 39 * i, 22 + 11 * i
        wind.piece(disc(x, y, radius, 14 + 2 * i), mix('#d9c0ee', '#fffaf0', i % 2), '#ffffff', 2, 3)
        wind.line(path('M', (x - radius * 0.6, y), 'Q', (x, y + 8 + i), (x + radius * 0.6, y)), '#8f6ab4', 3, 0.6)
    yield 'whirlwind', wind


def all_art():
    for theme in (meadow, harbour, peaks):
        for name, sprite in theme():
            yield f'Background/{name}', sprite
    yield 'Background/foreground', foreground()
    for name, sprite in marks():
        yield f'Art/{name}', sprite


if __name__ == '__main__':
    for name, sprite in all_art():
        sprite.save(CONTENT / 'Battle' / f'{name}.svg')
