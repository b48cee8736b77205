"""Backpack items. Each is drawn upright to fit the cells that it occupies.

Two generations, four tiers and three merge levels share their brushes: the tier decides metal and shape, the
generation the material of everything else, the level the ornaments."""
import dataclasses

from brushes import *
from goods import potion as bottle

CELL = 84


@dataclasses.dataclass
class look:
    tier: int
    generation: int
    level: int

    @property
    def metal(self):
        return ('#d3d6d2', '#dde9e4', '#cfe3f7', '#e6d8f8')[self.tier]

    @property
    def metal_shade(self):
        return ('#9a9fa6', '#8fb3ab', '#84a8da', '#a98bd8')[self.tier]

    @property
    def trim(self):
        return ('#b08a55', AMBER, AMBER, '#ffd257')[self.tier] if self.generation == 0 else ('#8b95a8', '#c6d1df', '#dbe5f0', '#f4f7ff')[self.tier]

    @property
    def wood(self):
        return WOOD if self.generation == 0 else '#55506f'

    @property
    def cloth(self):
        return (('#a4533f', '#4d9a68', '#3f78c8', '#8d4fc4') if self.generation == 0 else ('#6d6a78', '#2f8a83', '#2f4f9e', '#b03a6e'))[self.tier]

    @property
    def jewel(self):
        return ('#e8604c', '#7fe08f', '#6fd0ff', '#e29bff')[self.tier]


def blade(d, k, tip, end, half):
    """A blade with a ridge, shaded on the right. Higher tiers widen towards the point."""
    swell = (0, .12, .05, .3)[k.tier] * half
    waist = (0, 0, .12, .22)[k.tier] * half
    shoulder = tip + half * 1.7
    middle = (shoulder + end) / 2
    outline = (f'M{n(-half + waist)} {n(end)} Q{n(-half + waist * .5)} {n(middle)} {n(-half - swell)} {n(shoulder)} L0 {n(tip)} '
               f'L{n(half + swell)} {n(shoulder)} Q{n(half - waist * .5)} {n(middle)} {n(half - waist)} {n(end)} Z')

    def faces():
        d.flat(box(0, tip, 2 * half, end - tip), k.metal_shade)
        if k.tier >= 2:
            d.flat(box(-2.5, shoulder + 6, 5, (end - shoulder) * .62, 2.5), k.jewel)
        if k.level >= 1:
            d.line(f'M{n(-half + 4.5)} {n(shoulder + 6)} L{n(-half + 4.5 + waist)} {n(end - 16)}', WHITE, 3, .85)
    d.form(outline, k.metal, shade=0, inner=faces)


def jewel(d, k, x, y, r):
    d.form(circle(x, y, r), k.jewel, shade=r * .4, ink=3.5)
    d.glint(x - r * .35, y - r * .4, r * .28, r * .2, -40, .9)


def guard(d, k, y, half):
    """Plain, bent up, winged, horned."""
    if k.tier == 0:
        d.form(box(-half, y - 7, 2 * half, 14, 7), k.trim, shade=8)
    else:
        rise = (0, 9, 13, 19)[k.tier]
        d.form(f'M{n(-half)} {n(y - rise)} Q{n(-half + 3)} {n(y - 6)} 0 {n(y - 7)} Q{n(half - 3)} {n(y - 6)} {n(half)} {n(y - rise)} '
               f'Q{n(half + 5)} {n(y + 5)} 0 {n(y + 8)} Q{n(-half - 5)} {n(y + 5)} {n(-half)} {n(y - rise)} Z', k.trim, shade=8)
    if k.tier >= 1 or k.level >= 1:
        jewel(d, k, 0, y, 6.5)


def grip(d, k, top, end, half=7):
    def bands():
        for y in range(int(top) + 6, int(end) - 2, 9):
            d.line(f'M{n(-half)} {y + 4} L{n(half)} {y - 1}', darker(darker(k.wood)), 3)
    d.form(box(-half, top, 2 * half, end - top, 4), k.wood, shade=4, inner=bands)


def wrap(d, fill, *heights):
    for y in heights:
        d.line(f'M-9 {y + 4} L9 {y - 4}', fill, 6)


def sword(k):
    d = drawing(CELL, 3 * CELL, center=True)
    grip(d, k, 58, 98)
    jewel(d, k, 0, 102, 9.5 + k.level)
    blade(d, k, -114, 56, 14 + k.level)
    guard(d, k, 56, 29 + k.level)
    return d


def sword_s(k):
    d = drawing(CELL, 2 * CELL, center=True)
    grip(d, k, 34, 62)
    jewel(d, k, 0, 64, 8 + k.level)
    blade(d, k, -74, 32, 13 + k.level)
    guard(d, k, 32, 25 + k.level)
    return d


def is_slim(k):
    """The second generation's best axe and bow fill a single column."""
    return k.generation == 1 and k.tier == 3


def slim_axe(k):
    d = drawing(CELL, 2 * CELL, center=True)
    with d.group('translate(-14 0)'):
        d.form(box(-6, -68, 12, 138, 5), k.wood, shade=4, inner=lambda: wrap(d, k.cloth, 34, 44))
        reach = 34 + 2 * k.level

        def bit():
            d.line(f'M{reach + 1} -68 Q{reach + 15} -32 {reach + 1} 4', WHITE, 10, .8)
            d.line('M16 -39 Q25 -32 16 -25', k.jewel, 4.5)
        d.form(f'M2 -48 Q16 -48 {reach} -72 Q{reach + 16} -32 {reach} 8 Q18 -14 2 -16 Z', k.metal, shade=0, fall=8, inner=bit)
        d.form('M-4 -44 Q-14 -40 -20 -32 Q-14 -24 -4 -20 Z', k.metal_shade, shade=0)
        d.form(box(-10, -52, 20, 40, 6), k.trim, shade=5)
        jewel(d, k, 0, -32, 6)
        if k.level >= 1:
            jewel(d, k, 0, 68, 6 + k.level)
        else:
            d.form(circle(0, 70, 6.5), k.trim, shade=3, ink=3.5)
    return d


def axe(k):
    if is_slim(k):
        return slim_axe(k)
    d = drawing(2 * CELL, 2 * CELL, center=True)
    with d.group('translate(-42 0)'):
        d.form(box(-7, -66, 14, 138, 6), k.wood, shade=4, inner=lambda: wrap(d, k.cloth, 40, 50))
        reach = 62 + 4 * k.level
        edge = (f'M2 -44 Q22 -44 {reach} -70 Q{reach + 18} -26 {reach} 20 Q26 -6 2 -8 Z', )[0]

        def bit():
            d.line(f'M{reach + 1} -66 Q{reach + 17} -26 {reach + 1} 16', WHITE, 12, .8)
            if k.tier >= 2:
                d.line('M20 -34 Q32 -26 20 -17', k.jewel, 5)
        d.form(edge, k.metal, shade=0, fall=10, inner=bit)
        if k.tier >= 1:
            d.form('M-4 -40 Q-16 -36 -24 -26 Q-16 -16 -4 -12 Z', k.metal_shade, shade=0)
        d.form(box(-12, -48, 24, 44, 6), k.trim, shade=6)
        jewel(d, k, 0, -26, 7)
        d.form(circle(0, 72, 7), k.trim, shade=3, ink=3.5)
    return d


def shaft(d, k, tail, tip):
    """An arrow along the x axis, pointing right."""
    d.limb(f'M{tail + 10} 0 H{tip - 14}', mixed(WOOD, WHITE, .35), 5, 3.5)
    d.form(f'M{tail + 26} 0 L{tail + 16} -12 H{tail} L{tail + 8} 0 L{tail} 12 H{tail + 16} Z', k.cloth, shade=0, fall=7, ink=3.5)
    half = 10 + k.level
    d.form(f'M{tip - 22} {-half} L{tip} 0 L{tip - 22} {half} L{tip - 17} 0 Z', k.metal, shade=0, fall=6, ink=3.5)


def bow_limbs(d, k, string, belly):
    """Upright over three cells, from the string's x to the belly's."""
    def x(part):
        return n(string + (belly - string) * part)
    if k.tier >= 2:
        arc = (f'M{x(0)} -108 Q{x(.1)} -88 {x(.55)} -72 Q{x(1.25)} -42 {x(.85)} 0 '
               f'Q{x(1.25)} 42 {x(.55)} 72 Q{x(.1)} 88 {x(0)} 108')
    else:
        arc = f'M{x(0)} -108 Q{x(1)} -70 {x(1)} 0 Q{x(1)} 70 {x(0)} 108'
    d.line(f'M{string} -106 V106', INK, 7)
    d.line(f'M{string} -106 V106', WHITE, 3)
    d.limb(arc, k.wood, 10 + k.level)
    with d.group('translate(-2 0)'):
        d.line(arc, mixed(k.wood, WHITE, .25), 3, .8)
    for side in (-1, 1):
        d.form(circle(string, side * 108, 7 + k.level), k.jewel if k.level == 2 else k.trim, shade=3, ink=3.5)
        if k.tier >= 1 or k.level >= 1:
            jewel(d, k, float(x(.86 if k.tier >= 2 else .8)), side * 52, 5.5 + k.level)
    grip_x = float(x(.88 if k.tier >= 2 else 1))
    d.form(box(grip_x - 9, -15, 18, 30, 7), k.cloth, shade=5)


def bow(k):
    """Limbs in the right column, the arrow through the middle row, pointing right."""
    if is_slim(k):
        d = drawing(CELL, 3 * CELL, center=True)
        bow_limbs(d, k, -22, 18)
        return d
    d = drawing(2 * CELL, 3 * CELL, center=True)
    bow_limbs(d, k, 15, 50)
    shaft(d, k, -70, 79)
    return d


def arrow(k):
    """A bow's projectile, pointing up."""
    d = drawing(32, 112, center=True)
    with d.group('rotate(-90)'):
        shaft(d, k, -52, 52)
    return d


def wand(k):
    d = drawing(CELL, 2 * CELL, center=True)
    d.form('M-6 -30 L-5 70 Q0 75 5 70 L6 -30 Z', k.wood, shade=4, inner=lambda: wrap(d, k.trim, 36, 46))
    with d.group('translate(0 -42)'):
        if k.tier >= 1:
            d.form('M-20 8 Q-30 -10 -18 -24 Q-16 -6 0 2 Q16 -6 18 -24 Q30 -10 20 8 Q0 24 -20 8 Z', k.trim, shade=6)
        d.form(star(0, -6, 22 + k.level, .55), k.jewel, shade=5)
        d.glint(-7, -11, 4, 2.4, -40)
    return d


def staff(k):
    d = drawing(CELL, 3 * CELL, center=True)
    d.form('M-7 -64 L-5.5 110 Q0 115 5.5 110 L7 -64 Z', k.wood, shade=4, inner=lambda: wrap(d, k.cloth, 0, 11, 22))
    if k.tier >= 2:
        d.form('M-8 -58 Q-36 -68 -30 -106 Q-20 -84 0 -76 Q20 -84 30 -106 Q36 -68 8 -58 Z', k.trim, shade=8)
    else:
        d.limb('M0 -56 Q-30 -60 -25 -88 M0 -56 Q30 -60 25 -88', k.wood, 6)
    d.form(circle(0, -86, 20 + k.level), k.jewel, shade=6)
    d.glint(-7, -93, 5.5, 3.6, -40, .9)
    d.form(box(-11, -60, 22, 11, 5), k.trim, shade=5, ink=3.5)
    return d


def shield(k):
    d = drawing(2 * CELL, 2 * CELL, center=True)
    top = 'M0 -68 Q26 -54 56 -58' if k.tier % 2 else 'M0 -66 Q32 -64 56 -52'
    outline = f'{top} L56 2 Q50 46 0 70 Q-50 46 -56 2 L-56 {-58 if k.tier % 2 else -52} ' + ('Q-26 -54 0 -68 Z' if k.tier % 2 else 'Q-32 -64 0 -66 Z')
    d.form(outline, k.trim if k.tier else k.wood, shade=9)
    with d.group('translate(0 .5) scale(.79)'):
        def field():
            d.flat(box(0, -80, 80, 160), darker(k.cloth))
            if k.tier == 0:
                d.line('M-28 -80 L-28 80 M28 -80 L28 80', darker(darker(k.cloth)), 4)
            else:
                d.line('M0 -80 L0 80 M-70 -6 L70 -6', k.trim, 14)
        d.form(outline, k.cloth, shade=0, ink=4.5, inner=field)
    if k.level >= 1:
        for x, y in ((-46, -44), (46, -44), (0, 58)):
            d.form(circle(x, y, 5), k.metal, shade=2, ink=3)
    d.form(circle(0, -5, 16), k.metal, shade=5)
    if k.tier >= 2:
        jewel(d, k, 0, -5, 8.5)
    d.glint(-39, -30, 3.6, 11, 6, .55)
    return d


def armor(k):
    d = drawing(2 * CELL, 2 * CELL, center=True)
    outline = 'M-24 -62 Q0 -44 24 -62 L44 -54 Q40 -22 46 -2 L42 50 L-42 50 L-46 -2 Q-40 -22 -44 -54 Z'

    def chest():
        d.flat('M0 -50 L60 -60 L60 80 L0 80 Z', k.metal_shade if k.tier else darker('#b0764b'))
        d.line('M-46 6 Q0 26 46 6', INK, 4)
        d.line('M-46 30 Q0 50 46 30', INK, 4)
        d.line('M0 -50 L0 12', INK, 3.5)
    d.form(outline, k.metal if k.tier else '#b0764b', shade=0, inner=chest)
    for side in (-1, 1):
        with d.group(f'translate({side * 45} -44) scale({side} 1)'):
            d.form('M-16 -16 Q14 -26 24 8 Q22 22 8 20 Q-8 18 -16 6 Z', k.trim, shade=7 if side > 0 else 0)
    d.form(box(-43, 44, 86, 15, 6), k.wood, shade=8)
    d.form(box(-11, 41, 22, 21, 5), k.trim, shade=5)
    if k.tier >= 1 or k.level >= 1:
        jewel(d, k, 0, -18, 9 + k.level)
    d.glint(-27, -30, 4, 10, 8, .6)
    return d


def potion(k):
    d = drawing(CELL, CELL, center=True)
    liquid = (CORAL, '#55c06f', '#4fa4ee', '#c06bf0')[k.tier]
    bottle(d, liquid, 1.04 + .05 * k.level, WOOD if k.generation == 0 else k.trim)
    if k.level >= 1:
        d.form(star(0, -14, 9, .55), AMBER, shade=0, ink=3)
    return d


# The item types, but for the runes.
TYPES = (
    sword_s, sword, axe, bow, wand, staff, shield, armor, potion,
)


def rune(fill, sign):
    d = drawing(CELL, CELL, center=True)
    d.form(corners((0, -32), (29, -11), (19, 28), (-19, 28), (-29, -11)), fill, shade=9)
    d.line(corners((0, -23), (20, -7.5), (13.5, 20), (-13.5, 20), (-20, -7.5)), mixed(fill, WHITE, .5), 3, .8)
    d.line(sign, INK, 5)
    return d


RUNES = {
    'force': (MINT, 'M0 -14 L0 15 M0 -2 L10 -9 M0 6 L-10 -1'),
    'speed': ('#ffe07a', 'M-8 -10 L3 0 L-8 10 M2 -10 L13 0 L2 10'),
    'gold': ('#f8b64c', 'M0 -12 L11 0 L0 12 L-11 0 Z M0 -2 L0 2'),
    'resonance': ('#ff9ec4', 'M-12 2 Q-6 -12 0 2 Q6 16 12 2 M-12 13 L-12 13 M12 -9 L12 -9'),
    'twins': ('#a9c6ff', 'M-7 -11 L-7 13 M7 -11 L7 13 M-13 -11 L13 -11 M-13 13 L13 13'),
}


def shop_marks():
    d = drawing(188, 188, center=True)
    d.flat(star(0, 0, 92, .62, 12), '#fff6e2')
    d.save('equipment/offer_burst')
    d = drawing(36, 36, center=True)
    d.line('M-6 -1 v-6 q1 -9 11 -6', '#8a6642', 4)
    d.flat(box(-11, -2, 22, 15, 4), '#8a6642')
    d.save('equipment/offer_unlocked')


def slash():
    d = drawing(280, 100, center=True)
    d.flat('M-134 42 Q0 -122 134 42 Q0 -42 -134 42 Z', MINT, .55)
    d.flat('M-134 42 Q0 -116 134 42 Q0 -72 -134 42 Z', WHITE)
    d.save('equipment/action_slash')


def draw():
    shop_marks()
    slash()
    for make in TYPES:
        for generation in range(2):
            for tier in range(4):
                for level in range(3):
                    make(look(tier, generation, level)).save(f'equipment/{make.__name__}_{generation}_{tier}_{level}')
    for generation in range(2):
        for tier in range(4):
            for level in range(3):
                arrow(look(tier, generation, level)).save(f'equipment/arrow_{generation}_{tier}_{level}')
                potion(look(tier, generation, level)).enlarged().save(f'equipment/potion_card_{generation}_{tier}_{level}')
    for name, (fill, sign) in RUNES.items():
        rune(fill, sign).save('equipment/rune_' + name)
