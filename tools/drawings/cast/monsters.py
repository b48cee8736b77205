"""The normal monsters of the halls."""
import math

from .monster import *


def pot_slime():
    f = monster('pot_slime', 'Pot Slime. The pot is not a hat.', 'jelly', 94, 196)
    skin, pot = '#8fd27f', '#9aa8c4'
    with f.part('torso') as d:
        with d.filled(jelly(92, 146), skin, 24):
            dots(d, lighter(skin), (-66, -28, 6), (-54, -16, 3.5), (52, -22, 5))
        d.glint(-62, -84, 8, 17, 20)
    f.bone('head', at=(0, -90))
    f.face(-78, 29, 16, frown=3, mouth='fang', mouth_y=-34)
    with f.part('hat', (0, -128)) as d, d.at(-6, -130, -11):
        d.limb('M-54 -14 H-104', '#6b5a66', 9)
        d.form('M-54 0 L-48 -50 Q0 -62 48 -50 L54 0 Z', pot, 16)
        d.form(box(-64, -8, 128, 17, 8), lighter(pot), 16)
        d.shine('M-36 -42 L-39 -20')
        d.line('M10 -36 Q18 -30 14 -22', darker(pot), 3)
    return f.finish((0, -34), strike='impact')


def capling():
    f = monster('capling', 'Capling, a small mushroom with a large log.', 'smash', 84, 238)
    skin, cap = '#f3dfbc', '#d9484f'
    for d, _ in f.pair('leg', (26, -20)):
        foot(d, 28, 22, darker(skin), 24)
    with f.part('arm_l', (-44, -66)) as d:
        d.limb('M-44 -66 Q-66 -60 -68 -42', skin, 15)
        d.form(circle(-68, -38, 14), skin, 5)
    with f.part('torso') as d:
        with d.filled(symmetric('M0 -140 L38 -140 Q66 -60 52 -28 Q30 -8 0 -10'), skin, 15):
            d.flat(oval(0, -116, 70, 18), darker(skin))
    f.bone('head', at=(0, -90))
    f.face(-84, 20, 10, 'dot', frown=6, mouth='tusks', mouth_y=-48, mouth_width=20)
    with f.part('hat', (0, -116)) as d:
        outline = f'M-86 -116 Q-60 -140 -52 -182 Q-40 -234 6 -238 Q50 -232 56 -182 Q62 -140 86 -116 {scalloped(86, -86, -116, 5, 7)} Z'
        with d.filled(outline, cap, 18):
            dots(d, PAPER, (-22, -200, 13), (24, -176, 15), (-34, -148, 12), (28, -220, 8), (56, -132, 9), (4, -134, 8), (-70, -122, 7))
        toadstool(d, -50, -170, 1, -56, cap)
    with f.part('weapon', (76, -50)) as d, d.at(76, -50, 17):
        d.limb('M16 -74 L34 -88', WOOD, 9)
        with d.filled('M-8 22 L-24 -108 H26 L9 22 Z', WOOD, 10):
            d.line('M-8 -96 L-4 -62 M4 -52 V-26', darker(darker(WOOD)), 3)
        d.form(oval(1, -108, 25, 11), '#e3bd84', 0)
        d.line(oval(1, -108, 11, 4), WOOD, 2.5)
    with f.part('arm_r', (44, -66)) as d:
        d.limb('M46 -66 Q58 -50 72 -50', skin, 15)
        d.form(circle(76, -50, 14), skin, 5)
    return f.finish((76, -150), 'weapon', 'impact')


def pebble_guard():
    f = monster('pebble_guard', 'Pebble Guard: three stones, on duty.', 'smash', 88, 226)
    stone, slab = '#a9a6b0', '#8792ad'
    for d, _ in f.pair('leg', (30, -20)):
        foot(d, 34, 25, darker(stone), 28)
    with f.part('torso') as d:
        with d.filled('M-66 -50 Q-70 -112 -6 -116 Q66 -116 68 -54 Q66 -14 0 -14 Q-62 -14 -66 -50 Z', stone, 18):
            d.line('M22 -40 L32 -54 L26 -66 M32 -54 L46 -56', darker(darker(stone)), 3)
            d.limb('M-70 -56 Q0 -20 70 -90', CORAL, 10, 3)
    with f.part('head', (0, -108)) as d:
        d.form('M-54 -132 Q-54 -180 2 -182 Q56 -178 56 -134 Q52 -98 0 -98 Q-52 -98 -54 -132 Z', lighter(stone, .18), 13)
        dots(d, darker(stone), (-40, -122, 3), (-33, -114, 2), (38, -118, 2.5))
    f.face(-138, 21, 10, 'dot', frown=2, mouth='frown', mouth_y=-114, mouth_width=16)
    with f.part('hat', (0, -168)) as d:
        d.detail(leaf(2, -196, -18, -226, 9) + leaf(6, -196, 8, -234, 9) + leaf(8, -196, 32, -222, 9), LEAF)
        with d.filled('M-72 -160 L-60 -182 L-30 -198 H34 L62 -186 L74 -166 L40 -160 L8 -164 L-30 -158 Z', darker(slab), 14):
            d.flat(puffs((-24, -200, 16), (0, -198, 17), (22, -202, 14)), MOSS)
    with f.part('weapon', (86, -66)) as d, d.at(86, -66, 4):
        d.limb('M0 62 V-104', WOOD, 7)
        d.form('M0 -152 L17 -118 L8 -100 H-8 L-17 -120 Z', '#d5d2dc', 9)
        d.line('M-7 -98 H7 M-7 -91 H7', PAPER_DARK, 4)
    with f.part('arm_r', (58, -84)) as d:
        d.form(oval(66, -84, 15, 13), stone, 4)
        d.form(oval(86, -66, 17, 15), lighter(stone, .18), 5)
    with f.part('arm_l', (-54, -84)) as d, d.at(-62, -58, -5):
        with d.filled('M-40 -34 L-22 -56 L26 -54 L40 -32 L36 40 L4 54 L-36 42 Z', slab, 11):
            d.line('M2 4 q-10 0 -9 -10 q3 -12 15 -9 q14 6 10 21 q-8 19 -27 12 q-16 -10 -13 -28', lighter(slab, .55), 5)
            d.line('M20 -54 L14 -40 L22 -32', INK, 3)
    return f.finish((90, -210), 'weapon', 'slash')


def bone_archer(name='bone_archer', rider=False):
    place = dict(size=.74, origin=(0, -128), shadow=0, frame=LARGE_FRAME) if rider else {}
    f = monster(name, 'A skeleton with a bow.', 'rider archer' if rider else 'archer bones', 74, 244, **place)
    bone, cloth = BONE, '#3b5fa8' if rider else '#4c8a5d'
    with f.part('cape', (0, -110)) as d:
        with d.at(44, -112, 30):
            for x in (-8, 0, 8):
                d.detail(f'M{x - 5} -52 L{x} -60 L{x + 5} -52 L{x + 3} -26 H{x - 3} Z', CORAL)
            d.form(box(-15, -30, 30, 64, 6), WOOD, 7)
        d.form(f'M-30 -118 H30 L48 -48 {ragged(48, -48, -48, 5, 12)} Z', darker(cloth), 9)
    for d, _ in f.pair('leg', (14, -48)):
        d.limb('M14 -44 L42 -36 L46 -12' if rider else 'M14 -46 L24 -28 L20 -10', bone, 8)
        with d.at(26 * rider, 0):
            d.form('M10 -18 H30 V-10 Q44 -8 42 2 H10 Z', LEATHER, 5)
    with f.part('torso', (0, -44)) as d:
        d.limb('M0 -112 V-50', bone, 8)
        d.limb('M-27 -102 Q0 -88 27 -102 M-24 -85 Q0 -72 24 -85', bone, 7, 3.5)
        d.form('M-26 -60 Q0 -52 26 -60 Q22 -38 0 -38 Q-22 -38 -26 -60 Z', bone, 7)
    with f.part('head', (0, -114)) as d:
        d.form(symmetric('M0 -206 Q50 -206 50 -160 Q50 -136 30 -132 L28 -114 Q14 -108 0 -108'), bone, 11)
        d.flat('M0 -146 L-6 -135 H6 Z', INK)
        d.line('M-26 -125 Q0 -119 26 -125 M-14 -128 V-113 M0 -126 V-111 M14 -128 V-113', INK, 2.8)
    f.face(-159, 21, 14, 'socket', AMBER, 5)
    with f.part('hat', (0, -190)) as d:
        if not rider:
            d.form(leaf(24, -200, 76, -248, 16, -6), CORAL, 4, 3.5)
        if rider:
            d.form(leaf(-44, -184, -82, -196, 13) + leaf(-44, -184, -76, -164, 12), cloth, 0)
            with d.filled('M-51 -178 Q-44 -214 0 -214 Q46 -214 51 -180 Q0 -194 -51 -178 Z', cloth, 11):
                dots(d, WHITE, (-26, -198, 4), (0, -204, 4), (24, -197, 4))
        else:
            d.form('M-44 -190 Q-30 -226 -14 -242 Q30 -228 44 -192 Z', cloth, 12)
            d.form('M-64 -182 L-42 -208 L0 -194 L44 -210 L62 -184 Q30 -186 0 -178 Q-30 -186 -64 -182 Z', lighter(cloth, .18), 10)
    for d, side in f.pair('arm', (28, -104)):
        hand = (8, -80) if side > 0 else (16, -36)
        d.limb(f'M30 -104 L52 -78 L{hand[0]} {hand[1]}', bone, 7)
        d.form(circle(*hand, 8), bone, 0, 3.5)
    with f.part('weapon', (0, -50), 'torso') as d:
        d.line('M-76 -70 L4 -82 L76 -70', WHITE, 2.8)
        d.limb('M-84 -78 Q-76 -70 -66 -60 Q0 -8 66 -60 Q76 -70 84 -78', WOOD, 8)
    with f.part('arrow', (0, -80), 'weapon') as d:
        d.limb('M0 -82 V-18', lighter(WOOD, .4), 4, 3)
        d.form('M-11 -22 H11 L0 2 Z', STEEL, 5, 3.5)
    return f.finish((0, -6), 'weapon')


def lich_slime(name='lich_slime', conductor=False):
    place = dict(size=.66, origin=(0, 16), frame=LARGE_FRAME) if conductor else {}
    f = monster(name, 'A slime that swallowed a wizard.', 'cast jelly', 78, 232, **place)
    skin, cloak, light = '#a884e0', '#43366e', VENOM
    with f.part('cape', (0, -60)) as d:
        with d.filled(symmetric('M0 -150 L52 -170 L92 -196 Q86 -140 62 -108 L88 -10 L0 -10'), cloak, 10):
            d.flat(symmetric('M0 -140 L50 -158 L80 -178 Q72 -136 52 -112 L0 -100'), '#c2415a')
    with f.part('torso') as d:
        with d.filled('M-72 -12 Q-58 -60 -58 -130 Q-56 -186 -6 -200 Q6 -210 0 -232 Q36 -216 34 -188 Q58 -170 58 -130 Q58 -60 72 -12 '
                      f'Q80 4 56 4 {scalloped(56, -56, 4, 3, 5)} Q-80 4 -72 -12 Z', skin, 17):
            d.line('M-34 -28 L-10 -40 M16 -24 L34 -34', lighter(skin, .55), 6)
            dots(d, lighter(skin, .55), (-37, -30, 4.5), (-33, -24, 4.5), (-10, -44, 4.5), (-6, -38, 4.5), (36, -38, 4), (14, -21, 4))
        d.glint(-30, -176, 6, 13, 44)
        d.line('M-56 -92 Q0 -52 56 -92', GOLD, 4)
        d.form(diamond(0, -66, 11, 15), light, 4, 3.5)
    with f.part('head', (0, -110)) as d:
        d.form(symmetric('M0 -168 Q42 -168 42 -132 Q42 -112 24 -108 L22 -92 L0 -92'), lighter(skin, .78), 8)
        d.flat('M0 -119 L-5 -110 H5 Z', INK)
        d.line('M-11 -103 V-93 M0 -102 V-93 M11 -103 V-93', INK, 2.8)
    f.face(-132, 18, 12, 'socket', light, brows=None)
    with f.part('arm_l', (-54, -76)) as d:
        d.form(tube((-54, -72, 12), (-76, -72, 10), (-88, -90, 11)), skin, 4)
    with f.part('weapon', (92, -76)) as d, d.at(92, -76, 20 if conductor else 3):
        if conductor:
            d.limb('M0 8 V-84', WHITE, 5)
        else:
            d.limb('M0 76 Q-6 20 2 -20 Q-4 -50 0 -74 M0 -72 Q-20 -78 -18 -98 M0 -72 Q20 -78 18 -98', '#6b5a66', 7)
        d.glow(0, -100, 44, light)
        flame(d, 0, -82, 1, light, WHITE)
    with f.part('arm_r', (54, -72)) as d:
        d.form(tube((56, -68, 12), (76, -66, 10), (92, -76, 12)), skin, 4)
    return f.finish((96, -176), 'weapon')


def spit_slime():
    f = monster('spit_slime', 'Spit Slime, always with its mouth full.', 'spit jelly', 96, 208)
    skin, venom = '#e3d04f', '#8fc93a'
    with f.part('head', (0, -100)) as d:
        for _ in d.both_sides():
            d.form(tube((26, -96, 15), (34, -136, 10), (48, -170, 12)), skin, 6)
            d.form(circle(50, -178, 27), skin, 6)
    f.face(-176, 50, 17, frown=-3, brows=None)
    with f.part('torso') as d:
        outline = symmetric('M0 -126 Q52 -126 66 -98 Q106 -92 104 -58 Q102 -36 84 -26 Q104 -8 92 2 Q72 10 54 3 Q28 -2 0 7')
        with d.filled(outline, skin, 20):
            d.flat(f'M-110 -130 V-104 {scalloped(-110, 110, -104, 7, 6)} V-130 Z', venom)
            dots(d, venom, (-78, -66, 7), (-66, -48, 4), (-86, -48, 3.5), (70, -70, 5), (80, -54, 7), (-56, -12, 5), (48, -12, 6))
        for _ in d.both_sides():
            d.line('M46 -80 Q34 -58 46 -36', INK, 3.5)
    with f.part('spout', (0, -58), 'torso') as d:
        d.mass(puffs(*((22 * math.sin(i * math.pi / 4), -58 + 20 * math.cos(i * math.pi / 4), 11) for i in range(8)), (0, -58, 20)),
               '#f09a4a', 5)
        d.form(oval(0, -58, 17, 15), MOUTH, 0, 3.5)
        d.flat('M-9 -73 H-1 V-64 H-9 Z M1 -73 H9 V-64 H1 Z', WHITE)
        gem(d, 24, -42, 13, venom)
    with f.part('flame', (-90, -120), 'torso') as d:
        for x, y, r in ((-98, -122, 10), (-108, -150, 6), (102, -116, 7)):
            gem(d, x, y, r, venom)
    return f.finish((0, -54), 'spout')


def imp():
    f = monster('imp', 'The Imp, who goes for whoever stands at the back.', 'smash', 78, 240, shadow=62)
    skin, dark = '#d95f66', '#a13a52'
    for d, _ in f.pair('wing', (24, -96)):
        d.form('M22 -98 Q60 -152 116 -140 Q104 -122 110 -104 Q92 -108 86 -86 Q70 -94 60 -74 Q42 -80 24 -62 Z', dark, 6)
        d.line('M40 -98 Q66 -126 100 -132 M62 -112 L84 -94', darker(dark), 3.5)
    with f.part('tail', (-20, -40)) as d:
        d.limb('M-20 -40 Q-76 -14 -86 -50', skin, 7)
        d.form('M-92 -78 L-70 -54 Q-86 -54 -102 -46 Z', dark, 4)
    for d, _ in f.pair('leg', (16, -40)):
        d.form('M6 -44 L8 -8 H28 L32 -44 Z', dark, 6)
        d.form('M6 -12 H30 L36 2 H5 Z', '#4a3350', 5)
    with f.part('arm_l', (-30, -90)) as d:
        d.limb('M-30 -90 Q-60 -78 -42 -58', skin, 13)
    with f.part('torso', (0, -36)) as d:
        with d.filled('M-32 -100 Q0 -114 32 -100 L39 -40 Q0 -24 -39 -40 Z', skin, 12):
            d.flat(oval(-2, -62, 21, 28), lighter(skin))
        d.form(f'M-41 -50 Q0 -36 41 -50 L43 -30 {ragged(43, -43, -30, 4, 12)} Z', LEATHER, 9)
    with f.part('head', (0, -102)) as d:
        for _ in d.both_sides():
            d.form(spike(30, -178, 58, -242, 28, 16), PAPER, 7)
            d.form(leaf(42, -140, 88, -166, 19), skin, 4)
        d.form(oval(0, -146, 54, 49), skin, 12)
    f.face(-148, 21, 13, 'slit', EYE_YELLOW, 7, mouth='grin', mouth_y=-116, mouth_width=24)
    with f.part('weapon', (72, -64)) as d, d.at(72, -64, 13):
        metal = IRON
        d.limb('M0 58 V-64', WOOD, 6)
        d.limb('M-19 -92 Q-22 -62 0 -62 Q22 -62 19 -92 M0 -62 V-98', metal, 5, 3.5)
        d.detail(diamond(-19, -98, 6, 11) + diamond(0, -106, 6, 12) + diamond(19, -98, 6, 11), lighter(metal))
    with f.part('arm_r', (30, -90)) as d:
        d.limb('M32 -90 Q44 -64 66 -64', skin, 13)
        d.form(circle(72, -64, 12), skin, 4)
    return f.finish((92, -160), 'weapon', 'slash')


def moth_nurse():
    f = monster('moth_nurse', 'Moth Nurse. This will only sting you.', 'cast flier', 104, 250, shadow=56)
    wing, spot, fluff = '#e9b98a', '#b0605a', '#fff3dc'
    for d, _ in f.pair('wing', (20, -116)):
        with d.filled('M18 -108 Q96 -116 102 -70 Q98 -44 78 -44 L76 -22 Q26 -46 18 -108 Z', darker(wing), 0):
            dots(d, wing, (68, -74, 11))
        outline = 'M18 -126 Q60 -206 134 -202 Q148 -150 116 -112 Q70 -92 18 -108 Z'
        with d.filled(outline, wing, 0):
            d.line('M134 -202 Q148 -150 116 -112', spot, 22)
            dots(d, fluff, (90, -154, 22))
            dots(d, spot, (90, -154, 14))
            dots(d, INK, (90, -154, 6))
    with f.part('torso', (0, -100)) as d:
        with d.filled(symmetric('M0 -120 Q40 -120 36 -72 Q28 -36 0 -26'), spot, 10):
            d.line('M-36 -52 Q0 -40 36 -52', wing, 6)
        d.form('M-20 -104 H20 L25 -66 Q0 -54 -25 -66 Z', WHITE, 6, 3.5)
        d.line('M0 -86 V-70 M-8 -78 H8', LEAF, 5.5)
        d.form(tufts(0, -114, 48, 22, 11), fluff, 7)
    with f.part('head', (0, -120)) as d:
        for _ in d.both_sides():
            d.form(leaf(22, -186, 62, -252, 18, -10), '#d9a14a', 0, 3.5)
            d.line('M24 -190 Q32 -222 54 -243', INK, 2.2)
        d.form(oval(0, -158, 46, 40), fluff, 9)
        d.flat(oval(-32, -142, 8, 5) + oval(32, -142, 8, 5), TONGUE, .55)
    f.face(-158, 20, 14, 'dot', brows=None, mouth='smile', mouth_y=-135, mouth_width=11)
    with f.part('hat', (0, -190)) as d:
        d.form('M-27 -184 L-31 -212 Q0 -224 31 -212 L27 -184 Q0 -192 -27 -184 Z', WHITE, 7)
        d.line('M0 -212 V-197 M-7.5 -204.5 H7.5', LEAF, 5)
    with f.part('arm_l', (-28, -98)) as d:
        d.form(box(-66, -104, 12, 14, 2), PAPER_DARK, 0, 3)
        with d.filled(circle(-60, -78, 17), WHITE, 0, 3.5):
            d.flat(box(-80, -82, 40, 30), LEAF)
        d.limb('M-28 -98 L-44 -80', '#6b4a5a', 5, 3)
    with f.part('weapon', (54, -80)) as d, d.at(54, -80, 14):
        d.limb('M0 22 V-34', STEEL, 5, 3.5)
        d.form(oval(0, -48, 13, 18), STEEL, 0)
        d.flat(oval(0, -47, 8, 12), LEAF)
    with f.part('arm_r', (28, -98)) as d:
        d.limb('M28 -98 Q38 -80 54 -80', '#6b4a5a', 5, 3)
        d.detail(circle(54, -80, 6), fluff)
    return f.finish((66, -128), 'weapon')


def thunder_cloud():
    f = monster('thunder_cloud', 'Grumble Cloud, who has had a long day.', 'storm flier', 106, 232, shadow=70)
    cloud, spark = '#8a93b8', EYE_YELLOW
    with f.part('rain', (0, -90), 'torso') as d:
        for x, y in ((-72, -62), (-56, -34), (4, -40), (70, -58), (54, -28)):
            d.detail(droplet(x, y, 5.5), '#8fc8f5')
    for d, side in f.pair('bolt', (30, -96), 'torso'):
        bolt(d, 26, -96, 1.15 + .15 * side, -6, spark)
    with f.part('torso', (0, -140)) as d:
        d.mass(puffs((0, -146, 56), (-58, -150, 36), (60, -152, 38), (-24, -192, 38), (30, -186, 32), (-44, -112, 28), (46, -112, 28), (0, -108, 28),
                     (-88, -128, 20), (90, -128, 20)), cloud, 12, 12)
        d.shine('M-46 -200 Q-38 -218 -20 -219', 6, .6)
    f.bone('head', at=(0, -140))
    f.face(-150, 26, 13, frown=7, brows=WHITE, mouth='frown', mouth_y=-114, mouth_width=26)
    for d, _ in f.pair('arm', (84, -124)):
        d.mass(puffs((112, -98, 15), (104, -88, 8), (116, -86, 8), (124, -94, 8)), cloud, 4, 4)
    with f.effect('strike', (0, -90)) as d:
        d.glow(0, -140, 150, spark, .55)
        for x, y, turn in ((-70, -190, 140), (74, -190, -140), (0, -84, 0), (-76, -96, 40), (76, -96, -40)):
            bolt(d, x, y, 1.3, turn, WHITE)
    return f.finish((0, -70))


def wick():
    f = monster('wick', 'Wick, a candle with a short temper.', 'smash', 76, 262)
    wax, brass, fire = '#fbeccb', '#d9a14a', (FIRE, EYE_YELLOW)
    with f.part('dish', (0, 0), 'body') as d:
        d.limb(circle(-82, -34, 16), brass, 6)
        d.form(symmetric('M0 -30 L78 -28 Q70 4 0 4'), brass, 16)
        d.form(oval(0, -28, 78, 13), lighter(brass), 0)
    with f.part('flame', (0, -182)) as d:
        d.glow(0, -216, 84, fire[0], .55)
        flame(d, 0, -180, 2, *fire, 4)
    with f.part('arm_l', (-42, -96)) as d:
        d.form(tube((-40, -98, 10), (-66, -92, 9), (-76, -114, 12)), wax, 4)
    with f.part('torso', (0, -26)) as d:
        d.form('M-44 -164 H44 L46 -44 Q62 -36 56 -26 Q0 -12 -56 -26 Q-62 -36 -46 -44 Z', '#f0d6a4', 13)
        d.form('M-48 -166 Q0 -184 48 -170 Q54 -150 50 -112 Q42 -102 38 -114 V-146 Q30 -152 26 -142 Q18 -134 12 -148 Q-8 -156 -20 -146 '
               'Q-28 -134 -34 -148 L-40 -128 Q-48 -118 -52 -130 Z', wax, 6)
        d.line('M0 -170 Q-3 -182 3 -192', INK, 5)
    f.bone('head', at=(0, -110))
    f.face(-110, 18, 11, color=fire[1], frown=7, mouth='grin', mouth_y=-70, mouth_width=22)
    with f.part('weapon', (76, -84)) as d, d.at(76, -84, 14):
        d.form(box(-5, -64, 10, 94, 2), '#e3bd84', 4, 3.5)
        flame(d, 0, -62, 1.05, *fire)
        d.form(oval(0, -66, 9, 12), '#c2415a', 3, 3.5)
    with f.part('arm_r', (42, -92)) as d:
        d.form(tube((44, -92, 10), (60, -82, 9), (76, -84, 12)), wax, 4)
    return f.finish((94, -156), 'weapon', 'slash')


def figures():
    return [make() for make in (
        pot_slime, capling, pebble_guard, bone_archer, lich_slime, spit_slime, imp, moth_nurse, thunder_cloud, wick,
    )]
