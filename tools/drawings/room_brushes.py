"""Brushes for the rooms that are seen in first person: masonry, flagstones, plants, torches and light.

Lengths are units of the 720 x 1280 screen, y downwards. A room is painted beyond that frame, for tablets and tall
phones. Brushes append SVG to `out`; save() writes it and starts the next drawing."""
import contextlib
import math
import random
import re

from brushes import ART, INK

WHITE, FLAME, MINT, DUSK, DEEP = '#ffffff', '#ffb866', '#8ff0e4', '#33245e', '#1a1433'
LEFT, TOP, WIDTH, HEIGHT = -140, -320, 1000, 1600
rng = random.Random()
between = rng.uniform
out = []


def put(element): out.append(element)


def save(name, left=LEFT, top=TOP, width=WIDTH, height=HEIGHT):
    body = re.sub(r'(\d\.\d\d)\d+', r'\1', '\n'.join(out))
    file = ART / f'{name}.svg'
    file.parent.mkdir(parents=True, exist_ok=True)
    file.write_text(f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="{left} {top} {width} {height}">\n{body}\n</svg>\n')
    out.clear()


def stroked(path, fill, color, width, more=''):
    put(f'<path d="{path}" fill="{fill}" stroke="{color}" stroke-width="{width}" stroke-linejoin="round" '
        f'stroke-linecap="round" {more}/>')


# ---- strokes
def mixed(one, two, k):
    k = max(0, min(1, k))
    return '#' + ''.join(f'{round(int(one[i:i + 2], 16) * (1 - k) + int(two[i:i + 2], 16) * k):02x}' for i in (1, 3, 5))


def darker(color): return mixed(color, DUSK, .26)
def lighter(color, k=.3): return mixed(color, WHITE, k)
def fresh_id(): return f'n{len(out)}'
def corners(points): return 'M' + ' L'.join(f'{x:.1f} {y:.1f}' for x, y in points) + ' Z'
def oval(x, y, rx, ry): return f'M{x - rx} {y} a{rx} {ry} 0 1 1 {2 * rx} 0 a{rx} {ry} 0 1 1 {-2 * rx} 0 Z'
def arch(x, floor, half, top): return f'M{x - half} {floor} V{top + half} a{half} {half} 0 0 1 {2 * half} 0 V{floor} Z'
def flat(path, fill, alpha=1): put(f'<path d="{path}" fill="{fill}" opacity="{alpha}"/>')
def line(path, color=INK, width=4, alpha=1): stroked(path, 'none', color, width, f'opacity="{alpha}"')
def soft(path, fill, radius=6): stroked(path, fill, fill, radius)


def box(x, y, w, h, r=0):
    turn = f'a{r} {r} 0 0 1'
    return (f'M{x + r} {y} h{w - 2 * r} {turn} {r} {r} v{h - 2 * r} {turn} {-r} {r} '
            f'h{2 * r - w} {turn} {-r} {-r} v{2 * r - h} {turn} {r} {-r} Z')


def star(x, y, r, depth=.3, points=4, turn=0):
    rays = [(r * (depth if i % 2 else 1), math.pi * i / points + turn) for i in range(2 * points)]
    return corners((x + d * math.sin(w), y - d * math.cos(w)) for d, w in rays)


@contextlib.contextmanager
def group(attributes):
    put(f'<g {attributes}>')
    yield
    put('</g>')


def at(x, y, size=1, turn=0, flip=False):
    return group(f'transform="translate({x} {y}) rotate({turn}) scale({-size if flip else size} {size})"')


def inside(path):
    name = fresh_id()
    put(f'<clipPath id="{name}"><path d="{path}"/></clipPath>')
    return group(f'clip-path="url(#{name})"')


def form(path, fill, shade=8, ink=4, inner=None):
    """One colour, one shade on the right, one outline."""
    flat(path, darker(fill))
    with inside(path):
        with at(-shade, 0):
            flat(path, fill)
        if inner:
            inner()
    if ink:
        line(path, INK, ink)


def limb(path, fill, width):
    line(path, INK, width + 8)
    line(path, fill, width)


def gradient(kind, attributes, stops):
    name = fresh_id()
    put(f'<{kind}Gradient id="{name}" {attributes}>'
      + ''.join(f'<stop offset="{o}" stop-color="{color}" stop-opacity="{alpha}"/>' for o, color, alpha in stops)
      + f'</{kind}Gradient>')
    return f'url(#{name})'


def wash(path, *stops): flat(path, gradient('linear', 'x2="0" y2="1"', stops))


def glow(x, y, rx, color, alpha=.6, ry=None):
    flat(oval(x, y, rx, ry or rx), gradient('radial', '', ((0, color, alpha), (.45, color, alpha * .36), (1, color, 0))))


# ---- scenery: no ink; every stone has one flat colour, warmed by the lights near it
def lit(color, x, y, lights):
    for lx, ly, rx, ry, tint, power in lights:
        color = mixed(color, tint, power * max(0, 1 - math.hypot((x - lx) / rx, (y - ly) / ry)) ** 1.3)
    return color


def stone(points, color, lights, radius=5):
    x, y = (sum(v) / len(points) for v in zip(*points))
    color = lit(mixed(color, rng.choice((DUSK, '#c9b6dc', '#5f8fa8')), between(0, .15)), x, y, lights)
    soft(corners(points), color, radius)
    (x0, y0), (x1, y1) = points[:2]
    line(f'M{x0:.1f} {y0:.1f} L{x1:.1f} {y1:.1f}', lighter(color, .13), radius * .7)


def seen(across, up, depth):
    """One-point perspective: the far wall stands at depth 1, its foot at y 440."""
    return 360 + across / depth, 290 + (150 - up) / depth


def flagstones(color, joint, lights, far=1.0, gaps=0.0):
    flat(box(LEFT, seen(0, 0, far)[1], WIDTH, 1280), joint)
    depth = far
    while depth > .13:
        near, x = depth - .03 - depth * .045, -460 - between(0, 50)
        while x < 460:
            w = between(44, 82)
            spots = ((x + 2.4, depth - .008), (x + w - 2.4, depth - .008), (x + w - 2.4, near + .002), (x + 2.4, near + .002))
            points = [seen(u + between(-1, 1), 0, z + between(-.002, .002)) for u, z in spots]
            if points[1][0] > LEFT - 60 and points[0][0] < LEFT + WIDTH + 60 and rng.random() >= gaps:
                stone(points, color, lights, 2.6 / depth)
                if rng.random() < .2:
                    (u, v), k = points[0], 1 / depth
                    line(f'M{u + 20 * k} {v} l{4 * k} {2.4 * k * k} l{-6 * k} {1.6 * k * k}', joint, 1.2 * k, .7)
            x += w
        depth = near


def masonry(left, right, floor, top_at, color, lights, high=27):
    y = floor
    while y - high > min(top_at(x) for x in range(int(left), int(right), 10)):
        x = left - between(0, 30)
        while x < right:
            w = between(1.4, 2.3) * high
            x0, x1 = max(x, left) + 4, min(x + w, right) - 4
            if x1 > x0 and y - high > top_at(x + w / 2):
                flat(box(x0 - 5, y - high - 1, x1 - x0 + 10, high + 2, 4), lit(mixed(color, DEEP, .42), x, y, lights))
                stone([(x0, y - high + 4), (x1, y - high + 4), (x1, y - 4), (x0, y - 4)], color, lights)
            x += w
        y -= high


def arch_stones(x, floor, half, top, thick, color, lights, count=9):
    flat(arch(x, floor, half + thick + 5, top - thick - 5), mixed(color, DEEP, .55))
    middle = top + half
    for i in range(count):
        w0, w1 = math.pi * i / count + .045, math.pi * (i + 1) / count - .045
        outer = half + thick + (9 if i == count // 2 else 0)
        stone([(x + r * math.cos(w), middle - r * math.sin(w))
               for r, w in ((outer, w0), (outer, w1), (half + 3, w1), (half + 3, w0))], color, lights)
    rows = round((floor - middle) / 36)
    for side in (-1, 1):
        for i in range(rows):
            y0, y1 = (middle + (floor - middle) * k / rows for k in (i + .11, i + .89))
            x0, x1 = x + side * (half + 3), x + side * (half + thick + i % 2 * 6)
            stone([(x0, y0), (x1, y0), (x1, y1), (x0, y1)], color, lights)


def leaf(x, y, size, turn, color):
    with at(round(x, 1), round(y, 1), round(size, 2), round(turn)):
        flat('M0 0 Q-9 7 0 19 Q9 7 0 0 Z', color)


def ivy(x, y, length, size=1.0, colors=('#2f6b62', '#3f8468', '#5aa06e')):
    phase = between(0, 6)
    points = [(x + 5 * size * math.sin(phase + s / 22), y + s) for s in range(0, int(length), max(5, int(8 * size)))]
    line(corners(points)[:-2], colors[0], 2.5 * size)
    for i, (u, v) in enumerate(points):
        leaf(u, v, size * between(.8, 1.15) * (1 - .4 * i / len(points)), (-1) ** i * between(30, 75), rng.choice(colors))


def foliage(x, y, rx, ry, colors, size=1.0):
    """Three layers of puffs, each lighter and nearer to the light than the one below."""
    for layer, color in enumerate(colors):
        k = 1 - layer * .24
        for _ in range(int(rx * ry / 190 / size ** 2 * k * k) + 4):
            w, d = between(0, 6.3), between(0, 1) ** .5 * k
            u, v = x - layer * rx * .08 + rx * d * math.cos(w), y - layer * ry * .16 + ry * d * math.sin(w)
            r = between(11, 21) * size * k
            flat(oval(round(u), round(v), round(r * 1.2), round(r)), color)
            leaf(u + r * .8 * math.cos(w), v + r * .6 * math.sin(w), size * .9, math.degrees(w) - 90 + between(-30, 30), color)


def grass(x, y, size, color):
    with at(x, y, size):
        for dx, h in ((-13, 13), (-7, 21), (1, 26), (8, 19), (14, 12)):
            flat(f'M{dx * .4 - 3} 0 Q{dx * .5 - 2} {-h * .6} {dx * 1.2} {-h} Q{dx * .5 + 2} {-h * .5} {dx * .4 + 3} 0 Z', color)


def flame(x, y, size):
    with at(x, y, size):
        flat('M0 4 Q-19 0 -14 -19 Q-11 -14 -7 -15 Q-10 -34 4 -46 Q2 -32 11 -24 Q22 0 0 4 Z', '#f5854a')
        flat('M0 3 Q-12 0 -7 -12 Q-2 -16 1 -28 Q14 -6 0 3 Z', '#ffd264')
        flat('M0 2 Q-7 -2 0 -12 Q7 -2 0 2 Z', '#fff6d8')
        for u, v, r in ((-9, -46, 1.8), (11, -56, 1.5), (0, -68, 1.2)):
            flat(oval(u, v, r, r), '#ffd264')


def torch(x, y, size=1.0):
    glow(x, y - 14 * size, 105 * size, FLAME, .62)
    with at(x, y, size):
        soft('M-4 8 L4 8 L2 46 L-2 46 Z', '#4a3040', 3)
        soft('M-8 26 h16 v4 h-16 Z', '#33243f', 3)
        flame(0, 0, .85)
        soft('M-13 0 L13 0 L7 12 L-7 12 Z', '#33243f', 4)


def banner(x, y, size, color):
    with at(x, y, size):
        form('M-20 0 H20 V92 L0 76 L-20 92 Z', color, 9, 0)
        line('M-14 6 V78 L0 67 L14 78 V6', '#e9b867', 2, .8)
        flat(star(0, 36, 12, .4), '#f3cb7c')
        line('M-26 0 H26', '#3a2a45', 6)


def toadstools(x, y, size, color):
    glow(x, y - 16 * size, 62 * size, color, .5)
    with at(x, y, size):
        for u, h, r in ((-18, 15, 10), (17, 11, 8), (0, 29, 16)):
            line(f'M{u * .7} 0 Q{u} {-h / 2} {u} {-h}', mixed(color, '#d8d2ee', .7), r * .45)
            form(f'M{u - r} {-h} Q{u - r} {-h - r} {u} {-h - r} Q{u + r} {-h - r} {u + r} {-h} Q{u} {-h + r * .3} {u - r} {-h} Z', color, r * .4, 0)
            flat(oval(u - r * .35, -h - r * .55, r * .2, r * .14), WHITE, .85)


def crystals(x, y, size, color):
    glow(x, y - 36 * size, 110 * size, color, .5)
    with at(x, y, size):
        for u, h, w, turn in ((-20, 44, 10, -38), (22, 50, 11, 34), (-9, 70, 13, -15), (6, 94, 16, 7), (2, 32, 9, -4)):
            with at(u, 4, 1, turn):
                flat(corners([(-w * .7, 0), (-w, -h * .76), (0, -h), (w, -h * .76), (w * .7, 0)]), color)
                flat(corners([(w * .2, 0), (w * .3, -h * .72), (0, -h), (w, -h * .76), (w * .7, 0)]), mixed(color, DUSK, .36))
                flat(corners([(-w, -h * .76), (0, -h), (w * .3, -h * .72)]), lighter(color, .6))


def rock(x, y, size, color):
    with at(x, y, size):
        flat(oval(4, 1, 40, 7), DEEP, .3)
        soft('M-32 0 L-26 -20 L-8 -31 L16 -27 L30 -12 L33 0 Z', color)
        soft('M8 0 L10 -15 L17 -26 L30 -12 L33 0 Z', darker(color))
        soft('M-24 -20 L-8 -30 L14 -27 L7 -18 Z', lighter(color, .14), 4)


def barrel(x, y, size, color='#7d5550'):
    def hoops():
        line('M-12 -64 Q-17 -30 -12 4 M8 -64 Q12 -30 8 4', darker(darker(color)), 2)
        line('M-32 -48 Q0 -40 32 -48 M-32 -16 Q0 -8 32 -16', '#40365a', 6)
    with at(x, y, size):
        flat(oval(3, 1, 34, 8), DEEP, .35)
        form('M-23 -62 Q-34 -30 -23 0 Q0 8 23 0 Q34 -30 23 -62 Z', color, 13, 0, hoops)
        flat(oval(0, -62, 23, 6), lighter(color, .16))


def jar(x, y, size, color='#a8685c'):
    with at(x, y, size):
        flat(oval(3, 0, 22, 5), DEEP, .35)
        form('M-11 -44 H11 L8 -36 Q28 -24 12 0 H-12 Q-28 -24 -8 -36 Z', color, 8, 0,
             lambda: line('M-22 -22 l7 4 l7 -4 l7 4 l7 -4 l7 4 l7 -4', lighter(color), 2.4))


def motes(count, left, top, right, bottom, color):
    for _ in range(count):
        x, y, r = round(between(left, right)), round(between(top, bottom)), round(between(1.2, 2.8), 1)
        glow(x, y, r * 5, color, .55)
        flat(oval(x, y, r, r), lighter(color, .6))


def sky(horizon, moon):
    flat(box(LEFT, TOP, WIDTH, 2 - TOP), '#1f2552')
    wash(box(LEFT, 0, WIDTH, horizon), (0, '#1f2552', 1), (.42, '#54488f', 1), (.74, '#b4709b', 1), (1, '#f9b988', 1))
    for _ in range(200):
        flat(star(between(LEFT, LEFT + WIDTH), between(TOP, horizon * .5), between(1.5, 5)), '#fff3c9', round(between(.3, .9), 2))
    x, y, r = moon
    glow(x, y, r * 4.4, '#fff3c9', .55)
    flat(oval(x, y, r, r), '#fff3c9')
    for u, v, k in ((-.3, -.25, .2), (.35, .15, .26), (-.15, .5, .12)):
        flat(oval(x + u * r, y + v * r, k * r, k * r), '#f3dcb0')


def cloud(x, y, size, color, alpha):
    with at(x, y, size):
        flat('M-90 0 Q-90 -12 -68 -12 Q-62 -30 -36 -24 Q-20 -48 10 -32 Q36 -38 44 -18 Q90 -20 96 0 Z', color, alpha)


def spire(x, floor, half, top, color):
    flat(corners([(x - half, floor), (x - half, top), (x - half * 1.35, top), (x, top - half * 3.2),
                  (x + half * 1.35, top), (x + half, top), (x + half, floor)]), color)
    flat(arch(x, top + half * 1.6, half * .25, top + half * .6), '#ffd98e')


def pine(x, y, h, color):
    for k in range(4):
        w, v = h * (.26 - .055 * k), y - h * .22 * k
        soft(f'M{x - w} {v} Q{x - w * .3} {v - h * .14} {x} {v - h * .36} Q{x + w * .3} {v - h * .14} {x + w} {v} Z', color, 3)


def dusk_below(top):
    """The floor sinks into the dark where the panels lie on it."""
    wash(box(LEFT, top, WIDTH, 1280 - top), (0, DEEP, 0), (.4, DEEP, .6), (1, DEEP, .92))


def side_door(side, grow=0):
    """The outline of the passage in the left (-1) or right (1) wall."""
    half = 50 + grow
    rim = [(-half, 0)] + [(-half * math.cos(math.pi * i / 12), 112 + half * math.sin(math.pi * i / 12)) for i in range(13)]
    return [seen(side * 190, up, .715 + along * .0021) for along, up in rim + [(half, 0)]]
