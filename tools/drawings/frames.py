"""Skill frames, slots and awakening stars."""
from brushes import *
from goods import good, shiny_star
from signs import plate

CARDS = 'M-13 -9 L-3 -14 L-3 12 L-7 14 Z M0 -14 L13 -14 L13 14 L0 14 Z'
SHIRT = 'M-7 -14 Q0 -8 7 -14 L16 -8 L12 0 L8 -2 L8 14 L-8 14 L-8 -2 L-12 0 L-16 -8 Z'


def square(r):
    return box(-r, -r, 2 * r, 2 * r, .42 * r)


def round_one(r):
    return circle(0, 0, r)


def skill(kind, shape):
    """A skill's frame: square for an active skill, round for a passive one."""
    def one(name):
        return drawing(96, 96, center=True), f'common/skill_{name}'
    d, name = one('bg_' + kind)
    d.flat(shape(44), NIGHT)
    d.flat(shape(38), mixed(NIGHT, WHITE, .1))
    d.save(name)
    d, name = one('mask_' + kind)
    d.flat(shape(42), WHITE)
    d.save(name)
    for tier, fill in zip(('normal', 'rare', 'unique', 'legendary'), TIERS):
        d, name = one(f'frame_{kind}_{tier}')
        d.line(shape(41), INK, 13)
        d.line(shape(41), fill, 6)
        d.save(name)


def slot(name, fill, edge=None):
    """A stretchable cell."""
    d = drawing(72, 72, center=True)
    d.form(box(-34, -34, 68, 68, 15), fill, shade=6)
    if edge:
        d.line(box(-27, -27, 54, 54, 9), edge, 3.5)
    d.save('common/' + name, border='20 20 20 20')


def constellation(number):
    """An eighth of a star. The eight pictures stacked make a whole one."""
    d = drawing(120, 120, center=True)
    with d.group(f'rotate({45 * number})'):
        d.form('M0 0 L-12 -26 L0 -54 L12 -26 Z', mixed(AMBER, WHITE, .12 + .3 * (number % 2)), shade=5)
    d.save(f'common/star-piece0{number + 1}')


def draw():
    for name, fill, sign in (('roguelike_1', AMBER, star(0, 0, 16, .5, 8)), ('roguelike_2', VIOLET, CARDS), ('icon_Luna_small01', TEAL, SHIRT)):
        with good(name) as d:
            plate(d, fill, sign, 1.15)
    skill('active', square)
    skill('passive', round_one)
    for i, fill in enumerate((AMBER, CORAL, VIOLET, WATER, MINT)):
        with good(f'star0{i + 1}') as d:
            shiny_star(d, fill=fill)
    for i, fill in enumerate(TIERS):
        slot(f'bag_slot_slot_normal_{i + 1}', fill)
        slot(f'bag_slot_slot_max_{i + 1}', fill, AMBER)
        slot(f'ally_class_grade0{i + 1}', mixed(fill, NIGHT, .35), fill)
    for i in range(3):
        slot(f'slot_research_tier_{i + 1}', mixed(TIERS[i + 1], PAPER, .55), TIERS[i + 1])
    for i in range(8):
        constellation(i)
