"""Chapter 4, the Ember Forge: basalt columns, lava, and a little cold daylight from a crack far above."""
from .parts import *

BASALT, LAVA, HOT, COLD = '#5f4c74', '#ff7a38', '#ffd264', '#8fd0ff'


def column(x, floor, top, half, color, lights):
    """Six-sided, in drums, each lit where it stands."""
    y = floor
    while y > max(top, TOP):
        high = min(between(2.4, 4.6) * half, y - top)
        face = lit(mixed(color, DEEP, between(0, .3)), x, y - high / 2, lights)
        flat(box(x - half, y - high, 2 * half, high), mixed(face, DEEP, .5))
        flat(corners([(x - half + 1, y - high), (x + half * .3, y - high + 5), (x + half * .3, y + 2), (x - half + 1, y - 3)]), face)
        flat(corners([(x + half * .3, y - high + 5), (x + half - 1, y - high), (x + half - 1, y - 3), (x + half * .3, y + 2)]), mixed(face, DEEP, .36))
        line(f'M{x - half + 2} {y - high + 1} L{x + half * .3} {y - high + 6}', lighter(face, .16), 2)
        y -= high
    flat(corners([(x - half, top), (x - half * .3, top - 6), (x + half, top), (x + half * .3, top + 6)]), lighter(lit(color, x, top, lights), .14))


def lava_fall(x, half, top, foot):
    glow(x, foot - 70, half * 7, LAVA, .55, 220)
    wash(f'M{x - half} {top} H{x + half} L{x + half * 1.25} {foot} H{x - half * 1.25} Z', (0, '#f0602f', 1), (.6, '#ff9a40', 1), (1, HOT, 1))
    for _ in range(int((foot - top) / 26)):
        line(f'M{x + between(-.7, .7) * half} {between(top, foot - 50)} v{between(16, 46)}', rng.choice(('#fff0b0', '#e0502c')), 3, .7)
    flat(oval(x, foot, half * 2.2, 7), '#fff0b0')


def hot_floor(lights):
    """The joints glow where the lava runs beneath them."""
    joint = gradient('linear', 'gradientUnits="userSpaceOnUse" x1="0" y1="440" x2="0" y2="820"',
                     ((0, HOT, 1), (.25, '#f0602f', 1), (.65, '#7a2c40', 1), (1, '#2a1c38', 1)))
    flagstones('#4c3f5c', joint, lights, .99)


def gear(x, y, r, color, teeth=10):
    for i in range(teeth):
        with at(x, y, 1, i * 360 / teeth):
            soft(box(-r * 1.3 / teeth, -r * 1.13, r * 2.6 / teeth, r * .3), color, 4)
            if i % 2:
                line(f'M0 0 V{-r * .8}', color, r * .12)
    line(oval(x, y, r * .86, r * .86), color, r * .24)
    flat(oval(x, y, r * .2, r * .2), color)


def anvil(x, y, size):
    with at(x, y, size):
        flat(oval(2, 1, 44, 7), DEEP, .4)
        form('M-56 -52 H40 V-38 Q14 -34 14 -18 L30 0 H-28 L-12 -18 Q-12 -32 -26 -36 Q-46 -38 -56 -52 Z', '#5a5c84', 10, 0)
        line('M-50 -51 H38', '#a8c4e8', 3)


def foreground():
    gloom_above(90, .6)
    for x, bottom, size in ((30, 200, 1.7), (96, 70, 1.3), (690, 170, 1.7), (610, 40, 1.3), (-80, 280, 2), (800, 260, 2)):
        chain(x, TOP, bottom, size, '#1f1733')
        with at(x, bottom - 4, size):
            line('M0 0 V10 a10 10 0 1 1 -10 12', '#1f1733', 5)
    dusk_below(650)
    for side in SIDES:
        for u, top, half in ((470, 600, 36), (410, 660, 30), (356, 700, 26), (312, 750, 20)):
            column(360 + side * u, 800 + half, top, half, '#2c2444', [(360, 600, 420, 260, LAVA, .4)])


def smithy():
    rng.seed(6)
    lights = [(226, 380, 260, 340, LAVA, .62), (494, 380, 260, 340, LAVA, .62), (280, 0, 200, 300, COLD, .4), (360, 590, 300, 140, COLD, .42), (360, 460, 300, 90, HOT, .45)]
    fill('#231a38')
    for x in range(160, 580, 36):
        column(x, 440, TOP, 18, BASALT, lights)
    gear(360, 150, 84, '#b9785a', 12)
    for side in SIDES:
        lava_fall(360 + side * 134, 15, 196, 436)
        skull(360 + side * 134, 186, 1.7, '#7a6480', LAVA)
    hot_floor(lights)
    arch_stones(360, 440, 66, 232, 25, '#6f5c7c', lights)
    tunnel(('#2c1c38', '#5a2840', '#963838', '#d8582f', '#ff9a40', '#ffe08a'))
    for side in SIDES:
        depth = 1
        while depth > .37:
            x, floor = seen(side * 196, 0, depth)
            column(x, floor, TOP, 13 / depth, mixed(BASALT, DEEP, (1 - depth) * .5), lights)
            depth -= .115 * depth * depth + .008
        stone_door(side, '#6f5c7c', '#231a38', lights)
        torch(360 + side * 292, 206, .8)
    shaft(250, 370, 30, 150, COLD, .24)
    anvil(232, 480, .8)
    barrel(506, 474, .7, '#5a5c84')
    flat(oval(506, 431, 14, 3.4), COLD)
    line('M498 430 l-8 -34 M512 430 l10 -28', '#a8b4d0', 4)
    foreground()


def shutter():
    with inside(arch(360, 441, 68, 230)):
        flat(box(290, 226, 140, 220), '#3d3452')
        for y in range(232, 440, 52):
            form(box(292, y, 136, 47, 4), '#565078', 14, 0)
            for x in range(304, 424, 28):
                flat(oval(x, y + 9, 2.6, 2.6), '#9a94b8')
    glow(360, 340, 70, LAVA, .6)
    flat(oval(360, 340, 30, 30), '#ff9a40')
    gear(360, 340, 34, '#2c2444', 8)


def furnace():
    """Cinderhorn's hearth: the mouth of the great furnace, inside its wheel."""
    rng.seed(12)
    lights = [(360, 300, 460, 420, LAVA, .62), (360, 660, 400, 150, COLD, .35), (360, 470, 460, 110, HOT, .45)]
    fill('#231a38')
    for x in range(LEFT, RIGHT + 40, 44):
        column(x, 440, TOP, 22, BASALT, lights)
    for side in SIDES:
        gear(360 + side * 270, -30, 96, '#54405a')
        lava_fall(360 + side * 316, 22, 130, 436)
        skull(360 + side * 316, 116, 2.4, '#7a6480', LAVA)
    glow(360, 280, 360, LAVA, .6)
    flat(oval(360, 280, 210, 210), gradient('radial', '', ((0, '#fff6d8', 1), (.45, HOT, 1), (.8, '#ff8a3c', 1), (1, '#c8402f', 1))))
    gear(360, 280, 240, '#4a3450', 20)
    for i in range(20):
        flat(oval(round(360 + 206 * math.sin(i * math.pi / 10)), round(280 + 206 * math.cos(i * math.pi / 10)), 6, 6), '#d98f5c')
    hot_floor(lights)
    floor_ring(640, 330, HOT, .4, 5)
    shaft(120, 300, 30, 170, COLD, .13, foot=760)
    anvil(70, 560, 1.1)
    foreground()


def draw():
    for each in (smithy, furnace):
        each()
        save('background/ch_4/' + each.__name__)
    save_ends('ch_4', '#7a6688', '#ff6a38', shutter)
