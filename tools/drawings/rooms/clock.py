"""Behind the dial of Vell Tower's clock, where its bosses wait."""
from .parts import *

STONE, BRASS, IRONWORK = '#566094', '#b58a50', '#3a3560'
X, Y, R = 360, 176, 196  # the dial
LIGHTS = [(X, Y, 430, 430, '#ffd8a0', .62), (360, 560, 330, 230, '#ffe0b0', .62)]


def gear(x, y, r, teeth, color, turn=0.0, spokes=5):
    def ring(points): return corners((x + r * d * math.cos(w), y + r * d * math.sin(w)) for d, w in points)
    step = 2 * math.pi / teeth
    path = ring((d, (i + k) * step + turn) for i in range(teeth) for k, d in ((-.32, 1), (-.18, 1.13), (.18, 1.13), (.32, 1)))
    for i in range(spokes):
        w0, w1 = (2 * math.pi * (i + k) / spokes + turn for k in (.1, .9))
        path += ring([(.78, w0 + (w1 - w0) * k / 6) for k in range(7)] + [(.3, w1 - (w1 - w0) * .3), (.3, w0 + (w1 - w0) * .3)])
    put(f'<path d="{path}" fill="{color}" fill-rule="evenodd"/>')
    flat(oval(x, y, r * .1, r * .1), darker(color))


def hand(long, half, turn):
    with at(X, Y, 1, turn):
        flat(f'M{-half} 30 L{-half * .8} {-long * .62} Q{-half * 3.4} {-long * .72} 0 {-long} Q{half * 3.4} {-long * .72} {half * .8} {-long * .62} L{half} 30 Z',
             '#33294e')


def dial():
    glow(X, Y, 470, '#ffdca0', .6)
    flat(oval(X, Y, R + 34, R + 34), '#2a2650')
    for i in range(48):
        w0, w1 = (i + .06) * math.pi / 24, (i + .94) * math.pi / 24
        stone([(X + r * math.cos(w), Y + r * math.sin(w)) for r, w in ((R + 31, w0), (R + 31, w1), (R + 8, w1), (R + 8, w0))], '#8088b8', LIGHTS, 3)
    flat(oval(X, Y, R, R), gradient('radial', '', ((0, '#fffbe8', 1), (.55, '#ffedc0', 1), (.85, '#ffcf90', 1), (1, '#e8a070', 1))))
    with inside(oval(X, Y, R, R)):
        for x, y, size in ((230, 250, 1.2), (470, 290, 1.5), (420, 70, 1), (270, 100, .8)):  # clouds pass outside
            cloud(x, y, size, '#f7c898', .45)
        gear(X - 116, Y + 120, 84, 20, '#d99a6c', .1)
        gear(X + 128, Y + 88, 58, 14, '#e0a878', .3)
        gear(X + 92, Y - 118, 70, 16, '#e8b888', .2, 4)
    for r, width in ((R - 3, 9), (R - 50, 5), (64, 5)):
        line(oval(X, Y, r, r), IRONWORK, width)
    for i in range(12):
        with at(X, Y, 1, 30 * i):
            line(f'M0 -66 V{-R + 50}', IRONWORK, 2.5, .5)
            for u in ((0,) if i % 3 else (-7, 7)):
                soft(f'M{u - 3} {-R + 13} H{u + 3} L{u + 2} {-R + 41} H{u - 2} Z', IRONWORK, 2)
    hand(112, 7, -58)
    hand(168, 5, 34)
    flat(oval(X, Y, 20, 20), '#33294e')
    flat(oval(X, Y, 9, 9), BRASS)


def stairs_along(side):
    """Steps lead up the wall, past the clocks."""
    for i in range(11, -1, -1):
        far, near, up = .98 - (11 - i) * .047, .98 - (12 - i) * .047, 20 + i * 21
        color = mixed(STONE, '#8088b8', i / 14)
        def at_(across, height, depth): return seen(side * across, height, depth)
        soft(corners([at_(190, up, near), at_(134, up, near), at_(134, up - 21, near), at_(190, up - 21, near)]), mixed(color, DEEP, .35), 2)
        soft(corners([at_(134, up, far), at_(134, up, near), at_(134, 0 if up < 60 else up - 42, near), at_(134, 0 if up < 60 else up - 42, far)]),
             lit(mixed(color, DEEP, .2), *at_(134, up, near), LIGHTS), 2)
        stone([at_(190, up, far), at_(134, up, far), at_(134, up, near), at_(190, up, near)], lighter(color, .1), LIGHTS, 3)


def wall_clock(side, depth, up, r, color, hours, minutes):
    """Round, and seen from the side."""
    x, y = seen(side * 189, up, depth)
    with group(f'transform="translate({x:.1f} {y:.1f}) skewY({side * -38}) scale({.52 / depth:.2f} {1 / depth:.2f})"'):
        flat(oval(side * -7, 2, r + 6, r + 6), DEEP, .5)
        flat(oval(0, 0, r + 5, r + 5), color)
        flat(oval(0, 0, r, r), '#ffe8c0')
        for i in range(12):
            with at(0, 0, 1, i * 30):
                line(f'M0 {-r * .9} v{r * .16}', '#5a4468', 2)
        for turn, long, width in ((hours * 30 + minutes / 2, .5, 4), (minutes * 6, .76, 2.6)):
            with at(0, 0, 1, turn):
                line(f'M0 0 V{-r * long}', '#33294e', width)


def works():
    """Above the dial: wheels, and the weights that drive them."""
    for x, y, r, teeth, color in ((300, -230, 96, 22, '#6a5a78'), (446, -172, 62, 14, '#8a6a60'),
                                  (246, -118, 46, 12, '#8a6a60'), (516, -262, 52, 12, '#6a5a78')):
        gear(x + 5, y + 8, r, teeth, '#2a2650', between(0, 1))
        gear(x, y, r, teeth, lit(color, x, y, LIGHTS), between(0, 1))
    for x, y in ((206, -30), (520, -66)):
        chain(x, TOP, y - 26, 1.1)
        form(box(x - 15, y - 26, 30, 64, 7), BRASS, 10, 0)
        line(f'M{x - 15} {y - 12} h30 M{x - 15} {y + 24} h30', '#8a6440', 4)


def cat(x, y, size):
    """It has slept through every hour."""
    with at(x, y, size):
        flat(oval(2, 1, 40, 6), DEEP, .4)
        form('M-34 0 Q-42 -26 -12 -30 Q16 -34 32 -14 Q40 0 28 2 H-28 Z', '#d98a50', 10, 0,
             lambda: line('M-8 -32 q4 8 2 14 M6 -32 q5 8 3 14 M19 -28 q5 6 4 12', '#a8623c', 4))
        form('M-40 -6 Q-44 -24 -38 -32 L-30 -24 H-20 L-12 -32 Q-8 -18 -12 -6 Q-26 4 -40 -6 Z', '#e8a068', 5, 0)
        line('M-34 -12 q4 4 8 0 M-22 -12 q4 4 8 0', '#5a3a40', 2.4)
        line('M30 -4 Q20 8 -4 1', '#d98a50', 9)


def spare_parts(side):
    with at(360 + side * 352, 774, 1, flip=side < 0):
        gear(24, -46, 58, 16, '#4a4270', .1)
        gear(-34, -20, 34, 12, '#7a6070', .2, 4)
        gear(-34, -20, 30, 12, '#96785c', .2, 4)
        gear(78, -74, 76, 20, '#3d3766', .2)
        candles(-74, 4, 1.1)


def clock():
    rng.seed(3)
    fill('#1f2348')
    masonry(LEFT + 300, RIGHT - 300, 440, lambda x: TOP - 40, '#48528a', LIGHTS, 31)
    works()
    dial()
    flagstones('#515c90', '#252a54', LIGHTS)
    flat(oval(360, 590, 240, 78), gradient('radial', '', ((0, '#fff0c8', .5), (.8, '#ffe0a8', .32), (1, '#ffe0a8', 0))))
    for side in SIDES:
        side_wall(side, '#414a80', '#1f2348', LIGHTS, 21)
        for each in ((.9, 330, 17, BRASS, 3, 40), (.8, 262, 20, '#8a5a64', 7, 12), (.76, 370, 22, '#4f8a94', 11, 25), (.66, 300, 21, BRASS, 1, 50),
                     (.6, 220, 20, '#8a5a64', 5, 5), (.56, 350, 20, '#6a6ab0', 9, 33), (.5, 270, 18, BRASS, 10, 10), (.87, 452, 20, '#8a5a64', 2, 22),
                     (.7, 440, 18, BRASS, 8, 48), (.5, 360, 16, '#4f8a94', 4, 18)):
            wall_clock(side, *each)
        stairs_along(side)
    cat(94, 449, .82)
    gloom_above(-120, .8)
    dusk_below(640)
    for side in SIDES:
        spare_parts(side)


def draw():
    clock()
    save('background/tower/clock')
