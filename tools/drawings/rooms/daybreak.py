"""The end of chapter 2: the Dawn Lantern stands open in Mudgrum's cavern, and its light finds the crack in the roof."""
from .parts import *
from front import lantern

PINK, GOLD = '#f79ac0', '#ffe6a8'
CRACK = ((160, TOP), (206, -262), (184, -214), (240, -150), (206, -108), (248, -56), (196, -24), (226, 2), (212, 20), (262, 34), (276, 62), (300, 72),
         (324, 56), (338, 30), (392, 14), (376, -10), (420, -36), (384, -72), (432, -108), (412, -176), (466, -236), (452, -276), (500, TOP))
WAY = 'M360 838 C 150 800 -20 640 36 470 C 78 330 292 320 300 30'


def sky():
    """The first morning, seen through the roof."""
    for width, alpha in ((44, .16), (18, .3)):
        line(corners(CRACK), '#ffb8c8', width, alpha)
    with inside(corners(CRACK)):
        wash(box(LEFT, TOP, WIDTH, 400), (0, '#7f8fe0', 1), (.4, '#e08ac0', 1), (.76, '#ff8fae', 1), (1, '#ffd9a0', 1))
        for x, y, half in ((290, 4, 90), (330, -50, 120), (250, -110, 120), (350, -190, 120), (250, -260, 110)):
            soft(f'M{x - half} {y} Q{x} {y - 13} {x + half} {y + 4} Q{x} {y + 4} {x - half} {y} Z', '#ffd6dc', 5)
    line(corners(CRACK), '#ffd8d0', 3, .6)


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
    lantern(360, 838, 2.2)
    save('background/ch_2/daybreak')
