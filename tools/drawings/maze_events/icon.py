"""The frame of the event tables' pictures, and the props that several of them use. A picture spans -34 to 34."""
from brushes import *

GOLD, CREAM, IRON, ROCK, FLAME, GAS, ROSE, LIGHT_WOOD = '#ffd978', '#fff6e2', '#8f9bb3', '#9a90b8', '#f5854a', '#9bd65a', '#f0566b', '#c98f56'
GLASS = '#cdeef5'


class icon(drawing):
    """Drawn at twice the size with finer ink, because cards show it large."""

    def __init__(self):
        super().__init__(144, 144, center=True)

    def form(self, path, fill, shade=5, ink=3, fall=0, inner=None):
        super().form(path, fill, shade, ink, fall, inner)

    def line(self, path, color=INK, width=3, alpha=1):
        super().line(path, color, width, alpha)

    def limb(self, path, fill, width=5, ink=3):
        super().limb(path, fill, width, ink)

    def at(self, x=0, y=0, size=1, turn=0):
        return self.group(f'translate({n(x)} {n(y)}) rotate({n(turn)}) scale({n(size)})')


def save(name, paint):
    d = icon()
    with d.group('scale(2)'):
        paint(d)
    d.save(name)


def sparkles(d, *places):
    for x, y, r in places:
        d.form(star(x, y, r, .38, 4), '#ffe06b', 0, 2)


def eyes(d, x, y, gap=5, color=INK, r=2.2):
    d.flat(oval(x - gap, y, r, r * 1.3) + oval(x + gap, y, r, r * 1.3), color)


def flame(d, x, y, size):
    """It stands on (x, y) and is 30 high at size 1."""
    with d.at(x, y, size):
        d.form('M0 0 Q-13 -1 -11 -12 Q-10 -17 -6 -20 L-4 -16 Q-4 -25 3 -31 Q3 -23 8 -19 Q13 -12 11 -7 Q9 0 0 0 Z', FLAME, 3, 3 / size)
        d.flat('M0 -3 Q-9 -6 1 -17 Q8 -6 0 -3 Z', '#ffe06b')


def cloud(d, x, y, size, fill):
    with d.at(x, y, size):
        d.form('M-18 12 Q-31 11 -29 -1 Q-27 -9 -18 -8 Q-16 -22 -2 -20 Q8 -26 15 -13 Q30 -14 30 0 Q30 12 18 12 Z', fill, 5, 3 / size)


def bolt(d, x, y, size=1):
    with d.at(x, y, size):
        d.form('M5 -18 L-11 3 H-2 L-5 19 L11 -5 H2 Z', '#ffd84d', 3, 2.6 / size)


def heart(d, x=0, y=0, size=1, fill=ROSE):
    with d.at(x, y, size):
        d.form('M0 27 Q-30 6 -28 -10 Q-25 -25 -12 -24 Q-4 -23 0 -14 Q4 -23 12 -24 Q25 -25 28 -10 Q30 6 0 27 Z', fill, 7, 3 / size)
        d.glint(-15, -12, 5.5, 3.4, -40)


def sword(d, x=0, y=0, size=1, turn=0, tip=-32):
    with d.at(x, y, size, turn):
        ink = 3 / size ** .5
        d.form(f'M-6 12 V{tip + 9} L0 {tip} L6 {tip + 9} V12 Z', STEEL, 6, ink)
        d.form(box(-3, 14, 6, 13, 2), WOOD, 0, ink)
        d.form(box(-13, 10, 26, 7, 3.5), AMBER, 3, ink)
        d.form(circle(0, 28, 4), AMBER, 0, ink)


def arrow(d, x=0, y=0, size=1, turn=0):
    with d.at(x, y, size, turn):
        d.limb('M0 -20 V28', LIGHT_WOOD, 2.5, 2.2)
        d.form('M0 -32 L7 -18 H-7 Z', STEEL, 4, 2.5)
        d.form('M0 15 L7 21 V31 L0 26 L-7 31 V21 Z', CORAL, 0, 2.5)


def bow(d):
    d.line('M-8 -29 V29', CREAM, 2)
    d.limb('M-8 -29 Q34 0 -8 29', WOOD, 5)


def wand(d, x=0, y=0, size=1, turn=30):
    with d.at(x, y, size, turn):
        d.limb('M0 -8 V30', WOOD, 4)
        d.form(star(0, -16, 17), AMBER)


def shield(d, fill, inner=None):
    d.form('M-24 -22 Q-10 -22 0 -29 Q10 -22 24 -22 Q27 16 0 30 Q-27 16 -24 -22 Z', fill, 7, inner=inner)


def coin(d, x, y, r=7):
    d.form(circle(x, y, r), '#dba07a', 2, 2.5)
    d.flat(box(x - r / 4, y - r / 4, r / 2, r / 2), INK)


def drop(d, x, y, size, fill):
    with d.at(x, y, size):
        d.form('M0 -30 Q22 -2 22 9 A22 21 0 0 1 -22 9 Q-22 -2 0 -30 Z', fill, 7, 2.8 / size)
        d.glint(-11, 8, 3.5, 7, 15)


def bell(d, x, y, size, turn, fill):
    with d.at(x, y, size, turn):
        d.limb(circle(0, -24, 4), fill, 2, 2.4)
        d.form(circle(0, 21, 6), darker(fill), 0)
        d.form('M-24 19 Q-24 12 -18 8 Q-20 -21 0 -21 Q20 -21 18 8 Q24 12 24 19 Z', fill, 7, 3 / size ** .5)
        d.glint(-10, -7, 2.5, 7, 12)


def boot(d, fill, x=0, y=0, size=1, turn=0):
    with d.at(x, y, size, turn):
        d.form('M-20 -22 H4 V0 Q28 4 27 20 H-22 Z', fill, 6)
        d.form(box(-24, 18, 54, 9, 4), darker(darker(fill)), 0)
        d.form(box(-24, -29, 32, 11, 5), PAPER, 4)
        d.line('M-4 -10 H4 M-4 -3 H4 M2 6 L8 1', CREAM, 2.5)


def purse(d):
    d.form('M-9 -14 L-15 -28 Q0 -22 15 -28 L9 -14 Q30 0 26 16 Q24 28 0 28 Q-24 28 -26 16 Q-30 0 -9 -14 Z', LIGHT_WOOD, 7)
    d.form(box(-12, -17, 24, 6, 3), CORAL, 0)


def drumstick(d, meat='#d98545'):
    with d.at(turn=40):
        d.limb('M0 8 V24 M-3 27 H3', PAPER, 7)
        d.form('M0 16 Q-9 16 -14 6 Q-22 -10 -13 -23 Q-6 -31 6 -29 Q21 -25 20 -9 Q18 8 10 14 Z', meat, 7)
        d.glint(-8, -15, 3, 6, 25, .5)
