"""The normal monsters of the caves. Each has a file of its own clips, content/motion/unit/monster_*.clips."""
import math

from .monster import *


def bucket_newt():
    f = monster('bucket_newt', 'Bucket Newt. The eyes are painted on.', 'newt', 84, 214, shadow=70)
    skin, gill, bucket = '#f9cdc4', '#f0627a', AMBER
    with f.part('tail', (20, -24)) as d:
        with d.filled(tube((14, -26, 18), (62, -16, 18), (104, -26, 15), (122, -60, 11), (110, -92, 7), (120, -114, 2)), skin, 7):
            d.line('M30 -36 Q70 -30 96 -42 Q112 -56 106 -84', gill, 6, .6)
    for d, _ in f.pair('leg', (24, -22)):
        d.form('M8 2 Q8 -32 28 -32 Q46 -32 46 -8 Q58 -8 60 2 Z', darker(skin), 6)
    with f.part('torso') as d:
        with d.filled(symmetric('M0 -100 L34 -96 Q58 -44 38 -14 Q20 -6 0 -6'), skin, 12):
            d.flat(oval(-2, -40, 26, 32), lighter(skin, .5))
    for d, _ in f.pair('gill', (48, -98), 'head'):
        for u, v, width in ((108, -140, 15), (124, -106, 16), (106, -74, 13)):
            d.form(leaf(44, -100, u, v, width, -5), gill, 0)
            d.line(f'M58 -101 L{(u * 2 + 58) / 3:.0f} {(v * 2 - 101) / 3:.0f}', '#ffb0b4', 3)
    with f.part('head', (0, -84)) as d:
        d.form(oval(0, -106, 68, 42), skin, 12)
        d.line('M-34 -126 q10 8 20 0 M14 -126 q10 8 20 0', INK, 4)  # seen when the bucket jumps
        dots(d, gill, (-54, -92, 7), (52, -92, 7), alpha=.5)
    f.face(0, 0, 0, None, mouth='fang', mouth_y=-86, mouth_width=44)
    with f.part('hat', (0, -112)) as d:
        d.form(box(-9, -218, 18, 26, 3), PAPER, 5, 3.5)
        d.line('M0 -218 V-224', INK, 4)
        with d.filled('M-64 -112 L-47 -194 Q0 -206 47 -194 L64 -112 Z', bucket, 15):
            d.line('M-60 -182 Q0 -194 60 -182', darker(bucket), 4)
            d.flat('M36 -186 l12 16 l-5 14 l12 20 v-52 Z', darker(bucket), .6)
        for x, look in ((-23, (-6, 2)), (25, (5, -6))):
            d.form(oval(x, -150, 19, 20), WHITE, 0, 3.5)
            dots(d, INK, (x + look[0], -150 + look[1], 8.5))
        d.form(box(-72, -123, 144, 18, 9), lighter(bucket), 15)
        for _ in d.both_sides():
            d.detail(circle(60, -114, 6), STEEL)
        d.shine('M-40 -180 L-45 -160')
    for d, _ in f.pair('arm', (34, -72)):
        d.limb('M34 -70 Q54 -60 66 -50', skin, 11)
        d.mass(puffs((75, -46, 10), (88, -55, 6), (91, -43, 6), (82, -33, 6)), skin, 0, ink=3.5)
    return f.finish((0, -80), strike='impact')


def salt_mole():
    f = monster('salt_mole', 'Salt Mole, who licks before he strikes.', 'mole', 112, 222, shadow=96)
    fur, pink, salt = '#a3745c', '#ff9f9a', '#fbe3f1'
    for d, _ in f.pair('leg', (42, -14)):
        with d.filled(oval(48, -5, 32, 14), pink, 5):
            d.line('M58 -10 V8 M70 -8 V8', INK, 2.8)
    with f.part('torso') as d:
        with d.filled(symmetric('M0 -214 Q52 -212 60 -150 Q108 -92 98 -40 Q92 -4 40 -4 L0 -4'), fur, 20):
            d.flat(oval(-6, -42, 62, 52), lighter(fur, .38))
            d.line('M-70 -100 l-8 12 M-62 -90 l-6 12 M62 -104 l8 12', darker(fur), 4)
        d.line('M-6 -214 Q-12 -226 -2 -232 M6 -213 Q8 -222 18 -224', INK, 4)
    f.bone('head', at=(0, -110))
    with f.effect('tongue', (8, -98), 'head') as d:
        d.form('M4 -106 Q46 -116 84 -112 Q102 -108 98 -97 Q90 -88 76 -92 Q40 -88 4 -90 Z', TONGUE, 0, 3.5)
        d.line('M20 -98 Q46 -104 78 -102', darker(TONGUE), 3)
    with f.part('glasses', (0, -166), 'head') as d:
        d.line('M-7 -168 Q0 -174 7 -168', INK, 6)
        for _ in d.both_sides():
            d.flat(circle(25, -166, 19), '#fff6e0')
            d.line(circle(25, -166, 19), INK, 10)
            d.line(circle(25, -166, 19), GOLD, 4)
    f.face(-166, 25, 11, 'dot', brows=None, mouth='fang', mouth_y=-102, mouth_width=34)
    with f.part('nose', (0, -136), 'head') as d:
        d.form(star(0, -132, 29, .55, 9), pink, 5)
        dots(d, darker(pink), (-5, -132, 3), (5, -132, 3))
    with f.part('arm_l', (-62, -112)) as d:
        d.limb('M-64 -106 Q-88 -94 -100 -110', fur, 24)
        with d.mirrored():
            fingers = [(math.sin(a), -math.cos(a)) for a in (-1.15, -.45, .25, .95)]
            d.form(''.join(spike(106 + 36 * x, -124 + 36 * y, 106 + 64 * x, -124 + 64 * y, 15) for x, y in fingers), WHITE, 0, 3.5)
            d.mass(puffs((106, -120, 21), *((106 + 29 * x, -124 + 29 * y, 10) for x, y in fingers)), pink, 6)
    with f.part('arm_r', (62, -112)) as d:
        d.limb('M64 -106 Q90 -92 106 -100', fur, 24)
    with f.part('weapon', (112, -100)) as d:
        with d.at(112, -100, 9):
            with d.filled('M-20 44 L-25 -30 Q-8 -46 -22 -66 L-4 -98 L22 -70 L24 34 L4 50 Z', salt, 0):
                d.flat('M4 60 L2 -54 L22 -72 L40 -60 V60 Z', '#e6b5dc')
                d.line('M2 -54 L-20 -62', WHITE, 4)
            d.glint(-12, -6, 3.5, 14, 0, .9)
    with f.part('paw', (112, -100), 'arm_r') as d:
        d.mass(puffs((92, -112, 11), (90, -99, 11), (94, -86, 10), (112, -92, 20)), pink, 6)
        d.line('M98 -106 H108 M96 -93 H108', INK, 2.8)
    return f.finish((0, -100), strike='impact')


def geode_crab():
    f = monster('geode_crab', 'Geode Crab: mostly house.', 'hermit', 116, 232, shadow=104)
    rind, band, violet, rose, crab = '#8a88a8', '#f1e6fb', '#9a6fe0', ROSE, '#ff8a5c'
    for d, _ in f.pair('leg', (50, -24)):
        for x, u in ((36, 48), (58, 80), (78, 110)):
            d.limb(f'M{x} -36 L{u} -28 L{u + 6} -2', crab, 7)
    with f.part('torso') as d:
        crystals(d, 46, -196, 1, 24, ROSE)
        crystals(d, -84, -176, .7, -46, ROSE)
        with d.filled('M-100 -60 L-114 -118 L-90 -178 L-44 -212 L16 -216 L48 -200 L70 -194 L102 -152 L112 -98 L94 -44 L54 -16 H-56 Z', rind, 16):
            d.line('M-92 -176 L-76 -160 M-112 -118 L-92 -114 M84 -176 L74 -160 M-40 -210 L-38 -194', darker(darker(rind)), 3)
        cut = 'M-78 -66 L-88 -116 L-68 -162 L-30 -186 L20 -188 L62 -164 L84 -112 L72 -58 L36 -34 H-42 Z'
        with d.filled(cut, band, 0, 3.5):
            with d.at(-1, -112, size=.86), d.at(1, 112):
                d.flat(cut, violet)
            with d.at(-1, -112, size=.72), d.at(1, 112):
                d.flat(cut, '#3d2766')
            for i in range(11):
                a = math.tau * i / 11
                x, y, r = -2 + 64 * math.sin(a), -110 - 58 * math.cos(a), 24 - 5 * (i % 2)
                d.flat(spike(x, y, x - r * math.sin(a), y + r * math.cos(a), 24), (rose, LILAC)[i % 2])
    with f.part('head', (0, -40)) as d:
        for _ in d.both_sides():
            d.limb('M12 -78 L22 -118', crab, 7)
            d.form(circle(23, -124, 16), crab, 4)
        d.form(symmetric('M0 -92 Q50 -92 52 -52 Q48 -26 0 -24'), crab, 10)
        dots(d, lighter(crab), (-34, -64, 4), (-26, -74, 3))
    f.face(-125, 23, 10, 'dot', frown=5, mouth='frown', mouth_y=-56, mouth_width=20)
    for d, _ in f.pair('claw', (44, -40), 'head'):
        d.limb('M40 -38 Q62 -26 70 -42', crab, 9)
        d.form('M60 -44 Q50 -74 74 -78 Q70 -66 77 -60 Q82 -66 84 -76 Q100 -58 86 -42 Q72 -30 60 -44 Z', crab, 5)
    return f.finish((0, -60), strike='impact')


def sling_bat():
    f = monster('sling_bat', 'Sling Bat, who sees everything the wrong way up.', 'sling', 92, 270, shadow=54)
    fur, skin, wood = '#8d62c4', '#5d3f8a', '#a8714a'
    with f.part('fork', (0, 0), 'body') as d:
        d.mass(tube((0, 0, 11), (-2, -40, 9), (0, -84, 11)) + tube((0, -80, 10), (-58, -124, 9), (-84, -184, 8), (-90, -254, 9))
               + tube((0, -80, 10), (58, -124, 9), (84, -184, 8), (90, -254, 9)), wood, 5)
        d.form(leaf(76, -160, 112, -178, 10), LEAF, 0, 3.5)
        d.limb('M-11 -40 H9 M-11 -52 H9', PAPER_DARK, 5, 2.5)
    for d, _ in f.pair('band', (90, -246), 'body'):
        d.limb('M90 -246 H2', CORAL, 6, 3.5)
        d.limb('M79 -240 H101 M80 -250 H100', PAPER_DARK, 4, 2.5)
    f.bone('torso', 'body', (0, -246))
    for d, _ in f.pair('wing', (20, -206)):
        with d.filled('M14 -216 Q44 -246 76 -212 Q86 -186 74 -156 Q66 -172 54 -164 Q50 -152 46 -146 Q38 -160 18 -156 Z', skin, 0):
            d.line('M26 -206 L70 -162 M24 -206 L46 -152', darker(skin), 3.5)
    with f.part('belly', (0, -246), 'torso') as d:
        for _ in d.both_sides():
            d.limb('M12 -220 V-244', fur, 6)
            d.limb('M6 -244 V-252 M12 -244 V-254 M18 -244 V-252', fur, 3, 2.5)
        with d.filled(oval(0, -200, 30, 32), fur, 9):
            d.flat(oval(-2, -204, 18, 22), lighter(fur, .45))
    with f.part('head', (0, -172)) as d:
        for _ in d.both_sides():
            with d.filled(leaf(22, -124, 56, -58, 22), fur, 6):
                d.flat(leaf(26, -122, 52, -70, 11), ROSE)
        d.form(oval(0, -144, 47, 40), fur, 11)
        d.flat(oval(-30, -154, 7, 5) + oval(30, -154, 7, 5), ROSE, .6)
    f.face(-138, 19, 13, 'dot', frown=5, mouth='fang', mouth_y=-164, mouth_width=24, turn=180)
    with f.part('weapon', (0, -196), 'torso') as d:
        with d.filled('M-17 -192 L-12 -208 L6 -212 L18 -202 L16 -186 L0 -178 Z', ICE, 0, 3.5):
            d.flat('M2 -170 L4 -200 L14 -214 H30 V-170 Z', '#5fcfd0')
        d.limb('M-30 -204 Q-24 -186 -12 -190 M30 -204 Q24 -186 14 -190', skin, 6, 3)
    return f.finish((0, -180), 'weapon')


def gloom_worm():
    f = monster('gloom_worm', 'Gloom-worm. The cards never say anything nice.', 'oracle', 100, 262, shadow=88)
    skin, light, scarf = '#cfd873', '#f6ff9e', '#8a4a9f'
    with f.part('tail', (50, -20), 'body') as d:
        d.glow(104, -40, 46, light, .8)
        d.form(tube((50, -16, 20), (84, -16, 18), (106, -36, 16)), light, 6)
    with f.part('torso') as d:
        with d.filled(tube((4, -60, 27), (-2, -104, 25), (0, -140, 24)), skin, 10):
            d.line('M-30 -86 Q0 -76 34 -88 M-30 -108 Q0 -98 30 -110', darker(skin), 4)
        with d.filled(oval(0, -56, 62, 25), skin, 12):
            d.line('M-30 -84 Q-38 -58 -30 -32 M0 -84 V-32 M30 -84 Q38 -58 30 -32', darker(skin), 4)
        with d.filled(oval(-4, -22, 84, 26), skin, 14):
            d.line('M-50 -48 Q-58 -20 -48 6 M-16 -50 Q-22 -20 -16 8 M20 -50 Q22 -20 18 8 M50 -46 Q58 -20 48 4', darker(skin), 4)
    with f.part('head', (0, -130)) as d:
        d.form(symmetric('M0 -238 Q44 -238 44 -192 Q44 -126 0 -118'), skin, 11)
        d.line('M-28 -168 q10 8 21 2 M8 -166 q11 6 21 -2', darker(darker(skin)), 4)
        for _ in d.both_sides():
            d.line(circle(48, -166, 9), INK, 8)
            d.line(circle(48, -166, 9), GOLD, 3.5)
    f.face(-184, 18, 12, 'dot', frown=-7, mouth='frown', mouth_y=-140, mouth_width=22)
    with f.part('hat', (0, -204)) as d:
        d.form(leaf(44, -212, 92, -186, 13, 6) + leaf(44, -212, 80, -160, 13, 6), scarf, 0)
        d.form('M-50 -196 Q-54 -258 0 -258 Q54 -258 50 -196 Q0 -220 -50 -196 Z', scarf, 12)
        for x, y in ((-44, -196), (-24, -203), (0, -206), (24, -203), (44, -196)):
            d.detail(circle(x, y, 6.5), GOLD, 2)
        d.form(diamond(0, -232, 9, 12), MINT, 3, 3.5)
    with f.part('held', (-88, -88), 'torso') as d:
        d.glow(-94, -124, 60, '#b9c8ff', .7)
        with d.filled(circle(-94, -124, 30), '#b9c8ff', 9):
            d.line('M-112 -112 q12 -12 22 -2 q12 8 20 -4', WHITE, 5, .8)
        skull(d, -94, -128, .62, '#5d4a8f', '#dfe6ff')
        d.glint(-106, -138, 5, 9, 40)
        d.form('M-112 -92 H-76 L-70 -82 H-118 Z', GOLD, 6, 3.5)
    with f.part('arm_l', (-22, -108)) as d:
        d.limb('M-22 -106 Q-50 -66 -82 -76', skin, 10)
        d.form(oval(-92, -78, 13, 9), skin, 3, 3.5)
    with f.part('weapon', (80, -88), 'torso') as d:
        for i, turn in enumerate((-50, -24, 2, 28, 54)):
            with d.at(84, -88, turn):
                d.form(box(-15, -62, 30, 52, 5), PAPER, 0, 3.5)
                d.flat(box(-10, -57, 20, 42, 3), (CORAL, VIOLET, NIGHT, TEAL, CORAL)[i])
                d.flat((droplet(0, -34, 6), star(0, -36, 9), circle(0, -36, 7), 'M-7 -43 L0 -27 L7 -43 Z', diamond(0, -36, 6, 9))[i], PAPER)
    with f.part('arm_r', (22, -108)) as d:
        d.limb('M22 -106 Q52 -66 76 -84', skin, 10)
        d.form(oval(83, -88, 12, 11), skin, 3, 3.5)
    return f.finish((84, -140), 'weapon')


def brine_frog():
    f = monster('brine_frog', 'Brine Frog. It is saving that mouthful for you.', 'frog', 124, 190, shadow=110)
    skin, belly, brine = '#58b368', '#f3e7a2', '#cdf25e'
    for d, _ in f.pair('leg', (64, -20)):
        d.mass('M60 5 Q70 -18 104 -14 L146 -12 Q154 -8 146 -4 L152 2 Q150 8 138 6 Z', skin, 0)
        d.form('M36 4 Q28 -74 84 -72 Q124 -66 114 -24 Q106 4 76 4 Z', skin, 9)
    with f.part('torso') as d:
        d.form(symmetric('M0 -90 L54 -80 Q62 -10 26 -2 L0 0'), belly, 12)
        for _ in d.both_sides():
            d.limb('M38 -66 L34 -10', skin, 15)
            d.form('M14 4 Q16 -12 34 -14 Q52 -12 56 4 Q48 -2 42 5 Q35 -2 29 5 Q22 -2 14 4 Z', skin, 0, 3.5)
    with f.part('head', (0, -70)) as d:
        d.mass(puffs((-38, -148, 28), (38, -148, 28)) + oval(0, -104, 78, 48), skin, 10)
        dots(d, darker(skin), (0, -140, 7), (-14, -128, 4), (16, -126, 5))
        dots(d, INK, (-6, -112, 2.2), (6, -112, 2.2))
    for d, _ in f.pair('cheek', (52, -90), 'head'):
        with d.filled(circle(90, -90, 46), brine, 12):
            d.flat('M40 -78 Q66 -90 90 -78 T140 -78 V-40 H40 Z', '#8fce3a', .75)
            dots(d, lighter(brine, .6), (78, -62, 6), (98, -70, 4), (102, -56, 5), (72, -100, 4))
        d.glint(72, -112, 7, 12, 40)
    f.face(-148, 38, 17, frown=-5, brows=lighter(skin, .2), mouth='frown', mouth_y=-92, mouth_width=48)
    return f.finish((0, -90))


def tailcoat_spider():
    f = monster('tailcoat_spider', 'Tailcoat Spider. One dresses for the occasion.', 'spider', 96, 272, shadow=88)
    skin, coat, shirt = '#7a68b0', '#34304f', WHITE
    for d, _ in f.pair('leg_back', (12, -92), 'body'):
        d.limb('M10 -92 L62 -136 L108 -8', darker(skin), 6)
        d.detail('M99 -30 L111 -34 L112 2 H104 Z', shirt)
    for d, _ in f.pair('leg', (12, -84)):
        d.limb('M10 -84 L40 -104 L56 -8', skin, 7)
        d.detail('M46 -30 L59 -32 L61 2 H52 Z', shirt)
    with f.part('cape', (0, -100)) as d:  # the tails of the coat
        for _ in d.both_sides():
            d.form('M2 -104 L34 -104 L40 -40 L26 -28 L4 -70 Z', darker(coat), 6)
    with f.part('torso', (0, -84)) as d:
        with d.filled(symmetric('M0 -160 L30 -152 Q46 -116 28 -80 Q14 -72 0 -72'), coat, 10):
            d.flat(symmetric('M0 -166 L20 -160 L7 -84 L0 -76'), shirt)
            d.flat(symmetric('M0 -118 L11 -124 L8 -84 L0 -74'), CORAL)
        d.line('M-22 -156 L-8 -116 L-12 -78 M22 -156 L8 -116 L12 -78', INK, 3)
        dots(d, GOLD, (0, -104, 2.6), (0, -92, 2.6))
    with f.part('head', (0, -156)) as d:
        d.form(oval(0, -190, 45, 38), skin, 11)
        dots(d, INK, (-33, -206, 4), (33, -206, 4), (-25, -215, 3), (25, -215, 3))
    f.face(-188, 17, 13, 'round', frown=4, mouth='fang', mouth_y=-164, mouth_width=16)
    with f.part('bow', (0, -150), 'head') as d:
        d.line(circle(17, -188, 18), GOLD, 4)
        d.line('M33 -180 Q44 -160 30 -140', GOLD, 2.2)
        d.detail('M0 -150 L-20 -160 V-138 Z M0 -150 L20 -160 V-138 Z', CORAL)
        d.detail(circle(0, -149, 5), CORAL)
    with f.part('hat', (0, -218)) as d, d.at(2, -220, 9):
        with d.filled('M-25 0 L-30 -54 Q0 -62 30 -54 L25 0 Z', coat, 9):
            d.flat(box(-40, -14, 80, 12), CORAL)
        d.form(box(-44, -5, 88, 12, 6), coat, 9)
        d.shine('M-18 -44 L-16 -24', 4, .4)
    for d, _ in f.pair('arm', (24, -144)):
        d.limb('M26 -142 L70 -130 L92 -176', skin, 7)
        d.form(oval(93, -182, 11, 12), shirt, 4, 3.5)
    for d, _ in f.pair('pick', (93, -182), 'arm*'):
        with d.at(93, -182, 14):
            d.limb('M0 40 V-62', WOOD, 6, 3.5)
            d.form('M-50 -34 Q-26 -72 0 -74 Q26 -72 50 -34 Q22 -54 0 -54 Q-22 -54 -50 -34 Z', STEEL, 0)
            d.form(box(-9, -77, 18, 25, 4), DARK_IRON, 4, 3.5)
        d.form(oval(93, -182, 11, 12), shirt, 4, 3.5)
    with f.effect('thread', (0, -270)) as d:
        d.line('M2 -276 V-310', WHITE, 3)
    return f.finish((0, -100), strike='slash')


def bath_snail():
    f = monster('bath_snail', 'Bathhouse Snail. Towels are included.', 'snail', 124, 256, shadow=116)
    skin, roof, wall = '#f4b888', '#3f6fae', '#e6bd8a'
    with f.part('steam', (82, -232), 'house') as d:
        d.mass(puffs((84, -252, 13), (100, -268, 16), (82, -284, 12)), WHITE, 5, 4, 3.5)
    with f.part('torso') as d:
        with d.filled('M-122 -8 Q-122 -40 -84 -42 H60 Q104 -42 146 -4 Q146 5 126 5 H-106 Q-122 5 -122 -8 Z', skin, 10, fall=5):
            d.line('M-110 -6 H150', lighter(skin, .5), 8)
    with f.part('house', (36, -40), 'torso') as d:
        d.form(box(72, -230, 22, 44, 3), '#8f8ca8', 6)
        d.form(box(67, -236, 32, 10, 4), '#a9a6bd', 6, 3.5)
        with d.filled('M-22 -36 Q-34 -90 -26 -142 H102 Q110 -90 98 -36 Z', wall, 16):
            d.line('M2 -142 Q-4 -90 2 -36 M76 -142 Q84 -90 76 -36', darker(wall), 3)
            d.line('M-40 -54 H120', IRON, 7)
        with d.filled('M20 -40 V-92 Q20 -110 40 -110 Q60 -110 60 -92 V-40 Z', '#ffe08a', 0):
            d.flat(box(10, -120, 28, 44) + box(42, -120, 28, 44), CORAL)
            d.line('M32 -90 q-4 -5 0 -9 M48 -90 q-4 -5 0 -9', WHITE, 3.5)
        d.form('M-62 -124 Q-20 -146 2 -206 H72 Q96 -146 140 -124 Q136 -108 122 -112 Q40 -124 -44 -112 Q-58 -108 -62 -124 Z', roof, 16)
        d.line('M14 -194 Q4 -150 -18 -128 M38 -194 V-130 M62 -194 Q72 -150 96 -128', darker(roof), 3.5)
        d.form(box(-6, -214, 86, 13, 6), lighter(roof), 14)
    with f.part('head', (-78, -30), 'torso') as d:
        for x, u in ((-94, -112), (-64, -48)):
            d.limb(f'M{x} -104 Q{x} -130 {u} -150', skin, 9)
            d.form(circle(u, -158, 19), WHITE, 0)
        d.form('M-118 -24 Q-126 -122 -79 -122 Q-34 -122 -38 -44 Z', skin, 10)
        d.flat('M-116 -40 L-116 -16 H-36 L-40 -46 Z', skin)
        dots(d, CORAL, (-104, -80, 7), (-54, -80, 7), alpha=.45)
    f.face(-159, 32, 11, 'dot', frown=3, x=-80, brows=None, mouth='smile', mouth_y=-76, mouth_width=24)
    with f.part('hat', (-80, -118), 'head') as d:
        d.form(box(-104, -134, 48, 16, 6), WHITE, 6)
        d.line('M-96 -126 H-64', SKY, 4)
    return f.finish((-80, -90), 'head')


def chime_lamp():
    f = monster('chime_lamp', 'The Chime Chandelier, which needs nobody to ring it.', 'chime', 116, 270, shadow=74)
    glass, deep, brass = '#c9f5f1', '#7fd0dc', GOLD
    f.bone('torso', at=(0, -280))
    with f.part('chain', (0, -280), 'torso') as d:
        for y in (-292, -272):
            d.line(oval(0, y, 6, 11), INK, 9)
            d.line(oval(0, y, 6, 11), brass, 4)
    for d, _ in f.pair('drop', (104, -168), 'torso'):
        for x, y, r in ((104, -168, 30), (62, -160, 24)):
            d.line(f'M{x} {y} v14', INK, 3.5)
            with d.filled(diamond(x, y + 12 + r, r * .42, r), glass, 0, 3.5):
                d.flat(box(x + 1, y, 20, 90), deep)
    with f.part('ring', (0, -280), 'torso') as d:
        for _ in d.both_sides():
            d.line('M8 -238 Q60 -196 104 -190', INK, 8)
            d.line('M8 -238 Q60 -196 104 -190', glass, 3.5)
            d.limb('M10 -176 Q48 -142 62 -180 M10 -196 Q74 -130 104 -186', brass, 7, 3.5)
            for x, y, size in ((62, -186, .8), (104, -192, 1)):
                d.glow(x, y - 24, 34, MINT, .6)
                d.form(diamond(x, y - 22 * size, 9 * size, 24 * size), WHITE, 4, 3.5)
                d.form(f'M{x - 15} {y - 3} H{x + 15} L{x + 8} {y + 9} H{x - 8} Z', brass, 5, 3.5)
        d.form(symmetric('M0 -262 Q14 -262 14 -248 Q10 -236 26 -222 Q34 -206 18 -196 L0 -194'), brass, 7)
    with f.part('head', (0, -196)) as d:
        with d.filled(diamond(0, -42, 15, 30), glass, 0):
            d.flat(box(1, -80, 20, 90), deep)
        d.form(oval(0, -122, 54, 56), glass, 13)
        d.form('M-44 -166 Q0 -150 44 -166 L30 -186 H-30 Z', brass, 10)
        d.form('M-24 -76 Q0 -66 24 -76 L14 -60 H-14 Z', brass, 6, 3.5)
        d.glint(-34, -132, 5, 14, 14)
    f.face(-124, 20, 12, 'dot', frown=5, mouth='sing', mouth_y=-95, mouth_width=20)
    with f.effect('strike', (0, -120)) as d:
        for r, alpha in ((150, .45), (120, .7), (90, .9)):
            d.line(oval(0, -120, r, r * .92), '#e6fffb', 7, alpha)
    return f.finish((0, -110))


def lantern_angler():
    f = monster('lantern_angler', 'Lantern Angler, who never swims without a light.', 'angler', 92, 252, shadow=84)
    brass, water, fish, hot = '#c98a3f', '#ffcf70', '#3d6a9c', '#ff7a3c'
    glass = 'M-50 -36 Q-96 -104 -52 -180 H52 Q96 -104 50 -36 Z'
    with f.part('torso') as d:
        d.glow(0, -104, 128, hot, .5)
        d.limb('M-34 -226 Q-34 -252 0 -252 Q34 -252 34 -226', brass, 6)
        with d.filled(glass, water, 0):
            d.flat('M-100 -64 Q-50 -52 0 -64 T100 -64 V0 H-100 Z', hot, .75)
            d.flat(box(-100, -190, 200, 28), '#fff3cc')
            dots(d, '#fff3cc', (-52, -76, 5), (54, -62, 6), (58, -132, 4), (-56, -128, 6), (44, -150, 4), alpha=.9)
    with f.part('fish', (0, -104), 'torso') as d:
        for _ in d.both_sides():
            d.form('M40 -104 Q64 -124 70 -98 Q72 -82 42 -88 Z', lighter(fish), 4, 3.5)
        d.form('M-20 -146 L-12 -164 L0 -152 L12 -164 L20 -146 Z', lighter(fish), 0, 3.5)
        with d.filled(oval(0, -102, 53, 50), fish, 11):
            d.flat(oval(-2, -60, 44, 22), '#9cc3d9')
    f.bone('head', 'fish', (0, -104))
    f.face(-118, 20, 13, 'round', '#fffbe0', 6, mouth='grin', mouth_y=-82, mouth_width=44)
    with f.part('case', (0, -30), 'torso') as d:
        d.line('M-44 -150 Q-66 -104 -44 -60', WHITE, 6, .65)
        for _ in d.both_sides():
            d.limb('M52 -178 Q92 -104 50 -38', brass, 5, 3)
            d.form('M38 -14 H64 L72 2 H42 Z', darker(brass), 5)
        with d.filled('M-64 -6 L-56 -40 H56 L64 -6 Z', brass, 13):
            d.flat(box(-36, -28, 12, 12, 5) + box(-6, -28, 12, 12, 5) + box(24, -28, 12, 12, 5), '#fff0a0')
        d.form('M-64 -174 Q-44 -204 -30 -206 L-24 -226 H24 L30 -206 Q44 -204 64 -174 Z', brass, 13)
        d.line('M-46 -190 H46', darker(brass), 4)
    with f.part('lure', (30, -206), 'torso') as d:
        d.glow(120, -184, 54, '#fff3a0', .8)
        d.limb('M30 -206 Q66 -280 110 -244 Q122 -230 120 -204', fish, 6)
        d.form(circle(120, -186, 20), '#fff3a0', 5)
        d.glint(113, -193, 4, 7, 40, .9)
    return f.finish((120, -186), 'lure', 'impact')


def figures():
    return [make() for make in (bucket_newt, salt_mole, geode_crab, sling_bat, gloom_worm, brine_frog, tailcoat_spider, bath_snail,
                                chime_lamp, lantern_angler)]
