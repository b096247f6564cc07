"""Cut paper: shapes, the shadow, lip and edge that every piece has, and the SVG files they are saved to.

The game's renderer only knows paths, gradients in percentages and #rrggbb colours, so nothing else is written.
A fill is one colour, a tuple of colours from top to bottom, a Radial or a Slant.
Paths only use absolute M, L, C, Q and Z, so moving a piece means adding to its numbers.
"""
import math
import pathlib
import re
import sys

import __main__

if {'-h', '--help'} & set(sys.argv):  # works for every script, because all of them import this file
    print(__main__.__doc__.strip())
    sys.exit()

CONTENT = pathlib.Path(__file__).resolve().parents[2] / 'content'
SHADOW, WELL, CREAM, INK, BRASS, LIGHT = '#1d1130', '#2a1740', '#fff1d6', '#5a2230', '#e8b04a', '#ffd773'
ROUND = 0.5523  # length of a curve's handles for a quarter circle, relative to its radius


class Radial(tuple):
    """Colours from the middle outwards."""


class Slant(tuple):
    """Colours from the upper left to the lower right."""


def mix(colour, other, share):
    pairs = ((int(colour[i:i + 2], 16), int(other[i:i + 2], 16)) for i in (1, 3, 5))
    return '#' + ''.join(f'{round(a + (b - a) * share):02x}' for a, b in pairs)


def edge_of(fill, share=0.45):
    return mix(fill if isinstance(fill, str) else fill[0], CREAM, share)


def number(value):
    text = f'{value:.1f}'.removesuffix('.0')
    return '0' if text == '-0' else text


def path(*steps):
    """path('M', (0, 0), 'C', (1, 1), (2, 2), (3, 3), 'Z')"""
    text = ''
    for step in steps:
        if isinstance(step, str):
            text += step
        else:
            text += (' ' if text[-1].isdigit() else '') + f'{number(step[0])},{number(step[1])}'
    return text


def wavy(crest):
    """A soft line through the points of a crest."""
    line = path('M', crest[0])
    for here, after in zip(crest[1:], crest[2:]):
        line += path('Q', here, ((here[0] + after[0]) / 2, (here[1] + after[1]) / 2))
    return line


def moved(d, x=0.0, y=0.0, scale=1.0):
    def move(match):
        return f'{number(float(match[1]) * scale + x)},{number(float(match[2]) * scale + y)}'
    return re.sub(r'(-?[\d.]+),(-?[\d.]+)', move, d)


def polygon(*points):
    return 'M' + 'L'.join(f'{number(x)},{number(y)}' for x, y in points) + 'Z'


def rect(x, y, w, h, radius=0, foot=None):
    """A rectangle with round corners. `foot` is the radius of the lower corners if it differs."""
    r, f = min(radius, w / 2, h / 2), min(radius if foot is None else foot, w / 2, h / 2)
    if r == 0 and f == 0:
        return polygon((x, y), (x + w, y), (x + w, y + h), (x, y + h))
    k, m, right, low = r * (1 - ROUND), f * (1 - ROUND), x + w, y + h
    return path('M', (x + r, y), 'L', (right - r, y), 'C', (right - k, y), (right, y + k), (right, y + r),
                'L', (right, low - f), 'C', (right, low - m), (right - m, low), (right - f, low),
                'L', (x + f, low), 'C', (x + m, low), (x, low - m), (x, low - f),
                'L', (x, y + r), 'C', (x, y + k), (x + k, y), (x + r, y), 'Z')


def disc(x, y, radius, height=None):
    r, h = radius, height or radius
    k, m = r * ROUND, h * ROUND
    return path('M', (x - r, y), 'C', (x - r, y - m), (x - k, y - h), (x, y - h), 'C', (x + k, y - h), (x + r, y - m),
                (x + r, y), 'C', (x + r, y + m), (x + k, y + h), (x, y + h), 'C', (x - k, y + h), (x - r, y + m),
                (x - r, y), 'Z')


def bitten(x, y, w, h, bite):
    """A sign whose corners are cut out."""
    k, right, low = bite * ROUND, x + w, y + h
    return path('M', (x + bite, y), 'L', (right - bite, y), 'C', (right - bite, y + k), (right - k, y + bite),
                (right, y + bite), 'L', (right, low - bite), 'C', (right - k, low - bite), (right - bite, low - k),
                (right - bite, low), 'L', (x + bite, low), 'C', (x + bite, low - k), (x + k, low - bite),
                (x, low - bite), 'L', (x, y + bite), 'C', (x + k, y + bite), (x + bite, y + k), (x + bite, y), 'Z')


def star(x, y, points, outer, inner, turn=0.0):
    corners = []
    for i in range(points * 2):
        angle, r = math.radians(turn - 90 + i * 180 / points), (outer, inner)[i % 2]
        corners.append((x + r * math.cos(angle), y + r * math.sin(angle)))
    return polygon(*corners)


def outline(d):
    """Returns points along a path, close enough together to measure its extent."""
    points = []
    for step, numbers in re.findall(r'([MLCQ])([^MLCQZ]+)', d):
        values = [float(n) for n in re.findall(r'-?[\d.]+', numbers)]
        pairs = list(zip(values[::2], values[1::2]))
        handles = {'M': 1, 'L': 1, 'Q': 2, 'C': 3}[step]
        for i in range(0, len(pairs), handles):
            curve = points[-1:] + pairs[i:i + handles] if handles > 1 else pairs[i:i + 1]
            points += [bezier(curve, t / 8) for t in range(1, 9)] if handles > 1 else curve
    return points


def bezier(curve, t):
    while len(curve) > 1:
        curve = [(a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t) for a, b in zip(curve, curve[1:])]
    return curve[0]


class Sprite:
    """One picture. Its size is that of the piece itself. Shadow and lip extend beyond it, and the file says how far.

    `border` (left, top, right, bottom) is what nine-slicing doesn't stretch, measured from the piece's edges.
    At the `cropped` sides, in the same order, nothing extends beyond the piece: the picture runs off the screen there.
    """

    def __init__(self, width, height, border=None, cropped=(False,) * 4):
        self.width, self.height, self.border, self.cropped = width, height, border, cropped
        self._gradients, self._body = [], []
        self._reach = [0.0, 0.0, float(width), float(height)]

    # What a piece is made of

    # In each row, the game's renderer processes everything between the two ends of a shape or a line, visible or not.
    # So an edge round a large shape costs as much as the shape itself.

    def shape(self, d, fill, edge=None, width=2.0, opacity=1.0, rest=''):
        """A flat shape without a shadow. Where it overlaps itself, it has a hole. `rest` is the end of the path,
        which closes the shape out of sight and gets no edge."""
        if rest:
            self.shape(d + rest, fill, opacity=opacity)
            return self.shape(d, 'none', edge, width, opacity)
        self._grow(d, width / 2 if edge else 0)
        line = f' stroke="{edge}" stroke-width="{number(width)}" stroke-linejoin="round"' if edge else ''
        rule = ' fill-rule="evenodd"' if d.count('M') > 1 else ''
        self._add(f'<path d="{d}" fill="{self._paint(fill)}"{rule}{line}', opacity)

    def line(self, d, colour, width, opacity=1.0):
        self._grow(d, width / 2)
        self._add(f'<path d="{d}" fill="none" stroke="{self._paint(colour)}" stroke-width="{number(width)}"'
                  ' stroke-linecap="round" stroke-linejoin="round"', opacity)

    def shadow(self, d, depth, width=2.0, strength=1.0, rest=''):
        """Draws the shape twice, straight below itself: wide and faint, then narrower and darker."""
        for down, spread, opacity in ((1.3 * depth, width + 4, 0.14), (0.7 * depth, width, 0.30)):
            self.shape(moved(d, y=down), SHADOW, SHADOW, spread, opacity * strength, moved(rest, y=down))

    def piece(self, d, fill, edge=None, width=2.0, depth=4.0, rest=''):
        """A piece of card: shadow, face, lighter edge."""
        self.shadow(d, depth, width, rest=rest)
        self.shape(d, fill, edge or edge_of(fill), width, rest=rest)

    def glow(self, x, y, radius, colour=LIGHT, strength=1.0):
        for share, opacity in ((1, 0.11), (0.83, 0.15), (0.66, 0.19), (0.48, 0.23), (0.31, 0.26)):
            self.shape(disc(x, y, radius * share), colour, opacity=opacity * strength)

    def glue(self, svg, x, y, scale=1.0):
        """Adds another SVG picture of this kind, with its corner at (x, y)."""
        fills = {}
        for known, rest in re.findall(r'<(?:linear|radial)Gradient id="(\w+)"(.*)', svg):
            fills[known] = f'g{len(self._gradients) + 1}'
            kind = re.search(r'</(\w+)>', rest)[1]
            self._gradients.append(f'<{kind} id="{fills[known]}"{rest}')
        for line in re.findall(r'<path .*', svg):
            d = moved(re.search(r' d="([^"]*)"', line)[1], x, y, scale)
            line = re.sub(r' d="[^"]*"', f' d="{d}"', line)
            line = re.sub(r'stroke-width="([^"]*)"', lambda m: f'stroke-width="{number(float(m[1]) * scale)}"', line)
            self._body.append(re.sub(r'url\(#(\w+)\)', lambda m: f'url(#{fills[m[1]]})', line))
            self._grow(d, 0)

    # The file

    def elements(self):
        return list(self._body)

    def save(self, file):
        left, top = (math.ceil(-self._reach[i] - 0.05) for i in (0, 1))
        right, bottom = (math.ceil(self._reach[i + 2] - size - 0.05) for i, size in ((0, self.width), (1, self.height)))
        pad = tuple(0 if cut else hang for hang, cut in zip((left, top, right, bottom), self.cropped))
        notes = ''
        if self.border:
            notes += ' data-border="%s"' % ' '.join(number(b + p) for b, p in zip(self.border, pad))
        if max(pad) > 0:
            notes += ' data-pad="%d %d %d %d"' % pad
        width, height = self.width + pad[0] + pad[2], self.height + pad[1] + pad[3]
        size = f'width="{number(width)}" height="{number(height)}"'
        box = f'viewBox="{-pad[0]} {-pad[1]} {number(width)} {number(height)}"'
        defs = ['<defs>', *self._gradients, '</defs>'] if self._gradients else []
        head = f'<svg xmlns="http://www.w3.org/2000/svg" {size} {box}{notes}>'
        file = pathlib.Path(file)
        file.parent.mkdir(parents=True, exist_ok=True)
        file.write_text('\n'.join([head, *defs, *self._body, '</svg>']) + '\n')

    def _add(self, element, opacity):
        self._body.append(element + (f' opacity="{opacity:.2g}"' if opacity < 1 else '') + '/>')

    def _grow(self, d, spread):
        for x, y in outline(d):
            reach = self._reach
            self._reach = [min(reach[0], x - spread), min(reach[1], y - spread),
                           max(reach[2], x + spread), max(reach[3], y + spread)]

    def _paint(self, fill):
        if isinstance(fill, str):
            return fill
        stops = ''.join(f'<stop offset="{number(100 * i / (len(fill) - 1))}%" stop-color="{colour}"/>'
                        for i, colour in enumerate(fill))
        if isinstance(fill, Radial):
            kind, where = 'radialGradient', 'cx="50%" cy="50%" r="60%"'
        else:
            kind, where = 'linearGradient', f'x1="0%" y1="0%" x2="{60 if isinstance(fill, Slant) else 0}%" y2="100%"'
        for i, known in enumerate(self._gradients):
            if known.endswith(f'{where}>{stops}</{kind}>'):
                return f'url(#g{i + 1})'
        self._gradients.append(f'<{kind} id="g{len(self._gradients) + 1}" {where}>{stops}</{kind}>')
        return f'url(#g{len(self._gradients)})'
