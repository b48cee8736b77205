"""Colours, weapons and small things that several figures share. A weapon points up from its grip at (0, 0)."""
from brushes import *

from .rig import canvas, lighter
from .shapes import *

BONE, IRON, DARK_IRON, LEATHER = '#efe6d2', '#a9b8cd', '#6f7d9c', '#6a4a3a'
MOUTH, TONGUE, EYE_YELLOW, GOLD = '#7b2f4b', '#f0806e', '#ffe680', '#ffd05a'
FIRE, VENOM, MOSS, GLOOM = '#ff8a3c', '#a5e04a', '#6fae5a', '#c78bff'
ICE, ROSE, LILAC = '#8ff0e4', '#f79ac8', '#c3a6ff'  # the crystals of the caves


def flame(d, x, y, size, color=FIRE, core=EYE_YELLOW, ink=3.5):
    """`size` 1 is 44 high, standing on (x, y)."""
    with d.at(x, y, size=size):
        d.form('M0 2 Q-17 0 -15 -17 Q-14 -24 -10 -29 Q-8 -23 -5 -22 Q-6 -36 4 -44 Q4 -33 11 -26 Q22 -4 0 2 Z', color, 0, ink / size)
        d.flat('M0 -2 Q-9 -4 -6 -13 Q-3 -17 1 -23 Q13 -6 0 -2 Z', core)


def crystals(d, x, y, size=1, turn=0, color=ICE):
    """Three shards that grow from (x, y)."""
    with d.at(x, y, turn, size):
        for lean, length in ((-34, 32), (32, 36), (0, 52)):
            with d.at(lean / 6, 4, lean):
                with d.filled(f'M-6 0 L-10 {14 - length} L0 {-length} L10 {14 - length} L6 0 Z', lighter(color, .35), 0, 3.5 / size):
                    d.flat(box(1, -60, 12, 60), color)


def gem(d, x, y, r, color):
    d.form(circle(x, y, r), color, r * .3, 3.5 if r > 6 else 3)
    d.glint(x - r * .3, y - r * .35, r * .32, r * .22, -40, .9)


def sparkle(d, x, y, r, color='#fff8dc'):
    d.flat(star(x, y, r, .3, 4), color)


def dots(d, color, *circles, alpha=1):
    d.flat(puffs(*circles), color, alpha)


def toadstool(d, x, y, size=1, turn=0, color=CORAL):
    with d.at(x, y, turn, size):
        d.form(box(-4, -14, 8, 16, 3), PAPER, 0, 3 / size)
        d.form('M-14 -11 Q-12 -27 0 -27 Q12 -27 14 -11 Q0 -7 -14 -11 Z', color, 4, 3 / size)
        dots(d, PAPER, (-5, -19, 2.6), (5, -16, 2))


def flower(d, x, y, r, color=WHITE):
    with d.at(x, y, size=r / 10):
        d.mass(puffs((0, -6, 4.6), (6, -2, 4.6), (4, 5, 4.6), (-4, 5, 4.6), (-6, -2, 4.6)), color, 0, ink=26 / r)
        dots(d, AMBER, (0, 0, 3.4))


def crown(d, x, y, half_width, height, turn=0, color=AMBER, jewel=CORAL):
    w, h = half_width, height
    with d.at(x, y, turn):
        d.form(symmetric(f'M0 {-h} L{w * .42:.0f} {-h * .45:.0f} L{w * 1.15:.0f} {-h * .86:.0f} L{w} 0 Q{w / 2} 5 0 5'), color, w * .25)
        for u, v in ((0, -h), (w * 1.15, -h * .86), (-w * 1.15, -h * .86)):
            d.detail(circle(u, v, 2 + w * .08), lighter(color))
        gem(d, 0, -h * .22, 2 + w * .13, jewel)


def sword(d, length=66, width=8, blade=STEEL, guard=AMBER):
    d.form(box(-5, 0, 10, 19, 4), LEATHER, 3)
    with d.filled(symmetric(f'M0 {-length - 8} L{width} {width - length} L{width} -6 L0 -6'), blade, 0):
        d.flat(box(0, -length - 10, width + 2, length + 10), darker(blade))
    d.form(box(-width - 9, -11, 2 * width + 18, 10, 5), guard, 6)


def axe(d, reach=58, size=1, blade=IRON, both=False):
    d.limb(f'M0 {-reach - 18 * size} V38', WOOD, 6, 3.5)
    with d.at(0, -reach, size=size):
        for side in (1, -1) if both else (1,):
            with d.mirrored(side), d.filled('M2 -11 Q18 -12 30 -24 Q44 0 30 26 Q18 12 2 12 Z', blade, 0, 4 / size, 5):
                d.line('M30 -24 Q44 0 30 26', WHITE, 12, .75)
        d.form(box(-7, -14, 14, 28, 4), DARK_IRON, 4, 3.5 / size)


def bow(d, half=48, color=WOOD, arrow=STEEL):
    """Upright, with an arrow that points right."""
    d.line(f'M-14 {-half} L-24 0 L-14 {half}', WHITE, 2.6)
    d.limb('M-26 0 H22', lighter(WOOD, .4), 3, 3)
    d.limb(f'M-18 {-half - 6} Q-16 {-half} -10 {6 - half} Q14 0 -10 {half - 6} Q-16 {half} -18 {half + 6}', color, 6, 3.5)
    d.form('M18 -9 L34 0 L18 9 Z', arrow, 0, 3.5)


def skull(d, x, y, size=1, color=BONE, eyes=INK):
    with d.at(x, y, size=size):
        d.form(symmetric('M0 -16 Q17 -16 17 0 Q17 7 10 9 L9 17 L0 17'), color, 4, 3.5 / size)
        dots(d, eyes, (-7, 0, 4.6), (7, 0, 4.6))
        d.line('M-3 11 V16 M3 11 V16', INK, 2.2)


def heater_shield(d, color, rim=AMBER):
    d.form(symmetric('M0 -36 Q14 -36 26 -30 L26 2 Q22 26 0 36'), rim, 5)
    with d.filled(symmetric('M0 -28 Q10 -28 19 -24 L19 1 Q16 19 0 27'), color, 0, 3.5):
        d.flat(box(0, -40, 30, 80), darker(color))


def bell(d, color=GOLD):
    """Hangs from (0, 0)."""
    d.detail(circle(0, 44, 6), DARK_IRON)
    d.form(symmetric('M0 0 Q16 0 17 20 Q18 30 25 36 L25 41 L0 41'), color, 8)
    d.line('M-19 32 H19', INK, 3)
    d.shine('M-9 22 Q-9 11 -4 8', 4)


def bee(d, x, y, size=1):
    with d.at(x, y, size=size):
        d.form(oval(-2, -9, 5, 7), WHITE, 0, 2.5 / size)
        with d.filled(oval(0, 0, 10, 7), GOLD, 0, 3 / size):
            d.line('M-4 -8 V8 M1.5 -8 V8', INK, 2.6)
        dots(d, INK, (6, -1, 1.3))


def bolt(d, x, y, size=1, turn=0, color=EYE_YELLOW):
    """A lightning bolt, 64 high, that hangs from (x, y)."""
    with d.at(x, y, turn, size):
        d.form('M-6 0 H16 L6 22 H19 L-10 64 L-2 34 H-16 Z', color, 5, 3.5 / size)


def draw_shared_effects():
    """unit/common: what the shared clips show."""
    for name, size in (('poof', 1), ('poof_large', 1.7)):
        d = canvas(240 * size, 220 * size, center=True)
        with d.at(0, 0, size=size):
            d.mass(puffs((0, 0, 52), (-52, 12, 34), (52, 14, 34), (-30, -42, 32), (28, -44, 36), (-20, 48, 28), (26, 50, 26)), PAPER, 10, 8, 4 / size)
            d.line('M-34 -4 Q-20 -24 0 -12 M14 24 Q34 26 38 6', darker(PAPER), 5)
            for x, y, r in ((-96, -44, 13), (98, -38, 10), (-84, 70, 9), (88, 72, 12), (0, -96, 9)):
                d.form(star(x, y, r, turn=x), GOLD, 0, 3 / size)
        d.save('unit/common/' + name)
    for name, size in (('slash', 1), ('slash_large', 1.7)):
        d = canvas(200 * size, 200 * size, center=True)
        with d.at(0, 0, size=size):
            d.flat('M40 -92 C120 -10 50 100 -88 72 C10 60 70 10 40 -92 Z', '#bfe6ff', .6)
            d.flat('M40 -92 C120 -10 50 100 -88 72 C36 80 92 0 40 -92 Z', WHITE)
        d.save('unit/common/' + name)
    for name, size in (('impact', 1), ('impact_large', 1.7)):
        d = canvas(220 * size, 120 * size, center=True)
        with d.at(0, 0, size=size):
            d.form('M-70 30 L-104 -4 L-60 6 L-66 -36 L-28 -6 L0 -54 L26 -6 L68 -38 L60 6 L104 -2 L70 30 Q0 54 -70 30 Z', '#fff3c9', 0, 3.5 / size)
            d.flat('M-40 28 L-52 8 L-20 14 L0 -18 L20 14 L52 6 L40 28 Q0 38 -40 28 Z', AMBER)
        d.save('unit/common/' + name)
