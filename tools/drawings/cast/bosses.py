"""The four chapter bosses, after their silhouettes on the loading screen. `enraged` is the second phase."""
from .monster import *


def _boss(name, about, clips, side, top, enraged, size, shadow=None):
    return monster(name, about, clips + ' boss', side, top, enraged, BOSS_FRAME, size, shadow=shadow)


def lord_gloam(enraged=False):
    f = _boss('lord_gloam', 'Lord Gloam, who wears more crown than he needs.', 'gloam', 120, 330, enraged, 1.45, 136)
    robe, lining, skin = f.pick('#4f3f8f', '#4f2a5c'), f.pick('#b0356a', '#e8484c'), f.pick('#b8b4dc', '#c9a0d0')
    magic = f.pick(GLOOM, '#ff6a8a')
    with f.part('aura', (0, -150), 'torso') as d:
        if enraged:
            d.glow(0, -180, 200, magic, .6)
            for x, y, size in ((-128, -6, 2.4), (128, -6, 2.6), (-96, -70, 2), (100, -76, 2)):
                flame(d, x, y, size, '#a03a8a', magic)
    with f.part('cape', (0, -170)) as d:
        collar = symmetric('M0 -214 Q50 -220 104 -268 Q100 -200 58 -168 L0 -160')
        with d.filled(collar, lining, 0):
            d.line(collar, GOLD, 11)
        d.form(f'M-56 -176 H56 Q104 -140 112 -70 Q120 -30 146 -4 {scalloped(146, -146, -4, 6, 5)} Q-120 -30 -112 -70 Q-104 -140 -56 -176 Z', darker(robe), 14)
    with f.part('torso') as d:
        with d.filled(symmetric('M0 -184 L50 -174 Q72 -90 92 -2 Q44 10 0 8'), robe, 20):
            d.form(symmetric('M0 -180 L16 -180 L38 12 L0 12'), lining, 8, 3)
            d.line('M-19 -170 L-41 10 M19 -170 L41 10 M-94 -12 Q0 10 94 -12', GOLD, 4)
            for x, y, r in ((-56, -48, 9), (-48, -92, 6), (58, -40, 7), (50, -84, 8)):
                sparkle(d, x, y, r, GOLD)
        for _ in d.both_sides():
            d.form('M22 -184 Q60 -196 88 -190 Q78 -158 50 -148 Q28 -158 22 -184 Z', GOLD, 7)
    with f.part('lantern', (0, -160), 'torso') as d:
        d.line('M-24 -166 L0 -126 L24 -166', GOLD, 3)
    with f.part('lamp', (0, -100), 'lantern') as d:  # which he loses in the end
        d.glow(0, -96, 64, '#ffd98a', .85)
        d.form('M-18 -114 H18 L14 -76 H-14 Z', '#fff3c9', 0)
        d.flat(star(0, -95, 13, .55, 8), FIRE)
        d.detail('M-23 -113 L0 -130 L23 -113 Z' + box(-18, -78, 36, 8, 3), AMBER)
    with f.part('head', (0, -176)) as d:
        for _ in d.both_sides():
            d.form(leaf(36, -212, 72, -234, 14), skin, 0)
        d.form(symmetric('M0 -258 Q46 -258 44 -214 Q40 -178 0 -168'), skin, 10)
        d.form('M-11 -176 Q0 -170 11 -176 Q12 -154 -6 -142 Q0 -158 -11 -176 Z', WHITE, 3, 3)
    f.face(-219, 19, 10, 'slit', f.pick(EYE_YELLOW, '#ff8a8a'), 7, WHITE, 'grin', -186, 19)
    with f.part('hat', (0, -244)) as d:
        d.form('M-4 -216 L-7 -200 Q0 -195 7 -200 L4 -216', darker(skin), 0, 2.5)
        if enraged:
            crown(d, 10, -338, 17, 26, 16, jewel=magic)
            crown(d, -4, -300, 30, 42, -8, '#d9dff0', magic)
        with d.filled(symmetric('M0 -290 L22 -330 L34 -278 L66 -306 L47 -242 Q24 -250 0 -250'), AMBER, 13):
            d.limb('M-52 -248 Q0 -262 52 -248', GOLD, 10, 2.5)
        for _ in d.both_sides():
            gem(d, 22, -330, 6, magic)
            gem(d, 66, -306, 6, magic)
        d.form(diamond(0, -268, 10, 14), lining, 4, 3)
    for d, _ in f.pair('arm', (62, -158)):
        d.form('M56 -164 Q92 -140 118 -168 L146 -150 Q142 -104 128 -70 Q112 -100 92 -104 Q62 -116 56 -164 Z', robe, 9)
        d.limb('M118 -168 L146 -150', GOLD, 7, 3)
    for d, _ in f.pair('hand', (134, -164), 'arm*'):
        d.mass(spike(126, -180, 106, -202, 10, -5) + spike(132, -186, 126, -222, 10, 5) + spike(141, -186, 148, -224, 10, 6)
               + spike(147, -180, 168, -208, 10, 6), skin, 0, ink=3.5)
        d.form(oval(137, -176, 15, 14), skin, 4)
        d.line('M142 -194 L149 -195', GOLD, 4)
    for d, _ in f.pair('flame', (138, -232), 'hand*'):
        d.glow(138, -250, 44, magic, .8)
        flame(d, 138, -230, f.pick(.9, 1.3), magic, WHITE)
    with f.effect('strike', (0, -190)) as d:
        d.glow(0, -190, 190, magic, .45)
        d.line(circle(0, -190, 170) + circle(0, -190, 150), lighter(magic, .6), 4)
        d.line(star(0, -190, 150, .72, 8), lighter(magic, .6), 3)
    f.bone('mouth', 'head', (0, -186))
    f.portrait_view = (0, -330, .44)
    return f.finish((0, -96), 'lantern')


def mudgrum(enraged=False):
    f = _boss('mudgrum', 'Mudgrum: all shoulders. His head came later.', 'mudgrum', 140, 306, enraged, 1.45, 150)
    skin, belly, hair = f.pick('#7f9c78', '#b0786a'), f.pick('#b9c79c', '#e0b08f'), '#4a3a50'
    for d, _ in f.pair('leg', (48, -60)):
        d.form('M20 -70 H80 L80 -24 Q104 -18 100 2 H22 Z', skin, 12)
        d.detail(oval(52, -4, 8, 6) + oval(70, -4, 8, 6) + oval(88, -4, 8, 6), PAPER_DARK)
    with f.part('torso', (0, -50)) as d:
        for side in d.both_sides():
            if enraged:
                crystals(d, 88, -232, 1.7, 34)
            elif side < 0:
                crystals(d, 98, -228, 1, 38)
        with d.filled(symmetric('M0 -256 Q110 -256 122 -190 Q118 -130 98 -100 Q100 -50 0 -46'), skin, 24):
            d.flat(oval(-4, -104, 66, 54), belly)
            d.line('M-64 -166 Q-34 -146 -6 -164 M6 -164 Q34 -146 64 -166 M-8 -94 q5 7 11 0', darker(skin), 4)
            dots(d, darker(skin), (-84, -212, 7), (-70, -226, 4), (-94, -194, 4))
        with d.filled(f'M-96 -84 Q0 -56 96 -84 L94 -50 {ragged(94, -94, -46, 6, 20)} Z', '#8a5a3c', 16):
            dots(d, LEATHER, (-56, -50, 7), (40, -46, 8), (-10, -42, 5))
        d.limb('M-96 -84 Q0 -56 96 -84', '#d9b988', 7, 3)
        skull(d, 0, -68, .9)
    with f.part('head', (0, -196)) as d:
        d.limb('M-2 -280 Q0 -298 -12 -306 M2 -280 Q8 -298 20 -300', hair, 4, 2)
        for _ in d.both_sides():
            d.form(leaf(38, -244, 84, -278, 20), skin, 0, fall=5)
        d.form(symmetric('M0 -286 Q42 -286 44 -240 Q62 -224 56 -198 Q44 -176 0 -176'), lighter(skin, .1), 12)
    f.face(-250, 19, 11, color=f.pick(EYE_YELLOW, '#ff8a6a'), frown=f.pick(2, 8), brows=hair, mouth='tusks', mouth_y=-203, mouth_width=42)
    with f.part('hat', (0, -230)) as d:
        d.form(oval(0, -231, 15, 12), f.pick('#a98f78', '#d9605a'), 4, 3.5)
        dots(d, darker(skin), (7, -236, 2.5))
    with f.part('arm_l', (-104, -204)) as d:
        d.mass(tube((-108, -202, 34), (-146, -146, 27), (-148, -84, 30)), skin, 13)
        d.form(box(-180, -108, 64, 20, 6), DARK_IRON, 10)
        d.form(oval(-146, -58, 38, 34), skin, 11)
        d.line('M-164 -48 V-30 M-146 -46 V-26 M-128 -48 V-30', INK, 3.5)
    with f.part('weapon', (150, -122)) as d, d.at(150, -122, 3):
        d.limb('M-6 50 L-20 72 M0 50 V78 M6 50 L22 68', WOOD, 7)
        with d.filled('M-13 54 L-15 -90 L-28 -150 H30 L15 -90 L14 54 Z', WOOD, 9):
            d.line('M-4 -60 V-100 M3 20 V44', darker(darker(WOOD)), 3)
        leaves = f.pick('#4f9a62', '#e08a3a')
        d.mass(puffs((0, -178, 40), (-34, -152, 26), (34, -152, 26), (-26, -200, 26), (26, -202, 27), (0, -218, 24), (0, -140, 22)), leaves, 10, 8)
        d.line('M-30 -180 q8 10 18 4 M4 -206 q8 10 18 2 M2 -156 q10 9 20 0', darker(leaves), 3)
        for x, y in ((-24, -204), (26, -180), (-18, -150)):
            gem(d, x, y, 6, CORAL)
    with f.part('arm_r', (104, -204)) as d:
        d.mass(tube((108, -202, 34), (140, -164, 27), (148, -132, 26)), skin, 13)
        d.form(oval(150, -120, 34, 30), skin, 11)
        d.line('M122 -130 H148 M120 -116 H148 M126 -103 H148', INK, 3.5)
    f.bone('mouth', 'head', (0, -202))
    f.portrait_view = (0, -340, .46)
    return f.finish((150, -290), 'weapon', 'impact')


def squallmaw(winged):
    name = 'squallmaw_2' if winged else 'squallmaw'
    f = _boss(name, 'Squallmaw, on the wing.' if winged else 'Squallmaw, on his nest.', 'squallmaw_flying squallmaw' if winged else 'squallmaw',
              130, 336, winged, 1.45, 120 if winged else 150)
    skin, belly, fin = f.pick('#4f8fc0', '#3f5fae'), f.pick('#f3e4c6', '#d9ecff'), f.pick('#e8804c', '#f5c84f')
    for d, _ in f.pair('wing', (44, -160)):
        if winged:
            with d.filled('M40 -160 Q84 -270 152 -306 Q206 -280 222 -190 Q198 -214 182 -160 Q158 -186 134 -128 Q104 -156 48 -108 Z', '#8f7fd8', 0, fall=12):
                d.line('M152 -300 Q184 -240 182 -160 M150 -300 Q146 -200 134 -128', darker(skin), 5)
                d.line('M112 -232 L98 -200 H116 L100 -166', fin, 5)
            d.form(spike(152, -304, 164, -340, 16, -5), PAPER, 3)
            d.form(tube((44, -160, 13), (92, -256, 10), (152, -304, 10), (200, -264, 6), (222, -190, 2)), skin, 0)
        else:
            d.form('M44 -160 L104 -216 Q134 -160 124 -84 Q110 -106 96 -84 L56 -100 Z', darker(skin), 8)
            d.form(spike(103, -212, 110, -238, 13, -4), PAPER, 3)
    with f.part('tail', (60, -50)) as d:
        tail = ((40, -70, 22), (92, -36, 16), (142, -44, 11), (160, -80, 6)) if winged else ((60, -44, 26), (130, -48, 20), (164, -92, 13), (154, -140, 6))
        x, y, _ = tail[-1]
        d.form(tube(*tail), skin, 8)
        bolt(d, x + 2, y + 10, .95, 186, fin)
    with f.part('torso', (0, -50)) as d:
        outline = symmetric('M0 -240 L30 -240 Q28 -190 52 -164 Q84 -126 70 -80 Q52 -42 0 -42' if winged else 'M0 -240 L30 -240 Q28 -190 54 -164 Q104 -110 92 -30 L0 -20')
        with d.filled(outline, skin, 17):
            d.flat(symmetric('M0 -240 L16 -240 Q14 -180 30 -152 Q58 -100 46 -20 L0 -20'), belly)
            d.line(' '.join(f'M{-w} {y} Q0 {y + 12} {w} {y}' for y, w in ((-180, 19), (-156, 28), (-130, 39), (-102, 46), (-74, 48))), darker(belly), 3)
    for d, _ in f.pair('leg', (52, -70)):
        if winged:
            d.form(tube((54, -82, 25), (68, -52, 17), (58, -30, 14)), skin, 7)
            d.detail(spike(48, -22, 44, -4, 10) + spike(59, -18, 60, 0, 10) + spike(69, -23, 77, -6, 10), PAPER)
        else:
            d.form(oval(84, -62, 34, 42), skin, 9)
    for d, _ in f.pair('arm', (50, -146)):
        d.limb('M54 -146 Q96 -124 60 -104', skin, 26)
        d.detail(spike(47, -104, 32, -94, 9) + spike(52, -95, 42, -80, 9) + spike(62, -92, 58, -76, 9), PAPER)
    if not winged:
        with f.part('nest', (0, 0), 'body') as d:
            for x, turn, color in ((-104, -16, '#d9ecff'), (-72, 8, PAPER)):
                with d.at(x, -46, turn), d.filled(oval(0, 0, 17, 23), color, 5):
                    dots(d, SKY, (-5, -10, 3), (5, -3, 2.4))
            d.limb('M-130 -30 L-166 -52 M130 -26 L168 -36 M-124 -12 L-160 -8', WOOD, 5, 3)
            with d.filled('M-142 -42 Q0 -14 142 -42 Q140 10 0 12 Q-140 10 -142 -42 Z', '#b98a52', 18):
                d.line(' '.join(f'M{x} {-26 + i % 2 * 18} l44 {12 - i % 2 * 20}' for i, x in enumerate(range(-130, 110, 24))), LEATHER, 3.5)
    with f.part('jaw', (0, -226), 'head') as d:
        d.form(symmetric('M0 -236 L42 -236 Q42 -192 22 -184 L0 -180'), skin, 8)
        d.form(symmetric('M0 -236 L33 -236 Q32 -200 16 -195 L0 -193'), MOUTH, 0, 3)
        d.flat(oval(0, -203, 13, 8), TONGUE)
        d.detail(spike(-20, -197, -22, -213, 9) + spike(20, -197, 22, -213, 9), WHITE)
    with f.part('head', (0, -214)) as d:
        for _ in d.both_sides():
            d.form(spike(30, -286, f.pick(70, 62), f.pick(-342, -366), 26, 16), PAPER, 6)
            d.form('M44 -282 L96 -298 L82 -272 L104 -258 L80 -248 L88 -226 L42 -240 Z', fin, 0, fall=6)
        d.form('M-14 -296 L0 -330 L14 -296 Z', fin, 5)
        teeth(d, -40, 40, -224, 5, 14)
        d.form(symmetric('M0 -304 Q50 -302 58 -264 Q56 -248 46 -242 Q52 -222 30 -220 L0 -218'), skin, 12)
        d.form('M-40 -240 Q-30 -256 0 -254 Q30 -256 40 -240 Q42 -224 0 -222 Q-42 -224 -40 -240 Z', lighter(skin, .28), 0, 0)
        d.line('M-19 -242 L-11 -237 M19 -242 L11 -237', INK, 5)
    f.face(-270, 27, 12, 'slit', f.pick(EYE_YELLOW, WHITE), 9)
    with f.effect('strike', (0, -206), 'head') as d:
        for r, alpha in ((70, .9), (108, .65), (146, .4)):
            d.line(oval(0, -190, r, r * .8), WHITE, 7, alpha)
    f.bone('mouth', 'head', (0, -208))
    f.portrait_view = None if winged else (0, -378, .42)
    return f.finish((0, -206), 'head')


def cinderhorn(enraged=False):
    f = _boss('cinderhorn', 'Cinderhorn. Where he sits, nobody needs a campfire.', 'cinderhorn', 136, 330, enraged, 1.45, 146)
    skin, iron, horn = f.pick('#c2483f', '#6a4468'), '#55507a', f.pick('#e9d2a6', '#ff6a3c')
    fire, core = f.pick((FIRE, EYE_YELLOW), ('#ffb03a', WHITE))
    for d, _ in f.pair('leg', (50, -56)):
        d.form(f'M18 -76 H92 L88 -30 {ragged(88, 26, -30, 4, 10)} Z', darker(darker(skin)), 10)
        d.form('M32 -24 H82 L92 2 H62 L58 -10 L54 2 H26 Z', '#3b2a45', 8)
    with f.part('torso', (0, -50)) as d:
        with d.filled(symmetric('M0 -206 Q84 -206 104 -160 Q120 -70 70 -52 Q30 -42 0 -42'), skin, 22):
            d.line('M-92 -150 L-74 -136 L-82 -116 L-70 -100 M90 -146 L76 -128 L86 -108', fire if enraged else darker(skin), 4)
            d.limb('M-110 -70 Q0 -40 110 -70', iron, 15, 3)
        d.glow(0, -106, 86, fire, .6)
        door = 'M-46 -66 V-108 Q-46 -148 0 -148 Q46 -148 46 -108 V-66 Z'
        with d.filled(door, darker(fire), 0):
            for x, size in ((-24, 1.2), (24, 1.3), (0, 1.7)):
                flame(d, x, -64, size, fire, core, 0)
            d.limb('M-22 -150 V-60 M0 -150 V-60 M22 -150 V-60', iron, 4, 2)
        d.limb(door, iron, 8, 3)
    with f.part('flame', (0, -240)) as d:
        d.glow(0, -268, 110, fire, .5)
        hair = 'M-56 -210 Q-78 -256 -62 -282 L-74 -308 Q-46 -304 -36 -284 Q-32 -322 -4 -346 Q0 -312 22 -296 Q28 -312 24 -328 Q58 -304 56 -274 L68 -288 Q80 -250 56 -210 Z'
        with d.filled(hair, fire, 0), d.at(0, -70, size=.7):
            d.flat(hair, core)
    with f.part('head', (0, -176)) as d:
        for _ in d.both_sides():
            with d.filled(tube((42, -236, 17), (88, -246, 17), (114, -284, 14), (100, -316, 11), (74, -310, 8), (80, -288, 3)), horn, 0, fall=6):
                d.line('M66 -260 L70 -220 M88 -266 L106 -236 M98 -282 L132 -282 M100 -300 L118 -322', darker(horn), 3)
        d.form(symmetric('M0 -268 Q54 -268 58 -222 Q64 -170 0 -160'), lighter(skin, .08), 13)
        d.line('M-9 -206 L-5 -203 M9 -206 L5 -203', INK, 4)
    f.face(-228, 24, 13, 'slit', core, 9, mouth='grin', mouth_y=-183, mouth_width=33)
    for d, _ in f.pair('arm', (92, -168)):
        d.mass(tube((96, -166, 27), (144, -132, 22), (172, -166, 21)), skin, 10)
        with d.at(168, -160, 24):
            d.form(box(-26, -9, 52, 20, 5), iron, 8)
            dots(d, IRON, (-14, 1, 3), (0, 1, 3), (14, 1, 3))
        d.detail(spike(158, -200, 150, -222, 11, -4) + spike(176, -206, 176, -228, 11) + spike(194, -200, 204, -220, 11, 4), horn)
        d.form(oval(176, -190, 26, 21), skin, 8)
        d.form('M70 -190 Q100 -212 128 -180 Q120 -152 100 -148 Q76 -160 70 -190 Z', iron, 8)
        dots(d, IRON, (92, -184, 3.5), (108, -176, 3.5))
    for d, _ in f.pair('flame', (176, -226), 'arm*'):
        d.glow(176, -250, 52, fire, .7)
        flame(d, 176, -226, 1.4, fire, core)
    with f.effect('strike', (0, -180), 'head') as d:
        d.glow(0, -110, 130, fire, .7)
        with d.at(0, -10):
            for x, y, size in ((-46, 0, 2.6), (46, 0, 2.6), (0, 4, 4)):
                flame(d, x, y, size, fire, core)
    f.bone('mouth', 'head', (0, -182))
    f.bone('skill_bullet2', 'flame_l', (-176, -246))
    f.bone('skill_bullet3', 'flame_r', (176, -246))
    f.portrait_view = (0, -344, .38)
    return f.finish((0, -182), 'head')


def figures():
    made = [squallmaw(False), squallmaw(True)]
    for make in (lord_gloam, mudgrum, cinderhorn):
        made.append(make())
        made[-1].add_skin('phase_2', make(enraged=True))
    return made
