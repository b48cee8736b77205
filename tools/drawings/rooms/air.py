"""What hangs in the air of the rooms in some moods. The game mixes it into the paintings when it reads them."""
from .parts import *

MIST, SUN, WISP = '#b4c8ff', '#ffd998', '#9dffc4'


def night():
    """Fog: a soft bank at the far wall's foot, lit from the way ahead, and banks along the floor."""
    glow(360, 360, 150, MINT, .34, 165)
    glow(360, 445, 330, MINT, .5, 66)
    for across, depth, half, thick, alpha in ((-95, 1, 85, 13, .3), (60, .98, 110, 12, .26), (-30, .92, 140, 15, .26), (100, .84, 80, 14, .24),
                                              (-105, .76, 75, 15, .24), (30, .69, 95, 13, .18), (120, .6, 66, 14, .2), (-125, .53, 62, 14, .18)):
        x, y = seen(across, 0, depth)
        half, thick = half / depth, thick / depth ** .5
        fog = gradient('linear', '', ((0, MIST, 0), (.3, MIST, 1), (.7, MIST, 1), (1, MIST, 0)))
        flat(box(x - half, y - 2 * thick, 2 * half, 2 * thick, thick), fog, alpha)
        flat(oval(x + half * .15, y - 1.8 * thick, half * .42, thick * .8), fog, alpha)


def sunbeams():
    """The first sun: the night sky pales, the far wall glows, and beams fall from beyond the right one."""
    wash(box(LEFT, TOP, WIDTH, 620), (0, '#8080ff', .36), (.5, '#e890c0', .22), (1, '#ffb08a', 0))
    glow(360, 180, 290, '#ffb08a', .5, 120)
    for x, half, lean, alpha in ((480, 26, .42, .36), (564, 46, .51, .3), (670, 20, .56, .36), (742, 60, .68, .24)):
        top, foot = x + lean * 290, x - lean * 590
        path = corners([(top, -240), (top + half * .3, -240), (foot + half * 1.5, 640), (foot - half * 1.5, 640)])
        wash(path, (0, SUN, 0), (.42, SUN, alpha), (1, SUN, 0))


def wisps():
    """The light of will-o'-the-wisps. They stand in background/common/wisps.xml, at the same places."""
    glow(360, 420, 520, WISP, .3, 110)
    for x, y, size in ((104, 596, 1.35), (618, 566, 1.1), (162, 352, .5), (558, 392, .55), (152, 236, .62), (572, 208, .78),
                       (-74, 330, 1), (800, 300, 1.1)):
        glow(x, y - 10 * size, 135 * size, WISP, .6)
    for x, y, size in ((104, 668, 1.35), (618, 626, 1.1)):
        glow(x, y, 95 * size, WISP, .5, 24 * size)  # on the floor below them


def wisp():
    """A flame without a lamp, with a wavering tail. It floats around the centre of its frame."""
    flat('M-24 4 C-24 -20 -2 -24 -6 -46 C-8 -62 11 -66 7 -86 C27 -68 19 -52 17 -42 C16 -27 26 -20 25 4 C24 34 -23 34 -24 4 Z', '#5fdcb0', .75)
    flat('M-18 6 C-18 -13 1 -18 0 -38 C0 -48 8 -52 8 -61 C17 -49 13 -42 13 -34 C13 -21 20 -14 19 6 C18 28 -17 28 -18 6 Z', '#a8ffd0')
    flat('M-11 8 C-11 -6 2 -10 4 -27 C13 -13 14 -5 13 8 C12 21 -10 21 -11 8 Z', '#fbfff0')
    for x, y, r in ((-15, -38, 2.6), (19, -62, 2.2), (-3, -92, 1.8)):
        flat(oval(x, y, r, r), '#a8ffd0')


def draw():
    for name, paint in (('night', night), ('dawn', sunbeams), ('wisps', wisps), ('lamps', lambda: lamplight(292, 200))):
        paint()
        save('background/air/' + name)
    wisp()
    save('background/common/wisp', -40, -100, 80, 200)
