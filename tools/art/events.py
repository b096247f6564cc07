"""Props of the events' pages, their boxes, and the icons of the hot times:  python3 tools/art/events.py"""
import math

from cards import GREEN, stage
from errands import GOLD, PAPER, RED, SECOND, WOOD, put, tick
from house import mask
from paper import BRASS, CONTENT, CREAM, INK, WELL, Sprite, bitten, disc, path, polygon, rect, star

VIOLET, LAKE, DAWN = ('#8f6ab4', '#654489'), ('#63b8e6', '#2c6fae'), ('#ff9a8a', '#d8326a')


def calendar():
    sheet = Sprite(170, 170)
    for x in (44, 126):
        sheet.line(path('M', (x, -30), 'L', (x, 14)), CREAM, 1.6, 0.8)
    sheet.piece(rect(6, 12, 158, 150, 12), PAPER)
    sheet.shape(rect(6, 12, 158, 36, 12, 0), RED)
    for x in (44, 126):
        sheet.piece(disc(x, 22, 6), BRASS, depth=1.5)
    for day in range(9):
        x, y = 38 + day % 3 * 47, 70 + day // 3 * 35
        sheet.shape(rect(x - 20, y - 14, 40, 29, 6), '#ffd773' if day == 4 else '#fffaf0')
        if day < 4:
            tick(sheet, x, y, 8, '#4d8a3c', 4.4)
    sheet.shape(star(85, 106, 5, 13, 6), '#c42a46')
    return sheet


def tea():
    table = Sprite(200, 170)
    table.piece(rect(92, 118, 16, 46, 3), WOOD)
    table.piece(rect(62, 158, 76, 10, 5), WOOD)
    table.line(path('M', (116, 58), 'C', (150, 48), (146, 94), (114, 92)), '#e9f6ff', 7)
    table.piece(polygon((44, 92), (16, 52), (28, 48), (50, 68)), LAKE)
    table.piece(disc(82, 76, 42, 34), LAKE)
    table.piece(disc(82, 36, 6), GOLD, depth=2)
    table.piece(rect(60, 40, 44, 9, 4), GOLD, depth=2)
    table.shape(star(82, 78, 5, 15, 7), '#fffaf0')
    table.piece(path('M', (146, 82), 'L', (186, 82), 'C', (186, 116), (146, 116), (146, 82), 'Z'), PAPER, depth=2)
    for x in (160, 173):
        table.line(path('M', (x, 74), 'C', (x - 9, 62), (x + 9, 56), (x, 42)), CREAM, 3, 0.8)
    hem = [step for i in reversed(range(6)) for step in ('Q', (4 + i * 32 + 16, 146), (4 + i * 32, 124))]
    table.piece(path('M', (4, 108), 'L', (196, 108), 'L', (196, 124), *hem, 'Z'), RED)
    return table


def cup():
    """Added to the tab of the tea event, whose icon is the hourglass of all events that count minutes."""
    mug = Sprite(48, 48)
    mug.line(path('M', (33, 22), 'C', (46, 18), (46, 36), (31, 34)), '#63b8e6', 4.5)
    mug.piece(path('M', (7, 17), 'L', (36, 17), 'C', (37, 44), (6, 44), (7, 17), 'Z'), LAKE, depth=2)
    for x in (16, 27):
        mug.line(path('M', (x, 13), 'C', (x - 5, 9), (x + 5, 7), (x, 3)), CREAM, 2.8)
    return mug


def hourglass():
    glass = Sprite(120, 170)
    glass.piece(path('M', (22, 16), 'L', (98, 16), 'C', (98, 60), (68, 70), (66, 85), 'C', (68, 100), (98, 110), (98, 154),
                     'L', (22, 154), 'C', (22, 110), (52, 100), (54, 85), 'C', (52, 70), (22, 60), (22, 16), 'Z'), PAPER)
    glass.shape(polygon((34, 46), (86, 46), (62, 80), (58, 80)), GOLD)
    glass.shape(polygon((60, 116), (93, 151), (27, 151)), GOLD)
    glass.line(path('M', (60, 80), 'L', (60, 120)), '#f5a335', 3)
    for x in (8, 104):
        glass.piece(rect(x, 12, 8, 146, 4), BRASS, depth=2)
    for y in (2, 152):
        glass.piece(rect(0, y, 120, 16, 7), WOOD)
    return glass


def clock():
    face = Sprite(170, 170)
    face.line(path('M', (85, -30), 'L', (85, 10)), CREAM, 1.6, 0.8)
    face.piece(star(85, 85, 16, 82, 68), GOLD)
    face.piece(disc(85, 85, 59), PAPER, depth=2)
    for hour in range(12):
        angle = hour * math.pi / 6
        face.shape(disc(85 + 48 * math.sin(angle), 85 - 48 * math.cos(angle), 2.4 if hour % 3 else 4.4), SECOND)
    face.line(path('M', (85, 48), 'L', (85, 85), 'L', (110, 98)), INK, 6)
    face.piece(disc(85, 85, 6), '#d64a3c', depth=1.5)
    return face


def stairs():
    steps = Sprite(210, 180)
    steps.glow(174, 36, 50)
    for i, fill in enumerate((GREEN, LAKE, DAWN)):
        top = 146 - i * 36
        steps.piece(rect(i * 70, top, 68, 180 - top, 6), fill)
        for dot in range(i + 1):
            steps.shape(star(i * 70 + 34 + (dot - i / 2) * 19, top + 17, 5, 8.5, 4), '#fffaf0')
    steps.piece(star(174, 36, 5, 34, 16), GOLD)
    return steps


def hat():
    top = Sprite(220, 250)
    for x, y, size in ((110, 30, 52), (52, 58, 42), (170, 52, 44), (84, 92, 50), (140, 94, 54), (22, 104, 30), (200, 100, 30)):
        put(top, 'coin', x, y, size)
    top.piece(path('M', (46, 134), 'L', (174, 134), 'L', (182, 236), 'Q', (110, 256), (38, 236), 'Z'), VIOLET)
    top.shape(polygon((45, 152), (175, 152), (177, 182), (43, 182)), RED)
    top.piece(disc(110, 134, 104, 24), VIOLET)
    top.shape(disc(110, 131, 64, 13), WELL)
    for x, y in ((76, 124), (144, 124), (110, 120)):
        put(top, 'coin', x, y, 42)
    top.piece(star(110, 176, 5, 17, 8), GOLD, depth=2)
    return top


def stall():
    booth = Sprite(240, 250)
    for x in (18, 210):
        booth.piece(rect(x, 40, 12, 206, 3), WOOD)
    for icon, x in (('lantern_lucky', 62), ('token', 120), ('moon_cake', 178)):
        put(booth, icon, x, 140, 60)
    booth.piece(rect(10, 174, 220, 72, 6), WOOD)
    booth.piece(rect(0, 166, 240, 14, 6), BRASS, depth=2)
    booth.shape(bitten(74, 192, 92, 42, 7), PAPER, CREAM)
    put(booth, 'moon', 120, 213, 36)
    for i in range(6):
        x = i * 40
        booth.piece(path('M', (30 + i * 30, 4), 'L', (60 + i * 30, 4), 'L', (x + 40, 56), 'C', (x + 40, 84), (x, 84), (x, 56), 'Z'),
                    PAPER if i % 2 else RED)
    return booth


def playbill():
    """Announces something new: two masks, stars, and lines that aren't meant to be read."""
    sheet = Sprite(220, 280)
    sheet.piece(bitten(4, 4, 212, 272, 14), PAPER, '#fffaf0', 2.4, 6)
    sheet.line(bitten(15, 15, 190, 250, 10), SECOND, 2, 0.45)
    sheet.shape(rect(28, 28, 164, 40, 5), RED)
    for i, size in enumerate((9, 13, 9)):
        sheet.shape(star(76 + i * 34, 48, 5, size, size * 0.46), '#ffe08a')
    mask(sheet, 132, 136, ('#d9c0ee', '#a07cbc'), -1)
    mask(sheet, 90, 128, GOLD, 1)
    for y, half in ((194, 74), (213, 56), (232, 66)):
        sheet.line(path('M', (110 - half, y), 'L', (110 + half, y)), '#c9a070', 6)
    for x in (20, 200):
        sheet.piece(disc(x, 20, 6), BRASS, depth=1.5)
    return sheet


def ticket(fill, edge):
    """One day of a login event."""
    card = Sprite(164, 200)
    card.piece(bitten(0, 0, 164, 200, 13), fill, edge, 2, 3)
    for x in range(16, 152, 11):
        card.shape(disc(x, 46, 1.8), SECOND, opacity=0.5)
    return card


def box(fill, band, mark):
    parcel = Sprite(96, 96)
    for side in (-1, 1):
        parcel.piece(path('M', (48, 26), 'C', (48 + side * 14, -6), (48 + side * 44, 12), (48, 26), 'Z'), band, depth=2)
    parcel.piece(rect(12, 38, 72, 52, 5), fill)
    parcel.shape(rect(41, 40, 14, 50), band)
    parcel.piece(rect(6, 25, 84, 18, 5), fill, depth=3)
    parcel.shape(rect(40, 25, 16, 18), band)
    parcel.piece(disc(48, 66, 17), WELL, BRASS, depth=2)
    put(parcel, mark, 48, 66, 27)
    return parcel


def props():
    yield 'poster', stage(552, 730, 96, 140)
    yield 'vault', stage(552, 480, 88, 84)
    yield 'day', ticket(('#f8e6c2', '#efd3a2'), '#fff6e2')
    yield 'day_lit', ticket(('#ffdc80', '#f5a335'), '#fff6d2')
    for draw in (calendar, tea, cup, hourglass, clock, stairs, hat, stall, playbill):
        yield draw.__name__, draw()
    for name, fill, band, mark in (('fair', RED, GOLD, 'sparkler'), ('day', GREEN, PAPER, 'candle'), ('week', LAKE, PAPER, 'star'),
                                   ('month', VIOLET, GOLD, 'moon'), ('first', GOLD, RED, 'gem')):
        yield f'box_{name}', box(fill, band, mark)


# By the type of a buff: its picture, and 1 if it raises a value or -1 if it lowers one.
BUFFS = {1: ('staff', 1), 2: ('robe', 1), 3: ('ring', 1), 4: ('drum', 1), 5: ('boots', 1), 6: ('bell', -1), 7: ('flame', -1),
         11: ('spool', -1), 21: ('brick', -1), 22: ('rocket', -1), 31: ('gear', -1), 41: ('coin', 1), 101: ('script', 1),
         103: ('gift', 1), 104: ('chest', 1), 105: ('candle', -1), 106: ('ember', 1), 107: ('polish', 1)}


def buff(icon, way):
    medal = Sprite(72, 72)
    medal.piece(disc(34, 35, 32), ('#4f2f72', WELL), BRASS, 3, 2)
    put(medal, icon, 34, 35, 48)
    medal.piece(disc(59, 57, 12), GREEN, depth=1.5)
    arrow = ((0, -8), (7, 0), (3, 0), (3, 7), (-3, 7), (-3, 0), (-7, 0))
    medal.shape(polygon(*((59 + x, 57 + y * way) for x, y in arrow)), '#ffffff')
    return medal


if __name__ == '__main__':
    for name, sprite in props():
        sprite.save(CONTENT / 'Popup/Atlas/Events' / f'{name}.svg')
    for number, look in BUFFS.items():
        buff(*look).save(CONTENT / 'EventIcons/Prefab_EventIcons' / f'{number}.svg')
