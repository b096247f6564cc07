"""The box office: a stage and a banner for each offer, and the reveal of each rarity:  python3 tools/art/gacha.py"""
from cards import stage
from effects import burst
from faces import RARITIES, lantern
from paper import *

ATLAS = CONTENT / 'Prefab/Gacha/Atlas'
WIDTH, HEIGHT, FLOOR = 672, 440, 92
BOARDS = HEIGHT - FLOOR


def glue(sprite, name, x, y, scale):
    """A picture from Common, with its middle at (x, y)."""
    svg = (CONTENT / 'Common' / f'{name}.svg').read_text()
    left, top, width, height = map(float, re.search(r'viewBox="([^"]*)"', svg)[1].split())
    sprite.glue(svg, x - (left + width / 2) * scale, y - (top + height / 2) * scale, scale)


def hang(sprite, name, *places):
    for x, y, scale in places:
        sprite.line(path('M', (x, 20), 'L', (x, y)), CREAM, 1.6, 0.6)
        glue(sprite, name, x, y, scale)


def stand(sprite, name, height, *places):
    for x, scale in places:
        glue(sprite, f'Scenery/{name}', x, BOARDS + 14 - height * scale / 2, scale)


def twinkles(sprite, *places):
    for x, y, size in places:
        sprite.shape(star(x, y, 4, size, size * 0.34), '#ffe9b8', opacity=0.9)


def evening(sprite):
    stand(sprite, 'pine_night', 107, (110, 1.7), (196, 1.2), (590, 1.6))
    stand(sprite, 'house', 75, (450, 1.4), (530, 1.1))
    for x, y in ((130, 104), (210, 84), (520, 96)):
        sprite.line(path('M', (x, 20), 'L', (x, y)), CREAM, 1.6, 0.6)
        lantern(sprite, x, y, 44)


def boxes(sprite):
    for x in (72, 484):
        sprite.piece(rect(x, BOARDS - 74, 116, 80, 10), ('#b8414f', '#7a2340'), BRASS, 3)
        sprite.line(path('M', (x + 8, BOARDS - 58), 'Q', (x + 58, BOARDS - 14), (x + 108, BOARDS - 58)), BRASS, 4)
    hang(sprite, 'Icon/mask', (140, 140, 1.5))
    hang(sprite, 'Icon/star', (212, 104, 0.9), (500, 120, 1.2), (564, 92, 0.8))


def moonlight(sprite):
    glue(sprite, 'Icon/moon', 160, 150, 2.8)
    twinkles(sprite, (480, 110, 12), (560, 160, 7), (96, 240, 8), (220, 250, 7), (520, 230, 9))
    for x, y, scale in ((130, 326, 1.5), (360, 332, 1.8), (560, 326, 1.4)):
        glue(sprite, 'Scenery/cloud_night', x, y, scale)


def sketches(sprite):
    sprite.line('M40,88Q336,128 632,88', CREAM, 2)
    for x, y, name in ((96, 100, 'star'), (176, 112, 'lantern'), (460, 106, 'mask')):
        sprite.piece(rect(x, y, 60, 70, 4), ('#fffaf0', '#f1d8ab'))
        glue(sprite, f'Icon/{name}', x + 30, y + 38, 0.9)
        sprite.piece(disc(x + 30, y + 2, 5), BRASS, depth=2)
    for x, name, scale in ((126, 'ink', 1.7), (500, 'paint', 1.8), (580, 'script', 1.9)):
        glue(sprite, f'Icon/{name}', x, BOARDS - 19 * scale, scale)


def matinee(sprite):
    for x, y, scale in ((160, 120, 1.1), (520, 150, 0.9)):
        glue(sprite, 'Scenery/cloud_day', x, y, scale)
    stand(sprite, 'tree_gold', 91, (100, 1.7), (600, 1.4))
    stand(sprite, 'tree_orange', 104, (190, 1.2))
    stand(sprite, 'windmill', 117, (510, 1.3))


def trunk(sprite):
    hang(sprite, 'Icon/drum', (130, 170, 1.6))
    hang(sprite, 'Icon/spool', (206, 110, 1.3))
    hang(sprite, 'Icon/bell', (530, 150, 1.5))
    twinkles(sprite, (96, 250, 12), (220, 200, 12), (470, 210, 10))
    glue(sprite, 'Icon/chest', 336, BOARDS - 76, 4.6)
    for x, name in ((130, 'jar'), (520, 'wool'), (596, 'boots')):
        glue(sprite, f'Icon/{name}', x, BOARDS - 34, 1.8)


def act(count):
    def draw(sprite):
        for i in range(3):
            sprite.piece(rect(400 + 72 * i, BOARDS - 34 * (i + 1), 72, 34 * (i + 1) + 6, 4), ('#8f6ab4', '#553a7a'))
        hang(sprite, 'Icon/star', *[(120 + 66 * i, 148 - 18 * i, 1.1) for i in range(count)])
        hang(sprite, 'Icon/star_off', *[(120 + 66 * i, 148 - 18 * i, 1.1) for i in range(count, 3)])
    return draw


# By offer: the colours of the night and of the light in its middle, the scenery, and the banner's emblems.
OFFERS = {
    'evening': ('#4f2f72', '#c4636f', '#fcb566', evening, ['lantern']),
    'boxes': ('#4a1c40', '#b8414f', '#ffc878', boxes, ['mask']),
    'moonlight': ('#26225e', '#6a62b8', '#e6d8ff', moonlight, ['moon']),
    'sketches': ('#6a4250', '#c98a56', '#ffeec4', sketches, ['script', 'paint']),
    'matinee': ('#4a78b8', '#9cc4e8', '#fff0b8', matinee, ['ticket']),
    'trunk': ('#34483e', '#7a9a4c', '#ffe08a', trunk, ['chest']),
    'act_1': ('#3a2a6c', '#7a5ab0', '#e8b0d8', act(1), ['star']),
    'act_2': ('#48266c', '#a8559c', '#ffb8a0', act(2), ['star'] * 2),
    'act_3': ('#582060', '#d8527a', '#ffd773', act(3), ['star'] * 3),
}


def rings(night, middle, light):
    return [mix(night, middle, share) for share in (0.25, 0.6, 1)] + [mix(middle, light, share) for share in (0.5, 1)]


def banner(night, middle, light, emblems):
    sprite = Sprite(204, 108)
    card = rect(0, 0, 204, 108, 14)
    sprite.piece(card, night)
    for i, colour in enumerate(rings(night, middle, light)):
        rim = [(102 + (96 - 16 * i) * math.cos(a * math.pi / 24), 42 + (96 - 16 * i) * math.sin(a * math.pi / 24))
               for a in range(48)]
        sprite.shape(polygon(*((x, min(max(y, 2), 76)) for x, y in rim)), colour)
    sprite.piece(rect(102 - 12 - 20 * len(emblems), 8, 24 + 40 * len(emblems), 62, 31), mix(night, WELL, 0.5), BRASS, depth=2)
    scale = 1.2 - 0.12 * len(emblems)
    for i, name in enumerate(emblems):
        glue(sprite, f'Icon/{name}', 102 + 40 * (i - (len(emblems) - 1) / 2), 40, scale)
    sprite.shape(rect(0, 74, 204, 34, 0, 14), WELL)
    sprite.line(card, BRASS, 2.4)
    return sprite


def reveal_clip(rarity):
    """A card trembles while its glow goes through all rarities up to its own. Then it turns into the result."""
    colours = [face[0] for face in RARITIES.values()][:rarity]
    turn = 0.45 + 0.24 * rarity
    glow = ''.join(f'<key time="{0.3 + 0.24 * i:.2f}" color="{colour}" scale="{0.8 + 0.16 * i:.2f}"/>'
                   for i, colour in enumerate(colours))
    beats = round((turn - 0.45) / 0.06)
    tremble = ''.join(f'<key time="{0.33 + 0.06 * i:.2f}" angle="{(-1) ** i * (1 + 0.25 * i):.1f}"/>' for i in range(beats))
    return f'''<!-- Written by tools/art/gacha.py. -->
<clip length="{turn + 0.8:.2f}">
  <child path="Card">
    <key time="0" active="true" at="0 700" angle="0" scale="1"/><key time="0.3" at="0 0" angle="0" scale="1" ease="Out"/>
    {tremble}
    <key time="{turn - 0.12:.2f}" angle="0" scale="{1 + 0.05 * rarity:.2f}"/><key time="{turn:.2f}" scale="0.02 1.3" active="false"/>
  </child>
  <child path="Card/Glow">{glow}</child>
  <child path="Result"><key time="0" active="false"/><key time="{turn:.2f}" active="true"/></child>
  <child path="Result/PositionResult"><key time="{turn:.2f}" scale="0.02 1.1"/><key time="{turn + 0.3:.2f}" scale="1" ease="Back"/></child>
  <child path="Result/Info"><key time="{turn:.2f}" at="0 -90" scale="0.6"/><key time="{turn + 0.4:.2f}" at="0 0" scale="1" ease="Back"/></child>
</clip>
'''


def draw():
    for name, (night, middle, light, scenery, emblems) in OFFERS.items():
        stage(WIDTH, HEIGHT, 64, FLOOR, night, rings(night, middle, light), 0.5, scenery).save(ATLAS / f'stage_{name}.svg')
        banner(night, middle, light, emblems).save(ATLAS / f'banner_{name}.svg')
    stage(WIDTH, 720, 150, 250).save(ATLAS / 'stage_empty.svg')
    for rarity, (face, dark) in enumerate((colours[:2] for colours in RARITIES.values()), 1):
        burst(520, 10 + 2 * rarity, 0.76, mix(face, dark, 0.4), LIGHT).save(ATLAS / f'burst_{rarity}.svg')
        (ATLAS.parent / f'Reveal_{rarity}.clip.xml').write_text(reveal_clip(rarity))
    white = Sprite(200, 200)
    white.glow(100, 100, 100, '#ffffff', 1.6)
    white.save(ATLAS / 'glow.svg')
    aura = Sprite(172, 228)
    for inset, opacity in ((0, 0.25), (6, 0.45), (11, 1)):
        aura.shape(rect(inset, inset, 172 - 2 * inset, 228 - 2 * inset, 31 - inset), '#ffffff', opacity=opacity)
    aura.save(ATLAS / 'aura.svg')


if __name__ == '__main__':
    draw()
