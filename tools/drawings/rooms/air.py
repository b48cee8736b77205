"""What hangs in the air of the rooms in some moods. The game mixes it into the paintings when it reads them."""
from room_brushes import *

MIST, SUN = '#b4c8ff', '#ffd998'


def night(lamp, up):
    """Light around a pair of lamps, and fog: wisps over a soft bank at the far wall's foot, lit from the way ahead."""
    glow(360, 360, 150, MINT, .34, 165)
    glow(360, 445, 500, MIST, .44, 72)
    for x, y, half, thick, alpha in ((110, 419, 170, 15, .15), (400, 407, 120, 11, .12), (630, 425, 150, 14, .15), (300, 439, 260, 20, .18),
                                     (690, 457, 130, 13, .15), (30, 459, 140, 14, .15), (450, 469, 210, 16, .15)):
        flat(box(x - half, y - thick, 2 * half, 2 * thick, thick), MIST, alpha)
        flat(oval(x + half * .2, y - thick * .8, half * .3, thick * .9), MIST, alpha)
    for side in (-1, 1):
        glow(360 + side * lamp, up, 124, '#ffa04d', .5)


def sunbeams():
    """The first sun: a glow over the far wall, and beams from beyond the right one."""
    glow(360, 180, 290, '#ffb08a', .5, 120)
    for x, half, lean, alpha in ((480, 26, 250, .36), (564, 46, 300, .3), (670, 20, 330, .36), (742, 60, 400, .24)):
        path = corners([(x - half * .5, 50), (x + half * .5, 50), (x + half * 1.5 - lean, 640), (x - half * 1.5 - lean, 640)])
        wash(path, (0, SUN, 0), (.16, SUN, alpha), (1, SUN, 0))


def draw():
    night(128, 283)
    glow(456, 108, 74, '#fff3c9', .8)  # the moon
    save('background/air/night_halls')
    night(292, 200)
    save('background/air/night')
    sunbeams()
    save('background/air/dawn')
