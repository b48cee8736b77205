"""Small drawings of the battle screen: hit marks, the parts of boss skills, and the HUD's signs."""
import math

from brushes import *


def impact():
    d = drawing(100, 100, True)
    d.form(star(0, 0, 45, .42, 8, 11), '#fff3c9', 0, 3.5)
    d.flat(star(0, 0, 23, .45, 8, 11), AMBER)
    return d


def claw():
    d = drawing(130, 130, True)
    with d.group('rotate(32)'):
        for x, half in ((-26, 42), (0, 58), (26, 42)):
            d.form(f'M{x} {-half} Q{x + 17} 0 {x} {half} Q{x - 5} 0 {x} {-half} Z', WHITE, 0, 3.5)
    return d


def sparkle():
    d = drawing(40, 40, True)
    d.flat(star(0, 0, 19, .3, 4), WHITE)
    return d


def plus():
    d = drawing(40, 40, True)
    d.form('M-5 -15 H5 V-5 H15 V5 H5 V15 H-5 V5 H-15 V-5 H-5 Z', '#8ff09c', 0, 3)
    return d


def rays():
    d = drawing(240, 240, True)
    with d.inside(box(-120, -120, 240, 240)):
        d.flat(star(0, 0, 150, .42, 9), WHITE)
    return d


def ring():
    d = drawing(200, 200, True)
    d.line(circle(0, 0, 92), WHITE, 7)
    return d


def bolt():
    d = drawing(50, 90, True)
    d.form('M8 -40 L-18 6 H-2 L-8 40 L18 -10 H2 Z', '#ffe06b', 0, 3.5)
    return d


def boulder():
    d = drawing(150, 140, True)
    d.form('M-64 14 L-50 -36 L-10 -62 L42 -50 L68 -2 L50 48 L-2 62 L-46 48 Z', '#7f8fb4', 22,
           inner=lambda: d.line('M-50 -36 L-12 -16 L42 -50 M-12 -16 L-2 22 L-46 48', darker('#7f8fb4'), 3))
    d.form('M8 -56 L20 -68 L32 -52 Z', MINT, 0, 3)
    return d


def fireball():
    d = drawing(130, 190, True)
    d.form('M0 84 Q-58 80 -56 24 Q-56 -8 -38 -44 Q-30 -20 -20 -20 Q-22 -58 4 -88 Q4 -48 24 -28 Q34 -34 38 -52 '
           'Q58 -14 56 24 Q58 80 0 84 Z', '#f5854a', 10)
    d.flat('M0 72 Q-40 68 -38 28 Q-34 4 -14 2 Q-8 -16 2 -34 Q10 -4 30 4 Q52 66 0 72 Z', '#ffd264')
    d.flat(circle(0, 42, 22), '#fff6d8')
    return d


def hand():
    d = drawing(90, 72, True)
    with d.group('translate(6 1) rotate(-28)'):
        d.form('M-15 6 V-23 Q-9 -32 -3 -23 V-7 Q2 -13 7 -5 Q12 -10 16 -2 Q23 -6 24 3 Q25 16 18 26 H-7 Q-14 18 -26 8 '
               'Q-25 -3 -15 6 Z', WHITE, 4, 3.5)
        d.line('M-3 -7 V3 M7 -5 V4 M16 -2 V5', INK, 3)
    d.line('M-28 -12 l-9 1 M-25 -22 l-7 -5', WHITE, 4)
    return d


def arrow():
    d = drawing(56, 56, True)
    d.form('M0 -24 L23 2 H10 V20 H-10 V2 H-23 Z', WHITE, 0)
    return d


def vignette():
    """White at the edges and clear inside; stretched over a screen and tinted."""
    d, depth = drawing(260, 260), 120
    for inset in range(0, depth, 2):
        alpha = math.pow(1 - inset / depth, 2.2)
        d.flat(box(inset, inset, 260 - 2 * inset, 260 - 2 * inset) +
               f' M{inset + 2} {inset + 2} v{256 - 2 * inset} h{256 - 2 * inset} v{2 * inset - 256} Z', WHITE, min(alpha, .99))
    return d


def draw():
    for each in (impact, claw, sparkle, plus, rays, ring, bolt, boulder, fireball, hand, arrow):
        each().save('battle/' + each.__name__)
    vignette().save('battle/vignette', '124 124 124 124')
