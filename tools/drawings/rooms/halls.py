"""Chapter 1, the Mossy Halls: violet ruins under the evening sky. Also the tower's gate, where the story begins."""
from .parts import *

GREENS, NEAR = ('#24484f', '#2f6b62', '#4a8f6a'), ('#161a36', '#1c2f45', '#25494f')


def hall():
    """A room of the first chapter, open ahead."""
    rng.seed(4)
    lights = [(232, 300, 150, 170, FLAME, .62), (488, 300, 150, 170, FLAME, .62), (360, 570, 330, 190, '#ffd9a0', .72),
              (360, 440, 170, 70, MINT, .4)]
    fill('#272147')
    sky(270, (462, 112, 30))
    cloud(270, 128, .8, '#d896ad', .55)
    cloud(520, 150, .7, '#f0b0a8', .6)
    for x, half, top in ((296, 9, 160), (352, 15, 132), (324, 8, 176), (392, 9, 166)):
        spire(x, 270, half, top, '#6a5394')
    flagstones('#5f5688', '#2e2750', lights)
    masonry(166, 554, 440, lambda x: 84 + 104 * math.exp(-((x - 372) / 128) ** 4) + 10 * math.sin(x / 19), '#675c94', lights)

    arch_stones(360, 440, 66, 232, 25, '#9184b4', lights)
    tunnel(('#232048', '#2a3560', '#2f5578', '#3a7f90', '#62b5ae', '#b4f0d8'))

    for side in SIDES:
        side_wall(side, '#51487e', '#272147', lights, 14, ruined=True)
        stone_door(side, '#7d71a6', '#272147', lights)
        x = 360 + side * 186
        for i in range(9 if side > 0 else 11):
            stone([(x - 12, 404 - i * 32), (x + 12, 404 - i * 32), (x + 12, 428 - i * 32), (x - 12, 428 - i * 32)], '#776ba2', lights)
        stone([(x - 18, 430), (x + 18, 430), (x + 18, 446), (x - 18, 446)], '#776ba2', lights)
        banner(360 + side * 134, 178, .82, '#b8505a')
        torch(360 + side * 128, 312)

    wash('M404 120 L500 120 L500 640 L220 640 Z', (0, '#fff3c9', 0), (.3, '#fff3c9', .13), (1, '#fff3c9', 0))
    wash('M440 120 L470 120 L400 640 L300 640 Z', (0, '#fff3c9', 0), (.3, '#fff3c9', .12), (1, '#fff3c9', 0))
    for x, y, length in ((186, 100, 150), (204, 104, 70), (282, 170, 80), (300, 196, 44), (432, 196, 64), (534, 130, 190), (516, 120, 56)):
        ivy(x, y, length, .8)
    for x, y, rx, ry in ((206, 104, 44, 14), (530, 128, 40, 14), (286, 178, 22, 8), (204, 436, 34, 10), (470, 440, 24, 7)):
        foliage(x, y, rx, ry, GREENS, .6)
    barrel(524, 462, .72)
    jar(486, 466, .7)
    jar(236, 462, .8, '#6d8fa0')
    toadstools(268, 454, .6, MINT)
    for x, y, size in ((150, 566, .8), (560, 540, .7), (246, 668, 1), (520, 640, 1), (440, 476, .5), (96, 640, 1)):
        grass(x, y, size, '#4a8070')
    rock(596, 590, .6, '#6c6294')
    rock(566, 600, .3, '#7b70a0')

    for x, y, length in ((22, 60, 250), (58, 60, 150), (104, 40, 110), (700, 60, 260), (660, 60, 130), (612, 30, 110)):
        ivy(x, y, length, 1.5, NEAR[1:] + ('#2f6058',))
    for x, y in ((30, 20), (700, 16), (-110, -90), (830, -100)):
        foliage(x, y, 150, 70, NEAR, 1.4)
    dusk_below(640)
    toadstools(62, 628, 1.1, MINT)
    toadstools(652, 700, 1.3, '#f79ac0')
    for x, y in ((0, 650), (716, 716)):
        foliage(x, y, 66, 24, ('#1c2f45', '#25494f', '#336660'), 1)


def hall_light():
    lamplight(128, 283)
    glow(456, 108, 74, '#fff3c9', .8)  # the moon


def walled_up():
    """The arch is bricked up, and a stone face spouts into a basin."""
    with inside(arch(360, 441, 68, 230)):
        masonry(280, 440, 441, lambda x: 196, '#6f6399', [(360, 400, 130, 150, MINT, .35)], 22)
    form(oval(360, 312, 27, 30), '#a095c0', 9, 0)
    line('M344 304 q6 5 11 0 M365 304 q6 5 11 0', '#4a4070', 3)
    flat(oval(360, 326, 7, 8), '#2e2750')
    glow(360, 400, 90, MINT, .45)
    wash('M355 326 H365 L369 420 H351 Z', (0, '#d9fbf0', .9), (1, MINT, .8))
    form('M304 418 H416 Q412 454 380 456 H340 Q308 454 304 418 Z', '#8a7eb0', 16, 0)
    flat(oval(360, 418, 56, 9), '#a095c0')
    flat(oval(360, 418, 48, 6), '#9fe8dc')
    for x, length in ((306, 110), (324, 50), (408, 84)):
        ivy(x, 250, length, .8)


def throne_room():
    """Lord Gloam's hall, under a great rose window."""
    rng.seed(9)
    lights = [(360, 200, 380, 360, '#d9a8ff', .5), (360, 620, 380, 170, '#ffd9a0', .55), (60, 560, 180, 240, FLAME, .5), (660, 560, 180, 240, FLAME, .5)]
    fill('#241d45')
    masonry(LEFT, RIGHT, 440, lambda x: TOP - 40, '#4c4179', lights, 36)
    flagstones('#564c80', '#292249', lights)
    carpet('#8c3a5c')
    glow(360, 170, 330, '#d9a8ff', .55)
    flat(oval(360, 170, 212, 212), '#2a2150')
    line(oval(360, 170, 200, 200), '#8d7fb5', 16)
    wash(oval(360, 170, 190, 190), (0, '#54488f', 1), (.5, '#b4709b', 1), (1, '#f9b988', 1))
    for i in range(12):
        with at(360, 170, 1, i * 30):
            stroked('M0 -66 Q-46 -140 0 -186 Q46 -140 0 -66 Z', ('#c9a0f0', '#f7b8d0', '#9fb8f0')[i % 3], '#3a2d66', 7, 'fill-opacity=".7"')
            flat(oval(44, -166, 9, 9), '#ffe8b0')
    stroked(oval(360, 170, 62, 62), '#ffe8b0', '#3a2d66', 8)
    for side in SIDES:
        window(360 + side * 420, 330, 40, 40, '#6f6399', (0, '#2a2f66', 1), (1, '#b4709b', 1))
        pillar(360 + side * 246, 470, TOP, 22, '#6f6399', lights)
        banner(360 + side * 246, 60, 1.5, '#8c3a5c')
        pillar(360 + side * 352, 590, TOP, 34, '#4c4179', lights)
        chain(360 + side * 130, TOP, -80, 1.3)
        lantern(360 + side * 130, -50, 1.2)
        ivy(360 + side * 330, -40, 330, 1.4, NEAR[1:] + ('#2f6058',))
        candles(360 + side * 250, 500, 1)
    gloom_above(40, .7)
    dusk_below(660)
    for side in SIDES:
        brazier(360 + side * 312, 770, 1.25)
        foliage(360 + side * 440, 760, 80, 40, NEAR, 1.3)


def tower_gate():
    """Outside the old tower at dusk."""
    rng.seed(2)
    lights = [(360, 470, 260, 170, FLAME, .6), (360, 640, 320, 150, '#ffd9a0', .5), (200, 100, 200, 400, '#f9b988', .3)]
    fill('#1f2552')
    sky(430, (596, 96, 40))
    for x, y, size, color in ((90, 220, 1.5, '#d896ad'), (640, 280, 1.3, '#f0b0a8'), (-60, 120, 1.1, '#8a6aa8'), (800, 180, 1.2, '#b4709b')):
        cloud(x, y, size, color, .6)
    for x, half, top in ((-40, 200, 290), (130, 170, 330), (620, 190, 316), (810, 170, 280)):
        peak(x, 440, half, top, '#8a68a0')
    for x in range(LEFT, RIGHT, 34):
        pine(x + between(-8, 8), 452, between(70, 120), '#4a4580')
    wash(box(LEFT, 436, WIDTH, 850), (0, '#3f5a70', 1), (.4, '#27404f', 1), (1, '#1c2f45', 1))
    road = corners([seen(-84, 0, 1), seen(84, 0, 1), seen(120, 0, .5), seen(90, 0, .14), seen(-90, 0, .14), seen(-124, 0, .5)])
    with inside(road):
        flagstones('#6a608f', '#2e3a55', lights)
    for side in SIDES:
        spire(360 + side * 150, 440, 30, 170, '#4c4179')
    body = 'M226 440 L256 -110 H464 L494 440 Z'
    with inside(body):
        masonry(220, 500, 440, lambda x: -150, '#675c94', lights, 26)
        flat('M420 -110 H500 V440 H440 Z', DEEP, .25)
    soft('M232 -110 L360 -310 L488 -110 Z', '#3d2f66', 10)
    soft('M360 -310 L488 -110 H410 Z', '#2f2555', 8)
    for x, floor, half, top in ((360, 90, 26, -10), (300, 200, 12, 150), (420, 200, 12, 150)):
        glow(x, (floor + top) / 2, half * 4.4, '#ffe08a' if half > 20 else '#d9a8ff', .6)
        window(x, floor, half, top, '#8d7fb5', (0, '#fff6d8', 1), (1, '#ffc070' if half > 20 else '#c79bf5', 1))
    arch_stones(360, 440, 56, 270, 22, '#9184b4', lights)
    tunnel(('#232048', '#2a3560', '#2f5578', '#3a7f90', '#62b5ae'), 56, 270)
    for x, y, length in ((256, 60, 260), (276, 210, 130), (466, 120, 250), (446, -80, 130)):
        ivy(x, y, length, .9)
    for side in SIDES:
        torch(360 + side * 108, 340)
        foliage(360 + side * 160, 446, 54, 16, GREENS, .8)
        pine(360 + side * 330, 560, 330, '#25394f')
        pine(360 + side * 450, 640, 520, '#1c2a45')
    for _ in range(22):
        grass(360 + rng.choice(SIDES) * between(230, 480), between(560, 800), between(.8, 1.4), '#3f7068')
    rock(130, 610, 1, '#5f5688')
    toadstools(600, 630, 1, MINT)
    dusk_below(680)
    for x in (-20, 740):
        foliage(x, 790, 110, 40, NEAR, 1.4)


def draw():
    for name, paint in (('ch_1/hall', hall), ('ch_1/hall_light', hall_light), ('ch_1/throne_room', throne_room), ('story/tower_gate', tower_gate)):
        paint()
        save('background/' + name)
    save_ends('ch_1', '#9184b4', '#d070e0', walled_up)
    treasury()
    save_end('common/treasure')
