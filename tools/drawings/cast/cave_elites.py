"""The four elites of the caves."""
from .monster import *


def fencing_prawn():
    f = monster('fencing_prawn', 'Sir Prawn, who will have it known that he is not a shrimp.', 'prawn', 112, 306, frame=LARGE_FRAME, shadow=92)
    shell, band, belly, cloth = '#ff8a66', '#e85f52', '#ffd9bd', '#3b4f9a'
    with f.part('cape', (0, -168)) as d:
        with d.filled('M-30 -176 L36 -172 Q84 -120 104 -48 Q84 -60 70 -44 Q54 -58 36 -42 L-10 -60 Z', cloth, 10):
            d.line('M100 -46 Q84 -62 70 -46 Q54 -60 36 -44', GOLD, 6)
    with f.part('tail', (-16, -44)) as d:
        for u, v in ((-164, -84), (-150, -124), (-114, -136)):
            d.form(leaf(-112, -66, u, v, 17), band, 5)
        with d.filled(tube((4, -48, 38), (-38, -28, 32), (-84, -30, 24), (-112, -58, 15), (-112, -74, 11)), shell, 4, fall=8):
            d.line('M-26 -74 Q-8 -46 -22 8 M-56 -66 Q-44 -34 -62 4 M-84 -60 Q-76 -36 -100 -10', band, 6)
    for d, _ in f.pair('leg', (26, -40)):
        d.limb('M12 -36 L34 -22 L26 -2 M26 -44 L54 -28 L48 -2', band, 7)
    with f.part('torso', (0, -40)) as d:
        with d.filled(tube((4, -46, 40), (14, -100, 44), (4, -164, 34)), shell, 14):
            d.flat(tube((-4, -40, 24), (6, -100, 27), (-2, -170, 20)), belly)
            d.line('M-60 -58 Q4 -38 70 -62 M-50 -88 Q10 -68 76 -92 M-50 -118 Q10 -98 76 -122', band, 4.5)
    with f.part('arm_l', (-28, -142)) as d:
        d.limb('M-28 -142 Q-70 -132 -66 -104 L-40 -92', shell, 12)
        d.form(circle(-38, -92, 11), shell, 3)
    with f.part('head', (2, -178)) as d:
        d.form('M-26 -246 Q-30 -272 -14 -282 L-10 -268 Q-4 -292 12 -300 L12 -282 Q22 -306 44 -312 Q30 -284 32 -246 Z', band, 7)
        d.form(symmetric('M0 -262 Q54 -262 54 -214 Q52 -178 0 -172'), shell, 13)
        d.flat(oval(-34, -200, 8, 5) + oval(34, -200, 8, 5), band, .6)
        d.mass(puffs(*((x, -168 + abs(x) * -.08, 13) for x in range(-42, 43, 14))), WHITE, 4, 4, 3.5)
    f.face(-222, 22, 13, 'dot', frown=5, mouth='smile', mouth_y=-182, mouth_width=14)
    for d, _ in f.pair('whisker', (8, -198), 'head'):
        d.line('M8 -198 Q70 -216 106 -262 Q136 -304 170 -292 Q194 -280 182 -258 Q172 -246 162 -258', INK, 12)
        d.line('M8 -198 Q70 -216 106 -262 Q136 -304 170 -292 Q194 -280 182 -258 Q172 -246 162 -258', band, 5)
        d.form('M2 -200 Q24 -212 48 -196 Q58 -188 68 -196 Q64 -176 42 -180 Q18 -184 2 -194 Z', WHITE, 0, 3.5)
    with f.part('weapon', (96, -130)) as d, d.at(98, -132, 38):
        with d.filled('M-4 -8 L-2.5 -170 L0 -182 L2.5 -170 L4 -8 Z', STEEL, 0):
            d.flat(box(0, -190, 8, 190), '#a9b8cd')
        d.limb('M0 0 V20', LEATHER, 6, 3.5)
        d.form('M-26 -4 Q-22 -26 0 -26 Q22 -26 26 -4 Q0 4 -26 -4 Z', GOLD, 9)
    with f.part('arm_r', (34, -142)) as d:
        d.limb('M36 -142 Q72 -108 92 -126', shell, 12)
        d.form(circle(98, -130, 12), shell, 4)
    return f.finish((170, -230), 'weapon', 'slash')


def foreman_badger():
    f = monster('foreman_badger', 'The Foreman. One whistle: work. Two whistles: work faster.', 'foreman', 116, 290, frame=LARGE_FRAME, shadow=96)
    fur, white, vest, helmet = '#6f7388', '#f6f3ee', '#ff8f3c', GOLD
    for d, _ in f.pair('leg', (34, -34)):
        d.form(box(10, -44, 44, 34, 8), '#3f4a7a', 8)
        d.form('M8 -20 H54 Q72 -16 70 3 H8 Z', '#4a3350', 7)
    with f.part('arm_l', (-72, -134)) as d:
        d.limb('M-72 -132 Q-96 -96 -122 -104', fur, 26)
    with f.part('torso', (0, -34)) as d:
        with d.filled(symmetric('M0 -166 L74 -156 Q102 -120 88 -36 Q50 -22 0 -22'), fur, 18):
            for _ in d.both_sides():
                d.flat('M20 -172 L110 -172 V-20 H26 Q34 -90 20 -172 Z', vest)
                d.flat('M46 -172 H62 L68 -20 H52 Z', '#fff3a0')
            d.flat(box(-120, -74, 240, 16), '#fff3a0')
            d.flat('M-20 -180 H20 Q34 -90 26 -10 H-26 Q-34 -90 -20 -180 Z', '#e9e2d6')
            d.line('M-20 -172 Q-34 -90 -26 -20 M20 -172 Q34 -90 26 -20', INK, 3.5)
    with f.part('held', (-126, -106), 'arm_l') as d, d.at(-140, -112, -8):
        d.form(box(-38, -52, 76, 96, 7), WOOD, 8)
        with d.filled(box(-30, -40, 60, 76, 3), PAPER, 0, 3):
            d.line('M-14 -22 H22 M-14 -6 H18 M-14 10 H22 M-14 26 H10', PAPER_DARK, 5)
            d.line('M-25 -24 l4 4 l6 -8 M-25 -8 l4 4 l6 -8', CORAL, 3.5)
        d.form(box(-16, -60, 32, 16, 4), IRON, 5, 3.5)
    with f.part('paw', (-118, -100), 'arm_l') as d:
        d.mass(puffs((-112, -104, 13), (-118, -118, 8), (-122, -106, 8), (-119, -93, 8)), darker(fur), 4)
    with f.part('head', (0, -150)) as d:
        for _ in d.both_sides():
            d.form(circle(58, -212, 16), fur, 3)
            d.flat(circle(59, -211, 8), white)
        with d.filled(symmetric('M0 -256 Q66 -254 68 -198 L88 -172 L66 -168 L70 -152 L44 -154 Q22 -134 0 -134'), white, 13):
            for _ in d.both_sides():
                d.flat('M14 -260 H52 Q54 -210 44 -176 Q34 -158 20 -152 Q14 -200 14 -260 Z', '#3a3548')
    f.face(-202, 31, 13, 'glow', '#fff6d8', frown=7, brows=white)
    with f.part('nose', (0, -176), 'head') as d:
        d.form(oval(0, -180, 16, 12), INK, 0, 3)
        d.glint(-5, -184, 4, 2.5)
    with f.part('weapon', (0, -156), 'head') as d:
        d.line('M-8 -146 Q-40 -120 -30 -96', INK, 4)
        with d.filled('M-12 -164 H34 V-150 H20 Q20 -132 2 -132 Q-18 -132 -16 -150 Q-16 -158 -12 -164 Z', STEEL, 6):
            d.flat(circle(2, -147, 6), INK)
        d.line('M16 -164 V-156', INK, 4)
    with f.part('hat', (0, -238)) as d:
        with d.filled(symmetric('M0 -300 Q62 -298 66 -238 L0 -232'), helmet, 14):
            d.flat(box(-8, -310, 16, 90), lighter(helmet, .45))
        d.form('M-84 -236 Q0 -256 84 -236 Q88 -222 76 -222 Q0 -240 -76 -222 Q-88 -222 -84 -236 Z', lighter(helmet), 10)
        d.glow(0, -264, 58, '#fff3a0', .8)
        d.form(circle(0, -264, 20), IRON, 5)
        d.form(circle(0, -264, 13), '#fffbe0', 0, 3)
    with f.part('arm_r', (72, -134)) as d:
        d.limb('M72 -132 Q104 -112 136 -138', fur, 26)
        d.limb('M152 -148 L182 -162', darker(fur), 10)
        d.mass(puffs((146, -144, 17), (150, -132, 9), (142, -128, 9)), darker(fur), 5)
    with f.effect('strike', (14, -150), 'head') as d:
        for r, alpha in ((30, .95), (52, .8), (76, .55)):
            d.line(f'M{30 + r * .6:.0f} {-150 - r:.0f} Q{30 + r * 1.5:.0f} -150 {30 + r * .6:.0f} {-150 + r:.0f}', WHITE, 7, alpha)
            d.line(f'M{-(r * .6 + 10):.0f} {-150 - r:.0f} Q{-(r * 1.5 + 10):.0f} -150 {-(r * .6 + 10):.0f} {-150 + r:.0f}', WHITE, 7, alpha)
    return f.finish((8, -146), 'head')


def beetle_mount():
    f = monster('beetle_mount', 'The mount of the Beetle Knight, in its Sunday shell.', 'beetle', 150, 300, frame=LARGE_FRAME, shadow=146)
    shell, trim, body = '#1f9c8f', GOLD, '#8a74c9'
    for d, _ in f.pair('leg', (80, -40)):
        d.limb('M70 -46 L112 -70 L130 -4 M96 -44 L148 -62 L170 -4 M56 -34 L84 -42 L92 -2', body, 10)
    with f.part('torso') as d:
        with d.filled(symmetric('M0 -176 Q128 -176 146 -66 Q140 -34 84 -28 L0 -24'), shell, 22):
            for _ in d.both_sides():
                d.line('M18 -180 Q92 -150 98 -20', trim, 6)
            d.line('M0 -180 V-20', INK, 4)
        for _ in d.both_sides():
            for x, y, r, color in ((84, -140, 14, ROSE), (114, -100, 16, MINT), (130, -58, 11, '#ffd05a'), (30, -112, 9, LILAC)):
                gem(d, x, y, r, color)
        d.form(symmetric('M0 -190 Q44 -188 56 -170 L52 -140 Q24 -128 0 -128'), '#b0356a', 9)
        d.line('M-50 -144 Q0 -120 50 -144', GOLD, 5)
    f.bone('neck', 'torso', (0, -60))
    for d, _ in f.pair('jaw', (38, -62), 'neck'):
        d.form('M24 -66 Q26 -98 50 -110 Q78 -118 84 -96 Q86 -80 70 -78 Q74 -92 64 -94 L58 -86 L53 -92 Q46 -84 48 -60 Z', body, 6)
    with f.part('head', (0, -60), 'neck') as d:
        d.form(symmetric('M0 -88 Q56 -88 58 -46 Q52 -10 0 -8'), body, 13)
        d.flat(oval(-38, -36, 8, 5) + oval(38, -36, 8, 5), ROSE, .5)
    f.face(-52, 24, 14, 'round', '#fff6d8', frown=3, brows=None, mouth='smile', mouth_y=-26, mouth_width=20)
    return f.finish((0, -30), 'head')


def mouse_knight():
    f = monster('beetle_mount_sub', 'The Beetle Knight: thimble, button, needle.', 'mouse', 74, 200, frame=LARGE_FRAME, origin=(0, -134), size=.8, shadow=0)
    fur, pink, steel, cloth = '#d9cdbf', '#f7a9a8', '#b9c6d9', CORAL
    for d, _ in f.pair('leg', (22, -22)):
        d.limb('M14 -28 L44 -20 L46 -2', cloth, 13)
        d.form('M34 -8 H52 Q64 -4 62 6 H34 Z', steel, 4, 3.5)
    with f.part('tail', (20, -24)) as d:
        d.limb('M20 -20 Q70 -20 84 -46 Q92 -64 80 -70', pink, 5, 3.5)
    with f.part('torso', (0, -24)) as d:
        with d.filled(symmetric('M0 -88 L32 -82 Q46 -44 34 -18 L0 -12'), cloth, 9):
            d.flat('M-8 -92 H8 V-10 H-8 Z', WHITE)
            d.flat(box(-50, -58, 100, 15), WHITE)
    with f.part('head', (0, -84)) as d:
        for _ in d.both_sides():
            d.form(circle(52, -164, 32), fur, 7)
            d.flat(circle(51, -162, 19), pink)
        d.form(symmetric('M0 -176 Q52 -174 52 -130 Q44 -92 0 -84'), fur, 10)
        d.flat(oval(-33, -112, 8, 5) + oval(33, -112, 8, 5), pink, .8)
        d.line('M-22 -106 L-54 -112 M-22 -100 L-52 -98 M22 -106 L54 -112 M22 -100 L52 -98', INK, 2.5)
    f.face(-128, 22, 12, 'dot', frown=7, mouth='fang', mouth_y=-94, mouth_width=12)
    with f.part('nose', (0, -110), 'head') as d:
        d.form(oval(0, -110, 9, 7), pink, 0, 3.5)
    with f.part('hat', (0, -160)) as d:
        with d.filled(symmetric('M0 -222 Q28 -222 32 -206 L42 -156 L0 -150'), steel, 10):
            for y, count in ((-206, 2), (-192, 3), (-178, 3)):
                dots(d, darker(steel), *((x * 20 + (10 if count == 2 else 0), y, 3.4) for x in range(-2, 2 + count % 2)))
        d.form('M-46 -160 Q0 -146 46 -160 L47 -148 Q0 -134 -47 -148 Z', lighter(steel), 8, 3.5)
    with f.part('arm_l', (-28, -72)) as d:
        d.limb('M-28 -72 L-50 -56', fur, 11)
        with d.filled(circle(-62, -52, 28), AMBER, 7):
            d.line(circle(-62, -52, 19), darker(AMBER), 4)
        dots(d, INK, (-69, -59, 4.5), (-55, -59, 4.5), (-69, -45, 4.5), (-55, -45, 4.5))
    with f.part('weapon', (64, -62)) as d, d.at(64, -62, 12):
        d.line('M0 58 Q26 78 18 96 Q8 108 22 118', INK, 8)
        d.line('M0 58 Q26 78 18 96 Q8 108 22 118', CORAL, 3.5)
        with d.filled('M-5 66 Q-8 40 -5 -60 L0 -154 L5 -60 Q8 40 5 66 Q0 74 -5 66 Z', STEEL, 0):
            d.flat(box(0, -160, 10, 240), '#a3b2c8')
        d.line('M0 46 V58', INK, 4)
    with f.part('arm_r', (28, -72)) as d:
        d.limb('M28 -72 Q42 -52 58 -60', fur, 11)
        d.form(circle(64, -62, 11), fur, 4)
    return f.finish((76, -150), 'weapon')


def frog_choir():
    f = monster('frog_choir', 'The Frog Choir. They know one song, and it has no end.', 'frogs', 150, 316, frame=LARGE_FRAME, shadow=142)
    f.bone('torso')
    singers = (('tenor', -98, -214, .78, '#f2b84a'), ('alto', 6, -136, .9, '#5fb878'), ('bass', 112, -52, 1.06, '#4f8fd0'))
    for name, x, y, size, skin in singers:
        with f.part(name + '_pipe', (x, 0), 'torso') as d:
            w = 34 * size + 6
            with d.filled(f'M{x - w} 0 V{y - 6} H{x + w} V0 Q{x} 12 {x - w} 0 Z', '#b9dfe6', 12):
                d.line(f'M{x - w} -16 H{x + w}', GOLD, 10)
                if y < -100:
                    d.flat(f'M{x - 12} -62 Q{x} -84 {x + 12} -62 Z', INK)
                d.line(f'M{x - w * .55:.0f} {y + 8} V-30', WHITE, 5, .8)
            d.form(box(x - w - 6, y - 10, 2 * w + 12, 14, 6), GOLD, 9)
        with f.part(name, (x, y), 'torso') as d, d.at(x, y, size=size):
            d.ink_scale = size ** -.75
            for _ in d.both_sides():
                d.form('M18 -6 Q28 -46 58 -42 Q78 -34 66 -8 Q76 6 64 20 Q52 12 46 22 Q38 10 28 16 Z', skin, 6)
            d.mass(puffs((-30, -98, 22), (30, -98, 22)) + oval(0, -66, 58, 40) + oval(0, -30, 42, 30), skin, 9)
            d.flat(oval(0, -26, 28, 20), lighter(skin, .6))
            d.detail('M0 -22 L-18 -31 V-13 Z M0 -22 L18 -31 V-13 Z', CORAL)
            d.detail(circle(0, -22, 5), CORAL)
        f.face(y - 100 * size, round(30 * size), round(15 * size), 'round', frown=-4, brows=None, mouth='sing', mouth_y=y - 58 * size,
               mouth_width=34 * size, x=x, on=name, name='face' if name == 'tenor' else name + '_face')
    with f.part('flame', (0, -260), 'torso') as d:
        for x, y, turn in ((-166, -262, -14), (-20, -296, 12), (62, -240, 16)):
            with d.at(x, y, turn):
                d.mass(oval(0, 0, 9, 7) + box(5, -30, 4, 30) + 'M7 -30 Q24 -26 20 -12 Q16 -20 7 -20 Z', VENOM, 0, ink=3)
    return f.finish((6, -190))


def frog_echo():
    f = monster('frog_choir_sub', 'The echo, who came to conduct.', 'echo', 70, 190, frame=LARGE_FRAME, origin=(170, -178), size=.74, shadow=0)
    ghost, deep = '#dffaf4', '#a8e6de'
    with f.part('torso') as d:
        d.glow(0, -80, 110, MINT, .45)
        with d.filled('M-46 -2 Q-60 -80 -50 -110 H50 Q60 -80 46 -2 L28 -20 L14 2 L0 -16 L-14 2 L-28 -20 Z', ghost, 10):
            d.flat('M-70 -30 Q0 -10 70 -30 V20 H-70 Z', deep, .6)
    with f.part('head', (0, -100)) as d:
        d.mass(puffs((-32, -152, 23), (32, -152, 23)) + oval(0, -116, 62, 42), ghost, 9)
        d.flat(oval(-40, -104, 9, 5) + oval(40, -104, 9, 5), MINT, .8)
    f.face(-152, 32, 13, 'dot', frown=6, brows=None, mouth='sing', mouth_y=-102, mouth_width=18)
    with f.part('arm_l', (-44, -78)) as d:
        d.form(tube((-44, -76, 11), (-72, -72, 10), (-88, -96, 11)), ghost, 4)
    with f.part('weapon', (88, -96), 'arm_r') as d, d.at(88, -96, 24):
        d.limb('M0 8 V-78', WHITE, 5, 3.5)
        sparkle(d, 0, -84, 15)
    with f.part('arm_r', (44, -78)) as d:
        d.form(tube((44, -76, 11), (70, -72, 10), (88, -94, 11)), ghost, 4)
    return f.finish((104, -170), 'weapon')


def figures():
    return [fencing_prawn(), foreman_badger(), beetle_mount(), mouse_knight(), frog_choir(), frog_echo()]
