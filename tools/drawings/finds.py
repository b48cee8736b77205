"""Currencies of the dungeons, the arena and summons: essences, stones, tickets, tokens."""
from brushes import *
from goods import coin, gem, good, key, potion, shiny_star

BOLT = 'M3 -13 L-8 3 L-1 3 L-4 14 L8 -3 L1 -3 Z'
FLAME = 'M0 -14 Q10 -4 9 4 Q8 13 0 13 Q-9 13 -9 4 Q-9 -1 -4 -5 Q-2 -2 0 -2 Q3 -6 0 -14 Z'
FISH = 'M-12 0 Q-3 -10 6 -2 L13 -8 L13 8 L6 2 Q-3 10 -12 0 Z'
SWORD = 'M-2.5 6 L-2.5 -9 L0 -14 L2.5 -9 L2.5 6 L7 6 L7 9 L2 9 L2 14 L-2 14 L-2 9 L-7 9 L-7 6 Z'
SHIELD = 'M0 -13 L11 -9 L11 1 Q9 9 0 14 Q-9 9 -11 1 L-11 -9 Z'
TARGET = circle(0, 0, 12) + ' M-7 0 a7 7 0 0 0 14 0 a7 7 0 0 0 -14 0 Z ' + circle(0, 0, 3)
SOLDIER = 'M-12 13 Q-12 0 0 0 Q12 0 12 13 Z ' + circle(0, -7, 7.5)
ARROWS = 'M-12 2 L0 -12 L12 2 L5 2 L5 12 L-5 12 L-5 2 Z'


def placed(path, d, x=0, y=0, size=1.0, fill=WHITE, alpha=1):
    with d.group(f'translate({n(x)} {n(y)}) scale({n(size)})'):
        d.flat(path, fill, alpha)


def snowflake(d, fill):
    d.line(' '.join(f'M{n(-12 * math.sin(a))} {n(-12 * math.cos(a))} L{n(12 * math.sin(a))} {n(12 * math.cos(a))}'
                    for a in (0, math.pi / 3, 2 * math.pi / 3)), fill, 3.6)


def essence(d, fill, inner):
    """A drop that glows from within."""
    d.form('M0 -33 Q7 -18 17 -7 Q27 5 22 17 Q15 31 0 31 Q-15 31 -22 17 Q-27 5 -17 -7 Q-7 -18 0 -33 Z', fill, shade=8)
    d.flat(circle(-1, 9, 14.5), mixed(fill, WHITE, .32))
    with d.group('translate(-1 9) scale(.84)'):
        inner(d)
    d.glint(-9, -12, 2.8, 6.5, 32, .85)


def stone(d, fill, sign):
    """A whetstone with the item that it sharpens."""
    d.form('M-24 -16 Q-22 -25 -10 -26 L14 -25 Q25 -23 27 -12 L28 14 Q27 25 15 26 L-14 27 Q-26 26 -28 14 Z', fill, shade=8)
    d.line('M-19 -15 Q-16 -20 -8 -20', WHITE, 4, .6)
    placed(sign, d, -1, 1, 1.1, INK, .8)


def pouch(d, fill, dust):
    d.form('M-14 -14 Q-32 6 -25 20 Q-20 30 0 30 Q20 30 25 20 Q32 6 14 -14 Z', fill, shade=9)
    d.form('M-16 -27 Q-8 -22 0 -27 Q8 -22 16 -27 Q17 -18 12 -12 Q0 -8 -12 -12 Q-17 -18 -16 -27 Z', fill, shade=6)
    d.line('M-13 -12 Q0 -7 13 -12', AMBER, 5)
    d.flat(star(-1, 12, 11, .5), dust)
    for x, y, r in ((-23, -22, 3.4), (24, -20, 4), (28, -6, 2.4)):
        d.form(circle(x, y, r), dust, shade=0, ink=2.5)


def ticket(d, fill, sign, size=1.0):
    with d.group('rotate(-12)'):
        d.form('M-31 -19 L31 -19 L31 -7 A7 7 0 0 0 31 7 L31 19 L-31 19 L-31 7 A7 7 0 0 0 -31 -7 Z', fill, shade=7)
        d.line('M17 -13 L17 13', darker(fill), 3)
        d.flat(circle(-7, 0, 14), mixed(fill, WHITE, .35))
        placed(sign, d, -7, 0, .88 * size, darker(darker(fill)))
        d.line('M-25 -13 L-19 -13', WHITE, 3.4, .8)


def token(d, fill, sign):
    points = tuple((28 * math.sin(math.pi * i / 3), -28 * math.cos(math.pi * i / 3)) for i in range(6))
    d.form(corners(*points), fill, shade=7)
    d.line(corners(*((x * .72 - 1, y * .72) for x, y in points)), darker(fill), 3.4)
    placed(sign, d, -1, 0, .85, darker(darker(fill)))
    d.glint(-14, -16, 5, 2.8, -32)


def crystals(d, fill):
    for x, y, size, turn in ((-13, 10, .72, -24), (14, 11, .66, 26), (0, 0, 1, 0)):
        with d.group(f'translate({x} {y}) rotate({turn}) scale({size})'):
            d.form('M0 -33 L14 -18 L12 24 L0 30 L-12 24 L-14 -18 Z', fill, shade=0, ink=4 / size,
                   inner=lambda: (d.flat('M0 -33 L14 -18 L12 30 L0 30 Z', darker(fill)), d.flat('M-14 -18 L-4 -12 L-4 30 L-14 30 Z', mixed(fill, WHITE, .4))))


def jewel_box(d):
    d.form('M-26 -8 L-20 -28 L20 -28 L26 -8 Z', '#7a4a96', shade=7)
    with d.group('translate(0 -6) scale(.62)'):
        gem(d, '#58c7f0')
    d.form(box(-28, -2, 56, 30, 6), '#9a5fc0', shade=8)
    d.line('M-25 7 L25 7', AMBER, 4)
    d.form(circle(0, 12, 7), AMBER, shade=2, ink=3.5)


def bait(d, fill, shine):
    d.line('M10 -30 L10 -4 Q10 20 -6 20 Q-19 20 -19 6', INK, 12)
    d.line('M10 -30 L10 -4 Q10 20 -6 20 Q-19 20 -19 6', STEEL, 5)
    d.form('M-19 -6 L-11 10 L-26 8 Z', STEEL, shade=0, ink=3.5)
    d.limb('M22 -8 Q8 -18 2 -4 Q-2 10 12 10 Q24 10 22 24', fill, 9, 3.5)
    d.flat(circle(20, -9, 2.2), INK)
    if shine:
        d.form(star(-16, -22, 9, .5), '#fff0b8', shade=0, ink=3)


def advert(d):
    d.form(box(-30, -24, 60, 42, 8), '#6d7fc0', shade=0)
    d.form(box(-22, -17, 44, 28, 5), '#dfe7ff', shade=6, ink=3.5)
    d.form('M-6 -11 L9 -3 L-6 5 Z', CORAL, shade=0, ink=3.5)
    d.line('M-14 27 L14 27', INK, 9)
    d.line('M-14 27 L14 27', AMBER, 3)


def heap(d):
    for x, y in ((-17, 18), (17, 18), (0, 20), (-9, 6), (10, 6), (0, -8)):
        d.form(oval(x, y + 5, 15, 9), darker(AMBER), shade=0, ink=4)
        d.form(oval(x, y, 15, 9), AMBER, shade=5)
        d.line(f'M{x - 7} {y} Q{x - 6} {y - 4} {x} {y - 4}', '#fff0b8', 2.6)


def card(d):
    with d.group('rotate(10)'):
        d.form(box(-18, -28, 38, 54, 6), '#b06be0', shade=6)
    with d.group('rotate(-8)'):
        d.form(box(-22, -27, 38, 54, 6), PAPER, shade=6)
        d.form(star(-3, 0, 13, .5), AMBER, shade=4, ink=3.5)


def jewelled_key(d, fill, stone_outline):
    key(d, fill)
    with d.group('rotate(40) translate(0 -15)'):
        d.flat(circle(0, 0, 8.5), fill)
        d.form(stone_outline, CORAL, shade=0, ink=3)


GOODS = {
    'mileage': lambda d: token(d, '#7fd0a0', star(0, 0, 14, .5)),
    'mileage_pickup': lambda d: token(d, '#f08fb0', corners((-13, 10), (-14, -8), (-6, -1), (0, -12), (6, -1), (14, -8), (13, 10))),
    'talent_crystal': lambda d: crystals(d, '#9b8cf0'),
    'soldier_powder': lambda d: pouch(d, '#4c8a9d', MINT),
    'soldier_stone': lambda d: stone(d, '#7fb8d8', SOLDIER),
    'jewel_box': jewel_box,
    'key_dungeon_mimic': lambda d: key(d, '#e08a5a'),
    'key_pvp': lambda d: key(d, '#6fa4f0'),
    'key_pvp_event': lambda d: key(d, '#e87fb0'),
    'key_treasure': lambda d: key(d, '#ffd257'),
    'essence_vell': lambda d: essence(d, '#a46be0', lambda d: d.flat(star(0, 0, 15, .45, 4), WHITE)),
    'essence_fish': lambda d: essence(d, '#3fb0a8', lambda d: d.flat(FISH, WHITE)),
    'essence_thunder': lambda d: essence(d, '#f2c230', lambda d: d.flat(BOLT, WHITE)),
    'essence_fire': lambda d: essence(d, '#f0703c', lambda d: d.flat(FLAME, WHITE)),
    'essence_ice': lambda d: essence(d, '#58b4f0', lambda d: snowflake(d, WHITE)),
    'essence_rainbow': lambda d: essence(d, '#ff8fb4', lambda d: [d.line(f'M{-r} 6 A{r} {r} 0 0 1 {r} 6', c, 4) for r, c in ((13, CORAL), (9, AMBER), (5, TEAL))]),
    'sand_vell': lambda d: pouch(d, '#8a5fb0', '#f0c8ff'),
    'coin_pvp': lambda d: coin(d, '#c4d0dc', lambda d, c: placed(SWORD, d, -1, 0, .95, c)),
    'token_pvp': lambda d: token(d, '#e0a060', SWORD),
    'pick_stone': card,
    'equipment_stone_atk': lambda d: stone(d, '#f08a78', SWORD),
    'equipment_stone_def': lambda d: stone(d, '#7fb0f0', SHIELD),
    'equipment_stone_hit': lambda d: stone(d, '#8fd08a', TARGET),
    'equipment_stone_random': lambda d: stone(d, '#c8a0f0', star(0, 0, 15, .45, 4)),
    'icon_ads': advert,
    'bait_normal': lambda d: bait(d, '#f09aa0', False),
    'bait_super': lambda d: bait(d, '#ffd257', True),
    'shop-gold-1': heap,
    'pick_key_soldier': lambda d: jewelled_key(d, AMBER, star(0, 0, 10)),
    'pick_key_soldier_epic': lambda d: ticket(d, '#b98af0', SOLDIER),
    'pick_key_soldier_epic_above': lambda d: ticket(d, '#e07fd8', SOLDIER),
    'pick_key_soldier_legend': lambda d: ticket(d, '#ffc94d', SOLDIER),
    'pick_key_soldier_s': lambda d: ticket(d, '#f08a5a', SOLDIER),
    'pick_key_soldier_s_select': lambda d: ticket(d, '#f0607a', SOLDIER),
    'pick_key_jewel': lambda d: jewelled_key(d, '#7fd8d0', corners((0, -10), (8, 0), (0, 10), (-8, 0))),
    'pick_key_equipment_hero_atk': lambda d: ticket(d, '#f08a78', SWORD),
    'pick_key_equipment_hero_def': lambda d: ticket(d, '#7fb0f0', SHIELD),
    'pick_key_ability_normal': lambda d: ticket(d, '#a8d88a', ARROWS),
    'pick_key_ability_premium': lambda d: ticket(d, '#ffd257', ARROWS),
}


def draw():
    for name, paint in GOODS.items():
        with good(name) as d:
            paint(d)
        if name == 'pick_key_soldier':
            d.enlarged(2.5, .5).save('pick/gate_key')
