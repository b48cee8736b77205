"""What hangs in the air of the rooms in some moods. The game mixes it into the paintings when it reads them."""
from room_brushes import *

MIST, SUN, WISP = '#b4c8ff', '#ffd998', '#9dffc4'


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


def wisps():
    """Will-o'-the-wisps: flames without a lamp, each with a wavering tail and its light on what is near."""
    glow(360, 420, 520, WISP, .3, 110)
    for x, y, size, lean in ((118, 204, .95, 1), (598, 168, .75, -1), (166, 352, .5, -1), (560, 384, .55, 1), (104, 588, 1.35, 1),
                             (606, 552, 1.1, -1), (-70, 330, 1, 1), (800, 300, 1.1, -1)):
        glow(x, y, 130 * size, WISP, .55)
        with at(x, y, size, flip=lean < 0):
            flat('M-13 2 C-13 -12 2 -14 -2 -30 C-4 -40 8 -44 6 -58 C16 -46 10 -36 10 -28 C10 -16 15 -10 14 2 C13 18 -12 18 -13 2 Z', WISP, .8)
            flat('M-8 3 C-8 -6 2 -8 2 -20 C9 -10 10 -4 9 3 C8 12 -7 12 -8 3 Z', '#f4ffe6')


def draw():
    night(128, 283)
    glow(456, 108, 74, '#fff3c9', .8)  # the moon
    save('background/air/night_halls')
    night(292, 200)
    save('background/air/night')
    sunbeams()
    save('background/air/dawn')
    wisps()
    save('background/air/wisps')
