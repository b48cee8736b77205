"""Walls, props and far ends that several places share. A far end is a small drawing that a template lays over a
room's way ahead, so that one large painting serves all the cells of a chapter."""
from room_brushes import *

RIGHT, GOLD, IRON, TIMBER = LEFT + WIDTH, '#f3c04f', '#33243f', '#6b4a4a'
SIDES = (-1, 1)


def save_end(name):
    save('background/' + name, 120, 100, 480, 440)


def fill(color):
    flat(box(LEFT, TOP, WIDTH, HEIGHT), color)


def gloom_above(bottom=130, alpha=.85):
    wash(box(LEFT, TOP, WIDTH, bottom - TOP), (0, DEEP, alpha), (.62, DEEP, alpha * .75), (1, DEEP, 0))


def shaft(top_x, foot_x, top_half, foot_half, color, alpha=.14, top=TOP, foot=660):
    wash(corners([(top_x - top_half, top), (top_x + top_half, top), (foot_x + foot_half, foot), (foot_x - foot_half, foot)]),
         (0, color, alpha * .5), (.55, color, alpha), (1, color, 0))


def open_line(points):
    return corners(points)[:-2]


# ---- building
def side_wall(side, color, joint, lights, rows=24, ruined=False, across=190):
    for row in range(rows):
        depth = 1 + row % 2 * .04
        while depth > .36:
            near = depth - between(.07, .1)
            if not ruined or row < rows - 2 or depth < between(.7, .95):
                def face(gap):
                    z0, z1 = min(depth, 1) - gap * .002, near + gap * .002
                    return [seen(side * across, row * 27 + up, z) for up, z in ((27 - gap, z0), (27 - gap, z1), (gap, z1), (gap, z0))]
                if face(0)[3][1] > TOP:
                    soft(corners(face(0)), joint, 2)
                    stone(face(3.4), color if side < 0 else mixed(color, DEEP, .16), lights, 6)
            depth = near


def stone_door(side, color, joint, lights):
    rim, hole = side_door(side, 19), side_door(side)
    soft(corners(rim), joint, 9)
    for i in range(1, 13, 2):
        stone([rim[i], rim[i + 2], hole[i + 2], hole[i]], color, lights, 2)
        line(corners([rim[i], hole[i]]), joint, 3)
    for end, shoulder in ((0, 1), (14, 13)):
        for i in range(4):
            def along(edge, k): return [u + (v - u) * k / 4 for u, v in zip(edge[shoulder], edge[end])]
            stone([along(rim, i + .1), along(hole, i + .1), along(hole, i + .9), along(rim, i + .9)], color, lights, 2)
    flat(corners(hole), '#1d1838')


def framed_door(side, color):
    flat(corners(side_door(side)), '#171a38')
    line(open_line(side_door(side, 5)), darker(color), 13)
    line(open_line(side_door(side, 8)), lighter(color, .12), 4)


def pillar(x, floor, top, half, color, lights):
    step = half * 2.7
    flat(box(x - half - 3, top, 2 * half + 6, floor - top), mixed(color, DEEP, .55))
    y = floor - half * 1.2
    while y > top:
        high = min(step, y - top)
        stone([(x - half + 2, y - high + 4), (x + half - 2, y - high + 4), (x + half - 2, y - 4), (x - half + 2, y - 4)], color, lights)
        y -= step
    flat(box(x + half * .35, top, half * .65, floor - top), DEEP, .2)
    stone([(x - half * 1.4, floor - half), (x + half * 1.4, floor - half), (x + half * 1.4, floor), (x - half * 1.4, floor)], color, lights)


def beam(y, thick, half, color):
    """A beam from one side wall to the other."""
    for side in SIDES:
        flat(corners([(360 + side * half, y + thick), (360 + side * half, y + thick * 2.6), (360 + side * (half - thick * 1.6), y + thick)]), mixed(color, '#33233f', .4))
    flat(box(360 - half, y, 2 * half, thick), color)
    flat(box(360 - half, y + thick * .74, 2 * half, thick * .36), '#33233f')
    line(f'M{360 - half:.0f} {y + 1:.0f} h{2 * half:.0f}', lighter(color, .16), 3)


def tunnel(colors, half=66, top=232):
    """Arches that step away towards a light."""
    with inside(arch(360, 441, half, top)):
        for i, color in enumerate(colors):
            k = 1 / (1 + .26 * i)
            flat(arch(360, 290 + 151 * k, half * k, 290 - (290 - top) * k), color)
            flat(corners([(360 - half * k, 290 + 151 * k), (360 + half * k, 290 + 151 * k), (380, 350), (340, 350)]), lighter(color, .12))
        flat(arch(360, 356, half * .42, 265), lighter(colors[-1]))
        glow(360, 330, 100, colors[-1], .5)


def lancet(x, floor, half, top):
    return f'M{x - half} {floor} V{top + half * 1.7} Q{x - half} {top + half * .6} {x} {top} Q{x + half} {top + half * .6} {x + half} {top + half * 1.7} V{floor} Z'


def window(x, floor, half, top, frame, *stops, starry=True):
    path = lancet(x, floor, half, top)
    line(path, mixed(frame, DEEP, .55), 22)
    line(path, frame, 13)
    wash(path, *stops)
    with inside(path):
        for _ in range(int(half / 2.5) if starry else 0):
            flat(star(between(x - half, x + half), between(top, (top + floor) / 2 + 30), between(2, 4.5)), '#fff3c9', .8)
        line(f'M{x} {top} V{floor} M{x - half} {top + half * 2} h{2 * half} M{x - half} {(top + floor) / 2 + half} h{2 * half}', darker(frame), 4)


def floor_ring(y, rx, color, alpha=.5, points=8):
    with group(f'transform="translate(360 {y}) scale(1 .27)"'):
        for k, width in ((1, 12), (.82, 6)):
            line(oval(0, 0, rx * k, rx * k), color, width, alpha)
        line(star(0, 0, rx * .8, .55, points), color, 6, alpha)


def carpet(color, half=62):
    def strip(w): return corners([seen(-w, 0, 1), seen(w, 0, 1), seen(w, 0, .14), seen(-w, 0, .14)])
    flat(strip(half), darker(color))
    flat(strip(half - 4), '#d9a85c')
    flat(strip(half - 7), color)


# ---- props
def chain(x, top, bottom, size=1.0, color=IRON):
    for i, y in enumerate(range(int(top), int(bottom), int(15 * size))):
        line(f'M{x} {y - 8 * size} v{16 * size}' if i % 2 else oval(x, y, 5.5 * size, 10 * size), color, (4.5 if i % 2 else 3.4) * size)


def brazier(x, y, size=1.0, light=FLAME):
    """Its flame stands 62 * size above y."""
    glow(x, y - 80 * size, 130 * size, light, .55)
    with at(x, y, size):
        flat(oval(2, 1, 30, 6), DEEP, .4)
        line('M-20 0 L0 -44 L20 0 M0 -44 V2', IRON, 6)
        flame(0, -62, 1.2)
        soft('M-27 -62 H27 Q24 -38 0 -38 Q-24 -38 -27 -62 Z', '#453054', 4)
        line('M-28 -62 H28', '#b9854f', 5)


def lantern(x, y, size=1.0):
    glow(x, y, 100 * size, FLAME, .62)
    with at(x, y, size):
        line('M0 -34 V-18', IRON, 3)
        soft('M-11 -14 H11 L9 16 H-9 Z', '#ffd98e', 4)
        flat(oval(0, 3, 4, 8), '#fff6d8')
        soft('M-14 -14 L0 -24 L14 -14 Z M-11 17 H11 V19 H-11 Z', IRON, 4)


def candles(x, y, size=1.0):
    glow(x, y - 26 * size, 60 * size, FLAME, .5)
    with at(x, y, size):
        for u, h in ((-13, 16), (13, 22), (0, 32)):
            form(box(u - 5, -h, 10, h, 3), '#ead9c0', 3, 0)
            flat(f'M{u} {-h - 1} q-7 -5 0 -15 q7 10 0 15 Z', '#ffd264')


def hoard(x, y, rx, ry):
    glow(x, y - ry * .5, rx * 1.5, GOLD, .4, ry * 2)
    form(f'M{x - rx} {y} Q{x - rx * .5} {y - ry * .5} {x - rx * .2} {y - ry * .92} Q{x} {y - ry * 1.1} {x + rx * .2} {y - ry * .9} '
         f'Q{x + rx * .5} {y - ry * .5} {x + rx} {y} Q{x} {y + ry * .22} {x - rx} {y} Z', '#d99a3c', rx * .2, 0)
    for _ in range(int(rx * ry / 70)):
        k = between(-1, 1)
        flat(oval(round(x + k * rx * .95), round(y + 3 - between(0, 1 - abs(k)) * ry), 5.5, 3), rng.choice((GOLD, '#ffe08a', '#b97a35')))
    for color in ('#e8607c', MINT):
        flat(star(x + between(-.4, .4) * rx, y - between(.15, .45) * ry, 7, .7), color)
    flat(star(x - rx * .2, y - ry * .9, 10), '#fff8dc')


def skull(x, y, size, color='#d8cfc8', eyes=DEEP):
    with at(x, y, size):
        form('M-16 -4 Q-18 -24 0 -24 Q18 -24 16 -4 Q15 3 9 5 V13 H-9 V5 Q-15 3 -16 -4 Z', color, 5, 0)
        flat(oval(-7, -6, 4.6, 5.2) + oval(7, -6, 4.6, 5.2), eyes)
        line('M-3 8 v5 M3 8 v5', eyes, 1.6)


def statue(x, y, size, color):
    """A hooded keeper who holds a light."""
    with at(x, y, size):
        form(box(-26, -22, 52, 22, 3), darker(color), 9, 0)
        form('M-21 -22 Q-22 -70 -14 -88 Q-20 -120 0 -128 Q20 -120 14 -88 Q22 -70 21 -22 Z', color, 11, 0)
        flat(oval(0, -101, 8, 11), mixed(color, DEEP, .6))
        line('M-15 -78 L0 -60 L15 -78', darker(color), 6)
        glow(0, -68, 36, '#fff3c9', .9)
        flat(oval(0, -68, 6, 6), '#fff8dc')


def nest(x, y, size, eggs=2):
    with at(x, y, size):
        flat(oval(0, -20, 40, 10), '#3f2f3f')
        for i in range(eggs):
            u = (i - (eggs - 1) / 2) * 23
            form(oval(u, -30 - i % 2 * 3, 12, 16), '#dfe8f0', 4, 0)
            flat(oval(u - 3, -36, 3, 2.4) + oval(u + 4, -28, 2, 2), '#6fa8c8')
        soft('M-42 -20 Q0 -8 42 -20 Q36 2 0 3 Q-36 2 -42 -20 Z', '#7d5a48', 4)
        for _ in range(16):
            u, v = between(-36, 30), between(-16, -2)
            line(f'M{u - 12} {v + between(-5, 5)} L{u + 18} {v + between(-5, 5)}', rng.choice(('#a8805a', '#5c4040', '#c29a68')), 2.4)


def peak(x, floor, half, top, color, snow=None):
    flat(corners([(x - half, floor), (x - half * .3, top + (floor - top) * .36), (x, top), (x + half * .42, top + (floor - top) * .5), (x + half, floor)]), color)
    flat(corners([(x, top), (x + half * .42, top + (floor - top) * .5), (x + half, floor), (x + half * .12, floor), (x - half * .06, top + (floor - top) * .45)]), DUSK, .16)
    if snow:
        h = (floor - top) * .26
        flat(corners([(x, top), (x + half * .22, top + h), (x + half * .06, top + h * .8), (x - half * .06, top + h * 1.1), (x - half * .21, top + h)]), snow)


def pennants(x0, y0, x1, y1, sag, size=1.0):
    def point(k): return x0 + (x1 - x0) * k, y0 + (y1 - y0) * k + sag * 4 * k * (1 - k)
    count = int(abs(x1 - x0) / 27 / size)
    line(open_line(point(i / 20) for i in range(21)), '#3a2a45', 2)
    for i in range(1, count):
        x, y = point(i / count)
        flat(corners([(x - 9 * size, y), (x + 9 * size, y), (x + 8 * size, y + 24 * size)]), ('#c8625c', '#e9c583', '#4fa39c')[i % 3])


def lamplight(across, up):
    """What a pair of lamps adds to a room in another light."""
    for side in SIDES:
        glow(360 + side * across, up, 124, '#ffa04d', .5)


# ---- far ends
END_LIGHTS = [(360, 300, 220, 220, FLAME, .4)]


def stairs(color):
    """Up to the next floor, into warm light."""
    arch_stones(360, 440, 74, 208, 25, color, END_LIGHTS)
    with inside(arch(360, 441, 74, 208)):
        wash(box(280, 200, 160, 245), (0, '#fff6d8', 1), (.4, '#ffcf8a', 1), (1, '#8a5a6a', 1))
        for side in SIDES:
            flat(corners([(360 + side * 76, 200), (360 + side * 44, 200), (360 + side * 44, 300), (360 + side * 76, 440)]), darker(color), .6)
    for i in range(10, -1, -1):
        k = 1 / (1 + i * .085)
        y, half = 462 - (1 - k) * 345, 92 * k
        step = mixed(color, '#ffdca0', .1 + i * .075)
        soft(box(360 - half, y - 24 * k * k, 2 * half, 24 * k * k), mixed(step, DUSK, .34), 2)
        soft(box(360 - half, y - 27 * k * k, 2 * half, 7 * k), lighter(step, .12), 3)
    glow(360, 270, 120, '#ffe8b0', .55)


def treasury():
    for x, y, rx, ry in ((232, 470, 62, 46), (494, 474, 66, 52), (286, 480, 30, 18), (440, 486, 26, 14)):
        hoard(x, y, rx, ry)
    shaft(360, 360, 30, 120, '#ffe8b0', .22, 110, 536)


def sanctuary(color):
    glow(360, 300, 200, '#fff3c9', .55)
    line(oval(360, 300, 118, 118), '#fff3c9', 4, .6)
    for i in range(12):
        w = i * math.pi / 6
        flat(star(360 + 136 * math.sin(w), 300 - 136 * math.cos(w), 11 if i % 2 else 6), '#fff8dc', .85)
    for side in SIDES:
        statue(360 + side * 132, 476, 1.2, color)
        candles(360 + side * 84, 486, .8)


def boss_gate(color, light):
    """The last room before a chapter's boss: a horned gate, ajar."""
    glow(360, 320, 200, light, .45)
    for side in SIDES:
        with at(360, 0, flip=side < 0):
            form('M62 216 Q124 206 116 128 Q160 214 96 262 Z', '#d8cfc8', 9, 0)
    arch_stones(360, 440, 78, 206, 27, mixed(color, DEEP, .25), [(360, 380, 200, 240, light, .5)])
    flat(arch(360, 441, 78, 206), lighter(light, .5))
    with inside(arch(360, 441, 78, 206)):
        for side in SIDES:
            with at(360, 0, flip=side < 0):
                flat('M7 200 H80 V441 L7 436 Z', '#3d2a4a')
                line('M30 200 V440 M55 200 V440', '#2c1f3c', 3)
                line('M9 280 H80 M9 396 H80', '#6a5a7c', 9)
                line(oval(26, 342, 9, 10), '#d9a85c', 3.5)
    glow(360, 340, 30, light, .9, 130)
    wash('M353 438 H367 L410 536 H310 Z', (0, light, .7), (1, light, 0))
    skull(360, 196, 1.7, eyes=mixed(light, DEEP, .35))


def save_ends(folder, color, light, shut):
    for name, paint in (('shut', shut), ('stair', lambda: stairs(color)), ('blessing', lambda: sanctuary(lighter(color, .15))),
                        ('gate', lambda: boss_gate(color, light))):
        rng.seed(name)
        paint()
        save_end(f'{folder}/{name}')
