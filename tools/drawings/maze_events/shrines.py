"""The gifts of the shrines, each in one of Burble's bubbles, by their ids in the table."""
from .icon import *


def second_wind(d):
    for side in (-1, 1):
        d.form(f'M{side * 8} 2 Q{side * 16} -20 {side * 36} -18 Q{side * 38} -8 {side * 30} -4 Q{side * 33} 6 {side * 22} 7 Q{side * 20} 16 {side * 8} 12 Z', WHITE, 0)
    heart(d, 0, 8, .7)
    d.limb(oval(0, -24, 12, 4), GOLD, 3, 2.2)


def keen_edge(d):
    sword(d, size=1.1, turn=40)
    sparkles(d, (-12, -18, 10))


def lucky_star(d):
    d.form(star(0, 2, 33, .55), AMBER, 7)
    eyes(d, -1, 0, 7)
    d.line('M-5 8 q4 4 8 0')


def light_step(d):
    boot(d, LEAF, 6, 2, .9)
    d.form('M-8 0 Q-16 -22 -36 -20 Q-36 -10 -29 -7 Q-30 6 -8 6 Z', WHITE, 0)


def short_wait(d):
    d.form('M-16 -23 H16 Q16 -7 4 0 Q16 7 16 23 H-16 Q-16 7 -4 0 Q-16 -7 -16 -23 Z', WHITE, 0,
           inner=lambda: d.flat('M-20 -8 H20 L0 2 Z M-1.5 0 h3 v16 h-3 Z M-22 24 Q0 -2 22 24 Z', AMBER))
    for y in (-31, 22):
        d.form(box(-22, y, 44, 9, 4), WOOD)


def warm_bath(d):
    cloud(d, 0, -4, .9, WHITE)
    d.form('M-29 2 H29 L24 28 H-24 Z', LIGHT_WOOD, 7, inner=lambda: d.line('M-30 15 H30', IRON, 5))
    d.form(circle(-20, -27, 4) + circle(22, -26, 5), WHITE, 0, 2.5)


def sweet_water(d):
    drop(d, 0, 0, 1.05, ROSE)
    d.line('M2 1 V17 M-6 9 H10', WHITE, 5)


def busy_blades(d):
    for side in (-1, 1):
        sword(d, 0, -2, 1.05, side * 40, tip=-26)


def thick_boards(d):
    shield(d, LIGHT_WOOD, lambda: d.line('M-11 -30 V30 M11 -30 V30', WOOD, 2.5))
    d.form(circle(0, -2, 8), STEEL, 3)


def tight_string(d):
    with d.at(turn=-40):
        d.line('M-8 -29 V29', INK, 4.5)
        bow(d)
        arrow(d, 3, 0, 1, 90)


def bright_spark(d):
    wand(d, size=1.1)
    sparkles(d, (-22, -10, 8), (22, 14, 7))


def everything(d):
    arrow(d, -12, 0, 1, -30)
    wand(d, 13, 2, .9, 32)
    sword(d)


def hot_head(d):
    flame(d, 0, 30, 2.1)
    eyes(d, 0, 12, 8, r=2.8)
    d.line('M-14 3 l9 4 M14 3 l-9 4')


def snail(d):
    d.limb('M22 -6 L19 -18 M26 -6 L31 -17', GOLD, 2, 2.2)
    d.form('M-33 24 Q-10 12 14 10 Q12 -8 24 -8 Q35 -6 32 10 Q30 24 16 24 Z', GOLD)
    d.form(circle(-8, -1, 21), CORAL, 6)
    d.line('M-8 -1 q6 0 5 6 q-4 7 -12 2 q-8 -10 2 -17 q14 -6 20 8', INK, 2.5)
    d.flat(circle(25, 1, 2), INK)


def needle_point(d):
    d.form(star(10, -10, 26, .5, 8), CORAL, 0)
    sword(d, -5, 5, 1, 45, tip=-28)


def brick_wall(d):
    d.form('M-29 26 V-24 h14 v9 h8 v-9 h14 v9 h8 v-9 h14 V26 Z', '#d9795e', 7,
           inner=lambda: d.line('M-30 -2 H30 M-30 12 H30 M0 -15 V-2 M-14 -2 V12 M14 -2 V12 M0 12 V26', CREAM, 2.5))


def far_mark(d):
    for r, fill in ((27, CORAL), (18, CREAM), (9, CORAL)):
        d.form(circle(-3, 3, r), fill, 0)
    arrow(d, 12, -12, .75, 225)


def forked_lightning(d):
    bolt(d, -13, 16, .95)
    bolt(d, 13, 16, .95)
    cloud(d, 0, -9, 1.05, ROCK)


def good_fit(d):
    d.form('M2 -20 H30 V20 H2 V6 Q12 10 12 0 Q12 -10 2 -6 Z', TEAL)
    d.form('M-30 -20 H-20 Q-24 -31 -14 -31 Q-4 -31 -8 -20 H2 V-6 Q12 -10 12 0 Q12 10 2 6 V20 H-30 Z', AMBER, 0)
    sparkles(d, (4, 25, 9))


def rainbow(d):
    d.line('M-21 14 V6 a21 21 0 0 1 42 0 V14', INK, 25)
    for r, fill in ((27.5, CORAL), (21, GOLD), (14.5, TEAL)):
        d.line(f'M{-r} 14 V6 a{r} {r} 0 0 1 {2 * r} 0 V14', fill, 6.6)
    for x in (-20, 20):
        cloud(d, x, 20, .55, WHITE)


def no_looking_back(d):
    heart(d, 0, 2, 1, '#8a3d62')
    sword(d, 0, -2, 1.1, 205)


def encore(d):
    d.limb('M-8 18 V-18 L22 -26 V10 M-8 -10 L22 -18', AMBER, 4)
    d.form(oval(-16, 19, 11, 9) + oval(14, 11, 11, 9), AMBER, 0)
    sparkles(d, (-24, -14, 8))


def stubborn(d):
    shield(d, WATER, lambda: d.line('M12 -26 l-6 9 l7 4', INK, 2.5))
    heart(d, -1, 2, .48)


GIFTS = {
    1: second_wind,
    101: keen_edge, 102: heart, 103: lucky_star, 104: light_step, 105: short_wait, 106: warm_bath, 107: sweet_water, 108: drumstick,
    201: busy_blades, 202: thick_boards, 203: tight_string, 204: bright_spark, 205: everything, 206: hot_head, 207: snail,
    301: needle_point, 302: brick_wall, 303: far_mark, 304: forked_lightning, 305: good_fit,
    401: rainbow, 402: no_looking_back, 403: encore, 404: stubborn,
}


def in_bubble(paint):
    def whole(d):
        d.form(circle(0, 0, 33), '#c9f7f1', 4, 2.2)
        with d.at(size=.72):
            paint(d)
        d.line('M-27 -9 A28.5 28.5 0 0 1 -14 -25', WHITE, 3)
    return whole


def draw():
    for index, paint in GIFTS.items():
        save(f'shrine/{index}', in_bubble(paint))
