"""The sprites that every window is made of: buttons, panels, gauges, tabs, cards."""
from paper import *

PARCHMENT, PAPER, ROW, CURTAIN = ('#fff6e2', '#f1d8ab'), '#fffaf0', '#f6e3c2', ('#a83a4c', '#7c2440')
SIGN, BOARDS, STAGE_FRONT = ('#fff8e6', '#f0d6a8'), ('#c98a56', '#8a4f3c'), ('#4a2d66', '#2a1843')
PIN_EDGE = '#fff0b8'

# name: face, lip, edge
BUTTONS = {
    'amber': (('#ffdc80', '#f5a335'), '#a9502a', '#fff6d2'),
    'violet': (('#8f6ab4', '#654489'), '#3a2358', '#d9c0ee'),
    'cancel': (('#8d7d9c', '#75658a'), '#4b3c60', '#b9abbf'),
    'cream': (SIGN, '#a9765a', '#ffffff'),
    'dusk': (('#6d6794', '#4c4878'), '#2a2450', '#a7a2cc'),
    'bronze': (('#f2b483', '#b8683c'), '#74351f', '#ffe2c6'),
    'silver': (('#f6f4fc', '#b3adca'), '#6a628c', '#ffffff'),
    'gold': (('#fff0a0', '#f0ac2c'), '#a9502a', '#fffbe0'),
}

RARITIES = {
    'plain': ('#cdbda2', '#94846f'),
    'leaf': ('#93c95e', '#4d8a3c'),
    'lake': ('#63b8e6', '#2c6fae'),
    'dusk': ('#b58cf0', '#6f42b8'),
    'lantern': ('#ffd15c', '#dd8422'),
    'dawn': ('#ff9a8a', '#d8326a'),
}


def button(look, width, height, radius, pressed=False, lip=6):
    """A button. When pressed, its face is 4 lower and has only its lower colour, with 2 of the lip left."""
    face, lip_colour, edge = BUTTONS[look]
    # The middle two units of a round button stretch.
    border = (min(radius + 2, height / 2 - 1),) * 4
    sprite = Sprite(width, height, border)
    shape = rect(0, 0, width, height, radius)
    down = lip - 2 if pressed else 0
    sprite.shadow(moved(shape, y=lip), 2.5 if pressed else 5, 2.4)
    sprite.shape(moved(shape, y=lip), lip_colour, lip_colour, 2.4)
    sprite.shape(moved(shape, y=down), face[1] if pressed else face, edge, 2.4)
    return sprite


def round_button(look, size, pressed):
    """A button that is only scaled as a whole, while a pill can stretch in width."""
    sprite = button(look, size, size, size / 2, pressed, 5)
    sprite.border = None
    return sprite


def buttons():
    for look in ('amber', 'violet', 'cancel'):
        for size, width, height, radius in (('', 72, 76, 16), ('_big', 96, 100, 24)):
            for state in ('', '_pressed'):
                yield f'button_{look}{size}{state}', button(look, width, height, radius, bool(state))
    for state in ('', '_pressed'):
        for look in ('amber', 'violet', 'cancel'):
            yield f'pill_{look}{state}', button(look, 64, 64, 32, bool(state), 5)
            yield f'round_{look}{state}', round_button(look, 64, bool(state))
        down = 3 if state else 0
        close = round_button('cream', 68, bool(state))
        close.line(f'M23,{23 + down}L45,{45 + down}M45,{23 + down}L23,{45 + down}', INK, 6.4)
        yield f'button_close{state}', close
        plus = round_button('amber', 36, bool(state))
        plus.line(f'M11,{18 + down}L25,{18 + down}M18,{11 + down}L18,{25 + down}', INK, 4.8)
        yield f'button_plus{state}', plus


def panel(shape, size, border, fill, edge=None, width=2.0, depth=4.0):
    sprite = Sprite(*size, border)
    sprite.piece(shape, fill, edge, width, depth)
    return sprite


def windows():
    # The parchment is 11 inside the red card.
    window = Sprite(160, 240, (40, 40, 40, 40))
    window.piece(rect(0, 0, 160, 240, 35), ('#a83a4c', '#6e1f3c'), '#f0909a', 2.6, 14)
    window.piece(rect(11, 11, 138, 218, 24), PARCHMENT, '#ffffff', 2.4, 3)
    yield 'window', window

    # Goes over a picture in a window. Its corners are parchment, and its middle is open.
    frame = Sprite(96, 96, (32, 32, 32, 32))
    hole = rect(0, 0, 96, 96, 18)
    frame.shape(rect(0, 0, 96, 96, 0) + hole, '#fbeed2')
    frame.line(hole, '#ffffff', 2.4)
    yield 'window_opening', frame

    yield 'panel', panel(rect(0, 0, 64, 64, 14), (64, 64), (18,) * 4, PAPER, '#ffffff')
    yield 'panel_warning', panel(rect(0, 0, 64, 56, 16), (64, 56), (20,) * 4, '#ffe3da', '#d8402f', 2.6, 3)
    yield 'row', flat(rect(0, 0, 48, 50, 10), (48, 50), 12, ROW)
    yield 'row_selected', panel(rect(0, 0, 48, 50, 10), (48, 50), (14,) * 4, '#ffe9a8', '#f5a335', 2.4, 2)
    yield 'panel_dark', panel(rect(0, 0, 64, 64, 16), (64, 64), (20,) * 4, ('#5a3a7c', '#3a2358'), '#a07cbc', 2.4)
    yield 'sign', panel(bitten(0, 0, 96, 72, 11), (96, 72), (16,) * 4, SIGN, '#ffffff', 2.2, 6)
    yield 'tag', panel(bitten(0, 0, 48, 32, 6), (48, 32), (10,) * 4, SIGN, '#ffffff', 2, 3)
    yield 'tag_dark', panel(bitten(0, 0, 56, 38, 6), (56, 38), (10,) * 4, WELL, '#ffd15c', 2.4, 3)
    yield 'tag_violet', panel(bitten(0, 0, 48, 32, 6), (48, 32), (10,) * 4, STAGE_FRONT, '#a07cbc', 2, 3)
    yield 'toast', panel(rect(0, 0, 72, 64, 16), (72, 64), (20,) * 4, ('#4a2d66', WELL), '#a07cbc', 2.4, 6)

    # Goes behind a row of things that stand on it.
    shelf = Sprite(636, 112)
    shelf.shape(rect(0, 2, 636, 98, 10), WELL, opacity=0.5)
    shelf.piece(rect(0, 99, 636, 12, 4), ('#c98a56', '#8a4f3c'), '#f0c490', 1.5, 3)
    yield 'shelf', shelf

    dim = Sprite(8, 8, (2,) * 4)
    dim.shape(rect(0, 0, 8, 8), '#170c2a', opacity=0.74)
    yield 'dim', dim


def flat(shape, size, border, fill, edge=None, width=2.0):
    sprite = Sprite(*size, (border,) * 4)
    sprite.shape(shape, fill, edge, width)
    return sprite


def ribbon():
    """Two tails behind a strip of cloth. Only the middle of the strip stretches."""
    sprite = Sprite(240, 76, (92, 12, 92, 30))
    for end, inner, notch in ((0, 80, 20), (240, 160, 220)):
        sprite.piece(polygon((end, 16), (inner, 16), (inner, 76), (end, 76), (notch, 46)), '#8c2a44', '#f0909a', 2, 5)
    sprite.piece(rect(44, 0, 152, 66, 8), ('#d4525c', '#a33048'), '#ffb8b4', 2.4, 6)
    return sprite


def controls():
    yield 'tab_off', panel(rect(0, 0, 64, 46, 14, 0), (64, 46), (18, 18, 18, 4), '#d9b58c', '#f6dfba', 2, 2)
    # The open tab overlaps the panel below by 18, and covers its round corner.
    tab = Sprite(64, 68, (18, 18, 18, 20))
    tab.shape(rect(0, 0, 64, 68, 14, 0), PAPER)
    tab.line(path('M', (0, 67), 'L', (0, 14), 'C', (0, 6.3), (6.3, 0), (14, 0), 'L', (50, 0), 'C', (57.7, 0), (64, 6.3),
                  (64, 14), 'L', (64, 48)), '#ffffff', 2)
    yield 'tab_on', tab
    yield 'tab_mark', flat(rect(0, 0, 24, 5, 2.5), (24, 5), 2.5, '#f08a35')

    # The background of a few choices side by side. The selected choice is an amber pill.
    for name, fill, edge in (('choices', '#e6cba0', '#f6dfba'), ('choices_dark', WELL, '#8a6aa4')):
        yield name, flat(rect(0, 0, 72, 56, 28), (72, 56), 27.5, fill, edge, 2.2)

    yield 'input', flat(rect(0, 0, 56, 60, 14), (56, 60), 18, '#fff1d6', '#c9975f', 2.4)
    yield 'input_dark', flat(rect(0, 0, 56, 60, 14), (56, 60), 18, WELL, '#8a6aa4', 2.4)

    # Gauges end in half circles. The fill is 3.5 inside its well.
    yield 'gauge_well', panel(rect(0, 0, 72, 36, 18), (72, 36), (18, 17, 18, 17), WELL, '#b08ac0', 2, 3)
    yield 'well_short', panel(rect(0, 0, 72, 36, 18), (72, 36), (18, 17, 18, 17), '#ffe3da', '#d8402f', 2.4, 3)
    yield 'gauge_well_enemy', panel(rect(0, 0, 72, 36, 18), (72, 36), (18, 17, 18, 17), WELL, '#8fc6cc', 2, 3)
    fill = rect(0.9, 0.9, 56.2, 27.2, 13.6)
    for name, colours, edge in (('own', ('#ffc34d', '#ef7d35'), '#ffdc98'),
                                ('enemy', ('#8ff0cc', '#3f9aa0'), '#cdf1d2'),
                                ('violet', ('#b58cf0', '#6f42b8'), '#e9d3fa')):
        sprite = Sprite(58, 29, (14.5, 14, 14.5, 14))
        sprite.shape(fill, colours, edge, 1.8)
        yield f'gauge_{name}', sprite

    yield 'slider_knob', panel(disc(20, 20, 19), (40, 40), None, BUTTONS['amber'][0], '#fff6d2', 2.4, 4)
    yield 'scroll_track', flat(rect(0, 0, 10, 40, 5), (10, 40), 5, '#d9b58c')
    yield 'scroll_bar', flat(rect(0, 0, 10, 40, 5), (10, 40), 5, '#9a5526')

    for name, well, edge, x, knob in (('on', ('#ffc34d', '#ef7d35'), '#ffdc98', 66, SIGN),
                                      ('off', ('#8d7d9c', '#75658a'), '#b9abbf', 22, ('#e6dced', '#b9abc9'))):
        switch = Sprite(88, 44)
        switch.piece(rect(0, 0, 88, 44, 22), well, edge, 2.4, 3)
        switch.piece(disc(x, 22, 17), knob, '#ffffff', 2, 2)
        yield f'switch_{name}', switch

    check = Sprite(40, 40)
    check.shape(rect(1, 1, 38, 38, 10), '#fff1d6', '#c9975f', 2.4)
    yield 'check_off', check
    check = Sprite(40, 40)
    check.shape(rect(1, 1, 38, 38, 10), BUTTONS['amber'][0], '#fff6d2', 2.4)
    check.line('M11,20.5L17.5,27L29.5,13.5', INK, 5.4)
    yield 'check_on', check


def badges():
    new = Sprite(64, 64)
    new.piece(star(32, 32, 11, 31, 25, 8), ('#f0694c', '#c42a46'), '#ffe6dc', 4, 4)
    yield 'new', new
    yield 'count', panel(rect(0, 0, 28, 28, 14), (28, 28), (13, 13, 13, 13), '#d64a3c', '#ffd0c0', 2, 2)
    pin = Sprite(16, 16)
    pin.piece(disc(8, 8, 8), BRASS, PIN_EDGE, 2, 2)
    yield 'pin', pin
    thread = Sprite(4, 24, (0, 4, 0, 4))
    thread.shape(rect(1, 0, 2, 24), CREAM, opacity=0.65)
    yield 'thread', thread
    line = Sprite(4, 24, (0, 4, 0, 4))
    line.shape(rect(1, 0, 2, 24, 1), '#7a5596', opacity=0.7)
    yield 'divider', line


def cards():
    """Cards of 140 x 196, which keep their proportions at any size.

    The picture is 9 inside, with the name band over its lower part, and the dots are on the upper edge.
    """
    for count, (name, colours) in enumerate(RARITIES.items(), 1):
        edge = mix(colours[0], CREAM, 0.7)
        back = Sprite(140, 196)
        back.piece(rect(0, 0, 140, 196, 16), colours, edge, 2.6, 8)
        picture = rect(9, 9, 122, 178, 7)
        back.shape(picture, Radial((mix(colours[0], CREAM, 0.35), mix(colours[1], '#2a1b4d', 0.6))))
        for i in range(8):
            rays = [(70 + 58 * math.cos(a), 80 + 58 * math.sin(a)) for a in (i * 0.785 + 0.22, i * 0.785 + 0.55)]
            back.shape(polygon((70, 80), *rays), CREAM, opacity=0.13)
        yield f'card_{name}', back

        # All six places are always drawn: one dot alone would look like an eye, and two like a pair of eyes.
        dots = Sprite(76, 18)
        dots.piece(rect(0, 0, 76, 18, 9), WELL, edge, 1.8, 2)
        for i in range(len(RARITIES)):
            if i < count:
                dots.shape(disc(10.5 + 11 * i, 9, 4), colours[0], '#ffffff', 0.8)
            else:
                dots.shape(disc(10.5 + 11 * i, 9, 2.4), '#75608c')
        yield f'dots_{name}', dots

        slot = Sprite(96, 96)
        slot.piece(rect(0, 0, 96, 96, 16), colours, edge, 2.4, 5)
        slot.shape(rect(6, 6, 84, 84, 10), Radial((mix(colours[1], WELL, 0.45), WELL)))
        yield f'slot_{name}', slot

    slot = Sprite(96, 96, (20,) * 4)
    slot.shape(rect(0, 0, 96, 96, 16), WELL, '#8a6aa4', 2.4)
    yield 'slot', slot
    band = Sprite(122, 41, (12,) * 4)
    band.piece(rect(0, 0, 122, 41, 0, 7), '#fff4de', '#ffffff', 1.8, 3)
    yield 'card_name', band
    yield 'card_back', card_back()


def lantern(sprite, x, y, size, flame=('#fff0b8', '#ffb545')):
    """A paper lantern, `size` high without its tassel, hanging from (x, y)."""
    def at(d):
        return moved(d, x, y, size / 72)
    def wide(width):
        return max(width * size / 72, 0.8)
    cap, cap_edge = '#7c4a2c', '#be9e81'
    sprite.line(at('M0,0L0,12'), cap, wide(4))
    sprite.piece(at('M-20,20Q0,-2 20,20L15,27L-15,27Z'), cap, cap_edge, wide(3), wide(3))
    sprite.piece(at('M-22,27L22,27C37,45 37,67 22,85L-22,85C-37,67 -37,45 -22,27Z'), Radial(flame), '#fff3cf', wide(4),
                 wide(4))
    sprite.line(at('M0,30L0,82M-15,30C-22,47 -22,65 -15,82M15,30C22,47 22,65 15,82'), '#d9822f', wide(2.8), 0.75)
    sprite.shape(at('M-20,82L20,82L15,92L-15,92Z'), cap, cap_edge, wide(3))
    sprite.line(at('M0,92L0,107'), cap, wide(3.4))
    sprite.shape(disc(x, y + 110 * size / 72, wide(4.4)), '#d2493f')


def item_ground():
    """The background of an item that has none of its own."""
    ground = Sprite(96, 96)
    ground.piece(rect(0, 0, 96, 96, 16), SIGN, '#ffffff', 2.4, 5)
    ground.shape(rect(6, 6, 84, 84, 10), Radial(('#f6e3c2', '#d9b58c')))
    yield 'icon_base_01', ground


def card_back():
    back = Sprite(140, 196)
    back.piece(rect(0, 0, 140, 196, 16), ('#8a4a86', '#4a2a6c'), '#e0b0d8', 2.6, 8)
    back.line(rect(11, 11, 118, 174, 5), BRASS, 2.6)
    for x in (15, 125):
        for y in (15, 181):
            back.piece(disc(x, y, 7), BRASS, PIN_EDGE, 1.2, 1.5)
    for radius, colour in ((46, '#6a3a78'), (35, '#8a4a82'), (24, '#b05c7c')):
        back.piece(disc(70, 98, radius), colour, None, 1.4, 2)
    lantern(back, 70, 52, 55, ('#ffe0a0', '#e8924a'))
    for y in (30, 166):
        for x, size in ((46, 6), (70, 8), (94, 6)):
            back.shape(star(x, y, 4, size, size * 0.42), '#f0c878')
    return back


def scallops(count, step=80, sag=27.2, y=0.0):
    """The lower edge of a curtain, from right to left."""
    steps = []
    for i in reversed(range(count)):
        right, left, middle = (i + 1) * step, i * step, (i + 0.5) * step
        steps += ['C', (right, y + sag * 0.55), (middle + step * 0.276, y + sag), (middle, y + sag),
                  (middle - step * 0.276, y + sag), (left, y + sag * 0.55), (left, y)]
    return steps


def stage():
    """Bars across the whole screen, wide enough for a tablet. The middle of the screen is the middle of a scallop."""
    count, step, hem = 13, 80, 72
    width = count * step
    curtain = Sprite(width, 100, (0, 2, 0, 56), (True, True, True, False))
    cloth = path('M', (-4, -4), 'L', (width + 4, -4), 'L', (width + 4, hem), 'L', (width, hem), *scallops(count, y=hem),
                 'L', (-4, hem), 'Z')
    curtain.piece(cloth, CURTAIN, '#f0909a', 2.4, 7)
    for i in range(count + 1):
        x = i * step
        curtain.shape(polygon((x - 3, -4), (x + 3, -4), (x + 1, hem), (x - 1, hem)), '#5a1734', opacity=0.35)
    curtain.line(path('M', (width, hem - 9), *scallops(count, y=hem - 9)), BRASS, 3)
    for i in range(count + 1):
        curtain.piece(disc(i * step, hem + 2, 4.4, 5.4), BRASS, PIN_EDGE, 1.2, 2)
    yield 'curtain', curtain

    for name, lamps in (('stage_front', True), ('bar_bottom', False)):
        front = Sprite(width, 160, (0, 30, 0, 2), (True, False, True, True))
        front.shape(rect(0, 10, width, 150), STAGE_FRONT)
        front.piece(rect(-4, 0, width + 8, 20), BOARDS, '#ffd9a8', 2, 4)
        if lamps:
            for i in range(count):
                x = i * step + step / 2
                front.shape(disc(x, -2, 22), LIGHT, opacity=0.16)
                front.piece(path('M', (x - 17, 10), 'C', (x - 17, 0.6), (x - 9.4, -7), (x, -7), 'C', (x + 9.4, -7),
                                 (x + 17, 0.6), (x + 17, 10), 'Z'), ('#fff0b0', '#f0a03a'), '#fffbe0', 1.8, 2)
        yield name, front


def all_faces():
    for group in (buttons, windows, controls, badges, cards, stage):
        yield from group()
    yield 'ribbon', ribbon()
