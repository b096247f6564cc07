"""The marks on cards, and the small stages in windows:  python3 tools/art/cards.py"""
import math

from paper import BRASS, CONTENT, CREAM, INK, SHADOW, WELL, Sprite, bezier, disc, mix, moved, path, polygon, rect, star

CLOTH, CLOTH_EDGE, FOLD = ('#b8404f', '#7c2440'), '#f0909a', '#6e1f3c'
DUSK = ('#6f3b7c', '#974b7c', '#c4636f', '#ea8a62', '#fcb566')
GREEN, RED = ('#93c95e', '#4d8a3c'), ('#f0694c', '#c42a46')


def badge(fill, edge):
    sprite = Sprite(36, 36)
    sprite.piece(disc(18, 18, 17), fill, edge, 2, 2.5)
    return sprite


def badges():
    yield 'disc', badge(WELL, '#a07cbc')

    tick = badge(GREEN, '#e2f5c0')
    tick.line('M10,18.5L16,24.5L26.5,12', CREAM, 4.4)
    yield 'tick', tick

    up = badge(GREEN, '#e2f5c0')
    up.shape(polygon((18, 7), (28, 19), (22, 19), (22, 28), (14, 28), (14, 19), (8, 19)), CREAM)
    yield 'raise', up

    bonus = badge(('#ffdc80', '#f5a335'), '#fff6d2')
    bonus.line('M18,10L18,26', INK, 4.6)
    bonus.line('M10,18L26,18', INK, 4.6)
    yield 'bonus', bonus

    hot = badge(RED, '#ffd0c0')
    hot.shape('M18,5C20,11 27,14 27,21C27,26.5 23,30 18,30C13,30 9,26.5 9,21C9,18 10.5,15.5 12.5,14C13,16 14,17 15,17'
              'C14.5,13 15.5,8 18,5Z', '#ffe08a')
    hot.shape('M18,19C20,21.5 22,23 22,25.5C22,28 20,29.5 18,29.5C16,29.5 14,28 14,25.5C14,23 16.5,21.5 18,19Z', '#f08a35')
    yield 'hot', hot

    sale = Sprite(36, 36)
    sale.piece(star(18, 18, 11, 18, 14.5), RED, '#ffd0c0', 1.6, 2.5)
    sale.line('M23,11L13,25', CREAM, 2.6)
    for x, y in ((13, 13.5), (23, 22.5)):
        sale.shape(disc(x, y, 3.2), CREAM)
    yield 'sale', sale

    party = Sprite(34, 40)
    party.piece(polygon((1, 0), (33, 0), (33, 40), (17, 31), (1, 40)), ('#d4525c', '#a33048'), '#ffb8b4', 2, 3)
    party.shape(star(17, 16, 5, 11.5, 5), '#ffe08a')
    yield 'party', party

    exclaim = Sprite(6, 18)
    exclaim.shape(rect(0.8, 0, 4.4, 11.5, 2.2), CREAM)
    exclaim.shape(disc(3, 15.6, 2.4), CREAM)
    yield 'exclaim', exclaim

    hanger = Sprite(46, 30)
    hanger.line('M18,6C18,0 28,0 28,6C28,10 23,9 23,14L3,27L43,27L23,14', '#c9975f', 3.6)
    yield 'hanger', hanger


def covers():
    veil = Sprite(64, 64, (20,) * 4)
    veil.shape(rect(0, 0, 64, 64, 17), '#2a1460', opacity=0.62)
    yield 'veil', veil

    select = Sprite(72, 72, (28,) * 4)
    for colour, width, opacity in (('#ffd773', 14, 0.3), ('#f5a335', 7, 1), ('#fff6d2', 2.4, 1)):
        select.line(rect(3, 3, 66, 66, 19), colour, width, opacity)
    yield 'select', select

    halo = Sprite(120, 120)
    for radius in (60, 48, 36):
        halo.shape(disc(60, 60, radius), '#ffffff', opacity=0.1)
    yield 'halo', halo


def plaque():
    """The ribbon under a hero, for the hero's name."""
    sprite = Sprite(240, 76, (92, 12, 92, 30))
    for end, inner, notch in ((0, 80, 20), (240, 160, 220)):
        sprite.piece(polygon((end, 16), (inner, 16), (inner, 76), (end, 76), (notch, 46)), '#8c2a44', CLOTH_EDGE, 2, 5)
    sprite.piece(rect(44, 0, 152, 66, 8), ('#d4525c', '#a33048'), '#ffb8b4', 2.4, 6)
    yield 'plaque', sprite


def notes():
    note = Sprite(56, 52, (16,) * 4)
    note.piece(rect(0, 0, 56, 52, 12), '#3a2358', '#d9c0ee', 2, 5)
    yield 'note', note

    tip = Sprite(26, 16)
    tip.shape(polygon((0, 0), (26, 0), (13, 16)), '#3a2358')
    tip.line('M1.5,2L13,16L24.5,2', '#d9c0ee', 2)
    yield 'tip', tip

    rule = Sprite(60, 12, (4, 0, 16, 0))
    rule.line('M1,6L48,6', '#d9a860', 2)
    rule.shape(star(54, 6, 4, 6, 3), BRASS)
    yield 'rule', rule


def grades():
    for count in range(1, 6):
        stars = Sprite(110, 24)
        stars.piece(rect(0, 1, 110, 23, 11.5), WELL, '#a07cbc', 1.4, 2)
        for i in range(5):
            paint = (('#ffe08a', '#f5a335'), '#fff6d2', 1) if i < count else ('#5a3a7c',)
            stars.shape(star(15 + 20 * i, 13, 5, 9.4, 4.6), *paint)
        yield f'grade_{count}', stars


def stage(width, height, wing, floor, night=('#3d2766', '#4f2f72'), rings=DUSK, light=0.5, scenery=None):
    """Rings of dusk behind boards, between two curtains that are `wing` wide at the top.

    `light` is where the rings are, as a share of the width. `scenery` draws what is in front of them.
    """
    sprite = Sprite(width, height)
    boards, middle, scallop = height - floor, height / 2, height * 0.075
    sprite.shape(rect(0, 0, width, height, 18), night)
    for i, colour in enumerate(rings):
        radius = height * (0.6 - 0.095 * i)
        rim = [(width * light + radius * math.cos(a * math.pi / 48), middle + radius * math.sin(a * math.pi / 48))
               for a in range(96)]
        ring = polygon(*((min(max(x, 10), width - 10), min(max(y, 10), boards + 4)) for x, y in rim))
        sprite.shape(ring, colour)
        sprite.line(ring, CREAM, 1.3, 0.2)
    if scenery:
        scenery(sprite)

    sprite.shape(path('M', (0, boards), 'L', (width, boards), 'L', (width, height - 18), 'C', (width, height - 8), (width - 8, height),
                      (width - 18, height), 'L', (18, height), 'C', (8, height), (0, height - 8), (0, height - 18), 'Z'),
                 ('#c98a56', '#8a4f3c'))
    for i in range(-6, 7):
        top, low = width / 2 + i * 50, width / 2 + i * 62
        if 20 < low < width - 20:
            sprite.line(path('M', (top, boards + 1), 'L', (low, height - 2)), '#6e3a30', 1.6, 0.45)
    sprite.shape(disc(width * light, boards + floor * 0.45, min(width * light * 0.72, height * 0.42), floor * 0.36), '#ffd773', opacity=0.22)
    sprite.line(path('M', (2, boards), 'L', (width - 2, boards)), '#ffd9a0', 2)

    def inner(y):  # how far from the side the round corner begins at this height
        return 18 - math.sqrt(17.6 ** 2 - min(max(18 - y, 0), 17.5) ** 2)

    tie = height * 0.62
    for side in (lambda x: x, lambda x: width - x):
        def at(x, y):
            return side(x), y
        cloth = path('M', at(0.4, 18), 'L', at(wing, 18), 'C', at(wing, tie * 0.5), at(wing * 0.7, tie * 0.85),
                     at(wing * 0.3, tie), 'C', at(wing * 0.55, tie * 1.15), at(wing * 0.66, height * 0.86),
                     at(wing * 0.68, height - 0.4), 'L', at(18, height - 0.4), 'C', at(8.2, height - 0.4), at(0.4, height - 8.2),
                     at(0.4, height - 18), 'Z')
        sprite.shape(cloth, CLOTH, CLOTH_EDGE, 2)
        for share in (0.25, 0.5, 0.75):
            sprite.line(path('M', at(wing * share, 24), 'C', at(wing * share, tie * 0.5), at(wing * share * 0.7, tie * 0.85),
                             at(wing * share * 0.3, tie), 'C', at(wing * share * 0.55, tie * 1.15),
                             at(wing * share * 0.66, height * 0.86), at(wing * share * 0.68 + 3, height - 8)), FOLD, 2.4, 0.4)
        band = height * 0.022
        sprite.piece(polygon(at(1.2, tie - band * 1.6), at(wing * 0.33, tie - band * 0.6), at(wing * 0.33, tie + band),
                             at(1.2, tie + band * 1.4)), BRASS, None, 1.6, 2)

    count = max(3, round(width / 76))
    step = width / count

    def scallops(low):
        points = [(width - inner(low), low)]
        for i in reversed(range(count)):
            points += ['C', ((i + 0.9) * step, low + scallop * 0.75), ((i + 0.1) * step, low + scallop * 0.75),
                       (i * step or inner(low), low)]
        return points

    def valance(inset):
        corner = [(inner(y), y) for y in (18, 12.5, 8, 4.5, 2, 0.6) if y < scallop]
        return path('M', *((x + inset, y) for x, y in corner), (18, 0.4), (width - 18, 0.4),
                    *((width - inset - x, y) for x, y in reversed(corner)), *scallops(scallop), 'Z')
    sprite.shadow(valance(3), 4)
    sprite.shape(valance(0), ('#8c2a44', '#b8404f'), CLOTH_EDGE, 2)
    sprite.line(path('M', *scallops(scallop - 6)), BRASS, 2.6)
    sprite.line(rect(0, 0, width, height, 18), '#ffffff', 3)
    return sprite


def clothes_rail(sprite):
    """Costumes on a rail, in the colours of the dusk behind them."""
    for x in (112, 244):
        sprite.line(path('M', (x, 176), 'L', (x, 390)), '#8a5f7c', 6)
    sprite.line(path('M', (104, 176), 'L', (252, 176)), '#b0809a', 6)
    for x, cloth in ((140, ('#7d6aa8', '#54447e')), (178, ('#b0607c', '#7c3f62')), (216, ('#8a8fb8', '#5a5a8c'))):
        sprite.line(path('M', (x, 176), 'L', (x, 190)), '#d9b0c0', 2.4)
        robe = moved('M-5,12L5,12L20,24L26,62L17,65L14,50L22,128L-22,128L-14,50L-17,65L-26,62L-20,24Z', x, 176, 1.15)
        sprite.piece(robe, cloth, None, 1.6, 2.5)
        sprite.line(moved('M-14,66L14,66', x, 176, 1.15), '#e0b074', 4, 0.75)
        sprite.line(moved('M0,22L0,58M0,74L0,122', x, 176, 1.15), mix(cloth[0], CREAM, 0.45), 1.6, 0.6)


def lantern_strings(sprite):
    """Lanterns on both sides of a stage 672 wide, dimmer than the heroes between them."""
    for side in (lambda x: x, lambda x: 672 - x):
        string = [(side(x), y) for x, y in ((78, 30), (128, 84), (214, 92), (262, 26))]
        sprite.line(path('M', string[0], 'C', *string[1:]), '#8a6a9c', 2)
        for share, size in ((0.27, 11), (0.52, 13), (0.76, 10)):
            x, y = bezier(string, share)
            sprite.shape(disc(x, y + size + 4, size * 2.1), '#ffb56b', opacity=0.12)
            sprite.shape(disc(x, y + size + 4, size, size * 1.15), ('#d98a6c', '#a8566c'), '#e8b08c', 1.4)
            for cap in (3.5, size * 2.3 + 2.5):
                sprite.shape(rect(x - size * 0.5, y + cap - 1.5, size, 3.4, 1), '#6e4a6c')


def stages():
    yield 'tall', stage(600, 460, 140, 84)
    yield 'wide', stage(560, 280, 96, 54)
    yield 'small', stage(240, 280, 38, 54)
    yield 'page', stage(672, 260, 84, 58, scenery=lantern_strings)
    yield 'party', stage(672, 330, 50, 40)
    yield 'bill', stage(672, 132, 60, 28)
    yield 'low', stage(620, 132, 56, 26, ('#4f2f72', '#974b7c'), ())
    yield 'wardrobe', stage(672, 470, 88, 84, scenery=clothes_rail)


def things():
    programme = Sprite(48, 48)
    programme.piece(polygon((13, 5), (41, 8), (38, 44), (10, 41)), '#f1d8ab', '#ffffff', 1.6, 3)
    programme.piece(rect(7, 5, 29, 37, 3), ('#d4525c', '#8c2a44'), '#ffb8b4', 1.8, 3)
    programme.shape(star(21.5, 19, 5, 9.5, 4.2), '#ffe08a')
    programme.line('M13,33L30,33', CREAM, 3)
    yield 'programme', programme

    blotter = Sprite(48, 48)
    blotter.piece(disc(24, 13, 7), '#d59a5c', '#ffe0b0', 1.8, 3)
    blotter.piece('M4,26L44,26C40,46 8,46 4,26Z', ('#ffe3ec', '#f0a8c0'), '#ffffff', 1.8, 3)
    blotter.piece(rect(3, 19, 42, 9, 3), ('#c98a56', '#8a4f3c'), '#ffe0b0', 1.8, 2)
    blotter.shape(star(26, 35, 7, 5, 3), '#6f42b8')
    yield 'blotter', blotter

    cake = Sprite(48, 48)
    cake.piece(star(24, 24, 14, 21, 18), ('#f0b866', '#c2742e'), '#ffe9b8', 2, 3)
    cake.shape(disc(24, 24, 13.5), '#d98a3c', '#a9602a', 1.4)
    cake.shape('M27,14.5C14,14 12,33 27,33.5C20,29 20,19 27,14.5Z', CREAM)
    yield 'moon_cake', cake

    lucky = Sprite(48, 48)
    lucky.line('M24,3L24,45', BRASS, 3)
    lucky.piece(disc(24, 22, 19, 14), RED, '#ffd0c0', 1.8, 3)
    lucky.line(disc(24, 22, 10, 13.5), '#ffb08c', 1.6)
    lucky.shape(star(24, 22, 4, 7, 3), '#ffe08a')
    for y in (6, 34):
        lucky.shape(rect(16, y, 16, 4.5, 2), BRASS)
    yield 'lantern_lucky', lucky


def ground_shadow():
    shadow = Sprite(100, 30)
    shadow.shape(disc(50, 15, 44, 9), SHADOW, opacity=0.14)
    shadow.shape(disc(50, 15, 36, 6.5), SHADOW, opacity=0.24)
    yield 'shadow', shadow


ATLASES = {
    'Common/Card': (badges, covers, plaque, notes, grades),
    'Common/Icon': (things,),
    'Common/Stage': (stages,),
    'Common/Effect': (ground_shadow,),
}


def draw():
    for atlas, groups in ATLASES.items():
        for group in groups:
            for name, sprite in group():
                sprite.save(CONTENT / atlas / f'{name}.svg')


if __name__ == '__main__':
    draw()
