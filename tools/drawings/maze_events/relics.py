"""The relics, by their ids in the table, and the casket on the button that lists them."""
from .icon import *


def whetstone(d):
    with d.at(0, 6, 1, -18):
        d.form(box(-30, 2, 60, 14, 4), WOOD)
        d.form(box(-25, -12, 50, 17, 5), '#8fb0c9', 8)
        d.line('M-17 -5 H2', WHITE, 2.5, .8)
    sparkles(d, (-14, -21, 9), (4, -26, 6))


def mitten(d):
    with d.at(turn=12):
        d.form('M-13 18 L-16 8 Q-32 -4 -26 -10 Q-21 -13 -15 -5 Q-18 -31 2 -31 Q22 -31 19 -2 L16 18 Z', CORAL, 6,
               inner=lambda: d.line('M-16 -8 l6 -6 l6 6 l6 -6 l6 6 l6 -6 l6 6', CREAM, 3))
        d.form(box(-17, 15, 37, 15, 6), CREAM)


def windup_key(d):
    d.form(box(-5, -6, 10, 36, 3), AMBER, 3)
    d.form('M0 -14 Q-10 -32 -24 -26 Q-35 -16 -28 -4 Q-16 8 0 -2 Q16 8 28 -4 Q35 -16 24 -26 Q10 -32 0 -14 Z', AMBER)
    d.form(circle(-17, -12, 6) + circle(17, -12, 6), NIGHT, 0, 2.5)
    d.form(box(-9, 18, 18, 7, 3), GOLD, 3)


def club(d):
    with d.at(turn=35):
        d.form('M-3 28 Q-3 8 -11 -8 Q-15 -22 -6 -35 H6 Q15 -22 11 -8 Q3 8 3 28 Z', CREAM, 4,
               inner=lambda: d.flat('M-16 -22 H16 V-11 H-16 Z M-16 0 H16 V6 H-16 Z', CORAL))
        d.form(circle(0, 30, 6), CORAL, 2)
    d.form(circle(-20, -16, 8), TEAL, 3)
    d.form(circle(20, 20, 8), AMBER, 3)


def lid(d):
    d.form(circle(0, 0, 29), IRON)
    d.form(circle(0, 0, 23), LIGHT_WOOD, inner=lambda: d.line('M-10 -26 V26 M10 -26 V26', darker(WOOD), 2))
    d.limb('M-10 3 Q0 -9 10 3', STEEL, 4, 2.5)


def feather(d):
    d.form('M-18 18 Q-26 -20 28 -30 Q28 -12 19 -2 L10 -2 L15 4 Q4 20 -18 18 Z', WHITE, 0, fall=6)
    d.line('M-27 29 Q-8 0 14 -17')
    d.line('M-8 -4 V-11 M-4 7 H3', IRON, 2)


def thunder_jar(d):
    d.form('M-14 -20 Q-24 -16 -24 -6 V20 Q-24 30 -14 30 H14 Q24 30 24 20 V-6 Q24 -16 14 -20 Z', '#5563a8')
    bolt(d, 0, 7)
    d.form(box(-18, -30, 36, 11, 4), LIGHT_WOOD)
    d.glint(-17, 2, 2, 8)


def fork(d):
    with d.at(-2, 2, .92, 28):
        d.limb('M-12 -30 V-14 Q-12 -4 0 -4 Q12 -4 12 -14 Q12 -24 20 -26 M0 -33 V8', STEEL, 4.5)
        d.form(box(-6, 5, 12, 29, 6), TEAL, 4)


def basket(d):
    d.limb('M-21 0 Q-21 -29 0 -29 Q21 -29 21 0', LIGHT_WOOD, 4)
    d.form(circle(-8, -5, 9), CORAL, 3)
    d.form(oval(8, -5, 8, 12), GOLD, 3)
    d.form('M-29 0 H29 L23 28 H-23 Z', LIGHT_WOOD, 7, inner=lambda: d.line('M-30 10 H30 M-30 19 H30 M14 0 V30 M-14 0 V30 M0 0 V30', WOOD, 2))
    d.form('M-29 -1 H4 L-13 17 Z', WHITE, 0)


def patched_purse(d):
    purse(d)
    with d.at(-8, 9, 1, -12):
        d.form(box(-8, -8, 16, 16, 2), TEAL, 0, 2.5)
    coin(d, 21, 21, 9)


def compass(d):
    d.limb(circle(0, -27, 4), AMBER, 2, 2.5)
    d.form(circle(0, 4, 26), AMBER)
    d.form(circle(0, 4, 19), CREAM, 0, 2.5)
    with d.at(0, 4, 1, 35):
        d.form('M0 -15 L6 0 H-6 Z', CORAL, 0, 2)
        d.form('M0 15 L6 0 H-6 Z', SKY, 0, 2)
    drop(d, 25, -20, .26, GLASS)


def teapot(d):
    d.limb('M18 -2 Q34 -6 29 8 Q26 16 16 17', TEAL, 4)
    d.form('M-16 18 Q-28 14 -32 -8 H-25 Q-22 2 -15 2 Z', TEAL, 0)
    d.form(circle(0, -16, 4), CREAM, 0)
    d.form('M-12 27 Q-24 20 -21 4 Q-18 -13 0 -13 Q18 -13 21 4 Q24 20 12 27 Z', TEAL, 6, inner=lambda: d.line('M-20 -4 H20'))
    heart(d, -1, 11, .28, CREAM)
    d.line('M-28 -15 q-4 -5 0 -8 t1 -8', WHITE, 2.5)


def pliers(d):
    with d.at(turn=30):
        for side in (-1, 1):
            d.limb(f'M{side * 3} 0 Q{side * 17} 12 {side * 11} 29', CORAL, 6)
            d.form(f'M0 0 Q{side * 20} -10 {side * 6} -33 H{side * 3} L{side * 4} -14 L0 -11 Z', STEEL, 3)
        d.form(circle(0, -3, 7), IRON, 2)


def ring(d):
    d.limb(circle(0, 11, 16), AMBER, 5)
    d.form('M-10 -28 H10 L18 -18 L0 0 L-18 -18 Z', MINT, 6, inner=lambda: d.line('M-18 -18 H18 M-6 -18 L0 0 L6 -18', WHITE, 1.6))
    sparkles(d, (25, -24, 7))


def twin_bells(d):
    bell(d, -14, 6, .7, 18, STEEL)
    bell(d, 14, 8, .72, -18, AMBER)
    d.form('M0 -17 Q-16 -34 -19 -20 Q-14 -10 0 -17 Q14 -10 19 -20 Q16 -34 0 -17 Z', CORAL, 0)


def spectacles(d):
    d.limb('M-28 2 Q-24 -22 -13 -21 M28 2 Q24 -22 13 -21 M-4 5 Q0 0 4 5', AMBER, 2.5, 2.2)
    for x in (-17, 17):
        d.form(circle(x, 9, 14), AMBER, 0)
        d.form(circle(x, 9, 9.5), GLASS, 0, 2)
        d.line(f'M{x - 4} 10 l6 -6', WHITE, 2.5)


def turtle_shell(d):
    d.form('M-28 14 Q-28 -24 0 -24 Q28 -24 28 14 Z', LEAF, 7, inner=lambda: d.line(
        'M-7 -14 H7 L13 -3 L7 7 H-7 L-13 -3 Z M-7 -14 L-12 -24 M7 -14 L12 -24 M13 -3 H28 M-13 -3 H-28 M7 7 L11 15 M-7 7 L-11 15', '#2f6b62', 2.5))
    d.form(box(-32, 12, 64, 11, 5.5), GOLD)


def anvil(d):
    d.form('M-32 -14 H29 V-2 Q12 0 12 10 L22 18 V26 H-16 V18 L-6 10 Q-6 2 -14 1 Q-28 -2 -32 -14 Z', IRON, 7)
    d.line('M-20 -9 H8', WHITE, 2.5, .7)
    sparkles(d, (2, -25, 8), (18, -26, 5))


def spyglass(d):
    with d.at(turn=-35):
        d.form(box(-34, -6, 22, 12, 2), AMBER, 0, fall=3)
        d.form(box(-17, -9, 24, 18, 2), GOLD, 0, fall=4)
        d.form(box(2, -12, 26, 24, 3), CORAL, 0, fall=6)
        d.form(oval(28, 0, 6, 14), GLASS, 0)


def quiver(d):
    with d.at(turn=22):
        for x, y, turn in ((-8, -2, 172), (8, -2, 188), (0, -6, 180)):
            arrow(d, x, y, .85, turn)
        d.form('M-13 -8 H13 L10 28 Q0 35 -10 28 Z', WOOD, inner=lambda: d.line('M-14 16 H14', AMBER, 4))
        d.form(box(-16, -11, 32, 8, 4), AMBER, 4)


def weathervane(d):
    d.limb('M0 0 V29 M-24 15 H22', IRON, 3, 2.5)
    d.form('M33 15 L20 8 V22 Z', AMBER, 0, 2.5)
    d.form('M10 -25 q0 -9 5 -6 q5 -3 5 5 Z', CORAL, 0, 2.2)
    d.form('M0 5 Q-16 4 -17 -10 Q-30 -12 -26 -25 Q-10 -28 -6 -12 Q6 -8 7 -20 Q13 -30 20 -22 L27 -18 L20 -15 Q20 4 0 5 Z', AMBER)
    d.flat(circle(14, -20, 1.7), INK)


def doll(d):
    d.limb('M-21 8 L0 3 L21 8 M-11 27 L0 10 L11 27', PAPER_DARK, 9)
    d.form(circle(0, -14, 17), PAPER_DARK)
    d.form(circle(-7, -15, 4.5), VIOLET, 0, 2)
    d.line('M4 -19 l7 7 m0 -7 l-7 7 M-5 -5 H5', INK, 2.2)
    heart(d, 0, 11, .2)
    d.line('M14 -24 L24 -29', INK, 2.2)
    d.form(circle(26, -29, 3.5), CORAL, 0, 2)


def pocket_knife(d):
    d.form('M-20 14 Q-34 -10 -26 -26 L-11 10 Z', STEEL, 4)
    d.limb('M0 12 V-4 q8 -3 0 -7 q-8 -3 0 -7 q8 -3 0 -8', STEEL, 2.5, 2.2)
    d.limb('M16 12 L22 -8', STEEL, 3, 2.5)
    d.form(oval(24, -15, 7, 10), STEEL, 3)
    d.form(box(-29, 8, 58, 19, 9.5), TEAL, 0, fall=5)
    d.flat(circle(-19, 17, 2.5) + circle(19, 17, 2.5), GOLD)


def tuning_fork(d):
    d.limb('M-9 -28 V-2 Q-9 8 0 8 Q9 8 9 -2 V-28 M0 8 V24', STEEL, 5)
    d.form(circle(0, 26, 6), MINT, 2)
    d.limb('M-21 -22 q-5 9 0 18 M21 -22 q5 9 0 18', MINT, 2.5, 1.8)


def tooth(d):
    d.limb('M-27 -28 Q0 -2 27 -28', WOOD, 2, 2.2)
    d.form('M-14 -10 H14 Q16 16 -8 31 Q-4 12 -14 -10 Z', CREAM, 6)
    d.form(box(-17, -20, 34, 13, 5), AMBER)


def climbing_boot(d):
    for x in (-16, -2, 12, 23):
        d.form(f'M{x - 4} 23 L{x} 32 L{x + 4} 23 Z', STEEL, 0, 2.2)
    boot(d, LIGHT_WOOD, -1, -2, .98)


def watch(d):
    d.form(box(-6, -32, 12, 10, 3), AMBER, 3)
    d.form(circle(0, 4, 27), STEEL)
    d.form(circle(0, 4, 20), CREAM, 0, 2.5)
    d.flat(''.join(circle(x, 4 + y, 1.6) for x, y in ((0, -15), (15, 0), (0, 15), (-15, 0))), CORAL)
    d.line('M0 -7 V4 L8 10')
    d.line('M-29 -18 l5 4 M29 -18 l-5 4', GOLD, 3)


def scales(d):
    for x, y in ((-21, -10), (21, -24)):
        d.line(f'M{x - 9} {y + 21} L{x} {y} L{x + 9} {y + 21}', INK, 2)
        d.form(f'M{x - 11} {y + 21} H{x + 11} Q{x} {y + 35} {x - 11} {y + 21} Z', AMBER, 3, 2.5)
    d.limb('M0 -26 V24 M-21 -10 L21 -24', AMBER, 3.5, 2.5)
    d.form('M-13 31 Q0 14 13 31 Z', AMBER, 3)


def clover(d):
    d.limb('M0 0 Q2 22 14 29', LEAF, 3, 2.5)
    for turn in (45, 135, 225, 315):
        with d.at(0, -3, 1, turn):
            heart(d, 0, -14, .5, '#7fd36b')
    sparkles(d, (0, -3, 7))


def top(d):
    with d.at(turn=14):
        d.limb('M0 -28 V-14', WOOD, 5)
        d.form('M-28 -2 Q-24 -17 0 -17 Q24 -17 28 -2 Q20 14 4 22 L0 31 L-4 22 Q-20 14 -28 -2 Z', AMBER, 6,
               inner=lambda: (d.line('M-30 -4 Q0 8 30 -4', CORAL, 7), d.line('M-22 9 Q0 18 22 9', TEAL, 4)))
    d.line('M-28 18 q4 7 12 9 M26 21 q-5 6 -13 7', WHITE, 2.5)


def castle(d):
    d.line('M0 -8 V-32')
    d.form('M0 -32 L15 -27 L0 -21 Z', CORAL, 0, 2.5)
    d.form('M-29 29 V-16 h6 v5 h5 v-5 h6 V-2 h7 v-6 h10 v6 h7 V-16 h6 v5 h5 v-5 h6 V29 Z', '#d8d2e8', 7)
    d.form('M-8 29 V17 a8 8 0 0 1 16 0 V29 Z', WOOD, 0)
    d.line('M-20 0 v6 M20 0 v6')


def horn(d):
    d.limb('M-20 -2 Q-4 -34 17 -12', CORAL, 2, 2.2)
    d.form('M-31 -10 L-25 -12 Q-16 12 -2 6 Q8 0 8 -14 L31 0 Q22 28 -4 26 Q-26 22 -31 -10 Z', CREAM, 0, fall=6,
           inner=lambda: d.line('M-10 6 L-16 24 M2 2 L16 22', AMBER, 5))
    with d.at(20, -8, 1, 32):
        d.form(oval(0, 0, 14, 6), AMBER, 0)


def kite(d):
    d.line('M-6 14 Q-12 32 -29 25', INK, 2.2)
    d.form('M-24 22 l8 11 v-11 l-8 11 Z', AMBER, 0, 2)
    d.form('M18 -31 L27 -2 L-8 17 L-14 -22 Z', CORAL, 0, inner=lambda: d.flat('M18 -31 L27 -2 L9 -11 Z M-8 17 L-14 -22 L9 -11 Z', CREAM))
    d.line('M18 -31 L-8 17 M-14 -22 L27 -2', INK, 2)
    bolt(d, 20, 18, .75)


def crown(d):
    d.form('M-24 18 L-29 -16 L-13 -2 L0 -23 L13 -2 L29 -16 L24 18 Z', AMBER, 7)
    d.form(box(-26, 14, 52, 12, 5), GOLD)
    for x, y, r, fill in ((-28, -18, 4, MINT), (0, -25, 5, CORAL), (28, -18, 4, LEAF), (0, 4, 5.5, WATER)):
        d.form(circle(x, y, r), fill, 0, 2.5)


def egg(d):
    flame(d, 0, 26, 1.9)
    d.form('M0 -10 Q15 -8 17 14 Q16 30 0 30 Q-16 30 -17 14 Q-15 -8 0 -10 Z', CREAM, 5)
    d.line('M-15 10 l7 5 l6 -7 l7 7 l6 -5 l4 2', CORAL, 2.5)


def candle(d):
    d.flat(star(0, -16, 19, .6, 10), '#ffe9a0', .85)
    d.limb(circle(24, 19, 5), AMBER, 2.5, 2.4)
    d.form(box(-9, -6, 18, 30, 3), CREAM, inner=lambda: d.line('M-4 -6 V4', PAPER_DARK, 4))
    d.form('M-24 21 H22 Q18 31 0 31 Q-20 31 -24 21 Z', AMBER)
    flame(d, 0, -8, .75)


def casket(d):
    d.form('M-8 -31 H8 L14 -22 L0 -10 L-14 -22 Z', MINT, 4)
    d.form(box(-28, 0, 56, 26, 5), '#9a5cc4', 7)
    d.form('M-29 2 Q-29 -15 -16 -15 H16 Q29 -15 29 2 Z', VIOLET, 7)
    d.form(box(-30, -1, 60, 7, 3), AMBER, 4)
    d.form(circle(0, 5, 7), GOLD, 2)


TIERS_OF_RELICS = (
    (whetstone, mitten, windup_key, club, lid, feather, thunder_jar, fork, basket, patched_purse, compass, teapot, pliers, ring),
    (twin_bells, spectacles, turtle_shell, anvil, spyglass, quiver, weathervane, doll, pocket_knife, tuning_fork, tooth,
     climbing_boot, watch, scales, clover),
    (top, castle, horn, kite, crown, egg, candle))


def draw():
    for tier, relics in enumerate(TIERS_OF_RELICS, 1):
        for number, paint in enumerate(relics, 1):
            save(f'adventure_item/{100 * tier + number}', paint)
    save('maze_events/casket', casket)
