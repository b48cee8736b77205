"""The lake of the Glimmer Caves. Somebody lives in the largest of its mushrooms, and has left a rod in the boat."""
from .caves import MINT, ROCK, ROSE, VIOLET, stalactite
from .parts import *

STALK, PALE, BOAT_LAMP = '#426492', '#b9bede', (241, 374, .4)
PANES = (317, 403)  # the arch of the stairs covers them whole
TOADSTOOLS = ((104, 566, .8, MINT), (640, 590, .9, ROSE))
NEAR = ((14, 752, 2, ROSE), (-96, 740, 2.3, VIOLET), (712, 764, 1.8, VIOLET), (812, 740, 2.4, ROSE))
INNER = ((300, TOP - 10), (262, -120), (254, 0), (262, 110), (254, 210), (238, 320), (216, 420), (204, 451))
OUTER = ((560, TOP - 10), (452, -120), (432, 0), (436, 110), (446, 210), (470, 320), (520, 480), (560, 732))


def mushroom(x, y, tall, rx, color, light):
    """Seen from below: the gills glow around its stalk."""
    top, tilt, half = y - tall, rx * .17, rx * .15
    glow(x, top + 4, rx * 1.7, light, .45)
    flat(oval(x, top, rx, tilt), mixed(light, color, .3))
    for i in range(18):
        w = math.pi * i / 9
        line(f'M{x} {top} L{x + rx * .94 * math.cos(w)} {top + tilt * .9 * math.sin(w)}', light, max(1, rx * .02), .8)
    form(f'M{x - half * 1.8} {y} Q{x - half * .8} {y - tall * .35} {x - half} {top} H{x + half} '
         f'Q{x + half * .8} {y - tall * .35} {x + half * 1.8} {y} Z', mixed(color, light, .28), half * .6, 0)
    form(f'M{x - rx} {top} C{x - rx} {top - rx * .7} {x - rx * .5} {top - rx * .86} {x} {top - rx * .86} C{x + rx * .5} {top - rx * .86} '
         f'{x + rx} {top - rx * .7} {x + rx} {top} C{x + rx * .6} {top - tilt * 1.3} {x - rx * .6} {top - tilt * 1.3} {x - rx} {top} Z',
         color, rx * .2, 0,
         lambda: [flat(oval(x + u * rx, top - v * rx, r * rx, r * rx * .7), lighter(color, .4))
                  for u, v, r in ((-.62, .36, .1), (-.3, .6, .13), (.08, .38, .09), (.3, .68, .09), (.6, .42, .11))])
    for i in range(9):  # its light on the water
        k = i / 9
        line(f'M{x - rx * (1 - k) * between(.3, .9)} {y + 6 + i * rx * .17} h{rx * (1 - k) * between(.8, 1.5)}', light, 1.5 + 2 * k, .5 - .4 * k)


def distance():
    fill('#1f2550')
    wash(box(LEFT, -160, WIDTH, 470), (0, '#1f2550', 1), (.45, '#315488', 1), (.8, '#5a9fb8', 1), (1, '#b4ecdc', 1))
    for color, low, rise in (('#4583a4', 236, 34), ('#356590', 214, 60)):
        flat(corners([(LEFT, 304)] + [(x, low + rise * math.cos(x / 47) + between(-9, 9)) for x in range(LEFT, RIGHT + 30, 26)]
                     + [(RIGHT, 304)]), color, .45)
    wash(box(LEFT, 302, WIDTH, 150), (0, '#c4f4e4', 1), (.1, '#79c4c8', 1), (.45, '#3c80a4', 1), (1, '#28508a', 1))
    for each in ((46, 306, 170, 50, '#4a6cac', '#b8c8ff'), (168, 304, 58, 22, '#4a90ac', '#a8f0e0'), (214, 304, 104, 32, '#5a78b8', '#b8c8ff'),
                 (482, 304, 88, 28, '#5a78b8', '#b8c8ff'), (592, 304, 60, 24, '#4a90ac', '#a8f0e0'), (640, 306, 150, 50, '#4a90ac', '#a8f0e0')):
        mushroom(*each)
    glow(360, 400, 250, ROSE, .75, 70)
    for _ in range(80):
        y = 306 + 140 * between(0, 1) ** 1.5
        k = (y - 290) / 150
        line(f'M{between(110, 590)} {y} h{between(12, 50) * k}', rng.choice((WHITE, '#a8f0e0', '#ffc4d8')), 1 + 2 * k, .5)


def rowing_boat(x, y, size):
    with at(x, y, size):
        flat(oval(2, 12, 74, 9), '#1f3a68', .6)
        flat('M-62 -20 Q0 -2 62 -26 L54 -14 Q0 4 -54 -8 Z', '#4a3448')
        line('M-30 -8 L-74 -78', '#d9b07a', 3.4)
        line('M-74 -78 Q-92 -40 -90 8', '#eef4ff', 1.4, .8)
        flat(oval(-90, 9, 5, 5), '#e8604c')
        form('M-62 -20 Q0 2 62 -26 Q56 2 34 12 H-36 Q-56 4 -62 -20 Z', '#96604f', 14, 0, lambda: line('M-58 -6 Q0 14 58 -10', '#6b4450', 3))
        line('M-62 -20 Q0 2 62 -26', '#c8906a', 5)
        line('M52 -18 V-66 Q52 -74 62 -72', IRON, 4)


def round_window(x, y, r):
    glow(x, y, r * 3.4, FLAME, .6)
    flat(oval(x, y, r * 1.36, r * 1.42), '#6a4a64')
    flat(oval(x, y, r, r * 1.06), '#ffe2a4')
    line(f'M{x - r} {y} H{x + r} M{x} {y - r} V{y + r}', '#8a5a64', r * .16)


def lights_of_the_house():
    for x in PANES:
        round_window(x, 208, 12)
    lantern(360, 208, .5)
    glow(468, -62, 90, FLAME, .5)
    flat(arch(468, -36, 20, -94), '#ffe2a4')
    line('M468 -94 V-36 M448 -64 H488', '#8a5a64', 4)


def washing(x0, y0, x1, y1):
    """A line of it, from the house to the shore."""
    def point(k): return x0 + (x1 - x0) * k, y0 + (y1 - y0) * k + 56 * k * (1 - k)
    line(open_line(point(i / 12) for i in range(13)), '#4a4468', 1.8)
    for k, color, path in ((.14, '#e9c583', 'M-5 0 H5 V13 Q5 17 12 17 V23 H0 Q-5 23 -5 17 Z'),
                           (.28, '#e9c583', 'M-5 0 H5 V13 Q5 17 12 17 V23 H0 Q-5 23 -5 17 Z'),
                           (.52, '#f4ecec', 'M-15 0 H15 L22 17 L14 20 L11 13 V30 L14 54 H4 L0 34 L-4 54 H-14 L-11 30 V13 L-14 20 L-22 17 Z'),
                           (.8, '#4fa39c', 'M-12 0 H12 V22 H-12 Z')):
        with at(*point(k), 1, 4):
            form(path, color, 4, 0, lambda: line('M-24 8 H24 M-24 17 H24 M-24 26 H24 M-24 35 H24 M-24 44 H24', '#e0788c', 3.4) if k == .52 else None)


def house():
    """Its stalk stands at the far end of the floor, and the way ahead leads through it."""
    cap, gills = '#bc5a8c', '#ffc6d2'
    glow(360, 150, 420, '#ffa8c4', .6, 230)
    for i in range(72):
        w0, w1 = math.pi * i / 36, math.pi * (i + 1) / 36
        flat(corners([(360, 104)] + [(360 + 306 * math.cos(w), 104 + 50 * math.sin(w)) for w in (w0, w1)]), mixed(gills, cap, .56 if i % 2 else .22))
    glow(360, 118, 270, '#ffe8bc', .95, 66)
    def spots():
        for x, y, rx, ry in ((130, 26, 30, 22), (214, -80, 44, 34), (300, 12, 38, 20), (352, -148, 36, 18), (560, 20, 38, 26), (440, 34, 24, 11)):
            flat(oval(x, y, rx, ry), '#f2aec6')
            flat(oval(x - rx * .15, y - ry * .2, rx * .75, ry * .65), '#ffd6e2')
    line('M276 -150 V-214', '#3a3458', 22)
    line('M257 -222 H295', '#54486e', 9)
    for x, y, r in ((284, -246, 11), (300, -268, 16), (292, -298, 21)):
        flat(oval(x, y, r * 1.2, r), '#c8d4ec', .3)
    form('M48 104 C40 -74 190 -200 360 -200 C530 -200 680 -74 672 104 C560 44 160 44 48 104 Z', cap, 60, 0, spots)
    line('M48 104 C160 44 560 44 672 104', lighter(cap, .4), 5)
    form(arch(468, -34, 30, -108), '#8f4070', 0, 0)
    form('M426 -74 Q468 -150 510 -74 Q468 -112 426 -74 Z', '#d97aa4', 0, 0)

    stalk = 'M240 446 Q270 420 277 330 Q283 200 268 124 Q360 152 452 124 Q437 200 443 330 Q450 420 480 446 Z'
    flat(stalk, darker(PALE))
    with inside(stalk):
        flat('M240 446 Q270 420 277 330 Q283 200 260 110 H420 Q402 200 408 330 Q415 420 440 446 Z', PALE)
        for _ in range(16):
            x, y = between(296, 424), between(140, 240)
            line(f'M{x} {y} q{between(-3, 3)} 20 {(x - 360) * .05} {between(26, 60)}', rng.choice((darker(PALE), lighter(PALE, .4))), 2.5, .5)
        wash(box(200, 100, 320, 170), (0, '#ffd4b8', .95), (1, '#ffd4b8', 0))
        wash(box(200, 370, 320, 80), (0, '#5a6aa8', 0), (1, '#5a6aa8', .6))
    lights_of_the_house()
    for x in PANES:
        foliage(x, 226, 17, 5, ('#2f7570', '#4a9a80'), .3)
        for u in (-12, -3, 6, 13):
            flat(oval(x + u, 223 + u % 4, 3, 3), ROSE if u % 2 else '#fff3c9')
        soft(box(x - 17, 229, 34, 6), '#6a4a64', 3)
    rim = arch(360, 446, 62, 250)
    line(rim, '#6c5f96', 28)
    line(rim, '#9a8cc0', 14)
    tunnel(('#2a2858', '#2c3d70', '#2f5f88', '#3a8a98', '#62b5ae', '#b4f0d8'), 64, 248)


def along(edge, y):
    for (x0, y0), (x1, y1) in zip(edge, edge[1:]):
        if y <= y1:
            return x0 + (x1 - x0) * (y - y0) / (y1 - y0)
    return edge[-1][0] + (y - edge[-1][1]) * 1.27


def trunk(side):
    """A stalk so large that the side passage leads through it."""
    def strip(k0, k1, top=TOP - 10, foot=740):
        rows = [top + (foot - top) * i / 22 for i in range(23)]
        return corners([(360 + side * (along(INNER, y) * (1 - k) + along(OUTER, y) * k), y) for k, ys in ((k0, rows), (k1, rows[::-1])) for y in ys])
    soft(strip(0, 1), STALK, 6)
    with inside(strip(-.02, 1)):
        k = 0
        while k < 1:
            w = between(.05, .11)
            flat(strip(k, k + w), mixed(mixed(STALK, DEEP, k * .5), rng.choice(('#5f8fa8', '#5a6cb0', DEEP)), between(.06, .2)))
            for _ in range(3):
                y = between(-300, 460)
                flat(strip(k + w * .3, k + w * .45, y, y + between(40, 110)), mixed(STALK, DEEP, .5), .6)
            k += w
        wash(strip(-.02, .03, foot=440), (0, '#f0a8c8', .2), (.5, '#f0a8c8', .75), (.8, '#f0a8c8', .5), (1, '#f0a8c8', 0))
        glow(360 + side * 292, 205, 190, FLAME, .62)
    for x, y, size in ((400, 300, 1), (428, 336, .8), (244, 120, .8), (262, 146, .6)):  # brackets
        with at(360 + side * x, y, size, flip=side < 0):
            glow(0, 4, 60, MINT, .4)
            form('M-34 4 Q-30 -18 0 -18 Q30 -18 34 4 Q0 14 -34 4 Z', '#5aa4b0', 10, 0)
            line('M-30 6 Q0 14 30 6', '#c4fff0', 3)
    framed_door(side, '#7c78aa')
    line(f'M{360 + side * 292} 178 v-16 q0 -12 {side * 14} -12', IRON, 5)
    lantern(360 + side * 292, 208, .9)


def canopy(side):
    """The caps of the nearest mushrooms, which only tall screens show."""
    x, y = 360 + side * 430, TOP - 30
    rim = oval(x, y, 310, 140)
    flat(rim, '#27305f')
    with inside(rim):
        for i in range(40):
            w0, w1 = math.pi * i / 20, math.pi * (i + .5) / 20
            flat(corners([(x, y)] + [(x + 340 * math.cos(w), y + 160 * math.sin(w)) for w in (w0, w1)]), '#324578')
    line(rim, '#4a5c94', 6)


def lake():
    rng.seed(12)
    lights = [(360, 470, 330, 120, '#ffc0d0', .62), (360, 640, 460, 170, '#ffe0b0', .45)]
    distance()
    for x in range(LEFT, RIGHT, 34):
        stalactite(x, -250 + 30 * math.sin(x / 60), between(14, 26), between(40, 130), '#1c2148')
    rowing_boat(204, 398, .6)
    lantern(*BOAT_LAMP)
    house()
    washing(440, 232, 606, 214)
    flagstones('#48648c', '#26345a', lights, .99)
    for side in SIDES:
        trunk(side)
        canopy(side)
    for x, y, size in ((168, 456, .8), (222, 449, .5), (262, 447, .3), (470, 447, .35), (508, 450, .55), (556, 458, .8)):
        rock(x, y, size, ROCK)
    for x, y, size, color in ((196, 450, .5, MINT), (534, 450, .55, VIOLET)):
        crystals(x, y, size, color)
    for x, y, size in ((270, 520, .6), (452, 540, .7), (330, 690, 1), (40, 600, .9), (148, 470, .8), (580, 474, .8)):
        grass(x, y, size, '#3f8a86')
    for each in TOADSTOOLS:
        toadstools(*each)
    dusk_below(640)
    for x, y, size, color in NEAR:
        toadstools(x, y, size, color)
        rock(x + 8, y + 22, size * .9, '#33406e')


def draw():
    lake()
    save('background/ch_2/lake')
    glow(360, 118, 270, '#ffe0b8', .6, 66)
    lamplight(292, 205)
    for side in SIDES:
        lantern(360 + side * 292, 208, .9)
    lights_of_the_house()
    lantern(*BOAT_LAMP)
    for x, y, size, color in TOADSTOOLS + NEAR:
        glow(x, y - 20 * size, 62 * size, color, .5)
    save('background/ch_2/lake_light')
