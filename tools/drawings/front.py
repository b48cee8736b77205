"""The title pictures, and the lobby's camp with its door. The picture story reuses them."""
from room_brushes import *

RIGHT = LEFT + WIDTH
DAWN, GREENS = '#ffe6a8', ('#24484f', '#2f6b62', '#4a8f6a')
# Behind the camp
PEAKS = (f'M{LEFT} 470 L-70 430 L0 500 L60 440 L110 478 L170 420 L360 520 L560 440 L610 470 L670 414 L730 470 L790 436 '
         f'L{RIGHT} 490 V660 H{LEFT} Z')
HILLS = f'M{LEFT} 520 Q-70 560 0 540 Q120 490 360 560 Q600 480 720 530 Q790 556 {RIGHT} 520 V680 H{LEFT} Z'


def ridge(base, low, high, step, color, light=None):
    """A range of mountains, with the slopes that face left lit."""
    x, peaks = LEFT - step, []
    while x < RIGHT + step:
        peaks.append((x, base - between(low, high)))
        x += step * between(.8, 1.3)
    for x, y in peaks:
        half = (base - y) * between(1.05, 1.35)
        soft(corners([(x - half, base), (x, y), (x + half, base)]), color, 8)
        if light:
            flat(corners([(x - half * .8, base - (base - y) * .2), (x, y - 2), (x - half * .08, y + (base - y) * .3),
                          (x - half * .3, y + (base - y) * .42), (x - half * .24, y + (base - y) * .62)]), light, .55)
    flat(box(LEFT, base - 2, WIDTH, 1290 - base), color)


def forest(floor_at, low, high, step, color, keep=lambda x: True):
    for x in range(LEFT, RIGHT + step, step):
        if keep(x):
            pine(x + between(-step, step) / 3, floor_at(x) + between(0, 8), between(low, high), color)


def mist(top, height, color, alpha):
    wash(box(LEFT, top, WIDTH, height), (0, color, 0), (.7, color, alpha), (1, color, 0))


def roof(x, y, half, high, color):
    form(f'M{x - half} {y} Q{x - half * .3} {y - high * .4} {x} {y - high} Q{x + half * .3} {y - high * .4} {x + half} {y} '
         f'Q{x} {y + half * .2} {x - half} {y} Z', color, half * .45, 0)


def window(x, y, half, color='#ffd98e'):
    glow(x, y - half * 2, half * 5, color, .5)
    flat(arch(x, y, half, y - half * 4), color)


def lantern(x, y, size, ink=0):
    """The Dawn Lantern, as it also hangs on Lord Gloam's chest. `ink`: its outline, where somebody reaches for it."""
    glow(x, y, 150 * size, DAWN, .9)
    with at(x, y, size * .46):
        line(oval(0, -84, 9, 9), INK if ink else '#c98f4a', 12 if ink else 7)
        if ink:
            line(oval(0, -84, 9, 9), '#f5b53f', 5)
        flat('M-40 -42 H40 L31 42 H-31 Z', '#fff3c9')
        flat('M14 -42 H40 L31 42 H12 Z', '#ffe2a0')
        flat(star(0, 2, 30, .55, 8), '#ff8a3c')
        flat(star(0, 2, 17, .55, 8), '#ffd264')
        line('M-40 -42 L-31 42 M40 -42 L31 42', INK if ink else '#c98f4a', ink or 6)
        for frame in ('M-51 -40 L0 -76 L51 -40 Z', box(-38, 38, 76, 14, 7)):
            form(frame, '#f5b53f', 16, ink)


def old_tower(stone_color, roof_color, window_color, lights):
    """Drawn with its gate's foot at (0, 0); the lantern hangs at y -378."""
    def shaft(left, right, floor, top, color, high=15):
        outline = box(left, top, right - left, floor - top)
        flat(outline, mixed(color, DEEP, .4))
        with inside(outline):
            masonry(left, right, floor, lambda _: top - high, color, lights, high)
            flat(box(right - (right - left) * .3, top, 200, floor - top), DEEP, .3)
            flat(box(left, top, 4, floor - top), '#ffc9a0', .45)

    def battlements(half, y, color):
        soft(f'M{-half + 8} {y + 12} L{-half} {y} H{half} L{half - 8} {y + 12} Z', darker(color), 3)
        count = round(half / 11)
        for i in range(count):
            flat(box(-half + i * (2 * half - 14) / (count - 1), y - 20, 14, 14, 2), color)
        form(box(-half, y - 10, 2 * half, 12, 2), color, half * .5, 0)

    for x, top, half in ((-98, -104, 19), (100, -128, 19), (-60, -206, 16), (56, -252, 13)):
        shaft(x - half, x + half, 4, top, darker(stone_color))
        roof(x, top + 2, half * 1.5, half * 3.8, roof_color)
        line(f'M{x} {top - half * 3.6} v-18', '#33243f', 2)
        flat(f'M{x} {top - half * 3.6 - 18} q10 0 22 6 q-12 2 -22 6 Z', '#e8604c')
        window(x, top + 34, 4, window_color)
    shaft(-36, 36, -120, -330, stone_color)
    battlements(48, -334, lighter(stone_color, .12))
    shaft(-76, 76, 4, -124, stone_color)
    battlements(86, -128, lighter(stone_color, .1))
    for x in (-30, 26):
        flat(box(x, -412, 5, 62), darker(stone_color))
    roof(0, -408, 50, 78, roof_color)
    for x, y in ((0, -272), (-14, -204), (15, -176), (-50, -76), (50, -76)):
        window(x, y, 5, window_color)
    flat(arch(0, 4, 27, -74), lighter(stone_color, .25))
    glow(0, -24, 70, window_color, .7)
    flat(arch(0, 4, 20, -66), window_color)
    for x, y, length in ((-30, -320, 90), (-72, -116, 80), (68, -116, 50), (28, -320, 40)):
        ivy(x, y, length, .5)


def crag(x, y, color):
    soft(f'M{x - 140} {y} H{x + 140} L{x + 176} {y + 50} L{x + 196} {y + 60} L{x + 250} {y + 170} H{x - 260} '
         f'L{x - 200} {y + 84} L{x - 170} {y + 70} Z', color, 10)
    for u, v, w, h in ((-140, 6, 44, 70), (-186, 84, 50, 70), (-84, 12, 30, 52), (-110, 84, 36, 60)):
        soft(corners([(x + u, y + v), (x + u + w, y + v + 4), (x + u + w * .5, y + v + h), (x + u - w * .6, y + v + h)]),
             mixed(color, '#e59a9c', .22), 4)
    soft(corners([(x + 70, y + 6), (x + 140, y + 2), (x + 176, y + 52), (x + 196, y + 62), (x + 250, y + 170), (x + 90, y + 170),
                  (x + 112, y + 80)]), darker(color), 6)
    flat(oval(x, y + 2, 150, 11), '#3f6a70')


def lookout(top, ground, rim, plants, light):
    """The ledge in front, on which the party stands, and the dark leaves that frame the picture."""
    edge = (f'M{LEFT} {top - 40} Q60 {top - 34} 250 {top} Q420 {top + 22} 520 {top + 58} Q660 {top + 66} {RIGHT} {top + 30}')
    line(edge, rim, 7, .7)
    wash(edge + f' V1280 H{LEFT} Z', (0, ground, 1), (.45, mixed(ground, DEEP, .6), 1), (1, DEEP, 1))
    glow(270, top + 70, 300, light, .42, 80)
    for _ in range(70):
        x = between(LEFT, RIGHT)
        y = top - 22 + max(0, min(x, 540)) * .16 + between(4, 110)
        if plants:
            grass(round(x), round(y), between(.7, 1.3), rng.choice(plants))
            if rng.random() < .3:
                flat(star(x + 12, y - 20, 6, .6, 5), rng.choice(('#f7c0d0', '#ffe9a8')))
        elif rng.random() < .3:
            rock(round(x), round(y), between(.25, .55), mixed(ground, DUSK, .3))
    for x, y, rx, ry in ((-60, 1190, 170, 110), (790, 1180, 170, 120), (60, 1280, 150, 50), (680, 1285, 150, 50)):
        if plants:
            foliage(x, y, rx, ry, ('#120f28', '#171a38', '#1b2744'), 1.7)
        else:
            rock(x, y + 90, 4, '#171634')


def valley(is_stormy):
    """The road to the old tower. In Lord Gloam's picture the tower is far and small, to leave him the sky."""
    rng.seed(21)
    night = (lambda color, k=.5: mixed(color, '#3a1870', min(1, k * 1.35))) if is_stormy else (lambda color, k=0: color)
    flat(box(LEFT, TOP, WIDTH, HEIGHT), '#171b46')
    stops = (('#171b46', '#34206a', '#7a2f8c', '#c4508c', '#f08a86') if is_stormy
             else ('#171b46', '#3a3a84', '#8f5aa4', '#f08f96', '#ffdca0'))
    wash(box(LEFT, -60, WIDTH, 860), *((at_, color, 1) for at_, color in zip((0, .3, .56, .79, 1), stops)))
    for _ in range(260):
        y = between(TOP, 420)
        flat(star(between(LEFT, RIGHT), y, between(1.5, 5.5)), '#fff3c9', round(between(.3, .95) * min(1, (460 - y) / 240), 2))
    if is_stormy:
        glow(360, 520, 470, '#d98cff', .6)
        flat(oval(360, 520, 226, 226), '#f3dcff')
        for u, v, r in ((-130, -80, 34), (120, -110, 24), (150, 40, 40), (-160, 50, 20)):
            flat(oval(360 + u, 520 + v, r, r), '#dfbdf5')
    else:
        glow(110, 770, 420, '#fff0be', .8, 230)
        with inside('M0 300 h200 v200 h-200 Z M76 386 a31 31 0 1 0 62 0 a31 31 0 1 0 -62 0 Z'):
            flat(oval(92, 398, 34, 34), '#fff3c9')
        glow(88, 402, 120, '#fff3c9', .22)
    for x, y, size, color in ((-20, 520, 1.7, '#b877ac'), (730, 470, 1.6, '#9a66a8'), (220, 596, 1.2, '#f2a2a4'),
                              (700, 610, 1.9, '#ee9aa2'), (20, 660, 1.4, '#ffd0ac')):
        cloud(x, y, size, '#ffc9d8' if is_stormy else '#ffd9b4', .55)
        cloud(x + 3, y + 4, size, night(color), .95)
    ridge(790, 70, 150, 130, night('#b97aa6'), night('#ffc4ac', .1) if not is_stormy else '#c070c8')
    mist(700, 130, '#ffc9a8', .5 - .3 * is_stormy)
    ridge(850, 40, 110, 170, night('#83609c'), night('#d892a8', .3))

    if is_stormy:
        for x, half, top in ((70, 17, 690), (112, 24, 640), (640, 22, 650), (600, 14, 716), (682, 15, 704)):
            spire(x, 870, half, top, '#33245e')
    else:
        crag(500, 772, '#574a88')
        with at(500, 772, .98):
            old_tower('#7466a8', '#2f8f94', '#ffd98e', [(0, -380, 130, 190, DAWN, .8), (0, -20, 110, 110, FLAME, .6)])
        lantern(500, 400, 1)
        for x, y, rx in ((378, 772, 26), (628, 774, 24)):
            foliage(x, y, rx, 8, ('#2c4a62', '#356a6c', '#4a8f7a'), .55)
    mist(810, 130, night('#e8a0b0', .2), .6)
    hills = lambda x: 900 + 16 * math.sin(x / 110)
    forest(hills, 44, 76, 19, night('#524a88'), lambda x: is_stormy or not 470 < x < 560)
    flat(corners([(x, hills(x)) for x in range(LEFT, RIGHT + 1, 20)] + [(RIGHT, 1280), (LEFT, 1280)]), night('#524a88'))
    if not is_stormy:
        road = 'M500 778 C470 806 574 806 552 838 S452 868 520 898 S640 930 560 972 S430 1010 470 1060'
        for step in range(18):  # wider as it comes nearer
            stroked(road, 'none', '#e8b0a0', 8 + step * 2, f'stroke-dasharray="0 {step * 32 + 1} 900 900" stroke-dashoffset="1"')
        for x, y in ((478, 800), (572, 826), (474, 876), (618, 936)):
            line(f'M{x} {y} v-14', '#33243f', 2)
            glow(x, y - 16, 22, FLAME, .9)
            flat(oval(x, y - 16, 3, 3), '#fff6d8')
    mist(900, 110, night('#a67cb0'), .45)
    forest(lambda x: 1020 - max(0, 200 - x) * .2, 90, 150, 30, night('#323868', .35), lambda x: is_stormy or not 400 < x < 660)
    lookout(980, night('#3f7470', .3), night('#e8c890', .3), [night(c, .25) for c in ('#5a9a78', '#3f7466', '#2f5f60')], FLAME)
    toadstools(40, 1020, 1.1, MINT)
    toadstools(668, 1076, .9, '#ff9ac0')
    motes(30, LEFT, 760, RIGHT, 1100, '#ffe08a')
    save('title/storm' if is_stormy else 'title/dusk')


def cavern():
    """Mudgrum's hall in the Glimmer Caves."""
    rng.seed(5)
    wash(box(LEFT, TOP, WIDTH, HEIGHT), (0, '#121634', 1), (.3, '#1a2c52', 1), (.62, '#2c7f8c', 1), (.8, '#1d3f60', 1), (1, DEEP, 1))
    glow(360, 600, 420, MINT, .6)
    wash(box(270, 120, 180, 760), (0, '#c8f7e0', 0), (.4, '#c8f7e0', .6), (1, '#f0fff6', .9))
    for _ in range(26):
        x, y = between(278, 442), between(260, 760)
        line(f'M{x:.0f} {y:.0f} v{between(40, 120):.0f}', WHITE, 3, .4)
    for color, gap, roof_y in (('#2f7f90', 200, 330), ('#27587a', 280, 220), ('#1f3a62', 350, 110), ('#181f48', 430, -20)):
        for x in range(LEFT, RIGHT + 40, 44):
            edge = min(1, abs(x - 360) / gap) ** 3
            tip = roof_y + between(0, 90) + edge * between(120, 300)
            soft(corners([(x - 46, TOP), (x + 46, TOP), (x + 30, tip - 130), (x, tip), (x - 30, tip - 130)]), color, 10)
            if abs(x - 360) > gap:
                top = 900 - between(120, 330)
                soft(corners([(x - 50, 960), (x - 22, top + 90), (x, top), (x + 22, top + 90), (x + 50, 960)]), color, 10)
    wash(box(LEFT, 860, WIDTH, 200), (0, '#7fdccc', 1), (.4, '#35849a', 1), (1, '#1f3a62', 1))
    for _ in range(24):
        line(f'M{between(LEFT, RIGHT):.0f} {between(880, 1020):.0f} h{between(30, 90):.0f}', '#c8f7e0', 3, .35)
    flat(oval(360, 880, 270, 34), '#24456a')
    flat(oval(360, 870, 256, 28), '#3a7088')
    for x, y, size, color in ((60, 890, 2, MINT), (-60, 900, 1.4, '#f0a0e0'), (670, 890, 2.2, '#f0a0e0'), (790, 900, 1.5, MINT),
                              (150, 880, .9, '#9fb8ff'), (580, 884, 1, MINT)):
        crystals(x, y, size, color)
    for x, y, turn, color in ((50, 330, 150, '#9fb8ff'), (690, 380, -140, MINT)):
        with at(x, y, 1, turn):
            crystals(0, 0, 1.1, color)
    lookout(980, '#3a5578', '#8fe0d8', (), MINT)
    toadstools(40, 1020, 1.1, '#ff9ac0')
    crystals(672, 1090, .9, MINT)
    motes(46, LEFT, 300, RIGHT, 1100, MINT)
    save('title/cavern')


def beams():
    for i in range(12):
        w0 = math.pi * i / 6
        w1 = w0 + (.2 if i % 2 else .1)
        fade = gradient('radial', 'gradientUnits="userSpaceOnUse" cx="0" cy="0" r="200"', ((0, DAWN, .6), (.4, DAWN, .2), (1, DAWN, 0)))
        flat(corners([(0, 0)] + [(200 * math.cos(w), 200 * math.sin(w)) for w in (w0, w1)]), fade)
    save('title/beams', -200, -200, 400, 400)


def trail():
    """The sweep of light on which the backpack's contents fly out."""
    path = 'M150 900 C20 800 60 640 200 600 S340 560 372 500'
    for width, alpha in ((110, .06), (80, .1), (52, .14), (26, .22), (7, .8)):
        line(path, DAWN, width, alpha)
    rng.seed(3)
    for _ in range(22):
        flat(star(between(30, 330), between(540, 800), between(3, 9)), '#fff6d8', round(between(.5, 1), 2))
    save('title/trail', 0, 440, 440, 520)


def castle(wall, seam, pane, shade, heaven, lights):
    """The gatehouse: two turrets, and the foot of the tower, which the chapter's sign covers."""
    turret, roofs, shaft, front = wall
    for x in (196, 524):
        masonry(x - 44, x + 44, 650, lambda _: 318, turret, lights, 25)
        roof(x, 330, 56, 122, roofs)
        line(f'M{x - 34} 300 Q{x} 310 {x + 34} 300 M{x - 19} 268 Q{x} 275 {x + 19} 268', seam, 3)
        window(x + (x - 360) * .08, 404, 9, pane)
    masonry(252, 468, 200, lambda _: TOP - 30, shaft, lights, 25)
    masonry(220, 500, 650, lambda x: 186 if int((x - 220) / 56) % 2 else 160, front, lights)
    wash(box(250, TOP, 220, 170 - TOP), (0, heaven, .95), (.65, heaven, .75), (1, heaven, 0))
    window(360, -70, 12, pane)
    flat(box(468, 166, 32, 484), DUSK, shade)


def way(earth, paving, lights):
    """The paved way from the gate to the player."""
    flat('M250 660 Q200 800 60 1000 L0 1280 H720 L660 1000 Q520 800 470 660 Z', earth, .85)
    y = 690
    while y < 1260:
        high, half = 13 + (y - 690) * .085, 112 + (y - 690) * .5
        x = 360 - half + between(-14, 10)
        while x < 360 + half - high:
            w = high * between(2.2, 3.6)
            stone([(x + 9, y + 4), (x + w - 9, y + 4), (x + w - 5, y + high - 5), (x + 5, y + high - 5)], paving, lights, 6)
            x += w
        y += high + 2


def gate(stones, steps, lights):
    """The arch and its steps, open and lit within. The door is drawn apart."""
    arch_stones(360, 642, 84, 366, 32, stones, lights, 11)
    with inside(arch(360, 642, 84, 366)):
        for i, color in enumerate(('#f3b86c', '#ffd08a', DAWN, '#fff3cc', '#fffdf0')):
            k = 1 / (1 + .26 * i)
            flat(arch(360, 540 + 104 * k, 84 * k, 540 - 174 * k), color)
    for i in range(3):
        half, y = 116 + i * 16, 642 + i * 16
        flat(box(360 - half, y, 2 * half, 18, 5), steps[0])
        flat(box(360 - half, y, 2 * half, 8, 4), steps[1])


def sconce(x):
    with at(x, 506, 1.15):
        soft('M-4 8 L4 8 L2 46 L-2 46 Z', '#4a3040', 3)
        soft('M-8 26 h16 v4 h-16 Z M-13 0 L13 0 L7 12 L-7 12 Z', '#33243f', 4)


def overgrown(greens):
    for x, y, length in ((228, 180, 220), (246, 190, 110), (492, 180, 150), (476, 190, 250), (160, 420, 150), (560, 440, 170)):
        ivy(x, y, length, .9)
    for x, y, rx, ry in ((176, 646, 56, 22), (546, 648, 56, 22), (236, 182, 24, 8), (486, 182, 26, 8), (-100, 690, 60, 26),
                         (810, 700, 60, 26)):
        foliage(x, y, rx, ry, greens, .8)


def tent(cloth, stripe, inner):
    form('M-96 0 Q-40 -50 0 -126 Q40 -50 96 0 Z', cloth, 30, 0,
         lambda: line('M0 -126 Q-26 -50 -62 4 M0 -126 Q26 -50 62 4', stripe, 15))
    flat('M-26 0 Q-6 -40 0 -82 Q6 -40 26 0 Z', inner)
    line('M0 -124 V-152', '#4a3040', 4)
    flat('M2 -152 L30 -143 L2 -134 Z', '#d8645a')


def bunting(string):
    for flip in (False, True):
        with at(360, 0, 1, 0, flip):
            line('M204 470 Q290 570 370 540 Q440 520 500 470', string, 2.5)
            for i, (u, v) in enumerate(((226, 493), (254, 515), (284, 532), (316, 542), (346, 544), (380, 537), (414, 524), (448, 507))):
                with at(u, v, 1, 40 - i * 11):
                    flat('M-11 0 H11 L0 25 Z', ('#d8645a', '#e9b867', '#4aa69e')[i % 3])


def grassland(count, greens, flowers):
    for _ in range(count):
        x, y = rng.choice((between(LEFT, 150), between(570, RIGHT))), between(740, 900)
        grass(round(x), round(y), .5 + (y - 700) / 320, rng.choice(greens))
        if rng.random() < .4:
            flat(star(x + 10, y - 14, 5, .6, 5), rng.choice(flowers))


def hearth():
    for u, v in ((616, 834), (686, 834), (636, 844), (666, 845)):
        rock(u, v, .4, '#8d7a94')
    line('M626 830 L674 816 M628 816 L676 830', '#5a3a3c', 10)


def camp():
    """The camp before the tower, at dusk. Its door and its flames are drawn apart."""
    rng.seed(8)
    lights = [(360, 560, 260, 300, FLAME, .66), (360, 740, 340, 190, '#ffd9a0', .7)]
    sky(560, (566, 196, 38))
    for x, y, size, color in ((110, 300, 1.2, '#c98bb0'), (630, 250, 1, '#a67cb0'), (640, 400, 1.3, '#f3b4a4'),
                              (60, 440, 1, '#fbc8a4'), (-90, 370, 1, '#f3b4a4'), (820, 320, 1, '#c98bb0')):
        cloud(x, y, size, color, .7)
    soft(PEAKS, '#9a6c9e')
    flat(HILLS, '#6c568f')
    for color, y, low, high in (('#4d477e', 600, 70, 110), ('#353a68', 650, 100, 170)):
        flat(box(LEFT, y - 6, WIDTH, 90), color)
        forest(lambda _: y - 4, low, high, 34, color)
    castle(('#544b84', '#357a86', '#4c457e', '#6a5f98'), '#2a5572', '#ffd98e', .25, '#1f2552', lights)

    wash(box(LEFT, 640, WIDTH, 640), (0, '#47706e', 1), (.4, '#2f5560', 1), (1, '#1d2848', 1))
    for x, y, rx in ((90, 720, 130), (640, 760, 140), (40, 860, 150), (660, 900, 120)):
        flat(oval(x, y, rx, rx * .14), '#5a8a72', .3)
    way('#54486a', '#76699a', lights)
    gate('#a194bf', ('#695a88', '#bfa4ae'), lights)
    wash('M354 640 H366 L450 860 H270 Z', (0, '#fff0be', .6), (1, '#fff0be', 0))
    for x in (208, 512):
        glow(x, 490, 120, FLAME, .62)
        sconce(x)
    overgrown(GREENS)

    with at(70, 722):
        flat(oval(8, 2, 104, 12), DEEP, .3)
        tent('#c9a58f', '#b05a5c', '#ffcf80')
        glow(0, -22, 64, FLAME, .5)
    barrel(668, 706, .95)
    barrel(618, 714, .75)
    jar(700, 730, .9)
    bunting('#2b2748')
    grassland(50, ('#4f8a70', '#3f7466'), ('#f7c0d0', '#ffe9a8'))
    glow(650, 806, 150, FLAME, .6, 110)
    hearth()
    dusk_below(840)
    toadstools(38, 842, 1, MINT)
    save('lobby/camp')


def door():
    for flip in (False, True):
        with at(360, 0, 1, 0, flip):
            wing = 'M4 637 V370 A80 80 0 0 1 81 450 V637 Z'
            flat(wing, '#7c4c42' if flip else '#6b4040')
            with inside(wing):
                line('M24 360 V640 M44 360 V640 M64 360 V640', '#4e3040', 2.5)
                for v in (446, 590):
                    flat(box(14, v, 70, 15, 7), '#3a3050')
                    for u in (24, 46, 68):
                        flat(oval(u, v + 7.5, 2.6, 2.6), '#c9a06a')
            line(oval(25, 532, 11, 12), '#e9b867', 4.5)
            flat(oval(25, 519, 6, 6), '#c98f4a')
            line(wing, INK, 3.5)
    glow(360, 520, 30, DAWN, .5, 150)
    line('M360 372 V638', '#fff8dc', 4)
    save('lobby/door', 270, 360, 180, 290)

    glow(360, 520, 190, DAWN, .7, 250)
    glow(360, 520, 50, '#fffdf0', .9, 190)
    wash('M280 640 H440 L560 900 H160 Z', (0, '#fff0be', .6), (1, '#fff0be', 0))
    save('lobby/door_light', 160, 260, 400, 640)


def fireside():
    """The porters' fire, behind the chat. It is dark where the names are."""
    rng.seed(3)
    for floor, low, high, color in ((252, 96, 150, '#2d3a6c'), (266, 60, 110, '#2a3464')):
        for x in range(-20, 650, 44):
            pine(x + between(-12, 12), floor + between(0, 8), between(low, high) * (.75 + abs(x - 308) / 620), color)
    flat('M-10 262 Q160 236 308 246 Q470 238 630 264 V360 H-10 Z', '#242d58')
    with at(508, 276, .95):
        tent('#6a5a8c', '#7d4f74', '#e0a060')
    glow(318, 276, 190, FLAME, .34, 110)
    for x, y, turn in ((214, 298, 6), (424, 300, -7), (318, 322, 0)):  # seats for whoever comes
        with at(x, y, 1, turn):
            flat(oval(0, 11, 48, 7), DEEP, .35)
            form(box(-42, -10, 84, 21, 10), '#64486a', 0, 0)
            flat(oval(-33, .5, 8, 10), '#9a7484')
            line('M-16 -4 H24 M-8 3 H32', '#523a5c', 2.5)
    with at(-332, -548):
        hearth()
    flame(318, 284, 1.25)
    with at(408, 282, .75):  # a backpack that rests, too
        flat(oval(2, 2, 32, 6), DEEP, .35)
        form('M-24 0 Q-30 -50 0 -54 Q30 -50 24 0 Z', '#8a5a50', 9, 0)
        soft('M-22 -34 Q0 -20 22 -34 Q20 -52 0 -54 Q-20 -52 -22 -34 Z', '#9c6a58', 3)
        flat(box(-5, -32, 10, 11, 2), '#d9a85c')
    save('social/fireside', 0, 90, 616, 250)


def draw():
    valley(False)
    valley(True)
    cavern()
    beams()
    trail()
    camp()
    door()
    flame(0, 0, 1.4)
    save('lobby/flame', -32, -100, 64, 108)
    fireside()


if __name__ == '__main__':
    draw()
