"""The lands of the worlds whose stages are on a road: a sky, strips of ground below it, and a template that puts them
together. Landmarks keep clear of the stages in stage.xml, so draw a land again after moving its stages.

Coordinates start at the middle of the sky, with y up, like those of the stages.
"""
import random
import xml.etree.ElementTree as xml
from dataclasses import dataclass

from backdrops import disc_of_paper, pine
from landmarks import all_landmarks, cloud
from maps import SCENERY, road
from paper import *

WIDTH, SKY, HORIZON = 1100, 900, -170
STEP, STRIP = 150, 215  # distance between strips, and the height of one
FOOT = 310              # minimum height of the land below the first stage
ENTRY_DROP = 150        # how far below the first stage the road comes in from the left


@dataclass
class Land:
    world: int
    name: str
    sky: tuple       # name of the picture, its colours, colours of the discs
    ground: str      # name of the strips, which also decides the shape of their upper edge
    far: tuple       # colours of the strips at the horizon
    near: tuple      # colours of the strips below, which repeat
    sights: tuple    # used once each, in the widest free places
    groves: tuple    # things that are scattered in groups
    under_stages: str = ''
    goal: str = 'tower_enemy'
    dusk: tuple = (('#c0407c', 0.3), ('#7a349c', 0.5), ('#40288c', 0.6))  # colours and opacities, from the near edge on
    stage_room: int = 80


MEADOWS = (('#7aa862', '#4f8a5e'), ('#a3b85c', '#7c9a48'), ('#c9b856', '#a6993e'), ('#e0ac52', '#c48a3a'),
           ('#b4bc5e', '#8fa048'), ('#8cb260', '#64964e'), ('#d6bc5a', '#b89a40'))
TREES = ('tree_red', 'tree_orange', 'tree_gold')
LANDS = (
    Land(1, 'LampwickVale', ('stagemap_01', ('#1f1340', '#4a2c7a', '#8f4a8c'), ('#43296e', '#5c327c', '#7c3f86')),
         'meadow', (('#4c4b91', '#3c347c'), ('#4b5ea0', '#3b4a8e'), ('#487aa7', '#386c96'), ('#549593', '#468c7e')),
         MEADOWS, ('mill', 'pond', 'village', 'farm', 'mill', 'village', 'pond', 'tent', 'farm', 'mill', 'pond'),
         (TREES, TREES, TREES, ('fir',), ('fir', 'tree_gold'), ('sheep',), ('haystack', 'pumpkins'),
          ('flowers', 'fence')), dusk=(('#00a8b4', 0.44), ('#0860d0', 0.62), ('#2c2a98', 0.68))),
    Land(2, 'FerryFens', ('stagemap_02', ('#1b1a4c', '#3f4a94', '#c47c9c'), ('#34397e', '#4f559c', '#f6e6c8')),
         'water', (('#4a4f96', '#3a3f84'), ('#4a62a8', '#3a5096')),
         (('#4f84c0', '#3868a8'), ('#5c9acc', '#417cb4'), ('#6cb0d6', '#4a8cc0'), ('#5690c6', '#3c72ae')),
         ('stilt_house', 'ferry', 'willow', 'stilt_house', 'willow', 'ferry', 'stilt_house', 'willow'),
         (('reeds',), ('reeds', 'reeds', 'heron'), ('lilies',), ('reeds', 'lilies'), ('lilies', 'float_light'), ('boat', 'float_light')), 'island',
         dusk=(('#2c54ac', 0.2), ('#2c3898', 0.36), ('#2c2478', 0.48)), stage_room=96),
    Land(3, 'UnlitHills', ('stagemap_05', ('#150e33', '#35205e', '#a0487c'), ('#2c1a54', '#43226a', '#1d1130')),
         'peaks', (('#5a4490', '#43307a'), ('#7458a4', '#563e8a')),
         (('#9478bc', '#6c509e'), ('#b898d0', '#8868b0'), ('#d8bce0', '#a482c2'), ('#a880c0', '#7c58a4')),
         ('stones', 'tent_violet', 'crystals', 'stones', 'crystals', 'tent_violet', 'crystals'),
         (('snow_pine',), ('snow_pine',), ('bare_tree',), ('snow_pine', 'mushrooms'), ('crystals', 'mushrooms')),
         dusk=(('#6a3c9c', 0.2), ('#482c84', 0.38), ('#2c1a60', 0.52))),
    Land(4, 'LanternHour', ('stagemap_06', ('#4f2f72', '#c4636f', '#fcb566'), ('#c4636f', '#ea8a62', '#fcd08a')),
         'evening', (('#b05a72', '#964c6c'),), (('#c9705e', '#a85856'), ('#dc8c58', '#bc6e4a'), ('#e6a858', '#c98a44')),
         ('tent', 'tent_violet', 'village', 'tent', 'mill'), (TREES, TREES, ('flowers',), ('lamp', 'flowers')), goal='tower_own'),
    Land(13, 'WaxWorks', ('stagemap_03', ('#3a1a3c', '#7c2f48', '#d8703f'), ('#8f3a48', '#b8523f', '#e88a44')),
         'wax', (('#a8503c', '#8a3c3c'),), (('#d07c3c', '#b05e34'), ('#e8a044', '#c87e36'), ('#f4c468', '#dc9c48')),
         ('vat', 'candle_tall', 'vat', 'candle_tall', 'vat'),
         (('candle_red', 'candle_short'), ('hive',), ('candle_tall', 'candle_short')), goal='candle_tall'),
    Land(14, 'BadNights', ('stagemap_04', ('#120e30', '#2a2460', '#54428c'), ('#252058', '#383278', '#d9d3ee')),
         'moor', (('#3f3a80', '#302a6a'),), (('#4c468e', '#383274'), ('#5a4c94', '#42367a'), ('#6a5098', '#4c387e')),
         ('stones', 'bare_tree', 'stones', 'bare_tree'), (('bare_tree',), ('pine_night',), ('pine_night', 'mushrooms')), goal='storm',
         stage_room=140),
)

# Landmarks that are made of several pieces: their names, and their places relative to the foot of the whole.
GROUPS = {
    'village': (('house', -52, 26), ('tree_gold', 74, 22), ('cottage', 8, 30), ('house', 34, -4), ('cottage', -26, -8),
                ('lamp', -84, -10)),
    'farm': (('barn', -20, 18), ('haystack', 62, 16), ('fence', -50, -6), ('sheep', 40, -12)),
    'pond': (('pond', 0, 0), ('boat', -14, 30), ('reeds', 92, 4)),
}
SWAYING = {'boat', 'ferry', 'float_light'}


# Pictures

def sky(colours, discs):
    sprite = Sprite(WIDTH, SKY, cropped=(True,) * 4)
    sprite.shape(rect(0, 0, WIDTH, SKY - 200), colours)
    for radius, colour in zip((270, 195, 125), discs):
        disc_of_paper(sprite, WIDTH / 2 + 10, 520, radius, colour)
    luck = random.Random(colours[0])
    for x in range(30, WIDTH, 44):
        y, size = luck.uniform(30, 560), luck.uniform(4, 8)
        if math.hypot(x - WIDTH / 2, y - 520) > 210:
            sprite.shape(star(x, y, 4, size, size * 0.37), '#ffe9b8', opacity=0.8)
    for x, y, width in ((130, 500, 150), (760, 450, 170), (300, 380, 110), (930, 540, 120)):
        sprite.piece(cloud(x, y, width), mix(colours[1], CREAM, 0.14), edge_of(colours[1], 0.3), 1.3, 3)
    return sprite


def crest(ground, luck):
    """The upper edge of a strip, from left to right, 30 below the top of the picture."""
    phase = luck.uniform(0, 6)
    def height(x):
        return 30 + 12 * math.sin(x / 118 + phase) + 6 * math.sin(x / 53 + 2.1 * phase)
    line = path('M', (-40, height(-40)))
    if ground == 'water':
        for x in range(-40, WIDTH + 40, 70):
            line += path('Q', (x + 35, height(x + 35) + 24), (x + 70, height(x + 70)))
    elif ground == 'peaks':
        for x in range(-40, WIDTH + 40, 190):
            top = x + luck.uniform(70, 120)
            line += path('Q', (top - 34, 44), (top, luck.uniform(2, 16)), 'Q', (top + 30, 50), (x + 190, luck.uniform(44, 56)))
    else:
        for x in range(0, WIDTH + 80, 40):
            line += path('Q', (x, height(x)), (x + 20, (height(x) + height(x + 40)) / 2))
    return line


def strip(ground, colours, is_far):
    luck = random.Random(colours[0])
    sprite = Sprite(WIDTH, STRIP, cropped=(True,) * 4)
    edge = crest(ground, luck)
    sprite.line(moved(edge, y=-1), SHADOW, 9, 0.12)
    sprite.shape(edge, colours, edge_of(colours, 0.4), rest=f'L{WIDTH + 60},{STRIP + 9}L-40,{STRIP + 9}Z')
    light, dark = edge_of(colours, 0.3), mix(colours[1], SHADOW, 0.22)
    for column in range(30, WIDTH, 95):
        x, y = column + luck.uniform(-30, 30), luck.uniform(75, 150)
        if ground == 'water':
            sprite.line(path('M', (x, y), 'L', (x + luck.uniform(20, 54), y)), light, 2.4, 0.7)
        elif ground == 'wax':
            sprite.line(path('M', (x, 56), 'L', (x, y - 14)), light, luck.uniform(10, 18), 0.7)
        elif is_far:
            for aside, height in ((0, 62), (22, 44))[:luck.randrange(3)]:
                sprite.piece(pine(x + aside, y + 8, height), dark, edge_of(dark, 0.22), 1.3, 2)
        elif ground == 'peaks':
            sprite.line(path('M', (x, y), 'Q', (x + 22, y - 9), (x + 48, y)), light, 2.2, 0.8)
        else:
            blades = 'M-8,0C-9,-4 -11,-7 -13,-8C-9,-8 -6,-6 -5,-3C-6,-8 -5,-12 -2,-15C-2,-10 0,-7 0,-4C2,-7 5,-9 8,-9C5,-7 4,-4 4,0Z'
            sprite.shape(moved(blades, x, y), light)
    return sprite


def dusk(colours):
    """The dark that covers the land ahead of the player. Its middle stretches, and it fades out below the sky."""
    (near, a), (middle, b), (far, c) = colours
    stops = ((0, far, 0), (42, far, 0), (74, far, c), (76, far, c), (86, middle, b), (93, near, a), (100, near, 0))
    return ('<svg xmlns="http://www.w3.org/2000/svg" width="16" height="1200" viewBox="0 0 16 1200" data-border="2 890 2 290">\n'
            '<defs>\n<linearGradient id="g1" x1="0%" y1="0%" x2="0%" y2="100%">'
            + ''.join(f'<stop offset="{at}%" stop-color="{colour}" stop-opacity="{opacity}"/>' for at, colour, opacity in stops)
            + f'</linearGradient>\n</defs>\n<path d="{rect(-2, 0, 20, 1200)}" fill="url(#g1)"/>\n</svg>\n')


def all_lands():
    for land in LANDS:
        name, colours, discs = land.sky
        yield name, sky(colours, discs)
        for i, colours in enumerate(land.far + land.near):
            yield f'{land.ground}_{i + 1}', strip(land.ground, colours, i < len(land.far))


# Templates

def pieces():
    """The path and the size of everything that can be put on a land."""
    known = {name: (f'Prefab/Landmark/{name}', sprite.width, sprite.height) for name, sprite in all_landmarks()}
    for file in SCENERY.glob('*.svg'):
        head = xml.parse(file).getroot()
        known.setdefault(file.stem, (f'Common/Scenery/{file.stem}', float(head.get('width')), float(head.get('height'))))
    return known


class Layout:
    def __init__(self, land, stages):
        self.land, self.stages, self.pieces = land, stages, pieces()
        self.luck = random.Random(land.world)
        self.strips = math.ceil((HORIZON - stages[0][1] + FOOT - STRIP) / STEP) + 1
        self.bottom = HORIZON + 30 - STEP * (self.strips - 1) - STRIP
        way = outline(road([(-WIDTH / 2, stages[0][1] - ENTRY_DROP), *stages]))
        # Discs of ground that are taken: the road, the stages with their marks, and everything placed so far.
        self.taken = [(x, y, 26) for x, y in way] + [(x, y + 4, land.stage_room) for x, y in stages] + [(60, -330, 110)]
        self.standing = []

    def room(self, x, y):
        return min(math.hypot(x - a, y - b) - radius for a, b, radius in self.taken)

    def put(self, name, x, foot, scale=1.0):
        _, width, height = self.pieces[name]
        self.standing.append((foot, round(x), name, scale))
        self.taken.append((x, foot + height * scale / 2, max(width, height) * scale * 0.36))

    def put_sights(self):
        """Places the landmarks from the first stage upwards. Each one goes to the widest free place in its part of
        the road that a phone's screen shows."""
        low, high = self.stages[0][1] - 140, HORIZON - STEP * (len(self.land.far) + 0.3)
        stretch = (high - low) / len(self.land.sights)
        for i, name in enumerate(self.land.sights):
            places = [(x, round(low + stretch * i + y)) for x in range(-270, 271, 15) for y in range(0, int(stretch), 15)]
            x, y = max(places, key=lambda place: self.room(*place))
            if self.room(x, y) < 62:
                continue
            for part, aside, up in GROUPS.get(name, ((name, 0, -14),)):
                self.put(part, x + aside, y - 44 + up)
            self.taken.append((x, y, 112 if name in GROUPS else 70))

    def put_groves(self):
        for _ in range(self.strips * 22):
            x = self.luck.uniform(-WIDTH / 2 + 70, WIDTH / 2 - 70)
            y = self.luck.uniform(self.bottom + 60, HORIZON - STEP * (len(self.land.far) + 0.4))
            kinds = self.luck.choice(self.land.groves)
            if self.room(x, y + 30) < 50:
                continue
            for aside, up in ((0, 0), (54, 16), (-50, -14))[:self.luck.randint(1, 3)]:
                name, scale = self.luck.choice(kinds), self.luck.choice((0.75, 1.0))
                _, width, height = self.pieces[name]
                is_within = abs(x + aside) + width / 2 < WIDTH / 2
                if is_within and self.room(x + aside, y + up + height * scale / 2) > height * scale * 0.26:
                    self.put(name, x + aside, round(y + up), scale)

    def lines(self):
        land = self.land
        for i in range(self.strips):
            turn, kind = divmod(i - len(land.far), len(land.near))
            number_of_strip = i + 1 if i < len(land.far) else len(land.far) + kind + 1
            yield (f'<sprite name="Ground" sprite="Prefab/Land/{land.ground}_{number_of_strip}" '
                   f'at="0 {HORIZON + 30 - STEP * i}" pivot="0.5 1" size="{WIDTH} {STRIP}" depth="-40"'
                   + (' mirrored="true"/>' if turn > 0 and turn % 2 else '/>'))
        for x, y in self.stages if land.under_stages else ():
            yield f'<sprite name="Under" sprite="{self.pieces[land.under_stages][0]}" at="{x} {y - 8}" depth="-5"/>'
        for foot, x, name, scale in sorted(self.standing, key=lambda piece: (piece[2] != 'pond', -piece[0])):
            like = 'Prefab/Land/Mill' if name == 'mill' else 'Prefab/Land/Afloat' if name in SWAYING else ''
            yield (f'<sprite name="{name}"' + (f' like="{like}"' if like else '') + f' sprite="{self.pieces[name][0]}"'
                   f' at="{x} {foot}" pivot="0.5 0"' + (f' scale="{scale}"' if scale != 1 else '') + ' depth="-30"/>')
        yield f'<sprite name="Dusk" sprite="Prefab/Land/{land.ground}_dusk" pivot="0.5 1" depth="-20" active="false"/>'
        picture, _, height = self.pieces[land.goal]
        x = 40 if abs(self.stages[-1][0] - 40) > 80 else -50  # so that the leader on the last stage doesn't hide it
        foot, light = (-260, -230) if land.goal == 'storm' else (-440, -260)
        glow = 'glow_cold' if land.goal in ('tower_enemy', 'storm') else 'glow_warm'
        yield f'<sprite name="Glow" sprite="Common/Effect/{glow}" at="{x} {light}" size="300 300" depth="-15"/>'
        yield (f'<sprite name="Goal" sprite="{picture}" at="{x} {foot}" pivot="0.5 0"'
               f' scale="{min(2, 320 / height):.2f}" depth="-14"/>')


def write_templates(content):
    rows = xml.parse(content / 'XmlConvert/stage.xml').getroot()
    for land in LANDS:
        layout = Layout(land, [(int(row.get('x')), int(row.get('y'))) for row in rows if int(row.get('world')) == land.world])
        layout.put_sights()
        layout.put_groves()
        (content / f'Prefab/Land/{land.ground}_dusk.svg').write_text(dusk(land.dusk))
        body = ''.join(f'  {line}\n' for line in layout.lines())
        (content / f'Prefab/Land/{land.name}.xml').write_text(
            f'<!-- Laid out by tools/art/lands.py. -->\n<object name="Land">\n{body}</object>\n')
