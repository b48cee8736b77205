"""The round icons that all soldiers share for their five passives, and the target marks of the monster info."""
from .props import *
from .rig import canvas


def _knack(d):
    d.form(star(0, 2, 29, .52), GOLD, 5)


def _weapon(d):
    d.limb('M-11 -20 Q0 -36 11 -20', WOOD, 4, 3)
    d.form(box(-22, -21, 44, 47, 13), lighter(WOOD, .2), 5)
    d.detail('M-22 -8 Q-22 -21 -9 -21 H9 Q22 -21 22 -8 V0 H-22 Z', WOOD)
    d.detail(box(-6, -5, 12, 13, 3), GOLD)


def _faction(d):
    d.limb('M-17 -27 V29', WOOD, 4, 3)
    d.form('M-14 -24 Q4 -30 27 -22 L16 -9 L27 5 Q4 -3 -14 4 Z', CORAL, 4, 3.5)


def _veteran(d):
    for y in (14, -8):
        d.form(f'M0 {y - 18} L23 {y} V{y + 14} L0 {y - 4} L-23 {y + 14} V{y} Z', WHITE, 3, 3.5)


def _mastery(d):
    d.form('M-22 20 L-28 -16 L-12 -3 L0 -25 L12 -3 L28 -16 L22 20 Z', GOLD, 5)
    d.detail(circle(0, 7, 5), CORAL)


PASSIVES = [(_knack, '#4f8fe0'), (_weapon, '#2f9c95'), (_faction, '#c9954a'), (_veteran, '#5fa070'), (_mastery, '#9a5fd0')]


def _targets(*places):
    d = canvas(100, 100)
    for x, y, radius in places:
        for share, color in ((1, CORAL), (.64, PAPER), (.28, CORAL)):
            d.form(circle(x, y, radius * share), color, 0, 4 if share == 1 else 0)
    return d


def draw():
    for number, (emblem, color) in enumerate(PASSIVES, 1):
        icon = canvas(100, 100)
        with icon.filled(circle(50, 50, 47), color, 0):
            icon.glow(50, 50, 46, WHITE, .4)
            with icon.at(50, 50):
                emblem(icon)
        icon.save(f'soldier_skill/p_{number}')
    _targets((50, 50, 38)).save('battle/target_solo')
    _targets((50, 29, 24), (27, 68, 24), (73, 68, 24)).save('battle/target_all')
