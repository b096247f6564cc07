"""Makes the game's music and effects into content:  python3 tools/sound [NAME...]

Needs oggenc, of the package vorbis-tools."""
import pathlib
import sys

import effects
import music

CONTENT = pathlib.Path(__file__).resolve().parents[2] / 'content'

wanted = sys.argv[1:]
for path, make in {**music.pieces, **effects.effects}.items():
    if not wanted or pathlib.Path(path).name in wanted:
        make().save(CONTENT / f'{path}.ogg')
