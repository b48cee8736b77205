"""Chapter 2, the Glimmer Caves: teal rock, crystals and falling water."""
from .parts import *

VIOLET, ROSE, ROCK = '#c79bf5', '#f79ac0', '#44698f'


def stalactite(x, y, w, h, color):
    flat(f'M{x - w} {y - 12} Q{x - w * .3} {y + h * .4} {x} {y + h} Q{x + w * .3} {y + h * .4} {x + w} {y - 12} Z', color)


def waterfall(x, half, top, foot):
    wash(f'M{x - half} {top} H{x + half} L{x + half * 1.35} {foot} H{x - half * 1.35} Z', (0, '#d9fbf0', .3), (1, '#f2fffa', .95))
    for _ in range(int(half * .6)):
        line(f'M{x + between(-half, half)} {between(top + 60, foot - 64)} v{between(24, 60)}', rng.choice((WHITE, '#8fd8d4')), 3, .6)
    glow(x, foot - 12, half * 5, WHITE, .6, half * 2.2)


def cavern(rx, ry, step_x, step_y):
    """The bright distance with its pool, and the rings of rock that frame it."""
    for i, color in enumerate(('#488aa2', '#3a688e', '#314c7a', '#28345f', '#212850', '#1c1f45')):
        a, b = rx + i * step_x + max(0, i - 3) * 50, ry + i * step_y + max(0, i - 3) * 80
        rim = [(360 + (a + between(-11, 11)) * math.copysign(abs(math.cos(w)) ** .7, math.cos(w)),
                410 + i * 12 - (b + between(-11, 11)) * abs(math.sin(w)) ** .7) for w in (math.pi * k / 24 for k in range(25))]
        line(open_line(rim), lighter(color, .22 if i < 4 else .08), 12)
        soft(corners([(RIGHT + 200, rim[0][1])] + rim + [(LEFT - 200, rim[-1][1]), (LEFT - 200, TOP), (RIGHT + 200, TOP)]), color)
        for x, y in rim[5:20]:
            stalactite(x, y, between(7, 13) + i * 2, between(14, 44) + i * 7, color)
        for x, y in rim[:8] + rim[-8:]:
            u = x + math.copysign(between(16, 30), x - 360)
            soft(corners([(u - 9, y), (u + 2, y - 22), (u + 11, y - 6), (u + 5, y + 18)]), mixed(color, rng.choice((DEEP, MINT)), .09))


def distance(columns):
    fill('#3b6a92')
    wash(box(LEFT, 0, WIDTH, 450), (0, '#3b6a92', 1), (.55, '#6cc0bd', 1), (1, '#c4f4d8', 1))
    for x, half in columns:
        flat(f'M{x - half * 2.4} -40 Q{x} 270 {x - half * 2} 410 H{x + half * 2} Q{x} 270 {x + half * 2.4} -40 Z', '#57a2ae', .8)
    wash(box(LEFT, 396, WIDTH, 60), (0, '#a6ead8', 1), (1, '#3f93a4', 1))
    for _ in range(14):
        line(f'M{between(100, 600)} {between(404, 434)} h{between(16, 44)}', WHITE, 2.5, .6)


def foreground():
    for x, y, turn in ((150, 120, 140), (590, 110, 215), (300, -150, 170), (640, -210, 200), (-40, -90, 130)):
        with at(x, y, 1, turn):
            crystals(0, 0, .62, MINT)
    dusk_below(640)
    for x, y, size, color in ((22, 764, 1.35, '#8f7be0'), (700, 760, 1.2, '#5cc4cc'), (-96, 720, 1.7, '#5cc4cc'), (812, 730, 1.8, '#8f7be0')):
        crystals(x, y, size, color)
        rock(x + 4, y + 20, size * 1.3, '#33406e')


def grotto():
    rng.seed(11)
    lights = [(360, 450, 330, 130, '#a8f0e0', .7), (360, 630, 460, 170, '#ffe0b0', .5)]
    distance(((250, 15), (306, 8), (432, 11), (480, 17)))
    waterfall(366, 26, 60, 400)
    for i in range(5):  # stepping stones over the pool
        k = 1 / (1 + i * .3)
        soft(oval(360 + (-1) ** i * 9 * k, 378 + 54 * k, 44 * k, 5 * k), mixed('#5a86a4', '#a6ead8', i * .13), 4)
    cavern(150, 262, 52, 42)
    flagstones('#48648c', '#26345a', lights, .99)
    for side in SIDES:
        ridge = [(360 + side * u, v) for u, v in ((520, 110), (380, 150), (300, 170), (236, 236), (206, 330), (194, 434))]
        wall = corners(ridge + [seen(side * 196, 0, .37)])
        soft(wall, '#2c3d6a', 10)
        with inside(wall):
            for row in range(14):
                for column in range(7):
                    u, v = 360 + side * (205 + column * 48 + row % 2 * 22), 130 + row * 42 + column * (row - 3) * 2.4
                    rim = [(u + between(17, 22) * math.cos(w), v + between(14, 19) * math.sin(w)) for w in (4.1, 5.3, 6.3, 7.4, 8.5, 9.5)]
                    stone(rim, '#34497c', [(360 + side * 292, 212, 120, 140, FLAME, .5)], 7)
        line(open_line(ridge), '#47709a', 5)
        framed_door(side, '#6f5a60')
        torch(360 + side * 292, 222, .8)
    for x, y, size in ((186, 452, 1), (236, 450, .6), (290, 446, .35), (444, 446, .4), (492, 450, .7), (540, 454, 1.05)):
        rock(x, y, size, ROCK)
    for x, y, size, color in ((212, 430, .95, VIOLET), (512, 432, 1.1, ROSE), (468, 444, .45, MINT), (258, 444, .4, MINT)):
        crystals(x, y, size, color)
    for x, length in ((30, 190), (70, 110), (226, 120), (506, 96), (650, 130), (694, 200)):
        ivy(x, -70, length + 70, 1.2, ('#1d3550', '#245560', '#2f7570'))
    for x, y, size in ((270, 520, .6), (452, 540, .7), (330, 690, 1), (40, 600, .9)):
        grass(x, y, size, '#3f8a86')
    foreground()


def boulder(x, y, rx, ry, color):
    """Broken rock: a lit top, a face, and a side in the shade."""
    rim = [(x + rx * between(.93, 1.05) * math.cos(w), y + ry * between(.93, 1.05) * math.sin(w)) for w in (math.pi * (k + between(-.12, .12)) / 4.5 for k in range(9))]
    ridge = [(x + rx * u, y + ry * v) for u, v in ((-1.1, -.3), (-.46, -.36), (.16, -.5), (.52, -.28), (.62, .3), (.44, 1.1))]
    line(corners(rim), '#2b4068', 15, .28)
    soft(corners(rim), color, 9)
    with inside(corners(rim)):
        flat(corners(ridge[:4] + [(x + rx * 1.3, y - ry * 1.4), (x - rx * 1.3, y - ry * 1.4)]), lighter(color, .15))
        flat(corners(ridge[3:] + [(x + rx * 1.3, y + ry), (x + rx * 1.3, y - ry * .5)]), darker(color))
        line(open_line(ridge[1:4]), lighter(color, .3), 3, .8)


def rockfall():
    """It fills the way ahead and leaves the painting free. Somebody is still behind it."""
    flat(oval(360, 468, 134, 13), DEEP, .4)
    soft(corners([(280, 462), (284, 300), (312, 256), (362, 238), (410, 258), (436, 300), (440, 462)]), '#2b4068', 8)
    flat(oval(360, 318, 36, 30), '#172040')
    for x in (351, 369):
        flat(oval(x, 318, 6, 7.5), '#ffe9a0')
        flat(oval(x + .6, 319, 2.4, 3.6), '#172040')
    for x, y, rx, ry, k in ((364, 268, 44, 32, 0), (304, 308, 34, 36, .16), (418, 314, 34, 38, .3), (302, 362, 34, 38, .42), (426, 378, 34, 34, .5),
                            (360, 384, 62, 50, .26), (286, 418, 36, 32, .6), (434, 426, 40, 32, .6), (352, 446, 34, 24, .8), (256, 452, 24, 17, .7),
                            (304, 456, 26, 16, .85), (400, 458, 26, 16, .9), (464, 454, 25, 17, .75)):
        boulder(x, y, rx, ry, mixed('#6f9fb4', '#3c5a86', k))
    crystals(312, 272, .5, MINT)
    crystals(446, 398, .46, VIOLET)
    toadstools(310, 470, .6, MINT)
    grass(470, 472, .7, '#3f8a86')


def lair():
    """Mudgrum's cavern: giant crystals between two falls, and what is left of his suppers."""
    rng.seed(5)
    lights = [(360, 450, 420, 150, '#a8f0e0', .7), (360, 650, 420, 170, '#ffe0b0', .55)]
    distance(((150, 20), (270, 12), (450, 14), (580, 22)))
    for x in (120, 600):
        waterfall(x, 24, 20, 400)
    crystals(360, 420, 3.6, '#9fe8e8')
    cavern(300, 340, 44, 44)
    flagstones('#48648c', '#26345a', lights, .99)
    for x, y, rx in ((150, 700, 90), (560, 730, 70), (420, 790, 50)):
        flat(oval(x, y, rx, rx * .16), '#5fb0b8', .55)
        line(f'M{x - rx * .5} {y - 2} h{rx * .5}', WHITE, 2.5, .5)
    for side, color in ((-1, VIOLET), (1, ROSE)):
        with at(360 + side * 350, 500, 1, -side * 12):
            crystals(0, 0, 2.5, color)
        crystals(360 + side * 470, 540, 1.9, MINT)
        for u, y, size in ((340, 530, 2), (262, 490, 1.1), (460, 570, 2.3)):
            rock(360 + side * u, y, size, ROCK)
    skull(96, 668, .9)
    skull(636, 690, .75)
    line('M126 680 l34 -8 M590 704 l-30 4', '#d8cfc8', 6)
    foreground()
    for side in SIDES:
        brazier(360 + side * 250, 790, 1)


def draw():
    for each in (grotto, lair):
        each()
        save('background/ch_2/' + each.__name__)
    save_ends('ch_2', '#6690b4', '#7fe0a0', rockfall)
