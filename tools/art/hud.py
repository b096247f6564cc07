"""Everything round a battle: the jar of embers, the summon slots, notices and results.  python3 tools/art/hud.py"""
from paper import *

AMBER, PARCHMENT, CURTAIN = ('#ffc34d', '#ef7d35'), ('#fff8e6', '#f0d6a8'), ('#c0485a', '#7c2440')
ENEMY = ('#35707c', '#1c3c55')
GLASS = path('M', (24, 14), 'L', (76, 14), 'L', (76, 22), 'C', (92, 26), (100, 36), (100, 50), 'L', (100, 118),
             'C', (100, 131), (91, 140), (78, 140), 'L', (22, 140), 'C', (9, 140), (0, 131), (0, 118), 'L', (0, 50),
             'C', (0, 36), (8, 26), (24, 22), 'Z')


def ember(sprite, x, y, radius, turn):
    corners = outline(star(x, y, 3, radius, radius, turn))
    sprite.piece(polygon(*corners), ('#ffb84d', '#e2602c'), '#ffe3a8', 1.3, 2)
    sprite.shape(polygon(corners[0], corners[1], (x, y), corners[5]), '#ffe08a', opacity=0.8)


def jar():
    back = Sprite(100, 140)
    back.piece(GLASS, WELL, '#d9c0ee', 2.4)
    back.piece(rect(10, 0, 80, 16, 5), ('#d9a066', '#a9683c'), '#f6dfba', 2, 3)
    yield 'jar', back

    fill = Sprite(88, 106)
    fill.shape(rect(0, 0, 88, 106, 18), AMBER)
    for row in range(5):
        for column in range(3):
            ember(fill, 16 + column * 25 + row % 2 * 7, 16 + row * 18.5 + column % 2 * 3, 11, row * 23 + column * 41)
    yield 'jar_fill', fill

    shine = Sprite(100, 140)
    shine.line('M12,52L12,112', '#ffffff', 4.5, 0.4)
    yield 'jar_shine', shine


def closed_curtain(height):
    """A summon slot without a hero."""
    sprite = Sprite(110, height)
    sprite.shape(rect(1, 1, 108, height - 2, 16), WELL, '#6a4a8c')
    for left, right in ((7, 54), (103, 56)):
        hem = path('M', (left, 14), 'L', (right, 14), 'Q', (right, height - 40), (right + (left - right) / 7, height - 9),
                   'L', (left + (right - left) / 7, height - 9), 'Q', (left, height - 9), (left, height - 18), 'Z')
        sprite.shape(hem, ('#4d2c6c', '#3a2158'), '#5d3d80', 1.4)
        for share in (0.33, 0.66):
            x = left + (right - left) * share
            sprite.line(path('M', (x, 24), 'L', (x + (left - right) / 14, height - 12)), WELL, 2, 0.55)
    valance = 'M7,18Q7,7 18,7L92,7Q103,7 103,18L103,25Q87,40 71,25Q55,40 39,25Q23,40 7,25Z'
    sprite.piece(valance, '#5a3679', '#7c5a9c', 1.4, 3)
    return sprite


def skill_sky():
    """The background of the skill button: dusk behind the tower, and room for the skill above it."""
    sprite = Sprite(94, 240)
    sprite.shape(rect(0, 0, 94, 240, 14, 8), ('#2a1740', '#4f2f72', '#974b7c', '#ea8a62'), '#a9502a')
    sprite.glow(47, 54, 45)
    for x, y, size in ((15, 112, 5), (80, 126, 4), (82, 14, 4)):
        sprite.shape(star(x, y, 4, size, size * 0.36), '#ffe9b8')
    sprite.shape('M1,214Q24,202 50,212T93,208L93,232Q93,239 86,239L8,239Q1,239 1,232Z', ('#86446e', '#5a3463'))
    return sprite


def slots():
    light = Sprite(94, 94)
    light.shape(rect(0, 0, 94, 94, 11), Radial(('#f0a868', '#b5556a', '#5a2f62')))
    yield 'slot_light', light
    for name, face, edge in (('price', PARCHMENT, '#ffffff'), ('price_missing', '#ffe3da', '#d8402f')):
        band = Sprite(110, 42)
        band.piece(rect(0, 0, 110, 42, 5, 16), face, edge)
        yield name, band

    veil = Sprite(60, 60, (18,) * 4)
    veil.shape(rect(0, 0, 60, 60, 15), '#20153a')
    yield 'veil', veil

    yield 'place', closed_curtain(146)
    yield 'place_tall', closed_curtain(298)
    yield 'skill_sky', skill_sky()

    ready = Sprite(64, 64, (22,) * 4)
    for width, opacity in ((18, 0.16), (11, 0.26), (4, 1)):
        ready.line(rect(0, 0, 64, 64, 18), '#ffe9a0', width, opacity)
    yield 'ready', ready

    hint = Sprite(48, 52)
    hint.piece(polygon((13, 0), (35, 0), (35, 24), (48, 24), (24, 52), (0, 24), (13, 24)), PARCHMENT, '#ffffff', 2.4, 5)
    yield 'hint', hint

    for name, face, edge in (('own', PARCHMENT, '#ffc34d'), ('enemy', ENEMY, '#a8e6e0')):
        badge = Sprite(52, 52)
        badge.piece(disc(26, 26, 25), face, edge, 3)
        yield f'badge_{name}', badge

    alert = Sprite(58, 29, (14.5, 14, 14.5, 14))
    alert.shape(rect(0.9, 0.9, 56.2, 27.2, 13.6), ('#ff8f86', '#d8324a'), '#ffd0c0', 1.8)
    yield 'gauge_alert', alert


def torn(width, top, bottom, tooth, step):
    """A strip across the screen with zigzag edges above and below."""
    xs = range(0, width + 1, step)
    return polygon(*[(x, top + tooth * (i % 2) + i * 7 % 5) for i, x in enumerate(xs)],
                   *[(x, bottom - tooth * (i % 2) - i * 3 % 5) for i, x in enumerate(reversed(xs))])


def notices():
    cloth = Sprite(1800, 220)
    scallops = ''.join(f'Q{x - 30},232 {x - 60},196' for x in range(1800, 0, -60))
    cloth.piece(f'M0,0L1800,0L1800,196{scallops}Z', CURTAIN, '#f0909a', 2.4, 10)
    for y in (14, 182):
        cloth.line(f'M0,{y}L1800,{y}', BRASS, 4)
    yield 'cloth', cloth

    cold = Sprite(1800, 220)
    cold.piece(torn(1800, 0, 220, 20, 30), ENEMY, '#a8e6e0', 2.4, 10)
    yield 'cloth_cold', cold

    poster = Sprite(440, 600)
    poster.piece(polygon((0, 6), (150, 0), (300, 8), (440, 2), (436, 210), (422, 226), (438, 240), (440, 560), (404, 600),
                         (220, 592), (4, 600), (6, 410), (20, 396), (2, 380)), PARCHMENT, '#ffffff', 2.4, 14)
    poster.shape(polygon((440, 560), (404, 600), (400, 564)), '#d9b58c', '#f6dfba')
    poster.shape(rect(36, 122, 368, 366, 14), ENEMY, '#c9975f', 4)
    poster.glow(220, 305, 170, '#7df0c4', 0.7)
    yield 'poster', poster


def results():
    medal = Sprite(240, 240)
    for side in (-1, 1):
        medal.piece(polygon(*[(120 + side * x, y) for x, y in ((6, 170), (70, 150), (108, 268), (70, 254), (48, 290))]),
                    CURTAIN, '#f0909a', 2.4, 6)
    medal.piece(star(120, 120, 18, 120, 104), ('#fff0a0', '#f0ac2c'), '#fffbe0', 2.6, 7)
    medal.piece(disc(120, 120, 86), PARCHMENT, '#ffffff', 2.6, 4)
    medal.line(disc(120, 120, 76), BRASS, 2.4)
    yield 'medal', medal

    lantern = Sprite(120, 300)
    lantern.line('M60,0L60,130', '#a7a2cc', 2, 0.7)
    lantern.piece(disc(60, 205, 54, 62), ('#6d6794', '#3f3b68'), '#a7a2cc', 2, 6)
    for bulge in (-44, -16, 16, 44):
        lantern.line(f'M{60 + bulge / 3},148Q{60 + bulge * 1.6},205 {60 + bulge / 3},262', '#2a2450', 2, 0.6)
    for y in (130, 258):
        lantern.piece(rect(34, y, 52, 18, 6), '#4c3558', '#a7a2cc', 2, 3)
    lantern.line('M74,124C104,100 58,84 86,58C104,42 84,26 96,8', '#d9cfe2', 6, 0.45)
    yield 'lantern_out', lantern


def all_pieces():
    for pieces in (jar, slots, notices, results):
        yield from pieces()


if __name__ == '__main__':
    for name, sprite in all_pieces():
        sprite.save(CONTENT / 'Battle/Hud' / f'{name}.svg')
