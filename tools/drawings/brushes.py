"""Drawing primitives for the game's art.

A form has one outline of ink, one flat colour, one shade on its right and at most one highlight. Lengths are
canvas units, y downwards."""
import contextlib
import math
import pathlib
import re

INK, PAPER, PAPER_DARK, NIGHT = '#2a1d35', '#f7ead0', '#ead4ab', '#27305a'
TEAL, CORAL, AMBER, MINT, SKY = '#2f9c95', '#e8604c', '#f5b53f', '#8ff0e4', '#5b86cf'
WOOD, STEEL, SKIN, WHITE = '#9a6642', '#dde7ee', '#f8d3ae', '#ffffff'
STONE, LEAF, WATER, VIOLET = '#b9b3a6', '#5fb878', '#4f8fe0', '#b06be0'

ART = pathlib.Path(__file__).resolve().parents[2] / 'content' / 'art'
STYLES = (ART.parent / 'prefab' / 'ui' / 'style.xml').read_text()
TIERS = [re.search(f'name="{tier}" value="(.*?)"', STYLES)[1] for tier in ('stone', 'leaf', 'water', 'violet')]


def mixed(a, b, k):
    one, two = (int(a[i:i + 2], 16) for i in (1, 3, 5)), (int(b[i:i + 2], 16) for i in (1, 3, 5))
    return '#' + ''.join(f'{round(x + (y - x) * k):02x}' for x, y in zip(one, two))


def darker(color):
    """A colour's shade: shifted towards violet, never towards black."""
    return mixed(color, '#33245e', .26)


def n(number):
    return f'{number:.2f}'.rstrip('0').rstrip('.')


# ---- outlines
def circle(x, y, r):
    return oval(x, y, r, r)


def oval(x, y, rx, ry):
    return f'M{n(x - rx)} {n(y)} a{n(rx)} {n(ry)} 0 1 1 {n(2 * rx)} 0 a{n(rx)} {n(ry)} 0 1 1 {n(-2 * rx)} 0 Z'


def box(x, y, w, h, r=0):
    r = min(r, w / 2, h / 2)
    c = f'a{n(r)} {n(r)} 0 0 1'
    return (f'M{n(x + r)} {n(y)} h{n(w - 2 * r)} {c} {n(r)} {n(r)} v{n(h - 2 * r)} {c} {n(-r)} {n(r)} '
            f'h{n(2 * r - w)} {c} {n(-r)} {n(-r)} v{n(2 * r - h)} {c} {n(r)} {n(-r)} Z')


def corners(*points):
    return 'M' + ' L'.join(f'{n(x)} {n(y)}' for x, y in points) + ' Z'


def star(x, y, r, depth=.52, points=5, turn=0):
    """Wide rays with straight edges."""
    at = [(r if i % 2 == 0 else r * depth, math.pi * i / points + math.radians(turn)) for i in range(2 * points)]
    return corners(*((x + d * math.sin(a), y - d * math.cos(a)) for d, a in at))


class drawing:
    def __init__(self, width, height, center=False):
        self.width, self.height, self.lines, self.clips = width, height, [], 0
        self.depth = 1
        self.left, self.top = (-width / 2, -height / 2) if center else (0, 0)

    def put(self, line):
        self.lines.append('  ' * self.depth + line)

    @contextlib.contextmanager
    def group(self, what):
        """`what`: attributes, or a place as in 'translate(10 20)'."""
        self.put(f'<g {what}>' if '=' in what else f'<g transform="{what}">')
        self.depth += 1
        yield
        self.depth -= 1
        self.put('</g>')

    @contextlib.contextmanager
    def inside(self, path):
        self.clips += 1
        self.put(f'<clipPath id="c{self.clips}"><path d="{path}"/></clipPath>')
        with self.group(f'clip-path="url(#c{self.clips})"'):
            yield

    def flat(self, path, fill, alpha=1):
        self.put(f'<path d="{path}" fill="{fill}"' + (f' opacity="{n(alpha)}"' if alpha < 1 else '') + '/>')

    def line(self, path, color=INK, width=4, alpha=1):
        self.put(f'<path d="{path}" fill="none" stroke="{color}" stroke-width="{n(width)}" stroke-linecap="round" '
                 'stroke-linejoin="round"' + (f' opacity="{n(alpha)}"' if alpha < 1 else '') + '/>')

    def form(self, path, fill, shade=8, ink=4, fall=0, inner=None):
        """`shade`: how far the shade reaches in from the right, `fall` from below. `inner` draws what lies on
        the form, under its outline."""
        if shade or fall:
            self.flat(path, darker(fill))
            with self.inside(path):
                with self.group(f'translate({n(-shade)} {n(-fall)})'):
                    self.flat(path, fill)
                if inner:
                    inner()
        else:
            self.flat(path, fill)
            if inner:
                with self.inside(path):
                    inner()
        if ink:
            self.line(path, INK, ink)

    def limb(self, path, fill, width=14, ink=4):
        """A thick outlined stroke, for arms, handles and straps."""
        self.line(path, INK, width + 2 * ink)
        self.line(path, fill, width)

    def glint(self, x, y, rx, ry, turn=0, alpha=.75):
        self.put(f'<ellipse cx="{n(x)}" cy="{n(y)}" rx="{n(rx)}" ry="{n(ry)}" fill="#fff" opacity="{n(alpha)}"'
                 + (f' transform="rotate({n(turn)} {n(x)} {n(y)})"' if turn else '') + '/>')

    def enlarged(self, times=2, ink=.6):
        """A copy for a place where it is shown larger than usual, with ink that stays fine there."""
        d = drawing(times * self.width, times * self.height)
        d.left, d.top = times * self.left, times * self.top
        with d.group(f'scale({n(times)})'):
            for line in self.lines:
                d.put(re.sub(rf'(stroke="{INK}" stroke-width=)"([\d.]+)"', lambda m: f'{m[1]}"{n(float(m[2]) * ink)}"', line))
        return d

    def text(self, border=None):
        more = f' data-border="{border}"' if border else ''
        view = f'{n(self.left)} {n(self.top)} {n(self.width)} {n(self.height)}'
        return (f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="{view}"{more}>\n' + '\n'.join(self.lines) + '\n</svg>\n')

    def save(self, name, border=None):
        """`name`: 'common/gold'."""
        file = ART / (name + '.svg')
        file.parent.mkdir(parents=True, exist_ok=True)
        file.write_text(self.text(border))
