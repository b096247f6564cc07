"""Redraws the shadows in a figure's parts after a shape was changed:  python3 tools/art/shadows.py PART.svg...

A shape with a shadow says how far below it the shadow is:  <path data-shadow="1.8" d="..." .../>
"""
import pathlib
import re
import sys

from paper import SHADOW, Sprite


def attribute(line, name, default=None):
    found = re.search(rf' {name}="([^"]*)"', line)
    return found[1] if found else default


def is_shadow(line):
    return attribute(line, 'fill') == SHADOW and attribute(line, 'stroke') == SHADOW


def with_shadows(lines):
    for line in lines:
        if depth := attribute(line, 'data-shadow'):
            shadow = Sprite(0, 0)
            shadow.shadow(attribute(line, 'd'), float(depth), float(attribute(line, 'stroke-width', '0')))
            yield from shadow.elements()
        if not is_shadow(line):
            yield line


for name in sys.argv[1:]:
    part = pathlib.Path(name)
    part.write_text('\n'.join(with_shadows(part.read_text().split('\n'))))
