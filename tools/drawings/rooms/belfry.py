"""The belfry of Vell Tower, above the clouds, and the ringer's things."""
from .parts import *

STONE, BRONZE, SUN = '#7f8abc', '#c08a4e', (214, 286)
LIGHTS = [(SUN[0], 330, 300, 200, '#ffd0a0', .7), (360, 470, 330, 130, '#ffd0a8', .6), (360, 640, 460, 190, '#ffd8b0', .55)]


def heaven():
    fill('#262f6c')
    wash(box(LEFT, TOP, WIDTH, 640), (0, '#232a62', 1), (.42, '#54509a', 1), (.66, '#a878b0', 1),
         (.84, '#f2a4a4', 1), (.96, '#ffd9a4', 1), (1, '#ffe8bc', 1))
    for _ in range(150):
        flat(star(between(LEFT, RIGHT), TOP + 420 * between(0, 1) ** 1.3, between(1.5, 5)), '#fff3c9', round(between(.3, .9), 2))
    glow(*SUN, 330, '#fff0c0', .75)
    flat(oval(*SUN, 34, 34), '#fff8e0')
    for x, y, size, color in ((90, 150, 1.1, '#c890b4'), (610, 190, 1.3, '#d898b0'), (470, 236, .8, '#ffc8b8'),
                              (-60, 220, 1.2, '#e8a8b0'), (760, 90, 1, '#9a78b4')):
        cloud(x, y, size, color, .7)


def spires():
    for x, foot, half, top, color in ((600, 330, 15, 190, '#9a7aa8'), (566, 330, 9, 232, '#9a7aa8'), (640, 330, 10, 226, '#9a7aa8'),
                                      (92, 330, 10, 220, '#c08ca4'),
                                      (-60, 340, 20, 170, '#9a7aa8'), (790, 340, 22, 160, '#8a70a4')):
        spire(x, foot, half, top, color)


def cloud_sea():
    for row, (y, color) in enumerate(((302, '#ffd8c0'), (322, '#f7bcb8'), (350, '#dca4bc'), (386, '#b08cbc'),
                                     (430, '#8a7cb8'), (490, '#6c68a8'), (570, '#4c4c8c'))):
        size = .55 + row * .3
        for x in range(LEFT - 40, RIGHT + 60, int(70 * size)):
            if row < 5 or abs(x - 360) > 260:
                cloud(x + between(-14, 14), y + between(-4, 4), size * between(.8, 1.2), color, 1)
        flat(box(LEFT, y - 2, WIDTH, 80), color)


def balustrade(places):
    """Its posts stand at `places`: functions of a height, that give a point of the screen."""
    for one, two in zip(places, places[1:]):
        def rail(low, high, color):
            path = [one(high), two(high), two(low), one(low)]
            soft(corners(path), lit(color, *path[0], LIGHTS), 2)
        flat(corners([one(50), two(50), two(0), one(0)]), '#5a5490', .55)
        for k in range(1, 6):
            (x0, y0), (x1, y1) = (tuple(a + (b - a) * k / 6 for a, b in zip(one(up), two(up))) for up in (8, 50))
            half = abs(two(0)[0] - one(0)[0]) * .052
            flat(f'M{x0 - half} {y0} C{x0 - half * 2} {y0 * .6 + y1 * .4} {x0 - half * .3} {y1} {x1 - half} {y1} H{x1 + half} '
                 f'C{x0 + half * .3} {y1} {x0 + half * 2} {y0 * .6 + y1 * .4} {x0 + half} {y0} Z', lit(lighter(STONE, .1), x0, y0, LIGHTS))
        rail(0, 10, darker(STONE))
        rail(48, 60, STONE)
        rail(57, 62, lighter(STONE, .35))


def gateway():
    """The way ahead is a bridge to the next spire."""
    arch_stones(360, 440, 66, 232, 24, STONE, LIGHTS)
    with inside(arch(360, 441, 66, 232)):
        wash(box(290, 230, 140, 80), (0, '#d898b4', 1), (1, '#ffdcb0', 1))
        flat(box(290, 306, 140, 140), '#e8b0bc')
        for x, y, size, color in ((320, 312, .5, '#ffd8c0'), (400, 314, .5, '#ffd8c0'), (310, 350, .8, '#dca4bc'), (410, 350, .8, '#dca4bc')):
            cloud(x, y, size, color, 1)
        glow(360, 300, 100, '#fff0c8', .8)
        spire(360, 340, 20, 272, '#a884ac')
        flat(arch(360, 341, 8, 316), '#fff6d8')
        flat('M352 340 H368 L436 446 H284 Z', '#a08cb4')
        for y in (352, 368, 390, 418):
            half = 8 + (y - 340) * .64
            line(f'M{360 - half} {y} H{360 + half}', '#7f70a4', 2 + (y - 340) * .03)
        for side in SIDES:
            flat(corners([(360 + side * 8, 340), (360 + side * 76, 446), (360 + side * 76, 396), (360 + side * 8, 333)]), '#8a7cb0')
            line(f'M{360 + side * 8} 333 L{360 + side * 76} 396', '#ffd8c0', 4)
    for side in SIDES:
        soft(corners([(360 + side * 92, 330), (360 + side * 104, 344), (360 + side * 126, 446), (360 + side * 92, 446)]),
             lit(darker(STONE), 360 + side * 100, 400, LIGHTS), 4)


def bell():
    line('M360 -370 V-100', '#4a3448', 26)
    for side in SIDES:
        line(f'M{360 + side * 40} -100 V-146', IRON, 9)
    soft(box(104, -170, 512, 40, 6), '#7a5450', 4)
    flat(box(104, -142, 512, 14, 6), '#54404c')
    line(oval(204, -130, 66, 66), '#6a4a50', 11)
    line(''.join(f'M204 -130 l{66 * math.cos(w)} {66 * math.sin(w)}' for w in (.4, 1.45, 2.5, 3.55, 4.6, 5.65)), '#6a4a50', 6)
    lip = 164
    flat(oval(360, lip, 140, 25), '#3a2744')
    flat(oval(360, lip + 3, 126, 19), '#54344a')
    line(f'M360 100 V{lip + 14}', '#4a3448', 10)
    flat(oval(360, lip + 22, 21, 22), '#6a5068')
    flat(oval(354, lip + 16, 12, 12), '#9a8094')
    body = (f'M300 -92 Q360 -124 420 -92 C452 -74 442 -10 450 44 C456 96 474 130 500 {lip} '
            f'C440 {lip - 32} 280 {lip - 32} 220 {lip} C246 130 264 96 270 44 C278 -10 268 -74 300 -92 Z')
    def details():
        flat('M300 -92 C268 -74 278 -10 270 44 C264 96 246 130 220 164 L250 160 C276 120 288 90 294 44 C300 -10 296 -60 322 -100 Z', '#ffd090', .9)
        for y, half, bend, width in ((-58, 92, 8, 4), (-46, 92, 8, 3), (84, 120, 22, 4), (96, 126, 23, 3), (132, 150, 27, 6)):
            line(f'M{360 - half} {y + bend} Q360 {y - bend} {360 + half} {y + bend}', '#7d5246', width)
        flat(star(352, 22, 40, .42, 8), '#f3cb7c')
        flat(oval(352, 22, 11, 11), '#a8743f')
        for x, y, h in ((318, -40, 26), (402, 94, 30), (336, 100, 22), (424, -36, 44)):
            line(f'M{x} {y} v{h}', '#6fb0a4', 5, .5)
    form(body, BRONZE, 58, 0, details)
    line(f'M220 {lip} C280 {lip - 32} 440 {lip - 32} 500 {lip}', '#e8b878', 6)


def roof():
    """Only tall screens show it."""
    def eaves(side, depth): return seen(side * 190, 478, depth)
    for color, low in (('#262a5c', 0), ('#343a70', 1)):
        if not low:
            flat(corners([eaves(-1, 1), eaves(1, 1), eaves(1, .3), eaves(-1, .3)]), color)
    for k in range(-6, 7):
        line(f'M{360 + k * 32} {seen(0, 478, 1)[1]} L{360 + k * 90} {TOP - 60}', '#343a70', 9)
    soft(corners([(150, -46), (570, -46), (570, -24), (150, -24)]), lit('#6a5468', 360, 0, LIGHTS), 3)
    for side in SIDES:
        (x0, y0), (x1, y1) = eaves(side, 1), eaves(side, .45)
        soft(corners([(x0, y0 - 8), (x1, y1 - 22), (x1, y1 + 22), (x0, y0 + 14)]), '#5a4a66', 3)


def ribbon(x, y, long, color, size=1.0):
    """Tied to a pillar, in the wind."""
    phase = between(0, 3)
    def edge(drop): return [(x + long * k / 10, y + drop * size * (1 - k * .05) + 1.5 * k * math.sin(phase + k * .9) * size + k * 1.5)
                            for k in (i / 4 for i in range(41))]
    path = corners(edge(0) + edge(15)[::-1])
    flat(path, color)
    with inside(path):
        for k in (2, 5.4, 8.8):
            flat(box(x + long * (k / 10) - 5, y - 40, long * .12, 120), DUSK, .2)


def hand_bells(side):
    """A tune of them, along a cord between two pillars."""
    places = [seen(side * 186, 238 - 40 * k * (1 - k), .98 - .36 * k) for k in (i / 10 for i in range(11))]
    line(open_line(places), '#4a3448', 2.5)
    for i in range(1, 10, 2):
        x, y = places[i]
        with at(x, y, .34 + i * .045, between(-4, 12)):
            line('M0 0 V8', IRON, 4)
            form('M-9 8 Q0 2 9 8 Q9 28 19 42 H-19 Q-9 28 -9 8 Z', '#d99a4c', 10, 0)
            flat(oval(0, 45, 5, 5), '#6a5068')


def hammock():
    glow(612, 352, 70, FLAME, .25)
    form('M552 322 Q600 404 672 318 Q664 386 618 396 Q570 392 552 322 Z', '#4f9a94', 8, 0,
         lambda: line('M560 330 Q576 392 590 400 M590 360 Q600 392 612 404 M620 360 Q626 388 636 400', '#e9c583', 5))
    form('M640 340 Q664 318 668 330 Q668 350 650 356 Q636 354 640 340 Z', '#f4ecec', 4, 0)
    form('M560 336 Q580 372 626 366 Q634 388 604 394 Q566 386 560 336 Z', '#c8625c', 6, 0)
    line('M552 322 L546 300 M672 318 L684 292', '#d9b07a', 3)


def tea():
    """On the parapet, still hot."""
    with at(124, 402, .9):
        for x in (-6, 4):
            line(f'M{x} -34 q-8 -10 0 -20 q8 -10 0 -20', WHITE, 3, .5)
        line('M16 -18 q14 -2 10 10 q-4 8 -14 6', '#3f7a80', 4)
        form('M-17 -22 Q0 -32 17 -22 Q24 -4 12 2 H-12 Q-24 -4 -17 -22 Z M-18 -8 L-34 -22 L-28 -24 L-16 -16 Z', '#4fa39c', 8, 0)
        flat(oval(0, -30, 4, 4), '#e9c583')


def shadows():
    """The low sun throws them along the floor."""
    for x, half in ((170, 15), (282, 14), (438, 14), (550, 15)):
        def across(u): return SUN[0] + (u - SUN[0]) * 3.4
        wash(corners([(x - half, 444), (x + half, 444), (across(x + half), 800), (across(x - half), 800)]), (0, DUSK, .42), (1, DUSK, .05))


def belfry():
    rng.seed(4)
    heaven()
    spires()
    cloud_sea()
    roof()
    for side in SIDES:
        balustrade([lambda up, x=x: (360 + side * x, 440 - up) for x in (100, 176)])
    gateway()
    with inside(corners([seen(u, 0, z) for u, z in ((-192, 1), (192, 1), (192, .13), (-192, .13))])):
        flagstones('#5d6496', '#2a2c5c', LIGHTS)
        shadows()
    for side in SIDES:
        for depths in ((.97, .77, .6), (.53, .44, .37, .31)):
            balustrade([lambda up, z=z: seen(side * 190, up, z) for z in depths])
        pillar(360 + side * 190, 446, -40, 15, STONE, LIGHTS)
        hand_bells(side)
        if side > 0:
            hammock()
        pillar(360 + side * 336, 566, TOP, 27, mixed(STONE, DEEP, .16), LIGHTS)
    tea()
    for x, y, long, color, size in ((50, 56, 116, '#4fa39c', 1.7), (50, 88, 88, '#c8625c', 1.4), (562, 84, 92, '#e9c583', 1.3),
                                    (562, 108, 66, '#c8625c', 1.1),
                                    (722, 40, 110, '#4fa39c', 1.7)):
        ribbon(x, y, long, color, size)
    with at(0, 32):
        bell()
    dusk_below(640)


def draw():
    belfry()
    save('background/tower/belfry')
