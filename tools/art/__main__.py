"""Draws the interface kit into content/Common:  python3 tools/art"""
import pathlib

import backdrops
import effects
import faces
import icons
import titles

COMMON = pathlib.Path(__file__).resolve().parents[2] / 'content/Common'
ATLASES = {
    'UI': faces.all_faces,
    'Icon': icons.things,
    'Glyph': icons.glyphs,
    'Effect': effects.all_effects,
    'Backdrop': backdrops.all_backdrops,
    'Prefab_Common': faces.item_ground,
    'Title': titles.all_titles,
}

for atlas, sprites in ATLASES.items():
    for name, sprite in sprites():
        sprite.save(COMMON / atlas / f'{name}.svg')
