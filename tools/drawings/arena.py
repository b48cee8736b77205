"""The arena's emblems: trophy, hearts, crests, the league banner and the computer's portrait."""
import math

from brushes import *

HEART = 'M0 30 C-44 2 -36 -30 -16 -30 Q-5 -30 0 -18 Q5 -30 16 -30 C36 -30 44 2 0 30 Z'
CRACK = [(0, -18), (-7, -5), (6, 5), (-4, 16), (0, 30)]
STRAW, SACK = '#f0cf6e', '#d9b988'


def cup(d):
    for side in (-1, 1):
        d.limb(f'M{side * 38} -44 C{side * 78} -52 {side * 72} 4 {side * 24} 8', AMBER, width=8)
    d.form('M-10 16 H10 L16 48 H-16 Z', AMBER, shade=6)
    d.form(box(-36, 44, 72, 22, 7), WOOD)
    d.form('M-44 -58 H44 V-24 C44 10 20 24 0 24 C-20 24 -44 10 -44 -24 Z', AMBER, shade=13)
    d.form(box(-50, -68, 100, 16, 8), '#ffe06b', shade=10)
    d.flat(star(-3, -17, 21), '#fff6e2')
    d.glint(-31, -34, 4, 11)


def sword(d):
    d.form('M-11 30 V-72 L0 -94 L11 -72 V30 Z', STEEL, shade=10)
    d.form(box(-6, 38, 12, 34, 4), WOOD, shade=0)
    d.form(box(-29, 28, 58, 14, 7), AMBER, shade=7)
    d.form(circle(0, 77, 10), AMBER, shade=4)


def crossed_swords(d, spread=42):
    for side in (-1, 1):
        with d.group(f'rotate({side * spread})'):
            sword(d)


def trophy():
    d = drawing(150, 150, center=True)
    cup(d)
    d.save('arena/trophy')


def hearts():
    d = drawing(80, 80, center=True)
    d.form(HEART, '#00000030', shade=0, ink=0)
    d.line(HEART, '#8a7a8f', 4)
    d.save('arena/heart_empty')
    for side, name in ((-1, 'left'), (1, 'right')):
        d = drawing(80, 80, center=True)
        with d.inside(corners((0, -40), *CRACK, (0, 40), (side * 40, 40), (side * 40, -40))):
            d.form(HEART, CORAL, shade=9, ink=5)
        d.save('arena/heart_' + name)
    d = drawing(80, 80, center=True)
    d.form(HEART, CORAL, shade=9, ink=5)
    d.glint(-18, -15, 7, 4, -40)
    d.save('arena/heart')


def crests():
    d = drawing(320, 240, center=True)
    for side in (-1, 1):
        for step in range(6):
            angle = math.radians(200 + step * 19)
            x, y = -side * 122 * math.sin(angle), -96 * math.cos(angle)
            with d.group(f'translate({n(x)} {n(y)}) rotate({side * (88 - step * 19)})'):
                d.form('M0 16 Q-22 -6 0 -32 Q22 -6 0 16 Z', LEAF, shade=7)
    with d.group('translate(0 -8) scale(1.3)'):
        cup(d)
    d.save('arena/crest_win')

    d = drawing(320, 240, center=True)
    with d.group('translate(0 4) scale(1.25)'):
        crossed_swords(d, 52)
    with d.group('rotate(-9)'):
        shield = 'M-72 -70 Q0 -96 72 -70 V0 C72 54 30 82 0 98 C-30 82 -72 54 -72 0 Z'
        d.form(shield, '#8d7fb5', shade=18, ink=5, inner=lambda: d.flat(box(-18, -100, 36, 200), '#b9aed8'))
        d.line('M26 -82 L12 -50 L34 -34 L20 -8', INK, 5)
        for turn in (-38, 38):
            with d.group(f'translate(-14 26) rotate({turn})'):
                d.form(box(-42, -13, 84, 26, 12), PAPER, shade=0)
        for x, y in ((-19, 21), (-9, 21), (-19, 31), (-9, 31)):
            d.flat(circle(x, y, 2.2), '#b98f5e')
    d.save('arena/crest_lose')

    d = drawing(180, 180, center=True)
    crossed_swords(d)
    d.save('arena/swords')


def banner():
    d = drawing(420, 520)
    for x in (96, 324):
        d.limb(f'M{x} -20 V40', SACK, width=6)
    cloth = 'M52 50 H368 V430 L210 508 L52 430 Z'
    d.form(cloth, '#b8433f', shade=30, ink=5, inner=lambda: d.line('M74 50 V417 L210 484 L346 417 V50', AMBER, 7))
    d.form(box(24, 32, 372, 24, 12), WOOD, shade=0, fall=7, ink=5)
    for x in (22, 398):
        d.form(circle(x, 44, 17), AMBER, shade=6, ink=5)
    d.save('arena/banner')


def leagues():
    """From bronze to master, for badges of 56 to 200 units."""
    plate = 'M0 -78 Q26 -60 62 -60 V6 C62 52 28 76 0 90 C-28 76 -62 52 -62 6 V-60 Q-26 -60 0 -78 Z'
    field = 'M0 -58 Q22 -44 46 -43 V5 C46 40 21 59 0 70 C-21 59 -46 40 -46 5 V-43 Q-22 -44 0 -58 Z'
    for number, fill in enumerate(('#c98a5e', '#b9c5d6', '#f5b53f', '#6fd0e0', '#c08af5'), 1):
        d = drawing(200, 200, center=True)
        with d.group('translate(0 10) scale(.9)' if number == 5 else 'scale(.88)' if number > 2 else 'translate(0 -4)'):
            for side in (-1, 1) if number >= 3 else ():
                with d.group(f'scale({side} 1)'):
                    for turn, length in ((18, 58), (-6, 66), (-30, 72)):
                        with d.group(f'translate(40 12) rotate({turn})'):
                            d.form(f'M0 -14 Q{length * .6:.0f} -20 {length} -4 Q{length * .6:.0f} 18 0 14 Z',
                                   mixed(fill, WHITE, .55), shade=0, fall=6, ink=6)
            d.form(plate, mixed(fill, WHITE, .35), shade=12, ink=7)
            d.form(field, fill, shade=15, ink=3.5,
                   inner=lambda: d.flat(corners((-60, 10), (-12, -70), (8, -70), (-60, 44)), WHITE, .3))
            count = min(number, 3)
            for i in range(count):
                x = (i - (count - 1) / 2) * (30 if count == 3 else 38)
                y = 8 if count == 3 and i != 1 else -6
                d.form(star(x, y, 25 if count == 1 else 18 if count == 2 else 16), '#fff6e2', shade=0, ink=4)
            d.glint(-47, -46, 6, 3.4, -12)
            if number == 5:
                d.form('M-34 -62 L-42 -100 L-18 -84 L0 -108 L18 -84 L42 -100 L34 -62 Z', AMBER, shade=8, ink=6)
                for x, y in ((-42, -100), (0, -108), (42, -100)):
                    d.form(circle(x, y, 6), '#ffe06b', shade=0, ink=4)
                d.flat(circle(0, -76, 7), CORAL)
        d.save(f'common/pvp_league_{number}')


def dummy():
    """A straw sparring dummy, so that a computer's team never wears a person's face."""
    d = drawing(128, 128, center=True)
    d.form('M-46 70 Q-46 34 0 34 Q46 34 46 70 Z', SACK, shade=12)
    d.form('M-20 -34 L-26 -58 L-9 -46 L0 -61 L9 -46 L26 -58 L20 -34 Z', STRAW, shade=7)
    d.form(oval(0, -2, 41, 39), '#ecd3a4', shade=11)
    d.limb('M-24 36 Q0 45 24 36', CORAL, width=7)
    for x in (-16, 14):
        d.form(circle(x, -8, 8), WOOD, shade=0, ink=3.5)
        d.line(f'M{x - 3} -11 l6 6 m0 -6 l-6 6', PAPER, 2)
    d.line('M-18 14 Q-1 24 16 14 M-11 14 v9 M-1 15 v9 M9 14 v9', INK, 3)
    d.save('arena/dummy')


def podium():
    d = drawing(96, 96, center=True)
    d.form(box(-43, 8, 30, 32, 4), STEEL, shade=6)
    d.form(box(13, 18, 30, 22, 4), '#d08a52', shade=6)
    d.form(box(-16, -6, 32, 46, 4), AMBER, shade=7)
    d.form(star(0, -27, 17), '#ffe06b', shade=4)
    d.save('arena/podium')


def draw():
    for paint in (trophy, hearts, crests, banner, leagues, dummy, podium):
        paint()


if __name__ == '__main__':
    draw()
