"""Draws the interface kit into content/Common:  python3 tools/art"""
import pathlib

import faces

COMMON = pathlib.Path(__file__).resolve().parents[2] / 'content/Common'

for name, sprite in faces.all_faces():
    sprite.save(COMMON / 'UI' / f'{name}.svg')
