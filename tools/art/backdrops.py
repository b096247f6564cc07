"""Full-screen backdrops. The design's 720 x 1280 is in the middle of 1100 x 1600, so that taller and wider screens
are filled too."""
from paper import *

WIDTH, HEIGHT = 1100, 1600
MIDDLE, UP, LEFT = WIDTH / 2, (HEIGHT - 1280) / 2, (WIDTH - 720) / 2
FAR_EDGE = 0.22  # far scenery has thin, faint edges


def disc_of_paper(sprite, x, y, radius, colour):
    """A large disc. Its shadow and edge are drawn as lines in two halves, which cost the renderer next to nothing."""
    k = radius * ROUND
    halves = [path('M', (x, y - radius), 'C', (x + k * side, y - radius), (x + radius * side, y - k),
                   (x + radius * side, y), 'C', (x + radius * side, y + k), (x + k * side, y + radius), (x, y + radius))
              for side in (-1, 1)]
    for down, spread, opacity in ((7.8, 6, 0.07), (4.2, 2, 0.15)):
        for half in halves:
            sprite.shape(moved(half, y=down), 'none', SHADOW, spread, opacity)
            inner = moved(half, x * 6 / radius, y * 6 / radius + down, 1 - 6 / radius)
            sprite.shape(inner, 'none', SHADOW, 12, opacity)
    sprite.shape(disc(x, y, radius), colour)
    for half in halves:
        sprite.line(half, edge_of(colour, FAR_EDGE), 2)


def sky(colours, land=HEIGHT):
    sprite = Sprite(WIDTH, HEIGHT, cropped=(True,) * 4)
    sprite.shape(f'M-40,0L{WIDTH},0' + down_to(land, HEIGHT), colours)
    return sprite


def down_to(foot, end):
    """Closes a shape whose lower part is hidden. Only a strip outside the picture reaches down to `end`, which sets
    the height of the colour gradient."""
    return f'L{WIDTH + 40},{number(foot)}L-20,{number(foot)}L-20,{end}L-40,{end}Z'


def stars(sprite, *places):
    for x, y, size in places:
        sprite.shape(star(LEFT + x, UP + y, 4, size, size * 0.37), '#ffe9b8', opacity=0.8)


def strip(sprite, y, sway, phase, colours, edge):
    """A strip of land with its own wavy upper edge. Returns the height of the ground at a design x."""
    def ground(x):
        return UP + y + sway * (math.sin((LEFT + x) / 118 + phase) + 0.5 * math.sin((LEFT + x) / 53 + 2.1 * phase))
    crest = [(x, ground(x - LEFT)) for x in range(-40, WIDTH + 81, 40)]
    line = wavy(crest)
    # Only as high as the part that can be seen, and without a shadow, which would fall on the strip itself.
    foot = HEIGHT + 20 if y > 1000 else UP + y + 200
    sprite.shape(line, colours, edge, 1.8, rest=down_to(foot, HEIGHT + 20))
    return ground


def pine(x, foot, height):
    """Three tiers of a tree cut from one piece."""
    half = [(0, 0), (0.15, 0.38), (0.075, 0.38), (0.21, 0.70), (0.09, 0.70), (0.25, 1)]
    right = [(x + a * height * 1.15, foot - height + b * height) for a, b in half]
    return polygon(*right, *((2 * x - a, b) for a, b in reversed(right[1:])))


def pines(sprite, ground, colour, *places):
    for x, height in places:
        sprite.piece(pine(LEFT + x, ground(x) + 8, height), colour, edge_of(colour, FAR_EDGE), 1.3, 2)


def tuft(sprite, ground, colour, *places):
    blades = 'M-8,0C-9,-4 -11,-7 -13,-8C-9,-8 -6,-6 -5,-3C-6,-8 -5,-12 -2,-15C-2,-10 0,-7 0,-4' \
             'C2,-7 5,-9 8,-9C5,-7 4,-4 4,0Z'
    for x in places:
        sprite.shape(moved(blades, LEFT + x, ground(x) + 4), colour)


def dusk():
    """The title: discs of paper on top of each other, warmer towards the light."""
    sprite = sky(('#22143f', '#4a2a6c'), UP + 730)
    y = UP + 606
    for radius, colour in ((640, '#38215a'), (500, '#4f2f72'), (415, '#6f3b7c'), (330, '#974b7c'), (250, '#c4636f'),
                           (175, '#ea8a62'), (105, '#fcb566')):
        disc_of_paper(sprite, MIDDLE, y, radius, colour)
    stars(sprite, (70, 202, 8), (212, 178, 6), (330, 84, 5), (432, 148, 7), (560, 190, 6), (650, 232, 8), (130, 300, 5),
          (604, 330, 5), (-60, 120, 7), (-110, 330, 6), (790, 110, 6), (830, 300, 7), (160, 40, 6), (520, -40, 6),
          (300, -90, 7), (20, -60, 5), (700, 20, 5))
    far = strip(sprite, 690, 9, 0.4, '#b05a72', '#d49e9f')
    pines(sprite, far, '#7c4478', (470, 66), (498, 50), (526, 76), (556, 54), (-70, 70), (-100, 50), (790, 72),
          (822, 54))
    near = strip(sprite, 738, 10, 2.0, '#86446e', '#bc929d')
    pines(sprite, near, '#6f3a66', (98, 50), (122, 68), (330, 40), (350, 52), (640, 60), (668, 46), (-20, 56))
    for y, sway, phase, colours, edge in ((800, 8, 3.1, ('#8a4a72', '#74406c'), '#b48a9c'),
                                          (880, 9, 4.4, ('#6c3d6c', '#5a3463'), '#98789a'),
                                          (980, 10, 5.2, ('#52305f', '#412654'), '#7f6690'),
                                          (1100, 10, 0.9, ('#3b2450', '#22143f'), '#6a5580')):
        ground = strip(sprite, y, sway, phase, colours, edge)
        tuft(sprite, ground, edge_of(colours, 0.12), *range(-160 + int(phase * 30), 900, 170))
    return sprite


def curtain(sprite, side):
    """One half of the drawn curtain, held back by a brass band; it goes on beyond a phone's screen."""
    def at(d):
        flip = re.sub(r'(-?[\d.]+),', lambda m: f'{number(720 - float(m[1]))},', d) if side > 0 else d
        return moved(flip, LEFT, UP)
    foot, head = 1040, -UP - 10
    sprite.piece(at(f'M96,{head}C96,312 75,520 29,645C54,790 61,936 63,{foot}L-210,{foot}'),
                 ('#b8414f', '#7a2340'), '#f0909a', 2, 7, rest=at(f'L-210,{head}Z'))
    for x, waist, hem in ((-170, -150, -160), (-130, -112, -120), (-90, -76, -82), (-50, -42, -46), (-12, -12, -14),
                          (23, 6, 13), (54, 17, 36), (79, 25, 50)):
        fold = f'M{x},{head}C{x},312 {x - 10},499 {waist},624M{waist},676C{waist + 8},832 {hem},936 {hem},{foot - 10}'
        sprite.line(at(fold), '#5a1734', 3, 0.42)
    sprite.piece(at('M-210,590Q-90,700 37,612L39,659Q-90,752 -210,640Z'), BRASS, '#fff0b8', 1.6, 3)


def stage():
    """For windows and results: light in the middle of a stage between its curtains."""
    sprite = sky(('#2a1850', '#4f2a70', '#2a1745'), UP + 960)
    y = UP + 530
    for radius, colour in ((520, '#4a2a70'), (430, '#633578'), (345, '#86427c'), (265, '#b55577'), (200, '#e27c62')):
        disc_of_paper(sprite, MIDDLE, y, radius, colour)
    for i in range(18):
        sides = [(MIDDLE + 1050 * math.cos(a), y + 1050 * math.sin(a)) for a in (i * 0.349 + 0.05, i * 0.349 + 0.19)]
        sprite.shape(polygon((MIDDLE, y), *sides), '#ffdf9a', opacity=0.1)
    floor = UP + 948
    sprite.shape(path('M', (-10, floor), 'L', (WIDTH + 10, floor)), ('#a8644c', '#4f2a48', '#3a2040'), '#ffd0a0', 2.4,
                 rest=path('L', (WIDTH + 10, floor + HEIGHT), 'L', (-10, floor + HEIGHT), 'Z'))
    for i in range(-10, 11):
        sprite.line(path('M', (MIDDLE + 62 * i, floor + 3), 'L', (MIDDLE + 157 * i, HEIGHT)), '#4a2440', 2.4, 0.5)
    for side in (-1, 1):
        curtain(sprite, side)
    return sprite


def hills():
    """For the map: cold and dark above, warm and lit below."""
    sprite = sky(('#1f1340', '#4a2c7a', '#8f4a8c'), UP + 390)
    for radius, colour in ((250, '#43296e'), (180, '#5c327c'), (115, '#7c3f86')):
        disc_of_paper(sprite, LEFT + 372, UP + 268, radius, colour)
    stars(sprite, (60, 210, 8), (150, 262, 6), (236, 206, 6), (520, 214, 6), (574, 268, 5), (60, 330, 5), (-80, 120, 7),
          (800, 180, 7), (640, 60, 6), (200, 20, 6), (440, -60, 7), (40, -20, 5), (760, -80, 6), (-120, 260, 5))
    land = (
        (350, 10, 0.3, ('#4c4b91', '#3c347c', '#342c71'), '#6e7cbe',
         '#2f2a68', ((96, 70), (122, 92), (150, 64), (560, 74), (586, 96), (614, 70), (640, 84), (-90, 80))),
        (412, 9, 1.7, ('#4b5ea0', '#3b4a8e', '#333a7d'), '#6d87c6',
         '#2f3c7a', ((50, 60), (76, 80), (548, 50), (650, 54), (676, 70), (820, 66))),
        (528, 10, 2.9, ('#487aa7', '#386c96', '#315182'), '#6c98ca',
         '#2f5684', ((24, 70), (662, 60), (690, 84), (-60, 60))),
        (650, 10, 4.0, ('#549593', '#468c7e', '#3a6672'), '#72a8be',
         '#35746e', ((306, 52), (410, 64), (434, 70), (800, 60))),
        (800, 9, 5.1, ('#9dad5a', '#8aa04a', '#858840'), '#c4c87d', None, ()),
        (925, 9, 0.2, ('#c1ad54', '#b5a043', '#a6843a'), '#dac87a', None, ()),
        (1088, 8, 1.2, ('#d29f4f', '#c98f3c', '#b47936'), '#e4c076', None, ()),
    )
    for y, sway, phase, colours, edge, wood, places in land:
        ground = strip(sprite, y, sway, phase, colours, edge)
        if wood:
            pines(sprite, ground, wood, *places)
        tuft(sprite, ground, mix(colours[0], edge, 0.6), *range(-150 + int(phase * 35), 900, 190))
    return sprite


def all_backdrops():
    for scene in (dusk, stage, hills):
        yield scene.__name__, scene()
