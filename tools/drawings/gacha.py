"""Pictures of the reward popups and the draw shows."""
from brushes import *


def rays():
    """White, to be tinted: a wheel of light that fades outwards."""
    d = drawing(400, 400, center=True)
    d.put('<radialGradient id="g" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="200"><stop offset="0.1" stop-color="#fff"/>'
          '<stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>')
    for i in range(14):
        middle, half = 2 * math.pi * i / 14, .13 if i % 2 else .08
        d.flat(corners((0, 0), *((200 * math.cos(middle + k), 200 * math.sin(middle + k)) for k in (-half, half))), 'url(#g)')
    d.save('pick/rays')


def spark():
    d = drawing(48, 48, center=True)
    d.flat('M0 -23 Q3 -3 23 0 Q3 3 0 23 Q-3 3 -23 0 Q-3 -3 0 -23 Z', WHITE)
    d.save('pick/spark')


def ribbon():
    d = drawing(460, 110, center=True)
    for side in (-1, 1):
        with d.group(f'scale({side} 1)'):
            d.form('M140 -14 L224 -10 L200 20 L224 50 L140 46 Z', darker(CORAL), shade=0)
            d.form('M140 46 L176 26 L140 22 Z', darker(darker(CORAL)), shade=0)
    band = 'M-176 -38 Q0 -60 176 -38 V28 Q0 8 -176 28 Z'
    d.form(band, CORAL, shade=0, inner=lambda: (d.line('M-176 -29 Q0 -51 176 -29', AMBER, 3), d.line('M-176 19 Q0 -1 176 19', AMBER, 3)))
    d.save('pick/ribbon')


def door():
    """The left leaf of the summoning gate; templates mirror it for the right."""
    d = drawing(131, 434)
    leaf = 'M2 432 V132 A127 130 0 0 1 129 2 V432 Z'

    def boards():
        for x in (34, 66, 98):
            d.line(f'M{x} 0 V434', darker('#4a5a9c'), 3)
        for y in (132, 352):
            d.form(f'M-4 {y - 11} H84 L102 {y} L84 {y + 11} H-4 Z', AMBER, shade=0, fall=4, ink=3.5)
            for x in (18, 46, 74):
                d.flat(circle(x, y, 3), INK)
        for x, y, r in ((92, 68, 13), (48, 196, 9), (30, 286, 12), (80, 402, 8)):
            d.flat(star(x, y, r, .4, 4), '#ffe9a0')
    d.form(leaf, '#4a5a9c', shade=0, inner=boards)
    d.save('pick/door')


def seal():
    d = drawing(104, 104, center=True)
    d.form(star(0, 0, 50, .76, 12), AMBER, shade=6)
    d.form(circle(0, 0, 29), mixed(AMBER, WHITE, .35), shade=5, ink=3.5)
    d.flat(circle(0, -6, 9), INK)
    d.flat('M-4 -2 H4 L8 18 H-8 Z', INK)
    d.save('pick/seal')


ROCK = '#9488a8'


def geode():
    d = drawing(260, 260, center=True)

    def facets():
        d.flat(corners((-96, -30), (-52, -92), (8, -100), (-24, -44)), mixed(ROCK, WHITE, .25))
        d.line('M-24 -44 L-44 30 L-100 54 M-44 30 L20 62 L28 116 M-24 -44 L52 -26 L96 -48 M52 -26 L20 62', darker(ROCK), 3.5)
        for x, y, r, color in ((-66, 66, 15, MINT), (58, 28, 13, '#f29ac0'), (26, -62, 11, '#b88af0')):
            d.form(corners((x, y - r), (x + r * .8, y), (x, y + r), (x - r * .8, y)), color, shade=4, ink=3.5)
    d.form(corners((-112, 20), (-98, -48), (-54, -98), (14, -110), (78, -80), (112, -16), (104, 66), (62, 118), (-58, 118), (-102, 76)),
           ROCK, shade=22, ink=5, inner=facets)
    d.save('pick/geode')

    d = drawing(260, 260, center=True)
    d.line('M10 -106 L-8 -62 L18 -24 L-10 22 L10 62 L-2 112 M18 -24 L62 -6 M-10 22 L-58 6 L-76 20', WHITE, 9)
    d.save('pick/cracks')

    d = drawing(200, 130, center=True)
    d.form('M-92 -26 L-80 22 L-40 58 H40 L80 22 L92 -26 Z', ROCK, shade=18, ink=5)
    d.form(oval(0, -26, 92, 30), PAPER, shade=0, ink=5)
    d.flat(oval(0, -26, 74, 20), '#5a3f8c')
    for x in range(-54, 55, 18):
        d.flat(corners((x - 8, -12 - abs(x) / 9), (x, -40 + abs(x) / 7), (x + 8, -12 - abs(x) / 9)), '#c9a0ff' if x % 36 else MINT)
    d.save('pick/geode_half')


def hammer():
    d = drawing(170, 260)
    d.form(box(73, 60, 24, 194, 11), WOOD, shade=7)
    d.form(box(70, 186, 30, 56, 9), CORAL, shade=7)
    d.form(box(10, 12, 150, 78, 14), STEEL, shade=0, fall=14, ink=5)
    d.form(box(66, 6, 38, 90, 8), AMBER, shade=8)
    d.glint(36, 30, 15, 5)
    d.save('pick/hammer')


def jewels():
    """One cut for each tier, so that they differ by more than colour; and each in a glass sphere for its reveal."""
    cuts = ((STONE, 5, 12), (LEAF, 4, 0), (WATER, 6, 0), (VIOLET, 5, 0), (AMBER, 8, 22.5), (CORAL, 10, 0))

    def jewel(d, color, sides, turn):
        def ring(r):
            return [(r * math.sin(w), -r * math.cos(w)) for w in (2 * math.pi * i / sides + math.radians(turn) for i in range(sides))]
        outer, table = ring(31), ring(16)
        for i in range(sides):
            k = (i + 1) % sides
            light = -(outer[i][0] + outer[k][0] + outer[i][1] + outer[k][1]) / 80
            d.flat(corners(outer[i], outer[k], table[k], table[i]), mixed(color, WHITE if light > 0 else '#33245e', abs(light) * .42))
        d.flat(corners(*table), mixed(color, WHITE, .22))
        d.line(corners(*outer))
        d.flat(star(-8, -9, 9, .3, 4), WHITE)

    for tier, cut in enumerate(cuts, 1):
        d = drawing(72, 72, center=True)
        jewel(d, *cut)
        d.save(f'common/jewel_{tier}')
        d = drawing(230, 230, center=True)
        d.flat(circle(0, 0, 110), mixed(cut[0], WHITE, .6), .5)
        d.line(circle(0, 0, 110), WHITE, 5, .9)
        with d.group('scale(2.5)'):
            jewel(d, *cut)
        d.line('M-88 -34 A94 94 0 0 1 -40 -85', WHITE, 9, .9)
        d.save(f'common/sphere_jewel_{tier}')


def draw():
    for paint in (rays, spark, ribbon, door, seal, geode, hammer, jewels):
        paint()


if __name__ == '__main__':
    draw()
