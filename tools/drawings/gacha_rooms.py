"""The backdrops of the draw shows. In both, the thing to open stands at (360, 760)."""
from room_brushes import *


def steps(color, lights):
    for i in range(3):
        half, y = 200 + 42 * i, 760 + 34 * i
        flat(box(356 - half, y - 2, 2 * half + 8, 38, 8), mixed(color, DEEP, .55))
        count = 5 + i
        for k in range(count):
            x0, x1 = 360 - half + 2 * half * k / count + 5, 360 - half + 2 * half * (k + 1) / count - 5
            stone([(x0, y + 4), (x1, y + 4), (x1, y + 27), (x0, y + 27)], color, lights)


def clearing(clouds, hills, woods, meadow, blades):
    """A gate that stands alone in a wood; the templates add its doors and its light."""
    lights = [(150, 560, 150, 190, FLAME, .6), (570, 560, 150, 190, FLAME, .6), (360, 790, 260, 120, MINT, .5)]
    cloud(110, 420, 1.1, clouds[0], .5)
    cloud(650, 480, .9, clouds[1], .55)
    flat('M-140 640 Q40 520 220 620 Q480 540 860 630 V800 H-140 Z', hills)
    for color, floor, low, high in ((woods[0], 720, 110, 190), (woods[1], 765, 170, 320)):
        for x in range(LEFT, LEFT + WIDTH, 52):
            pine(x + between(-14, 14), floor, between(low, high), color)
    wash(box(LEFT, 735, WIDTH, 545), (0, meadow[0], 1), (1, meadow[1], 1))
    for _ in range(70):
        grass(between(LEFT, LEFT + WIDTH), between(760, 1150), between(.7, 1.3), rng.choice(blades))
    for row in range(7):
        y, half = 872 + 50 * row, 120 + 14 * row
        for k in range(3):
            x0 = 360 - half + 2 * half * k / 3 + between(4, 12)
            x1 = x0 + 2 * half / 3 - 20
            stone([(x0, y), (x1, y + between(-3, 3)), (x1 + 3, y + 30), (x0 - 3, y + 30)], '#6a6494', lights, 9)

    for left, right in ((96, 200), (520, 624)):
        masonry(left, right, 762, lambda x: 400 + abs(x - 360) * .42 + 14 * math.sin(x / 15), '#675c94', lights, 32)
    arch_stones(360, 760, 130, 330, 50, '#9184b4', lights, 11)
    flat(arch(360, 760, 130, 330), DEEP)
    steps('#8479a8', lights)
    glow(360, 300, 60, MINT, .6)
    flat(star(360, 299, 20, .4), MINT)
    for side in (-1, 1):
        torch(360 + side * 214, 580, 1.25)
        foliage(360 + side * 132, 352, 44, 24, ('#2f6b62', '#3f8468', '#5aa06e'))
        ivy(360 + side * 166, 380, 150)
        foliage(360 + side * 320, 770, 80, 44, ('#24505a', '#2f6b62', '#3f8468'), 1.3)
        toadstools(360 + side * 312, 880, 1.3, MINT if side < 0 else '#f29ac0')
        foliage(360 + side * 440, 1080, 130, 130, ('#16283c', '#1c3a48', '#24505a'), 2)
    motes(34, LEFT, 380, LEFT + WIDTH, 980, '#ffe9a0')
    dusk_below(900)


def clearing_at_dusk():
    rng.seed(11)
    sky(720, (596, 300, 34))
    clearing(('#d896ad', '#f0b0a8'), '#7a5c9c', ('#4f4886', '#343a6c'), ('#3f7a72', '#27405a'), ('#4f9080', '#356b68'))
    save('pick/clearing')


def clearing_in_the_morning():
    rng.seed(11)
    wash(box(LEFT, TOP, WIDTH, 720 - TOP), (0, '#3f7fc4', 1), (.5, '#7cb9da', 1), (.78, '#c8e2d0', 1), (1, '#ffd99a', 1))
    glow(596, 420, 260, '#fff3b8', .8)
    flat(oval(596, 420, 44, 44), '#fffbe2')
    clearing(('#ffffff', '#fff1dc'), '#9fb4cf', ('#7fb0a8', '#4f8a7c'), ('#7fb872', '#3a6a68'), ('#a3cc78', '#5f9f68'))
    save('pick/clearing_morning')


def cave():
    rng.seed(5)
    lights = [(360, 760, 320, 150, '#ffd9a0', .55)]
    flat(box(LEFT, TOP, WIDTH, HEIGHT), '#1b2046')
    for i, color in enumerate(('#232c58', '#2a3c6a', '#2f5578', '#3a7590', '#55a0a8')):
        rx, ry = 520 - 82 * i, 760 - 104 * i
        angles = [math.pi * k / 26 for k in range(27)]
        soft(corners([(360 + rx * math.cos(w) + between(-12, 12), 770 - (ry - k % 2 * between(20, 70)) * math.sin(w))
                      for k, w in enumerate(angles)]), color, 6)
    glow(360, 600, 300, MINT, .55)
    wash(box(LEFT, 735, WIDTH, 545), (0, '#3c5c80', 1), (1, '#232850', 1))
    for _ in range(26):
        rock(between(LEFT, LEFT + WIDTH), between(770, 1150), between(.4, 1), '#44517e')
    steps('#7f84ac', lights)
    for x, y, size, color in ((70, 770, 2.4, '#b88af0'), (660, 780, 2.7, '#f29ac0'), (170, 745, 1.2, MINT), (560, 742, 1.1, '#8fc0ff'),
                              (-50, 900, 3, MINT), (780, 920, 3, '#b88af0'), (40, 930, 1.5, '#8fc0ff'), (680, 950, 1.4, MINT)):
        crystals(x, y, size, color)
    for x, y, turn, color in ((60, 330, 140, MINT), (670, 380, -135, '#8fc0ff')):
        with at(x, y, 1, turn):
            crystals(0, 0, 1.4, color)
    motes(40, LEFT, 100, LEFT + WIDTH, 900, MINT)
    dusk_below(880)
    save('pick/cave')


def draw():
    clearing_at_dusk()
    clearing_in_the_morning()
    cave()


if __name__ == '__main__':
    draw()
