"""The collections: talent pictures, card backs, profile pictures and frames, the lucky wheel and the card room."""
import math

import profiles
from cast import speakers, soldiers
from cast.rig import canvas
from maze_events.icon import *


# ---- talents, in table order
def whetstone(d):
    with d.at(0, 18, turn=-8):
        d.form(box(-27, -7, 54, 17, 6), ROCK, 7)
    sword(d, 2, -6, .95, 58)
    sparkles(d, (-18, -20, 7), (24, 4, 4.5))


def training_dummy(d):
    d.limb('M0 10 V31 M-25 -2 H25', WOOD, 5)
    d.form(box(-15, -9, 30, 31, 9), GOLD, 6)
    d.form(circle(0, 6, 8.5), CREAM, 0, 2.5)
    d.flat(circle(0, 6, 3.8), CORAL)
    d.form(circle(0, -20, 11.5), PAPER_DARK, 4)
    d.line('M-7 -23 l4 4 M-3 -23 l-4 4 M3 -23 l4 4 M7 -23 l-4 4', INK, 1.8)


def stew(d):
    d.line('M-12 -15 q-5 -5 0 -9 t0 -8 M1 -17 q-5 -4 0 -8 t0 -7', WHITE, 3.5, .9)
    d.limb('M8 -4 L24 -26', LIGHT_WOOD, 4)
    d.form('M-28 -2 Q-28 28 0 28 Q28 28 28 -2 Z', '#55507a', 8)
    d.form(oval(0, -2, 28, 8), FLAME, 0)
    d.flat(oval(-10, -2, 5, 2.6), LEAF)
    d.flat(oval(8, -1, 5, 2.6), CREAM)


def buckle(d):
    with d.at(turn=-22):
        d.form('M-32 -11 H24 Q34 0 24 11 H-32 Z', WOOD, 0, fall=5)
        d.flat(circle(17, 0, 2.2) + circle(24, 0, 2.2), INK)
        d.limb(box(-17, -17, 26, 34, 7), AMBER, 5.5)
        d.limb('M-16 0 H2', GOLD, 3, 2.4)
    sparkles(d, (22, 22, 6))


def mortar(d):
    for turn, size in ((-38, 1), (-6, 1.1)):
        with d.at(-5, 0, size, turn):
            d.form('M0 0 Q-13 -16 0 -29 Q13 -16 0 0 Z', LEAF, 4)
            d.line('M0 -2 V-19', darker(darker(LEAF)), 2)
    d.limb('M5 4 L23 -20', PAPER_DARK, 8)
    d.form('M-26 0 H26 Q26 19 13 23 L16 29 H-16 L-13 23 Q-26 19 -26 0 Z', GLASS, 8)
    d.line('M0 8 V20 M-6 14 H6', CORAL, 4.5)


def pocket_money(d):
    with d.at(-3, 0, .95):
        purse(d)
    coin(d, 20, 21, 10)
    coin(d, -4, 8, 8)


def war_horn(d):
    d.form('M-31 20 Q-2 22 6 -22 L28 -6 Q14 34 -30 27 Z', CREAM, 0, fall=5)
    d.limb('M-3 7 L9 19', AMBER, 4, 2.4)
    with d.at(17, -14, turn=36):
        d.form(oval(0, 0, 15, 6.5), darker(AMBER), 0)
    d.line('M15 -27 L15 -33 M25 -23 L29 -29 M30 -15 L34 -17', GOLD, 3)


def broken_heart(d):
    heart(d, 0, 4, .92)
    d.line('M0 -9 L-6 2 L4 9 L-2 20', INK, 3)
    arrow(d, 4, -4, .95, -128)


def shield_wall(d):
    for x, y, size, fill in ((-17, -5, .62, IRON), (17, -5, .62, IRON), (0, 5, .8, SKY)):
        with d.at(x, y, size):
            shield(d, fill, lambda: d.line('M0 -28 V30 M-26 -4 H26', CREAM, 6))


def watchtower(d):
    d.limb('M0 -14 V-31', WOOD, 2, 2.2)
    d.form('M1 -32 L21 -26 L1 -19 Z', CORAL, 0, 2.5)
    d.form('M-14 -2 H14 L18 30 H-18 Z', ROCK, 7)
    d.form('M-21 -16 H-12 V-10 H-5 V-16 H5 V-10 H12 V-16 H21 V2 H-21 Z', '#b7aed0', 6)
    d.form('M-5 21 V13 A5 5 0 0 1 5 13 V21 Z', GOLD, 0, 2.5)


def lunch(d):
    with d.at(7, -11, .68):
        drumstick(d)
    d.form('M-27 2 H27 L21 29 H-21 Z', LIGHT_WOOD, 7, inner=lambda: d.line('M-30 20 H30 M-10 2 V30 M8 2 V30', WOOD, 2))
    d.form('M-29 -1 H29 L0 18 Z', CORAL, 0, inner=lambda: d.flat(circle(-11, 4, 2.5) + circle(0, 10, 2.5) + circle(11, 4, 2.5), CREAM))


def crowd(d):
    for x, y, fill in ((-16, 6, '#74c4f0'), (16, 6, '#f2a0c0'), (0, 27, '#8fd27f')):
        d.form(f'M{x - 16} {y} Q{x - 17} {y - 26} {x} {y - 26} Q{x + 17} {y - 26} {x + 16} {y} Z', fill, 5)
        eyes(d, x - 1, y - 11)
    sparkles(d, (0, -26, 7))


def toppled_crown(d):
    sword(d, 9, -1, 1, 200)
    with d.at(-3, 13, turn=-14):
        d.form('M-22 13 L-26 -14 L-12 -3 L0 -18 L12 -3 L26 -14 L22 13 Z', AMBER, 7)
        d.form(circle(0, 3, 4.5), CORAL, 0, 2.5)


def eagle_eye(d):
    d.form('M-31 2 Q0 -32 31 2 Q0 32 -31 2 Z', CREAM, 0, fall=4)
    d.form(circle(0, 1, 14), AMBER, 4)
    d.flat(circle(0, 1, 7), INK)
    d.glint(-4, -4, 3, 3, alpha=1)
    d.limb('M-27 -14 Q0 -28 29 -22', WOOD, 4)


def winged_boot(d):
    boot(d, TEAL, 4, 2, .9, -8)
    d.form('M-10 2 Q-28 2 -33 -22 Q-22 -20 -19 -14 Q-13 -16 -10 -8 Z', WHITE, 0, 2.6, fall=3)


def second_wind(d):
    heart(d, 3, 0, .85, LEAF)
    d.line('M3 -7 V11 M-6 2 H12', CREAM, 5)
    d.limb('M-31 14 H-18 M-28 24 H-8', GLASS, 2.5, 2)
    sparkles(d, (-26, -22, 6))


def anvil(d):
    d.form('M-31 3 H26 V13 Q10 13 10 21 L18 29 H-16 L-8 21 Q-8 14 -16 13 Q-27 11 -31 3 Z', IRON, 7)
    with d.at(2, -14, turn=62):
        d.limb('M0 0 V-26', WOOD, 4)
        d.form(box(-13, -4, 26, 15, 3), STEEL, 5)
    sparkles(d, (-22, -10, 7), (18, -4, 4.5))


def lantern(d):
    d.flat(star(0, 3, 35, .62, 10), '#ffe06b', .75)
    d.limb(circle(0, -25, 5), AMBER, 2, 2.2)
    d.form(box(-14, -11, 28, 34, 5), CREAM, 4)
    flame(d, 0, 19, .75)
    d.form('M-19 -9 Q-12 -21 0 -21 Q12 -21 19 -9 Z', AMBER)
    d.form(box(-18, 21, 36, 8, 4), AMBER)


def warden_shield(d):
    shield(d, AMBER)
    with d.at(size=.72):
        shield(d, WHITE)
    d.form(star(0, -1, 12, .55, 8), AMBER, 0, 2.2)


def hourglass(d):
    with d.at(-6, 0, turn=-10):
        d.form('M-15 -24 H15 Q15 -7 3 0 Q15 7 15 24 H-15 Q-15 7 -3 0 Q-15 -7 -15 -24 Z', GLASS, 4,
               inner=lambda: d.flat('M-12 -11 H12 L0 1 Z M-16 24 L0 10 L16 24 Z', AMBER))
        d.form(box(-20, -30, 40, 8, 4) + box(-20, 22, 40, 8, 4), WOOD)
    bolt(d, 20, 0, 1.1)


def talent(paint):
    """Larger than the other icons, because the reveal fills half the screen with its card."""
    d = icon()
    d.width = d.height = 252
    d.left = d.top = -126
    with d.group('scale(3.5)'):
        paint(d)
    return d


TALENTS = [whetstone, training_dummy, stew, buckle, mortar, pocket_money, war_horn, broken_heart, shield_wall, watchtower,
           lunch, crowd, toppled_crown, eagle_eye, winged_boot, second_wind, anvil, lantern, warden_shield, hourglass]


# ---- profile pictures and frames. Both fill 120 x 120; the frame covers the picture's edge.
def figure_head(figure):
    return lambda d: d.paste(figure().portrait(box(0, 0, 100, 100)))


PICTURES = [
    (WATER, figure_head(speakers.tavi)), (AMBER, figure_head(soldiers.aldo)), (LEAF, figure_head(soldiers.wren)),
    ('#f2a0c0', figure_head(soldiers.mirel)), (TEAL, figure_head(soldiers.brogan)), ('#8d7fb5', figure_head(speakers.pim)),
    ('#4f5c9e', profiles.kururu), (CORAL, figure_head(speakers.snig)), (VIOLET, profiles.mimic),
    ('#e3c795', profiles.golem), ('#a13a52', profiles.skull_king),
    ('#27506e', lambda d: profiles.dragon(d, '#9a8fc4', '#e6dcf5', '#d8d0ec')),
]


def picture(ground, head):
    d = canvas(120, 120)
    with d.inside(box(10, 10, 100, 100, 20)):
        d.flat(box(0, 0, 120, 120), ground)
        d.flat(circle(60, 56, 42), WHITE, .18)
        with d.group('translate(10 12)'):
            head(d)
    return d


def gem(d, x, y, r, fill):
    d.form(corners((x, y - r), (x + r, y), (x, y + r), (x - r, y)), fill, r * .5, 3)


def studs(d, fill):
    for x in (16, 104):
        for y in (16, 104):
            d.form(circle(x, y, 6.5), fill, 2, 3)


def wings(d, fill):
    for place in ('translate(0 0)', 'translate(120 0) scale(-1 1)'):
        with d.group(place):
            d.form('M52 112 Q14 122 3 84 Q14 86 17 94 Q24 94 28 101 Q40 100 52 104 Z', fill, 0, 3, fall=4)


def crown(d, fill):
    d.form('M42 21 L38 4 L50 11 L60 2 L70 11 L82 4 L78 21 Z', fill, 5, 3)


def laurel(d):
    for place in ('translate(0 0)', 'translate(120 0) scale(-1 1)'):
        for x, y, turn in ((11, 52, -8), (11, 72, -14), (13, 92, -26), (27, 108, -58), (47, 112, -84)):
            with d.group(f'{place} translate({x} {y}) rotate({turn})'):
                d.form('M0 8 Q-12 -4 0 -16 Q12 -4 0 8 Z', LEAF, 3, 3)


def battlements(d):
    for x in (8, 47, 86):
        d.form(box(x, 2, 26, 16, 3), ROCK, 5, 3)


FRAMES = [  # the plain one, the five leagues, the arena shop's and the tower shop's
    (PAPER_DARK, lambda d: None),
    ('#c9804f', lambda d: studs(d, '#e8b088')),
    ('#c9d3de', lambda d: (studs(d, WHITE), gem(d, 60, 108, 10, SKY))),
    (AMBER, lambda d: (wings(d, GOLD), gem(d, 60, 108, 10, CORAL))),
    ('#6fd8d0', lambda d: (wings(d, WHITE), gem(d, 60, 108, 10, MINT), gem(d, 60, 12, 10, MINT))),
    (VIOLET, lambda d: (wings(d, GOLD), crown(d, AMBER), gem(d, 60, 108, 10, '#f0b0ff'))),
    (CORAL, lambda d: (laurel(d), d.form(star(60, 13, 12), GOLD, 3, 3))),
    ('#6a5a9e', lambda d: (battlements(d), flame(d, 60, 118, .9))),
]


def frame(fill, ornament):
    d = canvas(120, 120)
    ring = box(10, 10, 100, 100, 20)
    d.limb(ring, fill, 7, 3.5)
    d.line('M110 34 V90 a20 20 0 0 1 -20 20 H34', darker(fill), 7)
    ornament(d)
    return d


# ---- cards
def card_back():
    """White, over the tier's colour: a lantern's rays between four sparks."""
    d = drawing(160, 220, center=True)
    d.line(box(-66, -96, 132, 192, 12), WHITE, 3, .45)
    d.flat(star(0, 0, 62, .62, 12), WHITE, .22)
    for x in (-48, 48):
        for y in (-76, 76):
            d.flat(star(x, y, 10, .38, 4), WHITE, .6)
    d.form(circle(0, 0, 33), PAPER, 6)
    d.limb('M-10 -9 Q-10 -19 0 -19 Q11 -19 11 -10 Q11 -4 4 -1 Q0 1 0 6', '#8d7fb5', 8, 0)
    d.flat(circle(0, 18, 4.8), '#8d7fb5')
    return d


def card_glow():
    d = drawing(200, 200, center=True)
    d.flat(star(0, 0, 98, .66, 12), WHITE)
    return d


def open_backpack():
    """The cards of a pick jump out of it."""
    d = drawing(280, 280, center=True)
    leather = '#b0764b'
    d.flat(oval(0, 122, 122, 14), '#1b1430', .4)
    d.form('M-78 -50 Q-92 -130 0 -132 Q92 -130 78 -50 Z', darker(leather), 14)
    for x in (-122, 78):
        d.form(box(x, 22, 44, 78, 16), WOOD, 9)
    d.form('M-86 -52 Q-108 40 -96 96 Q-92 122 -62 122 H62 Q92 122 96 96 Q108 40 86 -52 Z', leather, 22)
    d.form(oval(0, -52, 88, 24), '#ffe06b', 0, inner=lambda: d.flat(oval(0, -44, 62, 16), CREAM))
    d.form(box(-58, 24, 116, 78, 18), LIGHT_WOOD, 14)
    d.line(box(-48, 34, 96, 58, 11), CREAM, 2.5, .6)
    d.form('M-60 22 H60 V40 Q0 72 -60 40 Z', WOOD, 12)
    d.form(box(-13, 42, 26, 28, 7), AMBER, 6)
    return d


def room():
    """Shelves of albums by candlelight, painted beyond the screen for tall phones and tablets."""
    d = drawing(1000, 1700, center=True)
    d.flat(box(-500, -850, 1000, 1700), '#2b2350')
    spines = ['#4a3a70', '#34506e', '#5c3a60', '#3d3f78', '#60485a', '#2f5560']
    for shelf, y in enumerate(range(-680, 1000, 190)):
        x, book = -510, shelf * 3
        while x < 500:
            book += 1
            width, height = 26 + book * 7 % 19, 104 + book * 29 % 47
            if book % 11:
                fill = spines[book * 5 % len(spines)]
                d.flat(box(x, y - height, width, height, 4), fill)
                d.flat(box(x, y - height + 16, width, 5) + box(x, y - 22, width, 5), mixed(fill, AMBER, .25))
            x += width + 3
        d.flat(box(-500, y, 1000, 20), '#4d3550')
        d.flat(box(-500, y + 20, 1000, 10), '#1b1430', .45)
    return d


# ---- the lucky wheel. Slot 0 points down, and the others follow anticlockwise.
def polar(radius, degrees):
    return radius * math.sin(math.radians(degrees)), radius * math.cos(math.radians(degrees))


def wheel_disc():
    d = drawing(500, 500, center=True)
    for slot, fill in enumerate((AMBER, PAPER, TEAL, '#f59a86', PAPER, '#8d7fb5')):
        (x1, y1), (x2, y2) = polar(244, slot * 60 - 30), polar(244, slot * 60 + 30)
        d.form(f'M0 0 L{n(x1)} {n(y1)} A244 244 0 0 0 {n(x2)} {n(y2)} Z', fill, 0)
        d.flat(circle(*polar(168, slot * 60), 50), WHITE, .3)
    return d


def wheel_rim():
    d = drawing(560, 560, center=True)
    d.line(circle(0, 0, 232), INK, 14, .16)
    d.limb(circle(0, 0, 256), WOOD, 30)
    d.line('M0 -265 A265 265 0 0 1 0 265', darker(WOOD), 12)
    for lamp in range(12):
        d.form(circle(*polar(256, lamp * 30 + 15), 9), darker(AMBER), 0, 3)
    d.form(circle(0, 0, 48), WOOD, 9)
    d.form(star(0, 2, 32), AMBER, 6)
    return d


def wheel_lamps():
    """Every second lamp, lit. Turned by 30 degrees it lights the others."""
    d = drawing(560, 560, center=True)
    for lamp in range(6):
        d.flat(circle(*polar(256, lamp * 60 + 15), 19), '#ffe06b', .35)
        d.form(circle(*polar(256, lamp * 60 + 15), 9), '#fff3b8', 0, 3)
    return d


def wheel_pointer():
    d = drawing(76, 150, center=True)
    d.form('M-27 14 A31 31 0 1 1 27 14 L0 68 Z', CORAL, 9)
    d.form(circle(0, 0, 10), PAPER, 3, 3.5)
    return d


def wheel_stand():
    d = drawing(400, 200, center=True)
    d.flat(oval(0, 80, 196, 18), '#1b1430', .4)
    d.form('M-50 -96 H50 L112 54 H-112 Z', darker(WOOD), 26)
    d.form(box(-160, 44, 320, 38, 14), WOOD, 20)
    return d


def draw():
    for number, paint in enumerate(TALENTS, 1):
        talent(paint).save(f'talent/{number}')
    for index, look in enumerate(PICTURES):
        picture(*look).save(f'profile/{index}')
    for index, look in enumerate(FRAMES):
        frame(*look).save(f'profile/frame_{index}')
    for piece in (card_back, card_glow, open_backpack, room, wheel_disc, wheel_rim, wheel_lamps, wheel_pointer, wheel_stand):
        piece().save('collection/' + piece.__name__)


if __name__ == '__main__':
    draw()
