"""Art made of letters: the game's name, cut out and hung up, and the signs of the languages. Needs fontTools for the
shapes of the letters."""
from fontTools.pens.basePen import BasePen
from fontTools.ttLib import TTFont

from paper import *

FONTS = pathlib.Path('/usr/share/fonts')
EASTERN = FONTS / 'opentype/noto/NotoSansCJK-Bold.ttc'
LATIN, JAPANESE, KOREAN = (FONTS / 'truetype/noto/NotoSans-Bold.ttf', 0), (EASTERN, 0), (EASTERN, 1)  # and font index
WIDTH, HEIGHT = 680, 330
FACE, LIP = ('#fffaf0', '#ffdc9a'), '#8a3b4a'


class LetterPen(BasePen):
    """Writes a letter as an SVG path with its baseline at 0 and y down."""

    def __init__(self, glyphs, scale):
        super().__init__(glyphs)
        self.d, self._scale = '', scale

    def _step(self, name, *points):
        self.d += name + ' '.join(f'{number(x * self._scale)},{number(-y * self._scale)}' for x, y in points)

    def _moveTo(self, point): self._step('M', point)
    def _lineTo(self, point): self._step('L', point)
    def _curveToOne(self, *points): self._step('C', *points)
    def _closePath(self): self.d += 'Z'


def letters(text, font, size, gap):
    """Returns the path of each letter, with its left edge and its width."""
    font = TTFont(font[0], fontNumber=font[1])
    names, glyphs, scale = font.getBestCmap(), font.getGlyphSet(), size / font['head'].unitsPerEm
    x = 0
    for letter in text:
        glyph = glyphs[names[ord(letter)]]
        pen = LetterPen(glyphs, scale)
        glyph.draw(pen)
        yield pen.d, x, glyph.width * scale
        x += glyph.width * scale + gap


def line(sprite, text, font, size, foot, fat, gap=2.0):
    """Hangs a word in the middle. Every other letter is a little lower, as if the threads weren't equally long."""
    word = list(letters(text, font, size, gap))
    left = (WIDTH - word[-1][1] - word[-1][2]) / 2
    for i, (d, x, width) in enumerate(word):
        y = foot + (-4, 5)[i % 2]
        d = moved(d, left + x, y)
        top = min(point[1] for point in outline(d))
        middle = left + x + width / 2
        sprite.line(path('M', (middle, 0), 'L', (middle, top + 6)), '#b98f8c', 2, 0.7)
        sprite.shadow(d, 8, fat + 8)
        sprite.shape(moved(d, y=6), LIP, LIP, fat + 6)
        sprite.shape(d, WELL, WELL, fat + 6)
        sprite.shape(d, FACE, FACE[0] if fat < 3 else '#fff1cf', fat)


def title(upper, lower, font, size, fat):
    sprite = Sprite(WIDTH, HEIGHT)
    line(sprite, lower, font, size * 0.78, 302, fat)  # first, because its threads run behind the upper word
    line(sprite, upper, font, size, 170, fat)
    return sprite


def all_titles():
    yield 'Title_en', title('Ember', 'stage', LATIN, 172, 3)
    yield 'Title', title('엠버', '스테이지', KOREAN, 158, 3)
    yield 'Title_jp', title('エンバー', 'ステージ', JAPANESE, 150, 3)


# A language isn't a country, so each has a card with its own letters instead of a flag.
CARDS = {
    'English': ('En', '#2c6fae'), 'French': ('Fr', '#6f42b8'), 'German': ('De', '#b8651c'), 'Hindi': ('ह', '#b8651c'),
    'Indonesian': ('Id', '#a83048'), 'Italian': ('It', '#4d8a3c'), 'Portuguese': ('Pt', '#4d8a3c'),
    'Russian': ('Ру', '#2c6fae'), 'Spanish': ('Es', '#a83048'), 'Thai': ('ก', '#6f42b8'), 'Turkish': ('Tr', '#a83048'),
    'Vietnamese': ('Vi', '#4d8a3c'), 'Korean': ('한', '#2c6fae'), 'Chinese': ('繁', '#6f42b8'),
    'Chinese_Simple': ('简', '#b8651c'), 'Japanese': ('あ', '#a83048'),
}
SCRIPTS = {'Hindi': (FONTS / 'truetype/noto/NotoSansDevanagari-Bold.ttf', 0),
           'Thai': (FONTS / 'truetype/noto/NotoSansThai-Bold.ttf', 0),
           'Korean': KOREAN, 'Chinese': (EASTERN, 3), 'Chinese_Simple': (EASTERN, 2), 'Japanese': JAPANESE}


def language_card(word, colour, font):
    sprite = Sprite(48, 48)
    sprite.piece(rect(4, 4, 40, 38, 7), '#fffaf0', colour, 2.4, 2)
    word = list(letters(word, font, 26 if len(word) == 1 else 23, 0))
    points = [(x + left, y) for d, left, _ in word for x, y in outline(d)]
    (left, top), (right, foot) = map(min, zip(*points)), map(max, zip(*points))
    for d, x, _ in word:
        sprite.shape(moved(d, 24 - (left + right) / 2 + x, 23 - (top + foot) / 2), colour)
    return sprite


def all_language_cards():
    for language, (word, colour) in CARDS.items():
        yield f'language_{language}', language_card(word, colour, SCRIPTS.get(language, LATIN))
