"""The shop's stalls and its products' pictures, and what the phone's sheets show:  python3 tools/art/shop.py"""
import functools

from paper import *

RED, ROSE, VIOLET = ('#d8505c', '#a02c48'), '#f0909a', ('#8f6ab4', '#553a7a')
GOLD, WOOD, PAPER = ('#ffdc80', '#e89a30'), ('#c98a56', '#8a4f3c'), ('#fffaf0', '#f1d8ab')
LEAF, LAKE, STRAW = ('#93c95e', '#4d8a3c'), ('#63b8e6', '#2c6fae'), ('#e8bc72', '#b57a3c')
PICTURES = {}


def picture(draw):
    PICTURES[draw.__name__] = draw
    return draw


def icon(sprite, name, x, y, size):
    """One of the common icons, with its middle at (x, y)."""
    folder = 'Menu' if name == 'film' else 'Icon'
    sprite.glue((CONTENT / 'Common' / folder / f'{name}.svg').read_text(), x - size / 2, y - size / 2, size / 48)


def heap(sprite, name, size, *places):
    for x, y in places:
        icon(sprite, name, x, y, size)


def twinkles(sprite, *places):
    for x, y, size in places:
        sprite.shape(star(x, y, 4, size, size * 0.3), CREAM)


def parcel(sprite, x, y, w, h, face, band=GOLD):
    """A box with a lid and a bow. (x, y) is the middle of its foot."""
    top = y - h
    for side in (-1, 1):
        sprite.piece(path('M', (x, top), 'C', (x + side * w * 0.1, top - h * 0.5), (x + side * w * 0.55, top - h * 0.4),
                          (x + side * w * 0.32, top), 'Z'), band, depth=2)
    sprite.piece(rect(x - w / 2, top + 6, w, h - 6, 5), face, depth=3)
    sprite.piece(rect(x - w / 2 - 5, top, w + 10, h * 0.26, 4), face, depth=3)
    sprite.shape(rect(x - w * 0.09, top, w * 0.18, h), band, edge_of(band), 1.5)


def sack(sprite, face, filling):
    heap(sprite, filling, 42, (66, 38), (110, 38), (88, 26))
    sprite.piece('M58,58C28,84 26,132 62,134L114,134C150,132 148,84 118,58Z', face)
    sprite.piece('M46,42Q88,58 130,42L118,66Q88,74 58,66Z', face, depth=3)
    sprite.line('M58,67Q88,76 118,67M104,72Q112,84 106,94M104,72Q122,78 124,90', BRASS, 4)
    icon(sprite, filling, 82, 104, 40)
    heap(sprite, filling, 34, (146, 122), (28, 124))


def ticket(sprite, x, y, w, h, face):
    sprite.piece(bitten(x, y, w, h, 11), face)
    sprite.shape(bitten(x + 8, y + 8, w - 16, h - 16, 7), face[0], CREAM, 1.5)


def playbill(sprite, emblem):
    for turn, face in ((-1, VIOLET), (1, RED)):
        sprite.piece(polygon((88 + turn * 18, 20), (88 + turn * 72, 32), (88 + turn * 52, 126), (88, 120)), face)
    sprite.piece(rect(48, 8, 80, 124, 8), GOLD)
    sprite.shape(disc(88, 54, 31), '#4f2f72', CREAM, 2)
    icon(sprite, emblem, 88, 54, 50)
    sprite.line('M64,99L112,99M72,113L104,113', '#a9502a', 5)
    twinkles(sprite, (146, 16, 10), (24, 112, 8))


def stairs(sprite, steps):
    width = 140 / max(steps, 2)
    left = 88 - width * steps / 2
    for step in range(steps):
        height = 26 + step * 13
        sprite.piece(rect(left + step * width, 134 - height, width, height, 4), WOOD, depth=3)
        sprite.shape(rect(left + step * width, 134 - height, width, 8, 3), RED)
    x, y = left + (steps - 0.5) * width, 108 - (steps - 1) * 13
    if steps > 1:
        icon(sprite, ('spool', 'paper', 'bill_gold', 'gem')[steps - 1], left + width / 2, 86, 44)
    if steps == 4:
        icon(sprite, 'star', x - 4, y - 30, 64)
    else:
        parcel(sprite, x, y, 54, 46, (LEAF, LAKE, VIOLET)[steps - 1])
    twinkles(sprite, (x - 46, y - 52, 9))


for count in range(1, 5):
    PICTURES[f'step_{count}'] = lambda sprite, steps=count: stairs(sprite, steps)


def crate(sprite, name):
    """Three of the same thing in a crate."""
    heap(sprite, name, 62, (46, 76), (130, 76))
    icon(sprite, name, 88, 58, 88)
    sprite.piece(rect(22, 96, 132, 42, 5), WOOD, depth=3)
    sprite.line('M26,117L150,117', '#6e3a30', 2, 0.5)
    for x in (18, 144):
        sprite.piece(rect(x, 92, 14, 47, 3), STRAW, depth=2)
    twinkles(sprite, (150, 28, 9), (26, 34, 6))


def cushion(sprite, name):
    """One thing on red velvet."""
    sprite.piece('M26,112Q88,98 150,112Q158,124 152,136Q88,144 24,136Q18,124 26,112Z', RED)
    for x in (22, 154):
        sprite.piece(disc(x, 134, 6), GOLD, depth=2)
    icon(sprite, name, 88, 66, 112)
    twinkles(sprite, (152, 36, 11), (24, 58, 7))


CRATED = ('candle', 'spool', 'paper', 'brick', 'gear', 'polish', 'key', 'button', 'jar', 'glue', 'moon_cake', 'ticket')
CUSHIONED = ('bill_gold', 'drum', 'script', 'lantern', 'nametag', 'staff', 'robe', 'boots', 'ring', 'hammer', 'mask',
             'lantern_lucky')
for show, names in ((crate, CRATED), (cushion, CUSHIONED)):
    for each in names:
        PICTURES[f'ware_{each}'] = functools.partial(show, name=each)


@picture
def gems_1(s):
    heap(s, 'gem', 52, (48, 104), (128, 106))
    icon(s, 'gem', 88, 84, 84)
    twinkles(s, (130, 44, 11), (42, 58, 7))


@picture
def gems_2(s):
    sack(s, VIOLET, 'gem')


@picture
def gems_3(s):
    heap(s, 'gem', 42, (54, 50), (122, 50), (72, 34), (106, 32), (88, 48), (88, 18))
    s.piece('M48,66L128,66L122,128Q88,140 54,128Z', ('#5d4088', '#33204f'))
    s.shape('M48.6,76L127.4,76L125.6,96Q88,104 50.4,96Z', RED, ROSE, 1.5)
    s.piece('M18,56Q88,76 158,56Q160,72 128,78Q88,86 48,78Q16,72 18,56Z', VIOLET, depth=3)
    heap(s, 'gem', 34, (146, 120), (30, 122))
    twinkles(s, (150, 24, 11), (26, 30, 8))


@picture
def gems_4(s):
    s.line('M126,84L170,62M112,106L124,134', '#a8683f', 7)
    heap(s, 'gem', 40, (34, 58), (126, 58), (52, 40), (108, 40), (66, 58), (96, 58), (66, 22), (94, 20), (80, 40))
    s.piece(polygon((10, 64), (146, 64), (124, 112), (40, 112)), WOOD)
    s.line('M22,80L136,80M32,96L128,96', '#7c4a2c', 2, 0.6)
    s.piece(rect(6, 60, 144, 10, 5), GOLD, depth=2)
    s.piece(disc(50, 116, 21), RED, depth=3)
    s.line('M50,101L50,131M35,116L65,116M39,105L61,127M61,105L39,127', CREAM, 2.5)
    s.piece(disc(50, 116, 5), GOLD, depth=1)
    twinkles(s, (140, 22, 13), (20, 26, 9), (160, 108, 8))


@picture
def season(s):
    ticket(s, 30, 18, 136, 76, VIOLET)
    ticket(s, 10, 40, 142, 82, GOLD)
    s.shape(star(56, 82, 5, 26, 12), RED, CREAM, 2)
    s.line('M94,68L130,68M94,82L130,82M94,96L116,96', '#a9502a', 5)
    heap(s, 'gem', 42, (150, 116), (120, 124))


@picture
def no_ads(s):
    s.piece(disc(88, 72, 60), PAPER)
    icon(s, 'film', 88, 72, 78)
    s.line(disc(88, 72, 54) + 'M50,34L126,110', '#d23c4c', 11)


@picture
def quiet(s):
    icon(s, 'moon', 70, 62, 104)
    icon(s, 'bell', 122, 98, 68)
    twinkles(s, (140, 28, 11), (24, 118, 8))


@picture
def pass_1(s):
    playbill(s, 'boots')


@picture
def pass_2(s):
    playbill(s, 'tree')


@picture
def basket(s):
    s.line('M38,80C34,-8 142,-8 138,80', '#c98a56', 7)
    icon(s, 'bill_gold', 90, 52, 64)
    icon(s, 'candle', 54, 58, 58)
    icon(s, 'spool', 122, 64, 46)
    s.piece('M26,80L150,80L136,126Q88,140 40,126Z', STRAW)
    s.line('M34,98Q88,108 142,98M40,114Q88,124 136,114M62,84L66,128M88,84L88,132M114,84L110,128', '#9a5f30', 2, 0.7)
    s.piece('M22,74L154,74L154,86Q122,88 88,108Q54,88 22,86Z', RED, depth=3)


@picture
def gift(s):
    parcel(s, 88, 132, 92, 82, RED)
    icon(s, 'gem', 142, 116, 42)
    twinkles(s, (148, 36, 11), (24, 60, 8))


@picture
def post(s):
    s.piece(rect(26, 36, 118, 92, 6), STRAW)
    s.line('M70,37L70,127M27,84L143,84M70,84Q44,56 52,78Q58,86 70,84Q96,56 88,78', CREAM, 4)
    s.piece(rect(108, 44, 28, 32, 2), PAPER, depth=1.5)
    icon(s, 'flame', 122, 60, 24)
    icon(s, 'mail', 138, 116, 58)


@picture
def kit(s):
    icon(s, 'hammer', 56, 48, 68)
    icon(s, 'paint', 122, 52, 54)
    icon(s, 'spool', 90, 56, 48)
    s.piece(rect(24, 72, 128, 58, 8), LEAF)
    s.piece(rect(20, 68, 136, 14, 5), GOLD, depth=2)
    s.shape(star(88, 106, 5, 16, 7), CREAM)


@picture
def double(s):
    icon(s, 'chest', 112, 56, 92)
    icon(s, 'chest', 66, 92, 100)
    heap(s, 'coin', 32, (136, 120), (154, 104))
    twinkles(s, (34, 28, 11))


@picture
def candles(s):
    for x, y, size in ((44, 70, 84), (132, 70, 84), (88, 56, 108)):
        icon(s, 'candle', x, y, size)
    s.piece(rect(16, 98, 144, 34, 6), WOOD)
    s.shape(bitten(62, 105, 52, 20, 4), PAPER)


@picture
def hamper(s):
    icon(s, 'lantern', 50, 54, 96)
    parcel(s, 116, 132, 66, 60, LAKE, PAPER)
    icon(s, 'moon_cake', 70, 117, 44)
    twinkles(s, (146, 28, 11), (112, 20, 6))


@picture
def treat(s):
    icon(s, 'candle', 88, 26, 48)
    for x, y, w, h in ((52, 46, 72, 38), (32, 82, 112, 42)):
        s.piece(rect(x, y, w, h, 7), ('#ff9a8a', '#d8527a'), depth=3)
        drips = ''.join(f'Q{x + w - i * w / 4 - w / 8},{y + 28} {x + w - (i + 1) * w / 4},{y + 10}' for i in range(4))
        s.shape(f'M{x},{y + 10}Q{x},{y} {x + 8},{y}L{x + w - 8},{y}Q{x + w},{y} {x + w},{y + 10}{drips}Z', PAPER)
    s.piece(rect(18, 122, 140, 11, 5), GOLD, depth=3)


@picture
def parade(s):
    icon(s, 'banner', 44, 58, 92)
    icon(s, 'rocket', 138, 46, 70)
    icon(s, 'drum', 92, 94, 92)
    twinkles(s, (96, 18, 9), (156, 112, 8))


@picture
def bag(s):
    s.line('M66,48C64,14 112,14 110,48', BRASS, 7)
    s.piece(rect(22, 44, 132, 86, 14), ('#b8683f', '#7c3e2e'))
    for x in (46, 118):
        s.shape(rect(x, 44, 12, 86), GOLD)
    s.piece(disc(88, 86, 20), PAPER, depth=1.5)
    icon(s, 'boat', 88, 86, 30)
    icon(s, 'map', 146, 118, 50)


@picture
def coins(s):
    sack(s, STRAW, 'coin')


@picture
def pearls(s):
    s.piece('M88,112L22,72Q14,44 42,38Q46,12 72,18Q88,0 104,18Q130,12 134,38Q162,44 154,72Z', ('#ffb8b0', '#d8628a'))
    s.line('M88,108L42,42M88,108L72,22M88,108L104,22M88,108L134,42', CREAM, 2, 0.6)
    heap(s, 'pearl', 42, (54, 94), (122, 94))
    icon(s, 'pearl', 88, 84, 62)
    s.piece('M24,100Q88,118 152,100Q144,134 88,134Q32,134 24,100Z', ('#ff9a8a', '#c2406e'))


def awning(width=672, stripes=14):
    sprite, stripe = Sprite(width, 70), width / stripes
    shapes = [path('M', (i * stripe, 0), 'L', ((i + 1) * stripe, 0), 'L', ((i + 1) * stripe, 48),
                   'C', ((i + 1) * stripe, 76), (i * stripe, 76), (i * stripe, 48), 'Z') for i in range(stripes)]
    for d in shapes:
        sprite.shadow(d, 5, 1)
    for i, d in enumerate(shapes):
        sprite.shape(d, PAPER if i % 2 else RED, CREAM if i % 2 else ROSE, 1.5)
    sprite.piece(rect(0, 0, width, 12, 6), GOLD, depth=2)
    return sprite


def card(width=208):
    """A product card 310 high, with a lit niche for the picture."""
    sprite = Sprite(width, 310)
    sprite.piece(rect(0, 0, width, 310, 16), PAPER, '#ffffff')
    sprite.shape(rect(10, 58, width - 20, 152, 12), ('#3a2358', '#6f3b7c'), BRASS, 2)
    for radius, colour in ((72, '#6f3b7c'), (58, '#974b7c'), (43, '#c4636f'), (28, '#ea8a62')):
        sprite.shape(disc(width / 2, 134, radius), colour, mix(colour, CREAM, 0.22), 1.3)
    sprite.shape(rect(11, 186, width - 22, 23, 0, 11), WOOD)
    sprite.line(f'M12,186L{width - 12},186', '#f0c490', 1.5)
    return sprite


def card_half():
    """A card for rows of two."""
    sprite = card(320)
    twinkles(sprite, (40, 120, 8), (282, 88, 11), (64, 162, 5), (262, 158, 6))
    return sprite


def window():
    """A card of 648 x 240, with a deep, lit niche, and paper for the name and the price."""
    sprite = Sprite(648, 240)
    sprite.piece(rect(0, 0, 648, 240, 16), PAPER, '#ffffff')
    sprite.shape(rect(10, 10, 412, 220, 12), ('#2f1b4c', '#4f2f72', '#8a3f7c'), BRASS, 2)
    for radius, colour in ((98, '#6f3b7c'), (81, '#974b7c'), (64, '#c4636f'), (47, '#ea8a62'), (30, '#fcb566')):
        sprite.shape(disc(250, 110, radius), colour, mix(colour, CREAM, 0.22), 1.3)
    twinkles(sprite, (52, 52, 10), (392, 56, 12), (118, 34, 7), (372, 148, 7))
    sprite.shape(rect(11, 188, 410, 41, 0, 11), WOOD)
    sprite.line('M12,188L420,188', '#f0c490', 2)
    sprite.line('M12,209L420,209', '#6e3a30', 1.5, 0.4)
    return sprite


def counter():
    """The board in front of a page's goods."""
    sprite = Sprite(724, 72, (40, 20, 40, 20))
    sprite.piece(rect(0, 0, 724, 72, 4, 26), ('#8a4f3c', '#5f3040'), depth=4)
    sprite.shape(rect(0, 0, 724, 12, 4), ('#e0a468', '#b87848'), '#f0c490', 1.5)
    return sprite


def flag():
    """White, so that a widget's colour can tint it."""
    sprite = Sprite(92, 30)
    sprite.piece(polygon((0, 0), (92, 0), (83, 15), (92, 30), (0, 30)), ('#ffffff', '#dcdcdc'), '#ffffff', depth=3)
    return sprite


def stamp():
    sprite = Sprite(176, 52)
    sprite.piece(bitten(0, 0, 176, 52, 8), RED, ROSE)
    return sprite


def teapot():
    """The product in the advertisement."""
    s = Sprite(480, 420)
    for x in (70, 110):
        s.line(f'M{x},120C{x - 30},90 {x + 30},60 {x},20', '#ffffff', 9, 0.7)
    s.line('M370,200C480,160 480,330 360,320', '#2c6fae', 26)
    s.piece('M140,310C70,290 90,200 44,150L92,142C130,180 120,220 160,226Z', LAKE, width=4, depth=8)
    s.piece(disc(250, 112, 20), GOLD, width=4)
    s.piece('M180,160C190,110 310,110 320,160Z', PAPER, width=4, depth=6)
    s.piece('M170,156L330,156C420,210 410,350 330,386L170,386C90,350 80,210 170,156Z', LAKE, width=4, depth=8)
    for x in (210, 290):
        s.shape(disc(x, 250, 10, 15), '#22143f')
        s.shape(disc(x + 3, 244, 4), CREAM)
        s.shape(disc(x + (x - 250) * 0.8, 286, 20, 13), '#ff9a8a', opacity=0.8)
    s.line('M226,292Q250,318 274,292', '#22143f', 6)
    s.piece(rect(110, 382, 280, 24, 12), PAPER, width=4, depth=6)
    return s


if __name__ == '__main__':
    for name, draw in PICTURES.items():
        sprite = Sprite(176, 144)
        draw(sprite)
        sprite.save(CONTENT / 'Prefab/Shop' / f'{name}.svg')
    for draw in (awning, card, card_half, window, counter, flag, stamp):
        draw().save(CONTENT / 'Prefab/Shop' / f'{draw.__name__}.svg')
    teapot().save(CONTENT / 'Phone/Art/teapot.svg')
