"""One emblem for each soldier's skill: its icon, and what flashes beside the soldier in the cut-in. Drawn about
(0, 0), about 80 across."""
from .props import *


def _arrow(d, x, y, turn, head=STEEL, feather=CORAL, length=34):
    with d.at(x, y, turn):
        d.limb(f'M0 {length} V{12 - length}', lighter(WOOD, .4), 3, 3)
        d.detail(f'M0 {length - 16} L8 {length - 9} V{length + 3} L0 {length - 3} L-8 {length + 3} V{length - 9} Z', feather)
        d.form(f'M0 {-length - 6} L10 {16 - length} H-10 Z', head, 4, 3.5)


def _rising(d, x, y, color=LEAF):
    with d.at(x, y):
        d.detail('M0 -14 L13 0 H6 V12 H-6 V0 H-13 Z', color, 3)


def _shout(d, x, y):
    """A taunt. Not red, or it looks like the dot of a button."""
    with d.at(x, y):
        d.detail(star(0, 0, 19, .7, 8), GOLD)
        d.line('M0 -8 V1 M0 8 V8.1', INK, 5)


def moon_hex(d):
    d.form('M6 -34 A34 34 0 1 0 34 12 A27 27 0 0 1 6 -34 Z', '#e6dcf5', 0, fall=6)
    d.form(star(18, -12, 15), GOLD, 3, 3.5)
    sparkle(d, 34, -30, 8)


def cleave(d):
    for side in d.both_sides():
        with d.at(5, 2, 10):
            d.form('M0 -32 Q14 -32 26 -26 V4 Q22 26 0 34 L-4 16 L5 4 L-4 -10 Z', IRON if side < 0 else darker(IRON), 0)
    d.flat(leaf(2, -44, -2, 44, 7), WHITE)


def barrel_drum(d):
    with d.filled(symmetric('M0 -28 L20 -28 Q34 2 20 34 L0 34'), '#c08a52', 9):
        d.line('M-8 -28 V34 M8 -28 V34', darker(WOOD), 2.5)
        d.limb('M-30 -14 H30 M-30 20 H30', IRON, 4, 2.5)
    _shout(d, 22, -22)


def venom_blade(d):
    with d.at(-18, 20, 40):
        sword(d, 56, 9, VENOM, DARK_IRON)
    d.detail(droplet(26, 22, 9), VENOM, 3)


def high_arc(d):
    d.line('M-34 34 Q-34 -44 12 -22', WHITE, 5, .8)
    for r, color in ((20, PAPER), (11, CORAL)):
        d.detail(oval(16, 22, r, r * .7), color)
    _arrow(d, 12, -6, 170, length=24)


def honey(d):
    d.form(droplet(-4, 12, 24), AMBER, 7)
    d.line('M-4 0 V22 M-15 11 H7', WHITE, 7)
    bee(d, 24, -22, 1.2)


def flurry(d):
    for turn in (14, 44, 74):
        with d.at(-28, 28, turn):
            d.detail(spike(0, -10, 0, -72, 9), STEEL)
    d.form(circle(-24, 24, 13), AMBER, 4)


def stand_fast(d):
    with d.at(-4, 4):
        heater_shield(d, SKY)
        d.line('M0 -20 V17 M-11 -5 H11', PAPER, 6)
    _shout(d, 24, -22)


def twin_sparks(d):
    flame(d, -16, 34, 1.15)
    flame(d, 17, 18, 1.25, CORAL)


def iron_paw(d):
    d.form('M0 -2 Q14 -2 24 18 Q26 34 0 30 Q-26 34 -24 18 Q-14 -2 0 -2 Z', IRON, 7)
    for x, y in ((-28, -6), (-11, -22), (11, -22), (28, -6)):
        d.form(oval(x, y, 8, 11), IRON, 3, 3.5)


def smoke_step(d):
    d.mass(puffs((0, 4, 24), (-22, 14, 15), (23, 14, 15), (-12, -16, 16), (14, -14, 15)), '#77709a', 5, 5)
    for _ in d.both_sides():
        d.detail('M5 6 Q8 -8 22 -6 Q20 9 5 6 Z', EYE_YELLOW)
        d.flat(oval(13, 0, 2, 5), INK)


def rally(d):
    with d.at(0, -28, 12, 1.15):
        bell(d)
    d.line('M-30 -24 Q-38 -12 -36 0 M28 -20 Q37 -8 35 4', WHITE, 4)


def lecture(d):
    for _ in d.both_sides():
        d.form('M0 4 Q16 -6 35 0 V30 Q16 24 0 34 Z', PAPER, 0, 3.5)
        d.line('M8 11 Q18 6 28 9 M8 20 Q18 15 28 18', darker(PAPER), 2.5)
    d.limb('M-16 -24 H-4 L-16 -12 H-4 M8 -36 H24 L8 -18 H24', WHITE, 4, 2.5)


def bullseye(d):
    for r, color in ((30, PAPER), (20, CORAL), (9, PAPER)):
        d.form(circle(-4, 4, r), color, 0, 3.5)
    _arrow(d, 16, -16, 225, feather=LEAF, length=24)


def winged_blade(d):
    for _ in d.both_sides():
        for u, v in ((30, 14), (39, -2), (38, -22)):
            d.detail(leaf(4, 12, u, v, 10), WHITE)
    with d.at(0, 20):
        sword(d, 52)


def rest_in_peace(d):
    d.form(symmetric('M0 -36 L13 -36 L26 -16 L15 37 L0 37'), '#7d5a78', 8)
    d.detail(symmetric('M0 -10 Q6 -22 14 -14 Q18 -4 0 12'), VENOM)
    _shout(d, 25, 20)


def pierce(d):
    for x in (-10, 8):
        d.line(oval(x, -x, 17, 17), WHITE, 4, .8)
    _arrow(d, 0, 0, 45, BONE, LEAF, 40)
    d.detail(droplet(26, 26, 8), CORAL, 2)


def sunflower(d):
    for i in range(10):
        with d.at(0, 0, i * 36):
            d.detail(leaf(0, -10, 0, -40, 13), GOLD)
    d.form(circle(0, 0, 17), WOOD, 5)
    dots(d, AMBER, (-6, -4, 2.4), (4, -6, 2.4), (0, 5, 2.4))


def rampage(d):
    with d.at(-6, 8, 25):
        axe(d, 16, .8, '#c9b6d8', both=True)
    _rising(d, 26, 26, CORAL)


def splinter(d):
    with d.filled(oval(0, 4, 32, 30), '#e3bd84', 0):
        d.line(circle(0, 4, 21) + circle(0, 4, 10), WOOD, 3)
        d.line(oval(0, 4, 32, 30), WOOD, 11)
    d.flat('M-12 -30 H12 L3 -10 L9 0 L-2 24 L-2 2 L-8 -8 Z', INK)
    d.detail(leaf(20, -18, 38, -38, 10), LEAF)


def dawn_blade(d):
    d.form(star(0, -4, 36, .62, 10), GOLD, 0, 3.5)
    with d.at(0, 20):
        sword(d, 52, 9, WHITE)


def star_volley(d):
    for x, y, turn in ((-20, 6, -16), (20, 6, 16), (0, 0, 0)):
        _arrow(d, x, y, turn, GOLD, WHITE, 30)


def bastion(d):
    heater_shield(d, WHITE, GOLD)
    d.detail('M-11 14 V-16 H-5 V-10 H5 V-16 H11 V14 Z', GOLD)


def starfall(d):
    d.flat('M-8 20 L38 -38 L-22 2 Z', WHITE, .8)
    d.form(star(-10, 10, 26, turn=10), GOLD, 5)
    d.detail(star(26, 20, 10), WHITE)
    sparkle(d, -22, -28, 9)
