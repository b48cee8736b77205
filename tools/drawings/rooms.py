"""The rooms behind the maze and its battles, and what is laid over their side passages."""
from room_brushes import *


def hall():
    """A room of the first chapter, open ahead."""
    rng.seed(4)
    lights = [(232, 300, 150, 170, FLAME, .62), (488, 300, 150, 170, FLAME, .62), (360, 570, 330, 190, '#ffd9a0', .72),
              (360, 440, 170, 70, MINT, .4)]
    sky(270, (462, 112, 30))
    cloud(270, 128, .8, '#d896ad', .55)
    cloud(520, 150, .7, '#f0b0a8', .6)
    for x, half, top in ((296, 9, 160), (352, 15, 132), (324, 8, 176), (392, 9, 166)):
        spire(x, 270, half, top, '#6a5394')
    flagstones('#5f5688', '#2e2750', lights)
    masonry(166, 554, 440, lambda x: 84 + 104 * math.exp(-((x - 372) / 128) ** 4) + 10 * math.sin(x / 19), '#675c94', lights)

    arch_stones(360, 440, 66, 232, 25, '#9184b4', lights)
    with inside(arch(360, 441, 66, 232)):
        for i, color in enumerate(('#232048', '#2a3560', '#2f5578', '#3a7f90', '#62b5ae', '#b4f0d8')):
            k = 1 / (1 + .26 * i)
            flat(arch(360, 290 + 151 * k, 66 * k, 290 - 58 * k), color)
            flat(corners([(360 - 66 * k, 290 + 151 * k), (360 + 66 * k, 290 + 151 * k), (380, 350), (340, 350)]), lighter(color, .12))
        flat(arch(360, 356, 28, 265), '#c8f7e0')
        glow(360, 330, 100, MINT, .5)

    for side in (-1, 1):
        for row in range(14):
            depth = 1 + row % 2 * .04
            while depth > .36:
                near = depth - between(.07, .1)
                if row < 12 or depth < between(.7, .95):
                    def face(gap):
                        z0, z1 = min(depth, 1) - gap * .002, near + gap * .002
                        return [seen(side * 190, row * 27 + up, z) for up, z in ((27 - gap, z0), (27 - gap, z1), (gap, z1), (gap, z0))]
                    soft(corners(face(0)), '#272147', 2)
                    stone(face(3.4), '#51487e' if side < 0 else '#443c70', lights, 6)
                depth = near
        rim, hole = side_door(side, 19), side_door(side)
        soft(corners(rim), '#272147', 9)
        for i in range(1, 13, 2):
            stone([rim[i], rim[i + 2], hole[i + 2], hole[i]], '#7d71a6', lights, 2)
            line(corners([rim[i], hole[i]]), '#272147', 3)
        for end, shoulder in ((0, 1), (14, 13)):
            for i in range(4):
                def along(edge, k): return [u + (v - u) * k / 4 for u, v in zip(edge[shoulder], edge[end])]
                stone([along(rim, i + .1), along(hole, i + .1), along(hole, i + .9), along(rim, i + .9)], '#7d71a6', lights, 2)
        flat(corners(hole), '#1d1838')
        x = 360 + side * 186
        for i in range(9 if side > 0 else 11):
            stone([(x - 12, 404 - i * 32), (x + 12, 404 - i * 32), (x + 12, 428 - i * 32), (x - 12, 428 - i * 32)], '#776ba2', lights)
        stone([(x - 18, 430), (x + 18, 430), (x + 18, 446), (x - 18, 446)], '#776ba2', lights)
        banner(360 + side * 134, 178, .82, '#b8505a')
        torch(360 + side * 128, 312)

    wash('M404 120 L500 120 L500 640 L220 640 Z', (0, '#fff3c9', 0), (.3, '#fff3c9', .13), (1, '#fff3c9', 0))
    wash('M440 120 L470 120 L400 640 L300 640 Z', (0, '#fff3c9', 0), (.3, '#fff3c9', .12), (1, '#fff3c9', 0))
    for x, y, length in ((186, 100, 150), (204, 104, 70), (282, 170, 80), (300, 196, 44), (432, 196, 64), (534, 130, 190), (516, 120, 56)):
        ivy(x, y, length, .8)
    greens = ('#24484f', '#2f6b62', '#4a8f6a')
    for x, y, rx, ry in ((206, 104, 44, 14), (530, 128, 40, 14), (286, 178, 22, 8), (204, 436, 34, 10), (470, 440, 24, 7)):
        foliage(x, y, rx, ry, greens, .6)
    barrel(524, 462, .72)
    jar(486, 466, .7)
    jar(236, 462, .8, '#6d8fa0')
    toadstools(268, 454, .6, MINT)
    for x, y, size in ((150, 566, .8), (560, 540, .7), (246, 668, 1), (520, 640, 1), (440, 476, .5), (96, 640, 1)):
        grass(x, y, size, '#4a8070')
    rock(596, 590, .6, '#6c6294')
    rock(566, 600, .3, '#7b70a0')

    near = ('#161a36', '#1c2f45', '#25494f')
    for x, y, length in ((22, 60, 250), (58, 60, 150), (104, 40, 110), (700, 60, 260), (660, 60, 130), (612, 30, 110)):
        ivy(x, y, length, 1.5, near[1:] + ('#2f6058',))
    for x, y in ((30, 20), (700, 16), (-110, -90), (830, -100)):
        foliage(x, y, 150, 70, near, 1.4)
    dusk_below(640)
    toadstools(62, 628, 1.1, MINT)
    toadstools(652, 700, 1.3, '#f79ac0')
    for x, y in ((0, 650), (716, 716)):
        foliage(x, y, 66, 24, ('#1c2f45', '#25494f', '#336660'), 1)
    motes(22, 60, 200, 660, 660, '#ffe08a')


def open_side(side):
    """Laid over any cell: light falls out of a passage that can be taken."""
    hole = side_door(side)
    wash(corners(hole), (0, '#2f5578', 1), (.55, '#62b5ae', 1), (1, '#c8f7e0', 1))
    with inside(corners(hole)):
        flat(corners(hole) + corners((x + side * 20, y + 4) for x, y in hole[::-1]), '#2a4a6a', .75)
    flat(corners([hole[0], hole[-1], seen(side * 96, 0, .78), seen(side * 80, 0, .56)]),
         gradient('linear', '' if side < 0 else 'x1="1" x2="0"', ((0, MINT, .55), (1, MINT, 0))))
    glow(360 + side * 268, 440, 120, MINT, .3, 160)


def shut_side(side):
    """Laid over any cell: a grate in a passage that cannot be taken."""
    with inside(corners(side_door(side))):
        for i in range(5):
            line(corners([seen(side * 190, up, .63 + i * .042) for up in (0, 170)]), '#5b5480', 5)
        for up in (28, 76, 124):
            line(corners([seen(side * 190, up, z) for z in (.6, .84)]), '#6c6494', 6)


def draw():
    hall()
    save('background/ch_1/hall')
    for name, paint in (('side_open', open_side), ('side_shut', shut_side)):
        paint(-1)  # the right one is its mirror image
        save(f'background/common/{name}', -40, 220, 340, 400)
