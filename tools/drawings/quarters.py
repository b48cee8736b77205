"""The rooms behind two pages of the lobby: the workshop and the soldiers' quarters. Their floor sinks into EVENING, the
pages' own colour. Phones show the middle 720 units; the props at the sides are for tablets."""
from rooms.forge import COLD, anvil
from rooms.parts import *

EVENING, EMBER, STEEL = '#1e1a3f', '#ff8a4a', '#a8b4d0'
TINTED_GLASS = (0, '#3c5690', 1), (.55, '#5888b4', 1), (1, '#92d2d6', 1)  # for dusk and morning


def fade(top, bottom):
    wash(box(LEFT, top, WIDTH, bottom - top + 2), (0, EVENING, 0), (.45, EVENING, .6), (1, EVENING, 1))


def blades(x, y, size=1.0):
    """Three swords, points down."""
    with at(x, y, size):
        for u, turn in ((-38, -4), (0, 3), (38, -2)):
            with at(u, 0, 1, turn):
                flat(corners([(-6, 0), (6, 0), (6, 96), (0, 110), (-6, 96)]), STEEL)
                flat(corners([(0, 0), (6, 0), (6, 96), (0, 110)]), '#7c86ac')
                line('M-13 -3 H13', '#d9a85c', 7)
                line('M0 -6 V-28', '#7d5550', 8)


def smithy():
    """The forge burns behind the hero, who hides its fire but not its glow."""
    rng.seed(21)
    lights = [(360, 340, 350, 300, FLAME, .62), (360, 560, 420, 190, '#ffc890', .5), (800, 250, 260, 330, COLD, .42), (690, 560, 260, 120, COLD, .4)]
    fill('#2a2044')
    masonry(LEFT, RIGHT, 440, lambda x: -40, '#4d4374', lights, 40)
    glow(360, 300, 330, EMBER, .45, 300)
    arch_stones(360, 440, 150, 104, 27, '#8a7a9c', [(360, 440, 260, 330, '#ffb070', .6)], 15)
    with inside(arch(360, 441, 150, 104)):
        wash(box(200, 100, 320, 345), (0, '#4a2446', 1), (.3, '#a8444c', 1), (.8, '#f08a4c', 1))
        for x, size in ((238, 3.3), (482, 3.3), (300, 3.8), (420, 3.8), (360, 4.8)):
            flame(x, 384, size)
        for x in range(212, 516, 17):
            soft(oval(x, 378 + between(-4, 4), 12, 9), rng.choice(('#6a2f3c', '#c94f36', '#ff9a4a')), 3)
        masonry(204, 516, 446, lambda x: 384, '#6a5478', [(360, 384, 220, 90, EMBER, .5)], 29)
        soft(box(204, 382, 312, 8), '#c08a80', 4)
    flagstones('#62527a', '#2c2144', lights, .99)
    chain(-60, -40, 92)
    lantern(-60, 128, 1)
    blades(-66, 300)
    line('M-124 304 H-8', IRON, 6)
    anvil(-66, 492, 1.25)
    window(790, 250, 34, 92, '#8a7a9c', *TINTED_GLASS, starry=False)
    shaft(790, 690, 34, 110, COLD, .2, 110, 620)
    blades(796, 404, .7)
    barrel(796, 494, 1.25)
    fade(520, 760)
    for x, y, size in ((-120, 700, 2.6), (-58, 716, 1.7), (836, 704, 2.4), (772, 718, 1.6)):  # coal
        rock(x, y, size, '#1d1738')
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
    lights = [(52, 258, 230, 260, '#ffdca0', .55), (200, 458, 240, 110, '#ffc890', .45), (346, 288, 180, 230, COLD, .4), (420, 508, 300, 120, COLD, .36)]
    fill('#272048')
    masonry(LEFT, RIGHT, 440, lambda x: 60, '#494071', lights, 40)
    window(346, 372, 30, 218, '#8a7a9c', *TINTED_GLASS, starry=False)
    flagstones('#5c4f76', '#241c40', lights, .99)
    shaft(346, 440, 30, 120, COLD, .16, 230, 600)
    flat(box(LEFT, 128, WIDTH, 20), TIMBER)
    line(f'M{LEFT} 130 H{RIGHT}', lighter(TIMBER, .16), 3)
    for x in (52, 766):
        chain(x, 148, 220)
        lantern(x, 256, 1.3)
    bunk(-100, 470, True)
    bunk(820, 470)
    fade(518, 768)
    save('lobby/quarters', LEFT, 128, WIDTH, 640)


def draw():
    smithy()
    quarters()


if __name__ == '__main__':
    draw()
