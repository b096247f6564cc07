"""Art for worlds and stages other than their lands: emblems, floors, tiles, medals, and the scenes in the stage
window."""
import tempfile

import landmarks
from backdrops import disc_of_paper, pine
from faces import BUTTONS, PIN_EDGE, lantern
from icons import THINGS
from landmarks import WINDOW, WOOD, cloud, crescent, waves
from maps import SCENERY, road
from paper import *
from props import PROPS

LANDMARKS = dict(landmarks.all_landmarks())


def stand(sprite, name, x, foot, scale=1.0):
    """Adds a landmark or a piece of scenery, with the middle of its lower edge at (x, foot)."""
    if name in LANDMARKS:
        with tempfile.NamedTemporaryFile(suffix='.svg') as file:
            LANDMARKS[name].save(file.name)
            text = pathlib.Path(file.name).read_text()
        width, height = LANDMARKS[name].width, LANDMARKS[name].height
    else:
        text = (SCENERY / f'{name}.svg').read_text()
        width, height = (float(re.search(rf' {side}="([^"]*)"', text)[1]) - 6 for side in ('width', 'height'))
    sprite.glue(text, x - width / 2 * scale, foot - height * scale, scale)


def icon(sprite, name, x, y, size):
    for what, d, *colours in (THINGS | PROPS)[name]:
        getattr(sprite, what)(moved(d, x - size / 2, y - size / 2, size / 48), *colours)


def hill(sprite, left, right, y, foot, colours, phase, sway=7):
    crest = [(x, y + sway * math.sin(x / 60 + phase)) for x in range(left, right + 1, 10)]
    sprite.shape(polygon(*crest)[:-1], colours, edge_of(colours, 0.3), 1.5, rest=f'L{right},{foot}L{left},{foot}Z')


# Emblems: a world in a round frame.

EMBLEMS = {  # sky, sun, grounds, landmarks
    'vale': (('#6f3b7c', '#fcb566'), '#ffe0a0', ('#a3b85c', '#e0ac52'),
             (('mill', 78, 150, 0.72), ('sails', 78, 118, 0.6), ('tree_red', 146, 158, 0.62), ('sheep', 112, 178, 0.6))),
    'fens': (('#2f3680', '#c47c9c'), '#f6e6c8', ('#4f84c0', '#6cb0d6'),
             (('stilt_house', 84, 156, 0.78), ('reeds', 152, 164, 0.7), ('lilies', 104, 182, 0.6))),
    'hills': (('#1f1340', '#a0487c'), '#43226a', ('#7458a4', '#b898d0'),
              (('snow_pine', 50, 148, 0.66), ('tower_enemy', 106, 152, 0.29), ('crystals', 148, 166, 0.56))),
    'hour': (('#974b7c', '#fcb566'), '#ffe9b8', ('#c9705e', '#e6a858'), (('tent', 86, 160, 0.9), ('lamp', 152, 164, 0.8))),
    'lighthouse': (('#22245c', '#6a7cc0'), '#ffe9b8', ('#3f6aa8', '#5c9acc'),
                   (('tower_own', 100, 168, 0.33), ('boat', 150, 160, 0.6))),
    'torn': (('#7c4a54', '#d8a070'), '#f1d8ab', ('#a8644c', '#8a4f3c'), (('map', 100, 104, 128),)),
    'wax': (('#7c2f48', '#e88a44'), '#ffc45a', ('#d07c3c', '#f4c468'),
            (('candle_red', 58, 160, 0.7), ('candle_tall', 102, 170, 0.86), ('candle_short', 144, 164, 0.7))),
    'nights': (('#120e30', '#54428c'), '#d9d3ee', ('#3f3a80', '#5a4c94'),
               (('bare_tree', 56, 160, 0.6), ('crown_shade', 118, 122, 96))),
    'fair': (('#22143f', '#974b7c'), '#ffe08a', ('#6f3b7c', '#b05a72'),
             (('tent_violet', 62, 152, 0.66), ('tent', 126, 170, 0.86))),
    'stairs': (('#1b1a4c', '#7458a4'), '#4f4a94', ('#b9a8dc', '#efe6ff'), (('moon', 100, 86, 116),)),
    'cloth': (('#f6e3c2', '#dcb98c'), '#ea8a62', ('#925a94', '#d08a5e'),
              (('house', 62, 146, 0.8), ('paint', 126, 132, 84))),
    'encore': (('#7c2440', '#d8553f'), '#fcb566', ('#8a4f3c', '#c98a56'), (('mask', 100, 100, 120),)),
}


def emblem(sky, sun, grounds, things):
    sprite = Sprite(200, 200)
    sprite.piece(disc(100, 100, 96), sky, depth=6)
    sprite.shape(disc(112, 92, 66), sun, opacity=0.25)
    sprite.shape(disc(112, 92, 44), sun, edge_of(sun), 1.5)
    for y, colour in zip((128, 156), grounds):
        reach = int(math.sqrt(95 ** 2 - (y - 100) ** 2))
        top = [(100 + x, y - 7 * math.sin(x / 30 + y) * (1 - (x / reach) ** 2)) for x in range(-reach, reach + 1, 2)]
        rim = [(100 + x, 100 + math.sqrt(95 ** 2 - x ** 2)) for x in range(reach, -reach - 1, -4)]
        sprite.shape(polygon(*top[::3], *rim), colour, edge_of(colour), 1.5)
    for name, x, y, size in things:
        (icon if size > 10 else stand)(sprite, name, x, y, size)
    sprite.shape(disc(100, 100, 100) + disc(100, 100, 91), ('#ffd977', '#d98a2e'), '#fff3c9')
    return sprite


def all_emblems():
    for name, look in EMBLEMS.items():
        yield name, emblem(*look)


# Marks on maps and in windows

def marks():
    hole = Sprite(48, 48)  # for the number of the stage that gives the medal
    hole.shape(disc(24, 20, 19), '#75658a', '#b9a6cc', 2)
    yield 'medal_none', hole
    for grade in ('bronze', 'silver', 'gold'):
        face, lip, edge = BUTTONS[grade]
        medal = Sprite(48, 48)
        medal.piece('M14,26L24,30L19,48L14,43L7,45ZM34,26L24,30L29,48L34,43L41,45Z', '#c9452c', '#ffb08c', 1.4, 2)
        medal.piece(disc(24, 20, 19), face, edge, 2, 2)
        medal.shape(star(24, 21, 5, 12.5, 5.6), lip, opacity=0.75)
        yield f'medal_{grade}', medal
    for name, face, edge, sign in (('boss_crown', ('#d0506e', '#7a2450'), '#ffb0c0', 'crown_shade'),
                                   ('seal', ('#ffdc80', '#e08a30'), '#fff6d2', 'candle')):
        for state, down in (('', 0), ('_pressed', 3)):
            mark = Sprite(100, 100)
            mark.piece(star(50, 50 + down, 12, 52, 41), face, edge, 2.4, 6 - down)
            mark.shape(disc(50, 50 + down, 35), WELL, edge)
            icon(mark, sign, 50, 49 + down, 54)
            yield name + state, mark
    ring = Sprite(64, 64)
    ring.shape(disc(32, 32, 31) + disc(32, 32, 23), ('#ffc34d', '#ef7d35'))
    yield 'time_ring', ring
    seats = Sprite(568, 516)
    for y in range(0, 516, 76):
        seats.shape(rect(0, y, 568, 60, 12), '#f6e8cc')
        seats.shape(disc(32, y + 30, 18) + star(32, y + 31, 5, 12, 5.4), '#e6cfa4')
        for x in range(150, 420, 18):
            seats.shape(disc(x, y + 38, 2.4), '#e0c698')
    yield 'seats', seats
    ban = Sprite(64, 64)
    for colour, width in (('#ffe3da', 11), ('#d8402f', 7)):
        ban.line(disc(32, 32, 26) + 'M14,14L50,50', colour, width)
    yield 'ban', ban
    broom = Sprite(120, 200)
    broom.piece(rect(55, 0, 10, 130, 5), WOOD)
    broom.piece('M44,122L76,122C92,146 106,170 112,196L92,188L80,200L60,190L42,200L30,188L8,196C14,170 28,146 44,122Z',
                ('#ffe08a', '#dc9c3c'))
    broom.line('M48,146L34,180M60,148L60,180M72,146L86,180', '#c4802e', 2.4)
    broom.piece(rect(39, 120, 42, 14, 5), '#d64a3c')
    yield 'broom', broom
    yield 'chart', chart()
    for battle, (sky, discs, grounds, things) in enumerate(SCENES, 1):
        yield f'scene_{battle}', scene(sky, discs, grounds, things)


def chart():
    """The background for the choice of worlds: the lands in a row, and the way through the positions in world.xml."""
    sprite = Sprite(600, 1300, cropped=(True,) * 4)
    sprite.shape(rect(0, 0, 600, 400), ('#22143f', '#974b7c'))
    for x, y in ((50, 50), (130, 110), (220, 40), (320, 90), (560, 50), (70, 170)):
        sprite.shape(star(x, y, 4, 7, 2.6), '#ffe9b8', opacity=0.8)
    for i, (colour, things) in enumerate((
            ('#b05a72', (('tent', 120, 0.8), ('lamp', 210, 0.7))), ('#7458a4', (('snow_pine', 60, 0.8), ('snow_pine', 560, 0.7))),
            ('#9478bc', (('stones', 470, 0.8), ('bare_tree', 380, 0.7))), ('#b898d0', (('crystals', 530, 0.7),)),
            ('#4f84c0', (('ferry', 110, 0.7),)), ('#6cb0d6', (('reeds', 50, 0.8), ('lilies', 190, 0.8))),
            ('#8cb260', (('fir', 50, 0.7), ('tree_red', 545, 0.8))), ('#b4bc5e', (('barn', 450, 0.8), ('sheep', 535, 0.8))),
            ('#e0ac52', (('tree_orange', 370, 0.8), ('haystack', 500, 0.8))))):
        y = 230 + 120 * i
        hill(sprite, -10, 610, y, min(1310, y + 170), (colour, mix(colour, SHADOW, 0.22)), 1.9 * i, 11)
        for name, x, scale in things:
            stand(sprite, name, x, y + 92, scale)
    for x, y in outline(road([(250, 1320), (170, 1070), (440, 800), (170, 530), (440, 260)])):
        sprite.piece(disc(x, y, 7), '#fff1d6', depth=2)
    return sprite


# What the stage window shows for each battle background.
SCENES = (
    (('#4f2f72', '#c4636f'), ('#974b7c', '#c4636f', '#ea8a62', '#fcb566'), ('#b05a72', '#c98a56', '#d6a850'),
     (('windmill', 70, 236, 0.9), ('tree_orange', 150, 256, 0.7), ('tree_red', 520, 250, 0.8), ('tree_gold', 572, 262, 0.7))),
    (('#22245c', '#7458a4'), ('#3f4a94', '#5a62ac', '#8f8cc8', '#f6e6c8'), ('#4a4f96', '#4f84c0', '#6a8f6a'),
     (('stilt_house', 84, 250, 0.8), ('reeds', 166, 262, 0.7), ('willow', 530, 256, 0.8))),
    (('#150e33', '#5a2c6c'), ('#35205e', '#542a70', '#7c3a7c', '#b05a8c'), ('#43307a', '#6c509e', '#a482c2'),
     (('snow_pine', 52, 246, 0.9), ('bare_tree', 132, 256, 0.8), ('stones', 526, 252, 0.8), ('crystals', 580, 272, 0.5))),
)


def scene(sky, discs, grounds, things):
    sprite = Sprite(612, 340, cropped=(True,) * 4)
    sprite.shape(rect(0, 0, 612, 340), sky)
    for radius, colour in zip((280, 215, 155, 98), discs):
        disc_of_paper(sprite, 306, 180, radius, colour)
    for x, y in ((40, 60), (96, 120), (150, 34), (470, 40), (540, 110), (580, 50)):
        sprite.shape(star(x, y, 4, 6, 2.2), '#ffe9b8', opacity=0.8)
    for i, colour in enumerate(grounds):
        hill(sprite, -10, 630, 206 + 32 * i, 350, (colour, mix(colour, SHADOW, 0.25)), 2.0 * i)
        for thing in things if i == 1 else ():
            stand(sprite, *thing)
    return sprite


def victory_icons():
    """The three kinds of victory: destroy the tower, hold out, be quick."""
    for number_of_icon, (face, d) in enumerate((
            (('#e2583f', '#a8323a'), 'M44,14L52,12L50,21L34,39L38,43L35,46L30,42L22,50L16,48L14,42L22,34L18,29L21,26L25,30Z'),
            (('#63b8e6', '#2c6fae'), 'M32,13L48,19C48,36 42,46 32,51C22,46 16,36 16,19Z'),
            (('#b58cf0', '#6f42b8'), 'M19,14L45,14C45,26 38,28 35,32C38,36 45,38 45,50L19,50C19,38 26,36 29,32C26,28 19,26 19,14Z')), 1):
        sign = Sprite(64, 64)
        sign.piece(disc(32, 32, 30), face, CREAM, 2.4)
        sign.shape(d, CREAM)
        yield f'VictoryIcon_{number_of_icon:02}', sign


# Towers: a floor is 440 x 170.

def floor(wall, trim, is_stone):
    sprite = Sprite(440, 170)
    sprite.shape(rect(20, 0, 400, 170), wall, edge_of(wall))
    sprite.shape(rect(372, 1, 47, 168), SHADOW, opacity=0.14)
    for row, y in enumerate(range(18, 150, 30)):
        for x in (30 + 22 * (row % 2), 344 + 22 * (row % 2)):
            if is_stone:
                sprite.shape(rect(x, y, 40, 16, 4), edge_of(wall, 0.3), opacity=0.5)
            else:
                sprite.shape(star(x + 20, y + 8, 4, 7, 2.6), '#ffe9b8', opacity=0.7)
    sprite.shape(rect(134, 12, 172, 146, 76, 0), ('#2a1740', '#54306c'), trim, 5)
    if not is_stone:
        sprite.glow(220, 84, 62)
        sprite.line('M220,14L220,48', CREAM, 2)
        sprite.piece(crescent(220, 86, 40), ('#fff0a0', '#f5b040'))
    sprite.piece(rect(0, 150, 440, 20, 6), (edge_of(trim, 0.2), mix(trim, INK, 0.35)), depth=3)
    return sprite


def night(colours, discs, with_sea):
    sprite = Sprite(1100, 1600, cropped=(True,) * 4)
    sprite.shape(rect(0, 0, 1100, 1600), colours)
    for radius, colour in zip((560, 440, 330), discs):
        disc_of_paper(sprite, 550, 760, radius, colour)
    for i in range(46):
        size = 5 + i % 4
        sprite.shape(star(i * 397 % 1100, i * 613 % 1100 + 40, 4, size, size * 0.37), '#ffe9b8', opacity=0.8)
    for x, y, width in ((120, 520, 190), (760, 400, 220), (800, 860, 170), (90, 940, 200)):
        sprite.piece(cloud(x, y, width), mix(colours[1], CREAM, 0.2), edge_of(colours[1], 0.4), 1.4, 4)
    for i, colour in enumerate(('#3f5aa0', '#4472b0', '#4f88c0', '#3c6aa8') if with_sea else ()):
        sprite.shape(waves(-40 - 25 * i, 1130 + 100 * i, 1260, 16, 11), (colour, mix(colour, SHADOW, 0.35)),
                     edge_of(colour, 0.4), rest='L1220,1620L-120,1620Z')
    if with_sea:
        stand(sprite, 'ferry', 250, 1236, 0.7)
    return sprite


def all_towers():
    yield 'floor_light_a', floor(('#fff6e2', '#e6c9a0'), '#c98a56', True)
    yield 'floor_light_b', floor(('#e2583f', '#b23a3c'), '#c98a56', True)
    yield 'floor_moon_a', floor(('#8f7cc8', '#6a56a8'), BRASS, False)
    yield 'floor_moon_b', floor(('#6f6cbc', '#4f4a98'), BRASS, False)
    yield 'sea', night(('#1b1a4c', '#3f4a94', '#c47c9c'), ('#2f3378', '#414890', '#5c5ea6'), True)
    yield 'sky', night(('#150e33', '#43296e', '#974b7c'), ('#2f1d58', '#43296e', '#5c327c'), False)

    top = Sprite(440, 340)
    top.shape(polygon((220, 200), (-110, 110), (-110, 290)) + polygon((220, 200), (550, 110), (550, 290)), LIGHT, opacity=0.2)
    top.piece(rect(110, 120, 220, 200), ('#ffe9b8', '#f5a335'))
    top.glow(220, 210, 150)
    lantern(top, 220, 122, 104)
    top.line('M112,122L112,318M328,122L328,318', '#7c2440', 8)
    top.piece('M80,128C110,60 190,60 220,16C250,60 330,60 360,128Z', ('#e2583f', '#a8323a'))
    top.piece(disc(220, 14, 12), BRASS, PIN_EDGE)
    top.line('M14,280L426,280' + ''.join(f'M{x},280L{x},322' for x in range(14, 427, 34)), BRASS, 4)
    top.piece(rect(0, 320, 440, 20, 6), WOOD)
    yield 'top_light', top

    foot = Sprite(600, 300)
    foot.piece('M96,0L504,0L520,130L80,130Z', ('#b9a8c8', '#7c6898'))
    foot.shape(rect(256, 20, 88, 110, 44, 0), WINDOW, '#8a4f3c', 6)
    foot.piece('M0,290L30,170L84,112L200,128L400,124L520,108L574,180L600,290Z', ('#7c68a0', '#3f3270'))
    foot.line('M100,150L130,210L110,250M470,150L440,200L476,246M280,170L310,220', '#a898c8', 3, 0.6)
    foot.piece(waves(-20, 264, 640, 8, 10) + 'Q600,300 560,300L40,300Q0,300 -20,264Z', ('#6cb0d6', '#4a8cc0'), '#d8f0ff')
    stand(foot, 'heron', 110, 122, 0.8)
    yield 'foot_light', foot

    moon = Sprite(440, 340)
    moon.glow(220, 160, 200)
    moon.piece(crescent(220, 160, 120), ('#fff0a0', '#f5b040'), '#fffbe0', 3, 6)
    lantern(moon, 262, 52, 70)
    for x in (0, 210, 100):
        moon.piece(cloud(x, 270, 230), ('#efe6ff', '#b9a8dc'))
    yield 'top_moon', moon

    fair = Sprite(600, 300)
    fair.piece(rect(100, 0, 400, 150), ('#8f7cc8', '#6a56a8'))
    fair.shape(rect(256, 30, 88, 120, 44, 0), WINDOW, BRASS, 5)
    fair.piece('M0,300C0,170 120,136 300,136C480,136 600,170 600,300Z', ('#b05a72', '#6f3b7c'))
    for name, x, y, scale in (('tent', 110, 220, 1.2), ('tent_violet', 490, 224, 1.2), ('lamp', 226, 240, 1), ('lamp', 384, 240, 1)):
        stand(fair, name, x, y, scale)
    yield 'foot_moon', fair


# The torn map: a tile is 200 x 230.

def hexagon(inset=0.0, down=0.0):
    w, h = 97 - inset, 112 - inset * 1.15
    return polygon(*((100 + x * w, 115 + y * h + down) for x, y in ((0, -1), (1, -0.5), (1, 0.5), (0, 1), (-1, 0.5), (-1, -0.5))))


def tile(ground, things):
    sprite = Sprite(200, 230)
    sprite.piece(hexagon(), ('#fff6e2', '#e6c596'), depth=6)
    sprite.shape(hexagon(9), ground, edge_of(ground), 1.5)
    sprite.line('M20,150Q60,132 100,150T180,146', edge_of(ground), 2.4)
    for thing in things:
        stand(sprite, *thing)
    return sprite


def all_tiles():
    yield 'tile_meadow', tile(('#c9c870', '#8fa850'), (('tree_orange', 44, 118, 0.55), ('tree_gold', 158, 112, 0.5)))
    yield 'tile_lake', tile(('#8cc8e0', '#4f8cc0'), (('reeds', 42, 122, 0.7), ('boat', 156, 104, 0.7)))
    yield 'tile_dune', tile(('#f0c478', '#d08a52'), (('fir', 42, 122, 0.55), ('stones', 154, 108, 0.42)))
    for name, fill, opacity in (('shade', '#3c2a78', 0.52), ('hole', '#2a1740', 0.55)):
        cover = Sprite(200, 230)
        cover.shape(hexagon(0 if name == 'shade' else 5), fill, opacity=opacity)
        cover.line(hexagon(5), '#b79ab8', 2, 0.6)
        yield f'tile_{name}', cover
    rim = Sprite(200, 230)
    rim.line(hexagon(4), '#fff6d2', 13)
    rim.line(hexagon(4), '#f5a335', 8)
    yield 'tile_rim', rim
    lit = Sprite(200, 230)
    lit.piece(hexagon(), ('#fff6e2', '#e6c596'), depth=6)
    lit.shape(hexagon(9), ('#ffe9b8', '#f5c068'), '#fff6d2', 1.5)
    stand(lit, 'lamp', 96, 166, 1.15)
    yield 'tile_lit', lit

    plinth = Sprite(200, 110)
    plinth.piece('M4,38L4,72C4,122 196,122 196,72L196,38Z', ('#a83a4c', '#6a1f3c'), depth=6)
    plinth.line('M8,70' + ''.join(f'Q{26 + 36.8 * i:.1f},{y + 16} {44.8 + 36.8 * i:.1f},{y}' for i, y in enumerate((82, 88, 88, 82, 70))), BRASS, 3)
    plinth.shape(disc(100, 38, 98, 36), ('#dca068', '#a8644c'), '#ffd0a0', 2.4)
    plinth.line(disc(100, 38, 76, 25), '#ffd0a0', 2, 0.6)
    yield 'plinth', plinth

    yield 'table', table()


def table():
    """The torn map on a table, in the proportions of a screen. Everything on it is drawn faintly."""
    sprite, ink = Sprite(1080, 1920, cropped=(True,) * 4), '#6f3a58'
    sprite.shape(rect(0, 0, 1080, 1920), ('#2f1a40', '#4a2648', '#2a1838'))
    for x in range(0, 1080, 180):
        sprite.line(f'M{x},0L{x},1920', '#1d1130', 4, 0.5)
    torn = [(196 + 24 * math.sin(y * 1.7), y) for y in range(300, 1600, 36)]
    torn += [(x, 1600 + 22 * math.sin(x * 2.3)) for x in range(216, 884, 36)]
    torn += [(884 + 24 * math.sin(y * 2.9), y) for y in range(1600, 300, -36)]
    torn += [(x, 290 + 22 * math.sin(x * 1.3)) for x in range(864, 216, -36)]
    sprite.piece(polygon(*torn), ('#b98a8c', '#e2b48e', '#edc893'), '#fff1d6', 3, 12)
    sprite.line(road([(230, 520), (420, 640), (380, 880), (620, 1060), (560, 1280), (850, 1420)]), '#7f9cc8', 22, 0.7)
    for x, y in ((290, 1260), (330, 1300), (270, 1340), (380, 1350), (760, 820), (800, 860), (730, 880), (280, 800), (640, 1490)):
        sprite.shape(pine(x, y, 70), ink, opacity=0.5)
    for x, y, size in ((600, 540, 70), (690, 560, 96), (780, 540, 60), (730, 1240, 70), (800, 1250, 50)):
        sprite.shape(polygon((x - size * 0.8, y), (x, y - size), (x + size * 0.8, y)), ink, opacity=0.4)
    for x, y in outline(road([(300, 1500), (470, 1380), (680, 1340), (700, 1080), (520, 820), (520, 600)])):
        sprite.shape(disc(x, y, 5), '#a8323a', opacity=0.55)
    sprite.line(disc(470, 1470, 58), ink, 3, 0.6)
    sprite.shape(star(470, 1470, 4, 84, 18), ink, opacity=0.6)
    for x, y in ((240, 340), (840, 340), (240, 1550), (840, 1550)):
        sprite.piece(disc(x, y, 14), BRASS, PIN_EDGE)
    stand(sprite, 'candle_red', 130, 1100, 1.6)
    stand(sprite, 'candle_tall', 960, 760, 1.5)
    icon(sprite, 'ink', 960, 1300, 150)
    icon(sprite, 'lens', 110, 640, 150)
    return sprite
