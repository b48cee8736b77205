"""What stands in a maze room. The parts of one object share a frame whose origin is on the floor."""
from brushes import *

BOARDS, GOLD, CREAM, ROCK, FLAME, SPORES = '#b0703f', '#ffd978', '#fff3c9', '#9a90b8', '#f5854a', '#d69bf0'


@contextlib.contextmanager
def part(name, width=320, height=300, floor=40):
    d = drawing(width, height)
    d.left, d.top = -width / 2, floor - height
    yield d
    d.save('maze_events/' + name)


def shadow(d, radius):
    d.flat(oval(0, 2, radius, radius * .2), '#1b1430', .38)


def chest(name, wood, band, is_grand=False):
    with part(name + '_shadow') as d:
        shadow(d, 116)
    with part(name + '_box') as d:
        d.form(box(-86, -98, 172, 26, 6), '#ffe9a0', shade=0)
        d.form('M-92 -76 H92 L84 0 H-84 Z', wood, 22, inner=lambda: d.line('M-92 -50 H92 M-92 -26 H92', darker(darker(wood)), 3))
        for side in (-1, 1):
            d.form(f'M{side * 48} 2 L{side * 52} -78 H{side * 75} L{side * 70} 2 Z', band, 6)
            d.flat(circle(side * 63, -46, 3) + circle(side * 60, -18, 3), darker(darker(band)))
    with part(name + '_open') as d:  # the lid tipped back, seen from inside
        d.form('M-92 -90 L-98 -176 Q-96 -192 -78 -192 H78 Q96 -192 98 -176 L92 -90 Z', wood, 16)
        d.form('M-74 -90 L-79 -172 H79 L74 -90 Z', darker(darker(wood)), 0, 3.5,
               inner=lambda: d.flat(oval(0, -92, 74, 44), GOLD, .45))
        d.form(box(-104, -202, 208, 18, 8), band, 22)
        d.line('M-90 -196 H-34', CREAM, 3.5)
    with part(name + '_lid') as d:
        if is_grand:
            d.form('M-30 -150 L-36 -190 L-16 -174 L0 -200 L16 -174 L36 -190 L30 -150 Z', GOLD, 8)
            d.form(circle(0, -170, 6), CORAL, 0, 3)
        d.form('M-94 -80 Q-98 -152 -56 -154 H56 Q98 -152 94 -80 Z', mixed(wood, WHITE, .1), 22,
               inner=lambda: d.line('M-96 -106 H96 M-96 -131 H96', darker(darker(wood)), 3))
        for side in (-1, 1):
            d.form(f'M{side * 52} -80 Q{side * 54} -140 {side * 42} -157 H{side * 64} Q{side * 78} -140 {side * 75} -80 Z', band, 6)
            d.flat(circle(side * 63, -122, 3), darker(darker(band)))
        d.form(box(-100, -88, 200, 18, 8), band, 22)
        d.line('M-88 -82 H-30', CREAM, 3.5)
    with part(name + '_lock') as d:
        d.form('M-21 -98 H21 V-62 Q18 -44 0 -38 Q-18 -44 -21 -62 Z', GOLD, 7)
        d.flat(circle(0, -76, 7) + ' M-3 -72 H3 L5 -54 H-5 Z', INK)


def treasure():
    """What lies in an open chest, and a coin that leaps out."""
    def gold(d, x, y, turn=0, radius=20):
        with d.group(f'translate({x} {y}) rotate({turn})'):
            d.form(oval(0, 0, radius, radius * .8), GOLD, 7)
            d.line(oval(0, 0, radius * .55, radius * .42), darker(darker(GOLD)), 3)

    with part('chest_heap') as d:
        for x, y, turn in ((-34, -116, -18), (30, -118, 14), (-2, -126, 0), (-62, -98, -24), (62, -98, 22), (-22, -102, 10), (24, -100, -12)):
            gold(d, x, y, turn)
        d.form('M-50 -112 L-40 -126 H-26 L-16 -112 L-33 -92 Z', CORAL, 7, 3.5)
        d.form('M34 -104 L42 -114 H54 L62 -104 L48 -88 Z', MINT, 6, 3.5)
    with part('chest_gold', 56, 56, 28) as d:
        gold(d, 0, 0, radius=22)


def shrine():
    with part('shrine') as d:
        shadow(d, 124)
        d.form(box(-104, -24, 208, 28, 9), darker(ROCK), 20)
        d.form(box(-78, -44, 156, 26, 8), ROCK, 18)
        d.form('M-40 -42 Q-22 -70 -36 -96 H36 Q22 -70 40 -42 Z', ROCK, 14)
        d.form(star(-2, -64, 13, .45, 4), MINT, 0, 3)
        d.form('M-100 -134 Q-92 -84 0 -84 Q92 -84 100 -134 Z', mixed(ROCK, WHITE, .2), 26,
               inner=lambda: d.line('M-80 -106 q13 -10 26 2 t27 4 t27 1 t27 -1 t27 -4 t26 -2', TEAL, 5))
        d.form(oval(0, -136, 104, 22), mixed(ROCK, WHITE, .42), 12)
        d.form(oval(0, -137, 84, 13), MINT, 0, 3.5, inner=lambda: d.line(oval(0, -137, 44, 5), WHITE, 3, .8))
        for x, y, turn in ((-92, -26, -40), (-76, -30, 10), (84, -28, 35), (-62, -46, -20)):
            with d.group(f'translate({x} {y}) rotate({turn})'):
                d.form('M0 4 Q-13 -10 0 -24 Q13 -10 0 4 Z', LEAF, 4, 3)
    with part('bubble', 48, 48, 24) as d:
        d.flat(circle(0, 0, 20), MINT, .3)
        d.line(circle(0, 0, 20), '#d8fff9', 3.5)
        d.glint(-7, -8, 6, 3.5, -40)


def campfire():
    with part('campfire_logs') as d:
        shadow(d, 124)
        for x, y in ((-72, -26), (-28, -36), (26, -36), (72, -26)):
            d.form(oval(x, y, 27, 17), darker(ROCK), 8)
        for turn in (-16, 16):
            with d.group(f'translate(0 -26) rotate({turn})'):
                d.form(box(-82, -14, 164, 28, 13), WOOD, 0, fall=8)
                d.form(oval(70 if turn > 0 else -70, 0, 11, 14), '#e3c795', 0)
        for x, y in ((-96, -8), (96, -8), (-52, 6), (52, 6), (0, 11)):
            d.form(oval(x, y, 28, 18), ROCK, 9)
    with part('campfire_flame', 160, 200, 10) as d:
        d.form('M0 0 Q-66 -2 -58 -62 Q-54 -88 -38 -106 Q-36 -88 -26 -82 Q-30 -136 8 -180 Q8 -136 36 -112 Q40 -120 40 -130 Q64 -92 60 -56 Q58 -2 0 0 Z', FLAME, 12)
        d.flat('M0 -6 Q-42 -10 -34 -54 Q-22 -46 -16 -56 Q-12 -92 6 -112 Q10 -84 28 -66 Q50 -12 0 -6 Z', '#ffc94d')
        d.flat('M0 -8 Q-26 -18 2 -62 Q26 -18 0 -8 Z', CREAM)


def traps():
    with part('thorn_plate', 440, 140, 60) as d:
        d.form('M-204 34 H204 V48 H-204 Z', darker(darker(ROCK)), 0)
        d.form('M-150 -60 H150 L204 34 H-204 Z', darker(ROCK), 30)
        for y, step, count, size in ((-36, 76, 4, .8), (8, 76, 5, 1)):
            for i in range(count):
                d.flat(oval((i - (count - 1) / 2) * step, y, 24 * size, 9 * size), INK)
    for name, count, size in (('thorns_back', 4, .8), ('thorns_front', 5, 1)):
        with part(name, 400, 200, 12) as d:
            for i in range(count):
                x, high = (i - (count - 1) / 2) * 76, (170 - 22 * (i % 2)) * size
                d.form(f'M{x - 20 * size} 0 L{x} {-high} L{x + 20 * size} 0 Q{x} 12 {x - 20 * size} 0 Z', STEEL, 13)
    with part('gas_vent', 300, 170, 40) as d:
        shadow(d, 120)
        for x, size in ((-78, .62), (82, .7), (0, 1.1)):
            with d.group(f'translate({x} {4 if size > 1 else -2}) scale({size})'):
                d.form('M-18 0 Q-22 -20 -16 -36 H16 Q22 -20 18 0 Q0 8 -18 0 Z', PAPER_DARK, 8, 4 / size)
                d.form('M-52 -54 Q-50 -98 0 -100 Q50 -98 52 -54 Q50 -26 0 -26 Q-50 -26 -52 -54 Z', '#6f9a45', 14, 4 / size)
                d.form(oval(0, -88, 17, 7), SPORES, 0, 3.5 / size)
                d.flat(circle(-28, -60, 8) + circle(4, -48, 6) + circle(28, -66, 7), SPORES)
    with part('gas_cloud', 220, 160, 80) as d:
        d.form('M-62 46 Q-104 42 -96 2 Q-90 -22 -64 -22 Q-60 -66 -14 -60 Q14 -82 44 -52 Q82 -52 80 -16 Q108 4 94 30 Q84 50 56 46 Q34 72 4 54 Q-36 74 -62 46 Z', SPORES, 14, fall=8)
        d.line('M-50 6 q4 -26 30 -22 M14 20 q24 6 30 -18', mixed(SPORES, WHITE, .6), 6)


def draw():
    chest('chest', BOARDS, AMBER)
    chest('chest_big', '#8a55b8', GOLD, is_grand=True)
    treasure()
    shrine()
    campfire()
    traps()
