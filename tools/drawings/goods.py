"""Currencies and other goods."""
from brushes import *

SIZE = 72


class good(drawing):
    def __init__(self, name):
        super().__init__(SIZE, SIZE, center=True)
        self.name = name

    def __enter__(self):
        return self

    def __exit__(self, *_):
        self.save('common/' + self.name)


def coin(d, face, relief):
    d.form(circle(0, 0, 28), face, shade=7)
    d.line(circle(-1, 0, 19.5), darker(face), 3.5)
    relief(d, darker(darker(face)))
    d.glint(-15, -16, 7, 3.6, -45)


def gem(d, fill, r=28):
    """Seen from the front: a table, four facets, one of them in the light."""
    top, side, foot = -.62 * r, -.1 * r, .92 * r
    d.form(corners((-.6 * r, top), (.6 * r, top), (r, side), (0, foot), (-r, side)), fill, shade=0)
    shade, light = darker(fill), mixed(fill, WHITE, .45)
    d.flat(corners((.42 * r, side), (r - 2, side), (0, foot - 3)), shade)
    d.flat(corners((.6 * r, top), (r - 2, side), (.42 * r, side)), mixed(fill, shade, .5))
    d.flat(corners((-.42 * r, side), (-.6 * r + 1, top + 1), (-r + 3, side)), light)
    d.flat(corners((-.42 * r, side), (.42 * r, side), (.1 * r, top + 1), (-.2 * r, top + 1)), mixed(fill, WHITE, .25))
    d.line(corners((-.6 * r, top), (.6 * r, top), (r, side), (0, foot), (-r, side)))
    d.glint(-.52 * r, -.3 * r, 4.5, 2.6, -50, .95)


def key(d, fill):
    with d.group('rotate(40)'):
        d.form(box(1, 12, 15, 8.5, 2.5), fill, shade=3)
        d.form(box(1, 23, 11, 8.5, 2.5), fill, shade=3)
        d.form(box(-5.5, -4, 11, 38, 4), fill, shade=3)
        d.form(circle(0, -15, 16.5), fill, shade=6)
        d.form(circle(0, -15, 6), NIGHT, shade=0, ink=3.5)
        d.glint(-9, -22, 4.6, 2.6, -45)


def potion(d, liquid, scale=1, cork=WOOD):
    with d.group(f'scale({n(scale)})'):
        glass = 'M-8 -20 L-8 -10 Q-25 -2 -24 14 Q-22 30 0 30 Q22 30 24 14 Q25 -2 8 -10 L8 -20 Z'

        def fluid():
            d.flat('M-30 6 Q-14 0 0 6 Q14 12 30 4 L30 40 L-30 40 Z', liquid)
            d.flat('M12 8 Q22 8 30 4 L30 40 L4 40 Q18 26 12 8 Z', darker(liquid))
            d.flat(circle(-6, 17, 2.6) + circle(3, 22, 2) + circle(4, 12, 1.6), WHITE, .65)
        d.form(glass, mixed(liquid, WHITE, .8), shade=0, inner=fluid)
        d.form(box(-11, -31, 22, 12, 4), cork, shade=5)
        d.glint(-15, 5, 3, 7, 20, .9)


def mail(d):
    d.form(box(-29, -20, 58, 42, 8), PAPER, shade=7)
    d.line('M-26 17 L-8 0 M26 17 L8 0', PAPER_DARK, 4)
    d.form('M-27 -18 L27 -18 L5 5 Q0 9 -5 5 Z', '#fff8e6', shade=0)
    d.form(circle(0, 5, 8.5), CORAL, shade=3, ink=3.5)


def bag(d):
    d.limb('M-10 -22 Q0 -36 10 -22', WOOD, 4, 3.5)
    d.form('M-22 -8 Q-24 -26 0 -26 Q24 -26 22 -8 L25 22 Q25 30 17 30 L-17 30 Q-25 30 -25 22 Z', '#b0764b', shade=8)
    d.form('M-23 -12 Q-24 -26 0 -26 Q24 -26 23 -12 L22 -2 Q0 8 -22 -2 Z', WOOD, shade=8)
    d.form(box(-15, 8, 30, 16, 5), '#c48a5a', shade=5, ink=3.5)
    d.form(box(-6, -4, 12, 13, 3), AMBER, shade=3, ink=3.5)


def gear(d, fill):
    teeth = ' '.join(f'{n(r * math.sin(a))} {n(-r * math.cos(a))}' for i in range(8) for r, a in (
        (21, math.radians(i * 45 - 14)), (29, math.radians(i * 45 - 9)), (29, math.radians(i * 45 + 9)), (21, math.radians(i * 45 + 14))))
    d.form(f'M{teeth} Z', fill, shade=7)
    d.form(circle(0, 0, 10), NIGHT, shade=0)
    d.line('M-14 -9 A17 17 0 0 1 -3 -16.5', WHITE, 4, .7)


def lock(d, fill):
    d.limb('M-11 -4 L-11 -13 A11 11 0 0 1 11 -13 L11 -4', STEEL, 5)
    d.form(box(-21, -6, 42, 34, 9), fill, shade=8)
    d.flat(circle(0, 8, 5) + ' ' + box(-2.5, 9, 5, 11, 2.5), INK)
    d.glint(-14, 0, 3.2, 2.2, -30)


def food(d):
    with d.group('rotate(40)'):
        d.limb('M0 8 L0 25', PAPER, 7, 3.5)
        d.form(circle(-4.5, 27, 5.5) + circle(4.5, 27, 5.5), PAPER, shade=0, ink=7)
        d.flat(circle(-4.5, 27, 5.5) + circle(4.5, 27, 5.5) + box(-3.5, 12, 7, 14), PAPER)
        d.form('M0 16 Q-9 16 -14 6 Q-24 -10 -14 -24 Q-6 -34 6 -32 Q22 -28 21 -10 Q19 8 10 14 Q6 16 0 16 Z', '#d98545', shade=8)
        d.line('M-12 -8 Q-12 -18 -4 -23', '#f3b274', 5)


def energy(d):
    d.form('M7 -32 L-19 5 L-4 5 L-9 32 L19 -8 L3 -8 Z', '#ffd84d', shade=7)
    d.line('M0 -17 L-10 -2', WHITE, 3.6, .8)


def shiny_star(d, r=30, fill=AMBER):
    d.form(star(0, 1, r, .56), fill, shade=6, ink=4.5)
    d.glint(-r * .3, -r * .22, r * .15, r * .09, -50, .85)


def chest(d):
    d.form('M-28 -4 Q-28 -24 -14 -24 L14 -24 Q28 -24 28 -4 Z', '#b0764b', shade=7)
    d.form(box(-28, -4, 56, 29, 5), WOOD, shade=7)
    for x in (-19, 19):
        d.form(box(x - 4, -24 if abs(x) < 14 else -22, 8, 47, 2), AMBER, shade=3, ink=3.5)
    d.line('M-28 -3 L28 -3')
    d.form(box(-8, -10, 16, 17, 5), AMBER, shade=4, ink=3.5)
    d.flat(circle(0, -3, 2.6) + box(-1.3, -3, 2.6, 6), INK)


def hourglass(d):
    glass = 'M-15 -22 L15 -22 Q15 -7 3.5 0 Q15 7 15 22 L-15 22 Q-15 7 -3.5 0 Q-15 -7 -15 -22 Z'

    def sand():
        d.flat('M-20 -10 L20 -10 L0 2 Z ' + box(-1.5, 0, 3, 16) + ' M-20 24 Q0 2 20 24 Z', AMBER)
    d.form(glass, '#dff3f5', shade=0, inner=sand)
    for y in (-29, 21):
        d.form(box(-21, y, 42, 9, 4), WOOD, shade=8)


def scroll(d):
    d.form(box(-18, -22, 36, 44, 2), PAPER, shade=6)
    d.line('M-9 -9 L9 -9 M-9 0 L9 0 M-9 9 L3 9', '#b79f86', 3.5)
    for y in (-30, 20):
        d.form(box(-24, y, 48, 11, 5.5), PAPER_DARK, shade=8)


def heart(d):
    d.form('M0 27 Q-30 6 -28 -10 Q-25 -25 -12 -24 Q-4 -23 0 -14 Q4 -23 12 -24 Q25 -25 28 -10 Q30 6 0 27 Z', '#f0566b', shade=7)
    d.glint(-15, -12, 5.5, 3.4, -40)


def medal(d):
    d.form('M-16 -32 L-2 -32 L6 -4 L-6 -2 Z', SKY, shade=0)
    d.form('M16 -32 L2 -32 L-6 -4 L6 -2 Z', CORAL, shade=0)
    d.form(circle(0, 11, 19), AMBER, shade=6)
    d.flat(star(-1, 11, 11, .5), '#fff0b8')


def costume(d):
    """The hero's tunic and scarf on a hanger."""
    d.line('M0 -20 V-25 Q9 -27 7 -31 Q2 -34 -3 -30', INK, 4.5)
    d.form('M-10 -20 L-24 -14 L-33 3 L-21 10 L-17 4 V30 H17 V4 L21 10 L33 3 L24 -14 L10 -20 Z', TEAL, shade=7)
    d.line('M0 -6 V14', darker(TEAL), 3.5)
    d.form(box(-19, 11, 38, 8, 2), WOOD, shade=4, ink=3.5)
    d.form(box(-5, 9, 10, 12, 3), AMBER, shade=3, ink=3.5)
    d.form('M4 -12 L17 6 L7 9 L-2 -8 Z', CORAL, shade=4, ink=3.5)
    d.form('M-14 -20 Q0 -12 14 -20 L12 -9 Q0 -2 -12 -9 Z', CORAL, shade=5)


def draw():
    with good('costume') as d:
        costume(d)
    with good('gold') as d:
        coin(d, AMBER, lambda d, c: d.flat(star(-1, 0, 11.5, .52), c))
    with good('coin') as d:  # the run's coin, with a hole
        coin(d, '#d9a07a', lambda d, c: d.form(box(-7, -6, 12, 12, 2), NIGHT, shade=0, ink=3))
    with good('ruby') as d:
        gem(d, '#f0506e')
    with good('dia') as d:
        gem(d, '#58c7f0')
    with good('food') as d:
        food(d)
    with good('energy') as d:
        energy(d)
    with good('exp') as d:
        shiny_star(d, 29, '#8fe07a')
    with good('star') as d:
        shiny_star(d, 32)
    with good('star_off') as d:
        d.form(star(0, 1, 32, .56), '#5b4a63', shade=0, ink=4.5)
    with good('key') as d:
        key(d, AMBER)
    with good('mail') as d:
        mail(d)
    with good('bag') as d:
        bag(d)
    with good('gear') as d:
        gear(d, '#b9c5d6')
    with good('lock') as d:
        lock(d, AMBER)
    d.enlarged().save('stage/unlock')
    with good('chest') as d:
        chest(d)
    with good('hourglass') as d:
        hourglass(d)
    with good('scroll') as d:
        scroll(d)
    with good('heart') as d:
        heart(d)
    with good('medal') as d:
        medal(d)
    with good('potion') as d:
        potion(d, CORAL)
