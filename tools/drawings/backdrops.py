"""Paintings behind screens: the stairwell between two floors, the inside of the shops, an alcove, and the chapters' banners."""
from rooms.halls import GREENS, NEAR
from rooms.parts import *

# The climber's path in content/motion/stage/climb.clips, in screen units.
STEP_RUN, STEP_RISE, STAIR_LEFT, GROUND = 80, 55, 90, 709
LANDING = GROUND - 6 * STEP_RISE


def outlook(towers, *sky, starry=True):
    """The stairwell's window, with the moon or the sun."""
    window(215, 380, 62, 120, '#8478ab', *sky, starry=starry)
    with inside(lancet(215, 372, 55, 130)):
        glow(243, 208, 60, '#fff3c9', .6)
        flat(oval(243, 208, 16, 16), '#fff3c9')
        for x, half, top in ((180, 7, 346), (198, 5, 358), (250, 8, 350)):
            spire(x, 384, half, top, towers)
        flat(oval(215, 384, 90, 22), towers)


def morning_outlook():
    """Laid over the window once the mornings are back."""
    outlook('#8fa3c8', (0, '#3f7fc4', 1), (.5, '#8cc6dc', 1), (.8, '#d6e6cc', 1), (1, '#ffd99a', 1), starry=False)
    save('background/common/stairwell_morning', 140, 106, 150, 278)


def stairwell():
    """Centred on the screen, so it extends as far above as below."""
    rng.seed(12)
    lights = [(570, 300, 330, 330, FLAME, .7), (60, 520, 210, 210, FLAME, .5), (215, 300, 220, 260, '#9fb4ff', .3)]
    flat(box(LEFT, -200, WIDTH, 1680), '#272147')
    masonry(LEFT, RIGHT, GROUND, lambda _: -250, '#4f467c', lights, 42)

    outlook('#5b4886', (0, '#1f2552', 1), (.5, '#54488f', 1), (.8, '#b4709b', 1), (1, '#f9b988', 1))
    stone([(138, 384), (292, 384), (286, 400), (144, 400)], '#9184b4', lights)
    wash('M160 400 H276 L400 700 H170 Z', (0, '#cfd8ff', .14), (1, '#cfd8ff', 0))
    banner(400, 150, 1.3, '#b8505a')
    torch(56, 500, 1.3)

    arch_stones(580, LANDING, 58, LANDING - 186, 24, '#a194bf', lights)
    with inside(arch(580, LANDING + 1, 58, LANDING - 186)):
        for i, color in enumerate(('#f3b86c', '#ffd08a', '#ffe4a8', '#fff3cc', '#fffdf0')):
            flat(arch(580 + i * 5, LANDING + 1, 58 - i * 9, LANDING - 186 + i * 17), color)
    wash(box(LEFT, -200, WIDTH, 380), (0, DEEP, .92), (.55, DEEP, .7), (1, DEEP, 0))

    tops = [(STAIR_LEFT + STEP_RUN * i, GROUND - STEP_RISE * (i + 1)) for i in range(6)]
    flight = f'M{STAIR_LEFT} {GROUND}' + ''.join(f' H{x} V{y}' for x, y in tops) + f' H{RIGHT} V{GROUND} Z'
    with at(-12, 0):
        flat(flight, DEEP, .35)
    flat(flight, '#3a3160')
    for x, y in tops:
        masonry(x, RIGHT, y + STEP_RISE, lambda _, top=y: top - 1, '#7b6fa6', lights, STEP_RISE / 2)
    for x, y in tops:
        run = STEP_RUN + 8 if y > LANDING else RIGHT - x + 6
        flat(box(x, y + 12, run - 6, 8), DEEP, .3)
        soft(box(x - 6, y + 2, run, 9), lit('#b3a5d0', x, y, lights), 5)

    arch_stones(570, GROUND, 88, 516, 24, '#9184b4', lights, 11)
    wash(arch(570, GROUND, 88, 516), (0, '#171430', 1), (1, '#2b2a52', 1))
    barrel(606, GROUND - 4, 1.35)
    jar(536, GROUND - 2, 1.2, '#6d8fa0')
    toadstools(504, GROUND, .8, MINT)
    for x, y, length in ((690, LANDING + 12, 170), (712, LANDING + 12, 100), (432, 448, 70), (146, 398, 80), (284, 398, 44)):
        ivy(x, y, length, 1.1)
    foliage(706, LANDING, 44, 12, GREENS, .8)

    flat(box(LEFT, GROUND, WIDTH, 780), '#2e2750')
    y = GROUND
    while y < 1480:
        high, x = 18 + (y - GROUND) * .16, LEFT - between(0, 80)
        while x < RIGHT:
            w = 60 + high * between(1.6, 2.8)
            stone([(x + 8, y + 5), (x + w - 8, y + 5), (x + w - 5, y + high - 4), (x + 5, y + high - 4)], '#5f5688', lights, 6)
            x += w
        y += high + 2
    for x, size in ((20, 1), (150, .8), (330, 1), (440, .7), (690, 1.1)):
        grass(x, GROUND + 6, size, '#4a8070')
    wash(box(LEFT, GROUND, WIDTH, 780), (0, DEEP, 0), (.18, DEEP, .6), (.7, DEEP, .92), (1, DEEP, .96))
    for x, y, length in ((20, -60, 330), (62, -60, 210), (700, -60, 250), (660, -60, 150)):
        ivy(x, y, length, 1.5, NEAR[1:] + ('#2f6058',))
    for x in (-20, 740):
        foliage(x, -60, 160, 100, NEAR, 1.4)
    motes(14, 380, 160, 700, 420, FLAME)
    save('background/common/stairwell', LEFT, -200, WIDTH, 1680)


def planks(top, bottom, color, lights, wide=100):
    flat(box(LEFT, top, WIDTH, bottom - top), mixed(color, DEEP, .55))
    for x in range(LEFT, RIGHT, wide):
        board = lit(mixed(color, rng.choice((DUSK, '#8a5a58')), between(0, .2)), x + wide / 2, (top + bottom) / 2, lights)
        flat(box(x + 2, top, wide - 4, bottom - top), board)
        for _ in range((bottom - top) // 130):
            u, v = x + between(16, wide - 16), between(top, bottom)
            line(f'M{u:.0f} {v:.0f} q{between(-7, 7):.0f} 50 0 {between(70, 150):.0f}', darker(board), 2.5, .6)


def bottle(x, y, size, color):
    with at(x, y, size):
        soft(box(-4, -44, 8, 8), '#b98f5e', 3)
        form('M-6 -36 H6 V-27 Q18 -22 17 -10 Q16 0 0 0 Q-16 0 -17 -10 Q-18 -22 -6 -27 Z', color, 6, 0)
        flat(oval(-8, -15, 2.5, 5), WHITE, .5)


def crate(x, y, side, color='#7d5550'):
    form(box(x - side / 2, y - side, side, side, 4), darker(color), side * .16, 0)
    left, top, inner = x - side * .43, y - side * .93, side * .86
    line(f'M{left} {top} h{inner} v{inner} h{-inner} Z l{inner} {inner}', color, side * .13)


def stall_wall():
    """Behind the keeper. Its foot is the counter, 330 below the top of the safe area."""
    rng.seed(21)
    planks(0, 330, '#5e3f52', [(120, 165, 380, 400, FLAME, .4)])
    for left, right in ((LEFT, 44), (196, RIGHT)):
        flat(box(left, 226, right - left, 10), DEEP, .3)
        soft(box(left, 216, right - left, 8), '#96644a', 4)
    colors = ('#d8645a', '#5fb878', '#6f9fe0', '#b98be0', '#e9b867')
    for i, x in enumerate((-112, -70, -24, 752, 796, 838)):
        bottle(x, 214, between(.9, 1.2), colors[i % 5])
    for x, color in ((-90, '#6d8fa0'), (22, '#a8685c'), (224, '#6d8fa0'), (790, '#a8685c')):
        jar(x, 312, 1.15, color)
    glow(120, 220, 170, FLAME, .4)
    crate(124, 314, 78)
    jar(124, 236, .9, '#6d8fa0')
    for x in (-160, 34, 224, 866):
        chain(x, 0, 150)
        lantern(x, 170, 1)
    save('shop/stall_wall', LEFT, 0, WIDTH, 330)


def shop_lantern():
    """Hangs from a shelf."""
    chain(100, 0, 150)
    lantern(100, 170, 1)
    save('shop/lantern', 0, 0, 200, 272)


def stall_front():
    """Below the counter, where the goods hang."""
    rng.seed(22)
    planks(0, 1360, '#4f3652', [])
    wash(box(LEFT, 0, WIDTH, 1360), (0, DEEP, .55), (.04, DEEP, .05), (1, DEEP, .7))
    save('shop/stall_front', LEFT, 0, WIDTH, 1360)


def stall_stock():
    """Pim's stock on the floor, which shows under a short list of goods."""
    rng.seed(23)
    wash(box(LEFT, 210, WIDTH, 150), (0, '#43345a', 1), (.6, '#251c42', 1))
    line(f'M{LEFT} 210 H{RIGHT}', '#2a2046', 6)
    for x, y, side in ((-70, 236, 120), (62, 238, 128), (44, 110, 88), (790, 238, 124)):
        crate(x, y, side)
    barrel(184, 240, 1.6)
    barrel(660, 240, 2)
    jar(566, 246, 1.7)
    jar(260, 248, 1.1, '#6d8fa0')
    bottle(172, 140, 1, '#5fb878')
    bottle(202, 142, .8, '#d8645a')
    candles(660, 116, 1.2)
    toadstools(500, 244, .9, MINT)
    save('shop/stall_stock', LEFT, 0, WIDTH, 360)


def stall_loft():
    """Fills what a tall phone adds between the awning and the offers of the run's shop."""
    rng.seed(24)
    planks(0, 420, '#4f3652', [(x, 190, 260, 260, FLAME, .35) for x in (150, 570)])
    colors = ('#d8645a', '#5fb878', '#6f9fe0', '#b98be0', '#e9b867')
    flat(box(230, 268, 260, 10), DEEP, .3)
    soft(box(230, 258, 260, 8), '#96644a', 4)
    for i, x in enumerate(range(260, 480, 50)):
        bottle(x, 256, between(1, 1.3), colors[i])
    for x, side in ((84, 104), (176, 70), (628, 96)):
        crate(x, 420, side)
    barrel(528, 420, 1.4)
    jar(276, 420, 1.5)
    jar(440, 420, 1.2, '#6d8fa0')
    candles(360, 416, 1.2)
    bottle(176, 348, 1.1, colors[3])
    toadstools(630, 324, .9, MINT)
    for x in (150, 570):
        chain(x, 0, 200)
        lantern(x, 220, 1.1)
    pennants(0, 110, 360, 110, 40)
    pennants(360, 110, 720, 110, 40)
    save('shop/stall_loft', 0, 0, 720, 420)


def alcove():
    """A torchlit niche, for the object that a question is about."""
    rng.seed(25)
    wall, floor = '#675c94', 170
    lights = [(360, 110, 200, 150, FLAME, .35), (204, 80, 110, 110, FLAME, .5), (516, 80, 110, 110, FLAME, .5)]
    flat(box(90, 0, 540, 204), mixed(wall, DEEP, .6))
    masonry(80, 640, floor, lambda _: -30, wall, lights, 30)
    flat(box(90, floor, 540, 40), mixed(wall, DEEP, .35))
    arch_stones(360, floor, 92, 18, 22, lighter(wall, .25), lights)
    wash(arch(360, floor, 92, 18), (0, '#5a4478', 1), (1, '#e0a070', 1))
    glow(360, 116, 110, '#ffe8b0', .7)
    flat(oval(360, 180, 74, 10), DEEP, .4)
    for side in SIDES:
        torch(360 + side * 156, 92, .9)
        ivy(360 + side * 250, -4, 120, 1)
        foliage(360 + side * 256, 196, 44, 16, GREENS, .9)
        toadstools(360 + side * 186, 192, .8, MINT if side < 0 else '#f79ac0')
    save('stage/alcove', 90, 0, 540, 204)


def chapter_banner(chapter, wall, light, decorate):
    """The way into a chapter, above the lineup."""
    rng.seed(30 + chapter)
    lights = [(360, 370, 260, 190, light, .45), (232, 300, 130, 130, FLAME, .5), (488, 300, 130, 130, FLAME, .5)]
    flat(box(54, 200, 612, 270), mixed(wall, DEEP, .6))
    masonry(40, 680, 440, lambda _: 160, wall, lights, 30)
    flat(box(54, 440, 612, 30), mixed(wall, DEEP, .35))
    arch_stones(360, 440, 66, 232, 25, lighter(wall, .25), lights)
    tunnel([mixed('#232048', light, k) for k in (0, .15, .32, .5, .72, .95)])
    for side in SIDES:
        torch(360 + side * 128, 312)
        decorate(side)
    save(f'stage/chapter_{chapter}', 54, 200, 612, 260)


def mossy(side):
    banner(360 + side * 204, 222, 1, '#b8505a')
    for across, length in ((260, 150), (288, 210), (96, 46)):
        ivy(360 + side * across, 196, length, 1.1)
    foliage(360 + side * 286, 446, 50, 18, GREENS, .9)
    toadstools(360 + side * 212, 450, 1.1, MINT if side < 0 else '#f79ac0')


def glimmering(side):
    crystals(360 + side * 268, 456, 1.7, MINT if side < 0 else '#c79af0')
    crystals(360 + side * 196, 452, .7, '#f79ac0' if side < 0 else MINT)


def windy(side):
    cloud(360 + side * 250, 270, 1, '#dfe6f7', .6)
    nest(360 + side * 240, 446, 1.1)


def burning(side):
    chain(360 + side * 286, 200, 340)
    brazier(360 + side * 226, 452, 1.3)


def draw():
    for chapter, look in enumerate((('#675c94', MINT, mossy), ('#3f6486', MINT, glimmering), ('#6f7896', '#ffe8b0', windy),
                                    ('#5a3c50', '#ff9a4a', burning)), 1):
        chapter_banner(chapter, *look)
    stairwell()
    morning_outlook()
    stall_wall()
    shop_lantern()
    stall_front()
    stall_stock()
    stall_loft()
    alcove()
