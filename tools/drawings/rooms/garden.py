"""Chapter 1: the cloister garden, where an old cherry tree has swallowed the gate."""
from .parts import *

BARK, BLOSSOM, DIM_BLOSSOM = '#7a5c78', ('#8a5591', '#bd75a0', '#eaa8bb'), ('#4d3566', '#6a4580', '#8a5591')
LANTERNS = ((146, 226, .95, '#ffc070'), (264, 214, .7, '#ffd98e'), (520, 286, 1, '#ffc070'), (462, 206, .66, '#f7a8b8'))
WINDOWS = ((338, 116, 13), (386, 148, 11))  # above the arch of the stairs
PETALS = ('#f7c3cf', '#eaa8bb', '#d98fb0')


def bough(points, thick, thin, color):
    """A branch or a root that tapers along a curve through two or three points."""
    (x0, y0), (x1, y1), (x2, y2) = points
    left, right = [], []
    for i in range(13):
        k = i / 12
        x, y = ((1 - k) ** 2 * a + 2 * k * (1 - k) * b + k * k * c for a, b, c in ((x0, x1, x2), (y0, y1, y2)))
        u, v = ((1 - k) * (b - a) + k * (c - b) for a, b, c in ((x0, x1, x2), (y0, y1, y2)))
        w = (thick + (thin - thick) * k) / 2 / math.hypot(u, v)
        left.append((x + v * w, y - u * w))
        right.append((x - v * w, y + u * w))
    soft(corners(left + right[::-1]), color, 3)


def paper_lantern(x, y, size, color='#ffc070'):
    glow(x, y, 96 * size, color, .62)
    with at(x, y, size):
        flat(oval(0, 0, 17, 20), mixed(color, '#e8805c', .3))
        flat(oval(-2, 0, 14, 19), lighter(color, .25))
        line('M-15 -9 Q0 -4 15 -9 M-17 1 Q0 6 17 1 M-15 11 Q0 16 15 11', mixed(color, '#e8805c', .2), 2.2)
        flat(oval(-4, 1, 6, 9), '#fff6d8', .9)
        soft('M-7 -20 h14 M-6 21 h12', IRON, 5)
        line('M0 23 v13', '#b8505a', 3)


def tiles(side, lights):
    """The small roof of a side wall."""
    def slope(k, z): return seen(side * (176 + 46 * k), 206 + 52 * k, z)
    flat(corners([slope(0, 1), slope(1, 1), slope(1, .3), slope(0, .3)]), '#3d2a52')
    depth = 1.0
    while depth > .34:
        color = lit(mixed('#96607c', DUSK, between(0, .22) + (.16 if side > 0 else 0)), *slope(0, depth), lights)
        for k in (1, .52, .04):
            (x0, y0), (x1, y1) = slope(k, depth), slope(max(0, k - .5), depth)
            line(f'M{x0:.1f} {y0:.1f} L{x1:.1f} {y1:.1f}', mixed(color, DEEP, .12 * k), 6.4 / depth)
        x, y = slope(0, depth)
        flat(oval(round(x, 1), round(y, 1), 2.9 / depth, 3.4 / depth), lighter(color, .16))
        depth -= .034 * depth + .006


def swing():
    """Its branch is the centre of the frame, so that it sways. A bear was forgotten on it."""
    line('M-24 0 L-31 296 M24 0 L31 296', '#c29a68', 3.6)
    fur, light = '#c08a62', '#e6bd92'
    for side in SIDES:
        flat(oval(side * 9, 253, 5.5, 5.5), fur)
        flat(oval(side * 16, 277, 5, 9), fur)
    flat(oval(0, 280, 14, 15), fur)
    flat(oval(0, 283, 8, 9), light)
    flat(oval(0, 260, 13, 11.5), fur)
    flat(oval(0, 264, 5.5, 4.5), light)
    flat(oval(-5, 258, 1.7, 1.9) + oval(5, 258, 1.7, 1.9) + oval(0, 262, 2, 1.5), DEEP)
    flat('M-9 271 L0 274 L9 271 V278 L0 274 L-9 278 Z', '#b8505a')
    form(box(-42, 292, 84, 12, 4), '#c98a68', 14, 0)
    line('M-38 293 h72', '#f0b898', 3)
    for side in SIDES:
        flat(oval(side * 9, 297, 6, 7), fur)
        flat(oval(side * 9, 298, 3.4, 4), light)
        line(f'M{side * 31} 288 v15', '#e9c583', 5)
        foliage(side * 23, 4, 17, 8, BLOSSOM, .6)


def tea_table(x, y, size):
    """Laid for two."""
    with at(x, y, size):
        flat(oval(3, 1, 46, 8), DEEP, .35)
        form('M-6 -44 H6 L9 -6 L22 0 H-22 L-9 -6 Z', '#8478a8', 6, 0)
        form('M-46 -52 Q-46 -40 0 -40 Q46 -40 46 -52 Z', '#8478a8', 16, 0)
        flat(oval(0, -52, 46, 9), '#a99ec6')
        form('M-15 -58 Q-19 -82 0 -82 Q19 -82 15 -58 Q0 -52 -15 -58 Z', '#e0dcec', 7, 0)
        line('M15 -74 Q27 -76 28 -84 M-15 -76 Q-29 -76 -16 -62', '#e0dcec', 4)
        flat(oval(0, -83, 4, 3), '#b8505a')
        for u in (-32, 31):
            form(f'M{u - 7} -62 h14 q-1 11 -7 11 q-6 0 -7 -11 Z', '#f0c8d0', 4, 0)


def flowers(x, y, rx, colors):
    for _ in range(int(rx * .7)):
        u, v = x + between(-rx, rx), y - between(0, rx * .5)
        flat(star(round(u), round(v), between(4, 8), .55, 5, between(0, 1)), rng.choice(colors))
        flat(oval(round(u), round(v), 1.6, 1.6), '#fff3c9')


def tree(lights):
    bark = lit(BARK, 250, 300, lights)
    for points, thick in ((((330, 96), (240, 70), (110, -20)), 34), (((392, 92), (490, 66), (640, -30)), 36), (((350, 60), (330, -60), (250, -190)), 34),
                          (((376, 60), (420, -60), (500, -170)), 30), (((330, 150), (262, 130), (176, 128)), 17), (((396, 146), (460, 126), (556, 118)), 18)):
        bough(points, thick, 6, bark)
    trunk = 'M206 450 Q244 420 238 340 Q236 250 286 196 Q326 150 318 76 L308 20 H414 L404 76 Q396 150 436 196 Q484 250 482 340 Q476 420 514 450 Z'
    for side in SIDES:
        for u, y, v, thick in ((92, 400, 206, 30), (84, 424, 168, 24)):
            bough([(360 + side * u, y), (360 + side * (u + 40), 446), (360 + side * v, 458)], thick, 5, mixed(bark, DUSK, .36 if side > 0 else .1))
    soft(trunk, bark, 5)
    with inside(trunk):
        flat('M396 0 Q384 150 424 206 Q462 260 458 450 H530 V0 Z', DUSK, .36)
        for points in ('M338 20 Q344 110 306 200 Q262 250 258 340 Q258 400 236 446', 'M352 20 Q356 120 330 190', 'M372 20 Q372 120 392 186',
                       'M386 20 Q384 130 426 214 Q456 270 458 350 Q460 410 484 446', 'M270 270 Q248 310 250 360', 'M446 262 Q470 320 470 380'):
            line(points, mixed(BARK, DEEP, .4), 3.4)
        line('M316 60 Q324 140 290 196 Q244 250 246 340 Q248 400 222 440', lighter(bark, .22), 7)
    for x, y, r in WINDOWS:
        glow(x, y, 6 * r, '#ffd98e', .75)
        flat(oval(x, y, r + 5, r + 5), mixed(BARK, DEEP, .5))
        flat(oval(x, y, r, r), '#fff0b8')
        line(f'M{x - r} {y} h{2 * r} M{x} {y - r} v{2 * r}', mixed(BARK, DEEP, .5), 3)


def hedge(side, lights):
    """A side wall under ivy and roses."""
    def place(up, z): return seen(side * 190, up, z)
    flat(corners([place(0, 1), place(214, 1), place(214, .36), place(0, .36)]), '#1c3444')
    for layer, (color, count) in enumerate((('#264f55', 210), ('#35695f', 230), ('#4d8a68', 150))):
        for _ in range(count):
            z, up = between(.37, 1.01) ** 1.15, between(4, 200)
            x, y = place(up + layer * 2, z)
            tone = lit(mixed(color, DEEP, (1 - z) * .34 + (.12 if side > 0 else 0)), x, y, lights)
            size = (.62 - layer * .08) / z
            with at(round(x), round(y), round(size, 2), rng.randrange(360)):
                flat('M0 -14 Q12 -16 14 -3 Q22 8 8 13 Q-2 22 -11 11 Q-22 6 -14 -5 Q-14 -16 0 -14 Z', tone)
    for _ in range(34):
        z = between(.4, 1)
        x, y = place(between(20, 190), z)
        with at(round(x), round(y), round(.62 / z, 2), rng.randrange(360)):
            flat(star(0, 0, 10, .62, 5), rng.choice(('#f7a8c8', '#eaa8bb', '#f7c3cf')))
            flat(oval(0, 0, 2.6, 2.6), '#fff3c9')


def lawn(lights):
    """Grass, with a path to the gate."""
    flat(box(LEFT, 440, WIDTH, 840), '#2f5557')
    depth = 1.0
    while depth > .13:
        for _ in range(34):
            u = between(-430, 430)
            x, y = seen(u, 0, depth)
            if LEFT - 20 < x < RIGHT + 20:
                tone = lit(mixed(rng.choice(('#386862', '#3f7166', '#2c4f54')), DEEP, (1 - depth) * .3), x, y, lights)
                with at(round(x), round(y), round(.5 / depth, 2)):
                    flat('M-16 0 Q-12 -9 -13 -13 Q-7 -8 -6 -1 Q-3 -12 1 -18 Q4 -9 5 -1 Q9 -8 15 -11 Q12 -5 15 0 Z', tone)
        depth *= .955
    depth = 1.0
    while depth > .14:
        near = depth * .915 - .012
        across = -84 + between(-6, 6)
        while across < 60:
            w = between(42, 78)
            spots = [(across + 4, depth * .99), (across + w - 4, depth * .99), (across + w - 4, near * 1.012), (across + 4, near * 1.012)]
            stone([seen(u + between(-3, 3), 0, z * between(.995, 1.005)) for u, z in spots], '#8478a4', lights, 3.4 / depth)
            across += w
        depth = near


def garden():
    rng.seed(31)
    lights = [(360, 430, 330, 150, '#ffd0a8', .7), (360, 610, 360, 190, '#ffd9a0', .66), (150, 250, 130, 140, FLAME, .5), (256, 270, 120, 170, FLAME, .55), (514, 300, 130, 140, FLAME, .5)]
    fill('#272147')
    sky(330, (236, 262, 40))
    for x, y, size, color in ((560, 200, 1.3, '#f0b0a8'), (690, 60, 1.6, '#8a6aa8'), (-30, 210, 1.4, '#b4709b'), (330, 236, .9, '#f7c0a8')):
        cloud(x, y, size, color, .6)
    for x, half, top in ((560, 10, 246), (528, 13, 220), (498, 8, 250), (150, 9, 250)):
        spire(x, 330, half, top, '#8f6c9c')
    lawn(lights)

    # the far side of the cloister
    for side in SIDES:
        masonry(166 if side < 0 else 440, 280 if side < 0 else 554, 440, lambda x: 306, '#8074a8', lights, 24)
        for u in (124, 172):
            flat(arch(360 + side * u, 424, 17, 344), '#3a2d60')
            line(arch(360 + side * u, 424, 19, 342)[:-2], '#9a8cba', 6)
        for row in range(3):
            for i in range(9):
                x, y = 360 + side * (92 + i * 13 + row % 2 * 6), 286 + row * 9
                flat(oval(x, y, 7.4, 8), lit(mixed('#a0607c', DUSK, between(0, .25)), x, y, lights))
    tree(lights)
    arch_stones(360, 440, 66, 232, 20, '#9184b4', lights)
    tunnel(('#232048', '#2a3560', '#2f5578', '#3a7f90', '#62b5ae', '#b4f0d8'))

    for side in SIDES:
        hedge(side, lights)
        stone_door(side, '#7d71a6', '#272147', lights)
        tiles(side, lights)

    for x, y, rx, ry, size in ((110, 30, 210, 90, 1.7), (610, 20, 220, 100, 1.7), (360, -130, 330, 150, 2)):
        foliage(x, y, rx, ry, DIM_BLOSSOM, size)
    for x, y, rx, ry, size in ((360, -150, 270, 110, 1.7), (150, 10, 170, 80, 1.5), (580, 0, 180, 84, 1.5), (196, 110, 104, 36, 1), (536, 100, 110, 36, 1), (360, 40, 130, 50, 1.2)):
        foliage(x, y, rx, ry, BLOSSOM, size)
    for x, y, length in ((118, 120, 90), (150, 130, 140), (178, 130, 70), (246, 120, 84), (272, 96, 50), (462, 100, 60), (486, 116, 110), (560, 120, 150), (588, 116, 96), (612, 110, 60)):
        ivy(x, y, length, .95, BLOSSOM)
    for x, y, size, color in LANTERNS:
        line(f'M{x} {y - 18 * size} V110', '#3a2a45', 2)
        paper_lantern(x, y, size, color)

    for x, y, size in ((176, 452, .8), (226, 470, .6), (500, 466, .7), (584, 500, .8), (150, 566, 1), (566, 560, 1), (196, 620, 1.2), (560, 650, 1.3), (92, 640, 1.3), (250, 520, .8), (476, 530, .8)):
        grass(x, y, size, '#4a8070')
    flat(oval(192, 488, 44, 7), DEEP, .35)  # the swing's shadow
    tea_table(530, 474, .86)
    for _ in range(110):
        depth = between(.3, 1)
        u, v = seen(between(-178, 178), 0, depth)
        with at(round(u), round(v), round(.42 / depth, 2), rng.randrange(0, 180)):
            flat('M-7 0 Q0 -5 7 0 Q0 5 -7 0 Z', rng.choice(PETALS), .85)
    dusk_below(640)
    for x, y, rx, ry in ((14, 640, 74, 34), (700, 700, 80, 36), (-110, 760, 90, 50), (830, 780, 90, 50)):
        foliage(x, y, rx, ry, ('#254a50', '#2f5f5e', '#3f7a68'), 1.1)
        flowers(x, y + 4, rx * .8, ('#f7a8c8', '#c79bf5', '#f7c3cf'))


def garden_light():
    for x, y, size, color in LANTERNS:
        glow(x, y, 110 * size, color, .62)
    for x, y, _ in WINDOWS:
        glow(x, y, 60, '#ffd98e', .7)
    # Blossoms in the lanterns' light
    for x, y, rx, ry, size in ((150, 96, 120, 44, 1.1), (262, 60, 100, 40, 1), (470, 70, 110, 44, 1), (576, 96, 120, 46, 1.1), (360, -40, 200, 70, 1.4), (190, -130, 150, 60, 1.4),
                               (540, -120, 160, 64, 1.4)):
        glow(x, y, rx * 1.5, '#f79ac0', .42, ry * 2)
    for x, y, length in ((118, 120, 90), (178, 130, 70), (246, 120, 84), (486, 116, 110), (588, 116, 96)):
        ivy(x, y, length, .95, BLOSSOM)


def draw():
    garden()
    save('background/ch_1/garden')
    garden_light()
    save('background/ch_1/garden_light')
    swing()
    save('background/ch_1/swing', -60, -360, 120, 720)
