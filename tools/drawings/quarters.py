"""The rooms behind two pages of the lobby: the workshop and the soldiers' quarters. Their floor sinks into EVENING, the
pages' own colour."""
from rooms.forge import anvil
from rooms.parts import *

EVENING, EMBER, STEEL = '#1e1a3f', '#ff8a4a', '#a8b4d0'


def dim(alpha):
    """The page's figure stands out from the walls."""
    flat(box(LEFT, -2, WIDTH, 770), EVENING, alpha)


def fade(top, bottom):
    wash(box(LEFT, top, WIDTH, bottom - top + 2), (0, EVENING, 0), (.45, EVENING, .6), (1, EVENING, 1))


def hook_rail(x0, x1, y):
    line(f'M{x0} {y} H{x1}', IRON, 6)
    for x in (x0, x1):
        flat(oval(x, y, 6, 6), IRON)


def blade(x, y, size=1.0, turn=0):
    with at(x, y, size, turn):
        flat(corners([(-6, 0), (-6, -96), (0, -110), (6, -96), (6, 0)]), STEEL)
        flat(corners([(0, 0), (0, -110), (6, -96), (6, 0)]), '#7c86ac')
        line('M-17 3 H17', '#d9a85c', 7)
        line('M0 6 V28', '#7d5550', 8)


def shield(x, y, size, color, cross):
    with at(x, y, size):
        flat('M-32 -36 Q0 -46 34 -34 Q40 28 4 52 Q-34 28 -32 -36 Z', DEEP, .35)
        form('M-34 -38 Q0 -48 34 -38 Q38 22 0 46 Q-38 22 -34 -38 Z', color, 12, 0)
        line('M0 -40 V40 M-32 -6 H32', cross, 7)
        line('M-34 -38 Q0 -48 34 -38 Q38 22 0 46 Q-38 22 -34 -38 Z', '#c99a58', 5)


def smithy():
    """The forge burns behind the hero, who hides its fire but not its glow."""
    rng.seed(21)
    lights = [(360, 340, 360, 300, FLAME, .6), (360, 560, 440, 190, '#ffc890', .55)]
    fill('#2a2044')
    masonry(LEFT, RIGHT, 440, lambda x: -40, '#5c4f82', lights, 31)
    dim(.34)
    glow(360, 300, 330, EMBER, .5, 300)
    arch_stones(360, 440, 150, 104, 27, '#8a7a9c', [(360, 440, 260, 330, '#ffb070', .6)], 15)
    with inside(arch(360, 441, 150, 104)):
        wash(box(200, 100, 320, 345), (0, '#5a2a48', 1), (.3, '#b8484a', 1), (.68, '#f08a4c', 1), (1, '#ffd07a', 1))
        for x, size in ((236, 3), (484, 3), (290, 4.4), (430, 4.4), (360, 5.4)):
            with group('opacity=".8"'):
                flame(x, 436, size)
        for x in range(212, 516, 17):
            soft(oval(x, 438 + between(-4, 4), 12, 9), rng.choice(('#6a2f3c', '#c94f36', '#ff9a4a')), 3)
    flagstones('#62527a', '#2c2144', lights, .99)
    for side in SIDES:  # only wide screens see what lies at the sides
        chain(360 + side * 420, -40, 92)
        lantern(360 + side * 420, 128, 1)
    for u, turn in ((-104, -4), (-66, 3), (-28, -2)):
        blade(u, 300, 1, 180 + turn)
    hook_rail(-122, -10, 304)
    anvil(-66, 492, 1.25)
    shield(782, 256, 1.2, '#4f8a8c', '#e9d5b0')
    for x, turn in ((778, 170), (798, 181), (816, 192)):
        blade(x, 396, .72, turn)
    barrel(796, 494, 1.25)
    fade(520, 760)
    save('equipment_hero/smithy', LEFT, 0, WIDTH, 760)


def bunk(x, y, flip=False):
    with at(x, y, 1, 0, flip):
        flat(oval(0, 2, 104, 9), DEEP, .4)
        for v, cover in ((-126, '#5a7fa8'), (-34, '#b8605c')):
            form(f'M-86 {v} Q-70 {v - 26} -30 {v - 20} H86 V{v + 8} H-86 Z', cover, 14, 0)
            form(f'M-84 {v - 4} Q-80 {v - 30} -44 {v - 24} Q-34 {v - 6} -46 {v - 2} Z', '#e6dcea', 6, 0)
            flat(box(-92, v + 4, 184, 14, 3), TIMBER)
        for u in (-92, 84):
            soft(box(u, -170, 10, 170), lighter(TIMBER, .1), 3)


def quarters():
    """Where the soldiers sleep, when they do."""
    rng.seed(22)
    lights = [(186, 330, 260, 300, '#ffdca0', .5), (360, 560, 420, 160, '#ffc890', .4)]
    with group('transform="translate(0 -128)"'):
        fill('#272048')
        masonry(LEFT, RIGHT, 440, lambda x: 60, '#564c80', lights, 30)
        dim(.3)
        window(346, 372, 30, 218, '#8a7a9c', (0, '#2b2f6a', 1), (.6, '#8f5f9a', 1), (1, '#f0a080', 1))
        flagstones('#5c4f76', '#241c40', lights, .99)
        banner(52, 232, 1.05, '#a8505a')
        flat(box(LEFT, 128, WIDTH, 20), TIMBER)
        line(f'M{LEFT} 130 H{RIGHT}', lighter(TIMBER, .16), 3)
        pennants(-20, 148, 300, 148, 16, .9)
        pennants(300, 148, 740, 148, 20, .9)
        for x in (-46, 766):
            chain(x, 148, 190)
            lantern(x, 226, 1)
        bunk(-100, 470)
        bunk(820, 470, True)
    fade(390, 640)
    save('lobby/quarters', LEFT, 0, WIDTH, 640)


def draw():
    smithy()
    quarters()


if __name__ == '__main__':
    draw()
