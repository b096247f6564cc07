"""Draws all generated art into content:  python3 tools/art

This draws the interface kit and the world maps. Then it runs SCRIPTS, each of which can also be run on its own."""
import importlib.util
import runpy
import sys

import backdrops
import effects
import faces
import icons
import landmarks
import lands
import maps
import relics
import towers
import worlds
from paper import CONTENT

ATLASES = {
    'Common/UI': faces.all_faces,
    'Common/Icon': icons.things,
    'Common/Glyph': icons.glyphs,
    'Common/Effect': effects.all_effects,
    'Common/Backdrop': backdrops.all_backdrops,
    'Common/Prefab_Common': faces.item_ground,
    'Common/Scenery': towers.all_towers,
    'Prefab/Map': maps.all_maps,
    'Prefab/Landmark': landmarks.all_landmarks,
    'Prefab/Land': lands.all_lands,
    'Prefab/Relic': lambda: icons.things(relics.RELICS, 96),
    'Prefab/Emblem': worlds.all_emblems,
    'Prefab/Stage/Atlas': worlds.marks,
    'Battle/Atlas/Prefab_BattleAtlas': worlds.victory_icons,
    'TowerStage/Atlas': worlds.all_towers,
    'FragmentStage/Atlas': worlds.all_tiles,
}
SCRIPTS = ('battlefield', 'cards', 'costumes', 'errands', 'events', 'gacha', 'house', 'hud', 'menu', 'portraits', 'shop')

if importlib.util.find_spec('fontTools'):
    import titles
    ATLASES['Common/Title'] = titles.all_titles
    ATLASES['Common/Menu'] = titles.all_language_cards  # menu.py draws the rest
else:
    print('Common/Title and the signs of the languages stay as they are: drawing them needs the package '
          'python3-fonttools.', file=sys.stderr)

for atlas, sprites in ATLASES.items():
    for name, sprite in sprites():
        sprite.save(CONTENT / atlas / f'{name}.svg')
lands.write_templates(CONTENT)
for script in SCRIPTS:
    runpy.run_module(script, run_name='__main__')
