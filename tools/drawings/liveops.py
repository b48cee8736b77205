"""The idle-reward popup's camp, where the loot piles up while the player is away."""
from brushes import *
from goods import gem

CANVAS, SACK, FIRELIGHT = '#f0d9b0', '#c9935a', '#ffb45a'
# Sky, horizon, moon or sun, mountains, pines, meadow
DUSK = '#27305a', '#9a6aa0', '#fff3c9', '#66558f', '#2e3566', '#2f6b62'
MORNING = '#5fa6d8', '#ffe3ae', '#fffbe2', '#9fa8cf', '#4f8f7c', '#7fb872'


def sky(d, colors):
    above, horizon, light, peaks, pines, meadow = colors
    d.put(f'<linearGradient id="sky" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{above}"/>'
          f'<stop offset="1" stop-color="{horizon}"/></linearGradient>')
    d.flat(box(0, 0, 600, 180), 'url(#sky)')
    d.flat(circle(512, 52, 44), light, .3)
    d.flat(circle(512, 52, 29), light)
    if colors == DUSK:
        for x, y, r in ((40, 34, 8), (150, 22, 6), (236, 52, 7), (330, 24, 8), (410, 56, 6), (570, 96, 6), (96, 70, 5)):
            d.flat(star(x, y, r, .3, 4), light)
        d.flat(circle(503, 46, 6) + circle(522, 62, 4), '#ead9a8')
    d.flat('M0 150 L70 96 L150 146 L260 84 L370 150 L450 108 L600 160 V190 H0 Z', peaks)
    for i, x in enumerate(range(-6, 620, 38)):
        top = 104 + (i * 7) % 4 * 9
        d.flat(corners((x, top), (x + 15, top + 34), (x + 8, top + 34), (x + 24, 182), (x - 24, 182), (x - 8, top + 34),
                       (x - 15, top + 34)), pines)
    d.flat('M0 176 Q300 156 600 176 V240 H0 Z', meadow)


def tent(d):
    d.limb('M112 92 V66', WOOD, 3, 3)
    d.form(corners((113, 62), (140, 71), (113, 80)), TEAL, shade=0, ink=3)
    d.form('M112 88 Q146 150 200 204 H24 Q78 150 112 88 Z', CORAL, shade=16,
           inner=lambda: d.flat(corners((112, 88), (160, 204), (64, 204)), CANVAS))
    d.form('M112 136 Q120 176 140 204 H84 Q104 176 112 136 Z', '#3a2b4c', shade=0)


def campfire(d):
    for radius in (100, 70, 44):
        d.flat(oval(262, 196, radius, radius * .36), FIRELIGHT, .14)
    d.limb('M238 208 L286 196', WOOD, 9)
    d.limb('M238 196 L286 208', WOOD, 9)
    d.form('M264 134 C270 156 288 162 284 182 C280 202 244 202 240 182 C238 170 248 166 250 154 L257 162 Z', '#f58a3f', shade=0)
    d.flat('M262 166 C268 176 274 180 272 188 C268 197 254 197 252 188 C252 180 258 176 262 166 Z', '#ffe06b')


def loot(d):
    with d.group('translate(540 168)'):
        d.form('M-20 -26 C-50 2 -42 40 0 40 C42 40 50 2 20 -26 Z', SACK, shade=10)
        d.form('M-26 -44 Q0 -36 26 -44 L17 -24 H-17 Z', SACK, shade=6)
        d.form(box(-22, -30, 44, 10, 5), TEAL, shade=4)
    with d.group('translate(430 158)'):
        d.form('M-60 0 L-54 -52 Q0 -70 54 -52 L60 0 Z', darker(WOOD), shade=0)
        d.form('M-58 4 Q-40 -34 0 -36 Q40 -34 58 4 Z', AMBER, shade=10)
        for x, y in ((-32, -10), (-8, -24), (34, -8), (-6, -4)):
            d.form(circle(x, y, 10), '#ffd257', shade=3, ink=3)
        with d.group('translate(18 -24) rotate(16)'):
            gem(d, '#f0506e', 16)
        d.form(box(-64, 0, 128, 54, 8), WOOD, shade=14)
        for x in (-52, 38):
            d.form(box(x, 0, 14, 54, 2), AMBER, shade=4)
        d.form(box(-68, -2, 136, 14, 6), AMBER, shade=8)
        d.form(box(-11, 6, 22, 26, 7), AMBER, shade=4)
        d.flat(circle(0, 19, 4), INK)
    for x, y in ((350, 212), (356, 203), (508, 216)):
        d.form(oval(x, y, 14, 7), AMBER, shade=4, ink=3)


def draw():
    for name, colors in (('camp', DUSK), ('camp_morning', MORNING)):
        d = drawing(600, 240)
        with d.inside(box(2, 2, 596, 236, 22)):
            sky(d, colors)
            tent(d)
            campfire(d)
            loot(d)
        d.line(box(2, 2, 596, 236, 22))
        d.save(f'idle/{name}')


if __name__ == '__main__':
    draw()
