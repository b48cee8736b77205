"""Scenery: flat and without outlines. Each drawing tiles horizontally,
so that it can fill a screen of any width."""
import random

from brushes import *

WIDTH = 640


def mountains():
    d = drawing(WIDTH, 250)
    d.flat('M0 250 L0 150 L70 96 L130 138 L230 40 L330 160 L420 84 L520 166 L580 112 L640 150 L640 250 Z', '#574f8c')
    d.flat('M0 212 Q140 146 300 204 Q470 158 640 212 L640 250 L0 250 Z', '#3f4a78')
    for x, h in ((50, 112), (104, 84), (150, 60), (470, 62), (530, 118), (584, 92)):
        d.flat(f'M{x} 236 L{x - 27} 236 L{x - 7} {236 - h * .55:.0f} L{x - 18} {236 - h * .55:.0f} L{x} {236 - h} '
               f'L{x + 18} {236 - h * .55:.0f} L{x + 7} {236 - h * .55:.0f} L{x + 27} 236 Z', '#2d3763')
    return d


def meadow():
    d = drawing(WIDTH, 150)
    d.flat('M0 12 Q160 -4 320 12 Q480 28 640 12 L640 150 L0 150 Z', '#7fae6b')
    d.line('M-10 13 L0 12 Q160 -4 320 12 Q480 28 640 12 L650 11')
    d.flat('M0 44 Q160 60 320 44 Q480 28 640 44 L640 150 L0 150 Z', '#5f9159')
    chance = random.Random(7)
    for i in range(9):
        x, y = 36 + i * 70 + chance.randint(-18, 18), chance.randint(84, 136)
        d.line(f'M{x} {y} q-6 -14 -11 -15 M{x} {y} q0 -16 2 -21 M{x} {y} q6 -12 13 -13', '#3f6f4a', 4)
    return d


def draw():
    mountains().save('scenery/mountains')
    meadow().save('scenery/meadow')
