"""Cuts head and shoulders out of each figure, for cards and small icons:  python3 tools/art/portraits.py

If head and body aren't the right parts, the figure names the slots to show:  <figure like="..." portrait="body brow">
"""
import re
import xml.etree.ElementTree as xml

from paper import CONTENT, moved, number, outline

SIZE = 120
SVG = '{http://www.w3.org/2000/svg}'


class Figure:
    """The bones, slots and parts of a figure at rest, including those of the figure that it is based on."""

    def __init__(self, name):
        root = xml.parse(CONTENT / 'Character' / f'{name}.xml').getroot()
        like = root.get('like')
        start = Figure(like) if like else None
        self.shown = root.get('portrait', '').split() or (start.shown if start else [])
        self.parts = dict(start.parts) if start else {}
        self.parts |= {part.stem: part for part in (CONTENT / 'Character' / name).glob('*.svg')}
        self.bones = dict(start.bones) if start else {}
        self.slots = dict(start.slots) if start else {}
        for bone in root.findall('bone'):
            self.bones[bone.get('name')] = {**self.bones.get(bone.get('name'), {}), **bone.attrib}
        for slot in root.findall('slot'):
            name, above = slot.get('name'), slot.get('above')
            self.slots[name] = {**self.slots.get(name, {}), **slot.attrib}
            if above:
                order = [other for other in self.slots if other != name]
                order.insert(order.index(above) + 1, name)
                self.slots = {other: self.slots[other] for other in order}

    def place(self, bone):
        x = y = 0.0
        while bone:
            row = self.bones[bone]
            x, y = x + float(row.get('x', 0)), y - float(row.get('y', 0))
            bone = row.get('parent')
        return x, y


def portrait(name):
    figure = Figure(name)
    gradients, paths, heads = [], [], []
    shown = figure.shown or ['head' if 'head' in figure.parts else 'body']
    for slot, row in figure.slots.items():
        file = figure.parts.get(row.get('picture', slot))
        if row.get('solid') == 'false' or slot in ('weapon', 'charm') or not file:
            continue
        part = xml.parse(file).getroot()
        x, y = figure.place(row.get('bone', slot))
        joint = [float(n) for n in part.get('data-joint', '0 0').split()]
        for gradient in part.iter():
            if gradient.tag.endswith('Gradient'):
                gradient.set('id', f"{slot}_{gradient.get('id')}")
                gradients.append(gradient)
        for path in part.iter(SVG + 'path'):
            path.set('d', moved(path.get('d'), x - joint[0], y - joint[1]))
            for key in ('fill', 'stroke'):
                if path.get(key):
                    path.set(key, path.get(key).replace('url(#', f'url(#{slot}_'))
            path.attrib.pop('data-shadow', None)
            paths.append(path)
            if slot in shown:
                heads += outline(path.get('d'))

    left, right = min(x for x, _ in heads), max(x for x, _ in heads)
    top, bottom = min(y for _, y in heads), max(y for _, y in heads)
    side = max(right - left, bottom - top) * 1.16
    corner = ((left + right - side) / 2, top - side * 0.05)
    picture = xml.Element('svg', xmlns='http://www.w3.org/2000/svg', width=str(SIZE), height=str(SIZE),
                          viewBox=' '.join(number(n) for n in (*corner, side, side)))
    xml.SubElement(picture, 'defs').extend(gradients)
    picture.extend(paths)
    for element in picture.iter():
        element.tag, element.tail = element.tag.removeprefix(SVG), '\n'
    file = CONTENT / 'Common/Portrait' / f'{name}.svg'
    file.parent.mkdir(exist_ok=True)
    file.write_text(re.sub(r'\n+', '\n', xml.tostring(picture, encoding='unicode')))


if __name__ == '__main__':
    for file in sorted((CONTENT / 'Character').glob('*.xml')):
        if not file.stem.startswith('Prefab_'):
            portrait(file.stem)
