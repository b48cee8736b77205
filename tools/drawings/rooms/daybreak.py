"""The end of chapter 2: the Dawn Lantern stands open in Mudgrum's cavern, and its light finds the crack in the roof."""
from .parts import *
from front import lantern

PINK, GOLD = '#f79ac0', '#ffe6a8'
CRACK = ((172, TOP - 40), (214, -250), (188, -196), (240, -118), (212, -60), (236, -14), (216, 16), (262, 36), (276, 62), (300, 72), (324, 56), (340, 28),
         (386, 12), (372, -30), (424, -74), (396, -140), (452, -214), (430, -262), (486, TOP - 40))
WAY = 'M360 838 C 150 800 -20 640 36 470 C 78 330 292 320 300 30'


def broken(points):
    """Rock breaks unevenly between the points."""
    path = []
    for (x0, y0), (x1, y1) in zip(points, points[1:]):
        path += [(x0, y0)] + [(x0 + (x1 - x0) * k + between(-8, 8), y0 + (y1 - y0) * k + between(-5, 5)) for k in (.3, .68)]
    return corners(path + [points[-1]])


def sky():
    """The first morning, seen through the roof."""
    edge = broken(CRACK)
    for width, alpha in ((44, .16), (18, .3)):
        line(edge, '#ffb8c8', width, alpha)
    with inside(edge):
        wash(box(LEFT, TOP, WIDTH, 400), (0, '#7f9fe8', 1), (.36, '#d490cc', 1), (.76, '#ff8fae', 1), (1, '#ffd9a0', 1))
        for x, y, size, color in ((250, -232, .9, '#c8b4f0'), (390, -170, 1.1, '#f0b4d4'), (262, -96, .9, '#ffc0cc'), (360, -34, 1, '#ffd0c0')):
            cloud(x, y, size, color, .9)
        for x, y, size in ((326, -226, 1), (350, -244, .7), (304, -250, .6)):
            line(f'M{x - 13 * size} {y - 5 * size} Q{x - 6 * size} {y - 9 * size} {x} {y} Q{x + 6 * size} {y - 9 * size} {x + 13 * size} {y - 5 * size}',
                 '#6a5a98', 3 * size)
        line(edge, '#8a5f90', 14)  # the roof's thickness
    line(edge, '#ffd8d0', 3, .6)


def shafts():
    """What falls back in."""
    wash(box(LEFT, TOP, WIDTH, 1100), (0, PINK, .1), (.3, PINK, .26), (.6, '#ffb08a', .15), (1, '#ffb08a', 0))
    for top, foot, half, color, alpha in ((236, 20, 64, GOLD, .38), (272, 214, 58, '#ffb4c4', .42), (306, 384, 66, GOLD, .42), (332, 540, 60, '#ffb4c4', .4),
                                          (356, 720, 60, GOLD, .34)):
        wash(corners([(top - 17, 20), (top + 17, 20), (foot + half, 800), (foot - half, 800)]),
             (0, color, 0), (.1, color, alpha), (.6, color, alpha * .55), (1, color, 0))
    glow(300, 40, 290, '#ff9fb8', .7, 170)
    glow(300, 50, 130, GOLD, .8, 70)
    glow(330, 780, 380, GOLD, .5, 80)


def way_up():
    for width, alpha in ((54, .13), (32, .22), (16, .45), (6, .95)):
        light = gradient('linear', 'gradientUnits="userSpaceOnUse" x1="0" x2="0" y1="40" y2="260"', ((0, '#fff3c4', 0), (1, '#fff3c4', 1)))
        line(WAY, light, width, alpha)
    for x, y, r in ((236, 786, 13), (96, 690, 18), (20, 560, 12), (52, 420, 20), (140, 330, 13), (232, 250, 18), (292, 150, 12), (134, 742, 9), (44, 500, 8),
                    (190, 306, 8), (262, 196, 9)):
        flat(star(x, y, r, .24), WHITE)


def draw():
    rng.seed(7)
    sky()
    shafts()
    way_up()
    flat(oval(364, 893, 74, 11), DEEP, .4)
    lantern(360, 838, 2.2, ink=5)
    save('background/ch_2/daybreak')
