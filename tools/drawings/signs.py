"""Icons that stand beside a number or a name: stats, roles, factions and speech."""
import re

from brushes import *
from equipment import CELL, TYPES, axe, blade, bow, grip, guard, jewel, look, potion, staff, sword, wand
from finds import ARROWS, BOLT, SHIELD, SOLDIER, SWORD, TARGET, placed
from goods import coin, good, heart, medal, scroll, shiny_star


def plate(d, fill, sign, size=1.35):
    """A round plate for a white icon."""
    d.form(circle(0, 0, 28), fill, shade=7)
    placed(sign, d, -1, 0, size)
    d.glint(-15, -17, 6, 3.2, -42, .6)


def sword_s(k):
    """Broader than the item, so that its icon differs from the long sword's."""
    d = drawing(CELL, 2 * CELL, center=True)
    grip(d, k, 26, 50, 9)
    jewel(d, k, 0, 52, 11)
    blade(d, k, -62, 26, 19)
    guard(d, k, 26, 32)
    return d


def equipment_type(make):
    """A slanted item, with the same line width as the other icons."""
    def paint(d):
        if make is bow:  # upright and drawn, or it reads as a pickaxe
            d.line('M-9 -29 L-9 29', INK, 3)
            d.line('M-9 -29 Q30 0 -9 29', INK, 12)
            d.line('M-9 -29 Q30 0 -9 29', WOOD, 6)
            d.line('M-22 0 H16', INK, 4.5)
            d.form('M28 0 L14 -8 L14 8 Z', WHITE, shade=0, ink=3)
            d.form('M-28 -7 L-16 0 L-28 7 L-22 0 Z', CORAL, shade=0, ink=3)
            return
        thing = make(look(1, 0, 0))
        span = {sword: 172, staff: 180, sword_s: 121, wand: 124, bow: 250, axe: 160, potion: 66}.get(make, 148)
        size, turn = 70 / span, 45 if make in (sword, staff, sword_s, wand) else -45 if make is bow else 0
        with d.group(f'rotate({turn}) scale({n(size)})'):
            for line in thing.lines:
                line = re.sub(r'stroke-width="([\d.]+)"', lambda m: f'stroke-width="{n(float(m[1]) * max(1, .75 / size))}"', line)
                d.lines.append(line.replace('id="c', 'id="t').replace('url(#c', 'url(#t'))
    return paint


def bubble(sign):
    def paint(d):
        d.form('M-30 -6 Q-30 -28 0 -28 Q30 -28 30 -6 Q30 16 4 16 L-8 30 L-9 16 Q-30 14 -30 -6 Z', WHITE, shade=6)
        sign(d)
    return paint


def dots(d):
    for x in (-14, 0, 14):
        d.flat(circle(x, -6, 4.6), INK)


def grade(number):
    """Stone, leaf, water and violet with one to four points."""
    def paint(d):
        d.form(corners((0, -30), (26, 0), (0, 30), (-26, 0)), TIERS[number], shade=8)
        d.line(corners((-1, -19), (15.5, 0), (-1, 19), (-17.5, 0)), mixed(TIERS[number], WHITE, .55), 3)
        for i in range(number + 1):
            a = math.tau * i / (number + 1)
            r = 0 if number == 0 else 6
            d.flat(circle(-1 + r * math.sin(a), -r * math.cos(a), 3.4), WHITE)
    return paint


def wheel(d):
    for i in range(8):
        a, b = math.tau * i / 8, math.tau * (i + 1) / 8
        d.flat(f'M0 0 L{n(27 * math.sin(a))} {n(-27 * math.cos(a))} A27 27 0 0 1 {n(27 * math.sin(b))} {n(-27 * math.cos(b))} Z',
               (CORAL, AMBER, TEAL, VIOLET)[i % 4])
    d.line(circle(0, 0, 27), INK, 4)
    d.form(circle(0, 0, 7), PAPER, shade=2, ink=3.5)
    d.form('M-8 -34 L8 -34 L0 -20 Z', PAPER, shade=0, ink=3.5)


def banner(fill, sign):
    def paint(d):
        d.form('M-23 -30 L23 -30 L23 28 L0 18 L-23 28 Z', fill, shade=7)
        placed(sign, d, -1, -7, 1.15)
    return paint


SUN = ' '.join(corners((12 * math.sin(a - .3), -12 * math.cos(a - .3)), (21 * math.sin(a), -21 * math.cos(a)), (12 * math.sin(a + .3), -12 * math.cos(a + .3)))
               for a in (math.tau * i / 8 for i in range(8))) + ' ' + circle(0, 0, 10)
MOON = 'M7 -16 A17 17 0 1 0 16 8 A14 14 0 0 1 7 -16 Z'
SCALES = 'M-2 -14 L2 -14 L2 12 L8 14 L-8 14 L-2 12 Z M-16 -8 L16 -8 L16 -11 L-16 -11 Z M-20 2 Q-14 9 -8 2 L-14 -8 Z M8 2 Q14 9 20 2 L14 -8 Z'
FAST = 'M-14 -11 L-1 0 L-14 11 Z M1 -11 L14 0 L1 11 Z'
CLOVER = circle(-6, -6, 6.5) + circle(6, -6, 6.5) + circle(-6, 6, 6.5) + circle(6, 6, 6.5) + ' M-1.5 4 L1.5 4 L4 17 L0 17 Z'
BOW = ('M-6 -16 Q14 -10 14 0 Q14 10 -6 16 L-7 12 Q8 7 8 0 Q8 -7 -7 -12 Z M-7 -14 L-5 -14 L-5 14 L-7 14 Z '
       'M-16 -1.6 L15 -1.6 L14 -5 L21 0 L14 5 L15 1.6 L-16 1.6 Z')
HEART = 'M0 14 Q-16 3 -15 -6 Q-13 -13 -7 -13 Q-2 -12 0 -7 Q2 -12 7 -13 Q13 -13 15 -6 Q16 3 0 14 Z'
BURST = star(0, 0, 17, .5, 8)

SIGNS = {
    'stat_icon_atk': lambda d: plate(d, CORAL, SWORD),
    'stat_icon_def': lambda d: plate(d, '#4f8fe0', SHIELD),
    'stat_icon_hp': lambda d: plate(d, '#e8507a', HEART),
    'stat_icon_critical_ratio': lambda d: plate(d, '#f08a3c', BURST, 1.15),
    'stat_icon_critical_prob': lambda d: plate(d, '#a06be0', star(0, 0, 16, .5)),
    'stat_icon_luck': lambda d: plate(d, '#4fa86a', CLOVER, 1.2),
    'icon_ability': lambda d: plate(d, TEAL, ARROWS, 1.2),
    'icon_buff_attack': lambda d: plate(d, '#d0483c', SWORD),
    'icon_buff_gold': lambda d: plate(d, '#d0902c', circle(0, 0, 13) + ' M-4 -4 v8 h8 v-8 Z', 1.1),
    'icon_buff_speed': lambda d: plate(d, '#3f7fd0', FAST, 1.2),
    'icon_sword': lambda d: plate(d, '#8d7fb5', SWORD),
    'icon_bow': lambda d: plate(d, '#6fae8e', BOW, 1.15),
    'icon_wand': lambda d: plate(d, '#b06be0', star(4, -5, 10, .5) + ' M-3 1 L1 5 L-11 16 L-14 13 Z', 1.2),
    'type_order': lambda d: plate(d, '#d97a1c', SUN, 1.05),
    'type_neutral': lambda d: plate(d, '#4a917a', SCALES, 1.05),
    'type_chaos': lambda d: plate(d, '#5a4a9c', MOON, 1.15),
    'bubble_ellipsis': bubble(dots),
    'bubble_question': bubble(lambda d: (d.line('M-7 -14 Q-6 -21 1 -21 Q8 -21 8 -14 Q8 -9 1 -6 L1 -4', TEAL, 6), d.flat(circle(1, 6, 4), TEAL))),
    'bubble_exclamation': bubble(lambda d: (d.line('M0 -21 L0 -6', CORAL, 7), d.flat(circle(0, 6, 4.4), CORAL))),
    'luckywheel1': wheel,
    'medal1': medal,
    'icon_story': scroll,
    'icon_rewards': lambda d: (d.form(box(-25, -8, 50, 36, 5), CORAL, shade=8), d.form(box(-29, -18, 58, 14, 4), '#f08a78', shade=8),
                               d.form(box(-6, -18, 12, 46, 1), AMBER, shade=3, ink=3.5),
                               d.form('M0 -18 Q-26 -16 -20 -29 Q-12 -37 0 -18 Q12 -37 20 -29 Q26 -16 0 -18 Z', AMBER, shade=0)),
    'icon_guild_rank': lambda d: [d.form(box(x, y, 18, 28 - y, 3), fill, shade=5) for x, y, fill in ((-28, 4, STEEL), (10, 12, '#d99a6a'), (-9, -14, AMBER))] and d.flat(star(-1, 0, 6, .5), WHITE),
    'pick_category_ally': banner('#5fb878', SOLDIER),
    'pick_category_atk': banner(CORAL, SWORD),
    'pick_category_def': banner('#6d7fc0', SHIELD),
    'event': banner('#b06be0', star(0, 0, 15, .5)),
    **{f'ally_grade_{i}': grade(i) for i in range(4)},
    **{'equipment_type_' + make.__name__: equipment_type(make) for make in TYPES},
    'equipment_type_sword_s': equipment_type(sword_s),
}


def draw():
    for name, paint in SIGNS.items():
        with good(name) as d:
            paint(d)
