"""The hero's gear in its five tiers, and the emblems of the jewel kinds.

A part keeps its silhouette; each tier changes its materials and adds one ornament."""
import collections

from brushes import *

look = collections.namedtuple('look', 'tier metal trim cloth gem')
LOOKS = [
    look(1, '#c08c5c', '#8a5a3c', '#a4533f', '#d8d2c4'),
    look(2, '#c9ced2', '#b08a55', '#3c7d55', '#8ef0a0'),
    look(3, '#d6e8fa', AMBER, '#2f55a8', '#6fd0ff'),
    look(4, '#6a5a9e', '#ffd257', '#c23f7a', '#f0b0ff'),
    look(5, '#fffaf0', '#ffcb45', CORAL, MINT),
]


def both_sides(d, paint):
    paint()
    with d.group('scale(-1 1)'):
        paint()


def gem(d, k, x, y, r):
    d.form(corners((x, y - r * 1.2), (x + r, y), (x, y + r * 1.2), (x - r, y)), k.gem, shade=r * .45, ink=3)


def wing(d, x, y, size=1):
    with d.group(f'translate({n(x)} {n(y)}) scale({n(size)})'):
        d.form('M0 6 Q2 -14 26 -24 Q28 -12 20 -7 Q26 -2 15 3 Q17 11 0 6 Z', WHITE, shade=0, fall=4, ink=3.5 / size)


def weapon(d, k):
    half = 8 + k.tier
    with d.group('translate(2 -2) rotate(42)'):
        d.form(box(-5, 24, 10, 26, 3), k.cloth, shade=3)
        swell = 4 if k.tier >= 4 else 0
        tip = -52 - k.tier * 2

        def faces():
            d.flat(box(0, tip, 30, 90), darker(k.metal))
            if k.tier >= 3:
                d.flat(box(-2.5, -36, 5, 48, 2.5), k.gem)
        d.form(f'M{-half + 2} 22 L{-half - swell} {tip + 20} L0 {tip} L{half + swell} {tip + 20} L{half - 2} 22 Z', k.metal, shade=0, inner=faces)
        if k.tier == 1:
            d.line('M-3 -22 V-6 M3 2 V12', INK, 2.5, .5)
        if k.tier == 5:
            both_sides(d, lambda: wing(d, 8, 22, .95))
        d.form(box(-20, 18, 40, 11, 5) if k.tier < 3 else 'M-25 12 Q0 24 25 12 Q22 32 0 31 Q-22 32 -25 12 Z', k.trim, shade=6)
        d.form(circle(0, 52, 6.5), k.trim, shade=2, ink=3.5)
        if k.tier >= 4:
            gem(d, k, 0, 23, 7)


def armor(d, k):
    if k.tier >= 4:
        d.form('M-30 -26 H30 L47 44 Q0 34 -47 44 Z', k.cloth, shade=10)
    both_sides(d, lambda: d.form('M22 -34 L45 -18 L39 4 L24 -2 Z', k.cloth if k.tier < 4 else k.metal, shade=0, fall=5))

    def front():
        if k.tier == 1:
            d.line('M0 -22 V22 M-6 -12 L6 -4 M6 -12 L-6 -4 M-6 4 L6 12 M6 4 L-6 12', INK, 3)
        elif k.tier == 2:
            for row in range(4):
                d.line(''.join(f'M{x - 5 * (row % 2)} {row * 10 - 16} q5 8 10 0' for x in range(-25, 30, 10)), INK, 2, .55)
        else:
            d.line('M-28 4 Q-10 12 0 2 Q10 12 28 4 M0 -22 V2', k.trim if k.tier > 3 else INK, 3.5)
        d.flat(box(-40, 24, 80, 10), k.trim)
        d.line('M-40 24 H40 M-40 34 H40', INK, 3)
    d.form('M-14 -38 Q0 -22 14 -38 L29 -32 Q24 -10 27 8 L24 26 L31 45 H-31 L-24 26 L-27 8 Q-24 -10 -29 -32 Z', k.metal, shade=9, inner=front)
    d.form(box(-7, 21, 14, 16, 4), AMBER, shade=0, ink=3)
    if k.tier == 4:
        both_sides(d, lambda: d.form('M32 -34 L46 -50 L45 -26 Z', STEEL, shade=0, ink=3.5))
    if k.tier == 5:
        both_sides(d, lambda: wing(d, 28, -32, .9))
    if k.tier >= 3:
        both_sides(d, lambda: d.form('M19 -35 Q46 -42 49 -12 Q30 -10 22 -22 Z', k.trim, shade=0, fall=6))
        gem(d, k, 0, -7, 5 + k.tier)


def glove(d, k):
    with d.group('rotate(-10)'):
        if k.tier == 5:
            both_sides(d, lambda: wing(d, 22, 32, .95))
        d.limb('M-16 10 L-34 -8', k.metal, 13)
        for x, top in ((21, -26), (9, -36), (-3, -40), (-15, -34)):
            d.limb(f'M{x} -6 V{top}', k.metal, 10)
            if k.tier >= 2:
                d.line(f'M{x - 4} {top + 9} h8', INK, 2.5)
        d.form('M-23 -14 Q3 -22 29 -12 Q30 14 20 26 H-16 Q-26 12 -23 -14 Z', k.metal, shade=8)
        if k.tier == 1:
            d.form(box(-6, -4, 18, 16, 3), k.cloth, shade=0, ink=3)
        else:
            for x in (-14, -2, 10, 21):
                d.form(circle(x, -13, 4.5) if k.tier < 4 else corners((x - 5, -9), (x, -22), (x + 5, -9)), k.trim, shade=0, ink=2.5)
        flare = 2 * k.tier
        d.form(f'M-19 22 H23 L{23 + flare} 46 Q2 52 {-19 - flare} 46 Z', k.cloth, shade=8)
        d.form(box(-22, 19, 48, 10, 5), k.trim, shade=6, ink=3.5)
        if k.tier >= 3:
            gem(d, k, 2, 4, 4 + k.tier)


def helmet(d, k):
    if k.tier == 1:  # a cooking pot
        d.limb('M30 4 L50 -8', '#6f6a78', 7)
        d.form('M-34 22 L-29 -20 Q-28 -30 -16 -30 H16 Q28 -30 29 -20 L34 22 Z', k.metal, shade=11)
        d.form(box(-43, 18, 86, 14, 7), k.trim, shade=10)
        d.line('M-4 -10 q7 5 2 13', INK, 3)
        return d.glint(-18, -12, 4, 10, 8, .55)
    if k.tier == 3:
        d.form('M-4 -30 Q-10 -54 16 -52 Q42 -50 44 -24 Q28 -38 8 -28 Z', CORAL, shade=0, fall=6)
    if k.tier == 4:
        both_sides(d, lambda: d.form('M24 -20 Q42 -24 42 -50 Q58 -20 30 0 Z', PAPER, shade=5))
    if k.tier == 5:
        both_sides(d, lambda: wing(d, 25, -12, 1.08))
        d.form(star(0, -34, 19, .6, 8), k.trim, shade=0, ink=3.5)
    if k.tier == 2:
        d.form('M14 -16 Q20 -46 44 -48 Q44 -22 22 -8 Z', CORAL, shade=5)
        d.form('M-28 14 H28 L30 42 Q0 30 -30 42 Z', k.cloth, shade=8)
        d.form('M-32 10 Q-32 -30 0 -34 Q32 -30 32 10 Z', k.metal, shade=10)
        d.form('M-34 4 H34 L48 20 Q0 28 -48 20 Z', k.metal, shade=10)
        d.form(box(-34, -3, 68, 10, 4), k.trim, shade=8, ink=3.5)
    else:
        d.form('M-33 38 V0 Q-33 -32 0 -34 Q33 -32 33 0 V38 L10 48 L0 42 L-10 48 Z', k.metal, shade=10)
        d.flat('M-24 6 H24 Q24 18 7 20 V42 H-7 V20 Q-24 18 -24 6 Z', INK)
        d.form('M-35 -10 L0 -5 L35 -10 V1 L0 9 L-35 1 Z', k.trim, shade=8, ink=3.5)
        gem(d, k, 0, -3, 3 + k.tier)
    d.glint(-17, -19, 4, 7, 40, .7)


def necklace(d, k):
    d.limb('M0 8 Q-40 -6 -32 -32 Q-26 -46 0 -46 Q26 -46 32 -32 Q40 -6 0 8', k.trim, 4, 3)
    if k.tier >= 2:
        for x, y in ((19, -1), (30, -12), (33, -26))[:k.tier - 1]:
            both_sides(d, lambda: d.form(circle(x, y, 6), k.cloth if k.tier < 4 else k.gem, shade=2, ink=3))
    if k.tier == 1:  # an acorn
        d.form('M-15 20 Q-16 42 0 48 Q16 42 15 20 Z', k.metal, shade=6)
        return d.form('M-19 24 Q-18 6 0 6 Q18 6 19 24 Z', k.trim, shade=6)
    if k.tier == 2:
        d.form('M0 4 Q30 20 0 52 Q-30 20 0 4 Z', k.gem, shade=7)
        return d.line('M0 14 V40 M0 24 l-7 -4 M0 32 l7 -5', INK, 2.5)
    if k.tier == 5:
        both_sides(d, lambda: wing(d, 18, 34, 1))
    d.form((circle(0, 26, 22), star(0, 26, 29, .6, 4), star(0, 25, 28, .72, 10))[k.tier - 3], k.trim, shade=6)
    gem(d, k, 0, 26, 11)


def ring(d, k):
    if k.tier == 5:
        both_sides(d, lambda: wing(d, 16, -12, 1.15))
    band = k.metal if k.tier < 3 else k.trim
    y = 4 if k.tier == 1 else 16
    d.limb(circle(0, y, 27), band, 9 + min(k.tier, 3))
    d.line(f'M26 {y - 2} A26 26 0 0 1 -2 {y + 27}', darker(band), 6)
    d.line(f'M-27 {y + 4} A27 27 0 0 1 -22 {y - 15}', WHITE, 3.5, .7)
    if k.tier == 1:
        return d.form(box(-13, -35, 26, 22, 7), k.trim, shade=6)
    if k.tier >= 4:
        both_sides(d, lambda: d.form(circle(23, -7, 8), k.cloth, shade=2, ink=3.5))
    r = 9 + 3 * k.tier
    d.form(box(-r * .7, -18, r * 1.4, 15, 5), k.trim, shade=5)
    top = -14 - r * 1.4
    d.form(corners((-r * .6, top), (r * .6, top), (r, top + r * .55), (0, -6), (-r, top + r * .55)), k.gem, shade=r * .4,
           inner=lambda: d.line(f'M{-r} {n(top + r * .55)} H{r}', WHITE, 2.5, .8))


def icons():
    """Which part a jewel fits: plain enough to read at 32 units."""
    def weapon(d):
        with d.group('rotate(40)'):
            d.form('M-7 12 V-26 L0 -37 L7 -26 V12 Z', STEEL, shade=5)
            d.form(box(-4, 14, 8, 20, 3), WOOD, shade=0)
            d.form(box(-15, 9, 30, 8, 4), AMBER, shade=0)

    def armor(d):
        d.form('M-12 -26 Q0 -16 12 -26 L30 -18 L27 0 L19 -2 V26 H-19 V-2 L-27 0 L-30 -18 Z', STEEL, shade=8)
        d.form(box(-19, 14, 38, 10), WOOD, shade=0)

    def glove(d):
        d.form('M-14 18 L-27 -2 Q-24 -11 -15 -3 V-20 Q-14 -29 2 -29 Q20 -29 20 -18 V18 Z', WOOD, shade=7)
        d.line('M-3 -27 V-12 M8 -27 V-12', INK, 3)
        d.form(box(-18, 15, 42, 14, 4), AMBER, shade=5)

    def helmet(d):
        d.form('M-25 26 V-2 A25 25 0 0 1 25 -2 V26 H8 V8 H-8 V26 Z', STEEL, shade=8)
        d.flat(box(-17, -3, 34, 8, 4), INK)
        d.form(box(-4, -32, 8, 22, 4), CORAL, shade=0, ink=3.5)

    def necklace(d):
        d.limb('M-22 -26 Q-26 4 0 10 Q26 4 22 -26', AMBER, 4, 3)
        d.form(corners((0, 2), (13, 16), (0, 32), (-13, 16)), TEAL, shade=5)

    def ring(d):
        d.limb(circle(0, 10, 17), AMBER, 7, 3.5)
        d.form(corners((-9, -28), (9, -28), (15, -19), (0, -4), (-15, -19)), CORAL, shade=5)

    for paint in (weapon, armor, glove, helmet, necklace, ring):
        d = drawing(72, 72, center=True)
        paint(d)
        d.save('equipment_hero/icon_' + paint.__name__)


SHIELD = 'M0 -15 L13 -10 Q14 8 0 16 Q-14 8 -13 -10 Z'
HEART = 'M0 14 Q-20 0 -14 -9 Q-7 -17 0 -7 Q7 -17 14 -9 Q20 0 0 14 Z'
BLADE = 'M0 -17 L5 -10 V4 H11 V9 H3 V16 H-3 V9 H-11 V4 H-5 V-10 Z'
# By jewel id: white shapes, then ink lines on them.
EMBLEMS = {
    101: ([BLADE], ''),
    102: (['M5 -17 L-12 3 H-2 L-5 17 L12 -4 H2 Z'], ''),
    103: ([star(0, 0, 17, .48, 8)], ''),
    104: (['M-14 11 L-16 -10 L-7 -2 L0 -14 L7 -2 L16 -10 L14 11 Z'], ''),
    105: (['M-11 -15 H11 Q11 -4 3 0 Q11 4 11 15 H-11 Q-11 4 -3 0 Q-11 -4 -11 -15 Z'], ''),
    106: ([box(-10, -16, 6, 32, 3), 'M-4 -9 Q4 -9 9 -15 Q20 -4 9 8 Q4 1 -4 1 Z'], ''),
    107: (['M15 -15 L12 1 L7 -3 L-3 7 L-3 12 L-9 17 L-10 10 L-17 9 L-12 3 L-7 3 L3 -7 L-1 -12 Z'], ''),
    201: ([HEART], ''),
    202: (['M-13 14 V-1 A13 14 0 0 1 13 -1 V14 Z'], 'M-7 1 H7 M0 1 V13'),
    203: ([SHIELD], ''),
    204: (['M-5 -15 H5 V-5 H15 V5 H5 V15 H-5 V5 H-15 V-5 H-5 Z'], ''),
    205: (['M-14 14 V-14 H-7 V-8 H-3 V-14 H3 V-8 H7 V-14 H14 V14 Z'], 'M-3 13 V5 H3 V13'),
    206: ([box(-2.5, -2, 5, 18, 2.5), 'M-16 2 A16 17 0 0 1 16 2 Q11 -3 5 2 Q0 -3 -5 2 Q-11 -3 -16 2 Z'], ''),
    207: ([circle(0, 0, 15)], circle(0, 0, 4) + ' M0 -14 V-5 M0 5 V14 M-14 0 H-5 M5 0 H14'),
}


def emblems():
    for jewel_id, (shapes, lines) in EMBLEMS.items():
        d = drawing(40, 40, center=True)
        for shape in shapes:
            d.form(shape, WHITE, shade=0, ink=3)
        if lines:
            d.line(lines, INK, 2.5)
        d.save(f'equipment_hero/emblem_{jewel_id}')


def marks():
    d = drawing(48, 48, center=True)
    d.form(circle(0, 0, 19), '#a8977f', shade=0)
    d.flat(circle(0, 0, 12), '#453856')
    d.save('equipment_hero/socket')

    d = drawing(48, 48, center=True)
    d.line('M-9 0 V-10 A9 9 0 0 1 9 -12', '#8a6f5a', 5)
    d.flat(box(-15, -2, 30, 23, 5), '#8a6f5a')
    d.line('M0 6 V12', PAPER, 4)
    d.save('equipment_hero/lock_open')


def draw():
    for paint in (weapon, armor, glove, helmet, necklace, ring):
        for k in LOOKS:
            d = drawing(116, 116, center=True)
            paint(d, k)
            d.save(f'equipment_hero/{paint.__name__}_{k.tier}')
    for paint in (icons, emblems, marks):
        paint()


if __name__ == '__main__':
    draw()
