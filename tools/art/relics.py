"""The relics, in a 96 box, because they are shown larger than other icons. Rows are as in icons.py."""
from paper import *
from props import BRASS_EDGE, BRASS_FACE, GLASS, PAPER, WOOD

RED, RED_EDGE = ('#e2583f', '#a8323a'), '#ffb08c'
DUSK, DUSK_EDGE = ('#b58cf0', '#6f42b8'), '#ead8ff'
CORK = ('#e6b878', '#b57a44')
FLASK = 'M38,20L58,20L58,34C72,40 78,50 78,63C78,80 66,90 48,90C30,90 18,80 18,63C18,50 24,40 38,34Z'


def twinkles(*places):
    return tuple(('shape', star(x, y, 4, size, size * 0.34), '#fff6d2') for x, y, size in places)


def dots(colour, radius, *places):
    return tuple(('shape', disc(x, y, radius), colour) for x, y in places)


RELICS = {
    'match': (
        ('piece', polygon((14, 84), (50, 44), (58, 51), (22, 91)), ('#f6dfba', '#c98a56')),
        ('piece', 'M64,3C66,16 84,22 82,42C81,55 71,62 59,61C46,60 38,50 40,38C41,31 45,27 48,21C50,26 52,28 54,28'
                  'C54,18 57,9 64,3Z', ('#ffc34d', '#ef6a35'), '#fff3c9'),
        ('shape', 'M63,22C66,31 73,35 72,45C71,53 64,56 58,55C50,53 48,46 51,40C55,34 61,32 63,22Z', '#fff0b8'),
        ('piece', disc(56, 48, 8), RED, RED_EDGE),
        *twinkles((22, 28, 7), (82, 74, 5)),
    ),
    'umbrella': (
        ('line', 'M48,44L48,78C48,91 31,91 31,79', '#fff3c9', 8),
        ('line', 'M48,5L48,78C48,91 31,91 31,79', '#d98a2e', 4.6),
        ('piece', 'M5,53C7,27 26,12 48,12C70,12 89,27 91,53Q78,42 66,53Q48,40 30,53Q18,42 5,53Z', DUSK, DUSK_EDGE),
        ('shape', 'M48,12C36,22 31,36 30,53Q48,40 66,53C65,36 60,22 48,12Z', ('#fffaf0', '#e0d2f0')),
        ('shape', polygon((70, 29), (80, 33), (77, 42), (67, 38)), '#ffc34d', '#fff3c9', 1.4),
    ),
    'sock': (
        ('piece', 'M40,10L74,10L74,60C74,69 70,74 63,78L38,89C19,96 8,73 25,64L40,55Z', RED, RED_EDGE),
        ('shape', rect(40, 29, 34, 7), CREAM),
        ('shape', rect(40, 42, 34, 7), CREAM),
        ('shape', 'M25,64C8,73 19,96 38,89Q39,72 25,64Z', '#ffc34d'),
        ('shape', 'M74,57C75,69 70,74 60,79Q54,60 74,57Z', '#ffc34d'),
        ('piece', rect(36, 6, 42, 15, 5), PAPER, '#ffffff'),
        ('line', 'M45,10L45,17M53,10L53,17M61,10L61,17M69,10L69,17', '#d9b58c', 2),
    ),
    'letter': (
        ('piece', polygon((6, 28), (84, 16), (92, 70), (14, 82)), PAPER, '#ffffff'),
        ('line', 'M14,82L42,50M92,70L57,47', '#d9b58c', 2.4),
        ('piece', polygon((6, 28), (84, 16), (50, 58)), ('#fffaf0', '#f6e4c0'), '#ffffff'),
        ('piece', star(50, 55, 10, 14, 12), RED, RED_EDGE),
        ('shape', 'M50,62C39,55 43,46 50,52C57,46 61,55 50,62Z', '#ffd0c0'),
    ),
    'pillow': (
        *(('piece', disc(x, y, 5), BRASS_FACE, BRASS_EDGE) for x, y in ((8, 22), (88, 22), (8, 80), (88, 80))),
        ('piece', 'M9,23Q48,13 87,23Q80,51 87,79Q48,89 9,79Q16,51 9,23Z', ('#8cc8f0', '#4a78c0'), '#d8f0ff'),
        ('line', 'M21,32Q48,26 75,32M21,70Q48,76 75,70', '#d8f0ff', 2, 0.7),
        ('shape', 'M48,36C28,37 28,66 47,66C53,66 57,63 59,58C46,61 40,46 48,36Z', LIGHT),
        *twinkles((60, 44, 7), (70, 56, 4)),
    ),
    'captain': (
        ('piece', rect(35, 42, 26, 24, 7), RED, RED_EDGE),
        ('piece', disc(48, 34, 14), '#ffe0c0', '#fff1d6'),
        *dots(INK, 2.2, (43, 36), (54, 36)),
        ('line', 'M45,42Q48.5,45 52,42', INK, 1.6),
        ('piece', polygon((26, 29), (48, 4), (70, 29)), PAPER, '#ffffff'),
        ('shape', star(48, 20, 5, 6, 2.6), BRASS),
        ('piece', polygon((4, 54), (48, 64), (92, 54), (72, 85), (24, 85)), PAPER, '#ffffff'),
        ('line', 'M24,85L48,64L72,85', '#d9b58c', 2),
        ('line', 'M10,88Q19,82 29,88T48,88T67,88T86,88', '#63b8e6', 5),
    ),
    'anchor': (
        ('piece', disc(48, 15, 11) + disc(48, 15, 5), BRASS_FACE, BRASS_EDGE),
        ('piece', 'M41,25L55,25L55,73Q68,71 73,62L66,59L86,46L89,70L83,67Q72,90 48,91Q24,90 13,67L7,70L10,46L30,59'
                  'L23,62Q28,71 41,73Z', CORK, '#f6dfba'),
        ('piece', rect(27, 32, 42, 11, 5), CORK, '#f6dfba'),
        *dots('#8a4f3c', 1.7, (46, 51), (51, 60), (45, 68), (52, 82), (36, 80), (24, 72), (68, 78), (79, 59), (35, 38)),
    ),
    'star': (
        ('line', 'M46,2L46,14', CREAM, 2),
        ('piece', star(46, 50, 5, 42, 21), ('#fff0a0', '#f0ac2c'), '#fffbe0'),
        *dots(INK, 2.8, (38, 48), (54, 48)),
        ('line', 'M41,57Q46,62 51,57', INK, 2.2),
        ('line', 'M66,56Q78,54 80,66', CREAM, 2),
        ('piece', polygon((80, 63), (90, 70), (90, 90), (72, 90), (72, 70)), PAPER, '#ffffff'),
        ('line', 'M76,77L86,77M76,83L83,83', '#9a5526', 2),
    ),
    'key': (
        ('piece', polygon((38, 46), (46, 38), (90, 81), (82, 89), (75, 82), (67, 90), (60, 83), (68, 75), (63, 70),
                          (57, 76), (51, 70), (57, 64)), DUSK, DUSK_EDGE),
        ('piece', disc(31, 31, 25), DUSK, DUSK_EDGE),
        ('shape', disc(31, 31, 17), WELL),
        ('shape', 'M32,19C16,20 16,43 31,43C36,43 39,41 41,37C30,39 26,27 32,19Z', LIGHT),
        *twinkles((76, 26, 8), (22, 76, 6)),
    ),
    'tooth': (
        ('line', 'M10,8Q22,30 48,24Q74,30 86,8', '#c98a56', 3.4),
        ('piece', 'M26,32L68,32C72,56 62,78 38,92C42,72 26,58 26,32Z', ('#fffaf0', '#d9d0b8'), '#ffffff'),
        ('line', 'M60,46Q60,64 50,76', '#b9ac94', 3),
        ('piece', rect(22, 22, 50, 16, 6), BRASS_FACE, BRASS_EDGE),
        *dots('#c9452c', 2.8, (34, 30), (47, 30), (60, 30)),
    ),
    'drizzle': (
        ('piece', rect(39, 5, 18, 16, 4), CORK, '#f6dfba'),
        ('piece', FLASK, ('#5666b4', '#3a3480'), '#d8f0ff', 2.6),
        ('shape', 'M25,77Q36,73 48,77T71,77Q64,87 48,87Q32,87 25,77Z', '#63b8e6'),
        ('piece', 'M35,60C26,60 26,49 35,49C36,39 50,38 53,46C62,42 72,50 67,57Q65,60 61,60Z', GLASS, '#ffffff', 1.4),
        ('line', 'M39,65L37,70M49,65L47,71M59,65L57,70', '#a9d4f0', 2.6),
        ('piece', rect(34, 17, 28, 7, 3), GLASS, '#ffffff', 1.4),
    ),
    'yawn': (
        ('piece', disc(42, 58, 32), ('#fff0b8', '#f0c068'), '#fffbe0'),
        ('piece', 'M13,44C14,20 34,8 54,14L46,24Q62,28 69,40Q42,28 13,44Z', DUSK, DUSK_EDGE),
        ('piece', disc(56, 14, 6), '#fffaf0', '#ffffff'),
        ('line', 'M24,52Q29,57 35,52M49,52Q55,57 60,52', INK, 2.6),
        ('shape', disc(42, 72, 9, 12), INK),
        ('shape', disc(42, 78, 6, 4.6), '#ff9a8a'),
        ('line', 'M76,10L90,10L76,25L90,25M79,36L88,36L79,45L88,45', '#dcc2f4', 3.2),
    ),
    'paint': (
        ('line', 'M54,36L82,6', WOOD[0], 7),
        ('line', 'M54,36L62,27', '#d9cfe2', 9),
        ('piece', 'M16,38L80,38L75,82C72,93 24,93 21,82Z', DUSK, DUSK_EDGE),
        ('piece', 'M14,38C14,26 82,26 82,38C82,43 76,45 72,46L72,58C72,65 62,65 62,58L62,49L42,49L42,68C42,76 31,76 31,68'
                  'L31,47C22,46 14,44 14,38Z', ('#ffe9a0', '#ffc34d'), '#fffbe0'),
        ('shape', disc(48, 37, 23, 4), '#f5a335'),
        *twinkles((18, 16, 7)),
    ),
}
