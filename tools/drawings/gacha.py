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


def draw():
    for paint in (rays, spark, ribbon):
        paint()


if __name__ == '__main__':
    draw()
