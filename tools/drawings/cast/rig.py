"""Turns a figure's parts into one SVG file each and a skeleton that joins them."""
import contextlib
import shutil
import textwrap

from brushes import ART, INK, WHITE, box, darker, drawing, mixed, n, oval

MOTION = ART.parent / 'motion' / 'unit'


def lighter(color, amount=.3):
    return mixed(color, WHITE, amount)


class canvas(drawing):
    """A drawing that keeps its shades on the right while it is mirrored."""
    side = 1
    ink_scale = 1  # keeps outlines near their usual width in a scaled figure

    def line(self, path, color=INK, width=4, alpha=1):
        super().line(path, color, width * self.ink_scale if color == INK else width, alpha)

    def limb(self, path, fill, width=14, ink=4):
        super().line(path, INK, width + 2 * ink * self.ink_scale)
        super().line(path, fill, width)

    def form(self, path, fill, shade=8, ink=4, fall=0):
        super().form(path, fill, shade * self.side, ink, fall)

    def detail(self, path, fill, shade=0):
        """A small form, with a thinner outline."""
        self.form(path, fill, shade, 3)

    @contextlib.contextmanager
    def filled(self, path, fill, shade=8, ink=4, fall=0):
        """A form; the body of the `with` paints its pattern, under the outline."""
        self.flat(path, darker(fill))
        with self.inside(path):
            with self.group(f'translate({n(-shade * self.side)} {n(-fall)})'):
                self.flat(path, fill)
            yield
        if ink:
            self.line(path, INK, ink)

    def mass(self, path, fill, shade=8, fall=0, ink=4):
        """Overlapping outlines as one form, without ink where they cross."""
        self.line(path, INK, 2 * ink)
        self.form(path, fill, shade, 0, fall)

    def at(self, x, y, turn=0, size=1):
        return self.group(f'translate({n(x)} {n(y)})' + (f' rotate({n(turn)})' if turn else '') + (f' scale({n(size)})' if size != 1 else ''))

    @contextlib.contextmanager
    def mirrored(self, side=-1):
        self.side *= side
        with self.group('scale(-1 1)') if side < 0 else contextlib.nullcontext():
            yield
        self.side *= side

    def both_sides(self):
        """Runs the loop's body for the left side (-1, mirrored) and for the right side (1)."""
        for side in (-1, 1):
            with self.mirrored(side):
                yield side

    def shine(self, path, width=5, alpha=.7):
        self.line(path, WHITE, width, alpha)

    def glow(self, x, y, r, color, alpha=.6):
        self.clips += 1
        self.put(f'<radialGradient id="g{self.clips}"><stop stop-color="{color}" stop-opacity="{n(alpha)}"/>'
                 f'<stop offset="1" stop-color="{color}" stop-opacity="0"/></radialGradient>')
        self.flat(oval(x, y, r, r), f'url(#g{self.clips})')

    def paste(self, other):
        """Copies another canvas into this one, renaming its clip paths and gradients."""
        self.clips += 1
        for line in other.lines:
            self.put(line[2:].replace('id="', f'id="p{self.clips}').replace('url(#', f'url(#p{self.clips}'))


class figure:
    """Parts are drawn back to front in one frame. A part is also a bone, whose pivot is `at`."""
    JOINTS = {}  # part name -> default (parent, pivot)
    MOODS = ()  # the pictures of the part `face`; the first is shown at rest

    def __init__(self, name, about, frame, clips, variant=False):
        """`frame`: width, height above the floor and depth below it. `clips`: shared files, the first one wins."""
        self.name, self.about, self.frame, self.shared_clips, self.variant = name, about, frame, clips, variant
        self.joints, self.own_clips = [], []
        self.drawings, self.at_rest, self.skins = {}, [], {}
        self.origin, self.size = (0, 0), 1  # where, and how large, what is drawn lands in the frame
        self.portrait_view = None  # the point in the middle of a portrait, and the scale

    def pick(self, usual, variant):
        """The value for the usual figure or for its variant, such as a boss's second phase."""
        return variant if self.variant else usual

    @contextlib.contextmanager
    def _canvas(self, name):
        width, height, depth = self.frame
        d = self.drawings[name] = canvas(width, height + depth)
        d.left, d.top, d.ink_scale = -width / 2, -height, self.size ** -.75
        is_moved = (self.origin, self.size) != ((0, 0), 1)
        with d.at(*self.origin, size=self.size) if is_moved else contextlib.nullcontext():
            yield d
        if is_moved and len(d.lines) == 2:
            d.lines.clear()

    def _place(self, point):
        """A point of the drawings in the skeleton's terms, where y grows upwards."""
        x, y = (origin + value * self.size for origin, value in zip(self.origin, point))
        return f'at {round(x)} {round(-y)}'

    def _joint(self, kind, name, on, at, path=''):
        default_on, default_at = self.JOINTS.get(name, (None, None))
        on = on or default_on
        self.joints.append(f'{kind} {name:14}{f"on {on}" if on else "":16}{self._place(at or default_at)} {path}'.rstrip())

    def bone(self, name, on=None, at=None):
        self._joint('bone', name, on, at)

    @contextlib.contextmanager
    def part(self, name, at=None, on=None):
        self._joint('part', name, on, at)
        self.at_rest.append(name)
        with self._canvas(name) as d:
            yield d

    def pair(self, name, at, on=None):
        """Yields the canvas and side of `<name>_l` and `<name>_r`. Draw the right one; the left is mirrored.
        `on='arm*'` hangs each on the arm of its own side."""
        for side, suffix in ((-1, '_l'), (1, '_r')):
            parent = on[:-1] + suffix if on and on.endswith('*') else on or self.JOINTS[name][0]
            with self.part(name + suffix, (side * at[0], at[1]), parent) as d, d.mirrored(side):
                yield d, side

    def moods(self, at, on='head', name='face'):
        """Yields a canvas for each expression, and its name."""
        with self.part(name, at, on) as d:
            yield d, self.MOODS[0]
        for mood in self.MOODS[1:]:
            self.joints.append(f'picture {name}_{mood} of {name}')
            with self._canvas(f'{name}_{mood}') as d:
                yield d, mood

    @contextlib.contextmanager
    def effect(self, name, at, on='body'):
        """A part that is hidden until a clip says `<name> shows <name>_on`."""
        self._joint('part', name, on, at, 'none')
        self.joints.append(f'picture {name}_on of {name}')
        with self._canvas(name + '_on') as d:
            yield d

    def shared_effect(self, name, at, drawing_name, on=None):
        """As `effect`, with a drawing of unit/common centred on the pivot."""
        self._joint('part', name, on, at, 'none')
        self.joints.append(f'picture {name}_on of {name} {self._place(at)} unit/common/{drawing_name}')

    def shadow(self, half_width):
        with self.part('shadow', (0, 0)) as d:
            d.flat(oval(0, 1, half_width, min(half_width * .2, self.frame[2] / self.size - 2)), '#1b1433', .36)

    def clip(self, text):
        """A clip of this figure alone, as in a .clips file."""
        self.own_clips.append(textwrap.dedent(text).strip())

    def add_skin(self, name, other):
        """Takes the drawings in which `other`, a variant with the same parts, differs."""
        changed = self.skins[name] = {}
        for part, d in other.drawings.items():
            if d.lines != self.drawings[part].lines:
                changed[part] = d

    def paint(self, d, skin=None, leave_out=()):
        """The figure at rest."""
        for name in self.at_rest:
            if name not in leave_out:
                d.paste(self.skins.get(skin, {}).get(name, self.drawings[name]))

    def portrait(self, outline=box(0, 0, 100, 100, 16)):
        d = canvas(100, 100)
        x, y, size = self.portrait_view
        with d.inside(outline), d.at(50 - x * size, 50 - y * size, size=size):
            self.paint(d, leave_out=('shadow', 'weapon', 'charm'))
        return d

    def save(self):
        folder = f'unit/{self.name}'
        shutil.rmtree(ART / folder, ignore_errors=True)
        lines = [f'# {self.about}', '# Generated by tools/drawings/draw_cast.py.', f'drawings {folder}/', f'floor {self.frame[2]}', '']
        # A part that only a skin fills has no drawing of its own.
        lines += [line + ' none' if line.startswith('part') and self._is_empty(line.split()[1]) else line for line in self.joints]
        for name, d in self.drawings.items():
            if d.lines:
                d.save(f'{folder}/{name}')
        slots = {line.split()[1]: line.split()[3] for line in self.joints if line.startswith('picture')}
        for skin, changed in self.skins.items():
            lines += ['', f'skin {skin}']
            for name, d in changed.items():
                d.save(f'{folder}/{name}_{skin}')
                lines.append(f'picture {name} of {slots.get(name, name)} {folder}/{name}_{skin}')
        lines += [''] + [f'clips unit/{name}' for name in self.shared_clips]
        for text in self.own_clips:
            lines += ['', text]
        (MOTION / f'{self.name}.skeleton').write_text('\n'.join(lines) + '\n')

    def _is_empty(self, name):
        return name in self.drawings and not self.drawings[name].lines
