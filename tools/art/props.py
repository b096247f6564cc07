"""More icons in a 48 box: what heroes carry, find, learn and buy. Rows are as in icons.py."""
from paper import *

BRASS_FACE, BRASS_EDGE = ('#ffd977', '#d98a2e'), '#fff3c9'
WOOD, PAPER, GLASS = ('#c98a56', '#8a4f3c'), ('#fffaf0', '#f1d8ab'), ('#e6f8ff', '#8fc4e0')
COLD = ('#58a5ac', '#22506b')
DROP = 'M24,5C31,15 37,22 37,30C37,38 31,43 24,43C17,43 11,38 11,30C11,22 17,15 24,5Z'
JAR = 'M15,12L33,12C39,15 41,19 41,24L41,37C41,41 38,43.5 34,43.5L14,43.5C10,43.5 7,41 7,37L7,24C7,19 9,15 15,12Z'
TEETH = 'M24,9L24,39M9,24L39,24M13.4,13.4L34.6,34.6M34.6,13.4L13.4,34.6'
CURLS = 'M5,17Q14,8 24,14T43,12M5,27Q16,19 27,25T42,25M9,37Q18,30 28,35T38,36'


def ribbon(face, kind, mark, *width):
    """A rosette with two tails. Its mark makes it recognisable without seeing colours."""
    return (
        ('piece', polygon((15, 24), (24, 27), (20, 44), (14.5, 39.5), (8.5, 42)), face),
        ('piece', polygon((33, 24), (24, 27), (28, 44), (33.5, 39.5), (39.5, 42)), face),
        ('piece', star(24, 18, 12, 15, 12.4), face),
        ('shape', disc(24, 18, 8.4), '#fff1d6'),
        (kind, mark, face[1], *width),
    )


def jar(filling, lid='#c98a56'):
    return (
        ('piece', JAR, '#3a2358', '#d9c0ee', 2),
        ('shape', 'M10,25Q17,21.5 24,25T38,25L38,37C38,39.5 36.5,40.5 34,40.5L14,40.5C11.5,40.5 10,39.5 10,37Z', filling),
        ('line', 'M12.5,21L12.5,34', '#ffffff', 2, 0.5),
        ('piece', rect(12, 5, 24, 8, 3), lid, '#ecc090', 1.6),
    )


PROPS = {
    'pearl': (
        ('piece', disc(24, 24, 18), Radial(('#ffffff', '#c9b8f0')), '#ffffff'),
        ('shape', 'M28,12C16,13 13,28 24,33C17,36 10,29 12,21C14,14 21,10 28,12Z', '#b58cf0', None, 0, 0.55),
        ('shape', disc(31, 16, 3), '#ffffff'),
    ),
    'token': (
        ('piece', disc(24, 24, 19), ('#b58cf0', '#6f42b8'), '#ead8ff'),
        ('shape', disc(24, 24, 13.5), '#4a2d66', '#d9c0ee', 1.6),
        ('shape', 'M27,14C15,14 13,31 26,33.5C30,33.5 33,31 34,29C26,30 22,21 27,14Z', '#ffd773'),
        ('shape', star(32, 19, 4, 4, 1.4), '#fff6d2'),
    ),
    'bellows': (
        ('piece', polygon((29, 20), (45, 22.5), (45, 25.5), (29, 28)), BRASS_FACE, BRASS_EDGE, 1.6),
        ('piece', polygon((31, 21), (11, 11), (14, 17), (9, 20), (13, 24), (9, 28), (14, 31), (11, 37), (31, 27)),
         ('#e2583f', '#a8323a'), '#ffb08c', 1.6),
        ('line', 'M14,17L29,22.5M13,24L29,24M14,31L29,25.5', '#7c2440', 1.4),
        ('line', 'M4,7L32,20M4,41L32,28', '#c98a56', 5),
    ),
    'horn': (
        ('piece', rect(12, 28, 7, 14, 3), WOOD),
        ('piece', polygon((5, 20), (31, 8), (31, 40), (5, 28)), BRASS_FACE, BRASS_EDGE),
        ('piece', disc(31, 24, 5, 16), '#c9452c', BRASS_EDGE),
        ('line', 'M40,16L44,13M41,24L45,24M40,32L44,35', '#fff1d6', 3),
    ),
    'pasteboard': (
        *(('piece', polygon((4, y), (24, y - 11), (44, y), (44, y + 4), (24, y + 15), (4, y + 4)), face)
          for y, face in ((29, WOOD), (23, ('#e2583f', '#a8323a')), (16, PAPER))),
        ('shape', 'M24,23C13,17 19,10 24,15C29,10 35,17 24,23Z', '#e2583f'),
    ),
    'drum': (
        ('piece', 'M7,16L41,16L38,37C36,44 12,44 10,37Z', ('#e2583f', '#a8323a'), '#ffb08c'),
        ('line', 'M8,20L15,39L22,21L29,40L35,21L39,34', '#ffd773', 2),
        ('piece', disc(24, 16, 17, 6.5), '#fff1d6', '#ffffff'),
        ('line', 'M13,5L25,15M37,4L27,14', '#8a4f3c', 3.4),
    ),
    'script': (
        ('piece', 'M11,5L37,5L37,38C37,41 35,43 32,43L11,43Z', PAPER, '#ffffff'),
        ('line', 'M16,14L32,14M16,20.5L28,20.5M16,27L32,27M16,33.5L25,33.5', '#9a5526', 2.8),
        ('piece', rect(7, 4, 7, 40, 3.5), '#d64a3c', '#ffb08c', 1.6),
    ),
    'polish': (
        ('piece', rect(10, 20, 28, 23, 5), ('#8f6ab4', '#654489'), '#d9c0ee'),
        ('shape', rect(10, 27, 28, 9), '#fff1d6'),
        ('piece', rect(8, 14, 32, 8, 3), '#e8b04a', BRASS_EDGE, 1.6),
        ('shape', star(33, 9, 4, 7, 2.2), '#fff6d2'),
        ('shape', star(20, 8, 4, 4.6, 1.5), '#ffd773'),
    ),
    'key': (
        ('line', 'M22,26L39,43', '#fff3c9', 8.6),
        ('line', 'M22,26L39,43M33,37L37.5,32.5', '#e09a38', 5.2),
        ('piece', disc(16.5, 18, 12.5) + disc(16.5, 18, 5.5), BRASS_FACE, BRASS_EDGE),
    ),
    'button': (
        ('piece', disc(24, 24, 18.5), ('#63b8e6', '#2c6fae'), '#d8f0ff'),
        ('shape', disc(24, 24, 12.6), '#4a98cc'),
        ('line', 'M19.5,19.5L28.5,28.5M28.5,19.5L19.5,28.5', '#d64a3c', 3.2),
    ),
    'jar': jar('#ff9b3a'),
    'honey': jar('#ffc34d', '#e8b04a') + (('line', 'M28,13L28,24', '#ffc34d', 5),),
    'paint': jar('#f0608c', '#8d80ab'),
    'varnish': jar('#b58cf0', '#2c6fae') + (('shape', star(24, 32, 4, 7, 2), '#fff6d2'),),
    'bill_gold': (
        ('piece', rect(9, 4, 30, 40, 3), BRASS_FACE, BRASS_EDGE),
        ('shape', star(24, 18, 5, 9.4, 4.2), '#c9452c'),
        ('line', 'M15,31L33,31M18,37L30,37', '#9a5526', 2.8),
    ),
    'nametag': (
        ('piece', rect(4.5, 12, 39, 28, 5), '#fffaf0', '#ffffff'),
        ('shape', rect(4.5, 12, 39, 9, 4), '#d64a3c'),
        ('line', 'M12,31Q17,25 21,31T30,31T36,29', '#5a2230', 3),
        ('piece', rect(20, 5, 8, 10, 3), '#8d80ab', '#ffffff', 1.4),
    ),
    'glue': (
        ('piece', polygon((20, 13), (28, 13), (25.5, 4), (22.5, 4)), '#d64a3c', '#ffb08c', 1.5),
        ('piece', rect(12, 12, 24, 31, 7), ('#fffaf0', '#e0d2f0'), '#ffffff'),
        ('shape', rect(12, 22, 24, 13), '#8f6ab4'),
        ('line', 'M18,28.5Q21,25 24,28.5T30,28.5', '#fff1d6', 2.8),
    ),
    'paper': (
        ('piece', 'M12,8L41,5L42,38L14,41Z', '#e8cfa0', '#fff1d6'),
        ('piece', 'M6,10L35,10L35,36L28,43L6,43Z', PAPER, '#ffffff'),
        ('shape', 'M35,36L28,43L28,36Z', '#d8b07a'),
    ),
    'pin': (
        ('line', 'M13,40L28,22', '#d6cfe6', 3.4),
        ('piece', disc(31, 17, 12.5), BRASS_FACE, BRASS_EDGE),
        ('shape', disc(27.5, 13, 3.6), '#fff6d2'),
    ),
    'ribbon': ribbon(('#93c95e', '#4d8a3c'), 'shape', 'M18,24C16.5,15.5 21.5,11.5 30,12C30.5,20.5 26.5,25.5 18,24Z'),
    'ribbon_lake': ribbon(('#63b8e6', '#2c6fae'), 'line',
                          'M18,16Q21,12.5 24,16T30,16M18,21.5Q21,18 24,21.5T30,21.5', 2.6),
    'ribbon_dusk': ribbon(('#b58cf0', '#6f42b8'), 'shape',
                          'M26,11.5C19.5,11.5 16.5,17 18.8,21.3C21,25.2 27,25.4 30,21.2C25,21.8 22,16.8 26,11.5Z'),
    'ribbon_dawn': ribbon(('#ff9a8a', '#d8326a'), 'shape', star(24, 18, 8, 7, 4)),
    'brick': (
        ('piece', rect(15, 7, 22, 12, 2), ('#d87a52', '#a84a38'), '#ffc4a0', 1.7),
        ('piece', rect(4.5, 20, 19, 11, 2), ('#c9664a', '#963f34'), '#ffb890', 1.7),
        ('piece', rect(25, 20, 19, 11, 2), ('#d87a52', '#a84a38'), '#ffc4a0', 1.7),
        ('piece', rect(13, 32, 22, 11, 2), ('#c9664a', '#963f34'), '#ffb890', 1.7),
    ),
    'lens': (
        ('line', 'M32,32L41,41', '#8a4f3c', 7),
        ('piece', disc(21, 21, 16.5), '#e8b04a', BRASS_EDGE, 1.6),
        ('shape', disc(21, 21, 12), GLASS),
        ('line', 'M14,20Q15,14 21,13', '#ffffff', 2.8),
    ),
    'gear': (
        ('line', TEETH, BRASS_EDGE, 10.5),
        ('line', TEETH, '#d98a2e', 7),
        ('piece', disc(24, 24, 14) + disc(24, 24, 5), BRASS_FACE, BRASS_EDGE),
    ),
    'ink': (
        ('line', 'M27,18L40,4', '#fff1d6', 4.6),
        ('piece', 'M18,16L30,16L32,23L41,32L41,43L7,43L7,32L16,23Z', ('#6f5aa8', '#33204f'), '#cdb8f0'),
        ('shape', 'M11,33Q18,29.5 24,33T37,33L37,39.5L11,39.5Z', '#1d1130'),
        ('piece', rect(15, 11, 18, 6, 2), '#e8b04a', BRASS_EDGE, 1.4),
    ),
    'silk': (
        ('piece', 'M9,18L35,18L35,41Q30,37 26.5,41T18,41T9,41Z', ('#ff9ab4', '#c23a72'), '#ffe0e6'),
        ('line', 'M17,24L17,37M26.5,24L26.5,37', '#ffc9d4', 2),
        ('piece', rect(4.5, 7, 39, 14, 7), '#f0608c', '#ffe0e6'),
        ('shape', disc(36.5, 14, 4.6), '#c98a56', '#ffe0b0', 1.6),
    ),
    'sparkler': (
        ('line', 'M9,43L27,20', '#8d80ab', 3),
        ('shape', star(30, 17, 12, 14, 5), '#ffb545'),
        ('shape', star(30, 17, 8, 9, 3.6), '#fff6d2'),
        ('shape', disc(43, 9, 1.7) + disc(15, 9, 1.7) + disc(41, 31, 1.7), '#ffd773'),
    ),
    'wax': (
        ('piece', star(24, 25, 10, 19, 16.4), ('#ff8a5c', '#b8323a'), '#ffc4a0'),
        ('shape', disc(24, 25, 11.4), '#c9452c', '#ffab88', 1.4),
        ('shape', 'M24,16C30,22 31,27 29,31C27,34 21,34 19,31C17,27 20,24 24,16Z', '#ffd773'),
    ),
    'gust': (
        ('line', CURLS, '#2a1740', 7.4, 0.35),
        ('line', CURLS, '#ffffff', 5),
        ('line', CURLS, '#a8d8ec', 2.4),
    ),
    'anchor': (
        ('line', 'M24,15L24,40M14,20L34,20M7,28C8,38 15,42 24,42C33,42 40,38 41,28', '#d8f0ff', 7.4),
        ('line', 'M24,15L24,40M14,20L34,20M7,28C8,38 15,42 24,42C33,42 40,38 41,28', '#3f78a8', 4.4),
        ('piece', disc(24, 9.5, 5.4) + disc(24, 9.5, 2), '#e8b04a', BRASS_EDGE, 1.4),
    ),
    'tree': (
        ('piece', rect(20, 34, 8, 10, 2), WOOD, '#ecc090', 1.4),
        ('piece', polygon((24, 15), (40, 37), (8, 37)), ('#3f7a5a', '#224a48'), '#a8d8b0', 1.7),
        ('piece', polygon((24, 4), (36, 23), (12, 23)), ('#5a9a64', '#2f6a52'), '#c8ecc0', 1.7),
    ),
    'bell': (
        ('shape', disc(24, 39.5, 5), '#a8502a', '#ffd773', 1.5),
        ('piece', 'M24,6C35,6 36,15 36.5,23C37,30 40,32 42,37L6,37C8,32 11,30 11.5,23C12,15 13,6 24,6Z', BRASS_FACE, BRASS_EDGE),
        ('line', 'M17,15Q15.5,22 15,28', '#fff6d2', 2.8),
    ),
    'boat': (
        ('piece', polygon((24, 5), (38, 27), (10, 27)), '#fffaf0', '#ffffff'),
        ('shape', polygon((24, 5), (24, 27), (10, 27)), '#e4d0e8'),
        ('piece', polygon((3.5, 25), (24, 30), (44.5, 25), (35, 41), (13, 41)), ('#fff1d6', '#d8b07a'), '#ffffff'),
    ),
    'crown_shade': (
        ('piece', 'M24,11C31,19 38,31 42,42L34,38L28,44L20,38L14,44L6,41C10,30 17,19 24,11Z', COLD, '#c9f4ec'),
        ('shape', disc(18.5, 31, 3, 4) + disc(30, 31, 3, 4), '#b8ffe0'),
        ('piece', polygon((12, 18), (11, 4), (18, 10), (24, 3), (30, 10), (37, 4), (36, 18)), BRASS_FACE, BRASS_EDGE, 1.6),
    ),
    'rain_ember': (
        ('line', 'M9,6L5,17M22,4L17,18M35,6L30,19M14,22L10,33M28,23L24,34', '#ffd773', 3.4),
        ('shape', polygon((40, 21), (45, 27), (41, 33), (35, 29)), '#ff9b3a', '#ffe9b8', 1.5),
        ('shape', polygon((10, 34), (16, 39), (12, 45), (5, 41)), '#f4873a', '#ffe9b8', 1.5),
        ('shape', polygon((27, 34), (34, 39), (29, 45), (22, 41)), '#d8502e', '#ffe9b8', 1.5),
    ),
    'glow': (
        ('shape', disc(24, 24, 20.5), '#ffd773', None, 0, 0.3),
        ('shape', disc(24, 24, 15.5), '#ffd773', None, 0, 0.5),
        ('piece', moved('M24,4.5L41,11C41,28 35.4,38.4 24,43.6C12.6,38.4 7,28 7,11Z', 8.4, 8.2, 0.65), BRASS_FACE, BRASS_EDGE),
        ('shape', star(24, 22.5, 4, 7.4, 2.4), '#fff6d2'),
    ),
    'flare': (
        ('shape', star(24, 24, 12, 21, 11), '#d8502e'),
        ('shape', star(24, 24, 12, 16, 8, 15), '#ffb545'),
        ('shape', disc(24, 24, 6.6), '#fff6d2'),
    ),

    # Projectiles, which fly from right to left.
    'wool': (
        ('piece', disc(24, 24, 18), ('#b58cf0', '#7a4fc0'), '#ead8ff'),
        ('line', 'M9,20Q24,8 39,20M7,28Q24,14 41,28M12,36Q24,23 36,36M16,9Q30,22 26,41', '#ead8ff', 1.8),
    ),
    'rocket': (
        ('shape', polygon((36, 19), (46, 14), (42, 24), (46, 34), (36, 29)), '#ffb545'),
        ('piece', polygon((14, 15), (37, 15), (37, 33), (14, 33)), ('#e2583f', '#a8323a'), '#ffb08c'),
        ('shape', 'M20,15L26,15L26,33L20,33Z', '#fff1d6'),
        ('piece', polygon((3, 24), (15, 12), (15, 36)), '#ffd257', '#fff6d2', 1.6),
    ),
    'harpoon': (
        ('line', 'M14,24L45,24', '#fff1d6', 5.4),
        ('line', 'M14,24L45,24', '#8f5a3c', 3.2),
        ('piece', polygon((2.5, 24), (18, 15), (15, 24), (18, 33)), BRASS_FACE, BRASS_EDGE, 1.4),
    ),
    'moonbeam': (
        ('shape', 'M3,24C14,14 32,10 45,12C36,18 36,30 45,36C32,38 14,34 3,24Z', '#c9b8f0', None, 0, 0.6),
        ('shape', 'M3,24C13,18 27,16 37,18C32,22 32,26 37,30C27,32 13,30 3,24Z', '#fffbe0'),
    ),
    'drop_wax': (('piece', DROP, ('#ffe0a0', '#ef8f35'), '#fff6d2'),),
    'drop_ink': (('piece', DROP, ('#5a4490', '#241640'), '#b8a0e8'),),
    'drop_rain': (('piece', DROP, COLD, '#c9f4ec'),),
}
