"""Elites, stage bosses and mimics."""
from .monster import *
from .monsters import bone_archer, lich_slime


def big_pot_slime():
    f = monster('big_pot_slime', 'A Pot Slime that found the cauldron.', 'jelly', 128, 276, frame=LARGE_FRAME)
    skin, pot = '#6cc49a', '#55507a'
    with f.part('torso') as d:
        with d.filled(jelly(126, 200), skin, 30):
            with d.at(-84, -30, -30):
                d.flat(spike(0, -14, 0, 26, 18), '#e9a55a')
                d.flat(leaf(0, -14, -6, -32, 7) + leaf(0, -14, 8, -30, 7), '#3f8468')
            dots(d, lighter(skin), (76, -30, 9), (60, -16, 5))
        d.glint(-90, -106, 10, 22, 18)
    f.bone('head', at=(0, -120))
    f.face(-108, 38, 20, frown=6, mouth='tusks', mouth_y=-50, mouth_width=42)
    with f.part('hat', (0, -170)) as d, d.at(4, -170, 7):
        d.limb('M-40 -76 L-50 -98 M40 -76 L50 -98 M0 -84 V-104', pot, 13)
        d.limb(circle(-92, -18, 15) + circle(92, -18, 15), IRON, 5)
        d.form(symmetric('M0 -90 Q96 -86 80 0 L0 0'), pot, 20)
        d.form(box(-92, -10, 184, 22, 11), lighter(pot), 20)
        d.shine('M-60 -36 Q-56 -62 -32 -70', 6, .5)
        d.form('M40 12 H70 Q66 26 66 42 Q58 54 52 42 Q52 24 40 12 Z', '#e9a55a', 3, 3.5)
    return f.finish((0, -50), strike='impact')


def eagle_swordman():
    f = monster('eagle_swordman', 'The Eagle Duellist, who salutes first.', 'duel', 104, 296, frame=LARGE_FRAME, shadow=80)
    feather, hood, coat = '#8a5a3c', WHITE, '#3b5fa8'
    with f.part('tail', (0, -70)) as d:
        for u, v in ((-54, -22), (54, -22), (-24, -12), (24, -12)):
            d.form(leaf(0, -80, u, v, 22), darker(hood), 0)
    for d, _ in f.pair('leg', (24, -60)):
        d.limb('M28 -40 V-12 M12 -3 L28 -13 L48 -3 M28 -13 L30 -2', AMBER, 8)
        d.form(f'M8 -80 H48 L44 -44 {ragged(44, 12, -44, 3, 10)} Z', feather, 7)
    with f.part('arm_l', (-40, -146)) as d:
        for u, v in ((-92, -66), (-126, -88), (-150, -122), (-162, -164), (-152, -208)):
            d.form(leaf(-46, -140, u, v, 27), feather, 0, fall=7)
        d.form(tube((-42, -144, 20), (-76, -152, 22), (-108, -180, 9)), lighter(feather, .2), 0, fall=6)
    with f.part('torso', (0, -66)) as d:
        with d.filled(symmetric('M0 -172 L48 -160 Q58 -110 38 -72 L0 -58'), coat, 14):
            d.limb('M46 -160 L-44 -84', CORAL, 13, 3)
            d.limb('M-44 -78 Q0 -64 44 -78', LEATHER, 9, 3)
        d.detail(star(-20, -104, 13), GOLD, 3)
    with f.part('head', (0, -168)) as d:
        d.form(leaf(0, -246, -30, -290, 14) + leaf(8, -246, 36, -286, 14) + leaf(4, -246, 4, -300, 16), hood, 4)
        d.form(f'M-60 -162 Q-48 -190 -54 -216 Q-52 -264 0 -264 Q52 -264 54 -216 Q48 -190 60 -162 {ragged(60, -60, -162, 5, 20)} Z', hood, 13)
        d.line('M-36 -244 L-30 -232 M-22 -204 L-19 -196', TONGUE, 3.5)
    f.face(-218, 25, 12, color=EYE_YELLOW, frown=9)
    with f.part('hat', (0, -200)) as d:
        d.form('M-22 -192 Q0 -178 22 -192 Q16 -172 0 -172 Q-16 -172 -22 -192 Z', darker(AMBER), 0, 3.5)
        d.form(symmetric('M0 -218 Q18 -214 22 -196 Q8 -186 0 -162'), AMBER, 9)
        dots(d, INK, (-6, -204, 2), (6, -204, 2))
    with f.part('weapon', (92, -112)) as d, d.at(92, -112, 10):
        with d.filled('M-8 -14 Q-14 -100 18 -170 Q24 -100 9 -14 Z', STEEL, 9):
            d.shine('M-3 -24 Q-6 -90 10 -140', 3)
        d.limb('M-16 -16 H18 Q32 4 4 22', GOLD, 6, 3.5)
    with f.part('arm_r', (44, -146)) as d:
        for x, y, u, v in ((54, -134, 58, -84), (66, -126, 78, -80)):
            d.form(leaf(x, y, u, v, 16), feather, 0)
        d.form(tube((48, -146, 17), (66, -120, 15), (90, -112, 14)), lighter(feather, .2), 5)
    return f.finish((110, -260), 'weapon', 'slash')


def goblin_captain():
    f = monster('goblin_captain', 'The Goblin Captain. The hat makes the rank.', 'gun', 100, 284, frame=LARGE_FRAME, shadow=84)
    skin, coat, hat = '#7fb552', '#c2415a', '#2f3560'
    with f.part('held', (-84, -84)) as d:
        d.limb('M-82 -2 L-104 -280', WOOD, 7)
        d.form(diamond(-105, -292, 9, 16), GOLD, 3)
    with f.part('flame', (-102, -240), 'held') as d:
        d.form('M-106 -272 Q-140 -286 -186 -266 L-162 -244 L-184 -214 Q-140 -230 -102 -210 Z', coat, 0, fall=8)
        skull(d, -134, -248, .9)
    for d, _ in f.pair('leg', (22, -44)):
        d.form(box(10, -54, 26, 34), PAPER, 6)
        d.form('M8 -30 H40 L38 -14 Q58 -12 56 2 H10 Z', '#3b2a45', 6)
    with f.part('arm_l', (-44, -110)) as d:
        d.limb('M-44 -110 Q-58 -84 -78 -84', coat, 17)
        d.form(circle(-88, -84, 13), skin, 4)
    with f.part('torso', (0, -44)) as d:
        with d.filled(symmetric('M0 -134 L42 -126 Q60 -80 60 -34 L22 -48 L0 -44'), coat, 14):
            d.detail(symmetric('M0 -134 L18 -134 Q28 -80 20 -44 L0 -40'), PAPER, 6)
            d.line('M-16 -100 H16 M-18 -86 H18', AMBER, 4)
            d.limb('M-60 -68 Q0 -54 60 -68', '#3b2a45', 10, 2)
        d.detail(box(-11, -72, 22, 20, 4), GOLD, 4)
        for _ in d.both_sides():
            d.detail(f'M36 -122 H70 V-108 {scalloped(70, 36, -108, 4, 4)} Z', AMBER)
            d.detail(oval(52, -123, 19, 7), GOLD)
    with f.part('head', (0, -128)) as d:
        for _ in d.both_sides():
            d.form(leaf(40, -160, 112, -186, 28), skin, 0, fall=5)
            d.flat(leaf(54, -166, 96, -181, 10), '#e59a8a')
        d.form(oval(0, -164, 56, 44), skin, 12)
    f.face(-172, 24, 12, 'slit', EYE_YELLOW, 6, mouth='grin', mouth_y=-137, mouth_width=27)
    with f.part('hat', (0, -196)) as d:
        d.form('M-8 -168 Q-16 -150 0 -146 Q16 -150 8 -168', darker(skin), 0, 3)
        d.form(leaf(10, -250, 50, -298, 20, -8), WHITE, 5)
        outline = symmetric('M0 -270 Q46 -268 62 -228 Q76 -208 100 -198 Q50 -190 0 -202')
        with d.filled(outline, hat, 14):
            d.line('M-100 -198 Q-76 -208 -62 -228 Q-46 -268 0 -270 Q46 -268 62 -228 Q76 -208 100 -198', GOLD, 14)
        for r, color in ((17, CORAL), (10, PAPER), (4, SKY)):
            d.form(circle(0, -232, r), color, 0, 2.5)
    with f.part('arm_r', (44, -110)) as d:
        d.limb('M46 -108 Q76 -104 84 -88', coat, 17)
    with f.part('weapon', (86, -88)) as d:
        d.form('M72 -108 Q92 -120 104 -100 L100 -70 H74 Z', WOOD, 6)
        d.form(circle(96, -96, 12), skin, 4)
        d.form('M72 -92 H94 L104 -56 H52 Z', AMBER, 8)
        d.form(oval(77, -52, 29, 24), GOLD, 6)
        d.flat(oval(76, -50, 18, 14), INK)
    with f.effect('strike', (76, -46), 'weapon') as d:
        d.form(star(76, -44, 58, .55, 9), FIRE, 0, 3.5)
        d.flat(star(76, -44, 34, .55, 9), '#fff3c9')
    return f.finish((76, -46), 'weapon')


def king_crab_archer():
    f = monster('king_crab_archer', "The Crab Rider's crab.", 'crab', 140, 306, frame=LARGE_FRAME)
    shell, belly = '#e8704c', '#fbd9a8'
    for d, _ in f.pair('leg', (70, -50)):
        for x, y, u in ((128, -62, 146), (108, -46, 118), (84, -34, 88)):
            d.form(spike(x, y, u, 4, 20, -8), darker(shell), 0)
            d.limb(f'M56 -48 L{x} {y}', darker(shell), 14)
    with f.part('torso', (0, -40)) as d:
        d.form(oval(0, -50, 76, 32), belly, 12)
        with d.filled(symmetric('M0 -146 Q44 -146 66 -132 L88 -138 L90 -116 L112 -108 L102 -88 Q108 -56 70 -50 Q30 -62 0 -58'), shell, 20):
            d.detail(f'M-46 -150 H46 V-128 {scalloped(46, -46, -128, 5, 5)} Z', '#3b5fa8')
            dots(d, lighter(shell, .4), (-76, -100, 7), (-66, -116, 4), (-84, -82, 4), (74, -104, 5))
    f.bone('head', at=(0, -90))
    f.face(-94, 28, 15, frown=6, mouth='frown', mouth_y=-44, mouth_width=22)
    for d, side in f.pair('arm', (92, -84)):
        d.limb('M94 -84 Q134 -84 138 -118', shell, 19)
        with d.at(142, -122, 8, 1 + .16 * side):
            d.form('M-10 -6 Q-46 -30 -26 -78 Q-20 -50 0 -40 Z', shell, 5)
            with d.filled('M-22 -14 Q-4 16 26 -4 Q62 -50 4 -102 Q14 -76 6 -70 L12 -62 L2 -54 L6 -44 Q-20 -38 -22 -14 Z', shell, 12):
                d.flat(circle(8, -100, 22), belly)
    return f.finish((0, -44), strike='impact')


def slime_choir():
    f = monster('slime_undead_magician', 'The Slime Choir.', 'choir jelly', 150, 286, frame=LARGE_FRAME)
    colors = ('#7fc0e8', '#f2a0c0', '#b5d65a')
    f.bone('torso')
    singers = (('tenor', 0, -20, 58, 250, colors[0]), ('alto', -104, -4, 56, 150, colors[1]), ('bass', 102, -4, 66, 176, colors[2]))
    for name, x, y, w, h, color in singers:
        ruff = y - h * (.56 if x == 0 else .3)
        with f.part(name, (x, y), 'torso') as d:
            d.limb(oval(x, y - h - 12, 24, 6), GOLD, 4, 2.5)
            with d.at(x, y):
                with d.filled(jelly(w, h), color, 14):
                    d.flat(box(-w - 9, ruff - y, 2 * w + 18, 200), '#8a2f4f')
                    d.line(f'M0 {ruff - y} V10', GOLD, 6)
                d.glint(-w * .42, 30 - h, 5, 11, 36)
            half = w * (.86 if x == 0 else .96)
            d.mass(puffs(*((x + half * i / 3, ruff + 7 - i * i * .9, 11) for i in range(-3, 4))), WHITE, 0, 4, 3.5)
        f.face(y - h + 50, 17, 9, 'dot', frown=-5, mouth='sing', mouth_y=y - h + 78, mouth_width=20, x=x, on=name,
               name='face' if x == 0 else name + '_face')
    with f.part('flame', (0, -200), 'torso') as d:
        for x, y, turn in ((-96, -212, -14), (92, -244, 12), (168, -176, 20)):
            with d.at(x, y, turn):
                d.mass(oval(0, 0, 9, 7) + box(5, -30, 4, 30) + 'M7 -30 Q24 -26 20 -12 Q16 -20 7 -20 Z', VENOM, 0, ink=3)
    return f.finish((0, -190))


def mushroom_fighter():
    f = monster('mushroom_fighter', 'Big Cap, champion of the cellar.', 'boxer', 104, 238, frame=LARGE_FRAME, size=1.5, shadow=88)
    skin, cap = '#f3dfbc', '#e58f3a'
    for d, _ in f.pair('leg', (30, -20)):
        foot(d, 32, 25, '#c2415a')
        d.line('M24 -12 H38 M25 -6 H39', PAPER, 2.5)
    with f.part('torso') as d:
        with d.filled('M-44 -150 Q-70 -66 -54 -28 Q0 -4 54 -28 Q70 -66 44 -150 Z', skin, 16):
            d.flat(oval(0, -136, 70, 20), darker(skin))
            d.limb('M-66 -42 Q0 -20 66 -42', '#3b2a45', 15, 2)
        d.form(oval(0, -30, 21, 15), GOLD, 5, 3.5)
        d.flat(star(0, -30, 10), CORAL)
    f.bone('head', at=(0, -100))
    f.face(-98, 22, 13, frown=7, mouth='tusks', mouth_y=-64, mouth_width=23)
    with f.part('hat', (0, -134)) as d:
        with d.filled('M-110 -144 Q-104 -234 0 -238 Q104 -234 110 -144 Q108 -126 84 -128 Q0 -146 -84 -128 Q-108 -126 -110 -144 Z', cap, 20):
            for spot in ((-58, -188, 19, 14), (4, -218, 23, 13), (-4, -174, 11, 8), (-98, -154, 10, 9), (100, -152, 9, 8), (74, -206, 12, 10)):
                d.flat(oval(*spot), '#fbd592')
        for turn in (35, -40):
            with d.at(52, -174, turn):
                d.detail(box(-19, -6, 38, 12, 4), PAPER)
    for d, _ in f.pair('arm', (54, -80)):
        d.limb('M56 -80 Q72 -46 86 -62', skin, 13)
    for d, _ in f.pair('glove', (86, -76), 'arm*'):
        d.form(box(70, -62, 32, 16, 6), PAPER, 6, 3.5)
        d.form('M67 -58 Q46 -108 86 -108 Q126 -108 105 -58 Z', CORAL)
        d.form(oval(65, -73, 9, 12), CORAL, 3, 3.5)
        d.shine('M73 -90 Q76 -99 85 -99', 4)
    return f.finish((0, -60), strike='impact')


def sir_rattle():
    f = monster('sir_rattle', 'Sir Rattle, who lost everything but the crown.', 'smash bones', 100, 290, frame=LARGE_FRAME, size=1.3)
    robe, plate = '#8a2f5f', '#8d9bb3'
    with f.part('cape', (0, -140)) as d:
        with d.filled(f'M-52 -150 H52 Q92 -90 106 -12 {ragged(106, -106, -12, 7, 12)} Z', robe, 16):
            d.flat('M-40 -130 H40 L66 6 H-66 Z', darker(darker(robe)))
    for d, _ in f.pair('leg', (20, -56)):
        d.limb('M18 -58 L30 -36 L26 -16', BONE, 9)
        d.detail(circle(30, -37, 10), plate, 3)
        d.form('M14 -22 H38 V-14 Q58 -10 62 2 H14 Z', plate, 6)
    with f.part('torso', (0, -56)) as d:
        with d.filled(symmetric('M0 -148 L46 -140 Q52 -96 30 -74 L38 -54 L0 -48'), plate, 13):
            d.detail('M-30 -116 L-14 -124 L2 -114 L16 -122 L28 -108 L18 -88 L0 -82 L-22 -90 Z', INK)
            d.line('M-20 -110 Q0 -102 20 -110 M-16 -97 Q0 -90 16 -97 M0 -110 V-86', BONE, 5)
            d.limb('M-40 -70 Q0 -60 40 -70', LEATHER, 8, 2.5)
        d.mass(puffs(*((x, -140 - abs(x) * .1, 17) for x in range(-56, 57, 16))), WHITE, 4, 5)
        d.flat(''.join(diamond(x, -140, 2.5, 6) for x in (-58, -40, 42, 58)), INK)
    with f.part('arm_l', (-54, -128)) as d:
        d.limb('M-56 -126 L-82 -100 L-94 -124', BONE, 9)
        d.form('M-112 -166 H-80 Q-80 -144 -93 -140 V-122 H-99 V-140 Q-112 -144 -112 -166 Z', GOLD, 6, 3.5)
        d.form(circle(-95, -126, 10), BONE, 3)
    with f.part('jaw', (0, -160), 'head') as d:
        d.form('M-34 -172 H34 L30 -144 Q0 -132 -30 -144 Z', BONE, 8)
        d.line('M-16 -158 V-148 M0 -156 V-146 M16 -158 V-148', INK, 2.8)
    with f.part('head', (0, -146)) as d:
        d.form(symmetric('M0 -250 Q58 -250 58 -200 Q58 -176 36 -172 L34 -160 Q16 -156 0 -156'), BONE, 13)
        d.flat('M0 -188 L-7 -176 H7 Z', INK)
        for _ in d.both_sides():
            d.form('M0 -173 Q20 -182 40 -172 Q56 -166 64 -182 Q68 -154 38 -158 Q14 -160 0 -166 Z', '#c9c4d4', 0, 3)
    f.face(-204, 24, 15, 'socket', MINT, 6)
    with f.part('hat', (0, -236)) as d:
        d.line(circle(24, -204, 18), GOLD, 3.5)
        d.line('M41 -198 Q56 -186 52 -176', GOLD, 1.8)
        crown(d, -8, -238, 44, 50, -10)
    with f.part('weapon', (92, -98)) as d, d.at(92, -98, 12):
        with d.filled('M-14 -14 V-88 L-6 -94 L-14 -102 V-150 L0 -176 L14 -150 V-126 L7 -120 L14 -112 V-14 Z', STEEL, 13):
            dots(d, '#c9805a', (-6, -44, 7), (2, -34, 4), (8, -140, 5), alpha=.8)
        d.limb('M0 -10 V24', LEATHER, 7)
        d.limb('M-28 -8 Q0 -22 28 -8', GOLD, 8)
        gem(d, 0, 28, 7, CORAL)
    with f.part('arm_r', (54, -128)) as d:
        d.limb('M56 -126 L68 -96 L88 -96', BONE, 9)
        d.form(circle(92, -96, 11), BONE, 3)
    return f.finish((120, -250), 'weapon', 'slash')


def moss_golem():
    f = monster('moss_golem', 'The Moss Golem. A bird lives on him.', 'pound', 140, 270, frame=LARGE_FRAME, size=1.35)
    stone = '#9aa3ae'
    crack = darker(darker(stone))
    for d, _ in f.pair('leg', (40, -50)):
        d.form('M14 -60 H64 L72 -10 L66 2 H16 L10 -12 Z', darker(stone), 10)
        d.line('M32 -10 V2 M50 -10 V2', INK, 3)
    with f.part('torso', (0, -50)) as d:
        with d.filled('M-86 -186 L-40 -206 H44 L88 -184 L78 -104 L56 -46 H-54 L-76 -104 Z', stone, 20):
            d.line('M-76 -104 L-30 -92 L-22 -46 M78 -104 L34 -90 L26 -68 M-30 -92 L-18 -98', crack, 3.5)
            d.glow(0, -112, 48, MINT, .7)
            d.line('M2 -112 q-8 0 -7 -8 q3 -9 12 -6 q11 5 7 17 q-7 14 -21 8 q-12 -8 -9 -22', '#d5fff8', 5)
            d.flat(puffs((-44, -48, 16), (-22, -44, 12), (46, -46, 12)), MOSS)
    with f.part('head', (0, -160)) as d:
        d.form('M-42 -214 L-30 -228 H32 L44 -212 L42 -158 L26 -146 H-28 L-42 -158 Z', lighter(stone, .2), 11)
        d.form(box(-35, -202, 70, 27, 8), NIGHT, 0, 3.5)
    f.face(-190, 17, 9, 'glow', MINT, brows=None, mouth='frown', mouth_y=-161, mouth_width=18)
    with f.part('hat', (0, -222)) as d:
        d.mass(puffs((-34, -220, 13), (-16, -226, 16), (8, -226, 16), (32, -222, 15), (42, -208, 7)), MOSS, 5)
        d.form(oval(4, -254, 15, 13) + 'M16 -256 L32 -266 L26 -250 Z', '#6fb4ee', 0, 3)
        d.detail('M-10 -259 L-21 -255 L-10 -251 Z', AMBER)
        dots(d, INK, (-3, -258, 2.2))
        with d.filled('M-22 -247 H30 Q26 -230 4 -230 Q-18 -230 -22 -247 Z', '#c9a06a', 0, 3):
            d.line('M-16 -242 L4 -236 M0 -244 L22 -238', WOOD, 2)
    for d, _ in f.pair('arm', (108, -160)):
        d.form('M92 -166 H128 L134 -96 H96 Z', darker(stone), 8)
        with d.filled('M90 -108 L140 -114 L158 -60 L150 -18 L96 -14 L80 -52 Z', stone, 14):
            d.line('M100 -42 L104 -14 M118 -42 L120 -14 M136 -44 L136 -16 M140 -114 L126 -90 L134 -80', crack, 3.5)
    for d, side in f.pair('shoulder', (88, -168), 'torso'):
        d.form('M72 -188 L104 -206 L140 -188 L144 -150 L112 -134 L78 -146 Z', lighter(stone, .12), 12)
        d.mass(puffs((84, -192, 13), (104, -200, 16), (126, -194, 15), (138, -178, 10), (140, -162, 6)), MOSS, 5)
        if side > 0:
            toadstool(d, 116, -208, 1.1, 14)
            toadstool(d, 136, -198, .7, 44)
        else:
            flower(d, 104, -204, 9)
            flower(d, 126, -194, 7, ROSE)
    return f.finish((0, -112), strike='impact')


def fog_wyrm():
    f = monster('fog_wyrm', 'The Fog Wyrm, most of whom is weather.', 'breath', 140, 288, frame=LARGE_FRAME, size=1.35)
    skin, belly, fog = '#9a8fd4', '#efe8fb', '#ddd8f0'
    with f.part('tail', (104, -30)) as d:
        d.form(tufts(134, -166, 20, 28, 7, .7, 10), MINT, 5)
        d.form(tube((96, -24, 20), (132, -64, 16), (122, -112, 11), (134, -152, 5)), skin, 8)
    with f.part('coil', (-90, -20), 'body') as d:
        for x, y, u, v in ((-132, -70, -160, -88), (-112, -92, -124, -124), (-84, -94, -78, -126)):
            d.form(spike(x, y, u, v, 24), MINT, 0)
        d.limb('M-136 -20 C-136 -104 -60 -104 -60 -20', skin, 32)
    with f.part('torso', (0, -20)) as d:
        neck = ((6, -20, 40), (26, -76, 36), (-4, -132, 32), (0, -180, 30))
        with d.filled(tube(*neck), skin, 12):
            d.flat(tube(*((x - 3, y, r * .56) for x, y, r in neck)), belly)
            d.line('M0 -50 q18 8 36 2 M2 -72 q20 8 40 0 M-4 -96 q18 6 36 -6 M-20 -118 q18 6 36 -8', darker(belly), 3)
    for d, side in f.pair('arm', (28, -112)):
        with d.at(6 * side, 0):
            d.limb('M32 -112 Q56 -96 62 -114', skin, 12)
            d.detail(spike(58, -120, 54, -136, 8) + spike(65, -119, 70, -135, 8) + spike(68, -113, 82, -122, 8), WHITE)
    with f.part('head', (0, -160)) as d:
        d.form(tufts(0, -202, 82, 62, 13, .74), MINT, 10)
        for _ in d.both_sides():
            d.limb('M24 -240 Q30 -268 50 -286 M34 -264 L58 -262', belly, 8)
        d.form(oval(0, -208, 56, 44), skin, 12)
        d.form(oval(0, -176, 48, 27), lighter(skin, .35), 9)
        dots(d, INK, (-12, -190, 3.4), (12, -190, 3.4))
    f.face(-216, 25, 12, 'slit', EYE_YELLOW, 2, belly, 'fang', -169, 20)
    for d, _ in f.pair('ear', (40, -182)):
        d.form(tube((40, -184, 4), (76, -190, 4), (96, -168, 3.5), (118, -178, 2.5), (116, -196, 1)), belly, 0, 3)
    with f.part('fog', (0, 0), 'body') as d:
        d.mass(puffs((-140, -12, 20), (-108, -16, 28), (-66, -12, 28), (-22, -14, 30), (26, -12, 30), (70, -16, 28), (110, -14, 26), (142, -8, 17)), fog, 6, 9)
        d.line('M-84 -14 q12 -14 24 -2 M8 -16 q14 -14 26 0 M94 -12 q10 -12 20 -2', darker(fog), 3)
    with f.effect('strike', (0, -166), 'head') as d:
        d.mass(puffs((0, -146, 16), (-14, -118, 24), (18, -112, 26), (-40, -76, 32), (40, -72, 34), (0, -66, 40)), WHITE, 8, 8, 3)
    f.bone('mouth', 'head', (0, -168))
    return f.finish((0, -166), 'head')


def mimic(grand):
    name, about = ('grand_mimic', 'The Grand Mimic, who has eaten several fortunes.') if grand else ('mimic', 'A chest that is pleased to see you.')
    f = monster(name, about, 'mimic', 100, 246 if grand else 218, grand, LARGE_FRAME if grand else NORMAL_FRAME, 1.42 if grand else 1)
    wood, metal = f.pick('#b0703f', '#6a4aa0'), f.pick(AMBER, GOLD)
    for d, _ in f.pair('leg', (60, -20)):
        if grand:
            d.form(spike(116, -58, 134, 4, 20, -8), metal, 5)
            d.limb('M80 -44 L116 -60', metal, 12)
        foot(d, 60, 22, f.pick(darker(wood), metal), 22)
    with f.part('throat', (0, -80), 'torso') as d:
        d.form('M-84 -80 L-80 -146 H80 L84 -80 Z', '#4a1f3f', 0)
        if grand:
            for x, y in ((-58, -92), (-36, -98), (52, -94), (32, -100), (-46, -108)):
                d.detail(circle(x, y, 11), GOLD, 3)
    with f.part('torso') as d:
        teeth(d, -84, 84, -80, 7, -22)
        with d.filled('M-92 -80 H92 L84 -12 H-84 Z', wood, 22):
            d.line('M-92 -56 H92 M-92 -34 H92', darker(darker(wood)), 3)
        for _ in d.both_sides():
            d.form('M52 -80 H75 L70 -10 H49 Z', metal, 6)
            if grand:
                gem(d, 62, -42, 7, MINT)
            else:
                dots(d, '#a8682c', (62, -54, 3), (60, -26, 3))
        d.form(box(-98, -86, 196, 16, 8), metal, 22)
    with f.part('tongue', (0, -96), 'torso') as d:
        d.form('M-28 -92 Q-4 -116 26 -94 Q32 -66 34 -46 Q30 -18 4 -22 Q-18 -28 -18 -54 Q-20 -76 -28 -92 Z', TONGUE, 9)
        d.line('M0 -94 Q8 -70 7 -48', darker(TONGUE), 3.5)
        d.detail(circle(14, -38, 10), GOLD, 3)
    with f.part('head', (0, -140)) as d:
        teeth(d, -88, 88, -140, 6, 28)
        with d.filled('M-94 -144 Q-98 -212 -56 -214 H56 Q98 -212 94 -144 Z', lighter(wood, .1), 22):
            d.line('M-96 -168 H96 M-96 -192 H96', darker(darker(wood)), 3)
        for _ in d.both_sides():
            d.form('M58 -144 Q60 -200 48 -217 H68 Q82 -200 80 -144 Z', metal, 6)
        d.form(box(-100, -152, 200, 17, 8), metal, 22)
        d.shine('M-88 -146 H-36', 3.5)
        d.form('M-14 -158 H14 V-136 Q12 -124 0 -120 Q-12 -124 -14 -136 Z', '#ffd978', 5, 3.5)
        d.flat(circle(0, -144, 4.5) + 'M-2 -142 H2 L4 -130 H-4 Z', INK)
    f.face(-180, 30, 15, 'slit', f.pick(EYE_YELLOW, '#ff9a8a'), 6)
    if grand:
        with f.part('hat', (0, -214)) as d:
            crown(d, 10, -214, 30, 34, 9, jewel=MINT)
    return f.finish((0, -110), strike='impact')


def figures():
    return [eagle_swordman(), goblin_captain(), king_crab_archer(), bone_archer('king_crab_archer_sub', rider=True),
            slime_choir(), lich_slime('slime_undead_magician_sub', conductor=True),
            big_pot_slime(), mushroom_fighter(), sir_rattle(), moss_golem(), fog_wyrm(), mimic(False), mimic(True)]
