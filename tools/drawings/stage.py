"""Icons of the stage run: the minimap's cells and the HUD's buttons."""
import re

from brushes import *
from equipment import sword
from signs import equipment_type

BONE, FLAME, GOBLIN = '#fff6e2', '#f5854a', '#8fc560'


def arch(x, floor, half, top):
    return f'M{x - half} {floor} V{top + half} a{half} {half} 0 0 1 {2 * half} 0 V{floor} Z'


def enter(d):
    d.form(arch(0, 26, 21, -28), PAPER, shade=7, ink=6)


def monster(d):
    for side in (-1, 1):
        d.form(f'M{side * 10} -16 Q{side * 22} -18 {side * 24} -31 Q{side * 33} -16 {side * 22} -2 Z', AMBER, shade=0, ink=5)
    d.form('M-24 0 Q-24 -22 0 -22 Q24 -22 24 0 Q24 12 14 15 V27 H-14 V15 Q-24 12 -24 0 Z', BONE, shade=6, ink=5)
    for x in (-10, 10):
        d.flat(oval(x, 0, 6.5, 7.5), INK)
    d.line('M-5 19 V26 M5 19 V26', INK, 4)


def chest(d):
    d.form('M-27 -2 H27 L24 24 H-24 Z', '#b0703f', shade=8, ink=5)
    d.form('M-28 -2 Q-29 -24 -15 -24 H15 Q29 -24 28 -2 Z', '#c4844e', shade=8, ink=5)
    d.form(box(-8, -10, 16, 20, 5), AMBER, shade=0, ink=4.5)


def trap(d):
    for x, top in ((-18, -12), (18, -12), (0, -28)):
        d.form(corners((x - 11, 20), (x, top), (x + 11, 20)), STEEL, shade=6, ink=5)
    d.form(box(-30, 16, 60, 11, 5), WOOD, shade=8, ink=5)


def shrine(d):
    d.form(corners((-12, 4), (12, 4), (20, 28), (-20, 28)), STONE, shade=8, ink=5)
    d.form(circle(0, -11, 18), MINT, shade=6, ink=5)
    d.glint(-7, -17, 5, 3, -40)


def stairs(d):
    d.form('M-28 26 V9 H-10 V-8 H8 V-25 H28 V26 Z', PAPER, shade=9, ink=5.5)


def blessing(d):
    d.form(star(0, 0, 32, .4, 4), '#ffe06b', shade=7, ink=5)


def destiny(d):
    with d.group('rotate(10)'):
        d.form(box(-20, -27, 40, 54, 7), VIOLET, shade=7, ink=5)
        d.flat(star(-1, 0, 14), '#ffe06b')


def merchant(d):
    for side in (-1, 1):
        d.form(f'M{side * 14} 0 Q{side * 24} -8 {side * 31} 0 Q{side * 29} 14 {side * 14} 15 Z', GOBLIN, shade=0, ink=5)
    d.form(oval(0, 6, 20, 20), GOBLIN, shade=6, ink=5)
    for x in (-8, 8):
        d.flat(oval(x, 4, 3.6, 5), INK)
    d.line('M-7 15 Q0 21 7 15', INK, 4)
    d.form('M-17 -8 Q-19 -32 0 -32 Q19 -32 17 -8 Z', TEAL, shade=5, ink=5)
    d.form(box(-26, -13, 52, 9, 4.5), TEAL, shade=0, ink=5)


def campfire(d):
    with d.group('scale(1.15) translate(0 1)'):
        d.limb('M-19 21 L19 11 M-19 11 L19 21', WOOD, 5, 3.5)
        d.form('M0 12 Q-22 8 -15 -10 Q-10 -5 -7 -8 Q-8 -20 4 -27 Q4 -16 12 -10 Q22 8 0 12 Z', FLAME, shade=4, ink=3.5)
        d.flat('M0 9 Q-10 5 0 -8 Q10 5 0 9 Z', '#ffe08a')


def flee(d):
    d.line('M-32 -10 H-20 M-33 2 H-22 M-31 14 H-23', WHITE, 4.5)
    with d.group('translate(5 0) rotate(12)'):
        d.form('M-15 -22 H7 V2 Q26 5 26 18 V22 H-15 Z', '#b0703f', shade=7)
        d.form(box(-18, -28, 28, 11, 4), PAPER, shade=5)
        d.form(box(-17, 18, 45, 8, 4), '#6b4a5a', shade=0)


def hunger(d):
    """A bone with nothing left on it."""
    with d.group('rotate(-40)'):
        ends = [circle(x, y, 8) for x in (-21, 21) for y in (-6, 6)]
        for shape in ends + [box(-21, -6, 42, 12)]:
            d.line(shape, INK, 8)
        for shape in ends + [box(-21, -6, 42, 12)]:
            d.flat(shape, BONE)


def merge(d):
    """What two twins become: an item of the second level, with the badge that it has in the backpack."""
    equipment_type(sword)(d)
    d.form(circle(17, 17, 14), AMBER, shade=0, ink=4)
    d.line('M12 13 Q13 9 17 9 Q22 9 22 13 Q22 16 12 24 H23', INK, 4)


def laurel():
    """The crest above a cleared stage: the lantern the party is after."""
    d = drawing(300, 220, center=True)
    for side in (-1, 1):
        for step in range(6):
            angle = math.radians(200 + step * 19)
            x, y = -side * 112 * math.sin(angle), -92 * math.cos(angle) + 2
            with d.group(f'translate({n(x)} {n(y)}) rotate({side * (88 - step * 19)})'):
                d.form('M0 16 Q-22 -6 0 -32 Q22 -6 0 16 Z', LEAF, shade=7)
    lantern(d, '#ffe9a8', lit=True)
    d.save('stage/crest_clear')


def cold_lantern():
    """The crest above a defeat: the lantern has gone out, and a moth still waits."""
    d = drawing(300, 220, center=True)
    d.flat(oval(0, 92, 104, 12), INK, .45)
    with d.group('translate(0 18)'):
        lantern(d, '#3d4478', lit=False)
    with d.group('translate(92 -26) rotate(-20)'):
        for side in (-1, 1):
            d.form(f'M0 0 Q{side * 30} -30 {side * 30} -4 Q{side * 28} 20 0 6 Z', PAPER_DARK, shade=0, ink=3.5)
        d.form(oval(0, 2, 5, 12), WOOD, shade=0, ink=3.5)
    d.line('M96 2 Q108 26 92 34 Q78 36 86 24 Q104 22 118 52', '#b9b3c9', 2.5, .5)
    d.save('stage/crest_lose')


def lantern(d, glass, lit):
    metal = AMBER if lit else '#9a93b0'
    d.limb(circle(0, -86, 15), metal, 5)
    d.form('M-56 -36 H56 L42 54 H-42 Z', glass, shade=14)
    d.form(box(-11, 22, 22, 34, 5), PAPER, shade=6, ink=3.5)
    if lit:
        d.form('M0 20 Q-24 16 -15 -6 Q-10 -1 -7 -5 Q-8 -20 4 -31 Q4 -16 13 -8 Q23 16 0 20 Z', FLAME, shade=4, ink=0)
        d.flat('M0 18 Q-10 13 0 -3 Q10 13 0 18 Z', WHITE)
    else:
        d.line('M0 21 V13', INK, 4)
        d.line('M1 7 Q12 -2 1 -10 Q-9 -18 3 -27', '#cfc9de', 4.5, .85)
    d.limb('M-33 -36 L-26 54 M33 -36 L26 54', metal, 3, 3)
    d.form('M-68 -34 L-20 -66 V-74 H20 V-66 L68 -34 Z', metal, shade=16)
    d.form(box(-70, -40, 140, 13, 6), metal, shade=14)
    d.form(box(-52, 52, 104, 18, 7), metal, shade=14)
    d.glint(-24, -53, 12, 3, -32, .6)


def rays():
    d = drawing(256, 256, center=True)
    d.put('<radialGradient id="r" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="128"><stop offset="0" stop-color="#fff"/>'
          '<stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>')
    for turn in range(0, 360, 30):
        with d.group(f'rotate({turn})'):
            d.flat(corners((0, 0), (-17, -126), (17, -126)), 'url(#r)')
    d.save('stage/rays')


def draw():
    for paint in (enter, monster, chest, trap, shrine, stairs, blessing, destiny, merchant, campfire, flee, hunger, merge):
        d = drawing(72, 72, center=True)
        paint(d)
        d.save('stage/' + paint.__name__)
    for paint in (campfire, flee, hunger):  # for the questions' vignettes
        d = drawing(144, 144, center=True)
        with d.group('scale(2)'):
            paint(d)
        # An icon's ink, enlarged with it, would be too heavy.
        d.lines = [re.sub(r'stroke-width="([\d.]+)"', lambda m: f'stroke-width="{n(float(m[1]) * .55)}"', line) for line in d.lines]
        d.save(f'stage/{paint.__name__}_large')
    laurel()
    cold_lantern()
    rays()


if __name__ == '__main__':
    draw()
