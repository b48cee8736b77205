"""Outlines as SVG path data. The floor is at y = 0 and y grows downwards, so a figure has negative y."""
import math
import re

from brushes import circle, corners, n


def symmetric(half):
    """Closes the right half of an outline (absolute M, L, Q and C, from x = 0 to x = 0) with its mirror image."""
    segments = [(command, [float(v) for v in re.findall(r'-?[\d.]+', numbers)])
                for command, numbers in re.findall(r'([MLQC])([^MLQC]*)', half)]
    back = []
    for (_, before), (command, numbers) in zip(segments, segments[1:]):
        points = list(zip(numbers[::2], numbers[1::2]))[-2::-1] + [tuple(before[-2:])]
        back.insert(0, command + ' '.join(f'{n(0 - x)} {n(y)}' for x, y in points))
    return f'{half} {" ".join(back)} Z'


def _across(x, y, u, v):
    length = math.hypot(u - x, v - y)
    return (y - v) / length, (u - x) / length


def spike(x, y, u, v, width, bend=0):
    """A horn, claw or tooth with its base at (x, y) and its tip at (u, v). A positive bend bulges to the right of
    that direction."""
    ax, ay = _across(x, y, u, v)
    mx, my, r = (x + u) / 2 + ax * bend, (y + v) / 2 + ay * bend, width / 2
    return (f'M{n(x - ax * r)} {n(y - ay * r)} Q{n(mx - ax * r)} {n(my - ay * r)} {n(u)} {n(v)} '
            f'Q{n(mx + ax * r)} {n(my + ay * r)} {n(x + ax * r)} {n(y + ay * r)} Z')


def leaf(x, y, u, v, width, bend=0):
    """A leaf, feather or petal, pointed at both ends."""
    ax, ay = _across(x, y, u, v)
    mx, my = x + (u - x) * .55 + ax * bend, y + (v - y) * .55 + ay * bend
    return (f'M{n(x)} {n(y)} Q{n(mx - ax * width)} {n(my - ay * width)} {n(u)} {n(v)} '
            f'Q{n(mx + ax * width)} {n(my + ay * width)} {n(x)} {n(y)} Z')


def tube(*points):
    """A tail, neck or curled horn: a smooth curve through (x, y, radius) points, with round ends."""
    steps, padded, samples = 6, [points[0], *points, points[-1]], []
    for a, b, c, e in zip(padded, padded[1:], padded[2:], padded[3:]):
        for t in (i / steps for i in range(steps)):
            samples.append([(2 * q + (r - p) * t + (2 * p - 5 * q + 4 * r - s) * t * t + (3 * q - p - 3 * r + s) * t ** 3) / 2
                            for p, q, r, s in zip(a, b, c, e)])
    samples.append(points[-1])
    left, right = [], []
    for i, (x, y, r) in enumerate(samples):
        ax, ay = _across(*samples[max(i - 1, 0)][:2], *samples[min(i + 1, len(samples) - 1)][:2])
        left.append(f'{x - ax * r:.1f} {y - ay * r:.1f}')
        right.insert(0, f'{x + ax * r:.1f} {y + ay * r:.1f}')
    first, last = points[0][2], points[-1][2]
    return f'M{" ".join(left)} A{last} {last} 0 0 1 {right[0]} L{" ".join(right[1:])} A{first} {first} 0 0 1 {left[0]} Z'


def puffs(*circles):
    """Overlapping (x, y, radius) circles, for `canvas.mass`: clouds, fur, foliage."""
    return ' '.join(circle(*each) for each in circles)


def tufts(x, y, rx, ry, count, depth=.8, turn=0):
    """An oval with a shaggy edge: manes, collars, fur."""
    path = ''
    for i in range(count + 1):
        a = math.radians(turn) + 2 * math.pi * i / count
        between = a - math.pi / count
        control = f'Q{n(x + rx * depth * math.sin(between))} {n(y - ry * depth * math.cos(between))} ' if i else 'M'
        path += f'{control}{n(x + rx * math.sin(a))} {n(y - ry * math.cos(a))} '
    return path + 'Z'


def ragged(x, u, y, count, depth):
    """Continues an outline from x to u as a hem of `count` points that hang `depth` below y."""
    step = (u - x) / count
    return ' '.join(f'L{n(x + step * (i + .5))} {n(y + depth)} L{n(x + step * (i + 1))} {n(y)}' for i in range(count))


def scalloped(x, u, y, count, depth):
    """As `ragged`, with round lobes."""
    step = (u - x) / count
    return ' '.join(f'Q{n(x + step * (i + .5))} {n(y + 2 * depth)} {n(x + step * (i + 1))} {n(y)}' for i in range(count))


def diamond(x, y, rx, ry):
    return corners((x, y - ry), (x + rx, y), (x, y + ry), (x - rx, y))


def droplet(x, y, r):
    return (f'M{n(x)} {n(y - 2 * r)} Q{n(x + r)} {n(y - .7 * r)} {n(x + r)} {n(y)} '
            f'a{n(r)} {n(r)} 0 0 1 {n(-2 * r)} 0 Q{n(x - r)} {n(y - .7 * r)} {n(x)} {n(y - 2 * r)} Z')
