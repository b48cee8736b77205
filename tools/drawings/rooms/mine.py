"""The mine in the Glimmer Caves: the largest crystal ever found here got as far as the first trestle."""
from .caves import MINT, ROCK, ROSE, VIOLET
from .parts import *

HONEY, BEAM, DECK = '#ffc65c', '#80605c', 238
LIGHTS = [(510, 150, 330, 330, '#ffce80', .62), (68, 205, 150, 170, FLAME, .5), (652, 205, 150, 170, FLAME, .5),
          (360, 450, 300, 110, '#ffd9a0', .5), (360, 640, 460, 170, '#ffe0b0', .5)]


def beam(x0, y0, x1, y1, width, color=BEAM):
    """A square timber, lighter along its upper or left edge."""
    color = lit(color, (x0 + x1) / 2, (y0 + y1) / 2, LIGHTS)
    long = math.hypot(x1 - x0, y1 - y0)
    u, v = (y1 - y0) / long * width / 2, (x0 - x1) / long * width / 2
    if u < 0 or u == 0 and v > 0:
        u, v = -u, -v
    soft(corners([(x0 + u, y0 + v), (x1 + u, y1 + v), (x1 - u, y1 - v), (x0 - u, y0 - v)]), darker(color), 2)
    flat(corners([(x0 + u * .1, y0 + v * .1), (x1 + u * .1, y1 + v * .1), (x1 - u, y1 - v), (x0 - u, y0 - v)]), color)


def halo(x, y, rx, ry, color, alpha):
    """A wide glow without a visible edge."""
    flat(oval(x, y, rx, ry), gradient('radial', '', [(k / 8, color, alpha * (.5 + .5 * math.cos(math.pi * k / 8)) ** 1.5) for k in range(9)]))


def rock_layer(points, color, edge, facets=()):
    """One flat colour with an edge in the light and some facets; `points` is its visible edge, and its last two close it."""
    path = corners(points)
    soft(path, color, 4)
    with inside(path):
        for x, y in facets:
            k = between(1, 2.2)
            soft(corners([(x - 9 * k, y), (x + 2 * k, y - 20 * k), (x + 12 * k, y - 6 * k), (x + 5 * k, y + 16 * k)]),
                 lit(mixed(color, rng.choice((DEEP, '#8fd0d8')), between(.06, .12)), x, y, [(*light[:5], light[5] * .5) for light in LIGHTS]), 4)
    for one, two in zip(points[:-3], points[1:-2]):
        line(open_line((one, two)), lit(edge, *one, LIGHTS), 3.5)


def scattered(count, left, top, right, bottom):
    return [(between(left, right), between(top, bottom)) for _ in range(count)]


def cavern():
    """Old diggings in the distance, in the light of the crystal."""
    fill('#20264f')
    wash(box(LEFT, -200, WIDTH, 500), (0, '#2a3a6c', 1), (.4, '#54709e', 1), (.7, '#c0a4b0', 1), (1, '#ffdca4', 1))
    for x, half in ((20, 40), (210, 22), (330, 14), (610, 34), (760, 50)):
        flat(f'M{x - half * 2.6} -140 Q{x - half * .4} 120 {x - half * 2} 320 H{x + half * 2} Q{x + half * .4} 120 {x + half * 2.6} -140 Z',
             '#5f78a0', .7)
    halo(500, 170, 620, 460, '#ffdc98', 1)


def diggings():
    """Holes in a pillar of rock, with ladders. Somebody is at home."""
    rock_layer([(118, 240), (136, 150), (128, 70), (150, 0), (120, -120), (300, -120),
                (262, -10), (250, 60), (262, 130), (276, 240), (276, 260), (118, 260)],
               '#4a6c92', '#8fb0bc', scattered(16, 120, -60, 270, 200))
    homes()
    for x, top, foot in ((196, 130, 224), (244, 116, 212)):
        line(f'M{x} {top} V{foot} M{x + 12} {top} V{foot}' + ''.join(f'M{x} {y} h12' for y in range(top + 8, foot, 11)), '#8a6a64', 2.6)


def homes():
    for x, y, r in ((222, 106, 12), (176, 148, 14), (224, 184, 13)):
        glow(x, y, r * 3.4, FLAME, .7)
        flat(arch(x, y + r, r * 1.1, y - r * 1.2), '#31406c')
        flat(arch(x, y + r, r * .8, y - r * .8), '#ffe2a4')


def ceiling():
    for color, low, drop, tone in (('#45678f', 30, 60, 0), ('#31507e', -30, 80, 1), ('#26386a', -120, 100, 2), ('#1e2650', -220, 100, 3)):
        edge, x, tip = [], LEFT - 40, True
        while x < RIGHT + 60:
            y = low + ((x - 330) / 470) ** 2 * 130 + between(-6, 6)
            room = .25 if tone == 0 and abs(x - 510) < 80 else 1
            edge.append((x, y + (drop * between(.2, 1) * room if tip else 0)))
            x += between(12, 24) + tone * 4
            tip = not tip
        rock_layer(edge + [(RIGHT + 60, TOP - 20), (LEFT - 40, TOP - 20)], color, lighter(color, .25 - tone * .04),
                   [(x, low + ((x - 330) / 470) ** 2 * 130 - between(14, 60)) for x in range(LEFT, RIGHT, 40)])


def face():
    """The rock at the far end, and the way on."""
    top = [(x, (290 + 12 * math.sin(x / 23) if x > 400 else 238) - 62 * math.exp(-((x - 360) / 96) ** 4) + between(-7, 7)) for x in range(100, 630, 22)]
    rock_layer(top + [(620, 446), (100, 446)], '#41658c', '#a8d0c8', scattered(46, 150, 230, 570, 440))
    tunnel(('#232048', '#2a3560', '#2f5578', '#3a7f90', '#62b5ae', '#b4f0d8'), 66, 238)
    with inside(arch(360, 442, 66, 238)):
        for side in SIDES:
            line(open_line((seen(side * 44, 2, 1), seen(side * 44, 2, 2.2))), '#8795b4', 3)


def sleepers(gauge=44):
    depth = 1
    while depth > .13:
        near = depth * .955
        soft(corners([seen(across * gauge * 1.5, 0, z) for across, z in ((-1, depth), (1, depth), (1, near), (-1, near))]),
             lit(mixed('#4c425e', BEAM, .3), 360, seen(0, 0, depth)[1], LIGHTS), 1.5 / depth)
        depth *= .9
    for side in SIDES:
        for color, up, half in (('#2b2c50', 0, 3), ('#8795b4', 4, 1.7)):
            flat(corners([seen(side * gauge + u, up, z) for u, z in ((-half, 1), (half, 1), (half, .13), (-half, .13))]), color)


def trestle():
    """It leads over the way ahead, and ends too early."""
    for x in (172, 282, 438):
        for side in SIDES:
            beam(x + side * 24, 446, x + side * 9, DECK, 11)
        beam(x - 22, 402, x + 18, 328, 6)
        beam(x + 22, 402, x - 18, 328, 6)
        beam(x - 24, 406, x + 24, 406, 9)
        beam(x - 19, 322, x + 19, 322, 9)
    beam(140, DECK, 456, DECK, 15)
    for x in range(150, 440, 26):
        beam(x, DECK - 11, x + 14, DECK - 11, 7, '#6a5060')
    line(f'M140 {DECK - 18} H438 Q472 {DECK - 18} 494 {DECK + 12}', '#5c678c', 5)
    for x0, y0, x1, y1 in ((456, DECK + 2, 480, DECK + 20), (520, 440, 560, 424)):
        beam(x0, y0, x1, y1, 9)
    beam(300, DECK - 6, 300, DECK - 62, 12)
    line(f'M300 {DECK - 52} l137 -37 M300 {DECK - 46} l137 -37', '#8a6450', 3.4)  # it holds, for now
    line(f'M292 {DECK - 54} h16 m-16 6 h16 m-16 6 h16', '#b98f68', 4)


def in_the_cart(): return at(486, DECK - 12, 1, 17)


def honey_crystal():
    halo(506, DECK - 102, 300, 280, '#ffe8a8', .75)
    with in_the_cart(), inside(box(-200, -300, 400, 238)):
        for x, w, h, turn, deep in ((-44, 19, 62, -40, .5), (46, 20, 74, 42, .5), (-30, 26, 96, -26, .3), (38, 25, 90, 24, .3), (4, 36, 148, -2, 0)):
            with at(x, -47, 1, turn):
                def facet(points, color): flat(corners((u * w, v * h) for u, v in points), mixed(color, '#e88a48', deep))
                facet([(-.7, 0), (-1, -.7), (-.2, -1), (1, -.74), (.75, 0)], HONEY)
                facet([(.25, 0), (.3, -.66), (1, -.74), (.75, 0)], '#dd8c48')
                facet([(-1, -.7), (-.2, -1), (.3, -.66), (-.35, -.58)], '#fff4cc')
                facet([(.3, -.66), (-.2, -1), (1, -.74)], '#ffdf90')
                facet([(-.35, 0), (-.35, -.58), (-1, -.7), (-.7, 0)], '#ffd680')


def cart():
    honey_crystal()
    with in_the_cart():
        form('M-66 -60 H66 L50 -8 H-50 Z', '#6a6488', 26, 0, lambda: line('M-70 -42 H70 M-70 -20 H70', '#4a456c', 5))
        line('M-70 -60 H70', '#b4accc', 7)
        for x in (-32, 32):
            flat(oval(x, -2, 15, 15), '#2c2a4c')
            line(oval(x, -2, 10, 10), '#7a7a9c', 4)


def boards(side):
    """Planks hold the side wall back, and a square frame the passage."""
    edge = [(560, TOP - 10), (452, -130), (392, -40), (330, 50), (286, 130), (250, 210), (222, 300), (194, 440)]
    rock_layer([(360 + side * x, y) for x, y in edge] + [seen(side * 190, 0, .36), (360 + side * 1300, TOP)],
               '#2f4674', '#7fa8b8', [(360 + side * x, y) for x, y in scattered(60, 230, -260, 520, 260)])
    for row in range(9):
        depth = 1
        while depth > .34:
            near = depth - between(.2, .42) * depth
            up = row * 25
            stone([seen(side * 190, u, z) for u, z in ((up + 24, depth - .003), (up + 24, near + .003), (up + 1, near + .003), (up + 1, depth - .003))],
                  mixed('#6a5260', rng.choice((DEEP, '#8a6a60')), between(0, .3)), LIGHTS, 3)
            depth = near
    flat(corners(side_door(side, 4)), '#171a38')
    line(open_line(side_door(side, 4)), '#4a3c58', 7)
    for depth in (.92, .565, .4):
        x, foot = seen(side * 184, 0, depth)
        beam(x, foot + 4, x, seen(0, 236, depth)[1], 15 / depth)
    (x0, y0), (x1, y1) = seen(side * 184, 228, 1), seen(side * 184, 228, .34)
    beam(x0, y0, x1, y1, 20)
    line(f'M{360 + side * 292} 164 V178', IRON, 4)


def mine():
    rng.seed(8)
    cavern()
    diggings()
    ceiling()
    face()
    trestle()
    cart()
    flagstones('#48648c', '#26345a', LIGHTS, .99)
    sleepers()
    left_behind()
    for side in SIDES:
        boards(side)
        lantern(360 + side * 292, 208, .9)
    for x, y, size, color in ((214, 452, .75, VIOLET), (248, 448, .4, MINT), (172, 470, .5, MINT)):
        crystals(x, y, size, color)
    for x, y, size in ((236, 456, .45), (190, 462, .6), (544, 470, .6), (575, 480, .4)):
        rock(x, y, size, ROCK)
    for x, y, size in ((150, 500, .7), (270, 520, .6), (470, 600, .8), (40, 600, .9)):
        grass(x, y, size, '#3f8a86')
    for x, length in ((30, 120), (74, 60), (664, 70), (700, 130)):
        ivy(x, -70, length + 70, 1.2, ('#1d3550', '#245560', '#2f7570'))
    dusk_below(640)
    for side, color in ((-1, VIOLET), (1, MINT)):
        ore_basket(360 + side * 350, 764, 1.5, color)
        ore_basket(360 + side * 450, 740, 1.9, ROSE)


def left_behind():
    """Under the trestle: a pick, a helmet, and what fell."""
    line('M556 452 L536 372', '#a87c5c', 5)
    line('M512 388 Q534 364 566 380', '#9aa4c0', 6)
    for x, y, size in ((500, 448, .28), (522, 452, .2), (474, 446, .18)):
        crystals(x, y, size, HONEY)
    with at(516, 478, .9):
        flat(oval(0, 1, 24, 5), DEEP, .35)
        form('M-20 0 Q-20 -24 0 -24 Q20 -24 20 0 Z', '#e0a04c', 7, 0)
        line('M-25 0 H25', '#b8763c', 5)
    lamp_of_the_helmet()


def lamp_of_the_helmet():
    glow(516, 465, 34, '#fff3c9', .9)
    flat(oval(516, 465, 5.5, 5.5), '#fff8dc')


def ore_basket(x, y, size, color):
    crystals(x, y - 48 * size, size * .8, color)
    with at(x, y, size):
        form(box(-38, -54, 76, 54, 4), '#54455e', 14, 0,
             lambda: line('M-22 -54 V0 M-6 -54 V0 M10 -54 V0 M26 -54 V0', '#3a3050', 2.5))
        line('M-40 -44 H40 M-40 -10 H40', '#33305a', 6)
        line('M-46 -30 q-12 14 2 20', '#a08468', 4)


def draw():
    mine()
    save('background/ch_2/mine')
    lamplight(292, 205)
    for side in SIDES:
        lantern(360 + side * 292, 208, .9)
    homes()
    cart()
    lamp_of_the_helmet()
    save('background/ch_2/mine_light')
