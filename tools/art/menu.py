"""Art for the bars of the main scene, the options and the tutorials:  python3 tools/art/menu.py"""
from paper import *

GOLD, RED, WOOD = ('#ffd977', '#d98a2e'), ('#e0605a', '#a83048'), ('#c98a56', '#8a4f3c')
PAPER, PLUM, SKY = ('#fff8e6', '#ecd0a2'), ('#b58cf0', '#6f42b8'), ('#63b8e6', '#2c6fae')


def icon(*pieces):
    """An icon in a 48 box. A piece is (path, fill). Flat pieces have 'flat' as a third entry, and lines have their
    width there."""
    sprite = Sprite(48, 48)
    for d, fill, *rest in pieces:
        if not rest:
            sprite.piece(d, fill, width=1.6, depth=2)
        elif rest[0] == 'flat':
            sprite.shape(d, fill)
        else:
            sprite.line(d, fill, rest[0])
    return sprite


def icons():
    yield 'tower', icon((polygon((15, 19), (33, 19), (36, 45), (12, 45)), PAPER),
                        (polygon((24, 2), (39, 20), (9, 20)), RED),
                        (rect(20, 24, 8, 9, 4, 0), '#ffb545', 'flat'), (rect(19.5, 36, 9, 9, 4.5, 0), '#8a4f3c', 'flat'))
    yield 'film', icon((rect(4, 9, 40, 30, 5), RED), (rect(8, 13, 32, 22, 3), '#fff4de', 'flat'),
                       (polygon((19, 16), (32, 24), (19, 32)), '#f08a35', 'flat'))
    yield 'hourglass', icon(('M13,8L35,8Q35,19 26,24Q35,29 35,40L13,40Q13,29 22,24Q13,19 13,8Z', ('#fff8e6', '#dcc2f4')),
                            ('M18,15L30,15Q28,20 24,22Q20,20 18,15ZM15,40Q17,32 24,30Q31,32 33,40Z', '#f5a335', 'flat'),
                            (rect(9, 4, 30, 5, 2.5), WOOD), (rect(9, 39, 30, 5, 2.5), WOOD))
    yield 'trapdoor', icon((polygon((10, 27), (38, 27), (45, 43), (3, 43)), WOOD),
                           (polygon((13, 30), (35, 30), (39, 40), (9, 40)), '#ffd773', 'flat'),
                           (polygon((8, 5), (40, 5), (38, 27), (10, 27)), WOOD),
                           ('M18.5,6L19.5,26M29.5,6L28.5,26', '#7c4a2c', 1.4), (disc(24, 12, 3.6), BRASS, 2))
    yield 'trophy', icon(('M13,10L5,10Q5,23 16,23M35,10L43,10Q43,23 32,23', BRASS, 3),
                         (rect(21, 27, 6, 11), GOLD), ('M12,5L36,5Q37,28 24,30Q11,28 12,5Z', GOLD),
                         (rect(13, 37, 22, 7, 2), RED), (star(24, 16, 5, 7, 3.2), '#fff8dc', 'flat'))
    yield 'book', icon((rect(3, 12, 42, 29, 3), RED), ('M6,9Q16,6 24,12L24,38Q16,33 6,36Z', PAPER),
                       ('M42,9Q32,6 24,12L24,38Q32,33 42,36Z', PAPER), (disc(15, 19, 4), '#f08a35', 'flat'),
                       ('M9,31Q15,19 21,32Z', '#a83048', 'flat'), ('M28,17L38,15M28,23L38,21M28,29L38,27', '#c08a5a', 2))
    yield 'album', icon((polygon((2, 14), (19, 9), (27, 37), (10, 42)), SKY),
                        (polygon((29, 9), (46, 14), (38, 42), (21, 37)), PLUM), (rect(14, 6, 20, 31, 3), GOLD),
                        (star(24, 21, 5, 7.5, 3.4), '#fff8dc', 'flat'))
    yield 'calendar', icon((rect(6, 8, 36, 35, 5), PAPER), (rect(6, 8, 36, 10, 5, 0), RED),
                           ('M15,4L15,11M33,4L33,11', BRASS, 3), (star(24, 31, 5, 9.5, 4.4), '#f08a35', 'flat'))


def coin(sprite, x, y):
    sprite.piece(disc(x, y, 8), GOLD, '#fff3c9', 1.4, 2)
    sprite.shape(disc(x, y, 4.4), '#e9a23b')


def savings(tier):
    """The money box of the idle reward, from a single coin to overflowing."""
    sprite = Sprite(88, 80)
    sprite.piece(rect(16, 14, 56, 28, 12, 0), ('#8a4f3c', '#5a2f30'), '#d9a878', 1.8, 2)
    heap = [(44, 40), (31, 40), (57, 40), (37, 31), (51, 31), (24, 34), (64, 34), (44, 22), (31, 23), (57, 23), (44, 11)]
    for x, y in reversed(heap[:(1, 3, 5, 8, 11)[tier - 1]]):
        coin(sprite, x, y)
    sprite.piece(rect(13, 41, 62, 33, 4, 7), WOOD, '#ecc090', 1.8, 3)
    sprite.line('M25,43L25,72M63,43L63,72', BRASS, 4)
    sprite.piece(rect(38, 41, 12, 15, 2, 6), GOLD, '#fff3c9', 1.4, 2)
    for x, y in [(9, 69), (79, 69), (70, 73)][:max(0, 2 * tier - 7)]:
        coin(sprite, x, y)
    return sprite


def medal(pressed):
    sprite, down = Sprite(84, 84), 3 if pressed else 0
    sprite.shadow(disc(42, 46, 41), 4)
    sprite.shape(disc(42, 46, 41), '#3a2358')
    sprite.shape(disc(42, 42 + down, 41), '#654489' if pressed else ('#6a4a8c', '#4a2d66'), '#a07cbc', 2.4)
    sprite.shape(disc(42, 42 + down, 34), ('#3f2763', '#5a3a7c'))
    return sprite


def spotlight():
    """Fills the corners of the opening in a tutorial's shade, and draws its rim."""
    sprite = Sprite(80, 80, (30,) * 4)
    sprite.shape(rect(0, 0, 80, 80) + rect(2, 2, 76, 76, 24), '#170c2a', opacity=0.74)
    sprite.line(rect(3, 3, 74, 74, 23), LIGHT, 5)
    return sprite


def arrow():
    sprite = Sprite(64, 72)
    sprite.piece(polygon((20, 2), (44, 2), (44, 34), (62, 34), (32, 70), (2, 34), (20, 34)), ('#ffdc80', '#f5a335'),
                 '#fff6d2', 3, 4)
    return sprite


def all_sprites():
    yield from icons()
    for tier in range(1, 6):
        yield f'savings_{tier}', savings(tier)
    yield 'medal', medal(False)
    yield 'medal_pressed', medal(True)
    yield 'spotlight', spotlight()
    yield 'arrow', arrow()
    yield 'tri', icon((polygon((6, 12), (42, 12), (24, 40)), '#ffffff', 'flat'))
    yield 'tri-up', icon((polygon((6, 36), (42, 36), (24, 8)), '#ffffff', 'flat'))


if __name__ == '__main__':
    for name, picture in all_sprites():
        picture.save(CONTENT / 'Common/Menu' / f'{name}.svg')
