"""The Mimic Cellar: somebody has moved into the great tun, and hung up what the visitors left behind."""
from .parts import *

WINE, OAK = '#8f5566', '#7a4c5c'


def on_wall(side, up, depth, size=1.0):
    """For what hangs flat on a side wall."""
    x, y = seen(side * 190, up, depth)
    lean = math.degrees(math.atan(side * (150 - up) / 190))
    return group(f'transform="translate({x:.1f} {y:.1f}) skewY({lean:.1f}) scale({.62 * size / depth:.3f} {.92 * size / depth:.3f})"')


def cloak(color):
    form('M-9 4 Q0 -2 9 4 L22 74 Q10 82 0 75 Q-10 82 -22 74 Z', color, 9, 0)
    form('M-11 3 Q0 -5 11 3 Q14 20 0 24 Q-14 20 -11 3 Z', lighter(color, .14), 5, 0)
    flat(oval(0, 23, 3.6, 3.6), GOLD)


def hat(color):
    form('M-5 26 Q-6 2 6 -8 Q3 8 13 26 Z', color, 5, 0)
    flat(oval(3, 27, 25, 6), darker(color))
    line('M-6 22 Q4 26 13 22', GOLD, 4)


def helmet(color):
    form('M-17 30 V16 Q-17 -4 0 -4 Q17 -4 17 16 V30 Q8 34 6 24 H-6 Q-8 34 -17 30 Z', color, 9, 0)
    line('M-12 14 H12', DEEP, 5)
    flat('M-2 -4 Q4 -26 22 -14 Q12 -10 4 -2 Z', '#b8505a')


def shield(color):
    form('M-20 2 Q0 8 20 2 Q20 34 0 46 Q-20 34 -20 2 Z', color, 10, 0)
    line('M0 6 V44 M-19 20 H19', lighter(color, .35), 5)


def boots(color):
    for u in (-13, 8):
        form(f'M{u - 7} -28 h14 v17 q14 1 13 11 h-27 Z', color, 5, 0)
        line(f'M{u - 7} -26 h14', lighter(color, .3), 4)


def cloakroom(side, lights):
    """A rail and a shelf with other people's things."""
    def place(up, z): return seen(side * 190, up, z)
    for up, color in ((236, '#5c4058'), (66, '#6a4a58')):
        flat(corners([place(up, .97), place(up + 10, .97), place(up + 10, .34), place(up, .34)]), color)
        line(open_line([place(up + 10, .97), place(up + 10, .34)]), lighter(color, .16), 3)
    hung = [(cloak, '#8c4a5c'), (hat, '#5a5c9c'), (shield, '#3f7a80'), (cloak, '#4f6a8c'), (helmet, '#9aa8bc'), (cloak, '#6a8a68'), (hat, '#8c4a5c'), (shield, '#b98f5e')]
    stood = [(boots, '#7a5048'), (helmet, '#b08a68'), (boots, '#4f5a80'), (boots, '#8c4a5c'), (helmet, '#8f9cb4'), (boots, '#5f7a60')]
    for things, up, lift in ((hung, 232, 0), (stood, 76, 0)):
        things = things if side < 0 else things[::-1]
        depth, i = .93, 0
        while depth > .36:
            what, color = things[i % len(things)]
            x, y = place(up - 30, depth)
            tone = mixed(lit(color, x, y, lights), DEEP, (1 - depth) * .5 + (.1 if side > 0 else 0))
            with on_wall(side, up + (32 if things in (stood, stood[::-1]) and what is helmet else 0), depth):
                what(tone)
                if things in (hung, hung[::-1]):
                    soft(box(-5, -9, 10, 9), '#e8dcc8', 2)
            depth -= .105 * depth ** .7
            i += 1


def planks(lights):
    flat(box(LEFT, 438, WIDTH, 842), '#33233f')
    for i in range(-16, 16):
        depth = 1.01
        while depth > .13:
            near = max(.12, depth - between(.12, .34))
            spots = [seen(i * 27 + a, 0, z) for a, z in ((1.2, depth - .002), (25.8, depth - .002), (25.8, near + .003), (1.2, near + .003))]
            if max(x for x, y in spots) > LEFT and min(x for x, y in spots) < RIGHT:
                color = mixed('#80606c', rng.choice((DUSK, '#a8765c', '#5a5078')), between(0, .3))
                tones = [lit(color, *seen(i * 27 + 13, 0, depth + (near - depth) * k), lights) for k in (0, .5, 1)]
                flat(corners(spots), gradient('linear', 'x2="0" y2="1"', [(k, tone, 1) for k, tone in zip((0, .4, 1), tones)]))
                (x0, y0), (x1, y1) = seen(i * 27 + between(8, 19), 0, depth - .02), seen(i * 27 + between(8, 19), 0, (depth + near) / 2)
                line(f'M{x0:.0f} {y0:.0f} L{x1:.0f} {y1:.0f}', mixed(color, DEEP, .3), 1.4 / depth, .6)
                for a in (5, 22):
                    x, y = seen(i * 27 + a, 0, near + .012)
                    flat(oval(round(x, 1), round(y, 1), round(1 / near, 1), round(.5 / near, 1)), '#33233f')
            depth = near


def chandelier(x, y, size):
    """A wheel with candles."""
    for u in (-80, 80):
        line(f'M{x + u * size} {y} L{x} {y - 130 * size}', IRON, 4)
    chain(x, TOP - 20, y - 130 * size, 1)
    with at(x, y, size):
        line(oval(0, 0, 96, 17), '#5c4058', 13)
        line('M-96 3 A96 17 0 0 0 96 3', '#8a6054', 5)
        for u, v in ((-92, 4), (-50, 15), (0, 18), (50, 15), (92, 4)):
            candles(u, v, .62)


def sword_stand(x, y, size):
    """Where others keep umbrellas."""
    with at(x, y, size):
        flat(oval(4, 0, 34, 7), DEEP, .4)
        for u, turn, hilt in ((-14, -17, '#b8505a'), (12, 15, '#3f7a80'), (0, 2, '#8c6a9c')):
            with at(u, -66, 1, turn):
                soft('M-4 0 V-34 H4 V0 Z', '#a9b4c8', 1)
                soft('M-15 -38 H15 V-34 H-15 Z', GOLD, 3)
                soft('M-3 -40 H3 V-60 H-3 Z', hilt, 3)
                flat(oval(0, -64, 5.5, 5.5), GOLD)
        form('M-27 -70 H27 L22 0 H-22 Z', '#5f7a90', 13, 0)
        line('M-26 -56 H26 M-23 -12 H23', '#8fa8b8', 4)


def helmet_pot(x, y, size):
    with at(x, y, size):
        flat(oval(4, 0, 34, 7), DEEP, .4)
        for turn, color in ((-38, '#4a8f6a'), (-14, '#5aa06e'), (12, '#4a8f6a'), (36, '#5aa06e')):
            with at(0, -44, 1, turn):
                line('M0 0 V-30', color, 4)
                leaf(0, -8, 1.1, 60, color)
                leaf(0, -14, 1.1, -60, color)
                flat(star(0, -36, 12, .6, 5), '#f7a8c8')
                flat(oval(0, -36, 3.4, 3.4), '#fff3c9')
        form('M-30 -48 H30 V-18 Q30 0 0 0 Q-30 0 -30 -18 Z', '#9aa8bc', 13, 0)
        line('M-24 -30 H24', DEEP, 6)
        line('M-33 -48 H33', '#c4cede', 5)


def window_of(x, y, r, has_cross=True):
    glow(x, y, 105, '#ffd98e', .7)
    flat(oval(x, y, r + 8, r + 8), '#54384e')
    line(oval(x, y, r + 5, r + 5), '#b9855a', 5)
    flat(oval(x, y, r, r), '#ffe2a0')
    if has_cross:
        line(f'M{x} {y - r} V{y + r} M{x - r} {y} H{x + r}', '#8a5f4c', 4)
    with inside(oval(x, y, r, r)):
        for side in SIDES:
            flat(f'M{x} {y - r} H{x + side * r} V{y + r} Q{x + side * r * .9} {y} {x} {y - r} Z', '#c8625c')
    window_box(x, y + r + 3)


def window_box(x, y):
    soft(box(x - 33, y, 66, 11), '#7a5048', 4)
    for i, u in enumerate((-24, -9, 8, 23)):
        line(f'M{x + u} {y} v-7', '#5aa06e', 2.5)
        flat(star(x + u, y - 9, 6, .6, 5), (MINT, '#f79ac0', '#c79bf5', '#f79ac0')[i])


def lodger():
    """It looks out of a window now and then."""
    flat('M-14 13 V-1 Q-14 -12 0 -12 Q14 -12 14 -1 V13 Z', '#6a4058')
    flat(oval(-5.5, 0, 3, 3.4) + oval(5.5, 0, 3, 3.4), '#ffe680')
    line('M-14 7 l3.5 4.5 l3.5 -4.5 l3.5 4.5 l3.5 -4.5 l3.5 4.5 l3.5 -4.5 l3.5 4.5 l3.5 -4.5', '#fff6d8', 2.2)


def tun():
    rng.seed(52)
    lights = [(226, 270, 190, 190, '#ffc880', .55), (494, 270, 190, 190, '#ffc880', .55), (360, 590, 340, 180, '#ffd9a0', .62), (360, 440, 150, 60, MINT, .4)]
    fill('#2c1f38')
    masonry(160, 560, 440, lambda x: TOP, '#6a4c64', lights, 24)
    planks(lights)
    for pipe in ('M446 110 V-330',):
        line(pipe, '#33243f', 30)
        line(pipe, '#574a66', 22)
        line('M440 110 V-330', '#7a6c88', 5)
    for v in (-250, -130, -10):
        line(f'M432 {v} h28', '#33243f', 7)
    x, y, r = 360, 252, 188
    flat(oval(x, y + 5, r + 9, r + 7), DEEP, .5)
    line(oval(x, y, r - 7, r - 7), lit('#5f4f72', x, y, lights), 24)
    line(oval(x, y, r - 2, r - 2), '#8d7fa4', 4)
    for i in range(36):
        w = math.pi * (i + .5) / 18
        flat(oval(round(x + (r - 8) * math.cos(w)), round(y + (r - 8) * math.sin(w)), 3.4, 3.4), '#a99cc0')
    head = oval(x, y, r - 20, r - 20)
    flat(head, '#4a2f44')
    with inside(head):
        for i in range(-8, 9):
            color = lit(mixed(WINE, rng.choice((DUSK, '#b98f5e')), between(0, .22)), x + i * 22, y, lights)
            soft(box(x + i * 22 - 9, y - r, 18, 2 * r), color, 2)
            for _ in range(2):
                v = between(y - 150, y + 120)
                line(f'M{x + i * 22 + between(-5, 5):.0f} {v:.0f} v{between(14, 40):.0f}', mixed(color, DEEP, .25), 2)
        wash(box(x - r, y - r, 2 * r, 120), (0, DEEP, .5), (1, DEEP, 0))
    soft(box(x - 156, 156, 312, 20), lit(OAK, x, 166, lights), 6)
    line(f'M{x - 156} 154 H{x + 156}', '#b98078', 3)
    for u in (-140, -94, 94, 140):
        flat(oval(x + u, 166, 4.5, 4.5), GOLD)
    window_of(232, 262, 25, has_cross=False)
    window_of(488, 262, 25)
    arch_stones(360, 440, 66, 232, 19, '#94788a', lights)
    tunnel(('#2a2044', '#2c3558', '#2f5570', '#3a7f84', '#62b5a0', '#c4f4c8'))

    mat = [seen(u, 0, z) for u, z in ((-62, .97), (62, .97), (62, .84), (-62, .84))]
    soft(corners(mat), '#8c4a5c', 4)
    line(open_line(seen(-54 + 9 * i, 0, .955 if i % 2 else .925) for i in range(13)), '#f3dcb0', 3)
    line(open_line(seen(-54 + 9 * i, 0, .857 if i % 2 else .885) for i in range(13)), '#f3dcb0', 3)

    for side in SIDES:
        side_wall(side, '#664660', '#2c1f38', lights, 30)
        cloakroom(side, lights)
    for z in (.9, .66, .5):  # beams
        y, thick = 290 - 285 / z, 22 / z
        beam(y, thick, 190 / z, mixed('#5f4458', DEEP, (1 - z) * .7))
    chandelier(360, -20, .9)
    dusk_below(650)
    helmet_pot(44, 706, 1.25)
    sword_stand(676, 712, 1.25)
    for side in SIDES:
        barrel(360 + side * 452, 800, 2.4, '#4f384c')


def draw():
    tun()
    save('background/cellar/tun')
    lodger()
    save('background/cellar/lodger', -20, -20, 40, 40)
    window_box(0, 0)
    save('background/cellar/window_box', -40, -20, 80, 40)
