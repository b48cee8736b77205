"""The camp on the morning after chapter 2: the sun is up, somebody has made breakfast, and one tenant complains."""
from front import *

SUN, GOLD, SKY, MEADOWS = (76, 452), '#ffe9a6', '#4d97cf', ('#2f6a5c', '#4a9468', '#8cc46e')


def sunrise():
    flat(box(LEFT, TOP, WIDTH, HEIGHT), SKY)
    wash(box(LEFT, TOP, WIDTH, 880), (0, '#3f7fc4', 1), (.4, '#6fb4dc', 1), (.62, '#b9e0dc', 1), (.8, '#ffe9b4', 1), (1, '#ffc98a', 1))
    x, y = SUN
    for i in range(15):  # the beams fan out, each fading towards the sky's edge
        w0 = math.radians(-174 + i * 12 + between(-2, 2))
        w1 = w0 + math.radians(between(4, 7))
        fade = gradient('radial', f'gradientUnits="userSpaceOnUse" cx="{x}" cy="{y}" r="760"',
                        ((0, '#fffbe0', .6), (.4, '#fff3c4', .26), (1, '#fff3c4', 0)))
        flat(corners([(x, y)] + [(x + 900 * math.cos(w), y + 900 * math.sin(w)) for w in (w0, w1)]), fade)
    glow(x, y, 420, '#fff2b8', .85)
    flat(oval(x, y, 62, 62), '#fff6cc')
    flat(oval(x, y, 50, 50), '#fffdf0')


def bird(x, y, size, color):
    line(f'M{x - 13 * size} {y - 5 * size} Q{x - 6 * size} {y - 9 * size} {x} {y} Q{x + 6 * size} {y - 9 * size} {x + 13 * size} {y - 5 * size}',
         color, 3 * size)


def lark(x, y):
    """On the turret's tip, singing."""
    with at(x, y, 1.05):
        line('M-2 0 v-6 M4 0 v-6', '#7a4a3c', 2)
        soft('M-15 -12 L-27 -5 L-14 -7 Z', '#8a5a46', 2)
        flat('M-17 -11 Q-12 -27 4 -27 Q17 -26 15 -15 Q10 -4 -4 -5 Q-13 -6 -17 -11 Z', '#a9714f')
        flat('M3 -10 Q14 -10 15 -18 Q10 -4 -3 -5 Z', '#f7e3c0')
        flat(oval(11, -29, 9, 8.5), '#a9714f')
        soft('M6 -35 L3 -43 L12 -37 Z', '#8a5a46', 2)
        flat('M18 -33 L29 -39 L20 -29 Z M19 -28 L29 -27 L18 -25 Z', '#f0a94a')
        flat(oval(13, -31, 2, 2.4), INK)
        flat('M-12 -13 Q-2 -22 7 -15 Q0 -7 -12 -13 Z', '#7f5240')


def note(x, y, size, color):
    with at(x, y, size):
        flat(oval(0, 0, 5.5, 4.4), color)
        line('M4.6 -1 V-21 Q13 -18 12 -9', color, 2.6)


def gloam_at_window(x, y):
    """Lord Gloam in his nightcap. He had hoped for a longer night."""
    with at(x, y, 1.22):
        flat(arch(0, 0, 23, -72), '#cbbcdf')
        with inside(arch(0, 0, 18, -66)):
            flat(box(-20, -80, 40, 90), '#3a2f66')
            flat('M-17 6 Q-16 -18 0 -19 Q16 -18 17 6 Z', '#dfe4fa')
            flat(oval(0, -26, 14, 14), '#b9a4dc')
            flat('M-16 -30 Q-12 -52 8 -50 Q15 -40 15 -30 Q0 -38 -16 -30 Z', '#5b74c9')
            line('M-12 -41 Q2 -47 14 -41', '#f3d27a', 4)
            line('M-15 -30 Q0 -37 15 -30', '#fff3d8', 5)
            line('M-10 -28 L-3 -25 M10 -28 L4 -25', INK, 2.4)
            flat(oval(-5, -22.5, 1.9, 2.3) + oval(6, -22.5, 1.9, 2.3), INK)
            flat(oval(1, -15.5, 4.6, 3.8), '#5a2848')
        line('M6 -54 Q21 -57 26 -42', '#5b74c9', 7)  # the cap's tip and his fist are outside
        flat(oval(27, -37, 6, 6), '#f3d27a')
        line('M-14 -8 L-25 -27', '#dfe4fa', 8)
        flat(oval(-26, -32, 6.5, 6.5), '#b9a4dc')
        soft(box(-26, -2, 52, 6), '#e0d4ea', 3)


def breakfast():
    """The kettle over last night's fire, the pan beside it, and plates for everybody."""
    glow(650, 810, 120, FLAME, .4, 80)
    hearth()
    line('M650 724 L604 842 M650 724 L696 842 M650 722 V752', '#5f4038', 6)
    flat(oval(650, 722, 6, 6), '#7a5546')
    line('M631 768 Q650 738 669 768', '#54506c', 3.5)
    form('M624 766 H676 Q684 802 664 806 H636 Q616 802 624 766 Z', '#6f6c8c', 14, 0)
    flat(oval(650, 766, 27, 6.5), '#8b88a8')
    flat(oval(650, 766, 22, 4.6), '#f2c478')
    with at(640, 866, 1.05):
        flat(oval(6, 5, 36, 7), DEEP, .25)
        line('M22 -1 L58 -12', '#5a3a3c', 6)
        flat(oval(0, 0, 31, 11), '#4c4866')
        flat(oval(0, -2, 27, 8.6), '#67638a')
        for u, v in ((-10, -3), (9, -1)):
            flat(oval(u, v, 11, 4.6), '#fffaf0')
            flat(oval(u + 1, v - 1, 4.4, 2.4), '#ffbe3c')


def sleeper():
    """Somebody's feet, at the tent's door."""
    for x, turn in ((-13, -16), (12, 12)):
        with at(x, 5, 1, turn):
            soft('M-5 0 V-17 H6 V0 Z', '#f2e2c4', 3)
            soft('M-7 -18 Q0 -31 8 -18 L7 -9 H-6 Z', '#d8645a', 3)
            line('M-6 -12 H7', '#fff3d8', 3)


def camp():
    rng.seed(8)
    lights = [(150, 470, 210, 330, '#ffe3a0', .62), (360, 760, 420, 200, '#fff0c0', .4)]
    sunrise()
    for x, y, size, color in ((226, 132, .9, '#ffffff'), (640, 300, 1.35, '#fff1dc'), (150, 236, 1.1, '#fff6e0'), (18, 330, 1.3, '#ffe6bc'),
                              (-100, 250, 1.1, '#ffffff'), (830, 210, 1.2, '#ffffff'), (720, 430, 1, '#ffe0bc')):
        cloud(x, y, size, color, .8)
        cloud(x + 14 * size, y + 7 * size, size * .7, '#ffffff', .55)
    for x, y, size in ((150, 176, 1), (128, 196, .7), (176, 200, .75), (596, 388, .8), (622, 372, .6)):
        bird(x, y, size, '#5a6f98')
    soft(PEAKS, '#9fa8cf')
    mist(440, 110, '#ffeec0', .7)
    flat(HILLS, '#86b3a8')
    for color, y, low, high in (('#6ba58e', 600, 70, 110), ('#44806f', 650, 100, 170)):
        flat(box(LEFT, y - 6, WIDTH, 90), color)
        forest(lambda _: y - 4, low, high, 34, color)
        mist(y - 90, 100, '#fff0c4', .5)
    glow(SUN[0], 560, 250, '#fff0b4', .5, 170)
    castle(('#8d81b4', '#3f9d98', '#867bb0', '#a397c4'), '#2f7f86', '#bfe6ee', .2, '#5b9fd2', lights)
    gloam_at_window(533, 424)
    lark(524, 206)
    note(566, 176, .9, '#fffaf0')
    note(588, 152, 1.1, '#ffe08a')

    wash(box(LEFT, 640, WIDTH, 640), (0, '#a9cf7c', 1), (.16, '#7fb872', 1), (.5, '#5a9c70', 1), (1, '#3a7468', 1))
    for x, y, rx in ((90, 720, 130), (640, 760, 140), (40, 860, 150), (660, 900, 120)):
        flat(oval(x, y, rx, rx * .14), '#d9e88c', .32)
    flat('M220 646 H500 L640 700 Q560 730 420 700 Z', '#2f5c66', .3)  # the castle's shadow
    way('#8f8a92', '#cdbfc4', lights)
    gate('#d3c6dc', ('#9a8cae', '#efdccf'), lights)
    for x in (208, 512):
        sconce(x)
        line(f'M{x} 486 q-9 -14 0 -26 q9 -12 0 -28', WHITE, 4, .3)
    overgrown(MEADOWS)
    for x, y in ((228, 372), (246, 270), (476, 404), (492, 300), (160, 540), (560, 570), (188, 634), (536, 640), (204, 648)):
        flat(star(x, y, 8, .55, 5), rng.choice(('#ffd6e4', '#fff3b8', '#ffffff')))

    with at(70, 722):
        flat('M-90 0 Q40 -14 220 16 Q120 26 -60 10 Z', '#2f5c66', .3)
        tent('#fbe3c0', '#e8705e', '#8a5560')
        sleeper()
    flat('M640 708 Q720 702 800 724 Q720 730 640 714 Z', '#2f5c66', .3)
    barrel(668, 706, .95, '#a8715c')
    barrel(618, 714, .75, '#a8715c')
    jar(700, 730, .9, '#d08a70')
    lantern(668, 622, .92)
    bunting('#6a5a7c')
    grassland(70, ('#6fb46c', '#4f9a6c', '#94cc74'), ('#ffd0e0', '#fff0a8', '#ffffff'))
    for _ in range(40):  # dew
        x, y = rng.choice((between(LEFT, 190), between(540, RIGHT))), between(690, 880)
        flat(star(x, y, between(3, 6.5)), WHITE, .85)
    breakfast()
    wash(box(LEFT, 900, WIDTH, 380), (0, '#2f5f78', 0), (.5, '#2a5070', .4), (1, '#27386a', .8))
    save('lobby/camp_morning')


def draw():
    camp()


if __name__ == '__main__':
    draw()
