"""The places outside the chapters: the Mimic Cellar, Vell Tower and the arena."""
from .parts import *


def cask(x, y, r):
    flat(oval(x, y, r + 2, r + 2), '#2c1f38')
    form(oval(x, y, r, r), '#6b4a48', r * .2, 0)
    form(oval(x, y, r * .8, r * .8), '#96694f', r * .2, 0, lambda: line(''.join(f'M{x + k * r} {y - r} v{2 * r}' for k in (-.4, 0, .4)), '#6b4a48', 2))
    line(f'M{x} {y + r * .3} v{r * .25}', GOLD, r * .14)


def box_with_teeth(x, y, size, flip=False):
    """Surely just a chest."""
    with at(x, y, size, flip=flip):
        flat(oval(2, 1, 48, 7), DEEP, .4)
        flat(box(-36, -52, 72, 24), DEEP)
        flat(oval(-12, -44, 5, 3.4) + oval(12, -44, 5, 3.4), '#ffe680')
        flat('M-36 -34 ' + 'l4.5 -7 l4.5 7 ' * 8 + 'Z', '#e8dcc8')
        form(box(-40, -35, 80, 35, 4), '#7d5550', 12, 0)
        form('M-40 -50 Q-40 -78 0 -78 Q40 -78 40 -52 Z', '#8a6054', 12, 0)
        line('M-24 -74 V-53 M24 -74 V-54 M-24 -32 V-2 M24 -32 V-2', '#c8964f', 6)


def cellar():
    rng.seed(14)
    lights = [(236, 290, 190, 200, FLAME, .62), (484, 290, 190, 200, FLAME, .62), (360, 590, 340, 180, '#ffd9a0', .65), (360, 440, 150, 60, MINT, .4)]
    fill('#2c1f38')
    masonry(166, 554, 440, lambda x: 20, '#7a5464', lights, 22)
    flagstones('#665270', '#30233f', lights)
    arch_stones(360, 440, 66, 232, 25, '#94788a', lights)
    tunnel(('#2a2044', '#2c3558', '#2f5570', '#3a7f84', '#62b5a0', '#c4f4c8'))
    for side in SIDES:
        side_wall(side, '#664660', '#2c1f38', lights, 13)
    for depth in (1, .8, .62, .48, .38):  # the vault, rib by rib
        r, y = 186 / depth, seen(0, 190, depth)[1]
        color = mixed('#7a5a70', DEEP, (1 - depth) * .9)
        flat(f'M{360 - r} {y} a{r} {r} 0 0 1 {2 * r} 0 H{RIGHT + 200} V{TOP} H{LEFT - 200} V{y} Z', mixed(color, DEEP, .42))
        for k in (1.15, 1.24):
            stroked(f'M{360 - r * k} {y} a{r * k} {r * k} 0 0 1 {2 * r * k} 0', 'none', mixed(color, DEEP, .25), 9 / depth, f'stroke-dasharray="{24 / depth} {14 / depth}"')
        for i in range(15):
            w0, w1 = math.pi * i / 15 + .022, math.pi * (i + 1) / 15 - .022
            stone([(360 + d * math.cos(w), y - d * math.sin(w)) for d, w in ((r * 1.07, w0), (r * 1.07, w1), (r * .95, w1), (r * .95, w0))], color, lights)
        for side in SIDES:
            pillar(360 + side * r, seen(0, 0, depth)[1], y, 11 / depth, color, lights)
    for side in SIDES:
        chain(360 + side * 124, 112, 262, .7)
        lantern(360 + side * 124, 290)
        for u, y, r in ((216, 446, 30), (276, 478, 40), (246, 402, 30)):
            cask(360 + side * u, y, r)
        with at(360 + side * 176, 208, flip=side > 0):  # a cobweb
            line('M0 0 L60 -50 M0 0 L56 -16 M0 0 L40 26 M0 0 L4 44 M24 -20 Q18 -10 24 -7 Q14 2 17 11 Q8 10 2 19 M46 -38 Q36 -22 44 -13 Q28 2 32 21 Q16 20 3 36', '#d8cfe0', 1.3, .45)
    box_with_teeth(236, 470, .66)
    jar(480, 462, .8)
    hoard(520, 486, 30, 16)
    for _ in range(16):
        flat(oval(round(between(140, 580)), round(between(480, 700)), 6, 2.6), GOLD, .8)
    dusk_below(640)
    for side in SIDES:
        barrel(360 + side * 450, 800, 2.6, '#45304a')
        barrel(360 + side * 356, 800, 1.8, '#4f384c')


def cellar_stores():
    for x, y, size, flip in ((478, 474, .8, True), (488, 416, .6, False), (196, 520, .9, False)):
        box_with_teeth(x, y, size, flip)


def cellar_vault():
    glow(360, 330, 220, GOLD, .5)
    form(oval(360, 326, 112, 112), '#54405a', 12, 0)
    form(oval(360, 326, 94, 94), '#c8964f', 16, 0)
    for i in range(12):
        flat(oval(round(360 + 80 * math.sin(i * math.pi / 6)), round(326 + 80 * math.cos(i * math.pi / 6)), 5, 5), '#ffe08a')
    flat(oval(360, 312, 18, 18) + 'M350 320 H370 L378 366 H342 Z', '#3a2440')
    for x, y, rx, ry in ((250, 470, 88, 96), (470, 474, 88, 104), (360, 484, 110, 48)):
        hoard(x, y, rx, ry)


def bookcase(x, floor, half, top):
    soft(box(x - half, top, 2 * half, floor - top), '#4a3548', 8)
    for y in range(int(top + 52), int(floor), 52):
        flat(box(x - half + 4, y - 46, 2 * half - 8, 44), '#251c3a')
        u = x - half + 6
        while u < x + half - 16:
            w, h = between(7, 13), between(26, 40)
            flat(box(u, y - 2 - h, w, h, 1.5), rng.choice(('#8c4a5c', '#3f7a80', '#b98f5e', '#5a5c9c', '#6a8a68')))
            u += w + between(1, 4)


def tower():
    """A wizard's round room, high above the clouds."""
    rng.seed(21)
    lights = [(360, 200, 330, 340, '#9fc4ff', .45), (110, 420, 190, 220, FLAME, .55), (610, 420, 190, 220, FLAME, .55), (360, 600, 340, 170, '#cfe0ff', .5)]
    fill('#1f2348')
    masonry(LEFT, RIGHT, 440, lambda x: TOP - 40, '#4a5488', lights, 31)
    flagstones('#4f5a8c', '#252a52', lights)
    night = (0, '#1f2a66', 1), (.6, '#4a6ab4', 1), (1, '#b4d4f0', 1)
    window(360, 390, 76, 20, '#8490c0', *night)
    glow(384, 130, 100, '#fff3c9', .6)
    flat('M388 100 A30 30 0 1 0 414 142 A25 25 0 0 1 388 100 Z', '#fff3c9')
    with inside(lancet(360, 390, 76, 20)):
        for x, y, size in ((320, 380, .9), (410, 392, 1)):
            cloud(x, y, size, '#e4ecfa', .9)
    for side in SIDES:
        window(360 + side * 178, 330, 30, 110, '#7480b0', *night)
        window(360 + side * 178, -50, 26, -210, '#5a6498', *night)
        pillar(360 + side * 116, 446, TOP, 13, '#6a76a8', lights)
        bookcase(360 + side * 308, 480, 58, 116)
        bookcase(360 + side * 440, 540, 66, 20)
        pillar(360 + side * 240, 464, TOP, 17, '#5a6498', lights)
        torch(360 + side * 240, 300)
        candles(360 + side * 300, 112, .9)
        banner(360 + side * 310, -150, 1.5, '#3f6a9c')
    floor_ring(590, 290, '#bfe0ff', .4)
    shaft(360, 330, 70, 190, '#cfe0ff', .13, 200, 720)
    gloom_above(60, .7)
    dusk_below(640)
    for side in SIDES:
        for i, color in enumerate(('#4a3050', '#2c4460', '#54404c', '#3a3868')):
            with at(360 + side * 346 + between(-9, 9), 780 - i * 25, 1, between(-4, 4)):
                soft(box(-56, -20, 112, 19), color, 5)
                flat(box(-50, -15, 104, 9), '#8a84a4')
        candles(360 + side * 336, 684, 1.2)


def tower_door():
    arch_stones(360, 440, 72, 222, 24, '#8490c0', END_LIGHTS)
    form(arch(360, 441, 72, 222), '#5a4468', 18, 0, lambda: line('M360 220 V441 M324 220 V441 M396 220 V441', '#3a2c50', 3))
    glow(360, 330, 80, '#9fd8ff', .7)
    line(oval(360, 330, 40, 40) + star(360, 330, 38, .45), '#dff2ff', 3.5)


def tower_orrery():
    line('M360 250 V446 M330 450 H390', '#a8804f', 9)
    glow(360, 262, 110, FLAME, .7)
    for rx, turn, color in ((62, -24, MINT), (92, 14, '#f79ac0'), (122, -8, '#c79bf5')):
        with at(360, 262, 1, turn):
            line(oval(0, 0, rx, rx * .34), '#d9b06a', 3.5)
            form(oval(rx * math.copysign(1, turn), 0, 11, 11), color, 4, 0)
    form(oval(360, 262, 25, 25), '#ffd98e', 7, 0)


def arena():
    """The two sides face each other up and down the screen, so the ring is seen from high in the stands."""
    rng.seed(17)
    lights = [(360, 668, 440, 330, '#ffe0a8', .7)]
    fill('#2a2350')
    sky(200, (620, -170, 34))
    flat(box(LEFT, 20, WIDTH, 200), '#3f356c')
    for x in range(LEFT, RIGHT, 100):
        spire(x + 50, 60, 16, -60 - abs(x - 310) * .04, '#54488f')
    for tier in range(8, -1, -1):
        rx, ry = 400 + tier * 44, 400 + tier * 36
        flat(oval(360, 668, rx + 26, ry + 22), mixed('#6a5a90', '#2f2858', tier / 9 + tier % 2 * .08))
        line(oval(360, 668, rx + 26, ry + 22), mixed('#8d7fb5', '#3f356c', tier / 8), 5)
        for i in range(96 + tier * 8):
            w = (i + tier * .5) * 2 * math.pi / (96 + tier * 8)
            x, y = round(360 + (rx + 4) * math.cos(w)), round(668 + (ry + 4) * math.sin(w))
            if tier and LEFT < x < RIGHT and y < 1280 and rng.random() < .85:
                dim = .25 + tier * .055
                flat(arch(x, y + 13, 10, y - 5), mixed(rng.choice(('#e8604c', '#2f9c95', '#f5b53f', '#b06be0')), DUSK, dim))
                flat(oval(x, y - 10, 7, 7), mixed(rng.choice(('#f8d3ae', '#c8906a', '#8a5a48')), DUSK, dim))
    flat(oval(360, 668, 408, 410), '#4a3c68')
    flat(oval(360, 680, 392, 386), gradient('radial', '', ((0, '#c9a184', 1), (.65, '#96747c', 1), (1, '#5f4c74', 1))))
    for i in range(44):
        w0, w1 = (i + .08) * math.pi / 22, (i + .92) * math.pi / 22
        stone([(360 + r * math.cos(w), 672 + r * math.sin(w)) for r, w in ((412, w0), (412, w1), (388, w1), (388, w0))], '#7d6c9c', lights)
    for _ in range(70):
        w, r = between(0, 6.3), between(60, 360)
        line(f'M{360 + r * math.cos(w)} {680 + r * math.sin(w)} q{between(5, 12)} -3 {between(14, 26)} 0', rng.choice(('#e0c0a0', '#6f5670')), 2.5, .45)
    for r, width in ((300, 7), (276, 3), (110, 4)):
        line(oval(360, 672, r, r), '#f3dcb0', width, .4)
    flat(star(360, 672, 104, .42, 8), '#f3dcb0', .25)
    glow(360, 380, 380, '#ff7a66', .26, 200)
    glow(360, 960, 380, MINT, .2, 200)
    pennants(LEFT, -10, RIGHT, -10, 50, 1.3)
    for side in SIDES:
        for y, color in ((125, '#b8505a'), (880, '#2f8c88')):
            line(f'M{360 + side * 322} {y - 14} v190', IRON, 6)
            banner(360 + side * 322, y, 1.25, color)
        brazier(360 + side * 316, 445, .95)
    dusk_below(900)


def draw():
    for name, paint in (('cellar/corridor', cellar), ('tower/study', tower), ('arena/ring', arena)):
        paint()
        save('background/' + name)
    for name, paint in (('cellar/stores', cellar_stores), ('cellar/vault', cellar_vault), ('tower/door', tower_door),
                        ('tower/orrery', tower_orrery)):
        rng.seed(name)
        paint()
        save_end(name)
