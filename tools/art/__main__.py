"""Draws the interface kit and the world maps into content:  python3 tools/art"""
import pathlib

import backdrops
import effects
import faces
import icons
import maps
import titles
import towers

CONTENT = pathlib.Path(__file__).resolve().parents[2] / 'content'
ATLASES = {
    'Common/UI': faces.all_faces,
    'Common/Icon': icons.things,
    'Common/Glyph': icons.glyphs,
    'Common/Effect': effects.all_effects,
    'Common/Backdrop': backdrops.all_backdrops,
    'Common/Prefab_Common': faces.item_ground,
    'Common/Scenery': towers.all_towers,
    'Common/Title': titles.all_titles,
    'Prefab/Map': maps.all_maps,
}

for atlas, sprites in ATLASES.items():
    for name, sprite in sprites():
        sprite.save(CONTENT / atlas / f'{name}.svg')
