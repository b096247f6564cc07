"""The player's tower as it grows: the first one, and at each step more that is built round it."""
from paper import BRASS, CONTENT, Radial, Slant, Sprite, disc, path, polygon, rect, star

FIRST = CONTENT / 'Common/Scenery/tower_own.svg'
WIDTH, GROUND, MIDDLE = 236, 447, 118
WALL, STONE = Slant(('#ffeccb', '#e0b184')), ('#b07a62', '#7a4658')
RED, GOLD = Slant(('#f0694c', '#a8323f')), Slant(('#ffe08a', '#e0922e'))
LIT = Radial(('#fff3c0', '#ffb545'))


def arch(x, top, width, height):
    left, right, shoulder = x - width / 2, x + width / 2, top + width * 0.7
    return path('M', (left, top + height), 'L', (left, shoulder), 'C', (left, top), (right, top), (right, shoulder),
                'L', (right, top + height), 'Z')


def cone(x, eaves, half, height):
    """A pointed roof with a scalloped rim."""
    steps = ['M', (x - half, eaves), 'Q', (x - half * 0.25, eaves - height * 0.4), (x, eaves - height),
             'Q', (x + half * 0.25, eaves - height * 0.4), (x + half, eaves)]
    for i in range(4):
        right = x + half - i * half / 2
        steps += ['C', (right, eaves + 9), (right - half / 2, eaves + 9), (right - half / 2, eaves)]
    return path(*steps, 'Z')


def turret(sprite, x, eaves, roof):
    sprite.piece(polygon((x - 27, GROUND - 30), (x - 23, eaves), (x + 23, eaves), (x + 27, GROUND - 30)), WALL, '#fffaf0')
    sprite.line(path('M', (x - 23, eaves + 70), 'L', (x + 23, eaves + 70)), '#a5624a', 5)
    sprite.piece(arch(x, eaves + 20, 18, 34), LIT, '#fff7dc', 1.4, 2)
    sprite.piece(cone(x, eaves, 33, 66), roof)
    sprite.shape(disc(x, eaves - 68, 4), BRASS, '#fff0b8', 1)
    sprite.piece(rect(x - 31, GROUND - 36, 62, 36, 3), STONE, '#e9c0a0')
    sprite.line(path('M', (x - 28, GROUND - 18), 'L', (x + 28, GROUND - 18), 'M', (x, GROUND - 34), 'L', (x, GROUND - 18)),
                '#6b3a4c', 1.8, 0.7)


def banner(sprite, x, top):
    sprite.piece(polygon((x - 11, top), (x + 11, top), (x + 11, top + 62), (x, top + 51), (x - 11, top + 62)), RED, depth=3)
    sprite.shape(star(x, top + 24, 5, 8, 3.6), '#ffe08a')


def bunting(sprite, left, right, y):
    sprite.line(path('M', (left, y), 'Q', ((left + right) / 2, y + 28), (right, y)), '#fff1d6', 1.6)
    for i, colour in enumerate(('#ffc34d', '#f0694c', '#8f6ab4', '#f0694c', '#ffc34d')):
        share = (i + 0.5) / 5
        x, top = left + (right - left) * share, y + 56 * share * (1 - share)
        sprite.piece(polygon((x - 7, top), (x + 7, top), (x, top + 15)), colour, width=1.2, depth=2)


def tower(is_grand):
    sprite = Sprite(WIDTH, GROUND)
    if is_grand:
        sprite.shape(star(MIDDLE, 168, 16, 106, 70), '#ffd773', '#fff0b8', opacity=0.55)
        turret(sprite, MIDDLE + 80, 268, GOLD)
    turret(sprite, MIDDLE - 80, 268 if is_grand else 296, GOLD if is_grand else RED)
    first = FIRST.read_text()
    if is_grand:
        first = first.replace('#f0694c', GOLD[0]).replace('#a8323f', GOLD[1]).replace('#8c2a3a', '#a9502a')
    sprite.glue(first, MIDDLE - 71, 0)
    for side in (-1, 1):
        banner(sprite, MIDDLE + side * 37, 236)
    if is_grand:
        bunting(sprite, MIDDLE - 58, MIDDLE + 58, 304)
    return sprite


def all_towers():
    yield 'tower_own_turret', tower(is_grand=False)
    yield 'tower_own_grand', tower(is_grand=True)
