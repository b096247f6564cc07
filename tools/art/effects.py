"""Light, sparks and scraps of paper, for effects and as backgrounds of shining things."""
from paper import *

CONFETTI = {'coral': '#ff9a8a', 'gold': '#ffc34d', 'cream': '#fff1d6', 'lilac': '#b58cf0'}


def rays(x, y, count, radius, colour, opacity):
    sprite = Sprite(2 * x, 2 * y)
    step = 2 * math.pi / count
    for i in range(count):
        sides = [(x + radius * math.cos(a), y + radius * math.sin(a)) for a in (i * step, (i + 0.4) * step)]
        sprite.shape(polygon((x, y), *sides), colour, opacity=opacity)
    return sprite


def burst(size, points, inner, outer_colour, inner_colour):
    """Two jagged stars with the brighter one on top, to mark an important spot."""
    sprite, middle = Sprite(size, size), size / 2
    for share, colour, edge, turn in ((1, outer_colour, '#ffd9b0', 6), (0.86, inner_colour, '#fffbe0', 0)):
        shape = star(middle, middle, points, middle * share, middle * share * inner, turn)
        sprite.piece(shape, colour, edge, 2.4, 5)
    return sprite


def puff(colour):
    sprite = Sprite(96, 80)
    cloud = 'M20,70C2,70 0,46 17,43C12,22 38,12 48,26C60,6 90,20 82,42C100,48 94,70 78,70Z'
    sprite.piece(cloud, colour, None, 2, 3)
    sprite.line('M30,50C34,42 46,42 48,52M60,44C66,38 76,42 75,50', mix(colour, CREAM, 0.5), 2.4, 0.7)
    return sprite


def all_effects():
    for name, colour in (('warm', LIGHT), ('cold', '#7dffd0'), ('violet', '#b58cf0')):
        glow = Sprite(200, 200)
        glow.glow(100, 100, 100, colour)
        yield f'glow_{name}', glow
    spark = Sprite(32, 32)
    spark.piece(star(16, 16, 4, 16, 6), '#fff6d2', '#ffffff', 1.2, 2)
    yield 'spark', spark
    light = Sprite(32, 32)
    light.shape(star(16, 16, 4, 16, 5.4), '#ffffff')
    yield 'twinkle', light
    gold = Sprite(40, 40)
    gold.piece(star(20, 21, 5, 20, 10), '#ffd257', '#fff3c9', 2, 2)
    yield 'star', gold
    for name, colour in CONFETTI.items():
        scrap = Sprite(16, 20)
        scrap.piece(polygon((3, 0), (16, 4), (12, 20), (0, 15)), colour, '#ffffff', 1, 2)
        yield f'confetti_{name}', scrap
    yield 'smoke', puff('#8d7d9c')
    yield 'dust', puff('#d9b58c')
    yield 'burst', burst(520, 22, 0.74, '#ff8f6a', LIGHT)
    yield 'hit', burst(180, 13, 0.62, '#ffa13d', '#fff3c0')
    yield 'rays', rays(300, 300, 18, 300, '#ffdf9a', 0.16)
    ring = Sprite(128, 128)
    ring.line(disc(64, 64, 60), '#ffe9b8', 4, 0.8)
    yield 'ring', ring
