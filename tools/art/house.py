"""The theatre round a page on tall and wide screens, and the sky behind a small window:  python3 tools/art/house.py"""
from backdrops import FAR_EDGE, pine
from faces import lantern
from paper import *

ATLAS = CONTENT / 'Common/House'
PLUM, CLOTH, CLOTH_EDGE, FOLD = ('#2a1843', '#4a2d66'), ('#b8414f', '#7a2340'), '#f0909a', '#5a1734'
GOLD, GOLD_EDGE = ('#ffdc80', '#dd9a32'), '#fff0b8'
PENNANTS = ('#d9566a', '#ffd773', '#8f6ab4', '#fff1d6')

# What makes the heads different, drawn round a skull of radius 20 at (0, 0).
HEADS = {
    'bun': disc(0, -25, 10),
    'top hat': 'M-27,-9L-27,-15L-15,-15L-17,-44L17,-44L15,-15L27,-15L27,-9Z',
    'fox': 'M-19,-4L-21,-38L-3,-17L3,-17L21,-38L19,-4Z',
    'bare': None,
    'hare': 'M-13,-12C-27,-62 -3,-62 -3,-17L3,-17C9,-60 33,-54 13,-12Z',
    'cap': 'M-22,-6C-20,-26 2,-44 27,-36C18,-30 19,-18 22,-6Z',
    'curls': star(0, -5, 11, 28, 23),
}


def spectator(sprite, x, y, scale, kind, colour, rim):
    """Head and shoulders against the light; (x, y) is the middle of the head."""
    shoulders = 'M-33,70C-35,30 -20,22 0,20C20,22 35,30 33,70Z'
    parts = [moved(d, x, y, scale) for d in (shoulders, disc(0, 0, 20, 22), list(HEADS.values())[kind % len(HEADS)]) if d]
    for d in parts:
        sprite.line(d, rim, 3.6)
    for d in parts:
        sprite.shape(d, colour)


def stalls(sprite, width):
    """Two rows of the audience, from behind."""
    for row, (step, y, scale, colour, rim, seat) in enumerate(((80, 42, 0.74, '#40265c', '#d98a62', '#7c2440'),
                                                               (104, 82, 0.96, '#2a1843', '#a0608a', '#5a1c3a'))):
        count = int(width // step)
        places = [width / 2 + (i - (count - 1) / 2) * step for i in range(count)]
        for i, x in enumerate(places):
            spectator(sprite, x, y + i * 7 % 3 * 3, scale, i * (2 + row) + row * 4, colour, rim)
        for x in places:
            back = rect(x - step / 2 + 4, y + 36 * scale, step - 8, 200, 18, 0)
            sprite.shape(back, seat, mix(seat, CLOTH_EDGE, 0.4), 1.6)


def audience():
    sprite = Sprite(1040, 260, cropped=(True,) * 4)
    sprite.shape(rect(0, 4, 1040, 256), ('#974b7c', '#4f2f72', '#2a1843'))
    stalls(sprite, 1040)
    return sprite


def first_rows():
    """The audience right in front of the stage, for the foot of a page. The page itself is the rest of the theatre."""
    sprite = Sprite(1040, 260, cropped=(True,) * 4)
    stalls(sprite, 1040)
    return sprite


def garland(sprite, left, right, y, sag, count):
    """A string of pennants."""
    curve = [(left, y), ((left + right) / 2, y + 2 * sag), (right, y)]
    for i in range(count):
        a, b = (bezier(curve, (i + share) / count) for share in (0.14, 0.86))
        tip = ((a[0] + b[0]) / 2 - (b[1] - a[1]) * 0.9, (a[1] + b[1]) / 2 + (b[0] - a[0]) * 1.05)
        sprite.piece(polygon(a, b, tip), PENNANTS[i % len(PENNANTS)], width=1.4, depth=3)
    sprite.line(path('M', curve[0], 'Q', *curve[1:]), CREAM, 2, 0.8)


def lit_lantern(sprite, x, top, y, size):
    sprite.glow(x, y + size * 0.78, size * 1.25, strength=0.6)
    sprite.line(path('M', (x, top), 'L', (x, y)), CREAM, 1.6, 0.6)
    lantern(sprite, x, y, size)


def mask(sprite, x, y, face, mood):
    """A mask that laughs (1) or weeps (-1)."""
    sprite.piece(moved('M-30,-30Q0,-20 30,-30C36,8 22,38 0,40C-22,38 -36,8 -30,-30Z', x, y), face)
    for side in (-1, 1):
        sprite.shape(moved(f'M-8,0Q0,{-13 * mood} 8,0Q0,{-4 * mood} -8,0Z', x + side * 14, y - 6 + 2 * mood), INK)
    sprite.shape(moved(f'M-14,0Q0,{5 * mood} 14,0Q0,{27 * mood} -14,0Z', x, y + 18 - 7 * mood), INK)


def portal():
    """The part of the theatre above the curtain. A phone with 9:20 shows the lower 160."""
    width, height, middle = 760, 320, 380
    sprite = Sprite(width, height, cropped=(True,) * 4)
    sprite.shape(rect(0, 0, width, height), PLUM)
    for radius, colour in ((310, '#4f2f72'), (240, '#6f3b7c'), (178, '#974b7c'), (124, '#c4636f')):
        sprite.piece(disc(middle, height + 6, radius), colour, edge_of(colour, FAR_EDGE), 2, 2)
    for x, y, size in ((60, 110, 7), (170, 60, 5), (600, 70, 7), (700, 120, 5), (44, 276, 6), (716, 272, 6)):
        sprite.shape(star(x, y, 4, size, size * 0.37), '#ffe9b8', opacity=0.8)
    for side in (-1, 1):
        lit_lantern(sprite, middle + side * 268, 196, 222, 44)
        lit_lantern(sprite, middle + side * 160, 200, 234, 34)
    garland(sprite, -10, middle, 164, 22, 11)
    garland(sprite, middle, width + 10, 164, 22, 11)
    sprite.piece(rect(-4, height - 16, width + 8, 15), GOLD, GOLD_EDGE, 2, 0)
    for x in range(20, width, 40):
        sprite.shape(disc(x, height - 8.5, 2.6), '#a9502a', opacity=0.6)
    return sprite


def masks():
    """Hangs in the portal of pages without an emblem of their own."""
    sprite = Sprite(126, 126)
    mask(sprite, 94, 82, ('#d9c0ee', '#a07cbc'), -1)
    mask(sprite, 34, 74, GOLD, 1)
    return sprite


def drape():
    """The left curtain, held back by its band. Its right edge is straight, because it meets a page or a map."""
    width, height, tie = 200, 1300, 800
    sprite = Sprite(width, height, cropped=(False, True, True, True))
    sprite.piece(path('M', (0, -10), 'C', (0, 380), (40, 640), (112, tie), 'C', (70, 950), (52, 1150), (46, height + 10),
                      'L', (width + 4, height + 10), 'L', (width + 4, -10), 'Z'), CLOTH, CLOTH_EDGE, 2, 7)
    for share in (0.2, 0.4, 0.6, 0.8):
        def x(edge):
            return edge + (width - edge) * share
        sprite.line(path('M', (x(0), 0), 'C', (x(0), 380), (x(40), 640), (x(112), tie), 'C', (x(70), 950), (x(52), 1150),
                         (x(46), height)), FOLD, 3.4, 0.42)
    sprite.piece(f'M104,{tie - 16}Q160,{tie - 6} 204,{tie - 44}L204,{tie - 4}Q160,{tie + 30} 106,{tie + 18}Z', GOLD, GOLD_EDGE, 1.6, 3)
    return sprite


def box(guests):
    """A box of the theatre, lit, with three guests behind its rail."""
    sprite = Sprite(250, 330)
    arch = 'M14,250L14,118C14,-24 236,-24 236,118L236,250Z'
    sprite.piece(arch, ('#38215a', '#6f3b7c'), BRASS, 5)
    for radius, colour in ((104, '#6f3b7c'), (80, '#974b7c'), (54, '#c4636f')):
        sprite.shape(disc(125, 150, radius), colour)
    lit_lantern(sprite, 125, 14, 44, 40)
    for i, kind in enumerate(guests):
        spectator(sprite, 62 + 63 * i, 186 - i % 2 * 8, 0.86, kind, '#2a1843', '#ea8a62')
    sprite.piece('M4,228L246,228C246,296 200,316 125,316C50,316 4,296 4,228Z', CLOTH, CLOTH_EDGE, 2, 7)
    sprite.line('M14,244Q51,292 88,244Q125,300 162,244Q199,292 236,244', BRASS, 3.4)
    sprite.piece(rect(-4, 220, 258, 18, 9), GOLD, GOLD_EDGE, 2, 3)
    sprite.piece(star(125, 294, 4, 11, 5), GOLD, GOLD_EDGE, 1.2, 2)
    return sprite


def sunrise():
    """Half a setting sun and a few pines, pinned behind a window's upper edge."""
    sprite = Sprite(520, 230, cropped=(False, False, False, True))
    sprite.piece(disc(260, 222, 220), GOLD, GOLD_EDGE, 2, 0)
    for radius, colour in ((212, '#6f3b7c'), (174, '#974b7c'), (134, '#c4636f'), (96, '#ea8a62'), (60, '#fcb566')):
        sprite.piece(disc(260, 222, radius), colour, edge_of(colour, FAR_EDGE), 2, 2)
    for x, y, size in ((150, 84, 7), (236, 30, 5), (352, 58, 8), (420, 130, 5), (88, 150, 5)):
        sprite.shape(star(x, y, 4, size, size * 0.37), '#ffe9b8')
    for x, height in ((34, 84), (78, 124), (120, 72), (404, 66), (446, 110), (488, 78)):
        sprite.piece(pine(x, 232, height), '#40265c', '#8f6ab4', 1.6, 2)
    return sprite


if __name__ == '__main__':
    for draw in (audience, first_rows, portal, masks, drape, sunrise):
        draw().save(ATLAS / f'{draw.__name__}.svg')
    for count, guests in enumerate(((1, 0, 4), (2, 6, 5)), 1):
        box(guests).save(ATLAS / f'box_{count}.svg')
