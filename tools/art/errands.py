"""Props of the mailbox, the missions and the passes, and the tabs of the events:  python3 tools/art/errands.py"""
from cards import GREEN, stage
from paper import BRASS, CONTENT, CREAM, INK, SHADOW, Sprite, bitten, disc, path, polygon, rect, star

GOLD, RED, WOOD = ('#ffe08a', '#dd8422'), ('#d9566a', '#8c2440'), ('#c98a56', '#8a4f3c')
PAPER, SECOND = ('#fff8e6', '#ecd0a2'), '#9a5526'


def put(sprite, icon, x, y, size):
    """One of the common icons, with its middle at (x, y)."""
    sprite.glue((CONTENT / 'Common/Icon' / f'{icon}.svg').read_text(), x - size / 2, y - size / 2, size / 48)


def tick(sprite, x, y, size, colour, width):
    sprite.line(path('M', (x - size, y), 'L', (x - size * 0.3, y + size * 0.75), 'L', (x + size, y - size * 0.8)), colour, width)


def postbox():
    box = Sprite(110, 160)
    box.piece(rect(12, 140, 86, 18, 5), ('#8c2440', '#5a2230'), '#d9566a')
    box.piece(rect(20, 34, 70, 110, 4), RED)
    box.shape(rect(76, 36, 12, 106), '#6e1f3c', opacity=0.3)
    box.piece(disc(55, 7, 6), GOLD, depth=2)
    box.piece(path('M', (12, 40), 'C', (12, 2), (98, 2), (98, 40), 'Z'), RED)
    box.piece(rect(9, 36, 92, 9, 4), BRASS, depth=2)
    box.shape(rect(30, 58, 50, 12, 5), '#2a1740', BRASS, 2.4)
    box.piece(polygon((38, 62), (70, 60), (76, 84), (42, 90)), PAPER, depth=2)
    box.shape(disc(57, 76, 4.5), '#d64a3c')
    box.shape(bitten(34, 100, 42, 30, 5), PAPER, CREAM)
    put(box, 'lantern', 55, 115, 26)
    return box


def trophy():
    cup = Sprite(130, 140)
    for side in (-1, 1):
        handle = path('M', (65 + side * 36, 22), 'C', (65 + side * 72, 12), (65 + side * 66, 62), (65 + side * 26, 68))
        cup.line(handle, '#dd8422', 10)
        cup.line(handle, '#ffe08a', 4)
    cup.piece(rect(28, 114, 74, 24, 5), WOOD)
    cup.shape(rect(48, 121, 34, 10, 3), BRASS)
    cup.piece(polygon((58, 80), (72, 80), (74, 104), (88, 114), (42, 114), (56, 104)), GOLD)
    cup.piece(path('M', (24, 10), 'L', (106, 10), 'C', (108, 60), (88, 86), (65, 86), 'C', (42, 86), (22, 60), (24, 10), 'Z'), GOLD)
    cup.piece(rect(19, 4, 92, 11, 5), '#ffe9a8', depth=2)
    cup.shape(star(65, 46, 5, 21, 9.5), '#c42a46', '#fff6d2')
    return cup


def board():
    easel = Sprite(170, 170)
    for x in (30, 128):
        easel.piece(rect(x, 90, 12, 78, 3), WOOD)
    easel.piece(rect(4, 4, 162, 124, 9), WOOD)
    easel.shape(rect(13, 13, 144, 106, 5), ('#7c4a36', '#6e3a30'))
    easel.piece(polygon((18, 22), (92, 18), (95, 112), (21, 114)), PAPER, depth=2)
    easel.piece(polygon((101, 28), (153, 31), (150, 103), (99, 100)), ('#ffe9a8', '#f5c46a'), depth=2)
    for i, y in enumerate((46, 70, 94)):
        easel.shape(rect(28, y - 7, 14, 14, 3), '#fffaf0', SECOND, 1.8)
        easel.line(path('M', (50, y), 'L', (84 - i * 6, y - 1)), '#c9a070', 4)
        if i < 2:
            tick(easel, 36, y - 2, 7, '#4d8a3c', 3.6)
    for x, y in ((55, 24), (127, 34)):
        easel.piece(disc(x, y, 4.5), '#d64a3c', depth=1.5)
    return easel


def heap():
    coins = Sprite(250, 90)
    coins.piece(path('M', (2, 86), 'C', (40, 62), (80, 8), (125, 8), 'C', (170, 8), (210, 62), (248, 86), 'Z'), ('#ffd977', '#d98a2e'))
    for row, count in enumerate((1, 3, 5, 7)):
        for i in range(count):
            put(coins, 'coin', 125 + (i - (count - 1) / 2) * 31 + (i * 7 + row * 3) % 5, 18 + row * 18 + (i * 5) % 6, 36)
    return coins


def ticket():
    card = Sprite(190, 110)
    card.piece(bitten(3, 3, 184, 104, 16), GOLD, '#fff6d2', 2.4, 5)
    card.line(bitten(14, 14, 162, 82, 12), '#a9502a', 2, 0.6)
    for y in range(22, 92, 11):
        card.shape(disc(134, y, 2), '#a9502a', opacity=0.7)
    for y in (36, 55, 74):
        card.shape(star(155, y, 5, 8, 3.6), '#c42a46')
    card.shape(disc(74, 55, 35), '#7c2440', '#fff6d2')
    return card


def seal():
    """Replaces the button once the reward has been taken."""
    wax = Sprite(64, 64)
    wax.piece(star(32, 32, 14, 31, 27), GREEN, '#e3f5c4', 2, 3)
    wax.line(disc(32, 32, 21), '#e3f5c4', 1.6, 0.7)
    tick(wax, 32, 32, 11, '#ffffff', 6)
    return wax


def vacant():
    """An empty place for the seal, in the colour that its template sets."""
    place = Sprite(64, 64)
    place.shape(star(32, 32, 14, 31, 27), '#ffffff', opacity=0.16)
    place.line(star(32, 32, 14, 30, 26), '#ffffff', 2, 0.45)
    place.line(disc(32, 32, 20), '#ffffff', 1.6, 0.35)
    return place


def letter():
    """A row of the mailbox, with airmail stripes along its lower edge."""
    row = Sprite(584, 136)
    row.piece(rect(0, 0, 584, 136, 12), '#fffaf0', '#ffffff', 2, 3)
    for i, x in enumerate(range(14, 556, 27)):
        row.shape(polygon((x + 6, 129), (x + 22, 129), (x + 16, 135), (x, 135)), ('#d9566a', '#8f6ab4')[i % 2], opacity=0.75)
    return row


def pigeonhole():
    hole = Sprite(584, 136)
    hole.shape(rect(0, 0, 584, 136, 12), SHADOW, opacity=0.07)
    hole.line(rect(262, 47, 60, 42, 6), SECOND, 3, 0.2)
    hole.line(path('M', (265, 51), 'L', (292, 72), 'L', (319, 51)), SECOND, 3, 0.2)
    return hole


def props():
    yield 'strip', stage(600, 196, 84, 38)
    yield 'page', stage(552, 250, 78, 46)
    yield 'pass', stage(672, 260, 96, 48)
    for draw in (postbox, trophy, board, heap, ticket, seal, vacant, letter, pigeonhole):
        yield draw.__name__, draw()


def sheet():
    page = Sprite(48, 48)
    page.piece(rect(8, 5, 32, 39, 4), PAPER, '#ffffff', 1.8, 2)
    return page


def clock(hands, fill):
    face = Sprite(48, 48)
    face.piece(disc(24, 25, 19), fill, depth=2)
    face.shape(disc(24, 25, 14), '#fffaf0')
    face.line(hands, INK, 3.2)
    return face


def tabs():
    tasks = sheet()
    tasks.piece(rect(17, 2, 14, 7, 3), BRASS, depth=1)
    yield 'event_mission', tasks

    days = sheet()
    days.shape(rect(8, 5, 32, 11, 4, 0), RED)
    yield 'event_connectday', days

    arrow = Sprite(48, 48)
    arrow.piece(polygon((24, 3), (43, 24), (33, 24), (33, 44), (15, 44), (15, 24), (5, 24)), GREEN, depth=2)
    arrow.shape(star(24, 25, 5, 8, 3.6), '#fffaf0')
    yield 'event_levelup', arrow

    yield 'event_connet', clock(path('M', (24, 15), 'L', (24, 25), 'L', (31, 29)), GOLD)

    glass = Sprite(48, 48)
    glass.piece(polygon((12, 8), (36, 8), (34, 16), (27, 24), (34, 32), (36, 40), (12, 40), (14, 32), (21, 24), (14, 16)), PAPER, depth=2)
    glass.shape(polygon((17, 15), (31, 15), (24, 23)) + polygon((24, 29), (34, 39), (14, 39)), '#f5a335')
    for y in (3, 39):
        glass.piece(rect(8, y, 32, 6, 3), WOOD, depth=1)
    yield 'event_connecttime', glass

    pennant = Sprite(48, 48)
    pennant.piece(polygon((8, 5), (40, 5), (40, 45), (24, 38), (8, 45)), ('#5f3f8a', '#3a2358'), '#b58cf0', depth=2)
    pennant.piece(rect(3, 2, 42, 6, 3), WOOD, depth=1.5)
    yield 'event_banner', pennant

    box = Sprite(48, 48)
    put(box, 'gift', 24, 24, 48)
    yield 'event_randombox', box


if __name__ == '__main__':
    for atlas, sprites in (('Errands', props), ('Prefab_PopupUI_Common2', tabs)):
        for name, sprite in sprites():
            sprite.save(CONTENT / 'Popup/Atlas' / atlas / f'{name}.svg')
