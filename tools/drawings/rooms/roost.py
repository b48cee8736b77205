"""Chapter 3, the Windy Roost: ledges above a sea of clouds, with a storm coming."""
from .parts import *

CLIFF, GRASS, SUN = '#6a7498', '#6f9a84', '#ffe2a8'


def cloud_bank(y, radius, color, rim):
    x = LEFT - between(0, radius)
    puffs = ''
    while x < RIGHT + radius:
        r = radius * between(.7, 1.3)
        puffs += oval(round(x), round(y + between(-.3, .3) * radius), round(r * 1.5), round(r))
        x += r * 1.7
    with at(0, 5 if y < 200 else -4):
        flat(puffs, rim)
    flat(puffs, color)


def storm_sky(peaks):
    fill('#2c3560')
    wash(box(LEFT, 0, WIDTH, 450), (0, '#46588c', 1), (.42, '#84a4bc', 1), (.7, '#f4dcb0', 1), (1, '#ffd0a0', 1))
    glow(400, 300, 260, '#fff6d8', .8, 170)
    flat(oval(410, 292, 30, 30), '#fff8e4')
    for x, half, top, color in peaks:
        peak(x, 420, half, top, color, '#eef0f4')
    for y, radius, color in ((392, 20, '#e8d8d0'), (420, 26, '#c4c4d8'), (458, 32, '#9aa6c8')):
        cloud_bank(y, radius, color, lighter(color, .55))


def storm_clouds(lowest):
    for i, color in enumerate(('#66769f', '#4f5c8c', '#3d4676', '#2f3662', '#262a54', '#1f2148')):
        y = lowest - i * (46 + i * 7)
        cloud_bank(y, 34 + i * 8, color, mixed(color, SUN, .3 - i * .05))
        flat(box(LEFT, TOP, WIDTH, max(0, y - TOP)), color)


def cliff(side, lights):
    """A crag of leaning facets, with grassy ledges."""
    ridge = [(360 + side * u, v) for u, v in ((520, -90), (440, -60), (392, 30), (330, 44), (296, 128), (226, 140), (218, 240),
                                              (196, 300), (200, 372), (188, 440))]
    wall = corners(ridge + [seen(side * 190, 0, .36)])
    line(open_line(ridge), mixed(CLIFF, SUN, .55), 16)
    soft(wall, '#4a527f', 8)
    with inside(wall):
        for row in range(11):
            for column in range(6):
                u, v = 360 + side * (200 + column * 62 + between(-14, 14)), -70 + row * 68 + between(-20, 20)
                w, h = between(34, 50), between(50, 78)
                color = lit(mixed(CLIFF, '#3d4470', column * .11 + (side > 0) * .14 + between(0, .25)), u, v, lights)
                top, foot = (u + between(-12, 12), v - h), (u + between(-10, 10), v + h)
                soft(corners([top, (u + w, v - h * .5), (u + w * .8, v + h), (u - w * .9, v + h), (u - w, v - h * .4)]), color, 4)
                flat(corners([top, (u + w, v - h * .5), (u + w * .8, v + h), foot]), darker(color))
                line(open_line([(u - w, v - h * .4), top]), GRASS if rng.random() < .3 else lighter(color, .18), 4)
    for u, v, rx in ((262, 134, 40), (362, 36, 36)):
        foliage(360 + side * u, v, rx, 7, ('#3f6468', '#557f74', GRASS), .5)


def foreground():
    dusk_below(640)
    for x, y, size in ((10, 760, 2), (716, 750, 1.8), (-100, 720, 2.6), (830, 716, 2.5)):
        for u in (-30, 0, 34):
            with at(x + u * size * .7, y - 26 * size + abs(u) * .5, 1, 18):
                grass(0, 0, size, '#35585f')
        rock(x, y, size, '#353c68')


def ledge():
    rng.seed(3)
    lights = [(380, 450, 330, 150, SUN, .7), (360, 620, 400, 170, SUN, .45), (68, 222, 120, 140, FLAME, .45), (652, 222, 120, 140, FLAME, .45)]
    storm_sky(((220, 110, 240, '#a4aec8'), (520, 120, 220, '#9aa4c4'), (340, 74, 270, '#7f8cb4')))
    storm_clouds(96)
    for i in range(13, -1, -1):  # a rope bridge to the next peak
        z = 1 + i * .13
        soft(corners([seen(-56, 0, z), seen(56, 0, z), seen(56, 0, z + .085), seen(-56, 0, z + .085)]), mixed('#8a6450', '#e0c0a8', i / 18 + i % 2 * .1), 2)
    for side in SIDES:
        line(open_line(seen(side * 60, 62 - 30 * math.sin(math.pi * i / 13), 1 + i * .13) for i in range(14)), '#6b4a4a', 3)
        for i in range(0, 14, 2):
            z = 1 + i * .13
            line(corners([seen(side * 58, 0, z), seen(side * 60, 62 - 30 * math.sin(math.pi * i / 13), z)]), '#6b4a4a', 2 / z)
    flagstones('#737c9c', '#39426a', lights, .99)
    for side in SIDES:
        form(box(360 + side * 62 - 6, 364, 12, 84, 4), '#7d5a48', 4, 0)
        cliff(side, lights)
        framed_door(side, '#8a6450')
        lantern(360 + side * 292, 216, 1)
        rock(360 + side * 160, 456, 1.1, CLIFF)
    pennants(134, 170, 586, 164, 38)
    nest(202, 430, .8)
    nest(618, 130, .95, 3)
    with at(104, 134, 1, 16):
        pine(0, 0, 150, '#35585f')
    for x, y, size in ((250, 520, .7), (470, 470, .6), (560, 600, 1), (300, 680, 1.1), (120, 610, 1), (440, 560, .7)):
        with at(x, y, 1, 14):
            grass(0, 0, size, GRASS)
    for x, y, turn in ((200, 640, 70), (520, 540, -80), (430, 690, 100)):
        leaf(x, y, 1.5, turn, '#e4e8f0')
    foreground()


def boulders():
    """A slide has taken the bridge's head, and something nests on it."""
    for x, y, size in ((356, 396, 2.6), (296, 446, 2), (424, 448, 2.1), (358, 462, 1.5)):
        rock(x, y, size, mixed(CLIFF, SUN, between(.05, .2)))
    nest(356, 324, 1.15, 3)
    for x in (268, 400, 456):
        grass(x, 462, .8, GRASS)


def summit():
    """Squallmaw's peak, in the eye of the storm."""
    rng.seed(8)
    lights = [(360, 450, 420, 150, SUN, .6), (360, 640, 420, 160, '#cfe8ff', .45)]
    storm_sky(((-30, 150, 230, '#8f9cc0'), (110, 110, 290, '#a4aec8'), (640, 130, 260, '#9aa4c4'), (800, 130, 220, '#8f9cc0')))
    for i, color in enumerate(('#8494b8', '#66769f', '#4f5c8c', '#3d4676', '#2f3662', '#262a54', '#1f2148')):
        rx, ry = 250 + i * 62, 220 + i * 70
        if i == 3:  # the bolts come from behind this cloud
            for x, flip in ((70, False), (660, True)):
                glow(x, 160, 110, '#cfe8ff', .5)
                with at(x, -20, 1.2, flip=flip):
                    flat('M10 0 L-18 84 L2 80 L-24 170 L-8 166 L-26 270 L16 142 L0 146 L26 62 L6 66 L26 0 Z', '#f4faff')
        ring = ''.join(oval(round(360 + rx * math.cos(w)), round(300 - ry * math.sin(w) + between(-9, 9)), 52 + i * 9, 38 + i * 7)
                       for w in (.22 + (math.pi - .44) * k / 17 for k in range(18)))
        with at(0, 6):
            flat(ring, mixed(color, SUN, .4 - i * .05))
        flat(ring, color)
    flagstones('#737c9c', '#39426a', lights, .99)
    floor_ring(640, 330, '#cfe8ff', .3, 6)
    for side in SIDES:
        for u, y, size in ((230, 456, .75), (326, 520, 1.15), (450, 600, 1.6)):
            with at(360 + side * u, y, size, side * 4):
                form('M-26 0 L-22 -130 L0 -156 L22 -138 L28 0 Z', CLIFF, 14, 0)
                line('M-4 -112 q12 8 0 16 q-12 8 0 16 M-4 -62 v16', '#bff0ff', 3.5)
            rock(360 + side * (u - 20), y + 8, size * .9, '#5a648c')
        pennants(360 + side * 326, 372, 360 + side * 500, 340, 22)
        nest(360 + side * 290, 700, 1.1, 2 + (side > 0))
    foreground()
    for side in SIDES:
        brazier(360 + side * 230, 800, .9)


def draw():
    for each in (ledge, summit):
        each()
        save('background/ch_3/' + each.__name__)
    save_ends('ch_3', '#8f98b8', '#7fc0ff', boulders)
