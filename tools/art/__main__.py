"""Draws the interface kit into content/Common:  python3 tools/art"""
import pathlib

import faces
import icons

COMMON = pathlib.Path(__file__).resolve().parents[2] / 'content/Common'

ATLASES = {'UI': (faces.all_faces,), 'Icon': (icons.things,), 'Glyph': (icons.glyphs,)}

for atlas, groups in ATLASES.items():
    for group in groups:
        for name, sprite in group():
            sprite.save(COMMON / atlas / f'{name}.svg')
