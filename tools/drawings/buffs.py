"""Buff icons. They are shown about 28 units wide, so each is one bold sign on a plate: buffs are round, debuffs
are a shield pointing down, and an arrow says which way a stat moves."""
from brushes import *
from finds import BOLT, FLAME, SHIELD, SWORD, placed

DEBUFF_PLATE = 'M-19 -27 L19 -27 Q27 -27 27 -19 L27 6 Q27 13 21 17 L5 28 Q0 31 -5 28 L-21 17 Q-27 13 -27 6 L-27 -19 Q-27 -27 -19 -27 Z'
DROP = 'M0 -14 Q10 0 10 5 A10 9 0 0 1 -10 5 Q-10 0 0 -14 Z'
HEART = 'M0 12 Q-13 3 -13 -4 A6.8 6.8 0 0 1 0 -6 A6.8 6.8 0 0 1 13 -4 Q13 3 0 12 Z'
SKULL = 'M-12 -2 A12 11 0 0 1 12 -2 Q12 4 7 6 L7 12 L-7 12 L-7 6 Q-12 4 -12 -2 Z'
HOURGLASS = 'M-9 -13 L9 -13 L9 -8 L2.5 0 L9 8 L9 13 L-9 13 L-9 8 L-2.5 0 L-9 -8 Z'
SHOUT = 'M-4.5 -14 L4.5 -14 L3 4 L-3 4 Z ' + circle(0, 10, 3.8)
FEATHER = 'M12 -14 Q13 6 -6 9 L-10 14 L-13 12 L-9 6 Q-10 -11 12 -14 Z'
WINE, DUSK = '#a8364f', '#5a4a9c'


def arrow(d, is_up):
    with d.group(f'translate(19 {15 if is_up else 16}) scale(1 {1 if is_up else -1})'):
        d.form('M0 -13 L12 1 L5 1 L5 11 L-5 11 L-5 1 L-12 1 Z', MINT if is_up else AMBER, shade=0, ink=3.5)


def crosshair(d, fill):
    d.line(circle(-1, -2, 12), WHITE, 4.5)
    d.line('M-1 -20 L-1 -11 M-1 7 L-1 16 M-19 -2 L-10 -2 M8 -2 L17 -2', WHITE, 4.5)
    d.flat(circle(-1, -2, 3.5), WHITE)


def crosshair_stack(d, fill):
    crosshair(d, fill)
    d.limb('M19 9 L19 23 M12 16 L26 16', AMBER, 5, 3)


def skull_face(d, fill):
    d.flat(circle(-8, -4, 4.4) + circle(6, -4, 4.4), darker(darker(fill)))
    d.line('M-4.5 10 L-4.5 16 M2.5 10 L2.5 16', darker(fill), 2.4)


def feather_rib(d, fill):
    d.line('M9 -13 L-9 8', fill, 2.6)


def icon(name, fill, sign, is_debuff, rises=None, detail=None):
    d = drawing(68, 68, center=True)
    d.form(DEBUFF_PLATE if is_debuff else circle(0, 0, 28), fill, shade=7)
    if sign:
        placed(sign, d, -1 if rises is None else -4, -2 if is_debuff or rises else 0, 1.45)
    if detail:
        detail(d, fill)
    if rises is not None:
        arrow(d, rises)
    d.save(f'common/buff_{name}')


def draw():
    icon('taunt', '#f0a83c', SHOUT, False)
    icon('atk_up', TEAL, SWORD, False, rises=True)
    icon('def_up', WATER, SHIELD, False, rises=True)
    icon('dodge_up', LEAF, FEATHER, False, rises=True, detail=feather_rib)
    icon('haste', SKY, BOLT, False, rises=True)
    icon('atk_down', CORAL, SWORD, True, rises=False)
    icon('def_down', CORAL, SHIELD, True, rises=False)
    icon('heal_down', WINE, HEART, True, rises=False)
    icon('slow', DUSK, HOURGLASS, True, rises=False)
    icon('exposed', VIOLET, None, True, detail=crosshair)
    icon('exposed_stack', VIOLET, None, True, detail=crosshair_stack)
    icon('poison', '#6a9a3a', SKULL, True, detail=skull_face)
    icon('bleed', WINE, DROP, True)
    icon('burn', '#ee7d30', FLAME, True)
