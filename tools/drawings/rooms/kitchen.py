"""Chapter 1: a kitchen in which somebody still cooks for three, though the ivy has taken it."""
from .parts import *

GREENS = ('#24484f', '#2f6b62', '#4a8f6a')
COPPER, PLASTER, EMBER = '#c8784f', '#8d7296', '#ff9a50'


def tiles(lights):
    """A floor of worn tiles, with grass in the cracks."""
    flat(box(LEFT, 438, WIDTH, 842), '#3a2c52')
    for row in range(12):
        z0, z1 = 1.01 - row * .075, 1.01 - (row + 1) * .075
        for i in range(-13, 13):
            spots = [seen(i * 46 + a, 0, z) for a, z in ((1.4, z0 - .003), (44.6, z0 - .003), (44.6, z1 + .003), (1.4, z1 + .003))]
            if spots[1][0] > LEFT and spots[0][0] < RIGHT:
                stone(spots, ('#86708f', '#5d4f80')[(row + i) % 2], lights, 1.6 / z0)


def wall(side, lights):
    """Plaster between timber, over a band of tiles."""
    def place(up, z): return seen(side * 190, up, z)
    def part(low, high, far, near): return corners([place(low, far), place(high, far), place(high, near), place(low, near)])
    for i in range(14):
        z0, z1 = 1 - i * .047, 1 - (i + 1) * .047
        flat(part(0, 900, z0 + .002, z1), mixed(lit(PLASTER, *place(90, z0), lights), DEEP, (1 - z0) * .5 + (.1 if side > 0 else 0)))
    for z, up in ((.5, 150), (.72, 300), (.48, 340)):  # where the plaster came off
        for row, count in enumerate((2, 3, 3, 1)):
            for i in range(count):
                far = z + (count / 2 - i) * .036 + row % 2 * .014
                points = [place(up + row * 11 + a, far + b) for a, b in ((1, 0), (10, 0), (10, -.033), (1, -.033))]
                stone(points[::side], '#6f5f92', lights, 3)
    for i in range(24):
        for k in range(3):
            z = 1 - i * .027
            tone = ('#d8cfe0', '#6fa8b0')[(i + k) % 2]
            x, y = place(k * 17, z)
            flat(part(k * 17 + 1, k * 17 + 16, z - .002, z - .025), mixed(lit(mixed(tone, '#5d4f80', .45), x, y, lights), DEEP, (1 - z) * .45))
    timber = '#5c4058'
    for z in (.99, .865, .56, .44):
        flat(part(51, 900, z, z - .026), lit(timber, *place(100, z), lights))
    for up in (51, 236, 440):
        flat(part(up, up + 13, 1, .34), timber)
        line(open_line([place(up + 13, 1), place(up + 13, .34)]), lighter(timber, .12), 3)


def pan(x, y, r, color=COPPER):
    line(f'M{x} {y - r - 30} V{y - r + 4}', mixed(color, DEEP, .35), r * .3)
    form(oval(x, y, r, r), color, r * .36, 0)
    flat(oval(x - r * .12, y, r * .7, r * .7), mixed(color, DEEP, .22))
    line(f'M{x - r * .72:.1f} {y - r * .3:.1f} q{r * .12:.1f} {-r * .36:.1f} {r * .46:.1f} {-r * .44:.1f}', lighter(color, .5), r * .12)


def herbs(x, y, size, color):
    with at(x, y, size):
        for turn in (-26, -12, 0, 12, 26):
            with at(0, 0, 1, turn):
                line('M0 0 V40', mixed(color, DEEP, .3), 3)
                for v in (14, 24, 34, 44):
                    leaf(0, v, .9, 32, color)
                    leaf(0, v, .9, -32, lighter(color, .12))
        soft('M-6 -3 H6 V6 H-6 Z', '#e0c8a0', 3)


def cauldron(x, y, size, brew):
    """It hangs over a fire whose foot is at y."""
    glow(x, y - 20, 150 * size, EMBER, .7)
    chain(x, 190, y - 132 * size, .8)
    with at(x, y, size):
        for u, s in ((-20, .75), (20, .8), (0, 1.1)):
            flame(u, -2, s)
        line('M-34 2 L26 -8 M34 2 L-26 -8', '#5a3c48', 9)
        line('M-30 -104 Q0 -150 30 -104', IRON, 4)
        form('M-40 -104 H40 Q54 -44 20 -40 H-20 Q-54 -44 -40 -104 Z', '#4a3f66', 15, 0)
        line('M-22 -46 Q0 -40 22 -46', EMBER, 4, .8)
        flat(oval(0, -104, 43, 9), '#62557f')
        flat(oval(0, -103, 35, 6), brew)
        for u, r in ((-16, 5), (8, 7), (22, 4)):
            flat(oval(u, -106, r, r * .8), lighter(brew, .3))
        line('M18 -106 L36 -142', '#b98f5e', 5)


def bowl(x, y, r, color):
    flat(oval(x + 3, y + 1, r * .8, r * .2), DEEP, .4)
    form(f'M{x - r} {y - r * .7} Q{x - r * .8} {y} {x - r * .3} {y} H{x + r * .3} Q{x + r * .8} {y} {x + r} {y - r * .7} Z', color, r * .3, 0)
    flat(oval(x, y - r * .7, r, r * .22), lighter(color, .25))
    flat(oval(x, y - r * .68, r * .8, r * .15), '#f3dcb0')


def pumpkin(x, y, size):
    with at(x, y, size):
        flat(oval(4, 0, 46, 8), DEEP, .4)
        for u, half, color in ((-24, 19, '#b8604a'), (24, 19, '#a04f4a'), (-11, 20, '#cf7550'), (12, 20, '#bd654c'), (0, 17, '#dd8a58')):
            flat(oval(u, -24, half, 25), color)
        line('M0 -46 Q0 -60 10 -62', '#5a7a58', 7)
        flat(oval(-14, -36, 6, 4), '#f0b080', .8)


def flour(x, y, size):
    """A sack in which mushrooms grow."""
    with at(x, y, size):
        flat(oval(4, 0, 44, 8), DEEP, .4)
        form('M-26 -66 Q-44 -30 -36 0 H36 Q44 -30 26 -66 Z', '#b8a4a8', 14, 0)
        line('M-24 -62 Q0 -52 24 -62', '#8a6a78', 5)
        form('M-32 -78 Q0 -60 32 -78 L24 -62 Q0 -54 -24 -62 Z', '#cbb8b8', 8, 0)
        flat(star(0, -28, 13, .45), '#8a6a78')
        toadstools(-2, -68, .7, MINT)


def kitchen():
    rng.seed(41)
    lights = [(224, 410, 210, 190, '#ffa060', .8), (496, 410, 210, 190, '#ffa060', .8), (360, 590, 380, 190, '#ffc890', .62)]
    fill('#2a2044')
    tiles(lights)
    masonry(160, 560, 440, lambda x: TOP, '#7a688f', lights, 25)

    # the hearth, as wide as the wall, and the way through its back
    hood = 'M170 150 H550 L486 -60 V-330 H234 V-60 Z'
    flat('M162 154 H558 L492 -60 V-330 H228 V-60 Z', DEEP, .35)
    with inside(hood):
        masonry(160, 560, 160, lambda x: -340, '#9482a8', lights, 24)
        flat('M440 160 L420 -60 V-330 H560 V160 Z', DUSK, .3)
    hole = 'M178 442 V250 Q186 176 360 170 Q534 176 542 250 V442 Z'
    line(hole, '#4a3c62', 20)
    flat(hole, '#2b1b35')
    with inside(hole):
        masonry(170, 550, 442, lambda x: 160, '#463254', [(224, 420, 150, 220, '#ff8a50', .62), (496, 420, 150, 220, '#ff8a50', .62)], 20)
        wash(box(170, 165, 380, 120), (0, DEEP, .85), (1, DEEP, 0))
    for side in SIDES:
        for i in range(7):
            x, y = 360 + side * 172, 442 - i * 29
            stone([(x - 11, y - 26), (x + 11, y - 26), (x + 11, y - 3), (x - 11, y - 3)], '#a08cb0', lights)
        stone([(360 + side * 172 - 16, 432), (360 + side * 172 + 16, 432), (360 + side * 172 + 16, 444), (360 + side * 172 - 16, 444)], '#a08cb0', lights)
    for i in range(17):  # its arch
        def rim(k, grow):
            w = math.pi * k
            return 360 - (184 + grow) * math.copysign(abs(math.cos(w)) ** .72, math.cos(w)), 262 - (92 + grow) * abs(math.sin(w)) ** .55
        stone([rim((i + .06) / 17, 24), rim((i + .94) / 17, 24), rim((i + .94) / 17, 2), rim((i + .06) / 17, 2)], '#a08cb0', lights, 4)
    soft('M150 128 H570 V146 H150 Z', '#7a5058', 6)
    line('M150 127 H570', '#a8746a', 4)
    arch_stones(360, 440, 66, 232, 20, '#8a78a4', lights)
    tunnel(('#232048', '#2a3560', '#2f5578', '#3a7f90', '#62b5ae', '#b4f0d8'))
    cauldron(219, 438, .74, '#9be07a')
    cauldron(501, 438, .74, '#f79ac0')
    for x, r, color in ((190, 13, '#b8685c'), (222, 17, '#6d8fa0'), (256, 12, '#e0c8a0'), (544, 13, '#6d8fa0')):
        jar(x, 127, r / 18, color)
    for x, r, color in ((396, 27, '#6d8fa0'), (449, 20, '#b8685c'), (491, 13, '#e0b070')):  # one for each
        bowl(x, 127, r, color)

    for side in SIDES:
        wall(side, lights)
        stone_door(side, '#8a78a4', '#2a2044', lights)
    for z in (.94, .74, .58, .46):  # the beams under the ceiling
        y, thick = 290 - 300 / z, 17 / z
        beam(y, thick, 190 / z, mixed('#54405a', DEEP, (1 - z) * .6))
    for side in SIDES:
        def rail(u): return 360 + side * u, 290 - .568 * u  # along the wall, towards the vanishing point
        line(open_line([rail(180), rail(360)]), IRON, 7)
        for u, r in ((194, 14), (229, 18), (274, 22)):
            x, y = rail(u)
            pan(x, y + r + 30, r, (COPPER, '#d9985c', '#a8685c')[u % 3])
        herbs(*rail(322), 1.3, '#5aa06e' if side < 0 else '#8a9c5e')
    for x, y, rx, ry, size in ((176, 40, 90, 46, 1.1), (240, -40, 90, 30, 1), (548, 10, 80, 60, 1.1), (40, -70, 130, 70, 1.1), (690, -60, 140, 76, 1.1), (566, 132, 30, 10, .6)):
        foliage(x, y, rx, ry, GREENS, size)
    for x, y, length in ((14, -40, 300), (40, -30, 220), (66, -20, 150), (704, -40, 330), (680, -30, 240), (652, -20, 170), (552, 140, 60),
                         (210, 50, 66), (520, 50, 60), (310, 140, 36)):
        ivy(x, y, length, 1.1)
    for x, y, size in ((176, 446, .7), (544, 446, .7), (150, 566, .8), (540, 540, .7), (214, 641, 1), (568, 650, 1)):
        grass(x, y, size, '#4a8070')
    toadstools(168, 462, .6, MINT)
    dusk_below(650)
    for x, y, size in ((14, 690, 1.5), (66, 716, 1.1)):
        pumpkin(x, y, size)
    flour(694, 716, 1.3)
    toadstools(652, 724, .9, '#f79ac0')
    for x, y in ((-20, 730), (744, 746)):
        foliage(x, y, 66, 24, GREENS, 1)


def kitchen_light():
    for side in SIDES:
        glow(360 + side * 141, 412, 170, '#ff9a50', .62)


def draw():
    for each in (kitchen, kitchen_light):
        each()
        save('background/ch_1/' + each.__name__)
