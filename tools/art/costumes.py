"""Costumes that are recoloured versions of another figure, with their portraits:  python3 tools/art/costumes.py"""
import colorsys
import re

from paper import CONTENT
from portraits import portrait

FIGURES = CONTENT / 'Character'


def shifted(hues, to, darkest=0.0, lightest=1.0):
    """Returns a function that changes strong colours with a hue in the range `hues` (in degrees) to the hue `to`."""
    def dye(colour):
        hue, light, strength = colorsys.rgb_to_hls(*(int(colour[i:i + 2], 16) / 255 for i in (1, 3, 5)))
        if not (hues[0] <= hue * 360 <= hues[1] and darkest <= light <= lightest and strength > 0.2):
            return colour
        return '#' + ''.join(f'{round(part * 255):02x}' for part in colorsys.hls_to_rgb(to / 360, light, strength))
    return dye


def hair(*colours):
    """Returns a function that recolours Maren's hair. The colours go from dark to light."""
    return lambda colour: dict(zip(('#6e2f4a', '#a5566c', '#d08fa2'), colours)).get(colour, colour)


def sew(name, source, parts, dye):
    for part in (FIGURES / source).glob('*.svg'):
        if re.fullmatch(parts, part.stem):
            (FIGURES / name / part.name).write_text(re.sub('#[0-9a-f]{6}', lambda m: dye(m[0]), part.read_text()))
    portrait(name)


def start(name, source):
    """Makes a new figure that keeps every part of `source` that isn't recoloured."""
    (FIGURES / name).mkdir(exist_ok=True)
    (FIGURES / f'{name}.xml').write_text(f'<figure like="{source}"/>\n')


if __name__ == '__main__':
    CLOTHES = 'body|freeArm|weaponArm'
    sew('MarenWinter', 'Maren', 'head', hair('#c9d3ee', '#8f9cc8', '#ffffff'))
    sew('OswinHarvest', 'Oswin', 'head', shifted((31, 55), 14, lightest=0.72))

    start('MarenMidsummer', 'Maren')
    sew('MarenMidsummer', 'MarenWinter', CLOTHES, shifted((195, 225), 96))
    sew('MarenMidsummer', 'Maren', 'head', hair('#e0913a', '#b5622c', '#ffe0a0'))

    start('OswinRoyal', 'Oswin')
    sew('OswinRoyal', 'Oswin', CLOTHES, shifted((60, 160), 272))
    sew('OswinRoyal', 'Oswin', 'head', shifted((31, 55), 268, lightest=0.72))

    # A snufflet that has made friends with the lamps.
    start('Smudge', 'Snufflet')
    sew('Smudge', 'Snufflet', '.*', lambda colour: shifted((185, 215), 350)(shifted((90, 185), 42)(colour)))
