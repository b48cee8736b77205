"""The icons of the lobby's contents. The unlock popup shows them large, so they are drawn at twice an icon's size."""
from brushes import *
from dungeons import mimic
from equipment import armor
from finds import card, crystals, heap
from goods import chest
from signs import banner, equipment_type

TOWER = ('M-11 -15 L-6 -15 L-6 -11 L-2.5 -11 L-2.5 -15 L2.5 -15 L2.5 -11 L6 -11 L6 -15 L11 -15 L11 -5 L8 -2 L8 15 L3 15 L3 9 '
         'A3 3 0 0 0 -3 9 L-3 15 L-8 15 L-8 -2 L-11 -5 Z')
HELM = '#aebfd6'


def knight(d):
    """Aldo's head."""
    d.form('M2 -18 Q2 -36 -16 -33 Q-34 -28 -32 -4 Q-26 -12 -20 -12 Q-14 -22 -6 -16 Z', CORAL, shade=5, ink=3.5)
    d.form('M-23 8 Q-25 -21 3 -21 Q30 -21 29 8 V20 Q28 31 15 31 H-10 Q-23 31 -23 18 Z', HELM, shade=6, ink=3.5)
    d.form('M-8 0 H28 V17 Q27 29 11 29 Q-8 29 -8 14 Z', SKIN, shade=3, ink=3.5)
    d.form(box(-11, -5, 42, 7, 3.5), AMBER, shade=4, ink=3)
    for x in (4, 19):
        d.flat(oval(x, 12, 2.6, 3.8), INK)
    d.line('M8 20.5 Q12 23.5 16 20.5', INK, 2.4)
    d.flat(circle(-15, 14, 2), INK)
    d.glint(-9, -11, 6, 2.6, -35)


def duel(d):
    for side in (-1, 1):
        with d.group(f'rotate({side * 42})'):
            d.form('M-6 16 V-32 L0 -43 L6 -32 V16 Z', STEEL, shade=5, ink=3.5)
            d.form(box(-3.5, 19, 7, 18, 3.5), CORAL if side < 0 else SKY, shade=0, ink=3.5)
            d.form(box(-14, 14, 28, 7, 3.5), AMBER, shade=4, ink=3.5)


def loot(d):
    with d.group('translate(0 4) scale(1.08)'):
        chest(d)
    for x, y, r in ((-27, -27, 7), (27, -28, 5)):
        d.flat(star(x, y, r, .35, 4), '#ffe06b')


def gate(d):
    """The summoning gate, ajar."""
    d.form('M-28 30 V-4 A28 28 0 0 1 28 -4 V30 Z', '#a79fc4', shade=5, ink=3)
    d.form('M-19 30 V-4 A19 19 0 0 1 19 -4 V30 Z', '#ffe9a0', shade=0, ink=3)
    for side in (-1, 1):
        with d.group(f'scale({side} 1)'):
            d.form('M19 30 V-4 Q19 -16 8 -19 V27 Z', SKY, shade=0, ink=3)
            d.line('M10.5 -3 H16.5 M10.5 16 L16.5 17', AMBER, 3)
    d.form(box(-32, 27, 64, 7, 3), '#8d7fb5', shade=5, ink=3)
    d.form(star(0, -26, 8, .45, 4), MINT, shade=0, ink=2.5)
    d.flat(star(0, 6, 6.5, .3, 4), WHITE)


ICONS = {
    'unlock_menu_hero': knight,
    'unlock_menu_shop': heap,
    'unlock_menu_workshop': equipment_type(armor),
    'unlock_dungeon_mimic': mimic,
    'unlock_dungeon_vell': banner(SKY, TOWER),
    'unlock_collection_backpack_card': card,
    'unlock_collection_talent': lambda d: crystals(d, '#9b8cf0'),
    'unlock_offline_mode': loot,
    'unlock_pvp': duel,
    'icon_pick_ally': gate,
}


def draw():
    for name, paint in ICONS.items():
        d = drawing(144, 144, center=True)
        with d.group('scale(2)'):
            paint(d)
        d.save('common/' + name)
