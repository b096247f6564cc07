"""World maps: the marks of stages, and the land of the flat map."""
from backdrops import disc_of_paper, pine
from faces import BUTTONS, PIN_EDGE, panel, round_button
from icons import THINGS
from paper import *

SCENERY = CONTENT / 'Common/Scenery'


def place(sprite, name, x, foot, scale=1.0):
    """Adds a piece of scenery, with the middle of its lower edge at (x, foot)."""
    text = (SCENERY / f'{name}.svg').read_text()
    pad = [float(n) for n in re.search(r'data-pad="([^"]*)"', text)[1].split()]
    width, height = (float(re.search(rf' {side}="([^"]*)"', text)[1]) for side in ('width', 'height'))
    left, top = x - (width - pad[0] - pad[2]) / 2 * scale, foot - (height - pad[1] - pad[3]) * scale
    sprite.glue(text, left, top, scale)


def marks():
    """The discs of closed stages and of runs. Stages that are lit or played out use buttons from the interface kit."""
    for look in ('dusk', 'gold'):
        for state in ('', '_pressed'):
            yield f'disc_{look}{state}', round_button(look, 64, bool(state))
    for state, down in (('', 0), ('_pressed', 3)):
        boss = Sprite(100, 100)
        boss.piece(star(50, 50 + down, 12, 50, 38.5), ('#d0506e', '#7a2450'), '#ffb0c0', 2.4, 6 - down)
        boss.shape(disc(50, 50 + down, 32), WELL, '#ffb0c0')
        for what, d, *colours in THINGS['shade']:
            getattr(boss, what)(moved(d, 25, 24 + down, 1.04), *colours)
        yield f'boss{state}', boss

    for look, face, edge in (('amber', BUTTONS['amber'][0], '#fff6d2'), ('dusk', ('#d9d3ee', '#a9a1cc'), '#f1edff')):
        yield f'plate_{look}', panel(bitten(0, 0, 48, 32, 6), (48, 32), (10,) * 4, face, edge, 2, 3)

    # The current stage, on which a figure stands.
    stand = Sprite(116, 64)
    stand.shadow(disc(58, 38, 57, 31), 5, 2.4)
    stand.shape(disc(58, 38, 57, 31), '#a9502a', '#a9502a')
    stand.shape(disc(58, 32, 57, 31), ('#ffdc80', '#f5a335'), '#fff6d2', 2.6)
    stand.line(disc(58, 32, 43, 21), '#fff6d2', 2.4, 0.9)
    yield 'stand', stand

    pointer = Sprite(56, 64)
    pointer.piece('M28,0L54,30L39,30L39,62L17,62L17,30L2,30Z', ('#ffdc80', '#f5a335'), '#fff6d2', 2.6, 5)
    yield 'pointer', pointer


# The old backcloth: a picture painted for the theatre, with its unpainted edge.
WIDTH, HEIGHT, EDGE = 1000, 1500, 26
STAGES = ((172, -520), (20, -470), (-130, -400), (-155, -205), (-45, -105), (150, -45), (195, 175), (-20, 285))

# The scenery on the land, from far to near: name, place of the foot, scale.
SCENES = (
    ('cloud_night', -250, 520, 1.3), ('cloud_night', 330, 560, 1), ('tower_enemy', -215, 215, 0.5),
    ('lamp_post', 130, 330, 0.8), ('lamp_post', 292, 236, 0.85), ('lamp_post', 70, 62, 0.95),
    ('windmill', -300, -20, 0.9), ('tree_red', 330, -30, 0.8), ('tree_orange', -398, -60, 0.8),
    ('house', 62, -262, 1.05), ('cottage', 116, -274, 1.05), ('tree_gold', -20, -276, 0.8),
    ('tree_orange', -330, -330, 0.95), ('tree_gold', -384, -356, 0.8),
    ('tree_red', 300, -400, 0.9), ('tree_orange', 352, -414, 1.05), ('tree_gold', 420, -390, 0.85),
    ('tree_red', -300, -560, 1), ('tree_gold', -232, -590, 0.8), ('tree_orange', -420, -600, 1.1),
    ('tree_gold', 60, -650, 0.9), ('tree_red', 300, -690, 0.95),
)


def at(x, y):
    """Converts layout units, which start in the middle with y up, to those of the picture."""
    return WIDTH / 2 + x, HEIGHT / 2 - y


def road(points):
    """A smooth line through all points."""
    line = path('M', points[0])
    ends = [points[0], *points, points[-1]]
    for before, here, after, beyond in zip(ends, ends[1:], ends[2:], ends[3:]):
        line += path('C', *((h[0] + (a[0] - b[0]) / 5.2, h[1] + (a[1] - b[1]) / 5.2)
                            for h, b, a in ((here, before, after), (after, beyond, here))), after)
    return line


def land(sprite, y, sway, phase, colours, edge):
    """A strip of land from side to side. Returns the height of the ground at a layout's x."""
    def ground(x):
        return at(x, y)[1] + sway * (math.sin(x / 118 + phase) + 0.5 * math.sin(x / 53 + 2.1 * phase))
    left, right, foot = EDGE - 6, WIDTH - EDGE + 6, HEIGHT - EDGE + 6
    crest = [(x, ground(x - WIDTH / 2)) for x in range(left, right + 1, 32)]
    crest.append((right, ground(right - WIDTH / 2)))
    line = wavy(crest)
    # Only as high as the part that the next strip leaves visible. A narrow part under the cloth's edge reaches down to
    # the foot, which sets the height of the colour gradient.
    low = min(at(0, y - 230)[1], foot)
    rest = path('L', crest[-1], 'L', (right, low), 'L', (left + 4, low), 'L', (left + 4, foot), 'L', (left, foot), 'Z')
    sprite.shape(line, colours, edge, 1.8, rest=rest)
    return ground


def meadow(sprite):
    """Cold and dark above, warm and lit below."""
    for y, sway, phase, colours, edge, wood, places in (
            (395, 9, 0.7, ('#554a92', '#443a82', '#3b3174'), '#7a74ba', '#352c6a',
             ((-440, 70), (-412, 96), (-380, 74), (-290, 60), (-262, 84), (232, 76), (262, 100), (292, 72), (420, 90),
              (450, 66))),
            (250, 10, 2.0, ('#70509a', '#5f4089', '#52367c'), '#957cba', '#4a2f70',
             ((-430, 80), (-400, 60), (-330, 92), (-300, 66), (330, 88), (362, 64), (440, 84))),
            (85, 10, 3.3, ('#925a94', '#7f4a84', '#703f78'), '#b48ab4', '#643668',
             ((-440, 66), (-408, 90), (-350, 60), (300, 64), (326, 88), (410, 72), (440, 94))),
            (-90, 10, 4.4, ('#b96a7c', '#a85a6e', '#964c64'), '#d49ba2', None, ()),
            (-265, 10, 5.4, ('#d08a5e', '#c27a4e', '#b06a46'), '#e6b48e', None, ()),
            (-420, 9, 0.4, ('#dcaa58', '#d09a46', '#bb823c'), '#edcd90', None, ()),
            (-590, 8, 1.5, ('#c98f3c', '#b47936', '#9a6230'), '#e4c076', None, ())):
        ground = land(sprite, y, sway, phase, colours, edge)
        for x, height in places:
            sprite.piece(pine(at(x, 0)[0], ground(x) + 8, height), wood, edge_of(wood, 0.22), 1.3, 2)


def backcloth():
    cloth = Sprite(WIDTH, HEIGHT)
    sheet, hole = rect(0, 0, WIDTH, HEIGHT, 10), rect(EDGE, EDGE, WIDTH - 2 * EDGE, HEIGHT - 2 * EDGE, 6)
    for x in (0, WIDTH):
        cloth.shadow(path('M', (x, 6), 'L', (x, HEIGHT - EDGE)), 14, 3)
    cloth.shadow(rect(0, HEIGHT - EDGE, WIDTH, EDGE, 0, 10), 14, 3)
    cloth.shape(rect(EDGE - 6, EDGE - 6, WIDTH - 2 * EDGE + 12, HEIGHT / 2), ('#1f1340', '#4a2c7a', '#8f4a8c'))
    for radius, colour in ((230, '#33205c'), (168, '#472a70'), (108, '#633a84')):
        disc_of_paper(cloth, *at(150, 500), radius, colour)
    for x, y, size in ((-420, 640, 7), (-330, 560, 6), (-210, 660, 8), (-120, 540, 6), (-30, 690, 6), (400, 660, 8),
                       (440, 520, 6), (-400, 470, 6), (330, 700, 5), (-250, 480, 5)):
        cloth.shape(star(*at(x, y), 4, size, size * 0.37), '#ffe9b8', opacity=0.8)
    meadow(cloth)
    lake = disc(*at(345, -208), 150, 46)
    cloth.piece(lake, ('#5fa9b4', '#3a6f92'), '#c4ecec')
    for x, y, width in ((250, -190, 44), (390, -186, 60), (300, -226, 50), (400, -232, 36)):
        cloth.line(path('M', at(x, y), 'L', at(x + width, y)), '#bfe6e6', 2, 0.6)
    place(cloth, 'boat', *at(330, -212))
    way = road([at(470, -585), *(at(x, y) for x, y in STAGES)])
    cloth.line(moved(way, y=8), SHADOW, 36, 0.16)
    cloth.line(moved(way, y=6), ('#474378', '#a05a34'), 28)
    cloth.line(way, ('#aaa6d2', '#fff6d8'), 29)
    cloth.line(way, ('#8480b2', '#f3cf92'), 24.5)
    for name, x, y, scale in SCENES:
        place(cloth, name, *at(x, y), scale)
    cloth.shape(sheet + hole, ('#f6e3c2', '#dcb98c'), '#fff6e2', 2.4)
    for x in (EDGE / 2, WIDTH / 4, WIDTH * 0.75, WIDTH - EDGE / 2):
        cloth.line(path('M', (x, EDGE / 2), 'L', (x, -480)), '#b79a78', 3)
        cloth.piece(disc(x, EDGE / 2, 8), BRASS, PIN_EDGE, 2, 2)
    return cloth


def backstage():
    """Behind the cloth, in the proportions of a screen: folds, ropes and boards."""
    stage = Sprite(1080, 1920, cropped=(True,) * 4)
    stage.shape(rect(0, 0, 1080, 1920), ('#2a1843', '#1f1238'))
    for i in range(10):
        x = i * 120
        fold = path('M', (x - 64, -20), 'L', (x + 70, -20), 'C', (x + 58, 600), (x + 84, 1100), (x + 66, 1660),
                    'L', (x - 64, 1660), 'Z')
        side = path('M', (x - 64, -20), 'L', (x - 64, 1660))
        stage.shadow(side, 8, 1.6)
        stage.shape(fold, ('#38215a', '#4c2966', '#381f52'))
        stage.line(side, '#593a78', 1.6)
    stage.shape('M-20,1200L1100,1200', ('#a8664a', '#4f2a44'), '#dba070', rest='L1100,1940L-20,1940Z')
    for x in range(-1080, 2161, 180):
        stage.line(path('M', (540 + (x - 540) * 0.55, 1203), 'L', (x, 1920)), '#2f1a3a', 2.4, 0.5)
    for x, y in ((96, 520), (150, 760), (930, 640), (996, 430)):
        stage.line(path('M', (x, -10), 'L', (x, y)), '#a08098', 3)
        bag = path('M', (x - 8, y), 'L', (x + 8, y), 'C', (x + 34, y + 26), (x + 34, y + 92), (x + 18, y + 100),
                   'L', (x - 18, y + 100), 'C', (x - 34, y + 92), (x - 34, y + 26), (x - 8, y), 'Z')
        stage.piece(bag, ('#8a6478', '#5a3a5c'), '#b493a2', 1.8, 6)
        stage.line(path('M', (x - 9, y + 7), 'L', (x + 9, y + 7)), BRASS, 5)
    return stage


def all_maps():
    yield from marks()
    yield 'backstage', backstage()
    yield 'backcloth', backcloth()
