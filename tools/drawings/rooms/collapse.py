"""The end of chapter 1: the Dawn Lantern rolls away from Lord Gloam, and the floor of his hall gives way under it."""
from .parts import *
from front import lantern

GOLD, EMBER = '#ffd98a', '#ff8a3c'
RIM = ((-218, 5), (-195, -31), (-135, -44), (-109, -73), (-39, -65), (8, -86), (75, -68), (125, -70), (153, -39), (208, -29), (224, 10), (182, 34), (166, 60),
       (96, 65), (52, 88), (-21, 73), (-81, 83), (-127, 57), (-185, 47))
CRACKS = (((-195, -5), (-255, -23), (-281, -8), (-341, -26)), ((-143, 44), (-195, 75), (-192, 96), (-268, 125)), ((-26, 70), (-44, 114), (-18, 130), (-34, 172)),
          ((117, 57), (172, 91), (208, 88), (260, 135)), ((208, 5), (265, 18), (294, 3), (348, 18)), ((143, -52), (182, -81), (229, -78), (255, -104)),
          ((0, -73), (16, -109), (-8, -125), (5, -151)), ((-117, -57), (-161, -83), (-182, -81), (-224, -109)))


def cracks():
    glow(0, 0, 380, EMBER, .4, 170)
    for grow, color in ((7, '#180f2c'), (2.5, GOLD)):
        for (x0, y0), (x1, y1), (x2, y2), (x3, y3) in CRACKS:  # from the middle, narrowing towards the end
            flat(corners([(0, 0), (x0 * .5 + y0 * .2, y0 * .5 - grow), (x0, y0 - grow), (x1, y1 - grow * .8), (x2, y2 - grow * .5), (x3, y3),
                          (x2, y2 + grow * .5), (x1, y1 + grow * .8), (x0, y0 + grow), (x0 * .5 + y0 * .2, y0 * .5 + grow)]), color)
    save('background/ch_1/cracks', -390, -190, 780, 380)


def hole():
    """Seen from in front, so the far side shows how thick the floor is. Its light comes from far below."""
    rim = corners(RIM)
    glow(0, 0, 380, GOLD, .45, 170)
    soft(rim, '#4a1f3d', 20)  # the carpet's torn edge
    line(rim, '#a3475f', 6)
    with inside(rim):
        wash(box(-234, -91, 468, 182), (0, '#4c4179', 1), (.5, '#a5708a', 1), (1, '#ffb35a', 1))
        for y, start in ((-55, -208), (-26, -180), (3, -214)):  # the floor's stones, broken through
            line(f'M-234 {y} H234', '#33285c', 5, .75)
            for x in range(start, 234, 60):
                line(f'M{x} {y} v-26', '#33285c', 5, .75)
        flat(corners([(x * .94, y + 65) for x, y in RIM]), '#ff9a4a')
        glow(0, 65, 260, GOLD, 1, 99)
        glow(0, 70, 195, '#fffdf0', 1, 73)
    save('background/ch_1/hole', -390, -190, 780, 380)


def shaft():
    """The light that shines up out of the hole."""
    flat('M-200 20 L-300 -640 H300 L200 20 Q0 130 -200 20 Z', gradient('linear', 'x2="0" y2="1"', ((.1, '#ffb35a', 0), (.84, '#ffb35a', .34), (.92, GOLD, .2), (1, GOLD, 0))))
    for foot, top, half, alpha in ((-158, -246, 18, .3), (-96, -146, 30, .42), (-22, -30, 20, .5), (46, 70, 34, .4), (118, 184, 22, .36), (172, 280, 12, .26)):
        wash(corners([(top - half * 1.5, -640), (top + half * 1.5, -640), (foot + half * .8, 60), (foot - half * .8, 60)]),
             (.1, '#ffe6a8', 0), (.84, '#fff3c4', alpha), (1, '#fff3c4', 0))
    save('background/ch_1/shaft', -340, -640, 680, 750)


def draw():
    lantern(0, 0, 2.17, ink=5)
    save('background/ch_1/lantern', -330, -330, 660, 660)
    cracks()
    hole()
    shaft()
