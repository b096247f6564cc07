"""The things that stand, grow and float on the maps. Each piece is placed by the middle of its lower edge."""
from backdrops import pine
from faces import PIN_EDGE, lantern
from paper import *

WOOD, DARK_WOOD, WALL, ROOF = ('#c98a56', '#8a4f3c'), '#6b3b3a', ('#fff1d6', '#e6c596'), ('#e2583f', '#b23a3c')
WINDOW, WATER = ('#fff0b8', '#ffc45a'), ('#63b0d0', '#3a74a6')


def made(width, height, *pieces):
    """A picture made of pieces of card, from back to front. Each piece is a path and its fill."""
    sprite = Sprite(width, height)
    for d, fill in pieces:
        sprite.piece(d, fill, None, 1.5, 3)
    return sprite


def waves(x, y, width, count, height=4):
    step = width / count
    return path('M', (x, y)) + ''.join(path('Q', (x + (i + 0.5) * step, y + 2 * height), (x + (i + 1) * step, y))
                                       for i in range(count))


def cloud(x, y, width):
    return moved('M10,30C-2,30 -2,16 11,16C12,5 27,3 33,10C38,-3 61,-2 65,12C73,7 84,10 84,18C102,14 104,30 92,30Z',
                 x, y, width / 100)


def crescent(x, y, radius):
    return moved('M30,-95C-40,-112 -100,-62 -100,2C-100,74 -22,122 48,88C72,76 88,56 95,32C20,74 -48,-28 30,-95Z',
                 x, y, radius / 100)


# The vale

def haystack():
    hay = made(58, 50, ('M2,50C0,20 14,2 29,2C44,2 58,20 56,50Z', ('#ffe08a', '#dc9c3c')))
    hay.line('M16,18L12,34M29,12L29,26M42,20L46,36M22,34L21,44M36,33L37,44', '#c4802e', 2)
    return hay


def fence():
    posts = [(polygon((x, 34), (x, 6), (x + 4, 0), (x + 8, 6), (x + 8, 34)), WALL) for x in range(4, 90, 19)]
    return made(92, 34, (rect(0, 11, 92, 5), '#d8b07a'), (rect(0, 23, 92, 5), '#d8b07a'), *posts)


def sheep():
    fleece = 'M10,29C-1,29 -1,16 6,13C5,3 16,1 20,5C24,-1 35,1 36,7C46,8 46,24 38,27C35,33 14,34 10,29Z'
    animal = made(52, 40, (rect(11, 26, 5, 14, 2), DARK_WOOD), (rect(29, 26, 5, 14, 2), DARK_WOOD),
                  (fleece, ('#fffaf0', '#ecdcc4')), (disc(44, 15, 8, 9), '#6b3b4a'))
    animal.shape(disc(46.5, 13, 1.6), CREAM)
    return animal


def pumpkins():
    patch = made(56, 32, (rect(17, 0, 5, 9, 2), '#5f7a3a'), (disc(19, 19, 18, 13), ('#ffa044', '#d8602e')),
                 (disc(44, 23, 12, 9), ('#ffc45a', '#e0862e')))
    patch.line('M13,9Q7,19 13,30M25,9Q31,19 25,30M44,16L44,30', '#b8502a', 1.6, 0.7)
    return patch


def flowers():
    bed = Sprite(46, 30)
    for x, y, colour in ((7, 13, '#fffaf0'), (23, 7, '#ff9a8a'), (39, 15, '#fffaf0')):
        bed.line(path('M', (x, y), 'L', (23 + (x - 23) * 0.7, 30)), '#5f7a3a', 2)
        bed.shape(star(x, y, 6, 7, 4.4), colour)
        bed.shape(disc(x, y, 2.4), '#f5a335')
    return bed


def fir():
    return made(64, 104, (rect(28, 90, 8, 14), DARK_WOOD), (pine(32, 94, 94), ('#4f9468', '#2f6a58')))


def barn():
    house = made(104, 92, ('M8,92L8,40L24,14L52,4L80,14L96,40L96,92Z', ('#d8553f', '#a8323a')))
    house.line('M3,44L22,13L52,2L82,13L101,44', CREAM, 6)
    house.shape(rect(33, 54, 38, 38), '#7c2440', CREAM, 3)
    house.line('M33,54L71,92M71,54L33,92', CREAM, 2.6)
    house.shape(disc(52, 31, 9), WINDOW, CREAM)
    return house


def mill():
    tower = made(76, 128, ('M4,128L18,34L58,34L72,128Z', WALL), ('M10,38C14,-8 62,-8 66,38Z', ROOF))
    tower.shape(rect(28, 98, 20, 30, 10, 0), DARK_WOOD)
    tower.shape(rect(31, 62, 14, 20, 7, 2), WINDOW)
    return tower


def sails():
    wheel = Sprite(150, 150)
    for dx, dy in ((1, 0), (0, 1), (-1, 0), (0, -1)):
        def at(along, aside):
            return 75 + dx * along - dy * aside, 75 + dy * along + dx * aside
        wheel.shape(polygon(at(18, 0), at(73, 0), at(73, 21), at(18, 17)), '#fffaf0', '#ffffff', 1.5)
        for along in (32, 46, 60):
            wheel.line(path('M', at(along, 1), 'L', at(along, 18)), '#d8b07a', 1.6)
        wheel.line(path('M', at(0, 0), 'L', at(74, 0)), '#8a4f3c', 4)
    wheel.shape(disc(75, 75, 6), BRASS, PIN_EDGE)
    return wheel


def pond():
    water = made(250, 84, (disc(125, 42, 125, 42), ('#e6d08a', '#c9a85c')))
    water.shape(disc(125, 42, 116, 35), WATER, '#d8f0ff')
    water.line('M40,38L84,38M160,28L200,28M70,58L118,58M168,54L206,54', '#d8f0ff', 2, 0.7)
    return water


def lamp():
    post = Sprite(56, 96)
    post.glow(38, 34, 44, strength=0.8)
    post.line('M16,96L16,6L40,6', DARK_WOOD, 5)
    lantern(post, 38, 6, 34)
    return post


def airship():
    ship = Sprite(190, 140)
    ship.line('M62,70L76,114M128,70L116,114', CREAM, 1.6)
    ship.piece('M36,42L2,12L12,42L2,72Z', ROOF)
    ship.piece(disc(104, 42, 84, 41), ('#fff6e2', '#f1c890'))
    ship.shape('M20,42C40,16 168,16 188,42C168,30 40,30 20,42ZM20,42C40,54 168,54 188,42C168,70 40,70 20,42Z', '#d8553f')
    ship.piece('M62,112L132,112C130,128 120,138 108,138L86,138C74,138 64,128 62,112Z', WOOD)
    lantern(ship, 140, 104, 22)
    return ship


def tent(cloth='#d8553f'):
    top = made(110, 104, (rect(10, 56, 90, 48), WALL), ('M0,60Q40,44 55,14Q70,44 110,60Z', cloth))
    top.shape('M34,60Q50,42 55,14Q60,42 76,60Z', CREAM)
    top.shape('M38,104Q52,88 55,64Q58,88 72,104Z', WINDOW)
    top.shape('M16,61L26,61L26,104L16,104ZM84,61L94,61L94,104L84,104Z', cloth)
    top.shape('M55,16L55,0L74,6L57,11Z', BRASS)
    return top


# The fens

def reeds():
    bed = Sprite(60, 78)
    bed.line(waves(4, 74, 52, 3, 2), '#d8f0ff', 2, 0.6)
    for x, top in ((10, 22), (30, 2), (49, 28)):
        bed.line(path('M', (30 + (x - 30) * 0.5, 74), 'Q', (x, 50), (x, top)), '#7fae62', 2.6)
        bed.piece(rect(x - 4, top + 4, 8, 22, 4), ('#c98a56', '#8a4f3c'), None, 1.2, 2)
    bed.shape('M24,76Q14,56 0,50Q18,52 28,74ZM34,76Q42,54 60,52Q46,58 39,76Z', '#93c070')
    return bed


def lilies():
    leaf = ('#9ccb6e', '#5c9a58')
    pads = made(84, 36, ('M28,22L50,13C30,4 0,10 0,21C0,36 56,38 56,20Z', leaf), (disc(69, 28, 15, 7), leaf))
    pads.shape('M26,20C12,20 10,12 10,7L19,11C19,6 22,2 26,-1C30,2 33,6 33,11L42,7C42,12 40,20 26,20Z',
               ('#fff0f0', '#ff9ab4'), '#ffffff', 1.2)
    return pads


def stilt_house():
    house = Sprite(120, 140)
    house.line(waves(4, 136, 112, 5, 2), '#d8f0ff', 2, 0.6)
    house.line('M24,96L20,136M60,96L60,136M96,96L100,136M22,124L60,102L98,124', DARK_WOOD, 5)
    for d, fill in ((rect(22, 42, 76, 52), WALL), (rect(6, 90, 108, 9, 3), WOOD),
                    ('M4,52Q36,34 60,0Q84,34 116,52Z', ('#f0c060', '#c4802e'))):
        house.piece(d, fill, None, 1.5, 3)
    house.shape(rect(32, 60, 18, 30, 9, 0), DARK_WOOD)
    house.glow(76, 70, 30)
    house.shape(disc(76, 70, 10), WINDOW, '#c4802e')
    return house


def island():
    land = Sprite(190, 76)
    land.shape(disc(95, 44, 104, 38), '#d8f0ff', opacity=0.22)
    land.piece(disc(95, 42, 90, 32), ('#e6cf96', '#b8935c'), None, 1.6, 3)
    land.shape(disc(95, 34, 82, 28), ('#9cc068', '#6a9a54'), '#cfe6a0', 1.6)
    return land


def willow():
    tree = Sprite(150, 150)
    tree.piece(disc(75, 138, 62, 14), ('#9cc068', '#6a9a54'), None, 1.5, 3)
    tree.piece('M64,140Q72,110 68,60L82,60Q80,110 90,140Z', DARK_WOOD, None, 1.5, 3)
    tree.piece('M8,104C0,30 36,2 75,2C114,2 150,30 142,104Q130,120 122,96Q110,112 102,80Q88,96 76,66Q62,96 50,80'
               'Q40,112 29,96Q20,120 8,104Z', ('#a8cf74', '#4f8c5c'), None, 1.6, 4)
    tree.line('M52,20Q28,44 28,82M70,18Q52,40 51,66M84,18Q100,40 101,66M100,22Q122,44 122,82', '#d6ecaa', 2, 0.6)
    return tree


def heron():
    bird = Sprite(58, 96)
    bird.line('M24,60L24,94M32,60L36,76L26,80', '#f5a335', 2.4)
    bird.piece('M0,62C8,38 26,36 34,40C42,34 28,22 32,9C34,0 46,0 47,10C42,18 52,34 46,48C40,64 18,64 0,62Z',
               ('#fffaf0', '#d9d3ee'), '#ffffff', 1.4, 2)
    bird.shape('M46,5L62,11L46,12Z', '#f5a335')
    bird.shape(disc(40, 8, 1.6), INK)
    return bird


def float_light():
    light = Sprite(44, 44)
    light.glow(22, 22, 42, strength=0.8)
    light.line(waves(2, 42, 40, 3, 2), '#ffe9b8', 2, 0.7)
    light.piece('M11,34L8,8L36,8L33,34Z', Radial(WINDOW), '#fff3cf', 1.5, 2)
    light.piece(rect(5, 33, 34, 6, 2), WOOD, None, 1.2, 2)
    return light


def ferry():
    boat = Sprite(150, 130)
    boat.line('M72,100L72,4', DARK_WOOD, 4)
    for d, fill in (('M78,6Q126,40 128,88L78,88Z', WALL), ('M66,22Q36,50 26,88L66,88Z', ROOF),
                    ('M0,92Q75,106 150,92Q138,126 112,126L38,126Q12,126 0,92Z', WOOD)):
        boat.piece(d, fill, None, 1.5, 3)
    boat.line(waves(8, 124, 134, 6, 2.5), '#d8f0ff', 2.6)
    lantern(boat, 148, 70, 22)
    return boat


# The hills

def bare_tree():
    tree = Sprite(100, 130)
    limbs = 'M50,70Q30,64 20,40Q16,28 4,26M24,48Q34,38 30,22M52,56Q72,52 78,32Q82,20 95,22M76,38Q64,26 68,12' \
            'M50,60Q44,30 50,4'
    tree.line(limbs, '#9a7cc0', 8)
    tree.shape('M36,130Q48,104 44,58L56,58Q54,104 66,130Z', '#3d2662', '#9a7cc0', 1.6)
    tree.line(limbs, '#3d2662', 5)
    return tree


def crystals():
    gem = ('#ffd0f0', '#b46ad8')
    heap = Sprite(76, 78)
    heap.glow(38, 46, 58, '#e8a8f0', 0.6)
    for points in (((18, 78), (2, 48), (6, 32), (20, 40), (36, 78)), ((42, 78), (56, 36), (72, 28), (74, 46), (58, 78)),
                   ((28, 78), (24, 20), (37, 0), (50, 20), (48, 78))):
        heap.piece(polygon(*points), gem, '#fff0fa', 1.5, 3)
    heap.shape(polygon((37, 2), (49, 20), (47, 77), (38, 77)), '#8f4ac0', opacity=0.35)
    return heap


def stones():
    rock = ('#b9a8dc', '#7c68ac')
    ring = made(116, 96, ('M14,96L18,22L42,22L44,96Z', rock), ('M72,96L74,22L98,22L104,96Z', rock),
                ('M4,26L8,4L110,0L112,24Z', rock))
    ring.line('M30,44L24,56L34,60L28,74M86,46L86,72M80,54L92,62', '#ffd773', 2.4, 0.9)
    return ring


def snow_pine():
    tree = made(64, 108, (pine(32, 108, 106), ('#54488f', '#362a6c')))
    tree.shape('M32,2L45,31L38,27L32,34L26,27L19,31ZM20,46L44,46L52,66L42,61L32,68L22,61L12,66Z', '#efe6ff')
    return tree


def mushrooms():
    cap = ('#ff9ab4', '#d8326a')
    ring = made(62, 52, (rect(17, 22, 10, 30, 4), WALL), ('M0,28C0,-6 44,-6 44,28Z', cap), (rect(46, 38, 7, 14, 3), WALL),
                ('M37,41C37,22 62,22 62,41Z', cap))
    ring.shape(disc(14, 17, 3.6) + disc(28, 12, 2.8) + disc(33, 22, 2.4) + disc(50, 34, 2.2), CREAM)
    return ring


def dunes():
    """Sand that the wind carries over the hills."""
    sand = Sprite(300, 70)
    sand.line('M0,40Q70,14 140,34T250,22C280,10 270,-8 252,2M50,62Q120,44 190,58T300,48', '#f6e0ff', 3, 0.55)
    for x, y in ((30, 18), (110, 8), (200, 44), (280, 30), (150, 70)):
        sand.shape(star(x, y, 4, 5, 1.8), '#fff0fa', opacity=0.8)
    return sand


# The wax works

def candle(height, wax):
    stick = Sprite(56, height + 44)
    stick.glow(28, 22, 52, strength=0.8)
    stick.piece(disc(28, height + 38, 28, 7), wax[1], None, 1.5, 3)
    stick.piece(rect(10, 40, 36, height, 5), wax, None, 1.5, 3)
    stick.shape('M9,44Q9,38 16,38L40,38Q47,38 47,44L47,58Q43,66 39,56Q35,50 32,66Q27,78 23,62Q20,50 16,56Q10,62 9,54Z',
                '#fffaf0')
    stick.shape('M28,2C38,16 40,24 36,31C32,37 24,37 20,31C16,24 20,16 28,2Z', ('#fff0b8', '#ff9b3a'), '#fff6d2', 1.5)
    return stick


def hive():
    skep = made(70, 72, *((rect(35 - w / 2, y, w, 19, 9), ('#ffd977', '#d98a2e'))
                          for y, w in ((53, 70), (37, 66), (21, 54), (5, 34))))
    skep.shape(rect(27, 54, 16, 18, 8, 0), DARK_WOOD)
    return skep


def vat():
    pot = made(120, 104, ('M8,26L112,26C122,80 100,104 60,104C20,104 -2,80 8,26Z', ('#d88a52', '#8f4434')),
               (rect(0, 18, 120, 14, 7), BRASS))
    pot.shape('M14,20C20,0 100,0 106,20L98,20L98,48Q92,60 86,46Q82,30 74,36Q70,70 60,62Q54,30 40,34Q32,50 24,22Z',
              ('#fff0b8', '#ffc45a'), '#fff6d2', 1.5)
    return pot


def storm():
    sky = Sprite(190, 120)
    sky.shape('M92,54L74,90L90,88L80,122L114,76L97,78L110,54Z', '#ffe08a', '#fff6d2', 1.5)
    sky.line('M40,66L32,88M60,70L54,86M134,68L126,90M156,66L150,82', '#b9c4f0', 2.6, 0.7)
    sky.piece(cloud(0, 0, 190), ('#7a6cb0', '#4a3f86'))
    return sky


def all_landmarks():
    for draw in (haystack, fence, sheep, pumpkins, flowers, fir, barn, mill, sails, pond, lamp, airship, tent, reeds, lilies,
                 stilt_house, island, willow, heron, float_light, ferry, bare_tree, crystals, stones, snow_pine,
                 mushrooms, dunes, hive, vat, storm):
        yield draw.__name__, draw()
    yield 'tent_violet', tent('#8f6ab4')
    yield 'candle_tall', candle(110, ('#fff1d6', '#e6c08a'))
    yield 'candle_red', candle(64, ('#f0705a', '#b8323a'))
    yield 'candle_short', candle(36, ('#ffdc80', '#e8a03c'))
