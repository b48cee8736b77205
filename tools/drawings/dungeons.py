"""Icons of the mimic dungeon: its map, its board and its rules."""
from brushes import *

BOX, LID, THROAT, TONGUE = '#b0703f', '#c4844e', '#5a2440', '#ec7f8f'


def biting_chest(d, box_color, lid_color):
    d.form(box(-23, -12, 46, 24, 4), THROAT, shade=0, ink=4)
    for x in (-15, -5, 5, 15):
        d.flat(corners((x - 5, -9), (x, 0), (x + 5, -9)), WHITE)
    for x in (-18, 18):
        d.flat(corners((x - 4, 9), (x, 1), (x + 4, 9)), WHITE)
    d.form('M-27 9 H27 L24 28 H-24 Z', box_color, shade=7, ink=4)
    d.form('M-28 -9 Q-29 -28 -15 -28 H15 Q29 -28 28 -9 Z', lid_color, shade=7, ink=4)
    d.form('M-8 6 H8 V16 Q8 24 0 24 Q-8 24 -8 16 Z', TONGUE, shade=0, ink=3)
    for x in (-11, 11):
        d.flat(oval(x, -19, 5, 5), '#ffe06b')
        d.flat(oval(x, -18.5, 2, 3.2), INK)


def mimic(d):
    biting_chest(d, BOX, LID)


def grand_mimic(d):
    with d.group('translate(0 7) scale(0.86)'):
        d.form(corners((-17, -26), (-21, -44), (-9, -36), (0, -47), (9, -36), (21, -44), (17, -26)), AMBER, shade=0, ink=4)
        biting_chest(d, '#8a4fc0', VIOLET)


def draw():
    for icon in (mimic, grand_mimic):
        d = drawing(72, 72, center=True)
        icon(d)
        d.save(f'dungeon/{icon.__name__}')
