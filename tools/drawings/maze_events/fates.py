"""Blessings, both outcomes of each destiny card, and traps, in the order of their ids."""
from .icon import *

# ---- blessings


def brazier(d):
    flame(d, 0, 6, 1.25)
    d.limb('M-10 14 L-17 30 M10 14 L17 30', IRON, 3, 2.5)
    d.form('M-24 2 H24 Q20 19 0 19 Q-20 19 -24 2 Z', IRON, 7)
    d.form(box(-27, -1, 54, 7, 3.5), AMBER, 4, 2.5)


def oak(d):
    d.form('M-15 31 Q-5 22 -7 0 H7 Q5 22 15 31 Z', WOOD)
    d.form('M-18 10 Q-34 8 -30 -8 Q-30 -20 -17 -20 Q-12 -34 2 -30 Q16 -33 19 -20 Q33 -18 30 -5 Q33 10 16 10 Q0 16 -18 10 Z', LEAF, 7)
    d.form(oval(-14, -4, 3, 4) + oval(2, -17, 3, 4) + oval(13, 0, 3, 4), GOLD, 0, 2)


def draught(d):
    d.limb('M-29 -6 H8 Q22 -7 20 -19 Q16 -29 6 -22 M-23 6 H20 Q32 8 29 19 Q24 27 17 20 M-28 18 H-6 Q4 20 -1 28', WHITE, 4, 2.5)
    d.form('M-24 -16 Q-26 -30 -9 -29 Q-10 -14 -24 -16 Z', LEAF, 3, 2.5)


def helmet(d):
    d.form('M0 -18 Q-4 -36 22 -31 Q12 -28 16 -20 Q8 -24 0 -18 Z', CORAL, 0)
    d.form('M-23 27 V2 Q-23 -22 0 -22 Q23 -22 23 2 V27 Q0 33 -23 27 Z', STEEL, 8)
    d.form('M-16 -1 H16 V7 H4 V22 H-4 V7 H-16 Z', NIGHT, 0, 2.5)
    d.glint(-12, -11, 5, 2.5, -40)


def spring(d):
    d.form('M-24 18 Q-30 -24 -2 -27 Q26 -26 24 18 Z', ROCK, 8)
    d.form(oval(0, 19, 31, 11), MINT, 0)
    d.form('M-8 19 V-8 Q0 -18 8 -8 V19', MINT, 0, 2.5)
    d.line('M-2 -4 V10 M-21 20 q7 5 15 5 M12 24 l8 -3', WHITE, 2.2)


def fallen_star(d):
    d.limb('M6 -6 L26 -28 M14 2 L30 -14 M-4 -12 L10 -28', '#ffe9a0', 3, 2)
    d.form(star(-7, 9, 25, .55, turn=-14), GOLD, 6)
    d.line('M-16 9 q3 3 6 0 M-5 7 q3 3 6 0', INK, 2.2)


def moon_window(d):
    d.form('M-25 27 V-6 a25 25 0 0 1 50 0 V27 Z', ROCK)
    d.form('M-18 25 V-6 a18 18 0 0 1 36 0 V25 Z', NIGHT, 0, 2.5)
    d.flat('M4 -14 A14 14 0 1 0 12 10 A14 14 0 0 1 4 -14 Z', GOLD)
    d.flat(star(9, -4, 4, .4, 4) + star(-9, 17, 3, .4, 4), WHITE)
    d.form(box(-29, 24, 58, 8, 3), ROCK)


def guardian_bell(d):
    bell(d, 0, 2, 1, 12, AMBER)
    d.limb('M-25 -17 q-6 7 -5 15 M25 -11 q6 8 4 16', CREAM, 2, 1.8)


# ---- destiny cards


def sword_in_stone(d, won):
    sword(d, *((0, -6, .82, 0) if won else (0, 2, .9, 180)), tip=-32 if won else -20)
    d.form('M-28 31 L-22 19 L-6 21 L8 18 L23 20 L29 31 Z' if won else 'M-29 31 L-23 12 L-6 6 L14 8 L25 16 L30 31 Z', ROCK, 8)
    if not won:
        d.line('M-6 7 l4 9 l-6 6', INK, 2.2)
        drop(d, -21, -14, .26, GLASS)


def mushroom(d, won):
    d.form('M-13 30 Q-17 14 -11 0 H11 Q17 14 13 30 Z', CREAM)
    d.form('M-29 2 Q-28 -27 0 -27 Q28 -27 29 2 Q0 10 -29 2 Z', CORAL if won else '#7a8f4a', 7)
    d.flat(circle(-15, -8, 5) + circle(2, -17, 4.5) + circle(14, -4, 4), CREAM if won else VIOLET)
    eyes(d, -1, 15, 5, r=1.8)
    d.line('M-5 21 q4 4 8 0' if won else 'M-5 24 q4 -4 8 0', INK, 2)


def well(d, won):
    d.limb('M-18 -14 V10 M18 -14 V10', WOOD, 3, 2.5)
    d.form('M-28 -14 L0 -31 L28 -14 Z', TEAL if won else '#6b4a5a', 7)
    if won:
        for x, y in ((-9, 7), (9, 7), (0, 0)):
            coin(d, x, y)
    else:
        d.line('M0 -13 V-4 l-3 3 m3 -3 l3 4', INK, 2)
    d.form(box(-24, 9, 48, 22, 4), ROCK, 7, inner=lambda: d.line('M-24 20 H24 M-8 9 V20 M10 9 V20 M0 20 V31', INK, 1.8))


def hole(d, won):
    d.form(box(-29, -26, 58, 54, 6), ROCK, inner=lambda: d.line('M-30 -9 H30 M-30 10 H30 M-8 -26 V-9 M12 10 V28', darker(darker(ROCK)), 2))
    d.form('M-20 4 L-15 -13 L2 -18 L18 -10 L21 8 L10 20 L-12 19 Z', INK, 0)
    if won:
        d.form('M-7 -8 H7 L13 -1 L0 13 L-13 -1 Z', MINT, 4, 1.5)
    else:
        eyes(d, 0, -5, 8, CORAL, 3)
        d.flat('M-13 6 H13 L9 14 L5 8 L0 15 L-5 8 L-9 14 Z', WHITE)


def stew(d, won):
    if won:
        with d.at(4, -12, .6, 110):
            drumstick(d)
    else:
        d.limb('M2 0 Q-10 -14 2 -20 Q12 -24 8 -30', VIOLET, 6)
    d.form('M-22 0 Q-34 28 -8 30 H8 Q34 28 22 0 Z', '#55618c', 8)
    d.form('M-26 -3 H26 V5 H12 Q10 15 5 5 H-8 Q-13 19 -17 5 H-26 Z', FLAME if won else GAS, 0)


def clock(d, won):
    d.form('M-22 30 V-10 L0 -30 L22 -10 V30 Z', LIGHT_WOOD, 6)
    d.limb('M-27 -8 L0 -31 L27 -8', CORAL if won else '#6b4a5a', 3, 2.5)
    d.form(circle(0, 8, 15), CREAM, 0)
    d.line('M0 -2 V8 L7 4' if won else 'M0 8 q-2 7 -7 9 M0 8 q6 3 4 12 M8 -4 l-4 5 l5 2', INK, 2.4)
    if not won:
        d.line('M22 8 q8 -8 6 2 q7 -6 4 5', INK, 2)


def hive(d, won):
    for y, half in ((14, 20), (2, 24), (-10, 20), (-21, 12)):
        d.form(box(-half, y, 2 * half, 13, 6.5), AMBER)
    d.form(circle(0, 10, 5.5), INK, 0)
    if won:
        drop(d, 0, 24, .32, GOLD)
        return
    for x, y in ((-25, -20), (25, -14), (24, 24)):
        d.form(oval(x, y - 6, 3, 4), WHITE, 0, 1.8)
        d.form(oval(x, y, 7, 5), GOLD, 0, 2.2, inner=lambda: d.line(f'M{x - 2} {y - 6} v12 m4.5 0 v-12', INK, 2))


def mirror(d, won):
    d.limb('M0 14 V29', AMBER, 6)
    d.form(oval(0, -7, 22, 25), AMBER)
    d.form(oval(0, -7, 16, 19), GLASS if won else IRON, 0, 2.5)
    if won:
        d.form('M-9 1 L-11 -13 L-4 -8 L0 -17 L4 -8 L11 -13 L9 1 Z', GOLD, 0, 2)
    else:
        d.line('M2 -6 L-6 -23 M2 -6 L15 -13 M2 -6 L8 9 M2 -6 L-14 0', INK, 2)


def shoes(d, won):
    boot(d, darker(ROSE), *((-13, -6, .62, -22) if won else (-14, 14, .6, -100)))
    boot(d, ROSE, *((12, 10, .66, 14) if won else (13, 8, .64, 165)))
    if not won:
        d.form(star(-10, -20, 8) + star(10, -24, 6), CREAM, 0, 2)


def die(d, won):
    with d.at(turn=-12 if won else 14):
        d.form(box(-23, -23, 46, 46, 10), CREAM, 6)
        d.flat(''.join(circle(x, y, 4) for x in (-10, 8) for y in (-12, 0, 12)) if won else circle(-1, 0, 7), INK if won else CORAL)


def outcome(paint, won):
    def whole(d):
        paint(d, won)
        if won:
            sparkles(d, (-27, -24, 7), (28, -22, 5.5))
    return whole


def destiny_cards(d):
    for x, turn, fill in ((-12, -20, '#7a55a8'), (12, 20, '#7a55a8'), (0, 0, VIOLET)):
        with d.at(x, abs(x) / 4, 1, turn):
            d.form(box(-16, -26, 32, 50, 5), fill, 4, 2.2)
            d.line(box(-11.5, -21.5, 23, 41, 2), GOLD, 1.2)
    d.form('M-9 -1 Q0 -10 9 -1 Q0 8 -9 -1 Z', CREAM, 0, 1.6)
    d.flat(circle(0, -1, 3), INK)
    d.flat(star(0, -14, 4, .4, 4) + star(0, 12, 4, .4, 4), GOLD)


# ---- traps


def spikes(d):
    for x, top in ((-18, -14), (18, -14), (0, -30)):
        d.form(corners((x - 10, 20), (x, top), (x + 10, 20)), STEEL, 6)
    d.form(box(-31, 17, 62, 11, 5), ROCK, 8)


def mouldy_gas(d):
    with d.at(0, 8, .8, 20):
        drumstick(d, '#8a9a52')
    cloud(d, -12, -18, .62, GAS)
    cloud(d, 20, 20, .4, GAS)


def pocket_ripper(d):
    with d.at(-2, -8, .82, -14):
        purse(d)
        d.form('M-12 27 L-7 14 L-1 20 L5 10 L11 27 Z', INK, 0)
    coin(d, 4, 26, 6)
    coin(d, 21, 22, 7)


def yawning_spores(d):
    cloud(d, -1, 14, 1.05, '#c79bea')
    d.line('M-15 8 q4 4 8 0 M4 8 q4 4 8 0', INK, 2.4)
    d.flat(oval(-1, 18, 3.5, 4.5), INK)
    d.limb('M10 -29 h12 l-12 12 h12 M-12 -23 h7 l-7 7 h7', WHITE, 2.4, 2)


def sticky_mist(d):
    d.limb('M-16 0 V18 M0 0 V27 M16 0 V14', AMBER, 7)
    cloud(d, 0, -7, 1.05, AMBER)
    eyes(d, -1, -8, 8)
    d.line('M-6 0 h10', INK, 2.4)


def sneezing_powder(d):
    d.form(star(0, 0, 32, .72, 11), '#f3a6b8', 6)
    d.line('M-16 -11 l8 4 l-8 4 M14 -11 l-8 4 l8 4', INK, 2.8)
    d.form(oval(-1, 2, 6, 5), CORAL, 0, 2.4)
    d.flat(oval(-1, 14, 6, 4), INK)


def draw():
    for index, paint in enumerate((brazier, oak, draught, helmet, spring, fallen_star, moon_window, guardian_bell), 1):
        save(f'common/E1{index:02}', paint)
    for index, paint in enumerate((sword_in_stone, mushroom, well, hole, stew, clock, hive, mirror, shoes, die), 1):
        save(f'common/E{index:03}_Buff', outcome(paint, True))
        save(f'common/E{index:03}_Debuff', outcome(paint, False))
    for index, paint in enumerate((spikes, mouldy_gas, pocket_ripper, yawning_spores, sticky_mist, sneezing_powder), 101):
        save(f'trap/{index}', paint)
    save('maze_events/destiny_cards', destiny_cards)
