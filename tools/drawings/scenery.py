"""Scenery: flat and without outlines. Each drawing tiles horizontally,
so that it can fill a screen of any width."""
import random

from brushes import *

WIDTH = 640


def mountains(far='#574f8c', near='#3f4a78', trees='#2d3763'):
    d = drawing(WIDTH, 250)
    d.flat('M0 250 L0 150 L70 96 L130 138 L230 40 L330 160 L420 84 L520 166 L580 112 L640 150 L640 250 Z', far)
    d.flat('M0 212 Q140 146 300 204 Q470 158 640 212 L640 250 L0 250 Z', near)
    for x, h in ((50, 112), (104, 84), (150, 60), (470, 62), (530, 118), (584, 92)):
        d.flat(f'M{x} 236 L{x - 27} 236 L{x - 7} {236 - h * .55:.0f} L{x - 18} {236 - h * .55:.0f} L{x} {236 - h} '
               f'L{x + 18} {236 - h * .55:.0f} L{x + 7} {236 - h * .55:.0f} L{x + 27} 236 Z', trees)
    return d


def meadow(grass='#4f8a6e', road='#a58f9a', stones=('#bba4a4', '#8d7a90'), near='#35655f', caps=(MINT, '#f79ac0')):
    d = drawing(WIDTH, 150)
    d.flat('M0 12 Q160 -4 320 12 Q480 28 640 12 L640 150 L0 150 Z', grass)
    d.flat('M0 36 Q160 26 320 36 Q480 46 640 36 L640 150 L0 150 Z', road)
    rng = random.Random(7)
    for i in range(14):
        d.flat(oval(24 + i * 45, rng.randint(52, 78), rng.randint(12, 20), 5), rng.choice(stones))
    d.flat('M0 92 Q160 104 320 92 Q480 80 640 92 L640 150 L0 150 Z', near)
    for x, y, cap in ((120, 118, caps[0]), (142, 124, caps[0]), (440, 112, caps[1])):
        d.flat(box(x - 3, y - 14, 6, 14, 2), PAPER)
        d.flat(f'M{x - 12} {y - 12} a12 11 0 0 1 24 0 Z', cap)
    for i in range(9):
        x, y = 36 + i * 70 + rng.randint(-18, 18), rng.randint(104, 128)
        d.line(f'M{x} {y} q-6 -14 -11 -15 M{x} {y} q0 -16 2 -21 M{x} {y} q6 -12 13 -13', grass, 4)
    return d


def draw():
    mountains().save('scenery/mountains')
    meadow().save('scenery/meadow')
    mountains('#9fa8cf', '#86b3a0', '#4f8f78').save('scenery/mountains_morning')
    meadow('#8fc474', '#dfc8b4', ('#f0dcc4', '#c9b0a4'), '#4f9a6c', ('#e8705e', '#f7c05a')).save('scenery/meadow_morning')
