"""Reads a score: the part of the ABC notation that README.md describes."""
import dataclasses
import re
from fractions import Fraction

STEPS = {'C': 0, 'D': 2, 'E': 4, 'F': 5, 'G': 7, 'A': 9, 'B': 11}
# The place of each major key in the circle of fifths. Sharps are added in the order FCGDAEB, and flats in reverse.
FIFTHS = {key: i - 6 for i, key in enumerate('Gb Db Ab Eb Bb F C G D A E B F#'.split())}
LOUDNESS = {'pp': 44, 'p': 56, 'mp': 67, 'mf': 78, 'f': 92, 'ff': 106}

NOTE = r"(?:\^{1,2}|_{1,2}|=)?[A-Ga-g][,']*"
LENGTH = r'(?:\d+)?(?:/\d*)?'
TOKEN = re.compile(rf"""(?P<bar>:*\|[:\]]*)|!(?P<mark>\w+)!|(?P<triplet>\(3)|(?P<slur>[()])|(?P<stress>[.LT])
    |\{{(?P<grace>[^}}]*)\}}|(?P<rest>[zx]){LENGTH}|(?P<silence>Z)\d*
    |(?P<notes>\[(?:{NOTE})+\]|{NOTE}){LENGTH}(?P<tie>-?)|(?P<space>\s+)""", re.X)


@dataclasses.dataclass
class Note:
    start: Fraction  # in quarter notes from the beginning
    length: Fraction
    pitches: list  # MIDI pitches in half steps; 60 is middle C
    loudness: int
    slurred: bool = False
    stress: str = ''  # . is short, L is accented, T is a trill
    grace: tuple = ()
    names: tuple = ()  # as written, for instruments without a pitch


class Score:
    """A piece of music. `voices` are notes by instrument, `tempos` (quarter, quarters per minute), `parts` (quarter,
    name). `bar` is in quarters."""

    def __init__(self, text, name=''):
        self.name, self.voices, self.tempos, self.parts = name, {}, [], []
        self.unit, self.end, self.key, order, bodies, part = Fraction(1, 8), Fraction(0), None, None, {}, None
        for line in text.splitlines():
            line = re.sub(r'%.*', '', line).strip()
            field = re.match(r'([A-Z]):\s*(.*)', line)
            if field and field[1] == 'P' and not self.key:
                order = field[2].split(', ')
            elif field and field[1] == 'P':
                part = bodies.setdefault(field[2], [])
            elif part is not None:
                part.append(line)
            elif field:
                self.head(*field.groups())
        for part in order or bodies:
            self.parts.append((self.end, part))
            for block in re.split(r'\n{2,}', '\n'.join(bodies[part]).strip()):
                self.block(block)

    def head(self, letter, value):
        if letter == 'M':
            self.bar = Fraction(value) * 4
        elif letter == 'L':
            self.unit = Fraction(value)
        elif letter == 'Q':
            beat, tempo = value.split('=')
            self.tempos.append((self.end, float(Fraction(beat) * 4 * int(tempo))))
        elif letter == 'K':
            self.key = value
            tonic, minor = (value[:-1], True) if value.endswith('m') else (value, False)
            fifths = FIFTHS[tonic] - 3 if minor else FIFTHS[tonic]
            changed = 'FCGDAEB'[:fifths] if fifths > 0 else 'BEADGCF'[:-fifths]
            self.signature = {letter: 1 if fifths > 0 else -1 for letter in changed}

    def block(self, text):
        """Reads some bars, which all instruments in the text play together."""
        ends = {}
        for line in text.splitlines():
            voice = re.match(r'\[V:([\w-]+)\]\s*(.*)', line)
            if voice:
                start = ends.get(voice[1], self.end)
                ends[voice[1]] = self.line(voice[1], voice[2], start)
            elif re.match(r'[KQ]:', line):
                self.head(line[0], line[2:].strip())
            elif line:
                raise ValueError(f'{self.name}: "{line}" is no voice')
        if len(set(ends.values())) > 1:
            lengths = {voice: float((end - self.end) / self.bar) for voice, end in ends.items()}
            raise ValueError(f'{self.name}, part {self.parts[-1][1]}: the voices end apart: {lengths}')
        self.end = next(iter(ends.values()), self.end)

    def line(self, voice, text, now):
        notes = self.voices.setdefault(voice, [])
        text = re.sub(r'\|(:+)(.*?)(:+)\|', lambda found: '|' + (found[2] + '|') * (len(found[1]) + 1), text)
        loudness = next((note.loudness for note in reversed(notes)), LOUDNESS['mf'])
        altered, tied, slur, stress, grace, triplet, bar_start = {}, False, False, '', (), 0, now
        at = 0
        while at < len(text):
            token = TOKEN.match(text, at)
            if not token:
                raise ValueError(f'{self.name}, {voice}: cannot read "{text[at:at + 20]}"')
            at, kind = token.end(), token.lastgroup if token['tie'] is None else 'notes'
            if kind == 'bar':
                if now - bar_start not in (0, self.bar):
                    raise ValueError(f'{self.name}, part {self.parts[-1][1]}, {voice}: a bar of '
                                     f'{(now - bar_start) / self.unit / 4} units before "{text[at:at + 20]}"')
                # A tied note keeps its accidental in the next bar.
                altered = {place: altered[place] for place in map(self.place, notes[-1].names) if place in altered} if tied else {}
                bar_start = now
            elif kind == 'mark':
                loudness = LOUDNESS[token['mark']]
            elif kind == 'slur':
                slur = token['slur'] == '('
                if not slur and notes:
                    notes[-1].slurred = False
            elif kind == 'triplet':
                triplet = 3
            elif kind == 'stress':
                stress = token['stress']
            elif kind == 'grace':
                grace = tuple(self.pitch(name, altered) for name in re.findall(NOTE, token['grace']))
            elif kind == 'silence':
                now += self.bar * int(token[0][1:] or 1)
                bar_start = now
            elif kind in ('rest', 'notes'):
                length = self.length(token[0]) * (Fraction(2, 3) if triplet else 1)
                triplet = max(0, triplet - 1)
                if kind == 'notes':
                    names = tuple(re.findall(NOTE, token['notes']))
                    pitches = [self.pitch(name, altered) for name in names]
                    if tied and notes[-1].pitches == pitches:
                        notes[-1].length += length
                    else:
                        notes.append(Note(now, length, pitches, loudness, slur, stress, grace, names))
                    tied, stress, grace = bool(token['tie']), '', ()
                now += length
        return now

    def length(self, token):
        number = re.search(r'(\d*)(/?)(\d*)-?$', token)
        factor = Fraction(int(number[1] or 1), int(number[3] or 2) if number[2] else 1)
        return factor * self.unit * 4

    @staticmethod
    def place(name):
        """Returns the letter and the octave of a note, without accidentals."""
        letter, octaves = re.fullmatch(r"[_^=]*([A-Ga-g])([,']*)", name).groups()
        return letter.upper(), 5 + letter.islower() + octaves.count("'") - octaves.count(',')

    def pitch(self, name, altered):
        """Returns the MIDI pitch. An accidental holds to the end of the bar."""
        place = letter, octave = self.place(name)
        if name[0] in '_^=':
            altered[place] = name.count('^') - name.count('_')
        return 12 * octave + STEPS[letter] + altered.get(place, self.signature.get(letter, 0))

    def seconds(self, quarter):
        """Returns the time at which this quarter is played."""
        time = 0.0
        for (start, tempo), (end, _) in zip(self.tempos, self.tempos[1:] + [(quarter, 0)]):
            if start < quarter:
                time += float(min(end, quarter) - start) * 60 / tempo
        return time
